namespace Brambleholt.Presentation;

/// <summary>Plays an animation of pictures on whatever its kind shows pictures with.</summary>
public abstract class AnimatedSpriteBase : Component
{
    /// <summary>Whoever starts the animation anew from its own end, within one frame, would never come back.</summary>
    private const int MostPlaysInAFrame = 20;
    private const int SuspiciousPlaysInAFrame = 3;

    private static readonly AnimatedSpriteDefinition Nothing = new([]);

    private readonly SpriteAnimator _spriteAnimator = new(Nothing);
    private Func<bool>? _playCondition;
    private Action? _syncedPlay;
    private int _lastFrame;
    private int _playsThisFrame;

    protected AnimatedSpriteBase() => _spriteAnimator.AnimationCompletedEvent += OnAnimationCompleted;

    public event Action<bool>? AnimationCompletedEvent;

    public AnimatedSpriteDefinition Definition
    {
        get => _spriteAnimator.Definition;
        set
        {
            _spriteAnimator.ChangeTo(value);
            ShowCurrent();
        }
    }

    /// <inheritdoc cref="SpriteAnimator.FPSOffset"/>
    public float FPSOffset { get => _spriteAnimator.FPSOffset; set => _spriteAnimator.FPSOffset = value; }

    public bool PlayOnStart { get; set; } = true;

    /// <summary>Seconds between the moments at which a synced loop begins anew.</summary>
    public float SyncInterval { get; init; } = 1f;

    public DeltaTimeType DeltaTimeType { get; init; }

    /// <summary>The time by which a synced loop goes; without one, the time since the program's start.</summary>
    public IBaseTimeGroup? AnimationTimeGroup { get; private set; }

    public bool IsPlaying { get; private set; }

    private bool IsSynced => Definition.AnimationMode == AnimationMode.SyncedLoop;

    private float CurrentSyncTime => (float)((AnimationTimeGroup?.GetTime() ?? Clock.UnscaledTime) % SyncInterval);

    public void Play()
    {
        if (_lastFrame != Clock.Frame) (_lastFrame, _playsThisFrame) = (Clock.Frame, 0);
        if (++_playsThisFrame > MostPlaysInAFrame)
            throw new InvalidOperationException($"Too many recursive Play Cycles for {Node.Name} => {_spriteAnimator.CurrentSprite?.Name}");
        if (_playsThisFrame == SuspiciousPlaysInAFrame)
            Log.Warning($"Recursive Play Cycle started for {Node.Name} => {_spriteAnimator.CurrentSprite?.Name}");
        IsPlaying = true;
        Animate(0f);
    }

    public void Play(AnimatedSpriteDefinition definition)
    {
        Definition = definition;
        Play();
    }

    public void Pause()
    {
        IsPlaying = false;
        if (_syncedPlay is not null) ActionInvoker.CancelInvoke(_syncedPlay);
    }

    /// <summary>Back to the first picture, and no play by itself any more.</summary>
    public void Stop()
    {
        Pause();
        PlayOnStart = false;
        ResetAnimation();
    }

    public void ResetAnimation() => _spriteAnimator.Reset();

    public void SetFPS(float fps) => Definition = Definition with { FPS = fps };

    public void SetTimeGroup(IBaseTimeGroup? timeGroup)
    {
        AnimationTimeGroup = timeGroup;
        if (timeGroup is null || !IsSynced) return;
        _spriteAnimator.SetAnimationTime(CurrentSyncTime);
        UpdateSprite(_spriteAnimator.CurrentSprite);
    }

    /// <summary>Plays only while it holds; asked now and whenever the animation would start.</summary>
    public void UpdatePlayCondition(Func<bool>? condition)
    {
        _playCondition = condition;
        if (IsPlaying && condition?.Invoke() == false) Pause();
    }

    protected abstract void UpdateSprite(Sprite? sprite);

    protected override void OnCreate() => ShowCurrent();

    protected override void OnEnable() => TryStartPlaying();

    protected override void OnDisable()
    {
        if (!IsSynced) return;
        Pause();
        ResetAnimation();
        UpdateSprite(_spriteAnimator.CurrentSprite);
    }

    protected override void OnFrame()
    {
        if (IsPlaying) Animate(TimingView.GetDeltaTime(DeltaTimeType));
    }

    private void ShowCurrent()
    {
        if (Definition.Sprites.Count > 0) UpdateSprite(_spriteAnimator.CurrentSprite);
    }

    private void TryStartPlaying()
    {
        if (!PlayOnStart || IsPlaying || _playCondition?.Invoke() == false) return;
        if (IsSynced) StartSyncedLoop();
        else Play();
    }

    /// <summary>Joins in while the run of this interval still goes on; otherwise the next one begins the play.</summary>
    private void StartSyncedLoop()
    {
        var time = CurrentSyncTime;
        if (time < Definition.AnimationDuration)
        {
            _spriteAnimator.SetAnimationTime(time);
            IsPlaying = true;
            UpdateSprite(_spriteAnimator.CurrentSprite);
        }

        ActionInvoker.Invoke(this, _syncedPlay ??= SyncedPlay, SyncInterval - time, realtime: true);
    }

    private void SyncedPlay()
    {
        ResetAnimation();
        Play();
        ActionInvoker.Invoke(this, _syncedPlay!, SyncInterval - CurrentSyncTime, realtime: true);
    }

    private void Animate(float deltaTime)
    {
        if (IsSynced) _spriteAnimator.UpdateTime(CurrentSyncTime);
        else _spriteAnimator.AddTime(deltaTime);
        UpdateSprite(_spriteAnimator.CurrentSprite);
    }

    private void OnAnimationCompleted(bool partial)
    {
        if (Definition.AnimationMode == AnimationMode.Single) Pause();
        AnimationCompletedEvent?.Invoke(partial);
    }
}

/// <summary>Animates something that stands in the world.</summary>
public sealed class AnimatedSprite : AnimatedSpriteBase
{
    public required SpriteView SpriteRenderer { get; init; }

    protected override void UpdateSprite(Sprite? sprite) => SpriteRenderer.Sprite = sprite;
}

/// <summary>Animates a picture of the interface.</summary>
public sealed class AnimatedSpriteImage : AnimatedSpriteBase
{
    public required Picture Image { get; init; }

    protected override void UpdateSprite(Sprite? sprite)
    {
        Image.Sprite = sprite;
        Image.Enabled = sprite is not null;
    }
}
