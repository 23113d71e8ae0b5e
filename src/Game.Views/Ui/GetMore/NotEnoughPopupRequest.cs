namespace Brambleholt.Ui;

/// <summary>Tells how to come by something that can't be bought.</summary>
public sealed class NotEnoughPopupRequest(
    CurrencyType currencyType,
    IReadOnlyList<NotEnoughPopupRequest.Option> getMoreOptions,
    ILocalizedString? description = null,
    ILocalizedString? title = null)
    : PopupRequest()
{
    /// <summary>One way, and what leads the player there.</summary>
    public sealed record Option(ILocalizedString Description, Sprite Icon, Action? PressedAction = null);

    public CurrencyType CurrencyType => currencyType;

    public IReadOnlyList<Option> GetMoreOptions => getMoreOptions;

    public ILocalizedString? Description => description;

    /// <summary>Without it, the popup says that there isn't enough.</summary>
    public ILocalizedString? Title => title;
}
