/*
 * Builds the node trees for rising texts and currency amounts. Both templates take a content node
 * and its two tweeners from Moving, put their labels into the content, and hang it under an outer
 * node that carries the pling and the tweeners. The intro fades and scales the content while the
 * move lifts it.
 */
namespace Brambleholt.Presentation;

/// <summary>How rising words look and move.</summary>
public static class PlingTemplates
{
    private const float Rise = 90f;

    /// <summary>
    /// Reaches 1.15 at 60% of the time and then settles at 1, so over 0.24 seconds the peak comes
    /// after about 0.14 seconds.
    /// </summary>
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.15f), new CurveKey(1f, 1f));

    public static readonly Template<CurrencyPling> Currency = new(() =>
    {
        var value = Kit.Text(FontSize.Size30, TextStyleType.BlackShSt, TextAnchor.MiddleLeft);
        var extra = Kit.Text(FontSize.Size30, TextStyleType.GoldSpSmall, TextAnchor.MiddleLeft);
        value.Wraps = extra.Wraps = false;
        var icon = Kit.Icon();
        var (content, intro, move) = Moving();
        content.Add(new Row { Spacing = 6f, ChildAlignment = TextAnchor.MiddleCenter });
        content.With(new Node("Icon", icon).Fixed(52f, 52f), new Node("Value", value), new Node("Extra", extra));
        var pling = new CurrencyPling { ValueLabel = value, ExtraValueLabel = extra, CurrencyImage = icon, IntroTweener = intro, MoveTweener = move };
        _ = new Node("Pling", pling, intro, move) { content };
        return pling;
    });

    public static readonly Template<Pling> Text = new(() =>
    {
        var value = Kit.Text(FontSize.Size30, TextStyleType.BlackShSt);
        var (content, intro, move) = Moving();
        content.Add(new Node("Value", value).Filling());
        var pling = new Pling { ValueLabel = value, IntroTweener = intro, MoveTweener = move };
        _ = new Node("Pling", pling, intro, move) { content };
        return pling;
    });

    /// <summary>
    /// Makes new parts on each call, since the tracks are bound to the very fade and node they
    /// move.
    /// </summary>
    private static (Node Content, Tweener Intro, Tweener Move) Moving()
    {
        var fade = new Fade();
        var content = new Node("Content", fade).Sized(420f, 90f);
        var intro = new Tweener
        {
            Tracks =
            [
                new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = 0.16f, Curve = Curve.Linear() },
                new TransformScaleTweenerTrack { Component = content, From = new Vector3(0.5f, 0.5f, 1f), To = Vector3.One, Duration = 0.24f, Curve = Spring },
            ],
        };
        // Only the content moves within the outer node, whose own position is set when the pling
        // is created; the rise therefore counts from wherever that was put.
        var move = new Tweener { Tracks = [new AnchoredPositionYTweenerTrack { Component = content.Box!, From = 0f, To = Rise, Duration = 1.1f, Curve = Curve.EaseInOut() }] };
        return (content, intro, move);
    }
}
