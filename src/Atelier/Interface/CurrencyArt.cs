using SkiaSharp;

namespace Atelier.Interface;

/// <summary>A picture for everything that is counted, each in a box of 64.</summary>
internal static class CurrencyArt
{
    private const string Wood = "#4A2B14";

    private static readonly Dictionary<string, Action<SKCanvas>> Icons = new()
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
        ["DiamondKey"] = static canvas => KeyIcon(canvas, "#D4F7FF", "#5CC4F2", "#0E4C78"),
        ["PurpleGem"] = static canvas => Gem(canvas, "#E48CFF", "#9A3CF0", "#4A1080", "#FBE3FF"),
        ["GreenGem"] = static canvas => Gem(canvas, "#B6F58A", "#3DB53A", "#145A1C", "#EDFFDD"),
        ["OrangeGem"] = static canvas => Gem(canvas, "#FFCF7A", "#F5811E", "#7A3405", "#FFF0CF"),
        ["Shovel"] = static canvas =>
        {
            canvas.Path("M46 10L28 34", Ink.Line(Wood, 12f));
            canvas.Path("M46 10L28 34", Ink.Line("#D9924B", 6.5f));
            canvas.Path("M38 5L54 16", Ink.Line(Wood, 11f));
            canvas.Path("M38 5L54 16", Ink.Line("#E8553F", 6f));
            canvas.Solid("M18 28L38 42C36 56 20 62 8 58C5 46 8 34 18 28Z", "#F4F8FC", "#93A6B8", "#24384E");
        },
        ["Crane"] = static canvas => Helmet(canvas, "#FFE062", "#F5A11E"),
        ["TempCrane"] = static canvas => Helmet(canvas, "#BDE9FF", "#4FA9E8"),
        ["Soap"] = static canvas =>
        {
            canvas.Solid("M10 34C10 26 16 24 24 24H44C52 24 56 28 56 34V44C56 52 50 54 44 54H22C14 54 10 50 10 44Z", "#FFC4DF", "#F07BB0", "#8A2A5C");
            foreach (var (x, y, radius) in ((float, float, float)[])[(20f, 17f, 8f), (35f, 11f, 6f), (47f, 18f, 7f)])
            {
                canvas.Oval(x, y, radius + 1.6f, radius + 1.6f, Ink.Fill("#5FA8D8"));
                canvas.Oval(x, y, radius, radius, Ink.Blend(y - radius, y + radius, "#FFFFFF", "#BDE9FF"));
            }
        },
        ["Grease"] = static canvas =>
        {
            canvas.Solid("M12 28H42V56H12Z", "#FF9A70", "#DE4B30", "#6B1512");
            canvas.Solid("M18 28L26 16H34L36 28Z", "#F4F8FC", "#93A6B8", "#24384E", 5f, false);
            canvas.Path("M33 18L54 8", Ink.Line("#24384E", 8f));
            canvas.Path("M33 18L54 8", Ink.Line("#C8D4E0", 4f));
            canvas.Solid("M56 14C60 20 60 24 56 25C52 24 52 20 56 14Z", "#FFE38A", "#E59A1C", "#7A4205", 3f);
        },
        ["Drill"] = static canvas =>
        {
            canvas.Solid("M8 14H40V34H30L27 56H14L16 34H8Z", "#8FE0FF", "#2E8FD8", "#0E3E70");
            canvas.Solid("M40 18L60 24L40 30Z", "#F4F8FC", "#93A6B8", "#24384E", 5f, false);
        },
        ["Part"] = static canvas => GearWheel(canvas, "#FFD98A", "#E5962B", "#6B3F10"),
        ["Bolt"] = static canvas => GearWheel(canvas, "#F4F8FC", "#9FB0C0", "#24384E"),
        ["Water"] = static canvas => canvas.Solid("M32 5C44 22 52 31 52 42C52 54 43 60 32 60C21 60 12 54 12 42C12 31 20 22 32 5Z", "#B4F0FF", "#2E9CEE", "#0E3E70"),
        ["Ticket"] = static canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-16f, 32f, 32f);
            canvas.Solid("M5 18H59V27A5 5 0 0 0 59 37V46H5V37A5 5 0 0 0 5 27Z", "#FFB0C8", "#EE4F7E", "#7A1034", 5f, false);
            canvas.Path("M44 20V44", Ink.Line("#FFE3EC", 2.5f));
            canvas.Path(Ink.Star(24f, 32f, 9f, 0.5f), Ink.Fill("#FFF3D0"));
            canvas.Restore();
        },
        ["Broom"] = static canvas =>
        {
            canvas.Path("M50 6L28 32", Ink.Line(Wood, 10f));
            canvas.Path("M50 6L28 32", Ink.Line("#D9924B", 5f));
            canvas.Solid("M20 28L36 42L26 58C18 60 8 54 5 46Z", "#FFE08A", "#E59A2B", "#7A4205", 5f, false);
            canvas.Path("M16 44L12 50M22 48L18 55M28 44L25 52", Ink.Line("#B06E18", 2.6f));
        },
        ["ResearchToken"] = static canvas =>
        {
            canvas.Solid("M24 8H40V24L54 50C56 56 52 59 47 59H17C12 59 8 56 10 50L24 24Z", "#F2FBFF", "#CDE9F8", "#24506E", 5f, false);
            canvas.Path("M18 40H46L51 51C52 54 50 56 47 56H17C14 56 12 54 13 51Z", Ink.Blend(40f, 56f, "#C58AFF", "#8A3CE0"));
        },
        ["CardDust"] = static canvas =>
        {
            foreach (var (x, y, radius) in ((float, float, float)[])[(24f, 36f, 19f), (46f, 18f, 12f), (48f, 48f, 9f)])
                canvas.Solid(Ink.Star(x, y, radius, 0.35f, 4), "#FFF6C0", "#F7B4E8", "#8A3C7A", 4f, false);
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
        ["Vegetable"] = static canvas =>
        {
            canvas.Path("M38 18C36 8 42 4 46 4M42 20C46 12 54 10 58 13", Ink.Line("#1F5A14", 9f));
            canvas.Path("M38 18C36 8 42 4 46 4M42 20C46 12 54 10 58 13", Ink.Line("#6CCB3A", 4.5f));
            canvas.Solid("M36 16C46 16 50 26 44 34C36 46 22 56 8 58C8 44 18 26 28 18C30 16 33 16 36 16Z", "#FFB45A", "#F0761E", "#7A3405");
            canvas.Path("M32 26L37 30M24 34L29 39M18 44L22 48", Ink.Line("#C9560E", 2.8f));
        },
        ["Meat"] = static canvas =>
        {
            canvas.Path("M42 42L54 54", Ink.Line("#8A6A4A", 13f));
            canvas.Path("M42 42L54 54", Ink.Line("#FFF8EA", 7.5f));
            canvas.Solid("M8 22C10 8 30 4 42 14C54 24 50 42 38 46C24 50 4 40 8 22Z", "#FF9F80", "#C9482E", "#6B1512");
            canvas.Oval(24f, 24f, 8f, 6f, Ink.Fill("#FFD9C8"));
        },
        ["Fish"] = static canvas =>
        {
            canvas.Solid("M6 32C16 14 38 14 46 30L58 18C56 28 56 36 58 46L46 34C38 50 16 50 6 32Z", "#B4F0FF", "#3BA8E6", "#0E3E70");
            canvas.Oval(18f, 29f, 3f, 3.4f, Ink.Fill("#0E3E70"));
            canvas.Path("M28 24C32 29 32 36 28 41", Ink.Line("#1B6BB8", 2.8f));
        },
        ["WildlifeToken"] = static canvas => Medal(canvas, "#B8F070", "#4DB02E", "#1F5A14"),
        ["GenderPotion"] = static canvas => Potion(canvas, "#FFB0D4", "#EE5A9C"),
        ["YouthPotion"] = static canvas => Potion(canvas, "#B8F5A0", "#45B54A"),
        ["GrowPotion"] = static canvas => Potion(canvas, "#FFDF8A", "#F59A1E"),
        ["Building"] = static canvas => canvas.Solid("M6 30L32 8L58 30H52V58H12V30Z", "#FFCFA0", "#E8774A", Wood, 5f, false),
        ["Animal"] = static canvas => Medal(canvas, "#FFE98A", "#FFB424", "#7A4205"),
        ["HabitatObject"] = static canvas => canvas.Solid("M8 52C6 24 24 8 56 8C58 40 42 58 16 52Z", "#B6F06A", "#4DB02E", "#1F5A14"),
        ["ParkFestivalEventPoint"] = static canvas =>
        {
            canvas.Path("M32 40C36 48 28 52 32 61", Ink.Line("#7A1034", 2.6f));
            canvas.Solid("M32 3C46 3 54 12 54 23C54 34 43 42 36 43L39 48H25L28 43C21 42 10 34 10 23C10 12 18 3 32 3Z", "#FFC2DD", "#F2578F", "#7A1034");
            canvas.Path(Ink.Star(32f, 23f, 10f, 0.5f), Ink.Fill("#FFF3D0"));
        },
        ["AdventureLandEventPoint"] = static canvas =>
        {
            canvas.Ball(32f, 32f, 26f, 26f, "#FFE98A", "#E8950F", "#7A4205", 3f);
            canvas.Oval(32f, 32f, 20f, 20f, Ink.Blend(12f, 52f, "#FFFFFF", "#D8EEFA"));
            canvas.Save();
            canvas.RotateDegrees(38f, 32f, 32f);
            canvas.Path("M32 14L38 32H26Z", Ink.Fill("#E2463A"));
            canvas.Path("M32 50L38 32H26Z", Ink.Fill("#3A5A8A"));
            canvas.Restore();
            canvas.Oval(32f, 32f, 3f, 3f, Ink.Fill("#FFD23F"));
        },
        ["LeaderboardEventPoint"] = static canvas => RewardArt.Signs["trophy"](canvas),
        ["MiningMadnessEventPoint"] = static canvas =>
        {
            canvas.Rod("M14 56L44 20", Wood, "#D9924B", 5f);
            canvas.Solid("M22 6C38 4 54 12 60 42C54 32 46 26 38 20C34 16 28 11 22 6Z", "#F4F8FC", "#8796A6", "#24384E", 5f, false);
        },
        ["MiningMadnessEventResource"] = static canvas =>
        {
            foreach (var x in (float[])[12f, 25f, 38f]) canvas.Solid(FormattableString.Invariant($"M{x} 22H{x + 13f}V60H{x}Z"), "#FF9180", "#D9362E", "#6B1512", 4f, false);
            canvas.Path("M10 34H53M10 48H53", Ink.Line("#6B1512", 3.4f));
            canvas.Path("M31 21C31 12 40 15 43 8", Ink.Line(Wood, 3.4f));
            canvas.Path(Ink.Star(45f, 8f, 8f, 0.45f, 8), Ink.Fill("#FFC52E"));
        },
        ["MiningMadnessEventFirstMaterial"] = static canvas => Gem(canvas, "#FFA79A", "#DE3B30", "#6B1512", "#FFE3DE"),
        ["MiningMadnessEventSecondMaterial"] = static canvas => Gem(canvas, "#9FF0E0", "#22A890", "#0B5A4C", "#E0FFF8"),
        ["MiningMadnessEventThirdMaterial"] = static canvas => Gem(canvas, "#C7C9FF", "#5C62E8", "#22267A", "#ECEDFF"),
    };

    public static IEnumerable<Sprite> All()
    {
        foreach (var (name, draw) in Icons) yield return VectorArt.Sprite($"currency/{name}", 64f, 64f, draw, bleed: Insets.All(3f));
        foreach (var name in (string[])["Cash", "Gold"])
            foreach (var heap in HeapArt.Of(name, Icons[name])) yield return heap;
    }

    private static void Coin(SKCanvas canvas)
    {
        canvas.Oval(32f, 33f, 29f, 29f, Ink.Fill("#8A4B08"));
        canvas.Oval(32f, 33.5f, 26f, 26f, Ink.Fill("#E08A12"));
        canvas.Oval(32f, 31.5f, 25.5f, 25.5f, Ink.Blend(6f, 58f, "#FFE97A", "#FFB21F"));
        canvas.Oval(32f, 32f, 18.5f, 18.5f, Ink.Fill("#E8950F"));
        canvas.Oval(32f, 33f, 17.5f, 17.5f, Ink.Blend(14f, 50f, "#FFC02E", "#FFD95A"));
        foreach (var (x, y, across, along) in ((float, float, float, float)[])[(32f, 38f, 8.5f, 6.5f), (22f, 31f, 3f, 4.2f), (42f, 31f, 3f, 4.2f), (28f, 25.5f, 3f, 4.4f), (36f, 25.5f, 3f, 4.4f)])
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

    private static void Star(SKCanvas canvas)
    {
        var star = Ink.Star(32f, 34.5f, 22f, 0.56f);
        canvas.Path(star, Ink.Line("#8A4B08", 13f));
        canvas.Path(star, Ink.Line("#FFB21F", 7f));
        canvas.Path(star, Ink.Line("#FFE36A", 3f));
        canvas.Path(star, Ink.Blend(8f, 54f, "#FFF6B0", "#FFBE2A"));
        canvas.Save();
        canvas.RotateDegrees(-20f, 26f, 24f);
        canvas.Oval(26f, 23f, 5f, 3f, Ink.Fill("#A0FFFFFF"));
        canvas.Restore();
    }

    private static void KeyIcon(SKCanvas canvas, string light, string dark, string edge)
    {
        canvas.Save();
        canvas.RotateDegrees(40f, 32f, 32f);
        canvas.Solid("M27.5 28H36.5V42H47V49H43V53H47V60H27.5Z", light, dark, edge, 5f, false);
        canvas.Oval(32f, 15f, 13f, 12f, Ink.Line(edge, 14f));
        canvas.Oval(32f, 15f, 13f, 12f, Ink.Line(dark, 9f));
        canvas.Oval(32f, 14f, 13f, 12f, Ink.Line(light, 5f));
        canvas.Restore();
    }

    private static void Helmet(SKCanvas canvas, string light, string dark)
    {
        canvas.Solid("M10 42C10 22 20 12 32 12C44 12 54 22 54 42Z", light, dark, Wood);
        canvas.Solid("M26 12C26 8 38 8 38 12V34H26Z", light, dark, Wood, 4f, false);
        canvas.Solid("M4 42H60C60 50 54 52 48 52H16C10 52 4 50 4 42Z", light, dark, Wood, 5f, false);
    }

    private static void GearWheel(SKCanvas canvas, string light, string dark, string edge)
    {
        canvas.Solid(Ink.Star(32f, 32f, 29f, 0.76f, 9), light, dark, edge);
        canvas.Oval(32f, 32f, 11f, 11f, Ink.Fill(edge));
        canvas.Oval(32f, 32f, 7f, 7f, Ink.Fill("#FFF8EA"));
    }

    private static void Medal(SKCanvas canvas, string light, string dark, string edge)
    {
        canvas.Oval(32f, 32f, 28f, 28f, Ink.Fill(edge));
        canvas.Oval(32f, 32f, 24.5f, 24.5f, Ink.Blend(8f, 56f, light, dark));
        foreach (var (x, y, across, along) in ((float, float, float, float)[])[(32f, 39f, 9.5f, 7.5f), (20f, 30f, 3.6f, 5f), (44f, 30f, 3.6f, 5f), (27f, 22.5f, 3.7f, 5.2f), (37f, 22.5f, 3.7f, 5.2f)])
            canvas.Oval(x, y, across, along, Ink.Fill("#FFFFFF"));
    }

    private static void Potion(SKCanvas canvas, string light, string dark)
    {
        canvas.Solid("M25 6H39V22C50 26 55 34 55 42C55 54 45 60 32 60C19 60 9 54 9 42C9 34 14 26 25 22Z", "#F6FCFF", "#D4EAF5", "#24506E", 5f, false);
        canvas.Path("M13 38H51C54 52 43 57 32 57C21 57 10 52 13 38Z", Ink.Blend(38f, 57f, light, dark));
        canvas.Box(23f, 2f, 18f, 9f, 3f, Ink.Fill(Wood));
        canvas.Oval(24f, 46f, 3f, 3f, Ink.Fill("#90FFFFFF"));
        canvas.Oval(36f, 50f, 2f, 2f, Ink.Fill("#90FFFFFF"));
    }
}
