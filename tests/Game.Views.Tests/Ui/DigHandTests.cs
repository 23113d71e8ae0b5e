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

        _popup.OnSecondaryClick(new Pointer(0));
        Strike();
        Assert.Equal((pickaxes - 2, true), (Pickaxes, _popup.IsOpen));

        Input.Type("1");
        _park.App.Step();
        Strike();
        Assert.Equal(pickaxes - 3, Pickaxes);
        _popup.OnBackButtonPressed();
        Assert.True(_popup.IsOpen);
        _popup.OnBackButtonPressed();
        Assert.False(_popup.IsOpen && !_popup.IsClosing);
    }

    [Fact]
    public void A_tool_that_is_dragged_onto_a_block_strikes_once()
    {
        var (pickaxes, tool) = (Pickaxes, _popup.Node.AllBelow<IDrag>().OfType<Component>().First(drag => drag.Node.Name == nameof(DigTool.Pickaxe)));
        _popup.OnBackButtonPressed();
        var pointer = new Pointer(0);
        ((IDrag)tool).OnBeginDrag(pointer);
        pointer.Current = new Hit(FindBlock().Node, default, null, IsInterface: true);
        ((IDrag)tool).OnEndDrag(pointer);
        Strike();
        Assert.Equal(pickaxes - 1, Pickaxes);
    }

    private void Strike() => FindBlock().OnPointerDown(new Pointer(0));

    /// <summary>One that can be hit now.</summary>
    private Control FindBlock()
    {
        var place = _festival.Dig!.Board.Rows.SkipLast(1).SelectMany(row => row).Index().First(tile => tile.Item is { IsUnlocked: true, CanBeHit: true }).Index;
        return _popup.Node.AllBelow<Control>().Where(control => control.Node.Name == "Cell").ElementAt(place);
    }
}
