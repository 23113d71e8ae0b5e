namespace Brambleholt.Kinds;

/// <summary>The kinds of events that the calendar knows. Saves hold their numbers.</summary>
public enum EventType
{
    None = 0,
    EmergencyExpansions = 1,
    ContentPack = 2,
    OrderCenter = 3,
    ParkFestival = 4,
    ZooEntranceStyleSale = 5,
    AdventureLand = 6,
    SingleIAPSale = 7,
    CurrencyIAPSale = 8,
    AdventCalendar = 10,
    Leaderboard = 11,
    MiningMadness = 12,
    MunchingMadness = 14,
}

/// <summary>Where an event stands in the calendar.</summary>
public enum EventOrganizerState
{
    Pending = 0,

    /// <summary>The player may know of it.</summary>
    PreStart = 1,

    Active = 2,

    /// <summary>Played out, or missed; only its end is still to be told.</summary>
    Expired = 3,

    Ended = 4,
    Cancelled = 5,
}

/// <summary>How far the play of a running event has come.</summary>
public enum EventState
{
    Active = 1,

    /// <summary>Its time is up, but a window is open or a reward waits.</summary>
    Expired = 2,

    Ended = 3,
    Cancelled = 4,
}

/// <summary>What an event makes less of when land is bought.</summary>
public enum ExpansionDiscountType
{
    TimerDuration = 1,
    ShovelCost = 2,
    CashCost = 3,
}

/// <summary>What order centres get sooner. Each is named like its currency.</summary>
public enum OrderSupplyType
{
    Soap = 1,
    Grease = 2,
    Drill = 3,
    Broom = 4,
    Water = 5,
    Vegetable = 6,
    Meat = 7,
    Fish = 8,
}

/// <summary>What food storages get sooner. Each is named like its currency.</summary>
public enum StoredFoodType
{
    Vegetable = 1,
    Meat = 2,
    Fish = 3,
}

/// <summary>What the one button of an announcement promises.</summary>
public enum AnnouncementButtonType
{
    ShowMe = 0,
    PlayNow = 1,
}
