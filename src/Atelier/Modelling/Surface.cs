/*
 * Finds which way the surface of several combined shapes faces and what it is made of there, for a
 * batch of points at once. Normal samples the joint distance around each point; At then takes the
 * shapes near the points one after another and keeps a running distance and a running substance
 * for each lane. Order counts, because a cut or a coat of paint works on what has been gathered so
 * far. The single-point overloads spread one point over the lanes and read back the first.
 */
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>What light meets at a point.</summary>
public readonly record struct Substance(Vector3 Color, float Gloss, float Light, float Opacity = 1f)
{
    public static Substance Lerp(in Substance a, in Substance b, float share) => new(
        Vector3.Lerp(a.Color, b.Color, share),
        a.Gloss + (b.Gloss - a.Gloss) * share,
        a.Light + (b.Light - a.Light) * share,
        a.Opacity + (b.Opacity - a.Opacity) * share);

    public Substance Painted(Vector3 color, float share) => this with { Color = Vector3.Lerp(Color, color, share) };
}

/// <summary>Direction and colour of the surface that several shapes make together.</summary>
internal static class Surface
{
    private const float Far = 1e3f;

    /// <summary>What is so far below the surface that even softly melted shapes cover it.</summary>
    private const float Hidden = 0.1f;

    public static Vector3 Normal(Neighbours shapes, Vector3 point, float step = 0.004f) => Normal(shapes, new Points(point), step)[0];

    public static Points Normal(Neighbours shapes, in Points points, float step = 0.004f)
    {
        // These corners of a tetrahedron add up to zero, so the distance common to the samples
        // cancels and the sum points to where distance grows fastest.
        ReadOnlySpan<Vector3> corners = [new(1f, -1f, -1f), new(-1f, -1f, 1f), new(-1f, 1f, -1f), new(1f, 1f, 1f)];
        var normals = default(Points);
        foreach (var corner in corners) normals += new Points(corner) * shapes.Distance(points + new Points(corner * step));
        return normals * (Vector256<float>.One / normals.Length());
    }

    public static Substance At(Neighbours shapes, Vector3 point, Vector3 normal)
    {
        Span<Substance> substances = stackalloc Substance[Points.Count];
        At(shapes, new Points(point), new Points(normal), Lanes.Only(0), substances);
        return substances[0];
    }

    /// <param name="wanted">For which of the points there is a surface to be described.</param>
    public static void At(Neighbours shapes, in Points points, in Points normals, Vector256<float> wanted, Span<Substance> substances)
    {
        var distance = Vector256.Create(Far);
        substances.Fill(new Substance(Vector3.One, 0f, 0f));
        foreach (var shape in shapes.Near(points, Vector256.Create(0.05f)))
        {
            var own = shape.Distance(points);
            if (shape.Role == ShapeRole.Paint)
            {
                // Paint fades across its border: the share is 0 at 0.004 outside, 0.5 on the
                // border and 1 at 0.004 inside. It leaves the distance alone.
                foreach (var lane in Lanes.Of(wanted & Vector256.LessThan(own, Vector256.Create(0.004f))))
                    substances[lane] = substances[lane].Painted(shape.ColorAt(points[lane], normals[lane]), Math.Clamp(0.5f - own[lane] / 0.008f, 0f, 1f));
                continue;
            }

            if (shape.Role == ShapeRole.Cut)
            {
                var isCut = Vector256.GreaterThan(-own, distance - Vector256.Create(0.004f));
                // Only the colour changes on a cut face; gloss, light and opacity stay those of
                // what was cut.
                foreach (var lane in Lanes.Of(wanted & isCut)) substances[lane] = substances[lane] with { Color = shape.Color };
                distance = Vector256.ConditionalSelect(isCut, Vector256.MaxNative(distance, -own), distance);
                continue;
            }

            // Two equally near shapes share half and half. With Blend 0 the new one takes over
            // fully once it is 0.0015 nearer; the first shape is compared with Far and so gets
            // share 1.
            var share = SoftMath.Clamp(Vector256.Create(0.5f) + (distance - own) * 0.5f / (shape.Blend * 0.25f + 0.0015f), 0f, 1f);
            foreach (var lane in Lanes.Of(wanted & Vector256.GreaterThan(share, Vector256<float>.Zero) & Vector256.LessThan(own, Vector256.Create(Hidden))))
            {
                var substance = new Substance(shape.ColorAt(points[lane], normals[lane]), shape.Gloss, shape.Light, shape.Opacity);
                substances[lane] = Substance.Lerp(substances[lane], substance, share[lane]);
            }

            distance = Vector256.MinNative(distance, own);
        }
    }
}
