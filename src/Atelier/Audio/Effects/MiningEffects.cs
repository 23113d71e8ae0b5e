namespace Atelier.Audio;

/// <summary>Metal on stone, a fuse, and blasts that leave the ears alone.</summary>
internal static class MiningEffects
{
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["MiningMadnessPickaxe"] = new(-5f, static foley => foley.In(0.5f)
            .Hit(0, 1180f, 0.16f, Foley.Metal, -4f)
            .Hit(0, 420f, 0.06f, Foley.Stone, -1f)
            .Scatter(0.02, 0.14, 8, 700f, 2400f, 0.04f, Foley.Stone, -9f)),
        ["MiningMadnessDynamite"] = new(-3f, static foley => foley.In(0.9f)
            .Air(0, 0.22, 4200f, 5800f, 1.2f, 0.03, -6f)
            .Boom(0.2, 0.5, -1f)
            .Scatter(0.26, 0.35, 14, 350f, 1700f, 0.05f, Foley.Stone, -9f)),
        ["MiningMadnessTNT"] = new(-3f, static foley => foley.In(1.3f)
            .Hit(0, 900f, 0.04f, Foley.Metal, -10f)
            .Boom(0.06, 0.75)
            .Boom(0.15, 0.6, -5f)
            .Scatter(0.2, 0.5, 20, 260f, 1400f, 0.06f, Foley.Stone, -8f)),
        ["MiningMadnessTileBreak"] = new(-5f, static foley => foley.In(0.35f)
            .Hit(0, 360f, 0.06f, Foley.Stone)
            .Scatter(0, 0.2, 15, 500f, 2600f, 0.045f, Foley.Stone, -3f)
            .Glide(0, 0.08, 180f, 90f, -9f)),
    };
}
