/*
 * Rasterizes a posed mesh into an image with a transparent background, a soft shadow and, for
 * swimmers, a waterline. Paint poses and projects the points, collects their shadow, fills the
 * triangles into depth and light buffers that are finer than the picture, and Develop averages
 * these into pixels. The order is fixed: shadows are thrown and softened before water is shaded,
 * and water is shaded before triangles are filled. The buffers are rented, so they may be longer
 * than asked for and hold old values.
 */
using Atelier.Baking;
using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>
/// Draws a mesh into a picture with its shadow below it, as the photographer would but a hundred times faster: light is
/// reckoned at the mesh's points only. Several samples a pixel make smooth edges.
/// </summary>
internal sealed class MeshPainter
{
    private const float ShadowStrength = 0.42f;

    /// <summary>How high the water stands around swimmers, and the foam where they break through it.</summary>
    private const float WaterLevel = 0.008f;
    /// <summary>
    /// Has to stay above WaterLevel: what lies between the two becomes foam, and Fill uses this
    /// value as the height of anything that isn't dipped.
    /// </summary>
    private const float FoamLevel = 0.022f;

    private static readonly Vector3 RimTint = new(0.625f, 0.55f, 0.60f);
    /// <summary>
    /// The share of each channel that a full shadow takes away; red loses most, so shaded water
    /// turns bluer.
    /// </summary>
    private static readonly Vector3 ShadedWater = new(0.55f, 0.36f, 0.20f);
    /// <summary>
    /// Also serves as a mark: Develop compares samples with this exact value to keep foam free of
    /// the dark rim.
    /// </summary>
    private static readonly Vector3 Foam = new(0.93f, 0.99f, 1f);

    private readonly CreatureMesh _mesh;
    private readonly Matrix4x4[] _bones;
    private readonly View _view;
    private readonly Vector2 _origin;
    private readonly int _width;
    private readonly int _height;
    private readonly WaterRings? _rings;
    private readonly int _fineness;

    private MeshPainter(CreatureMesh mesh, Matrix4x4[] bones, View view, Vector2 origin, int width, int height, WaterRings? rings)
    {
        (_mesh, _bones, _view, _origin, _width, _height, _rings) = (mesh, bones, view, origin, width, height, rings);
        // Samples along one side of a pixel, so 4 or 9 in all. Large pictures make do with fewer.
        _fineness = view.Scale > 240f ? 2 : 3;
    }

    /// <param name="origin">The pixel on which the animal stands, from the upper left.</param>
    /// <param name="rings">Around whoever stands in water that is there already; he needs none of his own.</param>
    public static PixelImage Paint(CreatureMesh mesh, Matrix4x4[] bones, View view, Vector2 origin, int width, int height, WaterRings? rings = null) =>
        new MeshPainter(mesh, bones, view, origin, width, height, rings).Paint();

