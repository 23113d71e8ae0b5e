namespace Brambleholt.Ui;

/// <summary>A small red circle with how many things wait there, or merely that something does.</summary>
public sealed class BadgeView : Component
{
    /// <summary>How many more there are nobody wants to know, and a badge has no room for it.</summary>
    private const int HighestAmount = 99;

    public required OMBText Text { get; init; }

    public bool ShowExclamation { get; init; }

    public FontSize OverrideFontSize { get; init; }

    /// <summary>Its owner decides when it is there.</summary>
    public bool HandleActiveStateManually { get; init; }

    public void SetAmount(int amount) => SetAmount(amount > 0, amount);

    public void SetAmount(bool active, int amount)
    {
        if (!HandleActiveStateManually) Node.SetActive(active);
        var isWide = !ShowExclamation && amount > HighestAmount;
        Text.LocalizedString = ShowExclamation ? Localization.Literal("!")
            : isWide ? Localization.Integer(HighestAmount, NumberFormatting.XPlus)
            : Localization.Integer(amount);
        Text.ApplyFontSize(OverrideFontSize != FontSize.None ? OverrideFontSize : isWide ? FontSize.Size18 : FontSize.Size22);
    }
}
