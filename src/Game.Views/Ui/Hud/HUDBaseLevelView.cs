using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// A level with the way to the next one. The game may be levels ahead of what is shown: each is then filled, celebrated and
/// announced in its turn, and while that goes on the display takes no touches. Who is busy placing things sees his level at once, and
/// the window that tells of it follows.
/// </summary>
public abstract class HUDBaseLevelView<TRequest> : HUDCurrencyTweenHelper where TRequest : PopupRequest
{
    private const float CheerSeconds = 2.5f;

    private int _currentlyShowingLevel;
    private int _shouldShowLevel;
    private decimal _currentProgress;
    private bool _waitingForPopup;
    private bool _isLevelingUp;
    private double _cheersUntil;

    public event Action<bool>? IsLevelingUpChangedEvent;

    public required LevelBar Bar { get; init; }

    public bool IsLevelingUp
    {
        get => _isLevelingUp;
        private set
        {
            if (_isLevelingUp == value) return;
            _isLevelingUp = value;
            IsLevelingUpChangedEvent?.Invoke(value);
        }
    }

    /// <summary>Something else has the player's attention: the bar stays full until then.</summary>
    public bool WaitsToCelebrate
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!value) UpdateTweening();
            else if (!_waitingForPopup && !Bar.LevelUpJump.IsPlaying) (IsLevelingUp, _shouldShowLevel) = (false, _currentlyShowingLevel);
        }
    }

    public bool IsWaitingForLevelUp => _currentlyShowingLevel < Level || IsLevelingUp;

    protected GameState? GameState { get; private set; }

    protected PopupManager? PopupManager { get; private set; }

    protected abstract int Level { get; }

    /// <summary>The game may have ended before the last ones were celebrated.</summary>
    protected abstract int SeenLevel { get; }

    protected abstract float LevelProgress { get; }

    private decimal ProgressAtLevel => _currentlyShowingLevel < Level ? 1m : (decimal)LevelProgress;

    public void Initialize(GameState gameState, PopupManager popupManager)
    {
        (GameState, PopupManager) = (gameState, popupManager);
        Initialize();
        _currentlyShowingLevel = _shouldShowLevel = SeenLevel;
        FinishedTweeningEvent += OnFinishedTweening;
        popupManager.PopupClosedEvent += OnPopupClosed;
        Bar.LevelUpJump.FinishedPlaying += OnLevelUpJumped;
        TweenTo(ProgressAtLevel, 0f);
        if (IsWaitingForLevelUp) Run(CelebrateWhenUncovered());
    }

    public override void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement)
    {
        base.FlyingCurrencyFinishedPlaying(flyingCurrency, earnedCurrency, animateHudElement);
        UpdateTweening();
    }

    /// <summary>From this level to the next; nothing after the last one.</summary>
    protected abstract long GetNeeded(int level);

    /// <summary>Asks for the popups that tell of a level; the next one waits until they have been seen.</summary>
    protected abstract void RequestPopups(int level);

    protected abstract void OnLevelUpPopupClosed(int level);

    protected override void UpdateValue(decimal value)
    {
        _currentProgress = value;
        Bar.Fill.FillAmount = (float)value;
        ShowProgress();
    }

    protected override void OnEnable()
    {
        if (GameState is null || FlyingCurrencyIsPlaying) return;
        UpdateValue(ProgressAtLevel);
        UpdateTweening();
    }

    protected override void OnDestroy()
    {
        Bar.LevelUpJump.FinishedPlaying -= OnLevelUpJumped;
        if (PopupManager is not null) PopupManager.PopupClosedEvent -= OnPopupClosed;
        base.OnDestroy();
    }

    private void ShowProgress()
    {
        var needed = GetNeeded(_currentlyShowingLevel);
        Bar.Progress.LocalizedString = Clock.Time < _cheersUntil ? Localization.Key("level_up_exclamation")
            : needed > 0 ? GridObjectTexts.OutOf((long)Math.Round(_currentProgress * needed), needed)
            : null;
    }

    private IEnumerator CelebrateWhenUncovered()
    {
        while (Loader.IsLoading) yield return null;
        UpdateTweening();
    }

    private void UpdateTweening()
    {
        if (Running || Bar.LevelUpJump.IsPlaying) return;
        var isBehind = _currentlyShowingLevel < Level;
        if (!_waitingForPopup)
        {
            IsLevelingUp = isBehind && !WaitsToCelebrate;
            if (IsLevelingUp) _shouldShowLevel = _currentlyShowingLevel + 1;
        }

        TweenTo(_currentProgress, isBehind ? 1m : (decimal)LevelProgress, TweenTime);
    }

    private void OnFinishedTweening()
    {
        if (_currentlyShowingLevel < _shouldShowLevel)
        {
            Bar.LevelUpJump.PlayFromStart();
            _currentlyShowingLevel = _shouldShowLevel;
        }
        else if (!_waitingForPopup && IsLevelingUp)
        {
            // The window went before the bar had come to rest.
            if (_currentlyShowingLevel < Level) UpdateValue(0m);
            UpdateTweening();
        }
        else if (!_waitingForPopup && !WaitsToCelebrate && _currentlyShowingLevel < Level)
        {
            // The wait ended while the bar was still filling.
            UpdateTweening();
        }

        Bar.Number.LocalizedString = Localization.Integer(_currentlyShowingLevel);
    }

    private void OnLevelUpJumped(Tweener tweener)
    {
        (_waitingForPopup, _cheersUntil) = (true, Clock.Time + CheerSeconds);
        UpdateValue(0m);
        ActionInvoker.Invoke(this, ShowProgress, CheerSeconds);
        RequestPopups(_currentlyShowingLevel);
        UpdateTweening();
    }

    private void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is not TRequest || !_waitingForPopup) return;
        var seenLevel = _currentlyShowingLevel;
        _waitingForPopup = false;
        _cheersUntil = 0.0;
        ShowProgress();
        if (_currentlyShowingLevel < Level && !Running) UpdateValue(0m);
        UpdateTweening();
        OnLevelUpPopupClosed(seenLevel);
    }
}

/// <summary>The player's own level, from experience.</summary>
public sealed class HUDLevelView : HUDBaseLevelView<LevelUpPopupRequest>
{
    protected override int Level => GameState!.Level;

    protected override int SeenLevel => GameState!.SeenLevel;

    protected override float LevelProgress => GameState!.LevelProgress;

    protected override long GetNeeded(int level) => GameState!.GetXpForLevel(level + 1) - GameState.GetXpForLevel(level);

    protected override void RequestPopups(int level) =>
        PopupManager!.RequestSinglePopup(new LevelUpPopupRequest(level, GameState!.GetOwedLevelReward(level)));

    protected override void OnLevelUpPopupClosed(int level) => GameState!.VisuallyLevelledUp(level);
}
