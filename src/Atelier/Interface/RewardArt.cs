/*
 * Maps a name to a routine that paints a prize or a task sign on the canvas it is given, on a
 * square of about 64 units with y growing downwards. Shapes go from back to front, so ribbons,
 * poles and cables come before what hides their ends. The medal entries share Medal and differ
 * only in three colours; the two punctuation signs share Letter, which adds the dot; the gift is
 * left to GiftArt. Symbols such as the question mark are strokes, so they need no font.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What is won, and signs for tasks and the days they take.</summary>
internal static class RewardArt
{
    private const string Wood = "#4A2B14";
    private const string Bronze = "#7A4205";

    /// <summary>
    /// The slash in keys such as medal/gold is plain text, not a level: look up the whole string. A
    /// missing key throws when read through the indexer, and since entries are set by index, a
    /// repeated one replaces the earlier.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["trophy"] = static canvas =>
        {
            // The handles' ends, at 16, 14 and 20, 35 on the left, lie under the bowl, which is
            // painted later.
            canvas.Rod("M16 14H7C7 28 12 34 20 35M48 14H57C57 28 52 34 44 35", Bronze, "#FFC13A", 4.4f);
            canvas.Solid("M26 40H38V48H46V58H18V48H26Z", "#FFD95A", "#E8950F", Bronze, 5f, false);
            canvas.Solid("M14 6H50C50 26 46 42 32 42C18 42 14 26 14 6Z", "#FFF3A0", "#FFB424", Bronze);
            canvas.Path(Ink.Star(32f, 21f, 8f, 0.5f), Ink.Fill("#FFFDF0"));
        },
        ["crown"] = static canvas =>
        {
            canvas.Solid("M6 18L19 30L32 9L45 30L58 18L52 48H12Z", "#FFF3A0", "#FFB021", Bronze);
            canvas.Solid("M12 48H52V56H12Z", "#FFD95A", "#E8950F", Bronze, 5f, false);
            // Beads are centred one unit above the spikes' tips: 17 over 18 and 8 over 9.
            foreach (var (x, y, color) in ((float, float, string)[])[(6f, 17f, "#F26B5B"), (32f, 8f, "#5CC4F2"), (58f, 17f, "#7CD44A")])
                canvas.Ball(x, y, 3.6f, 3.6f, "#FFFFFF", color, Bronze, 2f);
            canvas.Ball(32f, 39f, 4.6f, 4.6f, "#FFB2C8", "#E2305A", Bronze, 2f);
        },
        ["medal/bronze"] = static canvas => Medal(canvas, "#FFCBA0", "#C97A45", "#5A2A10"),
        ["medal/silver"] = static canvas => Medal(canvas, "#FFFFFF", "#AEBCCB", "#3A4A5E"),
        ["medal/gold"] = static canvas => Medal(canvas, "#FFF3A0", "#FFB021", Bronze),
        ["medal/variable"] = static canvas => Medal(canvas, "#E4D4FF", "#9A7AE0", "#3D1A6B"),
        ["medal/diamond"] = static canvas => Medal(canvas, "#E4FBFF", "#6FCBF5", "#0E4C78"),
        ["gift"] = static canvas => GiftArt.Small(canvas, "#8FE0FF", "#2E8FE0", "#FF9FC4", "#EE4F7E"),
        ["calendar"] = static canvas =>
        {
            canvas.Solid("M8 14H56V57H8Z", "#FFFFFF", "#FFEFD2", Wood);
            canvas.Path("M8 14H56V26H8Z", Ink.Blend(14f, 26f, "#FF8A7A", "#E2463A"));
            canvas.Rod("M20 7V18M44 7V18", Wood, "#F4F8FC", 3.6f);
            // Four columns 10 apart, two rows 11 apart. i / 4 is integer division and must happen
            // before the float factor: i = 5 gives column 1 and row 1, so the green square stands
            // at 23, 42.
            for (var i = 0; i < 8; i++) canvas.Box(13f + i % 4 * 10f, 31f + i / 4 * 11f, 7f, 7f, 2f, Ink.Fill(i == 5 ? "#5CBF34" : "#E5C79A"));
        },
        ["flame"] = static canvas =>
        {
            canvas.Solid(
                "M34 4C36 16 52 22 52 40C52 52 43 60 32 60C21 60 12 52 12 40C12 32 16 26 21 22C21 28 24 31 27 31C32 24 28 14 34 4Z",
                "#FFC13A", "#F0501E", "#7A1A0C", 5f, false);
            canvas.Path("M33 29C35 37 43 40 43 47C43 53 38 57 32 57C26 57 21 53 21 47C21 42 25 40 27 38C31 39 33 35 33 29Z", Ink.Blend(29f, 57f, "#FFF9C0", "#FFD23F"));
        },
        ["flag"] = static canvas =>
        {
            canvas.Rod("M15 6V59", Wood, "#D9924B", 4f);
            canvas.Solid("M18 9C28 4 38 16 56 9V36C40 43 28 31 18 37Z", "#FF8A7A", "#E2463A", "#6B1512", 5f);
        },
        ["book"] = static canvas =>
        {
            canvas.Solid("M4 14H60V56H4Z", "#C98A52", "#8F5A38", Wood, 5f, false);
            canvas.Solid("M32 16C26 9 14 9 8 11V50C14 48 26 48 32 54C38 48 50 48 56 50V11C50 9 38 9 32 16Z", "#FFFFFF", "#FFEBC8", Wood, 4f, false);
            // The text lines mirror each other about the spine at 32: 14 to 27 on the left answers
            // 50 to 37 on the right.
            canvas.Path(
                "M32 17V52M14 19C19 18 24 19 27 21M14 28C19 27 24 28 27 30M14 37C19 36 24 37 27 39M50 19C45 18 40 19 37 21M50 28C45 27 40 28 37 30",
                Ink.Line("#D0A36B", 2.8f));
        },
        ["alert"] = static canvas =>
        {
            canvas.Solid("M32 6L60 56H4Z", "#FFE98A", "#FFB021", "#7A3405", 8f, false);
            canvas.Path("M32 24V38", Ink.Line("#6B2A05", 6f));
            canvas.Oval(32f, 48f, 3.6f, 3.6f, Ink.Fill("#6B2A05"));
        },
        ["exclamation"] = static canvas => Letter(canvas, "M32 10V36", "#FF8A7A", "#E2281F"),
        ["question"] = static canvas => Letter(canvas, "M22 20C22 8 44 8 43 21C42 29 32 28 32 37", "#8FE0FF", "#2E8FE0"),
        ["wait"] = static canvas =>
        {
            canvas.Solid("M15 8H49C49 22 40 27 36 32C40 37 49 42 49 56H15C15 42 24 37 28 32C24 27 15 22 15 8Z", "#F2FCFF", "#C8E8F8", Wood, 5f, false);
            canvas.Path("M20 17H44C42 23 36 26 32 30C28 26 22 23 20 17ZM32 38C38 42 44 46 45 54H19C20 46 26 42 32 38Z", Ink.Blend(17f, 54f, "#FFD95A", "#F5A11E"));
            // The two caps go last, over the ends of the glass at 8 and 56: y = 4 gives a dark bar
            // from 3 to 13, y = 53 one from 52 to 62.
            foreach (var y in (float[])[4f, 53f])
            {
                canvas.Box(9f, y - 1f, 46f, 10f, 4f, Ink.Fill(Wood));
                canvas.Box(11.5f, y + 1.3f, 41f, 5.4f, 2.6f, Ink.Fill("#D9924B"));
            }
        },
        ["video"] = static canvas =>
        {
            canvas.Solid("M6 24H58V56H6Z", "#7A8CA6", "#3A4A5E", "#1A2434", 5f, false);
            canvas.Solid("M5 14L55 4L58 13L8 24Z", "#FFFFFF", "#DDE6F0", "#1A2434", 5f, false);
            // The stripes follow the slant of the arm, whose upper edge rises by 1 in 5: from 14
            // at x 5 it comes to 14 - 25 / 5 = 9 at x 30, where the second stripe starts.
            canvas.Path("M13 12.5L20 21.5L26 20.2L19 11.3ZM30 9L37 18L43 16.7L36 7.8ZM46 6L52 14.6L57 13.4L52 4.6Z", Ink.Fill("#1A2434"));
            canvas.Solid("M26 31L43 40L26 49Z", "#D8FFA0", "#6CCB3A", "#1F5210", 4f, false);
        },
        ["demolish"] = static canvas =>
        {
            canvas.Solid("M8 58V34L20 24L32 34V58Z", "#FFD79A", "#D18B45", Wood, 5f, false);
            canvas.Path("M20 26L16 38L24 44L18 57", Ink.Line(Wood, 3.4f));
            // The cable ends at 47, 16, inside the ball of radius 12 about 42, 25, which then
            // covers that end.
            canvas.Rod("M62 4L47 16", "#24384E", "#C8D4E0", 3.4f);
            canvas.Ball(42f, 25f, 12f, 12f, "#7A8CA6", "#35455C", "#1A2434", 3f);
            canvas.Oval(38f, 20f, 4f, 2.6f, Ink.Fill("#70FFFFFF"));
        },
        ["land"] = static canvas =>
        {
            canvas.Solid("M32 30L60 44L32 58L4 44Z", "#B4F06A", "#5CBF34", "#1F5A14", 5f, false);
            canvas.Rod("M32 48V24", Wood, "#D9924B", 4f);
            canvas.Solid("M12 5H52V28H12Z", "#FFE2B0", "#E5A45A", Wood, 5f, false);
            canvas.Path("M32 10V23M25.5 16.5H38.5", Ink.Line("#3C8A1C", 5f));
        },
        ["pin"] = static canvas =>
        {
            canvas.Solid("M32 60C20 46 11 36 11 24C11 12 20 4 32 4C44 4 53 12 53 24C53 36 44 46 32 60Z", "#FF9A8A", "#E2362A", "#6B1512");
            canvas.Ball(32f, 24f, 8f, 8f, "#FFFFFF", "#FFE3DC", "#6B1512", 2f);
        },
        ["target"] = static canvas =>
        {
            // Each disc leaves a ring of the larger one beneath it visible, so they must go from
            // radius 26 down to 4.5.
            canvas.Ball(32f, 32f, 26f, 26f, "#FF9180", "#E2463A", "#6B1512", 3f);
            canvas.Oval(32f, 32f, 18f, 18f, Ink.Fill("#FFFFFF"));
            canvas.Oval(32f, 32f, 11f, 11f, Ink.Fill("#E8503F"));
            canvas.Oval(32f, 32f, 4.5f, 4.5f, Ink.Fill("#FFFFFF"));
        },
        ["pencil"] = static canvas =>
        {
            canvas.Solid("M44 6L58 20L22 56L6 59L9 42Z", "#FFE98A", "#F5A11E", Wood, 5f, false);
            // The coloured parts have no edge of their own. They reuse corners of the outline, 44,
            // 6 and 58, 20 for this end and 9, 42 and 22, 56 for the tip, so moving the pencil
            // means moving all these paths.
            canvas.Path("M44 6L58 20L51 27L37 13Z", Ink.Fill("#F27FB0"));
            canvas.Path("M9 42L22 56L6 59Z", Ink.Fill("#FFE2B8"));
            canvas.Path("M7.4 51L13 57.4L6 59Z", Ink.Fill(Wood));
            canvas.Path("M37 13L51 27M16 49L44 21", Ink.Line("#C97A1C", 2.6f));
        },
        ["bell"] = static canvas =>
        {
            // The clapper goes first: its top at 48.5 disappears behind the bell, which ends at
            // 50.
            canvas.Ball(32f, 54f, 6.5f, 5.5f, "#FFC13A", "#D9822E", Bronze);
            canvas.Solid("M32 7C45 7 49 17 49 28C49 40 52 44 58 50H6C12 44 15 40 15 28C15 17 19 7 32 7Z", "#FFF3A0", "#FFB021", Bronze);
            canvas.Ball(32f, 7f, 3.4f, 3.4f, "#FFF3A0", "#FFB021", Bronze);
        },
        ["mail"] = static canvas =>
        {
            canvas.Solid("M5 14H59V52H5Z", "#FFFFFF", "#FFEBC8", Wood, 5f, false);
            canvas.Path("M6 16L32 36L58 16M6 50L24 31M58 50L40 31", Ink.Line("#C79A62", 3.4f));
            // The seal covers the point of the fold at 32, 36.
            canvas.Ball(32f, 36f, 5f, 5f, "#FF9180", "#E2463A", "#6B1512", 2f);
        },
        ["wish"] = static canvas =>
        {
            canvas.Solid("M4 14C4 11 6 10 8 10H56C58 10 60 11 60 14V50C60 53 58 54 56 54H8C6 54 4 53 4 50Z", "#FFFFFF", "#FFE9C4", Wood, 5f, false);
            canvas.Path("M6 14L32 35L58 14", Ink.Line("#D9B27C", 3.4f));
            canvas.Path("M4 28H60V37H4Z", Ink.Blend(28f, 37f, "#FF9FC4", "#EE4F7E"));
            canvas.Ball(32f, 33f, 12f, 12f, "#FF9180", "#D8382C", "#6B1512", 3f);
            canvas.Oval(32f, 36.5f, 5f, 4f, Ink.Fill("#FFE3DC"));
            foreach (var (x, y) in ((float, float)[])[(25.6f, 32f), (29.8f, 27.8f), (34.2f, 27.8f), (38.4f, 32f)]) canvas.Oval(x, y, 1.9f, 2.5f, Ink.Fill("#FFE3DC"));
        },
        ["share"] = static canvas =>
        {
            // The lines stop inside the discs painted next: 18, 32 lies 2 from the disc centre 16,
            // 32, whose radius is 8.
            canvas.Rod("M18 32L46 16M18 32L46 48", "#0E3E70", "#FFFFFF", 4f);
            foreach (var (x, y) in ((float, float)[])[(16f, 32f), (47f, 15f), (47f, 49f)]) canvas.Ball(x, y, 8f, 8f, "#8FE0FF", "#2E8FE0", "#0E3E70", 3f);
        },
        ["boost"] = static canvas =>
        {
            canvas.Solid("M20 42L8 46L12 34L20 27ZM44 42L56 46L52 34L44 27Z", "#FF9180", "#DE3B30", "#6B1512", 5f, false);
            canvas.Solid("M26 48H38L32 62Z", "#FFF08A", "#FF9A1E", "#7A3405", 4f, false);
            canvas.Solid("M32 3C44 12 47 28 42 48H22C17 28 20 12 32 3Z", "#FFFFFF", "#D4DEEA", "#24384E", 5f, false);
            // The red nose starts from the hull's own tip at 32, 3 and lies over it, so only the
            // part down to 16 is coloured.
            canvas.Path("M32 3C37 7 40 11 42 16H22C24 11 27 7 32 3Z", Ink.Fill("#E8503F"));
            canvas.Ball(32f, 27f, 6f, 6f, "#BDF0FF", "#3AA4EE", "#24384E", 2.2f);
        },
        ["discount"] = static canvas =>
        {
            canvas.Solid("M6 30L30 6H54C57 6 58 7 58 10V34L34 58C32 60 30 60 28 58L6 36C4 34 4 32 6 30Z", "#B8F070", "#4DB02E", "#1F5A14", 5f, false);
            canvas.Ball(47f, 17f, 4f, 4f, "#FFFFFF", "#FFF0D2", "#1F5A14", 2f);
            canvas.Path("M22 42L38 26", Ink.Line("#FFFFFF", 4f));
            canvas.Oval(23.5f, 30f, 3.4f, 3.4f, Ink.Line("#FFFFFF", 3.2f));
            canvas.Oval(36.5f, 38.5f, 3.4f, 3.4f, Ink.Line("#FFFFFF", 3.2f));
        },
        ["multiply"] = static canvas =>
        {
            canvas.Ball(32f, 32f, 26f, 26f, "#E4C4FF", "#9557E0", "#3D1A6B", 3f);
            // The cross and the 2 share one path and so one stroke, 5 wide.
            canvas.Path("M14 25L26 39M26 25L14 39M34 26C35 19 48 19 47 27C46 32 38 35 34 41H48", Ink.Line("#FFFFFF", 5f));
        },
    };

    private static void Medal(SKCanvas canvas, string light, string dark, string edge)
    {
        // The ribbons mirror each other about 32, so 12 to 28 becomes 52 to 36. They cross, and
        // the disc, whose top is at 41 - 18 = 23, hides their lower ends at 36.
        canvas.Solid("M12 4H28L38 30L26 36Z", "#8FC8FF", "#2E6FD0", "#0E2E70", 4.5f, false);
        canvas.Solid("M52 4H36L26 30L38 36Z", "#FF9180", "#DE3B30", "#6B1512", 4.5f, false);
        canvas.Ball(32f, 41f, 18f, 18f, light, dark, edge, 3f);
        canvas.Oval(32f, 41f, 13f, 13f, Ink.Line("#50FFFFFF", 2.4f));
        canvas.Path(Ink.Star(32f, 41.5f, 9.5f, 0.5f), Ink.Fill("#FFFDF0"));
    }

    private static void Letter(SKCanvas canvas, string path, string top, string bottom)
    {
        canvas.Ball(32f, 32f, 26f, 26f, top, bottom, "#FFFFFF", 3.4f);
        // The path must leave room for the dot, which starts at 47 - 4.4 = 42.6. The question mark
        // ends at 37 and half the stroke adds at most 3.75, so a gap remains.
        canvas.Path(path, Ink.Line("#FFFFFF", 7.5f));
        canvas.Oval(32f, 47f, 4.4f, 4.4f, Ink.Fill("#FFFFFF"));
    }
}
