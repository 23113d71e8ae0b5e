namespace Brambleholt.Statistics;

public enum DeedType
{
    /// <summary>Something came into the park or left it: whoever counts what stands there counts again.</summary>
    ParkChanged,
    BuildingBuilt,
    BuildingUpgraded,

    /// <summary>With what the till held.</summary>
    ProfitCollected,

    /// <summary>New in the park, and out of its crate.</summary>
    AnimalAdded,
    HabitatObjectAdded,

    /// <summary>A home has been fed.</summary>
    AnimalsFed,

    /// <summary>It has yet to come into the park: the detail says on which island.</summary>
    AnimalBred,
    AnimalMatured,
    AnimalReleased,
    FlowersWatered,

    /// <summary>A ride has got what it asked for: the detail says which supply.</summary>
    RideSupplied,

    /// <summary>The detail says which effect.</summary>
    RideEffectAdded,
    RoadCleaned,
    BinEmptied,

    /// <summary>Somebody has found what he was looking for.</summary>
    VisitorGuided,

    /// <summary>By the player; somebody angry counts as both.</summary>
    GuestHelped,
    AngryGuestHelped,

    /// <summary>The detail says which kind.</summary>
    ChestOpened,

    /// <summary>All that a festival gives has been earned. With its name; the detail says by which pass.</summary>
    FestivalCompleted,

    /// <summary>The last door is open. With the calendar's name.</summary>
    CalendarCompleted,
}

public enum FestivalPass
{
    Free = 0,
    Gold = 1,
}

/// <summary>Something that the player has done.</summary>
/// <param name="Thing">To or with what.</param>
/// <param name="Profit">What it brought.</param>
public readonly record struct Deed(DeedType Type, object? Thing = null, Currencies? Profit = null, Enum? Detail = null)
{
    /// <summary>Where it was done, as far as the deed can tell.</summary>
    public IslandId? Island => Thing switch
    {
        IGridObject building => building.IslandId,
        HabitatBaseObject { AssignedBuilding: { } home } => home.IslandId,
        RoadAgent guest => guest.IslandId,
        _ => Detail as IslandId?,
    };
}

/// <summary>Where deeds are told. Whoever reports one needn't know who is interested.</summary>
public sealed class Deeds
{
    public event Action<Deed>? DoneEvent;

    public void Report(Deed deed) => DoneEvent?.Invoke(deed);
}
