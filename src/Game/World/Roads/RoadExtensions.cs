/*
 * Translates between a tile's list of layers and its combined RoadType, and finds, copies and
 * compares layers. CombineRoadTypes and CreateLayers go in opposite directions, though the latter
 * gives new layers that lead in all directions. The lookups give null and false when nothing
 * matches.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.World;

/// <summary>Questions to the layers of a tile.</summary>
public static class RoadExtensions
{
    public static RoadType CombineRoadTypes(this IReadOnlyList<RoadLayer> roadLayers)
    {
        // An empty list stays None; a Path layer and a Canal layer give both flags.
        var combined = RoadType.None;
        foreach (var layer in roadLayers) combined |= layer.RoadTypeData.RoadType;
        return combined;
    }

    /// <summary>One layer for each kind that is in a road's type.</summary>
    public static IEnumerable<RoadLayer> CreateLayers(this RoadType roadType)
    {
        // Layers are made while the result is enumerated, so going through it twice makes two
        // sets.
        foreach (var baseType in RoadEnumExtensions.BaseRoadTypes)
            if (roadType.HasFlag(baseType) && baseType.TryGetBaseRoadTypeData(out var data)) yield return new RoadLayer(data, RoadLayer.AllDirections);
    }

    /// <summary>
    /// Each copy has a storage of its own, and its connections are empty until they are updated.
    /// </summary>
    public static List<RoadLayer> Copy(this IReadOnlyList<RoadLayer> roadLayers) =>
        [.. roadLayers.Select(layer => new RoadLayer(layer.RoadTypeData, layer.MoveDirection))];

    public static bool TryGetLayer(this IReadOnlyList<RoadLayer> roadLayers, RoadType roadType, [NotNullWhen(true)] out RoadLayer? roadLayer)
    {
        roadLayer = null;
        foreach (var layer in roadLayers)
            if (layer.RoadTypeData.RoadType == roadType) return (roadLayer = layer) is not null;
        return false;
    }

    /// <summary>The first layer of a family.</summary>
    public static bool TryGetConnectingLayer(
        this IReadOnlyList<RoadLayer> roadLayers, RoadType roadType, [NotNullWhen(true)] out RoadLayer? roadLayer)
    {
        roadLayer = null;
        // Where two footpaths cross, both belong to the Path family, so the order of the list
        // decides which is found.
        foreach (var layer in roadLayers)
            if (layer.RoadTypeData.ConnectingRoadType == roadType) return (roadLayer = layer) is not null;
        return false;
    }

    /// <summary>The same kinds, leading the same way, in the same order.</summary>
    public static bool Equals(IReadOnlyList<RoadLayer> a, IReadOnlyList<RoadLayer> b) =>
        a.Count == b.Count && !a.Where((layer, i) => layer.RoadTypeData != b[i].RoadTypeData || layer.MoveDirection != b[i].MoveDirection).Any();
}
