/*
 * Builds a chest out of four picture layers and a light, and moves it with six tweeners.
 * Initialize comes first and brings every tweener back to its start; then follow Drop, Rattle as
 * often as wanted, Shine and Open, and after that Reveal or Spin for what comes out. Several
 * tweeners drive the same body or lid, so Open settles the earlier ones before it plays its own.
 * The outer node carries the overall size, while the movements act on the body inside it.
 */
namespace Brambleholt.Ui;

/// <summary>A chest that drops in, rattles as if something wanted out, and springs open.</summary>
public sealed class ChestView : Component
{
    private const float Width = 160f;
    private const float Height = 184f;

    /// <summary>Where the lid hangs, from below.</summary>
    private const float Hinge = 0.4f;

    private const float DropHeight = 700f;

    /// <summary>
    /// Reaches the ground at 62% of the time, springs back to 0.95, which is 35 of the 700 units,
    /// and comes to rest.
    /// </summary>
    private static readonly Curve Fall = new(new CurveKey(0f, 0f), new CurveKey(0.62f, 1f, 3.4f, -0.8f), new CurveKey(0.82f, 0.95f), new CurveKey(1f, 1f, 0.8f, 0f));

    /// <summary>
    /// Ends at 0, so a track using it finishes at its From value. The dip to -0.3 makes the body
    /// briefly taller and narrower after the squeeze.
    /// </summary>
    private static readonly Curve Squash = new(new CurveKey(0f, 0f), new CurveKey(0.3f, 1f), new CurveKey(0.65f, -0.3f), new CurveKey(1f, 0f));

