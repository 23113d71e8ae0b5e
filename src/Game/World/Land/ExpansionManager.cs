/*
 * Keeps one island's land as a grid of blocks and knows which are unlocked and which are for sale.
 * The constructor builds the blocks from the setup and listens to their events;
 * UpdateExpansionBlocks then tells each block whether a neighbour is open. When a block unlocks,
 * OnUnlocked updates its neighbours, and their changes come back through OnCanUnlockChanged into
 * the set of land for sale before the manager raises its own events. Lookups by tile or area go
 * through GetBlock, and GetClosestExpansionBlock weighs what to buy next.
 */
namespace Brambleholt.World;

/// <summary>The land of one island, square by square.</summary>
public sealed class ExpansionManager : IStorable
{
    private const double ClearDuration = 1.0;

    private readonly StorageDictionary _storage;
    private readonly Island _island;
    private readonly ExpansionBlock?[,] _blocks;
    /// <summary>
    /// Mirrors the blocks whose state is CanUnlock: filled by the constructor, then kept up by
    /// OnCanUnlockChanged and OnUnlocked.
    /// </summary>
    private readonly HashSet<ExpansionBlock> _blocksForSale = [];

    /// <summary>Square by square from the land that is open from the start. A spit behind the shore never comes up for sale.</summary>
    private readonly HashSet<ExpansionBlock> _withinReach = [];

    public ExpansionManager(
        StorageDictionary storage, IslandSetup setup, Island island, ExpansionRequirementManager requirements, GridTileDependencies services)
    {
        (_storage, _island) = (storage, island);
        // Each side is the highest index plus one: columns 0, 1 and 4 give five, with null at 2
        // and 3. Without expansions both sides are 0.
        _blocks = new ExpansionBlock?[
            setup.Expansions.Select(expansion => expansion.Index.U + 1).DefaultIfEmpty().Max(),
            setup.Expansions.Select(expansion => expansion.Index.V + 1).DefaultIfEmpty().Max()];
        foreach (var expansion in setup.Expansions)
        {
            var block = new ExpansionBlock(storage.GetStorageDict(expansion.Index.ToString()), expansion, island, requirements, services);
            block.CanUnlockChangedEvent += OnCanUnlockChanged;
            block.UnlockedEvent += OnUnlocked;
            block.PurchasedEvent += purchased => ExpansionPurchasedEvent?.Invoke(purchased);
            // The handlers were attached only after the block was built, so the state it starts in
            // has to be read here.
            if (block.State == ExpansionBlockUnlockState.CanUnlock) _blocksForSale.Add(block);
            _blocks[block.U, block.V] = block;
        }

        // Has to follow the loop above, which puts the starting squares into the array.
        var found = new Queue<ExpansionBlock>(setup.Expansions.Where(static land => land.InitiallyUnlocked).Select(land => _blocks[land.Index.U, land.Index.V]!));
        // Add returns false for a square met before, which ends the walk although neighbours lead
        // back to each other.
        while (found.TryDequeue(out var block))
            if (_withinReach.Add(block))
                foreach (var neighbour in GetNeighbours(block)) found.Enqueue(neighbour);
    }

    public event Action<ExpansionBlock>? ExpansionUnlockedEvent;

    public event Action<ExpansionBlock>? ExpansionCanUnlockChangedEvent;

    public event Action<ExpansionBlock>? ExpansionPurchasedEvent;

    public IEnumerable<ExpansionBlock> AllExpansionBlocks => _blocks.Cast<ExpansionBlock?>().OfType<ExpansionBlock>();

    public IReadOnlyCollection<ExpansionBlock> BlocksForSale => _blocksForSale;

    /// <summary>
    /// False also while locked land remains that is not for sale yet; GetLockedExpansionCount
    /// counts that too.
    /// </summary>
    public bool HasExpansionsLeft => _blocksForSale.Count > 0;

    /// <summary>All tiles that the player may build on.</summary>
    public int TotalAvailableIndices => AllExpansionBlocks.Where(block => block.IsUnlocked).Sum(block => block.AvailableIndices.Count);

    /// <summary>Once, when everything stands on the island.</summary>
    public void UpdateExpansionBlocks()
    {
        foreach (var block in AllExpansionBlocks) block.UpdateBlock(AreNeighboursUnlocked(block));
    }

    /// <summary>
    /// The cast turns -1 into 4294967295, so one comparison rejects both negative and too large
    /// indices.
    /// </summary>
    public ExpansionBlock? GetBlock(int column, int row) =>
        (uint)column < _blocks.GetLength(0) && (uint)row < _blocks.GetLength(1) ? _blocks[column, row] : null;

    public ExpansionBlock? GetBlockForIndex(GridIndex index) => GetBlockForIndex(index.U, index.V);

    /// <summary>
    /// Negative tiles are refused before dividing, because integer division rounds towards zero and
    /// would put tile -1 into block 0.
    /// </summary>
    public ExpansionBlock? GetBlockForIndex(int u, int v) => u < 0 || v < 0 ? null : GetBlock(u / ExpansionBlock.Size.U, v / ExpansionBlock.Size.V);

    public bool IsAreaUnlocked(GridArea area)
    {
        // A tile without a block counts as locked; an area without tiles counts as unlocked.
        foreach (var tile in area.Indices)
            if (GetBlockForIndex(tile) is not { IsUnlocked: true }) return false;
        return true;
    }

    public bool ContainsUnlockedSurfaceType(SurfaceType surfaceType) =>
        AllExpansionBlocks.Any(block => block.IsUnlocked && block.ContainsSurfaceType(surfaceType));

