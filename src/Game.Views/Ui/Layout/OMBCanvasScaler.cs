namespace Brambleholt.Ui;

/// <summary>
/// Scales a screen's interface with the screen. Beyond a certain size in inches it grows more slowly: who has a large
/// screen wants to see more of the park, not larger buttons.
/// </summary>
public sealed class OMBCanvasScaler : CanvasFit
{
    public enum ScaleMode
    {
        ConstantPixelSize = 0,
        ScaleWithScreenSize = 1,
        ConstantPhysicalSize = 2,
        ScaleWithDPIScreenSize = 99,
    }

    public OMBCanvasScaler() => MatchWidthOrHeight = 1f;

    public ScaleMode UIScaleMode { get; init; } = ScaleMode.ScaleWithDPIScreenSize;

    public float ReferenceDPI { get; init; } = 96f;

    /// <summary>Of the modes that don't look at the screen's size.</summary>
    public float FixedScaleFactor { get; init; } = 1f;

    public float LargeScreenThresholdInches { get; init; } = 2.69f;

    /// <summary>How much smaller for each further inch.</summary>
    public float LargeScreenDampeningFactor { get; init; } = 0.025f;

    public float MinimumCanvasScale { get; init; } = 0.25f;

    /// <summary>
    /// What a large screen leaves of the interface at least. Many a fine screen doesn't tell how fine it is, and so counts as
    /// one that fills a wall.
    /// </summary>
    public float MinimumLargeScreenShare { get; init; } = 0.75f;

    protected override float ScaleFactor => UIScaleMode switch
    {
        ScaleMode.ConstantPixelSize => FixedScaleFactor,
        ScaleMode.ConstantPhysicalSize => Display.Dpi / ReferenceDPI * FixedScaleFactor,
        ScaleMode.ScaleWithDPIScreenSize => Math.Max(MinimumCanvasScale, base.ScaleFactor * LargeScreenDampening),
        _ => base.ScaleFactor,
    };

    private float LargeScreenDampening
    {
        get
        {
            var inches = Maths.Lerp(Display.Width, Display.Height, MatchWidthOrHeight) / Display.Dpi;
            return Math.Max(MinimumLargeScreenShare, 1f - Math.Max(0f, inches - LargeScreenThresholdInches) * LargeScreenDampeningFactor);
        }
    }
}
