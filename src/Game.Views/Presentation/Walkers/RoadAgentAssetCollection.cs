namespace Brambleholt.Presentation;

/// <summary>
/// How everybody walks, by the keys of their records. Each is drawn from two sides, coming and going; the other two are these
/// mirrored. The old take their time, children don't, and all stop now and then to look at something.
/// </summary>
public sealed class RoadAgentAssetCollection : AssetCollection<string, RoadAgentBehaviourSettings, RoadAgentAssetCollection>
{
    private const int Frames = 8;

    /// <summary>Up and down again.</summary>
    private static readonly int[] Jump = [0, 1, 2, 3, 4, 3, 2, 1];

    private const float JumpFps = 15f;

    /// <summary>So far a grown person's feet take him through all frames; they would slip at any other.</summary>
    private const float TilesPerStride = 0.36f;

    /// <summary>Tiles a second, and how large his steps are.</summary>
    private static readonly (string BaseKey, float Speed, float Size)[] Paces =
    [
        ("guest01", 0.36f, 1f),
        ("guest02", 0.36f, 1f),
        ("guest03", 0.40f, 0.74f),
        ("guest04", 0.42f, 0.74f),
        ("guest05", 0.26f, 1f),
        ("guest06", 0.28f, 1f),
        ("guest07", 0.32f, 1f),
        ("guest08", 0.34f, 1f),
        ("guest09", 0.42f, 1f),
        ("guest10", 0.42f, 0.74f),
        ("guest11", 0.32f, 1f),
        ("guest12", 0.40f, 1f),
        ("guest13", 0.34f, 1f),
        ("guest14", 0.36f, 1f),
        ("guest15", 0.36f, 1f),
        ("guest16", 0.40f, 1f),
        ("guest17", 0.42f, 0.74f),
        ("guest18", 0.44f, 0.74f),
        ("guest19", 0.34f, 1f),
        ("guest20", 0.26f, 1f),
        ("guest21", 0.34f, 1f),
        ("guest22", 0.34f, 1f),
        ("guest23", 0.46f, 1f),
        ("guest24", 0.36f, 1f),
        ("guest25", 0.40f, 0.74f),
        ("guest26", 0.42f, 0.74f),
        ("spring01", 0.36f, 1f),
        ("spring02", 0.36f, 1f),
        ("diver01", 0.34f, 1f),
        ("diver02", 0.34f, 1f),
        ("explorer01", 0.40f, 1f),
        ("explorer02", 0.40f, 1f),
        ("winter01", 0.36f, 1f),
        ("winter02", 0.36f, 1f),
        ("keeper01", 0.40f, 1f),
        ("keeper02", 0.36f, 1f),
    ];

    /// <summary>Everybody who isn't at work.</summary>
    public static IReadOnlyList<string> Guests { get; } =
        [.. Paces.Select(pace => pace.BaseKey).Where(key => key.StartsWith("guest", StringComparison.Ordinal))];

    /// <summary>Small ones on their own.</summary>
    public static bool IsChild(string baseKey) => Paces.Any(pace => pace.BaseKey == baseKey && pace.Size < 1f);

    protected override IEnumerable<(string, RoadAgentBehaviourSettings)> Assets =>
        Paces.Select(pace => (pace.BaseKey, Walk(pace.BaseKey, pace.Speed, pace.Size)));

    private static RoadAgentBehaviourSettings Walk(string baseKey, float speed, float size)
    {
        var fps = speed / (TilesPerStride * size) * Frames;
        var walking = new RoadAgentAnimationDefinition(GetSides(baseKey, Frames, fps), speed);
        var standing = new RoadAgentAnimationDefinition(GetSides(baseKey, 1, fps), 0f);
        return new RoadAgentBehaviourSettings(
            [
                new RoadAgentBehaviourSettings.State(walking, new Range<float>(9f, 26f)),
                new RoadAgentBehaviourSettings.State(standing, new Range<float>(1.5f, 4f)),
            ],
            [
                new RoadAgentBehaviourSettings.Transition(walking, [standing]),
                new RoadAgentBehaviourSettings.Transition(standing, [walking]),
            ]) { Name = $"RoadAgent_{baseKey}", Cheering = Guests.Contains(baseKey) ? GetJumps(baseKey) : null };
    }

    private static AnimatedSpriteDefinition GetJumps(string baseKey) => new([.. Jump.Select(frame => Sprites.Get($"cheer/{baseKey}#{frame}"))]) { FPS = JumpFps };

    private static DirectionalSprites GetSides(string baseKey, int frames, float fps)
    {
        var toward = GetFrames("toward");
        var away = GetFrames("away");
        return new DirectionalSprites(
            new DirectionalSprite(toward),
            new DirectionalSprite(away, IsFlipped: true),
            new DirectionalSprite(away),
            new DirectionalSprite(toward, IsFlipped: true));

        AnimatedSpriteDefinition GetFrames(string side) =>
            new([.. Enumerable.Range(0, frames).Select(frame => Sprites.Get($"walker/{baseKey}/{side}#{frame}"))]) { FPS = fps };
    }
}
