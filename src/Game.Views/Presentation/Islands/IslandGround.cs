namespace Brambleholt.Presentation;

/// <summary>
/// An island's ground: soils, sea, roads, and the shade over land that isn't bought yet. How it looks is computed on other
/// threads.
/// </summary>
public sealed class IslandGround
{
    private const int BlockSize = 8;

    private static IslandGround? _next;

    private readonly IslandSetup _setup;
    private readonly HashSet<GridIndex> _blocks = [];
    private readonly HashSet<GridIndex> _unlocked = [];
    private readonly HashSet<GridIndex> _plaza = [];

    private IslandGround(IslandSetup setup)
    {
        _setup = setup;
        var map = Draw(setup);
        foreach (var block in setup.Expansions)
        {
            _blocks.Add(block.Index);
            if (block.InitiallyUnlocked) _unlocked.Add(block.Index);
        }

        for (var v = 0; v < map.Height; v++)
            for (var u = 0; u < map.Width; u++)
                if (map.GetPaving(u, v) == Paving.Plaza) _plaza.Add(new GridIndex(u / BlockSize, v / BlockSize));
        for (var v = 0; v * BlockSize < map.Height; v++)
            for (var u = 0; u * BlockSize < map.Width; u++) Shade(map, new GridIndex(u, v));
        View = new GroundView { Map = map };
    }

    public GroundView View { get; }

    /// <summary>Begins with an island that will soon be shown, as it is now.</summary>
    public static void Prepare(Island island)
    {
        _next = new IslandGround(island.IslandSetup);
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) _next.SetUnlocked(new GridIndex(block.U, block.V), block.IsUnlocked);
        foreach (var road in island.Roads) _next.SetRoad(road.Area.Index, road.RoadType);
        _next.View.Prepare();
    }

    /// <summary>The one that was prepared, if it is of this island.</summary>
    public static IslandGround Of(IslandSetup setup)
    {
        var next = _next;
        _next = null;
        return next is not null && ReferenceEquals(next._setup, setup) ? next : new IslandGround(setup);
    }

    /// <summary>Shows a tile's road, or none.</summary>
    public void SetRoad(GridIndex index, RoadType roadType) => View.Map.SetPaving(index.U, index.V, PavingOf(roadType));

    /// <summary>A block of land, by its column and row, belongs to the park or not yet.</summary>
    public void SetUnlocked(GridIndex block, bool unlocked)
    {
        if (!(unlocked ? _unlocked.Add(block) : _unlocked.Remove(block))) return;
        Shade(View.Map, block);
        foreach (var direction in DirectionExtensions.OrdinalDirections) Shade(View.Map, block.GetNeighbour(direction));
    }

    private static GroundMap Draw(IslandSetup setup)
    {
        var map = new GroundMap(setup.Size.U, setup.Size.V) { Sea = FindSea(setup.Climate), PlazaColor = IslandColors.GetStone(setup.IslandId) };
        var plazaSoil = FindPlazaSoil(setup);
        for (var v = 0; v < setup.Size.V; v++)
        {
            for (var u = 0; u < setup.Size.U; u++)
            {
                var isPlaza = setup[u, v] == SurfaceType.Plaza;
                map[u, v] = isPlaza ? plazaSoil : SoilOf(setup[u, v]);
                if (isPlaza) map.SetPaving(u, v, Paving.Plaza);
            }
        }

        return map;
    }

    /// <summary>Palms have another sea before them than firs.</summary>
    private static SeaLook FindSea(IslandClimate climate) => climate switch
    {
        IslandClimate.Tropical => SeaLook.Tropical,
        IslandClimate.Icy => SeaLook.Icy,
        IslandClimate.Stormy => SeaLook.Stormy,
        _ => SeaLook.Mild,
    };

    /// <summary>The plaza's edges show a little of what it was laid on: what lies around most of it.</summary>
    private static Soil FindPlazaSoil(IslandSetup setup)
    {
        var around = new Dictionary<Soil, int> { [Soil.Grass] = 0 };
        for (var v = 1; v < setup.Size.V - 1; v++)
        {
            for (var u = 1; u < setup.Size.U - 1; u++)
            {
                if (setup[u, v] != SurfaceType.Plaza) continue;
                foreach (var direction in DirectionExtensions.OrdinalDirections)
                {
                    var surface = setup[new GridIndex(u, v).GetNeighbour(direction)];
                    if (surface is not (SurfaceType.Plaza or SurfaceType.Water)) around[SoilOf(surface)] = around.GetValueOrDefault(SoilOf(surface)) + 1;
                }
            }
        }

        return around.MaxBy(static soil => soil.Value).Key;
    }

    private void Shade(GroundMap map, GridIndex block)
    {
        var isOpen = IsOpen(block);
        for (var v = Math.Max(0, block.V * BlockSize); v < Math.Min(map.Height, (block.V + 1) * BlockSize); v++)
            for (var u = Math.Max(0, block.U * BlockSize); u < Math.Min(map.Width, (block.U + 1) * BlockSize); u++)
                map.SetClosed(u, v, !isOpen && map.GetPaving(u, v) != Paving.Plaza);
    }

    /// <summary>The strips of coast that nobody sells go with the land beside them, or with the plaza; where none is sold at all, all is open.</summary>
    private bool IsOpen(GridIndex block) =>
        _blocks.Count == 0 || _unlocked.Contains(block) || !_blocks.Contains(block) && (IsBeside(_unlocked, block) || IsBeside(_plaza, block));

    private static bool IsBeside(HashSet<GridIndex> blocks, GridIndex block)
    {
        foreach (var direction in DirectionExtensions.OrdinalDirections)
            if (blocks.Contains(block.GetNeighbour(direction))) return true;
        return false;
    }

    private static Soil SoilOf(SurfaceType surface) => surface switch
    {
        SurfaceType.Grass => Soil.Grass,
        SurfaceType.Beach => Soil.Sand,
        SurfaceType.Sand => Soil.Savanna,
        SurfaceType.Rock => Soil.Rock,
        SurfaceType.Mud => Soil.Mud,
        SurfaceType.Snow => Soil.Snow,
        SurfaceType.Jungle => Soil.Jungle,
        _ => Soil.Water,
    };

    private static Paving PavingOf(RoadType roadType) => roadType.GetUppermost() switch
    {
        RoadType.None => Paving.None,
        RoadType.WoodPath => Paving.WoodPath,
        RoadType.StonePath => Paving.StonePath,
        RoadType.SnowPath => Paving.SnowPath,
        RoadType.MudPath => Paving.MudPath,
        RoadType.Path => Paving.Path,
        _ => Paving.Canal,
    };
}
