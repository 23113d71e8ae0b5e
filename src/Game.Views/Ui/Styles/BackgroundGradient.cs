/*
 * Paints a rectangle with a ramp of several colours, since one quad can only blend between its
 * corners. ApplyGradient stores the ramp and marks the vertices dirty; Fill later cuts the
 * rectangle at the ramp's key times and hands each slice to Strip. BannerGradient adds a way to
 * choose the ramp by type, through the banner table.
 */
namespace Brambleholt.Ui;

public enum GradientStyle
{
    /// <summary>From top to bottom.</summary>
    Vertical = 0,

    /// <summary>From left to right.</summary>
    Horizontal = 1,
}

/// <summary>A surface of many colours: one strip between each two keys of a ramp.</summary>
public class BackgroundGradient : Graphic
{
    private ColorRamp? _gradient;

    public GradientStyle GradientStyle { get; init; }

    public void ApplyGradient(ColorRamp? gradient)
    {
        _gradient = gradient;
        SetVerticesDirty();
    }

    protected override void Fill(Pen pen)
    {
        if (_gradient is null || _gradient.Colors.Count < 2) return;
        // Alpha keys cut the surface too, or a change of opacity between two colour keys would be
        // lost. Distinct drops shared times, which would give strips of no width: colours at 0,
        // 0.5, 1 and alphas at 0, 1 leave three times and two strips.
        var times = _gradient.Colors.Select(key => key.Time).Concat(_gradient.Alphas.Select(key => key.Time)).Distinct().Order().ToArray();
        var rect = Box.Rect;
        for (var i = 1; i < times.Length; i++)
        {
            var (start, end) = (_gradient.Evaluate(times[i - 1]).ToColor8(), _gradient.Evaluate(times[i]).ToColor8());
            if (GradientStyle == GradientStyle.Vertical)
            {
                // Time runs down from the top while y grows upwards: with Top 100 and Height 100,
                // times 0 and 0.5 give 100 and 50.
                var (top, bottom) = (rect.Top - rect.Height * times[i - 1], rect.Top - rect.Height * times[i]);
                Strip(pen, new Rect(rect.Left, bottom, rect.Width, top - bottom), end, start, start, end);
            }
            else
            {
                var (left, right) = (rect.Left + rect.Width * times[i - 1], rect.Left + rect.Width * times[i]);
                Strip(pen, new Rect(left, rect.Bottom, right - left, rect.Height), start, start, end, end);
            }
        }
    }

    private static void Strip(Pen pen, Rect place, Color8 lowerLeft, Color8 upperLeft, Color8 upperRight, Color8 lowerRight) => pen.Quad(
        null,
        new Vertex(new Vector2(place.Left, place.Bottom), Vector2.Zero, lowerLeft),
        new Vertex(new Vector2(place.Left, place.Top), Vector2.Zero, upperLeft),
        new Vertex(new Vector2(place.Right, place.Top), Vector2.Zero, upperRight),
        new Vertex(new Vector2(place.Right, place.Bottom), Vector2.Zero, lowerRight));
}

public sealed class BannerGradient : BackgroundGradient
{
    public BannerGradientType Type
    {
        init => ApplyStyle(value);
    }

    public void ApplyStyle(BannerGradientType bannerGradientType)
    {
        if (bannerGradientType != BannerGradientType.None) ApplyStyle(BannerGradientAssetCollection.GetAsset(bannerGradientType));
    }

    public void ApplyStyle(BannerGradientSettings? settings)
    {
        if (settings is not null) ApplyGradient(settings.Gradient);
    }
}
