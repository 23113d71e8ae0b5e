/*
 * Describes the gorilla and the snow monkey, each as an Anatomy of measures and colours with a
 * Details callback for what measures can't say. Details gets a Sculptor and adds balls, rods and
 * patches to the body, some of them only for young or for grown animals. The bone chosen by
 * body.On stays in force for the shapes that follow, so the order of calls matters there. The
 * private helpers build what the snow monkey wears, and place it by the head's measures.
 */
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Those who walk on their knuckles, or sit in warm water.</summary>
internal static class Apes
{
    public static Anatomy Gorilla(Form form)
    {
        // Pick takes the values for male, female and young in this order; a mix-up would compile,
        // as all are of one type.
        var fur = form.Pick(0x3C3C4E, 0x555062, 0x3C3048);
        // This colour is shared by feet, muzzle, ears and the patches around the eyes, and by the
        // brow of the young.
        var face = form.Pick(0x8C7A88, 0xA8929A, 0xE0B4A6);
        // In the coat below, two shares are multiplied, so silver needs both skin that faces up
        // and a place far enough back: where either is 0, the fur stays as it is.
        return new Anatomy
        {
            Size = 1.50f * form.Female(0.82f), Body = new(0.180f, 0.175f, 0.200f), Chest = form.Pick(1.14f, 1f, 1f), Rump = 0.92f,
            Hump = form.Pick(0.05f, 0.02f, 0.01f),
            Fur = fur, Feet = face,
            LegLength = 0.165f, LegRadius = 0.070f, LegSpread = 0.70f, FootRadius = 0.066f,
            NeckLength = 0.225f, NeckTilt = 40f, NeckRadius = 0.125f, Head = new(0.148f, 0.146f, 0.132f),
            Snout = 0.024f, SnoutRadius = 0.080f, SnoutHeight = -0.058f, Muzzle = face, NoseRadius = 0f, Mouth = 44f,
            EyeRadius = 0.027f, EyeSide = 24f, EyeRise = 6f, Blush = form.Pick<int?>(null, 0xF08C84, 0xFF9A86),
            EarWidth = 0.026f, EarHeight = 0.030f, EarSide = 84f, Ears = face, EarLining = face,
            Tail = 0f,
            Special = FourLeggedActs.BeatChest, Meal = FourLeggedActs.Munch,
            // Only a grown father has silver on his back.
            Coat = form != Form.Male ? null : static skin => skin.Bone != Bone.Body ? skin
                : skin.Mix(0xC4CAD8, Above(skin.Normal.Y, 0.05f, 0.28f) * Below(skin.At.Z, 0.07f, 0.05f)),
            Details = body =>
            {
                // Measures are read from the sculptor, since Creature has by now adapted the
                // anatomy to the form; the numbers above are those from before.
                var size = body.Measures.Body;
                var head = body.Measures.Head;
                // A positive side means left: it picks bone 3, the front left leg, and the other
                // side bone 4. The same sign moves the balls outward along X.
                OnBothSides(side =>
                {
                    // Arms like trees.
                    var arm = side > 0f ? Bone.FirstLeg : Bone.FirstLeg + 1;
                    var shoulder = body.Skeleton.Joints[arm];
                    body.On(arm, 0.035f);
                    body.Ball(shoulder + new Vector3(side * 0.030f, 0.030f, 0f), size.X * 0.50f, size.Y * 0.66f, size.X * 0.50f, fur);
                    // Only the height of the joint is scaled, so this ball sits almost straight
                    // below it: a joint at 0.30 puts it at 0.138.
                    body.Ball(shoulder * new Vector3(1f, 0.46f, 1f) + new Vector3(side * 0.012f, 0f, 0f), 0.080f, 0.070f, 0.080f, fur);
                });
                if (!body.IsYoung)
                {
                    // Young ones never get here, so the second number is the female's: the cap
                    // measures 0.105 × 0.82 ≈ 0.086 in height for him, and 0.058 for her.
                    var crown = form == Form.Male ? 0.82f : 0.55f;
                    body.On(Bone.Head, 0.035f)
                        .Ball(body.FromHead(0f, head.Y * 0.72f, -0.025f), 0.088f, 0.105f * crown, 0.100f, 0x6E4A44).Bare();
                }
                else
                {
                    body.On(Bone.Head, 0.022f);
                    // Three tufts fan out: the middle one rises by 0.058, its neighbours by 0.040
                    // while they lean 0.034 to their sides.
                    for (var i = -1; i <= 1; i++)
                    {
                        var root = body.FromHead(i * 0.050f, head.Y * 0.88f, 0.012f);
                        body.Rod(root, root + new Vector3(i * 0.034f, 0.058f - Math.Abs(i) * 0.018f, 0.014f), 0.046f, 0.018f, fur);
                    }
                }

                // A heart of bare skin around the eyes.
                body.Patch(24f, 3f, 0.066f, 0.070f, face, 0.07f);
                // The patch before this one sits at 24, as EyeSide does, so eyes and patch have to
                // move together. This one lies on the middle line, below them.
                body.Patch(0f, -16f, 0.106f, 0.066f, face, 0.07f);
                // A brow that looks stern, and means nothing by it.
                body.On(Bone.Head, 0.018f);
                OnBothSides(side =>
                {
                    // Surface gives a point on the skin and the normal there, so the brow lies on
                    // the head whatever its measures are.
                    var (brow, normal) = body.Surface(body.Head, Direction(side * 22f, 28f));
                    body.Lay(brow, normal, 0.046f, 0.016f, 0.018f, body.IsYoung ? face : 0x5C4E5C).Bare();
                    // The direction starts 0.06 behind the muzzle's point, not at it, which
                    // changes where it meets the skin.
                    var (nostril, outward) = body.Surface(body.Muzzle - new Vector3(0f, 0f, 0.06f), Direction(side * 16f, 34f));
                    body.Lay(nostril, outward, 0.022f, 0.018f, 0.014f, 0x4A3C48).Bare();
                });
                // Only the young get past this line; what grown ones need has to be added above
                // it.
                if (!body.IsYoung) return;
                // The white tuft says: I am small, forgive me everything.
                body.On(Bone.Body, 0.02f).Ball(body.TailRoot + new Vector3(0f, -0.02f, -0.012f), 0.040f, 0.040f, 0.030f, 0xFFF8EC).Bare();
            },
        };
    }

