using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>
/// Takes pictures of models: from each pixel a ray walks into the scene until it meets a surface, and asks there for colour,
/// sun and sky. Several rays a pixel make smooth edges; light is reckoned once for those that meet the same surface.
/// </summary>
public static class Photographer
{
    /// <summary>Part of every picture's hash: a change here means that all are taken anew.</summary>
    public const string Version = "3";

    private const int RaysAcross = 3;
    private const int BlockSize = 24;
    private const float Nothing = 1e9f;

    /// <param name="only">Part of the field: nothing else is in the picture, but whatever stands before it hides it.</param>
    public static Photograph Take(Field field, View view, float outline = 0.5f, bool standsOnGround = true, Field? only = null)
    {
        var frame = Frame.Around(only ?? field, view);
        var rays = new RayGrid(frame.Width * RaysAcross, frame.Height * RaysAcross);
        var across = (rays.Width + BlockSize - 1) / BlockSize;
        var down = (rays.Height + BlockSize - 1) / BlockSize;
        Parallel.For(0, across * down, block => TraceBlock(field, view, frame, rays, block % across * BlockSize, block / across * BlockSize, standsOnGround, only));
        if (only is not null) Parallel.For(0, rays.Height, y => KeepOnly(only, view, frame, rays, y));
        return new Photograph(Develop(frame, rays, outline), new Vector2(-frame.Left, -frame.Top)).Trimmed();
    }

    /// <summary>The shadow that the model throws on the ground, as a picture of its own to lie under everything.</summary>
    /// <param name="sun">How dark it is where no sun comes; without any, only the ground right below is dark.</param>
    public static Photograph TakeShadow(Field field, View view, float sun = 0.40f)
    {
        var frame = Frame.AroundShadow(field, view);
        var image = PixelImage.Blank(frame.Width, frame.Height);
        Parallel.For(0, frame.Height, y =>
        {
            for (var x = 0; x < frame.Width; x++)
            {
                var from = view.Right * ((frame.Left + x + 0.5f) / view.Scale) - view.Up * ((frame.Top + y + 0.5f) / view.Scale);
                var ground = from - view.Forward * (from.Y / view.Forward.Y);
                ground.Y = 0.002f;
                var distance = field.Distance(ground);
                var sunlit = sun <= 0f ? 1f : distance < 0f ? 0f : Sunlight(field, ground, 7f);
                var open = distance < 0f ? 0.3f : 0.35f + 0.65f * SoftMath.Step(-0.02f, 0.16f, distance);
                var darkness = 1f - (1f - sun * (1f - sunlit)) * (1f - 0.45f * (1f - open));
                var at = (y * frame.Width + x) * 4;
                var opacity = Math.Clamp(darkness, 0f, 1f);
                image.Pixels[at] = (byte)(38f * opacity);
                image.Pixels[at + 1] = (byte)(44f * opacity);
                image.Pixels[at + 2] = (byte)(92f * opacity);
                image.Pixels[at + 3] = (byte)(255f * opacity);
            }
        });
        return new Photograph(image, new Vector2(-frame.Left, -frame.Top)).Trimmed();
    }

    private static void KeepOnly(Field only, View view, Frame frame, RayGrid rays, int y)
    {
        for (var x = 0; x < rays.Width; x++)
        {
            if (rays.Depth(x, y) >= Nothing) continue;
            if (only.Distance(From(view, frame, x, y) + view.Forward * rays.Depth(x, y)) > 0.003f) rays.Hide(x, y);
        }
    }

    private static void TraceBlock(Field field, View view, Frame frame, RayGrid rays, int left, int top, bool standsOnGround, Field? only)
    {
        var middle = new Vector2(frame.Left + (left + BlockSize * 0.5f) / RaysAcross, frame.Top + (top + BlockSize * 0.5f) / RaysAcross);
        var (near, far) = DepthOf(field, view, middle, BlockSize * 0.75f / RaysAcross);
        var (first, last) = only is null ? (near, far) : DepthOf(only, view, middle, BlockSize * 0.75f / RaysAcross);
        if (near > far || first > last) return;

        // Rays that are close together go the first part of their way together.
        var pixel = 1f / view.Scale;
        near = Approach(field, view, From(view, frame, left + BlockSize / 2, top + BlockSize / 2), near, far, pixel * BlockSize * 0.75f / RaysAcross);
        if (near >= far) return;
        var lights = new List<(Vector3 Point, Vector3 Normal, float Sunlit, float Open)>(RaysAcross * RaysAcross);
        for (var y = top; y < Math.Min(top + BlockSize, rays.Height); y += RaysAcross)
        {
            for (var x = left; x < Math.Min(left + BlockSize, rays.Width); x += RaysAcross)
            {
                lights.Clear();
                var start = Approach(field, view, From(view, frame, x + RaysAcross / 2, y + RaysAcross / 2), near, far, pixel * 0.75f);
                if (start >= far) continue;
                for (var ray = 0; ray < RaysAcross * RaysAcross; ray++)
                {
                    var (rayX, rayY) = (x + ray % RaysAcross, y + ray / RaysAcross);
                    if (only is null || Hit(only, view, From(view, frame, rayX, rayY), near, far) is not null)
                        Trace(field, view, frame, rays, rayX, rayY, start, far, standsOnGround, lights);
                }
            }
        }
    }

