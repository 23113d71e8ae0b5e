using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What things stand on: windows of warm wood around cream, sunken wells, cards, pills, bars and ribbons.</summary>
internal static class PanelArt
{
    private const float StripeWidth = 56f;

    public static IEnumerable<Sprite> All()
    {
        yield return Panel("ui/window", 160f, 160f, 48f, Window, new Insets(26f, 36f, 26f, 20f));
        yield return Panel("ui/well", 80f, 80f, 24f, static (canvas, width, height) => Well(canvas, width, height, 20f));
        yield return Panel("ui/note", 80f, 80f, 24f, Note, new Insets(6f, 9f, 6f, 4f));
        yield return Panel("ui/pill", 60f, 44f, 21f, Pill, new Insets(4f, 8f, 4f, 3f));
        yield return Panel("ui/bar", 40f, 26f, 12f, Bar);
        yield return Panel("ui/tooltip", 80f, 80f, 24f, Tooltip, new Insets(8f, 14f, 8f, 6f));
        yield return VectorArt.Sprite("ui/tooltip/tail", 44f, 30f, TooltipTail, bleed: new Insets(2f, 8f, 2f, 0f));
        yield return Panel("ui/field", 80f, 52f, 20f, static (canvas, width, height) => Well(canvas, width, height, 16f));
        yield return Panel("ui/scroll/track", 12f, 40f, 6f, static (canvas, width, height) => canvas.Box(0f, 0f, width, height, 6f, Ink.Fill("#50A06A38")));
        yield return Panel("ui/scroll/handle", 12f, 40f, 6f, static (canvas, width, height) => canvas.Box(0f, 0f, width, height, 6f, Ink.Blend(0f, height, "#C98F52", "#A86F38")));
        foreach (var (name, top, bottom) in ((string, string, string)[])
            [("green", "#B8F070", "#5CBF34"), ("gold", "#FFE98A", "#FFB424"), ("blue", "#8FE0FF", "#3AA4EE"), ("red", "#FFA294", "#EE5142"), ("pink", "#FFC2DD", "#F27FB0")])
        {
            yield return Panel($"ui/bar/{name}", 40f, 20f, 9.5f, (canvas, width, height) => BarFill(canvas, width, height, top, bottom));
        }

        foreach (var (name, top, bottom, edge) in ((string, string, string, string)[])
        [
            ("common", "#DFF5C4", "#B9E48D", "#7A9F4C"), ("rare", "#CDEBFF", "#93CEF6", "#4D86B4"), ("legendary", "#FFE9B0", "#FFC55F", "#B97A22"),
            ("mythical", "#F1D6FF", "#D0A0F5", "#8153AE"), ("special", "#FFD9E6", "#FBA9C6", "#B55F84"), ("plain", "#FFFDF6", "#FFF0D2", "#D2A66E"),
            ("locked", "#E4DDD4", "#C6BCB0", "#8C8176"), ("sky", "#86D3FF", "#E9F7D6", "#5B93B9"),
        ])
        {
            yield return Panel($"ui/card/{name}", 80f, 80f, 26f, (canvas, width, height) => Card(canvas, width, height, top, bottom, edge), new Insets(6f, 10f, 6f, 4f));
        }

        foreach (var (name, light, dark, edge) in ((string, string, string, string)[])
            [("rare", "#BDF0FF", "#3AA4EE", "#0E3E70"), ("legendary", "#FFF3A0", "#F5A11E", "#7A4205")])
        {
            yield return Panel($"ui/outline/{name}", 80f, 80f, 26f, (canvas, width, height) => Outline(canvas, width, height, light, dark, edge));
        }

        foreach (var (name, dye) in ((string, RibbonDye)[])
        [
            ("ui/ribbon", new("#FF8A66", "#EE5138", "#F0644A", "#C93A27", "#C83A28", "#8F2416", "#7A1F14")),
            ("ui/ribbon/green", new("#A5DE63", "#5FB233", "#7CC344", "#4A9627", "#458F24", "#2F6A18", "#27550F")),
            ("ui/ribbon/amber", new("#FFCB5C", "#F09A1C", "#F5AB34", "#CF7C12", "#CC7A10", "#8E4F0A", "#774008")),
        ])
        {
            yield return VectorArt.Sprite(
                name, 320f, 72f, canvas => Ribbon(canvas, 320f, 60f, dye), border: new Insets(84f, 0f, 84f, 0f), bleed: new Insets(6f, 12f, 6f, 8f));
        }

        yield return VectorArt.Sprite("ui/awning", 2f * StripeWidth, 104f, Awning);
        yield return VectorArt.Sprite("ui/sea", 320f, 180f, Waves);
        yield return VectorArt.Sprite("ui/badge", 30f, 30f, static canvas => Badge(canvas, 30f), bleed: Insets.All(5f));
        yield return VectorArt.Sprite("ui/glow", 256f, 256f, static canvas => Glow(canvas, 128f), finest: 1f);
        yield return VectorArt.Sprite("ui/rays", 512f, 512f, static canvas => Rays(canvas, 256f), finest: 1f, isSlow: true);
    }

