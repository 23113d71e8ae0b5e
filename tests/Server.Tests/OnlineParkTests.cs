/*
 * Runs a simulated park against a real server and checks what passes between them: news,
 * leaderboards, the player's group and the deletion of an account. The constructor starts the
 * server and names it for the game; rivals are further NimbalBackendInstance objects at the same
 * address, without a park. Server calls go through Do, which waits for their callback, and Listen
 * waits for news in the same way. There are two clocks to move: the server's through _time, the
 * park's through ComeBackAfter and Restart.
 */
namespace Brambleholt.Tests.Server;

public sealed class OnlineParkTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the park exists before the server
    /// has a name. Tests that need news therefore call Listen first.
    /// </summary>
    private readonly TestPark _park = new();
    private readonly TestServer.ShiftedTime _time = new();
    private readonly NamedServer _server;

    /// <summary>
    /// The server keeps this very _time object, so a test can move its clock while it runs. The
    /// news file is written later, by the tests that need one.
    /// </summary>
    public OnlineParkTests() => _server = new NamedServer((settings, folder) => settings with { News = folder["news"], Time = _time });

    public void Dispose()
    {
        // The using declaration ends the server after the park, even if disposing of the park
        // throws.
        using var server = _server;
        _park.Dispose();
    }

    [Fact]
    public void Gifts_come_once_for_each_park_and_numbers_from_the_next_start_on()
    {
        // Three kinds of line: a gift, which comes out as 7 gold, a newer version, which asks for
        // a popup, and a number for the crane.
        _server.Write("news", "# For all.\ngift.party = G7\nupdate_available = 9.0.0\nproperty.craneManager.hireCraneTimeHours = 48");
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        Listen();
        Assert.Equal(gold + 7, _park.Balance.GetValue(CurrencyType.Gold));
        Assert.True(_park.Game.PopupManager.IsPopupRequested<GenericPopupRequest>());
        _park.Restart(TimeSpan.FromHours(1.0));
        // The same news is still there, yet the gold stays at plus 7 and isn't paid twice. The
        // crane's 48 hours count from this start on.
        Assert.Equal((gold + 7, 48.0), (_park.Balance.GetValue(CurrencyType.Gold), _park.Game.CraneManager.TemporaryCraneTimeHours));
        // Of the new version he hears once, but he does.
        Assert.True(_park.Game.PopupManager.IsPopupRequested<GenericPopupRequest>());
        _park.HearNews();
        _park.Restart(TimeSpan.FromHours(1.0));
        Assert.False(_park.Game.PopupManager.IsPopupRequested<GenericPopupRequest>());
    }

    [Fact]
    public void Numbers_that_make_no_sense_keep_no_park_closed()
    {
        // A negative duration, a cost that is no number and an unknown gift: together they may
        // cause one error, but no gold and no failing start.
        _server.Write("news", "property.performanceMonitor.rollingAverageFrameRateSeconds = -5\nproperty.craneManager.hireCraneCost = \u0000x\ngift.odd = Zebra");
        _park.Earn(CurrencyType.Gold, 3);
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        Listen();
        Assert.Single(_park.App.TakeErrors());
        _park.Restart(TimeSpan.Zero);
        Assert.Equal(gold, _park.Balance.GetValue(CurrencyType.Gold));
    }

    [Fact]
    public void Players_of_the_same_server_meet_in_the_tournament()
    {
        _park.ReachLevel(12);
        // There is one from the 19th to the 25th of each month.
        var now = AntiCheatDateTime.UtcNow;
        var week = new DateTime(now.Year, now.Month, 21, 0, 0, 0, DateTimeKind.Utc);
        // Aims at the 21st, inside the tournament. On the 10th this jumps eleven days; on the 23rd
        // the 21st is past, so it goes to that of the next month.
        _park.ComeBackAfter((week > now ? week : week.AddMonths(1)) - now);
        // The server's calendar may be on its way.
        _park.App.WaitFor(() => _park.Game.EventDirector.Events.OfType<LeaderboardEvent>().Any());
        var tournament = _park.Game.EventDirector.Events.OfType<LeaderboardEvent>().First();
        tournament.UnlockEvent();
        // Counted before Marla's score arrives, so that she shows as exactly one more.
        var neighbours = tournament.GetLeaderboard().Count;

        var marla = SignIn("marla");
        Do(done => marla.SimpleLeaderboardsAPI.PostLeaderboardScore(10, 777, 0, 0, _ => done(), null, tournament.Identifier));
        Do(done => _park.Model.Forever.Server!.AuthenticationController.RegisterUsernamePassword("otto", "secret2", _ => done(), null));
        // At sixty steps a second this is 61 seconds, just over a minute.
        _park.App.Step(times: 60 * 61);
        _park.App.WaitFor(() => tournament.GetLeaderboard().Count == neighbours + 1);
        Assert.Contains(tournament.GetLeaderboard(), static entry => entry.TotalScore == 777);

        // Who comes back after the end is paid for his place among all of them, also without a line.
        WebRequest.Transport = new DeadLine();
        _park.ComeBackAfter(TimeSpan.FromDays(10.0));
        _park.App.Step(0.5f, times: 60);
        // The popup may have opened already or still be waiting behind others, so both places are
        // searched. Single fails if it is in neither.
        var result = _park.Game.PopupManager.OpenedPopupRequests.OfType<LeaderboardEventEndPopupRequest>().SingleOrDefault()
            ?? _park.Game.PopupManager.TakeWaiting(static request => request is LeaderboardEventEndPopupRequest, 1).OfType<LeaderboardEventEndPopupRequest>().Single();
        Assert.Contains(result.LeaderboardEvent.GetLeaderboard(), static entry => entry.TotalScore == 777);
        marla.Release();
    }

    [Fact]
    public void Players_are_ranked_by_their_medals_and_a_month_that_is_over_brings_a_prize()
    {
        _park.Game.GameState.EarnLevels(12, FlyingCurrenciesData.Default);
        var (journal, ranking) = (_park.Game.JournalManager, _park.Game.PlayersRanking!);
        var score = journal.GetScore(journal.Entries);
        // Otto's score must beat Marla's 1 in the ranking of all time; with zero the order below
        // would be reversed.
        Assert.NotEqual(0L, score);
        var marla = SignIn("marla");
        Do(done => marla.MonthlyLeaderboardsAPI.PostScore(10, score + 5, _ => done(), null));
        // The three numbers are packed into one total in which the last counts singly, so 0, 0, 1
        // makes a total of 1.
        Do(done => marla.SimpleLeaderboardsAPI.PostLeaderboardScore(10, 0, 0, 1, _ => done(), null));
        Do(done => _park.Model.Forever.Server!.AuthenticationController.RegisterUsernamePassword("otto", "secret2", _ => done(), null));
        _park.App.WaitFor(() => ranking.OfThisMonth.GetEntries().Count == 1);
        ranking.OfThisMonth.Refresh();
        ranking.OfAllTime.Refresh();
        // What is one's own comes with one answer, what others have with another.
        _park.App.WaitFor(() => ranking.OfThisMonth.GetEntries().Count == 2 && ranking.OfAllTime.GetEntries().Count == 2);
        // Ranks shown to the player begin at 1, while the server's entries begin at 0. Marla leads
        // the month by 5, but her 1 loses over all time.
        Assert.Equal([(1, score + 5, false), (2, score, true)], ranking.OfThisMonth.GetEntries().Select(static entry => (entry.Rank, entry.Score, entry.IsMine)));
        Assert.Equal([(1, score, true), (2, 1L, false)], ranking.OfAllTime.GetEntries().Select(static entry => (entry.Rank, entry.Score, entry.IsMine)));
        // The server has heard of the score before it was told the name.
        _park.Game.AboutYouData.SetPlayerName("Otto");
        Assert.Equal(Localization.Literal("Otto"), ranking.OfThisMonth.GetEntries().Single(static entry => entry.IsMine).Name);

        // Sets the server to the second day of next month, midnight UTC: on 15 March it goes to 2
        // April. It moves before the park, so that the old month is over there when the park asks.
        _time.Ahead = new DateTimeOffset(DateTime.UtcNow.Year, DateTime.UtcNow.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1).AddDays(1.0) - DateTimeOffset.UtcNow;
        _park.ComeBackAfter(TimeSpan.FromDays(31.0));
        // Read after coming back, so that the 60 below is the prize and nothing earned earlier.
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        _park.App.Step(times: 60 * 61);
        _park.App.WaitFor(() => _park.Game.PopupManager.IsPopupRequested<GiftBoxRewardPopupRequest>(static request => request.GiftBoxType == GiftBoxType.WhiteGold));
        Assert.Equal(gold + 60, _park.Balance.GetValue(CurrencyType.Gold));
        // Marla's score belongs to the month before, so the new one has a single line.
        Assert.Single(_park.Game.PlayersRanking!.OfThisMonth.GetEntries());
        marla.Release();
    }

    [Fact]
    public void The_makers_know_after_each_start_which_numbers_a_player_has()
    {
        _server.Write("news", "abgroup = generous");
        Listen();
        // Listening begins before the restart, because the group that came with the news is
        // reported during that start.
        using var heard = new HeardEvents();
        _park.Restart(TimeSpan.FromHours(1.0));
        Assert.Equal("generous", heard.Player["abgroup_mab"]);
    }

    [Fact]
    public void An_account_goes_with_all_that_is_known_of_the_player_or_stays_for_another_try()
    {
        var server = _park.Model.Forever.Server!;
        Do(done => server.AuthenticationController.RegisterUsernamePassword("otto", "secret2", _ => done(), null));
        var line = WebRequest.Transport;
        WebRequest.Transport = new ForgetfulLine(line);
        // The callback stands in the place for failure here, so the wait ends when the deletion is
        // refused; success fails the test.
        Do(done => server.DeleteAccount(static () => Assert.Fail("Something was kept."), done));
        Assert.True(server.IsAuthenticated);

        WebRequest.Transport = line;
        Do(done => server.DeleteAccount(done, static () => Assert.Fail("Nothing was in the way.")));
        Assert.False(server.IsAuthenticated);
        // The name is free again.
        Do(done => server.AuthenticationController.RegisterUsernamePassword("otto", "secret3", _ => done(), null));
    }

    /// <summary>
    /// Registers a new account and then signs in with it, one call after the other. No handler is
    /// given for errors, so a refusal, such as for a name already taken, shows as a wait that isn't
    /// fulfilled.
    /// </summary>
    private NimbalBackendInstance SignIn(string name)
    {
        var player = new NimbalBackendInstance(() => _server.Address);
        Do(done => player.UsersAPI.RegisterAccountWithUsernamePassword(name, "secret", _ => done(), null));
        Do(done => player.UsersAPI.Authenticate(name, "secret", _ => done(), null));
        return player;
    }

    private void Do(Action<Action> call) => _park.App.WaitFor(call);

    /// <summary>
    /// Subscribes before stepping, or news that came during the 24 seconds of steps would be
    /// missed. Afterwards it waits on if nothing was heard yet.
    /// </summary>
    private void Listen()
    {
        var isHeard = false;
        _park.Model.Forever.News!.ChangedEvent += () => isHeard = true;
        _park.App.Step(times: 60 * 24);
        _park.App.WaitFor(() => isHeard);
    }

    /// <summary>Loses what players want to have forgotten.</summary>
    private sealed class ForgetfulLine(IWebTransport line) : IWebTransport
    {
        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
        {
            // Answers on the spot without reaching the server. Other calls pass through, so the
            // deletion fails in this one part.
            if (call.Address.EndsWith("/forget", StringComparison.Ordinal)) finished(WebRequest.Failed("The line is dead."));
            else line.Send(call, cancellation, progress, finished);
        }
    }
}
