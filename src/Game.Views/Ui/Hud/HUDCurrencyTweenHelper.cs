namespace Brambleholt.Ui;

/// <summary>A number that icons fly to: it counts, and its own icon jumps when one lands.</summary>
public abstract class HUDCurrencyTweenHelper : TweenHelper, ICurrencyAnimationTarget
{
    private int _flyingCurrenciesPlaying;

    /// <summary>Whether anything is on its way has changed.</summary>
    public event Action<bool>? FlyingCurrencyPlayingChangedEvent;

    public required LandingIcon Landing { get; init; }

    public CurrencyAnimationTarget AnimationTarget => Landing.Target;

    /// <summary>Icons on their way, and the last one's landing.</summary>
    public int FlyingCurrenciesPlaying
    {
        get => _flyingCurrenciesPlaying;
        private set
        {
            var wasPlaying = FlyingCurrencyIsPlaying;
            _flyingCurrenciesPlaying = Math.Max(0, value);
            if (wasPlaying != FlyingCurrencyIsPlaying) FlyingCurrencyPlayingChangedEvent?.Invoke(FlyingCurrencyIsPlaying);
        }
    }

    public bool FlyingCurrencyIsPlaying => _flyingCurrenciesPlaying > 0;

    public virtual void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency) => FlyingCurrenciesPlaying++;

    public virtual void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement)
    {
        if (!animateHudElement) return;
        // The jump that is interrupted will not end by itself.
        if (Landing.Jump.IsPlaying) FlyingCurrenciesPlaying--;
        Landing.Jump.PlayFromStart();
        Landing.Sparks.Play();
    }

    public void FollowerLanded()
    {
        if (!Landing.Jump.IsPlaying) FlyingCurrenciesPlaying++;
        Landing.Jump.PlayFromStart();
    }

    protected void Initialize()
    {
        AnimationTarget.AddTarget(this);
        Landing.Jump.FinishedPlaying -= OnJumped;
        Landing.Jump.FinishedPlaying += OnJumped;
    }

    /// <summary>A hidden one hears of no landing, not even of the end of its own jump: what was on its way is forgotten.</summary>
    protected override void OnDisable() => FlyingCurrenciesPlaying = 0;

    protected override void OnDestroy() => Landing.Jump.FinishedPlaying -= OnJumped;

    private void OnJumped(Tweener tweener) => FlyingCurrenciesPlaying--;
}
