namespace Brambleholt.World;

/// <summary>
/// One tile. On the screen u grows to the lower right and v to the lower left; (0,0) is the island's top corner.
/// </summary>
public readonly record struct GridIndex(int U, int V) : IStorable
{
    public static readonly GridIndex Invalid = new(-1, -1);

    public GridIndex(StorageDictionary storage) : this(storage.Get(nameof(U), -1), storage.Get(nameof(V), -1))
    {
    }

    public GridIndex(GridPoint point) : this((int)MathF.Floor(point.U), (int)MathF.Floor(point.V))
    {
    }

    public bool IsInvalid => U < 0 || V < 0;

    public static GridIndex operator +(GridIndex a, GridIndex b) => new(a.U + b.U, a.V + b.V);

    public static GridIndex operator -(GridIndex a, GridIndex b) => new(a.U - b.U, a.V - b.V);

    /// <summary>The tile one step away; joined directions step diagonally.</summary>
    public GridIndex GetNeighbour(Direction direction)
    {
        var u = (direction & Direction.NW) != 0 ? -1 : (direction & Direction.SE) != 0 ? 1 : 0;
        var v = (direction & Direction.NE) != 0 ? -1 : (direction & Direction.SW) != 0 ? 1 : 0;
        return new GridIndex(U + u, V + v);
    }

    public int DistanceSquaredTo(GridIndex other) => (U - other.U) * (U - other.U) + (V - other.V) * (V - other.V);

    public bool IsNeighbour(GridIndex other) => Math.Abs(other.U - U) + Math.Abs(other.V - V) == 1;

    /// <summary>The first step of a way to another tile; along u before along v.</summary>
    public Direction GetSingleMoveDirection(GridIndex to)
    {
        if (to.U != U) return to.U < U ? Direction.NW : Direction.SE;
        if (to.V != V) return to.V < V ? Direction.NE : Direction.SW;
        return Direction.None;
    }

    public void CollectIndicesAroundNonAlloc(ICollection<GridIndex> collection)
    {
        collection.Add(new GridIndex(U, V - 1));
        collection.Add(new GridIndex(U - 1, V));
        collection.Add(new GridIndex(U + 1, V));
        collection.Add(new GridIndex(U, V + 1));
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(nameof(U), U);
        storage.Set(nameof(V), V);
        return storage;
    }

    /// <summary>Save files use this text as a key.</summary>
    public override string ToString() => $"({U},{V})";
}
