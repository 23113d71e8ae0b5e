/*
 * Checks which notices sound while the game is out of focus, which are left behind when it quits,
 * and which gifts wait on return. The constructor listens to the static Notifier events and
 * Dispose lets go of them. Spoken texts pile up in one list, while each batch left for later
 * replaces the one before. Focus is switched by hand, and the clock only moves when a test steps
 * the app or restarts the park.
 */
namespace Brambleholt.Tests.Notices;

public sealed class NoticeTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly List<string> _heard = [];
    private IReadOnlyList<LaterNotice> _later = [];

    public NoticeTests()
    {
        // These events outlive the test object, and xUnit creates a new one for each test, so
        // without the removal in Dispose earlier tests would go on listening. Removing works with
        // a fresh delegate because target and method are equal.
        Notifier.Notified += _heard.Add;
        Notifier.LeftForLater += Leave;
    }

    private LocalNotificationManager Notices => _park.Game.LocalNotificationManager;

    public void Dispose()
    {
        Notifier.Notified -= _heard.Add;
        Notifier.LeftForLater -= Leave;
        _park.Dispose();
    }

    [Fact]
    public void Whoever_is_away_is_called_once_for_each_kind_and_greeted_with_it()
    {
        Notices.Register(NotificationChannelId.Events, () => [new NotificationData(NotificationId.Events, 2.0, Localization.Literal("later"))]);
        // One kiosk notice is a second ahead, the other five seconds past; the past one is neither
        // called nor greeted with. Events registers first but is heard second, because its time is
        // later.
        Notices.Register(NotificationChannelId.Kiosk, () =>
        [
            new NotificationData(NotificationId.Kiosk, 1.0, Localization.Literal("soon")),
            new NotificationData(NotificationId.Kiosk, -5.0, Localization.Literal("past")),
        ]);
        var greeted = new List<string>();
        Notices.PlayerWasCalledEvent += notification => greeted.Add(Localization.Translate(notification.Description));
        _park.App.Step(times: 200);
        Assert.Empty(_heard);
        Notices.ApplicationFocused(false);
        _park.App.Step(times: 600);
        Assert.Equal(["soon", "later"], _heard);
        Notices.ApplicationFocused(true);
        Assert.Equal(["soon", "later"], greeted);

        // A bell that is off keeps silent, and so does a channel.
        _heard.Clear();
        Notices.AllNotificationChannels.Single(static channel => channel.Settings.ChannelId == NotificationChannelId.Kiosk).ToggleEnabled();
        Notices.ApplicationFocused(false);
        _park.App.Step(times: 600);
        Assert.Equal(["later"], _heard);
        Notices.ApplicationFocused(true);
        // The list is not cleared before this round, so the single "later" is still the one from
        // the round before; another call would make it two.
        _park.Model.Device.Settings.ToggleNotifications(false);
        Notices.ApplicationFocused(false);
        _park.App.Step(times: 600);
        Assert.Equal(["later"], _heard);
    }

    [Fact]
    public void Work_calls_when_it_is_done_and_a_closed_game_leaves_word_if_it_may()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        _park.Buy("lemonadeStand");
        var seconds = _park.Game.CraneManager.PermanentWorkerJobs.Single().WorkerProcess!.TimeLeft;
        _park.Model.ApplicationQuit();
        Assert.Empty(_later);
        _park.Restart(TimeSpan.Zero);
        _park.Model.Device.Settings.ToggleCallsWhenClosed(true);
        // At noon both would call.
        Notices.Register(NotificationChannelId.DailyBonus, static () => [new NotificationData(NotificationId.DailyRewards, 5000.0, Localization.Literal("gift"))]);
        Notices.Register(NotificationChannelId.Events, static () => [new NotificationData(NotificationId.Events, 5000.0, Localization.Literal("festival"))]);
        _park.Model.ApplicationQuit();
        // The crane job was measured before the first quit, hence the tolerance of two seconds.
        Assert.Contains(_later, notice => Math.Abs(notice.Seconds - seconds) < 2.0);
        // Both notices fall due at 5000 seconds, but only one is left for that moment.
        Assert.Equal(["festival"], _later.Where(static notice => notice.Seconds == 5000.0).Select(static notice => notice.Text));
        _park.Restart(TimeSpan.Zero);
        // Only Leave writes this field, so finding it empty proves that the restart handed over an
        // empty batch.
        Assert.Empty(_later);
    }

    [Fact]
    public void Gifts_for_the_second_and_seventh_day_come_once_each_whenever_the_player_does()
    {
        // Days add up to 0, 1.0, 2.5, 2.6, 32.6 and 62.6. The first gift comes at 2.5 and the
        // second at 32.6, and after that even a long absence brings none.
        Assert.False(IsGiven());
        _park.ComeBackAfter(TimeSpan.FromDays(1.0));
        Assert.False(IsGiven());
        _park.ComeBackAfter(TimeSpan.FromDays(1.5));
        Assert.True(IsGiven());
        _park.ComeBackAfter(TimeSpan.FromDays(0.1));
        Assert.False(IsGiven());
        _park.ComeBackAfter(TimeSpan.FromDays(30.0));
        Assert.True(IsGiven());
        _park.ComeBackAfter(TimeSpan.FromDays(30.0));
        Assert.False(IsGiven());

        bool IsGiven()
        {
            // The answer is taken before HearNews runs, so nothing that call does to the popups
            // can alter it.
            var isGiven = _park.Game.PopupManager.IsPopupRequested<ReceiveRewardPopupRequest>(static request => request.WarehouseSource == WarehouseSource.ComeBackNotification);
            _park.HearNews();
            return isGiven;
        }
    }

    private void Leave(IReadOnlyList<LaterNotice> notices) => _later = notices;
}
