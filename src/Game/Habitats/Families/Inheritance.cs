namespace Brambleholt.Habitats;

/// <summary>What a child has from its parents.</summary>
public static class Inheritance
{
    /// <summary>That a parent passes on a rare coat.</summary>
    private const float PassedOn = 0.4f;

    /// <summary>That a child has one which nobody in its family wears.</summary>
    private const float Surprise = 0.06f;

    private static readonly CoatColor[] Rare = [.. Enum.GetValues<CoatColor>().Where(static color => color != CoatColor.Usual)];

    public static CoatColor DrawCoat(CoatColor mother, CoatColor father)
    {
        foreach (var parent in (ReadOnlySpan<CoatColor>)[mother, father])
            if (parent != CoatColor.Usual && Rng.Value < PassedOn) return parent;
        return Rng.Value < Surprise ? Rare[Rng.Range(0, Rare.Length)] : CoatColor.Usual;
    }
}
