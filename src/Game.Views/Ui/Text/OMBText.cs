namespace Brambleholt.Ui;

/// <summary>
/// The game's label. It holds a <see cref="ILocalizedString"/> and translates it when it is given; its looks go by name; it
/// reads from the other side in languages that do; and with a <see cref="MinSize"/> it steps its size down until the text fits.
/// </summary>
public class OMBText : Label
{
    private TextStyleSettings? _textStyleSettings;
    private ILocalizedString? _localizedString;
    private TextAnchor? _originalAlignment;
    private FontSize _size;
    private float _actualFontSize;

    public static IReadOnlyList<int> ValidFontSizes { get; } = [.. Enum.GetValues<FontSize>().Select(size => (int)size).Order()];

    /// <summary>The size it is made with, and the largest that it may step down from.</summary>
    public FontSize Size
    {
        get => _size;
        init => ApplyFontSize(value);
    }

    /// <summary>The smallest size that a long text may take. Without it the size never changes.</summary>
    public FontSize? MinSize { get; init; }

    public TextStyleType StyleType
    {
        init => ApplyStyle(value);
    }

    /// <summary>Shown from the start where nothing else was given.</summary>
    public string? LocalizedTextKey { get; init; }

    public bool ToUpper { get; init; }

    /// <summary>Texts at one side change sides in languages that are written from the right.</summary>
    public bool AdjustAlignment { get; init; } = true;

    /// <summary>A style then changes the colour, but not how far the text has faded.</summary>
    public bool OverrideTextAlpha { get; init; }

    /// <summary>What it is translated to instead of the player's language.</summary>
    public LocalizationCulture? OverrideCulture { get; set; }

    public LocalizationCulture Culture => OverrideCulture ?? Localization.CurrentCulture;

    public TextAnchor OriginalAlignment => _originalAlignment ??= Anchor;

    public ILocalizedString? LocalizedString
    {
        get => _localizedString;
        set
        {
            _localizedString = value;
            ApplyLocalizedText();
        }
    }

    /// <summary>It doesn't fit its box, however small it may be written.</summary>
    public bool IsCutOff
    {
        get
        {
            var layout = Lay(ShownFontSize);
            return layout.CutsWords || layout.Size.X > Box.Size.X + 1f || layout.Size.Y > Box.Size.Y + 1f;
        }
    }

    protected override float ShownFontSize => _actualFontSize > 0f ? _actualFontSize : FontSize;

    /// <summary>Translates once more, as after a change of language.</summary>
    public void ApplyLocalizedText()
    {
        if (_localizedString is null)
        {
            Text = "";
            return;
        }

        var text = Localization.Translate(ToUpper ? _localizedString.ToUpper() : _localizedString, Culture);
        // It may be shorter than the one that had to be made small.
        if (text != Text) _actualFontSize = (int)_size;
        Text = text;
        // Before it lives in a scene its alignment may still be about to be set.
        if (AdjustAlignment && _originalAlignment is { } original) AlignTo(original);
    }

    /// <summary>Like the alignment that it was made with, this one changes sides with the language.</summary>
    public void AlignTo(TextAnchor anchor)
    {
        _originalAlignment = anchor;
        Anchor = Culture.Info.TextInfo.IsRightToLeft ? HorizontallySwapTextAnchor(anchor) : anchor;
    }

    public static TextAnchor HorizontallySwapTextAnchor(TextAnchor anchor) => ((int)anchor % 3) switch
    {
        0 => anchor + 2,
        2 => anchor - 2,
        _ => anchor,
    };

    public void ApplyStyle(TextStyleType style)
    {
        if (style != TextStyleType.None) ApplyStyle(TextStyleAssetCollection.GetAsset(style));
    }

    public void ApplyStyle(TextStyleSettings? style)
    {
        if (style is null) return;
        _textStyleSettings = style;
        Style = style.Letters;
        ByLetter = style.Effects.Count > 0;
        Color = OverrideTextAlpha ? style.TextColor.WithAlpha(Color.A) : style.TextColor;
        SetVerticesDirty();
    }

    public void ApplyMaterial(MaterialType material)
    {
        if (material != MaterialType.None) this.ApplyMaterial(MaterialAssetCollection.GetAsset(material));
    }

    public void ApplyFontSize(FontSize size)
    {
        if (size == Ui.FontSize.None) return;
        _size = size;
        FontSize = _actualFontSize = (int)size;
    }

    /// <summary>Shows the text with its look, or nothing at all when there is no text.</summary>
    public void ApplySettings(TextSettings? settings)
    {
        var isShown = !Localization.IsNullOrEmpty(settings?.Text);
        Node.SetActive(isShown);
        if (!isShown) return;
        OverrideCulture = settings!.Culture;
        LocalizedString = settings.Text;
        ApplyStyle(settings.TextStyleType);
    }

    protected override void OnCreate()
    {
        _originalAlignment = Anchor;
        if (_localizedString is not null) ApplyLocalizedText();
    }

    protected override void OnStart()
    {
        if (_localizedString is null && !string.IsNullOrEmpty(LocalizedTextKey)) LocalizedString = Localization.Key(LocalizedTextKey);
    }

    protected override void Fill(Pen pen)
    {
        if (MinSize is { } minimum) ChooseFontSize((int)minimum);
        base.Fill(pen);
        if (_textStyleSettings is null) return;
        foreach (var effect in _textStyleSettings.Effects) effect.Apply(pen);
    }

    private void ChooseFontSize(int minimum)
    {
        var room = Box.Rect.Size + new Vector2(0.001f);
        for (var i = IndexOf((int)_size); i >= IndexOf(minimum); i--)
        {
            _actualFontSize = ValidFontSizes[i];
            var layout = Lay(_actualFontSize);
            if (layout.Size.X < room.X && layout.Size.Y < room.Y && !layout.CutsWords) return;
        }
    }

    private static int IndexOf(int size)
    {
        for (var i = 0; i < ValidFontSizes.Count; i++)
            if (ValidFontSizes[i] == size) return i;
        return 0;
    }
}
