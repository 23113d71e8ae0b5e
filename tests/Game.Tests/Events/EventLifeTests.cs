/*
 * Follows calendar events from the moment they are offered until they end or are called off. Most
 * tests bring the park to level 10, build JSON rows with Event, hand them to the calendar reader,
 * mostly through Offer, and find the result in the roster as "R-" plus the row's id. ComeBackAfter
 * stands for an absence, after which a test looks its objects up again instead of trusting those
 * from before. Some tests spoil the calendar or the save to see that sound events survive beside
 * broken ones.
 */
using System.Globalization;

namespace Brambleholt.Tests.Events;

public sealed class EventLifeTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Asks the park at each use, so a test gets the roster of the game that the park holds now,
    /// not one remembered from before a restart.
    /// </summary>
    private EventRoster Roster => _park.Game.EventRoster;

    [Fact]
    public void Who_reaches_the_level_finds_an_event_and_keeps_it_over_a_restart()
    {
        // The row began yesterday and ends in three days, but asks for level 10. So its organizer
        // is Pending for the level alone, not for the date.
        Offer(Event(7, "EmergencyExpansionsEvent", "cheapLand", -1, 3, """, "discount_type": "ShovelCost", "discount_multiplier": 0.5"""));
        var organizer = Roster.FindEventOrganizerById("R-7")!;
        Assert.Equal(EventOrganizerState.Pending, organizer.State);

        _park.ReachLevel(10);
        Assert.Equal(EventOrganizerState.Active, organizer.State);
        Assert.Equal("R-7", _park.Game.EventQuerier.GetEmergencyExpansionsEventByDiscountType(ExpansionDiscountType.ShovelCost).ActiveEvent?.Identifier);
        // Both discount types belong to the same kind of event, so the query has to tell them
        // apart by the row's discount_type.
        Assert.Null(_park.Game.EventQuerier.GetEmergencyExpansionsEventByDiscountType(ExpansionDiscountType.TimerDuration).ActiveEvent);

        // One of the three days passes here, so the event must come back from the save still
        // running. The three days further down make four in all, which is past its end.
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.Equal(EventOrganizerState.Active, Roster.FindEventOrganizerById("R-7")!.State);
        Assert.NotNull(Roster.FindEventOrganizerById("R-7")!.Event);

        // Its last day passes while nobody plays.
        _park.ComeBackAfter(TimeSpan.FromDays(3));
        Assert.Null(Roster.FindEventOrganizerById("R-7"));
        Assert.DoesNotContain(_park.Game.EventDirector.Events, liveEvent => liveEvent.Identifier == "R-7");
    }

    [Fact]
    public void Nobody_hears_of_an_event_that_is_over()
    {
        _park.ReachLevel(10);
        _park.HearNews();
        // The level was reached before the offer, so the event starts during the read and its
        // announcement is requested at once.
        Offer(Event(7, "EmergencyExpansionsEvent", "cheapLand", -1, 1, """, "discount_type": "ShovelCost", "discount_multiplier": 0.5"""));
        var popups = _park.Game.PopupManager;
        Assert.True(popups.IsPopupRequested<EmergencyExpansionsEventAnnouncementPopupRequest>());
        // Expiring has to withdraw the announcement that is still waiting. The loop then lets the
        // remaining news come up one by one, until TellNext returns false, and none of it may be
        // that announcement.
        Roster.FindEventOrganizerById("R-7")!.Event!.TryExpireEvent();
        while (popups.TellNext()) Assert.IsNotType<EmergencyExpansionsEventAnnouncementPopupRequest>(popups.TopPopupRequest);
    }

    [Fact]
    public void An_event_is_announced_at_each_start_until_the_player_has_heard_of_it()
    {
        _park.ReachLevel(10);
        _park.HearNews();
        Offer(Event(7, "EmergencyExpansionsEvent", "cheapLand", -1, 3, """, "discount_type": "ShovelCost", "discount_multiplier": 0.5"""));
        // Visit 0 leaves the announcement unheard, so visit 1 finds it again. It is heard during
        // visit 1, so at visit 2 the expected value visit < 2 turns false.
        for (var visit = 0; visit < 3; visit++)
        {
            Assert.Equal(visit < 2, _park.Game.PopupManager.IsPopupRequested<EmergencyExpansionsEventAnnouncementPopupRequest>());
            if (visit == 1) _park.HearNews();
            _park.ComeBackAfter(TimeSpan.FromMinutes(10));
        }
    }

    [Fact]
    public void Gardens_bear_faster_only_while_their_event_lasts()
    {
        _park.ReachLevel(10);
        var group = _park.Game.Timing.GetEventTimeGroup(DeltaTimeType.Game, EventTimeGroupType.Expansion);
        // The scale is noted before the offer, so the test holds whatever the usual value is. A
        // discount_multiplier of 0.5 halves the duration, which shows as a scale of 2.0 times the
        // usual one.
        var usual = group.Scale;
        Offer(Event(8, "EmergencyExpansionsEvent", "quickLand", -1, 2, """, "discount_type": "TimerDuration", "discount_multiplier": 0.5"""));
        Assert.Equal(2.0 * usual, group.Scale);

        _park.ComeBackAfter(TimeSpan.FromDays(3));
        // The event had two days left and three have passed. The time group is fetched again,
        // because the old variable belongs to the time before the return.
        Assert.Equal(usual, _park.Game.Timing.GetEventTimeGroup(DeltaTimeType.Game, EventTimeGroupType.Expansion).Scale);
    }

    [Fact]
    public void Quick_soap_leads_to_where_soap_is_ordered()
    {
        _park.ReachLevel(10);
        Offer(Event(9, "OrderCenterEvent", "soapOrders", -1, 2, """, "supply_type": "Soap", "multiplier": 2.0"""));
        var (organizer, popups) = (Roster.FindEventOrganizerById("R-9")!, _park.Game.PopupManager);
        // Open popups are cleared before each play action, so that the one on top afterwards can
        // only come from that action.
        popups.CloseAllPopups(instant: true);
        organizer.HandleEventCalendarPlayAction();
        // No order center has been opened yet, so the same action that later leads to the orders
        // leads to the shop here.
        Assert.IsType<ShopPopupRequest>(popups.TopPopupRequest);

        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Open<PowerGeneratorBuilding>("windmill");
        _park.Open<OrderCenterBuilding>("supplyBarn");
        popups.CloseAllPopups(instant: true);
        organizer.HandleEventCalendarPlayAction();
        Assert.Equal(CurrencyType.Soap, Assert.IsType<OrderCenterPopupRequest>(popups.TopPopupRequest).Highlighted);

        // Whoever has a barn at home isn't sold another one.
        popups.CloseAllPopups(instant: true);
        // The player is put on a second island, away from the barn. The play action has to bring
        // him back to the park's own island before it opens the orders.
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island02, instant: true);
        _park.Game.IslandsManager.OpenIsland(IslandId.Island02);
        organizer.HandleEventCalendarPlayAction();
        Assert.Same(_park.Island, _park.Game.IslandsManager.CurrentIsland);
        Assert.IsType<OrderCenterPopupRequest>(popups.TopPopupRequest);
    }

    [Fact]
    public void A_sale_of_the_calendar_stays_over_a_restart_and_ends_when_the_store_is_closed()
    {
        _park.ReachLevel(10);
        _park.Earn(CurrencyType.WildlifeToken, 1_000);
        Offer(
            Event(1, "CurrencyIAPSaleEvent", "", -1, 2, """, "currencyType": "Gold", "eventSaleType": "ExtraValue50" """),
            Event(2, "ContentPackEvent", "", -1, 2, """, "baseKey": "springFever" """),
            Event(3, "SingleIAPSaleEvent", "", -1, 2, """, "gameProductName": "coinSafe", "eventSaleType": "ExtraValue20" """),
            Event(4, "ZooEntranceStyleSaleEvent", "", -1, 2, """, "baseKey": "zooEntranceStyles.roses" """));
        // The gold bundle gives 300 instead of 200, which is the 50 percent of ExtraValue50. The
        // pack costs 60 instead of 80, the gate 30 instead of 40, and the coins come to 1.2 times
        // their normal amount, as ExtraValue20 says.
        Assert.Equal((300L, 60m, 30m, 1.2m), GetOffers());

        // Nobody is interrupted for all of that: at leisure the player hears of one offer, whichever came first.
        _park.HearNews();
        // 1400 steps of a quarter of a second are 350 seconds of play. Four offers are running by
        // then, yet exactly one popup may be open.
        _park.App.Step(seconds: 0.25f, times: 1400);
        Assert.IsType<SpecialDealPopupRequest>(Assert.Single(_park.Game.PopupManager.OpenedPopupRequests));

        // It is announced only once.
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.False(_park.Game.PopupManager.IsPopupRequested<CurrencyIAPShopPopupRequest>());
        Assert.Equal((300L, 60m, 30m, 1.2m), GetOffers());

        _park.Game.PopupManager.CloseAllPopups();
        // The order matters here: the store is opened first, then the events expire, then the
        // store goes. While the store is open its prices must not change under the player's eyes,
        // so the sale values still hold after the expiry and fall back only once the request is
        // removed.
        var store = new CurrencyIAPShopPopupRequest(CurrencyType.Gold);
        _park.Game.PopupManager.RequestSinglePopup(store);
        // The list is copied, so the loop doesn't depend on whether expiring an event changes
        // Events.
        foreach (var liveEvent in _park.Game.EventDirector.Events.ToArray()) liveEvent.TryExpireEvent();
        Assert.Equal((300L, 60m, 30m, 1.2m), GetOffers());
        _park.Game.PopupManager.RemovePopupRequest(store);
        Assert.Equal((200L, 80m, 40m, 1m), GetOffers());

        (long Gold, decimal Bundle, decimal Gate, decimal Coins) GetOffers()
        {
            // Everything is looked up anew at each call, so the same function can be compared
            // before, during and after the sale.
            var (shop, pack) = (_park.Game.ShopManager, _park.Game.Properties.ContentPacksProperties.GetProperties("springFever")!);
            var (gate, coins) = (
                shop.FindBundle(StoreProductCategory.ZooEntranceStyle, "gateRoses")!,
                shop.CashBundles.Single(bundle => bundle.Properties.Identifier == "coinSafe"));
            // The coins are given as a ratio to their normal amount, so the expected value needs
            // no absolute number. Rounding to one decimal absorbs the rounding of the amounts
            // themselves.
            return (
                shop.GoldBundles[^1].ActiveCurrency.Value,
                _park.Game.ContentPackShelf.Find(pack, pack.ContentPackVariants[0]).Product!.Price, gate.ActiveProduct.Price,
                Math.Round(coins.ActiveCurrency.Value / (decimal)coins.NormalCurrency.Value, 1));
        }
    }

    [Fact]
    public void A_row_that_makes_no_sense_costs_only_itself()
    {
        _park.ReachLevel(10);
        // Rows 1 to 5 are each wrong in one way: an unknown kind, an unknown look, an unknown
        // food, an unlock level that is no number, and an end that lies before the start. The last
        // entry isn't even an object. Row 6 stands among them and is sound, so it must start.
        Offer(
            Event(1, "PicnicEvent", "cheapLand", -1, 3),
            Event(2, "MunchingMadnessEvent", "noSuchLook", -1, 3, """, "food_type": "Vegetable", "multiplier": 2"""),
            Event(3, "MunchingMadnessEvent", "vegetables", -1, 3, """, "food_type": "Cake", "multiplier": 2"""),
            Event(4, "LeaderboardEvent", "tournament", -1, 3, """, "properties": ["leaderboardEvent.unlockLevel = ten"]"""),
            Event(5, "MunchingMadnessEvent", "vegetables", 3, 1, """, "food_type": "Vegetable", "multiplier": 2"""),
            Event(6, "MunchingMadnessEvent", "vegetables", -1, 3, """, "food_type": "Vegetable", "multiplier": 2"""),
            "\"no event at all\"");
        // Only a lower bound is checked, since one bad row may be reported more than once.
        Assert.True(_park.App.TakeErrors().Length >= 5);
        Assert.Equal(EventOrganizerState.Active, Roster.FindEventOrganizerById("R-6")!.State);
        Assert.All(Enumerable.Range(1, 5), id => Assert.Null(Roster.FindEventOrganizerById($"R-{id}")));
    }

    [Fact]
    public void What_makes_no_sense_in_a_save_costs_only_itself()
    {
        _park.ReachLevel(10);
        Offer(
            Event(1, "MunchingMadnessEvent", "vegetables", -1, 3, """, "food_type": "Vegetable", "multiplier": 2"""),
            Event(2, "MunchingMadnessEvent", "fish", -1, 3, """, "food_type": "Fish", "multiplier": 2"""),
            Event(3, "EmergencyExpansionsEvent", "cheapLand", -1, 3, """, "discount_type": "CashCost", "discount_multiplier": 0.5"""));
        // The hook changes the data while the game is being saved, so the next start reads a
        // damaged save without any file being edited.
        _park.Model.StorageController.SerializeEvent += Spoil;
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        // Errors are expected from the damaged save. They are taken without a look at them,
        // because this test asks only which events are left.
        _park.App.TakeErrors();
        Assert.Equal(EventOrganizerState.Active, Roster.FindEventOrganizerById("R-1")!.State);
        Assert.Null(Roster.FindEventOrganizerById("R-3"));

        void Spoil(SaveContext context)
        {
            var root = _park.Model.StorageController.GameRoot;
            // The handler removes itself, so that one save is spoiled and later ones are left as
            // they are.
            _park.Model.StorageController.SerializeEvent -= Spoil;
            // A running event is stored twice, as an organizer in the roster and as an event in
            // the director. Both lists are spoiled in the same places, so that neither can make up
            // for the other.
            foreach (var (keeper, list) in ((string, string)[])[("EventRoster", "EventOrganizers"), ("EventDirector", "Events")])
            {
                // The last node gets a kind that doesn't exist and the one before it a look that
                // doesn't exist, so each list needs at least two nodes. An organizer keeps its
                // EventSpecs one level deeper, inside EventOrganizerSpecs, while an event holds
                // them directly; that is why the path is chosen by what the node contains.
                var nodes = root.GetStorageDict(keeper).GetModels(list, static node => node).ToArray();
                nodes[^1].Set("EventType", "Picnic");
                (nodes[^2].Contains("EventOrganizerSpecs") ? nodes[^2].GetStorageDict("EventOrganizerSpecs") : nodes[^2])
                    .GetStorageDict("EventSpecs").Set("AssetKey", "noSuchLook");
            }
        }
    }

    /// <summary>On ordinary days, at the turn of a month and of a year, in a leap year, in December.</summary>
    [Theory]
    [InlineData("2027-01-01")]
    [InlineData("2028-02-29 23:00")]
    [InlineData("2027-06-25 23:59")]
    [InlineData("2027-07-19")]
    [InlineData("2027-12-05")]
    [InlineData("2027-12-31 23:30")]
    public void Whoever_reaches_level_ten_finds_something_to_play(string day)
    {
        _park.Restart(DateTime.Parse(day, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal) - AntiCheatDateTime.UtcNow);
        // Nothing is on display below level ten, so what is found afterwards is there because the
        // level was reached.
        Assert.Empty(Roster.DisplayedEventOrganizers);
        _park.ReachLevel(10);
        Assert.Contains(Roster.DisplayedEventOrganizers, static organizer => organizer.State == EventOrganizerState.Active);
    }

    [Fact]
    public void Only_a_server_calls_events_off_and_never_what_is_already_over()
    {
        _park.ReachLevel(10);
        Offer(Event(1, "MunchingMadnessEvent", "vegetables", -1, 3, """, "food_type": "Vegetable", "multiplier": 2"""));
        // An empty calendar that doesn't come from a server leaves the running event alone. The
        // same empty list with isFromServer set takes it away.
        Offer();
        Assert.NotNull(Roster.FindEventOrganizerById("R-1"));

        _park.Game.EventCalendarReader.Read("""{ "events": [] }""", isFromServer: true);
        Assert.Null(Roster.FindEventOrganizerById("R-1"));
    }

    [Fact]
    public void Nothing_begins_while_the_player_is_in_another_park()
    {
        _park.ReachLevel(10);
        _park.Game.ParkVisits.StartVisiting(Friend.DummyFriendUserId);
        // The visit need not begin within the call, so the test waits for it. An offer made too
        // early could start its event at home.
        _park.App.WaitFor(() => _park.Game.ParkVisits.IsVisiting);
        Offer(Event(1, "MunchingMadnessEvent", "vegetables", -1, 3, """, "food_type": "Vegetable", "multiplier": 2"""));
        Assert.Equal(EventOrganizerState.PreStart, Roster.FindEventOrganizerById("R-1")!.State);
        _park.Game.ParkVisits.StopVisiting();
        // Coming home is enough to start the waiting event; there is neither a step nor a restart
        // in between.
        Assert.Equal(EventOrganizerState.Active, Roster.FindEventOrganizerById("R-1")!.State);
    }

    [Fact]
    public void Festivals_of_different_kinds_may_overlap()
    {
        _park.ReachLevel(10);
        Assert.NotNull(_park.Game.EventDirector.GetActiveEvent<MilestonesEvent>());
        // At level 10 the game's own calendar has already begun a festival. It is cancelled, so
        // that it doesn't take the place of one of the three offered below.
        foreach (var festival in _park.Game.EventDirector.Events.OfType<MilestonesEvent>().ToArray()) festival.Cancel();
        // Rows 1 and 3 are of the same kind and differ only in their look, so row 3 has to wait in
        // PreStart. Row 2 is of another kind and runs beside row 1.
        Offer(Festival(1, "ParkFestival", "parkFestival"), Festival(2, "MiningMadness", "dig"), Festival(3, "ParkFestival", "faunaFestival"));
        Assert.Equal(
            [EventOrganizerState.Active, EventOrganizerState.Active, EventOrganizerState.PreStart],
            Enumerable.Range(1, 3).Select(id => Roster.FindEventOrganizerById($"R-{id}")!.State));

        static string Festival(int id, string kind, string look)
        {
            // The root is the kind with a small first letter: "MiningMadness" gives
            // "miningMadnessEvent" as root and "MiningMadnessEventPoint" as points.
            var (root, points) = ($"{char.ToLowerInvariant(kind[0])}{kind[1..]}Event", $"{kind}EventPoint");
            return Event(id, $"{kind}Event", look, -1, 3, $"""
                , "properties": ["block = festival", "root = {root}", "theme = ParkFestivalDefault", "points = {points}", "special = {points}", "prize = cheetah"]
                """);
        }
    }

    [Fact]
    public void On_a_day_with_much_news_they_come_one_at_a_time()
    {
        _park.GoTo("2030-12-05 09:00");
        // Makes sure the day is fit for the test: with fewer events running, a single announcement
        // would prove nothing.
        Assert.True(Roster.EventOrganizers.Count(static organizer => organizer.State == EventOrganizerState.Active) >= 3);
        // What is open right after the arrival is closed piece by piece, and none of it may be an
        // announcement of an event; those wait until the player has settled in.
        for (; _park.Game.PopupManager.TopPopupRequest is { } top; _park.Game.PopupManager.ClosePopup(top)) Assert.IsNotAssignableFrom<EventAnnouncementPopupRequest>(top);
        // 80 steps of a quarter of a second make 20 seconds, after which the first piece of news
        // has opened by itself.
        _park.App.Step(seconds: 0.25f, times: 80);
        var told = 0;
        // The body runs before TellNext is asked, because the first piece is already open. In each
        // round exactly one popup may be open, and only closing it makes room for the next. Other
        // news may come in between, so only announcements are counted.
        do
        {
            var news = Assert.Single(_park.Game.PopupManager.OpenedPopupRequests);
            if (news is EventAnnouncementPopupRequest) told++;
            _park.Game.PopupManager.ClosePopup(news);
        }
        while (_park.Game.PopupManager.TellNext());
        Assert.True(told >= 2);
    }

    [Fact]
    public void A_server_can_move_the_end_of_a_running_event()
    {
        _park.ReachLevel(10);
        var reader = _park.Game.EventCalendarReader;
        var running = Event(1, "MunchingMadnessEvent", "vegetables", -1, 3, """, "food_type": "Vegetable", "multiplier": 2""");
        reader.Read($$"""{ "events": [{{running}}] }""", isFromServer: true);
        var before = Roster.FindEventOrganizerById("R-1")!.Event!;
        reader.Read($$"""{ "events": [{{Event(1, "MunchingMadnessEvent", "vegetables", -1, 5, """, "food_type": "Vegetable", "multiplier": 2""")}}] }""", isFromServer: true);
        // The second row has the same id, so it must change the running event and not replace it.
        // The same object stays, and with it whatever the player has achieved.
        Assert.Same(before, Roster.FindEventOrganizerById("R-1")!.Event);
        // The new end is five days off; the margin of 0.1 days allows for the time that passes
        // between building the row and reading it.
        Assert.InRange(before.EventProcess!.TimeLeft.TotalDays, 4.9, 5.1);
    }

    /// <summary>
    /// The texts are joined as they are, so a test can also pass something that is no proper row,
    /// and no arguments give an empty calendar. The read doesn't count as a server's, so events
    /// missing from the list aren't called off by it.
    /// </summary>
    private void Offer(params string[] events) =>
        _park.Game.EventCalendarReader.Read($$"""{ "events": [{{string.Join(',', events)}}] }""", isFromServer: false);

    /// <summary>
    /// Both days are counted from now: -1 to 3 is an event that began yesterday and ends in three
    /// days. The text in more is put directly behind the last field, so it has to begin with a
    /// comma.
    /// </summary>
    private static string Event(int id, string kind, string look, int fromDay, int toDay, string more = "")
    {
        // Taken from the game's own clock, so that a row fits the day to which a test has moved
        // its park.
        var now = (AntiCheatDateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        // Only the timestamps carry the times, in whole seconds; a toDay of 3 adds 3 * 86400 =
        // 259200. The date fields hold no dates. The same look serves as event key and as
        // announcement key.
        return string.Create(CultureInfo.InvariantCulture, $$"""
            { "id": {{id}}, "event_type": "{{kind}}", "cancelled": false, "minimum_days_played": 0, "date_format": "UTC",
              "start_date": "x", "start_timestamp": {{(long)(now + fromDay * 86400)}}, "end_date": "y", "end_timestamp": {{(long)(now + toDay * 86400)}},
              "unlock_level": 10, "event_key": "{{look}}", "announcement_key": "{{look}}"{{more}} }
            """);
    }
}