    private static Sprite Panel(string name, float width, float height, float corner, Action<SKCanvas, float, float> draw, Insets bleed = default) =>
        VectorArt.Sprite(
            name, width, height, canvas => draw(canvas, width, height),
            border: new Insets(
                Math.Min(corner, width * 0.5f - 1f),
                Math.Min(corner, height * 0.5f - 1f),
                Math.Min(corner, width * 0.5f - 1f),
                Math.Min(corner, height * 0.5f - 1f)),
            bleed: bleed);

    /// <summary>Crests of small waves, to be laid side by side over blue.</summary>
    private static void Waves(SKCanvas canvas)
    {
        foreach (var (x, y, length) in ((float, float, float)[])[(30f, 26f, 34f), (190f, 52f, 26f), (96f, 92f, 40f), (250f, 118f, 30f), (20f, 146f, 24f), (160f, 158f, 34f)])
        {
            var crest = FormattableString.Invariant(
                $"M{x} {y}q{length * 0.25f} -7 {length * 0.5f} 0t{length * 0.5f} 0");
            canvas.Path(crest, Ink.Line("#70FFFFFF", 3.5f));
        }
    }

    private static void Window(SKCanvas canvas, float width, float height)
    {
        const float radius = 34f;
        canvas.SoftShadow(0f, 0f, width, height, radius, 10f, 13f, 150);
        canvas.Box(0f, 0f, width, height, radius, Ink.Fill("#6B3F1D"));
        canvas.Box(3f, 3f, width - 6f, height - 6f, radius - 3f, Ink.Fill("#C47A36"));
        canvas.Box(3f, 3f, width - 6f, height - 11f, radius - 3f, Ink.Fill("#FFD79A"));
        canvas.Box(3f, 5.5f, width - 6f, height - 13.5f, radius - 4f, Ink.Fill("#E3A157"));
        canvas.Box(13f, 13f, width - 26f, height - 28f, radius - 12f, Ink.Fill("#8A5527"));
        canvas.Box(15f, 16f, width - 30f, height - 33f, radius - 14f, Ink.Fill("#FFF5E0"));
    }

    private static void Well(SKCanvas canvas, float width, float height, float radius)
    {
        canvas.Box(0f, 0f, width, height, radius, Ink.Fill("#D0A36B"));
        canvas.Box(0f, 2.5f, width, height - 2.5f, radius, Ink.Fill("#FFFAEE"));
        canvas.Box(1.5f, 2.5f, width - 3f, height - 4.5f, radius - 1.5f, Ink.Fill("#EFD6AC"));
    }

    private static void Note(SKCanvas canvas, float width, float height)
    {
        canvas.SoftShadow(1f, 1f, width - 2f, height - 2f, 18f, 2f, 3f, 60);
        canvas.Box(0f, 0f, width, height, 18f, Ink.Fill("#E2BE8C"));
        canvas.Box(2f, 2f, width - 4f, height - 4f, 16f, Ink.Fill("#FFFDF6"));
    }

