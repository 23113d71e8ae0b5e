/*
 * Keeps sprites in one dictionary, where adding a name again replaces the earlier sprite. Lookups
 * differ in how they treat an unknown name: one returns null, another falls back to a shared
 * placeholder and remembers the name so that the warning isn't repeated. The placeholder itself
 * isn't registered, so listing and searching don't turn it up.
 */
namespace Engine.Drawing;

/// <summary>All sprites by name. Art joins at start; a name that nobody knows is logged once and shown as a plain mark.</summary>
public static class Sprites
{
    private static readonly Dictionary<string, Sprite> Known = [];
    private static readonly HashSet<string> Missed = [];

    public static IEnumerable<Sprite> All => Known.Values;

    public static void Add(Sprite sprite) => Known[sprite.Name] = sprite;

    public static bool Has(string name) => Known.ContainsKey(name);

    public static Sprite? Find(string name) => Known.GetValueOrDefault(name);

    public static Sprite Get(string name)
    {
        if (Known.TryGetValue(name, out var sprite)) return sprite;
        if (Missed.Add(name)) Log.Warning($"There is no picture '{name}'.");
        return Missing;
    }

    public static Sprite Missing { get; } = new("missing", new Vector2(64f, 64f), new MissingArt());

    private sealed class MissingArt : SpriteArt
    {
        public override PixelImage Paint(float scale)
        {
            var side = Math.Max(1, (int)MathF.Ceiling(64f * scale));
            var image = PixelImage.Blank(side, side);
            for (var i = 0; i < side * side; i++)
            {
                // Eight cells along each side at any scale: with side 64, pixel 8 has column cell
                // 1 and row cell 0, an odd sum, so it is dark.
                var light = ((i % side * 8 / side + i / side * 8 / side) & 1) == 0;
                (image.Pixels[i * 4], image.Pixels[i * 4 + 2], image.Pixels[i * 4 + 3]) = light ? ((byte)226, (byte)140, (byte)255) : ((byte)120, (byte)70, (byte)255);
            }

            return image;
        }
    }
}
