namespace Atelier.Modelling;

/// <summary>What light meets at a point.</summary>
public readonly record struct Substance(Vector3 Color, float Gloss, float Light, float Opacity = 1f);

/// <summary>Distance, direction and colour of the surface that several shapes make together.</summary>
public static class Surface
{
    private const float Far = 1e3f;

    public static float Distance(ReadOnlySpan<Shape> shapes, Vector3 point)
    {
        var distance = Far;
        foreach (var shape in shapes)
        {
            if (shape.Role == ShapeRole.Paint) continue;
            var apart = Vector3.DistanceSquared(point, shape.Center);
            if (shape.Role == ShapeRole.Cut)
            {
                var within = shape.Reach - distance;
                if (within > 0f && apart <= within * within) distance = Math.Max(distance, -shape.Distance(point));
                continue;
            }

            // Whatever is surely further away than the nearest so far need not be asked.
            var limit = distance + shape.Reach + shape.Blend;
            if (limit <= 0f || apart > limit * limit) continue;
            distance = SoftMath.Minimum(distance, shape.Distance(point), shape.Blend);
        }

        return distance;
    }

    public static Vector3 Normal(ReadOnlySpan<Shape> shapes, Vector3 point, float step = 0.004f)
    {
        ReadOnlySpan<Vector3> corners = [new(1f, -1f, -1f), new(-1f, -1f, 1f), new(-1f, 1f, -1f), new(1f, 1f, 1f)];
        var normal = Vector3.Zero;
        foreach (var corner in corners) normal += corner * Distance(shapes, point + corner * step);
        return Vector3.Normalize(normal);
    }

    public static Substance At(ReadOnlySpan<Shape> shapes, Vector3 point, Vector3 normal)
    {
        var distance = Far;
        var material = new Substance(Vector3.One, 0f, 0f);
        foreach (var shape in shapes)
        {
            if (Vector3.Distance(point, shape.Center) > shape.Reach + shape.Blend + 0.05f) continue;
            var own = shape.Distance(point);
            if (shape.Role == ShapeRole.Paint)
            {
                if (own < 0.004f)
                    material = material with { Color = Vector3.Lerp(material.Color, shape.ColorAt(point, normal), Math.Clamp(0.5f - own / 0.008f, 0f, 1f)) };
                continue;
            }

            if (shape.Role == ShapeRole.Cut)
            {
                if (-own <= distance - 0.004f) continue;
                material = material with { Color = shape.Color };
                distance = Math.Max(distance, -own);
                continue;
            }

            var share = Math.Clamp(0.5f + 0.5f * (distance - own) / (shape.Blend * 0.25f + 0.0015f), 0f, 1f);
            if (share > 0f)
            {
                material = new Substance(
                    Vector3.Lerp(material.Color, shape.ColorAt(point, normal), share),
                    material.Gloss + (shape.Gloss - material.Gloss) * share,
                    material.Light + (shape.Light - material.Light) * share,
                    material.Opacity + (shape.Opacity - material.Opacity) * share);
            }

            distance = Math.Min(distance, own);
        }

        return material;
    }
}
