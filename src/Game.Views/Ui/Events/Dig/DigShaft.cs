/*
 * Shows the visible rows of a DigBoard in a fixed grid of cells and plays the effects of strikes
 * and blasts over them. Show binds a dig and draws it at once, Update must follow when the board
 * has changed, and Release lets go of it. Cells stay where they are and are given other tiles as
 * the board descends, so a tile is looked up by the cell that last showed it. Finds reported in
 * the middle of a strike wait in _found until Update has the new rows.
 */
namespace Brambleholt.Ui;

/// <summary>The blocks, the dark beyond them, and everything that flies about when somebody strikes.</summary>
internal sealed class DigShaft
{
    public const float Width = DigBoard.Columns * DigCell.Side;
    public const float Height = DigBoard.VisibleRows * DigCell.Side;

    private const float SecondsToDescend = 0.35f;
    private const float SecondsBetweenNotes = 0.09f;

    /// <summary>
    /// Empty has no entry: Crumble turns it into Sand before it looks here. Any other block type
    /// that is to crumble needs one.
    /// </summary>
    private static readonly Dictionary<DigTileType, Engine.Animation.ParticleLook> Crumbs = new()
    {
        [DigTileType.Sand] = UiParticleLooks.Crumbs("sand"),
        [DigTileType.Stone] = UiParticleLooks.Crumbs("stone"),
        [DigTileType.Crate] = UiParticleLooks.Crumbs("wood"),
        [DigTileType.Metal] = UiParticleLooks.Crumbs("spark"),
    };

    private readonly DigCell[][] _cells;
    private readonly DigDarkness _darkness = new() { Touchable = false };
    private readonly DigFinds _finds;
    private readonly Engine.Animation.Particles _crumbs = Kit.Particles("Crumbs", Crumbs[DigTileType.Sand]);
    private readonly Node _blocks = new Node("Blocks").Filling();
    private readonly Tweener _descent = new();
    private readonly Tweener _quake = new();
    private readonly Tweener _flash;
    private readonly Node _swing = new Node("Swing", Kit.Icon("currency/MiningMadnessEventFirstMaterial")).Sized(78f, 78f).At(TextAnchor.UpperLeft);
    private readonly Tweener _strike;
    private readonly List<(DigTile Tile, Currencies Find)> _found = [];
    private DigBoard? _board;
    /// <summary>
    /// The depth last drawn. Update compares it with the board's to learn how many rows have gone.
    /// </summary>
    private int _depth;

    /// <param name="onPressed">Somebody strikes there.</param>
    /// <param name="onBurnt">A fuse has burnt down.</param>
    public DigShaft(Action<DigCell> onPressed, Action<DigTile, DigTool> onBurnt, Func<CurrencyType, CurrencyAnimationTarget?> findTarget)
    {
        _cells =
        [
            .. Enumerable.Range(0, DigBoard.VisibleRows)
                .Select(row => Enumerable.Range(0, DigBoard.Columns).Select(column => new DigCell(column, row, onPressed)).ToArray()),
        ];
        var pulse = new Fade();
        var glows = new Node("Glows", pulse, Pulse(pulse)).Filling();
        var marks = new Node("Marks").Filling();
        foreach (var cell in Cells)
        {
            _blocks.Add(cell.Node);
            glows.Add(cell.Glow);
            glows.Add(cell.Glint);
            marks.Add(cell.Mark);
        }

        // Later children are drawn over earlier ones: the dark covers the blocks, while glows and
        // marks stay visible on top of it. As children of _blocks they all move with the descent.
        _blocks.With(new Node("Dark", _darkness).Filling(), glows, marks).Add(_descent);
        Fuses = new DigFuses(onBurnt);
        _finds = new DigFinds(_blocks.RequireBox(), findTarget);
        _crumbs.Node.At(TextAnchor.UpperLeft);
        _swing.RequireBox().Pivot = new Vector2(0.9f, 0.1f);
        var swingFade = _swing.Add<Fade>();
        // The swing takes 0.11 seconds and the fade begins just after it, at 0.13, so the tool is
        // gone after a quarter of a second.
        _strike = new Tweener
        {
            Tracks =
            [
                new TransformRotationZTweenerTrack { Component = _swing, From = -58f, To = 34f, Duration = 0.11f },
                new CanvasGroupAlphaTweenerTrack { Component = swingFade, From = 1f, To = 0f, Delay = 0.13f, Duration = 0.12f, Curve = Curve.Linear() },
            ],
        };
        _swing.Add(_strike);
        _swing.SetActive(false);
        var light = new Picture { Sprite = Sprites.Get("ui/glow"), Color = Color.Hex("FFE9A8"), Touchable = false };
        var flash = new Node("Flash", light).Sized(760f, 560f).At(TextAnchor.UpperLeft);
        flash.RequireBox().Pivot = new Vector2(0.5f, 0.5f);
        _flash = new Tweener
        {
            Tracks =
            [
                new GraphicAlphaTweenerTrack { Component = light, From = 1f, To = 0f, Duration = 0.35f },
                new TransformScaleTweenerTrack { Component = flash, From = new Vector3(0.5f, 0.5f, 1f), To = Vector3.One, Duration = 0.2f },
            ],
        };
        flash.Add(_flash);
        flash.SetActive(false);
        // Whatever is to shake belongs in here, since Quake moves this one node. The cave reaches
        // 20 units beyond it on each side, more than the strongest quake of 12, so no bare edge
        // shows.
        var quaking = new Node("Quaking")
        {
            new Node("Cave", new Picture { Sprite = Sprites.Get("dig/cave"), Type = PictureType.Tiled, Touchable = false })
                .Filling(-20f, -20f, -20f, -20f),
            _blocks,
            flash,
            _crumbs.Node,
            Fuses.Node,
            _swing,
        }.Filling();
        quaking.Add(_quake);
        // The finds lie outside the clipped view, because they fly out of the shaft to their
        // counter.
        Node = new Node("Shaft", Kit.Panel("well")) { new Node("View", new BoxClip()) { quaking }.Filling(), _finds.Node }.Sized(Width, Height);
    }

