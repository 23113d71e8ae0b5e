/*
 * Builds birds in flight, at whatever phase of a wing beat is asked for. All maps the name of a
 * bird to an action that takes a model and a phase; Flying makes that action by binding a Plumage
 * and scaling the result by its Size. Build shapes the body, head, tail and beak, and calls Wing
 * once for each side. The motion comes from sines of the phase, so that phase 1 gives the same
 * pose as phase 0. Blend is state of the model that both methods raise for parts that should melt
 * together and put back to zero afterwards.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What a bird of passage wears, and how long its neck is.</summary>
internal sealed record Plumage(int Body, int Wings, int Tips, int Beak)
{
    /// <summary>
    /// The colour is copied from Body when the record is constructed. A copy made by "with" that
    /// changes Body keeps the old Head, and the same goes for Back and Tail.
    /// </summary>
    public int Head { get; init; } = Body;

    public int Back { get; init; } = Wings;

    public int Tail { get; init; } = Body;

    /// <summary>
    /// Added to how far forward the head sits; zero means that no neck is built at all.
    /// </summary>
    public float Neck { get; init; }

    /// <summary>
    /// Scales the whole finished bird, whereas Span lengthens the wings alone.
    /// </summary>
    public float Size { get; init; } = 0.62f;

    /// <summary>How long its wings are, beside those of a gull.</summary>
    public float Span { get; init; } = 1f;

    public bool HasForkedTail { get; init; }
}

/// <summary>Birds that cross an island, one beat of their wings.</summary>
internal static class Birds
{
    public const int Frames = 8;

    /// <summary>
    /// The keys become part of the names of sprites: Catalogue turns "gull" into "life/gull/toward"
    /// and "life/gull/away".
    /// </summary>
    public static IReadOnlyDictionary<string, Action<Model, float>> All { get; } = new Dictionary<string, Action<Model, float>>
    {
        ["gull"] = Flying(new Plumage(White, 0xC3CFDB, Dark, Mustard)),
        ["swallow"] = Flying(new Plumage(Cream, 0x4A63B8, 0x33427E, Dark) { Head = 0x4A63B8, Tail = 0x33427E, Size = 0.46f, Span = 0.9f, HasForkedTail = true }),
        ["parrot"] = Flying(new Plumage(0xEE4B3A, 0xF6B92F, 0x2F8BE0, Cream) { Back = 0xEE4B3A, Tail = 0x2F8BE0, Size = 0.60f }),
        ["goose"] = Flying(new Plumage(Snow, Snow, 0x57506A, Terracotta) { Neck = 0.15f, Size = 0.66f }),
        ["robin"] = Flying(new Plumage(0xF2733A, 0x9A7B5E, 0x7C6148, Mustard) { Head = 0x9A7B5E, Tail = 0x7C6148, Size = 0.46f, Span = 0.66f }),
        ["bluetit"] = Flying(new Plumage(0xFFE069, 0x5D9FE0, 0x3F74BE, Mustard) { Head = 0x5D9FE0, Tail = 0x3F74BE, Size = 0.46f, Span = 0.66f }),
    };

    private static Action<Model, float> Flying(Plumage plumage) => (model, phase) =>
        model.At(0f, 0f, 0f, bird => Build(bird, plumage, phase), scale: plumage.Size);

    private static void Build(Model model, Plumage plumage, float phase)
    {
        var beat = MathF.Sin(phase * MathF.Tau);
        // The body sinks while the wings are high and rises while they are low: at phase 0.25 the
        // beat is 1 and the lift is -0.022.
        var lift = -0.022f * beat;
        // 0.135 is half the length of the body, so without a neck the head sits at its front end.
        // For the goose it moves on to 0.285.
        var head = 0.135f + plumage.Neck;
        model.Blend = 0.03f;
        model.Ellipsoid(0f, lift, 0f, 0.066f, 0.060f, 0.135f, plumage.Body);
        model.Ellipsoid(0f, lift + 0.024f, -0.012f, 0.060f, 0.050f, 0.128f, plumage.Back);
        if (plumage.Neck > 0f) model.Rod(0f, lift + 0.01f, 0.09f, 0f, lift + 0.03f, head, 0.034f, 0.028f, plumage.Body);
        model.Ball(0f, lift + 0.036f, head, 0.052f, plumage.Head);
        // What follows keeps its own clear edge: beak, tail and eyes are not to melt into the
        // body.
        model.Blend = 0f;
        if (!plumage.HasForkedTail) model.Ellipsoid(0f, lift + 0.004f, -0.175f, 0.052f, 0.014f, 0.085f, plumage.Tail);
        model.Rod(0f, lift + 0.030f, head + 0.045f, 0f, lift + 0.018f, head + 0.085f, 0.019f, 0.007f, plumage.Beak);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // A fork is two narrow feathers, one for each pass of this loop and spread by 17
            // degrees; they replace the single tail above.
            if (plumage.HasForkedTail) model.Ellipsoid(side * 0.036f, lift + 0.004f, -0.195f, 0.018f, 0.011f, 0.120f, plumage.Tail).Turn(0f, side * -17f, 0f);
            model.Ball(side * 0.038f, lift + 0.050f, head + 0.030f, 0.011f, 0x2E2430);
            // The arm swings between -24 and 44 degrees, the hand between -50 and 42 and later by
            // 0.14 of a beat. At phase 0.25 the arm is at its highest, 44 degrees, while the hand
            // has only come to about 25.
            Wing(model, plumage, side, lift, beat * 34f + 10f, MathF.Sin((phase - 0.14f) * MathF.Tau) * 46f - 4f);
        }
    }

    /// <summary>The hand follows the arm a moment later.</summary>
    private static void Wing(Model model, Plumage plumage, float side, float lift, float arm, float hand)
    {
        // Both lengths grow with Span, but the depth and thickness of the wing do not.
        var armLength = 0.22f * plumage.Span;
        var handLength = 0.25f * plumage.Span;
        var (up, across) = MathF.SinCos(arm * MathF.PI / 180f);
        // This is the wrist, where the hand begins. It has to be worked out before up and across
        // are overwritten with the angle of the hand. That angle is measured from the horizon and
        // not from the arm.
        var (x, y) = (0.035f + across * armLength, lift + 0.03f + up * armLength);
        model.Blend = 0.03f;
        // The middle lies halfway between shoulder and wrist. Reaching 0.62 of the length to
        // either side, and not 0.5, lets arm and hand overlap at the joint, so that no gap opens
        // when they bend. Multiplying x and the turn by side mirrors the wing.
        model.Ellipsoid(side * (0.035f + x) * 0.5f, (lift + 0.03f + y) * 0.5f, 0.020f, armLength * 0.62f, 0.016f, 0.082f, plumage.Wings).Turn(0f, 0f, side * arm);
        (up, across) = MathF.SinCos(hand * MathF.PI / 180f);
        model.Ellipsoid(side * (x + across * handLength * 0.42f), y + up * handLength * 0.42f, -0.005f, handLength * 0.62f, 0.013f, 0.070f, plumage.Wings)
            .Turn(0f, 0f, side * hand);
        // The tip gets a sharp border of colour, and Build finds Blend at zero again for the next
        // eye.
        model.Blend = 0f;
        model.Ellipsoid(side * (x + across * handLength * 0.84f), y + up * handLength * 0.84f, -0.025f, handLength * 0.26f, 0.014f, 0.046f, plumage.Tips)
            .Turn(0f, 0f, side * hand);
    }
}
