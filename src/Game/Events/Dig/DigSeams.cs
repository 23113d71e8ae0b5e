/*
 * Supplies DigBoard with one row for each call of MakeRow, going downwards. Queued letters come
 * first, from the start of a new dig or from a room; with the queue empty, a row is made from the
 * hardness in DigGround and counts down to the next room. Veins are therefore the same in each
 * dig, while crates and finds are drawn by chance. The countdown, the rooms still to come and the
 * queued rows go through Save and the constructor, so a stored dig continues where it stopped.
 */
namespace Brambleholt.Events;

/// <summary>What comes next on the way down: ground like everywhere, and now and then a room that somebody or something has left.</summary>
internal sealed class DigSeams
{
    /// <summary>
    /// These keys share one storage with the Rows and Depth of DigBoard, so they must stay
    /// different from those.
    /// </summary>
    private const string QueuedRowsKey = "QueuedRows";
    private const string RowsToRoomKey = "RowsToRoom";
    private const string RoomsLeftKey = "RoomsLeft";

    private readonly DigProperties _properties;
    private readonly Queue<string> _queuedRows;
    /// <summary>
    /// Indexes into the Rooms of the properties, in the order in which they will come.
    /// </summary>
    private readonly Queue<int> _roomsLeft;
    private int _rowsToRoom;

    /// <param name="isNew">Every dig begins in the same hollow.</param>
    public DigSeams(StorageDictionary storage, DigProperties properties, bool isNew)
    {
        _properties = properties;
        // The draw is made even when a stored number is found, and is then dropped.
        _rowsToRoom = storage.Get(RowsToRoomKey, DrawRowsToRoom());
        _roomsLeft = new Queue<int>(storage.GetList<int>(RoomsLeftKey));
        _queuedRows = new Queue<string>(isNew ? properties.Start : storage.GetList<string>(QueuedRowsKey));
    }

    public DigTile[] MakeRow(int row)
    {
        // A short row repeats its last letter up to the ninth column: "som" becomes one sand, one
        // stone and seven metal. Letters beyond the ninth are ignored, and a row needs at least
        // one.
        if (_queuedRows.TryDequeue(out var letters))
            return [.. Enumerable.Range(0, DigGround.Columns).Select(column => Read(column, row, letters[Math.Min(column, letters.Length - 1)]))];

        DigTile[] tiles = [.. Enumerable.Range(0, DigGround.Columns).Select(column => Make(column, row))];
        // Queued rows don't count down. With 3 left, three rows of ground are made and the room
        // begins with the row after them.
        if (--_rowsToRoom <= 0 && _properties.Rooms.Count > 0) QueueRoom();
        return tiles;
    }

    public void Save(StorageDictionary storage)
    {
        storage.Set(RowsToRoomKey, _rowsToRoom);
        storage.SetCollection(RoomsLeftKey, _roomsLeft);
        storage.SetCollection(QueuedRowsKey, _queuedRows);
    }

    /// <summary>Each comes once before any comes again.</summary>
    private void QueueRoom()
    {
        if (_roomsLeft.Count == 0)
            foreach (var room in Enumerable.Range(0, _properties.Rooms.Count).ToArray().Shuffle()) _roomsLeft.Enqueue(room);
        // The remainder keeps a stored index valid when there are fewer rooms than before: 6 of
        // now 5 rooms becomes room 1.
        foreach (var letters in _properties.Rooms[_roomsLeft.Dequeue() % _properties.Rooms.Count]) _queuedRows.Enqueue(letters);
        _rowsToRoom = DrawRowsToRoom();
    }

    /// <summary>
    /// The 1 is added so that the most can be drawn too, which counts on Range leaving out its
    /// upper end.
    /// </summary>
    private int DrawRowsToRoom() => Rng.Range(_properties.FewestRowsToRoom, _properties.MostRowsToRoom + 1);

    private DigTile Make(int column, int row)
    {
        // The shares are stacked as thresholds. With 0.3 open, 0.4 sand and 0.2 stone, a hardness
        // of 0.5 is sand, 0.8 is stone and 0.95 is metal.
        var hardness = DigGround.At(column, row);
        if (hardness < _properties.OpenShare) return new DigTile(column, row, DigTileType.Empty);
        if (hardness >= _properties.OpenShare + _properties.SandShare + _properties.StoneShare) return new DigTile(column, row, DigTileType.Metal);
        // Reached by sand and stone alone, so a chance of 0.1 with 0.6 of the ground in those two
        // turns about 0.06 of all ground into crates.
        if (Rng.Value < _properties.CrateChance) return new DigTile(column, row, DigTileType.Crate, MakeTools());
        return hardness < _properties.OpenShare + _properties.SandShare
            ? new DigTile(column, row, DigTileType.Sand, Rng.Value < _properties.SandFindChance ? MakeFossils() : null)
            : new DigTile(column, row, DigTileType.Stone, Rng.Value < _properties.StoneFindChance ? MakeFindInStone() : null);
    }

    /// <summary>The letters of rooms, as the balance explains them.</summary>
    private DigTile Read(int column, int row, char letter) => letter switch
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

    /// <summary>Some come with the earth that they lie in: somebody has to clean them.</summary>
    private Currencies MakeFindInStone() => Rng.Value < _properties.LumpChance ? new Currencies(CurrencyType.MiningMadnessEventResource, 1) : MakeFossils();

    private Currencies MakeFossils() => Fossils(Rng.Value < _properties.TwinFossilChance ? 2 : 1);

    private static Currencies Fossils(long amount) => new(CurrencyType.MiningMadnessEventPoint, amount);

    private Currencies MakeTools()
    {
        var tools = new Currencies(DigSite.GetCurrency(DigTool.Pickaxe), Rng.Range(_properties.FewestPickaxesInCrate, _properties.MostPickaxesInCrate + 1));
        // A crate holds dynamite or a keg, not both. With chances of 0.2 and 0.5, the keg comes in
        // 0.8 × 0.5 = 0.4 of crates.
        if (Rng.Value < _properties.DynamiteInCrateChance) tools.SetValue(DigSite.GetCurrency(DigTool.Dynamite), 1);
        else if (Rng.Value < _properties.PowderKegInCrateChance) tools.SetValue(DigSite.GetCurrency(DigTool.PowderKeg), 1);
        return tools;
    }
}
