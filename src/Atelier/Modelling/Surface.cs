namespace Atelier.Modelling;

/// <summary>What light meets at a point.</summary>
public readonly record struct Substance(Vector3 Color, float Gloss, float Light, float Opacity = 1f);

/// <summary>Direction and colour of the surface that several shapes make together.</summary>
internal static class Surface
{
    private const float Far = 1e3f;

    public static Vector3 Normal(Neighbours shapes, Vector3 point, float step = 0.004f)
    {
        ReadOnlySpan<Vector3> corners = [new(1f, -1f, -1f), new(-1f, -1f, 1f), new(-1f, 1f, -1f), new(1f, 1f, 1f)];
        var normal = Vector3.Zero;
        foreach (var corner in corners) normal += corner * shapes.Distance(point + corner * step);
        return Vector3.Normalize(normal);
    }

    public static Substance At(Neighbours shapes, Vector3 point, Vector3 normal)
    {
        var distance = Far;
        var material = new Substance(Vector3.One, 0f, 0f);
        for (var i = 0; i < shapes.Count; i++)
        {
            var shape = shapes[i];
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
