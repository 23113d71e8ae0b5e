namespace Brambleholt.Presentation;

/// <summary>Asks for exactly what is missing.</summary>
public sealed class NeedsWarningGridTileIcon : ButtonGridTileIcon
{
    public required Picture Icon { get; init; }

    public void Initialize(NeedsBuildingModule module, Action onClicked)
    {
        Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(module.CurrentNeedsType);
        Initialize(onClicked);
    }
}
