namespace Brambleholt.World;

/// <summary>Something that stands on the grid: a building, a road, scenery.</summary>
public interface IGridObject : IStorable
{
    /// <summary>With where it stood before.</summary>
    event Action<IGridObject, GridArea>? MovedEvent;

    event Action<IGridObject>? FlippedEvent;

    IslandId IslandId { get; }

    GridArea Area { get; }

    bool IsFlipped { get; }

    /// <summary>What it may stand on.</summary>
    SurfaceType SurfaceType { get; }

    string UniqueIdentifier { get; }

    /// <summary>Its kind, as the balance data names it.</summary>
    string BaseKey { get; }
}

/// <summary>Is put on the island anew at every start, and so never saved: trees on wild land, signs.</summary>
public interface IUnsavedGridObject : IGridObject;
