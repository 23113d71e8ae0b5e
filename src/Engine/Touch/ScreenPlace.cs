namespace Engine.Touch;

/// <summary>Finds what the player sees by its name or its words, and where on the screen it is.</summary>
public static class ScreenPlace
{
    /// <summary>The middle of a node in pixels; nothing when it can't be seen.</summary>
    public static Vector2? Of(Node node)
    {
        if (!node.ActiveInTree) return null;
        if (node.Box is { } box)
        {
            foreach (var canvas in CanvasesAbove(node))
            {
                if (canvas.Camera is not { } camera) continue;
                var middle = node.ToWorld(new Vector3(box.Rect.Center, 0f));
                return camera.WorldToScreen(new Vector2(middle.X, middle.Y));
            }
        }

        if (Picker.WorldCamera is not { Alive: true } world) return null;
        var place = node.GetBelow<Drawn>()?.Bounds.Center ?? new Vector2(node.Position.X, node.Position.Y);
        return world.WorldToScreen(place);
    }

    /// <summary>The active node of a name that is drawn last; several names may lead there, as "Shop/Close".</summary>
    public static Node? FindNode(string path)
    {
        var names = path.Split('/');
        Node? found = null;
        foreach (var root in Roots) Search(root, names, 0, ref found);
        return found;
    }

    /// <summary>The label whose text holds the words and that is drawn last.</summary>
    public static Label? FindText(string words)
    {
        Label? found = null;
        foreach (ref readonly var entry in UiScreens.All)
        {
            if (entry.Graphic is Label { IsRunning: true } label && (entry.Fade?.TotalOpacity ?? 1f) > 0.01f
                && label.Text.Contains(words, StringComparison.OrdinalIgnoreCase)) found = label;
        }

        return found;
    }

    private static IEnumerable<Node> Roots => Stage.Loaded.Select(scene => scene.Root).Prepend(Stage.Kept);

    private static IEnumerable<Canvas> CanvasesAbove(Node node)
    {
        for (var above = node; above is not null; above = above.Parent)
            if (above.Get<Canvas>() is { } canvas) yield return canvas;
    }

    private static void Search(Node node, string[] names, int matched, ref Node? found)
    {
        if (!node.ActiveInTree) return;
        if (node.Name == names[matched] && ++matched == names.Length)
        {
            found = node;
            matched = 0;
        }

        foreach (var child in node.Children) Search(child, names, matched, ref found);
    }
}
