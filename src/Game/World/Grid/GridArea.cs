namespace Brambleholt.World;

/// <summary>
/// A rectangle of tiles, named by its corner with the largest u and v (the lowest one on the screen): it covers
/// <c>Index − Size + 1</c> to <c>Index</c> on both axes.
/// </summary>
public readonly record struct GridArea(GridIndex Index, GridSize Size)
{
    public static readonly GridArea Invalid = new(GridIndex.Invalid, new GridSize(-1, -1));

    public GridArea(int u, int v, int width, int height) : this(new GridIndex(u, v), new GridSize(width, height))
    {
    }

    /// <summary>Row by row from the smallest corner, u fastest. Results that name the first match rely on this order.</summary>
    public Tiles Indices => new(this);

    /// <summary>The middle as things are drawn: tile (u,v) spans from (u−1,v−1) to (u,v).</summary>
    public GridPoint Center => new(Index.U - Size.U * 0.5f, Index.V - Size.V * 0.5f);

    /// <summary>The smallest covered tile.</summary>
    public GridPoint Top => new(Index.U - Size.U + 1, Index.V - Size.V + 1);

    public bool IsWithinBounds(int u, int v, int width = 1, int height = 1) =>
        Index.U >= u && Index.V >= v && Index.U - Size.U <= u - width && Index.V - Size.V <= v - height;

    public bool IsWithinBounds(GridIndex index) => !index.IsInvalid && IsWithinBounds(index.U, index.V);

    public bool IsWithinBounds(GridPoint point) => IsWithinBounds(new GridIndex(point));

    public bool IsWithinBounds(GridArea area) => !area.Index.IsInvalid && IsWithinBounds(area.Index.U, area.Index.V, area.Size.U, area.Size.V);

    public bool IsOverlapping(int u, int v, int width = 1, int height = 1) =>
        Overlap(Index.U - Size.U, Index.U, u - width, u) && Overlap(Index.V - Size.V, Index.V, v - height, v);

    public bool IsOverlapping(GridIndex index) => !index.IsInvalid && IsOverlapping(index.U, index.V);

    public bool IsOverlapping(GridPoint point) => IsOverlapping(new GridIndex(point));

    public bool IsOverlapping(GridArea area) => IsOverlapping(area.Index.U, area.Index.V, area.Size.U, area.Size.V);

    /// <summary>Steps from a tile into the area: 1 right beside it, 0 within.</summary>
    public int GetDistance(GridIndex tile) =>
        Math.Max(0, Math.Max(Index.U - Size.U + 1 - tile.U, tile.U - Index.U)) + Math.Max(0, Math.Max(Index.V - Size.V + 1 - tile.V, tile.V - Index.V));

    /// <summary>Grown by so many tiles on every side.</summary>
    public GridArea AddRange(int range) =>
        new(Index.U + range, Index.V + range, Size.U + 2 * range, Size.V + 2 * range);

    /// <summary>Grown towards larger u and v; the smallest corner stays.</summary>
    public GridArea AddSize(int added) => new(Index.U + added, Index.V + added, Size.U + added, Size.V + added);

    public override string ToString() => $"({Index};{Size})";

    private static bool Overlap(int fromA, int toA, int fromB, int toB) =>
        fromA >= fromB && fromA < toB || fromB >= fromA && fromB < toA;

    /// <summary>The tiles of an area, without a list of them.</summary>
    public struct Tiles(GridArea area) : IEnumerable<GridIndex>, IEnumerator<GridIndex>
    {
        private int _u = area.Index.U - area.Size.U;
        private int _v = area.Index.V - area.Size.V + 1;

        public readonly GridIndex Current => new(_u, _v);

        public bool MoveNext()
        {
            if (area.Size.U <= 0 || area.Size.V <= 0) return false;
            // By steps and not by comparing: a damaged save may name the last tile that a number can.
            if (_u == area.Index.U)
            {
                if (_v == area.Index.V) return false;
                _u -= area.Size.U;
                _v++;
            }

            _u++;
            return true;
        }

        public readonly Tiles GetEnumerator() => new(area);

        readonly object System.Collections.IEnumerator.Current => Current;

        readonly IEnumerator<GridIndex> IEnumerable<GridIndex>.GetEnumerator() => GetEnumerator();

        readonly System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

        readonly void System.Collections.IEnumerator.Reset() => throw new NotSupportedException("Enumerate the area anew.");

        public readonly void Dispose()
        {
        }
    }
}
