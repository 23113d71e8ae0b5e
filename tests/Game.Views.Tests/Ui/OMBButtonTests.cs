/*
 * Tests how a button's sprite, its change event and its companion objects follow whether it can be
 * used. The constructor puts a styled button below a group that can block it and records each
 * change event in a list. The tests then switch the group or the button, or press it, and compare
 * sprites with the recorded changes.
 */
namespace Brambleholt.Tests.Ui;

public sealed class OMBButtonTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly Fade _group = new();
    private readonly OMBText _text = new();
    private readonly OMBButton _button;
    private readonly List<bool> _changes = [];

    public OMBButtonTests()
    {
        SampleArt.Register();
        _button = new OMBButton { ButtonImage = new Picture(), Texts = [_text] };
        _button.SetInteractableStyle(ButtonStyleType.RectangleRoundedGreen);
        _button.SetUninteractableStyle(ButtonStyleType.RectangleRoundedGrey);
        _button.InteractableChangedEvent += _changes.Add;
        _app.Root.Add(new Node("group", _group) { new Node("button", _button.ButtonImage, _button) { new Node("text", _text) } });
        _app.Step();
    }

    [Fact]
    public void Its_look_follows_whether_it_may_be_used_also_through_a_group()
    {
        Assert.Equal("ui/button/green", _button.ButtonImage.Sprite!.Name);
        // Setting up the styles and entering the tree must not count as a change.
        Assert.Empty(_changes);

        _group.Interactable = false;
        _button.Interactable = false;
        Assert.Equal("ui/button/grey", _button.ButtonImage.Sprite!.Name);

        _group.Interactable = true;
        _button.Interactable = true;
        Assert.Equal("ui/button/green", _button.ButtonImage.Sprite!.Name);
        // Four assignments give two events, because only the combined state of group and button is
        // reported.
        Assert.Equal([false, true], _changes);
    }

    [Fact]
    public void Being_pressed_is_seen_but_is_no_change_of_state()
    {
        var pointer = new Pointer();
        _button.OnPointerDown(pointer);
        // Pressing changes the shown sprite only, with no event.
        Assert.Equal("ui/button/green/pressed", _button.ButtonImage.ShownSprite!.Name);
        _button.OnPointerUp(pointer);
        Assert.Equal("ui/button/green", _button.ButtonImage.ShownSprite!.Name);
        Assert.Empty(_changes);
    }

    [Fact]
    public void Companions_change_with_it()
    {
        var sign = new Node("sign", new OMBButtonObject { OMBButton = _button, ShowWhenInteractable = false });
        _app.Root.Add(sign);
        _app.Step();
        Assert.False(sign.Active);

        _button.Interactable = false;
        // Checked without a step, so the companion must react to the change itself.
        Assert.True(sign.Active);
    }

    public void Dispose() => _app.Dispose();
}
