namespace Brambleholt.Habitats;

/// <summary>Which names a park's animals have had: two pets with one name would only confuse their friends.</summary>
public sealed class AnimalNames(AnimalsProperties properties)
{
    /// <summary>Those that were given longest ago come first.</summary>
    private readonly List<string> _male = [.. properties.MaleNames];
    private readonly List<string> _female = [.. properties.FemaleNames];
    private readonly HashSet<string> _given = [];

    /// <summary>One that nobody has. When all are taken, one that hasn't been given for long.</summary>
    public string Draw(AnimalGender gender)
    {
        var names = gender == AnimalGender.Female ? _female : _male;
        var free = names.FindIndex(_given.Contains);
        var name = names[Rng.Range(0, free > 0 ? free : (names.Count + 1) / 2)];
        TellGiven(name);
        return name;
    }

    /// <summary>Somebody in the park is called so.</summary>
    public void TellGiven(string name)
    {
        _given.Add(name);
        foreach (var names in (ReadOnlySpan<List<string>>)[_male, _female])
            if (names.Remove(name)) names.Add(name);
    }
}
