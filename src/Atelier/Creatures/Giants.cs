/*
 * Describes elephants and hippos: measures and colours go into an Anatomy, and its Details
 * callback then models on the Sculptor what measures can't express. Parts built there, such as
 * trunk, tusks and big ears, have their plain counterparts set to zero in the Anatomy. Shapes go
 * to the bone named in the last call of On, so the order of calls inside Details matters. Jaw and
 * ears also set their own joint, around which the acts can turn them. A side is a sign that
 * mirrors positions and turns.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>The largest that walk on land.</summary>
internal static class Giants
{
    /// <summary>
    /// Snout, nose, mouth and ear width are zero because Details adds the trunk, a smile and large
    /// ears instead. Giving them a size here would put a second set on the head.
    /// </summary>
    public static Anatomy Elephant(Form form)
    {
        var skin = form.Pick(0x8494B4, 0xA3AEC6, 0x9AAAD2);
        var crease = form.Pick(0x6D7C9E, 0x8C98B4, 0x8696C0);
        return new Anatomy
        {
            Size = 1.68f * form.Female(0.90f), Body = new(0.205f, 0.210f, 0.255f), Chest = 1f, Rump = 1.02f, Hump = 0.03f,
            Fur = skin, Belly = crease, Feet = crease,
            LegLength = 0.20f, LegRadius = 0.078f, LegSpread = 0.62f, FootRadius = 0.084f,
            NeckLength = 0.232f, NeckTilt = 50f, NeckRadius = 0.135f, Head = new(0.158f, 0.168f, 0.150f),
            Snout = 0f, SnoutRadius = 0.062f, SnoutHeight = -0.070f, Muzzle = skin, NoseRadius = 0f, Mouth = 0f,
            EyeRadius = 0.028f, EyeSide = 36f, EyeRise = 6f,
            EarWidth = 0f,
            Tail = 0.20f, TailRadius = 0.018f, TailTipRadius = 0.013f, TailRise = -62f, TailCurl = -4f,
            Special = Trunks.Trumpet, Meal = Trunks.Feed, Habit = Trunks.Sway, Calm = 1.4f,
            Coat = coat => Bone.IsTrunk(coat.Bone) ? coat.Mix(crease, 0.5f * Bands(coat.At.Y, 0.036f, 0.20f)) : coat,
            Details = body =>
            {
                var head = body.Measures.Head;
                Trunks.Add(body, body.IsYoung ? 0.056f : 0.064f, body.IsYoung ? 0.030f : 0.033f, skin);
                OnBothSides(side =>
                {
                    // Two domes, as wise heads have them.
                    body.On(Bone.Head, 0.03f).Ball(body.FromHead(side * 0.055f, head.Y * 0.72f, 0.02f), 0.075f, 0.070f, 0.085f, skin);
                    AddEar(body, side, body.IsYoung ? 0.94f : body.IsGrownMale ? 1.12f : 1f, skin);
                });
                body.On(Bone.TailTip, 0.008f).Ball(body.TailTip, 0.026f, 0.042f, 0.026f, 0x55506A).Bare();
                for (var foot = 0; foot < 4; foot++) AddNails(body, foot);
                // A smile for when the trunk is up.
                var (lip, normal) = body.Surface(body.Head, Direction(0f, -58f));
                body.On(Bone.Head, 0.02f).Ball(lip + new Vector3(0f, 0.008f, 0.012f), 0.052f, 0.030f, 0.046f, skin);
                // Lies 0.050 in front of the spot found on the head, as the lip added just before
                // covers that spot.
                body.Lay(lip + new Vector3(0f, -0.004f, 0.050f), normal, 0.036f, 0.020f, 0.024f, 0xC8606C).Paint();
                // Calves get their down and leave here, so everything below, the tusks, is for
                // grown animals only.
                if (body.IsYoung)
                {
                    AddDown(body);
                    return;
                }

                // Length and thickness of a tusk: bulls carry the long ones, cows shorter and
                // thinner ones.
                var (length, width) = body.IsGrownMale ? (0.34f, 0.028f) : (0.20f, 0.020f);
                body.On(Bone.Head, 0.008f);
                OnBothSides(side =>
                {
                    var from = body.FromHead(side * 0.080f, -0.080f, 0.095f);
                    // Seven straight rods make the curve, each starting where the last one ended.
                    // The direction goes from 16 outwards and 64 down to 14 inwards and 26 up at
                    // the last rod.
                    for (var i = 0; i < 7; i++)
                    {
                        var to = from + Direction(side * (16f - i * 5f), -64f + i * 15f) * (length / 7f);
                        // The thin end of a rod equals the thick end of the next, so no steps
                        // show. The tip ends at 0.23 of the width, 0.0064 for a bull.
                        var (thick, thin) = (width * (1f - i * 0.11f), width * (1f - (i + 1) * 0.11f));
                        body.Rod(from, to, thick, thin, 0xFFF6E0).Bare().Smooth(i == 0 ? 0.008f : 0.003f);
                        from = to;
                    }
                });
            },
        };
    }

    public static Anatomy Hippo(Form form)
    {
        var skin = form.Pick(0x8E7890, 0xA88EA2, 0xB898B0);
        var pink = form.Pick(0xD8A09C, 0xE6B0AA, 0xF4BEB8);
        var lip = form.Pick(0xA88496, 0xBE98A8, 0xCCA6B4);
        return new Anatomy
        {
            Size = 1.56f * form.Female(0.90f), Body = new(0.225f, 0.205f, 0.270f), Chest = 0.98f, Rump = 1.02f,
            Fur = skin, Belly = pink, Feet = form.Pick(0x786478, 0x8E768A, 0xA0829A),
            LegLength = 0.105f, LegRadius = 0.078f, FootRadius = 0.076f,
            NeckLength = 0.225f, NeckTilt = 68f, NeckRadius = 0.160f, Head = new(0.142f, 0.128f, 0.140f),
            Snout = 0.100f, SnoutRadius = 0.098f, SnoutTaper = 1.04f, SnoutHeight = -0.014f, SnoutDroop = -8f,
            Muzzle = lip, NoseRadius = 0f, Mouth = 0f,
            EyeRadius = 0.028f, EyeSide = 40f, EyeRise = 30f, EyeRing = pink, Blush = form.Pick<int?>(null, null, 0xFF8E8E),
            EarWidth = 0.030f, EarHeight = 0.036f, EarSide = 46f,
            Tail = 0.09f, TailRadius = 0.022f, TailTipRadius = 0.014f, TailRise = -50f,
            Special = FourLeggedActs.Yawn, Habit = FourLeggedActs.Chew, Calm = 1.2f,
            Details = body =>
            {
                var size = body.Measures.SnoutRadius;
                // One snout radius behind the muzzle point, so that balls of about that size
                // placed here end near it.
                var tip = body.Muzzle - new Vector3(0f, 0f, size);
                body.On(Bone.Head, 0.030f);
                OnBothSides(side =>
                {
                    // A muzzle as broad as the smile below it.
                    body.Ball(tip + new Vector3(side * size * 0.55f, 0.004f, 0f), size * 0.74f, size * 0.78f, size * 0.90f, lip);
                    var (nostril, normal) = body.Surface(tip + new Vector3(side * size * 0.5f, 0f, 0f), Direction(side * 6f, 62f));
                    body.On(Bone.Head, 0.010f).Lay(nostril, normal, 0.026f, 0.022f, 0.016f, lip);
                    // Pushed out along the normal by 0.012, or the dark opening would lie under
                    // the rim that was just put there.
                    body.Lay(nostril + normal * 0.012f, normal, 0.011f, 0.014f, 0.014f, 0x4A3848).Paint();
                    // The nostril needed a tighter setting; this puts back the one that the other
                    // side and the palate use.
                    body.On(Bone.Head, 0.030f);
                });
                // The palate shows when the jaw is down.
                body.Ball(tip + new Vector3(0f, size * -0.86f, -0.020f), size * 1.05f, size * 0.34f, size * 1.00f, 0xE87C86).Paint();
                AddJaw(body, tip, size, pink);
            },
        };
    }

    /// <summary>
    /// Builds the lower jaw on a bone of its own, so that yawning and chewing can move it. It takes
    /// the tip and size of the upper muzzle to fit below it, and only grown hippos get teeth.
    /// </summary>
    private static void AddJaw(Sculptor body, Vector3 tip, float size, int pink)
    {
        var middle = tip + new Vector3(0f, size * -0.86f, -0.030f);
        // The hinge lies 1.1 sizes behind the jaw's middle and 0.2 above it, near the back edge of
        // the ball, whose half length is 1.12. Turning there swings the front down, while a hinge
        // in the middle would tip the back up.
        body.Skeleton.Joints[Bone.Jaw] = middle - new Vector3(0f, size * -0.2f, size * 1.1f);
        body.On(Bone.Jaw, 0.020f);
        body.Ball(middle, size * 1.10f, size * 0.34f, size * 1.12f, pink).Bare();
        body.Ball(middle + new Vector3(0f, size * 0.30f, 0.004f), size * 0.86f, size * 0.16f, size * 0.90f, 0xC8525E).Paint();
        if (body.IsYoung) return;
        OnBothSides(side =>
        {
            var root = middle + new Vector3(side * size * 0.62f, size * 0.18f, size * 0.66f);
            body.On(Bone.Jaw, 0.004f).Rod(root, root + new Vector3(0f, size * 0.44f, size * 0.06f), 0.020f, 0.010f, 0xFFF6E0).Bare();
        });
    }

    /// <summary>Broad above and pointed below, like the land it comes from.</summary>
    private static void AddEar(Sculptor body, float side, float size, int skin)
    {
        const int lining = 0xF0B4B4;
        var head = body.Measures.Head;
        var root = body.FromHead(side * head.X * 0.80f, head.Y * 0.16f, -0.015f);
        // The joint goes to the root of the ear, so that the ear turns where it is attached and
        // not about its own middle.
        body.Skeleton.Joints[Bone.Ear(side)] = root;
        body.On(Bone.Ear(side), 0.022f);
        var upper = root + new Vector3(side * 0.125f, 0.030f, -0.040f) * size;
        var lower = root + new Vector3(side * 0.090f, -0.105f, -0.028f) * size;
        body.Ball(upper, 0.135f * size, 0.125f * size, 0.022f, skin).Turn(0f, side * 18f, side * -10f);
        body.Ball(lower, 0.088f * size, 0.110f * size, 0.020f, skin).Turn(0f, side * 18f, side * 16f);
        // A third ball halfway between the two fills the gap, so that they make one broad sheet.
        body.Ball((upper + lower) * 0.5f, 0.105f * size, 0.080f * size, 0.021f, skin).Turn(0f, side * 18f, side * 28f);
        // Moves the lining forward by 0.020. Its balls repeat the places and turns of the three
        // above with smaller radii, which leaves a rim of skin; change both sets together.
        var ahead = new Vector3(side * 0.004f, 0f, 0.020f);
        body.Ball(upper + ahead, 0.100f * size, 0.090f * size, 0.020f, lining).Turn(0f, side * 18f, side * -10f).Paint();
        body.Ball((upper + lower) * 0.5f + ahead, 0.072f * size, 0.060f * size, 0.020f, lining).Turn(0f, side * 18f, side * 28f).Paint();
        body.Ball(lower + ahead, 0.058f * size, 0.080f * size, 0.020f, lining).Turn(0f, side * 18f, side * 16f).Paint();
    }

    /// <summary>Soft hair that stands up on the heads of calves.</summary>
    private static void AddDown(Sculptor body)
    {
        var top = body.Measures.Head.Y;
        body.On(Bone.Head, 0.014f);
        for (var i = -1; i <= 1; i++)
        {
            var root = body.FromHead(i * 0.022f, top * 1.04f, 0.020f);
            // The outer tufts stand 0.036 high, the middle one 0.046.
            var bend = root + new Vector3(i * 0.018f, 0.046f - Math.Abs(i) * 0.010f, 0.010f);
            body.Rod(root, bend, 0.026f, 0.017f, 0xB99AA6).Bare();
            // The extra 0.006 is the same for all three tufts, so even the middle one leans a
            // little to the side.
            body.Rod(bend, bend + new Vector3(i * 0.018f + 0.006f, 0.012f, 0.026f), 0.017f, 0.008f, 0xB99AA6).Bare();
        }
    }

    private static void AddNails(Sculptor body, int foot)
    {
        var ankle = body.Skeleton.Joints[Bone.FirstFoot + foot];
        var size = body.Measures.FootRadius;
        body.On(Bone.FirstFoot + foot, 0f);
        for (var i = -1; i <= 1; i++)
        {
            // SinCos gives the sine first, so x goes sideways and z forwards. The middle nail is
            // straight ahead, 1.44 foot radii before the ankle; the outer ones are 0.57 to the
            // side and 1.22 ahead.
            var (x, z) = MathF.SinCos(i * 0.62f);
            // The height is counted from zero and not from the ankle, so the nails stay low on the
            // foot whatever the leg's length.
            var nail = new Vector3(ankle.X + x * size * 0.98f, size * 0.30f, ankle.Z + size * 0.28f + z * size * 1.16f);
            body.Ball(nail, 0.020f, 0.022f, 0.016f, 0xF3E6DC).Bare();
        }
    }
}