    private PixelImage Paint()
    {
        var points = _mesh.Points;
        var places = Scratch<Vector3>.Pool.Rent(points.Length);
        var colors = Scratch<Vector3>.Pool.Rent(points.Length);
        var samples = _width * _height * _fineness * _fineness;
        var depths = Scratch<float>.Pool.Rent(samples);
        // Needs no clearing, because it is read only where a depth has been written.
        var lights = Scratch<Vector3>.Pool.Rent(samples);
        var shadow = Scratch<float>.Pool.Rent(_width * _height);
        Array.Fill(depths, float.MaxValue, 0, samples);
        Array.Clear(shadow, 0, _width * _height);

        // Triangles from BodyTriangles on are the mesh's own water. With rings given they are left
        // out, since the water is there already.
        var triangles = _rings is null ? _mesh.Triangles : _mesh.Triangles[.._mesh.BodyTriangles];
        var hasOwnWater = _mesh.BodyTriangles < triangles.Length;
        var isInWater = hasOwnWater || _rings is not null;
        for (var i = 0; i < points.Length; i++)
        {
            var position = points[i].PositionIn(_bones);
            // Tested before the height is clamped below, so points at or under the ground throw
            // nothing.
            if (points[i].First.Bone != Bone.Ground && position.Y > 0f) ThrowShadow(position, hasOwnWater, shadow);
            // Ground doesn't give way: bellies and paws that rest on it are flat below.
            if (!isInWater) position.Y = Math.Max(position.Y, 0f);
            // From here on places count in samples, not pixels.
            var onPicture = (_view.Project(position) + _origin) * _fineness;
            places[i] = new Vector3(onPicture, Vector3.Dot(position, _view.Forward));
            // Marks the colour as not yet reckoned; Light looks for this.
            colors[i].X = -1f;
        }

        Soften(shadow);
        // Needs the projected places and the finished, softened shadow, and leaves its colours
        // where Fill will find them.
        if (hasOwnWater) ShadeWater(places, colors, shadow);
        for (var i = 0; i < triangles.Length; i += 3)
            Fill(places, colors, triangles.Slice(i, 3), depths, lights, isInWater && i < _mesh.BodyTriangles);
        var image = Develop(depths, lights, shadow);

        Scratch<Vector3>.Pool.Return(places);
        Scratch<Vector3>.Pool.Return(colors);
        Scratch<float>.Pool.Return(depths);
        Scratch<Vector3>.Pool.Return(lights);
        Scratch<float>.Pool.Return(shadow);
        return image;
    }

