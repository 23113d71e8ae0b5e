using System.Runtime.InteropServices;

namespace Atelier.Modelling;

/// <summary>A field with one small ball of it in focus: rays of the same pixel ask only for the few shapes that matter there.</summary>
internal sealed class Closeup(Field field)
{
    private readonly List<Shape> _near = [];
    private Vector3 _middle;
    private float _reach;

    public void Focus(Vector3 middle, float reach)
    {
        (_middle, _reach) = (middle, reach);
        _near.Clear();
        Field.Choose(field.Near(middle), middle, reach, _near);
    }

    public ReadOnlySpan<Shape> Near(Vector3 point) =>
        Vector3.DistanceSquared(point, _middle) < _reach * _reach ? CollectionsMarshal.AsSpan(_near) : field.Near(point);

    public float Distance(Vector3 point) => Surface.Distance(Near(point), point);
}
