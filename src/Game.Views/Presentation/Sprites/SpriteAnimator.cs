namespace Brambleholt.Presentation;

/// <summary>Tells which picture of an animation is due, and when it has run through.</summary>
public sealed class SpriteAnimator
{
    private float _nextFrameTime;
    private int _pingPongSign;

    public SpriteAnimator(AnimatedSpriteDefinition definition)
    {
        Definition = definition;
        Reset();
    }

    /// <summary>True when only the way there is done.</summary>
    public event Action<bool>? AnimationCompletedEvent;

    public AnimatedSpriteDefinition Definition { get; private set; }

    /// <summary>So many more pictures a second than the definition says: who does the same as others needn't do it in step.</summary>
    public float FPSOffset { get; set; }

    public int SpriteIndex { get; private set; }

    public float CurrentTime { get; private set; }

    public Sprite? CurrentSprite => SpriteIndex < Count ? Definition.Sprites[SpriteIndex] : null;

    private int Count => Definition.Sprites.Count;

    private int Last => Count - 1;

    private float FrameTime => Math.Abs(1f / FPS);

    private float FPS => Definition.FPS + FPSOffset;

    public void AddTime(float deltaTime) => UpdateTime(CurrentTime + deltaTime);

    public void UpdateTime(float time)
    {
        CurrentTime = time;
        while (Count > 0 && CurrentTime >= _nextFrameTime) ShowNextFrame();
    }

    /// <summary>Goes to a moment of the animation at once.</summary>
    public void SetAnimationTime(float animationTime)
    {
        SpriteIndex = Math.Clamp((int)MathF.Floor(FPS * animationTime), 0, Math.Max(Last, 0));
        _nextFrameTime = FrameTime * (SpriteIndex + 1);
        UpdateTime(animationTime);
    }

    public void Reset()
    {
        SpriteIndex = 0;
        CurrentTime = 0f;
        _pingPongSign = 0;
        _nextFrameTime = FrameTime;
    }

    /// <summary>Another animation goes on where this one stands; only what is played once starts over.</summary>
    public void ChangeTo(AnimatedSpriteDefinition definition)
    {
        var count = Count;
        Definition = definition;
        if (count == 0 || definition.AnimationMode == AnimationMode.Single) Reset();
        else SpriteIndex = Translate(SpriteIndex, count);
    }

    /// <summary>Goes on where another animator stands, as <see cref="ChangeTo"/> does.</summary>
    public SpriteAnimator TryCopyTiming(SpriteAnimator? from)
    {
        if (from is not { Count: > 0 } || Definition.AnimationMode == AnimationMode.Single) return this;
        (CurrentTime, _nextFrameTime, _pingPongSign) = (from.CurrentTime, from._nextFrameTime, from._pingPongSign);
        SpriteIndex = Translate(from.SpriteIndex, from.Count);
        return this;
    }

    /// <summary>As far along as this picture of so many.</summary>
    private int Translate(int index, int count) => Math.Clamp(index * Count / count, 0, Math.Max(Last, 0));

    private void ShowNextFrame()
    {
        _nextFrameTime += FrameTime;
        switch (Definition.AnimationMode)
        {
            case AnimationMode.Loop or AnimationMode.SyncedLoop:
                SpriteIndex = (SpriteIndex + 1) % Count;
                if (SpriteIndex == Last) Complete(waits: Definition.AnimationMode == AnimationMode.Loop);
                break;
            case AnimationMode.Single:
                var reachesEnd = SpriteIndex + 1 >= Last;
                SpriteIndex = Math.Min(SpriteIndex + 1, Last);
                if (reachesEnd) Complete(waits: false);
                break;
            case AnimationMode.Random:
                SpriteIndex = Rng.Range(0, Count);
                break;
            default:
                MoveThereAndBack();
                break;
        }
    }

    private void MoveThereAndBack()
    {
        SpriteIndex += _pingPongSign;
        var tellsBothEnds = Definition.AnimationMode == AnimationMode.PingEndPong;
        if (SpriteIndex >= Last && (Last > 0 || tellsBothEnds))
        {
            SpriteIndex = Last;
            _pingPongSign = -1;
            if (tellsBothEnds) Complete(waits: true, partial: true);
        }
        else if (SpriteIndex <= 0)
        {
            SpriteIndex = 0;
            _pingPongSign = 1;
            Complete(waits: true);
        }
    }

    private void Complete(bool waits, bool partial = false)
    {
        if (waits) _nextFrameTime += Definition.WaitAtEndSeconds;
        AnimationCompletedEvent?.Invoke(partial);
    }
}
