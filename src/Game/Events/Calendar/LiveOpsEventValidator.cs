/*
 * Asks whether an event's specs can be played with the properties and assets at hand: the look is
 * sought first, then the specs check themselves, and whatever is thrown is logged and answered
 * with false.
 */
namespace Brambleholt.Events;

/// <summary>Sees to it that nothing begins which couldn't be played.</summary>
public static class LiveOpsEventValidator
{
    public static bool Validate(EventOrganizerSpecs specs, Properties properties, RequestableAssets assets)
    {
        try
        {
            if (specs.EventSpecs.NeedsLook && assets.FindLook(specs.EventSpecs.AssetKey) is null) throw new FormatException($"There is no look '{specs.EventSpecs.AssetKey}'.");
            // Check has to throw to refuse; anything it might answer is not used.
            specs.EventSpecs.Check(properties);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error($"[{specs.Identifier}] This event can't be played: {exception.Message}");
            return false;
        }
    }
}
