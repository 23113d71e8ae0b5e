/*
 * Checks that a requested session restart is held back while a critical process is registered. The
 * loader only counts its starts, which shows the moment at which the restart goes through.
 */
namespace Brambleholt.Tests.Core;

public sealed class SessionTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_restart_waits_until_nothing_would_be_interrupted()
    {
        var loader = new CountingLoader();
        var restarter = new SessionRestarter();
        _park.App.Root.Add(new Node("Restarter", restarter, loader));
        restarter.Initialize(_park.Model, loader);
        var purchase = new object();
        _park.Game.CriticalProcesses.RegisterCriticalProcess(purchase);
        restarter.RequestSessionRestart();
        _park.App.Step();
        Assert.Equal(0, loader.Started);
        _park.Game.CriticalProcesses.UnregisterCriticalProcess(purchase);
        // There is no step in between: unregistering the last critical process must itself set off
        // the waiting restart.
        Assert.Equal(1, loader.Started);
        // There are no scenes here to go to.
        Assert.Single(_park.App.TakeErrors());
    }

    private sealed class CountingLoader : SceneLoader
    {
        public int Started { get; private set; }

        protected override void OnStartLoading() => Started++;
    }
}