    /// <param name="isDipped">Nothing of it shows below the water.</param>
    private void Fill(Vector3[] places, Vector3[] colors, ReadOnlySpan<int> triangle, float[] depths, Vector3[] lights, bool isDipped)
    {
        var (a, b, c) = (places[triangle[0]], places[triangle[1]], places[triangle[2]]);
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        // Twice the signed area. Triangles that face away have the other sign, and those without
        // area would divide by zero below.
        if (area >= 0f) return;
        var (width, height) = (_width * _fineness, _height * _fineness);
        var (colorA, colorB, colorC) = (Light(colors, triangle[0]), Light(colors, triangle[1]), Light(colors, triangle[2]));
        // Samples are taken at their centres, so the bounds are those whose centre lies inside:
        // from 2.3 to 5.2 gives 2 to 4, with centres at 2.5 and 4.5.
        var left = Math.Max(0, (int)MathF.Ceiling(Math.Min(a.X, Math.Min(b.X, c.X)) - 0.5f));
        var right = Math.Min(width - 1, (int)MathF.Floor(Math.Max(a.X, Math.Max(b.X, c.X)) - 0.5f));
        var top = Math.Max(0, (int)MathF.Ceiling(Math.Min(a.Y, Math.Min(b.Y, c.Y)) - 0.5f));
        var bottom = Math.Min(height - 1, (int)MathF.Floor(Math.Max(a.Y, Math.Max(b.Y, c.Y)) - 0.5f));
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var (atX, atY) = (x + 0.5f, y + 0.5f);
                // The three shares add up to 1 and say how near the sample is to each corner; a
                // negative one means it lies outside. Samples on an edge count as inside, so
                // neighbours leave no gap.
                var shareC = ((b.X - a.X) * (atY - a.Y) - (b.Y - a.Y) * (atX - a.X)) / area;
                var shareB = ((atX - a.X) * (c.Y - a.Y) - (atY - a.Y) * (c.X - a.X)) / area;
                var shareA = 1f - shareB - shareC;
                if (shareA < 0f || shareB < 0f || shareC < 0f) continue;
                var depth = a.Z * shareA + b.Z * shareB + c.Z * shareC;
                var at = y * width + x;
                if (depth >= depths[at]) continue;
                var above = isDipped ? HeightAt(atY, depth) : FoamLevel;
                // Skipped before the depth is written, so that a part under water doesn't hide the
                // water in front of or behind it.
                if (above < WaterLevel) continue;
                depths[at] = depth;
                lights[at] = above < FoamLevel ? Foam : colorA * shareA + colorB * shareB + colorC * shareC;
            }
        }
    }

    /// <summary>Above the ground, in tiles.</summary>
    private float HeightAt(float sampleY, float depth) =>
        (_origin.Y - sampleY / _fineness) / _view.Scale * _view.Up.Y + depth * _view.Forward.Y;

    /// <summary>The colour of a point, reckoned when it is first needed: half of them look away.</summary>
    private Vector3 Light(Vector3[] colors, int index)
    {
        // Corners are shared by several triangles, so the result is kept. ShadeWater may store a
        // darkened colour here, which is then used as it is.
        if (colors[index].X >= 0f) return colors[index];
        ref readonly var point = ref _mesh.Points[index];
        var light = Daylight.Shade(point.Substance, point.NormalIn(_bones), -_view.Forward, Sun.Usual, 0.55f + 0.45f * point.Open, point.Open);
        return colors[index] = Daylight.Develop(light);
    }

    /// <summary>The same points laid flat by the sun, each as large as the way to the next.</summary>
    /// <param name="hasOwnWater">There it falls straight down: whoever leaps stays above it.</param>
    private void ThrowShadow(Vector3 position, bool hasOwnWater, float[] shadow)
    {
        var sun = hasOwnWater ? Vector3.UnitY : Sun.Usual.ShadowDirection;
        // Slides the point along the sun's direction until its height is 0: with a sun of (1, 2,
        // 0), a point 0.4 high moves by (-0.2, -0.4, 0).
        var place = _view.Project(position - sun * (position.Y / sun.Y)) + _origin;
        var half = _mesh.Step * _view.Scale * 0.5f;
        var (left, right) = (Math.Max(0, (int)(place.X - half)), Math.Min(_width - 1, (int)(place.X + half)));
        var (top, bottom) = (Math.Max(0, (int)(place.Y - half)), Math.Min(_height - 1, (int)(place.Y + half)));
        // Set to 1 and not added up, so overlapping points don't make the shadow darker.
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++) shadow[y * _width + x] = 1f;
    }

    /// <summary>Takes the shadow onto the water, so that none is left for the land around it.</summary>
    private void ShadeWater(Vector3[] places, Vector3[] colors, float[] shadow)
    {
        var points = _mesh.Points;
        for (var i = 0; i < points.Length; i++)
        {
            if (points[i].First.Bone != Bone.Ground) continue;
            // Back from samples to pixels, as the shadow has one value a pixel.
            var (x, y) = ((int)places[i].X / _fineness, (int)places[i].Y / _fineness);
            var isSeen = x >= 0 && y >= 0 && x < _width && y < _height;
            // Points outside the picture have no shadow to look up and keep their plain light. The
            // factor stays above 0, so Light still takes the colour as reckoned.
            colors[i] = Light(colors, i) * (isSeen ? Vector3.One - ShadedWater * shadow[y * _width + x] : Vector3.One);
        }

        // Otherwise Develop would draw the same shadow a second time around the water.
        Array.Clear(shadow, 0, _width * _height);
    }

    private void Soften(float[] shadow)
    {
        // Grows with the scale, so the edge looks equally soft at any size: 4 pixels at a scale of
        // 180, and at least 1.
        var reach = Math.Max(1, (int)(_view.Scale / 45f));
        for (var pass = 0; pass < 2; pass++)
        {
            for (var y = 0; y < _height; y++) Blur(shadow, y * _width, 1, _width, reach);
            for (var x = 0; x < _width; x++) Blur(shadow, x, _width, _height, reach);
        }
    }

    private static void Blur(float[] values, int first, int step, int count, int reach)
    {
        // The values are overwritten in place, so the window has to read from a copy.
        Span<float> old = stackalloc float[count];
        for (var i = 0; i < count; i++) old[i] = values[first + i * step];
        var sum = 0f;
        for (var i = 0; i < Math.Min(reach, count); i++) sum += old[i];
        for (var i = 0; i < count; i++)
        {
            // A running sum: one value enters and one leaves at each step, so the cost doesn't
            // grow with reach. With reach 1, the window at 2 takes in 3 and drops 0.
            if (i + reach < count) sum += old[i + reach];
            if (i - reach - 1 >= 0) sum -= old[i - reach - 1];
            // Divides by the full window even at the border, so a shadow fades towards the edge of
            // the picture.
            values[first + i * step] = sum / (2 * reach + 1);
        }
    }

    private PixelImage Develop(float[] depths, Vector3[] lights, float[] shadow)
    {
        var image = PixelImage.Lend(_width, _height);
        var samples = _fineness * _fineness;
        for (var y = 0; y < _height; y++)
        {
            for (var x = 0; x < _width; x++)
            {
                var (color, hits) = (Vector3.Zero, 0);
                for (var sample = 0; sample < samples; sample++)
                {
                    // With 3 samples a side, sample 5 is column 2 of row 1.
                    var (sampleX, sampleY) = (x * _fineness + sample % _fineness, y * _fineness + sample / _fineness);
                    var at = sampleY * _width * _fineness + sampleX;
                    if (depths[at] == float.MaxValue) continue;
                    hits++;
                    color += lights[at] != Foam && IsRim(depths, sampleX, sampleY) ? lights[at] * RimTint : lights[at];
                }

                var free = 1f - hits / (float)samples;
                // Rings show only through the part of a pixel that the animal leaves free.
                var foam = free > 0f && _rings is { } rings ? free * rings.At(GroundAt(x + 0.5f, y + 0.5f)) : 0f;
                var dark = shadow[y * _width + x] * ShadowStrength * (free - foam);
                // Less than one step of a byte, so it wouldn't be seen.
                if (hits == 0 && dark + foam < 0.004f) continue;
                // Colours are weighted by their cover, as samples without a hit add nothing to the
                // sum but count in the division. The alpha below adds up the same shares, so the
                // result is premultiplied.
                color = color * 255f / samples + new Vector3(38f, 44f, 92f) * dark + Foam * (255f * foam);
                var pixel = (y * _width + x) * 4;
                image.Pixels[pixel] = (byte)(color.X + 0.5f);
                image.Pixels[pixel + 1] = (byte)(color.Y + 0.5f);
                image.Pixels[pixel + 2] = (byte)(color.Z + 0.5f);
                image.Pixels[pixel + 3] = (byte)((1f - free + dark + foam) * 255f + 0.5f);
            }
        }

        return image;
    }

    /// <summary>The place on the ground that a pixel shows.</summary>
    private Vector2 GroundAt(float x, float y)
    {
        var (right, up) = (new Vector2(_view.Right.X, _view.Right.Z), new Vector2(_view.Up.X, _view.Up.Z));
        // Undoes the projection for points at height 0. The up direction is foreshortened on the
        // ground, hence the division by its squared length.
        return (right * (x - _origin.X) + up * ((_origin.Y - y) / up.LengthSquared())) / _view.Scale;
    }

    private bool IsRim(float[] depths, int x, int y)
    {
        // In whole samples: 1 of 2, or 2 of 3, so the rim is about half to two thirds of a pixel
        // wide.
        var reach = _fineness * 2 / 3;
        var (width, height) = (_width * _fineness, _height * _fineness);
        // The border of the picture counts as rim. These tests must come first, as they keep the
        // look-ups after them inside the buffer.
        return x < reach || y < reach || x >= width - reach || y >= height - reach
            || depths[y * width + x - reach] == float.MaxValue || depths[y * width + x + reach] == float.MaxValue
            || depths[(y - reach) * width + x] == float.MaxValue || depths[(y + reach) * width + x] == float.MaxValue;
    }
}
