namespace Brambleholt.Popups;

/// <summary>A button that somebody wants on a general popup.</summary>
public sealed record ButtonSettings(
    ILocalizedString Text,
    Action? Action = null,
    ILocalizedString? UpperText = null,
    Sprite? Icon = null,
    Currency? UpperCurrency = null,
    TextAnchor TextAnchor = TextAnchor.MiddleCenter);

/// <summary>The picture that somebody wants on a general popup.</summary>
public sealed record IconSettings(Sprite? LargeIcon, Sprite? SmallIcon = null, bool ShowBackground = true);
