/*
 * Describes sea animals as measures that Sculptor turns into bodies, varied by Form for sex and
 * age. Beside the measures, an Anatomy may carry two callbacks: Coat recolours a point from its
 * bone, position and normal, after the belly colour is on, and Details adds fins, shells and
 * flippers once torso, head and tail stand but before the eyes are laid. Details that add limbs
 * also set the joints these turn about, next to the shapes. The last value given to Pick is the
 * one for the young.
 */
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals of the coast and the open sea.</summary>
internal static class Sea
{
    /// <summary>
    /// With LegLength 0 the middle of the body lies at 0.135 * 0.80 = 0.108, so the seal rests on
    /// the ground. Spots are held to surfaces that face upwards, and the young, without a Coat,
    /// have none. EarWidth 0 leaves the ears out.
    /// </summary>
    public static Anatomy Seal(Form form) => new()
    {
        Plan = BodyPlan.Belly, Size = 1.05f * form.Female(0.94f), Body = new(0.155f, 0.135f, 0.27f), Rump = 0.74f,
        Fur = form.Pick(0x7E8BA4, 0xC2C4CC, 0xF6F2F0), Belly = form.IsYoung() ? 0xFFFFFF : 0xDCE0E6,
        LegLength = 0f,
        NeckLength = 0.20f, NeckTilt = 40f, NeckRadius = 0.115f, Head = new(0.150f, 0.138f, 0.134f),
        Snout = 0.018f, SnoutRadius = 0.052f, SnoutHeight = -0.04f, Muzzle = 0xEDEFF2, NoseRadius = 0.024f, Nose = 0x3A3440,
        EyeRadius = 0.034f, EyeSide = 28f, EyeRise = 10f,
        EarWidth = 0f,
        Tail = 0.22f, TailRadius = 0.072f, TailTipRadius = 0.036f, TailRise = 4f, TailCurl = 6f,
        Special = LeglessActs.Clap,
        Coat = form.IsYoung() ? null : static skin => skin.Mix(0x58637A, Spots(skin.At, 13f, 0.24f) * Above(skin.Normal.Y, 0.1f, 0.2f)),
        Details = body =>
        {
            WhiskerPads(body, 0.034f, 0.052f, 0.125f, 0.040f, 0xEDEFF2);
            Flippers(body, 0.13f, 0.060f, body.IsYoung ? 0xE3DFE0 : 0x8793A8);
        },
    };

    /// <summary>
    /// The coat's pattern skips the body, which the shell covers, and the underside of the head. It
    /// takes form from the method, so this lambda cannot be static.
    /// </summary>
    public static Anatomy Turtle(Form form) => new()
    {
        Plan = BodyPlan.Rower, Size = 1.14f * form.Female(1.05f), Body = new(0.200f, 0.075f, 0.215f),
        Fur = form.IsYoung() ? 0x74848E : 0x8CC98A, Belly = 0xFFE9B0,
        LegLength = 0.045f,
        NeckLength = 0.17f, NeckTilt = 70f, NeckRadius = 0.062f, Head = new(0.108f, 0.100f, 0.110f),
        Snout = 0.020f, SnoutRadius = 0.058f, SnoutHeight = -0.022f, NoseRadius = 0f,
        EyeRadius = 0.029f, EyeSide = 36f, EyeRise = 12f,
        EarWidth = 0f,
        Tail = form == Form.Male ? 0.20f : 0.06f, TailRadius = 0.03f, TailTipRadius = 0.012f, TailRise = -16f, TailCurl = -3f,
        Special = LeglessActs.Hide,
        Coat = skin => skin.Bone == Bone.Body || skin is { Bone: Bone.Head, Normal.Y: < 0.2f }
            ? skin
            : skin.Mix(form.IsYoung() ? 0x4A5866 : 0x4E9A6E, Fields(skin.At, 17f)),
        Details = body =>
        {
            // The young are as dark as the night in which they hatch, with a white hem.
            var (rim, plates, seams) = form.Pick((0xE0B068, 0x744428, 0xD89E50), (0xF6D898, 0xB27A46, 0xF4D08A), (0xFFF6E4, 0x4C5A68, 0x7E909C));
            // Taken from the measures, so the flippers match the rest of the skin in young and
            // old.
            var skinColor = body.Measures.Fur;
            var middle = body.Middle + new Vector3(0f, 0.035f, -0.02f);
            // No blend, so the shell keeps a crisp edge instead of melting into the body.
            body.On(Bone.Body, 0f);
            // The plates divide by the same half axes, 0.225 and 0.250, so their coordinates run
            // from -1 to 1 across the shell; resize all of them together. Below the line at 0.012
            // above its middle the shell takes the rim colour.
            body.Ball(middle, 0.225f, 0.125f, 0.250f, seams)
                .With(skin => skin.At.Y < middle.Y + 0.012f
                    ? skin.Mix(rim, 1f)
                    : skin.Mix(plates, Plates((skin.At.X - middle.X) / 0.225f, (skin.At.Z - middle.Z) / 0.250f)));
            // Flatter and about 0.02 wider than the shell, so it sticks out all round as a hem.
            body.Ball(middle - new Vector3(0f, 0.015f, 0f), 0.245f, 0.035f, 0.268f, rim).Bare();
            OnBothSides(side =>
            {
                body.On(Bone.Arm(side), 0.02f);
                // Near the flipper's inner end: its centre at 0.310 less its half length of 0.165
                // gives 0.145, so it swings from the shell and not about its own middle.
                body.Skeleton.Joints[Bone.Arm(side)] = new Vector3(side * 0.16f, 0.075f, 0.13f);
                body.Ball(new Vector3(side * 0.310f, 0.050f, 0.175f), 0.165f, 0.022f, 0.062f, skinColor).Turn(0f, side * 4f, side * -9f);
                // AddLegs uses these two bones for a front pair; here they carry the hind
                // flippers, at Z = -0.19. As there, the even one is at +X.
                var leg = side > 0f ? Bone.FirstLeg : Bone.FirstLeg + 1;
                body.On(leg, 0.02f);
                body.Skeleton.Joints[leg] = new Vector3(side * 0.13f, 0.06f, -0.19f);
                body.Ball(new Vector3(side * 0.165f, 0.048f, -0.205f), 0.105f, 0.022f, 0.050f, skinColor).Turn(0f, side * -40f, side * -6f);
            });
        },
    };

