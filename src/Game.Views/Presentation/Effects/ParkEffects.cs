/*
 * Describes each short park effect as one or more particle looks that belong together. Assets maps
 * every ParkEffect to its list, and the small factories Cloud, Flutter, Meal and Rocket supply the
 * shapes that recur. Entries vary a factory's result by with, which copies the look and changes
 * only the named values. Delays inside a list set the order in which its looks begin.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// Each member has an entry in Assets; a new one needs an entry there too.
/// </summary>
public enum ParkEffect
{
    Confetti,
    Fireworks,
    SceneryDestroy,
    UpgradeComplete,
    Dust,
    ConstructionSmoke,
    RoadPlacement,
    Watering,
    FulfillVegetableNeeds,
    FulfillFishNeeds,
    FulfillMeatNeeds,

    /// <summary>Somebody touches a meadow, a tree or the sea.</summary>
    Petals,
    Rustle,
    Splash,
    /// <summary>A ride plays.</summary>
    Music,
    Show,
}

/// <summary>What the park's short effects look like. Sizes are units of the island: a tile is 100 wide.</summary>
public sealed class ParkEffectAssetCollection : AssetCollection<ParkEffect, IReadOnlyList<ParticleLook>, ParkEffectAssetCollection>
{
    private static readonly Sprite Puff = Sprites.Get("ui/puff");
    private static readonly Sprite Spark = Sprites.Get("ui/spark");
    /// <summary>
    /// One sprite per colour, fetched by a path built from its name. Flutter builds the same kind
    /// of path, so its colours must be names that exist in that folder.
    /// </summary>
    private static readonly IReadOnlyList<Sprite> Paper = [.. new[] { "red", "gold", "green", "blue", "pink", "purple" }.Select(color => Sprites.Get($"ui/confetti/{color}"))];
    private static readonly IReadOnlyList<Sprite> Notes = [.. new[] { "red", "gold", "green", "blue", "pink", "purple" }.Select(color => Sprites.Get($"ui/note/{color}"))];
    /// <summary>
    /// Starts at 0.4, reaches full size at 30 percent of the life and goes on to 1.25, so a cloud
    /// keeps spreading while its colour fades.
    /// </summary>
    private static readonly Curve Swell = new(new CurveKey(0f, 0.4f), new CurveKey(0.3f, 1f), new CurveKey(1f, 1.25f));
    /// <summary>
    /// Grows from nothing to full size in the first quarter and shrinks back to nothing. Particles
    /// with this curve vanish by size and need no fade to zero.
    /// </summary>
    private static readonly Curve Glint = new(new CurveKey(0f, 0f), new CurveKey(0.25f, 1f), new CurveKey(1f, 0f));

    /// <summary>
    /// An expression body, so each read builds the looks afresh. The looping smoke shows how with
    /// works: Cloud is called with a count of 0, and Rate then supplies the puffs in place of a
    /// burst.
    /// </summary>
    protected override IEnumerable<(ParkEffect, IReadOnlyList<ParticleLook>)> Assets =>
    [
        (ParkEffect.Confetti,
        [
            new ParticleLook
            {
                // All 46 pieces leave within a tenth of a second. Without drag, one thrown
                // straight up at 620 would turn after 620 / 620 = 1 second, within even the
                // shortest life of 1.1, so the paper is seen to fall again.
                Sprites = Paper, Burst = 46, Duration = 0.1f, Life = (1.1f, 1.9f), Size = (12f, 20f), Speed = (260f, 620f), Spread = 130f,
                Turn = (-420f, 420f), Gravity = new Vector2(0f, -620f), Drag = 0.35f, Area = new Vector2(60f, 20f),
            },
        ]),
        (ParkEffect.Fireworks,
        [
            Rocket(0f, "FFD75E"), Rocket(0.35f, "FF8FB8"), Rocket(0.7f, "8FE0FF"),
        ]),
        (ParkEffect.SceneryDestroy,
        [
            Cloud("DCE8B8", 7, 90f, 0.7f),
            new ParticleLook
            {
                Sprites = [Sprites.Get("ui/confetti/green")], Burst = 12, Duration = 0.1f, Life = (0.5f, 0.9f), Size = (12f, 22f), Speed = (120f, 300f), Spread = 160f,
                Turn = (-300f, 300f), Gravity = new Vector2(0f, -500f), Area = new Vector2(30f, 20f),
            },
        ]),
        (ParkEffect.UpgradeComplete,
        [
            new ParticleLook
            {
                // A steady stream instead of a burst: 34 a second for 0.9 seconds comes to about
                // 30 sparks, over an area a little wider than a tile.
                Sprites = [Spark], Duration = 0.9f, Rate = 34f, Life = (0.5f, 0.9f), Size = (24f, 60f), Speed = (40f, 140f), Spread = 60f,
                Area = new Vector2(110f, 60f), SizeOverLife = Glint,
            },
        ]),
        (ParkEffect.Dust, [Cloud("F2E2C4", 9, 80f, 0.6f)]),
        (ParkEffect.ConstructionSmoke,
        [
            Cloud("EADBC0", 0, 80f, 1.4f) with { Loops = true, Duration = 1f, Rate = 3f, Gravity = new Vector2(0f, 40f) },
            // Somebody hits something, now and then.
            new ParticleLook
            {
                Sprites = [Spark], StartDelay = 0.8f, Loops = true, Duration = 2.3f, Burst = 7, Life = (0.3f, 0.55f), Size = (16f, 38f), Speed = (90f, 210f), Spread = 150f,
                Gravity = new Vector2(0f, -260f), Area = new Vector2(50f, 30f), SizeOverLife = Glint,
            },
        ]),
        (ParkEffect.Watering,
        [
            new ParticleLook
            {
                // Direction -90 points down and gravity pulls the same way, so the drops pour
                // instead of bursting outwards. 60 a second for 0.9 seconds makes about 54.
                Sprites = [Puff], Duration = 0.9f, Rate = 60f, Life = (0.35f, 0.5f), Size = (7f, 13f), Speed = (60f, 100f), Direction = -90f, Spread = 30f,
                Gravity = new Vector2(0f, -420f), Area = new Vector2(26f, 6f),
                ColorOverLife = new ColorRamp([new(0f, Color.Hex("BDEEFF")), new(1f, Color.Hex("53C4EA"))], [new(0f, 1f), new(1f, 0.8f)]),
            },
        ]),
        (ParkEffect.FulfillVegetableNeeds, Meal("Vegetable")),
        (ParkEffect.FulfillFishNeeds, Meal("Fish")),
        (ParkEffect.FulfillMeatNeeds, Meal("Meat")),
        (ParkEffect.Petals, [Flutter(["green", "green", "pink", "gold"], 7, 30f) with { Size = (6f, 11f), Area = new Vector2(12f, 5f) }]),
        (ParkEffect.Rustle, [Cloud("DCE8B8", 3, 46f, 0.6f), Flutter(["green"], 14, 60f)]),
        (ParkEffect.Splash,
        [
            new ParticleLook
            {
                // A duration of 0 lets all 11 drops go at once. They stay nearly opaque until 60
                // percent of their life and then fade out, while the strong gravity pulls them
                // back.
                Sprites = [Puff], Burst = 11, Duration = 0f, Life = (0.35f, 0.6f), Size = (6f, 15f), Speed = (110f, 230f), Spread = 90f,
                Gravity = new Vector2(0f, -620f), Area = new Vector2(16f, 5f),
                ColorOverLife = new ColorRamp([new(0f, Color.Hex("FFFFFF")), new(1f, Color.Hex("8FE0FF"))], [new(0f, 1f), new(0.6f, 0.9f), new(1f, 0f)]),
            },
        ]),
        (ParkEffect.Music,
        [
            new ParticleLook
            {
                // Gravity is positive here, so the notes gain height instead of falling. 4 a
                // second for 2.8 seconds gives about 11, spread over nearly two tiles.
                Sprites = Notes, Duration = 2.8f, Rate = 4f, Life = (1.4f, 2f), Size = (34f, 52f), Speed = (50f, 90f), Spread = 50f,
                Turn = (-50f, 50f), Gravity = new Vector2(0f, 24f), Area = new Vector2(190f, 50f), SizeOverLife = Glint,
            },
        ]),
        (ParkEffect.Show, [
            Rocket(0f, "FFD75E") with { Burst = 16, Speed = (140f, 260f), Area = new Vector2(120f, 30f) },
            Flutter(["red", "gold", "blue", "pink", "purple"], 22, 180f) with { Life = (1.1f, 1.8f), Speed = (120f, 260f) },
        ]),
        (ParkEffect.RoadPlacement, [Cloud("E8D8B8", 4, 36f, 0.4f)]),
    ];

    /// <summary>
    /// Life, size and area are ranges around the arguments. Dust, with 9 puffs of size 80 and life
    /// 0.6, gets sizes from 48 to 96, lives from 0.42 to 0.72 seconds and an area of 56 by 28. The
    /// colour stays the same while the opacity falls from 0.85 to 0.
    /// </summary>
    private static ParticleLook Cloud(string color, int count, float size, float life) => new()
    {
        Sprites = [Puff],
        Burst = count,
        Duration = 0.1f,
        Life = (life * 0.7f, life * 1.2f),
        Size = (size * 0.6f, size * 1.2f),
        Speed = (30f, 110f),
        Drag = 0.2f,
        Area = new Vector2(size * 0.7f, size * 0.35f),
        SizeOverLife = Swell,
        ColorOverLife = new ColorRamp([new(0f, Color.Hex(color))], [new(0f, 0.85f), new(0.4f, 0.6f), new(1f, 0f)]),
    };

    /// <summary>Small leaves that fly up and sail down.</summary>
    private static ParticleLook Flutter(string[] colors, int count, float width) => new()
    {
        Sprites = [.. colors.Select(color => Sprites.Get($"ui/confetti/{color}"))],
        Burst = count,
        Duration = 0f,
        Life = (0.6f, 1f),
        Size = (9f, 16f),
        Speed = (70f, 190f),
        Spread = 130f,
        Turn = (-320f, 320f),
        Gravity = new Vector2(0f, -300f),
        Drag = 0.3f,
        Area = new Vector2(width, width * 0.4f),
        ColorOverLife = new ColorRamp([new(0f, Color.White)], [new(0f, 1f), new(0.7f, 1f), new(1f, 0f)]),
    };

    /// <summary>It tastes.</summary>
    private static ParticleLook[] Meal(string food) =>
    [
        new ParticleLook
        {
            // The food's name becomes part of the sprite path, so it must match a currency
            // picture, capitals included. Five pieces burst out first; the hearts below follow
            // after 0.25 seconds, about 3 of them at 6 a second for half a second.
            Sprites = [Sprites.Get($"currency/{food}")], Burst = 5, Duration = 0.1f, Life = (0.5f, 0.8f), Size = (18f, 28f), Speed = (110f, 190f), Spread = 120f,
            Turn = (-260f, 260f), Gravity = new Vector2(0f, -520f), Area = new Vector2(14f, 6f), SizeOverLife = Glint,
        },
        new ParticleLook
        {
            Sprites = [Sprites.Get("ui/sign/heart")], StartDelay = 0.25f, Duration = 0.5f, Rate = 6f, Life = (0.7f, 1f), Size = (16f, 26f), Speed = (40f, 70f), Spread = 40f,
            Area = new Vector2(34f, 6f), SizeOverLife = Glint,
        },
    ];

    /// <summary>
    /// The delay staggers several bursts within one effect: with 0, 0.35 and 0.7 the last fireworks
    /// begin at 0.7 seconds and are gone by about 2. Each spark starts white and has its own colour
    /// from 30 percent of its life on.
    /// </summary>
    private static ParticleLook Rocket(float delay, string color) => new()
    {
        Sprites = [Spark],
        StartDelay = delay,
        Burst = 30,
        Duration = 0.1f,
        Life = (0.7f, 1.2f),
        Size = (22f, 44f),
        Speed = (260f, 420f),
        Drag = 0.12f,
        Gravity = new Vector2(0f, -140f),
        SizeOverLife = Glint,
        ColorOverLife = new ColorRamp([new(0f, Color.White), new(0.3f, Color.Hex(color))], [new(0f, 1f), new(1f, 0.6f)]),
    };
}
