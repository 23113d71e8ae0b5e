using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Text;
using System.Text.Unicode;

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
    public const int LongestDescription = 4096;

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

    /// <summary>Snow lies on it wherever it is flat enough.</summary>
    public bool IsSnowy { get; private set; }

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

    public Shape Smooth(float blend) => After(Blend = blend);

    public Shape OnBone(int bone) => After(Bone = bone);

    public Shape With(Pattern pattern) => After(Pattern = pattern);

    public Shape With(Relief relief) => After(Relief = relief).Settle();

    public Shape With(Coat? coat) => After(Coat = coat);

    /// <summary>Has a colour of its own, whatever the others wear.</summary>
    public Shape Bare() => With((Coat?)null);

    public Shape Cut() => After(Role = ShapeRole.Cut);

    public Shape Paint() => After(Role = ShapeRole.Paint);

    public Shape Snowy() => After(IsSnowy = true);

    public Shape Shiny(float gloss = 0.6f) => After(Gloss = gloss);

    public Shape Glowing(float light) => After(Light = light);

    public Shape Faint(float opacity) => After(Opacity = opacity);

    public Shape Moving(bool moving = true) => After(IsMoving = moving);

    public Shape Bead() => After(IsBead = true);

    /// <summary>Everything that decides how it looks, as text: pictures are baked anew when it changes.</summary>
    public override string ToString() => Encoding.UTF8.GetString(Describe(stackalloc byte[LongestDescription]));

    /// <summary>The same text, written into lent memory: there are tens of thousands of shapes.</summary>
    public Span<byte> Describe(Span<byte> memory) =>
        Utf8.TryWrite(
            memory,
            CultureInfo.InvariantCulture,
            $"{Kind} <{Center.X}, {Center.Y}, {Center.Z}> <{Half.X}, {Half.Y}, {Half.Z}> {Radius} {Radius2} {Scale} {{X:{Rotation.X} Y:{Rotation.Y} Z:{Rotation.Z} W:{Rotation.W}}} <{Color.X}, {Color.Y}, {Color.Z}> {Blend} {Gloss} {Light} {Role} {Pattern} {Relief} {Bone} {IsBead}{(IsMoving ? " moving" : "")}{(Opacity < 1f ? $" {Opacity}" : "")}",
            out var length)
            ? memory[..length]
            : throw new InvalidOperationException($"There is too much to say about {Pattern} and {Relief}.");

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

    public Vector3 ColorAt(Vector3 point, Vector3 normal) =>
        IsSnowy ? Vector3.Lerp(OwnColorAt(point, normal), Modelling.Paint.Color(Modelling.Paint.Snow), Snowfall.On(normal)) : OwnColorAt(point, normal);

    private Vector3 OwnColorAt(Vector3 point, Vector3 normal)
    {
        if (Coat is not null && Role == ShapeRole.Solid && !IsBead)
        {
            var direction = Vector3.Normalize(Vector3.TransformNormal(normal, _toModelled));
            return Coat(new Skin(Vector3.Transform(point, _toModelled), direction, Color, Bone)).Color;
        }

        return Pattern?.Color(ToLocal(point), DirectionToLocal(normal), Color) ?? Color;
    }

    public float Distance(Vector3 point) => Distance(new Points(point)).ToScalar();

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

    internal Vector256<float> Distance(in Points points)
    {
        var local = ToLocal(points);
        var distance = Kind switch
        {
            ShapeKind.Box => BoxDistance(local),
            ShapeKind.Ellipsoid => EllipsoidDistance(local),
            ShapeKind.Capsule => CapsuleDistance(local),
            ShapeKind.Cone => ConeDistance(local),
            ShapeKind.Ring => RingDistance(local),
            _ => RoofDistance(local),
        } * Scale;
        return Relief is null ? distance : Roughen(distance, local);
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

    /// <summary>Lets a change be the first word of an answer.</summary>
    private Shape After<T>(T change) => this;

    private Points ToLocal(in Points points)
    {
        var local = points - new Points(Center);
        if (_isTurned) local = new Points(Points.Dot(local, new Points(_axisX)), Points.Dot(local, new Points(_axisY)), Points.Dot(local, new Points(_axisZ)));
        return Scale == 1f ? local : local / new Points(new Vector3(Scale));
    }

    /// <summary>A relief matters only near the surface, and it is the dearest part.</summary>
    private Vector256<float> Roughen(Vector256<float> distance, in Points local)
    {
        var isNear = Vector256.LessThan(distance, Vector256.Create(0.08f));
        return isNear == Vector256<float>.Zero ? distance : distance - (Relief!.Height(local) * Scale & isNear);
    }

    private Vector256<float> BoxDistance(in Points point)
    {
        var outside = Points.Abs(point) - new Points(Half) + new Points(new Vector3(Radius));
        var inside = Vector256.MinNative(Vector256.MaxNative(outside.X, Vector256.MaxNative(outside.Y, outside.Z)), Vector256<float>.Zero);
        return Points.Max(outside, default).Length() + inside - Vector256.Create(Radius);
    }

    private Vector256<float> EllipsoidDistance(in Points point)
    {
        var half = new Points(Half);
        var scaled = point / half;
        var length = scaled.Length();
        var slope = (scaled / half).Length();
        var isMiddle = Vector256.LessThan(slope, Vector256.Create(1e-6f));
        return Vector256.ConditionalSelect(
            isMiddle, Vector256.Create(-Math.Min(Half.X, Math.Min(Half.Y, Half.Z))), length * (length - Vector256<float>.One) / slope);
    }

    private Vector256<float> CapsuleDistance(in Points point)
    {
        var half = new Points(Half);
        var fromEnd = point + half;
        var along = SoftMath.Clamp(Points.Dot(fromEnd, half) / (2f * Half.LengthSquared() + 1e-9f), 0f, 1f);
        return (fromEnd - half * (along * 2f)).Length() - (Vector256.Create(Radius) + along * (Radius2 - Radius));
    }

    /// <summary>A cone cut off at the top; <see cref="Half"/> holds the rounding of its edges and half its height.</summary>
    private Vector256<float> ConeDistance(in Points point)
    {
        var rounding = Half.X;
        var height = Vector256.Create(Half.Y - rounding);
        var (lower, upper) = (Vector256.Create(Math.Max(0f, Radius - rounding)), Vector256.Create(Math.Max(0f, Radius2 - rounding)));
        var across = Vector256.Sqrt(point.X * point.X + point.Z * point.Z);
        var isBelow = Vector256.LessThan(point.Y, Vector256<float>.Zero);
        var capAcross = across - Vector256.MinNative(across, Vector256.ConditionalSelect(isBelow, lower, upper));
        var capUp = Vector256.Abs(point.Y) - height;
        var (sideAcross, sideUp) = (upper - lower, height * 2f);
        var along = SoftMath.Clamp(
            ((upper - across) * sideAcross + (height - point.Y) * sideUp) / (sideAcross * sideAcross + sideUp * sideUp), 0f, 1f);
        var flankAcross = across - upper + sideAcross * along;
        var flankUp = point.Y - height + sideUp * along;
        var distance = Vector256.Sqrt(Vector256.MinNative(capAcross * capAcross + capUp * capUp, flankAcross * flankAcross + flankUp * flankUp));
        var isInside = Vector256.LessThan(flankAcross, Vector256<float>.Zero) & Vector256.LessThan(capUp, Vector256<float>.Zero);
        return Vector256.ConditionalSelect(isInside, -distance, distance) - Vector256.Create(rounding);
    }

    private Vector256<float> RingDistance(in Points point)
    {
        var across = Vector256.Sqrt(point.X * point.X + point.Z * point.Z) - Vector256.Create(Half.X);
        return Vector256.Sqrt(across * across + point.Y * point.Y) - Vector256.Create(Radius);
    }

    /// <summary>Two sloping sides over a base; <see cref="Radius2"/> slopes the gables as well.</summary>
    private Vector256<float> RoofDistance(in Points point)
    {
        var (width, depth) = (Vector256.Create(Half.X), Vector256.Create(Half.Z));
        var sides = ((Vector256.Abs(point.X) - width) * Half.Y + point.Y * Half.X) / new Vector2(Half.X, Half.Y).Length();
        var gables = ((Vector256.Abs(point.Z) - depth) * Half.Y + point.Y * Radius2) / new Vector2(Half.Y, Radius2).Length();
        return SoftMath.Maximum(SoftMath.Maximum(sides, gables, Radius), -point.Y, Radius);
    }
}
