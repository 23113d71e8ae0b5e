/*
 * Maps the name of a building action to a recipe that stacks thumps, knocks, noise and notes on a
 * Foley. Every layer carries its own start time in seconds, so layers overlap freely and their
 * order in a chain doesn't set when they are heard. In only stores the room's ring time and may
 * stand anywhere in the chain; the last call counts.
 */
namespace Atelier.Audio;

/// <summary>Soft ground, wood and dust for all that is built, moved and cleared away.</summary>
internal static class BuildingEffects
{
    /// <summary>
    /// A glide nears its target but doesn't quite reach it, the less so the smaller its curve.
    /// LiftBuilding has a curve of 2, so of the 325 Hz between 262 and 587 about 13.5 percent are
    /// left at the end, and it stops near 543 Hz. With the default of 6 the rest is about 0.25
    /// percent.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["PlaceRoad"] = new(-7f, static foley => foley.In(0.25f)
            .Glide(0, 0.06, 240f, 150f, -8f)
            .Hit(0, 523f, 0.09f, Foley.Stone, 2f)
            .Hit(0.055, 784f, 0.11f, Foley.Stone, 1f)
            .Scatter(0.06, 0.06, 4, 1400f, 3000f, 0.03f, Foley.Stone, -6f)),
        ["Demolish"] = new(-5f, static foley => foley.In(0.3f)
            .Glide(0, 0.2, 420f, 110f, -4f, 2f)
            .Scatter(0, 0.2, 14, 500f, 2200f, 0.06f, Foley.Stone)
            .Air(0, 0.24, 1500f, 500f, 0.6f, 0.01, -13f)),
        ["LiftBuilding"] = new(-7f, static foley => foley.In(0.3f)
            .Glide(0, 0.16, 262f, 587f, -2f, 2f, second: 0.15f)
            .Air(0, 0.2, 500f, 1900f, 1f, 0.1, -12f)
            .Hit(0, 340f, 0.06f, Foley.Wood, -7f)),
        ["DropBuilding"] = new(-5f, static foley => foley.In(0.4f)
            .Glide(0, 0.18, 180f, 70f, -6f, second: 0.3f)
            .Hit(0, 330f, 0.16f, Foley.Box, 4f)
            .Hit(0.01, 620f, 0.08f, Foley.Wood, -2f)
            .Air(0.01, 0.26, 1300f, 380f, 0.6f, 0.02, -11f)),
        ["MoveBuilding"] = new(-12f, static foley => foley.In(0f)
            .Hit(0, 587f, 0.09f, Foley.Wood)
            .Glide(0, 0.05, 290f, 220f, -12f)),
        ["NewBuilding"] = new(-5f, static foley => foley.In(0.4f)
            .Glide(0, 0.12, 260f, 560f, -3f, 3f, second: 0.1f)
            .Notes(0.07, "marimba", "C5 G5", 0.07, -1f)),
        ["FlipBuilding"] = new(-7f, static foley => foley.In(0.3f)
            .Air(0, 0.17, 700f, 2800f, 1.3f, 0.08, -7f, -0.5f, 0.5f)
            .Hit(0, 392f, 0.05f, Foley.Wood, -6f)
            .Hit(0.13, 523f, 0.07f, Foley.Wood)),
        ["SceneryDestroy"] = new(-5f, static foley => foley.In(0.4f)
            .Air(0, 0.34, 3600f, 1300f, 0.6f, 0.03, -7f)
            .Scatter(0, 0.24, 16, 420f, 1500f, 0.05f, Foley.Wood, -3f)
            .Glide(0.12, 0.18, 150f, 70f, -4f)),
        ["Speedup"] = new(-5f, static foley =>
        {
            // The knocks come faster and faster: at 0, 0.069, 0.126, 0.171, 0.204 and 0.225
            // seconds, while the pitch climbs from 700 to about 1234 Hz. The formula turns back
            // after i = 6, so an eighth knock would sound before the seventh.
            for (var i = 0; i < 6; i++) foley.Hit(i * (0.075 - i * 0.006), 700f * MathF.Pow(1.12f, i), 0.04f, Foley.Wood, -8f + i);
            // The rush of air swells for 0.33 seconds, and the bell follows at 0.34, right at its
            // peak.
            foley.In(0.6f)
                .Air(0, 0.42, 500f, 4200f, 1.2f, 0.33, -10f)
                .Notes(0.34, "glockenspiel", "C7", volume: -5f);
        }),
        ["UpgradeBuilding"] = new(-5f, static foley => foley.In(0.8f)
            .Air(0, 0.3, 500f, 3200f, 1.4f, 0.2, -14f)
            .Notes(0.02, "marimba", "C4 E4 G4 C5", 0.06, -1f)
            .Notes(0.26, "glockenspiel", "G6", volume: -8f)),
        // A chain pulls the cars up, then down they go.
        ["Coaster"] = new(-9f, static foley =>
        {
            // Twelve clicks, 0.06 seconds apart, end at 0.66. The ride below starts at 0.72, where
            // a thirteenth would fall, so a change to the count or the spacing has to move it too.
            for (var i = 0; i < 12; i++) foley.Hit(i * 0.06, i % 2 == 0 ? 900f : 760f, 0.04f, Foley.Metal, -6f + i * 0.2f, 0.5f);
            foley.In(0.4f)
                .Air(0.72, 0.9, 500f, 2400f, 0.8f, 0.35, -1f, -0.7f, 0.7f)
                .Glide(0.78, 0.3, 620f, 880f, -12f, 3f, second: 0.3f)
                .Glide(0.9, 0.35, 780f, 1050f, -12f, 3f, second: 0.3f);
        }),
        // It rolls open, and a crate is set down.
        ["BarnDoor"] = new(-7f, static foley => foley.In(0.35f)
            .Air(0, 0.36, 260f, 520f, 1.1f, 0.12, -3f, -0.3f, 0.3f)
            .Scatter(0.02, 0.3, 9, 180f, 320f, 0.05f, Foley.Wood, -8f, 1.0)
            .Hit(0.38, 190f, 0.14f, Foley.Box, 0f)
            .Hit(0.395, 340f, 0.08f, Foley.Wood, -4f)),
        ["ConstructionFinished"] = new(-5f, static foley => foley.In(0.8f)
            .Hit(0, 210f, 0.12f, Foley.Wood, -2f)
            .Hit(0.11, 260f, 0.12f, Foley.Wood, -2f)
            .Notes(0.22, "marimba", "C5+G5")
            .Notes(0.22, "glockenspiel", "E6 G6", 0.07, -9f)),
    };
}