    /// <summary>
    /// HoldsPaws sends the arms through AddFoldedArm, which brings the paws together before the
    /// chest; the shell in Details depends on that pose.
    /// </summary>
    public static Anatomy Otter(Form form) => new()
    {
        Plan = BodyPlan.Upright, HoldsPaws = true, Size = 0.93f * form.Female(0.90f), Body = new(0.134f, 0.210f, 0.122f),
        Fur = form.Pick(0x744834, 0xA87250, 0xC99A68), Belly = form.Pick(0x946248, 0xC08C66, 0xE2BE90), Feet = 0x5E3E34, Hands = 0x5E3E34,
        LegLength = 0.045f, LegRadius = 0.046f, FootRadius = 0.052f,
        NeckLength = 0.175f, NeckTilt = 8f, Head = new(0.158f, 0.134f, 0.130f), Face = form.Pick(0xF2DCBC, 0xE2BE94, 0xE9CFAE), Cheeks = 0.050f,
        Snout = 0.014f, SnoutRadius = 0.050f, Muzzle = 0xFFF0DA, NoseRadius = 0.032f, Nose = 0x3E2E34,
        EarWidth = 0.024f, EarHeight = 0.022f, EarSide = 66f,
        Tail = 0.28f, TailRadius = 0.050f, TailTipRadius = 0.026f, TailRise = -20f, TailCurl = 8f,
        ArmLength = 0.21f, ArmRadius = 0.034f,
        Special = UprightActs.CrackShell,
        Details = body =>
        {
            WhiskerPads(body, 0.034f, 0.052f, 0.120f, 0.040f, 0xFFF0DA);
            if (body.IsYoung) return;
            // A shell, held fast.
            var hand = body.Shapes.Last(static shape => shape.Bone == Bone.LeftArm).Center;
            // The shell moves with one arm, though it lies in the middle between both paws.
            body.On(Bone.LeftArm, 0f);
            // The ribs are bands of angle around a point 0.045 below the paw, just under the
            // shell's lower edge, so they spread like a fan; the absolute value makes both halves
            // alike.
            body.Ball(new Vector3(0f, hand.Y + 0.022f, hand.Z + 0.028f), 0.070f, 0.060f, 0.026f, 0xF9B8A8)
                .With(skin => skin.Mix(0xFFE6DA, Bands(Math.Abs(MathF.Atan2(skin.At.X, skin.At.Y - hand.Y + 0.045f)), 0.36f, 0.4f)));
        },
    };

