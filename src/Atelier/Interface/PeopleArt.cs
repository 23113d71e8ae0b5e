/*
 * Maps a name to a routine that paints a mood, a person or a related sign on the canvas it is
 * given, on a square of about 64 units with y growing downwards. Moods start with Head and the
 * male and female signs with Badge, which lay down a coloured ground and a highlight; the face or
 * symbol then goes on top, so these helpers must be called first. The two baby signs are one
 * drawing, Pacifier, in different colours.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Moods of guests, and signs for who somebody is.</summary>
internal static class PeopleArt
{
    private const string Dark = "#5A2E08";

    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["happy"] = static canvas =>
        {
            Head(canvas, "#FFF08A", "#FFC13A", Dark);
            // The eyes' control points lie at 23, above their ends at 28, so the eyes arch
            // upwards; in the tired face they lie below the ends and the lids sag.
            canvas.Path("M18 28C20 23 26 23 28 28M36 28C38 23 44 23 46 28", Ink.Line(Dark, 3.6f));
            // Both control points at 52 pull the mouth down to (36 + 3 * 52 + 3 * 52 + 36) / 8 =
            // 48, a grin. The angry mouth bends the other way, from 46 up to 40.
            canvas.Path("M18 36C20 52 44 52 46 36Z", Ink.Fill(Dark));
            canvas.Path("M24 45C28 41 36 41 40 45C36 49 28 49 24 45Z", Ink.Fill("#FF7A6B"));
            Blush(canvas);
        },
        ["tired"] = static canvas =>
        {
            Head(canvas, "#E4DCFF", "#A99AE0", "#3D2A6B");
            canvas.Path("M17 30C20 33 26 33 28 30M36 30C38 33 44 33 47 30", Ink.Line("#3D2A6B", 3.6f));
            canvas.Ball(32f, 43f, 5f, 6f, "#6B4A9A", "#6B4A9A", "#3D2A6B", 1.5f);
            // A white stroke 7 wide under one of 3.4 leaves a halo of 1.8 on each side, which sets
            // the zigzag off where it overlaps the head.
            canvas.Path("M45 6H56L46 17H57", Ink.Line("#FFFFFF", 7f));
            canvas.Path("M45 6H56L46 17H57", Ink.Line("#5C3FA8", 3.4f));
        },
        ["angry"] = static canvas =>
        {
            Head(canvas, "#FF9A7A", "#E2463A", "#6B1512");
            Eyes(canvas, "#4A0E0C", 31f);
            canvas.Path("M15 21L28 27M49 21L36 27", Ink.Line("#4A0E0C", 4.4f));
            canvas.Path("M21 46C25 38 39 38 43 46", Ink.Line("#4A0E0C", 4.2f));
        },
        ["nauseous"] = static canvas =>
        {
            Head(canvas, "#D8F59A", "#7CC24A", "#1F4A14");
            canvas.Path("M17 25L27 30L17 33M47 25L37 30L47 33", Ink.Line("#1F4A14", 3.6f));
            canvas.Path("M18 44C22 39 26 39 29 43C32 47 37 47 40 43C42 40 45 40 47 42", Ink.Line("#1F4A14", 4f));
        },
        ["male"] = static canvas =>
        {
            Badge(canvas, "#8FE0FF", "#2E8FE0", "#0E3E70");
            canvas.Path("M34 30L46 18M36 17H47V28", Ink.Line("#FFFFFF", 5f));
            canvas.Oval(27f, 37f, 9.5f, 9.5f, Ink.Line("#FFFFFF", 5f));
        },
        ["female"] = static canvas =>
        {
            Badge(canvas, "#FFC2DD", "#EE5A9C", "#7A1A4C");
            // The stem starts at 36, inside the ring's stroke, which reaches 25 + 9.5 + 2.5 = 37,
            // so the two join without a gap.
            canvas.Path("M32 36V52M24.5 45H39.5", Ink.Line("#FFFFFF", 5f));
            canvas.Oval(32f, 25f, 9.5f, 9.5f, Ink.Line("#FFFFFF", 5f));
        },
        ["babymale"] = static canvas => Pacifier(canvas, "#8FE0FF", "#2E8FE0", "#0E3E70"),
        ["babyfemale"] = static canvas => Pacifier(canvas, "#FFC2DD", "#EE5A9C", "#7A1A4C"),
        ["person"] = static canvas =>
        {
            canvas.Solid("M8 58C8 42 20 37 32 37C44 37 56 42 56 58Z", "#8FE0FF", "#2E8FD8", "#0E3E70");
            canvas.Ball(32f, 21f, 14f, 15f, "#FFE0BD", "#F2B78A", "#0E3E70");
        },
        ["people"] = static canvas =>
        {
            // The rear figure goes first: the front body reaches 41 and so covers part of the rear
            // one, which starts at 30.
            canvas.Solid("M30 54C30 42 38 38 46 38C54 38 62 42 62 54Z", "#FFC2DD", "#EE5A9C", "#7A1A4C", 5f, false);
            canvas.Ball(46f, 27f, 9.5f, 10f, "#FFE0BD", "#F2B78A", "#7A1A4C");
            canvas.Solid("M3 58C3 44 12 39 22 39C32 39 41 44 41 58Z", "#8FE0FF", "#2E8FD8", "#0E3E70", 5f, false);
            canvas.Ball(22f, 24f, 11.5f, 12.5f, "#FFE0BD", "#F2B78A", "#0E3E70");
        },
        ["like"] = static canvas =>
        {
            canvas.Solid(
                "M22 29L33 7C40 6 42 12 40 18L38 25H53C58 25 60 30 57 34C60 37 59 42 55 43C57 47 55 51 51 51C51 55 48 57 45 57H30C27 57 24 55 22 53Z",
                "#FFF0C0", "#FFC13A", Dark, 5f, false);
            canvas.Solid("M6 28H20V58H6Z", "#8FE0FF", "#2E8FD8", "#0E3E70", 5f, false);
        },
        ["heart"] = static canvas => canvas.Solid(
            "M32 56C8 40 4 26 8 17C13 6 27 7 32 18C37 7 51 6 56 17C60 26 56 40 32 56Z", "#FF9FAE", "#E8304A", "#7A1020"),
        ["pair"] = static canvas =>
        {
            canvas.Solid("M24 50C6 38 3 27 6 20C10 12 20 13 24 21C28 13 38 12 42 20C45 27 42 38 24 50Z", "#8FE0FF", "#2E8FE0", "#0E3E70", 5f);
            canvas.Solid("M42 58C28 48 25 40 27 34C30 28 38 29 42 36C46 29 54 28 57 34C59 40 56 48 42 58Z", "#FFC2DD", "#EE5A9C", "#7A1A4C", 5f);
        },
        ["noanimal"] = static canvas =>
        {
            foreach (var (x, y, across, along) in ((float, float, float, float)[])
                     [(32f, 42f, 13f, 10.5f), (13f, 29f, 5f, 7f), (51f, 29f, 5f, 7f), (24f, 17f, 5.3f, 7.4f), (40f, 17f, 5.3f, 7.4f)])
                canvas.Ball(x, y, across, along, "#E6DDD2", "#B9ADA0", "#6B6058", 2.6f);
            // The white stroke shows (11 - 6) / 2 = 2.5 units on each side of the red one and
            // separates it from the paw.
            canvas.Path("M9 55L55 9", Ink.Line("#FFFFFF", 11f));
            canvas.Path("M9 55L55 9", Ink.Line("#E2463A", 6f));
        },
    };

    private static void Head(SKCanvas canvas, string top, string bottom, string edge)
    {
        canvas.Ball(32f, 33f, 25f, 25f, top, bottom, edge, 3.4f);
        canvas.Oval(26f, 16f, 11f, 4.6f, Ink.Fill("#80FFFFFF"));
    }

    private static void Badge(SKCanvas canvas, string top, string bottom, string edge)
    {
        canvas.Ball(32f, 32f, 25.5f, 25.5f, top, bottom, edge, 3.4f);
        canvas.Oval(24f, 15f, 10f, 4f, Ink.Fill("#70FFFFFF"));
    }

    private static void Eyes(SKCanvas canvas, string color, float y)
    {
        canvas.Oval(23.5f, y, 3.2f, 4f, Ink.Fill(color));
        canvas.Oval(40.5f, y, 3.2f, 4f, Ink.Fill(color));
    }

    private static void Blush(SKCanvas canvas)
    {
        canvas.Oval(14f, 37f, 4f, 2.8f, Ink.Fill("#90FF7A4A"));
        canvas.Oval(50f, 37f, 4f, 2.8f, Ink.Fill("#90FF7A4A"));
    }

    private static void Pacifier(SKCanvas canvas, string top, string bottom, string edge)
    {
        // The parts below are laid out upright and turned together by 35 degrees about 32, 32.
        // Save and Restore keep the turn from reaching what is painted next.
        canvas.Save();
        canvas.RotateDegrees(-35f, 32f, 32f);
        canvas.Oval(32f, 52f, 8f, 7f, Ink.Line(edge, 8.5f));
        canvas.Oval(32f, 52f, 8f, 7f, Ink.Line("#FFF3D9", 4f));
        canvas.Solid("M25 30V16C25 5 39 5 39 16V30Z", "#FFF3D0", "#F2C98A", edge, 5f, false);
        // The shield follows ring and teat because it hides the inner ends of both: it reaches
        // from about 27 to 46, while the teat ends at 30 and the ring begins at 45.
        canvas.Solid("M8 34C8 26 18 27 32 27C46 27 56 26 56 34C56 45 45 46 32 46C19 46 8 45 8 34Z", top, bottom, edge, 5f);
        canvas.Oval(32f, 36.5f, 5f, 4.5f, Ink.Fill("#FFFFFF"));
        canvas.Restore();
    }
}
