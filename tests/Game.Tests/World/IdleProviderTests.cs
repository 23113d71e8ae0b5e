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
        var windmill = (ProviderBuilding)_park.Buy("windmill")!;
        Assert.Same(windmill, stand.FindIdleProvider());

        windmill.ConstructionProcess!.Speedup();
        _park.App.Step(times: 3);
        windmill.FinishConstruction();
        Assert.Equal(BuildingLack.None, stand.Lack);
        Assert.Null(stand.FindIdleProvider());
    }
}
