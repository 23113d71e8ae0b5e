/*
 * Checks that a look which has been loaded allocates nothing from frame to frame when there is no
 * server address to ask for a newer one.
 */
namespace Brambleholt.Tests.Events;

public sealed class EventLookTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Where_no_server_has_newer_looks_waiting_for_them_costs_nothing()
    {
        var looks = new RequestableAssets(new StorageDictionary(), static () => ServerAddress.Complete(""));
        Assert.NotNull(looks.CreateHandle("cheapLand")!.LoadAsset());
        // Whatever is allocated only once happens in these steps, before the measuring begins.
        _app.Step(times: 300);
        Assert.Equal(0, Allocations.Measure(() => _app.Step(times: 300)));
        looks.Release();
    }
}
