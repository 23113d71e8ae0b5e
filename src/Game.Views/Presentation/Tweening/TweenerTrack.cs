namespace Brambleholt.Presentation;

/// <summary>
/// Moves one property of one component from a value to another. A kind says how the property is read and written; values
/// between the two come from <see cref="Blend"/>.
/// </summary>
public abstract class TweenerTrack<TComponent, TProperty> : TweenerTrackBase where TComponent : class
{
    private TProperty _from = default!;

    public required TComponent Component { get; init; }

    /// <summary>Without it the movement begins wherever the component is when it begins.</summary>
    public TProperty From
    {
        get => _from;
        init
        {
            _from = value;
            HasFixedStart = true;
        }
    }

    public required TProperty To { get; set; }

    public override bool IsValid => Component switch
    {
        Component component => component.Alive,
        Node node => node.Alive,
        Box box => box.Node.Alive,
        _ => true,
    };

    protected bool HasFixedStart { get; private set; }

    protected abstract TProperty Value { get; set; }

    protected abstract TProperty Blend(TProperty from, TProperty to, float t);

    protected override bool TryUpdateComponentValue(float evaluatedTime)
    {
        if (!IsValid) return false;
        Value = Blend(_from, To, evaluatedTime);
        return true;
    }

    protected override void ResetComponentValue()
    {
        if (!IsValid) return;
        if (HasFixedStart) TryUpdateComponentValue(Curve.Evaluate(0f));
        else _from = Value;
    }
}

public abstract class FloatTrack<TComponent> : TweenerTrack<TComponent, float> where TComponent : class
{
    protected override float Blend(float from, float to, float t) => Maths.LerpUnclamped(from, to, t);
}

public abstract class Vector2Track<TComponent> : TweenerTrack<TComponent, Vector2> where TComponent : class
{
    protected override Vector2 Blend(Vector2 from, Vector2 to, float t) => from + (to - from) * t;
}

public abstract class Vector3Track<TComponent> : TweenerTrack<TComponent, Vector3> where TComponent : class
{
    protected override Vector3 Blend(Vector3 from, Vector3 to, float t) => from + (to - from) * t;
}

public abstract class ColorTrack<TComponent> : TweenerTrack<TComponent, Color> where TComponent : class
{
    protected override Color Blend(Color from, Color to, float t) => Color.Lerp(from, to, t);
}

/// <summary>On exactly while the way between off and on is all done.</summary>
public abstract class ToggleTrack<TComponent> : TweenerTrack<TComponent, bool> where TComponent : class
{
    protected override bool Blend(bool from, bool to, float t) => from == to ? from : Maths.Approximately(to ? t : 1f - t, 1f);
}
