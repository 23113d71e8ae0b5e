namespace Engine.Drawing;

/// <summary>The screen that everything is drawn on, as the host last told it. Without a window it has the design's size.</summary>
public static class Display
{
    public const int DesignWidth = 1280;
    public const int DesignHeight = 720;

    /// <summary>Pixels.</summary>
    public static int Width { get; private set; } = DesignWidth;

    public static int Height { get; private set; } = DesignHeight;

    public static float Dpi { get; private set; } = 96f;

    /// <summary>The part without notches and round corners, in pixels. Windows have none.</summary>
    public static Rect SafeArea { get; set; } = new(0f, 0f, DesignWidth, DesignHeight);

    /// <summary>Pictures that have been looked for and will show a moment later.</summary>
    public static int AwaitedPictures { get; set; }

    public static event Action? Resized;

    public static void Set(int width, int height, float dpi)
    {
        Dpi = dpi > 0f ? dpi : 96f;
        if (width == Width && height == Height) return;
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        SafeArea = new Rect(0f, 0f, Width, Height);
        Listeners.Tell(Resized);
    }

    internal static void Reset()
    {
        Resized = null;
        AwaitedPictures = 0;
        Set(DesignWidth, DesignHeight, 96f);
    }
}