    private static void Tooltip(SKCanvas canvas, float width, float height)
    {
        canvas.SoftShadow(0f, 0f, width, height, 20f, 5f, 5f, 120);
        canvas.Box(0f, 0f, width, height, 20f, Ink.Fill("#8A5A33"));
        canvas.Box(3f, 3f, width - 6f, height - 6f, 17f, Ink.Fill("#FFF8E8"));
    }

    /// <summary>Points to who speaks. Its upper edge lies on the panel's own.</summary>
    private static void TooltipTail(SKCanvas canvas)
    {
        canvas.Path("M2 0H42L26 24Q22 30 18 24Z", Ink.Fill("#8A5A33"));
        canvas.Path("M6 0H38L24.5 20Q22 23.5 19.5 20Z", Ink.Fill("#FFF8E8"));
    }

    private static void Card(SKCanvas canvas, float width, float height, string top, string bottom, string edge)
    {
        canvas.SoftShadow(1f, 1f, width - 2f, height - 2f, 18f, 3f, 3f, 80);
        canvas.Box(0f, 0f, width, height, 18f, Ink.Fill(edge));
        canvas.Box(2.5f, 2.5f, width - 5f, height - 5f, 15.5f, Ink.Fill("#FFFFFF"));
        canvas.Box(5.5f, 5.5f, width - 11f, height - 11f, 12.5f, Ink.Blend(20f, height - 20f, top, bottom));
    }

    /// <summary>A precious frame around whatever lies below it.</summary>
    private static void Outline(SKCanvas canvas, float width, float height, string light, string dark, string edge)
    {
        canvas.Box(3.5f, 3.5f, width - 7f, height - 7f, 16f, Ink.Line(edge, 7f));
        canvas.Box(3.5f, 3.5f, width - 7f, height - 7f, 16f, Ink.Line(dark, 4f));
        canvas.Box(3f, 3f, width - 6f, height - 6f, 16.5f, Ink.Line(light, 1.8f));
    }

    private static void Pill(SKCanvas canvas, float width, float height)
    {
        canvas.SoftShadow(0f, 0f, width, height, height * 0.5f, 2f, 2.5f, 90);
        canvas.Box(0f, 0f, width, height, height * 0.5f, Ink.Fill("#6B4423"));
        canvas.Box(2.5f, 2.5f, width - 5f, height - 5f, height * 0.5f - 2.5f, Ink.Fill("#FFFFFF"));
        canvas.Box(2.5f, 4.5f, width - 5f, height - 7f, height * 0.5f - 3f, Ink.Blend(0f, height, "#F4E2C4", "#FFF7E6"));
    }

    private static void Bar(SKCanvas canvas, float width, float height)
    {
        canvas.Box(0f, 0f, width, height, height * 0.5f, Ink.Fill("#6B4423"));
        canvas.Box(2f, 2f, width - 4f, height - 4f, height * 0.5f - 2f, Ink.Fill("#8E6440"));
        canvas.Box(4f, 2f, width - 8f, 5f, 3f, Ink.Fill("#38000000"));
    }

    private static void BarFill(SKCanvas canvas, float width, float height, string top, string bottom)
    {
        canvas.Box(0f, 0f, width, height, height * 0.5f, Ink.Blend(0f, height, top, bottom));
        canvas.Box(4f, 2f, width - 8f, height * 0.32f, height * 0.16f, Ink.Fill("#88FFFFFF"));
    }

    /// <summary>The colours of a ribbon: its face, its ends behind, its folds and its outline.</summary>
    private sealed record RibbonDye(string Light, string Dark, string End, string EndShade, string Hem, string Fold, string Edge);

