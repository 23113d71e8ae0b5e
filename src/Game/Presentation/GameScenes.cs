namespace Brambleholt.Presentation;

/// <summary>Every scene of the game by name, and how it is built.</summary>
public static class GameScenes
{
    public const string First = "First";

    private static readonly TextStyle TitleStyle = new("Title")
    {
        Fill = Color.Hex("FFF6D8"),
        Outline = Color.Hex("5B3A1E"),
        OutlineWidth = 0.08f,
        Shadow = Color.Hex("00000055"),
        ShadowOffset = new Vector2(0f, -0.06f),
    };

    /// <summary>The program calls it once, before it loads <see cref="First"/>.</summary>
    public static void Register() => Stage.Register(First, BuildFirst);

    private static void BuildFirst(Node root)
    {
        var camera = new Camera { Background = Color.Hex("8CCB6E") };
        camera.Sources.Add(UiScreens.Instance);
        root.Add(new Node("Camera", camera));
        root.Add(new Node("Title", new Canvas { Camera = camera }, new CanvasFit())
        {
            new Node("Name", new Label { Text = "Brambleholt", FontSize = 120f, Style = TitleStyle }),
        });
    }
}
