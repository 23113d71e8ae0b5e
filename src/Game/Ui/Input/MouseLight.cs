namespace Brambleholt.Ui;

/// <summary>Lights up the button that the mouse is over, before it is pressed.</summary>
public sealed class MouseLight : Component
{
    private static readonly Material Light = new("MouseLight", Look.Lighten) { Color = new Color(0.2f, 0.2f, 0.2f) };

    private Vector2 _mouse;
    private Graphic? _lit;

    protected override void OnLateFrame()
    {
        if (_lit is { IsRunning: false }) LightUp(null);
        if (_mouse == Input.MousePosition) return;
        _mouse = Input.MousePosition;
        LightUp(FindFace(Touches.FindHandler<IClick>(Picker.PickInterface(_mouse).Node)));
    }

    protected override void OnDisable() => LightUp(null);

    private static Graphic? FindFace(Node? node) => node?.Get<Button>() switch
    {
        null or { IsInteractable: false } => null,
        OMBButton button => button.ButtonImage,
        _ => node.Get<Picture>() is { ShownSprite: not null } face ? face : null,
    };

    /// <summary>What has a look of its own, as a locked card, keeps it.</summary>
    private void LightUp(Graphic? face)
    {
        if (_lit == face) return;
        if (_lit?.Material == Light) _lit.Material = Material.Plain;
        _lit = face?.Material == Material.Plain ? face : null;
        if (_lit is not null) _lit.Material = Light;
    }
}
