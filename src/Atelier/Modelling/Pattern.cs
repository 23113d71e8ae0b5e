namespace Atelier.Modelling;

/// <summary>
/// Changes a shape's colour from place to place. Patterns are records: their text tells all about them, so that a picture
/// knows when it is out of date.
/// </summary>
public abstract record Pattern
{
    /// <param name="at">In the shape's own coordinates.</param>
    public abstract Vector3 Color(Vector3 at, Vector3 normal, Vector3 color);

    protected static float Along(Vector3 at, Axis3 axis) => axis switch { Axis3.X => at.X, Axis3.Y => at.Y, _ => at.Z };

    /// <summary>Along a wall, whichever way it faces.</summary>
    protected static float AlongWall(Vector3 at, Vector3 normal) => Math.Abs(normal.X) > Math.Abs(normal.Z) ? at.Z : at.X;

    protected static float Fraction(float value) => value - MathF.Floor(value);
}

public enum Axis3
{
    X,
    Y,
    Z,
}

public sealed record Stripes(int Other, float Width, Axis3 Axis) : Pattern
{
    private readonly Vector3 _other = Paint.Color(Other);

    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) => Fraction(Along(at, Axis) / Width) < 0.5f ? color : _other;
}

/// <summary>Like the segments of a parasol.</summary>
public sealed record Segments(int Other, int Count) : Pattern
{
    private readonly Vector3 _other = Paint.Color(Other);

    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) =>
        Fraction((MathF.Atan2(at.X, at.Z) / MathF.Tau + 1f) * Count) < 0.5f ? color : _other;
}

public sealed record Planks(float Width, Axis3 Axis) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var place = Along(at, Axis) / Width;
        return color * (0.86f + 0.2f * SoftMath.Hash(MathF.Floor(place), 3f)) * (Fraction(place) < 0.1f ? 0.62f : 1f);
    }
}

/// <summary>Rounded roof tiles in rows.</summary>
public sealed record RoofTiles(float Size) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var height = at.Y / (Size * 0.62f);
        var row = MathF.Floor(height);
        var place = AlongWall(at, normal) / Size + (MathF.Abs(row) % 2f) * 0.5f;
        var middle = Fraction(place) - 0.5f;
        var edge = height - row - 1.43f * middle * middle;
        return color * (0.88f + 0.2f * SoftMath.Hash(MathF.Floor(place), row)) * (edge < 0.12f ? 0.66f : 1f);
    }
}

public sealed record Bricks(float Size) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var height = at.Y / (Size * 0.5f);
        var row = MathF.Floor(height);
        var place = AlongWall(at, normal) / Size + (MathF.Abs(row) % 2f) * 0.5f;
        var isJoint = Fraction(place) < 0.08f || height - row < 0.14f;
        return color * (isJoint ? 0.78f : 0.9f + 0.18f * SoftMath.Hash(MathF.Floor(place), row));
    }
}

/// <summary>Square slabs on the floor.</summary>
public sealed record Slabs(float Size) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var (across, along) = (at.X / Size, at.Z / Size);
        var isJoint = Fraction(across) < 0.05f || Fraction(along) < 0.05f;
        return color * (0.93f + 0.12f * SoftMath.Hash(MathF.Floor(across), MathF.Floor(along))) * (isJoint ? 0.85f : 1f);
    }
}

/// <summary>Crossing lines around a cone, as on a wafer.</summary>
public sealed record Waffle(float Density) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var around = MathF.Atan2(at.X, at.Z) * 2.2f;
        return Fraction(around + at.Y * Density) < 0.16f || Fraction(around - at.Y * Density) < 0.16f ? color * 0.62f : color;
    }
}

/// <summary>Light lines that run aslant over glass.</summary>
public sealed record Reflection(float Width) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) =>
        Fraction((at.X + at.Y * 0.6f) / Width) < 0.3f ? color * 1.5f : color;
}

/// <summary>Rings of ripples on a round pool; a whole number later they look the same.</summary>
public sealed record Ripples(float Density, float Moment = 0f) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var wave = new Vector2(at.X, at.Z).Length() * Density - Moment + 0.25f * MathF.Sin(MathF.Atan2(at.X, at.Z) * 7f);
        return Fraction(wave) < 0.16f ? Vector3.Lerp(color, Vector3.One, 0.55f) : color;
    }
}

