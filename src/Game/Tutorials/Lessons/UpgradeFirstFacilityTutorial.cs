namespace Brambleholt.Tutorials;

/// <summary>From a shop to its first improvement, as a present: it is done at once.</summary>
public abstract class UpgradeTutorial(TutorialType type, Game game) : Tutorial(type, game)
{
    private const int Building = 11;
    private const int Present = 13;
    private const int Buy = 14;

    private FacilityBuilding? _shop;
    private int _level;

    /// <summary>It has been improved, or nothing more can be done.</summary>
    protected bool IsDone => _shop is not { IsOnIsland: true } shop || shop.Level > _level || !shop.UpgradeModule.CanUpgrade;

    protected void Begin(FacilityBuilding? shop) => (_shop, _level) = (shop, shop?.Level ?? 0);

    protected TutorialStep? Lead()
    {
        if (_shop is not { IsOnIsland: true } shop) return TutorialStep.Lost;
        if (IsDone) return null;
        var price = shop.UpgradeModule.CurrentLevelProperties.InstantUpgradeCost;
        switch (Window)
        {
            case null:
                // In its window these words would hide what they are about.
                return new TutorialStep(Building)
                {
                    Speech = Localization.Key("increase_your_facilities_profit_by_upgrading_them"),
                    Target = new TutorialTarget.InPark(shop),
                };
            case BuildingPopupRequest { Building: var shown } when shown == shop:
                // Nobody pays for what he is shown, however much he has.
                if (!HasReached(Buy)) return new TutorialStep(Present)
                {
                    Speech = Localization.Format(
                        Localization.Key("tutorial.here_is_some_0_upgrade_instantly"),
                        price.ToCurrencyType().ToLocalizationInSentence(Localization.Many)),
                    Target = new TutorialTarget.InWindow(TutorialWindowPart.BuyNow),
                    Continue = () => Give(Buy, new Currencies(price)),
                };
                // Whoever has spent the present on something else has his reasons.
                return Game.GameState.CanAfford(price) ? new TutorialStep(Buy) { Target = new TutorialTarget.InWindow(TutorialWindowPart.BuyNow) } : null;
            default:
                return TutorialStep.Waiting;
        }
    }
}

/// <summary>A wish asks for a better shop.</summary>
public sealed class UpgradeFirstFacilityTutorial(Game game, LessonGoals goals) : UpgradeTutorial(TutorialType.UpgradeFirstFacility, game)
{
    public override bool CanBegin =>
        Game.TutorialProgress.IsIntroductionFinished
        && goals.Find(Type)?.Building is { } kind
        && Game.PopupManager.TopPopupRequest is null
        && FindShop(kind) is not null;

    public override TutorialStep? FindStep() => goals.IsSettled ? null : Lead();

    protected override void OnBegin() => Begin(goals.Find(Type)?.Building is { } kind ? FindShop(kind) : null);

    private FacilityBuilding? FindShop(BuildingProperties kind)
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is FacilityBuilding shop && shop.BuildingProperties == kind && shop.UpgradeModule.CanUpgrade) return shop;
        return null;
    }
}
