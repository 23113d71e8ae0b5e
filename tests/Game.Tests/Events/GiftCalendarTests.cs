/*
 * Plays the gift calendar through December on a test park whose clock the tests move by hand. One
 * test opens a gift an evening until the event has nothing more to offer, the other returns after
 * the end and looks at what was kept. Both read the outcome from the warehouse, where the grand
 * prize arrives as a building.
 */
namespace Brambleholt.Tests.Events;

public sealed class GiftCalendarTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Looked up afresh at each use, so it turns null as soon as the director no longer has the
    /// event.
    /// </summary>
    private AdventCalendarEvent? Calendar => _park.Game.EventDirector.GetEvent<AdventCalendarEvent>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_day_has_a_gift_that_waits(bool staysOpenOverMidnight)
    {
        _park.GoTo("2030-12-05 18:00");
        var days = 0;
        // The pattern fails on a null calendar as well as on one without a gift to reveal, so
        // either ends the count.
        for (; Calendar is { CanRevealReward: true } calendar; days++)
        {
            // On the first day it is announced.
            if (days > 0) Assert.True(_park.Game.PopupManager.IsPopupRequested<AdventCalendarPopupRequest>());
            // Whoever closes it finds today's behind one of the three buttons of events.
            Assert.Contains(_park.Game.EventRoster.DisplayedEventOrganizers.Take(3), organizer => organizer.Event == calendar);
            Assert.Equal(1, calendar.CollectableAmount);
            calendar.TryReveal(calendar.Gifts.First(gift => !calendar.IsOpened(gift))!);
            if (calendar.CanCollectGrandPrize) calendar.TryCollectGrandPrize();
            if (!staysOpenOverMidnight) _park.Game.PopupManager.CloseAllPopups(instant: true);
            _park.App.Device.Advance(TimeSpan.FromDays(1.0));
            _park.App.Step(0.5f, times: 5);
        }

        // The evenings of 5 to 24 December, both included, make 20.
        Assert.Equal(20, days);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        Assert.Null(Calendar);
        Assert.Contains(_park.Game.WarehouseManager.BuildingSlots, static slot => slot.BuildingProperties!.BaseKey == "snowGlobe");
    }

    /// <param name="hasOpenedAll">Then the large one is his, even if he has left it standing.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_that_is_over_opens_nothing(bool hasOpenedAll)
    {
        _park.GoTo("2030-12-07");
        // Without hasOpenedAll the loop is skipped. Otherwise it opens one gift per day until
        // FirstOrDefault finds none closed, and never collects the grand prize itself.
        while (hasOpenedAll && Calendar!.Gifts.FirstOrDefault(gift => !Calendar.IsOpened(gift)) is { } next)
        {
            Calendar.TryReveal(next);
            _park.ComeBackAfter(TimeSpan.FromDays(1.0));
        }

        _park.GoTo("2030-12-31 09:00");
        Assert.False(_park.Game.PopupManager.IsPopupRequested<AdventCalendarPopupRequest>());
        Assert.Null(Calendar);
        Assert.Equal(hasOpenedAll, _park.Game.WarehouseManager.BuildingSlots.Any(static slot => slot.BuildingProperties!.BaseKey == "snowGlobe"));
    }
}
