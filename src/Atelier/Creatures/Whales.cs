/*
 * Describes an orca as an Anatomy: measures for the body, and two functions that finish it. Coat
 * gets a piece of skin and returns it with white and grey mixed in; Details adds the eye patches,
 * the back fin, the flippers and the flukes. Both use the black and white that Orca picks at the
 * start, so the added pieces match the fur.
 */
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Too large for most bays.</summary>
internal static class Whales
{
    public static Anatomy Orca(Form form)
    {
        var black = form.Pick(0x2C3148, 0x3C4260, 0x38406C);
        // Calves are peach where their mothers are white.
        var white = form.IsYoung() ? 0xFFE2C0 : 0xFFFFFF;
        return new Anatomy
        {
            Plan = BodyPlan.Swimmer, Size = 1.50f * form.Female(0.88f), Body = new(0.170f, 0.165f, 0.285f), Chest = 1.02f, Rump = 0.84f,
            Fur = black,
            LegLength = -0.095f,
            NeckLength = 0.110f, NeckTilt = 76f, NeckRadius = 0.14f, Head = new(0.158f, 0.148f, 0.180f),
            Snout = 0.016f, SnoutRadius = 0.100f, SnoutTaper = 0.92f, SnoutHeight = -0.034f, NoseRadius = 0f,
            Mouth = 74f, MouthHeight = -16f,
            EyeRadius = 0.030f, EyeSide = 42f, EyeRise = 12f, Iris = 0xA8C4F0, Blush = null,
            EarWidth = 0f,
            Tail = 0.30f, TailRadius = 0.095f, TailTipRadius = 0.040f, TailRise = 16f, TailCurl = 3f,
            Special = LeglessActs.Leap, Calm = 1.15f,
            Coat = skin =>
            {
                // Flippers and flukes hang on these bones, and leave before the white is mixed in.
                if (Bone.IsArm(skin.Bone) || skin.Bone == Bone.TailTip) return skin;
                // Compared with how far the skin faces up or down: on the head white begins where
                // it faces sideways, on the body only where it clearly faces down.
                var belly = skin.Bone == Bone.Head ? -0.02f : -0.30f;
                skin = skin.Mix(white, Below(skin.Normal.Y, belly, 0.05f));
                // A saddle of smoke behind the fin.
                return skin.Bone != Bone.Body ? skin
                    : skin.Mix(0x9AA4BE, Above(skin.Normal.Y, 0.45f, 0.14f) * Below(Math.Abs(skin.At.Z + 0.155f), 0.052f, 0.020f));
            },
            Details = body =>
            {
                Water(body, 0.46f, 0.62f);
                OnBothSides(side =>
                {
                    var (patch, normal) = body.Surface(body.Head, Direction(side * 72f, 26f));
                    body.On(Bone.Head, 0f).Lay(patch, normal, 0.090f, 0.046f, 0.06f, white).Turn(0f, 0f, side * 12f).Paint();
                });
                // Scales only the height of the two rods, not their thickness or backward lean:
                // the rear one rises 0.267 at 1.62 and 0.142 at 0.86.
                var fin = form.Pick(1.62f, 1f, 0.86f);
                var root = body.Middle + new Vector3(0f, 0.140f, -0.030f);
                body.On(Bone.Body, 0.022f);
                body.Rod(root, root + new Vector3(0f, 0.125f * fin, -0.030f), 0.050f, 0.030f, black).Bare();
                body.Rod(root + new Vector3(0f, 0f, -0.035f), root + new Vector3(0f, 0.165f * fin, -0.062f), 0.040f, 0.012f, black).Bare();
                OnBothSides(side =>
                {
                    var shoulder = body.Middle + new Vector3(side * 0.130f, -0.060f, 0.115f);
                    // The flipper is placed from this same point, so joint and flipper must move
                    // together.
                    body.Skeleton.Joints[Bone.Arm(side)] = shoulder;
                    body.On(Bone.Arm(side), 0.02f);
                    body.Ball(shoulder + new Vector3(side * 0.090f, -0.030f, -0.025f), 0.120f, 0.022f, 0.066f, black)
                        .Turn(0f, side * 28f, side * -22f);
                    // Both flukes share one bone and swing as one, while each flipper has its own
                    // arm.
                    body.On(Bone.TailTip, 0.02f);
                    body.Ball(body.TailTip + new Vector3(side * 0.085f, 0f, -0.060f), 0.120f, 0.020f, 0.054f, black)
                        .Turn(0f, side * 34f, 0f);
                });
            },
        };
    }
}
