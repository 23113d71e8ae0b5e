/*
 * Keeps one event of the player as a storage node and nothing besides. The constructor for a new
 * event fills the node, the one for a stored event takes over the node it is given, and Serialize
 * hands that node out again. Readable text is made from the node only when ToString is called.
 */
using System.Globalization;

namespace Brambleholt.Reporting;

/// <summary>Something that the player did. It never changes, so its node is written once, when it happens.</summary>
public sealed class GameEventSequenceStep : IStorable
{
    private const string EventNameStorageKey = "EventName";
    private const string EventParametersStorageKey = "EventParameters";
    private const string EventUTCTimeStorageKey = "EventUTCTime";
    private const string EventGameTimeStorageKey = "EventGameTime";

    private readonly StorageDictionary _storage;

    public GameEventSequenceStep(StorageDictionary storage) => _storage = storage;

    public GameEventSequenceStep(string eventName, IEnumerable<GameEventSequenceParameter> parameters, DateTime utcTime, double gameTime)
    {
        _storage = new StorageDictionary();
        _storage.Set(EventNameStorageKey, eventName);
        _storage.SetModels(EventParametersStorageKey, parameters);
        _storage.SetDateTime(EventUTCTimeStorageKey, utcTime);
        _storage.Set(EventGameTimeStorageKey, gameTime);
    }

    /// <summary>
    /// The node itself, not a copy: whoever changes it changes this step.
    /// </summary>
    public StorageDictionary Serialize() => _storage;

    public override string ToString()
    {
        var parameters = _storage.GetModels(EventParametersStorageKey, node => new GameEventSequenceParameter(node));
        // A game time of 12.34 is shown as 12.3, whatever the computer's language.
        var step = string.Create(
            CultureInfo.InvariantCulture,
            $"{_storage.Get(EventGameTimeStorageKey, 0.0):0.0} {_storage.GetDateTime(EventUTCTimeStorageKey, default):HH:mm:ss dd-MM-yyyy} {_storage.Get(EventNameStorageKey, "")}");
        // Only values appear after "Parameters:", since a parameter's own text leaves out its
        // name.
        return parameters.Count == 0 ? step : $"{step}\nParameters: {string.Join(", ", parameters)}";
    }
}
