/*
 * Checks the conditions an event can wait for: TryPass asks whether one holds now, and Await
 * leaves a callback for later. Each test runs against the game of its own fresh park, which
 * Dispose takes down. The first test goes through statistics, looks, islands and popups; the
 * second moves the park to a fixed day on which sales of one kind share the roster.
 */
using System.Globalization;

namespace Brambleholt.Tests.Events;

/// <summary>What an event may wait for.</summary>
public sealed class EventConditionTests : IDisposable
{
    private readonly TestPark _park = new();

    private Game Game => _park.Game;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_fact_holds_or_calls_back_once_it_does()
    {
        Assert.True(EventConditions.SessionsPlayed(1, Game.GameStats).TryPass());
        Assert.False(EventConditions.SessionsPlayed(2, Game.GameStats).TryPass());
        Assert.True(EventConditions.NothingBoughtYet(Game.GameStats).TryPass());
        Assert.True(EventConditions.LookAvailable(new RequestableAssets().CreateHandle("cheapLand")!).TryPass());
        Assert.False(EventConditions.LookAvailable(new RequestableAssets().CreateHandle("noSuchLook")!).TryPass());
        Assert.True(EventConditions.IslandLeft(Game.IslandsManager).TryPass());
        // The filter reads IsUnlocked, which the loop itself changes, so the islands are copied
        // into an array before the first one is unlocked.
        foreach (var island in Game.IslandsManager.Islands.Where(static island => !island.IsUnlocked).ToArray()) Game.IslandsManager.UnlockIsland(island.IslandId, instant: true);
        Assert.False(EventConditions.IslandLeft(Game.IslandsManager).TryPass());

        var called = 0;
        var window = new EventCalendarPopupRequest();
        Game.PopupManager.RequestSinglePopup(window);
        var closed = EventConditions.PopupClosed<EventCalendarPopupRequest>(Game.PopupManager);
        Assert.False(closed.TryPass());
        closed.Await(() => called++);
        Game.PopupManager.ClosePopup(window);
        // A second window of the same type comes and goes to show that the callback was used up by
        // the first closing; otherwise called would be 2.
        Game.PopupManager.RequestSinglePopup(new EventCalendarPopupRequest());
        Game.PopupManager.CloseAllPopups(instant: true);
        Assert.Equal(1, called);
    }

    [Fact]
    public void Of_several_that_wait_for_their_turn_the_one_that_ends_first_has_it()
    {
        // Restart takes a span, so the target day is given as its distance from the current clock.
        // Reading the date as UTC keeps the computer's time zone out of it.
        _park.Restart(DateTime.Parse("2030-01-10", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal) - AntiCheatDateTime.UtcNow);
        var fairs = Game.EventRoster.EventOrganizers.Where(static organizer => organizer.EventType == EventType.CurrencyIAPSale).ToArray();
        Assert.NotEmpty(fairs);
        // Of all the sales in the roster, only the one with the earliest EndDate may pass; the
        // others must be refused.
        Assert.All(fairs, organizer => Assert.Equal(
            organizer == fairs.MinBy(static other => other.Specs.EndDate),
            EventConditions.FirstOfKind(Game.EventRoster, organizer).TryPass()));

        _park.ReachLevel(10);
        var running = Game.EventDirector.Events[0];
        Assert.True(EventConditions.State(running, EventState.Active).TryPass());
        Assert.False(EventConditions.State(running, EventState.Expired).TryPass());
    }
}
