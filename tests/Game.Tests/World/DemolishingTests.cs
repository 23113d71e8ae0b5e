/*
 * Starts demolishing an open stand and follows the two ways on from there: calling it off, which
 * brings the stand back to Normal on its island, and leaving the game, during which the work goes
 * on.
 */
using Brambleholt.Tests.Core;

namespace Brambleholt.Tests.World;

public sealed class DemolishingTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void It_takes_a_while_and_can_be_called_off()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        stand.StartDemolishing(_park.Game.WarehouseManager);
        _park.App.Step();
        Assert.Equal(BuildingState.Demolishing, stand.State);
        stand.CancelDemolish();
        _park.App.Step(times: 3);
        Assert.Equal((BuildingState.Normal, true), (stand.State, stand.IsOnIsland));
    }

    [Fact]
    public void It_goes_on_while_the_player_is_away()
    {
        _park.Open<FacilityBuilding>("lemonadeStand").StartDemolishing(_park.Game.WarehouseManager);
        _park.App.Step();
        // One hour outlasts the demolition; the steps after the return let the stand disappear.
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        _park.App.Step(times: 3);
        Assert.Null(_park.Island.FindBuilding<FacilityBuilding>());
    }
}
