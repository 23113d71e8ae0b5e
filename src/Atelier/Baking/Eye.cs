using System.Runtime.Intrinsics;
using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>Walks rays into a scene until they meet a surface, and asks there for colour, sun and sky: eight rays at a time.</summary>
/// <param name="alsoMirrored">Whether colours are wanted for the light from the other side as well.</param>
internal sealed class Eye(Field field, View view, bool standsOnGround, bool isGentle, bool alsoMirrored)
{
    /// <summary>
    /// How far all rays surely get that start within a radius around points; it is measured in pixels. Those that meet nothing
    /// of what is to be seen get as far as there is anything.
    /// </summary>
    /// <param name="near">How far they are known to get.</param>
    public Vector256<float> Approach(Beam beam, in Points from, float near, float radius)
    {
        var start = Approach(beam.Shapes, from, Vector256.Create(near), beam.Far, radius / view.Scale);
        if (beam.Moving is null) return start;
        var far = Vector256.Create(beam.Far);
        var isVain = Vector256.GreaterThanOrEqual(Approach(beam.Moving, from, start, beam.Far, radius / view.Scale), far);
        return Vector256.ConditionalSelect(isVain, far, start);
    }

    /// <summary>What rays meet.</summary>
    /// <param name="start">How far all of them surely get.</param>
    /// <param name="known">Light that was found nearby before.</param>
    /// <param name="lights">What there is where they end.</param>
    public void Look(Beam beam, in Points from, Vector256<float> start, ReadOnlySpan<Light> known, Span<Seen> seen, Span<Light> lights)
    {
        seen.Fill(Seen.Nothing);
        var isSeen = Vector256.LessThan(start, Vector256.Create(beam.Far));
        if (beam.Moving is { } moving) isSeen = Vector256.LessThan(Hit(moving, from, start, beam.Far, isSeen), Vector256.Create(beam.Far));
        if (isSeen == Vector256<float>.Zero) return;
        var depth = Hit(beam.Shapes, from, start, beam.Far, isSeen);
        var points = from + new Points(view.Forward) * depth;
        isSeen &= Vector256.LessThan(depth, Vector256.Create(beam.Far));
        if (standsOnGround) isSeen &= Vector256.GreaterThanOrEqual(points.Y, Vector256.Create(-0.003f));
        if (isSeen == Vector256<float>.Zero) return;
        points = points.Only(isSeen);
        if (beam.Moving is not null)
        {
            var isHidden = isSeen & Vector256.GreaterThan(beam.Moving.Distance(points), Vector256.Create(0.003f));
            foreach (var ray in Lanes.Of(isHidden)) seen[ray] = new Seen(depth[ray], default, default);
            isSeen = Vector256.AndNot(isSeen, isHidden);
        }

        if (isSeen == Vector256<float>.Zero) return;
        var normals = Surface.Normal(beam.Shapes, points);
        Span<Substance> substances = stackalloc Substance[Points.Count];
        Surface.At(beam.Shapes, points, normals, isSeen, substances);
        FindLight(points, normals, isSeen, known, lights);
        foreach (var ray in Lanes.Of(isSeen))
        {
            var (substance, light, normal) = (substances[ray], lights[ray], normals[ray]);
            var opacity = substance.Opacity < 1f ? substance.Opacity * SoftMath.Step(0f, 0.85f, -Vector3.Dot(normal, view.Forward)) : 1f;
            seen[ray] = new Seen(depth[ray], Shine(Sun.Usual, light.Sunlit), alsoMirrored ? Shine(Sun.Mirrored, light.SunlitMirrored) : default);

            Tint Shine(Sun sun, float sunlit)
            {
                var color = Daylight.Develop(Daylight.Shade(substance, normal, -view.Forward, sun, sunlit, light.Open));
                return Tint.From(new Vector4(color, 1f) * opacity);
            }
        }
    }

    private Vector256<float> Approach(Neighbours shapes, in Points from, Vector256<float> depth, float far, float radius)
    {
        var forward = new Points(view.Forward);
        var isOnItsWay = Vector256.LessThan(depth, Vector256.Create(far));
        while (isOnItsWay != Vector256<float>.Zero)
        {
            var free = shapes.Distance((from + forward * depth).Only(isOnItsWay)) * 0.85f - Vector256.Create(radius);
            isOnItsWay &= Vector256.GreaterThanOrEqual(free, Vector256.Create(radius * 0.5f));
            depth += free & isOnItsWay;
            isOnItsWay &= Vector256.LessThan(depth, Vector256.Create(far));
        }

        return depth;
    }

    private Vector256<float> Hit(Neighbours shapes, in Points from, Vector256<float> start, float far, Vector256<float> isOnItsWay)
    {
        var forward = new Points(view.Forward);
        var (depth, last, way) = (start, Vector256<float>.Zero, Vector256<float>.Zero);
        var hasArrived = Vector256<float>.Zero;
        for (var step = 0; step < 110; step++)
        {
            isOnItsWay &= Vector256.LessThan(depth, Vector256.Create(far));
            if (isOnItsWay == Vector256<float>.Zero) break;
            var distance = shapes.Distance((from + forward * depth).Only(isOnItsWay));
            var isThere = isOnItsWay & Vector256.LessThan(distance, Vector256.Create(0.0012f));
            hasArrived |= isThere;
            isOnItsWay = Vector256.AndNot(isOnItsWay, isThere);

            // Right before a surface, two distances tell where it is. Rays end a little outside, where patterns are sure of their colours.
            var isArriving = Vector256.LessThan(distance, Vector256.Create(0.015f)) & Vector256.LessThan(distance, last);
            var toSurface = (distance - Vector256.Create(0.0007f)) * way / (last - distance);
            toSurface = Vector256.MinNative(Vector256.MaxNative(toSurface, distance * 0.5f), distance * 2.2f);
            way = Vector256.ConditionalSelect(isArriving, toSurface, distance * 0.88f);
            last = distance;
            depth += way & isOnItsWay;
        }

        return Vector256.ConditionalSelect(hasArrived, depth, Vector256.Create(Seen.Nowhere));
    }

    private void FindLight(in Points points, in Points normals, Vector256<float> wanted, ReadOnlySpan<Light> known, Span<Light> lights)
    {
        var isNew = wanted;
        foreach (var ray in Lanes.Of(wanted))
        {
            foreach (ref readonly var light in known)
            {
                if (!light.Reaches(points[ray], normals[ray], 1f / view.Scale)) continue;
                lights[ray] = light;
                isNew = isNew.WithElement(ray, 0f);
                break;
            }
        }

        if (isNew == Vector256<float>.Zero) return;
        var sunlit = SunlightAt(points, normals, Sun.Usual, isNew);
        var mirrored = alsoMirrored ? SunlightAt(points, normals, Sun.Mirrored, isNew) : default;
        var open = Shade.Openness(field, points, normals, isNew, standsOnGround);
        foreach (var ray in Lanes.Of(isNew)) lights[ray] = new Light(points[ray], normals[ray], sunlit[ray], mirrored[ray], open[ray]);
    }

    private Vector256<float> SunlightAt(in Points points, in Points normals, Sun sun, Vector256<float> wanted)
    {
        var isSunny = wanted & Daylight.Reaches(normals, sun);
        return Shade.Sunlight(field, points + normals * Vector256.Create(0.008f), sun, 9f, isSunny, isGentle) & isSunny;
    }
}
