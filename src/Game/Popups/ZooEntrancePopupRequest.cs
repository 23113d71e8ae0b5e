namespace Brambleholt.Popups;

/// <summary>The pages of the park's card.</summary>
public enum ZooEntranceTab
{
    /// <summary>What the gate brings in.</summary>
    Admission = 0,

    /// <summary>Keys, gems and whatever else there is.</summary>
    Inventory = 1,

    /// <summary>The great days, and the medals for them.</summary>
    Journal = 2,

    /// <summary>What the gate looks like.</summary>
    Gate = 3,
}

/// <param name="tab">Where it opens; else where it was left.</param>
public sealed class ZooEntrancePopupRequest(ZooEntranceBuilding building, bool enqueue = true, ZooEntranceTab? tab = null)
    : PopupRequest(enqueue, hiddenHudRegions: HUDRegionFlags.All)
{
    public ZooEntranceBuilding Building => building;

    public ZooEntranceTab? Tab => tab;
}
