namespace Brambleholt.World;

/// <summary>How an island is laid out before anyone builds on it. The files of <c>content/islands</c> hold them.</summary>
public sealed class IslandSetup(IslandId islandId, GridSize size, SurfaceType[] tiles)
{
    public IslandId IslandId => islandId;

    public GridSize Size => size;

    /// <summary>What the island adds when it is unlocked.</summary>
    public int BaseHappiness { get; init; }

    /// <summary>Where the ground lies in the island's view.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>What the camera may show, in world units from the island's top corner.</summary>
    public Rect IslandBounds { get; init; }

    public IReadOnlyList<IslandSetupExpansion> Expansions { get; init; } = [];

    public IReadOnlyList<IslandSetupSpecialBuilding> SpecialBuildings { get; init; } = [];

    public IReadOnlyList<IslandSetupStartingBuilding> StartingBuildings { get; init; } = [];

    public IReadOnlyList<IslandSetupStartingRoad> StartingRoads { get; init; } = [];

    public IReadOnlyList<IslandAnimationSettings> AnimationSettings { get; init; } = [];

    /// <summary>What most of its land is like tells what sea lies around it.</summary>
    public IslandClimate Climate { get; } = FindClimate(tiles);

    public SurfaceType this[int u, int v] => tiles[u + v * size.U];

    public SurfaceType this[GridIndex index] => this[index.U, index.V];

    private static IslandClimate FindClimate(SurfaceType[] tiles)
    {
        var land = tiles.Count(static tile => SurfaceType.AnyTypeOfLand.HasFlag(tile) && tile != SurfaceType.None);
        if (tiles.Count(static tile => tile == SurfaceType.Snow) * 5 > land) return IslandClimate.Icy;
        if (tiles.Count(static tile => tile is SurfaceType.Sand or SurfaceType.Beach) * 2 > land) return IslandClimate.Tropical;
        return tiles.Count(static tile => tile == SurfaceType.Rock) * 2 > land ? IslandClimate.Stormy : IslandClimate.Mild;
    }
}

public enum IslandClimate
{
    Mild,
    Tropical,
    Icy,
    Stormy,
}

/// <summary>A square of land that is bought as a whole; its index counts squares, not tiles.</summary>
public sealed record IslandSetupExpansion(GridIndex Index)
{
    public bool InitiallyUnlocked { get; init; }

    public bool AutomaticallyUnlocked { get; init; }

    public int SceneryItemCount { get; init; }

    public bool HasExpansionChest { get; init; } = true;
}

public enum SpecialBuildingType
{
    ZooEntrance = 0,
    ZooEntranceExtension = 1,
    ZooEntrancePlaza = 2,
}

/// <summary>Stands on the island from the start, in every park.</summary>
public sealed record IslandSetupSpecialBuilding(SpecialBuildingType Type, string BaseKey, GridIndex Index, bool Flipped);

/// <summary>Placed once, in a new park.</summary>
public sealed record IslandSetupStartingBuilding(string BaseKey, GridIndex Index, bool IsFlipped);

/// <summary>Placed once, in a new park.</summary>
public sealed record IslandSetupStartingRoad(RoadType RoadType, GridIndex Index);

/// <summary>A move of the camera when the island is first seen.</summary>
public sealed record IslandAnimationSettings(Vector2 FromPosition, float FromZoomLevel, Vector2 ToPosition, float ToZoomLevel, float MinDuration)
{
    public Curve AnimationCurve { get; init; } = Curve.EaseInOut();
}
