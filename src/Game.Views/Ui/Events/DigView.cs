/*
 * Lays a fixed grid of cells over a board that moves: the cells stay, and ShowBlocks gives each
 * the tile that now belongs in its row and column. Show sets the dig and must come before any
 * blow; Release lets it go. Clicks and drops both reach Strike, which asks the dig to strike and,
 * if that works, plays sound and crumbs, redraws the grid, slides it by the rows descended and
 * refreshes the tools.
 */
namespace Brambleholt.Ui;

/// <summary>The shaft, and the tools below it: each click on a block strikes with the one in hand, until it is laid down.</summary>
internal sealed class DigView
{
    public const float Width = DigBoard.Columns * DigCell.Side;
    public const float Height = DigBoard.VisibleRows * DigCell.Side + BarHeight;

    private const float BarHeight = 96f;

    private readonly DigCell[][] _cells;
    private readonly Node _ground = new Node("Ground").Filling();
    private readonly Tweener _descent = new();
    private readonly Engine.Animation.Particles _crumbs = Kit.Particles("Crumbs", UiParticleLooks.Crumbs);
    private readonly OMBText _hint = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly Picture _dragged = Kit.Icon();
    private readonly DigToolButton[] _tools;
    private DigSite? _dig;
    private DigTool? _inHand;
    private int _depth;

    /// <param name="onMoreWanted">The player wants more of a tool.</param>
    public DigView(Action<CurrencyType> onMoreWanted)
    {
        // Indexed by row, then column, with row 0 at the top. The cell at row 2, column 3 sits at
        // x 276, y -184.
        _cells = [.. Enumerable.Range(0, DigBoard.VisibleRows).Select(row => Enumerable.Range(0, DigBoard.Columns).Select(column =>
        {
            var cell = new DigCell(OnCellPressed);
            _ground.Add(cell.Node.At(TextAnchor.UpperLeft, column * DigCell.Side, -row * DigCell.Side));
            return cell;
        }).ToArray())];
        _ground.Add(_descent);
        _tools = [.. Enum.GetValues<DigTool>().Select(tool => new DigToolButton(tool, _dragged))];
        foreach (var tool in _tools)
        {
            tool.TakenEvent += taken => Take(taken);
            tool.DroppedEvent += OnToolDropped;
            tool.MoreWantedEvent += onMoreWanted;
        }

        var bar = Kit.Row("Tools", 14f, [.. _tools.Select(tool => tool.Node)]);
        Node = new Node("Dig")
        {
            new Node("Shaft", Kit.Panel("well"), new BoxClip()) { new Node("Cave", new Picture { Sprite = Sprites.Get("dig/cave"), Touchable = false }).Filling(), _ground, _crumbs.Node }
                .Sized(Width, DigBoard.VisibleRows * DigCell.Side).At(TextAnchor.UpperCenter),
            bar.Sized(320f, 84f).At(TextAnchor.LowerLeft, 8f),
            new Node("Hint", _hint).Sized(250f, 70f).At(TextAnchor.LowerLeft, 340f, 6f),
            new Node("Dragged", _dragged).Sized(DigCell.Side, DigCell.Side),
        }.Sized(Width, Height);
        _dragged.Node.SetActive(false);
    }

    public Node Node { get; }

    public void AddTargets(EventPurse purse)
    {
        foreach (var tool in _tools) purse.Add(tool.Currency, tool.Target);
    }

    /// <summary>
    /// Starting _depth at the board's own depth keeps the first blow from sliding the ground by all
    /// the rows dug earlier. Both fields are set before Take, since UpdateTools does nothing
    /// without a dig.
    /// </summary>
    public void Show(DigSite dig)
    {
        (_dig, _depth) = (dig, dig.Board.Depth);
        Take(DigTool.Pickaxe);
        ShowBlocks();
    }

    public void Release()
    {
        _dig = null;
        _dragged.Node.SetActive(false);
        foreach (var cell in _cells.SelectMany(row => row)) cell.Forget();
    }

    public void UpdateTools()
    {
        if (_dig is not { } dig) return;
        foreach (var tool in _tools) tool.Show(dig.Count(tool.Tool));
        _hint.LocalizedString = Localization.Key(_inHand switch
        {
            null => "dig_take_tool",
            { } tool when dig.Count(tool) < 1 => "dig_no_tool",
            DigTool.Pickaxe => "dig_pickaxe",
            DigTool.Dynamite => "dig_dynamite",
            _ => "dig_keg",
        });
    }

