using System.Globalization;
using System.Runtime.CompilerServices;

namespace Atelier.Modelling;

public enum ShapeKind
{
    Box,
    Ellipsoid,
    Capsule,
    Cone,
    Ring,
    Roof,
}

/// <summary>What a shape does to those before it.</summary>
public enum ShapeRole
{
    Solid,

    /// <summary>Takes away.</summary>
    Cut,

    /// <summary>Only colours the surface that it touches.</summary>
    Paint,
}

/// <summary>
/// A body given by its distance function: how far any point is from its surface, negative inside. Everything we model is
/// made of a few dozen of them, so one description serves pictures, meshes and hashes alike.
/// </summary>
public sealed class Shape
{
    private const float Degrees = MathF.PI / 180f;

    private Vector3 _axisX = Vector3.UnitX;
    private Vector3 _axisY = Vector3.UnitY;
    private Vector3 _axisZ = Vector3.UnitZ;
    private bool _isTurned;
    private Matrix4x4 _toModelled = Matrix4x4.Identity;

    public required ShapeKind Kind { get; init; }

    public Vector3 Center { get; set; }

    /// <summary>Half sizes, or for a capsule half the way from one end to the other.</summary>
    public Vector3 Half { get; set; }

    /// <summary>Rounding, or the radius at the lower end.</summary>
    public float Radius { get; init; }

    public float Radius2 { get; init; }

    public float Scale { get; init; } = 1f;

    public Quaternion Rotation { get; private set; } = Quaternion.Identity;

    public Vector3 Color { get; init; }

    /// <summary>How softly it melts into what it touches.</summary>
    public float Blend { get; private set; }

    public float Gloss { get; private set; }

    public float Light { get; private set; }

    /// <summary>Below 1 for clouds, which end softly; only what moves may be so.</summary>
    public float Opacity { get; private set; } = 1f;

    public ShapeRole Role { get; private set; }

    public Pattern? Pattern { get; private set; }

    public Relief? Relief { get; private set; }

    public Coat? Coat { get; private set; }

    /// <summary>The bone that it moves with.</summary>
    public int Bone { get; private set; }

    /// <summary>Small and exact (an eye, a nose): meshed on its own and not through a grid.</summary>
    public bool IsBead { get; private set; }

    /// <summary>Part of what never stands still: photographed apart, moment by moment.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>No point of it is further from the center.</summary>
    public float Reach { get; private set; }

    /// <summary>Half sizes of an upright box around it.</summary>
    public Vector3 Extent { get; private set; }

    public Shape Turn(float x, float y, float z) => Turn(Quaternion.CreateFromYawPitchRoll(y * Degrees, x * Degrees, z * Degrees));

    public Shape Turn(Quaternion turn)
    {
        Rotation *= turn;
        return Settle();
    }

    public Shape Move(float x, float y, float z)
    {
        Center += new Vector3(x, y, z);
        return this;
    }

    public Shape Smooth(float blend) => Change(() => Blend = blend);

    public Shape OnBone(int bone) => Change(() => Bone = bone);

    public Shape With(Pattern pattern) => Change(() => Pattern = pattern);

    public Shape With(Relief relief) => Change(() => Relief = relief);

    public Shape With(Coat? coat) => Change(() => Coat = coat);

    /// <summary>Has a colour of its own, whatever the others wear.</summary>
    public Shape Bare() => With((Coat?)null);

    public Shape Cut() => Change(() => Role = ShapeRole.Cut);

    public Shape Paint() => Change(() => Role = ShapeRole.Paint);

    public Shape Shiny(float gloss = 0.6f) => Change(() => Gloss = gloss);

    public Shape Glowing(float light) => Change(() => Light = light);

    public Shape Faint(float opacity) => Change(() => Opacity = opacity);

    public Shape Moving(bool moving = true) => Change(() => IsMoving = moving);

    public Shape Bead() => Change(() => IsBead = true);

