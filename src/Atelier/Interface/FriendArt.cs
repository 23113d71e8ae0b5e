/*
 * Paints signs around friendship and linked games, and the backgrounds for avatars. Signs maps a
 * name to a delegate that draws on 64 units; those that show people share Bust, which differs only
 * by place and colours. Backgrounds goes through five palettes and yields a 120 by 120 sprite for
 * each, painted by Background.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Signs for friends and for a game that follows its player from one computer to another.</summary>
internal static class FriendArt
{
    private const string Brown = "#5A2E08";
    private const string Night = "#0E3E70";
    private const string White = "#FFFFFF";

    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["heart"] = static canvas =>
        {
            // The usual shine is switched off, because the next line draws a highlight of its own.
            canvas.Solid("M32 56C10 40 6 28 8 20C11 7 27 7 32 18C37 7 53 7 56 20C58 28 54 40 32 56Z", "#FF9DB0", "#F0325A", "#7A1030", 5f, false);
            canvas.Path("M15 22C16 16 20 14 24 15", Ink.Line("#CCFFFFFF", 4f));
        },
        ["friends"] = static canvas =>
        {
            // The friend at the back comes first; the second stands lower and to the left, and
            // overlaps the first.
            Bust(canvas, 43f, 24f, "#FFD66B", "#F0A030");
            Bust(canvas, 22f, 29f, "#A8E0FF", "#3F9BE4");
        },
        ["home"] = static canvas =>
        {
            canvas.Solid("M13 30H51V57H13Z", White, "#FFE9C4", Brown, 5f, false);
            // The roof follows the wall, to cover its upper edge with the eaves.
            canvas.Solid("M32 6L60 31L54 37L32 18L10 37L4 31Z", "#FF9A7E", "#E0553E", Brown, 5f, false);
            canvas.Solid("M27 40H38V57H27Z", "#D18B45", "#A8622A", Brown, 3f, false);
        },
        ["map"] = static canvas =>
        {
            canvas.Solid("M6 14L22 8L42 15L58 8V50L42 57L22 50L6 56Z", "#E8FFD0", "#9BD86A", Brown, 5f, false);
            // The creases stand at x = 22 and x = 42, where the outline of the sheet bends; move
            // them together.
            canvas.Path("M22 9V49M42 16V56", Ink.Line("#6E5A8A3A", 3f));
            canvas.Path("M13 42C20 30 28 42 34 32C38 26 44 28 49 22", Ink.Line("#E0553E", 4f));
        },
        ["addfriend"] = static canvas =>
        {
            Bust(canvas, 26f, 26f, "#A8E0FF", "#3F9BE4");
            // Drawn after the bust, which it overlaps at the head, so that the plus keeps its
            // whole outline.
            canvas.Solid("M45 8H53V16H61V24H53V32H45V24H37V16H45Z", "#D8FFA0", "#6CCB3A", "#1F5210", 4f, false);
        },
        ["computer"] = static canvas =>
        {
            // The foot starts at 44, and the case drawn next reaches down to 46 and hides the
            // joint.
            canvas.Solid("M26 44H38V54H46V59H18V54H26Z", White, "#C9D6E4", Night, 4f, false);
            canvas.Solid("M5 10H59V46H5Z", White, "#DDE8F2", Night, 5f, false);
            canvas.Box(11f, 16f, 42f, 24f, 2f, Ink.Blend(16f, 40f, "#9FE2FF", "#7ED25A"));
        },
        ["cloud"] = static canvas => canvas.Solid(
            "M17 50C3 50 2 33 14 31C13 16 32 10 38 22C50 18 55 28 51 33C64 35 61 50 50 50Z", White, "#BFE4FA", Night, 5f, false),
        ["letter"] = static canvas =>
        {
            canvas.Solid("M5 14H59V52H5Z", White, "#FFE9C4", Brown, 5f, false);
            canvas.Path("M7 17L32 37L57 17", Ink.Line(Brown, 4f));
        },
    };

    /// <summary>What stands behind a face: a sky, a sun and two hills, each in a colour of its own.</summary>
    public static IEnumerable<Sprite> Backgrounds()
    {
        foreach (var (name, sky, ground, edge) in ((string, string, string, string)[])
        [
            ("Blue", "#C4EEFF", "#3A9BE8", "#1B5C96"), ("Green", "#E2FBC0", "#5DBB38", "#2C6A1C"), ("Pink", "#FFE4EE", "#F2709F", "#9C2F5C"),
            ("Gold", "#FFF6C8", "#FFB22E", "#93590E"), ("Purple", "#F0DFFF", "#9558DE", "#562A92"),
        ])
        {
            // The loop makes new variables in each round, so the delegate keeps its own palette
            // however late it is called.
            yield return VectorArt.Sprite(
                $"avatar/back/{name}", 120f, 120f, canvas => Background(canvas, sky, ground, edge), bleed: new Insets(4f, 8f, 4f, 3f));
        }
    }

    private static void Background(SKCanvas canvas, string sky, string ground, string edge)
    {
        canvas.SoftShadow(0f, 0f, 120f, 120f, 30f, 3f, 4f, 90);
        // Three boxes inside one another: an edge 3 wide, a light frame 6 wide, then the sky. The
        // radii shrink by the same steps, 30, 27 and 21, which keeps the frame even around the
        // corners.
        canvas.Box(0f, 0f, 120f, 120f, 30f, Ink.Fill(edge));
        canvas.Box(3f, 3f, 114f, 114f, 27f, Ink.Fill("#FFFDF6"));
        canvas.Box(9f, 9f, 102f, 102f, 21f, Ink.Blend(9f, 111f, sky, ground));
        canvas.Save();
        // The same box as the sky. Without this clip the hills would run over the frame and out of
        // the picture, as they reach down to 148 and 152.
        using (var inside = new SKRoundRect(new SKRect(9f, 9f, 111f, 111f), 21f)) canvas.ClipRoundRect(inside, antialias: true);
        canvas.Oval(92f, 26f, 15f, 15f, Ink.Fill("#90FFFFFF"));
        // The hills are translucent white, so they take their tint from the palette beneath.
        canvas.Oval(28f, 112f, 62f, 36f, Ink.Fill("#38FFFFFF"));
        canvas.Oval(98f, 118f, 52f, 34f, Ink.Fill("#38FFFFFF"));
        canvas.Restore();
    }

    private static void Bust(SKCanvas canvas, float x, float y, string top, string bottom)
    {
        // The point (x, y) is the middle of the head. The shoulders reach 18 to either side and
        // end at y + 30; their curve peaks at y + 13.5, just where the edge of the head ends. With
        // the outline, x has to lie between 20.5 and 43.5 and y at most at 31.5 to stay within 64
        // units.
        canvas.Solid(FormattableString.Invariant($"M{x - 18f} {y + 30f}C{x - 18f} {y + 8f} {x + 18f} {y + 8f} {x + 18f} {y + 30f}Z"), top, bottom, Night, 5f, false);
        canvas.Ball(x, y, 10.5f, 11f, "#FFE6CC", "#F5C49A", Night);
    }
}
