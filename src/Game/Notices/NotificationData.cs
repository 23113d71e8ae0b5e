namespace Brambleholt.Notices;

/// <summary>What the player can be called for. Each calls once while he is away.</summary>
public enum NotificationId
{
    Crash = 0,
    ComeBack = 1,
    DailyRewards = 2,
    ZooEntrance = 3,
    Chests = 4,
    Expansion = 6,
    Kiosk = 7,
    WorkFinished = 8,
    Events = 9,
    VideoOffer = 10,
    EventGift = 11,
}

/// <summary>The player can silence each by itself.</summary>
public enum NotificationChannelId
{
    General = 1,
    ZooEntrance = 2,
    DailyBonus = 3,
    Expansion = 6,
    FreeRewards = 7,
    Kiosk = 8,
    Events = 9,
}

/// <summary>Something that will be worth a call.</summary>
/// <param name="Seconds">From now. What has passed already calls nobody.</param>
/// <param name="Show">Leads there from the banner that greets who comes back. Null for what shows itself.</param>
public sealed record NotificationData(NotificationId Id, double Seconds, ILocalizedString Description, Sprite? Picture = null, Action? Show = null);
