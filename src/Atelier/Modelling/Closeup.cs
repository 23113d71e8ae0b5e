namespace Atelier.Modelling;

/// <summary>A field with one small ball of it in focus: rays of the same pixel ask only for the few shapes that matter there.</summary>
internal sealed class Closeup(Field field)
{
    private readonly Neighbours _near = new();
    private Vector3 _middle;
    private float _reach;

    public void Focus(Vector3 middle, float reach)
    {
        (_middle, _reach) = (middle, reach);
        _near.Choose(field.Near(middle), middle, reach);
    }

    public Neighbours Near(Vector3 point) => Vector3.DistanceSquared(point, _middle) < _reach * _reach ? _near : field.Near(point);

    /// <summary>How far one gets from a point without meeting anything; exact close to the surface.</summary>
    public float Clearance(Vector3 point) =>
        Vector3.DistanceSquared(point, _middle) < _reach * _reach ? _near.Distance(point) : field.Clearance(point);
}
