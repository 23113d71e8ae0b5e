using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>Takes pictures of models, and of the shadows that they throw.</summary>
public static class Photographer
{
    /// <summary>Part of every picture's hash: a change here means that all are taken anew.</summary>
    public const string Version = "4";

    /// <param name="only">Part of the field: nothing else is in the picture, but whatever stands before it hides it.</param>
    /// <param name="isGentle">Thin things before the sun, like the brim of a hat, leave half of its light.</param>
    public static Photograph Take(
        Field field, View view, float outline = 0.5f, bool standsOnGround = true, Field? only = null, bool isGentle = false)
    {
        var frame = Frame.Around(only ?? field, view);
        var exposure = new Exposure(frame, view, () => new Eye(field, only, view, standsOnGround, isGentle), field, only);
        return new Photograph(exposure.Develop(outline), new Vector2(-frame.Left, -frame.Top)).Trimmed();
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
                var apart = field.FromBounds(ground).Length();
                var distance = apart > 0.2f ? apart : field.Distance(ground);
                var sunlit = sun <= 0f ? 1f : distance < 0f ? 0f : Shade.Sunlight(field, ground, 7f);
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
}
