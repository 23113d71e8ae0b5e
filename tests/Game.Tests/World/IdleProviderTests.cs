/*
 * Checks that a stand without power finds the unfinished windmill that will supply it, and that a
 * windmill goes on supplying while it is upgraded.
 */
namespace Brambleholt.Tests.World;

public sealed class IdleProviderTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Who_lacks_power_learns_of_the_windmill_beside_it_that_does_not_turn_yet()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        Assert.Null(stand.FindIdleProvider());

        _park.Open<ProviderBuilding>("keepersHut");
        // The hut is a provider too, but of another kind, so the stand must pick out the windmill.
        var windmill = (ProviderBuilding)_park.Buy("windmill")!;
        Assert.Same(windmill, stand.FindIdleProvider());

        // Speeding up ends the building time, but the windmill supplies nothing until its
        // construction is also finished by hand.
        windmill.ConstructionProcess!.Speedup();
        _park.App.Step(times: 3);
        windmill.FinishConstruction();
        Assert.Equal(BuildingLack.None, stand.Lack);
        Assert.Null(stand.FindIdleProvider());
    }

    [Fact]
    public void A_windmill_turns_on_while_it_is_improved_and_still_counts_whom_it_helps_when_moved()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var windmill = _park.Open<ProviderBuilding>("windmill");
        _park.Earn(CurrencyType.Cash, 100_000);
        Assert.True(windmill.UpgradeModule.StartUpgrade());
        Assert.Equal(BuildingLack.None, stand.Lack);
        // The windmill is passed along as the one being moved; the single building reached is the
        // stand.
        Assert.Equal(1, new ProvisionOutlook(_park.Island, windmill.BuildingProperties, windmill).CountReached(windmill.Area));
    }
}
