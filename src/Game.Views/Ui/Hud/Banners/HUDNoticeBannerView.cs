/*
 * Offers a banner for each reported notification that has an action to show it, and a tap runs
 * that action. No check of validity goes along, so a waiting notice isn't dropped as outdated when
 * its turn comes.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>Greets who comes back with what has called him, before anything else is told.</summary>
[method: SetsRequiredMembers]
public sealed class HUDNoticeBannerView() : HUDPictureBannerView("Notice")
{
    private LocalNotificationManager? _notifications;

    public override int Priority => 4;

    /// <summary>
    /// Three may wait or show together; a fourth is refused, not kept for later.
    /// </summary>
    protected override int MaxTimesScheduled => 3;

    public void Initialize(Game game)
    {
        Initialize(game.PopupManager);
        _notifications = game.LocalNotificationManager;
        _notifications.PlayerWasCalledEvent += OnPlayerWasCalled;
    }

    protected override bool IsToldBy(PopupRequest request) => false;

    protected override void OnDestroy()
    {
        if (_notifications is not null) _notifications.PlayerWasCalledEvent -= OnPlayerWasCalled;
        base.OnDestroy();
    }

    private void OnPlayerWasCalled(NotificationData notification)
    {
        if (notification.Show is { } show) TryShowBanner(() => Show(notification.Picture, notification.Description), show);
    }
}
