/*
 * Gives the plain map behind a node typed getters and setters. Setters end in Put or PutNumber,
 * which leave an unchanged value alone and otherwise go through TreeChanges, so that a writer that
 * fails halfway can be taken back. Models are first asked by Write to serialize themselves, and
 * the map they answer with is hung into this one. Dates are kept as long and enums as int, so they
 * must be read with their own getters.
 */
using System.Runtime.CompilerServices;

namespace Brambleholt.Data;

/// <summary>
/// A node of the save tree: a typed view of a map from keys to values. It owns no copy, so two views of one map see the
/// same data. A value is read back as exactly the kind it was stored as; a missing key answers the default.
/// </summary>
public sealed partial class StorageDictionary(Dictionary<string, object?> storage)
{
    public StorageDictionary() : this(new Dictionary<string, object?>(StringComparer.Ordinal))
    {
    }

    /// <summary>
    /// The live map. What is changed through it directly reaches the tree, but TreeChanges doesn't
    /// hear of it and can't take it back.
    /// </summary>
    public Dictionary<string, object?> InternalDictionary => storage;

    public bool Contains(string key) => storage.ContainsKey(key);

    public void Remove(string key) => TreeChanges.Remove(storage, key);

    /// <summary>The child node under a key, made empty when there is none.</summary>
    public StorageDictionary GetStorageDict(string key) =>
        new((Dictionary<string, object?>)GetOrAdd(key, static () => new Dictionary<string, object?>(StringComparer.Ordinal)));

    public bool TryGetStorageDict(string key, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out StorageDictionary? storageDict)
    {
        // Asks first because GetStorageDict would add a missing node. A key that holds something
        // other than a map throws and doesn't answer false.
        storageDict = Contains(key) ? GetStorageDict(key) : null;
        return storageDict is not null;
    }

    /// <summary>What is no number (nobody saves one) is damaged, and would make whoever waits for it wait for ever.</summary>
    public T Get<T>(string key, T defaultValue)
    {
        // NaN fails both comparisons and so is caught along with the two infinities. This comes
        // before the check of the kind, so such a value answers the default whatever T is.
        if (!storage.TryGetValue(key, out var value) || value is double and not (> double.NegativeInfinity and < double.PositiveInfinity)
            || value is float and not (> float.NegativeInfinity and < float.PositiveInfinity)) return defaultValue;
        // Nothing is converted: an int 5 read as long throws, and so does a stored null. A field
        // that changes its type can't read its older saves without a migration.
        return value is T typed ? typed : throw WrongKind(key, value, typeof(T));
    }

    /// <summary>
    /// The overload picks the kind that is stored, and Get has to ask for the same one: Set(key, 5)
    /// stores an int, Set(key, 5L) a long.
    /// </summary>
    public void Set(string key, bool value) => PutNumber(key, value);

    public void Set(string key, char value) => PutNumber(key, value);

    public void Set(string key, sbyte value) => PutNumber(key, value);

    public void Set(string key, byte value) => PutNumber(key, value);

    public void Set(string key, short value) => PutNumber(key, value);

    public void Set(string key, ushort value) => PutNumber(key, value);

    public void Set(string key, int value) => PutNumber(key, value);

    public void Set(string key, uint value) => PutNumber(key, value);

    public void Set(string key, long value) => PutNumber(key, value);

    public void Set(string key, ulong value) => PutNumber(key, value);

    public void Set(string key, float value) => PutNumber(key, value);

    public void Set(string key, double value) => PutNumber(key, value);

    public void Set(string key, decimal value) => PutNumber(key, value);

    public void Set(string key, string value) => Put(key, value ?? throw Absent(key));

    /// <summary>
    /// Stores the node's own map, so later changes through that node show up here too.
    /// </summary>
    public void Set(string key, StorageDictionary node) => Put(key, node.InternalDictionary);

    public void Set(string key, IStorable value) => Put(key, Write(value));

    public void SetOrRemove(string key, string? value) => SetOrRemoveValue(key, value);

    public void SetOrRemove(string key, float? value) => SetOrRemoveNumber(key, value);

    public void SetOrRemove(string key, double? value) => SetOrRemoveNumber(key, value);

    public void SetOrRemove(string key, int? value) => SetOrRemoveNumber(key, value);

    public void SetOrRemove(string key, bool? value) => SetOrRemoveNumber(key, value);

    public void SetOrRemove(string key, DateTime? value) => SetOrRemoveNumber(key, value?.ToBinary());

    /// <summary>
    /// With remove set, the value isn't asked to serialize itself at all.
    /// </summary>
    public void SetOrRemove(string key, IStorable? value, bool remove = false) =>
        SetOrRemoveValue(key, remove || value is null ? null : Write(value));

    /// <summary>
    /// ToBinary packs the ticks and the DateTimeKind into one long, so a UTC time comes back as
    /// UTC.
    /// </summary>
    public void SetDateTime(string key, DateTime value) => PutNumber(key, value.ToBinary());

