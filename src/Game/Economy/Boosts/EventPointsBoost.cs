/*
 * Adds an event's identifier and a whole-number multiplier to a timed boost, and saves both beside
 * what Boost saves. BoostsManager restores it through the storage constructor, chosen by the saved
 * BoostType.
 */
namespace Brambleholt.Economy;

/// <summary>Makes an event's own money count more.</summary>
public sealed class EventPointsBoost : Boost
{
    private const string EventIdentifierKey = "EventIdentifier";
    private const string MultiplierKey = "Multiplier";

    public EventPointsBoost(RoutineRunner routineRunner, double durationSeconds, string eventIdentifier, int multiplier) : base(routineRunner, durationSeconds) =>
        (EventIdentifier, Multiplier) = (eventIdentifier, multiplier);

    /// <summary>
    /// Without a saved multiplier it falls back to 1, which changes nothing when multiplied.
    /// </summary>
    public EventPointsBoost(StorageDictionary storage, RoutineRunner routineRunner) : base(storage, routineRunner) =>
        (EventIdentifier, Multiplier) = (storage.Get(EventIdentifierKey, ""), storage.Get(MultiplierKey, 1));

    public override BoostType BoostType => BoostType.MilestonesEventMultipliedEventCurrency;

    public string EventIdentifier { get; }

    public int Multiplier { get; }

    public override StorageDictionary Serialize()
    {
        // The base makes the dictionary and enters the kind, without which Restore would drop the
        // boost.
        var storage = base.Serialize();
        storage.Set(EventIdentifierKey, EventIdentifier);
        storage.Set(MultiplierKey, Multiplier);
        return storage;
    }
}
