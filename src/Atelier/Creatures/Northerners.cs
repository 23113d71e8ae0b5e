/*
 * Describes large northern animals as Anatomy values chosen by Form, with the headgear modelled by
 * hand. Both methods pick their colours first and share them between the measures, the Coat that
 * tints skin and the Details that add shapes to the Sculptor. Details works from what all forms
 * have towards what only grown ones have, and returns early for the young. AddShovel and AddSkirt
 * place their shapes from the body's own measures and choose the bone with On before they add
 * anything, since that decides what the shapes move with.
 */
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Large heads from the cold north: what they wear on them makes the difference.</summary>
internal static class Northerners
{
    public static Anatomy Moose(Form form)
    {
        // Also used in Coat and for the beard. Limbs are pale, and Coat brings this colour back on
        // the legs above a height of about 0.27, so they look like stockings.
        var fur = form.Pick(0x6E4634, 0x8E6044, 0xC88650);
        var pale = form.Pick(0xC4AC98, 0xD0B8A2, 0xE2BE98);
        return Hoofed(fur, 0x3E3238) with
        {
            Size = 1.56f * form.Female(0.90f), Body = new(0.145f, 0.155f, 0.225f), Hump = form.Pick(0.075f, 0.045f, 0.02f), Limbs = pale,
            LegLength = 0.30f, LegRadius = 0.046f, FootRadius = 0.052f, YoungLimbs = 1.04f,
            NeckLength = 0.245f, NeckTilt = 58f, NeckRadius = 0.105f, Head = new(0.120f, 0.118f, 0.128f),
            // A nose that arrives before the rest does.
            Snout = 0.165f, SnoutRadius = 0.074f, SnoutTaper = 1.20f, SnoutHeight = -0.030f, SnoutDroop = 16f,
            Muzzle = form.Pick(0x9A7260, 0xB48A70, 0xDCA87C),
            Mouth = 46f, MouthHeight = -30f,
            EyeRadius = 0.030f, EyeSide = 44f, EyeRise = 20f,
            EarWidth = 0.038f, EarHeight = 0.078f, EarSide = 62f, EarTilt = 16f,
            Tail = 0.06f, TailRadius = 0.030f, TailTipRadius = 0.024f, TailRise = -30f,
            Special = FourLeggedActs.Shake,
            Coat = skin => Bone.IsLeg(skin.Bone) ? skin.Mix(fur, Above(skin.At.Y, 0.27f, 0.05f)) : skin,
            Details = body =>
            {
                // Stands before the return, so calves have nostrils as well.
                Nostrils(body, 0x3E2C30);
                if (body.IsYoung) return;
                var beard = body.IsGrownMale ? 1f : 0.6f;
                body.On(Bone.Head, 0.025f);
                var chin = body.FromHead(0f, -0.100f, 0.050f);
                // The factor shortens the beard and thins its root: hers is 0.078 long instead of
                // 0.130. The tip keeps its 0.014, or it would become too fine.
                body.Rod(chin, chin + new Vector3(0f, -0.130f, 0.010f) * beard, 0.038f * beard, 0.014f, fur).Bare();
                if (!body.IsGrownMale) return;
                // The beam is given for the left side; AddShovel mirrors it.
                OnBothSides(side => AddShovel(body, side, new Vector3(0.070f, 0.030f, 0f)));
            },
        };
    }

    public static Anatomy MuskOx(Form form)
    {
        var fur = form.Pick(0x5C4038, 0x7C5848, 0x8E6650);
        // The second tone of the wool: every other lock of the skirt has it, and so have the curls
        // of a calf.
        var light = form.Pick(0x7A5646, 0x99705A, 0xAC8064);
        // Coat lays it only where the back faces up, and only from about z = -0.15 to 0.05, fading
        // at the edges.
        const int saddle = 0xE6CCA6;
        return new Anatomy
        {
            Size = 1.50f * form.Female(0.88f), Body = new(0.180f, 0.175f, 0.255f), Chest = 1.04f, Hump = form.Pick(0.06f, 0.04f, 0.02f),
            Fur = fur, Limbs = 0xDCC4A4, Feet = 0x4A3A3A,
            LegLength = 0.145f, LegRadius = 0.058f, FootRadius = 0.062f,
            NeckLength = 0.215f, NeckTilt = 62f, NeckRadius = 0.130f, Head = new(0.140f, 0.138f, 0.132f),
            Snout = 0.070f, SnoutRadius = 0.072f, SnoutTaper = 0.92f, Muzzle = 0xEAD6BA, NoseRadius = 0.030f, Nose = 0x3E3034,
            EyeRadius = 0.027f, EyeSide = 34f, EyeRise = 4f,
            EarWidth = 0.030f, EarHeight = 0.048f, EarSide = 88f, EarTilt = 10f,
            Tail = 0.05f, TailRadius = 0.030f, TailTipRadius = 0.026f, TailRise = -30f,
            Special = FourLeggedActs.Charge,
            Coat = skin => skin.Bone != Bone.Body ? skin
                : skin.Mix(saddle, Above(skin.Normal.Y, 0.62f, 0.16f) * Below(Math.Abs(skin.At.Z + 0.05f), 0.10f, 0.05f)),
            Details = body =>
            {
                // Called before the young are sorted out, because a calf has the skirt too.
                AddSkirt(body, fur, light);
                var head = body.Measures.Head;
                if (body.IsYoung)
                {
                    // All wool, and no idea yet what the fuss about horns is.
                    body.On(Bone.Head, 0.020f);
                    for (var i = -1; i <= 1; i++)
                    {
                        // Lowers the outer curls by 0.024 so that the row follows the round of the
                        // skull.
                        var bulge = Math.Abs(i) * 0.024f;
                        // Front row; the next line sets a second one higher and further back, and
                        // together they cover the crown.
                        body.Ball(body.FromHead(i * 0.066f, head.Y * 0.84f - bulge, 0.052f), 0.054f, 0.046f, 0.050f, light).Bare();
                        body.Ball(body.FromHead(i * 0.062f, head.Y * 0.96f - bulge, -0.020f), 0.056f, 0.046f, 0.056f, light).Bare();
                    }

                    return;
                }

                // Horns like a parting, combed down and curled at the ends.
                var (length, width) = form.Pick((0.33f, 0.058f), (0.25f, 0.034f), (0f, 0f));
                // Calves have returned already, so the pair of zeros in the Pick above is never
                // drawn.
                OnBothSides(side =>
                {
                    body.On(Bone.Head, 0.010f);
                    var from = body.FromHead(side * 0.016f, head.Y * 0.86f, 0.050f);
                    // The slope of each piece in degrees: nearly level off the skull, down to -82
                    // at the cheek, then up to 64 at the tip. The count of entries also sets the
                    // number of pieces.
                    ReadOnlySpan<float> rises = [-14f, -58f, -82f, -66f, -14f, 34f, 64f];
                    for (var i = 0; i < rises.Length; i++)
                    {
                        // Each piece is a seventh of the length, but the first is 1.7 times as
                        // long to get clear of the head. For a bull that is 0.080, then 0.047
                        // each.
                        var to = from + Direction(side * (86f - i * 5f), rises[i]) * (length / rises.Length * (i == 0 ? 1.7f : 1f));
                        // A piece ends as thick as the next begins, so the chain has no steps: the
                        // first goes from 1 to 0.88 of the width, the last ends at 0.16.
                        var (thick, thin) = (width * (1f - i * 0.12f), width * (1f - (i + 1) * 0.12f));
                        body.Rod(from, to, thick, thin, i > 4 ? 0x5A4A48 : 0xE8D8BE).Bare().Smooth(0.004f);
                        from = to;
                    }
                });
            },
        };
    }

