namespace Brambleholt.Ui;

/// <summary>A small red circle with how many things wait there, or merely that something does.</summary>
public sealed class BadgeView : Component
{
    private const int FirstWideAmount = 100;

    public required OMBText Text { get; init; }

    public bool ShowExclamation { get; init; }

    public FontSize OverrideFontSize { get; init; }

    /// <summary>Its owner decides when it is there.</summary>
    public bool HandleActiveStateManually { get; init; }

    public void SetAmount(int amount) => SetAmount(amount > 0, amount);

    public void SetAmount(bool active, int amount)
    {
        if (!HandleActiveStateManually) Node.SetActive(active);
        var isWide = !ShowExclamation && amount >= FirstWideAmount;
        Text.LocalizedString = ShowExclamation ? Localization.Literal("!") : Localization.Integer(amount);
        Text.ApplyFontSize(OverrideFontSize != FontSize.None ? OverrideFontSize : isWide ? FontSize.Size18 : FontSize.Size22);
    }
}
