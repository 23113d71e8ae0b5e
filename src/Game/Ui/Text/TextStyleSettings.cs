namespace Brambleholt.Ui;

/// <summary>How a text looks. The letters come with their outline and shadow, and are tinted with a colour.</summary>
public sealed record TextStyleSettings(Color TextColor, TextStyle Letters);

/// <summary>A text together with its look. Without a culture it speaks the player's language.</summary>
public sealed record TextSettings(ILocalizedString? Text, TextStyleType TextStyleType, LocalizationCulture? Culture = null);
