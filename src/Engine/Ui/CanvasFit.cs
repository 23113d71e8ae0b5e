namespace Engine.Ui;

/// <summary>Scales a screen-filling canvas so that the design fits whatever the window's shape.</summary>
public class CanvasFit : Component
{
    /// <summary>0 keeps the design's width, 1 its height; in between a mix.</summary>
    public float MatchWidthOrHeight { get; set; } = 0.5f;

    public Vector2 DesignSize { get; set; } = new(Display.DesignWidth, Display.DesignHeight);

    protected override void OnEnable()
    {
        Display.Resized += Apply;
        Apply();
    }

    protected override void OnDisable() => Display.Resized -= Apply;

    protected virtual float ScaleFactor
    {
        get
        {
            var width = MathF.Log2(Display.Width / DesignSize.X);
            var height = MathF.Log2(Display.Height / DesignSize.Y);
            return MathF.Pow(2f, width + (height - width) * MatchWidthOrHeight);
        }
    }

    public void Apply()
    {
        if (Node.Get<Canvas>() is { } canvas) canvas.ScaleFactor = ScaleFactor;
    }
}
