/*
 * Holds one clamped value and shows it by the anchors of Fill and Handle. A press that Control
 * accepts, and the drags after it, go through Follow, which turns the pointer's place on the track
 * into a value; Set then stores it, shows it and tells the listeners.
 */
namespace Engine.Ui;

/// <summary>A value from 0 to 1: dragged by the player, or only shown.</summary>
public class Slider : Control, IDrag
{
    private float _value;

    public event Action<float>? ValueChanged;

    /// <summary>Stretched from the start of its parent to the value.</summary>
    public Node? Fill { get; set; }

    /// <summary>Stands at the value.</summary>
    public Node? Handle { get; set; }

    public float Value
    {
        get => _value;
        set => Set(value, tell: true);
    }

    public void SetWithoutEvent(float value) => Set(value, tell: false);

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (IsPressed) Follow(pointer);
    }

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer)
    {
        if (IsPressed) Follow(pointer);
    }

    public void OnEndDrag(Pointer pointer)
    {
    }

    /// <summary>
    /// Set returns early while the value stays 0, so without this the first look would be missing.
    /// </summary>
    protected override void OnCreate() => Show();

    private void Follow(Pointer pointer)
    {
        if (pointer.Press.Camera is not { } camera) return;
        var world = camera.ScreenToWorld(pointer.Position);
        // Anchors are fractions of the parent's rectangle, so measuring in that same rectangle
        // puts the handle at the pointer. On a track from -100 to 100, a pointer at 50 gives 0.75.
        var track = (Handle ?? Fill)?.Parent ?? Node;
        var local = track.ToLocal(new Vector3(world, 0f));
        var rect = track.RequireBox().Rect;
        Value = Maths.InverseLerp(rect.Left, rect.Right, local.X);
    }

    private void Set(float value, bool tell)
    {
        value = Maths.Clamp01(value);
        // A listener that writes the same value back ends here and causes no loop.
        if (_value == value) return;
        _value = value;
        Show();
        if (tell) ValueChanged?.Invoke(value);
    }

    private void Show()
    {
        if (Fill?.RequireBox() is { } fill)
        {
            fill.AnchorMinimum = fill.AnchorMinimum with { X = 0f };
            fill.AnchorMaximum = fill.AnchorMaximum with { X = _value };
        }

        if (Handle?.RequireBox() is { } handle)
        {
            handle.AnchorMinimum = handle.AnchorMinimum with { X = _value };
            handle.AnchorMaximum = handle.AnchorMaximum with { X = _value };
        }
    }
}
