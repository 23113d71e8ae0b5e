/*
 * Draws pictograms for buttons as vector code and hands them out as sprites. Signs ties each key
 * to a delegate that paints on a canvas in coordinates of 64 by 64; the longer drawings are
 * methods of their own. All joins this table with those of other classes and wraps each delegate
 * in a VectorArt sprite, so building the table paints nothing. Inside a drawing, order is depth: a
 * later call covers an earlier one, which is why a wide dark shape comes first and a narrower
 * light one leaves a rim of it.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>White signs for buttons, each in a box of 64.</summary>
internal static class SignArt
{
    private const string Brown = "#5A2E08";
    private const string White = "#FFFFFF";

    /// <summary>
    /// The key becomes the end of the sprite's name. A key written twice in this initializer does
    /// not fail: the later drawing silently replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["close"] = static canvas => canvas.Solid("M16 9L32 25L48 9L55 16L39 32L55 48L48 55L32 39L16 55L9 48L25 32L9 16Z", White, "#FFE3DC", "#7A1A14", 6f, false),
        ["cross"] = static canvas => canvas.Solid("M16 9L32 25L48 9L55 16L39 32L55 48L48 55L32 39L16 55L9 48L25 32L9 16Z", "#FF9180", "#DE3B30", "#6B1512", 6f),
        ["check"] = static canvas => canvas.Solid("M8 34L16 25L27 36L49 12L57 20L27 52Z", White, "#E6FFD0", "#1F5210", 6f, false),
        ["next"] = static canvas => canvas.Solid("M10 25H32V10L56 32L32 54V39H10Z", White, "#E4F4FF", "#0E3E70", 6f, false),
        ["back"] = static canvas => canvas.Solid("M54 25H32V10L8 32L32 54V39H54Z", White, "#E4F4FF", "#0E3E70", 6f, false),
        ["plus"] = static canvas => canvas.Solid("M26 10H38V26H54V38H38V54H26V38H10V26H26Z", White, "#F0FFE0", "#1F5210", 6f, false),
        ["minus"] = static canvas => canvas.Solid("M10 26H54V38H10Z", White, "#F0FFE0", "#1F5210", 6f, false),
        ["turn"] = static canvas =>
        {
            // The arc runs from the lower left through the bottom, right and top, and ends at 26,
            // 15, inside the arrowhead whose tip lies at 10, 17.
            const string bow = "M13 38A20 20 0 1 0 26 15";
            const string head = "M29 3V27L10 17Z";
            // Both dark outlines go down before any white, or the head's outline would cut across
            // the white bow. The rims match: (14 - 8) / 2 and (8 - 2) / 2 both give 3.
            canvas.Path(bow, Ink.Line("#0E3E70", 14f));
            canvas.Path(head, Ink.Line("#0E3E70", 8f));
            canvas.Path(bow, Ink.Line(White, 8f));
            canvas.Path(head, Ink.Line(White, 2f));
            canvas.Path(head, Ink.Fill(White));
        },
        ["move"] = static canvas => canvas.Solid(
            "M32 1L43 15H35.5V28.5H49V21L63 32L49 43V35.5H35.5V49H43L32 63L21 49H28.5V35.5H15V43L1 32L15 21V28.5H28.5V15H21Z", White, "#E4F4FF", "#0E3E70", 4f, false),
        ["info"] = static canvas =>
        {
            canvas.Solid("M20 26H39V51H45V58H19V51H25V33H20Z", White, "#E4F4FF", "#0E3E70", 6f, false);
            // The dark disc comes first; the white one leaves a ring of 9 - 6 = 3 around the dot.
            foreach (var (color, radius) in ((string, float)[])[("#0E3E70", 9f), (White, 6f)]) canvas.Oval(32f, 14f, radius, radius, Ink.Fill(color));
        },
        ["glass"] = static canvas =>
        {
            // The handle is painted before the lens. It starts about 19.8 from the lens's middle,
            // so the disc of radius 21 hides that end.
            foreach (var (color, width) in ((string, float)[])[(Brown, 16f), ("#D18B45", 9f)]) canvas.Path("M40 40L54 54", Ink.Line(color, width));
            canvas.Oval(26f, 26f, 21f, 21f, Ink.Fill(Brown));
            canvas.Oval(26f, 26f, 17f, 17f, Ink.Fill("#FFF3D9"));
            // The blend runs over 26 - 14 to 26 + 14, one unit past the radius of 13 on both
            // sides.
            canvas.Oval(26f, 26f, 13f, 13f, Ink.Blend(12f, 40f, "#D6F4FF", "#7CCBF2"));
            canvas.Path("M17 25C18 19 22 16 27 16", Ink.Line("#FFFFFF", 4f));
        },
        ["gear"] = Gear,
        ["cart"] = Cart,
        ["hammer"] = Hammer,
        ["paw"] = static canvas =>
        {
            // The whole paw is painted twice, first grown by 3.2 in brown, then at its true size
            // in white. Going pad by pad instead could lay one pad's rim over its neighbour.
            foreach (var (color, grown) in ((string, float)[])[(Brown, 3.2f), (White, 0f)])
                foreach (var (x, y, across, along) in ((float, float, float, float)[])
                    [(32f, 42f, 15f, 12f), (12f, 28f, 5.5f, 7.5f), (52f, 28f, 5.5f, 7.5f), (24f, 15f, 5.8f, 8f), (40f, 15f, 5.8f, 8f)])
                    canvas.Oval(x, y, across + grown, along + grown, Ink.Fill(color));
        },
        ["list"] = static canvas =>
        {
            canvas.Solid("M14 6H50V52C50 58 44 60 40 58H20C15 58 14 54 14 50Z", White, "#FFE9C4", Brown, 5f, false);
            canvas.Path("M22 18H42M22 28H42M22 38H34", Ink.Line("#C08A50", 4f));
        },
        ["path"] = static canvas =>
        {
            canvas.Ball(32f, 32f, 26f, 26f, "#C2F07A", "#62BE38", "#1F5210", 3f);
            // A box of 52 with corners of 26 is the same circle as the ball, so the path, drawn
            // from y 4 to y 60, is cut off at the ball's edge.
            canvas.Within(6f, 6f, 52f, 52f, 26f, () =>
            {
                canvas.Solid(
                    "M10 60C12 46 38 44 33 35C30 29 22 27 26 18C28 13 34 10 34 4H41C42 12 35 16 36 21C38 27 50 30 50 40C50 49 42 52 42 60Z",
                    "#FFF3D9", "#EBC48E", Brown, 4f, false);
                canvas.Path("M36 9C34 14 30 17 31 21M35 28C40 32 42 35 41 40M35 47C31 50 28 53 27 57", Ink.Line("#B98350", 3f));
            });
        },
        ["box"] = static canvas =>
        {
            canvas.Solid("M8 20L32 9L56 20V46L32 58L8 46Z", "#FFD79A", "#D18B45", Brown, 5f, false);
            canvas.Path("M8 20L32 31L56 20M32 31V58", Ink.Line(Brown, 3.5f));
            canvas.Path("M19 14L44 26V36", Ink.Line("#FFF3D9", 5f));
        },
        ["globe"] = static canvas =>
        {
            canvas.Oval(32f, 32f, 27f, 27f, Ink.Fill("#0E3E70"));
            canvas.Oval(32f, 32f, 23.5f, 23.5f, Ink.Blend(8f, 56f, "#A6ECFF", "#3BA8E6"));
            canvas.Path(
                "M14 22C22 16 30 18 30 26C30 32 22 32 22 38C22 42 18 42 14 38ZM36 12C46 14 52 22 53 30C48 34 44 28 40 28C36 28 32 18 36 12ZM34 40C40 36 48 40 47 45C44 50 38 54 34 53Z",
                Ink.Fill("#7CCF4E"));
        },
        ["music"] = static canvas => canvas.Solid(
            "M22 12L52 6V42C52 50 38 52 38 44C38 38 46 37 46 38V18L28 22V50C28 58 12 60 12 51C12 44 22 43 22 45Z",
            "#E6BDFF",
            "#A45DE6",
            "#45207A",
            5f),
        ["sound"] = static canvas =>
        {
            canvas.Solid("M6 24H17L32 11V53L17 40H6Z", "#A6ECFF", "#3BA8E6", "#0E3E70", 5f);
            // Both sound waves are one path, so the two dark lines are finished before the light
            // ones go over them.
            foreach (var (color, width) in ((string, float)[])[("#0E3E70", 9f), ("#8FE0FF", 4.5f)])
                canvas.Path("M40 24C44 28 44 36 40 40M47 16C56 24 56 40 47 48", Ink.Line(color, width));
        },
        ["clock"] = static canvas =>
        {
            canvas.Oval(32f, 32f, 27f, 27f, Ink.Fill(Brown));
            canvas.Oval(32f, 32f, 22f, 22f, Ink.Blend(10f, 54f, White, "#FFF0D2"));
            // One line makes both hands: it comes down from 32, 18, bends at the clock's middle
            // and leaves to the lower right.
            canvas.Path("M32 18V32L42 38", Ink.Line("#E8553F", 5f));
        },
        ["lock"] = Lock,
        ["speed"] = static canvas => canvas.Solid("M36 4L12 36H28L24 60L52 26H35Z", "#FFFFFF", "#FFF08A", "#7A4205", 6f, false),
        ["camera"] = static canvas =>
        {
            canvas.Solid("M6 18H19L24 10H40L45 18H58V52H6Z", White, "#E4F4FF", "#0E3E70", 5f, false);
            canvas.Oval(32f, 34f, 12f, 12f, Ink.Fill("#0E3E70"));
            canvas.Oval(32f, 34f, 8f, 8f, Ink.Blend(26f, 42f, "#8FE0FF", "#2E8FD8"));
        },
        ["face"] = static canvas =>
        {
            canvas.Oval(32f, 32f, 27f, 27f, Ink.Fill(Brown));
            canvas.Oval(32f, 32f, 23f, 23f, Ink.Blend(10f, 54f, "#FFE98A", "#FFC13A"));
            canvas.Oval(24f, 28f, 3.2f, 4.4f, Ink.Fill(Brown));
            canvas.Oval(40f, 28f, 3.2f, 4.4f, Ink.Fill(Brown));
            canvas.Path("M21 38C25 47 39 47 43 38", Ink.Line(Brown, 4f));
        },
        ["pencil"] = static canvas =>
        {
            // The body includes the tip and the blunt end. The next two shapes repaint those ends
            // on corners taken from this outline, so move shared points such as 12, 40 in both
            // places.
            canvas.Solid("M8 56L12 40L42 10L54 22L24 52Z", "#FFE062", "#F5A11E", Brown, 5f);
            canvas.Solid("M8 56L12 40L24 52Z", "#FFF3D9", "#EBC48E", Brown, 4f, false);
            canvas.Solid("M38 14L42 10C46 6 58 18 54 22L50 26Z", "#FFA294", "#EE5142", Brown, 4f, false);
        },
        ["upgrade"] = static canvas => canvas.Solid("M32 6L56 32H42V58H22V32H8Z", "#D8FFA0", "#6CCB3A", "#1F5210", 5f),
    };

    /// <summary>
    /// The query is lazy, and each run through it makes new sprites. Keys are not compared between
    /// tables, so they must differ across all of them to give distinct names; "close" becomes
    /// ui/sign/close. The bleed leaves room for lines near the border, as in "move", whose tips lie
    /// at 1 and 63.
    /// </summary>
    public static IEnumerable<Sprite> All() =>
        new[]
            {
                Signs,
                ParkArt.Signs,
                NatureArt.Signs,
                PeopleArt.Signs,
                RewardArt.Signs,
                FamilyArt.Signs,
                FriendArt.Signs,
            }
            .SelectMany(static signs => signs)
            .Select(static sign => VectorArt.Sprite($"ui/sign/{sign.Key}", 64f, 64f, sign.Value, bleed: Insets.All(3f)));

    private static void Gear(SKCanvas canvas)
    {
        canvas.Solid(Ink.Cog(32f, 32f, 20f, 28f, 8), White, "#DCE6F0", "#24405E", 6f, false);
        canvas.Oval(32f, 32f, 10f, 10f, Ink.Fill("#24405E"));
        // Half a unit lower than the dark disc, so the ring is 3.5 thick at the top and 2.5 at the
        // bottom, which makes the hole look deep.
        canvas.Oval(32f, 32.5f, 7f, 7f, Ink.Fill("#3F87C8"));
    }

    private static void Cart(SKCanvas canvas)
    {
        canvas.Path("M6 12H14L22 40H48", Ink.Line(Brown, 12f));
        canvas.Path("M6 12H14L22 40H48", Ink.Line(White, 6f));
        canvas.Solid("M15 17H57L51 38H21Z", White, "#FFE9B8", Brown, 6f, false);
        // The basket has just covered the top of the pole, so this part is painted again. It ends
        // on the same slanted line: 6 down from 14, 12 is 6 × 8 / 28 = 1.7 to the right.
        canvas.Path("M6 12H14L15.7 18", Ink.Line(White, 6f));
        canvas.Path("M27 21L29 34M36 21V34M46 21L43 34", Ink.Line("#D08A30", 2.5f));
        foreach (var x in (float[])[26f, 45f])
        {
            canvas.Oval(x, 51f, 7.5f, 7.5f, Ink.Fill(Brown));
            canvas.Oval(x, 51f, 4f, 4f, Ink.Fill(White));
        }
    }

    private static void Hammer(SKCanvas canvas)
    {
        canvas.Save();
        // Canvas transforms act on points in reverse order: the hammer is first turned around the
        // middle, then shrunk towards 30, 44. Save and Restore keep both from reaching later
        // drawing.
        canvas.Scale(0.94f, 0.94f, 30f, 44f);
        canvas.RotateDegrees(40f, 32f, 32f);
        canvas.Solid("M28 22H37V62H28Z", "#F0A85A", "#B86A24", "#4A2308", 5f, false);
        // The head covers the handle's upper end, which starts at y 22 while the head reaches down
        // to 25.
        canvas.Solid("M12 5H44L54 14V18H44V25H12Z", "#F4F8FC", "#93A6B8", "#24384E", 5f, false);
        canvas.Box(15f, 8f, 26f, 4f, 2f, Ink.Fill("#C0FFFFFF"));
        canvas.Restore();
    }

    private static void Lock(SKCanvas canvas)
    {
        // The shackle comes first because its legs run to y 30, and the body, starting at 28, has
        // to hide their ends.
        foreach (var (color, width) in ((string, float)[])[("#4A2B14", 13f), ("#E4EAF0", 7f)]) canvas.Path("M21 30V21C21 8 43 8 43 21V30", Ink.Line(color, width));
        canvas.Solid("M12 28H52V56H12Z", "#FFE062", "#F09A18", "#4A2B14");
        canvas.Oval(32f, 40f, 4.5f, 4.5f, Ink.Fill("#4A2B14"));
        // The slot is centred under the round hole: 30 + 4 / 2 = 32. It starts at the hole's
        // middle so that no gap shows.
        canvas.Box(30f, 40f, 4f, 9f, 1f, Ink.Fill("#4A2B14"));
    }
}
