/*
 * Tells the notification manager which questions to ask about the park, one provider for each kind
 * of news. Register only hands the providers over; they read the game when the manager asks, once
 * the player has left and again after each call. Each answers with what is still to come, in
 * seconds from that moment, and with nothing where the thing is already there or not unlocked. The
 * manager sorts the answers, drops those with no time left, and calls once for each id until the
 * player is back.
 */
namespace Brambleholt.Notices;

/// <summary>What there is to tell of a park.</summary>
public static class ParkNotices
{
    /// <summary>
    /// To be called once for a game, since a channel keeps whatever is added and a second round
    /// would ask everything twice.
    /// </summary>
    public static void Register(Game game)
    {
        // Register looks the channel up among those the manager has built and relies on finding
        // it, so a new channel has to be described there first.
        var notices = game.LocalNotificationManager;
        // Building work and new land come from the same jobs, but go to two channels, so that the
        // player can silence land by itself.
        notices.Register(NotificationChannelId.General, () => GetFinishedWork(game, isLand: false));
        notices.Register(NotificationChannelId.Expansion, () => GetFinishedWork(game, isLand: true));
        notices.Register(NotificationChannelId.ZooEntrance, () => GetFullEntrance(game));
        notices.Register(NotificationChannelId.DailyBonus, () => GetDailyBonus(game));
        notices.Register(NotificationChannelId.Kiosk, () => GetLostGuests(game));
        notices.Register(NotificationChannelId.Events, () => GetEvents(game));
        // Unlike the lambdas, this takes hold of the ComeBackRewards object right now, so it must
        // exist before Register runs.
        notices.Register(NotificationChannelId.FreeRewards, game.ComeBackRewards.GetNotifications);
        notices.Register(NotificationChannelId.FreeRewards, () => GetFreeThings(game));
    }

    /// <summary>Who comes back sees it by its own banner.</summary>
    private static IEnumerable<NotificationData> GetFinishedWork(Game game, bool isLand) => game.CraneManager.PermanentWorkerJobs
        .Concat(game.CraneManager.TemporaryWorkerJobs)
        .Where(job => job.WorkerProcess is not null && job.JobType == CraneJobType.Expansion == isLand)
        .Select(job => new NotificationData(
            isLand ? NotificationId.Expansion : NotificationId.WorkFinished,
            job.WorkerProcess!.TimeLeft,
            isLand ? Localization.Key("expansion_ready_notification") : Localization.Format(Localization.Key("work_finished"), job.GetName())));

    private static IEnumerable<NotificationData> GetFullEntrance(Game game)
    {
        var till = game.IslandsManager.ZooEntranceProfitModule;
        // A full till has no moment ahead to wait for.
        if (till.IsFull) yield break;
        yield return new NotificationData(
            NotificationId.ZooEntrance,
            till.StackingProfitProcess.TimeLeftUntilFull,
            Localization.Format(Localization.Key("your_x_collect_notification"), Localization.Key("park_entrance")),
            Sprites.Get($"currency/{till.MainProfitCurrencyType}"),
            () => game.QuestFactory.WayFinder.GoTo<ZooEntranceBuilding>());
    }

    private static ZooEntranceBuilding? FindGate(Game game) => game.IslandsManager.GetIsland(IslandId.Island01)?.FindBuilding<ZooEntranceBuilding>();

    /// <summary>Its window opens by itself.</summary>
    private static IEnumerable<NotificationData> GetDailyBonus(Game game)
    {
        // Without an end of the current day there is no time to count from.
        if (!game.DailyBonusManager.IsUnlocked || game.DailyBonusManager.EndTimestampUTC is not { } day) yield break;
        yield return new NotificationData(
            NotificationId.DailyRewards,
            GetSeconds(game.DailyFirstAppOpenTracker.GetNoticeTime(day, game.Properties.DailyBonusProperties.Notice)),
            Localization.Key("daily_gift_waits"));
    }

    private static IEnumerable<NotificationData> GetLostGuests(Game game)
    {
        // Only who has used up the day's quests has something to wait for; the call comes at a
        // noon found from the next day's start.
        var guests = game.VisitorQuestManager;
        if (guests is { IsUnlocked: true, HasReachedQuestLimit: true })
            yield return new NotificationData(NotificationId.Kiosk, GetSeconds(GetNoonAfter(guests.NextDay)), Localization.Key("guide_visitors_park_notification"));
    }

    private static IEnumerable<NotificationData> GetFreeThings(Game game)
    {
        // A chest that can be opened already is no news. Chest and video offer have ids of their
        // own, so one call doesn't silence the other.
        if (game.ChestManager is { IsUnlocked: true, FreeChestTimeExpired: false } chests)
            yield return new NotificationData(NotificationId.Chests, GetSeconds(chests.FreeChestRefreshTime), Localization.Key("free_chest_notification"));
        if (game.ShopManager is { IsUnlocked: true, FreeOfferAvailable: false, FreeVideoOfferProcess: { HasTimeLeft: true } offer })
            yield return new NotificationData(NotificationId.VideoOffer, offer.TimeLeft.TotalSeconds, Localization.Key("free_offer_notification"));
    }

    private static IEnumerable<NotificationData> GetEvents(Game game)
    {
        // All starting events share one id: after the first has called, the others keep quiet
        // until the player returns.
        foreach (var organizer in game.EventRoster.EventOrganizers)
        {
            // This leaves out the gift below as well, not just the start.
            if (EventCalendarPopupRequest.ExcludedEventTypes.Contains(organizer.EventType)) continue;
            if (organizer is { State: EventOrganizerState.PreStart, EventStartProcess.HasTimeLeft: true })
            {
                yield return new NotificationData(
                    NotificationId.Events,
                    GetSeconds(GetNoticeAfter(organizer.Specs.StartDate)),
                    Localization.Format(Localization.Key("event_begins_notification"), EventUtils.GetEventTitle(organizer)),
                    organizer.EventAsset?.LoadAsset()?.FindImage(EventLookKeys.HudButton),
                    () => organizer.RequestEventPopup());
            }

            // Its window opens by itself.
            if (organizer.Event is AdventCalendarEvent { HasGiftTomorrow: true, ResetProcess.EndTime: { } midnight })
                yield return new NotificationData(NotificationId.EventGift, GetSeconds(GetNoticeAfter(midnight)), Localization.Key("event_gift_notification"));
        }

        DateTime GetNoticeAfter(DateTime time) => game.DailyFirstAppOpenTracker.GetNoticeTime(time, game.Properties.AllEventsProperties.Notice);
    }

    /// <summary>Nobody is called at midnight.</summary>
    private static DateTime GetNoonAfter(DateTime time) => DailyFirstAppOpenTracker.FindNext(time, TimeSpan.FromHours(12.0));

    /// <summary>
    /// At 11:58:30 a time of 12:00 gives 90; at 12:01 it gives -60, which the manager drops.
    /// </summary>
    private static double GetSeconds(DateTime time) => (time - AntiCheatDateTime.UtcNow).TotalSeconds;
}
