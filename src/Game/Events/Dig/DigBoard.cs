namespace Brambleholt.Events;

public enum DigTool
{
    /// <summary>Hits one block.</summary>
    Pickaxe = 0,

    /// <summary>Clears to both sides, until something holds.</summary>
    Dynamite = 1,

    /// <summary>Clears all around.</summary>
    PowderKeg = 2,
}

/// <summary>
/// A shaft that leads ever deeper. Where open space reaches the lowest row, the next one appears and the uppermost is left behind.
/// There is always a way on.
/// </summary>
public sealed class DigBoard : IStorable
{
    public const int Columns = DigGround.Columns;
    public const int VisibleRows = 5;

    private const string RowsKey = "Rows";
    private const string DepthKey = "Depth";

    private readonly StorageDictionary _storage;
    private readonly List<DigTile[]> _rows = [];
    private readonly DigSeams _seams;

    public DigBoard(StorageDictionary storage, DigProperties properties)
    {
        _storage = storage;
        Depth = storage.Get(DepthKey, 0);
        var rows = storage.GetList<string>(RowsKey);
        _seams = new DigSeams(storage, properties, isNew: rows.Count == 0);
        if (rows.Count > 0)
        {
            foreach (var (place, row) in rows.Index()) _rows.Add([.. row.Split(' ').Select((tile, column) => new DigTile(column, Depth - rows.Count + place, tile))]);
            return;
        }

        for (var i = 0; i <= VisibleRows; i++) AddRow();
        foreach (var tile in _rows[0]) tile.IsUnlocked = true;
        Open();
    }

    /// <summary>Something lies in open space now and belongs to the player.</summary>
    public event Action<DigTile, Currencies>? FoundEvent;

    /// <summary>How many rows there have been.</summary>
    public int Depth { get; private set; }

    /// <summary>From above. The last one is still hidden.</summary>
    public IReadOnlyList<DigTile[]> Rows => _rows;

    /// <summary>Whatever a tool would hit there; none where it can't be used.</summary>
    public IReadOnlyList<DigTile> GetTargets(DigTile origin, DigTool tool)
    {
        if (!origin.IsUnlocked || FindRow(origin.Row) is not { } row) return [];
        IEnumerable<DigTile> targets = tool switch
        {
            DigTool.Pickaxe => [origin],
            DigTool.Dynamite => [origin, .. Walk(row, origin.Column, -1), .. Walk(row, origin.Column, 1)],
            _ => Visible.SelectMany(tiles => tiles).Where(tile => Math.Abs(tile.Row - origin.Row) <= 1 && Math.Abs(tile.Column - origin.Column) <= 1),
        };
        return [.. targets.Where(tile => tile.CanBeHit)];
    }

    /// <summary>Answers how many blocks broke.</summary>
    public int Strike(DigTile origin, DigTool tool)
    {
        var broken = GetTargets(origin, tool).Count(tile => tile.Hit(GetDamage(tool)));
        if (broken > 0) Open();
        return broken;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(DepthKey, Depth);
        _seams.Save(_storage);
        _storage.SetCollection(RowsKey, _rows.Select(row => string.Join(' ', row.Select(tile => tile.ToString()))));
        return _storage;
    }

    private IEnumerable<DigTile[]> Visible => _rows.Take(_rows.Count - 1);

    /// <summary>Sand breaks at one blow, stone at two.</summary>
    private static int GetDamage(DigTool tool) => tool == DigTool.Pickaxe ? 1 : 2;

    /// <summary>What breaks lets the blast go on.</summary>
    private static IEnumerable<DigTile> Walk(DigTile[] row, int from, int step)
    {
        for (var column = from + step; column is >= 0 and < Columns; column += step)
        {
            if (row[column].Type == DigTileType.Metal) yield break;
            yield return row[column];
            if (row[column].HitPoints > GetDamage(DigTool.Dynamite)) yield break;
        }
    }

    private DigTile[]? FindRow(int row) => _rows.Find(tiles => tiles[0].Row == row);

    private DigTile? Find(int column, int row) => column is >= 0 and < Columns ? FindRow(row)?[column] : null;

    private IEnumerable<DigTile> GetNeighbours(DigTile tile) =>
        new[] { Find(tile.Column, tile.Row - 1), Find(tile.Column + 1, tile.Row), Find(tile.Column, tile.Row + 1), Find(tile.Column - 1, tile.Row) }.OfType<DigTile>();

    /// <summary>Open space spreads, gives what lies in it, and goes deeper.</summary>
    private void Open()
    {
        Spread();
        while (_rows[^1].Any(tile => tile.IsUnlocked))
        {
            AddRow();
            if (_rows.Count > VisibleRows + 1) _rows.RemoveAt(0);
            Spread();
        }

        KeepAWay();
    }

    private void Spread()
    {
        var open = new Queue<DigTile>(_rows.SelectMany(row => row).Where(tile => tile.IsOpen));
        while (open.TryDequeue(out var tile))
        {
            foreach (var neighbour in GetNeighbours(tile))
            {
                if (neighbour.IsUnlocked) continue;
                neighbour.IsUnlocked = true;
                if (neighbour.IsOpen) open.Enqueue(neighbour);
            }
        }

        foreach (var tile in _rows.SelectMany(row => row))
        {
            if (!tile.IsOpen || tile.Find is not { } find) continue;
            tile.Find = null;
            FoundEvent?.Invoke(tile, find);
        }
    }

    /// <summary>Searches the way from what is open to the lowest row, through as little as possible that nothing breaks, and softens that.</summary>
    private void KeepAWay()
    {
        var (costs, before) = (new Dictionary<DigTile, int>(), new Dictionary<DigTile, DigTile>());
        var next = new PriorityQueue<DigTile, int>();
        foreach (var tile in _rows.SelectMany(row => row).Where(tile => tile.IsUnlocked)) Reach(tile, null, 0);
        while (next.TryDequeue(out var tile, out var cost))
        {
            if (cost > costs[tile]) continue;
            if (tile.Row == _rows[^1][0].Row)
            {
                for (var step = tile; step is not null; step = before.GetValueOrDefault(step))
                    if (step.Type == DigTileType.Metal) step.Soften();
                return;
            }

            foreach (var neighbour in GetNeighbours(tile)) Reach(neighbour, tile, cost);
        }

        void Reach(DigTile tile, DigTile? from, int cost)
        {
            if (tile.Type == DigTileType.Metal) cost++;
            if (costs.TryGetValue(tile, out var known) && known <= cost) return;
            costs[tile] = cost;
            if (from is not null) before[tile] = from;
            next.Enqueue(tile, cost);
        }
    }

    private void AddRow() => _rows.Add(_seams.MakeRow(Depth++));
}
