/*
 * Steps through the sprites of a definition by comparing a running time with the moment at which
 * the next picture is due. AddTime and UpdateTime move the clock, and ShowNextFrame takes one step
 * for each due moment passed, in the way the animation mode asks. Complete can push the next
 * moment back for a pause and then raises the event. Moving the clock back doesn't bring back
 * earlier pictures; that takes Reset or SetAnimationTime.
 */
namespace Brambleholt.Support;

/// <summary>Tells which picture of an animation is due, and when it has run through.</summary>
public sealed class SpriteAnimator(AnimatedSpriteDefinition definition)
{
    /// <summary>
    /// An FPS of 0 makes this infinite, so the first picture stays.
    /// </summary>
    private readonly float _frameTime = Math.Abs(1f / definition.FPS);
    /// <summary>
    /// A moment on the same clock as CurrentTime, not a time left.
    /// </summary>
    private float _nextFrameTime = Math.Abs(1f / definition.FPS);
    /// <summary>
    /// Direction of the next step there and back: 1, -1, or 0 before the first step.
    /// </summary>
    private int _pingPongSign;

    /// <summary>True when only the way there is done.</summary>
    public event Action<bool>? AnimationCompletedEvent;

    public int SpriteIndex { get; private set; }

    public float CurrentTime { get; private set; }

    public Sprite? CurrentSprite => SpriteIndex < Count ? definition.Sprites[SpriteIndex] : null;

    private int Count => definition.Sprites.Count;

    private int Last => Count - 1;

    public void AddTime(float deltaTime) => UpdateTime(CurrentTime + deltaTime);

    public void UpdateTime(float time)
    {
        CurrentTime = time;
        while (Count > 0 && CurrentTime >= _nextFrameTime) ShowNextFrame();
    }

    /// <summary>Goes to a moment of the animation at once.</summary>
    public void SetAnimationTime(float animationTime)
    {
        // At 10 FPS with 4 looping pictures, 0.65 s gives 6, held to 3, with the next due at 0.4.
        // UpdateTime then takes three steps, to 0, 1 and 2. The inner Max keeps Clamp from
        // throwing when there are no pictures.
        SpriteIndex = Math.Clamp((int)MathF.Floor(definition.FPS * animationTime), 0, Math.Max(Last, 0));
        _nextFrameTime = _frameTime * (SpriteIndex + 1);
        UpdateTime(animationTime);
    }

    public void Reset()
    {
        SpriteIndex = 0;
        CurrentTime = 0f;
        _pingPongSign = 0;
        _nextFrameTime = _frameTime;
    }

    /// <summary>Goes on where another animation stands, so that a changed one doesn't start over.</summary>
    public SpriteAnimator TryCopyTiming(SpriteAnimator? from)
    {
        if (from is null || from.Count == 0 || definition.AnimationMode == AnimationMode.Single) return this;
        CurrentTime = from.CurrentTime;
        _nextFrameTime = from._nextFrameTime;
        _pingPongSign = from._pingPongSign;
        // Scales the position to the new length: picture 3 of 8 becomes 3 * 4 / 8 = 1 of 4.
        SpriteIndex = Math.Clamp(from.SpriteIndex * Count / from.Count, 0, Math.Max(Last, 0));
        return this;
    }

    private void ShowNextFrame()
    {
        _nextFrameTime += _frameTime;
        switch (definition.AnimationMode)
        {
            case AnimationMode.Loop or AnimationMode.SyncedLoop:
                SpriteIndex = (SpriteIndex + 1) % Count;
                // Completes on arriving at the last picture, so the pause holds that one. A
                // SyncedLoop gets no pause, which keeps its picture tied to time alone.
                if (SpriteIndex == Last) Complete(waits: definition.AnimationMode == AnimationMode.Loop);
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
        // With three pictures the steps after a reset show 0, 1, 2, 1, 0. The first has sign 0, so
        // it stays on 0, completes and turns the sign to 1.
        SpriteIndex += _pingPongSign;
        var tellsBothEnds = definition.AnimationMode == AnimationMode.PingEndPong;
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
        if (waits) _nextFrameTime += definition.WaitAtEndSeconds;
        // Comes after all changes to the timing, so a listener may call Reset without a pause
        // being added on top.
        AnimationCompletedEvent?.Invoke(partial);
    }
}
