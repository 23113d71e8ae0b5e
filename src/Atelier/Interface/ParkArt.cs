/*
 * Maps a name to a routine that paints one small park picture on the canvas it is given. The
 * static lambdas capture nothing, so a picture depends only on that canvas, and its numbers are
 * laid out on a square of about 64 units with y growing downwards. Each routine works from back to
 * front: later shapes cover the ends and seams of earlier ones, so the order of calls is part of
 * the drawing. Some rims come from a dark shape with a smaller or thinner light one painted over
 * it.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What stands in a park and what it offers, as small pictures.</summary>
internal static class ParkArt
{
    private const string Wood = "#4A2B14";
    private const string Steel = "#24384E";

    /// <summary>
    /// Keys are matched exactly, case included, and reading an unknown one through the indexer
    /// throws KeyNotFoundException. The entries are set by index, so a key written twice compiles
    /// and the later picture replaces the earlier. Readonly protects the reference only; the
    /// dictionary can still be changed.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["food"] = static canvas =>
        {
            canvas.Solid("M8 30C8 16 20 9 32 9C44 9 56 16 56 30Z", "#FFD08A", "#E5913A", Wood);
            canvas.Solid("M7 46H57C57 53 53 57 47 57H17C11 57 7 53 7 46Z", "#FFC57A", "#D9822E", Wood, 5f, false);
            canvas.Box(5f, 36f, 54f, 11f, 5f, Ink.Fill(Wood));
            canvas.Box(7.5f, 38f, 49f, 7f, 3.5f, Ink.Fill("#A8552E"));
            canvas.Rod("M6 33C12 29 16 37 22 33C28 29 32 37 38 33C44 29 50 37 58 32", Wood, "#7CD44A", 5f);
            foreach (var (x, y) in ((float, float)[])[(22f, 19f), (33f, 15f), (43f, 20f)]) canvas.Oval(x, y, 2.6f, 1.6f, Ink.Fill("#FFF6DC"));
        },
        ["drink"] = static canvas =>
        {
            canvas.Rod("M34 20L40 5L50 5", Wood, "#FF7A6B", 4f);
            canvas.Solid("M13 20H51L46 59H18Z", "#FFFFFF", "#FFD9B0", Wood, 5f, false);
            // The corners follow the cup's slanted sides. The left side runs from 13 at y 20 to 18
            // at y 59, so at y 33 it stands at 13 + 5 * 13 / 39 = 14.7. If the cup's outline
            // changes, these four corners must be worked out again.
            canvas.Path("M14.7 33H49.3L47.6 47H16.4Z", Ink.Blend(33f, 47f, "#FF9A5A", "#F0642E"));
            canvas.Box(9f, 15f, 46f, 9f, 4f, Ink.Fill(Wood));
            canvas.Box(11.5f, 17f, 41f, 5f, 2.5f, Ink.Fill("#FFF3D9"));
        },
        ["toilet"] = static canvas =>
        {
            canvas.Solid("M30 12H46C56 12 58 24 58 32C58 34 56 36 54 36V54L48 50L42 55L36 50L30 54Z", "#FFFFFF", "#DDEBF5", Steel, 5f, false);
            canvas.Oval(24f, 32f, 18f, 22f, Ink.Fill(Steel));
            // The blend spans the oval's own height, 32 - 19 to 32 + 19, so its two colours fall
            // on the top and bottom edges. The dark oval beneath is 3 units larger each way and
            // shows as the rim.
            canvas.Oval(24f, 32f, 15f, 19f, Ink.Blend(13f, 51f, "#FFFFFF", "#D4E6F2"));
            canvas.Oval(24f, 32f, 6.5f, 8.5f, Ink.Fill(Steel));
            canvas.Oval(24f, 32f, 4f, 6f, Ink.Fill("#C79A62"));
        },
        ["firstaid"] = static canvas =>
        {
            canvas.Rod("M23 18V12H41V18", "#7A1F14", "#FFD9CF", 4f, 2.5f);
            canvas.Solid("M11 18H53C56 18 58 20 58 23V51C58 54 56 56 53 56H11C8 56 6 54 6 51V23C6 20 8 18 11 18Z", "#FF8A7A", "#DE3B30", "#6B1512", 5f, false);
            canvas.Path("M28 25H36V33H44V41H36V49H28V41H20V33H28Z", Ink.Fill("#FFFFFF"));
        },
        ["trash"] = static canvas =>
        {
            canvas.Solid("M13 22H51L47 59H17Z", "#BDE88A", "#5AA63A", "#1F4A14", 5f, false);
            canvas.Path("M24 30L26 51M32 30V51M40 30L38 51", Ink.Line("#2F7A22", 3.4f));
            canvas.Solid("M8 15H56V22H8Z", "#D8F5A8", "#7CC24A", "#1F4A14", 5f, false);
            canvas.Path("M25 13C25 6 39 6 39 13", Ink.Line("#1F4A14", 5f));
        },
        ["bench"] = static canvas =>
        {
            canvas.Path("M15 40V58M49 40V58M13 14V40M51 14V40", Ink.Line(Steel, 7f));
            // Planks are 11 high and 12 apart, which leaves a gap of 1 where the posts show
            // through. The last ends at 37 + 11 = 48, so the legs stay visible down to 58.
            foreach (var y in (float[])[13f, 25f, 37f])
            {
                canvas.Box(3f, y, 58f, 11f, 4f, Ink.Fill(Wood));
                canvas.Box(5.5f, y + 2.2f, 53f, 6.6f, 2.5f, Ink.Blend(y, y + 11f, "#FFC57A", "#C97A35"));
            }
        },
        ["lantern"] = static canvas =>
        {
            // The glow has alpha 66, about 40 percent, and must lie beneath the lamp, or it would
            // tint the glass and frame.
            canvas.Oval(32f, 22f, 22f, 20f, Ink.Fill("#66FFE98A"));
            canvas.Path("M32 40V56M22 59H42", Ink.Line(Steel, 7f));
            canvas.Solid("M20 14H44L40 40H24Z", "#FFF9D0", "#FFC52E", Steel, 5f, false);
            canvas.Solid("M17 14C20 6 28 5 32 3C36 5 44 6 47 14Z", "#7A8CA6", "#465A74", Steel, 5f, false);
        },
        ["fountain"] = static canvas =>
        {
            // The wide dark pass finishes before the narrow light one starts, leaving a rim of (8
            // - 4.4) / 2 = 1.8. Painting jet by jet instead would let dark strokes cut across
            // light ones where the jets meet.
            foreach (var (color, width) in ((string, float)[])[("#0E5A90", 8f), ("#A8ECFF", 4.4f)])
                canvas.Path("M32 36V10M32 12C24 6 16 12 14 26M32 12C40 6 48 12 50 26", Ink.Line(color, width));
            canvas.Solid("M5 36H59C58 50 48 58 32 58C16 58 6 50 5 36Z", "#F6EFE4", "#BFAE9A", "#5C4A3A", 5f, false);
            canvas.Path("M9 38H55C54 42 50 44 46 44H18C14 44 10 42 9 38Z", Ink.Fill("#5CC4F2"));
        },
        ["statue"] = static canvas =>
        {
            canvas.Solid("M14 46H50V58H14Z", "#F6EFE4", "#BFAE9A", "#5C4A3A", 5f, false);
            canvas.Solid("M20 46C18 34 20 26 24 20C20 14 22 6 27 5L30 10H35L38 5C43 7 44 14 41 20C46 26 46 36 44 46Z", "#E8EEF5", "#9AA8B8", "#3A4656");
            canvas.Oval(28.5f, 17f, 1.8f, 2.4f, Ink.Fill("#3A4656"));
            canvas.Oval(36.5f, 17f, 1.8f, 2.4f, Ink.Fill("#3A4656"));
        },
        ["plaza"] = static canvas =>
        {
            canvas.Solid("M32 8L60 32L32 56L4 32Z", "#FFF0D2", "#E5C08A", Wood, 5f, false);
            canvas.Path("M18 20L46 44M46 20L18 44M32 8V56M4 32H60", Ink.Line("#C79A62", 2.6f));
            canvas.Solid("M32 22L44 32L32 42L20 32Z", "#8FE0D8", "#35B5AC", "#14605A", 3f, false);
        },
        ["signpost"] = static canvas =>
        {
            canvas.Rod("M32 8V60", Wood, "#B87333", 4f, 2.5f);
            canvas.Solid("M14 10H48L58 18L48 26H14Z", "#FFD08A", "#D98C3E", Wood, 5f, false);
            canvas.Solid("M50 30H18L8 38L18 46H50Z", "#FFE2B0", "#E5A45A", Wood, 5f, false);
        },
        ["shop"] = static canvas =>
        {
            canvas.Solid("M10 26H54V58H10Z", "#FFF6E3", "#F2D6A8", Wood, 5f, false);
            canvas.Solid("M34 36H47V58H34Z", "#C98A52", "#8F5A38", Wood, 3.5f, false);
            canvas.Solid("M16 36H28V47H16Z", "#BDF0FF", "#5CC4F2", Wood, 3.5f, false);
            canvas.Solid("M8 8H56L61 24C61 31 50 32 48 26C46 32 35 32 32 26C29 32 18 32 16 26C14 32 3 31 3 24Z", "#FF8A7A", "#E2463A", "#6B1512", 5f, false);
            canvas.Path("M19 9H29L27 26C25 31 18 31 16 26ZM40 9H49L54 24C53 31 50 31 48 26Z", Ink.Fill("#FFF6E3"));
        },
        ["attraction"] = static canvas =>
        {
            canvas.Rod("M32 32L18 59M32 32L46 59", Steel, "#D6E2EE", 3f);
            canvas.Oval(32f, 29f, 21f, 21f, Ink.Line(Steel, 8f));
            canvas.Oval(32f, 29f, 21f, 21f, Ink.Line("#FFC52E", 4f));
            canvas.Path("M11 29H53M32 8V50M17 14L47 44M47 14L17 44", Ink.Line(Steel, 2.4f));
            // Four colours over eight cabins: i and i + 4 share one, so cabins opposite each other
            // match.
            string[] colors = ["#F26B5B", "#5CC4F2", "#7CD44A", "#C07AF0"];
            for (var i = 0; i < 8; i++)
            {
                // Steps of 45 degrees round the rim, whose centre is 32, 29 and radius 21. i = 0
                // gives 53, 29 and i = 1 about 46.8, 43.8, next to the end of a diagonal spoke at
                // 47, 44. Moving the wheel means changing rim, spokes and this line together.
                var (x, y) = (32f + 21f * MathF.Cos(i * MathF.PI / 4f), 29f + 21f * MathF.Sin(i * MathF.PI / 4f));
                canvas.Oval(x, y, 6f, 6f, Ink.Fill(Steel));
                canvas.Oval(x, y, 4f, 4f, Ink.Fill(colors[i % colors.Length]));
            }
        },
        ["coaster"] = static canvas =>
        {
            canvas.Path("M12 44V59M26 26V59M40 38V59M54 30V59", Ink.Line(Steel, 4f));
            foreach (var (color, width) in ((string, float)[])[("#6B1512", 10f), ("#FF7A6B", 5f)])
                canvas.Path("M4 48C16 48 16 20 28 20C38 20 38 38 46 38C52 38 54 32 60 28", Ink.Line(color, width));
            // The tilt belongs to the car and its riders alone. Restore must undo it, or whatever
            // is painted next on this canvas would be tilted too.
            canvas.Save();
            canvas.RotateDegrees(-6f, 27f, 12f);
            foreach (var x in (float[])[23f, 33f]) canvas.Ball(x, 5f, 3.6f, 3.8f, "#FFE0BD", "#F2B78A", "#0E3E70", 2f);
            canvas.Solid("M12 9C12 7 14 6 16 7L20 9H40C43 9 44 12 42 15C40 18 38 18 36 18H17C13 18 12 15 12 9Z", "#8FE0FF", "#2E8FD8", "#0E3E70", 4.5f, false);
            canvas.Restore();
        },
        ["habitat"] = static canvas =>
        {
            foreach (var (x, y, across, along) in ((float, float, float, float)[])
                     [(32f, 29f, 10f, 8f), (18.5f, 19f, 4f, 5.5f), (45.5f, 19f, 4f, 5.5f), (26.5f, 11f, 4.2f, 5.8f), (37.5f, 11f, 4.2f, 5.8f)])
            {
                // Each pad brings its own dark rim, so a later rim can cut into an earlier pad.
                // The fit is exact at the top: the right toe's rim starts at 37.5 - 4.2 - 2.6 =
                // 30.7, where the left toe's light part ends at 26.5 + 4.2.
                canvas.Oval(x, y, across + 2.6f, along + 2.6f, Ink.Fill("#1F5A14"));
                canvas.Oval(x, y, across, along, Ink.Blend(y - along, y + along, "#B4F06A", "#5CBF34"));
            }

            canvas.Rod("M4 44H60M4 54H60", Wood, "#FFC57A", 3.6f);
            foreach (var x in (float[])[10f, 25f, 40f, 55f])
                canvas.Solid(FormattableString.Invariant($"M{x - 4f} 61V41L{x} 36L{x + 4f} 41V61Z"), "#FFD08A", "#C97A35", Wood, 4f, false);
        },
        ["power"] = static canvas =>
        {
            canvas.Path("M32 44V60M22 4V18M42 4V18", Ink.Line(Steel, 8f));
            canvas.Path("M32 46V59", Ink.Line("#93A6B8", 3.6f));
            canvas.Path("M22 6V18M42 6V18", Ink.Line("#F4F8FC", 3.6f));
            canvas.Solid("M12 18H52V28C52 40 44 46 32 46C20 46 12 40 12 28Z", "#FFF08A", "#FFB021", "#7A4205", 5f, false);
            canvas.Path("M35 21L25 33H32L29 42L40 30H33Z", Ink.Fill("#7A4205"));
        },
        ["keeper"] = static canvas =>
        {
            canvas.Solid("M16 34C14 18 22 8 32 8C42 8 50 18 48 34Z", "#D6E8A0", "#8AA84A", "#3A4A14");
            canvas.Solid("M4 36C10 30 22 32 32 32C42 32 54 30 60 36C58 46 46 48 32 48C18 48 6 46 4 36Z", "#C8DC8C", "#7A983E", "#3A4A14", 5f, false);
            canvas.Path("M16 31C26 34 38 34 48 31", Ink.Line("#5B3216", 5f));
        },
        ["range"] = static canvas =>
        {
            // Both dark rings come before both light ones, so no dark stroke can cover a light
            // one. The factor 0.72 flattens the circles: 28 across becomes 20.16 down.
            foreach (var (across, color) in ((float, string)[])[(28f, "#0E3E70"), (18f, "#0E3E70")]) canvas.Oval(32f, 34f, across, across * 0.72f, Ink.Line(color, 8f));
            foreach (var (across, color) in ((float, string)[])[(28f, "#6FD6FF"), (18f, "#BDF0FF")]) canvas.Oval(32f, 34f, across, across * 0.72f, Ink.Line(color, 4f));
            canvas.Oval(32f, 34f, 8f, 6.4f, Ink.Fill("#0E3E70"));
            canvas.Oval(32f, 34f, 5.4f, 4f, Ink.Fill("#FFE062"));
        },
        ["show"] = static canvas =>
        {
            // The beam fades from alpha E0 at the lamp to 30 at the ground, and goes first so that
            // the lamp covers its narrow end.
            canvas.Path("M20 26L4 60H60L38 22Z", Ink.Blend(22f, 60f, "#E0FFF0A0", "#30FFF0A0"));
            canvas.Save();
            canvas.RotateDegrees(-28f, 30f, 18f);
            canvas.Solid("M16 8H44V28H16Z", "#C58AFF", "#7A3CD0", "#3D1A6B", 5f, false);
            canvas.Solid("M13 26H47V33H13Z", "#FFF8D0", "#FFD23F", "#3D1A6B", 4f, false);
            canvas.Restore();
            // Painted after Restore, so the star is not turned with the lamp.
            canvas.Path(Ink.Star(36f, 48f, 9f, 0.5f), Ink.Fill("#FFB021"));
        },
        ["wateringcan"] = static canvas =>
        {
            canvas.Rod("M22 26C22 10 44 10 44 26", "#0E3E70", "#8FE0FF", 4.4f);
            canvas.Solid("M16 24H48V56H18ZM16 44L5 26L12 22L18 32Z", "#8FE0FF", "#2E8FD8", "#0E3E70", 5f, false);
            canvas.Rod("M48 32C60 30 60 48 48 48", "#0E3E70", "#6FC4F0", 3.6f);
            foreach (var (x, y) in ((float, float)[])[(4f, 36f), (9f, 43f), (3f, 48f)]) canvas.Oval(x + 1f, y, 2.2f, 3.2f, Ink.Fill("#3BA8E6"));
        },
        ["hut"] = static canvas =>
        {
            canvas.Solid("M10 32L32 13L54 32V58H10Z", "#FFD79A", "#D18B45", Wood, 5f, false);
            canvas.Solid("M20 58V46C20 34 44 34 44 46V58Z", "#6B3F1D", "#4A2B14", Wood, 3f, false);
            // The wall's peak at 13 lies above the roof's inner edge at 16, so no gap opens
            // beneath the ridge.
            canvas.Solid("M32 6L62 32H52L32 16L12 32H2Z", "#FF9A70", "#D9502E", "#6B1512", 5f, false);
            canvas.Path("M37 47H43L37 53H43", Ink.Line("#FFF3D9", 2.6f));
        },
        ["toy"] = static canvas =>
        {
            canvas.Oval(32f, 32f, 28f, 28f, Ink.Fill("#6B1512"));
            canvas.Oval(32f, 32f, 24.5f, 24.5f, Ink.Blend(8f, 56f, "#FF9180", "#E2463A"));
            // The band's corners lie on the rim of the lighter disc: 9.5, 22 is about 24.6 from
            // the centre, against a radius of 24.5.
            canvas.Path("M9.5 22C20 30 44 30 54.5 22C57 28 57 36 54.5 42C44 34 20 34 9.5 42C7 36 7 28 9.5 22Z", Ink.Fill("#FFF3D9"));
            canvas.Path(Ink.Star(32f, 31.5f, 8f, 0.5f), Ink.Fill("#FFB021"));
            canvas.Oval(22f, 16f, 7f, 3.6f, Ink.Fill("#80FFFFFF"));
        },
        ["foodtray"] = static canvas =>
        {
            canvas.Solid("M20 28C18 18 26 14 30 20C32 12 42 12 42 20C50 16 52 24 48 30Z", "#FFB45A", "#E0641E", "#7A3405", 5f, false);
            canvas.Solid("M4 30H60L52 56H12Z", "#8FE0FF", "#2E8FD8", "#0E3E70", 5f, false);
            canvas.Oval(32f, 46f, 5f, 4f, Ink.Fill("#FFFFFF"));
            foreach (var (x, y) in ((float, float)[])[(25.5f, 41f), (30f, 37.5f), (34.5f, 37.5f), (38.5f, 41f)]) canvas.Oval(x, y, 1.9f, 2.4f, Ink.Fill("#FFFFFF"));
        },
    };
}