    /// <summary>
    /// The breast band follows Y = 0.345 - 7 * X * X, so it sags to the sides: 0.345 in the middle,
    /// 0.275 at X = 0.1. The 0 in its Pick is not reached, since the young have no Coat.
    /// </summary>
    public static Anatomy Penguin(Form form) => new()
    {
        Plan = BodyPlan.UprightBird, Size = 0.92f * form.Female(0.91f), Body = new(0.150f, 0.225f, 0.140f),
        Fur = form.Pick(0x34364E, 0x4E526E, 0x9A94A2), Belly = 0xFFFDF4, Limbs = 0x4A4250, Feet = 0x5A4E5A,
        Hands = form.Pick(0x34364E, 0x4E526E, 0x8A8494),
        LegLength = 0.045f, LegRadius = 0.030f, FootRadius = 0.050f,
        NeckLength = 0.225f, NeckTilt = 2f, Head = new(0.136f, 0.126f, 0.126f), Blush = null,
        SnoutHeight = -0.016f,
        Beak = 0.080f, BeakRadius = 0.044f, BeakTipRadius = 0.014f, BeakHook = 26f, BeakColor = 0xFF9C80, BeakTip = 0x4A4250,
        EyeRadius = 0.027f, EyeSide = 30f, EyeRise = 10f, Iris = form.IsYoung() ? null : 0xF6DCCB,
        EarWidth = 0f,
        Tail = 0.06f, TailRadius = 0.05f, TailTipRadius = 0.02f, TailRise = -24f,
        ArmLength = 0.27f, ArmRadius = 0.050f, ArmSpread = 14f,
        Special = UprightActs.Flap,
        Coat = form.IsYoung() ? null : skin => skin.Bone switch
        {
            Bone.Neck => skin.Mix(0xFFFDF4, Above(skin.Normal.Z, 0.425f, 0.075f)),
            Bone.Body when skin.Normal.Z > 0.1f => skin.Mix(form.Pick(0x34364E, 0x4E526E, 0), Below(Math.Abs(skin.At.Y - 0.345f + skin.At.X * skin.At.X * 7f), 0.017f, 0.005f)),
            _ => skin,
        },
        Details = static body =>
        {
            if (body.IsYoung)
            {
                // Replaces the grown pattern rather than adding to it, hence the return. The head
                // is still the current bone here, so On is not needed.
                body.Patch(30f, -8f, 0.05f, 0.05f, 0xDAD5DC);
                return;
            }

            // A white band from the beak over the eye and down to the throat.
            body.Patch(52f, -4f, 0.088f, 0.104f, 0xFFFDF4, 0.07f);
            // Must follow the white patch, whose middle it covers. Smaller and 6 degrees nearer
            // the front, it leaves roughly 0.004 of white before it and 0.032 behind.
            body.Patch(46f, -4f, 0.070f, 0.078f, body.Measures.Fur, 0.08f);
        },
    };

    /// <summary>
    /// The negative LegLength lowers the whole body, so that it lies in the water that Details
    /// adds.
    /// </summary>
    public static Anatomy Dolphin(Form form) => new()
    {
        Plan = BodyPlan.Swimmer, Size = 1.2f * form.Female(0.92f), Body = new(0.145f, 0.145f, 0.27f), Chest = 1.0f, Rump = 0.80f,
        Fur = form.Pick(0x3F78C0, 0x6AA2DC, 0x78AADC),
        LegLength = -0.085f,
        NeckLength = 0.11f, NeckTilt = 72f, NeckRadius = 0.12f, Head = new(0.138f, 0.132f, 0.150f),
        Snout = 0.082f, SnoutRadius = 0.050f, SnoutTaper = 0.80f, SnoutHeight = -0.046f, SnoutDroop = -12f, Muzzle = 0x8FBBE6, NoseRadius = 0f,
        Mouth = 78f, MouthHeight = -22f,
        EyeRadius = 0.031f, EyeSide = 44f, EyeRise = 8f,
        EarWidth = 0f,
        Tail = 0.30f, TailRadius = 0.085f, TailTipRadius = 0.034f, TailRise = 16f, TailCurl = 3f,
        Special = LeglessActs.Leap,
        Coat = skin =>
        {
            // Fins, flukes and the rear half of the tail keep their plain colour; the shading
            // below would otherwise whiten their undersides.
            if (Bone.IsArm(skin.Bone) || skin.Bone == Bone.TailTip) return skin;
            // Folds from the time before it was born stay pale for weeks.
            if (form.IsYoung() && skin.Bone == Bone.Body) skin = skin.Mix(0xD4EAFC, 0.6f * Bands(skin.At.Z, 0.085f, 0.22f));
            // Dark above, pale along the sides, white below: so the sea hides it from every side.
            var edge = skin.Bone == Bone.Head ? 0.20f : 0.34f;
            // White goes on after the pale blue, since it covers the lower part of it. On the body
            // blue begins below a Normal.Y of 0.34 and white below 0; on the head the limits are
            // 0.20 and -0.14.
            return skin.Mix(0xB4DAF6, Below(skin.Normal.Y, edge, 0.05f)).Mix(0xFFFFFF, Below(skin.Normal.Y, edge - 0.34f, 0.06f));
        },
        Details = static body =>
        {
            const int fin = 0x3F74B8;
            Water(body, 0.42f, 0.57f);
            body.On(Bone.Body, 0.02f);
            body.Ball(body.Middle + new Vector3(0f, 0.150f, -0.035f), 0.022f, 0.100f, 0.056f, fin).Turn(-34f, 0f, 0f);
            OnBothSides(side =>
            {
                // Serves as the joint and as the anchor of the flipper, so moving it moves both.
                var shoulder = body.Middle + new Vector3(side * 0.115f, -0.06f, 0.10f);
                body.Skeleton.Joints[Bone.Arm(side)] = shoulder;
                body.On(Bone.Arm(side), 0.02f);
                body.Ball(shoulder + new Vector3(side * 0.075f, -0.035f, -0.03f), 0.105f, 0.020f, 0.046f, fin)
                    .Turn(0f, side * 32f, side * -24f);
                // Both flukes share the bone of the tail's rear half and beat with it. Each is
                // centred 0.070 out with a half length of 0.100, so they overlap in the middle and
                // leave no gap.
                body.On(Bone.TailTip, 0.02f);
                body.Ball(body.TailTip + new Vector3(side * 0.070f, 0f, -0.055f), 0.100f, 0.018f, 0.046f, fin).Turn(0f, side * 36f, 0f);
            });
        },
    };

