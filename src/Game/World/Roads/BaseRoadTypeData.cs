namespace Brambleholt.World;

/// <summary>What a kind of road can do.</summary>
/// <param name="ConnectingRoadType">The family with which it joins: footpaths with footpaths, water with water.</param>
/// <param name="IsTrashable">Guests leave their litter on it.</param>
public readonly record struct BaseRoadTypeData(RoadType RoadType, RoadType ConnectingRoadType, bool IsOneWay, bool IsTrashable);
