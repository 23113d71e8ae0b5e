namespace Brambleholt.Ui;

public sealed class LevelUpPopupRequest(int level, Currencies reward) : PopupRequest(
    typeof(LevelUpPopup), dismissable: false, hiddenHudRegions: HUDRegionFlags.All, blockCurrencyPopoutBars: true)
{
    public int Level => level;

    public Currencies Reward => reward;
}

/// <summary>Celebrates a new level and hands over what it brings.</summary>
public sealed partial class LevelUpPopup : Popup
{
    private GameState? _gameState;
    private bool _claimed;

    public required OMBText LevelText { get; init; }

    public required Node RewardRow { get; init; }

    public required Rays Rays { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public override string AnalyticsScreenName => "level_up";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _gameState = model.Game!.GameState;
    }

    public void OnContinueClicked()
    {
        if (_claimed) return;
        _claimed = true;
        var reward = GetRequest<LevelUpPopupRequest>().Reward;
        OnCloseClicked();
        _gameState!.EarnCurrencies(reward, CurrenciesEarnedReason.LevelUp, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 6));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var levelUp = GetRequest<LevelUpPopupRequest>();
        _claimed = false;
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        LevelText.LocalizedString = Localization.Integer(levelUp.Level);
        foreach (var old in RewardRow.Children.ToArray()) old.Destroy();
        foreach (var currency in levelUp.Reward) RewardRow.Add(BuildReward(currency));
        Rays.StartAnimation();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    protected override void OnPopupOpened()
    {
        base.OnPopupOpened();
        Confetti.Play();
    }

    protected override void OnPopupClosed()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