/// <summary>Rings like those of a floor laid around a middle.</summary>
public sealed record Rings(float Width) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) =>
        Fraction(new Vector2(at.X, at.Z).Length() / Width) < 0.1f ? color * 0.75f : color;
}

/// <summary>Patches of lighter and darker leaves.</summary>
public sealed record Foliage(float Size = 17f) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var patch = SoftMath.Noise(at.X * Size + at.Y * 11f, at.Z * Size - at.Y * 13f + 40f);
        return color * (patch > 0.62f ? 1.28f : patch < 0.30f ? 0.80f : 1f);
    }
}

public sealed record Bark : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) =>
        color * (0.85f + 0.25f * SoftMath.Noise(MathF.Atan2(at.X, at.Z) * 5f, at.Y * 6f));
}

/// <summary>Straw laid side by side.</summary>
public sealed record Thatch : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) =>
        color * (0.8f + 0.3f * SoftMath.Noise(AlongWall(at, normal) * 26f, at.Y * 5f));
}

/// <summary>Speckles, as on stone or sand.</summary>
public sealed record Grain(float Size = 30f, float Strength = 0.2f) : Pattern
{
    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) =>
        color * (1f - Strength * 0.5f + Strength * SoftMath.Noise(at.X * Size + at.Y * 7f, at.Z * Size - at.Y * 9f));
}

/// <summary>Open ground: soft patches of another colour, and short strokes of what grows there.</summary>
public sealed record Sward(int Other, int Blades) : Pattern
{
    private readonly Vector3 _other = Paint.Color(Other);
    private readonly Vector3 _blades = Paint.Color(Blades);

    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var patch = 0.7f * SoftMath.Noise(at.X * 0.9f + 20f, at.Z * 0.9f + 7f) + 0.3f * SoftMath.Noise(at.X * 2.6f + 3f, at.Z * 2.6f);
        var ground = Vector3.Lerp(color, _other, 0.85f * SoftMath.Step(0.50f, 0.62f, patch));
        ground *= 0.96f + 0.08f * SoftMath.Noise(at.X * 9f, at.Z * 9f + 50f);

        // Tufts of three blades stand upright in the picture: along the way from the viewer.
        const float cell = 0.34f;
        var (across, along) = ((at.X - at.Z) * 0.7071f, (at.X + at.Z) * 0.7071f);
        var (column, row) = (MathF.Floor(across / cell), MathF.Floor(along / cell));
        if (SoftMath.Hash(column, row) > 0.40f) return ground;
        var length = 0.06f + 0.05f * SoftMath.Hash(column, row + 17f);
        var aside = across - (column + 0.3f + 0.4f * SoftMath.Hash(column + 31f, row)) * cell;
        var up = 0.5f - (along - (row + 0.5f) * cell) / (2f * length);
        if (up is < 0f or > 1f) return ground;
        var blade = Math.Min(Math.Abs(aside), Math.Abs(Math.Abs(aside) - 0.012f - 0.045f * up));
        return blade < 0.011f * (1.15f - up) ? Vector3.Lerp(ground, _blades, 0.75f) : ground;
    }
}

/// <summary>Round spots of another colour.</summary>
public sealed record Dots(int Other, float Spacing, float Size) : Pattern
{
    private readonly Vector3 _other = Paint.Color(Other);

    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var cell = new Vector3(Fraction(at.X / Spacing), Fraction(at.Y / Spacing), Fraction(at.Z / Spacing)) - new Vector3(0.5f);
        return cell.Length() < Size ? _other : color;
    }
}

/// <summary>Round spots in rows around something upright, like a dress.</summary>
public sealed record PolkaDots(int Other, int Around, float Spacing, float Size) : Pattern
{
    private readonly Vector3 _other = Paint.Color(Other);

    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        var row = at.Y / Spacing;
        var across = Fraction(MathF.Atan2(at.X, at.Z) / MathF.Tau * Around + 0.5f * (MathF.Floor(row) % 2f));
        return new Vector2(across - 0.5f, Fraction(row) - 0.5f).Length() < Size ? _other : color;
    }
}
