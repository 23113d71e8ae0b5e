namespace Brambleholt.Presentation;

/// <summary>
/// How everybody walks, by the keys of their records. Each is drawn from two sides, coming and going; the other two are these
/// mirrored. The old take their time, children don't, and all stop now and then to look at something.
/// </summary>
public sealed class RoadAgentAssetCollection : AssetCollection<string, RoadAgentBehaviourSettings, RoadAgentAssetCollection>
{
    private const int Frames = 8;

    /// <summary>So far a grown person's feet take him through all frames; they would slip at any other.</summary>
    private const float TilesPerStride = 0.36f;

    protected override IEnumerable<(string, RoadAgentBehaviourSettings)> Assets =>
    [
        Walks("guest01", 0.36f),
        Walks("guest02", 0.36f),
        Walks("guest03", 0.40f, size: 0.74f),
        Walks("guest04", 0.42f, size: 0.74f),
        Walks("guest05", 0.26f),
        Walks("guest06", 0.28f),
        Walks("guest07", 0.32f),
        Walks("guest08", 0.34f),
        Walks("guest09", 0.42f),
        Walks("guest10", 0.42f, size: 0.74f),
        Walks("guest11", 0.32f),
        Walks("guest12", 0.40f),
        Walks("guest13", 0.34f),
        Walks("guest14", 0.36f),
        Walks("keeper01", 0.40f),
        Walks("keeper02", 0.36f),
    ];

    private static (string, RoadAgentBehaviourSettings) Walks(string baseKey, float speed, float size = 1f)
    {
        var fps = speed / (TilesPerStride * size) * Frames;
        var walking = new RoadAgentAnimationDefinition(GetSides(baseKey, Frames, fps), speed);
        var standing = new RoadAgentAnimationDefinition(GetSides(baseKey, 1, fps), 0f);
        return (baseKey, new RoadAgentBehaviourSettings(
            [
                new RoadAgentBehaviourSettings.State(walking, new Range<float>(9f, 26f)),
                new RoadAgentBehaviourSettings.State(standing, new Range<float>(1.5f, 4f)),
            ],
            [
                new RoadAgentBehaviourSettings.Transition(walking, [standing]),
                new RoadAgentBehaviourSettings.Transition(standing, [walking]),
            ]));
    }

    private static DirectionalSprites GetSides(string baseKey, int frames, float fps)
    {
        var toward = GetFrames("toward");
        var away = GetFrames("away");
        return new DirectionalSprites(
            new DirectionalSprite(toward), new DirectionalSprite(away, IsFlipped: true), new DirectionalSprite(away), new DirectionalSprite(toward, IsFlipped: true));

        AnimatedSpriteDefinition GetFrames(string side) =>
            new([.. Enumerable.Range(0, frames).Select(frame => Sprites.Get($"walker/{baseKey}/{side}#{frame}"))]) { FPS = fps };
    }
}
