using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>
/// One picture in the making. First a single ray looks through the middle of each pixel; where those around it saw the same,
/// that is all. At edges and in fine patterns several rays a pixel make it smooth.
/// </summary>
internal sealed class Exposure
{
    private const int RaysAcross = 3;
    private const int RaysPerPixel = RaysAcross * RaysAcross;

    /// <summary>Pixels along the side of a block, whose rays go the first part of their way together.</summary>
    private const int BlockSize = 8;

    private static readonly Vector4 Ink = new(0.75f, 0.9f, 0.8f, 0f);

    private readonly View _view;
    private readonly Frame _frame;
    private readonly Func<Eye> _makeEye;
    private readonly int _blocksAcross;
    private readonly int _blocksDown;
    private readonly (float Near, float Far)?[] _spans;
    private readonly BlockMap<Glimpse> _glimpses;
    private readonly BlockMap<Seen> _rays;

    /// <param name="makeEye">For each core one that looks.</param>
    /// <param name="only">Part of the field, if nothing else is to be in the picture.</param>
    public Exposure(Frame frame, View view, Func<Eye> makeEye, Field field, Field? only)
    {
        (_frame, _view, _makeEye) = (frame, view, makeEye);
        (_blocksAcross, _blocksDown) = ((frame.Width + BlockSize - 1) / BlockSize, (frame.Height + BlockSize - 1) / BlockSize);
        _glimpses = new(_blocksAcross, _blocksDown, BlockSize, Glimpse.Nothing);
        _rays = new(_blocksAcross, _blocksDown, BlockSize * RaysAcross, Seen.Nothing);
        _spans = FindSpans(field);
        if (only is null) return;
        var part = FindSpans(only);
        for (var block = 0; block < _spans.Length; block++) _spans[block] = part[block] is null ? null : _spans[block];
    }

    public PixelImage Develop(float outline)
    {
        var image = PixelImage.Blank(_frame.Width, _frame.Height);
        ForEachBlock(Glance);
        ForEachBlock(Look);
        ForEachBlock((_, block, _) =>
        {
            if (!_glimpses.IsOpen(block)) return;
            foreach (var (x, y) in PixelsOf(block)) Blend(x, y, outline, image.Pixels.AsSpan((y * _frame.Width + x) * 4, 4));
        });
        return image;
    }

    /// <param name="work">Gets somebody who looks, the block, and how far away anything may be there.</param>
    private void ForEachBlock(Action<Eye, int, float> work) =>
        Parallel.For(0, _spans.Length, _makeEye, (block, _, eye) =>
        {
            if (_spans[block] is { } span) work(eye, block, span.Far);
            return eye;
        }, static _ => { });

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

    /// <summary>Looks through the middle of each pixel.</summary>
    private void Glance(Eye eye, int block, float far) =>
        Glance(eye, block % _blocksAcross * BlockSize, block / _blocksAcross * BlockSize, BlockSize, _spans[block]!.Value.Near, far);

    /// <summary>The rays of a square go the first part of their way together, then those of its quarters.</summary>
    private void Glance(Eye eye, int left, int top, int size, float near, float far)
    {
        var middle = From(left + size / 2f, top + size / 2f);
        if (size == 1)
        {
            var start = eye.Focus(middle, near, far);
            if (start < far) _glimpses[left, top] = new Glimpse(start, eye.Look(middle, far, out var light), light);
            return;
        }

        near = eye.Approach(middle, near, far, size * 0.75f);
        if (near >= far) return;
        if (size == BlockSize) Open(left / BlockSize + top / BlockSize * _blocksAcross);
        var half = size / 2;
        for (var quarter = 0; quarter < 4; quarter++) Glance(eye, left + quarter % 2 * half, top + quarter / 2 * half, half, near, far);
    }

    private void Open(int block)
    {
        _glimpses.Open(block);
        _rays.Open(block);
    }

    /// <summary>Looks again, with several rays, where one can't speak for a whole pixel.</summary>
    private void Look(Eye eye, int block, float far)
    {
        foreach (var (x, y) in PixelsOf(block))
        {
            var (start, middle, light) = _glimpses[x, y];
            if (start >= far) continue;
            var isAlike = IsPlain(x, y);
            if (!isAlike) eye.Focus(From(x + 0.5f, y + 0.5f), start, far, middle.Opacity > 0 ? light : null);

            // What the corners have in common with the middle, the rest has too.
            var areCornersAlike = true;
            foreach (var ray in (ReadOnlySpan<int>)[0, 2, 6, 8, 1, 3, 5, 7])
            {
                if (ray == 1) isAlike |= areCornersAlike;
                var (rayX, rayY) = (x * RaysAcross + ray % RaysAcross, y * RaysAcross + ray / RaysAcross);
                var seen = isAlike ? middle : eye.Look(From((rayX + 0.5f) / RaysAcross, (rayY + 0.5f) / RaysAcross), far, out _);
                areCornersAlike &= seen.IsLike(middle);
                _rays[rayX, rayY] = seen;
            }

            _rays[x * RaysAcross + 1, y * RaysAcross + 1] = middle;
        }
    }

    /// <summary>Whether all around a pixel looks so much alike that one ray tells enough.</summary>
    private bool IsPlain(int x, int y)
    {
        var own = _glimpses[x, y].Middle;
        for (var i = 0; i < 9; i++)
            if (!own.IsLike(_glimpses[x + i % 3 - 1, y + i / 3 - 1].Middle)) return false;
        return true;
    }

    private void Blend(int x, int y, float outline, Span<byte> pixel)
    {
        var sum = Vector4.Zero;
        for (var ray = 0; ray < RaysPerPixel; ray++)
        {
            var (rayX, rayY) = (x * RaysAcross + ray % RaysAcross, y * RaysAcross + ray / RaysAcross);
            var color = _rays[rayX, rayY].Color;
            var edge = color.W < 255f ? 0f : outline * Edge(rayX, rayY);
            sum += color - color * Ink * edge;
        }

        // Premultiplied: the sum over the rays that met something, shared among all.
        sum = sum / RaysPerPixel + new Vector4(0.5f, 0.5f, 0.5f, 0f);
        (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
    }

    /// <summary>1 where the object ends, less where one part stands clearly before another.</summary>
    private float Edge(int x, int y)
    {
        const int reach = RaysAcross * 2 / 3;
        var own = _rays[x, y].Depth;
        var edge = 0f;
        foreach (var (aside, down) in (ReadOnlySpan<(int, int)>)[(reach, 0), (-reach, 0), (0, reach), (0, -reach)])
        {
            var behind = _rays[x + aside, y + down].Depth;
            if (behind - own > 0.30f) edge = behind >= Seen.Nowhere ? 1f : Math.Max(edge, 0.6f);
        }

        return edge;
    }

    /// <summary>Where a ray sets out, on the plane through the origin.</summary>
    private Vector3 From(float x, float y) => _view.Right * ((_frame.Left + x) / _view.Scale) - _view.Up * ((_frame.Top + y) / _view.Scale);

    /// <summary>What the ray through the middle of a pixel met.</summary>
    /// <param name="Start">How far all rays of the pixel surely get.</param>
    private readonly record struct Glimpse(float Start, Seen Middle, Light Light)
    {
        public static readonly Glimpse Nothing = new(Seen.Nowhere, Seen.Nothing, default);
    }
}
