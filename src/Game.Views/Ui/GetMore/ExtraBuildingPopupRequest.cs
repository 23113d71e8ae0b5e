namespace Brambleholt.Ui;

/// <summary>The player has as many of a building as his level allows, and wants one more.</summary>
public sealed class ExtraBuildingPopupRequest(BuildingProperties building) : PopupRequest
{
    public BuildingProperties Building => building;
}
