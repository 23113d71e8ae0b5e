using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Data;

/// <summary>
/// Remembers what is replaced in the tree while something writes itself there. If it fails on the way, its node is put back
/// as it last was: whatever can't be saved never keeps the rest of the park from the disk, and is never saved by halves. Each thread
/// has its own tree in hand: a friend's park is drawn while the player's is saved.
/// </summary>
internal static class TreeChanges
{
    [ThreadStatic]
    private static List<Change>? _replaced;

    [ThreadStatic]
    private static int _writers;

    private static List<Change> Replaced => _replaced ??= [];

    public static void Set(Dictionary<string, object?> map, string key, object? value)
    {
        if (_writers > 0) Replaced.Add(new Change(map, key, map.TryGetValue(key, out var old), old));
        map[key] = value;
    }

    public static void Remove(Dictionary<string, object?> map, string key)
    {
        if (map.Remove(key, out var old) && _writers > 0) Replaced.Add(new Change(map, key, WasThere: true, old));
    }

    /// <summary>Parts that wrote themselves within this one stay written: each makes sense alone.</summary>
    [SuppressMessage("Design", "CA1031", Justification = "Whatever is wrong with one part, the others are saved.")]
    public static bool TryWrite<T>(T writer, Action<T> write) where T : notnull
    {
        var start = Replaced.Count;
        _writers++;
        try
        {
            write(writer);
            return true;
        }
        catch (Exception exception)
        {
            for (var i = Replaced.Count - 1; i >= start; i--) Replaced[i].TakeBack();
            Log.Error($"{writer.GetType().Name} '{writer}' can't be saved and stays as it last was: {exception}");
            return false;
        }
        finally
        {
            _writers--;
            Replaced.RemoveRange(start, Replaced.Count - start);
        }
    }

    private readonly record struct Change(Dictionary<string, object?> Map, string Key, bool WasThere, object? Old)
    {
        public void TakeBack()
        {
            if (WasThere) Map[Key] = Old;
            else Map.Remove(Key);
        }
    }
}
