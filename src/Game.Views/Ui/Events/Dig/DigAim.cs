namespace Brambleholt.Ui;

/// <summary>Marks what a blast would hit, wherever the tool is held. A pickaxe hits what one points at: that needs no mark.</summary>
/// <param name="findTool">Which tool is held, and where on the screen.</param>
internal sealed class DigAim(DigShaft shaft, Func<(DigTool Tool, Vector2 Place)?> findTool) : Component
{
    private (DigTool Tool, DigTile Tile)? _marked;
    private int _blows;

    protected override void OnFrame()
    {
        var aim = findTool() is var (tool, place) && tool != DigTool.Pickaxe && shaft.FindCell(place)?.Tile is { } tile ? (tool, tile) : ((DigTool Tool, DigTile Tile)?)null;
        if (aim == _marked && shaft.Blows == _blows) return;
        (_marked, _blows) = (aim, shaft.Blows);
        shaft.Mark(aim);
    }

    protected override void OnDisable()
    {
        _marked = null;
        shaft.Mark(null);
    }
}
