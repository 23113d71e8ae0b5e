using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>
/// Walks rays into a scene until they meet a surface, and asks there for colour, sun and sky. Light is reckoned once for all
/// rays of a pixel that meet the same surface.
/// </summary>
/// <param name="only">Part of the field: nothing else is seen, but whatever stands before it hides it.</param>
internal sealed class Eye(Field field, Field? only, View view, bool standsOnGround, bool isGentle)
{
    /// <summary>Around a pixel's first surface, in pixels: most of its rays end there.</summary>
    private const float CloseupReach = 4f;

    private readonly Closeup _whole = new(field);
    private readonly Closeup? _part = only is null ? null : new Closeup(only);
    private readonly List<Light> _lights = [];
    private readonly float _pixel = 1f / view.Scale;
    private float _start;
    private float _partStart;

    /// <summary>Turns to a pixel and answers how far all its rays surely get.</summary>
    /// <param name="known">Light that was found there before.</param>
    public float Focus(Vector3 middle, float near, float far, Light? known = null)
    {
        _start = Approach(middle, near, far, 0.75f);
        _partStart = only is null ? _start : Approach(only, middle, _start, far, 0.75f);
        if (_partStart >= far) return Seen.Nowhere;
        _whole.Focus(middle + view.Forward * _start, CloseupReach * _pixel);
        _part?.Focus(middle + view.Forward * _partStart, CloseupReach * _pixel);
        _lights.Clear();
        if (known is { } light) _lights.Add(light);
        return _start;
    }

    /// <summary>How far all rays within a radius surely get; it is measured in pixels.</summary>
    public float Approach(Vector3 from, float near, float far, float radius) => Approach(field, from, near, far, radius);

    /// <summary>What a ray of the pixel meets.</summary>
    /// <param name="light">What there is of it.</param>
    public Seen Look(Vector3 from, float far, out Light light)
    {
        light = default;
        if (_part is not null && Hit(_part, from, _partStart, far) >= far) return Seen.Nothing;
        var depth = Hit(_whole, from, _start, far);
        var point = from + view.Forward * depth;
        if (depth >= far || (standsOnGround && point.Y < -0.003f)) return Seen.Nothing;
        if (only?.Distance(point) > 0.003f) return Seen.At(depth, Vector4.Zero);
        var shapes = _whole.Near(point);
        var normal = Surface.Normal(shapes, point);
        var material = Surface.At(shapes, point, normal);
        light = LightAt(point, normal);
        var color = Daylight.Develop(Daylight.Shade(material, normal, -view.Forward, light.Sunlit, light.Open));
        var opacity = material.Opacity < 1f ? material.Opacity * SoftMath.Step(0f, 0.85f, -Vector3.Dot(normal, view.Forward)) : 1f;
        return Seen.At(depth, new Vector4(color, 1f) * opacity);
    }

    private float Approach(Field field, Vector3 from, float near, float far, float radius)
    {
        radius *= _pixel;
        var depth = near;
        while (depth < far)
        {
            var free = field.Clearance(from + view.Forward * depth) * 0.85f - radius;
            if (free < radius * 0.5f) break;
            depth += free;
        }

        return depth;
    }

    private float Hit(Closeup closeup, Vector3 from, float near, float far)
    {
        var (depth, last, way) = (near, 0f, 0f);
        for (var step = 0; step < 110 && depth < far; step++)
        {
            var distance = closeup.Clearance(from + view.Forward * depth);
            if (distance < 0.0012f) return depth;

            // Right before a surface, two distances tell where it is. Rays end a little outside, where patterns are sure of their colours.
            var isArriving = distance < 0.015f && distance < last;
            way = isArriving ? Math.Clamp((distance - 0.0007f) * way / (last - distance), distance * 0.5f, distance * 2.2f) : distance * 0.88f;
            last = distance;
            depth += way;
        }

        return Seen.Nowhere;
    }

    private Light LightAt(Vector3 point, Vector3 normal)
    {
        var nearby = 4.5f * _pixel * _pixel;
        foreach (var light in _lights)
            if (Vector3.DistanceSquared(light.Point, point) < nearby && Vector3.Dot(light.Normal, normal) > 0.93f) return light;

        var sunlit = Daylight.Reaches(normal) ? Shade.Sunlight(field, point + normal * 0.008f, 9f, isGentle) : 0f;
        _lights.Add(new Light(point, normal, sunlit, Shade.Openness(field, point, normal, standsOnGround)));
        return _lights[^1];
    }
}

/// <summary>What reaches a point of a surface.</summary>
internal readonly record struct Light(Vector3 Point, Vector3 Normal, float Sunlit, float Open);
