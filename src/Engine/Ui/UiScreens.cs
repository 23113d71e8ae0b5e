/*
 * Keeps the canvases and hands their visible graphics to a camera's draw list, lowest first.
 * Adding or removing a canvas, or calling TreeChanged, only sets a flag; the next reading of All
 * walks the trees again. Visit writes graphics to Entries in tree order and cuts them into groups,
 * one for each unbroken run under a canvas, and Flatten sorts the groups and copies their runs to
 * Sorted. All of this state is static and used without locks.
 */
using System.Runtime.InteropServices;

namespace Engine.Ui;

/// <summary>
/// All canvases of the interface in painting order. Their trees are flattened into one list, which is made anew only after
/// something in them came, went, or moved to another place in the order.
/// </summary>
public sealed class UiScreens : IDrawSource
{
    /// <summary>A graphic with whatever above it decides how it shows.</summary>
    internal readonly record struct Entry(Graphic Graphic, Canvas Canvas, Camera? Camera, Fade? Fade, BoxClip? Clip, ShapeClip? Shape);

    /// <param name="Depth">Of the camera: whatever it shows lies over the pictures of lower ones.</param>
    private readonly record struct Group(int Depth, int Order, int Age, int First, int Count);

    private static readonly List<Canvas> Canvases = [];
    private static readonly List<Entry> Entries = [];
    private static readonly List<Entry> Sorted = [];
    private static readonly List<Group> Groups = [];
    /// <summary>
    /// Age makes each key unique. List.Sort does not keep the order of equal items, so without it
    /// canvases of the same order could change places.
    /// </summary>
    private static readonly Comparison<Group> ByOrder =
        static (a, b) => (a.Depth, a.Order, a.Age).CompareTo((b.Depth, b.Order, b.Age));

    private static bool _isStale = true;

    public static UiScreens Instance { get; } = new();

    private UiScreens()
    {
    }

    /// <summary>In painting order: what comes later lies on top.</summary>
    internal static ReadOnlySpan<Entry> All
    {
        get
        {
            // A tree change during a walk over the span only sets the flag, so that walk ends on
            // the old list and the next reading gets the new one.
            if (_isStale) Flatten();
            return CollectionsMarshal.AsSpan(Sorted);
        }
    }

    public void Collect(Camera camera, DrawList list)
    {
        foreach (ref readonly var entry in All)
        {
            var graphic = entry.Graphic;
            // The list holds the graphics for all cameras, so each call picks out its own.
            if (entry.Camera != camera || !graphic.IsRunning) continue;
            var opacity = entry.Fade?.TotalOpacity ?? 1f;
            var tint = graphic.Tint;
            // Tested before the pen is fetched, so an unseen graphic costs no new quads. A tint of
            // 0.5 under a fade of 0.004 is just left out.
            if (tint.A * opacity <= 0.002f) continue;
            var pen = graphic.UpToDatePen;
            if (pen.VertexCount == 0) continue;
            list.Add(new DrawItem(pen, graphic.Node.World, graphic.Material, tint with { A = tint.A * opacity })
            {
                RestScale = graphic.HasMovingQuads ? 0f : entry.Canvas.RestScale,
                WorldScale = entry.Canvas.WorldScale,
                Clip = graphic.Maskable ? entry.Clip?.WorldRect : null,
                Mask = graphic.Maskable ? entry.Shape?.WorldMask : null,
            });
        }
    }

    internal static void TreeChanged() => _isStale = true;

    internal static void Add(Canvas canvas)
    {
        Canvases.Add(canvas);
        _isStale = true;
    }

    internal static void Remove(Canvas canvas)
    {
        Canvases.Remove(canvas);
        _isStale = true;
    }

    internal static void Clear()
    {
        Canvases.Clear();
        Entries.Clear();
        Sorted.Clear();
        _isStale = true;
    }

    private static void Flatten()
    {
        _isStale = false;
        Entries.Clear();
        Groups.Clear();
        Sorted.Clear();
        // Nested canvases are reached through the tree of their root; starting from them as well
        // would list their graphics twice.
        foreach (var canvas in Canvases)
            if (canvas.IsRoot) Visit(canvas.Node, canvas, canvas.Camera, null, null, null);
        Groups.Sort(ByOrder);
        var entries = CollectionsMarshal.AsSpan(Entries);
        foreach (var group in Groups)
            for (var i = 0; i < group.Count; i++) Sorted.Add(entries[group.First + i]);
    }

    /// <summary>A nested canvas starts a group of its own, and what follows it in its parent another.</summary>
    private static void Visit(Node node, Canvas canvas, Camera? camera, Fade? fade, BoxClip? clip, ShapeClip? shape)
    {
        if (!node.ActiveInTree) return;
        var outer = canvas;
        // Settles the canvas, fade and clips of this node before its graphics are added below, so
        // they count even for a graphic that stands ahead of them among the components. Fades and
        // box clips are linked to the one above through Above, while a shape clip takes the place
        // of the outer one.
        for (var i = 0; i < node.Components.Count; i++)
        {
            switch (node.Components[i])
            {
                case Canvas { Enabled: true } own:
                    canvas = own;
                    break;
                case Fade { Enabled: true } own:
                    own.Above = own.IgnoresParents ? null : fade;
                    fade = own;
                    break;
                case BoxClip { Enabled: true } own:
                    own.Above = clip;
                    clip = own;
                    break;
                case ShapeClip { Enabled: true } own:
                    shape = own;
                    break;
            }
        }

        // A root canvas is passed in as its own outer one, so the comparison alone would miss it
        // and its graphics would join the group of the tree before.
        if (Groups.Count == 0 || canvas != outer || canvas.Node == node) StartGroup(canvas, camera);
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Graphic { Enabled: true } graphic) Append(new Entry(graphic, canvas, camera, fade, clip, shape));
        for (var i = 0; i < node.Children.Count; i++) Visit(node.Children[i], canvas, camera, fade, clip, shape);
        // Say a root of order 0 holds a graphic, a nested canvas of order 5 with another, and a
        // third graphic. That makes groups of order 0, 5 and 0, and the third is painted before
        // the second.
        if (canvas != outer) StartGroup(outer, camera);
    }

    private static void StartGroup(Canvas canvas, Camera? camera) =>
        Groups.Add(new Group(camera?.Depth ?? 0, canvas.SortingOrder, Groups.Count, Entries.Count, 0));

    private static void Append(in Entry entry)
    {
        Entries.Add(entry);
        // Visit has started a group before any graphic arrives, so there is a last one. It is a
        // readonly struct inside a list, hence replaced through a reference.
        ref var group = ref CollectionsMarshal.AsSpan(Groups)[^1];
        group = group with { Count = group.Count + 1 };
    }
}
