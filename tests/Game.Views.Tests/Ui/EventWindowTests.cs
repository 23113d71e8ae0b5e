/*
 * Opens the windows of tournaments, gift calendars and festivals and checks what they show while
 * time passes, when they may be left and when they close by themselves. Start launches an event
 * from specs written as text, whereas BeginFestival takes one by name. Show then leaves the
 * requested window alone on the screen for a second. Tests that need time to pass advance the
 * device's clock first and then step the app, since the windows react in its frames.
 */
namespace Brambleholt.Tests.Ui;

/// <summary>What the windows of events show of what goes on.</summary>
public sealed class EventWindowTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public EventWindowTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_tournaments_list_goes_on_while_it_is_open_and_leads_to_ones_own_place()
    {
        _park.ReachLevel(10);
        var tournament = Start<LeaderboardEvent>(EventType.Leaderboard, new LeaderboardEventSpecs(
            new EventIdentity("week", "tournament"), "block = tournament\naction = FulfillAnimalNeeds\npoints = 5\npace = 1"));
        tournament.UnlockEvent();
        Show(new LeaderboardEventPopupRequest(tournament));
        var list = _host.TopPopup!.Node.AllBelow<DynamicScrollRect>().Single(static area => area.Node.Name == "Board");
        // The list opens at its upper end, which is 1; the lower end is 0. The last argument is
        // the number of decimals compared.
        Assert.Equal(1f, list.NormalizedPosition.Y, 2);

        _host.TopPopup.Node.AllBelow<Button>().Single(static button => button.Node.Name == "Own").Click();
        _park.App.Step(times: 3);
        // The player has earned no points, so the own place is at the very bottom.
        Assert.Equal(0f, list.NormalizedPosition.Y, 2);

        var first = FindScores()[0];
        _park.App.Device.Advance(TimeSpan.FromDays(3.0));
        // The clock alone changes nothing on the screen; these eight seconds of frames let the
        // open list catch up.
        _park.App.Step(0.1f, times: 80);
        Assert.NotEqual(first, FindScores()[0]);
        // New scores must not throw the list back to the top while somebody reads it.
        Assert.Equal(0f, list.NormalizedPosition.Y, 2);

        // Reads the texts anew at each call, so the two results can be compared.
        string[] FindScores() => [.. list.Node.AllBelow<OMBText>().Where(static text => text.Node.Name == "Score").Select(static text => text.Text)];
    }

    /// <summary>As another calendar than the game's own may have it.</summary>
    [Fact]
    public void The_last_league_may_be_open_to_all_and_an_animal_a_prize()
    {
        _park.ReachLevel(10);
        // Starts from the game's own text, fills in its placeholders and changes two lines.
        // Without its maxRank the bronze league has no lower end, and its prize becomes an animal
        // instead of a building. Replace says nothing when a line isn't found, so a change of
        // wording in that text shows up only in the checks below.
        var lines = Resources.TryReadText("events/tournament.txt")!
            .Replace("{action}", "FulfillAnimalNeeds", StringComparison.Ordinal)
            .Replace("{points}", "5", StringComparison.Ordinal)
            .Replace("{pace}", "1", StringComparison.Ordinal)
            .Replace("leaderboardEvent.bronze.maxRank = 61", "", StringComparison.Ordinal)
            .Replace("buildingRewards = [bronzeCup]", "animalRewards = [zebra.adultMale]", StringComparison.Ordinal);
        var tournament = Start<LeaderboardEvent>(EventType.Leaderboard, new LeaderboardEventSpecs(new EventIdentity("week", "tournament"), lines));
        tournament.UnlockEvent();
        Show(new LeaderboardEventPopupRequest(tournament, LeaderboardEventPopupContentType.League));
        var league = _host.TopPopup!.Node.Find("Bronze")!;
        // With no last rank given, the league reaches down to the last place on the board.
        Assert.Equal($"Places 36 to {tournament.GetLeaderboard().Count}", Read("Places"));
        Assert.Equal("Zebra", Read("PrizeName"), ignoreCase: true);

        string Read(string name) => league.Find(name)!.Get<OMBText>()!.Text;
    }

    [Fact]
    public void The_longest_gift_calendar_fits_into_the_smallest_window()
    {
        // Writes two lines a day with the day in two digits, such as gift01 and gift24, each gift
        // being one gold.
        var lines = string.Join('\n', Enumerable.Range(1, 24).Select(static day => $"adventCalendarEvent.gift{day:00}.type = adventCalendarReward\nadventCalendarEvent.gift{day:00}.currencyReward = [Gold,1]"));
        // One box for each of the 24 gifts.
        var boxes = string.Join(',', Enumerable.Repeat("WhiteRed", 24));
        var calendar = Start<AdventCalendarEvent>(EventType.AdventCalendar, new AdventCalendarEventSpecs(
            new EventIdentity("december", "winterGifts"), $"adventCalendarEvent.grandPrizeBuildingReward = snowGlobe\nadventCalendarEvent.rewardGiftBoxTypes = [{boxes}]\n{lines}"));
        Show(new AdventCalendarPopupRequest(calendar, Localization.Literal("December")));
        // The lower bound catches a window that has collapsed, the upper one a window that has
        // grown with its gifts.
        Assert.InRange(((AdventCalendarPopup)_host.TopPopup!).Shell.Window.RequireBox().Rect.Height, 300f, 640f);
    }

    /// <summary>
    /// The back key and the close button are separate ways out, and both must work.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_wall_of_presents_can_be_left_before_todays_has_been_chosen(bool byKey)
    {
        _park.ReachLevel(10);
        _park.BeginFestival("winterGifts");
        var calendar = _park.Game.EventDirector.GetEvent<AdventCalendarEvent>()!;
        Show(new AdventCalendarPopupRequest(calendar, Localization.Literal("December")));
        var wall = (AdventCalendarPopup)_host.TopPopup!;
        Assert.True(wall.Shell.CloseButton.Node.ActiveInTree);
        if (byKey) wall.OnBackButtonPressed();
        else wall.Shell.CloseButton.Click();
        _park.App.Step(0.1f, times: 10);
        // Asks for requested, not just opened, windows, so a calendar that waits to come back
        // would be found too.
        Assert.False(_park.Game.PopupManager.IsPopupRequested<AdventCalendarPopupRequest>());
        // Leaving must not use up today's gift.
        Assert.True(calendar.CanRevealReward);
    }

    [Fact]
    public void What_shows_a_festival_closes_with_it()
    {
        _park.BeginFestival("featherFlight");
        _park.Earn(CurrencyType.Gold, 100);
        var festival = _park.Game.EventDirector.GetActiveEvent<MilestonesEvent>()!;
        _park.Earn(festival.Kind.Points, 11);
        Show(new MilestonesEventPopupRequest(festival));
        // Gets past what the window plays for the points just earned, before the other two windows
        // are asked for.
        _host.TopPopup!.Node.Find("Skip")!.Get<Button>()!.Click();
        festival.RequestEventInfoPopup();
        festival.OfferGoldPass();
        _park.App.Step(0.1f, times: 10);
        // Makes sure that there is something to close; otherwise the check at the end would pass
        // with nothing open.
        Assert.True(_park.Game.PopupManager.OpenedPopupRequests.Count >= 3);
        festival.TryExpireEvent();
        // The pass and info windows have to go as well, not only the festival's main one.
        Assert.DoesNotContain(_park.Game.PopupManager.OpenedPopupRequests, static open => open is EventPopupRequest or GenericPopupRequest);
    }

    [Fact]
    public void Nobody_is_invited_to_what_is_over()
    {
        _park.BeginFestival("featherFlight");
        var festival = _park.Game.EventDirector.GetActiveEvent<MilestonesEvent>()!;
        // The announcement is given the event's process, and its button would lead to the
        // festival's window.
        Show(new SimpleAnnouncementPopupRequest(new EventAnnouncement(
            festival.EventAsset!.LoadAsset()!, AnnouncementButtonType.PlayNow, festival.EventProcess, () => festival.RequestEventPopup())));
        Assert.IsType<SimpleAnnouncementPopup>(_host.TopPopup);
        // Two weeks and a day, by which time the festival is over. The frames that follow let the
        // open announcement notice it.
        _park.App.Device.Advance(TimeSpan.FromDays(15.0));
        _park.App.Step(0.1f, times: 20);
        Assert.False(_park.Game.PopupManager.IsPopupOpened<SimpleAnnouncementPopupRequest>());
    }

    [Fact]
    public void A_festivals_points_are_called_what_they_are()
    {
        _park.BeginFestival("featherFlight");
        Show(new GetMorePopupRequest(CurrencyType.ParkFestivalEventPoint));
        // The title takes the name that this festival gives its points, though the currency asked
        // for is the same for festivals in general.
        Assert.Equal("More feathers", ((GetMorePopup)_host.TopPopup!).Shell.Title.Text);
    }

    /// <summary>
    /// The type and T have to belong together, or the cast throws. The seven days leave room for
    /// the three that the tournament test lets pass.
    /// </summary>
    private T Start<T>(EventType type, EventSpecs specs) where T : EventBase => (T)_park.Game.EventDirector.StartEvent(type, AntiCheatDateTime.UtcNow.AddDays(7.0), specs)!;

    private void Show(PopupRequest request)
    {
        // Closes what is open first, so that TopPopup is the requested window, and then steps a
        // second so that it has settled.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(request);
        _park.App.Step(0.1f, times: 10);
    }
}
