/*
 * Plays the digging game of a festival through its window: tools are taken up by key, laid down,
 * dragged and struck on blocks, and the tools left are counted after each step. The constructor
 * opens the sample window and takes the festival from its request, so window and counts belong to
 * the same event. Strike presses the first block that can be hit; FindBlock turns a tile of the
 * board into the control that shows it.
 */
using Engine.Touch;

namespace Brambleholt.Tests.Ui;

public sealed class DigHandTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly MilestonesEventPopup _popup;
    private readonly MilestonesEvent _festival;

    public DigHandTests()
    {
        var host = _park.ShowPopups();
        _park.Game.PopupManager.RequestSinglePopup(PopupSamples.All["dig"](_park.Game));
        _popup = Assert.IsType<MilestonesEventPopup>(host.TopPopup);
        _festival = _popup.Request!.MilestonesEvent;
    }

    public void Dispose() => _park.Dispose();

    private long Pickaxes => _festival.Dig!.Count(DigTool.Pickaxe);

    [Fact]
    public void What_is_in_hand_strikes_at_each_press_until_it_is_laid_down()
    {
        var pickaxes = Pickaxes;
        Strike();
        Strike();
        Assert.Equal(pickaxes - 2, Pickaxes);

        // The secondary click lays the tool down: the next press costs nothing, and the window
        // stays open.
        _popup.OnSecondaryClick(new Pointer());
        Strike();
        Assert.Equal((pickaxes - 2, true), (Pickaxes, _popup.IsOpen));

        Input.Type("1");
        // The typed key is only noticed in a frame, so the step has to come before the strike.
        _park.App.Step();
        Strike();
        Assert.Equal(pickaxes - 3, Pickaxes);
        // With a tool in hand, going back first lays it down. Only the second time does it close
        // the window.
        _popup.OnBackButtonPressed();
        Assert.True(_popup.IsOpen);
        _popup.OnBackButtonPressed();
        Assert.False(_popup.IsOpen && !_popup.IsClosing);
    }

    [Fact]
    public void A_tool_that_is_dragged_onto_a_block_strikes_once()
    {
        var (pickaxes, tool) = (Pickaxes, _popup.Node.AllBelow<IDrag>().OfType<Component>().First(drag => drag.Node.Name == nameof(DigTool.Pickaxe)));
        // Empties the hand, so that only the drag can strike and the press at the end costs
        // nothing.
        _popup.OnBackButtonPressed();
        var pointer = new Pointer();
        ((IDrag)tool).OnBeginDrag(pointer);
        // The drop goes to whatever the pointer is over when the drag ends.
        pointer.Current = new Hit(FindBlock().Node, default, null, IsInterface: true);
        ((IDrag)tool).OnEndDrag(pointer);
        Strike();
        Assert.Equal(pickaxes - 1, Pickaxes);
    }

    [Fact]
    public void A_fuse_burns_before_the_blast_and_whoever_leaves_meanwhile_loses_nothing()
    {
        _park.Game.GameState.EarnCurrencies(new Currency(CurrencyType.MiningMadnessEventSecondMaterial, 2), _festival.EarnedReason, FlyingCurrenciesData.Default);
        Input.Type("2");
        _park.App.Step();
        Strike();
        // Still two: a stick is taken when its fuse has burnt down, not when it is laid.
        Assert.Equal(2, _festival.Dig!.Count(DigTool.Dynamite));
        _park.App.Step(0.1f, 8);
        Assert.Equal(1, _festival.Dig.Count(DigTool.Dynamite));
        // Two presses with one stick left. Closing the window while the fuse burns doesn't call
        // off the blast, and the count ends at 0.
        Strike();
        Strike();
        _popup.ClosePopup(instant: true);
        _park.App.Step(0.1f, 3);
        Assert.Equal(0, _festival.Dig.Count(DigTool.Dynamite));
    }

    [Fact]
    public void Every_click_counts_however_fast_they_come_and_while_the_shaft_moves()
    {
        // More than the 50 clicks need, so that no click fails for want of a pickaxe.
        _park.Game.GameState.EarnCurrencies(new Currency(CurrencyType.MiningMadnessEventFirstMaterial, 60), _festival.EarnedReason, FlyingCurrenciesData.Default);
        var (pickaxes, depth) = (0L, _festival.Dig!.Board.Depth);
        for (var click = 0; click < 50; click++)
        {
            var before = Pickaxes;
            // The deepest block within reach, so that the digging goes down and the shaft has to
            // move. The last row is left out.
            var tile = _festival.Dig.Board.Rows.SkipLast(1).SelectMany(row => row).Where(tile => tile is { IsUnlocked: true, CanBeHit: true }).MaxBy(tile => tile.Row)!;
            // A block with one hit point breaks at this click and may hold pickaxes itself.
            var found = tile is { HitPoints: 1, Find: { } find } ? find.GetValue(CurrencyType.MiningMadnessEventFirstMaterial) : 0L;
            FindBlock(tile).OnPointerDown(new Pointer());
            // Counts strikes, not tools. A strike that costs one pickaxe and finds two ends with
            // one more than before, so a drop in the count alone would miss it.
            if (Pickaxes < before || found > 0) pickaxes++;
            // Two clicks in three come without a frame in between, and the frames are too short
            // for the shaft to come to rest.
            if (click % 3 == 0) _park.App.Step(1f / 60f);
        }

        Assert.Equal(50, pickaxes);
        Assert.True(_festival.Dig.Board.Depth > depth + 5);
    }

    private void Strike() => FindBlock().OnPointerDown(new Pointer());

    /// <summary>One that can be hit now.</summary>
    private Control FindBlock()
    {
        return FindBlock(_festival.Dig!.Board.Rows.SkipLast(1).SelectMany(row => row).First(tile => tile is { IsUnlocked: true, CanBeHit: true }));
    }

    private Control FindBlock(DigTile tile)
    {
        // Tiles are counted row by row, and the cell at the same place is taken. With six to a
        // row, the third tile of the second row would be number 8. It relies on the window listing
        // its cells in the order of the board.
        var place = _festival.Dig!.Board.Rows.SelectMany(row => row).Index().First(other => other.Item == tile).Index;
        return _popup.Node.AllBelow<Control>().Where(control => control.Node.Name == "Cell").ElementAt(place);
    }
}
