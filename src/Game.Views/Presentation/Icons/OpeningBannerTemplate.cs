/*
 * Builds the ribbon with bow, scissors and balloons that covers a new building, and the two
 * movements that play when it is cut. Build puts everything visible under one Party node, which
 * the icon's Initialize scales to the building's width while the pop-up scales the root. Once
 * removed, the icon plays ScissorsTweener to its end, hides the bow and then plays SplitTweener,
 * so neither is started here.
 */
namespace Brambleholt.Presentation;

/// <summary>What a ribbon before something new is made of, and how its parts move once it is cut.</summary>
internal static class OpeningBannerTemplate
{
    private const float Half = OpeningBannerGridTileIcon.Width * 0.5f;

    public static GridTileIcon Build()
    {
        var (left, right) = (MakeRibbon("Left", -1f), MakeRibbon("Right", 1f));
        // Two fades, because the ribbon is gone at 0.6 s while the balloons only begin to vanish
        // at 0.9 s.
        var (ribbonFade, balloonsFade) = (new Fade(), new Fade());
        var bow = new Node("Bow", Kit.Icon("ui/opening/bow")).Sized(96f, 84f).At(TextAnchor.MiddleCenter, y: -8f);
        var scissors = new Node("Scissors", Kit.Icon("ui/opening/scissors")).Sized(64f, 64f).At(TextAnchor.MiddleCenter, y: -90f);
        // Invisible until the first scissors track lets them grow. They rise to the bow by 0.28 s
        // and have shrunk away at 0.34 s, when the cut shows.
        scissors.LocalScale = Vector3.Zero;
        var balloons = MakeBalloons(balloonsFade);
        var party = new Node("Party") { balloons, new Node("Ribbon", ribbonFade) { left, right }.Filling(), bow, scissors }.Filling();
        var icon = new OpeningBannerGridTileIcon
        {
            Priority = 100,
            Tweener = new Tweener(),
            TouchArea = new Picture { Color = Color.Clear },
            Party = party,
            Bow = bow,
            ScissorsTweener = new Tweener
            {
                Tracks =
                [
                    new TransformScaleTweenerTrack { Component = scissors, From = Vector3.Zero, To = Vector3.One, Duration = 0.15f, Curve = GridTileIconTemplates.Spring },
                    new TransformLocalPositionYTweenerTrack { Component = scissors, From = -90f, To = -36f, Delay = 0.12f, Duration = 0.16f },
                    new TransformScaleTweenerTrack { Component = scissors, From = Vector3.One, To = Vector3.Zero, Delay = 0.28f, Duration = 0.06f },
                ],
            },
            SplitTweener = new Tweener
            {
                Tracks =
                [
                    new TransformRotationZTweenerTrack { Component = left, From = 0f, To = -80f, Duration = 0.4f },
                    new TransformRotationZTweenerTrack { Component = right, From = 0f, To = 80f, Duration = 0.4f },
                    new CanvasGroupAlphaTweenerTrack { Component = ribbonFade, From = 1f, To = 0f, Delay = 0.3f, Duration = 0.3f, Curve = Curve.Linear() },
                    new TransformLocalPositionYTweenerTrack { Component = balloons, From = 0f, To = 420f, Duration = 1.5f, Curve = Curve.EaseInOut() },
                    new CanvasGroupAlphaTweenerTrack { Component = balloonsFade, From = 1f, To = 0f, Delay = 0.9f, Duration = 0.6f, Curve = Curve.Linear() },
                ],
            },
        };
        GridTileIconTemplates.Finish(icon, icon.TouchArea, OpeningBannerGridTileIcon.Width, OpeningBannerGridTileIcon.Height, [party]);
        // Finish attaches only the pop-up's Tweener; these two must be on the node as well.
        icon.Node.Add(icon.ScissorsTweener);
        icon.Node.Add(icon.SplitTweener);
        icon.Node.At(TextAnchor.MiddleCenter, y: -10f);
        GridTileIconTemplates.AddButton(icon);
        return icon;
    }

    /// <summary>Each half hangs from its outer end, and swings down from there.</summary>
    private static Node MakeRibbon(string name, float side)
    {
        // The left half has its fixed end at -130 and reaches right to 0; the right one is
        // mirrored by its negative scale, fixed at 130, and reaches left to 0. So the left must
        // turn by -80 and the right by 80 for both inner ends to drop. Pivot and position are set
        // after At so that they have the last word.
        var ribbon = new Node(name, Kit.Icon("ui/opening/ribbon")).Sized(Half, 44f).At(TextAnchor.MiddleCenter);
        ribbon.LocalScale = new Vector3(-side, 1f, 1f);
        ribbon.Box!.Pivot = new Vector2(0f, 0.5f);
        ribbon.Box.AnchoredPosition = new Vector2(side * Half, -10f);
        return ribbon;
    }

    /// <summary>
    /// Measured from the ribbon's ends, at x = -124, -86 and 124, so they follow when the width
    /// changes.
    /// </summary>
    private static Node MakeBalloons(Fade fade) => new Node("Balloons", fade)
    {
        MakeBalloon("Red", 6f - Half, 44f),
        MakeBalloon("Yellow", 44f - Half, 58f),
        MakeBalloon("Blue", Half - 6f, 44f),
    }.Filling();

    /// <summary>
    /// The colour names the node as written and, in lower case, the picture: "Red" loads
    /// "ui/opening/balloon/red".
    /// </summary>
    private static Node MakeBalloon(string color, float x, float y) =>
        new Node(color, Kit.Icon($"ui/opening/balloon/{color.ToLowerInvariant()}")).Sized(48f, 110f).At(TextAnchor.MiddleCenter, x, y);
}
