/*
 * Answers what a screen point touches by walking the drawn interface entries from last to first,
 * and turns to the world's shapes only when no graphic was hit. Each step converts the screen
 * point through the camera of the entry or of the world, then tests it in the node's own
 * coordinates. The counting of controls walks the same entries in the same order, but compares
 * screen rectangles instead of points.
 */
namespace Engine.Touch;

/// <summary>Finds what lies under a point of the screen: the interface from its top down, then the world.</summary>
public static class Picker
{
    /// <summary>The camera whose world can be touched, and which layers of it.</summary>
    public static Camera? WorldCamera { get; set; }

    public static Layer WorldLayers { get; set; } = Layer.All;

    public static bool WorldEnabled { get; set; } = true;

    public static Hit Pick(Vector2 screen)
    {
        var hit = PickInterface(screen);
        return hit.Node is not null ? hit : PickWorld(screen, WorldLayers);
    }

    /// <param name="behind">What this canvas holds is looked through.</param>
    public static Hit PickInterface(Vector2 screen, Canvas? behind = null)
    {
        // Entries are read from the end, so a later one wins over an earlier one at the same
        // point.
        var entries = UiScreens.All;
        for (var i = entries.Length - 1; i >= 0; i--)
        {
            ref readonly var entry = ref entries[i];
            var graphic = entry.Graphic;
            if (!graphic.Touchable || !graphic.IsRunning || !entry.Canvas.TakesTouches || entry.Canvas == behind || entry.Camera is not { } camera) continue;
            // The cheap tests on flags and fades come first; the point is converted only for
            // graphics that pass them.
            if (!BlocksTouches(entry.Fade)) continue;
            var world = camera.ScreenToWorld(screen);
            // A clip cuts off touches as well as drawing, but only for graphics that are maskable.
            if (entry.Clip is { } clip && graphic.Maskable && !clip.WorldRect.Contains(world)) continue;
            if (!graphic.Node.TryToLocal(new Vector3(world, graphic.Node.Position.Z), out var local)) continue;
            var point = new Vector2(local.X, local.Y);
            // The box, the graphic's own test and the filters beside it must all agree; otherwise
            // the search goes on to what lies underneath.
            if (graphic.Box.Rect.Contains(point) && graphic.IsHit(point) && PassesFilters(graphic.Node, world))
                return new Hit(graphic.Node, new Vector3(world, 0f), camera, IsInterface: true);
        }

        return Hit.Nothing;
    }

    public static Hit PickWorld(Vector2 screen, Layer layers)
    {
        if (WorldCamera is not { Alive: true } camera || !WorldEnabled) return Hit.Nothing;
        var point = camera.ScreenToWorld(screen);
        // Keeps the best shape so far and whether it shows at the point, because showing counts
        // for more than drawing order.
        var (best, isBestSeen) = ((Shape?)null, false);
        foreach (var shape in Shape.All)
        {
            if (!shape.Node.Layer.Overlaps(layers) || !shape.Contains(point)) continue;
            var isSeen = shape.IsSeenAt(point);
            // A shape that shows beats one that doesn't, whatever their order: order 3 that shows
            // wins over order 9 that doesn't. Between equals the higher order wins, and on a tie
            // the one later in the list.
            if (best is null || (isSeen == isBestSeen ? shape.Order >= best.Order : isSeen)) (best, isBestSeen) = (shape, isSeen);
        }

        // A miss still carries the camera and the world point, so a caller can tell where the
        // empty ground was touched.
        return best is null ? Hit.Nothing with { Camera = camera, Position = new Vector3(point, 0f) }
            : new Hit(best.Node, new Vector3(point, 0f), camera, IsInterface: false);
    }

    /// <summary>How many things to be touched show within a part of the screen, such as buttons, and how many signs of the world.</summary>
    /// <param name="except">Whatever lies below this point doesn't count.</param>
    /// <param name="above">Neither does what this canvas holds.</param>
    public static (int Controls, int Signs) CountControls(Rect screen, Vector2 except, Canvas above)
    {
        var entries = UiScreens.All;
        var (controls, signs) = (0, 0);
        for (var i = entries.Length - 1; i >= 0; i--)
        {
            ref readonly var entry = ref entries[i];
            var graphic = entry.Graphic;
            if (!graphic.Touchable || !graphic.IsRunning || entry.Canvas == above || entry.Camera is not { } camera || !BlocksTouches(entry.Fade)) continue;
            var world = ToWorld(graphic.Box);
            // A maskable graphic counts only with the part its clip leaves.
            var bounds = ToScreen(entry.Clip is { } clip && graphic.Maskable ? world.Intersect(clip.WorldRect) : world, camera);
            if (!bounds.Overlaps(screen)) continue;
            // Graphics without a control, and background buttons, are never counted. One that
            // covers the whole rectangle ends the count, because the entries still to come lie
            // behind it.
            if (graphic.Node.Get<Control>() is null or Button { IsBackground: true })
            {
                // A window hides what lies behind it.
                if (bounds.Contains(screen.Minimum) && bounds.Contains(screen.Maximum)) return (controls, signs);
            }
            else if (!bounds.Contains(except))
            {
                if (entry.Canvas.IsInWorld) signs++;
                else controls++;
            }
        }

        return (controls, signs);
    }

    private static Rect ToWorld(Box box)
    {
        // Only two opposite corners are transformed, and the rectangle is spanned between them.
        var (from, to) = (Vector2.Transform(box.Rect.Minimum, box.Node.World), Vector2.Transform(box.Rect.Maximum, box.Node.World));
        return Rect.FromEdges(from.X, from.Y, to.X, to.Y);
    }

    private static Rect ToScreen(Rect world, Camera camera)
    {
        var (from, to) = (camera.WorldToScreen(world.Minimum), camera.WorldToScreen(world.Maximum));
        return Rect.FromEdges(from.X, from.Y, to.X, to.Y);
    }

    private static bool PassesFilters(Node node, Vector2 world)
    {
        // Every filter on the node can refuse the point; a node without filters accepts it.
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is IHitFilter filter && !filter.IsHit(world)) return false;
        return true;
    }

    private static bool BlocksTouches(Fade? fade)
    {
        // A single fade in the chain that doesn't block touches is enough to let them through. No
        // fade at all means the graphic blocks.
        for (; fade is not null; fade = fade.Above)
            if (!fade.BlocksTouches) return false;
        return true;
    }
}
