using SkiaSharp;

namespace Atelier.Interface;

/// <summary>
/// The ground under the park. Earth hangs together: its patterns run on from block to block, and corners are round only towards
/// open space. Each block comes in as many shapes as it can have open neighbours.
/// </summary>
internal static class DigArt
{
    private const float Side = 92f;
    private const float Round = 24f;
    private const int Up = 1;
    private const int Right = 2;
    private const int Down = 4;
    private const int Left = 8;

    public static IEnumerable<Sprite> All()
    {
        foreach (var kind in (string[])["sand", "stone", "cracked", "metal", "crate"])
            for (var open = 0; open < 16; open++)
            {
                var (block, sides) = (kind, open);
                yield return VectorArt.Sprite($"dig/{kind}/{open}", Side, Side, canvas => Block(canvas, block, sides), bleed: new Insets(1f, 1f, 1f, 1f));
            }

        yield return VectorArt.Sprite("dig/relief", 64f, 64f, Relief);
        yield return VectorArt.Sprite("dig/crumb", 24f, 24f, static canvas => canvas.Solid("M4 10L12 3L21 8L19 19L8 21Z", "#E6B772", "#A8744A", "#7A4A2A", 2.5f, false));
        yield return VectorArt.Sprite("dig/cave", Side, Side, Cave);
        for (var lit = 0; lit < 16; lit++)
        {
            var sides = lit;
            yield return VectorArt.Sprite($"dig/dark/{sides}", Side, Side, canvas => Dark(canvas, sides), bleed: new Insets(1f, 1f, 1f, 1f));
        }
    }

    /// <summary>What the dig is about.</summary>
    public static void Fossil(SKCanvas canvas)
    {
        canvas.Solid("M32 5C50 5 60 18 60 33C60 50 47 61 31 61C15 61 4 49 4 34C4 18 15 5 32 5Z", "#FFE9B0", "#E8A850", "#7A4205", 5f);
        Spiral(canvas, "#A8641E", 3.4f);
    }

    private static void Relief(SKCanvas canvas)
    {
        canvas.Oval(32f, 33f, 29f, 28f, Ink.Fill("#58FFF0C8"));
        Spiral(canvas, "#B07A4A2A", 4f);
    }

    private static void Spiral(SKCanvas canvas, string color, float width)
    {
        var path = new System.Text.StringBuilder();
        for (var i = 0; i <= 60; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.235f);
            var radius = 3f + 21f * MathF.Pow(i / 60f, 1.25f);
            path.Append(FormattableString.Invariant($"{(i == 0 ? 'M' : 'L')}{32f + radius * cos:F1} {33f + radius * sin:F1}"));
        }

