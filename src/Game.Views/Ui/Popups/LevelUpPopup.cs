namespace Brambleholt.Ui;

public sealed class LevelUpPopupRequest(int level, Currencies reward) : PopupRequest(
    dismissable: false, hiddenHudRegions: HUDRegionFlags.All, blockCurrencyPopoutBars: true)
{
    public int Level => level;

    public Currencies Reward => reward;
}

/// <summary>Celebrates a new level and shows what it opens up. The presents follow in a popup of their own.</summary>
public sealed partial class LevelUpPopup : Popup
{
    private const float SmallestWidth = 620f;
    private const float LargestWidth = 1130f;

    private Properties? _properties;
    private bool _claimed;

    public required OMBText LevelText { get; init; }

    public required Node UnlockedArea { get; init; }

    public required RewardsScrollRect Unlocked { get; init; }

    /// <summary>The star rises.</summary>
    public required Tweener OpenTweener { get; init; }

    /// <summary>The button comes when the cards have been seen.</summary>
    public required Tweener ContinueTweener { get; init; }

    public required Rays Rays { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public override string AnalyticsScreenName => "level_up";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _properties = model.Game!.Properties;
    }

    public void OnContinueClicked()
    {
        if (_claimed) return;
        _claimed = true;
        var reward = GetRequest<LevelUpPopupRequest>().Reward;
        if (reward.SumValues > 0)
        {
            var presents = new PopupSequence();
            presents.AddRequest(new ReceiveRewardPopupRequest(new Reward(new CurrenciesRewardOption(reward)), CurrenciesEarnedReason.LevelUp, WarehouseSource.Levelup));
            PopupManager.RequestSequence(presents);
        }

        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var levelUp = GetRequest<LevelUpPopupRequest>();
        _claimed = false;
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        LevelText.LocalizedString = Localization.Integer(levelUp.Level);
        Show(LevelUnlocks.Get(_properties!, levelUp.Level));
        Rays.StartAnimation();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    protected override void OnPopupOpened()
    {
        base.OnPopupOpened();
        Confetti.Play();
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }

    private void Show(IReadOnlyList<LevelUnlock> unlocks)
    {
        UnlockedArea.Parent!.SetActive(unlocks.Count > 0);
        var content = unlocks.Count * (LevelUnlocks.CardWidth + CardSpacing) - CardSpacing + 2f * Overhang;
        var width = Math.Clamp(content + Shell.Margins, SmallestWidth, LargestWidth);
        Shell.SetWidth(width);
        UnlockedArea.Fixed(Math.Min(content, width - Shell.Margins), LevelUnlocks.CardHeight + Overhang + 4f);
        ContinueTweener.StopAndReset(resetToEnd: false);
        OpenTweener.PlayFromStart();
        Unlocked.Initialize(unlocks.Select(LevelUnlocks.BuildCard));
        Unlocked.StartAnimation();
    }

    private void OnAnimationFinished()
    {
        OpenTweener.StopAndReset(resetToEnd: true);
        ContinueTweener.Play();
    }
}
