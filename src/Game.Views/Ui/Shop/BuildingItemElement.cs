/*
 * Supplies a shop card with a building's texts, price, limits and tap behaviour. Research runs
 * through all of it: it can lift the level lock, replace the building's price with that of the
 * plans, and decide which popup a tap requests. Counts and costs are asked of the managers at each
 * read, so they follow the game while the card is shown.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Finished research passes int.MaxValue as the player's level, so the base class's test can't lock
/// the building. At level 5 a building for level 12 is locked, as 12 &gt; 5, but 12 &gt;
/// int.MaxValue is false.
/// </summary>
public sealed class BuildingItemElement(BuildingProperties properties, Game game)
    : GridObjectItemElement(properties, game.ResearchManager.GetResearch(properties) is { IsUnlocked: true } ? int.MaxValue : game.GameState.Level)
{
    private readonly BuildingsManager _buildingsManager = game.BuildingsManager;

    public override ILocalizedString TitleText => properties.LocalizedName;

    public override Sprite Picture => Sprites.Get($"building/{properties.BaseKey}");

    // A locked building that has a story is rated here as if it were unlocked.
    public override VisualRarity VisualRarity => properties.GetVisualRarity(IsLocked && !IsSight);

    public override Currency ConstructionReward => properties.ConstructionReward;

    // Null for anything but a habitat, and the card then shows the construction reward in its
    // place.
    public override ILocalizedString? SubtitleText => properties is HabitatBuildingProperties habitat
        ? Localization.Format(Localization.Key("x_colon_y"), Localization.Key("animals"), Localization.Integer(habitat.MaxAnimals))
        : null;

    public override IEnumerable<Sprite?> Badges => CategoryBadges.Get(properties, game.Properties.WalkersProperties);

    /// <summary>What has no plans yet costs those first; while they are drawn, one can save for the rest.</summary>
    public override DiscountableCurrency Cost => game.ResearchManager.GetResearch(properties) is { CanStart: true } research
        ? research.Properties.ResearchCost
        : _buildingsManager.GetConstructionCost(properties);

    public override Currency CostAtMax => Currency.GoldCurrency(properties.GoldCostAtMax);

    // Copies obtained in other ways than by purchase in the shop are not asked for here.
    public override int ObjectsObtained => _buildingsManager.GetObtainedBuildingCount(properties, GridObjectObtainSource.ShopPurchase);

    public override int ObjectLimit => _buildingsManager.GetBuildingLimit(properties);

    public override bool IsLimitedObject => properties.IsLimitedBuilding;

    public override bool HasViewedObject => _buildingsManager.HasViewedShopBuilding(properties);

    // A story is what makes IsSight true, so of all buildings only decorations can be sights.
    public override ILocalizedString? Story => (properties as DecorationBuildingProperties)?.Story;

    /// <summary>A bush needs no second thought; a shop is looked at first, or the plans that somebody is drawing of it.</summary>
    public override void HandlePurchaseObject()
    {
        // The order matters: a plain decoration is bought before research is looked at. Otherwise
        // research that has begun, or is already finished, requests the research popup, and the
        // rest get the building popup.
        if (properties.BuildingType == BuildingType.Decoration && !IsSight) Buy();
        else if (game.ResearchManager.GetResearch(properties) is { State: not ResearchProcessState.NotStarted } plans)
            game.PopupManager.RequestInActiveSequence(new ResearchBuildingPopupRequest(plans));
        else game.PopupManager.RequestInActiveSequence(new BuildingPopupRequest(properties));
    }

    /// <summary>Nobody spends gold beyond the limit without knowing why; what costs plans first is looked at all the same.</summary>
    public override void HandlePriceTap()
    {
        // The limit is tested first, so a building at its limit requests the extra popup even if
        // its research isn't unlocked.
        if (LimitReached) game.PopupManager.RequestInActiveSequence(new ExtraBuildingPopupRequest(properties));
        else if (game.ResearchManager.GetResearch(properties) is { IsUnlocked: false }) HandlePurchaseObject();
        else Buy();
    }

    public override void RememberViewed() => _buildingsManager.AddViewedShopBuilding(properties);

    private void Buy() => _buildingsManager.TryPurchaseBuilding(properties, Cost.DiscountedCurrency, instant: false);
}
