/*
 * Decides the colour of each tile and passes it to a GridOverlay, which does the drawing.
 * Initialize colours the whole grid once and subscribes to the grid, the builder and the
 * expansions; after that an event recolours just the tiles of the object or block it names.
 * Starting or stopping a building changes the rule for all tiles, so both recolour everything. The
 * field _preview selects the rule: set while something is being placed, null otherwise.
 */
namespace Brambleholt.Presentation;

/// <summary>Lights up land that can be bought, and, while the player places a building, the tiles on which it may stand.</summary>
public sealed class GridColorManager : Component
{
    private static readonly Color BuildableTile = new(1f, 1f, 0.8f, 0.34f);
    private static readonly Color AvailableExpansionEven = new(1f, 0.97f, 0.7f, 0.17f);
    private static readonly Color AvailableExpansionOdd = new(1f, 0.97f, 0.7f, 0.11f);

    private IsometricGridView? _isometricGridView;
    private BuildingBuilder _builder = null!;
    private ExpansionManager _expansions = null!;
    private GridOverlay _gridOverlay = null!;
    private BuildingPreview? _preview;

    private IsometricGrid Grid => _isometricGridView!.IsometricGrid;

    /// <summary>
    /// The overlay must be initialized first, with a size that covers the grid, since the colouring
    /// below writes to its cells at once.
    /// </summary>
    public void Initialize(IsometricGridView isometricGridView, BuildingBuilder builder, ExpansionManager expansions, GridOverlay gridOverlay)
    {
        (_isometricGridView, _builder, _expansions, _gridOverlay) = (isometricGridView, builder, expansions, gridOverlay);
        ResetAllColors();
        Grid.GridObjectAddedEvent += UpdateGridObject;
        Grid.GridObjectRemovedEvent += UpdateGridObject;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        expansions.ExpansionUnlockedEvent += UpdateColorForBlock;
        expansions.ExpansionCanUnlockChangedEvent += UpdateColorForBlock;
    }

    public void ResetAllColors()
    {
        for (var v = 0; v < Grid.Size.V; v++)
            for (var u = 0; u < Grid.Size.U; u++) UpdateColor(u, v);
    }

    protected override void OnDestroy()
    {
        // Without Initialize there is no grid to unsubscribe from, and reading Grid would throw.
        if (_isometricGridView is null) return;
        Grid.GridObjectAddedEvent -= UpdateGridObject;
        Grid.GridObjectRemovedEvent -= UpdateGridObject;
        _builder.StartBuildingEvent -= OnStartBuilding;
        _builder.StopBuildingEvent -= OnStopBuilding;
        _expansions.ExpansionUnlockedEvent -= UpdateColorForBlock;
        _expansions.ExpansionCanUnlockChangedEvent -= UpdateColorForBlock;
    }

    private void UpdateColor(int u, int v) => _gridOverlay.SetCellColor(u, v, GetColorForElement(u, v, _expansions.GetBlockForIndex(u, v)));

    private void UpdateGridObject(IGridObject gridObject)
    {
        foreach (var tile in gridObject.Area.Indices) UpdateColor(tile.U, tile.V);
    }

    private void UpdateColorForBlock(ExpansionBlock block)
    {
        foreach (var tile in block.Area.Indices) UpdateColor(tile.U, tile.V);
    }

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget)
    {
        // Set before the recolouring, because GetColorForElement reads it to choose between the
        // two rules.
        _preview = preview;
        ResetAllColors();
    }

    private void OnStopBuilding(BuildingPreview preview)
    {
        _preview = null;
        ResetAllColors();
    }

    private Color GetColorForElement(int u, int v, ExpansionBlock? block)
    {
        if (block is null) return Color.Clear;
        if (_preview is { } preview)
        {
            // The tiles under a building that is being moved count as free, so it may be put down
            // overlapping its old place. Any other occupant rules the tile out, as do a locked
            // block and an unsuitable surface.
            var isFree = block.IsUnlocked && Grid.IsBuildable(u, v, preview.SurfaceType)
                && (Grid.FindGridObject(new GridIndex(u, v)) is not { } occupant || occupant == preview.OriginalBuilding);
            return isFree ? BuildableTile : Color.Clear;
        }

        if (!block.IsOnOffer || Grid.GetSurfaceType(u, v) is SurfaceType.None or SurfaceType.Water) return Color.Clear;
        // Blocks alternate like a chessboard so that neighbours can be told apart: block (2, 2)
        // has the sum 4 and gets alpha 0.17, block (2, 3) has 5 and gets 0.11.
        return (block.U + block.V) % 2 == 0 ? AvailableExpansionEven : AvailableExpansionOdd;
    }
}
