/*
 * Runs the building manager inside a complete game held by a TestPark and checks limits, prices,
 * the count of new shop entries and the step from buying to placing. xUnit creates and disposes
 * the class once per test case, so tests do not share a park. Place puts stands directly on an
 * island, and the tests then read from the manager how limit and price have moved.
 */
using Brambleholt.Tests.Core;

namespace Brambleholt.Tests.World;

public sealed class BuildingsManagerTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly BuildingsManager _buildings;

    public BuildingsManagerTests() => _buildings = _park.Game.BuildingsManager;

    private CommercialBuildingProperties Stand => _park.Kind<CommercialBuildingProperties>("lemonadeStand");

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Beyond_the_limit_a_building_costs_gold_and_more_each_time()
    {
        _park.Earn(CurrencyType.Cash, 10_000);
        Assert.Equal(CurrencyType.Cash, _buildings.GetConstructionCost(Stand).DiscountedCurrency.ToCurrencyType());
        // The limit is read anew on each pass, so the loop stops at the right count only while
        // placing a stand leaves the limit as it was.
        for (var i = 0; i < _buildings.GetBuildingLimit(Stand); i++) Place(GridObjectObtainSource.ShopPurchase);

        Assert.True(_buildings.IsBuildingLimitReached(Stand));
        Assert.Equal(Currency.GoldCurrency(Stand.GoldCostAtMax), _buildings.GetConstructionCost(Stand).DiscountedCurrency);

        Place(GridObjectObtainSource.GoldPurchaseExtra);
        Place(GridObjectObtainSource.GoldPurchaseExtra);
        // The first stand past the limit costs GoldCostAtMax; after two extras the price is 4 gold
        // higher.
        Assert.Equal(Currency.GoldCurrency(Stand.GoldCostAtMax + 4), _buildings.GetConstructionCost(Stand).DiscountedCurrency);
    }

    [Fact]
    public void Each_island_brings_room_for_more_of_what_the_level_allows()
    {
        var (ride, locked) = (_park.Kind<BuildingProperties>("leafCarousel"), _park.Kind<BuildingProperties>("clockmaker"));
        // Level 14 has to allow one carousel and still no clockmaker, as the expected limits of 1
        // and 0 rest on it.
        _park.ReachLevel(14);
        var before = _buildings.GetBuildingLimit(Stand);
        // With zero here the sum below would hold even if the island brought nothing.
        Assert.True(Stand.MoreForEachIsland > 0);
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island02, instant: true);
        Assert.Equal((before + Stand.MoreForEachIsland, 1, 0), (_buildings.GetBuildingLimit(Stand), _buildings.GetBuildingLimit(ride), _buildings.GetBuildingLimit(locked)));
    }

    [Fact]
    public void Whoever_has_used_up_his_room_at_home_still_builds_for_coins_on_a_new_island()
    {
        _park.ReachLevel(14);
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island02, instant: true);
        while (!_buildings.IsBuildingLimitReached(Stand)) Place(GridObjectObtainSource.ShopPurchase);
        _park.Game.IslandsManager.OpenIsland(IslandId.Island02);
        _park.App.Step();
        // The while loop ended with the limit reached at home, yet cash is asked for here until
        // MoreForEachIsland stands are up.
        for (var i = 0; i < Stand.MoreForEachIsland; i++)
        {
            Assert.Equal(CurrencyType.Cash, _buildings.GetConstructionCost(Stand).DiscountedCurrency.ToCurrencyType());
            Place(GridObjectObtainSource.ShopPurchase, _park.Game.IslandsManager.CurrentIsland);
        }

        Assert.True(_buildings.IsBuildingLimitReached(Stand));
    }

    [Fact]
    public void Only_what_opens_up_is_new()
    {
        Assert.Equal(0, _buildings.GetNewBuildingCount(BuildingType.AllBuildings));
        var cart = _park.Kind<CommercialBuildingProperties>("appleCart");
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(cart.FirstUnlockLevel));
        // Other commercial kinds may open at the same level, so the test compares with this count
        // and not with a fixed number.
        var count = _buildings.GetNewBuildingCount(BuildingType.Commercial);
        _buildings.AddViewedShopBuilding(cart);
        Assert.Equal(count - 1, _buildings.GetNewBuildingCount(BuildingType.Commercial));

        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        var reloaded = _park.Game.BuildingsManager;
        // A visual level-up to a later unlock level keeps the viewed mark, which has come through
        // the reload, while one to FirstUnlockLevel clears it.
        _park.Game.GameState.VisuallyLevelledUp(cart.UnlockLevels[1]);
        Assert.True(reloaded.HasViewedShopBuilding(cart));
        // He may have seen it behind its lock.
        _park.Game.GameState.VisuallyLevelledUp(cart.FirstUnlockLevel);
        Assert.False(reloaded.HasViewedShopBuilding(cart));
    }

    [Fact]
    public void Buying_leads_to_the_search_for_a_place()
    {
        // Assert.Single below can pass only if this popup is gone by then, so buying has to leave
        // the confirmation as the one open popup.
        _park.Game.PopupManager.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        _buildings.TryPurchaseBuilding(Stand, _buildings.GetConstructionCost(Stand).DiscountedCurrency, instant: false);
        var confirm = Assert.IsType<BuildConfirmPopupRequest>(Assert.Single(_park.Game.PopupManager.OpenedPopupRequests));
        Assert.Equal((Stand, false), (confirm.BuildingBuilderRequest.BuildingProperties, confirm.BuildingBuilderRequest.IsInstantBuild));
    }

    /// <summary>
    /// The search starts at the first road tile, so the island needs at least one road. A refused
    /// placement fails the test here and not in a later comparison of limits.
    /// </summary>
    private void Place(GridObjectObtainSource source, Island? where = null)
    {
        var island = where ?? _park.Island;
        var index = new PlacementSearch(island, Stand).Find(island.Roads[0].Area.Index);
        Assert.NotNull(island.PlaceNewBuilding(Stand, index, isFlipped: false, instant: true, source));
    }
}
