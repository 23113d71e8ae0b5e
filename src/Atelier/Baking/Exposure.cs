using System.Runtime.Intrinsics;
using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>
/// Exposes a film. First a single ray looks through the middle of each pixel; where those around it saw the same, that is all.
/// At edges and in fine patterns several rays a pixel make it smooth. Eight rays always go together: those of a strip of
/// pixels at first, then those around the middle of one.
/// </summary>
internal sealed class Exposure(Frame frame, View view, Eye eye)
{
    /// <summary>A block has eight strips of eight pixels.</summary>
    private const int StripWidth = 4;
    private const int StripHeight = 2;

    private static readonly Rays MiddlesOfStrips = new(
        Vector256.Create(2f, 6f, 2f, 6f, 2f, 6f, 2f, 6f), Vector256.Create(1f, 1f, 3f, 3f, 5f, 5f, 7f, 7f));
    private static readonly Rays MiddlesOfPixels = new(
        Vector256.Create(0.5f, 1.5f, 2.5f, 3.5f, 0.5f, 1.5f, 2.5f, 3.5f), Vector256.Create(0.5f, 0.5f, 0.5f, 0.5f, 1.5f, 1.5f, 1.5f, 1.5f));

    /// <summary>In one pixel, its corners first; beside them, their places among all its rays.</summary>
    private static readonly Rays AroundMiddle = new(
        Vector256.Create(1f, 5f, 1f, 5f, 3f, 1f, 5f, 3f) / 6f, Vector256.Create(1f, 1f, 5f, 5f, 1f, 3f, 3f, 5f) / 6f);
    private static readonly int[] PlacesAroundMiddle = [0, 2, 6, 8, 1, 3, 5, 7];

    /// <summary>A pixel and those beside it, the nearest first.</summary>
    private static readonly (int Aside, int Down)[] Around = [(0, 0), (0, -1), (-1, 0), (1, 0), (0, 1), (-1, -1), (1, -1), (-1, 1), (1, 1)];

    private readonly Film _film = new(frame);

    /// <param name="beams">For each block of the frame.</param>
    public Film Take(Beam?[] beams)
    {
        Parallel.For(0, beams.Length, i =>
        {
            if (beams[i] is { } beam) Glance(i % frame.BlocksAcross * Block.Size, i / frame.BlocksAcross * Block.Size, beam);
        });
        _film.ForEachBlock(Look);
        return _film;
    }

    /// <summary>Looks through the middle of each pixel.</summary>
    private void Glance(int blockLeft, int blockTop, Beam beam)
    {
        Span<Seen> seen = stackalloc Seen[Points.Count];
        Span<Light> lights = stackalloc Light[Points.Count];
        var strips = eye.Approach(beam, From(blockLeft, blockTop, MiddlesOfStrips), beam.Near, 2.3f);
        if (Vector256.GreaterThanOrEqualAll(strips, Vector256.Create(beam.Far))) return;
        var block = Block.Take(blockLeft, blockTop, beam);
        for (var strip = 0; strip < Points.Count; strip++)
        {
            var (left, top) = (strip % 2 * StripWidth, strip / 2 * StripHeight);
            var from = From(blockLeft + left, blockTop + top, MiddlesOfPixels);
            var start = eye.Approach(beam, from, strips[strip], 0.75f);
            eye.Look(beam, from, start, [], seen, lights);
            for (var i = 0; i < Points.Count; i++)
                block[left + i % StripWidth, top + i / StripWidth] = new Glimpse(start[i], seen[i], lights[i]);
        }

        _film.Add(block);
    }

    /// <summary>Looks again, with several rays, where one can't speak for a whole pixel.</summary>
    private void Look(Block block)
    {
        Span<Seen> seen = stackalloc Seen[Points.Count];
        Span<Light> lights = stackalloc Light[Points.Count];
        Span<Light> known = stackalloc Light[Around.Length];
        for (var i = 0; i < Block.Size * Block.Size; i++)
        {
            var (column, row) = (i % Block.Size, i / Block.Size);
            var (x, y) = (block.Left + column, block.Top + row);
            var (start, middle, _) = block[column, row];
            if (start >= block.Beam.Far || IsPlain(x, y)) continue;
            for (var near = 0; near < known.Length; near++) known[near] = _film.LightAt(x + Around[near].Aside, y + Around[near].Down);
            eye.Look(block.Beam, From(x, y, AroundMiddle), Vector256.Create(start), known, seen, lights);

            // What the corners have in common with the middle, the rest has too.
            var areCornersAlike = true;
            foreach (var corner in seen[..4]) areCornersAlike &= corner.IsLike(middle);
            if (areCornersAlike) seen[4..].Fill(middle);
            var rays = block.AddRays(column, row);
            rays[Block.RaysPerPixel / 2] = middle;
            for (var ray = 0; ray < seen.Length; ray++) rays[PlacesAroundMiddle[ray]] = seen[ray];
        }
    }

    /// <summary>Whether all around a pixel looks so much alike that one ray tells enough.</summary>
    private bool IsPlain(int x, int y)
    {
        var own = _film.MiddleOf(x, y);
        foreach (var (aside, down) in Around)
            if (!own.IsLike(_film.MiddleOf(x + aside, y + down))) return false;
        return true;
    }

    /// <summary>Where rays set out, on the plane through the origin.</summary>
    private Points From(int left, int top, in Rays rays)
    {
        var right = (Vector256.Create((float)(frame.Left + left)) + rays.Right) / view.Scale;
        var down = (Vector256.Create((float)(frame.Top + top)) + rays.Down) / view.Scale;
        return new Points(view.Right) * right - new Points(view.Up) * down;
    }

    /// <summary>Eight places in the picture, in pixels from somewhere.</summary>
    private readonly record struct Rays(Vector256<float> Right, Vector256<float> Down);
}