    public DateTime GetDateTime(string key, DateTime defaultValue) => GetNullableDateTime(key) ?? defaultValue;

    /// <summary>
    /// The 0L mainly tells Get to expect a long; a missing key has already been answered with null.
    /// </summary>
    public DateTime? GetNullableDateTime(string key) => Contains(key) ? ReadDateTime(Get(key, 0L)) : null;

    public void SetDateTimes(string key, IReadOnlyCollection<DateTime> values) =>
        SetCollection(key, values.Select(value => value.ToBinary()));

    public List<DateTime> GetDateTimes(string key) => GetList<long>(key).ConvertAll(ReadDateTime);

    public void SetEnum<T>(string key, T value) where T : struct, Enum => PutNumber(key, ToInt(value));

    public T GetEnum<T>(string key, T defaultValue) where T : struct, Enum => GetNullableEnum<T>(key) ?? defaultValue;

    public T? GetNullableEnum<T>(string key) where T : struct, Enum => Contains(key) ? ToEnum<T>(Get(key, 0)) : null;

    public void SetOrRemoveEnum<T>(string key, T? value) where T : struct, Enum =>
        SetOrRemove(key, value is { } present ? ToInt(present) : null);

    public void SetEnums<T>(string key, IEnumerable<T> values) where T : struct, Enum => SetCollection(key, values.Select(ToInt));

    public List<T> GetEnums<T>(string key) where T : struct, Enum => GetList<int>(key).ConvertAll(ToEnum<T>);

    private void Put(string key, object value)
    {
        // Lists and maps are compared by reference only: a newly built list replaces the old one
        // even when its items are equal. A map that is already here needs no entry, for changes
        // inside it are noted on their own.
        if (storage.TryGetValue(key, out var old) && (ReferenceEquals(old, value) || (value is string text && text == old as string))) return;
        TreeChanges.Set(storage, key, value);
    }

    /// <summary>Most numbers are as they were at the last save: those stay, and nothing is made for them.</summary>
    private void PutNumber<T>(string key, T value) where T : struct, IEquatable<T>
    {
        // The kind must match as well as the value: a long 5 replaces a stored int 5, because Get
        // would refuse the int.
        if (storage.TryGetValue(key, out var old) && old is T same && same.Equals(value)) return;
        TreeChanges.Set(storage, key, value);
    }

    /// <summary>
    /// A value that is no part lets its exception through, which fails the writer around it. A part
    /// catches its own: TrySerialize puts its node back, so the result needn't be looked at and the
    /// last good state is stored. What the part's Serialize returns isn't used, so it must write
    /// into its own Storage.
    /// </summary>
    private static Dictionary<string, object?> Write(IStorable value)
    {
        if (value is not IStorablePart part) return value.Serialize().InternalDictionary;
        part.TrySerialize();
        return part.Storage.InternalDictionary;
    }

    private void SetOrRemoveValue(string key, object? value)
    {
        if (value is null) Remove(key);
        else Put(key, value);
    }

    /// <summary>
    /// Stays generic so that PutNumber can compare without boxing the number.
    /// </summary>
    private void SetOrRemoveNumber<T>(string key, T? value) where T : struct, IEquatable<T>
    {
        if (value is { } number) PutNumber(key, number);
        else Remove(key);
    }

    /// <summary>The list or map under a key, a new one when there is none.</summary>
    private T GetOrAdd<T>(string key, Func<T> create) where T : class
    {
        // A read can therefore change the tree. The new container is hung in at once, so that what
        // is later written into it is saved. A stored null counts as the wrong kind, not as
        // missing.
        if (!storage.TryGetValue(key, out var value)) Put(key, value = create());
        return value as T ?? throw WrongKind(key, value, typeof(T));
    }

    /// <summary>A damaged number must not keep a park from loading: it is read as the earliest time.</summary>
    private static DateTime ReadDateTime(long stored)
    {
        try
        {
            return DateTime.FromBinary(stored);
        }
        catch (ArgumentException)
        {
            return default;
        }
    }

    /// <summary>
    /// Enums of four bytes keep their bits: 4294967295 of a uint enum is stored as -1, and ToEnum
    /// turns it back. Other sizes are converted, and a value beyond the range of int throws
    /// OverflowException.
    /// </summary>
    private static int ToInt<T>(T value) where T : struct, Enum =>
        Unsafe.SizeOf<T>() == sizeof(int) ? Unsafe.BitCast<T, int>(value) : Convert.ToInt32(value);

    /// <summary>
    /// Doesn't check that the enum defines the number: an unknown one comes back as a value without
    /// a name.
    /// </summary>
    private static T ToEnum<T>(int value) where T : struct, Enum => (T)Enum.ToObject(typeof(T), value);

    private static InvalidCastException WrongKind(string place, object? value, Type expected) =>
        new($"Found type '{value?.GetType().Name ?? "null"}' at {place}, but '{expected.Name}' was expected.");

    private static ArgumentException Absent(string place) => new($"'null' cannot be stored for '{place}'.");
}
