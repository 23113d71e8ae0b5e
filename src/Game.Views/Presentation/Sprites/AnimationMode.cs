namespace Brambleholt.Presentation;

/// <summary>In which order an animation shows its pictures.</summary>
public enum AnimationMode
{
    Loop = 0,

    /// <summary>There and back; both ends are held and told.</summary>
    PingEndPong = 1,

    Random = 2,
    Single = 3,

    /// <summary>Every copy shows the same picture and begins anew at the same moments.</summary>
    SyncedLoop = 4,

    /// <summary>There and back; only the return is held and told.</summary>
    PingPongEnd = 5,
}

/// <summary>A few pictures and how they follow each other.</summary>
public sealed record AnimatedSpriteDefinition(IReadOnlyList<Sprite> Sprites)
{
    public float FPS { get; init; } = 6f;

    public AnimationMode AnimationMode { get; init; }

    public float WaitAtEndSeconds { get; init; }

    /// <summary>For a group of animations: how often this one runs before another has its turn.</summary>
    public Range<int> RepeatTimes { get; init; } = new(1, 1);

    public float AnimationDuration => Sprites.Count / FPS * (AnimationMode is AnimationMode.PingEndPong or AnimationMode.PingPongEnd ? 2f : 1f);

    public int GetRandomRepeatCount() => AnimationMode is AnimationMode.Loop or AnimationMode.PingEndPong or AnimationMode.PingPongEnd
        ? Rng.Range(RepeatTimes.Minimum, RepeatTimes.Maximum + 1)
        : 1;
}