    /// <summary>What the number keys do, in whatever script they write.</summary>
    public void OnTyped(string text)
    {
        foreach (var tool in _tools)
            if (text.Length == 1 && char.GetNumericValue(text[0]) == (int)tool.Tool + 1) Take(tool.Tool);
    }

    /// <returns>Whether there was a tool to lay down.</returns>
    public bool TryLayDown()
    {
        if (_inHand is null || !Node.ActiveInTree) return false;
        Take(null);
        return true;
    }

    private void Take(DigTool? tool)
    {
        _inHand = tool;
        foreach (var button in _tools) button.ShowInHand(button.Tool == tool);
        UpdateTools();
    }

    private void OnToolDropped(DigTool tool, Node below)
    {
        // What lies under the finger may be a child of the cell, so a Control above it is looked
        // up and its node compared with each cell's. A drop elsewhere matches none and is ignored.
        var touched = below.GetAbove<Control>()?.Node;
        if (_cells.SelectMany(row => row).FirstOrDefault(cell => cell.Node == touched) is { } cell) Strike(cell, tool);
    }

    private void OnCellPressed(DigCell cell)
    {
        if (_inHand is { } tool) Strike(cell, tool);
    }

    /// <summary>A blow works at once, whatever still moves: so none is lost, however fast they come.</summary>
    private void Strike(DigCell cell, DigTool tool)
    {
        if (_dig is not { } dig || cell.Tile is not { } tile) return;
        // Read before the blow, because the pickaxe's sound depends on it: 2 or more plays the
        // pickaxe clip, 1 the breaking one.
        var hitPoints = tile.HitPoints;
        if (!dig.TryStrike(tile, tool))
        {
            // Rock that nothing breaks answers with a dull clink.
            if (tile is { IsUnlocked: true, Type: DigTileType.Metal }) AudioManager.PlayClip(Clip.MiningMadnessPickaxe);
            cell.PlayBlow();
            return;
        }

        AudioManager.PlayClip(tool switch
        {
            DigTool.Dynamite => Clip.MiningMadnessDynamite,
            DigTool.PowderKeg => Clip.MiningMadnessTNT,
            _ => hitPoints > 1 ? Clip.MiningMadnessPickaxe : Clip.MiningMadnessTileBreak,
        });
        // The middle of the struck cell: column 3 in visible row 2 gives x 322, y -230. The row is
        // the cell's place in the grid, not a row of the whole shaft.
        _crumbs.Node.At(TextAnchor.UpperLeft, (tile.Column + 0.5f) * DigCell.Side, -(Array.FindIndex(_cells, row => row.Contains(cell)) + 0.5f) * DigCell.Side);
        _crumbs.Play();
        cell.PlayBlow();
        // The blocks must be in their new rows before Descend shifts the ground, because it slides
        // them from the old places to these.
        ShowBlocks();
        Descend();
        UpdateTools();
    }

    private void ShowBlocks()
    {
        var rows = _dig!.Board.Rows;
        for (var row = 0; row < DigBoard.VisibleRows; row++)
        {
            for (var column = 0; column < DigBoard.Columns; column++)
            {
                _cells[row][column].Show(rows[row][column], GetSides(column, row, static tile => tile.IsOpen), GetSides(column, row, static tile => tile.IsUnlocked));
            }
        }

        int GetSides(int column, int row, Func<DigTile, bool> applies)
        {
            // One bit for each neighbour that applies: with those above and to the left it is 1 +
            // 8 = 9, and that number ends the name of the sprite.
            return (Has(column, row - 1) ? 1 : 0) | (Has(column + 1, row) ? 2 : 0) | (Has(column, row + 1) ? 4 : 0) | (Has(column - 1, row) ? 8 : 0);

            // Places beyond the sides or above the first row count as not applying. The last
            // visible row looks at the one beneath it, so Board.Rows must hold at least one row
            // more than is shown.
            bool Has(int x, int y) => y >= 0 && x is >= 0 and < DigBoard.Columns && applies(rows[y][x]);
        }
    }

    /// <summary>The blocks are in their new places already; they come from the old ones.</summary>
    private void Descend()
    {
        // When the depth goes from 5 to 7, rows is 2 and the ground starts at -184, where each
        // block that stayed covers its old place, then rises to 0. An unchanged depth means no
        // slide.
        var rows = _dig!.Board.Depth - _depth;
        if (rows == 0) return;
        _depth += rows;
        _descent.Tracks =
        [
            new AnchoredPositionYTweenerTrack { Component = _ground.RequireBox(), From = -rows * DigCell.Side, To = 0f, Duration = 0.35f },
        ];
        _descent.PlayFromStart();
    }
}
