using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>
/// One picture in the making. From each pixel a few rays walk into the scene until they meet a surface; then each asks there
/// for colour, sun and sky. Several rays a pixel make smooth edges; light is reckoned once for those that meet the same surface.
/// </summary>
internal sealed class Exposure
{
    private const int RaysAcross = 3;
    private const int RaysPerPixel = RaysAcross * RaysAcross;

    /// <summary>Pixels along the side of a block, whose rays go the first part of their way together.</summary>
    private const int BlockSize = 8;

    /// <summary>From a block's middle to its corner, in pixels.</summary>
    private const float BlockReach = BlockSize * 0.75f;

    /// <summary>Around a pixel's first surface, in pixels: most of its rays end there.</summary>
    private const float CloseupReach = 4f;

    private readonly Field _field;
    private readonly Field? _only;
    private readonly View _view;
    private readonly Frame _frame;
    private readonly bool _standsOnGround;
    private readonly int _blocksAcross;
    private readonly int _blocksDown;
    private readonly DepthMap _depths;
    private readonly float _pixel;

    public Exposure(Field field, View view, Frame frame, bool standsOnGround, Field? only)
    {
        (_field, _view, _frame, _standsOnGround, _only) = (field, view, frame, standsOnGround, only);
        _pixel = 1f / view.Scale;
        (_blocksAcross, _blocksDown) = ((frame.Width + BlockSize - 1) / BlockSize, (frame.Height + BlockSize - 1) / BlockSize);
        _depths = new DepthMap(_blocksAcross, _blocksDown, BlockSize * RaysAcross);
        var whole = FindSpans(field);
        var part = only is null ? whole : FindSpans(only);
        Parallel.For(0, whole.Length, () => (Whole: new Closeup(field), Part: only is null ? null : new Closeup(only)), (block, _, closeups) =>
        {
            if (part[block] is not null && whole[block] is var (near, far)) Trace(block, near, far, closeups.Whole, closeups.Part);
            return closeups;
        }, static _ => { });
    }

    public PixelImage Develop(float outline)
    {
        var image = PixelImage.Blank(_frame.Width, _frame.Height);
        Parallel.For(0, _blocksAcross * _blocksDown, () => (Closeup: new Closeup(_field), Lights: new List<Light>(RaysPerPixel)), (block, _, tools) =>
        {
            if (_depths.IsEmpty(block)) return tools;
            foreach (var (x, y) in PixelsOf(block))
                Develop(x, y, outline, tools.Closeup, tools.Lights, image.Pixels.AsSpan((y * _frame.Width + x) * 4, 4));
            return tools;
        }, static _ => { });
        return image;
    }

    /// <summary>For each block, between which depths there may be anything; nothing where no shape can be seen.</summary>
    private (float Near, float Far)?[] FindSpans(Field field)
    {
        var spans = new (float Near, float Far)?[_blocksAcross * _blocksDown];
        foreach (var shape in field.Shapes)
            foreach (var block in BlocksAround(shape, _view.SizeOf(shape.Extent + new Vector3(shape.Blend))))
                spans[block] = (float.MaxValue, float.MinValue);

        foreach (var shape in field.Shapes)
        {
            var reach = shape.Reach + shape.Blend;
            var depth = Vector3.Dot(shape.Center, _view.Forward);
            foreach (var block in BlocksAround(shape, new Vector2(reach * _view.Scale)))
                if (spans[block] is { } span) spans[block] = (Math.Min(span.Near, depth - reach), Math.Max(span.Far, depth + reach));
        }

        return spans;
    }

    private IEnumerable<int> BlocksAround(Shape shape, Vector2 size)
    {
        var middle = _view.Project(shape.Center) - new Vector2(_frame.Left, _frame.Top);
        var minimum = Vector2.Max((middle - size) / BlockSize, Vector2.Zero);
        var maximum = (middle + size) / BlockSize;
        for (var y = (int)minimum.Y; y < Math.Min(maximum.Y, _blocksDown); y++)
            for (var x = (int)minimum.X; x < Math.Min(maximum.X, _blocksAcross); x++) yield return y * _blocksAcross + x;
    }

    private IEnumerable<(int X, int Y)> PixelsOf(int block)
    {
        var (left, top) = (block % _blocksAcross * BlockSize, block / _blocksAcross * BlockSize);
        for (var y = top; y < Math.Min(top + BlockSize, _frame.Height); y++)
            for (var x = left; x < Math.Min(left + BlockSize, _frame.Width); x++)
                yield return (x, y);
    }

