namespace Brambleholt.Tutorials;

/// <summary>The first improvement, as a present: it is done at once.</summary>
public sealed class UpgradeFirstFacilityTutorial(Game game, LessonGoals goals) : Tutorial(TutorialType.UpgradeFirstFacility, game)
{
    private const int Building = 1;
    private const int Why = 2;
    private const int Present = 3;
    private const int Buy = 4;

    private FacilityBuilding? _shop;
    private int _level;

    public override bool CanBegin => Game.TutorialProgress.IsIntroductionFinished && goals.Find(Type)?.Building is { } kind && Game.PopupManager.TopPopupRequest is null && FindShop(kind) is not null;

    public override TutorialStep? FindStep()
    {
        if (_shop is not { IsOnIsland: true } shop || shop.Level > _level || !shop.UpgradeModule.CanUpgrade) return null;
        var price = shop.UpgradeModule.CurrentLevelProperties.InstantUpgradeCost;
        switch (Window)
        {
            case null:
                return new TutorialStep(Building) { Target = new TutorialTarget.InPark(shop) };
            case BuildingPopupRequest { Building: var shown } when shown == shop:
                if (Heard == 0) return Say(Why, Localization.Key("increase_your_facilities_profit_by_upgrading_them"));
                if (!Game.GameState.CanAfford(price))
                {
                    return new TutorialStep(Present)
                    {
                        Speech = Localization.Format(Localization.Key("tutorial.here_is_some_0_upgrade_instantly"), price.ToCurrencyType().ToLocalization(plural: true)),
                        Continue = () => Game.GameState.EarnCurrencies(new Currencies(price), CurrenciesEarnedReason.TutorialGift, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 3)),
                    };
                }

                return new TutorialStep(Buy) { Target = new TutorialTarget.InWindow(TutorialWindowPart.BuyNow) };
            default:
                return TutorialStep.Waiting;
        }
    }

    protected override void OnBegin()
    {
        _shop = goals.Find(Type)?.Building is { } kind ? FindShop(kind) : null;
        _level = _shop?.Level ?? 0;
    }

    private FacilityBuilding? FindShop(BuildingProperties kind)
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is FacilityBuilding shop && shop.BuildingProperties == kind && shop.UpgradeModule.CanUpgrade) return shop;
        return null;
    }
}
