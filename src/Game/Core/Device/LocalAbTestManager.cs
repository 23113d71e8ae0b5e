/*
 * Gives a player one value of a test and remembers it by the test's id. The manager looks for an
 * earlier draw first, then draws if the test is running, and otherwise hands out the control
 * value. The properties class knows the dates and values and turns a value into text and back,
 * since draws are stored as text. A new draw is only in memory until Serialize.
 */
using System.Globalization;

namespace Brambleholt.Core;

/// <summary>One draw of a test, kept for ever.</summary>
public sealed record LocalAbTest(int Id, string Group, string Value) : IStorable
{
    public LocalAbTest(StorageDictionary storage)
        : this(storage.Get(nameof(Id), -1), storage.Get(nameof(Group), "?"), storage.Get(nameof(Value), ""))
    {
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(nameof(Id), Id);
        storage.Set(nameof(Group), Group);
        storage.Set(nameof(Value), Value);
        return storage;
    }

    /// <summary>
    /// Id 12 and group "B" give "12B".
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Id}{Group}");
}

/// <summary>A value that differs between groups of players for a while. The first is the one that everybody else has.</summary>
public abstract class LocalAbTestProperties<T>(IPropertyDictionary properties)
{
    public int TestId { get; } = properties.GetProperty<int>("testId");

    public DateTime StartDate { get; } = properties.GetProperty<DateTime>("startDate");

    public DateTime EndDate { get; } = properties.GetProperty<DateTime>("endDate");

    public IReadOnlyList<T> AbValues { get; } = properties.GetPropertyList<T>("abValues");

    /// <summary>
    /// The start belongs to the test and the end doesn't. The clock is read once, so both
    /// comparisons look at the same moment.
    /// </summary>
    public bool IsActive => AntiCheatDateTime.UtcNow is var now && now >= StartDate && now < EndDate;

    /// <summary>
    /// Needs at least one entry in AbValues.
    /// </summary>
    public T GetControlValue() => AbValues[0];

    public T GetAbValue(out string group)
    {
        var index = Rng.Range(0, AbValues.Count);
        // Index 0 becomes "A", 1 "B" and 2 "C", so group A is the one with the control value.
        group = ((char)('A' + index)).ToString();
        return AbValues[index];
    }

    /// <summary>
    /// StringToValue must be able to read what this writes, because later calls get the drawn value
    /// only from that text.
    /// </summary>
    public abstract string ValueToString(T value);

    public abstract T StringToValue(string text);
}

/// <summary>Draws a player's group the first time that a running test is asked for, and sticks to it.</summary>
public sealed class LocalAbTestManager(StorageDictionary storage) : IStorable
{
    private const string LocalAbTestsStorageKey = "LocalAbTests";

    private readonly List<LocalAbTest> _localAbTests = storage.GetModels(LocalAbTestsStorageKey, node => new LocalAbTest(node));

    public T GetValue<T>(LocalAbTestProperties<T> properties)
    {
        // An earlier draw counts more than the dates: it still holds after the test has ended, and
        // even if AbValues has changed since.
        if (GetLocalAbTest(properties) is { } drawn) return properties.StringToValue(drawn.Value);
        // Nothing is recorded here, so a player who asks too early can still be drawn once the
        // test runs.
        if (!properties.IsActive) return properties.GetControlValue();
        var value = properties.GetAbValue(out var group);
        _localAbTests.Add(new LocalAbTest(properties.TestId, group, properties.ValueToString(value)));
        return value;
    }

    /// <summary>
    /// Null if the player hasn't been drawn; asking this way never causes a draw.
    /// </summary>
    public LocalAbTest? GetLocalAbTest<T>(LocalAbTestProperties<T> properties) => _localAbTests.Find(test => test.Id == properties.TestId);

    public StorageDictionary Serialize()
    {
        storage.SetModels(LocalAbTestsStorageKey, _localAbTests);
        return storage;
    }
}
