using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What wishes are written on: post by air, with a stamp of the park.</summary>
internal static class LetterArt
{
    private const float Width = 292f;
    private const float Height = 372f;
    private const float Hem = 11f;
    private const float Stripe = 15f;

    public static IEnumerable<Sprite> All()
    {
        yield return VectorArt.Sprite("ui/letter", Width, Height, Paper, bleed: new Insets(6f, 10f, 6f, 4f));
        yield return VectorArt.Sprite("ui/letter/stamp", 58f, 66f, Stamp, bleed: Insets.All(4f));
    }

    private static void Paper(SKCanvas canvas)
    {
        canvas.SoftShadow(1f, 1f, Width - 2f, Height - 2f, 16f, 3f, 3f, 80);
        canvas.Box(0f, 0f, Width, Height, 16f, Ink.Fill("#C9A06A"));
        canvas.Save();
        using (var sheet = new SKRoundRect(new SKRect(2f, 2f, Width - 2f, Height - 2f), 14f)) canvas.ClipRoundRect(sheet, antialias: true);
        canvas.Box(0f, 0f, Width, Height, 0f, Ink.Fill("#FFFDF6"));
        for (var (x, isRed) = (-Height, true); x < Width; (x, isRed) = (x + 2f * Stripe, !isRed))
            canvas.Path(FormattableString.Invariant($"M{x} {Height}L{x + Height} 0h{Stripe}L{x + Stripe} {Height}Z"), Ink.Fill(isRed ? "#F0705A" : "#55AEE8"));
        canvas.Restore();
        canvas.Box(Hem, Hem, Width - 2f * Hem, Height - 2f * Hem, 8f, Ink.Blend(Hem, Height - Hem, "#FFFEF9", "#FFF1D3"));
    }

    /// <summary>A fringed edge, and the paw that stands for the park.</summary>
    private static void Stamp(SKCanvas canvas)
    {
        const float hole = 7.2f;
        canvas.SoftShadow(3f, 3f, 52f, 60f, 4f, 1f, 2f, 70);
        canvas.Box(3f, 3f, 52f, 60f, 2f, Ink.Fill("#FFFFFF"));
        for (var x = 3f + hole * 0.5f; x < 55f; x += hole) Fringe(x, 1.2f, x, 64.8f);
        for (var y = 3f + hole * 0.5f; y < 63f; y += hole) Fringe(1.2f, y, 56.8f, y);
        canvas.Box(9f, 9f, 40f, 48f, 3f, Ink.Blend(9f, 57f, "#9FDC74", "#5CB53A"));
        foreach (var (x, y, across, along) in ((float, float, float, float)[])
            [(29f, 39f, 10f, 8f), (16.5f, 29f, 3.8f, 5.2f), (41.5f, 29f, 3.8f, 5.2f), (24f, 21.5f, 3.9f, 5.4f), (34f, 21.5f, 3.9f, 5.4f)])
            canvas.Oval(x, y, across, along, Ink.Fill("#FFFFFF"));

        void Fringe(float x, float y, float oppositeX, float oppositeY)
        {
            canvas.Oval(x, y, 3f, 3f, Ink.Fill("#FFFFFF"));
            canvas.Oval(oppositeX, oppositeY, 3f, 3f, Ink.Fill("#FFFFFF"));
        }
    }
}
