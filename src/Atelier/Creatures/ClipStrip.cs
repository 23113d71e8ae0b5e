/*
 * Paints twelve moments of one clip from left to right into a single wide image. Make only
 * describes the sprite; Paint does the work when a scale is known. It fetches each frame from the
 * figure, stands it on a common foot line and lets PutOver blend it in.
 */
namespace Atelier.Creatures;

/// <summary>Moments of a clip side by side, to be judged at a glance.</summary>
public static class ClipStrip
{
    private const int Moments = 12;
    private const float CellWidth = 128f;
    private const float CellHeight = 124f;

    public static Sprite Make(string name, Figure figure, FigureClip clip, int turn) =>
        new($"{name}/{clip.Name}", new Vector2(CellWidth * Moments, CellHeight), new Art(figure, clip, turn));

    private sealed class Art(Figure figure, FigureClip clip, int turn) : SpriteArt
    {
        public override PixelImage Paint(float scale)
        {
            var strip = PixelImage.Blank((int)(CellWidth * Moments * scale), (int)(CellHeight * scale));
            for (var moment = 0; moment < Moments; moment++)
            {
                // Multiplying before dividing spreads the moments evenly: 30 frames give 0, 2, 5,
                // 7 and so on. Clips shorter than 12 frames repeat some.
                var frame = figure.GetFrame(clip, moment * clip.Frames / Moments, turn);
                var foot = new Vector2((moment + 0.5f) * CellWidth, CellHeight - 34f);
                // The pivot's Y counts from the bottom but rows count from the top, hence 1 - Y.
                var corner = (foot - new Vector2(frame.Pivot.X, 1f - frame.Pivot.Y) * frame.Size) * scale;
                PutOver(strip, frame.Paint(scale), (int)corner.X, (int)corner.Y);
            }

            return strip;
        }

        private static void PutOver(PixelImage strip, PixelImage frame, int left, int top)
        {
            // The bounds cut off what sticks out of the strip: with top at -5, reading starts at
            // row 5.
            for (var y = Math.Max(0, -top); y < frame.Height && y + top < strip.Height; y++)
            {
                for (var x = Math.Max(0, -left); x < frame.Width && x + left < strip.Width; x++)
                {
                    var (from, to) = ((y * frame.Width + x) * 4, ((y + top) * strip.Width + x + left) * 4);
                    var through = 255 - frame.Pixels[from + 3];
                    // Colours count as already multiplied by alpha, which keeps the sum within a
                    // byte.
                    for (var part = 0; part < 4; part++)
                        strip.Pixels[to + part] = (byte)(frame.Pixels[from + part] + strip.Pixels[to + part] * through / 255);
                }
            }
        }
    }
}