        canvas.Path(path.ToString(), Ink.Line(color, width));
    }

    private static void Cave(SKCanvas canvas)
    {
        canvas.Box(-1f, -1f, Side + 2f, Side + 2f, 0f, Ink.Fill("#5E3B2B"));
        foreach (var (x, y, size) in ((float, float, float)[])[(20f, 24f, 10f), (66f, 40f, 13f), (36f, 70f, 9f)]) canvas.Oval(x, y, size * 1.3f, size, Ink.Fill("#1EFFD9A0"));
    }

    /// <summary>The lamp's light ends softly where it comes from.</summary>
    private static void Dark(SKCanvas canvas, int lit)
    {
        canvas.SaveLayer();
        canvas.DrawRect(-0.5f, -0.5f, Side + 1f, Side + 1f, Ink.Fill("#C8241412"));
        const float reach = 30f;
        foreach (var (side, from, to) in ((int, SKPoint, SKPoint)[])
            [
                (Up, new(0f, 0f), new(0f, reach)), (Right, new(Side, 0f), new(Side - reach, 0f)), (Down, new(0f, Side), new(0f, Side - reach)), (Left, new(0f, 0f), new(reach, 0f)),
            ])
        {
            if ((lit & side) == 0) continue;
            using var shader = SKShader.CreateLinearGradient(from, to, [SKColors.Black.WithAlpha(230), SKColors.Transparent], SKShaderTileMode.Clamp);
            using var light = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstOut };
            canvas.DrawRect(-1f, -1f, Side + 2f, Side + 2f, light);
        }

        canvas.Restore();
    }

    private static void Block(SKCanvas canvas, string kind, int open)
    {
        float Corner(int vertical, int horizontal) => (open & vertical) != 0 && (open & horizontal) != 0 ? Round : 0f;
        var (upperLeft, upperRight, lowerRight, lowerLeft) = (Corner(Up, Left), Corner(Up, Right), Corner(Down, Right), Corner(Down, Left));
        var (top, bottom, edge) = kind switch
        {
            "stone" or "cracked" => ("#BBA898", "#A39084", "#75625A"),
            "metal" => ("#6B7A96", "#56637F", "#343E56"),
            _ => ("#F0C684", "#E6B772", "#C98A48"),
        };
        using var outline = new SKRoundRect();
        // A little over its edge, so that nothing shines through between two blocks.
        outline.SetRectRadii(
            new SKRect((open & Left) != 0 ? 0f : -1f, (open & Up) != 0 ? 0f : -1f, (open & Right) != 0 ? Side : Side + 1f, (open & Down) != 0 ? Side : Side + 1f),
            [new(upperLeft, upperLeft), new(upperRight, upperRight), new(lowerRight, lowerRight), new(lowerLeft, lowerLeft)]);
        canvas.Save();
        canvas.ClipRoundRect(outline, antialias: true);
        using (var fill = Ink.Blend(0f, Side, top, bottom)) canvas.DrawRect(-2f, -2f, Side + 4f, Side + 4f, fill);
        Texture(canvas, kind);
        canvas.Restore();

        // Light comes from above, wherever there is air.
        if ((open & Up) != 0) canvas.Path(FormattableString.Invariant($"M{upperLeft} 3H{Side - upperRight}"), Ink.Line("#B0FFFFFF", 5f));
        if ((open & Down) != 0) canvas.Path(FormattableString.Invariant($"M{lowerLeft} {Side - 2f}H{Side - lowerRight}"), Ink.Line(edge, 6f));
        if ((open & Left) != 0) canvas.Path(FormattableString.Invariant($"M2 {upperLeft}V{Side - lowerLeft}"), Ink.Line(edge, 4f));
        if ((open & Right) != 0) canvas.Path(FormattableString.Invariant($"M{Side - 2f} {upperRight}V{Side - lowerRight}"), Ink.Line(edge, 4f));
    }

    /// <summary>Lines leave a block at the height at which they enter the next.</summary>
    private static void Texture(SKCanvas canvas, string kind)
    {
        switch (kind)
        {
            case "stone" or "cracked":
                canvas.Path("M-1 34L34 26L58 42L93 34M34 26L40 -1M58 42L40 93M50 70L93 74M-1 74L22 66", Ink.Line("#60604C44", 3.4f));
                canvas.Path("M8 12H24M66 54H80M10 52H22", Ink.Line("#60FFFFFF", 3.4f));
                if (kind == "cracked") canvas.Path("M46 10L38 30L56 42L44 62L54 84M56 42L80 36M44 62L18 66", Ink.Line("#4A342E", 5f));
                break;
            case "metal":
                canvas.Path("M-4 66L30 36L52 50L96 20", Ink.Line("#E09A5A", 7f));
                canvas.Path("M10 20L28 12M60 74L80 66", Ink.Line("#80B8C8E4", 4f));
                break;
            default:
                for (var y = 18f; y < Side; y += 28f) canvas.Path(FormattableString.Invariant($"M-1 {y}Q23 {y - 9f} 46 {y}T93 {y}"), Ink.Line("#50B87838", 4f));
                foreach (var (x, y) in ((float, float)[])[(14f, 30f), (40f, 8f), (70f, 32f), (26f, 60f), (58f, 62f), (80f, 82f)]) canvas.Oval(x, y, 2.8f, 2.3f, Ink.Fill("#90FFF0C8"));
                if (kind != "crate") break;
                canvas.Box(9f, 12f, 74f, 72f, 10f, Ink.Fill("#6B3A18"));
                canvas.Box(14f, 17f, 64f, 62f, 6f, Ink.Blend(17f, 79f, "#E8AE6A", "#C07E40"));
                canvas.Path("M14 38H78M14 59H78", Ink.Line("#8A5226", 3.5f));
                canvas.Put(SupplyArt.Icons["MiningMadnessEventFirstMaterial"], 46f, 48f, 44f);
                break;
        }
    }
}
