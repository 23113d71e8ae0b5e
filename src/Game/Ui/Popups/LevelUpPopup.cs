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
    private const int MostUnlocked = 5;

    private GameState? _gameState;
    private Properties? _properties;
    private bool _claimed;

    public required OMBText LevelText { get; init; }

    public required Node RewardRow { get; init; }

    /// <summary>What the shop sells from now on.</summary>
    public required Node UnlockedRow { get; init; }

    public required Rays Rays { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public override string AnalyticsScreenName => "level_up";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _gameState = model.Game!.GameState;
        _properties = model.Game.Properties;
    }

    public void OnContinueClicked()
    {
        if (_claimed) return;
        _claimed = true;
        var reward = GetRequest<LevelUpPopupRequest>().Reward;
        OnCloseClicked();
        if (reward.SumValues > 0) AudioManager.PlayClip(reward[0].ToCurrencyType().ToCollectedClip());
        _gameState!.EarnCurrencies(reward, CurrenciesEarnedReason.LevelUp, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 6));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var levelUp = GetRequest<LevelUpPopupRequest>();
        _claimed = false;
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        LevelText.LocalizedString = Localization.Integer(levelUp.Level);
        RewardItemView.Fill(RewardRow, new Reward(new CurrenciesRewardOption(levelUp.Reward)));
        ShowUnlocked(levelUp.Level);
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

    protected override void OnDestroy()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        base.OnDestroy();
    }

    private void ShowUnlocked(int level)
    {
        foreach (var old in UnlockedRow.Children.ToArray()) old.Destroy();
        var species = _properties!.HabitatGridObjectPropertiesList.AllSpeciesProperties
            .Where(species => species.FirstUnlockLevel == level && species.HasAnimalOfAvailabilityType(GridObjectAvailability.Shop))
            .Select(species => species.Animals[0].PictureName);
        var buildings = _properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings)
            .Where(building => building.FirstUnlockLevel == level)
            .Select(building => $"building/{building.BaseKey}");
        foreach (var picture in species.Concat(buildings).Take(MostUnlocked))
            UnlockedRow.Add(new Node(picture, Kit.Panel("card/common")) { new Node("Picture", Kit.Icon(picture)).Filling(8f, 10f, 8f, 8f) }.Fixed(92f, 92f));
        UnlockedRow.Parent!.SetActive(UnlockedRow.Children.Count > 0);
    }
}
