/*
 * Shows a running process as a filling bar with a countdown and, when time runs faster, a
 * multiplier. Template builds the nodes, Initialize binds a process, and from then on the bar and
 * countdown are read each frame, while the speed is redrawn only when the time group's scale
 * changes.
 */
namespace Brambleholt.Presentation;

/// <summary>A bar that fills up over something that takes time, with the time that is left.</summary>
public sealed class ProgressOverlay : Overlay
{
    private static readonly Vector2 Size = new(190f, 46f);

    private UpspeedableProcess? _process;

    public static readonly Template<ProgressOverlay> Template = new(() =>
    {
        // The picture must be of the filled type, since RenderTime shows progress through
        // FillAmount alone.
        var fill = Kit.Icon("ui/bar/green");
        (fill.PreserveAspect, fill.Type) = (false, PictureType.Filled);
        var timer = Kit.Text(FontSize.Size30, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var fastForward = Kit.Icon("ui/sign/speed");
        var multiplier = Kit.Text(FontSize.Size22, TextStyleType.GoldSh, minSize: FontSize.Size18);
        var overlay = new ProgressOverlay { Progress = fill, Timer = timer, FastForwardIcon = fastForward, MultiplierText = multiplier };
        _ = new Node("Progress", Kit.Panel("bar"), overlay)
        {
            new Node("Fill", fill).Filling(3f, 3f, 3f, 3f),
            new Node("Time", timer).Filling(8f, 2f, 8f, 2f),
            new Node("Faster", fastForward) { new Node("Times", multiplier).Sized(50f, 30f).At(TextAnchor.LowerCenter, y: -8f) }.Sized(50f, 50f).At(TextAnchor.MiddleLeft, -28f),
        }.Sized(Size.X, Size.Y).At(TextAnchor.UpperCenter, y: 20f);
        return overlay;
    });

    public required Picture Progress { get; init; }

    public required OMBText Timer { get; init; }

    /// <summary>There while an event makes the time run faster.</summary>
    public required Picture FastForwardIcon { get; init; }

    public required OMBText MultiplierText { get; init; }

    public void Initialize(UpspeedableProcess process)
    {
        // The overlay can be given another process; without this the old one's time group would go
        // on calling it.
        if (_process is not null) _process.TimeGroup.ScaleChangedEvent -= RenderSpeed;
        _process = process;
        process.TimeGroup.ScaleChangedEvent += RenderSpeed;
        RenderSpeed();
        RenderTime();
    }

    protected override void OnFrame() => RenderTime();

    protected override void OnDestroy()
    {
        if (_process is not null) _process.TimeGroup.ScaleChangedEvent -= RenderSpeed;
    }

    private void RenderSpeed()
    {
        var scale = _process!.TimeGroup.Scale;
        var isFast = scale > 1.0;
        // The cast drops the fraction, so a scale of 2.5 reads as 2. The text is set at normal
        // speed too, but it hangs below the icon and is hidden with it.
        MultiplierText.LocalizedString = Localization.Integer((long)scale, NumberFormatting.XTimes);
        FastForwardIcon.Node.SetActive(isFast);
        Progress.Sprite = Sprites.Get(isFast ? "ui/bar/gold" : "ui/bar/green");
    }

    private void RenderTime()
    {
        // Frames can come before Initialize has bound a process.
        if (_process is null) return;
        Progress.FillAmount = _process.CompletionPercentage;
        // Whole seconds: the text changes only when it reads differently.
        var left = TimeSpan.FromSeconds(Math.Ceiling(Math.Max(0.0, _process.TimeLeft)));
        // Rounded up, 4.2 seconds left read as 5, and zero appears only when no time is left; a
        // negative rest counts as zero.
        if (left == _shown) return;
        _shown = left;
        Timer.LocalizedString = Localization.TimeSpan(left, hidePartWhenZero: true);
    }

    /// <summary>
    /// Null at first, so the first call always writes the text. It may outlast a change of process,
    /// because an equal time needs an equal text.
    /// </summary>
    private TimeSpan? _shown;
}
