/*
 * Plays the special acts of four-legged animals by writing one moment of movement into a Pose.
 * Nothing is kept between calls: an act derives from time a share, such as up or sitting, and
 * scales its turns and shifts with it, so that they grow out of the resting pose and go back to
 * it. Acts that use the front paws place the body first and then call LiftPaw, which asks the
 * posed skeleton where the hip is. Chew differs from the rest: it adds to the jaw, on top of what
 * the pose already holds.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>What those on four legs are known for.</summary>
internal static class FourLeggedActs
{
    /// <summary>
    /// Draws back a little at first, swells, then throws neck and head up; a negative X turn lifts
    /// the front. The trembling of the head is multiplied by roar, so it fades together with the
    /// pose.
    /// </summary>
    public static void Roar(Creature creature, Pose pose, float time)
    {
        var roar = Hold(0.1f, 0.3f, 0.72f, 0.92f, time);
        var shake = Wave(time * 9f) * roar;
        // Two movements in one: the bump pulls the body back during the first quarter while roar,
        // which starts at 0.1, pushes it forward.
        pose.Shifts[Bone.Body].Z = 0.03f * roar - 0.03f * Bump(0f, 0.25f, time);
        pose.Stretches[Bone.Body] = Vector3.One * (1f + 0.035f * Bump(0f, 0.3f, time));
        pose.Turns[Bone.Body].X = -4f * roar;
        pose.Turns[Bone.Neck].X = -16f * roar;
        pose.Turns[Bone.Head] = new Vector3(-18f * roar, 2.5f * shake, 1.5f * shake);
        pose.Turns[Bone.Tail].X = 25f * roar;
        pose.Turns[Bone.TailTip].Y = 20f * Wave(2f * time);
        if (roar > 0.4f) pose.Laugh();
    }

    /// <summary>On its hind legs, pawing the air.</summary>
    public static void Rear(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.12f, 0.34f, 0.7f, 0.9f, time);
        var duck = Bump(0f, 0.15f, time);
        // The dip ends at 0.15 and the rise starts at 0.12, so they overlap briefly and the animal
        // does not stop between them.
        pose.Turns[Bone.Body].X = 5f * duck - 40f * up;
        pose.Shifts[Bone.Body] = new Vector3(0f, 0.02f * up - 0.03f * duck, 0.02f * up);
        for (var leg = 0; leg < 2; leg++)
        {
            // Half a cycle lies between the two legs, so one paw reaches out while the other draws
            // in.
            var kick = Wave(time * 4f + leg * 0.5f);
            // Must follow the body's turn and shift, because LiftPaw measures from the hip as this
            // pose has it. The other way round the paws would be placed from a hip that has not
            // risen yet.
            LiftPaw(creature, pose, leg, up, 0.55f - 0.15f * kick, 0.42f + 0.18f * kick, 45f);
        }

        pose.Turns[Bone.Neck].X = 16f * up;
        pose.Turns[Bone.Head].X = 14f * up;
        pose.Turns[Bone.Tail].Y = 20f * Wave(2f * time);
    }

    /// <summary>Wiggles, leaps and lands on its nose, like a fox after a mouse.</summary>
    public static void Pounce(Creature creature, Pose pose, float time)
    {
        var crouch = Bump(0f, 0.42f, time);
        // Starts at 0.38, before the crouch ends at 0.42, so the leap grows out of the crouch. The
        // second dip of the body, from 0.72 on, takes up the landing.
        var air = Bump(0.38f, 0.74f, time);
        var wiggle = Wave(time * 7f) * crouch;
        pose.Shifts[Bone.Body].Y = -0.05f * crouch - 0.04f * Bump(0.72f, 0.95f, time);
        // Three turns follow one another: 9 down in the crouch, 16 up at take-off, then 24 down,
        // which brings the nose to the ground first.
        pose.Turns[Bone.Body] = new Vector3(9f * crouch - 16f * Bump(0.36f, 0.55f, time) + 24f * Bump(0.52f, 0.76f, time), 5f * wiggle, 0f);
        pose.Turns[Bone.Head].X = 10f * air - 10f * crouch;
        pose.Rise = new Vector3(0f, 0.24f, 0.10f) * air;
        for (var foot = 0; foot < 4; foot++)
        {
            // Front feet reach forward and hind feet trail behind, all scaled by air, so they are
            // back in place on landing.
            pose.Feet[foot].Z = (foot < 2 ? 0.09f : -0.07f) * air;
            pose.Toes[foot] = (foot < 2 ? -20f : 45f) * air;
        }

        pose.Turns[Bone.Tail] = new Vector3(20f * crouch + 10f * air, 30f * wiggle, 0f);
        pose.Turns[Bone.TailTip].Y = 25f * wiggle;
    }

    /// <summary>Two leaps for joy, with a twist in the air.</summary>
    public static void Frisk(Creature creature, Pose pose, float time)
    {
        // Runs from 0 to 1 twice, once for each leap: a time of 0.25 and one of 0.75 both give
        // 0.5.
        var leap = Fraction(time * 2f);
        var air = Bump(0.3f, 0.8f, leap);
        var duck = Bump(0f, 0.34f, leap) + 0.7f * Bump(0.78f, 1f, leap);
        // Changes sign at 0.5, just when leap starts again at 0. As air only begins at 0.3 of a
        // leap, the twist changes sides while the animal is on the ground.
        var side = time < 0.5f ? 1f : -1f;
        pose.Rise = new Vector3(0f, 0.28f * air, 0f);
        pose.Shifts[Bone.Body].Y = -0.045f * duck;
        pose.Turns[Bone.Body] = new Vector3(6f * duck - (15f + 13f * Wave(leap)) * air, 22f * side * air, -10f * side * air);
        pose.Turns[Bone.Head] = new Vector3(-8f * air, -16f * side * air, 0f);
        for (var foot = 0; foot < 4; foot++)
        {
            pose.Feet[foot] = new Vector3(0f, 0.03f, foot < 2 ? -0.05f : -0.09f) * air;
            pose.Toes[foot] = 40f * air;
        }

        pose.Turns[Bone.Tail].X = 20f * air;
    }

    /// <summary>Scrapes the ground and butts.</summary>
    public static void Charge(Creature creature, Pose pose, float time)
    {
        var ready = Hold(0.05f, 0.25f, 0.8f, 0.97f, time);
        pose.Turns[Bone.Body].X = 5f * ready;
        pose.Turns[Bone.Neck].X = (creature.HasShortNeck ? 3f : 26f) * ready;
        // Lowers the head while getting ready and tosses it up by 22 between 0.5 and 0.72, right
        // after the scraping has stopped.
        pose.Turns[Bone.Head] = new Vector3(8f * ready - 22f * Bump(0.5f, 0.72f, time), 0f, 6f * Wave(2f * time) * ready);
        pose.Shifts[Bone.Body].Z = 0.05f * Bump(0.45f, 0.75f, time);
        if (time < 0.5f)
        {
            var scrape = Fraction(time * 3f);
            // The stroke is split at 0.45. Both divisors bring the argument of Swing from 0 to 0.5
            // within their part: 0.45 / 0.9 and 0.55 / 1.1. The lift in the next line covers only
            // the first part, so the paw goes one way raised and the other way along the ground.
            var ahead = scrape < 0.45f ? -Swing(scrape / 0.9f) : Swing((scrape - 0.45f) / 1.1f);
            pose.Feet[0] = new Vector3(0f, 0.06f * Bump(0f, 0.45f, scrape), 0.05f * ahead) * ready;
        }

        pose.Turns[Bone.Tail].Y = 20f * Wave(3f * time);
    }

    /// <summary>Picks leaves that nobody else can reach.</summary>
    public static void Browse(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.06f, 0.26f, 0.8f, 0.97f, time);
        // A stretch of 1 is the natural length, so the share is added to 1; at full reach the neck
        // is a tenth longer.
        pose.Stretches[Bone.Neck].Y = 1f + 0.10f * up;
        pose.Turns[Bone.Body].X = -5f * up;
        pose.Turns[Bone.Neck] = new Vector3(-12f, 0f, 9f * Wave(time)) * up;
        pose.Turns[Bone.Head] = new Vector3(7f * Wave(time * 7f) - 26f, 10f * Wave(time), 0f) * up;
        pose.Feet[0].Z = 0.02f * up;
        pose.Turns[Bone.Tail].Y = 24f * Wave(3f * time);
        if (up > 0.6f) pose.OpenEyes(0.4f);
    }

    /// <summary>As if it came out of the water.</summary>
    public static void Shake(Creature creature, Pose pose, float time)
    {
        var share = Bump(0.1f, 0.9f, time);
        // Share wraps the fast shaking, so it swells and dies away. Body and head turn against
        // each other, the head by 22 and the body by 7, and the tail's tip goes against its root.
        var shake = Wave(time * 8f) * share;
        pose.Turns[Bone.Body].Z = -7f * shake;
        pose.Turns[Bone.Neck].Z = 10f * shake;
        pose.Turns[Bone.Head] = new Vector3(-4f * share, 12f * shake, 22f * shake);
        pose.Turns[Bone.Tail].Y = 30f * shake;
        pose.Turns[Bone.TailTip].Y = -30f * shake;
        if (share > 0.4f) pose.CloseEyes();
    }

    /// <summary>Rolls itself up, until nothing looks out but its nose.</summary>
    public static void CurlUp(Creature creature, Pose pose, float time)
    {
        var curled = Hold(0.08f, 0.28f, 0.75f, 0.95f, time);
        pose.Turns[Bone.Body].X = 42f * curled;
        pose.Shifts[Bone.Body] = new Vector3(0f, 0.03f, -0.03f) * curled;
        pose.Turns[Bone.Neck].X = 10f * curled;
        pose.Shifts[Bone.Neck] = new Vector3(0f, -0.06f, -0.12f) * curled;
        // Shrinks the neck to 0.55 of its size at full curl, while the shift above draws it in, so
        // that the head sinks into the body.
        pose.Stretches[Bone.Neck] = Vector3.One * (1f - 0.45f * curled);
        for (var foot = 0; foot < 4; foot++) pose.Feet[foot] = new Vector3(0f, 0.02f, foot < 2 ? -0.05f : 0.05f) * curled;
        // Multiplied by curled, so the rocking starts and ends with the ball.
        pose.Roll = new Vector3(0f, 0f, 10f * Wave(2f * time) * curled);
        if (curled > 0.5f) pose.CloseEyes();
    }

    /// <summary>Sits down and waves with both paws.</summary>
    public static void Sit(Creature creature, Pose pose, float time)
    {
        var sitting = Hold(0.05f, 0.25f, 0.8f, 0.97f, time);
        var wave = Wave(time * 4f) * sitting;
        pose.Turns[Bone.Body].X = -46f * sitting;
        // Lowers the body by a share of the leg, so that short and long legs sit alike.
        pose.Shifts[Bone.Body] = new Vector3(0f, creature.Anatomy.LegLength * -0.62f, -0.01f) * sitting;
        pose.Turns[Bone.Neck].X = 22f * sitting;
        pose.Turns[Bone.Head] = new Vector3(22f * sitting, 0f, 8f * wave);
        for (var leg = 0; leg < 2; leg++)
        {
            // The wave has opposite signs for the two paws: at 1 they are 0.06 and 0.74 of a leg
            // below the hip, and they change places at -1.
            LiftPaw(creature, pose, leg, sitting, 0.40f - 0.34f * (leg == 0 ? wave : -wave), 0.62f, 20f);
            // It lifts its feet to bring them forward.
            pose.Feet[2 + leg] = new Vector3(0f, 0.16f * sitting * (1f - sitting), 0.10f * sitting);
            pose.Toes[2 + leg] = -25f * sitting;
        }

        pose.Turns[Bone.Tail].X = 34f * sitting;
    }

    /// <summary>As tall as it can, both paws in the air: it means to look dreadful.</summary>
    public static void Threaten(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.08f, 0.26f, 0.8f, 0.97f, time);
        var sway = Wave(time * 3f) * up;
        pose.Turns[Bone.Body] = new Vector3(-66f * up, 0f, 5f * sway);
        pose.Shifts[Bone.Body] = new Vector3(0f, 0.02f, 0.03f) * up;
        pose.Turns[Bone.Neck].X = 30f * up;
        pose.Turns[Bone.Head] = new Vector3(32f * up, 0f, 7f * sway);
        for (var leg = 0; leg < 2; leg++)
        {
            // A negative distance below the hip lies above it: the paws sway around 0.75 of a leg
            // over the hip.
            LiftPaw(creature, pose, leg, up, -0.75f - 0.12f * sway, 0.25f, -30f);
            // LiftPaw assigns the foot, so this outward push has to come after it.
            pose.Feet[leg].X += (leg == 0 ? 0.07f : -0.07f) * up;
        }

        pose.Turns[Bone.Tail].X = 50f * up;
    }

    /// <summary>All of it, to the last tooth.</summary>
    public static void Yawn(Creature creature, Pose pose, float time)
    {
        var open = Hold(0.10f, 0.40f, 0.70f, 0.88f, time);
        pose.Turns[Bone.Body].X = -3f * open;
        pose.Turns[Bone.Neck].X = -12f * open;
        pose.Turns[Bone.Head] = new Vector3(-20f * open, 0f, 3f * Wave(time * 2f) * open);
        // The jaw opens by 58, with a small quiver that is scaled by open as well and vanishes
        // when the mouth shuts.
        pose.Turns[Bone.Jaw].X = 58f * open + 2f * Wave(time * 12f) * open;
        pose.Turns[Bone.Tail].Y = 40f * Wave(time * 6f);
        if (open > 0.3f) pose.CloseEyes();
    }

    /// <summary>A jaw never rests while there is food, or something to laugh about.</summary>
    public static void Chew(Pose pose, Clip clip, float time) => pose.Turns[Bone.Jaw].X += clip switch
    {
        Clip.Eat => 8f * (1f - Swing(time * 6f)) * Hold(0.1f, 0.2f, 0.8f, 0.9f, time),
        Clip.Happy => 13f * (1f - Swing(time * 2f)),
        _ => 0f,
    };

    /// <summary>Upright, with both fists on the chest in turn.</summary>
    public static void BeatChest(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.06f, 0.24f, 0.82f, 0.98f, time);
        pose.Turns[Bone.Body] = new Vector3(-62f * up, 0f, 4f * Wave(time * 4f) * up);
        pose.Shifts[Bone.Body] = new Vector3(0f, 0.01f, 0.02f) * up;
        pose.Turns[Bone.Neck].X = 26f * up;
        pose.Turns[Bone.Head] = new Vector3(24f * up, 0f, 5f * Wave(time * 4f) * up);
        for (var leg = 0; leg < 2; leg++)
        {
            // Runs between 0 and 1, with the legs half a cycle apart, so the fists strike in turn.
            var beat = 0.5f + 0.5f * Wave(time * 8f + leg * 0.5f);
            LiftPaw(creature, pose, leg, up, 0.22f - 0.35f * beat, 0.75f + 0.42f * beat, -70f);
            // Brings the fists inwards, the opposite of the push in Threaten: by 0.075 when beat
            // is 0 and by 0.025 when it is 1. Leg 1 has the signs swapped for the other side.
            pose.Feet[leg].X -= (leg == 0 ? 0.075f - 0.05f * beat : 0.05f * beat - 0.075f) * up;
        }

        if (up > 0.6f) pose.Laugh();
    }

    /// <summary>Sits down and eats out of its hand.</summary>
    public static void Munch(Creature creature, Pose pose, float time)
    {
        var sitting = Hold(0f, 0.16f, 0.86f, 1f, time);
        var bite = 0.5f + 0.5f * Wave(time * 3f);
        pose.Turns[Bone.Body].X = -40f * sitting;
        pose.Shifts[Bone.Body] = new Vector3(0f, creature.Anatomy.LegLength * -0.55f, -0.01f) * sitting;
        pose.Turns[Bone.Neck].X = 20f * sitting;
        pose.Turns[Bone.Head].X = (20f + 4f * Wave(time * 9f)) * sitting;
        // Paw 0 carries the food, from 0.10 to 0.55 of a leg above the hip as bite goes from 0 to
        // 1; paw 1 is held still below.
        LiftPaw(creature, pose, 0, sitting, -0.10f - 0.45f * bite, 1.10f, -50f);
        pose.Feet[0].X -= 0.06f * sitting;
        LiftPaw(creature, pose, 1, sitting, 0.45f, 0.85f, -20f);
        for (var foot = 2; foot < 4; foot++)
        {
            // The lift is greatest halfway down, 0.16 * 0.5 * 0.5 = 0.04, and zero both standing
            // and seated, so the feet step forward instead of sliding.
            pose.Feet[foot] = new Vector3(0f, 0.16f * sitting * (1f - sitting), 0.10f * sitting);
            pose.Toes[foot] = -25f * sitting;
        }
    }

    /// <param name="down">Below the hip, as shares of the leg's length, like <paramref name="ahead"/>.</param>
    private static void LiftPaw(Creature creature, Pose pose, int leg, float share, float down, float ahead, float toe)
    {
        var (hip, ankle) = (creature.Skeleton.Joints[Bone.FirstLeg + leg], creature.Skeleton.Joints[Bone.FirstFoot + leg]);
        var length = hip.Y - ankle.Y;
        // The wanted place is counted from the posed hip, then the resting ankle is taken off,
        // since Feet holds offsets from there. With a share of 0 the foot stays where it stands.
        // This overwrites the foot, so callers add their own sideways shifts afterwards.
        pose.Feet[leg] = (creature.Skeleton.HipIn(pose, leg) + new Vector3(0f, -length * down, length * ahead) - ankle) * share;
        pose.Toes[leg] = toe * share;
    }
}
