namespace Brambleholt.Ui;

/// <summary>A place of the shaft, whichever block is there just now.</summary>
internal sealed class DigCell
{
    public const float Side = 92f;

    /// <summary>So many fossils in one block are seen through the dark.</summary>
    private const long Treasure = 3;

    private readonly Picture _block = new() { Touchable = false };
    private readonly Picture _find = Kit.Icon("dig/relief");
    private readonly Tweener _blow;

    public DigCell(int column, int row, Action<DigCell> onPressed)
    {
        (Column, Row) = (column, row);
        var block = new Node("Block", _block) { new Node("Find", _find).Sized(56f, 56f).At(TextAnchor.MiddleCenter) }.Filling();
        _blow = Kit.Punch(block, 0.82f, 0.2f);
        Node = new Node("Cell", new GraphicRaycastTarget(), new Surface(() => onPressed(this)), _blow) { block }.Sized(Side, Side).At(TextAnchor.UpperLeft, column * Side, -row * Side);
        Mark = new Node("Mark", new Picture { Sprite = Sprites.Get("dig/target"), Touchable = false }).Sized(Side, Side).At(TextAnchor.UpperLeft, column * Side, -row * Side);
        Mark.SetActive(false);
        Glow = new Node("Glow", new Picture { Sprite = Sprites.Get("dig/glow"), Touchable = false }).Sized(Side * 1.7f, Side * 1.7f).At(TextAnchor.UpperLeft, (column - 0.35f) * Side, -(row - 0.35f) * Side);
    }

    public int Column { get; }

    public int Row { get; }

    public Node Node { get; }

    /// <summary>Lies above the dark, as the next.</summary>
    public Node Glow { get; }

    /// <summary>Seen while a blast would hit it.</summary>
    public Node Mark { get; }

    /// <summary>From the shaft's upper left corner.</summary>
    public Vector2 Center => new((Column + 0.5f) * Side, -(Row + 0.5f) * Side);

    public DigTile? Tile { get; private set; }

    /// <param name="openSides">Where there is air: above 1, right 2, below 4, left 8.</param>
    public void Show(DigTile tile, int openSides)
    {
        Tile = tile;
        _block.Enabled = !tile.IsOpen;
        if (!tile.IsOpen) _block.Sprite = Sprites.Get($"dig/{GetKind(tile)}/{openSides}");
        // Crates show what they are; and what lies in darkness is a surprise, unless it is a treasure.
        _find.Node.SetActive(tile is { Find: not null, IsUnlocked: true, Type: DigTileType.Sand or DigTileType.Stone });
        Glow.SetActive(!tile.IsUnlocked && (tile.Type is DigTileType.Crate or DigTileType.Empty || tile.Find?.GetValue(CurrencyType.MiningMadnessEventPoint) >= Treasure) && tile.Find is not null);
    }

    public void PlayBlow() => _blow.PlayFromStart();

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
