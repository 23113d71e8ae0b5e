namespace Brambleholt.Popups;

/// <summary>Offers to end a wait at once. It is about one thing: the others are null.</summary>
public sealed class SpeedUpPopupRequest : PopupRequest
{
    public SpeedUpPopupRequest(Building building) : this() => Building = building;

    public SpeedUpPopupRequest(Building building, UpgradeBuildingModule upgradeModule) : this() => Upgrade = (building, upgradeModule);

    public SpeedUpPopupRequest(HabitatBaseObject habitatGridObject) : this() => HabitatGridObject = habitatGridObject;

    /// <param name="waitingBuilding">What the player wants to build there.</param>
    public SpeedUpPopupRequest(ExpansionBlock expansionBlock, BuildingProperties? waitingBuilding = null) : this() =>
        (ExpansionBlock, WaitingBuilding) = (expansionBlock, waitingBuilding);

    public SpeedUpPopupRequest(Island island) : this() => Island = island;

    private SpeedUpPopupRequest()
    {
    }

    /// <summary>One that is being built.</summary>
    public Building? Building { get; }

    /// <summary>One that is being improved.</summary>
    public (Building Building, UpgradeBuildingModule Module)? Upgrade { get; }

    /// <summary>Still in its crate.</summary>
    public HabitatBaseObject? HabitatGridObject { get; }

    /// <summary>Land that is being cleared.</summary>
    public ExpansionBlock? ExpansionBlock { get; }

    /// <summary>Has no room until the land is cleared.</summary>
    public BuildingProperties? WaitingBuilding { get; }

    /// <summary>For which the boat is made ready.</summary>
    public Island? Island { get; }

    public UpspeedableProcess? Process =>
        Building?.ConstructionProcess ?? Upgrade?.Module.WorkerProcess ?? HabitatGridObject?.RevealProcess ?? ExpansionBlock?.WorkerProcess ?? Island?.UnlockUpspeedableProcess;

    public override bool IsValid => Process is { CanSpeedup: true };
}
