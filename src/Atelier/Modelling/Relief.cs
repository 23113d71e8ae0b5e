namespace Atelier.Modelling;

/// <summary>Raises and lowers a shape's surface a little.</summary>
public abstract record Relief
{
    public abstract float Height(Vector3 at);
}

/// <summary>Small lumps: leaves, scoops of ice, wool.</summary>
public sealed record Lumps(float Density, float Strength) : Relief
{
    public override float Height(Vector3 at) => Strength
        * MathF.Sin(at.X * Density + 1.3f * MathF.Sin(at.Z * Density * 0.7f))
        * MathF.Sin(at.Y * Density * 1.1f + 0.7f)
        * MathF.Sin(at.Z * Density + MathF.Sin(at.Y * Density));
}

/// <summary>Rows that overlap like roof tiles.</summary>
public sealed record Steps(float Size, float Strength = 0.014f) : Relief
{
    public override float Height(Vector3 at)
    {
        var row = at.Y / (Size * 0.62f);
        return Strength * (1f - (row - MathF.Floor(row)));
    }
}

/// <summary>Boughs that droop around a fir.</summary>
public sealed record Boughs(int Count, float Strength) : Relief
{
    public override float Height(Vector3 at) =>
        Strength * MathF.Cos(MathF.Atan2(at.X, at.Z) * Count) * Math.Clamp(-at.Y * 4f + 0.3f, 0f, 1f);
}