    public static Anatomy SnowMonkey(Form form)
    {
        var fur = form.Pick(0xA58670, 0xBE9F88, 0xC2946E);
        var pale = form.Pick(0xF2E4D0, 0xFAF0E2, 0xF4DCBE);
        var face = form.Pick(0xEE6A5E, 0xF68478, 0xFF9C8C);
        var skin = form.Pick(0xB87068, 0xC88278, 0xDE9486);
        return new Anatomy
        {
            Plan = BodyPlan.Upright, HoldsPaws = true, Size = 1.32f * form.Female(0.90f), Body = new(0.172f, 0.172f, 0.158f), Chest = 0.90f,
            Fur = fur, Belly = pale, Feet = skin, Hands = skin,
            LegLength = 0.040f, LegRadius = 0.058f, LegSpread = 0.70f, FootRadius = 0.056f,
            NeckLength = 0.176f, NeckTilt = 12f, Head = new(0.150f, 0.138f, 0.130f),
            Snout = 0.024f, SnoutRadius = 0.058f, SnoutHeight = -0.048f, Muzzle = face, NoseRadius = 0.016f, Nose = 0x8E4444, Mouth = 46f,
            EyeRadius = 0.027f, EyeSide = 21f, EyeRise = 6f, Blush = null,
            EarWidth = 0.036f, EarHeight = 0.036f, EarSide = 58f, Ears = fur, EarLining = face,
            Tail = 0.07f, TailRadius = 0.036f, TailTipRadius = 0.030f, TailRise = 4f,
            ArmLength = 0.21f, ArmRadius = 0.042f,
            Special = UprightActs.ShakeOff,
            Details = body =>
            {
                // The patches come after the fur and repeat the 21 of EyeSide, so they have to
                // follow if the eyes are moved.
                AddWinterFur(body, form.Pick(1f, 0.84f, 0.90f), pale);
                body.Patch(21f, 8f, 0.060f, 0.062f, face, 0.07f);
                body.Patch(0f, -12f, 0.088f, 0.062f, face, 0.07f);
                if (body.IsYoung) AddSnow(body, body.Measures.Head.Y);
                else AddTowel(body, body.Measures.Head.Y);
            },
        };
    }

    /// <summary>It stands out around the face from ear to ear, and lies on the shoulders like a scarf.</summary>
    private static void AddWinterFur(Sculptor body, float length, int color)
    {
        var head = body.Measures.Head;
        body.On(Bone.Head, 0.022f);
        for (var tuft = -4; tuft <= 4; tuft++)
        {
            // Sine comes first, so tuft 0 points straight down. The angles run from -1.6 to 1.6
            // radians, a little over a quarter turn to each side, which ends about level with the
            // middle of the head.
            var (across, down) = MathF.SinCos(tuft * 0.40f);
            var away = new Vector3(across, -down, 0f);
            // At 70% of the head's measure the root is still inside it, so no gap shows between
            // tuft and head.
            var root = body.Head + away * head * 0.70f + new Vector3(0f, 0f, 0.020f);
            // Fur is shortest under the chin and longest at the ears: 0.042 there and about 0.076
            // here, before the factor for the form.
            var reach = (0.042f + 0.034f * Math.Abs(across)) * length;
            body.Rod(root, root + away * reach, 0.062f, 0.030f, color).Bare();
        }
    }

    /// <summary>Folded, and laid on the head: so one sits in a hot spring.</summary>
    private static void AddTowel(Sculptor body, float top)
    {
        const int cloth = 0xFFFDF6;
        var stripe = body.IsGrownMale ? 0x5C9CD8 : 0xF08CA4;
        body.On(Bone.Head, 0.006f);
        for (var fold = 0; fold < 2; fold++)
        {
            // The upper fold lies 0.024 higher and is 0.004 smaller. Taking the absolute value
            // twice gives two stripes, around X = 0.062 and X = -0.062: at -0.060 the distance is
            // 0.002 and the stripe shows, at 0 it is 0.062 and the cloth stays plain.
            body.Ball(body.FromHead(0f, top * 0.98f + fold * 0.024f, 0.012f), 0.100f - fold * 0.004f, 0.019f, 0.066f - fold * 0.004f, cloth)
                .With(skin => skin.Mix(stripe, Below(Math.Abs(Math.Abs(skin.At.X) - 0.062f), 0.010f, 0.003f)));
        }
    }

    private static void AddSnow(Sculptor body, float top)
    {
        body.On(Bone.Head, 0.018f);
        // Heaps further from the middle lie lower, as the head curves away: the one at 0.050 by
        // 0.010.
        foreach (var (x, z, size) in ((float, float, float)[])[(0f, 0.010f, 0.062f), (0.050f, 0f, 0.040f), (-0.046f, 0.016f, 0.042f)])
            body.Ball(body.FromHead(x, top * 0.98f - Math.Abs(x) * 0.2f, z), size, size * 0.62f, size, 0xFFFFFF).Bare();
    }
}
