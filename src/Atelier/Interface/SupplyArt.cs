/*
 * Holds the drawings for supplies, event items and event points as a table from key to a delegate
 * that paints on a canvas, in coordinates of roughly 64 by 64. Nothing is painted until a caller
 * picks a delegate and passes it a canvas. Most drawings stack parts from back to front, letting a
 * later part hide the raw end of an earlier one, so the order of calls matters. Helmet and Spark
 * hold the shapes that several entries share.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What is used up in the park: tools, care, food, and what goes into a mine and comes out of it.</summary>
internal static class SupplyArt
{
    private const string Wood = "#4A2B14";
    private const string Steel = "#24384E";
    /// <summary>
    /// Light and Dark are the two ends of the metal shading and go together with Steel as the
    /// outline.
    /// </summary>
    private const string Light = "#F4F8FC";
    private const string Dark = "#93A6B8";

    /// <summary>
    /// Lookups are case-sensitive. A key written twice here would replace the earlier drawing
    /// without an error.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> Icons = new()
    {
        // Who builds is known by the helmet; who helps out for a while also by the clock.
        ["Crane"] = static canvas => Helmet(canvas, "#FFE062", "#F5A11E"),
        ["TempCrane"] = static canvas =>
        {
            Helmet(canvas, "#BDE9FF", "#4FA9E8");
            // The clock covers the helmet's lower right and reaches to x 61 and y 60, so it stays
            // inside the box.
            canvas.Ball(48f, 47f, 13f, 13f, "#FFFFFF", "#FFF0D2", Wood, 3f);
            canvas.Path("M48 39V47L54 50", Ink.Line("#E8553F", 4f));
        },
        ["Soap"] = static canvas =>
        {
            canvas.Solid("M10 34C10 26 16 24 24 24H44C52 24 56 28 56 34V44C56 52 50 54 44 54H22C14 54 10 50 10 44Z", "#FFC4DF", "#F07BB0", "#8A2A5C");
            // The bubbles follow the soap because the outer two reach y 25, one unit below its top
            // edge at 24.
            foreach (var (x, y, radius) in ((float, float, float)[])[(20f, 17f, 8f), (35f, 11f, 6f), (47f, 18f, 7f)])
                canvas.Ball(x, y, radius, radius, "#FFFFFF", "#BDE9FF", "#3F7FB8", 2f);
        },
        ["Grease"] = static canvas =>
        {
            // Both rods end inside the can's outline, at 12, 50 and 30, 28, so the can has to be
            // painted after them.
            canvas.Rod("M16 32C2 28 0 50 12 50", "#6B1512", "#DE4B30", 3.6f);
            canvas.Rod("M30 28L52 9", Steel, "#C8D4E0", 5f);
            canvas.Solid("M9 58C7 38 17 24 29 24C41 24 51 38 49 58Z", "#FF9A70", "#DE4B30", "#6B1512");
            canvas.Path("M29 35C34 42 36 45 36 48A7 7 0 0 1 22 48C22 45 24 42 29 35Z", Ink.Fill("#FFE9A8"));
            canvas.Solid("M57 14C62 21 62 27 57 28C52 27 52 21 57 14Z", "#FFE38A", "#E59A1C", "#7A4205", 4f);
        },
        ["Drill"] = static canvas =>
        {
            // The parts go from back to front and overlap a little: the bit starts at x 48 under
            // the chuck, which ends at 49, and the chuck starts at 37 under the body, which ends
            // at 39. The grip's top at y 30 is hidden the same way.
            canvas.Rod("M48 20H60", Steel, "#C8D4E0", 3.4f);
            canvas.Solid("M15 30H30L26 48H11Z", "#5CB8F0", "#2E8FD8", "#0E3E70", 5f, false);
            canvas.Solid("M5 47H33V59H5Z", "#FFE062", "#F5A11E", Wood, 5f, false);
            canvas.Solid("M37 10L49 15V25L37 30Z", Light, Dark, Steel, 5f, false);
            canvas.Solid("M12 7H34C37 7 39 9 39 12V28C39 31 37 33 34 33H12C7 33 5 30 5 25V15C5 10 7 7 12 7Z", "#8FE0FF", "#2E8FD8", "#0E3E70");
            canvas.Path("M12 17H20M12 23H20", Ink.Line("#0E3E70", 3f));
        },
        ["Part"] = static canvas =>
        {
            canvas.Solid(Ink.Cog(32f, 32f, 20f, 29f, 8), "#FFD98A", "#E5962B", "#6B3F10");
            canvas.Oval(32f, 32f, 11f, 11f, Ink.Fill("#6B3F10"));
            // Set half a unit low, so the dark ring is 4 thick above and 3 below.
            canvas.Oval(32f, 32.5f, 7.5f, 7.5f, Ink.Fill("#FFF8EA"));
        },
        ["Bolt"] = static canvas =>
        {
            canvas.Save();
            // Points are turned by 38 degrees first and shrunk afterwards, as the last transform
            // set acts first. The bolt is drawn upright from y -1 to 64, and shrinking makes up
            // for the room it needs when tilted.
            canvas.Scale(0.94f, 0.94f, 30f, 38f);
            canvas.RotateDegrees(38f, 32f, 32f);
            canvas.Solid("M24 18H40V58L32 64L24 58Z", Light, Dark, Steel, 5f, false);
            canvas.Path("M24 33L40 28M24 42L40 37M24 51L40 46", Ink.Line(Steel, 3.2f));
            // The head reaches down to y 22 and covers the shaft's top, which starts at 18.
            canvas.Solid("M18 -1H46L50 5V18L46 22H18L14 18V5Z", Light, Dark, Steel, 5f, false);
            canvas.Path("M25 0V21M39 0V21", Ink.Line("#708498", 2.6f));
            canvas.Restore();
        },
        ["Shovel"] = static canvas =>
        {
            canvas.Rod("M46 10L28 34", Wood, "#D9924B", 6.5f, 2.75f);
            canvas.Rod("M38 5L54 16", Wood, "#E8553F", 6f, 2.5f);
            // The blade comes last to cover the shaft's end at 28, 34, which lies right at the
            // blade's upper edge.
            canvas.Solid("M18 28L38 42C36 56 20 62 8 58C5 46 8 34 18 28Z", Light, Dark, Steel);
        },
        ["Water"] = static canvas => canvas.Solid("M32 5C44 22 52 31 52 42C52 54 43 60 32 60C21 60 12 54 12 42C12 31 20 22 32 5Z", "#B4F0FF", "#2E9CEE", "#0E3E70"),
        ["Broom"] = static canvas =>
        {
            canvas.Rod("M56 5L34 30", Wood, "#D9924B", 5.5f, 2.5f);
            canvas.Solid("M25 24L42 38L34 56C25 62 9 55 3 43Z", "#FFE08A", "#E59A2B", "#7A4205", 5f, false);
            canvas.Path("M17 41L12 47M25 46L20 54M33 49L30 57", Ink.Line("#B06E18", 3f));
            canvas.Path("M23 28L39 41", Ink.Line("#DE3B30", 4.5f));
        },
        ["Vegetable"] = static canvas =>
        {
            canvas.Rod("M38 18C36 8 42 4 46 4M42 20C46 12 54 10 58 13", "#1F5A14", "#6CCB3A", 4.5f, 2.25f);
            // Painted over the leaves, whose stems start inside the root at 38, 18 and 42, 20.
            canvas.Solid("M36 16C46 16 50 26 44 34C36 46 22 56 8 58C8 44 18 26 28 18C30 16 33 16 36 16Z", "#FFB45A", "#F0761E", "#7A3405");
            canvas.Path("M32 26L37 30M24 34L29 39M18 44L22 48", Ink.Line("#C9560E", 2.8f));
        },
        ["Meat"] = static canvas =>
        {
            canvas.Save();
            canvas.Scale(0.94f, 0.94f, 36f, 36f);
            // The bone points up: below, a number beside it would gain a letter.
            canvas.RotateDegrees(-135f, 32f, 32f);
            // The two pieces only half a unit long show through the width of their line and become
            // the knobs of the bone. The dark line is 14 wide and the light one 8.5, leaving a rim
            // of 2.75.
            canvas.Path("M32 44V62M26.5 66H27M37 66H37.5", Ink.Line(Wood, 14f));
            canvas.Path("M32 44V62M26.5 66H27M37 66H37.5", Ink.Line("#FFF8EA", 8.5f));
            // The meat reaches y 50 and hides the bone's start at 44.
            canvas.Solid("M32 -5C49 -5 55 9 52 21C50 32 41 38 38 50H26C23 38 14 32 12 21C9 9 15 -5 32 -5Z", "#F0945A", "#B84E24", "#5A1F0C", 5f, false);
            canvas.Path("M37 2C44 4 47 11 46 19", Ink.Line("#FFD0A0", 5f));
            canvas.Restore();
        },
        ["Fish"] = static canvas =>
        {
            canvas.Solid("M3 32C14 12 38 12 47 29L61 16C58 27 58 37 61 48L47 35C38 52 14 52 3 32Z", "#B4F0FF", "#3BA8E6", "#0E3E70");
            canvas.Oval(16f, 29f, 3.4f, 3.8f, Ink.Fill("#0E3E70"));
            canvas.Path("M27 22C32 28 32 36 27 42", Ink.Line("#1B6BB8", 3f));
        },
        ["AdventureLandEventPoint"] = static canvas =>
        {
            canvas.Rod("M23 12C23 1 41 1 41 12", Wood, "#D9924B", 4f);
            // One path holds both side pockets. They run to x 14 and from x 50, so the bag,
            // spanning 11 to 53, covers their inner edges.
            canvas.Solid("M4 36H14V56H8C5 56 4 54 4 51ZM60 36H50V56H56C59 56 60 54 60 51Z", "#FFB45A", "#E0781E", Wood, 5f, false);
            canvas.Solid("M32 9C46 9 53 17 53 29V53C53 57 51 59 47 59H17C13 59 11 57 11 53V29C11 17 18 9 32 9Z", "#FF9A70", "#DE4B30", "#6B1512");
            canvas.Solid("M18 37H46V53H18Z", "#FFC57A", "#F0913A", Wood, 4f, false);
            canvas.Path("M11 29H53", Ink.Line("#6B1512", 3f));
            canvas.Solid("M28 25H36V42H28Z", "#FFF3A0", "#F5A91E", Wood, 3.4f, false);
        },
        ["MiningMadnessEventPoint"] = DigArt.Fossil,
        ["MiningMadnessEventResource"] = static canvas =>
        {
            canvas.Solid("M12 22C14 10 26 5 36 8C48 6 58 16 58 28C62 42 54 56 40 57C28 62 12 58 8 46C2 38 5 27 12 22Z", "#C08A5A", "#84532E", Wood, 5f, false);
            canvas.Oval(36f, 34f, 14f, 13f, Ink.Fill("#FFE0A0"));
            canvas.Path("M36 34C39 31 42 36 38 39C32 42 27 35 30 30C35 24 45 27 46 35", Ink.Line("#A8641E", 3f));
            canvas.Path("M15 30L20 26M17 46L24 50M48 16L52 21", Ink.Line("#5E381C", 3f));
        },
        ["MiningMadnessEventFirstMaterial"] = static canvas =>
        {
            canvas.Rod("M10 57L42 20", Wood, "#D9924B", 6f, 2.5f);
            canvas.Solid("M17 6C36 2 56 12 61 45C53 33 46 27 38 21C32 16 25 10 17 6Z", Light, "#8796A6", Steel, 5f, false);
        },
        ["MiningMadnessEventSecondMaterial"] = static canvas =>
        {
            canvas.Path("M32 17C32 7 42 12 46 7", Ink.Line(Wood, 3.8f));
            // The middle stick comes last so that its outline lies over both neighbours, only 2.5
            // away on either side. The invariant format keeps the decimal point: 24.5 gives M24.5
            // 19H39.5V60H24.5Z, whereas a culture with decimal commas would write 24,5, which a
            // path reads as two numbers.
            foreach (var x in (float[])[7f, 42f, 24.5f]) canvas.Solid(FormattableString.Invariant($"M{x} 19H{x + 15f}V60H{x}Z"), "#FF9180", "#D9362E", "#6B1512", 4.5f, false);
            canvas.Solid("M4 33H60V45H4Z", "#FFF3D9", "#F2CE94", Wood, 4f, false);
            // Sits at the end of the fuse, 46, 7, and comes after it to cover that end.
            Spark(canvas, 49f, 8f);
        },
        ["MiningMadnessEventThirdMaterial"] = static canvas =>
        {
            canvas.Path("M32 10C33 2 42 6 46 6", Ink.Line(Wood, 3.8f));
            canvas.Solid("M16 12H48C58 26 58 46 48 60H16C6 46 6 26 16 12Z", "#D98C4E", "#8F5226", Wood, 5f, false);
            canvas.Path("M24 14C20 28 20 46 24 59M40 14C44 28 44 46 40 59", Ink.Line("#6B3A18", 2.6f));
            canvas.Path("M12 22H52M12 50H52", Ink.Line(Steel, 7f));
            // One unit shorter at both ends than the dark line below, so the hoops keep a dark end
            // as well as dark sides.
            canvas.Path("M13 22H51M13 50H51", Ink.Line("#A9BACD", 3.4f));
            canvas.Solid("M32 26L41 36L32 46L23 36Z", "#FF8A7A", "#E2281F", "#6B1512", 4f, false);
            Spark(canvas, 49f, 7f);
        },
    };

    /// <summary>
    /// Dome, ridge and brim are painted in this order, as the brim has to cover the lower edge of
    /// the dome at y 42. The caller picks the two shades; the outline is the same for every helmet.
    /// </summary>
    private static void Helmet(SKCanvas canvas, string light, string dark)
    {
        canvas.Solid("M10 42C10 22 20 12 32 12C44 12 54 22 54 42Z", light, dark, Wood);
        canvas.Solid("M26 12C26 8 38 8 38 12V34H26Z", light, dark, Wood, 4f, false);
        canvas.Solid("M4 42H60C60 50 54 52 48 52H16C10 52 4 50 4 42Z", light, dark, Wood, 5f, false);
    }

    /// <summary>A lump of rock with something precious in it.</summary>
    private static void Spark(SKCanvas canvas, float x, float y)
    {
        // The line straddles the star's edge and the fill then covers its inner half, so about 1.2
        // of the 2.4 stays visible.
        canvas.Path(Ink.Star(x, y, 9f, 0.45f, 8), Ink.Line("#B04A0A", 2.4f));
        // The blend follows the star's position: for y 8 it runs from -1 to 17.
        canvas.Path(Ink.Star(x, y, 9f, 0.45f, 8), Ink.Blend(y - 9f, y + 9f, "#FFF6B0", "#FFB41E"));
    }
}
