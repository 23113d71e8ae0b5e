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
    private const string QueuedRowsKey = "QueuedRows";
    private const string RowsToRoomKey = "RowsToRoom";
    private const string RoomsLeftKey = "RoomsLeft";

    private readonly StorageDictionary _storage;
    private readonly DigProperties _properties;
    private readonly List<DigTile[]> _rows = [];
    private readonly Queue<string> _queuedRows;
    private readonly Queue<int> _roomsLeft;
    private int _rowsToRoom;

    public DigBoard(StorageDictionary storage, DigProperties properties)
    {
        (_storage, _properties) = (storage, properties);
        Depth = storage.Get(DepthKey, 0);
        _rowsToRoom = storage.Get(RowsToRoomKey, Rng.Range(properties.FewestRowsToRoom, properties.MostRowsToRoom + 1));
        _roomsLeft = new Queue<int>(storage.GetList<int>(RoomsLeftKey));
        var rows = storage.GetList<string>(RowsKey);
        if (rows.Count > 0)
        {
            _queuedRows = new Queue<string>(storage.GetList<string>(QueuedRowsKey));
            foreach (var (place, row) in rows.Index()) _rows.Add([.. row.Split(' ').Select((tile, column) => new DigTile(column, Depth - rows.Count + place, tile))]);
            return;
        }

        _queuedRows = new Queue<string>(properties.Start);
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
        _storage.Set(RowsToRoomKey, _rowsToRoom);
        _storage.SetCollection(RoomsLeftKey, _roomsLeft);
        _storage.SetCollection(QueuedRowsKey, _queuedRows);
        _storage.SetCollection(RowsKey, _rows.Select(row => string.Join(' ', row.Select(tile => tile.ToString()))));
        return _storage;
    }

    private IEnumerable<DigTile[]> Visible => _rows.Take(_rows.Count - 1);

    private static int GetDamage(DigTool tool) => tool switch
    {
        DigTool.Pickaxe => 1,
        DigTool.Dynamite => 2,
        _ => 3,
    };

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
        do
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

            if (!_rows[^1].Any(tile => tile.IsUnlocked)) break;
            AddRow();
            if (_rows.Count > VisibleRows + 1) _rows.RemoveAt(0);
        }
        while (true);

        KeepAWay();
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

    private void AddRow()
    {
        var row = Depth++;
        if (_queuedRows.TryDequeue(out var letters))
        {
            _rows.Add([.. Enumerable.Range(0, Columns).Select(column => Read(column, row, letters[Math.Min(column, letters.Length - 1)]))]);
            return;
        }

        _rows.Add([.. Enumerable.Range(0, Columns).Select(column => Make(column, row))]);
        if (--_rowsToRoom > 0 || _properties.Rooms.Count == 0) return;
        if (_roomsLeft.Count == 0)
            foreach (var room in Enumerable.Range(0, _properties.Rooms.Count).ToArray().Shuffle()) _roomsLeft.Enqueue(room);
        foreach (var line in _properties.Rooms[_roomsLeft.Dequeue() % _properties.Rooms.Count]) _queuedRows.Enqueue(line);
        _rowsToRoom = Rng.Range(_properties.FewestRowsToRoom, _properties.MostRowsToRoom + 1);
    }

    private DigTile Make(int column, int row)
    {
        var hardness = DigGround.At(column, row);
        if (hardness < _properties.OpenShare) return new DigTile(column, row, DigTileType.Empty);
        if (hardness >= _properties.OpenShare + _properties.SandShare + _properties.StoneShare) return new DigTile(column, row, DigTileType.Metal);
        if (Rng.Value < _properties.CrateChance) return new DigTile(column, row, DigTileType.Crate, MakeTools());
        var isSand = hardness < _properties.OpenShare + _properties.SandShare;
        var hasFind = Rng.Value < (isSand ? _properties.SandFindChance : _properties.StoneFindChance);
        return new DigTile(column, row, isSand ? DigTileType.Sand : DigTileType.Stone, hasFind ? MakeFind(isSand) : null);
    }

    private static DigTile Read(int column, int row, char letter) => letter switch
    {
        's' => new DigTile(column, row, DigTileType.Sand),
        'o' => new DigTile(column, row, DigTileType.Stone),
        'm' => new DigTile(column, row, DigTileType.Metal),
        'c' => new DigTile(column, row, DigTileType.Crate, MakeTools()),
        'f' => new DigTile(column, row, DigTileType.Sand, Fossils(1)),
        'g' => new DigTile(column, row, DigTileType.Stone, Fossils(3)),
        'b' => new DigTile(column, row, DigTileType.Empty, Fossils(1)),
        _ => new DigTile(column, row, DigTileType.Empty),
    };

    /// <summary>In hard stone some come with the earth that they lie in: somebody has to clean them.</summary>
    private Currencies MakeFind(bool isSand) =>
        !isSand && Rng.Value < _properties.LumpChance ? new Currencies(CurrencyType.MiningMadnessEventResource, 1) : Fossils(Rng.Value < 0.25f ? 2 : 1);

    private static Currencies Fossils(long amount) => new(CurrencyType.MiningMadnessEventPoint, amount);

    private static Currencies MakeTools()
    {
        var tools = new Currencies(CurrencyType.MiningMadnessEventFirstMaterial, Rng.Range(3, 7));
        if (Rng.Value < 0.5f) tools.SetValue(CurrencyType.MiningMadnessEventSecondMaterial, 1);
        else if (Rng.Value < 0.3f) tools.SetValue(CurrencyType.MiningMadnessEventThirdMaterial, 1);
        return tools;
    }
}
