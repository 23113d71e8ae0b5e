/*
 * Fills a ring from a coroutine that wakes at intervals instead of in each frame. Initialize takes
 * the process and the touch action from the grid object; Refresh then copies the completion into
 * the ring until no time is left or another process has come.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>A ring that closes around the picture of who, or what, is still on its way. A tap offers to hurry.</summary>
public sealed class RadialProgressOverlay : Overlay
{
    private const float Width = 104f;

    /// <summary>So many steps make the ring's way look smooth.</summary>
    private const double Steps = 360.0;

    private UpspeedableProcess? _process;
    private Action? _onPressed;

    public static readonly Template<RadialProgressOverlay> Template = new(() =>
    {
        var ring = Kit.Icon("ui/round/green");
        (ring.Type, ring.FillMethod) = (PictureType.Filled, FillMethod.Radial);
        var (face, touch) = (Kit.Icon("ui/round/beige"), new Button());
        face.Touchable = true;
        var overlay = new RadialProgressOverlay { Progress = ring, GridObjectImage = Kit.Icon() };
        touch.Clicked += overlay.OnPressed;
        _ = new Node("RadialProgress", face, overlay, touch)
        {
            new Node("Ring", ring).Filling(),
            new Node("Inside", Kit.Icon("ui/round/beige")).Filling(13f, 13f, 13f, 13f),
            new Node("Picture", overlay.GridObjectImage).Filling(22f, 22f, 22f, 22f),
        }.Sized(Width, Width).At(TextAnchor.UpperCenter, y: 40f);
        return overlay;
    });

    public required Picture Progress { get; init; }

    public required Picture GridObjectImage { get; init; }

    public bool HasTimeLeft => _process is { TimeLeft: > 0.0 };

    public void Initialize(HabitatBaseObject gridObject)
    {
        (_process, _onPressed) = (gridObject.RevealProcess, gridObject.OnPressed);
        // Without a process, or once its time is up, the picture stays as it was.
        if (HasTimeLeft) GridObjectImage.Sprite = Sprites.Get(gridObject.HabitatGridObjectProperties.PictureName);
        StartRefreshing();
    }

    public void OnPressed() => _onPressed?.Invoke();

    protected override void OnEnable() => StartRefreshing();

    private void StartRefreshing()
    {
        // OnEnable may come before there is a process, and Initialize while the node is hidden.
        // Whichever comes second finds both conditions met and starts the ring.
        if (Node.ActiveInTree && HasTimeLeft) Run(Refresh());
    }

    private IEnumerator Refresh()
    {
        var process = _process!;
        // A process of 72 seconds is refreshed every 0.2 seconds; one of 20 seconds is held at
        // 0.1, one of an hour at 1.
        var interval = (float)Math.Clamp(process.Duration / Steps, 0.1, 1.0);
        // Comparing with the process it began with ends this loop after Initialize has set
        // another, so that the old one no longer writes to the ring.
        while (HasTimeLeft && _process == process)
        {
            Progress.FillAmount = process.CompletionPercentage;
            yield return Wait.Seconds(interval);
        }
    }
}
