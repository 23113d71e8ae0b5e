using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>Another colour for an animal's whole coat. Its markings stay, and so do its eyes and claws.</summary>
/// <param name="Tint">What white would become.</param>
/// <param name="Share">How much of its own colour gives way.</param>
internal sealed record Dye(Vector3 Tint, float Share)
{
    /// <summary>Shinier than any fur or feather.</summary>
    private const float Polished = 0.3f;

    private static readonly Vector3 Brightness = new(0.3f, 0.59f, 0.11f);

    /// <summary>By the names that the game has for them.</summary>
    public static IReadOnlyDictionary<string, Dye> All { get; } = new Dictionary<string, Dye>
    {
        ["Honey"] = new(new Vector3(1.15f, 0.62f, 0.16f), 0.75f),
        ["Silver"] = new(new Vector3(0.86f, 0.95f, 1.12f), 0.85f),
        ["Rose"] = new(new Vector3(1.15f, 0.55f, 0.55f), 0.7f),
        ["Cocoa"] = new(new Vector3(0.42f, 0.22f, 0.13f), 0.8f),
    };

    public Substance Apply(in Substance own) => own.Gloss >= Polished
        ? own
        : own.Painted(Tint * MathF.Sqrt(Vector3.Dot(own.Color, Brightness)) * 0.9f, Share);
}
