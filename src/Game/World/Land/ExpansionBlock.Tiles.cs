/*
 * Puts up and takes down what stands on land for sale. UpdateBlock calls UpdateBuySign and then
 * UpdateChest, and both build through TryPlace, which clears scenery but gives way to anything
 * else. The sign is held in a property, while the chest is looked up in the grid from its stored
 * tile.
 */
namespace Brambleholt.World;

/// <summary>The sign that offers the land, and the chest that some land hides.</summary>
public sealed partial class ExpansionBlock
{
    private const string ChestIndexKey = "ChestIndex";
    /// <summary>
    /// Stays set after the chest is opened, when ChestIndexKey is gone. Without it the next update
    /// would hide a second chest.
    /// </summary>
    private const string PlacedChestKey = "PlacedChest";

    public ExpansionSign? BuySign { get; private set; }

    /// <summary>Null before it was found a place, and after it was opened.</summary>
    public ExpansionChest? Chest =>
        _storage.GetGridIndex(ChestIndexKey) is { IsInvalid: false } index ? _island.IsometricGrid.FindGridObject(index) as ExpansionChest : null;

    internal void OnChestOpened() => _storage.Remove(ChestIndexKey);

    private void UpdateBuySign()
    {
        if (!IsOnOffer)
        {
            BuySign?.Destroy();
            BuySign = null;
            return;
        }

        // Besides sparing a sign that stands, this keeps empty land from Middle, where Min and Max
        // would throw.
        if (BuySign is not null || AvailableIndices.Count == 0) return;
        var middle = new GridIndex(Middle(tile => tile.U), Middle(tile => tile.V));
        var properties = _services.Properties.BuildingPropertiesList.ExpansionSignProperties;
        // The middle may itself be water or taken, so the tiles are tried from there outwards
        // until one accepts the sign.
        foreach (var tile in AvailableIndices.OrderBy(middle.DistanceSquaredTo))
        {
            if (!TryPlace(properties, tile, out var placed)) continue;
            BuySign = (ExpansionSign)placed;
            return;
        }
    }

    /// <summary>A chest is hidden once: who has opened it finds no other.</summary>
    private void UpdateChest()
    {
        if (!ShouldContainChest || !IsOnOffer || _storage.Get(PlacedChestKey, false) || Chest is not null) return;
        foreach (var tile in AvailableIndices.Shuffle())
        {
            if (!TryPlace(_services.Properties.BuildingPropertiesList.ExpansionChestProperties, tile, out _)) continue;
            _storage.Set(ChestIndexKey, tile);
            _storage.Set(PlacedChestKey, true);
            return;
        }
    }

    /// <summary>Scenery makes room; nothing else does.</summary>
    private bool TryPlace(SpecialGridTileProperties properties, GridIndex index, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out GridTile? gridTile)
    {
        gridTile = null;
        var inTheWay = _island.IsometricGrid.GetInArea(new GridArea(index, properties.Size));
        // Checked for the whole area before anything is destroyed, so a refusal costs no scenery.
        // An empty area passes.
        if (!inTheWay.TrueForAll(occupant => occupant is Scenery)) return false;
        foreach (var scenery in inTheWay) ((Scenery)scenery).Destroy();
        return _island.TryBuildSpecialGridTile(properties, index, isFlipped: false, out gridTile);
    }

    private int Middle(Func<GridIndex, int> axis)
    {
        // Halfway between the outermost buildable tiles, rounded down: from 16 to 23 it is 16 + 7
        // / 2 = 19.
        var (least, greatest) = (AvailableIndices.Min(axis), AvailableIndices.Max(axis));
        return least + (greatest - least) / 2;
    }
}
