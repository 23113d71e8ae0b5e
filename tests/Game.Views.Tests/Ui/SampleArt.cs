/*
 * Registers blank sprites under fixed names, built from the currency types, the feeding trays and
 * the button colours, and lets a test add further names.
 */
namespace Brambleholt.Tests.Ui;

/// <summary>Empty pictures under the names that the interface asks for, since tests have no art.</summary>
internal static class SampleArt
{
    public static void Register()
    {
        foreach (var type in Enum.GetValues<CurrencyType>()) Add($"currency/{type}");
        foreach (var food in (string[])["", "/meat", "/empty"]) Add($"habitatObject/feedingTray{food}");
        foreach (var color in (string[])["green", "red", "gold", "blue", "beige", "purple", "grey"])
        {
            // Each colour gives six names. Green gives ui/button/green, ui/button/green/small and
            // ui/round/green, and each of these again with /pressed.
            foreach (var kind in (string[])[$"button/{color}", $"button/{color}/small", $"round/{color}"])
            {
                Add($"ui/{kind}");
                Add($"ui/{kind}/pressed");
            }
        }
    }

    public static void Add(string name, float height = 64f)
    {
        // A name that is already known is skipped, so registering again does no harm, but a later
        // call can't change the height.
        if (!Sprites.Has(name)) Sprites.Add(new Sprite(name, new Vector2(64f, height), new NoArt()));
    }

    private sealed class NoArt : SpriteArt
    {
        public override PixelImage Paint(float scale) => PixelImage.Blank(1, 1);
    }
}
