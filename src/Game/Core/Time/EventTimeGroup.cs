/*
 * Runs a child clock at its parent's speed times a factor chosen from a list of multipliers.
 * TimeGroup builds each child and must call SetScale once afterwards, since a child begins by
 * taking its parent's speed as 1. A multiplier that reports a change leads to
 * RecalculateMultiplier, which picks the factor anew and ends in the same SetScale. Release ends
 * the listening that the constructors begin.
 */
namespace Brambleholt.Core;

/// <summary>What events and boosts can make faster.</summary>
public enum EventTimeGroupType
{
    None = -1,
    OrderCenterSoapOrder = 0,
    OrderCenterGreaseOrder = 1,
    OrderCenterDrillsOrder = 2,
    Expansion = 3,
    OrderCenterBroomsOrder = 4,
    OrderCenterWaterOrder = 5,
    FacilityUpgrade = 6,
    OrderCenterVegetableOrder = 7,
    OrderCenterMeatOrder = 8,
    OrderCenterFishOrder = 9,
    FoodStorageVegetableProfit = 10,
    FoodStorageMeatProfit = 11,
    FoodStorageFishProfit = 12,
}

public enum MultiplierOrderType
{
    Highest = 0,
    Lowest = 1,
}

/// <summary>Something that speeds an <see cref="EventTimeGroup"/> up while it lasts.</summary>
public abstract class EventTimeGroupMultiplier
{
    public event Action? MultiplierConditionChangedEvent;

    /// <summary>1 while nothing is going on.</summary>
    public abstract double Multiplier { get; }

    public abstract void Subscribe();

    public abstract void Unsubscribe();

    protected void FireMultiplierConditionChanged() => MultiplierConditionChangedEvent?.Invoke();
}

/// <summary>
/// A time that follows its parent's speed, times the best of what speeds it up. Several at once don't add to each other.
/// </summary>
public sealed class EventTimeGroup : BaseTimeGroup
{
    public const string EventTimeGroupTypeKey = "EventTimeGroupType";

    private const string EventScaleKey = "EventScale";
    private const double DefaultEventScale = 1.0;

    private readonly MultiplierOrderType _multiplierOrderType;
    private readonly IReadOnlyList<EventTimeGroupMultiplier> _availableMultipliers;
    /// <summary>
    /// The parent's speed as last passed to SetScale, kept apart from the factor so that either can
    /// change alone: parent 2 and factor 3 give 6, and once the factor is back at 1 the speed is 2.
    /// </summary>
    private double _baseScale = 1.0;
    private double _eventScale = DefaultEventScale;

    /// <summary>As it was saved: its speed stays until something reports a change.</summary>
    public EventTimeGroup(
        EventTimeGroupType type, MultiplierOrderType orderType, StorageDictionary storage, IReadOnlyList<EventTimeGroupMultiplier> multipliers)
        : base(storage)
    {
        (EventTimeGroupType, _multiplierOrderType, _availableMultipliers) = (type, orderType, multipliers);
        Subscribe();
        // Read before SetScale, which multiplies by it. The multipliers aren't asked here, because
        // SpeedUps answers 1 until its sources have been added.
        _eventScale = storage.Get(EventScaleKey, DefaultEventScale);
        SetScale(_baseScale);
    }

    /// <summary>A new one, which starts at its parent's time.</summary>
    public EventTimeGroup(
        EventTimeGroupType type, MultiplierOrderType orderType, BaseTimeGroup parent, IReadOnlyList<EventTimeGroupMultiplier> multipliers)
        : base(parent.BaseTime, parent.StartTicks, parent.Scale)
    {
        (EventTimeGroupType, _multiplierOrderType, _availableMultipliers) = (type, orderType, multipliers);
        Subscribe();
        RecalculateMultiplier();
    }

    public EventTimeGroupType EventTimeGroupType { get; }

    public override void SetScale(double scale)
    {
        _baseScale = scale;
        base.SetScale(_eventScale * scale);
    }

    public override StorageDictionary Serialize()
    {
        var storage = base.Serialize();
        storage.SetEnum(EventTimeGroupTypeKey, EventTimeGroupType);
        storage.Set(EventScaleKey, _eventScale);
        return storage;
    }

    public void Release()
    {
        foreach (var multiplier in _availableMultipliers)
        {
            // The handler goes first, so that a change reported during Unsubscribe no longer
            // alters the speed.
            multiplier.MultiplierConditionChangedEvent -= RecalculateMultiplier;
            multiplier.Unsubscribe();
        }
    }

    private void Subscribe()
    {
        foreach (var multiplier in _availableMultipliers)
        {
            multiplier.Subscribe();
            multiplier.MultiplierConditionChangedEvent += RecalculateMultiplier;
        }
    }

    private void RecalculateMultiplier()
    {
        // Max and Min would throw on an empty list, so having no multipliers counts as 1. Factors
        // 1 and 2 give 2 for Highest but 1 for Lowest, where an idle multiplier holds the others
        // back.
        var multipliers = _availableMultipliers.Select(multiplier => multiplier.Multiplier).DefaultIfEmpty(DefaultEventScale);
        _eventScale = _multiplierOrderType == MultiplierOrderType.Highest ? multipliers.Max() : multipliers.Min();
        SetScale(_baseScale);
    }
}
