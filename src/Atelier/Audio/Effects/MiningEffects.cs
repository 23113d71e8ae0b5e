/*
 * Maps mining events to recipes for picks, breaking stone, explosives and finds. The two
 * explosives first pass their Foley through Fuse, which adds the hiss from time 0 and returns the
 * same object, so the blast is chained straight on. Fuse doesn't delay what follows it: the blasts
 * keep time by their own start numbers.
 */
namespace Atelier.Audio;

/// <summary>Metal on stone, a fuse, and blasts that leave the ears alone.</summary>
internal static class MiningEffects
{
    /// <summary>
    /// Both blasts start at 0.7 because the hiss of Fuse ends there; a longer fuse needs later
    /// blasts and debris. TNT adds a second boom 0.09 seconds after the first and 5 decibels
    /// quieter. The sparks in Fuse use a rush of 0.7, and below 1 hits crowd towards the end
    /// instead of the start.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["MiningMadnessPickaxe"] = new(-5f, static foley => foley.In(0.5f)
            .Hit(0, 1180f, 0.16f, Foley.Metal, -4f)
            .Hit(0, 420f, 0.06f, Foley.Stone, -1f)
            .Scatter(0.02, 0.14, 8, 700f, 2400f, 0.04f, Foley.Stone, -9f)),
        ["MiningMadnessDynamite"] = new(-3f, static foley => Fuse(foley).In(0.9f)
            .Boom(0.7, 0.5, -1f)
            .Scatter(0.76, 0.35, 14, 350f, 1700f, 0.05f, Foley.Stone, -9f)),
        ["MiningMadnessTNT"] = new(-3f, static foley => Fuse(foley).In(1.3f)
            .Boom(0.7, 0.75)
            .Boom(0.79, 0.6, -5f)
            .Scatter(0.84, 0.5, 20, 260f, 1400f, 0.06f, Foley.Stone, -8f)),
        ["MiningMadnessTileBreak"] = new(-5f, static foley => foley.In(0.35f)
            .Hit(0, 360f, 0.06f, Foley.Stone)
            .Scatter(0, 0.2, 15, 500f, 2600f, 0.045f, Foley.Stone, -3f)
            .Glide(0, 0.08, 180f, 90f, -9f)),
        ["MiningMadnessCrate"] = new(-5f, static foley => foley.In(0.35f)
            .Hit(0, 240f, 0.08f, Foley.Box)
            .Scatter(0.01, 0.2, 11, 420f, 1500f, 0.05f, Foley.Wood, -3f)),
        ["MiningMadnessClink"] = new(-9f, static foley => foley.In(0.5f)
            .Hit(0, 560f, 0.09f, Foley.Metal, -2f, 0.2f)
            .Hit(0, 190f, 0.05f, Foley.Stone, -3f)),

        // Each find in a row is a note higher.
        ["MiningMadnessFind"] = new(-5f, static foley => foley.In(0.9f)
            .Notes(0, "kalimba", "C5", duration: 0.5f)
            .Notes(0.01, "glockenspiel", "C6", volume: -9f, duration: 0.5f)),
    };

    /// <summary>A match, then it hisses, and spits a little faster towards its end.</summary>
    private static Foley Fuse(Foley foley) => foley
        .Air(0, 0.22, 2600f, 5200f, 0.8f, 0.012, -9f)
        .Air(0, 0.7, 4200f, 6400f, 1.1f, 0.6, -9f)
        .Scatter(0.05, 0.6, 18, 2600f, 5200f, 0.008f, Foley.Coin, -22f, 0.7);
}
