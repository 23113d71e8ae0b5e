using System.Runtime.InteropServices;
using Atelier.Modelling;
using Atelier.Models;

namespace Atelier.Baking;

/// <summary>
/// Photographs of something that moves, side by side, all of one size and with the origin in the same place. Who walks has
/// the dark spot below his feet in each: it can be mirrored, which a shadow thrown by the sun could not.
/// </summary>
public static class Filmstrip
{
    private const float Outline = 0.5f;

    /// <summary>The fine circles on water would be nothing but outline.</summary>
    private const float FoamOutline = 0.12f;

    /// <summary>Moments of what never stands still on a building.</summary>
    public const int Moments = 12;

    public static Photograph Take(Movement movement, View view, bool alsoMirrored = false) =>
        Join([.. Enumerable.Range(0, movement.Frames).AsParallel().AsOrdered().Select(frame => TakeFrame(movement, frame, view, alsoMirrored))]);

    /// <summary>What never stands still on a model, moment by moment, to be laid over the rest.</summary>
    /// <param name="first">The first moment, which is there already.</param>
    /// <param name="alsoAtRest">At the end once more, without its passengers.</param>
    public static Photograph TakeMoments(Action<Model> build, View view, Photograph first, bool alsoAtRest = false) => Join(
    [
        first,
        .. Enumerable.Range(1, alsoAtRest ? Moments : Moments - 1).AsParallel().AsOrdered()
            .Select(moment => TakeMoment(build, view, moment % Moments / (float)Moments, first.Mirrored is not null, atRest: moment == Moments)),
    ]);

    public static Photograph TakeMoment(Action<Model> build, View view, float moment, bool alsoMirrored = false, bool atRest = false) =>
        Photographer.Take(new Field(Model.Of(build, moment, atRest).Shapes), view, onlyMoving: true, alsoMirrored: alsoMirrored);

    public static Photograph TakeStill(Action<Model> build, View view, bool alsoMirrored = false) =>
        Photographer.Take(new Field(Model.Of(build).Shapes.Where(static shape => !shape.IsMoving)), view, alsoMirrored: alsoMirrored);

    /// <summary>The whole model at its first moment.</summary>
    public static Photograph TakeWhole(Action<Model> build, View view)
    {
        var still = TakeStill(build, view);
        return Model.Of(build).Shapes.Exists(static shape => shape.IsMoving) ? Lay(TakeMoment(build, view, 0f), still) : still;
    }

    public static Photograph Lay(Photograph upper, Photograph lower)
    {
        var origin = Vector2.Max(upper.Origin, lower.Origin);
        var size = Vector2.Max(SizeAfterOrigin(upper), SizeAfterOrigin(lower)) + origin;
        var both = PixelImage.Blank((int)size.X, (int)size.Y);
        PutOver(both, lower, origin);
        PutOver(both, upper, origin);
        return new Photograph(both, origin).Trimmed();
    }

    private static Photograph Join(Photograph[] frames)
    {
        var origin = new Vector2(frames.Max(frame => frame.Origin.X), frames.Max(frame => frame.Origin.Y));
        var size = origin + new Vector2(
            frames.Max(frame => frame.Image.Width - frame.Origin.X), frames.Max(frame => frame.Image.Height - frame.Origin.Y));
        var strip = PixelImage.Blank((int)size.X * frames.Length, (int)size.Y);
        for (var i = 0; i < frames.Length; i++) PutOver(strip, frames[i], origin + new Vector2((int)size.X * i, 0f));
        return new Photograph(strip, origin)
        {
            Mirrored = frames[0].Mirrored is null ? null : Join([.. frames.Select(static frame => frame.Mirrored!)]),
        };
    }

    private static Photograph TakeFrame(Movement movement, int frame, View view, bool alsoMirrored)
    {
        var field = new Field(Model.Of(model => movement.Build(model, frame / (float)movement.Frames)).Shapes);
        var picture = Photographer.Take(
            field, view, outline: movement.Footing == Footing.Water ? FoamOutline : Outline, standsOnGround: movement.Footing != Footing.Air, isGentle: true,
            alsoMirrored: alsoMirrored);
        if (movement.Footing != Footing.Land) return picture;
        var spot = Photographer.TakeShadow(field, view, Sun.Usual, darkness: 0f);
        return Lay(picture, spot) with { Mirrored = picture.Mirrored is { } mirrored ? Lay(mirrored, spot) : null };
    }

    private static Vector2 SizeAfterOrigin(Photograph photograph) =>
        new Vector2(photograph.Image.Width, photograph.Image.Height) - photograph.Origin;

    private static void PutOver(PixelImage below, Photograph photograph, Vector2 origin)
    {
        var image = photograph.Image;
        var (left, top) = ((int)(origin.X - photograph.Origin.X), (int)(origin.Y - photograph.Origin.Y));
        for (var y = 0; y < image.Height; y++)
        {
            var from = MemoryMarshal.Cast<byte, uint>(image.Pixels.AsSpan(y * image.Width * 4, image.Width * 4));
            var to = MemoryMarshal.Cast<byte, uint>(below.Pixels.AsSpan(((y + top) * below.Width + left) * 4, image.Width * 4));
            for (var x = 0; x < from.Length; x++)
            {
                var opacity = from[x] >> 24;
                if (opacity == 0) continue;
                to[x] = opacity == 255 || to[x] == 0 ? from[x] : Blend(from[x], to[x], 255 - opacity);
            }
        }
    }

    private static uint Blend(uint upper, uint lower, uint share)
    {
        var both = 0u;
        for (var part = 0; part < 32; part += 8) both |= ((upper >> part & 255) + (lower >> part & 255) * share / 255) << part;
        return both;
    }
}
