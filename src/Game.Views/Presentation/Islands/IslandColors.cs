namespace Brambleholt.Presentation;

/// <summary>
/// Each island's plaza is built of its own stone and has roofs and awnings of its own colour. The pictures are the same: what is blue
/// or coral in them is painted over when it is first seen.
/// </summary>
public static class IslandColors
{
    private static readonly Dictionary<(Sprite, IslandId), Sprite> Painted = [];

    private static readonly Dictionary<IslandId, (Hue Roofs, Hue Awnings, Vector3 Stone)> Colors = new()
    {
        [IslandId.Island02] = (new(14f, 1.08f, 1.16f), new(200f, 0.85f, 0.98f), new Vector3(0.780f, 0.890f, 0.880f)),
        [IslandId.Island03] = (new(42f, 0.92f, 1.18f), new(112f, 0.80f, 0.88f), new Vector3(0.800f, 0.760f, 0.590f)),
        [IslandId.Island04] = (new(218f, 0.88f, 1.06f), new(268f, 0.62f, 0.98f), new Vector3(0.720f, 0.780f, 0.920f)),
        [IslandId.Island05] = (new(262f, 0.46f, 0.84f), new(44f, 1.02f, 1.04f), new Vector3(0.690f, 0.650f, 0.720f)),
    };

    /// <summary>Of the slabs; the first island's are warm.</summary>
    public static Vector3 GetStone(IslandId island) => Colors.TryGetValue(island, out var colors) ? colors.Stone : GroundMap.WarmStone;

    public static void Paint(GridObjectRendererGroup layers, IslandId island)
    {
        if (Colors.ContainsKey(island) && layers.MainRenderer.SpriteRenderer is { Sprite: { } sprite } renderer) renderer.Sprite = Paint(sprite, island);
    }

    private static Sprite Paint(Sprite sprite, IslandId island)
    {
        if (Painted.TryGetValue((sprite, island), out var known)) return known;
        var (roofs, awnings, _) = Colors[island];
        return Painted[(sprite, island)] = new Sprite($"{sprite.Name}/{island}", sprite.Size, new PaintedOver(sprite, roofs, awnings)) { Pivot = sprite.Pivot };
    }

    /// <param name="Degrees">On the wheel of colours.</param>
    /// <param name="Fullness">Of the colour, as a share of what it was.</param>
    /// <param name="Brightness">As a share of what it was.</param>
    private readonly record struct Hue(float Degrees, float Fullness, float Brightness);

    private sealed class PaintedOver(Sprite picture, Hue roofs, Hue awnings) : SpriteArt
    {
        private const float Blue = 196f;
        private const float Coral = 6f;
        private const float Reach = 33f;

        /// <summary>Greyer than this is stone or shadow.</summary>
        private const float LeastFullness = 0.30f;

        public override float? StoredScale => picture.StoredScale;

        public override bool MayComeLater => picture.MayComeLater;

        public override PixelImage Paint(float scale)
        {
            var image = picture.Paint(scale);
            var copy = PixelImage.Blank(image.Width, image.Height);
            var length = image.Width * image.Height * 4;
            image.Pixels.AsSpan(0, length).CopyTo(copy.Pixels);
            for (var i = 0; i < length; i += 4)
                if (copy.Pixels[i + 3] > 0) Paint(copy.Pixels.AsSpan(i, 4));
            return copy;
        }

        private void Paint(Span<byte> pixel)
        {
            var (most, least) = (Math.Max(pixel[0], Math.Max(pixel[1], pixel[2])), Math.Min(pixel[0], Math.Min(pixel[1], pixel[2])));
            if (most - least < LeastFullness * most) return;
            var hue = GetHue(pixel, most, most - least);
            Hue? wanted = Distance(hue, Blue) < Reach ? roofs : Distance(hue, Coral) < Reach * 0.35f ? awnings : null;
            if (wanted is not { } color) return;
            var fullness = Math.Min(1f, (most - least) / (float)most * color.Fullness);
            // What is see-through is stored darker by as much.
            var brightness = Math.Min(most * color.Brightness, pixel[3]);
            for (var part = 0; part < 3; part++)
            {
                var k = (5f - 2f * part + color.Degrees / 60f) % 6f;
                pixel[part] = (byte)(brightness * (1f - fullness * Math.Clamp(Math.Min(k, 4f - k), 0f, 1f)) + 0.5f);
            }
        }

        private static float GetHue(Span<byte> pixel, int most, float range)
        {
            var hue = most == pixel[0] ? (pixel[1] - pixel[2]) / range : most == pixel[1] ? 2f + (pixel[2] - pixel[0]) / range : 4f + (pixel[0] - pixel[1]) / range;
            return hue * 60f;
        }

        private static float Distance(float a, float b)
        {
            var distance = Math.Abs(a - b) % 360f;
            return Math.Min(distance, 360f - distance);
        }
    }
}