    public void TakeOverClearedLand()
    {
        // The array fixes the list before the first Unlock, whose handlers update other blocks.
        foreach (var block in AllExpansionBlocks.Where(static block => block.State == ExpansionBlockUnlockState.WaitingToFinish).ToArray()) block.Unlock();
    }

    /// <summary>Of what can become the player's.</summary>
    public int GetLockedExpansionCount() => AllExpansionBlocks.Count(block => !block.IsUnlocked && _withinReach.Contains(block));

    /// <summary>Land that guests can reach comes first.</summary>
    /// <param name="building">It is to get room there: the largest need more than a square.</param>
    public ExpansionBlock? GetClosestExpansionBlock(GridPoint point, BuildingProperties? building = null)
    {
        var ways = building is { CheckForRoad: false } ? null : new WaysToRoad(_island);
        // Tuples compare the first number first: a block that needs one square at distance 30
        // beats one that needs two at distance 5. A block where the building finds no place gets
        // int.MaxValue and comes last, but is still returned if nothing better is for sale.
        return AllExpansionBlocks
            .Where(block => block is { State: ExpansionBlockUnlockState.CanUnlock, BuySign: not null })
            .MinBy(block => (building is not null ? CountSquaresFor(building, block, ways) : ways!.Measure(block.Area) is null ? 1 : 0, block.BuySign!.Area.Center.DistanceTo(point)));
    }

    public bool AreNeighboursUnlocked(ExpansionBlock block) => GetNeighbours(block).Any(neighbour => neighbour.IsUnlocked);

    public void Release()
    {
        foreach (var block in AllExpansionBlocks) block.Release();
    }

    public StorageDictionary Serialize()
    {
        foreach (var block in AllExpansionBlocks) block.Serialize();
        return _storage;
    }

    /// <summary>So many squares are to be bought, this one among them, until the building has room.</summary>
    private int CountSquaresFor(BuildingProperties building, ExpansionBlock block, WaysToRoad? ways)
    {
        var (least, missing) = (int.MaxValue, new HashSet<ExpansionBlock>());
        // Wider than the block by the building's size minus one, so that places overlapping it by
        // a single tile are tried too: a building 3 tiles wide adds 2 positions on that axis.
        var places = new GridArea(
            block.Area.Index + new GridIndex(building.Size.U - 1, building.Size.V - 1),
            new GridSize(ExpansionBlock.Size.U + building.Size.U - 1, ExpansionBlock.Size.V + building.Size.V - 1));
        foreach (var index in places.Indices)
        {
            missing.Clear();
            var place = new GridArea(index, building.Size);
            // The order matters: All fills the missing set through CanBeFree, and only then can it
            // be counted and read by CanBeReached. Ways are measured last, for places that would
            // beat the best so far.
            if (place.Indices.All(CanBeFree) && missing.Count < least && CanBeReached(place)) least = missing.Count;
        }

        return least;

        // The player's own houses may wall a place in; across new land guests come freely.
        bool CanBeReached(GridArea place) => ways is null || ways.Measure(place) is not null || missing.Any(square => ways.Measure(square.Area) is not null);

        // Whatever stands on land for sale goes with its sale.
        bool CanBeFree(GridIndex tile)
        {
            if (GetBlockForIndex(tile) is not { } square || !_island.IsometricGrid.IsBuildable(tile.U, tile.V, building.SurfaceType)) return false;
            if (square.IsUnlocked) return !_island.IsometricGrid.ContainsGridObject(tile);
            // A set, so a square counts once however many of its tiles the place covers.
            missing.Add(square);
            return true;
        }
    }

    private IEnumerable<ExpansionBlock> GetNeighbours(ExpansionBlock block)
    {
        if (GetBlock(block.U + 1, block.V) is { } southEast) yield return southEast;
        if (GetBlock(block.U - 1, block.V) is { } northWest) yield return northWest;
        if (GetBlock(block.U, block.V + 1) is { } southWest) yield return southWest;
        if (GetBlock(block.U, block.V - 1) is { } northEast) yield return northEast;
    }

    private void OnCanUnlockChanged(ExpansionBlock block, bool canUnlock)
    {
        // Changed before the event is raised, so that listeners already find the new state in
        // BlocksForSale.
        if (canUnlock) _blocksForSale.Add(block);
        else _blocksForSale.Remove(block);
        ExpansionCanUnlockChangedEvent?.Invoke(block);
    }

    private void OnUnlocked(ExpansionBlock block)
    {
        _blocksForSale.Remove(block);
        // Counts on the block reporting IsUnlocked by the time its event arrives; otherwise it
        // would not open the way for its neighbours.
        foreach (var neighbour in GetNeighbours(block)) neighbour.UpdateBlock(AreNeighboursUnlocked(neighbour));
        ClearScenery(block);
        ExpansionUnlockedEvent?.Invoke(block);
    }

    /// <summary>Plant by plant, in no order, until the land lies open.</summary>
    private void ClearScenery(ExpansionBlock block)
    {
        // Scenery that covers several tiles is found once for each, so Distinct keeps it from
        // being destroyed twice.
        var scenery = block.AvailableIndices.Select(_island.IsometricGrid.FindGridObject).OfType<Scenery>().Distinct().ToList().ShuffleNonAlloc();
        // Four plants get 0, 0.25, 0.5 and 0.75, whatever order the shuffle gave them. With none,
        // the loop never divides by zero.
        for (var i = 0; i < scenery.Count; i++) scenery[i].Destroy((float)(ClearDuration * i / scenery.Count));
    }
}
