namespace Brambleholt.Ui;

/// <summary>Lights up what a click would touch: the button that the mouse is over, or the building, the animal or the guest.</summary>
public sealed class MouseLight : Component
{
    private static readonly Material ButtonLight = new("ButtonLight", Look.Lighten) { Color = new Color(0.1f, 0.1f, 0.1f) };
    private static readonly Material ParkLight = new("ParkLight", Look.Lighten) { Color = new Color(0.13f, 0.13f, 0.11f) };

    private Vector2 _mouse;
    private bool _isPressing;
    private Graphic? _face;
    private Drawn? _thing;

    protected override void OnLateFrame()
    {
        if (_face is { IsRunning: false } || _thing is { IsRunning: false }) LightUp(null, null);
        var isPressing = Touches.Current is not { Pointers.Count: 0 };
        if (_mouse == Input.MousePosition && _isPressing == isPressing) return;
        (_mouse, _isPressing) = (Input.MousePosition, isPressing);
        // Who drags looks where he goes.
        var under = isPressing ? Hit.Nothing : Picker.Pick(_mouse);
        if (under.IsInterface) LightUp(FindFace(Touches.FindHandler<IClick>(under.Node)), null);
        else LightUp(null, under.Node?.Get<Shape>()?.DrawnWith);
    }

    protected override void OnDisable() => LightUp(null, null);

    private static Graphic? FindFace(Node? node) => node?.Get<Button>() switch
    {
        null or { IsInteractable: false } => null,
        OMBButton button => button.ButtonImage,
        _ => node.Get<Picture>() is { ShownSprite: not null } face ? face : null,
    };

    /// <summary>What has a look of its own, as a locked card, keeps it.</summary>
    private void LightUp(Graphic? face, Drawn? thing)
    {
        if (_face != face)
        {
            if (_face?.Material == ButtonLight) _face.Material = Material.Plain;
            _face = face?.Material == Material.Plain ? face : null;
            if (_face is not null) _face.Material = ButtonLight;
        }

        if (_thing == thing) return;
        if (_thing?.Material == ParkLight) _thing.Material = Material.Plain;
        _thing = thing?.Material == Material.Plain ? thing : null;
        if (_thing is not null) _thing.Material = ParkLight;
    }
}
