namespace Atelier.Modelling;

/// <summary>Covers what lies under the open sky: roofs, lawns and the tops of trees.</summary>
public static class Snowfall
{
    /// <summary>Between these slopes it grows thin.</summary>
    private const float Steep = 0.42f;
    private const float Flat = 0.74f;

    public static void Snow(this Model model)
    {
        Shape[] still = [.. model.Shapes.Where(static shape => shape is { Role: ShapeRole.Solid, IsMoving: false })];
        foreach (var shape in still)
            if (shape.Light <= 0f && !Array.Exists(still, other => Shelters(other, shape))) shape.Snowy();
    }

    /// <summary>How much snow lies on a surface, from 0 to 1.</summary>
    internal static float On(Vector3 normal) => SoftMath.Step(Steep, Flat, normal.Y);

    /// <summary>What merely lies on a lawn is no roof.</summary>
    private static bool Shelters(Shape roof, Shape thing)
    {
        if (roof.Extent.X < thing.Extent.X * 0.7f || roof.Extent.Z < thing.Extent.Z * 0.7f) return false;
        var (aside, above) = (Vector3.Abs(roof.Center - thing.Center), roof.Center.Y - roof.Extent.Y - thing.Center.Y - thing.Extent.Y);
        return above > -0.02f && aside.X < roof.Extent.X * 0.9f && aside.Z < roof.Extent.Z * 0.9f;
    }
}
