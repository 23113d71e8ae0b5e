/*
 * Sends a player who has bought what coins can buy to upgrade a shop for more experience. CanBegin
 * admits him within a range of levels, while no commercial building has been upgraded and
 * FindCheapest has a shop to offer. OnBegin hands that shop to the base class. FindStep then gives
 * two speeches, the steps of Lead, and a closing speech, with Heard telling which speech is due.
 */
namespace Brambleholt.Tutorials;

/// <summary>Everything that coins can buy has been built, and the next level is far: better shops bring experience, too.</summary>
public sealed class GetMoreXPTutorial : UpgradeTutorial
{
    private const int Building = 1;
    private const int Improving = 2;
    private const int Homes = 21;

    private readonly AllTutorialsProperties _settings;
    private bool _isEverythingBuilt;
    /// <summary>
    /// No count of buildings is -1, so the first call of IsEverythingBuilt does the full lookup.
    /// </summary>
    private int _checkedCount = -1;

    public GetMoreXPTutorial(Game game) : base(TutorialType.GetMoreXP, game) => _settings = game.Properties.AllTutorialsProperties;

    public override bool IsNews => true;

    /// <summary>
    /// The two searches stand last, so they run only when the cheap tests have passed.
    /// </summary>
    public override bool CanBegin => MayInterrupt && Game.GameState.Level >= _settings.GetMoreXPTutorialMinLevel && Game.GameState.Level <= _settings.GetMoreXPTutorialMaxLevel
        && Game.GameStats.AllBuildingStats.GetUpgradeCount(BuildingType.Commercial).Value == 0 && IsEverythingBuilt() && FindCheapest() is not null;

    public override TutorialStep? FindStep()
    {
        var experience = Localization.Key("experience").ToLower(isNoun: true);
        if (Heard == 0)
            return Window is null
                ? Say(Building, Localization.Format(Localization.Key("tutorial.built_everything_from_shop_earn_0"), experience))
                : TutorialStep.Waiting;
        if (Heard == 1)
            return Window is null
                ? Say(
                    Improving,
                    Localization.Format(
                        Localization.Key("tutorial.one_way_to_earn_more_0_upgrade_1"), experience, Localization.PluralKey("facility", 7)))
                : TutorialStep.Waiting;
        // Lead comes from the base class and keeps the lesson here until it returns null; only
        // then is the closing speech due.
        if (Lead() is { } step) return step;
        return Heard > 2 ? null : Window is not null ? TutorialStep.Waiting : Say(Homes, Localization.Format(
            Localization.Key("tutorial.well_done_you_can_also_get_more_0_by_adding_1_to_2"), experience, Localization.PluralKey("item", 7), Localization.PluralKey("habitat", 7)));
    }

    protected override void OnBegin() => Begin(FindCheapest());

    /// <summary>Looked up anew only when something was built.</summary>
    private bool IsEverythingBuilt()
    {
        // The answer is kept until this count changes. A new level doesn't spoil it, since kinds
        // are measured against the lesson's fixed minimum level: if two were unlocked by then, two
        // are enough, whatever is unlocked later.
        var count = Game.GameStats.AllBuildingStats.BuildingStats.BuildingStats.NumberOfBuildingsBuilt.Value;
        if (count == _checkedCount) return _isEverythingBuilt;
        _checkedCount = count;
        return _isEverythingBuilt = Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings).Where(IsForCoins)
            .All(kind => Game.BuildingsManager.GetTotalBuildingCount(kind) >= kind.NumberOfTimesUnlocked(_settings.GetMoreXPTutorialMinLevel));
    }

    /// <summary>
    /// One shared flag is enough to rule a kind out.
    /// </summary>
    private static bool IsForCoins(BuildingProperties kind) =>
        (kind.BuildingType & (BuildingType.Decoration | BuildingType.SpecialDecoration | BuildingType.RollerCoaster | BuildingType.Habitat)) == 0
        && kind.GetConstructionCost(0).ToCurrencyType() == CurrencyType.Cash;

    private FacilityBuilding? FindCheapest()
    {
        if (Island is not { } island) return null;
        FacilityBuilding? cheapest = null;
        for (var i = 0; i < island.Buildings.Count; i++)
        {
            if (island.Buildings[i] is not FacilityBuilding { IsSuspended: false, Level: 0, UpgradeModule: { CanUpgrade: true } module } shop) continue;
            // With equal costs the earlier shop stays: of 50, 30 and 30 the second is taken.
            if (cheapest is null || module.CurrentLevelProperties.InstantUpgradeCost.Value
                < cheapest.UpgradeModule.CurrentLevelProperties.InstantUpgradeCost.Value)
            {
                cheapest = shop;
            }
        }

        return cheapest;
    }
}
