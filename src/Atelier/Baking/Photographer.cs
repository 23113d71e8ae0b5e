using System.Runtime.Intrinsics;
using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>Takes pictures of models, and of the shadows that they throw.</summary>
public static class Photographer
{
    /// <summary>Part of every picture's hash: a change here means that all are taken anew.</summary>
    public const string Version = "4";

    /// <param name="onlyMoving">Nothing else is in the picture, but whatever stands before it hides it.</param>
    /// <param name="isGentle">Thin things before the sun, like the brim of a hat, leave half of its light.</param>
    /// <param name="alsoMirrored">The answer brings the picture for where it is drawn mirrored; both see the same, and it costs little more.</param>
    public static Photograph Take(
        Field field, View view, float outline = 0.5f, bool standsOnGround = true, bool onlyMoving = false, bool isGentle = false,
        bool alsoMirrored = false)
    {
        var frame = Frame.Around(field.Shapes.Where(shape => shape.IsMoving || !onlyMoving), view);
        var exposure = new Exposure(frame, view, new Eye(field, view, standsOnGround, isGentle, alsoMirrored));
        var film = exposure.Take(Beam.Through(field, view, frame, onlyMoving));
        var mirrored = alsoMirrored ? PixelImage.Blank(frame.Width, frame.Height) : null;
        var picture = new Photograph(film.Develop(outline, mirrored), new Vector2(-frame.Left, -frame.Top));
        return picture.Trimmed() with { Mirrored = mirrored is null ? null : (picture with { Image = mirrored }).Trimmed() };
    }

    /// <summary>The shadow that the model throws on the ground, as a picture of its own to lie under everything.</summary>
    /// <param name="darkness">Where no sun comes; without any, only the ground right below is dark.</param>
    public static Photograph TakeShadow(Field field, View view, Sun sun, float darkness = 0.40f)
    {
        var frame = Frame.AroundShadow(field, view, sun);
        var image = PixelImage.Blank(frame.Width, frame.Height);
        Parallel.For(0, frame.Height, y =>
        {
            for (var x = 0; x < frame.Width; x += Points.Count)
            {
                var right = Vector256.Create(frame.Left + x + 0.5f) + Vector256<float>.Indices;
                var from = new Points(view.Right) * (right / view.Scale) - new Points(view.Up * ((frame.Top + y + 0.5f) / view.Scale));
                var opacity = ShadowAt(field, from - new Points(view.Forward) * (from.Y / view.Forward.Y), sun, darkness);
                for (var i = 0; i < Math.Min(Points.Count, frame.Width - x); i++)
                {
                    var at = (y * frame.Width + x + i) * 4;
                    image.Pixels[at] = (byte)(38f * opacity[i]);
                    image.Pixels[at + 1] = (byte)(44f * opacity[i]);
                    image.Pixels[at + 2] = (byte)(92f * opacity[i]);
                    image.Pixels[at + 3] = (byte)(255f * opacity[i]);
                }
            }
        });
        return new Photograph(image, new Vector2(-frame.Left, -frame.Top)).Trimmed();
    }

    private static Vector256<float> ShadowAt(Field field, in Points ground, Sun sun, float darkness)
    {
        var one = Vector256<float>.One;
        var points = new Points(ground.X, Vector256.Create(0.002f), ground.Z);
        var distance = field.FromBounds(points).Length();
        var isNear = Vector256.LessThanOrEqual(distance, Vector256.Create(0.2f));
        distance = Vector256.ConditionalSelect(isNear, field.Distance(points, isNear), distance);
        var isInside = Vector256.LessThan(distance, Vector256<float>.Zero);
        var sunlit = darkness <= 0f ? one : Vector256.AndNot(Shade.Sunlight(field, points, sun, 7f, ~isInside), isInside);
        var open = Vector256.ConditionalSelect(
            isInside, Vector256.Create(0.3f), Vector256.Create(0.35f) + SoftMath.Step(-0.02f, 0.16f, distance) * 0.65f);
        return SoftMath.Clamp(one - (one - (one - sunlit) * darkness) * (one - (one - open) * 0.45f), 0f, 1f);
    }
}
