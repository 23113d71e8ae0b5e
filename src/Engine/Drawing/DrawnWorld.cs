/*
 * Keeps enabled Drawn components in an unordered list and fills a camera's DrawList from it. Their
 * OnEnable and OnDisable call Add and Remove, and Slot holds each one's index here, or -1 outside.
 * Collect filters by camera, sorts by SortKey and emits the items. Its two static buffers serve
 * every call, so calls must not overlap.
 */
namespace Engine.Drawing;

/// <summary>Everything drawn in the world; a camera takes from it what it can see, sorted.</summary>
public sealed class DrawnWorld : IDrawSource
{
    private static readonly List<Drawn> Members = [];

    private static ulong[] _keys = new ulong[256];
    private static Drawn[] _seen = new Drawn[256];

    public static DrawnWorld Instance { get; } = new();

    private DrawnWorld()
    {
    }

    internal static void Add(Drawn drawn)
    {
        if (drawn.Slot >= 0) return;
        drawn.Slot = Members.Count;
        Members.Add(drawn);
    }

    internal static void Remove(Drawn drawn)
    {
        if (drawn.Slot < 0) return;
        // The last member fills the gap, which spares a search and shifting. Slot becomes -1 only
        // at the end, because drawn may itself be last.
        var last = Members[^1];
        Members[drawn.Slot] = last;
        last.Slot = drawn.Slot;
        Members.RemoveAt(Members.Count - 1);
        drawn.Slot = -1;
    }

    internal static void Clear()
    {
        foreach (var drawn in Members) drawn.Slot = -1;
        Members.Clear();
        Array.Clear(_seen);
    }

    public void Collect(Camera camera, DrawList list)
    {
        var view = camera.View;
        var layers = camera.Layers;
        if (_keys.Length < Members.Count)
        {
            _keys = new ulong[Members.Count * 2];
            _seen = new Drawn[Members.Count * 2];
        }

        var count = 0;
        foreach (var drawn in Members)
        {
            // Zero opacity hides a thing unless its look is AddColor.
            if (!drawn.Node.Layer.Overlaps(layers) || drawn.Color.A <= 0f && drawn.Material.Look != Look.AddColor || !drawn.Bounds.Overlaps(view)) continue;
            drawn.SeenFrame = Clock.Frame;
            _keys[count] = drawn.SortKey;
            _seen[count++] = drawn;
        }

        // Entries from count onwards may be left from earlier calls.
        Array.Sort(_keys, _seen, 0, count);
        for (var i = 0; i < count; i++)
        {
            var drawn = _seen[i];
            list.Add(new DrawItem(drawn.Shape, drawn.Node.World, drawn.Material, drawn.Color * drawn.Material.Color) { Special = drawn.Special });
        }
    }
}