    public Node Node { get; }

    public DigFuses Fuses { get; }

    /// <summary>So many times something has changed.</summary>
    public int Blows { get; private set; }

    private IEnumerable<DigCell> Cells => _cells.SelectMany(static row => row);

    public DigCell? FindCell(Node? node) => Cells.FirstOrDefault(cell => cell.Node == node);

    /// <summary>None when it has left the shaft.</summary>
    public DigCell? Find(DigTile tile) => Cells.FirstOrDefault(cell => cell.Tile == tile);

    /// <param name="screen">In pixels.</param>
    public DigCell? FindCell(Vector2 screen)
    {
        if (Node.GetAbove<Canvas>()?.Camera is not { } camera) return null;
        // Measured in the space of _blocks, so a point still meets the right block while they
        // slide or shake.
        var (place, rect) = (_blocks.ToLocal(new Vector3(camera.ScreenToWorld(screen), Node.Position.Z)), _blocks.RequireBox().Rect);
        // A point 200 from the left and 100 down is column 2, row 1. Floor matters just outside
        // the upper left edges: -0.5 becomes -1 and is refused, where a bare cast would make it 0.
        var (column, row) = ((int)MathF.Floor((place.X - rect.Left) / DigCell.Side), (int)MathF.Floor((rect.Top - place.Y) / DigCell.Side));
        return column is >= 0 and < DigBoard.Columns && row is >= 0 and < DigBoard.VisibleRows ? _cells[row][column] : null;
    }

    /// <summary>What a tool would hit there.</summary>
    public void Mark((DigTool Tool, DigTile Tile)? aim)
    {
        // Null, or no board, gives no targets, and that clears the mark of every cell.
        var targets = aim is var (tool, tile) && _board is not null ? _board.GetTargets(tile, tool) : [];
        foreach (var cell in Cells) cell.Mark.SetActive(cell.Tile is { } block && targets.Contains(block));
    }

    public void Show(DigSite dig)
    {
        (_board, _depth) = (dig.Board, dig.Board.Depth);
        dig.FoundEvent += OnFound;
        ShowBlocks();
        // There is nothing to ease from when a dig is opened, so the dark takes its final values
        // at once.
        _darkness.Show(_board.Rows, 0, isInstant: true);
    }

    public void Release(DigSite dig)
    {
        dig.FoundEvent -= OnFound;
        _finds.Clear();
        _board = null;
    }

    /// <summary>There was nothing to break, and it is felt.</summary>
    public void PlayRefusal(DigCell cell)
    {
        Swing(cell);
        cell.PlayBlow();
        if (cell.Tile is { IsUnlocked: true, Type: DigTileType.Metal }) Crumble(cell, DigTileType.Metal, 4);
    }

    public void PlayBlow(DigCell cell, DigTileType type, bool isBroken)
    {
        Swing(cell);
        cell.PlayBlow();
        Crumble(cell, type, isBroken ? 14 : 7);
        Quake(isBroken ? 3f : 1.5f, 0.12f);
    }

    /// <param name="targets">With what they were before.</param>
    public void PlayBlast(DigTile origin, IReadOnlyList<(DigTile Tile, DigTileType Type)> targets)
    {
        // Cells hold the tiles of the last ShowBlocks, so crumbs fly where the blocks were last
        // shown; a tile that no cell holds is passed over.
        foreach (var (tile, type) in targets)
            if (Find(tile) is { } cell) Crumble(cell, type, 10);
        if (Find(origin) is not { } middle) return;
        _flash.Node.RequireBox().AnchoredPosition = middle.Center;
        _flash.Node.SetActive(true);
        _flash.PlayFromStart();
        Quake(12f, 0.4f);
    }

