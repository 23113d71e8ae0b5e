namespace Brambleholt.Ui;

/// <summary>A place of the shaft, whichever block is there just now.</summary>
internal sealed class DigCell
{
    public const float Side = 92f;

    /// <summary>So many fossils in one block are seen through the dark.</summary>
    private const long Treasure = 3;

    private readonly Picture _block = new() { Touchable = false };
    private readonly Picture _stone = new() { Touchable = false };
    private readonly Picture _metal = new() { Touchable = false };
    private readonly Picture _find = Kit.Icon("dig/relief");
    private readonly Tweener _blow;

    public DigCell(int column, int row, Action<DigCell> onPressed)
    {
        (Column, Row) = (column, row);
        var block = new Node("Block", _block)
        {
            new Node("Stone", _stone).Filling(),
            new Node("Metal", _metal).Filling(),
            new Node("Find", _find).Sized(56f, 56f).At(TextAnchor.MiddleCenter),
        }.Filling();
        _blow = Kit.Punch(block, 0.82f, 0.2f);
        Node = new Node("Cell", new GraphicRaycastTarget(), new Surface(() => onPressed(this)), _blow) { block }
            .Sized(Side, Side).At(TextAnchor.UpperLeft, column * Side, -row * Side);
        Mark = new Node("Mark", new Picture { Sprite = Sprites.Get("dig/target"), Touchable = false }).Sized(Side, Side).At(TextAnchor.UpperLeft, column * Side, -row * Side);
        Mark.SetActive(false);
        Glint = new Node("Glint", new Picture { Sprite = Sprites.Get("ui/spark"), Color = Color.Hex("FFE9A8"), Touchable = false })
            .Sized(30f, 30f)
            .At(TextAnchor.UpperLeft, (column + 0.5f) * Side - 15f, 15f - (row + 0.5f) * Side);
        Glow = new Node("Glow", new Picture { Sprite = Sprites.Get("dig/glow"), Touchable = false }).Sized(Side * 1.7f, Side * 1.7f)
            .At(TextAnchor.UpperLeft, (column - 0.35f) * Side, -(row - 0.35f) * Side);
    }

    public int Column { get; }

    public int Row { get; }

    public Node Node { get; }

    /// <summary>Lies above the dark, as the next.</summary>
    public Node Glow { get; }

    /// <summary>Something is one block away: whoever looks around finds more.</summary>
    public Node Glint { get; }

    /// <summary>Seen while a blast would hit it.</summary>
    public Node Mark { get; }

    /// <summary>From the shaft's upper left corner.</summary>
    public Vector2 Center => new((Column + 0.5f) * Side, -(Row + 0.5f) * Side);

    public DigTile? Tile { get; private set; }

    /// <param name="sides">Where there is air, stone, and what nothing breaks: above 1, right 2, below 4, left 8.</param>
    /// <param name="isNear">The next blow may reach it.</param>
    public void Show(DigTile tile, (int Open, int Stone, int Metal) sides, bool isNear)
    {
        Tile = tile;
        _block.Enabled = !tile.IsOpen;
        if (!tile.IsOpen) _block.Sprite = Sprites.Get($"dig/{GetKind(tile)}/{sides.Open}");
        ShowSeam(_stone, "stone", tile.Type is DigTileType.Stone or DigTileType.Metal || tile.IsOpen ? 0 : sides.Stone);
        ShowSeam(_metal, "metal", tile.Type == DigTileType.Metal || tile.IsOpen ? 0 : sides.Metal);
        // Crates show what they are; and what lies in darkness is a surprise, unless it is a treasure.
        _find.Node.SetActive(tile is { Find: not null, IsUnlocked: true, Type: DigTileType.Sand or DigTileType.Stone });
        var showsInDarkness = tile.Type is DigTileType.Crate or DigTileType.Empty
            || tile.Find?.GetValue(CurrencyType.MiningMadnessEventPoint) >= Treasure;
        Glow.SetActive(!tile.IsUnlocked && showsInDarkness && tile.Find is not null);
        Glint.SetActive(isNear && tile is { IsUnlocked: false, Find: not null } && !Glow.Active);
    }

    public void PlayBlow() => _blow.PlayFromStart();

    private static void ShowSeam(Picture picture, string rock, int sides)
    {
        picture.Enabled = sides != 0;
        if (sides != 0) picture.Sprite = Sprites.Get($"dig/seam/{rock}/{sides}");
    }

    /// <summary>A hollow that nobody has reached looks like the sand around it.</summary>
    private static string GetKind(DigTile tile) => tile.Type switch
    {
        DigTileType.Stone => tile.IsCracked ? "cracked" : "stone",
        DigTileType.Metal => "metal",
        DigTileType.Crate => "crate",
        _ => "sand",
    };

    /// <summary>Strikes when it is pressed: a quick hand has moved on before it lets go.</summary>
    private sealed class Surface(Action onPressed) : Control
    {
        public override void OnPointerDown(Pointer pointer)
        {
            base.OnPointerDown(pointer);
            if (IsInteractable) onPressed();
        }
    }
}
