namespace Brambleholt.Ui;

/// <summary>Below an aspect ratio, how far a canvas follows the screen's width (0) or its height (1).</summary>
public readonly record struct MatchWidthOrHeightOverrideSettings(float AspectRatioLimit, float MatchWidthOrHeightValue)
{
    /// <summary>The value of the narrowest limit that the ratio stays below.</summary>
    public static float Choose(IEnumerable<MatchWidthOrHeightOverrideSettings> settings, float aspectRatio, float defaultValue)
    {
        var fitting = settings.Where(setting => setting.AspectRatioLimit > aspectRatio).ToArray();
        return fitting.Length == 0 ? defaultValue : fitting.MinBy(setting => setting.AspectRatioLimit).MatchWidthOrHeightValue;
    }
}

/// <summary>Keeps whole on narrow screens what was laid out for wide ones.</summary>
public sealed class CanvasScalerAdjuster : Component
{
    public required CanvasFit CanvasScaler { get; init; }

    public float DefaultMatchWidthOrHeightValue { get; init; } = 1f;

    public IReadOnlyList<MatchWidthOrHeightOverrideSettings> OverrideSettings { get; init; } = [];

    public void UpdateAspectRatio()
    {
        if (OverrideSettings.Count == 0) return;
        var aspect = (float)Display.Width / Display.Height;
        CanvasScaler.MatchWidthOrHeight = MatchWidthOrHeightOverrideSettings.Choose(OverrideSettings, aspect, DefaultMatchWidthOrHeightValue);
        CanvasScaler.Apply();
    }

    protected override void OnEnable()
    {
        Display.Resized += UpdateAspectRatio;
        UpdateAspectRatio();
    }

    protected override void OnDisable() => Display.Resized -= UpdateAspectRatio;
}