    /// <summary>Everything that decides how it looks, as text: pictures are baked anew when it changes.</summary>
    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{Kind} {Center} {Half} {Radius} {Radius2} {Scale} {Rotation} {Color} {Blend} {Gloss} {Light} {Role} {Pattern} {Relief} {Bone} {IsBead}{(IsMoving ? " moving" : "")}{(Opacity < 1f ? $" {Opacity}" : "")}");

    /// <summary>The same shape where a bone has taken it; it may be stretched on the way.</summary>
    public Shape Follow(in Matrix4x4 bone)
    {
        Matrix4x4.Decompose(bone, out var stretch, out var turn, out _);
        var growth = MathF.Cbrt(stretch.X * stretch.Y * stretch.Z);
        stretch /= growth;
        Matrix4x4.Invert(bone, out var back);
        var isRod = Kind == ShapeKind.Capsule;
        var isAslant = Math.Abs(Rotation.W) < 0.9f;
        var shape = new Shape
        {
            Kind = Kind,
            Center = Vector3.Transform(Center, bone),
            Half = isRod ? Vector3.TransformNormal(Vector3.Transform(Half, Rotation), bone) / growth : isAslant ? Half : Half * stretch,
            Radius = isRod ? Radius * stretch.X : Radius,
            Radius2 = isRod ? Radius2 * stretch.X : Radius2,
            Scale = Scale * growth,
            Rotation = isRod ? Quaternion.Identity : Quaternion.Normalize(turn * Rotation),
            Color = Color,
            Blend = Blend * growth,
            Gloss = Gloss,
            Light = Light,
            Role = Role,
            Pattern = Pattern,
            Relief = Relief,
            Coat = Coat,
            Bone = Bone,
            IsBead = IsBead,
            _toModelled = back * _toModelled,
        };
        return shape.Settle();
    }

    public Vector3 ColorAt(Vector3 point, Vector3 normal)
    {
        if (Coat is not null && Role == ShapeRole.Solid && !IsBead)
        {
            var direction = Vector3.Normalize(Vector3.TransformNormal(normal, _toModelled));
            return Coat(new Skin(Vector3.Transform(point, _toModelled), direction, Color, Bone)).Color;
        }

        return Pattern?.Color(ToLocal(point), DirectionToLocal(normal), Color) ?? Color;
    }

    /// <summary>A point in the shape's own, unscaled coordinates.</summary>
    public Vector3 ToLocal(Vector3 point)
    {
        var local = point - Center;
        if (_isTurned) local = new Vector3(Vector3.Dot(local, _axisX), Vector3.Dot(local, _axisY), Vector3.Dot(local, _axisZ));
        return local / Scale;
    }

    public Vector3 DirectionToLocal(Vector3 direction) => _isTurned
        ? new Vector3(Vector3.Dot(direction, _axisX), Vector3.Dot(direction, _axisY), Vector3.Dot(direction, _axisZ))
        : direction;

    public float Distance(Vector3 point)
    {
        var local = ToLocal(point);
        var distance = Scale * Kind switch
        {
            ShapeKind.Box => BoxDistance(local),
            ShapeKind.Ellipsoid => EllipsoidDistance(local),
            ShapeKind.Capsule => CapsuleDistance(local),
            ShapeKind.Cone => ConeDistance(local),
            ShapeKind.Ring => new Vector2(new Vector2(local.X, local.Z).Length() - Half.X, local.Y).Length() - Radius,
            _ => RoofDistance(local),
        };
        // A relief matters only near the surface, and it is the dearest part.
        return Relief is not null && distance < 0.08f ? distance - Relief.Height(local) * Scale : distance;
    }

