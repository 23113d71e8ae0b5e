namespace Brambleholt.Ui;

/// <summary>A place of the shaft, whichever block is there just now.</summary>
internal sealed class DigCell
{
    public const float Side = 92f;

    private readonly Picture _block = new() { Touchable = false };
    private readonly Picture _find = Kit.Icon();
    private readonly Picture _dark = new() { Touchable = false };
    private readonly Tweener _blow;
    private readonly CurrencyAnimationSource _source = new() { PositionType = CurrencyAnimPositionType.RawPosition };

    public DigCell(Action<DigCell> onPressed)
    {
        var block = new Node("Block", _block) { new Node("Find", _find).Sized(56f, 56f).At(TextAnchor.MiddleCenter) }.Filling();
        _blow = Kit.Punch(block, 0.86f, 0.18f);
        Node = new Node("Cell", new GraphicRaycastTarget(), new Surface(() => onPressed(this)), _source, _blow) { block, new Node("Dark", _dark).Filling() }.Sized(Side, Side);
    }

    public Node Node { get; }

    public DigTile? Tile { get; private set; }

    /// <param name="openSides">Where there is air: above 1, right 2, below 4, left 8.</param>
    /// <param name="litSides">Where somebody has come with a lamp.</param>
    public void Show(DigTile tile, int openSides, int litSides)
    {
        if (tile != Tile) _source.Initialize(Tile = tile);
        _dark.Enabled = !tile.IsUnlocked;
        if (!tile.IsUnlocked) _dark.Sprite = Sprites.Get($"dig/dark/{litSides}");
        _block.Enabled = !tile.IsOpen;
        if (!tile.IsOpen) _block.Sprite = Sprites.Get($"dig/{GetKind(tile)}/{openSides}");
        // Crates show what they are; and what lies in darkness is a surprise.
        _find.Node.SetActive(tile is { Find: not null, IsUnlocked: true, Type: DigTileType.Sand or DigTileType.Stone });
        _find.Sprite = Sprites.Get("dig/relief");
    }

    public void PlayBlow() => _blow.PlayFromStart();

    public void Forget()
    {
        Tile = null;
        _source.Deinitialize();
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