    /// <summary>The blocks are in their new places already; they come from the old ones.</summary>
    public void Update()
    {
        // DigAim watches this count, because the same tool on the same block may hit others after
        // a change.
        Blows++;
        var descended = _board!.Depth - _depth;
        _depth += descended;
        ShowBlocks();
        _darkness.Show(_board.Rows, descended, isInstant: false);
        if (descended > 0)
        {
            var distance = descended * DigCell.Side;
            Fuses.Rise(distance);
            // The cells have their new tiles already, so the blocks start lower by the distance
            // and rise into place: two rows make it -184 to 0.
            _descent.Tracks = [new AnchoredPositionYTweenerTrack { Component = _blocks.RequireBox(), From = -distance, To = 0f, Duration = SecondsToDescend }];
            _descent.PlayFromStart();
        }

        // Only after the rows are up to date, since Drop looks for the ground in them.
        for (var i = 0; i < _found.Count; i++)
        {
            AudioManager.PlayClip(Clip.MiningMadnessFind, delay: i * SecondsBetweenNotes);
            Drop(_found[i].Tile, _found[i].Find);
        }

        _found.Clear();
    }

    private static Tweener Pulse(Fade fade) => new()
    {
        PlayOnStart = true,
        Loop = true,
        Tracks =
        [
            new CanvasGroupAlphaTweenerTrack
            {
                Component = fade,
                From = 0.45f,
                To = 1f,
                Duration = 2f,
                Curve = new Curve(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f)),
            },
        ],
    };

    private void Swing(DigCell cell)
    {
        _swing.RequireBox().AnchoredPosition = cell.Center + new Vector2(46f, -8f);
        _swing.SetActive(true);
        _strike.PlayFromStart();
    }

    private void Crumble(DigCell cell, DigTileType type, int count)
    {
        _crumbs.Look = Crumbs[type == DigTileType.Empty ? DigTileType.Sand : type];
        _crumbs.Emit(count, cell.Center);
    }

    /// <summary>To both sides, less and less.</summary>
    private void Quake(float distance, float duration)
    {
        // The curve swings to both sides and ends at zero, so the view comes back to its place: a
        // distance of 12 gives 12, -9.6, 6, -3 and 0.
        _quake.Tracks =
        [
            new AnchoredPositionXTweenerTrack
            {
                Component = _quake.Node.RequireBox(), From = 0f, To = distance, Duration = duration,
                Curve = new Curve(
                    new CurveKey(0f, 0f),
                    new CurveKey(0.15f, 1f),
                    new CurveKey(0.35f, -0.8f),
                    new CurveKey(0.55f, 0.5f),
                    new CurveKey(0.75f, -0.25f),
                    new CurveKey(1f, 0f)),
            },
        ];
        _quake.PlayFromStart();
    }

    /// <summary>Strikes tell of it in the middle of their work, while nobody knows yet where everything will be.</summary>
    private void OnFound(DigTile tile, Currencies find) => _found.Add((tile, find));

    private void Drop(DigTile tile, Currencies find)
    {
        var rows = _board!.Rows;
        // Counted from the top row now visible: with 12 on top, tile row 14 is 2. For a block that
        // has left at the top it is negative, -1 for row 11; its find starts above the shaft, and
        // the search for ground begins at row 0.
        var row = tile.Row - rows[0][0].Row;
        var floor = Math.Max(0, row);
        while (floor + 1 < DigBoard.VisibleRows && rows[floor + 1][tile.Column].IsOpen) floor++;
        // It lands 30 above the lower edge of the block it ends in, about half of a picture 62
        // high whose pivot is its middle: floor 2 gives -3 * 92 + 30 = -246.
        foreach (var currency in find) _finds.Add(currency, new Vector2((tile.Column + 0.5f) * DigCell.Side, -(row + 0.5f) * DigCell.Side), -(floor + 1) * DigCell.Side + 30f);
    }

    private void ShowBlocks()
    {
        var rows = _board!.Rows;
        foreach (var cell in Cells)
        {
            var (column, row) = (cell.Column, cell.Row);
            cell.Show(
                rows[row][column],
                (
                    Sides(column, row, static tile => tile.IsOpen),
                    Sides(column, row, static tile => tile.Type == DigTileType.Stone),
                    Sides(column, row, static tile => tile.Type == DigTileType.Metal)),
                isNear: Sides(column, row, static tile => tile.IsUnlocked) != 0);
        }

        // One bit for each side, as the sprite names expect: a match above and to the left gives 1
        // + 8 = 9.
        int Sides(int column, int row, Func<DigTile, bool> matches) =>
            (Matches(column, row - 1, matches) ? 1 : 0)
                | (Matches(column + 1, row, matches) ? 2 : 0)
                | (Matches(column, row + 1, matches) ? 4 : 0)
                | (Matches(column - 1, row, matches) ? 8 : 0);

        // The row below the last visible one is asked for too, so rows must hold at least one more
        // than VisibleRows. Above the top and beyond the sides nothing matches.
        bool Matches(int x, int y, Func<DigTile, bool> matches) => y >= 0 && x is >= 0 and < DigBoard.Columns && matches(rows[y][x]);
    }
}
