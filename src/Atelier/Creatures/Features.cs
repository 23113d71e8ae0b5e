/*
 * Adds shapes to a Sculptor body, placed from its measures so that they fit heads and bodies of
 * different sizes. Most methods first choose a bone with On, and that choice stays in force for
 * the shapes that follow, also after the method has returned. WhiskerPads and Nostrils make no
 * such choice and depend on what was chosen before them. Paired parts go through OnBothSides,
 * which hands over a factor that mirrors x and the sideways angles.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>What several species have: horns, manes, flippers.</summary>
internal static class Features
{
    /// <summary>The two cushions below the nose.</summary>
    public static void WhiskerPads(Sculptor body, float side, float down, float ahead, float size, int color) => OnBothSides(mirror =>
        body.Ball(body.FromHead(mirror * side, -down, ahead), size, size * 0.82f, size * 0.80f, color).Bare());

    /// <summary>Fur that sticks out below the ears.</summary>
    public static void CheekFur(Sculptor body, float reach, float radius, float tipRadius, int color)
    {
        // Reach is a multiple of the head's half width, not a length: 1.2 on a fox's 0.158 puts
        // the tip about 0.19 from the middle, while the root sits at 0.087, inside the head.
        var head = body.Measures.Head;
        body.On(Bone.Head, 0.025f);
        OnBothSides(side => body.Rod(
            body.FromHead(side * head.X * 0.55f, head.Y * -0.36f, 0.03f),
            body.FromHead(side * head.X * reach, head.Y * -0.62f, 0.02f),
            radius, tipRadius, color).Bare());
    }

    /// <summary>Soft fur that hangs around the face, from below the ears to the chin.</summary>
    public static void Ruff(Sculptor body, float length, float radius, int color)
    {
        // Must stay above 1, because the step below divides by tufts - 1. The longer middle tuft
        // is picked by index 1, which is the middle only while there are three.
        const int tufts = 3;
        var head = body.Measures.Head;
        body.On(Bone.Head, 0.028f);
        OnBothSides(side =>
        {
            for (var i = 0; i < tufts; i++)
            {
                // Runs 0, 0.5, 1 from the ear to the chin. The roots move inwards with it, from
                // 0.74 to 0.50 of the head's half width, and down from 0.14 to 0.54 of its half
                // height.
                var down = i / (tufts - 1f);
                var root = body.FromHead(side * head.X * (0.74f - 0.24f * down), head.Y * (-0.14f - 0.40f * down), 0.015f);
                // Normalized before it is scaled, so the tilt does not alter the length. A length
                // of 0.050 gives 0.0675 for the middle tuft and 0.0375 for its neighbours.
                var away = Vector3.Normalize(new Vector3(side * (1f - 0.45f * down), -0.62f - 0.3f * down, 0f)) * length * (i == 1 ? 1.35f : 0.75f);
                body.Rod(root, root + away, radius, radius * 0.28f, color).Bare();
            }
        });
    }

    /// <summary>Three tufts on top of the head.</summary>
    public static void Crest(Sculptor body, float ahead, float height, float spread, float radius, int color)
    {
        body.On(Bone.Head, 0.012f);
        var top = body.Measures.Head.Y;
        // The tips stand further apart than the roots, so the tufts fan out, and the outer two end
        // 0.015 lower. Height is a multiple of the head's half height and has to exceed 0.84,
        // where the roots are, for the tufts to rise.
        for (var i = -1; i <= 1; i++)
        {
            body.Rod(
                body.FromHead(i * spread * 0.6f, top * 0.84f, ahead),
                body.FromHead(i * spread, top * height - Math.Abs(i) * 0.015f, ahead - 0.01f),
                radius, radius * 0.38f, color).Bare();
        }
    }

    public static void Nostrils(Sculptor body, int color) => OnBothSides(side =>
    {
        // Point and normal are looked up from 0.05 behind the muzzle, so the nostrils lie on the
        // snout whatever its shape.
        var (point, normal) = body.Surface(body.Muzzle - new Vector3(0f, 0f, 0.05f), Direction(side * 30f, 24f));
        body.Lay(point, normal, 0.010f, 0.013f, 0.012f, color).Paint();
    });

    /// <summary>A short upright mane from the shoulders to between the ears.</summary>
    public static void NeckMane(Sculptor body, int tufts, float radius, int color, int otherColor)
    {
        var direction = Vector3.Normalize(body.Head - body.Neck);
        // At right angles to the neck, on its nape: an upright neck gives straight back, a level
        // one gives straight up.
        var outward = new Vector3(0f, direction.Z, -direction.Y);
        for (var i = 0; i < tufts; i++)
        {
            // Needs at least two tufts; a single one would divide zero by zero and place it
            // nowhere.
            var along = i / (tufts - 1f);
            var point = Vector3.Lerp(body.Neck, body.Head + direction * body.Measures.Head.Y * 0.9f, along)
                + outward * (body.Measures.NeckRadius * 0.92f + along * 0.02f);
            // The last two tufts belong to the head and move with it. Of seven, 0 to 4 sit on the
            // neck, 5 and 6 on the head.
            body.On(i > tufts - 3 ? Bone.Head : Bone.Neck, 0.012f);
            body.Ball(point, radius * 0.55f, radius, radius, i % 2 == 0 ? color : otherColor).Bare();
        }
    }

    /// <param name="curl">By how much each of four parts bends backwards.</param>
    public static void Antlers(Sculptor body, float length, int tines, float radius, float rise, float curl, int color) =>
        OnBothSides(side =>
    {
        body.On(Bone.Head, 0.01f);
        var root = body.FromHead(side * 0.045f, body.Measures.Head.Y * 0.86f, -0.02f);
        var beam = body.Chain(root, rise, side * 72f, length, radius, radius * 0.75f, curl, 4, [color]);
        foreach (var part in beam) part.Bare();
        // Forks grow from the ends of the parts before the last: two tines use parts 1 and 2,
        // three use 0 to 2. More than three would index below zero.
        for (var i = 3 - tines; i < 3; i++)
        {
            var fork = beam[i].Center + beam[i].Half;
            var tip = fork + new Vector3(side * -0.01f, 0.05f + length * 0.10f, 0.035f + length * 0.14f);
            body.Rod(fork, tip, radius * 0.85f, radius * 0.5f, color).Bare();
        }
    });

    public static void Horns(Sculptor body, float length, float radius, float curl, int rings, int color, int ringColor) =>
        OnBothSides(side =>
    {
        body.On(Bone.Head, 0.008f);
        var root = body.FromHead(side * 0.045f, body.Measures.Head.Y * 0.82f, 0.01f);
        // The number of rings is also the number of parts, and each part bends by curl, so more
        // rings with the same curl give a rounder horn: 10 at 9 degrees add up to 90.
        foreach (var ring in body.Chain(root, 108f, side * 12f, length, radius, 0.012f, curl, rings, [color, ringColor])) ring.Bare();
    });

    /// <summary>In front, and a fluke at the tail's end.</summary>
    public static void Flippers(Sculptor body, float length, float radius, int color) => OnBothSides(side =>
    {
        var size = body.Measures.Body;
        var shoulder = new Vector3(side * size.X * 0.80f, 0.085f, size.Z * 0.45f);
        // Moves the arm's joint to the shoulder, so that the flipper turns there. The ball reaches
        // 0.30 of the length back past this point before it is turned, which roots it in the body.
        body.Skeleton.Joints[Bone.Arm(side)] = shoulder;
        body.On(Bone.Arm(side), 0.03f);
        body.Ball(new Vector3(shoulder.X + side * length * 0.45f, 0.038f, shoulder.Z + 0.05f), length * 0.75f, 0.030f, radius, color)
            .Turn(0f, side * 30f, side * -6f);
        var tip = body.TailTip;
        body.On(Bone.TailTip, 0.02f);
        body.Ball(tip + new Vector3(side * radius * 0.70f, 0.004f, radius * -0.62f), radius * 0.56f, 0.022f, radius * 1.15f, color)
            .Turn(body.Measures.TailRise < 0f ? 0f : 14f, side * -28f, 0f);
    });

    /// <summary>The patch of sea in which a swimmer is seen.</summary>
    public static void Water(Sculptor body, float width, float length)
    {
        const float middle = -0.04f;
        body.On(Bone.Ground, 0f);
        body.Ball(new Vector3(0f, -0.008f, middle), width, 0.016f, length, 0x62CDE4).With(skin =>
        {
            // Scaled so that the rim is at distance 1 for any width and length. The same middle
            // must be used here as for the ball, or the rings slip off centre.
            var (x, z) = (skin.At.X / width, (skin.At.Z - middle) / length);
            // The factor 7 has to be a whole number: the angle jumps from half a turn to minus
            // half a turn behind the animal, and only then does the wave meet itself there.
            var fromMiddle = new Vector2(x, z).Length() + 0.018f * MathF.Sin(MathF.Atan2(x, z) * 7f);
            return skin.Mix(0xB6F0F6, 0.8f * Below(Math.Abs(fromMiddle - 0.76f), 0.035f)).Mix(0xF4FDFF, Above(fromMiddle, 0.94f));
        });
    }
}
