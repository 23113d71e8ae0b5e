/*
 * Draws a gift box from two pictures and moves it with three tweeners. Build makes the nodes and
 * tracks, Initialize picks the pictures and puts the box at rest, and Drop, Wobble and Open each
 * play one tweener. All three tweeners write the scale of the same body node, so each method first
 * stops, resets or checks the others. Initialize has to come before the rest, since Build leaves
 * the pictures without sprites.
 */
namespace Brambleholt.Ui;

/// <summary>A wrapped box with its lid: it drops in, hops when it wants to be taken, and bursts open.</summary>
public sealed class GiftBox : Component
{
    private const float DropHeight = 760f;
    private const float LidHeight = 92f;

    /// <summary>
    /// The box first touches the ground at 0.62 of the time, about 0.31 s into a fall of 0.5 s. The
    /// key of 0.94 then lifts it by 6 % of DropHeight, about 46, before it settles.
    /// </summary>
    private static readonly Curve Fall = new(new CurveKey(0f, 0f, 0f, 0f), new CurveKey(0.62f, 1f, 3.4f, -0.9f), new CurveKey(0.82f, 0.94f), new CurveKey(1f, 1f, 0.9f, 0f));

    /// <summary>Flat, tall, and back.</summary>
    private static readonly Curve Squash = new(new CurveKey(0f, 0f), new CurveKey(0.3f, 1f), new CurveKey(0.65f, -0.35f), new CurveKey(1f, 0f));

    /// <summary>
    /// Swings to both sides and dies away: with a target of 7 degrees the body leans 7, then -5.6,
    /// then 3.5, and ends at 0.
    /// </summary>
    private static readonly Curve Shake = new(new CurveKey(0f, 0f), new CurveKey(0.2f, 1f), new CurveKey(0.45f, -0.8f), new CurveKey(0.7f, 0.5f), new CurveKey(1f, 0f));

    private static readonly Vector3 Flat = new(1.16f, 0.8f, 1f);

    public required Picture TopImage { get; init; }

    public required Picture BottomImage { get; init; }

    public required Tweener DropTweener { get; init; }

    public required Tweener WobbleTweener { get; init; }

    public required Tweener OpenTweener { get; init; }

    public static GiftBox Build()
    {
        var (top, bottom) = (Kit.Icon(), Kit.Icon());
        var lid = new Node("Lid", top).Sized(220f, 130f).At(TextAnchor.LowerCenter, 0f, LidHeight);
        var body = new Node("Body") { new Node("Box", bottom).Sized(200f, 130f).At(TextAnchor.LowerCenter), lid }.Sized(220f, 220f);
        // The pivot lies at the bottom edge, so squashing and tilting keep the foot of the box on
        // the ground.
        body.RequireBox().Pivot = new Vector2(0.5f, 0f);
        body.RequireBox().AnchorMinimum = body.RequireBox().AnchorMaximum = new Vector2(0.5f, 0f);
        body.RequireBox().AnchoredPosition = Vector2.Zero;
        // The squash starts at 0.29 s, just before the box touches down, and ends the drop at 0.69
        // s. In the opening, the lid's flight (0.14 + 0.5) and its fade (0.4 + 0.24) both end at
        // 0.64 s.
        var box = new GiftBox
        {
            TopImage = top,
            BottomImage = bottom,
            DropTweener = new Tweener
            {
                Tracks =
                [
                    new AnchoredPositionYTweenerTrack { Component = body.RequireBox(), From = DropHeight, To = 0f, Duration = 0.5f, Curve = Fall },
                    new TransformScaleTweenerTrack { Component = body, From = Vector3.One, To = Flat, Delay = 0.29f, Duration = 0.4f, Curve = Squash },
                ],
            },
            WobbleTweener = new Tweener
            {
                Tracks =
                [
                    new TransformRotationZTweenerTrack { Component = body, From = 0f, To = 7f, Duration = 0.5f, Curve = Shake },
                    new TransformScaleTweenerTrack { Component = body, From = Vector3.One, To = new Vector3(0.95f, 1.07f, 1f), Duration = 0.5f, Curve = Shake },
                ],
            },
            OpenTweener = new Tweener
            {
                Tracks =
                [
                    new TransformScaleTweenerTrack { Component = body, From = Vector3.One, To = Flat, Duration = 0.45f, Curve = Squash },
                    new AnchoredPositionYTweenerTrack { Component = lid.RequireBox(), From = LidHeight, To = 640f, Delay = 0.14f, Duration = 0.5f, Curve = Curve.Linear() },
                    new TransformRotationZTweenerTrack { Component = lid, From = 0f, To = -70f, Delay = 0.14f, Duration = 0.5f, Curve = Curve.Linear() },
                    new GraphicAlphaTweenerTrack { Component = top, From = 1f, To = 0f, Delay = 0.4f, Duration = 0.24f, Curve = Curve.Linear() },
                ],
            },
        };
        _ = new Node("Gift", box, box.DropTweener, box.WobbleTweener, box.OpenTweener) { body }.Sized(220f, 220f);
        return box;
    }

    /// <summary>Closed, and standing there.</summary>
    public void Initialize(GiftBoxType type)
    {
        TopImage.Sprite = Sprites.Get($"gift/{type}/lid");
        BottomImage.Sprite = Sprites.Get($"gift/{type}/box");
        // Resetting to the start brings the lid back down and makes it opaque again after an
        // earlier opening. The drop is reset to its end instead, because its start is 760 above
        // the ground.
        OpenTweener.StopAndReset(resetToEnd: false);
        WobbleTweener.StopAndReset(resetToEnd: false);
        DropTweener.StopAndReset(resetToEnd: true);
    }

    public void Drop()
    {
        // A box that was opened before gets its lid back before it falls.
        OpenTweener.StopAndReset(resetToEnd: false);
        DropTweener.PlayFromStart();
    }

    public void Wobble()
    {
        // A hop during the fall or the opening is dropped, not queued, as it would fight over the
        // body's scale.
        if (!DropTweener.IsPlaying && !OpenTweener.IsPlaying) WobbleTweener.PlayFromStart();
    }

    public void Open()
    {
        // The opening has no track for the body's rotation, so a box caught in mid-hop would stay
        // tilted without this reset. Ending the drop likewise puts a falling box on the ground
        // first.
        WobbleTweener.StopAndReset(resetToEnd: false);
        DropTweener.StopAndReset(resetToEnd: true);
        OpenTweener.PlayFromStart();
    }
}
