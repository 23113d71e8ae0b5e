/*
 * Yields two sprites for a cinema: a curtain of three shaded folds, and a piece of film strip with
 * a light hole in its middle.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>A small cinema: its curtain, and the strip with the holes along a film.</summary>
internal static class FilmArt
{
    public static IEnumerable<Sprite> All()
    {
        yield return VectorArt.Sprite("film/curtain", 120f, 360f, static canvas =>
        {
            // Three folds that fit to their neighbours.
            for (var i = 0; i < 3; i++)
            {
                // The first and last colour are the same, so a fold ends in the shade with which
                // the next begins.
                using var fold = new SKPaint
                {
                    Shader = SKShader.CreateLinearGradient(
                        new SKPoint(i * 40f, 0f),
                        new SKPoint(i * 40f + 40f, 0f),
                        [Ink.Color("#8E1F1F"), Ink.Color("#E0503E"), Ink.Color("#B32E2A"), Ink.Color("#8E1F1F")],
                        [0f, 0.35f, 0.7f, 1f],
                        SKShaderTileMode.Clamp),
                };
                // Half a unit wider than the step of 40, so that no seam shows between folds;
                // Clamp carries the last colour on.
                canvas.DrawRect(i * 40f, 0f, 40.5f, 360f, fold);
            }
        });
        yield return VectorArt.Sprite("film/strip", 48f, 44f, static canvas =>
        {
            canvas.Box(0f, 0f, 48f, 44f, 0f, Ink.Fill("#2B2430"));
            // Painted, not cut out; it leaves 10 above and below, and 11 at the sides.
            canvas.Box(11f, 10f, 26f, 24f, 6f, Ink.Fill("#FFF3D6"));
        });
    }
}
