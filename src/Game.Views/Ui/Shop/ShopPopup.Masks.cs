namespace Brambleholt.Ui;

/// <summary>Where a guide may point when he shows the player around.</summary>
public sealed partial class ShopPopup
{
    public Box BackButtonMaskTransform => BackButton.Node.RequireBox();

    /// <summary>The sign of the department that sells such buildings.</summary>
    public Box? GetContentMask(BuildingType buildingType) => SelectionItems.FirstOrDefault(item => item.ContainsBuildingType(buildingType))?.ContentMaskTransform;

    public Box? GetContentMask<T>() where T : ContentTabSettings => SelectionItems.FirstOrDefault(item => item.ContainsContentTabSettings<T>())?.ContentMaskTransform;

    public void ScrollToOffer(IHaveUnlockLevels kind) => TryScrollTo(element => element.Properties == kind);

    /// <summary>Where something is bought; null while the player has dragged it out of sight.</summary>
    public Box? FindOffer(IHaveUnlockLevels kind) =>
        Animals.Node.Active ? Animals.Adoption.Timed.Button.Node.RequireBox() : Content.List.FindView(kind)?.PurchaseButtonMaskTransform;

    /// <summary>The tab with such buildings, in the department that is open.</summary>
    public Box? GetTabMask(BuildingType buildingType) => _activeItem?.Tabs.GetTutorialMask<BuildingsContentTabSettings>(settings => (settings.BuildingType & buildingType) != 0);

    public Box? GetTabMask<T>() where T : ContentTabSettings => _activeItem?.Tabs.GetTutorialMask<T>();
}
