/*
 * Paints the ground of the dig as sprites, most of them tiles whose names end in a sum of side
 * bits. For a block the sum tells which sides are open, for a seam which sides have harder rock.
 * All yields 80 blocks and 30 seams, then single pictures such as the crumbs, the cave wall, the
 * glow and the target. Block clips a tile to its form, calls Texture and then draws the edges,
 * while Seam paints an overlay in Block's colours, so those two must be changed together. Fossil
 * is not among the sprites of All and is left to outside callers.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>
/// The ground under the park. Earth hangs together: its patterns run on from block to block, and corners are round only towards
/// open space. Each block comes in as many shapes as it can have open neighbours.
/// </summary>
internal static class DigArt
{
    private const float Side = 92f;
    private const float CaveSide = 184f;
    private const float Round = 24f;
    /// <summary>
    /// One bit a side, so any mix fits in one number: 9 is Up and Left. The sums are part of the
    /// sprite names, so code that asks for a tile has to add them in the same way.
    /// </summary>
    private const int Up = 1;
    private const int Right = 2;
    private const int Down = 4;
    private const int Left = 8;

    public static IEnumerable<Sprite> All()
    {
        foreach (var kind in (string[])["sand", "stone", "cracked", "metal", "crate"])
            for (var open = 0; open < 16; open++)
            {
                // A for loop has one variable for all its rounds, so the lambda needs a copy;
                // otherwise a drawing that runs after the loop has moved on would see a later
                // number.
                var (block, sides) = (kind, open);
                yield return VectorArt.Sprite($"dig/{kind}/{open}", Side, Side, canvas => Block(canvas, block, sides), bleed: new Insets(1f, 1f, 1f, 1f));
            }

        foreach (var kind in (string[])["stone", "metal"])
            for (var harder = 1; harder < 16; harder++)
            {
                var (rock, sides) = (kind, harder);
                yield return VectorArt.Sprite($"dig/seam/{kind}/{harder}", Side, Side, canvas => Seam(canvas, rock, sides), bleed: new Insets(1f, 1f, 1f, 1f));
            }

        yield return VectorArt.Sprite("dig/relief", 64f, 64f, Relief);
        foreach (var (material, light, dark) in ((string, string, string)[])[("sand", "#F6D096", "#C98A48"), ("stone", "#C8B8AA", "#84706A"), ("wood", "#E8AE6A", "#9A5C2C")])
            yield return VectorArt.Sprite($"dig/crumb/{material}", 24f, 24f, canvas => canvas.Solid(
                material == "wood" ? "M2 9L21 5L22 12L4 19Z" : "M4 10L12 3L21 8L19 19L8 21Z", light, dark, "#6A4430", 2f, false));
        yield return VectorArt.Sprite("dig/cave", CaveSide, CaveSide, Cave);
        yield return VectorArt.Sprite("dig/glow", 96f, 96f, Glow);
        yield return VectorArt.Sprite("dig/target", Side, Side, static canvas =>
        {
            canvas.Box(5f, 5f, Side - 10f, Side - 10f, 16f, Ink.Fill("#38FFE9A0"));
            canvas.Path(FormattableString.Invariant($"M7 26V21Q7 7 21 7H26M{Side - 26f} 7H{Side - 21f}Q{Side - 7f} 7 {Side - 7f} 21V26M{Side - 7f} {Side - 26f}V{Side - 21f}Q{Side - 7f} {Side - 7f} {Side - 21f} {Side - 7f}H{Side - 26f}M26 {Side - 7f}H21Q7 {Side - 7f} 7 {Side - 21f}V{Side - 26f}"), Ink.Line("#E0FFF3C0", 5f));
        });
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
            // Sixty steps of 0.235 make 14.1 radians, a little over two turns, while the radius
            // grows from 3 to 24. The exponent above 1 makes it grow faster towards the end, so
            // the outer coils lie further apart.
            var (sin, cos) = MathF.SinCos(i * 0.235f);
            var radius = 3f + 21f * MathF.Pow(i / 60f, 1.25f);
            path.Append(FormattableString.Invariant($"{(i == 0 ? 'M' : 'L')}{32f + radius * cos:F1} {33f + radius * sin:F1}"));
        }

        canvas.Path(path.ToString(), Ink.Line(color, width));
    }

    /// <summary>The wall behind it all, with the layers of long ages.</summary>
    private static void Cave(SKCanvas canvas)
    {
        canvas.Box(-1f, -1f, CaveSide + 2f, CaveSide + 2f, 0f, Ink.Fill("#563426"));
        // These bands start and end at the same y and with the same slope, 2 beyond either side,
        // so copies laid side by side join with hardly a step.
        foreach (var (y, color) in ((float, string)[])[(26f, "#12FFD9A0"), (78f, "#18000000"), (128f, "#10FFD9A0"), (166f, "#14000000")])
            canvas.Path(FormattableString.Invariant($"M-2 {y}Q46 {y - 12f} 92 {y}T186 {y}"), Ink.Line(color, 15f));
        foreach (var (x, y, size) in ((float, float, float)[])[(38f, 52f, 7f), (120f, 30f, 9f), (150f, 106f, 6f), (64f, 150f, 10f), (20f, 108f, 5f)])
        {
            canvas.Oval(x, y + 2f, size * 1.3f, size, Ink.Fill("#30200E08"));
            canvas.Oval(x, y, size * 1.3f, size, Ink.Fill("#6B4433"));
        }
    }

    /// <summary>Something golden shines through the dark.</summary>
    private static void Glow(SKCanvas canvas)
    {
        // The light is gone at 46 from the middle, short of the 48 to the border, and Clamp keeps
        // the corners at that last clear colour, so no square outline shows.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(48f, 48f),
            46f,
            [SKColor.Parse("#A0FFD257"), SKColor.Parse("#38FFC23A"), SKColor.Parse("#00FFB52A")],
            [0f, 0.45f, 1f],
            SKShaderTileMode.Clamp);
        using var light = new SKPaint { Shader = shader };
        canvas.DrawRect(0f, 0f, 96f, 96f, light);
    }

    private static void Block(SKCanvas canvas, string kind, int open)
    {
        // A corner is round only if both sides that meet there are open: with 9 the upper left
        // gets 24 and the other three stay 0.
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
        // Nothing clips the edge lines after Restore, so they stop where a rounding begins: with
        // 3, Up and Right, the top line runs from 0 to 68 and the right one from 24 to 92.
        if ((open & Down) != 0) canvas.Path(FormattableString.Invariant($"M{lowerLeft} {Side - 2f}H{Side - lowerRight}"), Ink.Line(edge, 6f));
        if ((open & Left) != 0) canvas.Path(FormattableString.Invariant($"M2 {upperLeft}V{Side - lowerLeft}"), Ink.Line(edge, 4f));
        if ((open & Right) != 0) canvas.Path(FormattableString.Invariant($"M{Side - 2f} {upperRight}V{Side - lowerRight}"), Ink.Line(edge, 4f));
    }

    /// <summary>Harder rock bulges into the softer block beside it: the ground has veins, no squares.</summary>
    private static void Seam(SKCanvas canvas, string kind, int harder)
    {
        // These are Block's colours for the same rock, with an edge that is partly clear. The
        // shades for the left and right sides below are halfway between top and bottom, as BB and
        // A3 give AF, so they have to follow any change here.
        var (top, bottom, edge) = kind == "metal" ? ("#6B7A96", "#56637F", "#90343E56") : ("#BBA898", "#A39084", "#7075625A");
        foreach (var (side, degrees) in ((int, float)[])[(Up, 0f), (Right, 90f), (Down, 180f), (Left, 270f)])
        {
            if ((harder & side) == 0) continue;
            canvas.Save();
            // The bulge is written once, for the top side, and turning the tile about its middle
            // brings it to the others: 90 degrees clockwise puts it on the right.
            canvas.RotateDegrees(degrees, Side * 0.5f, Side * 0.5f);
            const string Bulges = "C6 9 14 13 24 12C33 11 36 5 44 6C52 7 54 15 66 14C78 13 86 8 92 0";
            // It takes up the shade that the rock has at that edge.
            var shade = side switch { Up => bottom, Down => top, _ => kind == "metal" ? "#606E8A" : "#AF9C8E" };
            // The line starts 3 lower than the fill and lies under it, so it shows as a shade
            // along the bulge. The replacement moves the first control point down by the same 3,
            // which keeps the direction in which the curve sets out.
            canvas.Path($"M0 3{Bulges.Replace("C6 9", "C6 12", StringComparison.Ordinal)}", Ink.Line(edge, 5f));
            canvas.Path($"M-1 -2L0 0{Bulges}L93 -2Z", Ink.Fill(shade));
            canvas.Restore();
        }
    }

    /// <summary>Lines leave a block at the height at which they enter the next.</summary>
    private static void Texture(SKCanvas canvas, string kind)
    {
        switch (kind)
        {
            case "stone" or "cracked":
                // The ends come in pairs: cracks leave on the right at y 34 and 74 and enter on
                // the left at the same heights, and those at the top and bottom both meet the
                // border at x 40. Move one end and its partner must follow.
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
                foreach (var (x, y) in ((float, float)[])[(14f, 30f), (40f, 8f), (70f, 32f), (26f, 60f), (58f, 62f), (80f, 82f)])
                    canvas.Oval(x, y, 2.8f, 2.3f, Ink.Fill("#90FFF0C8"));
                // Sand stops here, while a crate goes on to cover the ripples with its box. A kind
                // that is not named ends up as sand, as it does in the colours of Block.
                if (kind != "crate") break;
                canvas.Box(9f, 12f, 74f, 72f, 10f, Ink.Fill("#6B3A18"));
                canvas.Box(14f, 17f, 64f, 62f, 6f, Ink.Blend(17f, 79f, "#E8AE6A", "#C07E40"));
                canvas.Path("M14 38H78M14 59H78", Ink.Line("#8A5226", 3.5f));
                canvas.Put(SupplyArt.Icons["MiningMadnessEventFirstMaterial"], 46f, 48f, 44f);
                break;
        }
    }
}
