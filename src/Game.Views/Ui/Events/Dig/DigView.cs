/*
 * Runs the screen on which the player digs, joining the shaft, the tool buttons, the button for
 * lumps of earth and a hint to the dig of one festival. Show must come first, since blows are
 * ignored without a festival; Release ends it. A pressed cell and a dropped tool both lead to
 * Strike. The pickaxe changes the dig there and then, while the other tools light a fuse and
 * change it in OnFuseBurnt. Both ways finish in ShowResult, which redraws shaft, counts and hint.
 */
namespace Brambleholt.Ui;

/// <summary>The shaft, and the tools below it: each click on a block strikes with the one in hand, until it is laid down.</summary>
internal sealed class DigView
{
    public const float ToolsWidth = 372f;

    /// <summary>At a time.</summary>
    private const long LumpsToClean = 3;

    private readonly DigShaft _shaft;
    private readonly OMBText _hint = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node _hintPill;
    private readonly Picture _dragged = Kit.Icon();
    private readonly DigToolButton[] _tools;
    private readonly OMBButton _lumps = Kit.SignButton("Lumps", ButtonStyleType.EditButton, $"currency/{CurrencyType.MiningMadnessEventResource}", DigToolButton.Side * 0.86f);
    private readonly OMBText _lumpCount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly LandingPunch _lumpLanding;
    private MilestonesEvent? _festival;
    private DigTool? _inHand;
    /// <summary>
    /// Set by a click on the lumps and cleared by Take, so picking up or laying down a tool brings
    /// that tool's own hint back.
    /// </summary>
    private bool _explainsLumps;

    /// <param name="onMoreWanted">The player wants more of a tool.</param>
    /// <param name="onCleanWanted">He has enough lumps of earth to have them cleaned.</param>
    /// <param name="findTarget">Where finds are counted.</param>
    public DigView(Action<CurrencyType> onMoreWanted, Action onCleanWanted, Func<CurrencyType, CurrencyAnimationTarget?> findTarget)
    {
        _shaft = new DigShaft(OnCellPressed, OnFuseBurnt, findTarget);
        _tools = [.. Enum.GetValues<DigTool>().Select(tool => new DigToolButton(tool, _dragged))];
        foreach (var tool in _tools)
        {
            tool.TakenEvent += taken => Take(taken);
            tool.DroppedEvent += OnToolDropped;
            tool.MoreWantedEvent += onMoreWanted;
        }

        _hintPill = new Node("Hint", new Picture { Sprite = Sprites.Get("ui/pill"), Type = PictureType.Sliced, Touchable = false })
        {
            new Node("Text", _hint).Filling(18f, 2f, 18f, 0f),
        }.Sized(520f, 46f).At(TextAnchor.UpperCenter, 0f, -12f);
        _shaft.Node.Add(_hintPill);
        _lumps.Node.Fixed(DigToolButton.Side, DigToolButton.Side);
        _lumps.Node.Add(new Node("Amount", Kit.Panel("pill")) { new Node("Text", _lumpCount).Filling(4f, 1f, 4f, 0f) }.Sized(54f, 34f).At(TextAnchor.LowerRight, 8f, -4f));
        _lumps.Node.LocalScale = new Vector3(0.86f, 0.86f, 1f);
        _lumpLanding = LandingPunch.AddTo(_lumps.Node);
        // With 3 lumps the first click shows the hint and the second calls onCleanWanted; with 2,
        // further clicks just leave the hint standing. The flag is tested before it is set, which
        // keeps the first click from doing both.
        _lumps.Clicked += () =>
        {
            // First he hears what they are for.
            if (_explainsLumps && CountLumps() >= LumpsToClean) onCleanWanted();
            _explainsLumps = true;
            UpdateTools();
        };
        Tools = Kit.Row("Tools", 12f, [.. _tools.Select(tool => tool.Node), _lumps.Node]).Sized(ToolsWidth, DigToolButton.Side);
        Node = new Node("Dig", new DigSounds(), new DigAim(_shaft, FindHeldTool))
        {
            _shaft.Node.At(TextAnchor.UpperLeft),
            Tools.At(TextAnchor.LowerLeft).AtReadingSide(),
            new Node("Dragged", _dragged).Sized(DigCell.Side, DigCell.Side),
        };
        _dragged.Node.SetActive(false);
    }

    public Node Node { get; }

    public Node Tools { get; }

    public void AddTargets(EventPurse purse)
    {
        foreach (var tool in _tools) purse.Add(tool.Currency, tool.Target);
        purse.Add(CurrencyType.MiningMadnessEventResource, _lumpLanding.Target);
    }

    /// <summary>Where a tile is just now; none when it has left the shaft.</summary>
    public Node? FindBlock(DigTile tile) => _shaft.Find(tile)?.Node;

    public void Show(MilestonesEvent festival)
    {
        // Set before Take, because UpdateTools returns early without a festival. The festival's
        // Dig must not be null here.
        _festival = festival;
        _shaft.Show(festival.Dig!);
        Take(DigTool.Pickaxe);
    }

    public void Release()
    {
        if (Dig is not { } dig) return;
        // Fuses go first, while _festival is still set: OnFuseBurnt drops a blast when it finds no
        // dig.
        _shaft.Fuses.BurnDown();
        _shaft.Release(dig);
        _festival = null;
        _dragged.Node.SetActive(false);
    }

