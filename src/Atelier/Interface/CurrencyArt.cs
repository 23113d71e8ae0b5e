/*
 * Holds the drawing actions for countable things, keyed by name, and turns them into sprites. The
 * actions in Icons paint straight onto a canvas, so other art classes can use the same pictures
 * inside their own, as ChestArt does for its treasure. All makes a currency sprite from the
 * entries here and in SupplyArt.Icons, then adds the heaps that HeapArt builds from the cash and
 * gold pictures. The private methods are painters that take colours or a few shape arguments.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>A picture for everything that is counted, each in a box of 64.</summary>
internal static class CurrencyArt
{
    private const string Wood = "#4A2B14";

    /// <summary>
    /// What comes from RewardArt, ParkArt and AvatarArt is reached inside lambdas, so those classes
    /// are touched when an icon is drawn, not while this table is built. The keys become part of
    /// the sprite names, and ChestArt looks some of them up, so renaming one reaches further than
    /// this class.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> Icons = new()
    {
        ["Cash"] = Coin,
        ["Gold"] = static canvas => Gem(canvas, "#8FE9FF", "#2FA8F0", "#0B4C86", "#D6F8FF"),
        ["XP"] = static canvas => Star(canvas),
        ["LevelUp"] = static canvas =>
        {
            Star(canvas);
            canvas.Solid("M32 22L45 36H37.5V48H26.5V36H19Z", "#FFFFFF", "#E4FFD0", "#3C8A1C", 4.5f, false);
        },
        ["Appeal"] = static canvas => canvas.Solid("M32 56C8 40 4 26 8 17C13 6 27 7 32 18C37 7 51 6 56 17C60 26 56 40 32 56Z", "#FF9FAE", "#E8304A", "#7A1020"),
        ["SilverKey"] = static canvas => KeyIcon(canvas, "#F6FAFE", "#A9B8C8", "#3A4A5E"),
        ["GoldKey"] = static canvas => KeyIcon(canvas, "#FFF08A", "#F5A91E", "#7A4205"),
        ["DiamondKey"] = static canvas => KeyIcon(canvas, "#D4F7FF", "#5CC4F2", "#0E4C78", hasStone: true),
        ["PurpleGem"] = static canvas => Stone(canvas, "#D070FF", "#4A1080", (32f, 3f), (51f, 17f), (51f, 45f), (32f, 61f), (13f, 45f), (13f, 17f)),
        ["GreenGem"] = static canvas => Stone(canvas, "#58CF46", "#145A1C", (19f, 7f), (45f, 7f), (57f, 19f), (57f, 45f), (45f, 57f), (19f, 57f), (7f, 45f), (7f, 19f)),
        ["OrangeGem"] = static canvas => Stone(canvas, "#FF9A2E", "#7A3405", (32f, 4f), (61f, 26f), (50f, 58f), (14f, 58f), (3f, 26f)),
        ["Ticket"] = static canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-16f, 32f, 32f);
            // Both arcs have a sweep flag of 0, which bends them into the ticket as notches; with
            // 1 they would bulge out.
            canvas.Solid("M5 18H59V27A5 5 0 0 0 59 37V46H5V37A5 5 0 0 0 5 27Z", "#FFB0C8", "#EE4F7E", "#7A1034", 5f, false);
            canvas.Path("M44 20V44", Ink.Line("#FFE3EC", 2.5f));
            canvas.Path(Ink.Star(24f, 32f, 9f, 0.5f), Ink.Fill("#FFF3D0"));
            canvas.Restore();
        },
        ["ResearchToken"] = static canvas =>
        {
            canvas.Solid("M24 8H40V24L54 50C56 56 52 59 47 59H17C12 59 8 56 10 50L24 24Z", "#F2FBFF", "#CDE9F8", "#24506E", 5f, false);
            canvas.Path("M22 33C27 30 34 36 42 33L51 51C52 54 50 56 47 56H17C14 56 12 54 13 51Z", Ink.Blend(32f, 56f, "#C58AFF", "#8A3CE0"));
            foreach (var (x, y, radius) in ((float, float, float)[])[(27f, 46f, 3.6f), (38f, 49f, 2.6f), (35f, 40f, 2f)]) canvas.Oval(x, y, radius, radius, Ink.Fill("#A0FFFFFF"));
        },
        ["CardDust"] = static canvas =>
        {
            foreach (var (x, y, radius) in ((float, float, float)[])[(24f, 35f, 23f), (49f, 16f, 13f), (50f, 50f, 11f)])
                canvas.Solid(Ink.Star(x, y, radius, 0.4f, 4), "#FFF3A0", "#FF7FC0", "#7A1F6B", 5f, false);
        },
        ["Card"] = static canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-9f, 32f, 32f);
            canvas.Box(12f, 4f, 40f, 56f, 8f, Ink.Fill(Wood));
            canvas.Box(15f, 7f, 34f, 50f, 6f, Ink.Fill("#FFFFFF"));
            canvas.Box(18f, 10f, 28f, 44f, 4f, Ink.Blend(10f, 54f, "#B8F070", "#5CBF34"));
            canvas.Oval(32f, 37f, 8f, 6.4f, Ink.Fill("#FFFFFF"));
            foreach (var (x, y) in ((float, float)[])[(22.5f, 29f), (28.5f, 24f), (35.5f, 24f), (41.5f, 29f)]) canvas.Oval(x, y, 2.8f, 3.8f, Ink.Fill("#FFFFFF"));
            canvas.Restore();
        },
        ["WildlifeToken"] = static canvas =>
        {
            canvas.Solid("M32 3C40 9 48 11 57 11C59 34 52 50 32 61C12 50 5 34 7 11C16 11 24 9 32 3Z", "#FFE98A", "#F5A91E", "#1F5A14", 5f, false);
            canvas.Solid("M32 10C39 14 45 16 51 16.5C52 34 46 46 32 54C18 46 12 34 13 16.5C19 16 25 14 32 10Z", "#B8F070", "#4DB02E", "#1F5A14", 0f);
            Paw(canvas, 32f, 34f, 0.88f, "#FFFFFF");
        },
        ["GenderPotion"] = static canvas => Potion(canvas, "#FFA6D0", "#E84592", "M19 36H43L36 29M45 48H21L28 55"),
        ["YouthPotion"] = static canvas => Potion(canvas, "#A8EE8E", "#37A83E", "M32 28V50M23 42L32 51L41 42"),
        ["GrowPotion"] = static canvas => Potion(canvas, "#FFD25E", "#F08A12", "M32 51V29M23 37L32 28L41 37"),
        ["Building"] = static canvas =>
        {
            canvas.Solid("M44 8H52V24H44Z", "#E8907A", "#B8503A", Wood, 5f, false);
            canvas.Solid("M11 30H53V59H11Z", "#FFF6E0", "#FFD9A0", Wood, 5f, false);
            canvas.Solid("M32 5L61 30L55 35H9L3 30Z", "#FF9A70", "#D9442E", "#6B1512", 5f);
            canvas.Solid("M17 42H28V59H17Z", "#C98A52", "#8F5A38", Wood, 3f, false);
            canvas.Solid("M35 41H47V51H35Z", "#BDF0FF", "#5CB8F0", Wood, 3f, false);
        },
        ["Animal"] = static canvas =>
        {
            // FacePen works in a box of 100, and 100 * 0.64 fills the 64 of an icon.
            canvas.Scale(0.64f);
            AvatarArt.Fox(new FacePen(canvas));
        },
        ["HabitatObject"] = static canvas =>
        {
            foreach (var (thing, x, y, scale) in ((string, float, float, float)[])[("hut", 9f, 0f, 0.86f), ("toy", 0f, 32f, 0.5f)])
            {
                canvas.Save();
                // Moving before scaling keeps x and y in icon units; the other way round, the
                // toy's 32 would shrink to 16. The toy comes second and so stands in front of the
                // hut.
                canvas.Translate(x, y);
                canvas.Scale(scale);
                ParkArt.Signs[thing](canvas);
                canvas.Restore();
            }
        },
        ["ParkFestivalEventPoint"] = static canvas =>
        {
            canvas.Solid(Ink.Cog(32f, 32f, 24f, 28.5f, 12), "#FFC2DD", "#F2578F", "#7A1034");
            canvas.Oval(32f, 32f, 18.5f, 18.5f, Ink.Blend(14f, 50f, "#E23C78", "#F77BA8"));
            canvas.Path(Ink.Star(32f, 33f, 15f, 0.5f), Ink.Fill("#FFF3D0"));
        },
        ["LeaderboardEventPoint"] = static canvas => RewardArt.Signs["trophy"](canvas),
    };

    public static IEnumerable<Sprite> All()
    {
        // Both tables go under the same prefix and Concat drops no duplicates, so a name may stand
        // in just one of them.
        foreach (var (name, draw) in Icons.Concat(SupplyArt.Icons)) yield return VectorArt.Sprite($"currency/{name}", 64f, 64f, draw, bleed: Insets.All(3f));
        foreach (var name in (string[])["Cash", "Gold"])
            foreach (var heap in HeapArt.Of(name, Icons[name])) yield return heap;
    }

    private static void Coin(SKCanvas canvas)
    {
        // Shifted discs give the coin its depth. The orange one ends at 33.5 + 26 = 59.5 and the
        // yellow face at 31.5 + 25.5 = 57, so a rim shows below. The inner pair both end at 50.5,
        // but the dark one starts at 13.5 and the light one at 15.5, which leaves a shadow at the
        // top and makes the middle look sunk.
        canvas.Oval(32f, 33f, 29f, 29f, Ink.Fill("#8A4B08"));
        canvas.Oval(32f, 33.5f, 26f, 26f, Ink.Fill("#E08A12"));
        canvas.Oval(32f, 31.5f, 25.5f, 25.5f, Ink.Blend(6f, 58f, "#FFE97A", "#FFB21F"));
        canvas.Oval(32f, 32f, 18.5f, 18.5f, Ink.Fill("#E8950F"));
        canvas.Oval(32f, 33f, 17.5f, 17.5f, Ink.Blend(14f, 50f, "#FFC02E", "#FFD95A"));
        foreach (var (x, y, across, along) in ((float, float, float, float)[])
            [(32f, 38f, 8.5f, 6.5f), (22f, 31f, 3f, 4.2f), (42f, 31f, 3f, 4.2f), (28f, 25.5f, 3f, 4.4f), (36f, 25.5f, 3f, 4.4f)])
            canvas.Oval(x, y, across, along, Ink.Fill("#B86A08"));
        canvas.Save();
        canvas.RotateDegrees(-38f, 32f, 32f);
        canvas.Oval(32f, 10.5f, 9f, 3f, Ink.Fill("#90FFFFFF"));
        canvas.Restore();
    }

    private static void Gem(SKCanvas canvas, string light, string dark, string edge, string shine)
    {
        canvas.Solid("M18 8H46L60 26L32 58L4 26Z", light, dark, edge, 5f, false);
        canvas.Path("M18 8H46L42 26H22Z", Ink.Fill(shine));
        canvas.Path("M18 8L22 26H4ZM22 26H42L32 58Z", Ink.Fill("#48FFFFFF"));
        canvas.Path("M42 26H60L32 58Z", Ink.Fill("#22000000"));
    }

    /// <summary>A cut stone: facets all around, each as bright as it faces the light.</summary>
    private static void Stone(SKCanvas canvas, string color, string edge, params ReadOnlySpan<(float X, float Y)> corners)
    {
        const float table = 0.56f;
        var path = new System.Text.StringBuilder();
        foreach (var (x, y) in corners) path.Append(FormattableString.Invariant($"{(path.Length == 0 ? 'M' : 'L')}{x} {y}"));
        // Append changes the builder itself, so the Z added here also closes the outline for the
        // two later uses of path. The line comes first and the fill then hides its inner half,
        // leaving 2.5 of the 5 outside.
        canvas.Path(path.Append('Z').ToString(), Ink.Line(edge, 5f));
        canvas.Path(path.ToString(), Ink.Fill(color));
        for (var i = 0; i < corners.Length; i++)
        {
            var ((x, y), (nextX, nextY)) = (corners[i], corners[(i + 1) % corners.Length]);
            // This is the edge turned by a quarter and cut to length 1. It points into the stone
            // when the corners run clockwise on the screen; the other direction would swap light
            // and shade. Neighbouring corners must differ, as the length between them is the
            // divisor.
            var light = new Vector2(y - nextY, nextX - x) / new Vector2(nextX - x, nextY - y).Length();
            var bright = Vector2.Dot(light, new Vector2(0.45f, 0.9f));
            // A facet lies between the edge and its copy drawn towards the middle. A top edge
            // gives light (0, 1), so bright is 0.9 and white gets an alpha of 153, or 99 in hex; a
            // bottom edge gives -0.9 and black at 81, or 51. The factors 170 and 90 keep the alpha
            // within two hex digits.
            canvas.Path(
                FormattableString.Invariant($"M{x} {y}L{nextX} {nextY}L{Inward(nextX)} {Inward(nextY)}L{Inward(x)} {Inward(y)}Z"),
                Ink.Fill(bright > 0f ? $"#{(int)(bright * 170f):X2}FFFFFF" : $"#{(int)(bright * -90f):X2}000000"));
        }

        canvas.Save();
        // A point p lands at 14.08 + 0.56 * p, the same as Inward(p), so the flat top meets the
        // inner ends of the facets: 3 goes to 15.76 either way.
        canvas.Translate(32f * (1f - table), 32f * (1f - table));
        canvas.Scale(table);
        canvas.Path(path.ToString(), Ink.Blend(0f, 64f, "#B0FFFFFF", "#18FFFFFF"));
        canvas.Restore();

        static float Inward(float place) => 32f + (place - 32f) * table;
    }

    private static void Star(SKCanvas canvas)
    {
        var star = Ink.Star(32f, 34.5f, 22f, 0.56f);
        // Three strokes on one outline, widest first, reach 6.5, 3.5 and 1.5 beyond it, and the
        // fill hides their inner halves. In another order the widest would bury the others.
        canvas.Path(star, Ink.Line("#8A4B08", 13f));
        canvas.Path(star, Ink.Line("#FFB21F", 7f));
        canvas.Path(star, Ink.Line("#FFE36A", 3f));
        canvas.Path(star, Ink.Blend(8f, 54f, "#FFF6B0", "#FFBE2A"));
        canvas.Save();
        canvas.RotateDegrees(-20f, 26f, 24f);
        canvas.Oval(26f, 23f, 5f, 3f, Ink.Fill("#A0FFFFFF"));
        canvas.Restore();
    }

    private static void KeyIcon(SKCanvas canvas, string light, string dark, string edge, bool hasStone = false)
    {
        canvas.Save();
        // The key is laid out upright and turned as a whole, so a part may leave the box before
        // the turn: the middle of the stone's top at (32, -2) ends up near (54, 6).
        canvas.RotateDegrees(40f, 32f, 32f);
        canvas.Solid("M27.5 28H36.5V42H47V49H43V53H47V60H27.5Z", light, dark, edge, 5f, false);
        if (hasStone)
        {
            canvas.Solid("M22 -2H42L52 11L32 34L12 11Z", light, dark, edge, 5f, false);
            canvas.Path("M22 -2H42L38 11H26Z", Ink.Fill("#FFFFFF"));
            canvas.Path("M26 11H38L32 34Z", Ink.Fill("#80FFFFFF"));
        }
        else
        {
            canvas.Oval(32f, 15f, 13f, 12f, Ink.Line(edge, 14f));
            canvas.Oval(32f, 15f, 13f, 12f, Ink.Line(dark, 9f));
            // The light ring sits 1 higher than the dark one, so 3 of the dark shows below its
            // outer side and only 1 above.
            canvas.Oval(32f, 14f, 13f, 12f, Ink.Line(light, 5f));
        }

        canvas.Restore();
    }

    private static void Paw(SKCanvas canvas, float x, float y, float scale, string color)
    {
        foreach (var (right, down, across, along) in ((float, float, float, float)[])
            [(0f, 6f, 9.5f, 7.5f), (-12f, -3f, 3.6f, 5f), (12f, -3f, 3.6f, 5f), (-5f, -10.5f, 3.7f, 5.2f), (5f, -10.5f, 3.7f, 5.2f)])
            canvas.Oval(x + right * scale, y + down * scale, across * scale, along * scale, Ink.Fill(color));
    }

    /// <param name="sign">What it does, as a line on the flask.</param>
    private static void Potion(SKCanvas canvas, string light, string dark, string sign)
    {
        canvas.Solid("M25 6H39V17C51 21 57 30 57 40C57 54 46 61 32 61C18 61 7 54 7 40C7 30 13 21 25 17Z", "#F6FCFF", "#D4EAF5", "#24506E", 5f, false);
        canvas.Path("M13 28C20 31 26 25 33 27C40 29 46 30 51 28C58 46 48 58 32 58C16 58 6 46 13 28Z", Ink.Blend(26f, 58f, light, dark));
        canvas.Path(sign, Ink.Line("#FFFFFF", 5f));
        // The cork comes last, as a box from 1 to 11, to cover the neck of the flask, which starts
        // at 6.
        canvas.Box(22f, 1f, 20f, 10f, 3f, Ink.Fill(Wood));
        canvas.Box(24f, 3f, 16f, 6f, 2f, Ink.Fill("#D9924B"));
    }
}