    /// <summary>
    /// Swings to both sides with falling strength and ends at 0, so the chest is upright again and
    /// the lid back at its normal height.
    /// </summary>
    private static readonly Curve Shake = new(
        new CurveKey(0f, 0f), new CurveKey(0.15f, 1f), new CurveKey(0.35f, -1f), new CurveKey(0.55f, 0.8f), new CurveKey(0.75f, -0.5f), new CurveKey(1f, 0f));

    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.18f), new CurveKey(1f, 1f));

    private static readonly Vector3 Flat = new(1.14f, 0.82f, 1f);

    /// <summary>
    /// Keyed by lining, treasure, trunk and lid. The keys are also the last part of the sprite
    /// names that Initialize loads.
    /// </summary>
    public required IReadOnlyDictionary<string, Picture> Layers { get; init; }

    /// <summary>Light out of the gap, in the colour of what comes next.</summary>
    public required Picture Light { get; init; }

    public required Tweener DropTweener { get; init; }

    public required Tweener RattleTweener { get; init; }

    public required Tweener LightTweener { get; init; }

    public required Tweener OpenTweener { get; init; }

    /// <summary>For each thing that leaps out.</summary>
    public required Tweener RevealTweener { get; init; }

    /// <summary>Before something legendary: it trembles, turns once, and stands still.</summary>
    public required Tweener SpinTweener { get; init; }

    /// <param name="size">How much larger than its picture.</param>
    public static ChestView Build(float size)
    {
        // The loop below adds the layers as children in this order, lining first and lid last,
        // with the light between treasure and trunk. The names must match the sprites and the
        // lookups elsewhere in this class.
        var layers = ((string[])["lining", "treasure", "trunk", "lid"]).ToDictionary(name => name, _ => Kit.Icon());
        var light = Kit.Icon("ui/glow");
        var body = new Node("Body").Sized(Width, Height);
        // Pivot at the foot, so that squeezing the body keeps it on the ground.
        Place(body, new Vector2(0.5f, 0f));
        foreach (var (name, picture) in layers)
        {
            var layer = new Node(name, picture).Sized(Width, Height);
            // The pivot is the line towards which a layer shrinks or from which it grows: the lid
            // folds down to its hinge at 0.4 of the height, and the lining rises from 0.66.
            Place(layer, new Vector2(0.5f, name == "lining" ? 0.66f : name == "lid" ? Hinge : 0f));
            body.Add(layer);
            if (name == "treasure") body.Add(new Node("Light", light).Sized(330f, 250f).At(TextAnchor.MiddleCenter, 0f, 14f));
        }

        var (lid, lining) = (layers["lid"].Node, layers["lining"].Node);
        // The timings mesh. The fall touches ground after 0.62 × 0.5 = 0.31 seconds, and the
        // squeeze starts at 0.29. On opening, the lid is folded flat at 0.1 + 0.09 = 0.19 seconds,
        // just when the lining begins to rise.
        var view = new ChestView
        {
            Layers = layers,
            Light = light,
            DropTweener = new Tweener
            {
                Tracks =
                [
                    new AnchoredPositionYTweenerTrack { Component = body.RequireBox(), From = DropHeight, To = 0f, Duration = 0.5f, Curve = Fall },
                    new TransformScaleTweenerTrack { Component = body, From = Vector3.One, To = Flat, Delay = 0.29f, Duration = 0.4f, Curve = Squash },
                ],
            },
            RattleTweener = new Tweener
            {
                Tracks =
                [
                    new TransformRotationZTweenerTrack { Component = body, From = 0f, To = 5f, Duration = 0.55f, Curve = Shake },
                    new TransformScaleTweenerTrack { Component = lid, From = Vector3.One, To = new Vector3(1f, 1.07f, 1f), Duration = 0.55f, Curve = Shake },
                ],
            },
            LightTweener = new Tweener { Tracks = [new GraphicAlphaTweenerTrack { Component = light, From = 0f, To = 0.65f, Duration = 0.3f }] },
            OpenTweener = new Tweener
            {
                Tracks =
                [
                    new TransformScaleTweenerTrack { Component = body, From = Vector3.One, To = Flat, Duration = 0.45f, Curve = Squash },
                    new TransformScaleTweenerTrack { Component = lid, From = Vector3.One, To = new Vector3(1.04f, 0f, 1f), Delay = 0.1f, Duration = 0.09f, Curve = Curve.Linear() },
                    new TransformScaleTweenerTrack { Component = lining, From = new Vector3(1.04f, 0f, 1f), To = Vector3.One, Delay = 0.19f, Duration = 0.3f, Curve = Spring },
                ],
            },
            RevealTweener = new Tweener
            {
                Tracks =
                [
                    new TransformScaleTweenerTrack
                    {
                        // Thanks to Squash the body is back at its own size after 0.32 seconds,
                        // within the 0.5 that ChestPopup waits between cards unless hurried.
                        Component = body,
                        From = Vector3.One,
                        To = new Vector3(1.08f, 0.9f, 1f),
                        Duration = 0.32f,
                        Curve = Squash,
                    },
                ],
            },
            SpinTweener = new Tweener
            {
                Tracks =
                [
                    new TransformRotationZTweenerTrack { Component = body, From = 0f, To = 4f, Duration = 0.5f, Curve = Shake },
                    new TransformScaleXTweenerTrack
                    {
                        Component = body,
                        From = 1f,
                        To = -1f,
                        Delay = 0.5f,
                        Duration = 0.5f,
                        Curve = new Curve(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f)),
                    },
                ],
            },
        };
        var node = new Node(
            "Chest",
            view,
            view.DropTweener,
            view.RattleTweener,
            view.LightTweener,
            view.OpenTweener,
            view.RevealTweener,
            view.SpinTweener) { body }.Sized(Width, Height);
        // Set on the outer node, because the tweeners write absolute scales around 1 to the body
        // and would overwrite it there.
        node.LocalScale = new Vector3(size, size, 1f);
        return view;
    }

    /// <summary>Closed, and not yet there.</summary>
    public void Initialize(ChestType type)
    {
        foreach (var (name, picture) in Layers) picture.Sprite = Sprites.Get($"chest/{type}/{name}");
        // Resetting to the start closes the lid, sets the body upright, turns the light's alpha to
        // 0 and leaves the body 700 units up, where Drop begins.
        foreach (var tweener in (ReadOnlySpan<Tweener>)[OpenTweener, RattleTweener, RevealTweener, SpinTweener, LightTweener, DropTweener]) tweener.StopAndReset(resetToEnd: false);
        Layers["lining"].Node.SetActive(false);
        Layers["treasure"].Node.SetActive(false);
    }

    public void Drop() => DropTweener.PlayFromStart();

    public void Rattle()
    {
        // Skipped while the drop is still playing. That lasts 0.29 + 0.4 = 0.69 seconds with the
        // squeeze, and ChestPopup asks for the first rattle after 0.5 + 0.35 at the earliest.
        if (!DropTweener.IsPlaying) RattleTweener.PlayFromStart();
    }

    public void Shine(Color color)
    {
        // The alpha is kept because LightTweener owns it. A new colour alone would otherwise undo
        // the fade.
        Light.Color = color with { A = Light.Color.A };
        // The light fades in once after Initialize. Later calls find the tweener at its end and
        // just change the colour.
        if (!LightTweener.IsAtEnd) LightTweener.PlayIfStopped();
    }

    public void Open()
    {
        // A tap can open the chest in the middle of a rattle. Resetting that to its start and the
        // drop to its end puts the chest upright on the ground, and it must happen before
        // OpenTweener plays, since these write to the same body and lid.
        RattleTweener.StopAndReset(resetToEnd: false);
        DropTweener.StopAndReset(resetToEnd: true);
        Layers["lining"].Node.SetActive(true);
        Layers["treasure"].Node.SetActive(true);
        OpenTweener.PlayFromStart();
    }

    public void Reveal() => RevealTweener.PlayFromStart();

    /// <summary>
    /// Takes one second: half a second of trembling, then the width runs from 1 to -1 and back,
    /// which looks like a turn. Celebrate in ChestPopup waits just as long, so change both
    /// together.
    /// </summary>
    public void Spin() => SpinTweener.PlayFromStart();

    /// <summary>
    /// Pivot and both anchors share one point, and the offset is zero. A layer of the body's size
    /// therefore covers it exactly, whatever the pivot: at 0.4, both points lie 73.6 units above
    /// the foot.
    /// </summary>
    private static void Place(Node node, Vector2 pivot)
    {
        var box = node.RequireBox();
        box.Pivot = box.AnchorMinimum = box.AnchorMaximum = pivot;
        box.AnchoredPosition = Vector2.Zero;
    }
}
