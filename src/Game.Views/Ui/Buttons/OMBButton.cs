namespace Brambleholt.Ui;

/// <summary>
/// The game's button. It has one look while it may be used and another while it may not, and tells its companions when that
/// changes. Held down, it sinks together with what is on it.
/// </summary>
public class OMBButton : Button
{
    private const float SinkDepth = 4f;

    private bool? _wasInteractable;

    public event Action<bool>? InteractableChangedEvent;

    public required Picture ButtonImage { get; init; }

    /// <summary>A second image that shows the same face, as for a glow.</summary>
    public Picture? Highlight { get; init; }

    public IReadOnlyList<OMBText> Texts { get; init; } = [];

    public IReadOnlyList<Picture> Icons { get; init; } = [];

    /// <summary>Asked at every tap, which counts only if the answer is yes.</summary>
    public Func<bool>? MayClick { get; set; }

    /// <summary>What lies on the button and sinks with it.</summary>
    public Box? Face { get; init; }

    public StateSettings InteractableStyleType { get; } = new();

    public StateSettings UninteractableStyleType { get; } = new();

    /// <summary>How the button looks in one of its two states.</summary>
    public sealed class StateSettings
    {
        public ButtonStyleSettings? ButtonStyleSettings { get; set; }

        public MaterialAssetSettings? MaterialAssetSettings { get; set; }
    }

    public override void Click()
    {
        if (MayClick?.Invoke() != false) base.Click();
    }

    public void SetInteractableStyle(ButtonStyleType style) => SetStyle(InteractableStyleType, style);

    public void SetUninteractableStyle(ButtonStyleType style) => SetStyle(UninteractableStyleType, style);

    public void SetInteractableStyle(MaterialType material) => SetMaterial(InteractableStyleType, material);

    public void SetUninteractableStyle(MaterialType material) => SetMaterial(UninteractableStyleType, material);

    public StateSettings GetButtonSettings() => IsInteractable ? InteractableStyleType : UninteractableStyleType;

    public void ApplySettings()
    {
        var settings = GetButtonSettings();
        ApplyStyle(settings.ButtonStyleSettings);
        ApplyMaterial(settings.MaterialAssetSettings);
    }

    public void ApplyStyle(ButtonStyleSettings? style)
    {
        if (style is null) return;
        ButtonImage.Sprite = style.ButtonImage;
        if (Highlight is not null) Highlight.Sprite = style.ButtonImage;
        foreach (var text in Texts) text.ApplyStyle(style.TextStyleSettings);
    }

    public void ApplyMaterial(MaterialAssetSettings? material)
    {
        if (material is null) return;
        ButtonImage.ApplyMaterial(material);
        if (Highlight is not null) Highlight.Maskable = material.IsMaskable;
        foreach (var text in Texts) text.ApplyMaterial(material);
        foreach (var icon in Icons) icon.ApplyMaterial(material);
    }

    protected override void OnCreate()
    {
        _wasInteractable = Interactable;
        ApplySettings();
    }

    /// <summary>A group above may have been closed before the button was there to hear of it.</summary>
    protected override void OnEnable() => OnStateChanged();

    protected override void OnStateChanged()
    {
        // Its switch may be set before it lives in a scene.
        if (_wasInteractable is null) return;
        ShowPress();
        var isInteractable = IsInteractable;
        if (_wasInteractable == isInteractable) return;
        ApplySettings();
        _wasInteractable = isInteractable;
        InteractableChangedEvent?.Invoke(isInteractable);
    }

    private void ShowPress()
    {
        ButtonImage.OverrideSprite = IsPressed ? GetButtonSettings().ButtonStyleSettings?.PressedImage : null;
        if (Face is not null) Face.AnchoredPosition = Face.AnchoredPosition with { Y = IsPressed ? -SinkDepth : 0f };
    }

    private void SetStyle(StateSettings state, ButtonStyleType style)
    {
        if (style == ButtonStyleType.None || ButtonStyleAssetCollection.GetAsset(style) is not { } settings) return;
        state.ButtonStyleSettings = settings;
        if (_wasInteractable is not null) ApplySettings();
    }

    private void SetMaterial(StateSettings state, MaterialType material)
    {
        if (material == MaterialType.None || MaterialAssetCollection.GetAsset(material) is not { } settings) return;
        state.MaterialAssetSettings = settings;
        if (_wasInteractable is not null) ApplySettings();
    }
}
