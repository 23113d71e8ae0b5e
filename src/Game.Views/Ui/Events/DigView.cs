namespace Brambleholt.Ui;

/// <summary>The shaft, and the tools below it: one is in hand, and each click on a block strikes with it.</summary>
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
    private readonly (OMBButton Button, OMBText Amount, CurrencyAnimationTarget Target)[] _tools;
    private DigSite? _dig;
    private DigTool _inHand;
    private int _depth;

    public DigView()
    {
        _cells = [.. Enumerable.Range(0, DigBoard.VisibleRows).Select(row => Enumerable.Range(0, DigBoard.Columns).Select(column =>
        {
            var cell = new DigCell(OnCellClicked);
            _ground.Add(cell.Node.At(TextAnchor.UpperLeft, column * DigCell.Side, -row * DigCell.Side));
            return cell;
        }).ToArray())];
        _ground.Add(_descent);
        _tools = [.. Enum.GetValues<DigTool>().Select(BuildTool)];
        var bar = Kit.Row("Tools", 14f, [.. _tools.Select(tool => tool.Button.Node)]);
        Node = new Node("Dig")
        {
            new Node("Shaft", Kit.Panel("well"), new BoxClip()) { new Node("Cave", new Picture { Sprite = Sprites.Get("dig/cave"), Touchable = false }).Filling(), _ground, _crumbs.Node }
                .Sized(Width, DigBoard.VisibleRows * DigCell.Side).At(TextAnchor.UpperCenter),
            bar.Sized(320f, 84f).At(TextAnchor.LowerLeft, 8f),
            new Node("Hint", _hint).Sized(250f, 70f).At(TextAnchor.LowerLeft, 340f, 6f),
        }.Sized(Width, Height);
    }

    public Node Node { get; }

    public void AddTargets(EventPurse purse)
    {
        foreach (var (place, tool) in _tools.Index()) purse.Add(DigSite.GetCurrency((DigTool)place), tool.Target);
    }

    public void Show(DigSite dig)
    {
        (_dig, _depth) = (dig, dig.Board.Depth);
        Take(DigTool.Pickaxe);
        ShowBlocks();
    }

    public void Release()
    {
        _dig = null;
        foreach (var cell in _cells.SelectMany(row => row)) cell.Forget();
    }

    public void UpdateTools()
    {
        if (_dig is not { } dig) return;
        foreach (var (place, tool) in _tools.Index()) tool.Amount.LocalizedString = Localization.Integer(dig.Count((DigTool)place));
        _hint.LocalizedString = Localization.Key(dig.Count(_inHand) > 0 ? _inHand switch
        {
            DigTool.Pickaxe => "dig_pickaxe",
            DigTool.Dynamite => "dig_dynamite",
            _ => "dig_keg",
        } : "dig_no_tool");
    }

    private (OMBButton Button, OMBText Amount, CurrencyAnimationTarget Target) BuildTool(DigTool tool)
    {
        var button = Kit.SignButton(tool.ToString(), ButtonStyleType.EditButton, $"currency/{DigSite.GetCurrency(tool)}", 84f);
        var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault);
        var target = new CurrencyAnimationTarget { Destination = button.Node.RequireBox() };
        button.Node.Fixed(84f, 84f);
        button.Node.Add(target);
        button.Node.Add(new Node("Amount", Kit.Panel("pill")) { new Node("Text", amount).Filling(4f, 1f, 4f, 0f) }.Sized(54f, 32f).At(TextAnchor.LowerRight, 8f, -4f));
        button.Clicked += () => Take(tool);
        return (button, amount, target);
    }

    private void Take(DigTool tool)
    {
        _inHand = tool;
        foreach (var (place, view) in _tools.Index()) view.Button.Node.LocalScale = (DigTool)place == tool ? new Vector3(1.08f, 1.08f, 1f) : new Vector3(0.86f, 0.86f, 1f);
        UpdateTools();
    }

    /// <summary>Every click counts, also while the shaft moves.</summary>
    private void OnCellClicked(DigCell cell)
    {
        if (_dig is not { } dig || cell.Tile is not { } tile) return;
        var (hitPoints, hadTool) = (tile.HitPoints, dig.Count(_inHand) > 0);
        if (!dig.TryStrike(tile, _inHand))
        {
            // Rock that nothing breaks answers with a dull clink.
            if (tile is { IsUnlocked: true, Type: DigTileType.Metal }) AudioManager.PlayClip(Clip.MiningMadnessPickaxe);
            if (!hadTool) UpdateTools();
            cell.PlayBlow();
            return;
        }

        AudioManager.PlayClip(_inHand switch
        {
            DigTool.Dynamite => Clip.MiningMadnessDynamite,
            DigTool.PowderKeg => Clip.MiningMadnessTNT,
            _ => hitPoints > 1 ? Clip.MiningMadnessPickaxe : Clip.MiningMadnessTileBreak,
        });
        _crumbs.Node.At(TextAnchor.UpperLeft, (tile.Column + 0.5f) * DigCell.Side, -(Array.FindIndex(_cells, row => row.Contains(cell)) + 0.5f) * DigCell.Side);
        _crumbs.Play();
        cell.PlayBlow();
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
            return (Has(column, row - 1) ? 1 : 0) | (Has(column + 1, row) ? 2 : 0) | (Has(column, row + 1) ? 4 : 0) | (Has(column - 1, row) ? 8 : 0);

            bool Has(int x, int y) => y >= 0 && x is >= 0 and < DigBoard.Columns && applies(rows[y][x]);
        }
    }

    /// <summary>The blocks are in their new places already; they come from the old ones.</summary>
    private void Descend()
    {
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
