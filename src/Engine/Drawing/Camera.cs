namespace Engine.Drawing;

/// <summary>
/// Looks straight at its world from the front, without perspective. Cameras draw one after another in the order of their
/// <see cref="Depth"/>: the park's first, the interface's on top of it.
/// </summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> Active = [];

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float OrthographicSize { get; set; } = 5f;

    public int Depth { get; set; }

    public Layer Layers { get; set; } = Layer.All;

    /// <summary>The part of the screen or target that it fills, as fractions.</summary>
    public Rect Viewport { get; set; } = new(0f, 0f, 1f, 1f);

    /// <summary>Draws here instead of on the screen.</summary>
    public Target? Target { get; set; }

    /// <summary>What the picture is wiped with first; nothing for a camera that draws over others.</summary>
    public Color? Background { get; set; }

    /// <summary>Whatever has lists to draw on this camera adds itself here, in drawing order.</summary>
    public List<IDrawSource> Sources { get; } = [];

    public static IReadOnlyList<Camera> All => Active;

    public Rect PixelRect
    {
        get
        {
            var width = Target?.Width ?? Display.Width;
            var height = Target?.Height ?? Display.Height;
            return new Rect(Viewport.X * width, Viewport.Y * height, Viewport.Width * width, Viewport.Height * height);
        }
    }

    public float Aspect => PixelRect.Width / PixelRect.Height;

    public float PixelsPerUnit => PixelRect.Height / (OrthographicSize * 2f);

    /// <summary>The upright rectangle of the world that it sees.</summary>
    public Rect View
    {
        get
        {
            var position = Node.Position;
            var halfWidth = OrthographicSize * Aspect;
            return new Rect(position.X - halfWidth, position.Y - OrthographicSize, halfWidth * 2f, OrthographicSize * 2f);
        }
    }

    public Vector2 ScreenToWorld(Vector2 screen)
    {
        var pixels = PixelRect;
        var view = View;
        return view.Minimum + (screen - pixels.Minimum) / pixels.Size * view.Size;
    }

    public Vector2 WorldToScreen(Vector2 world)
    {
        var pixels = PixelRect;
        var view = View;
        return pixels.Minimum + (world - view.Minimum) / view.Size * pixels.Size;
    }

    protected override void OnEnable()
    {
        var index = Active.FindIndex(other => other.Depth > Depth);
        Active.Insert(index < 0 ? Active.Count : index, this);
    }

    protected override void OnDisable() => Active.Remove(this);
}

/// <summary>Something that knows what a camera sees of it.</summary>
public interface IDrawSource
{
    void Collect(Camera camera, DrawList list);
}
