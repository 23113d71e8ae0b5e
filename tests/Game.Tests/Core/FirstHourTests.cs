/*
 * Lets simulated players play the park for up to an hour and checks the pace and the books. Each
 * test alternates between stepping the app and letting a player act once, so time is measured in
 * such looks. The first two tests judge how long nothing happens and whether a ruined park
 * recovers, and the last checks the balances with a Ledger.
 */
namespace Brambleholt.Tests.Core;

/// <summary>The first hour as players feel it, by the numbers that are in the game.</summary>
public sealed class FirstHourTests : IDisposable
{
    private const int SecondsPerLook = 15;

    private readonly TestPark _park = new();

    private Game Game => _park.Game;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void There_is_always_something_to_do_and_something_to_be_glad_of()
    {
        var (idle, unrewarded, levelAfterTenMinutes) = (new Pause(), new Pause(), 0);
        var player = new LivelyPlayer(Game);
        for (var second = 0; second < 3600; second += SecondsPerLook)
        {
            // Taken before the step, so that gains from the step as well as from the player's move
            // count as joy.
            var joy = GetJoy();
            _park.App.Step(1f, SecondsPerLook);
            idle.Go(isOver: player.Play() is not null);
            unrewarded.Go(isOver: GetJoy() != joy);
            // The look that starts at 600 still counts, so the level is the one after 615 seconds.
            if (second <= 600) levelAfterTenMinutes = Game.GameState.Level;
        }

        // 150 seconds are ten looks in a row without a move.
        Assert.InRange(idle.Longest, 0, 150);
        Assert.InRange(unrewarded.Longest, 0, 150);
        Assert.InRange(levelAfterTenMinutes, 2, 4);
        Assert.InRange(Game.GameState.Level, 4, 6);
        Assert.InRange(Game.GameState.ParkLevel, 3, 6);
    }

    [Fact]
    public void Who_has_wasted_everything_is_soon_in_business_again()
    {
        // Spends until neither can be bought. The lantern is tried only when the bench fails.
        while (_park.Buy("oakBench") is not null || _park.Buy("gardenLantern") is not null)
        {
        }

        var player = new LivelyPlayer(Game);
        for (var second = 0; second < 600; second += SecondsPerLook)
        {
            _park.App.Step(1f, SecondsPerLook);
            player.Play();
        }

        Assert.Contains(_park.Island.FindBuildings<FacilityBuilding>(), shop => !shop.IsSuspended);
    }

    /// <summary>A thing is worth what the balance data says, however long somebody plays and however often he comes back.</summary>
    [Fact]
    public void Every_coin_of_an_hour_can_be_accounted_for()
    {
        // Six visits of 60 looks at ten seconds make one hour. The absences between them grow from
        // 0 to 100 minutes.
        for (var visit = 0; visit < 6; visit++)
        {
            // Made anew for each visit, so that the player acts on the game as it is after coming
            // back.
            var player = new CarefulPlayer(Game) { CollectsAtTheGate = false };
            for (var look = 0; look < 60; look++)
            {
                _park.App.Step(1f, 10);
                player.Play();
            }

            new Ledger(Game).AssertBalanced();
            _park.ComeBackAfter(TimeSpan.FromMinutes(visit * 20));
        }

        Assert.InRange(Game.GameState.Level, 3, 6);
    }

    /// <summary>
    /// Tuples compare by value, so a change in either amount counts.
    /// </summary>
    private (long Experience, long Appeal) GetJoy() => (_park.Balance.GetValue(CurrencyType.XP), _park.Balance.GetValue(CurrencyType.Appeal));

    /// <summary>How long something has not happened, in seconds.</summary>
    private sealed class Pause
    {
        private int _now;

        public int Longest { get; private set; }

        public void Go(bool isOver)
        {
            // A look that ends the pause counts as zero, so three empty looks in a row make 45.
            _now = isOver ? 0 : _now + SecondsPerLook;
            Longest = Math.Max(Longest, _now);
        }
    }
}
