/*
 * Binds a bar, which its template has built, to the process given to Initialize; a later call may
 * bind it to another one. The filling and the time left are read anew in each frame, whereas the
 * colour and the fast-forward mark change only when the process's clock reports a new scale. As
 * the template sets no Tweener, Remove destroys the node at once.
 */
namespace Brambleholt.Presentation;

/// <summary>A bar that fills up over something that takes time, with the time that is left.</summary>
public sealed class ProgressOverlay : Overlay
{
    private static readonly Vector2 Size = new(190f, 46f);

    private IProgressTime? _process;
    private TimeSpan? _shown;
    private Action? _onPressed;

    public static readonly Template<ProgressOverlay> Template = new(() =>
    {
        var fill = Kit.Icon("ui/bar/green");
        (fill.PreserveAspect, fill.Type) = (false, PictureType.Filled);
        var timer = Kit.Text(FontSize.Size30, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var icon = Kit.Icon();
        var overlay = new ProgressOverlay { Progress = fill, Timer = timer, Icon = icon, FastForward = FastForwardView.Build() };
        var touch = new Button();
        // Reads the field at the moment of the touch, because Initialize sets it only after the
        // template has built the button.
        touch.Clicked += () => overlay._onPressed?.Invoke();
        _ = new Node("Progress", Kit.Panel("bar"), overlay, touch)
        {
            new Node("Fill", fill).Filling(3f, 3f, 3f, 3f).TurnedToReader(),
            new Node("Time", timer).Filling(8f, 2f, 8f, 2f),
            new Node("Icon", icon).Sized(58f, 58f).At(TextAnchor.MiddleLeft, -30f),
            overlay.FastForward.Node,
        }.Sized(Size.X, Size.Y).At(TextAnchor.UpperCenter, y: 20f);
        return overlay;
    });

    public required Picture Progress { get; init; }

    public required OMBText Timer { get; init; }

    public required FastForwardView FastForward { get; init; }

    /// <summary>What one waits for.</summary>
    public required Picture Icon { get; init; }

    /// <param name="icon">None where the thing below says it.</param>
    /// <param name="onPressed">The same as a touch of the thing below it.</param>
    public void Initialize(IProgressTime process, Sprite? icon, Action onPressed)
    {
        Icon.Sprite = icon;
        Icon.Node.SetActive(icon is not null);
        _onPressed = onPressed;
        // Must come before _process is overwritten: the old clock couldn't be reached afterwards,
        // and would go on calling RenderSpeed.
        if (_process?.TimeGroup is { } old) old.ScaleChangedEvent -= RenderSpeed;
        _process = process;
        if (process.TimeGroup is { } clock) clock.ScaleChangedEvent += RenderSpeed;
        RenderSpeed();
        RenderTime();
    }

    protected override void OnFrame() => RenderTime();

    protected override void OnDestroy()
    {
        if (_process?.TimeGroup is { } clock) clock.ScaleChangedEvent -= RenderSpeed;
    }

    private void RenderSpeed()
    {
        // A process without a clock counts as 1, which is green, as is 0.5; only above 1 does the
        // bar turn gold.
        var scale = _process!.TimeGroup?.Scale ?? 1.0;
        FastForward.Show(scale);
        Progress.Sprite = Sprites.Get(scale > 1.0 ? "ui/bar/gold" : "ui/bar/green");
    }

    private void RenderTime()
    {
        // Frames may come before Initialize has set a process.
        if (_process is null) return;
        Progress.FillAmount = _process.CompletionPercentage;
        // Whole seconds: the text changes only when it reads differently.
        var left = TimeSpan.FromSeconds(Math.Ceiling(Math.Max(0.0, _process.TimeLeft)));
        // With 61.2 seconds left it reads 62, and below zero it stays at 0. As _shown starts as
        // null, the first time is written even if it is zero.
        if (left == _shown) return;
        _shown = left;
        Timer.LocalizedString = Localization.TimeSpan(left, hidePartWhenZero: true);
    }
}
