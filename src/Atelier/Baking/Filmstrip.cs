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

    public static Photograph Take(Movement movement, View view) =>
        Join([.. Enumerable.Range(0, movement.Frames).AsParallel().AsOrdered().Select(frame => TakeFrame(movement, frame, view))]);

    /// <summary>A model as the island shows it: what stands still, and what moves, to be laid over it moment by moment.</summary>
    public static Layers TakeLayers(Action<Model> build, View view)
    {
        var shapes = Model.Of(build).Shapes;
        var still = Photographer.Take(new Field(shapes.Where(static shape => !shape.IsMoving)), view);
        if (!shapes.Exists(static shape => shape.IsMoving)) return new Layers(still, still, null);
        var moments = Enumerable.Range(0, Moments).AsParallel().AsOrdered().Select(moment => TakeMoment(build, view, moment / (float)Moments)).ToArray();
        return new Layers(Lay(moments[0], still), still, Join(moments));
    }

    /// <summary>The whole model at its first moment.</summary>
    public static Photograph TakeWhole(Action<Model> build, View view)
    {
        var shapes = Model.Of(build).Shapes;
        var still = Photographer.Take(new Field(shapes.Where(static shape => !shape.IsMoving)), view);
        return shapes.Exists(static shape => shape.IsMoving) ? Lay(TakeMoment(build, view, 0f), still) : still;
    }

    private static Photograph TakeMoment(Action<Model> build, View view, float moment)
    {
        var shapes = Model.Of(build, moment).Shapes;
        return Photographer.Take(new Field(shapes), view, only: new Field(shapes.Where(static shape => shape.IsMoving)));
    }

    private static Photograph Join(Photograph[] frames)
    {
        var origin = new Vector2(frames.Max(frame => frame.Origin.X), frames.Max(frame => frame.Origin.Y));
        var size = origin + new Vector2(
            frames.Max(frame => frame.Image.Width - frame.Origin.X), frames.Max(frame => frame.Image.Height - frame.Origin.Y));
        var strip = PixelImage.Blank((int)size.X * frames.Length, (int)size.Y);
        for (var i = 0; i < frames.Length; i++) PutOver(strip, frames[i], origin + new Vector2((int)size.X * i, 0f));
        return new Photograph(strip, origin);
    }

    private static Photograph TakeFrame(Movement movement, int frame, View view)
    {
        var field = new Field(Model.Of(model => movement.Build(model, frame / (float)movement.Frames)).Shapes);
        var picture = Photographer.Take(
            field, view, outline: movement.Footing == Footing.Water ? FoamOutline : Outline, standsOnGround: movement.Footing != Footing.Air, isGentle: true);
        if (movement.Footing != Footing.Land) return picture;
        return Lay(picture, Photographer.TakeShadow(field, view, sun: 0f));
    }

    private static Photograph Lay(Photograph upper, Photograph lower)
    {
        var origin = Vector2.Max(upper.Origin, lower.Origin);
        var size = Vector2.Max(SizeAfterOrigin(upper), SizeAfterOrigin(lower)) + origin;
        var both = PixelImage.Blank((int)size.X, (int)size.Y);
        PutOver(both, lower, origin);
        PutOver(both, upper, origin);
        return new Photograph(both, origin).Trimmed();
    }

    private static Vector2 SizeAfterOrigin(Photograph photograph) =>
        new Vector2(photograph.Image.Width, photograph.Image.Height) - photograph.Origin;

    private static void PutOver(PixelImage below, Photograph photograph, Vector2 origin)
    {
        var image = photograph.Image;
        var (left, top) = ((int)(origin.X - photograph.Origin.X), (int)(origin.Y - photograph.Origin.Y));
        for (var y = 0; y < image.Height; y++)
        {
            var from = y * image.Width * 4;
            var to = ((y + top) * below.Width + left) * 4;
            for (var i = 0; i < image.Width * 4; i++)
            {
                var opacity = image.Pixels[from + (i | 3)];
                below.Pixels[to + i] = (byte)(image.Pixels[from + i] + below.Pixels[to + i] * (255 - opacity) / 255);
            }
        }
    }
}

/// <param name="Whole">For lists and cards.</param>
/// <param name="Moving">Side by side; nothing when nothing moves.</param>
public sealed record Layers(Photograph Whole, Photograph Still, Photograph? Moving);