    /// <summary>Folded ends behind a face that carries the title.</summary>
    private static void Ribbon(SKCanvas canvas, float width, float height, RibbonDye dye)
    {
        const float end = 44f;
        const float drop = 12f;
        Band($"M0 {drop}H{end + 14f}V{height + drop}H0L16 {drop + height * 0.5f}Z", dye.End, dye.EndShade);
        Band($"M{width} {drop}H{width - end - 14f}V{height + drop}H{width}L{width - 16f} {drop + height * 0.5f}Z", dye.End, dye.EndShade);
        Band($"M{end - 2f} {height}H{end + 14f}V{height + drop}Z", dye.Fold, dye.Fold);
        Band($"M{width - end + 2f} {height}H{width - end - 14f}V{height + drop}Z", dye.Fold, dye.Fold);
        canvas.SoftShadow(end, 0f, width - 2f * end, height, 12f, 4f, 4f, 90);
        canvas.Box(end - 4f, -2f, width - 2f * end + 8f, height + 4f, 14f, Ink.Fill(dye.Edge));
        canvas.Box(end - 2f, 0f, width - 2f * end + 4f, height, 12f, Ink.Fill(dye.Hem));
        canvas.Box(end - 2f, 0f, width - 2f * end + 4f, height - 5f, 12f, Ink.Blend(0f, height, dye.Light, dye.Dark));
        canvas.Box(end + 4f, 3f, width - 2f * end - 8f, height * 0.34f, 9f, Ink.Fill("#48FFFFFF"));
        canvas.Box(end + 8f, height - 12f, width - 2f * end - 16f, 1.6f, 0.8f, Ink.Fill("#70FFE3C0"));

        void Band(FormattableString path, string top, string bottom) => canvas.Solid(FormattableString.Invariant(path), top, bottom, dye.Edge, 4f, shines: false);
    }

    /// <summary>Two stripes of a shop's roof, to be repeated.</summary>
    private static void Awning(SKCanvas canvas)
    {
        const float hem = 66f;
        for (var i = 0; i < 2; i++)
        {
            var (x, radius) = (i * StripeWidth, StripeWidth * 0.5f);
            var cloth = FormattableString.Invariant($"M{x} -2H{x + StripeWidth}V{hem}A{radius} {radius} 0 0 1 {x} {hem}Z");
            canvas.Path(FormattableString.Invariant($"M{x} 0H{x + StripeWidth}V{hem + 8f}A{radius} {radius} 0 0 1 {x} {hem + 8f}Z"), Ink.Fill("#302A1608"));
            canvas.Path(cloth, i == 0 ? Ink.Blend(0f, hem + radius, "#5FA62E", "#A9DF6B", "#6DBB38") : Ink.Blend(0f, hem + radius, "#F2DDBB", "#FFFBF0", "#FFE9C4"));
        }

        canvas.Box(0f, hem - 5f, 2f * StripeWidth, 3f, 0f, Ink.Fill("#282A1608"));
    }

    private static void Badge(SKCanvas canvas, float size)
    {
        canvas.SoftShadow(0f, 0f, size, size, size * 0.5f, 1.5f, 1.5f, 110);
        canvas.Box(0f, 0f, size, size, size * 0.5f, Ink.Fill("#FFFFFF"));
        canvas.Box(2.2f, 2.2f, size - 4.4f, size - 4.4f, size * 0.5f, Ink.Blend(0f, size, "#FF7A6B", "#E0281F"));
    }

    private static void Glow(SKCanvas canvas, float radius)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new SKPoint(radius, radius), radius, [SKColors.White, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(0)], [0f, 0.4f, 1f], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(radius, radius, radius, paint);
    }

    private static void Rays(SKCanvas canvas, float radius)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new SKPoint(radius, radius), radius, [SKColors.White.WithAlpha(210), SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp),
        };
        const int count = 14;
        using var builder = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            builder.MoveTo(radius, radius);
            for (var side = 0; side < 2; side++)
            {
                var angle = (i + side * 0.5f) * MathF.Tau / count;
                builder.LineTo(radius + radius * 1.1f * MathF.Cos(angle), radius + radius * 1.1f * MathF.Sin(angle));
            }

            builder.Close();
        }

        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }
}
