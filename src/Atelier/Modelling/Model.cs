using System.Security.Cryptography;
using System.Text;

namespace Atelier.Modelling;

/// <summary>
/// Shapes put together. A model stands on the ground (Y = 0) around its origin; one unit is one tile, and +Z faces the
/// viewer's lower left. Positions are those of a shape's base, sizes are whole sizes.
/// </summary>
public sealed class Model
{
    private readonly Stack<(Vector3 Offset, Quaternion Rotation, float Scale)> _places = [];
    private readonly List<Action> _movements = [];
    private Vector3 _offset;
    private Quaternion _rotation = Quaternion.Identity;
    private float _scale = 1f;
    private bool _isMoving;

    public List<Shape> Shapes { get; } = [];

    /// <summary>New shapes melt into their neighbours by so much.</summary>
    public float Blend { get; set; }

    public int Bone { get; set; }

    /// <summary>New shapes wear it.</summary>
    public Coat? Coat { get; set; }

    /// <summary>The moment that is shown of whatever moves, from 0 to 1.</summary>
    public float Moment { get; private set; }

    /// <summary>Somebody sits in it who isn't there while it stands still.</summary>
    public bool HasPassengers { get; private set; }

    /// <summary>Its passengers have left.</summary>
    private bool IsAtRest { get; init; }

    public static Model Of(Action<Model> build, float moment = 0f, bool atRest = false)
    {
        var model = new Model { Moment = moment, IsAtRest = atRest };
        build(model);
        return model;
    }

    /// <summary>Builds something that never stands still, as it is at a moment from 0 to 1; it ends as it began.</summary>
    public void Moving(Action<Model, float> build)
    {
        var (wasMoving, place, manner) = (_isMoving, (_offset, _rotation, _scale), (Blend, Bone, Coat));
        _isMoving = true;
        build(this, Moment);
        _isMoving = wasMoving;
        if (wasMoving) return;
        _movements.Add(() =>
        {
            (_isMoving, (_offset, _rotation, _scale), (Blend, Bone, Coat)) = (true, place, manner);
            build(this, Moment);
        });
    }

    public void Passenger(Action<Model> build)
    {
        HasPassengers = true;
        if (!IsAtRest) build(this);
    }

    /// <summary>Adds to a finished model whatever moves, once more, as it is at another moment.</summary>
    public void AddMoment(float moment)
    {
        Moment = moment;
        foreach (var movement in _movements) movement();
    }

    /// <summary>Builds something at a place, turned around the upright axis and scaled.</summary>
    public Model At(float x, float y, float z, Action<Model> build, float turn = 0f, float scale = 1f) =>
        At(new Vector3(x, y, z), Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180f), build, scale);

    public Model At(Vector3 place, Quaternion turn, Action<Model> build, float scale = 1f)
    {
        _places.Push((_offset, _rotation, _scale));
        _offset += Vector3.Transform(place * _scale, _rotation);
        _rotation *= turn;
        _scale *= scale;
        build(this);
        (_offset, _rotation, _scale) = _places.Pop();
        return this;
    }

    public Shape Box(float x, float y, float z, float width, float height, float depth, int color, float rounding = 0.02f) =>
        Add(ShapeKind.Box, new(x, y + height / 2f, z), new(width / 2f, height / 2f, depth / 2f), Math.Min(rounding, Math.Min(width, Math.Min(height, depth)) / 2f), 0f, color);

    /// <summary>Around its middle, as are ellipsoids.</summary>
    public Shape Ball(float x, float y, float z, float radius, int color) => Ellipsoid(x, y, z, radius, radius, radius, color);

    public Shape Ellipsoid(float x, float y, float z, float radiusX, float radiusY, float radiusZ, int color) =>
        Add(ShapeKind.Ellipsoid, new(x, y, z), new(radiusX, radiusY, radiusZ), 0f, 0f, color);

    /// <summary>A rod with round ends, from one point to another.</summary>
    public Shape Rod(float x, float y, float z, float toX, float toY, float toZ, float radius, float toRadius, int color) =>
        Add(ShapeKind.Capsule, new((x + toX) / 2f, (y + toY) / 2f, (z + toZ) / 2f), new((toX - x) / 2f, (toY - y) / 2f, (toZ - z) / 2f), radius, toRadius, color);

    /// <summary>Anything turned on a lathe: a post, a drum, a plate.</summary>
    public Shape Cone(float x, float y, float z, float radius, float topRadius, float height, int color, float rounding = 0.015f) =>
        Add(ShapeKind.Cone, new(x, y + height / 2f, z), new(Math.Min(rounding, height * 0.42f), height / 2f, 0f), radius, topRadius, color);

    public Shape Ring(float x, float y, float z, float radius, float thickness, int color) =>
        Add(ShapeKind.Ring, new(x, y, z), new(radius, 0f, 0f), thickness, 0f, color);

    /// <summary>The ridge runs along Z; with <paramref name="hip"/> the gables slope too.</summary>
    public Shape Roof(float x, float y, float z, float width, float height, float depth, int color, float hip = 0f, float rounding = 0.03f) =>
        Add(ShapeKind.Roof, new(x, y, z), new(width / 2f, height, depth / 2f), rounding, hip, color);

    /// <summary>Takes in, here, what was modelled elsewhere.</summary>
    public void Take(IEnumerable<Shape> shapes)
    {
        var place = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation) * Matrix4x4.CreateTranslation(_offset);
        foreach (var shape in shapes) Shapes.Add(shape.Follow(place));
    }

    /// <summary>Tells this look from every other.</summary>
    public string Hash(string maker)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(maker));
        Span<byte> memory = stackalloc byte[Shape.LongestDescription];
        foreach (var shape in Shapes)
        {
            hash.AppendData("\n"u8);
            hash.AppendData(shape.Describe(memory));
        }

        return Convert.ToHexString(hash.GetCurrentHash())[..16];
    }

    private Shape Add(ShapeKind kind, Vector3 center, Vector3 half, float radius, float radius2, int color)
    {
        var shape = new Shape
        {
            Kind = kind,
            Center = _offset + Vector3.Transform(center * _scale, _rotation),
            Half = half,
            Radius = radius,
            Radius2 = radius2,
            Scale = _scale,
            Color = Paint.Color(color),
        };
        Shapes.Add(shape);
        return shape.Turn(_rotation).OnBone(Bone).Smooth(Blend).With(Coat).Moving(_isMoving);
    }
}