    private static (float Near, float Far) DepthOf(Field field, View view, Vector2 middle, float radius)
    {
        var (near, far) = (Nothing, -Nothing);
        foreach (var shape in field.Shapes)
        {
            var reach = shape.Reach + shape.Blend;
            if (Vector2.Distance(view.Project(shape.Center), middle) > reach * view.Scale + radius) continue;
            var depth = Vector3.Dot(shape.Center, view.Forward);
            (near, far) = (Math.Min(near, depth - reach), Math.Max(far, depth + reach));
        }

        return (near, far);
    }

    /// <summary>Where a ray sets out, on the plane through the origin.</summary>
    private static Vector3 From(View view, Frame frame, int x, int y) =>
        view.Right * ((frame.Left + (x + 0.5f) / RaysAcross) / view.Scale) - view.Up * ((frame.Top + (y + 0.5f) / RaysAcross) / view.Scale);

    /// <summary>How far all rays within a radius surely get.</summary>
    private static float Approach(Field field, View view, Vector3 from, float near, float far, float radius)
    {
        var depth = near;
        while (depth < far)
        {
            var free = field.Distance(from + view.Forward * depth) * 0.85f - radius;
            if (free < radius * 0.5f) break;
            depth += free;
        }

        return depth;
    }

    /// <summary>How far a ray gets, if anything is in its way.</summary>
    private static float? Hit(Field field, View view, Vector3 from, float near, float far)
    {
        var depth = near;
        for (var step = 0; step < 110 && depth < far; step++)
        {
            var distance = field.Distance(from + view.Forward * depth);
            if (distance < 0.0012f) return depth;
            depth += distance * 0.88f;
        }

        return null;
    }

    private static void Trace(
        Field field, View view, Frame frame, RayGrid rays, int x, int y, float near, float far, bool standsOnGround,
        List<(Vector3 Point, Vector3 Normal, float Sunlit, float Open)> lights)
    {
        var from = From(view, frame, x, y);
        if (Hit(field, view, from, near, far) is not { } depth) return;

        var point = from + view.Forward * depth;
        if (standsOnGround && point.Y < -0.003f) return;
        var shapes = field.Near(point);
        var normal = Surface.Normal(shapes, point);
        var material = Surface.At(shapes, point, normal);
        var nearby = 4.5f / (view.Scale * view.Scale);
        var known = lights.FindIndex(light => Vector3.DistanceSquared(light.Point, point) < nearby && Vector3.Dot(light.Normal, normal) > 0.93f);
        if (known < 0)
        {
            known = lights.Count;
            var sunlit = Daylight.Reaches(normal) ? Sunlight(field, point + normal * 0.008f, 9f) : 0f;
            lights.Add((point, normal, sunlit, Openness(field, point, normal, standsOnGround)));
        }

        var opacity = material.Opacity < 1f ? material.Opacity * SoftMath.Step(0f, 0.85f, -Vector3.Dot(normal, view.Forward)) : 1f;
        rays.Set(x, y, depth, Daylight.Shade(material, normal, -view.Forward, lights[known].Sunlit, lights[known].Open), opacity);
    }

    /// <summary>How much of the sun gets past everything on the way; narrow misses make soft edges.</summary>
    private static float Sunlight(Field field, Vector3 point, float hardness)
    {
        var (way, light) = (0.02f, 1f);
        for (var step = 0; step < 120; step++)
        {
            var at = point + Daylight.ShadowDirection * way;
            if (at.Y > field.Top) break;
            var distance = field.Distance(at);
            light = Math.Min(light, 0.5f + 0.5f * hardness * distance / way);
            if (light < 0.02f) return 0f;
            way += Math.Clamp(Math.Abs(distance), 0.012f, 0.3f);
        }

        return SoftMath.Step(0f, 1f, light);
    }

    /// <summary>How much of the sky is open above a point of the surface.</summary>
    internal static float Openness(Field field, Vector3 point, Vector3 normal, bool standsOnGround)
    {
        var (closed, weight) = (0f, 1f);
        foreach (var reach in (ReadOnlySpan<float>)[0.02f, 0.05f, 0.10f, 0.19f, 0.34f])
        {
            var at = point + normal * reach;
            var distance = field.Distance(at);
            if (standsOnGround) distance = Math.Min(distance, at.Y);
            closed += weight * Math.Max(0f, reach - distance) / reach;
            weight *= 0.78f;
        }

        return Math.Clamp(1f - closed * 0.36f, 0.12f, 1f);
    }

