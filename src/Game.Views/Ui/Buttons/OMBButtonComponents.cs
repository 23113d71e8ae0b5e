/*
 * Lets things around an OMBButton follow its two states. The base class subscribes to
 * InteractableChangedEvent and turns each message into OnInteractable or OnNonInteractable, where
 * the subclasses set a colour, a sprite, a text style or a node's visibility. Initialize also
 * applies the present state once, because the event comes only with a change. The button raises it
 * after its own ApplySettings, so what a companion sets then lands on top of the button's style.
 */
namespace Brambleholt.Ui;

/// <summary>Something beside or on a button that looks different while the button may not be used.</summary>
public abstract class OMBButtonComponent : Component
{
    /// <summary>
    /// Keeps a call by hand and the later one from OnStart from subscribing twice, of which
    /// OnDestroy would undo only one.
    /// </summary>
    private bool _initialized;

    public required OMBButton OMBButton { get; init; }

    /// <summary>Begins to follow the button. Happens by itself at the start.</summary>
    public void Initialize()
    {
        if (_initialized) return;
        _initialized = true;
        OMBButton.InteractableChangedEvent += OnInteractableChanged;
        UpdateComponent();
    }

    /// <summary>
    /// Asks the button instead of waiting for its event, so that new sprites or text styles show at
    /// once, even before Initialize.
    /// </summary>
    public void UpdateComponent() => OnInteractableChanged(OMBButton.Interactable);

    protected abstract void OnInteractable();

    protected abstract void OnNonInteractable();

    protected override void OnStart() => Initialize();

    /// <summary>
    /// Otherwise the button would go on calling a destroyed component. Removing a handler that was
    /// never added does nothing, so Initialize need not have run.
    /// </summary>
    protected override void OnDestroy() => OMBButton.InteractableChangedEvent -= OnInteractableChanged;

    private void OnInteractableChanged(bool isInteractable)
    {
        if (isInteractable) OnInteractable();
        else OnNonInteractable();
    }
}

public sealed class OMBButtonColor : OMBButtonComponent
{
    public required Picture Image { get; init; }

    public Color InteractableColor { get; init; } = Color.White;

    public Color NonInteractableColor { get; init; } = Color.White;

    protected override void OnInteractable() => Image.Color = InteractableColor;

    protected override void OnNonInteractable() => Image.Color = NonInteractableColor;
}

/// <summary>Shows its own node in one of the two states only.</summary>
public sealed class OMBButtonObject : OMBButtonComponent
{
    public bool ShowWhenInteractable { get; init; } = true;

    /// <summary>
    /// A hidden node still hears of the next change, since hiding it doesn't unsubscribe.
    /// </summary>
    protected override void OnInteractable() => Node.SetActive(ShowWhenInteractable);

    protected override void OnNonInteractable() => Node.SetActive(!ShowWhenInteractable);
}

public sealed class OMBButtonImage : OMBButtonComponent
{
    /// <summary>
    /// Both are null until SetSprites: a component that starts earlier clears the image's sprite.
    /// </summary>
    private Sprite? _enabledImage;
    private Sprite? _disabledImage;

    public required Picture Image { get; init; }

    public void SetSprites(Sprite? enabledSprite, Sprite? disabledSprite)
    {
        (_enabledImage, _disabledImage) = (enabledSprite, disabledSprite);
        UpdateComponent();
    }

    protected override void OnInteractable() => Image.Sprite = _enabledImage;

    protected override void OnNonInteractable() => Image.Sprite = _disabledImage;
}

public sealed class OMBButtonText : OMBButtonComponent
{
    private TextStyleType _enabledStyle = TextStyleType.None;
    private TextStyleType _disabledStyle = TextStyleType.None;

    public required OMBText Text { get; init; }

    public void SetTextStyles(TextStyleType enabledStyle, TextStyleType disabledStyle)
    {
        (_enabledStyle, _disabledStyle) = (enabledStyle, disabledStyle);
        UpdateComponent();
    }

    protected override void OnInteractable() => Text.ApplyStyle(_enabledStyle);

    protected override void OnNonInteractable() => Text.ApplyStyle(_disabledStyle);
}
