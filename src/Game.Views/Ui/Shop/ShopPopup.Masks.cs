namespace Brambleholt.Ui;

/// <summary>Where a guide may point when he shows the player around.</summary>
public sealed partial class ShopPopup
{
    public Box BackButtonMaskTransform => BackButton.Node.RequireBox();

    /// <summary>The sign of the department that sells such buildings.</summary>
    public Box? GetContentMask(BuildingType buildingType) => SelectionItems.FirstOrDefault(item => item.ContainsBuildingType(buildingType))?.ContentMaskTransform;

    public Box? GetContentMask<T>() where T : ContentTabSettings => SelectionItems.FirstOrDefault(item => item.ContainsContentTabSettings<T>())?.ContentMaskTransform;

    /// <summary>Scrolls to what is for sale, and tells where it is bought.</summary>
    public Box? FindOffer(IHaveUnlockLevels kind)
    {
        var view = TryScrollTo(element => element.Properties == kind);
        return Animals.Node.Active ? Animals.Adoption.Timed.Button.Node.RequireBox() : view?.PurchaseButtonMaskTransform;
    }

    /// <summary>The tab with such buildings, in the department that is open.</summary>
    public Box? GetTabMask(BuildingType buildingType) => _activeItem?.Tabs.GetTutorialMask<BuildingsContentTabSettings>(settings => (settings.BuildingType & buildingType) != 0);

    public Box? GetTabMask<T>() where T : ContentTabSettings => _activeItem?.Tabs.GetTutorialMask<T>();
}
