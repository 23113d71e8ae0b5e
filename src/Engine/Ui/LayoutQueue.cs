namespace Engine.Ui;

/// <summary>
/// Boxes whose size or content changed since the last layout. Once a frame whatever arranges them works again, all widths
/// before all heights, and components hear of boxes that got another size.
/// </summary>
internal static class LayoutQueue
{
    /// <summary>Whoever hears of a new size may change others; a ring of them must not hold up the frame.</summary>
    private const int MostPasses = 8;

    private static readonly HashSet<Box> Changed = [];
    private static readonly HashSet<Node> Roots = [];
    private static readonly List<Box> Pass = [];
    private static readonly HashSet<Box> Moved = [];
    private static bool _isArranging;
    private static int _steps;

    /// <summary>Another number for each tree and axis that is arranged, and 0 between. Until it changes, nobody asks for another size.</summary>
    public static int Step => _isArranging ? _steps : 0;

    public static void Add(Box box)
    {
        if (!box.Node.InScene) return;
        if (_isArranging) Moved.Add(box);
        else Changed.Add(box);
    }

    public static void Clear()
    {
        Changed.Clear();
        Moved.Clear();
    }

    public static void Run()
    {
        for (var pass = 0; pass < MostPasses && Changed.Count > 0; pass++)
        {
            Pass.Clear();
            Pass.AddRange(Changed);
            Changed.Clear();
            Roots.Clear();
            foreach (var box in Pass)
                if (box.Node.InScene && FindRoot(box.Node) is { } root) Roots.Add(root);

            _isArranging = true;
            foreach (var root in Roots)
            {
                _steps++;
                Arrange(root, Axis.Horizontal);
                _steps++;
                Arrange(root, Axis.Vertical);
            }

            _isArranging = false;
            Pass.AddRange(Moved);
            Moved.Clear();
            foreach (var box in Pass)
                if (box.Node.InScene) TellSizes(box);
        }
    }

    /// <summary>The highest node without a gap above that arranges something; a change below may need it all anew.</summary>
    private static Node? FindRoot(Node node)
    {
        var root = HasController(node) ? node : null;
        for (var above = node.Parent; above?.Box is not null && HasController(above); above = above.Parent) root = above;
        return root;
    }

    private static bool HasController(Node node)
    {
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ILayoutController && node.Components[i].Enabled) return true;
        return false;
    }

    private static void Arrange(Node node, Axis axis)
    {
        if (!node.Active || node.Box is null) return;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ILayoutController controller && node.Components[i].Enabled) Arrange(controller, axis);
        for (var i = 0; i < node.Children.Count; i++) Arrange(node.Children[i], axis);
    }

    private static void Arrange(ILayoutController controller, Axis axis)
    {
        try
        {
            controller.Arrange(axis);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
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
