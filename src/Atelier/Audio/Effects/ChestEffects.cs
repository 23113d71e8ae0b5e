/*
 * Maps the moments of two kinds of chest to recipes: wooden boxes struck, coins scattered, and
 * notes for what is won. Each recipe gets a Foley and adds its layers at fixed times in seconds,
 * so the parts of one event are tied together only by matching numbers. Foley's methods return the
 * same object they were called on, which lets a recipe be one chain or a loop of separate calls.
 */
namespace Atelier.Audio;

/// <summary>A small chest that comes with new land, and a big, darker one full of treasure.</summary>
internal static class ChestEffects
{
    /// <summary>
    /// Times that belong together must be moved together. In ChestCollect the marimba starts at
    /// 0.03 with a step of 0.06, so its third note falls at 0.15, just when Clink begins; the
    /// second coin follows at 0.205. In TreasureChestEnter the air ends at 0.36, and the landing at
    /// 0.34 overlaps its tail.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["ChestAppear"] = new(-5f, static foley => foley.In(0.5f)
            .Air(0, 0.3, 400f, 2600f, 1.2f, 0.2, -7f)
            .Glide(0.02, 0.24, 220f, 520f, -6f, 2f, 0.03f, 18f)),
        ["ChestHitFloor"] = new(-5f, static foley => foley.In(0.4f)
            .Glide(0, 0.15, 200f, 85f, -7f)
            .Hit(0, 392f, 0.16f, Foley.Box, 3f)
            .Hit(0.11, 494f, 0.09f, Foley.Box, -5f)
            .Scatter(0, 0.12, 5, 1500f, 2800f, 0.09f, Foley.Coin, -14f)),
        ["ChestCoins"] = new(-5f, static foley => foley.In(0.4f)
            .Notes(0, "kalimba", "A4 E5 A5", 0.09, -17f)
            .Scatter(0, 0.42, 14, 1400f, 2900f, 0.17f, Foley.Coin, -3f, 1.1)),
        ["ChestClose"] = new(-5f, static foley => foley.In(0.3f)
            .Hit(0, 523f, 0.11f, Foley.Box, 2f)
            .Glide(0, 0.09, 240f, 130f, -9f)
            .Hit(0.045, 1900f, 0.06f, Foley.Metal, -7f)),
        ["ChestDisappear"] = new(-5f, static foley => foley.In(0.5f)
            .Glide(0, 0.22, 640f, 190f, -4f, 3f)
            .Air(0, 0.28, 3000f, 600f, 1.2f, 0.04, -8f)
            .Notes(0.1, "glockenspiel", "E6", volume: -15f)),
        ["ChestCollect"] = new(-5f, static foley => foley.In(0.7f)
            .Hit(0, 380f, 0.07f, Foley.Box, -5f)
            .Notes(0.03, "marimba", "C5 E5 A5", 0.06)
            .Clink(0.15, 2349f, -10f)),
        ["TreasureChestItemDrop"] = new(-5f, static foley => foley.In(0.4f)
            .Glide(0, 0.13, 520f, 190f, -3f, 5f)
            .Hit(0.08, 420f, 0.08f, Foley.Wood, -2f)
            .Notes(0.08, "kalimba", "C5", volume: -5f)),
        ["TreasureChestOpenTap"] = new(-5f, static foley => foley.In(0.3f)
            .Hit(0, 330f, 0.14f, Foley.Box, 3f)
            .Hit(0.03, 1175f, 0.12f, Foley.Metal, -4f)
            .Glide(0, 0.08, 180f, 110f, -9f)),
        ["TreasureChestEnter"] = new(-5f, static foley => foley.In(0.7f)
            .Air(0, 0.36, 300f, 1700f, 1f, 0.28, -7f)
            .Glide(0.34, 0.24, 160f, 60f, -6f, second: 0.35f)
            .Hit(0.34, 262f, 0.2f, Foley.Box, 4f)
            .Scatter(0.35, 0.2, 6, 1400f, 2600f, 0.1f, Foley.Coin, -13f)),
        ["TreasureChestClose"] = new(-5f, static foley => foley.In(0.5f)
            .Hit(0, 262f, 0.2f, Foley.Box, 4f)
            .Glide(0, 0.13, 160f, 75f, -7f)
            .Hit(0.06, 880f, 0.16f, Foley.Metal, -4f)),
        ["TreasureChestIdleWiggle"] = new(-7f, static foley =>
        {
            foley.In(0.3f);
            // Four knocks, 0.075 seconds apart, rock between 240 and 290 Hz and lose a decibel
            // each time, from -3 to -6.
            for (var i = 0; i < 4; i++)
            {
                // The coins answer 0.01 seconds after the wood, much quieter and with little
                // click, and ring higher each time: 2300, 2600, 2900, then 3200 Hz.
                foley.Hit(i * 0.075, i % 2 == 0 ? 240f : 290f, 0.07f, Foley.Box, -3f - i)
                    .Hit(i * 0.075 + 0.01, 2300f + 300f * i, 0.08f, Foley.Coin, -16f, 0.1f);
            }
        }),
        ["TreasureChestBurstOpen"] = new(-5f, static foley => foley.In(1.1f)
            .Hit(0, 180f, 0.14f, Foley.Box, -1f)
            .Glide(0, 0.2, 200f, 70f, -3f)
            .Air(0, 0.4, 900f, 5200f, 0.8f, 0.04, -10f)
            .Notes(0.04, "glockenspiel", "C6 E6 G6 C7 E7", 0.05, -5f)),
        ["TreasureChestBurstOpen2"] = new(-5f, static foley => foley.In(1.2f)
            .Hit(0, 160f, 0.16f, Foley.Box, -1f)
            .Glide(0, 0.22, 190f, 60f, -2f)
            .Air(0, 0.5, 900f, 6000f, 0.8f, 0.04, -9f)
            .Notes(0.04, "glockenspiel", "G6 A6 C7 E7 G7", 0.045, -6f)
            .Notes(0.05, "marimba", "C5+G5+E6", volume: -3f)),
    };
}
