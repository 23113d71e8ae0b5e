namespace Brambleholt.Tests.Core;

public sealed class FirstHourTests : IDisposable
{
    private const int SecondsPerLook = 10;

    private readonly TestPark _park = new();

    private Game Game => _park.Game;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void There_is_always_something_to_do_and_soon_something_new()
    {
        var player = new CarefulPlayer(Game);
        var (waited, longestWait, levelAfterTenMinutes) = (0, 0, 0);
        for (var second = 0; second < 3600; second += SecondsPerLook)
        {
            _park.App.Step(1f, SecondsPerLook);
            var worked = player.Play();
            waited = worked || Game.CraneManager.AvailableWorkerCount == 0 ? 0 : waited + SecondsPerLook;
            longestWait = Math.Max(longestWait, waited);
            if (second <= 600) levelAfterTenMinutes = Game.GameState.Level;
        }

        Assert.InRange(longestWait, 0, 240);
        Assert.InRange(levelAfterTenMinutes, 3, 5);
        Assert.InRange(Game.GameState.Level, 6, 9);
    }

    /// <summary>A thing is worth what the balance data says, however long somebody plays and however often he comes back.</summary>
    [Fact]
    public void Every_coin_of_an_hour_can_be_accounted_for()
    {
        for (var visit = 0; visit < 6; visit++)
        {
            var player = new CarefulPlayer(Game) { CollectsAtTheGate = false };
            for (var look = 0; look < 60; look++)
            {
                _park.App.Step(1f, SecondsPerLook);
                player.Play();
            }

            new Ledger(Game).AssertBalanced();
            _park.ComeBackAfter(TimeSpan.FromMinutes(visit * 20));
        }

        Assert.InRange(Game.GameState.Level, 6, 12);
    }
}
