namespace Brambleholt.Presentation;

/// <summary>Asks for exactly what is missing, and for how much of it.</summary>
public sealed class NeedsWarningGridTileIcon : ButtonGridTileIcon
{
    public required Picture Icon { get; init; }

    public required OMBText AmountText { get; init; }

    public void Initialize(NeedsBuildingModule module, Action onClicked)
    {
        Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(module.CurrentNeedsType);
        AmountText.LocalizedString = Localization.Integer(module.RequiredNeeds);
        Initialize(onClicked);
    }
}