    private static PixelImage Develop(Frame frame, RayGrid rays, float outline)
    {
        var image = PixelImage.Blank(frame.Width, frame.Height);
        Parallel.For(0, frame.Height, y =>
        {
            for (var x = 0; x < frame.Width; x++)
            {
                var (color, hits) = (Vector3.Zero, 0f);
                for (var ray = 0; ray < RaysAcross * RaysAcross; ray++)
                {
                    var (rayX, rayY) = (x * RaysAcross + ray % RaysAcross, y * RaysAcross + ray / RaysAcross);
                    if (rays.Depth(rayX, rayY) >= Nothing || rays.IsHidden(rayX, rayY)) continue;
                    var opacity = rays.Opacity(rayX, rayY);
                    var edge = opacity < 1f ? 0f : outline * rays.Edge(rayX, rayY);
                    hits += opacity;
                    color += opacity * Daylight.Develop(rays.Light(rayX, rayY)) * (Vector3.One - new Vector3(0.75f, 0.9f, 0.8f) * edge);
                }

                // Premultiplied: the sum over the rays that hit, shared among all.
                color *= 255f / (RaysAcross * RaysAcross);
                var at = (y * frame.Width + x) * 4;
                image.Pixels[at] = (byte)(color.X + 0.5f);
                image.Pixels[at + 1] = (byte)(color.Y + 0.5f);
                image.Pixels[at + 2] = (byte)(color.Z + 0.5f);
                image.Pixels[at + 3] = (byte)(hits * 255f / (RaysAcross * RaysAcross));
            }
        });
        return image;
    }

    /// <summary>The part of the picture plane that holds everything.</summary>
    private readonly record struct Frame(int Left, int Top, int Width, int Height)
    {
        public static Frame Around(Field field, View view)
        {
            var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var shape in field.Shapes)
            {
                if (shape.Role != ShapeRole.Solid) continue;
                Grow(ref minimum, ref maximum, view.Project(shape.Center), new Vector2(shape.Reach * view.Scale));
            }

            return From(minimum, maximum);
        }

        public static Frame AroundShadow(Field field, View view)
        {
            var sun = Daylight.ShadowDirection;
            var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var shape in field.Shapes)
            {
                if (shape.Role != ShapeRole.Solid) continue;
                var foot = shape.Center with { Y = 0f };
                var reach = (shape.Reach + 0.25f) * view.Scale;
                foreach (var end in (ReadOnlySpan<Vector3>)[foot, shape.Center - sun * (shape.Center.Y / sun.Y), foot - sun * ((shape.Center.Y + shape.Reach) / sun.Y)])
                    Grow(ref minimum, ref maximum, view.Project(end), new Vector2(reach, reach * 0.6f));
            }

            return From(minimum, maximum);
        }

        private static void Grow(ref Vector2 minimum, ref Vector2 maximum, Vector2 point, Vector2 reach)
        {
            minimum = Vector2.Min(minimum, point - reach);
            maximum = Vector2.Max(maximum, point + reach);
        }

        private static Frame From(Vector2 minimum, Vector2 maximum)
        {
            var (left, top) = ((int)MathF.Floor(minimum.X) - 2, (int)MathF.Floor(minimum.Y) - 2);
            return new Frame(left, top, (int)(maximum.X - left) + 4, (int)(maximum.Y - top) + 4);
        }
    }

    /// <summary>What each ray met: how deep, and how much light.</summary>
    private sealed class RayGrid
    {
        private readonly float[] _depths;
        private readonly Vector3[] _lights;
        private readonly float[] _opacities;

        public RayGrid(int width, int height)
        {
            (Width, Height) = (width, height);
            _depths = new float[width * height];
            _lights = new Vector3[width * height];
            _opacities = new float[width * height];
            Array.Fill(_depths, Nothing);
        }

        public int Width { get; }

        public int Height { get; }

        public void Set(int x, int y, float depth, Vector3 light, float opacity)
        {
            _opacities[y * Width + x] = opacity;
            _depths[y * Width + x] = depth;
            _lights[y * Width + x] = light;
        }

        /// <summary>It still ends what lies behind it, but leaves no colour.</summary>
        public void Hide(int x, int y) => _lights[y * Width + x] = new Vector3(-1f);

        public bool IsHidden(int x, int y) => _lights[y * Width + x].X < 0f;

        public float Opacity(int x, int y) => _opacities[y * Width + x];

        public Vector3 Light(int x, int y) => _lights[y * Width + x];

        public float Depth(int x, int y) => x < 0 || y < 0 || x >= Width || y >= Height ? Nothing : _depths[y * Width + x];

        /// <summary>1 where the object ends, less where one part stands clearly before another.</summary>
        public float Edge(int x, int y)
        {
            const int reach = RaysAcross * 2 / 3;
            var own = Depth(x, y);
            var edge = 0f;
            foreach (var (aside, down) in (ReadOnlySpan<(int, int)>)[(reach, 0), (-reach, 0), (0, reach), (0, -reach)])
            {
                var behind = Depth(x + aside, y + down);
                if (behind - own > 0.30f) edge = behind >= Nothing ? 1f : Math.Max(edge, 0.6f);
            }

            return edge;
        }
    }
}