    public static Anatomy Manta(Form form) => new()
    {
        Plan = BodyPlan.Swimmer, Size = 1.32f * form.Female(1.06f), Body = new(0.165f, 0.085f, 0.205f),
        Fur = form.Pick(0x3E5C98, 0x6A8CC8, 0x4E6FA8), Belly = 0xFFFFFF,
        LegLength = -0.028f,
        NeckLength = 0.07f, NeckTilt = 84f, NeckRadius = 0.09f, Head = new(0.142f, 0.092f, 0.105f),
        Blush = null,
        Snout = 0f, SnoutRadius = 0.058f, SnoutHeight = -0.030f, Muzzle = 0x6C8CC4, NoseRadius = 0f, Mouth = 48f, MouthHeight = -12f,
        EyeRadius = 0.032f, EyeSide = 47f, EyeRise = 24f,
        EarWidth = 0f,
        Tail = 0.42f, TailRadius = 0.026f, TailTipRadius = 0.008f, TailRise = 6f, TailCurl = 3f,
        Special = LeglessActs.Glide,
        Coat = static skin =>
        {
            // Comes first, so the underside turns white on whichever bone it lies; the markings
            // below are for the back and wings.
            if (skin.Normal.Y < -0.15f) return skin.Mix(0xF6F8FF, 1f);
            if (skin.Bone != Bone.Body && !Bone.IsArm(skin.Bone)) return skin;
            var side = Math.Abs(skin.At.X);
            // Distance to a bent line with its foremost point at Z = 0.085, 0.13 from the middle.
            // It falls back on both sides, to about 0.033 at 0.035 and 0.022 at 0.245, where the
            // mark fades out.
            var line = Math.Abs(skin.At.Z - 0.085f + Math.Abs(side - 0.13f) * 0.55f);
            return skin.Mix(0xE3ECFA, Below(line, 0.023f, 0.007f) * Below(side, 0.245f, 0.025f) * Above(side, 0.035f, 0.015f))
                .Mix(0x86A6D6, Spots(skin.At, 15f, 0.17f) * Below(skin.At.Z, 0.02f));
        },
        Details = static body =>
        {
            var skin = body.Measures.Fur;
            Water(body, 0.60f, 0.42f);
            OnBothSides(side =>
            {
                // Has to be set on each pass, since the first one ends on a wing bone.
                body.On(Bone.Head, 0.015f);
                body.Ball(body.FromHead(side * 0.098f, -0.030f, 0.108f), 0.022f, 0.034f, 0.060f, 0x3E5A8C).Turn(10f, side * -14f, 0f);
                // A wide blend, so that the six balls of the wing melt into one sheet and into the
                // body.
                body.On(Bone.Arm(side), 0.045f);
                body.Skeleton.Joints[Bone.Arm(side)] = body.Middle + new Vector3(side * 0.10f, 0f, 0f);

                // A wing: broad at the body, swept back and lifted at its tip.
                for (var i = 0; i < 6; i++)
                {
                    // Runs from 0 at the body to 1 at the tip. The balls go from 0.14 to 0.47
                    // outwards, 0.066 apart and at least 0.055 in half width, so neighbours
                    // overlap. Squaring it keeps the inner wing nearly flat and puts most of the
                    // lift and sweep near the tip.
                    var along = i / 5f;
                    body.Ball(
                        body.Middle + new Vector3(side * (0.14f + 0.33f * along), 0.055f * along * along, 0.045f - 0.125f * along * along),
                        0.085f - 0.030f * along, 0.042f - 0.028f * along, 0.155f * (1f - along) + 0.030f, skin).Turn(0f, side * 26f * along, side * 14f * along);
                }
            });
        },
    };
}
