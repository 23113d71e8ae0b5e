/*
 * Keeps a clock and hands each change of its speed to the child clocks below it. Children are made
 * only by the constructor that takes multipliers, either restored from their saved state or begun
 * at the parent's time. Release detaches them from those multipliers.
 */
namespace Brambleholt.Core;

/// <summary>A time of the game, with the times below it that events and boosts can speed up further.</summary>
public sealed class TimeGroup : BaseTimeGroup
{
    private const string EventTimeGroupsKey = "EventTimeGroups";

    private readonly List<EventTimeGroup> _eventTimeGroups = [];

    public TimeGroup(StorageDictionary storage) : base(storage)
    {
    }

    /// <param name="multipliers">What can speed up each of the times that this group has below it.</param>
    public TimeGroup(StorageDictionary storage, IReadOnlyDictionary<EventTimeGroupType, IReadOnlyList<EventTimeGroupMultiplier>> multipliers)
        : base(storage)
    {
        var saved = storage.GetModels(EventTimeGroupsKey, node => node);
        foreach (var (type, available) in multipliers)
        {
            // A saved group whose type isn't in multipliers is not restored, and so is missing
            // from the next save.
            var node = saved.Find(node => node.GetEnum(EventTimeGroup.EventTimeGroupTypeKey, EventTimeGroupType.None) == type);
            _eventTimeGroups.Add(node is null
                ? new EventTimeGroup(type, MultiplierOrderType.Highest, this, available)
                : new EventTimeGroup(type, MultiplierOrderType.Highest, node, available));
        }

        // The children were built for a parent speed of 1. With parent 2 and factor 1.5, a saved
        // speed of 3 became 1.5 and returns to 3 here, along with its saved numbers, as the clock
        // hasn't moved.
        foreach (var group in _eventTimeGroups) group.SetScale(Scale);
    }

    public override void SetScale(double scale)
    {
        base.SetScale(scale);
        // Passes on Scale and not the argument, since a negative speed has become 0 by now.
        foreach (var group in _eventTimeGroups) group.SetScale(Scale);
    }

    public EventTimeGroup? GetEventTimeGroup(EventTimeGroupType? type) =>
        _eventTimeGroups.Find(group => group.EventTimeGroupType == type);

    public void Release()
    {
        foreach (var group in _eventTimeGroups) group.Release();
    }

    public override StorageDictionary Serialize()
    {
        var storage = base.Serialize();
        storage.SetModels(EventTimeGroupsKey, _eventTimeGroups);
        return storage;
    }
}
