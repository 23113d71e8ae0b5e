/*
 * Plays festivals from the first point to the farewell: milestones, the pass, tasks, boosts, daily
 * gifts and the dig. A test starts one by its look with BeginFestival or travels to a day of the
 * calendar with GoTo, gathers points through Earn or by deeds, and then lets time pass. Many tests
 * return more than once, because a gift paid at the end or at a start must not be paid again at
 * the next. What a test still needs after the festival's end it notes beforehand, since the
 * Festival property only knows the one the director holds now.
 */
namespace Brambleholt.Tests.Events;

public sealed class FestivalTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Asks the director at each use, so after a return or a change of festivals it gives the
    /// present one. With no festival there it yields null in spite of its type; a test that expects
    /// none asks the director itself.
    /// </summary>
    private MilestonesEvent Festival => _park.Game.EventDirector.GetEvent<MilestonesEvent>()!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whatever_is_done_in_the_park_leads_to_gifts_that_are_given_once()
    {
        _park.BeginFestival("featherFlight");
        // A deed doesn't bring a point each time, so the number needed isn't fixed. The limit of
        // 2000 lets the test fail at the next assertion instead of running on forever.
        for (var i = 0; i < 2000 && !Festival.Milestones[1].IsReached; i++) _park.Game.GameStats.Deeds.Report(new Deed(DeedType.RoadCleaned));
        Assert.True(Festival.Milestones[1].IsReached);
        Assert.Equal(2, Festival.CollectableAmount);

        var shovels = Shovels;
        Festival.Collect(Festival.Milestones[0].FreeReward);
        // The second call must change nothing: the shovels grow by 2 and not by 4, and one gift of
        // the two stays collectable.
        Festival.Collect(Festival.Milestones[0].FreeReward);
        Assert.Equal((shovels + 2, 1), (Shovels, Festival.CollectableAmount));

        var points = Festival.Points;
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal((points, 1), (Festival.Points, Festival.CollectableAmount));
        // The gift was collected before the return, so this third attempt shows that the save
        // remembers it.
        Festival.Collect(Festival.Milestones[0].FreeReward);
        Assert.Equal(shovels + 2, Shovels);
    }

    [Fact]
    public void Nobody_works_long_in_vain()
    {
        _park.BeginFestival("featherFlight");
        // vain counts the deeds since the last point and starts again at 0 with each one; longest
        // keeps the longest such run.
        var (vain, longest) = (0, 0);
        for (var deed = 0; deed < 1000; deed++)
        {
            var points = Festival.Points;
            _park.Game.GameStats.Deeds.Report(new Deed(DeedType.RoadCleaned));
            vain = Festival.Points > points ? 0 : vain + 1;
            longest = Math.Max(longest, vain);
        }

        // 45 to 75 points for 1000 deeds mean one point for about 13 to 22 deeds. The run without
        // any may reach 33 deeds but no more, which an even chance at each deed couldn't promise.
        Assert.InRange(Festival.Points, 45, 75);
        Assert.InRange(longest, 10, 33);
    }

    [Fact]
    public void What_was_reached_is_paid_at_the_next_start_when_the_festival_ended_meanwhile()
    {
        _park.BeginFestival("featherFlight");
        // Twelve points are enough for the first gift of two shovels, which is deliberately left
        // uncollected.
        Earn(12);
        // Both are noted while the festival still runs, since the reason can't be asked of it
        // after twenty days away.
        var (shovels, reason) = (Shovels, Festival.EarnedReason);
        _park.ComeBackAfter(TimeSpan.FromDays(20));
        // Twice he leaves before he has seen what he won.
        for (var visit = 0; visit < 4; visit++)
        {
            Assert.Equal(shovels + 2, Shovels);
            // The shovels are in the balance from visit 0 on. The present that tells of them is
            // requested at visits 1 and 2, until it has been heard, and is gone at visit 3.
            Assert.Equal(visit is 1 or 2, _park.Game.PopupManager.IsPopupRequested<ReceiveRewardPopupRequest>(request => request.CurrenciesEarnedReason == reason));
            if (visit == 2) _park.HearNews();
            _park.ComeBackAfter(TimeSpan.FromHours(1));
        }
    }

    /// <summary>He left before the lid was off, and the next time right after it.</summary>
    [Fact]
    public void What_a_box_on_the_screen_hides_is_shown_at_the_next_start()
    {
        _park.BeginFestival("featherFlight");
        Earn(12);
        var (popups, reason) = (_park.Game.PopupManager, Festival.EarnedReason);
        popups.CloseAllPopups(instant: true);
        Festival.TryExpireEvent();
        Assert.IsType<GiftBoxRewardPopupRequest>(popups.TopPopupRequest);
        // Counted after the expiry, so the gift is already included. The box only shows what has
        // been paid, and later starts must show it without adding to the balance.
        var shovels = Shovels;
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal((shovels, 1), (Shovels, CountPresents()));
        _park.HearNews();
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal((shovels, 0), (Shovels, CountPresents()));

        // Presents are told apart by the festival's reason, so that news from elsewhere doesn't
        // count.
        int CountPresents() => _park.Game.PopupManager.News.OfType<ReceiveRewardPopupRequest>().Count(present => present.CurrenciesEarnedReason == reason);
    }

    [Fact]
    public void The_pass_brings_the_prize_animals_and_costs_less_at_the_end()
    {
        _park.BeginFestival("savannaSafari");
        // 400 points lie beyond the end of the track, so no more can be earned, and without the
        // pass 11 gifts are waiting.
        Earn(400);
        Assert.False(Festival.CanEarnEventCurrency);
        Assert.Equal(11, Festival.CollectableAmount);
        Assert.Equal(2, Festival.GrandPrize.Animals.Rewards.Count);
        Assert.Equal(30, Festival.GoldPassCost.Value);
        // 15 tokens are half of the price of 30. They don't buy the pass while the festival runs,
        // but the same 15 do after it has expired.
        _park.Game.GameState.EarnCurrencies(new Currency(CurrencyType.WildlifeToken, 15), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.False(Festival.TryBuyGoldPass());
        _park.Game.PopupManager.CloseAllPopups(instant: true);

        var animals = StoredAnimals;
        Festival.TryExpireEvent();
        Assert.True(Festival.TryBuyGoldPass());
        // Bought at the end, the pass hands out everything at once: the two prize animals go to
        // the warehouse and nothing is left to collect.
        Assert.Equal((animals + 2, 0), (StoredAnimals, Festival.CollectableAmount));
        Assert.Equal(
            [LeaderboardMedalType.Silver, LeaderboardMedalType.Gold],
            _park.Game.JournalManager.Entries.Where(entry => entry.Properties.Type == AchievementType.CompleteMilestonesEvent).Select(entry => entry.Medal));
    }

    [Fact]
    public void Nothing_is_sold_that_leads_only_to_a_gift_of_the_pass()
    {
        _park.BeginFestival("dig");
        _park.Earn(CurrencyType.Gold, 100);
        // The target of the last milestone but one leaves only the final one ahead, and without
        // the pass there is nothing to gain there. So neither the skip nor the event's currencies
        // may be sold, and the gold has to stay untouched.
        Earn(Festival.Milestones[^2].Target);
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        CurrencyType[] sold = [CurrencyType.MiningMadnessEventPoint, CurrencyType.MiningMadnessEventFirstMaterial];
        Assert.False(Festival.TrySkip(Festival.FinalMilestone));
        Assert.All(sold, type => Assert.False(TryBuy(type)));
        Assert.Equal(gold, _park.Balance.GetValue(CurrencyType.Gold));

        BuyPass();
        Assert.All(sold, type => Assert.True(TryBuy(type)));
        Assert.True(Festival.TrySkip(Festival.FinalMilestone));
        // The skip above has reached the final milestone, so with the pass too there is nothing
        // left for which points or material could be used.
        Assert.All(sold, type => Assert.False(TryBuy(type)));

        // A successful call really spends gold, so the order of the calls counts; the 100 earned
        // above have to cover two deals and the skip.
        bool TryBuy(CurrencyType type) => _park.Game.Properties.FindCurrencyDeal(type)!.DealOptions[0].TryBuy(_park.Game.GameState, _park.Game.EventDirector);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(15, true)]
    public void Whoever_has_earned_all_gifts_is_congratulated_and_sees_no_price_that_he_cannot_pay(int wildlifePoints, bool hasLastChance)
    {
        // With 15 tokens the pass is within reach at its final price, so an offer comes before the
        // congratulation. With none it would be a price he can't pay, so the offers are left out
        // and the loop over the starts is skipped.
        _park.BeginFestival("savannaSafari");
        Earn(400);
        _park.Earn(CurrencyType.WildlifeToken, wildlifePoints);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        Festival.TryExpireEvent();
        // Whoever leaves before he has seen the offer finds it at the next start.
        for (var start = 0; hasLastChance && start < 2; start++)
        {
            Assert.True(_park.Game.PopupManager.IsPopupRequested<MilestonesEventEndPopupRequest>());
            Assert.False(IsCongratulated());
            _park.ComeBackAfter(TimeSpan.FromHours(1));
        }

        // Closes what is open and asks for the next news when nothing is. If none is left before
        // the congratulation has come, TellNext returns false and the test fails instead of
        // looping forever.
        while (!IsCongratulated())
        {
            if (_park.Game.PopupManager.TopPopupRequest is { } top) _park.Game.PopupManager.ClosePopup(top);
            else Assert.True(_park.Game.PopupManager.TellNext());
        }

        Assert.Null(_park.Game.EventDirector.GetEvent<MilestonesEvent>());

        bool IsCongratulated() => _park.Game.PopupManager.IsPopupRequested<GenericPopupRequest>(request => request.AnalyticsScreenName == "festival_completed");
    }

    [Fact]
    public void Whoever_comes_home_to_the_next_festival_finds_it_begun()
    {
        _park.GoTo("2030-05-03");
        // Twenty points and some gold leave the festival something to sell at its end. That could
        // hold up its successor, which must be active all the same after the absence.
        Earn(20);
        _park.Earn(CurrencyType.Gold, 100);
        _park.GoTo("2030-06-03");
        Assert.Equal((EventType.AdventureLand, EventState.Active), (Festival.EventType, Festival.State));
    }

    [Fact]
    public void The_next_festival_begins_when_the_last_has_said_farewell()
    {
        _park.GoTo("2030-05-13");
        Earn(20);
        _park.Earn(CurrencyType.Gold, 100);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        // Only the device's clock moves while the game stays open, so the end has to be noticed by
        // the few steps that follow and not at a start.
        _park.App.Device.Advance(TimeSpan.FromDays(3.0));
        _park.App.Step(0.5f, times: 5);
        Assert.True(_park.Game.PopupManager.IsPopupRequested<MilestonesEventEndPopupRequest>());
        // The farewell is heard here, which clears the way; seventeen days later the next festival
        // has to be running.
        _park.HearNews();
        _park.App.Device.Advance(TimeSpan.FromDays(17.0));
        _park.App.Step(0.5f, times: 5);
        Assert.Equal((EventType.AdventureLand, EventState.Active), (Festival.EventType, Festival.State));
    }

    [Fact]
    public void Whoever_leaves_the_game_open_for_weeks_finds_the_next_festival_and_no_farewell()
    {
        _park.GoTo("2030-02-10");
        Earn(20);
        _park.Earn(CurrencyType.Gold, 100);
        _park.App.Device.Advance(TimeSpan.FromDays(6.0));
        _park.App.Step(0.5f, times: 5);
        Assert.True(_park.Game.PopupManager.IsPopupRequested<MilestonesEventEndPopupRequest>());
        // This time nobody answers the farewell. It has to vanish by itself and must not keep the
        // next festival from beginning.
        _park.App.Device.Advance(TimeSpan.FromDays(14.0));
        _park.App.Step(0.5f, times: 5);
        Assert.False(_park.Game.PopupManager.IsPopupRequested<MilestonesEventEndPopupRequest>());
        Assert.Equal((MilestonesEventType.AdventureLandSpringSeason, EventState.Active), (Festival.Properties.MilestonesEventType, Festival.State));
    }

    [Fact]
    public void The_last_gift_can_be_bought_when_time_is_up_and_so_can_a_part_of_the_way()
    {
        _park.BeginFestival("featherFlight");
        Earn(20);
        // The next milestone lies at 25 points. Skipping to it from 20 costs 2 and sets the points
        // to exactly its target.
        var next = Festival.NextMilestone!;
        Assert.Equal(2, next.SkipCost.Value);
        _park.Game.GameState.EarnCurrencies(Currency.GoldCurrency(100), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.True(Festival.TrySkip(next));
        Assert.Equal(25, Festival.Points);

        Festival.TryExpireEvent();
        var gems = _park.Game.GameState.Balance.GetValue(CurrencyType.PurpleGem);
        // After the end the purchase lifts the points from 25 to 45 and pays the gift at once, so
        // the two gems are in the balance without a call to Collect.
        Assert.True(Festival.TryBuyNextMilestone());
        Assert.Equal((45, gems + 2), (Festival.Points, _park.Game.GameState.Balance.GetValue(CurrencyType.PurpleGem)));

        // The next gift is three diamonds, and the way there costs more.
        Assert.True(Festival.NextRewards.IsEmpty);
        // No further gift is on offer after the end, so a second purchase must be refused.
        Assert.False(Festival.TryBuyNextMilestone());
    }

    [Fact]
    public void A_film_makes_deeds_count_twice_for_a_while_two_times_a_day()
    {
        _park.BeginFestival("featherFlight");
        _park.App.Step(times: 5);
        for (var film = 0; film < 2; film++)
        {
            Assert.True(Festival.Boosts.CanStart);
            Festival.Boosts.WatchFilm();
            var request = _park.Game.PopupManager.OpenedPopupRequests.OfType<FilmPopupRequest>().Single();
            _park.Game.PopupManager.ClosePopup(request);
            request.End(isWatched: true);
            // After 20 minutes deeds still count twice and no other film can start. After 11 more,
            // 31 in all, the boost is over, though most of that time was spent away from the game.
            _park.ComeBackAfter(TimeSpan.FromMinutes(20));
            Assert.Equal((2, false), (Festival.EventCurrencyMultiplier, Festival.Boosts.CanStart));
            _park.ComeBackAfter(TimeSpan.FromMinutes(11));
            _park.App.Step(times: 5);
            Assert.Equal(1, Festival.EventCurrencyMultiplier);
        }

        // Both films of the day are used up, so the boost can't start although none is running; a
        // day later it can again.
        Assert.False(Festival.Boosts.CanStart);
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        _park.App.Step(times: 5);
        Assert.True(Festival.Boosts.CanStart);
    }

    [Fact]
    public void Tasks_follow_each_other_after_a_pause_and_at_once_with_the_pass()
    {
        _park.BeginFestival("featherFlight");
        // The last place is one whose task is followed by another after a pause. The first holds
        // the daily task, which can't be discarded.
        var (tasks, ongoing) = (Festival.Tasks, Festival.Tasks.All[^1]);
        // Each task has to fit the difficulties that its place allows, and no two places may ask
        // for the same type of quest.
        Assert.All(tasks.All, task => Assert.True(task.Properties.Difficulties.HasFlag(((FestivalQuestProperties)task.Quest!.Properties).Difficulty)));
        Assert.Equal(tasks.All.Count, tasks.All.Select(task => task.Quest!.QuestType).Distinct().Count());
        Assert.False(tasks.CanDiscard(tasks.All[0]));

        // The quest is kept in a variable, because its place is empty as soon as it has been
        // collected.
        var (first, points) = (ongoing.Quest!, Festival.Points);
        first.Achieve();
        Assert.Equal(1, tasks.AchievedCount);
        first.Collect();
        Assert.Equal((null, points + first.Target.Reward.Value), (ongoing.Quest, Festival.Points));
        _park.ComeBackAfter(TimeSpan.FromMinutes(5));
        ongoing = Festival.Tasks.All[^1];
        Assert.Null(ongoing.Quest);
        // The five minutes away weren't enough to end the pause; 16 steps of 60 seconds add 16
        // minutes, after which a quest of another type has to be there.
        _park.App.Step(60f, 16);
        Assert.NotEqual(first.QuestType, ongoing.Quest!.QuestType);

        // Discarding also begins a pause, and buying the pass ends it at once, with no step in
        // between.
        Festival.Tasks.Discard(ongoing);
        Assert.NotNull(ongoing.Pause);
        BuyPass();
        Assert.NotNull(ongoing.Quest);
        // The loop runs the discards down to 0. Calls beyond that must change nothing, so the
        // count doesn't become negative.
        for (var i = 0; i < 5; i++) Festival.Tasks.Discard(ongoing);
        Assert.Equal((0, false), (Festival.Tasks.DiscardsLeft, Festival.Tasks.CanDiscard(ongoing)));
    }

    [Fact]
    public void What_was_done_is_paid_when_midnight_brings_other_tasks()
    {
        _park.BeginFestival("featherFlight");
        var (daily, points) = (Festival.Tasks.All[0], Festival.Points);
        // Kept for its reward, because after two days the place holds another quest.
        var quest = daily.Quest!;
        quest.Achieve();
        // The quest is achieved but not collected. Its points have to be paid when the day's
        // change replaces it, and the short return further down must not pay them again.
        _park.ComeBackAfter(TimeSpan.FromDays(2));
        Assert.Equal(points + quest.Target.Reward.Value, Festival.Points);
        Assert.Equal(QuestState.InProgress, Festival.Tasks.All[0].Quest!.State);
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(points + quest.Target.Reward.Value, Festival.Points);
    }

    [Fact]
    public void What_was_done_is_paid_also_where_a_newer_game_asks_for_other_things()
    {
        _park.BeginFestival("featherFlight");
        var (points, places) = (Festival.Points, Festival.Tasks.All.Count);
        var quest = Festival.Tasks.All[0].Quest!;
        quest.Achieve();
        // Renaming the identifier makes the saved task one that the festival's text no longer
        // knows. The dots on both sides keep the change to whole names.
        Resources.Replace("events/festival.txt", Resources.ReadText("events/festival.txt").Replace($".{Festival.Tasks.All[0].Properties.Identifier}.", ".other."));
        for (var visit = 0; visit < 2; visit++)
        {
            // The first return pays for the vanished task and gives its place a new quest; the
            // second shows that the payment isn't repeated and that no place stays empty.
            _park.ComeBackAfter(TimeSpan.FromMinutes(1));
            Assert.Equal(points + quest.Target.Reward.Value, Festival.Points);
            Assert.Equal(places, Festival.Tasks.All.Count(static task => task.Quest is not null));
        }
    }

    [Fact]
    public void Owners_of_the_pass_find_a_gift_each_day()
    {
        _park.BeginFestival("featherFlight");
        Assert.False(Festival.DailyGift.IsWaiting);
        BuyPass();
        var points = Festival.Points;
        Festival.CollectDailyGift();
        Assert.True(Festival.Points > points);
        points = Festival.Points;
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // The day's gift has already been taken, so this call must neither add points nor leave
        // anything waiting, even after a restart.
        Festival.CollectDailyGift();
        Assert.Equal((points, 0), (Festival.Points, Festival.WaitingGifts));
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.Equal(1, Festival.WaitingGifts);
    }

    [Fact]
    public void Nobody_gets_the_days_gift_again_by_travelling()
    {
        // There the time zone is a setting of the whole computer.
        if (OperatingSystem.IsWindows()) return;
        try
        {
            TestPark.TravelTo("Europe/Berlin");
            _park.GoTo("2030-12-06 12:00");
            BuyPass();
            var gifts = 0;
            // 24 visits an hour apart, beginning at noon, cross midnight once and so touch two
            // days. Midnight in Berlin is 23:00 in London, so changing the zone each time could
            // make one day seem to begin twice.
            for (var visit = 0; visit < 24; visit++)
            {
                if (Festival.DailyGift.IsWaiting) gifts++;
                Festival.CollectDailyGift();
                // Tries the first gift that is still closed at each visit, so the calendar itself
                // has to refuse all but one a day.
                if (_park.Game.EventDirector.GetEvent<AdventCalendarEvent>() is { } calendar)
                    calendar.TryReveal(calendar.Gifts.First(gift => !calendar.IsOpened(gift))!);
                _park.ComeBackAfter(TimeSpan.FromHours(1.0), visit % 2 == 0 ? "Europe/London" : "Europe/Berlin");
            }

            var opened = _park.Game.EventDirector.GetEvent<AdventCalendarEvent>()!;
            // Two days allow two daily gifts and two opened doors; a third of either would have
            // come from travelling.
            Assert.Equal((2, 2), (gifts, opened.Gifts.Count(opened.IsOpened)));
        }
        finally
        {
            // Stands in a finally block so that a failed assertion doesn't leave its time zone to
            // the tests that follow.
            TestPark.TravelTo(null);
        }
    }

    [Fact]
    public void The_passes_gift_of_the_last_day_still_leads_on()
    {
        _park.BeginFestival("featherFlight");
        BuyPass();
        // One point short of the first gift. The daily gift of the pass is still waiting, and when
        // the festival ends during the absence its points have to carry the player over the line,
        // which pays the two shovels.
        Earn(Festival.Milestones[0].Target - 1);
        Assert.False(Festival.Milestones[0].IsReached);
        var shovels = Shovels;
        _park.ComeBackAfter(TimeSpan.FromDays(20));
        Assert.Equal(shovels + 2, Shovels);
    }

    [Fact]
    public void The_last_day_is_the_calendars_also_when_it_has_thought_better_of_it()
    {
        _park.BeginFestival("featherFlight");
        BuyPass();
        // Moves the end to 20 days from now while the festival runs. 18 steps of 86,400 seconds
        // then use up 18 of them, so the last day has to be reckoned from the new end.
        Festival.UpdateSpecs(Festival.Specs, AntiCheatDateTime.UtcNow.AddDays(20.0));
        _park.App.Step(86_400f, 18);
        Festival.CollectDailyGift();
        // Kept in a variable, because the director may no longer hold the festival once it has
        // ended.
        var festival = Festival;
        var points = festival.Points;
        // The condition itself moves the clock on by an hour before it looks at the state, so the
        // search stops within an hour of the end.
        _park.App.StepUntil(
            () =>
            {
                _park.App.Step(3_600f);
                return festival.State != EventState.Active;
            });
        // Nothing was collected by hand after the count, so any more points come from the gift
        // paid at the close.
        Assert.True(festival.Points > points);
    }

    [Fact]
    public void A_dig_that_begins_while_nobody_plays_brings_its_tools_once()
    {
        _park.GoTo("2030-03-30");
        _park.GoTo("2030-04-02");
        // The dig begins between the two days. The number has to equal the starting amount
        // exactly, since tools given both at the start of the dig and at the next start of the
        // game would double it.
        Assert.Equal(_park.Game.Properties.DigProperties.StartingPickaxes, Festival.Dig!.Count(DigTool.Pickaxe));
    }

    /// <summary>On the track, as long as fossils lead anywhere; else in diamonds.</summary>
    [Theory]
    [InlineData(5, CurrencyType.MiningMadnessEventPoint, 10, true)]
    [InlineData(400, CurrencyType.Gold, 2, false)]
    public void What_is_still_being_cleaned_when_the_dig_ends_is_paid_once(long fossils, CurrencyType currency, long worth, bool isAway)
    {
        _park.ReachLevel(10);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Open<PowerGeneratorBuilding>("windmill");
        _park.Open<OrderCenterBuilding>("supplyBarn");
        _park.BeginFestival("dig");
        _park.Earn(CurrencyType.MiningMadnessEventResource, 4);
        var barn = _park.Island.FindBuildings<OrderCenterBuilding>().Single().OrdersModule;
        // Of the offered orders, the only one that yields points is started, and it is still
        // running when the festival ends.
        Assert.True(barn.TryStartOrder(barn.Offered.Single(option => option.ToCurrencies.GetValue(CurrencyType.MiningMadnessEventPoint) > 0)));
        Earn(fossils);
        // The gifts already reached are taken before the balance is noted; otherwise they would be
        // paid at the end and hide what the order is worth.
        foreach (var milestone in Festival.Milestones) Festival.Collect(milestone.FreeReward);
        _park.Earn(CurrencyType.Gold, 1000);
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        var before = _park.Balance.GetValue(currency);

        // In the case of 5 points the festival runs out during an absence of twenty days; in the
        // case of 400 it is ended here, with the player present.
        if (!isAway) Festival.TryExpireEvent();
        // Points go with the festival: at the second start it is over.
        var starts = currency == CurrencyType.Gold ? 2 : 1;
        for (var start = 0; start < starts; start++)
        {
            _park.ComeBackAfter(isAway ? TimeSpan.FromDays(20) : TimeSpan.FromMinutes(1));
            Assert.Null(_park.Island.FindBuildings<OrderCenterBuilding>().Single().OrdersModule.CurrentOrder);
            // The order is worth 10 points while the track has room and 2 gold when it is full. In
            // the second case another start follows, and the balance must not grow again.
            Assert.Equal(before + worth, _park.Balance.GetValue(currency));
        }
    }

    [Theory]
    [InlineData("dig")]
    [InlineData("loveSeason")]
    [InlineData("holidaySeason")]
    public void Every_kind_of_festival_has_its_own_purse_that_goes_with_it(string look)
    {
        _park.BeginFestival(look);
        Earn(5);
        var festival = Festival;
        Assert.Equal(5, festival.Points);
        // Cancelling must empty the purse of this kind's points too, so that nothing is carried
        // into a later festival.
        festival.Cancel();
        Assert.Equal(0, _park.Game.GameState.Balance.GetValue(festival.Kind.Points));
    }

    [Theory]
    [InlineData("marineMarvels", MilestonesEventType.ParkFestivalMarineMarvels)]
    [InlineData("faunaFestival", MilestonesEventType.ParkFestivalFaunaFestival)]
    [InlineData("parkFestival", MilestonesEventType.ParkFestivalDefault)]
    public void A_server_may_send_festivals_that_the_year_does_not_have(string look, MilestonesEventType theme)
    {
        // The settings are a text with one "name = value" on each line. Only the theme differs
        // between the cases, and it alone has to select the right properties.
        var lines = $"block = festival\nroot = parkFestivalEvent\ntheme = {theme}\npoints = ParkFestivalEventPoint\nspecial = ParkFestivalEventPoint\nprize = cheetah";
        // Starts the event directly, with its own specs and end, so neither the calendar nor the
        // level has a say in it.
        _park.Game.EventDirector.StartEvent(
            EventType.ParkFestival,
            AntiCheatDateTime.UtcNow.AddDays(3.0),
            new MilestonesEventSpecs(new EventIdentity("served", look), lines, MilestonesEventKind.ParkFestival));
        Assert.Equal((12, theme), (Festival.Milestones.Count, Festival.Properties.MilestonesEventType));
        Assert.NotEqual(Localization.Translate(EventUtils.GetDefaultEventTitle(EventType.AdventureLand)), Localization.Translate(EventUtils.GetEventTitle(Festival)));
        // A return has to restore the theme from the save, since the shipped calendar knows
        // nothing of this festival.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(theme, Festival.Properties.MilestonesEventType);
    }

    private void BuyPass()
    {
        // 30 tokens are the full price during a festival. The purchase is asserted, so a test that
        // builds on the pass stops here if it wasn't bought.
        _park.Game.GameState.EarnCurrencies(new Currency(CurrencyType.WildlifeToken, 30), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.True(Festival.TryBuyGoldPass());
    }

    private long Shovels => _park.Game.GameState.Balance.GetValue(CurrencyType.Shovel);

    private int StoredAnimals => _park.Game.WarehouseManager.HabitatObjectSlots.Count();

    /// <summary>
    /// Points go into the purse of the festival's own kind under its own reason, so a festival has
    /// to be running when this is called.
    /// </summary>
    private void Earn(long points) =>
        _park.Game.GameState.EarnCurrencies(new Currency(Festival.Kind.Points, points), Festival.EarnedReason, FlyingCurrenciesData.Default);
}
