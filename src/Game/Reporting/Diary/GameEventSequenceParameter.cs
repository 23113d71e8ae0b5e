/*
 * Keeps one detail of a step as two texts, a name and a value, and turns them into a storage node
 * and back. The typed constructors make the text first and pass it to the primary one, so a
 * restored parameter no longer knows whether it was a number, a flag or a member of an
 * enumeration.
 */
using System.Globalization;

namespace Brambleholt.Reporting;

/// <summary>Something more about a step, always as text.</summary>
public sealed class GameEventSequenceParameter(string parameterName, string parameterValueString) : IStorable
{
    private const string ParameterNameStorageKey = "ParameterName";
    private const string ParameterValueStringStorageKey = "ParameterValueString";

    public GameEventSequenceParameter(string parameterName, Enum value) : this(parameterName, value.ToString())
    {
    }

    /// <summary>
    /// The invariant culture keeps stored numbers alike whatever the computer's language: -5
    /// becomes "-5".
    /// </summary>
    public GameEventSequenceParameter(string parameterName, long value) : this(parameterName, value.ToString(CultureInfo.InvariantCulture))
    {
    }

    public GameEventSequenceParameter(string parameterName, bool value) : this(parameterName, value ? bool.TrueString : bool.FalseString)
    {
    }

    public GameEventSequenceParameter(StorageDictionary storage)
        : this(storage.Get(ParameterNameStorageKey, ""), storage.Get(ParameterValueStringStorageKey, ""))
    {
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(ParameterNameStorageKey, parameterName);
        storage.Set(ParameterValueStringStorageKey, parameterValueString);
        return storage;
    }

    /// <summary>
    /// The value alone; a step joins these texts for its parameter line.
    /// </summary>
    public override string ToString() => parameterValueString;
}
