namespace Brambleholt.World;

/// <summary>There is one for all islands. It stays where its people can be found, and shows the day's tasks to whoever asks.</summary>
public sealed class ParkOfficeBuilding(
    StorageDictionary storage, ParkOfficeBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
    : Building(storage, properties, services, index, obtainSource)
{
    public override bool CanMoveToWarehouse => false;

    public override bool OnPressed()
    {
        // Without a road it says that first.
        var isAnswered = base.OnPressed();
        if (isAnswered || !IsActive) return isAnswered;
        Services.PopupManager.RequestInActiveSequence(new DailyQuestsPopupRequest());
        return true;
    }
}