    internal Shape Settle()
    {
        _axisX = Vector3.Transform(Vector3.UnitX, Rotation);
        _axisY = Vector3.Transform(Vector3.UnitY, Rotation);
        _axisZ = Vector3.Transform(Vector3.UnitZ, Rotation);
        _isTurned = Math.Abs(Rotation.W) < 0.99999f;
        var thickest = Math.Max(Radius, Radius2);
        var bumps = Relief is null ? 0f : 0.05f;
        Reach = Scale * Kind switch
        {
            ShapeKind.Ellipsoid => Math.Max(Half.X, Math.Max(Half.Y, Half.Z)),
            ShapeKind.Capsule => Half.Length() + thickest,
            ShapeKind.Cone => new Vector2(Half.Y, thickest).Length(),
            ShapeKind.Ring => Half.X + Radius,
            _ => Half.Length(),
        } + bumps;
        var size = Scale * Kind switch
        {
            ShapeKind.Capsule => Vector3.Abs(Half) + new Vector3(thickest),
            ShapeKind.Cone => new Vector3(thickest, Half.Y, thickest),
            ShapeKind.Ring => new Vector3(Half.X + Radius, Radius, Half.X + Radius),
            _ => Half,
        };
        Extent = Vector3.Abs(_axisX) * size.X + Vector3.Abs(_axisY) * size.Y + Vector3.Abs(_axisZ) * size.Z + new Vector3(bumps);
        return this;
    }

    private Shape Change(Action change)
    {
        change();
        return Settle();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private float BoxDistance(Vector3 point)
    {
        var outside = Vector3.Abs(point) - Half + new Vector3(Radius);
        return Vector3.Max(outside, Vector3.Zero).Length() + Math.Min(Math.Max(outside.X, Math.Max(outside.Y, outside.Z)), 0f) - Radius;
    }

    private float EllipsoidDistance(Vector3 point)
    {
        var scaled = point / Half;
        var length = scaled.Length();
        var slope = (scaled / Half).Length();
        return slope < 1e-6f ? -Math.Min(Half.X, Math.Min(Half.Y, Half.Z)) : length * (length - 1f) / slope;
    }

    private float CapsuleDistance(Vector3 point)
    {
        var along = Math.Clamp(Vector3.Dot(point + Half, Half) / (2f * Half.LengthSquared() + 1e-9f), 0f, 1f);
        return (point + Half - 2f * along * Half).Length() - (Radius + (Radius2 - Radius) * along);
    }

    /// <summary>A cone cut off at the top; <see cref="Half"/> holds the rounding of its edges and half its height.</summary>
    private float ConeDistance(Vector3 point)
    {
        var rounding = Half.X;
        var height = Half.Y - rounding;
        var lower = Math.Max(0f, Radius - rounding);
        var upper = Math.Max(0f, Radius2 - rounding);
        var across = new Vector2(point.X, point.Z).Length();
        var cap = new Vector2(across - Math.Min(across, point.Y < 0f ? lower : upper), Math.Abs(point.Y) - height);
        var side = new Vector2(upper - lower, 2f * height);
        var along = Math.Clamp(((upper - across) * side.X + (height - point.Y) * side.Y) / side.LengthSquared(), 0f, 1f);
        var flank = new Vector2(across - upper + side.X * along, point.Y - height + side.Y * along);
        var sign = flank.X < 0f && cap.Y < 0f ? -1f : 1f;
        return sign * MathF.Sqrt(Math.Min(cap.LengthSquared(), flank.LengthSquared())) - rounding;
    }

    /// <summary>Two sloping sides over a base; <see cref="Radius2"/> slopes the gables as well.</summary>
    private float RoofDistance(Vector3 point)
    {
        var sides = ((Math.Abs(point.X) - Half.X) * Half.Y + point.Y * Half.X) / new Vector2(Half.X, Half.Y).Length();
        var gables = ((Math.Abs(point.Z) - Half.Z) * Half.Y + point.Y * Radius2) / new Vector2(Half.Y, Radius2).Length();
        return SoftMath.Maximum(SoftMath.Maximum(sides, gables, Radius), -point.Y, Radius);
    }
}
