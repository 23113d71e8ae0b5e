namespace Brambleholt.Reporting;

public sealed class GameEventSequenceProperties
{
    public GameEventSequenceProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("gameEventSequence");
        SequenceSendIntervalMinutes = section.GetProperty<int>("sendIntervalGameTimeMinutes");
        TotalSequenceCap = section.GetProperty<int>("totalSequenceCap");
    }

    /// <summary>Minutes of play in a sequence.</summary>
    public int SequenceSendIntervalMinutes { get; }

    /// <summary>Sequences in the whole life of a park.</summary>
    public int TotalSequenceCap { get; }
}
