namespace Brambleholt.Ui;

/// <summary>A number that icons fly to: it counts, and its own icon jumps when one lands.</summary>
public abstract class HUDCurrencyTweenHelper : TweenHelper, ICurrencyAnimationTarget
{
    private int _flyingCurrenciesPlaying;

    /// <summary>Whether anything is on its way has changed.</summary>
    public event Action<bool>? FlyingCurrencyPlayingChangedEvent;

    public required CurrencyAnimationTarget AnimationTarget { get; init; }

    public required Tweener IconTweener { get; init; }

    /// <summary>Flies off where an icon has landed.</summary>
    public Engine.Animation.Particles? Sparks { get; init; }

    /// <summary>Icons on their way, and the last one's landing.</summary>
    public int FlyingCurrenciesPlaying
    {
        get => _flyingCurrenciesPlaying;
        private set
        {
            var wasPlaying = FlyingCurrencyIsPlaying;
            _flyingCurrenciesPlaying = value;
            if (wasPlaying != FlyingCurrencyIsPlaying) FlyingCurrencyPlayingChangedEvent?.Invoke(FlyingCurrencyIsPlaying);
        }
    }

    public bool FlyingCurrencyIsPlaying => _flyingCurrenciesPlaying > 0;

    public virtual void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency) => FlyingCurrenciesPlaying++;

    public virtual void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement)
    {
        if (!animateHudElement) return;
        // The jump that is interrupted will not end by itself.
        if (IconTweener.IsPlaying) FlyingCurrenciesPlaying--;
        IconTweener.PlayFromStart();
        Sparks?.Play();
    }

    public void FollowerLanded()
    {
        if (!IconTweener.IsPlaying) FlyingCurrenciesPlaying++;
        IconTweener.PlayFromStart();
    }

    protected void Initialize()
    {
        AnimationTarget.AddTarget(this);
        IconTweener.FinishedPlaying -= OnIconTweenerFinished;
        IconTweener.FinishedPlaying += OnIconTweenerFinished;
    }

    protected override void OnDestroy() => IconTweener.FinishedPlaying -= OnIconTweenerFinished;

    private void OnIconTweenerFinished(Tweener tweener) => FlyingCurrenciesPlaying--;
}
