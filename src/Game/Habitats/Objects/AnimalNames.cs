namespace Brambleholt.Habitats;

/// <summary>Which names a park's animals have had: two pets with one name would only confuse their friends.</summary>
public sealed class AnimalNames(AnimalsProperties properties)
{
    /// <summary>Those that nobody has come first, then those that were given longest ago, and at last those of babies.</summary>
    private readonly List<string> _male = [.. properties.MaleNames];
    private readonly List<string> _female = [.. properties.FemaleNames];
    private readonly HashSet<string> _given = [];

    /// <summary>One that nobody has. When all are taken, one that hasn't been given for long.</summary>
    public string Draw(AnimalGender gender)
    {
        var names = gender == AnimalGender.Female ? _female : _male;
        var free = names.FindIndex(_given.Contains);
        var name = names[Rng.Range(0, free > 0 ? free : (names.Count + 1) / 2)];
        Give(name);
        return name;
    }

    /// <summary>Somebody in the park is called so. Babies lie side by side in the nursery: there nobody wants to mix them up.</summary>
    public void TellGiven(string name, bool isBaby)
    {
        if (isBaby) Give(name);
        else if (!_given.Contains(name))
        {
            foreach (var names in (ReadOnlySpan<List<string>>)[_male, _female])
                if (names.Remove(name)) names.Insert(names.FindIndex(_given.Contains) is >= 0 and var given ? given : names.Count, name);
            _given.Add(name);
        }
    }

    private void Give(string name)
    {
        _given.Add(name);
        foreach (var names in (ReadOnlySpan<List<string>>)[_male, _female])
            if (names.Remove(name)) names.Add(name);
    }
}
