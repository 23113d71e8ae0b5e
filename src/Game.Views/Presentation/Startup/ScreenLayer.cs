namespace Brambleholt.Presentation;

/// <summary>A layer of interface that fills the screen, with the camera that sees it.</summary>
public static class ScreenLayer
{
    /// <summary>Greater depths lie on top.</summary>
    public static Node Add(Node root, string name, int depth)
    {
        var camera = new Camera { Depth = depth };
        camera.Sources.Add(UiScreens.Instance);
        root.Add(new Node($"{name} camera", camera));
        var layer = new Node(name, new Canvas { Camera = camera }, new OMBCanvasScaler());
        root.Add(layer);
        return layer;
    }
}