    public void UpdateTools()
    {
        if (_festival is not { } festival) return;
        foreach (var tool in _tools) tool.Show(Count(tool.Tool), isSold: festival.SellsCurrencies);
        _lumpCount.LocalizedString = Localization.Integer(CountLumps());
        _lumps.Node.SetActive(CountLumps() > 0);
        // The order of the cases matters: the lump text wins over the rest, and an empty tool is
        // caught before the tools' own hints. With dynamite in hand, 2 owned and both burning,
        // Count gives 0, so the hint is festival_done_dig if no more can be earned, else
        // dig_no_tool. A pickaxe in stock needs no hint, and null hides the pill.
        var hint = _inHand switch
        {
            _ when _explainsLumps => "dig_lumps",
            { } tool when Count(tool) < 1 && !festival.CanEarnEventCurrency => "festival_done_dig",
            null => "dig_take_tool",
            { } tool when Count(tool) < 1 => "dig_no_tool",
            DigTool.Pickaxe => null,
            DigTool.Dynamite => "dig_dynamite",
            _ => "dig_keg",
        };
        _hintPill.SetActive(hint is not null);
        if (hint is not null) _hint.LocalizedString = Localization.Key(hint);
    }

    /// <summary>What the number keys do, in whatever script they write.</summary>
    public void OnTyped(string text)
    {
        // GetNumericValue reads the digits of other scripts too, and gives -1 for a character that
        // is no number. The tool whose enum value is 0 answers to 1, the one with value 1 to 2.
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

    private DigSite? Dig => _festival?.Dig;

    /// <summary>What already burns is spent.</summary>
    private long Count(DigTool tool) => (Dig?.Count(tool) ?? 0L) - _shaft.Fuses.Count(tool);

    private long CountLumps() => Dig?.Lumps ?? 0L;

    /// <summary>
    /// A dragged tool comes before the one in hand, with the finger's place instead of the mouse's,
    /// and is reported even when none is left. A tool in hand is reported while Count is above
    /// zero, so an empty one gives null.
    /// </summary>
    private (DigTool Tool, Vector2 Place)? FindHeldTool()
    {
        foreach (var tool in _tools)
            if (tool.Dragged is { } place) return (tool.Tool, place);
        return _inHand is { } held && Count(held) > 0 ? (held, Input.MousePosition) : null;
    }

    private void Take(DigTool? tool)
    {
        (_inHand, _explainsLumps) = (tool, false);
        foreach (var button in _tools) button.ShowInHand(button.Tool == tool);
        UpdateTools();
    }

    private void OnToolDropped(DigTool tool, Node below)
    {
        if (_shaft.FindCell(below.GetAbove<Control>()?.Node) is { } cell) Strike(cell, tool);
    }

    private void OnCellPressed(DigCell cell)
    {
        if (_inHand is { } tool) Strike(cell, tool);
    }

    /// <summary>A blow works at once, whatever still moves: so none is lost, however fast they come. Only fuses take their time.</summary>
    private void Strike(DigCell cell, DigTool tool)
    {
        if (Dig is not { } dig || cell.Tile is not { } tile) return;
        // Refused when nothing is left that is not already burning, or when the tool would hit
        // nothing from this tile. Testing this before a fuse is lit keeps the same last stick from
        // being spent twice.
        if (Count(tool) < 1 || dig.Board.GetTargets(tile, tool).Count == 0)
        {
            if (tile is { IsUnlocked: true, Type: DigTileType.Metal }) AudioManager.PlayClip(Clip.MiningMadnessClink);
            _shaft.PlayRefusal(cell);
            if (Count(tool) < 1) Array.Find(_tools, button => button.Tool == tool)!.PointAtMore();
            return;
        }

        if (tool != DigTool.Pickaxe)
        {
            AudioManager.PlayClip(tool == DigTool.Dynamite ? Clip.MiningMadnessDynamite : Clip.MiningMadnessTNT);
            _shaft.Fuses.Light(tile, tool, cell.Center);
            UpdateTools();
            return;
        }

        // Kept from before the blow: the clip and PlayBlow need the kind of block that was struck,
        // while HitPoints is read afterwards to learn whether it broke.
        var type = tile.Type;
        if (!dig.TryStrike(tile, tool)) return;
        var isBroken = tile.HitPoints == 0;
        AudioManager.PlayClip(!isBroken ? Clip.MiningMadnessPickaxe : type == DigTileType.Crate ? Clip.MiningMadnessCrate : Clip.MiningMadnessTileBreak);
        _shaft.PlayBlow(cell, type, isBroken);
        ShowResult();
    }

    /// <summary>Others may have cleared the place meanwhile: then the tool is still there.</summary>
    private void OnFuseBurnt(DigTile tile, DigTool tool)
    {
        if (Dig is not { } dig) return;
        // ToArray takes the types now; a lazy query would read them after TryStrike had done its
        // work.
        var targets = dig.Board.GetTargets(tile, tool).Select(static target => (target, target.Type)).ToArray();
        if (dig.TryStrike(tile, tool)) _shaft.PlayBlast(tile, targets);
        ShowResult();
    }

    private void ShowResult()
    {
        _shaft.Update();
        UpdateTools();
    }
}
