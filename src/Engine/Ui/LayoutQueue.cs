namespace Engine.Ui;

/// <summary>Boxes whose size or content changed since the last layout.</summary>
internal static class LayoutQueue
{
    private static readonly HashSet<Box> Changed = [];

    public static void Add(Box box)
    {
        if (box.Node.InScene) Changed.Add(box);
    }

    public static void Clear() => Changed.Clear();

    /// <summary>Tells every component below a changed box whose own box got another size.</summary>
    public static void Run()
    {
        // Whoever hears of a new size may change others; a ring of them must not hold up the frame.
        for (var pass = 0; pass < 8 && Changed.Count > 0; pass++)
        {
            var boxes = Changed.ToArray();
            Changed.Clear();
            foreach (var box in boxes)
                if (box.Node.InScene) TellSizes(box);
        }
    }

    private static void TellSizes(Box box)
    {
        var size = box.Size;
        if (size == box.ToldSize) return;
        box.ToldSize = size;
        for (var i = 0; i < box.Node.Components.Count; i++) box.Node.Components[i].TellBoxChanged();
        for (var i = 0; i < box.Node.Children.Count; i++)
            if (box.Node.Children[i].Box is { } child) TellSizes(child);
    }
}