    private void Trace(int block, float near, float far, Closeup closeup, Closeup? part)
    {
        var (left, top) = (block % _blocksAcross * BlockSize, block / _blocksAcross * BlockSize);
        near = Approach(_field, From((left + BlockSize / 2) * RaysAcross, (top + BlockSize / 2) * RaysAcross), near, far, BlockReach);
        if (near >= far) return;
        var depths = _depths.Open(block);
        foreach (var (x, y) in PixelsOf(block))
        {
            var middle = From(x * RaysAcross + RaysAcross / 2, y * RaysAcross + RaysAcross / 2);
            var start = Approach(_field, middle, near, far, 0.75f);
            if (start >= far) continue;
            var partStart = _only is null ? start : Approach(_only, middle, near, far, 0.75f);
            if (partStart >= far) continue;
            part?.Focus(middle + _view.Forward * partStart, CloseupReach * _pixel);
            closeup.Focus(middle + _view.Forward * start, CloseupReach * _pixel);
            for (var ray = 0; ray < RaysPerPixel; ray++)
            {
                var (rayX, rayY) = (x * RaysAcross + ray % RaysAcross, y * RaysAcross + ray / RaysAcross);
                var from = From(rayX, rayY);
                if (part is not null && Hit(part, from, partStart, far) is null) continue;
                if (Hit(closeup, from, start, far) is not { } depth) continue;
                if (_standsOnGround && from.Y + _view.Forward.Y * depth < -0.003f) continue;
                depths[(rayY - top * RaysAcross) * BlockSize * RaysAcross + rayX - left * RaysAcross] = depth;
            }
        }
    }

    /// <summary>Where a ray sets out, on the plane through the origin.</summary>
    private Vector3 From(int x, int y) =>
        _view.Right * ((_frame.Left + (x + 0.5f) / RaysAcross) / _view.Scale) - _view.Up * ((_frame.Top + (y + 0.5f) / RaysAcross) / _view.Scale);

    /// <summary>How far all rays within a radius surely get; it is measured in pixels.</summary>
    private float Approach(Field field, Vector3 from, float near, float far, float radius)
    {
        radius *= _pixel;
        var depth = near;
        while (depth < far)
        {
            var free = field.Distance(from + _view.Forward * depth) * 0.85f - radius;
            if (free < radius * 0.5f) break;
            depth += free;
        }

        return depth;
    }

    /// <summary>How far a ray gets, if anything is in its way.</summary>
    private float? Hit(Closeup closeup, Vector3 from, float near, float far)
    {
        var depth = near;
        for (var step = 0; step < 110 && depth < far; step++)
        {
            var distance = closeup.Distance(from + _view.Forward * depth);
            if (distance < 0.0012f) return depth;
            depth += distance * 0.88f;
        }

        return null;
    }

    private void Develop(int x, int y, float outline, Closeup closeup, List<Light> lights, Span<byte> pixel)
    {
        lights.Clear();
        var (color, hits) = (Vector3.Zero, 0f);
        for (var ray = 0; ray < RaysPerPixel; ray++)
        {
            var (rayX, rayY) = (x * RaysAcross + ray % RaysAcross, y * RaysAcross + ray / RaysAcross);
            var depth = _depths.At(rayX, rayY);
            if (depth >= DepthMap.Nothing) continue;
            var point = From(rayX, rayY) + _view.Forward * depth;
            if (_only?.Distance(point) > 0.003f) continue;
            if (lights.Count == 0) closeup.Focus(point, CloseupReach * _pixel);
            var (light, opacity) = Look(point, closeup, lights);
            var edge = opacity < 1f ? 0f : outline * _depths.Edge(rayX, rayY, RaysAcross * 2 / 3);
            hits += opacity;
            color += opacity * Daylight.Develop(light) * (Vector3.One - new Vector3(0.75f, 0.9f, 0.8f) * edge);
        }

        // Premultiplied: the sum over the rays that hit, shared among all.
        color *= 255f / RaysPerPixel;
        pixel[0] = (byte)(color.X + 0.5f);
        pixel[1] = (byte)(color.Y + 0.5f);
        pixel[2] = (byte)(color.Z + 0.5f);
        pixel[3] = (byte)(hits * 255f / RaysPerPixel);
    }

    private (Vector3 Light, float Opacity) Look(Vector3 point, Closeup closeup, List<Light> lights)
    {
        var shapes = closeup.Near(point);
        var normal = Surface.Normal(shapes, point);
        var material = Surface.At(shapes, point, normal);
        var nearby = 4.5f * _pixel * _pixel;
        var known = lights.FindIndex(light => Vector3.DistanceSquared(light.Point, point) < nearby && Vector3.Dot(light.Normal, normal) > 0.93f);
        if (known < 0)
        {
            known = lights.Count;
            var sunlit = Daylight.Reaches(normal) ? Shade.Sunlight(_field, point + normal * 0.008f, 9f) : 0f;
            lights.Add(new Light(point, normal, sunlit, Shade.Openness(_field, point, normal, _standsOnGround)));
        }

        var opacity = material.Opacity < 1f ? material.Opacity * SoftMath.Step(0f, 0.85f, -Vector3.Dot(normal, _view.Forward)) : 1f;
        return (Daylight.Shade(material, normal, -_view.Forward, lights[known].Sunlit, lights[known].Open), opacity);
    }

    private readonly record struct Light(Vector3 Point, Vector3 Normal, float Sunlit, float Open);
}
