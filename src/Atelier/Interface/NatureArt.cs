using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Plants, weather and the six homes of animals.</summary>
internal static class NatureArt
{
    private const string Wood = "#4A2B14";
    private const string Leaf = "#1F5A14";
    private const string Sea = "#0E3E70";

    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["flower"] = static canvas =>
        {
            canvas.Rod("M32 36V60M32 54C24 54 18 50 17 44M32 50C40 50 46 46 47 40", Leaf, "#6CCB3A", 4f);
            Petals(canvas, 32f, 22f, 9.5f, "#FFC2DD", "#EE5A9C", "#8A2A5C");
        },
        ["tree"] = static canvas =>
        {
            canvas.Solid("M27 38H37L39 59H25Z", "#D9924B", "#8F5A2C", Wood, 5f, false);
            canvas.Solid("M32 4C42 4 48 10 48 17C56 19 59 30 53 37C47 44 40 42 32 42C24 42 17 44 11 37C5 30 8 19 16 17C16 10 22 4 32 4Z", "#B4F06A", "#4DA32E", Leaf);
        },
        ["bush"] = static canvas =>
        {
            canvas.Solid("M8 54C2 46 6 34 16 34C16 22 28 16 36 22C46 16 56 24 54 34C62 38 62 48 56 54Z", "#B4F06A", "#4DA32E", Leaf);
            foreach (var (x, y) in ((float, float)[])[(20f, 44f), (34f, 34f), (46f, 45f)]) canvas.Oval(x, y, 3.4f, 3.4f, Ink.Fill("#FF6F86"));
        },
        ["leaf"] = static canvas =>
        {
            canvas.Solid("M8 54C4 26 22 8 58 6C60 38 42 58 16 52Z", "#B6F06A", "#4DB02E", Leaf);
            canvas.Path("M10 56C20 42 32 30 46 18M22 42L22 30M32 32L44 34", Ink.Line("#2F7A22", 3f));
        },
        ["sun"] = static canvas =>
        {
            canvas.Solid(Ink.Star(32f, 32f, 29f, 0.7f, 12), "#FFE98A", "#FFB424", "#8A4B08", 5f, false);
            canvas.Oval(32f, 32f, 16f, 16f, Ink.Fill("#E8950F"));
            canvas.Oval(32f, 32f, 14f, 14f, Ink.Blend(18f, 46f, "#FFF6B0", "#FFD23F"));
        },
        ["any"] = static canvas =>
        {
            canvas.Oval(32f, 32f, 28f, 28f, Ink.Fill(Leaf));
            canvas.Oval(32f, 32f, 24f, 24f, Ink.Blend(8f, 56f, "#CFF58A", "#63C53A"));
            Paw(canvas, "#FFFFFF");
        },
        ["arctic"] = static canvas =>
        {
            Badge(canvas, "#E4F8FF", "#8CCBF5", Sea);
            foreach (var (color, width) in ((string, float)[])[("#3C7FB8", 7.5f), ("#FFFFFF", 4f)])
                canvas.Path(
                    "M32 13V51M15.5 22.5L48.5 41.5M15.5 41.5L48.5 22.5M27 16L32 21L37 16M27 48L32 43L37 48M15 29L22 27L20 20M49 35L42 37L44 44M15 35L22 37L20 44M49 29L42 27L44 20",
                    Ink.Line(color, width));
        },
        ["savanna"] = static canvas =>
        {
            Badge(canvas, "#FFE7A0", "#F5A94A", "#7A4205");
            canvas.Oval(43f, 27f, 8f, 8f, Ink.Fill("#FFF3C0"));
            canvas.Path("M12 46C24 41 40 41 52 46C47 54 40 57 32 57C24 57 17 54 12 46Z", Ink.Fill("#C97A2A"));
            canvas.Path("M27 47C27 38 25 34 20 30M27 40C29 35 33 32 37 30", Ink.Line("#5B3216", 4f));
            canvas.Path("M11 29C12 20 22 16 30 18C40 18 46 23 46 29C38 33 20 33 11 29Z", Ink.Fill("#5B9A2C"));
        },
        ["forest"] = static canvas =>
        {
            Badge(canvas, "#D6F5B0", "#6CC04A", Leaf);
            canvas.Path("M29 44H35V54H29Z", Ink.Fill("#6B3F1D"));
            canvas.Path("M32 10L43 26H38L47 38H40L48 47H16L24 38H17L26 26H21Z", Ink.Fill("#1F6B34"));
            canvas.Path("M32 10L43 26H38L47 38H40L48 47H32Z", Ink.Fill("#2F8A46"));
        },
        ["jungle"] = static canvas =>
        {
            Badge(canvas, "#C8F5A0", "#3DA858", "#0B4A2C");
            canvas.Path("M31 54C33 44 32 36 30 28", Ink.Line("#6B3F1D", 5f));
            foreach (var (path, color) in ((string, string)[])
                     [("M30 28C22 18 12 20 10 32C16 27 23 27 30 28Z", "#176B3C"), ("M30 28C38 18 50 20 53 31C46 27 38 27 30 28Z", "#176B3C"),
                      ("M30 28C24 30 18 37 19 46C24 41 28 35 30 28ZM30 28C37 30 43 37 42 46C37 41 33 35 30 28Z", "#1F8A4A"),
                      ("M30 28C26 18 31 11 39 10C40 17 36 24 30 28Z", "#2BA35C")])
                canvas.Path(path, Ink.Fill(color));
        },
        ["sealife"] = static canvas =>
        {
            Badge(canvas, "#B4F5F0", "#2E9CD8", Sea);
            canvas.Path("M8.5 36C14 30 20 30 25 35C30 40 36 40 41 35C46 30 51 31 55.5 35C54 48 44 56 32 56C20 56 10 48 8.5 36Z", Ink.Fill("#1768A8"));
            canvas.Path("M17 24C22 15 34 15 39 23L47 17C46 22 46 26 47 31L39 25C34 32 22 33 17 24Z", Ink.Fill("#FF9A4A"));
            canvas.Oval(24f, 23f, 2f, 2.4f, Ink.Fill("#4A2B14"));
        },
        ["mountains"] = static canvas =>
        {
            Badge(canvas, "#E6ECFF", "#9AA8DE", "#2E3468");
            canvas.Path("M9 43L25 18L36 35L42 27L55 43C51 51 42 56 32 56C22 56 13 51 9 43Z", Ink.Fill("#5C6696"));
            canvas.Path("M25 18L32 29L27 32L24 28L19 31L18 29ZM42 27L48 34L43 35L39 31Z", Ink.Fill("#FFFFFF"));
        },
    };

    private static void Badge(SKCanvas canvas, string top, string bottom, string edge)
    {
        canvas.Oval(32f, 32f, 29f, 29f, Ink.Fill(edge));
        canvas.Oval(32f, 32f, 26f, 26f, Ink.Fill("#FFFFFF"));
        canvas.Oval(32f, 32f, 23.5f, 23.5f, Ink.Blend(8f, 56f, top, bottom));
    }

    private static void Petals(SKCanvas canvas, float x, float y, float size, string top, string bottom, string edge)
    {
        foreach (var grown in (float[])[3f, 0f])
        {
            for (var petal = 0; petal < 5; petal++)
            {
                var angle = -MathF.PI / 2f + petal * MathF.Tau / 5f;
                var paint = grown > 0f ? Ink.Fill(edge) : Ink.Blend(y - 2f * size, y + 2f * size, top, bottom);
                canvas.Oval(x + size * MathF.Cos(angle), y + size * MathF.Sin(angle), size * 0.82f + grown, size * 0.82f + grown, paint);
            }
        }

        canvas.Oval(x, y, size * 0.62f, size * 0.62f, Ink.Fill("#FFD23F"));
    }

    private static void Paw(SKCanvas canvas, string color)
    {
        foreach (var (x, y, across, along) in ((float, float, float, float)[])
                 [(32f, 39f, 9.5f, 7.5f), (20f, 30f, 3.6f, 5f), (44f, 30f, 3.6f, 5f), (27f, 22.5f, 3.7f, 5.2f), (37f, 22.5f, 3.7f, 5.2f)])
            canvas.Oval(x, y, across, along, Ink.Fill(color));
    }
}
