namespace Brambleholt.Ui;

/// <summary>
/// How a text looks. The letters come with their outline and shadow, and are tinted with a colour; effects change them once
/// they are laid out.
/// </summary>
public sealed record TextStyleSettings(Color TextColor, TextStyle Letters)
{
    public IReadOnlyList<OMBTextEffectBase> Effects { get; init; } = [];
}

/// <summary>A text together with its look. Without a culture it speaks the player's language.</summary>
public sealed record TextSettings(ILocalizedString? Text, TextStyleType TextStyleType, LocalizationCulture? Culture = null);
