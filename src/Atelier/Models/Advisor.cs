/*
 * Builds the bust of an advisor from simple shapes, in one of several moods. Build lays down the
 * body, then the arms, then the head in a space of its own, where Head adds skin, the advisor's
 * own hair and things, and last the features that show the mood. Blend is a setting on the model
 * for the shapes that follow, so the methods set it before parts that should melt together and put
 * it back to 0 afterwards.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

internal enum Mood
{
    /// <summary>
    /// Has no case of its own below: the arms hang, and eyes, brows and mouth take their default
    /// values.
    /// </summary>
    Calm,
    Joy,
    Surprise,
    Worry,
}

/// <summary>One of the two who know all about parks: down to the belt, with a face that can be read.</summary>
internal sealed record Advisor(string Name)
{
    private const float HeadHeight = 0.86f;

    public int Skin { get; init; }

    /// <summary>
    /// Colours the brows. The Hairdo lambdas are static and cannot read it, so they repeat the
    /// number; change both together.
    /// </summary>
    public int Hair { get; init; }

    public int Shirt { get; init; }

    public int Vest { get; init; }

    public int Scarf { get; init; }

    public bool CheersWithBothHands { get; init; }

    public Action<Model>? Hairdo { get; init; }

    /// <summary>What is worn on the head; its middle is the origin.</summary>
    public Action<Model>? Things { get; init; }

    public static Advisor Wren { get; } = new("wren")
    {
        Skin = 0xFFCFA2, Hair = 0xB4582C, Shirt = Cream, Vest = 0x5E9A54, Scarf = Coral,
        Hairdo = static head =>
        {
            head.Ellipsoid(0f, 0.055f, -0.045f, 0.325f, 0.320f, 0.290f, 0xB4582C);
            head.Ellipsoid(-0.10f, 0.232f, 0.150f, 0.190f, 0.075f, 0.130f, 0xB4582C).Turn(24f, -14f, 20f);
            head.Ellipsoid(0.17f, 0.232f, 0.130f, 0.130f, 0.070f, 0.120f, 0xB4582C).Turn(20f, 24f, -28f);
            // A plait over the shoulder.
            for (var i = 0; i < 5; i++)
                head.Ellipsoid(
                    0.292f + 0.016f * i, -0.130f - i * 0.088f, 0.030f + i * 0.034f, 0.072f - i * 0.006f, 0.062f, 0.068f - i * 0.005f,
                    i % 2 == 0 ? 0xB4582C : 0xA54E26);
            // Tie and tuft continue the plait, whose last piece, i = 4, lies at (0.356, -0.482,
            // 0.166). If the plait moves or grows, these have to follow.
            head.Ellipsoid(0.366f, -0.548f, 0.192f, 0.046f, 0.028f, 0.044f, Teal);
            head.Ellipsoid(0.372f, -0.600f, 0.202f, 0.040f, 0.055f, 0.038f, 0xB4582C);
        },
        Things = static head =>
        {
            Hat(head, 0xD9B074, Coral);
            // A feather in the band.
            head.Ellipsoid(-0.250f, 0.420f, 0.060f, 0.030f, 0.150f, 0.018f, Teal).Turn(-8f, 0f, 26f);
            head.Rod(-0.215f, 0.290f, 0.075f, -0.300f, 0.530f, 0.060f, 0.007f, 0.004f, Cream);
        },
    };

    public static Advisor Alder { get; } = new("alder")
    {
        Skin = 0xA36B45, Hair = 0x35262A, Shirt = 0xF0C05A, Vest = 0x7A6244, Scarf = Teal, CheersWithBothHands = true,
        Hairdo = static head =>
        {
            head.Ellipsoid(0f, 0.110f, -0.055f, 0.305f, 0.270f, 0.270f, 0x35262A);
            for (var i = 0; i < 44; i++)
            {
                // Along a spiral from the crown down to the neck, but not over the face.
                var (rise, angle) = (1f - i / 30f, i * 2.4f);
                // Rise falls from 1 at the crown through 0 at i = 30, the widest turn, to -0.43 at
                // the neck; reach is the radius of a unit ball at that height. Max keeps rounding
                // from handing the root a negative number.
                var reach = MathF.Sqrt(Math.Max(0f, 1f - rise * rise));
                var place = new Vector3(
                    MathF.Cos(angle) * reach * 0.290f, 0.085f + rise * 0.280f, MathF.Sin(angle) * reach * 0.265f - 0.045f);
                // Height alone keeps the first seventeen balls, up to i = 16 at 0.2157; after that
                // a ball stays only if it lies behind 0.10.
                if (place.Z < 0.10f || place.Y > 0.215f) head.Ball(place.X, place.Y, place.Z, 0.062f, 0x35262A);
            }
        },
        Things = static head =>
        {
            // A short beard and round glasses.
            head.Ellipsoid(0f, -0.172f, 0.030f, 0.242f, 0.150f, 0.225f, 0x35262A);
            // Skin over the middle of the beard, reaching further forward, so that a rim of beard
            // is left around the mouth. The colour repeats Alder's Skin.
            head.Ellipsoid(0f, -0.108f, 0.135f, 0.165f, 0.122f, 0.152f, 0xA36B45);
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                head.Ring(side * 0.118f, 0.022f, 0.285f, 0.088f, 0.012f, 0xE9B44C).Turn(90f, 0f, 0f).Turn(0f, 0f, side * -18f).Shiny(0.5f);
                head.Rod(side * 0.200f, 0.035f, 0.255f, side * 0.300f, 0.045f, 0.020f, 0.010f, 0.010f, 0xE9B44C);
            }

            head.Rod(-0.032f, 0.035f, 0.300f, 0.032f, 0.035f, 0.300f, 0.010f, 0.010f, 0xE9B44C);
        },
    };

    public void Build(Model model, Mood mood)
    {
        Body(model);
        Arm(model, -1f, mood is Mood.Joy or Mood.Surprise);
        Arm(model, 1f, mood == Mood.Joy && CheersWithBothHands);
        model.At(0f, HeadHeight, 0.02f, head => Head(head, mood), turn: mood == Mood.Worry ? -4f : 6f);
    }

    private static void Hat(Model head, int color, int band)
    {
        // Brim, crown and band carry the same turn so that they tilt as one; change it in all
        // three.
        head.Cone(0f, 0.195f, -0.020f, 0.440f, 0.425f, 0.040f, color, 0.018f).Turn(-13f, 0f, 3f);
        head.Ellipsoid(0f, 0.290f, -0.055f, 0.285f, 0.185f, 0.270f, color).Turn(-13f, 0f, 3f);
        head.Ellipsoid(0f, 0.490f, -0.080f, 0.060f, 0.050f, 0.170f, color).Cut();
        head.Cone(0f, 0.222f, -0.030f, 0.300f, 0.288f, 0.066f, band, 0.012f).Turn(-13f, 0f, 3f);
    }

    private void Body(Model model)
    {
        model.Blend = 0.05f;
        model.Ellipsoid(0f, 0.10f, 0f, 0.270f, 0.360f, 0.190f, Shirt);
        model.Rod(-0.175f, 0.375f, -0.01f, 0.175f, 0.375f, -0.01f, 0.105f, 0.105f, Shirt);
        // Hard edges again before the neck, or its skin would run into the colour of the shirt.
        model.Blend = 0f;
        model.Rod(0f, 0.40f, 0f, 0f, 0.62f, 0.01f, 0.090f, 0.085f, Skin);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // The halves mirror each other: x and the turns about the upright and the forward axis
            // change sign with side, while a turn about the sideways axis would not.
            model.Ellipsoid(side * 0.165f, 0.13f, 0.020f, 0.150f, 0.345f, 0.205f, Vest).Turn(0f, side * 12f, side * 4f);
            model.Rod(side * 0.165f, 0.42f, 0.02f, side * 0.120f, 0.30f, 0.130f, 0.080f, 0.070f, Vest);
            model.Box(side * 0.165f, 0.02f, 0.200f, 0.130f, 0.120f, 0.050f, Vest, 0.02f).Turn(0f, side * 18f, 0f);
            model.Box(side * 0.168f, 0.105f, 0.205f, 0.140f, 0.040f, 0.060f, Vest, 0.015f).Turn(0f, side * 18f, 0f);
        }

        for (var i = 0; i < 3; i++) model.Ball(0f, 0.04f + i * 0.10f, 0.196f - i * 0.012f, 0.017f, DarkWood);
        // The park's badge.
        model.Ellipsoid(0.165f, 0.235f, 0.212f, 0.044f, 0.044f, 0.022f, Mustard).Turn(-12f, 22f, 0f).Shiny(0.5f);

        model.Ring(0f, 0.495f, 0.012f, 0.125f, 0.052f, Scarf).Turn(12f, 0f, 0f);
        model.Ellipsoid(0f, 0.440f, 0.150f, 0.050f, 0.046f, 0.042f, Scarf);
        model.Rod(0f, 0.43f, 0.165f, -0.075f, 0.315f, 0.205f, 0.038f, 0.050f, Scarf);
        model.Rod(0f, 0.43f, 0.165f, 0.060f, 0.325f, 0.208f, 0.036f, 0.044f, Scarf);
    }

    private void Arm(Model model, float side, bool isRaised)
    {
        var shoulder = new Vector3(side * 0.285f, 0.365f, 0f);
        var elbow = isRaised ? new Vector3(side * 0.430f, 0.195f, 0.060f) : new Vector3(side * 0.370f, 0.090f, -0.010f);
        var hand = isRaised ? new Vector3(side * 0.500f, 0.470f, 0.130f) : new Vector3(side * 0.330f, -0.160f, 0.100f);
        model.Rod(shoulder.X, shoulder.Y, shoulder.Z, elbow.X, elbow.Y, elbow.Z, 0.098f, 0.084f, Shirt);
        model.Blend = 0.02f;
        model.Rod(elbow.X, elbow.Y, elbow.Z, hand.X, hand.Y, hand.Z, 0.066f, 0.054f, Skin);
        model.Blend = 0f;
        // A cuff, thicker than the forearm, over the first 0.16 of the way to the hand, so that
        // the sleeve ends past the elbow.
        model.Rod(
            elbow.X, elbow.Y, elbow.Z, SoftMath.Between(elbow.X, hand.X, 0.16f), SoftMath.Between(elbow.Y, hand.Y, 0.16f), elbow.Z, 0.090f,
            0.088f, Shirt);
        if (!isRaised) return;
        model.Blend = 0.014f;
        model.Ellipsoid(hand.X, hand.Y + 0.055f, hand.Z, 0.068f, 0.074f, 0.036f, Skin);
        // The offsets finger - 0.5 are -1.5, -0.5, 0.5 and 1.5, so the fingers fan out evenly
        // about the palm; the outer two end 0.016 lower than the inner.
        for (var finger = -1; finger <= 2; finger++)
        {
            var x = hand.X + side * (finger - 0.5f) * 0.036f;
            model.Rod(
                x, hand.Y + 0.10f, hand.Z, x + side * (finger - 0.5f) * 0.020f, hand.Y + 0.19f - Math.Abs(finger - 0.5f) * 0.016f, hand.Z,
                0.022f, 0.019f, Skin);
        }

        // The thumb points towards the body, hence the minus before side.
        model.Rod(
            hand.X - side * 0.050f, hand.Y + 0.045f, hand.Z, hand.X - side * 0.115f, hand.Y + 0.105f, hand.Z + 0.01f, 0.023f, 0.019f, Skin);
        model.Blend = 0f;
    }

    /// <summary>
    /// Works from the skull outwards. Surface.At lays paint on what it has gathered so far, so
    /// cheeks and mouth come after the skin, and also after Things, whose beard and skin patch lie
    /// beneath Alder's mouth.
    /// </summary>
    private void Head(Model head, Mood mood)
    {
        head.Blend = 0.05f;
        head.Ellipsoid(0f, 0.02f, 0f, 0.290f, 0.285f, 0.265f, Skin);
        head.Ellipsoid(0f, -0.115f, 0.045f, 0.215f, 0.155f, 0.205f, Skin);
        head.Blend = 0.012f;
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) head.Ellipsoid(side * 0.290f, -0.015f, -0.01f, 0.045f, 0.070f, 0.040f, Skin);
        head.Blend = 0f;
        Hairdo?.Invoke(head);
        Things?.Invoke(head);
        head.Ellipsoid(0f, -0.042f, 0.262f, 0.034f, 0.027f, 0.030f, Skin);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) Eye(head, side, mood);
        Mouth(head, mood);
    }

    private void Eye(Model head, float side, Mood mood)
    {
        // Stretches the eye and lifts its larger gleam: in Surprise the eye's 0.056 becomes 0.066.
        // Joy draws bows instead and does not use it.
        var open = mood switch { Mood.Surprise => 1.18f, Mood.Worry => 0.92f, _ => 1f };
        var x = side * 0.108f;
        if (mood == Mood.Joy)
        {
            // Eyes that laugh are two bows; they lie in the skin, or their shadows would look like tears.
            for (var i = 0; i <= 16; i++)
            {
                // The dabs rise from 0.010 at the ends to 0.050 in the middle. They stand 0.00575
                // apart, less than their own size, and so join into a line.
                var along = i / 16f;
                head.Ellipsoid(
                    x + (along - 0.5f) * 0.092f, 0.010f + MathF.Sin(along * MathF.PI) * 0.040f, 0.240f, 0.0115f, 0.0115f, 0.060f, 0x38262E).Paint();
            }
        }
        else
        {
            head.Ellipsoid(x, 0.020f, 0.246f, 0.038f, 0.056f * open, 0.022f, 0x38262E).Turn(0f, side * 18f, 0f).Shiny(0.35f);
            head.Ball(x + 0.013f, 0.044f * open, 0.267f, 0.0135f, 0xFFFFFF).Glowing(0.4f);
            head.Ball(x - 0.010f, 0.000f, 0.265f, 0.007f, 0xFFFFFF).Glowing(0.3f);
        }

        // Heights of the brow near the nose and near the temple. Worry lifts the inner end, 0.150
        // against 0.112, which slants the brow; otherwise it is nearly level.
        var (inner, outer) = mood switch { Mood.Worry => (0.150f, 0.112f), Mood.Surprise => (0.160f, 0.158f), _ => (0.122f, 0.124f) };
        head.Rod(x - side * 0.044f, inner, 0.248f, x + side * 0.046f, outer, 0.226f, 0.015f, 0.011f, Hair);
        head.Ellipsoid(side * 0.185f, -0.075f, 0.190f, 0.052f, 0.034f, 0.060f, 0xF28C78).Paint();
    }

    private static void Mouth(Model head, Mood mood)
    {
        switch (mood)
        {
            case Mood.Joy:
                // Opening, tongue and teeth overlap, and later paint covers earlier, so the dark
                // opening goes first.
                head.Ellipsoid(0f, -0.118f, 0.250f, 0.072f, 0.052f, 0.050f, 0x8A3A3C).Paint();
                head.Ellipsoid(0f, -0.148f, 0.250f, 0.046f, 0.026f, 0.052f, 0xF2807A).Paint();
                head.Ellipsoid(0f, -0.082f, 0.250f, 0.052f, 0.014f, 0.052f, 0xFFFFFF).Paint();
                break;
            case Mood.Surprise:
                head.Ellipsoid(0f, -0.128f, 0.250f, 0.032f, 0.040f, 0.050f, 0x8A3A3C).Paint();
                break;
            default:
                // Calm and Worry share one curve. Its middle stays at -0.128, while the corners,
                // where along * along is 1, go to -0.098 for a smile or -0.148 for worry.
                var bend = mood == Mood.Worry ? -0.020f : 0.030f;
                for (var i = -12; i <= 12; i++)
                {
                    var along = i / 12f;
                    head.Ellipsoid(along * 0.060f, -0.128f + bend * along * along, 0.260f, 0.010f, 0.009f, 0.070f, 0x8A3A3C).Paint();
                }

                break;
        }
    }
}