    /// <summary>A dish with fingers along its rim.</summary>
    /// <param name="beam">From the head to the dish, on the left.</param>
    public static void AddShovel(Sculptor body, float side, Vector3 beam)
    {
        const int horn = 0xE2C49C;
        body.On(Bone.Head, 0.014f);
        var root = body.FromHead(side * 0.055f, body.Measures.Head.Y * 0.80f, -0.02f);
        // Only x is multiplied by the side, so the right beam is the mirror of the left.
        var elbow = root + beam * new Vector3(side, 1f, 1f);
        body.Rod(root, elbow, 0.032f, 0.034f, horn).Bare();
        var palm = elbow + new Vector3(side * 0.105f, 0.105f, -0.020f);
        // Mirroring turns the roll around z the other way, but leaves the tilt around x as it is.
        body.Ball(palm, 0.165f, 0.088f, 0.026f, horn).Turn(-14f, 0f, side * 46f).Bare();
        // Short ones along the outer rim, and one that guards the eyes.
        ReadOnlySpan<float> lengths = [0.052f, 0.066f, 0.070f, 0.060f, 0.044f];
        for (var i = 0; i < lengths.Length; i++)
        {
            // Runs from -0.099 to 0.149, so the fingers reach further up the rim than down.
            var along = (i - 1.6f) * 0.062f;
            var rim = palm + new Vector3(side * (0.050f + along * 0.62f), along * 0.80f - 0.035f, 0f);
            // Turns the fan: the lowest finger points outward and a little down, the highest
            // mostly up.
            var outward = new Vector3(side * (0.95f - i * 0.16f), -0.10f + i * 0.26f, 0.10f);
            // The added 0.062 makes up for roots that lie inside the dish, so the list can hold
            // roughly what shows.
            body.Rod(rim, rim + Vector3.Normalize(outward) * (lengths[i] + 0.062f), 0.030f, 0.013f, horn).Bare();
        }

        body.Rod(elbow, elbow + new Vector3(side * 0.020f, 0.050f, 0.105f), 0.024f, 0.010f, horn).Bare();
    }

    /// <summary>Hair that nearly sweeps the ground. It hangs from the legs, so that it folds when they do.</summary>
    private static void AddSkirt(Sculptor body, int fur, int light)
    {
        const int locks = 7;
        var size = body.Measures.Body;
        var hem = body.Measures.LegLength * 0.42f;
        OnBothSides(side =>
        {
            for (var i = 0; i < locks; i++)
            {
                // From 1 at the chest to -1 at the rump in even steps. It divides by locks - 1, so
                // there must be at least two.
                var along = 1f - 2f * i / (locks - 1f);
                // Legs are numbered front left, front right, hind left, hind right. The middle
                // lock has 0 and goes with the hind leg, so three hang in front and four behind.
                var leg = Bone.FirstLeg + (along > 0f ? 0 : 2) + (side > 0f ? 0 : 1);
                body.On(leg, 0.034f);
                // Bulges in the middle and draws in at the ends: 1.06 times the body's width
                // there, 0.71 at chest and rump.
                var width = size.X * MathF.Sqrt(1.12f - along * along * 0.62f);
                var root = new Vector3(side * width * 0.80f, body.Middle.Y + 0.010f, along * size.Z * 0.92f);
                // Further out than the root, so the hair flares. Odd locks end 0.020 higher, and
                // they are also the light ones, which keeps the hem ragged.
                var tip = new Vector3(side * width * 1.06f, hem + (i & 1) * 0.020f, along * size.Z * 1.04f);
                body.Rod(root, tip, 0.076f, 0.030f, (i & 1) == 0 ? fur : light).Bare();
            }
        });
    }
}
