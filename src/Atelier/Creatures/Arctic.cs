/*
 * Builds the anatomies of six animals of the cold. Reindeer, fox and polar bear start from a
 * family's anatomy and override parts of it using with, so a change in the family reaches them
 * wherever they don't set a value themselves; the others are written out in full. Details
 * callbacks then add to the sculptor what measures can't express, such as antlers, a beak or
 * tusks. ShadedAbove makes the coats of grown hares and foxes, which take on a shade where the
 * skin faces up.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals of ice and tundra.</summary>
internal static class Arctic
{
    /// <summary>
    /// Setting Coat and Details here replaces those of the family, and doesn't add to them. The
    /// coat affects the neck alone, where it covers 95% of the fur's colour.
    /// </summary>
    public static Anatomy Reindeer(Form form) => Hoofed(form.IsYoung() ? 0xB8784E : 0x9C7860, 0x4A3A3C) with
    {
        Size = 1.22f * form.Female(0.92f), Body = new(0.145f, 0.150f, 0.220f),
        Belly = 0xF3E2CC,
        LegLength = 0.22f, LegRadius = 0.046f, FootRadius = 0.050f,
        NeckLength = 0.25f, NeckTilt = 44f, NeckRadius = 0.092f,
        Snout = 0.08f, SnoutRadius = 0.062f, Muzzle = 0xF3E2CC, NoseRadius = 0.030f, Nose = 0x5A3E42,
        Tail = 0.07f, TailRadius = 0.03f, TailRise = 0f, TailColors = [0xFFF8EC],
        Special = FourLeggedActs.Charge,
        Coat = static skin => skin.Bone == Bone.Neck ? skin.Mix(0xF6EADA, 0.95f) : skin,
        Details = body =>
        {
            body.On(Bone.Neck, 0.02f);
            // Each ball hangs 0.03 lower and 0.02 further back than the one before, so the mane
            // follows the throat down: the heights are 0.02, -0.01 and -0.04 from the neck.
            for (var i = 0; i < 3; i++)
                body.Ball(body.Neck + new Vector3(0f, 0.02f - i * 0.03f, 0.10f - i * 0.02f), 0.062f, 0.06f, 0.05f, 0xF6EADA).Bare();
            // Both grown forms carry antlers, hers with smaller numbers. A young male has two buds
            // instead, and any other form falls through with nothing.
            if (form == Form.Male) Antlers(body, 0.44f, 3, 0.024f, 30f, 24f, 0xD9B48C);
            else if (form == Form.Female) Antlers(body, 0.22f, 2, 0.018f, 30f, 24f, 0xD9B48C);
            else if (form == Form.BabyMale)
                OnBothSides(side =>
                    body.Ball(body.FromHead(side * 0.055f, body.Measures.Head.Y * 0.98f, -0.01f), 0.022f, 0.034f, 0.022f, 0xD9B48C).Bare());
        },
    };

    /// <summary>
    /// The shade on a grown hare's coat grows as the skin turns upward, up to 0.95 on the body but
    /// only 0.55 on the head, so the face stays paler. A young one has a single tint of 0.6 all
    /// over.
    /// </summary>
    public static Anatomy Hare(Form form) => new()
    {
        Size = 0.98f * form.Female(1.04f), Body = new(0.112f, 0.122f, 0.150f), Chest = 0.92f, Rump = 1.10f,
        Fur = 0xFBFBFF, Belly = 0xFFFFFF,
        LegLength = 0.100f, LegRadius = 0.032f, FootRadius = 0.036f, IsHopping = true,
        NeckLength = 0.200f, NeckTilt = 26f, NeckRadius = 0.086f, Head = new(0.118f, 0.116f, 0.124f), Cheeks = 0.046f,
        Snout = 0.030f, SnoutRadius = 0.044f, Muzzle = 0xFFFFFF, NoseRadius = 0.020f, Nose = 0xE58A90,
        EyeRadius = 0.029f, EyeSide = 38f,
        EarWidth = 0.036f, EarHeight = form.Pick(0.150f, 0.140f, 0.095f), EarSide = 17f, EarLining = 0xF9C6C4, EarTips = 0x453E4C,
        Tail = 0.05f, TailRadius = 0.048f, TailTipRadius = 0.048f, TailRise = 30f,
        Special = FourLeggedActs.Frisk,
        Coat = form.Pick(ShadedAbove(0xB4C0DC), ShadedAbove(0xF0EEF4), static skin => skin.Mix(0xB0A4A4, 0.6f)),
        Details = body => OnBothSides(side =>
        {
            // Its haunches are half of a hare, and its hind feet as long as its ears.
            var haunch = new Vector3(side * 0.088f, 0.128f, -0.085f);
            // The haunch belongs to the body and not to the leg, so it stays in place while the
            // leg swings. Its position is in plain numbers and won't follow a change of Body or
            // LegLength.
            body.On(Bone.Body, 0.03f).Ball(haunch, 0.056f, 0.092f, 0.104f, 0xFBFBFF);
            // FirstFoot + 2 and + 3 are the hind feet, left and right, in the order that Bone
            // sets.
            var foot = body.Skeleton.Joints[side > 0f ? Bone.FirstFoot + 2 : Bone.FirstFoot + 3];
            // The joint gives only X and Z; the height is fixed, which keeps the long foot flat
            // near the ground. On the foot's own bone, it moves with each step.
            body.On(side > 0f ? Bone.FirstFoot + 2 : Bone.FirstFoot + 3, 0.015f)
                .Ball(new Vector3(foot.X, 0.022f, foot.Z + 0.050f), 0.034f, 0.024f, 0.088f, 0xFBFBFF);
        }),
    };

    /// <summary>
    /// The beak isn't made by the snout's measures: it is a ball of its own, added in Details.
    /// </summary>
    public static Anatomy Puffin(Form form) => new()
    {
        Plan = BodyPlan.UprightBird, Size = 0.95f * form.Female(0.92f), Body = new(0.145f, 0.185f, 0.135f),
        Fur = form.Pick(0x302E44, 0x4C4A62, 0x35334A), Belly = 0xFFFFFF, Limbs = form.Pick(0xFF8A2E, 0xFF8A2E, 0x8A7A80),
        LegLength = 0.050f, LegRadius = 0.026f, FootRadius = 0.046f,
        NeckLength = 0.185f, NeckTilt = 4f, Head = new(0.138f, 0.130f, 0.130f), Blush = null,
        Snout = -1f,
        EyeRadius = 0.025f, EyeSide = 33f, EyeRise = 14f,
        EarWidth = 0f,
        Tail = 0.07f, TailRadius = 0.05f, TailTipRadius = 0.03f, TailRise = -20f,
        ArmLength = 0.22f, ArmRadius = 0.054f, ArmSpread = 12f,
        Special = UprightActs.Flap,
        Details = body =>
        {
            body.Patch(36f, 2f, 0.078f, 0.082f, body.IsYoung ? 0xBDB8C4 : 0xFFFFFF, 0.06f);
            body.On(Bone.Head, 0.004f);
            var size = form.Pick(1.12f, 0.90f, 0.62f);
            // The beak starts at 84% of the head's depth, a little inside it, so that no gap opens
            // between them. The coloured bands are measured from here as well.
            var root = body.Head.Z + body.Measures.Head.Z * 0.84f;
            // The later Mix wins where both apply, so from the face outward the bands run to 0.034
            // in the last colour, to 0.050 in the one before, and then in the ball's own. These
            // widths don't scale with size, while the beak does: its tip is about 0.128 from the
            // root for the male and 0.106 for the female. Young beaks are painted over as a whole.
            body.Ball(new Vector3(0f, body.Head.Y - 0.018f, root + 0.012f), 0.036f * size, 0.074f * size, 0.104f * size, 0xFF6B2A)
                .With(skin => body.IsYoung
                    ? skin.Mix(0x8A8490, 1f)
                    : skin.Mix(0xFFD45E, Below(skin.At.Z, root + 0.050f, 0.001f)).Mix(0x4E5A80, Below(skin.At.Z, root + 0.034f, 0.001f)));
        },
    };

    /// <summary>
    /// The Details lambda is static and can't capture form, so it asks the sculptor whether the
    /// animal is young.
    /// </summary>
    public static Anatomy ArcticFox(Form form) => Fox(0xFCFCFF, 0xFFFFFF, 0xF3F3FA) with
    {
        Size = 0.86f * form.Female(0.91f), Body = new(0.130f, 0.128f, 0.195f),
        LegLength = 0.115f, LegRadius = 0.046f,
        Cheeks = 0.060f,
        Snout = 0.088f, SnoutRadius = 0.048f, SnoutTaper = 0.46f, NoseRadius = 0.026f,
        EyeRadius = 0.027f, EyeRise = 12f, Iris = form.IsYoung() ? NewbornBlue : null,
        EarWidth = 0.048f, EarHeight = 0.062f, EarSide = 40f, EarLining = 0xDDB8BC,
        Details = static body => Ruff(body, 0.060f, 0.054f, body.IsYoung ? 0xA8988E : 0xFFFFFF),
        Tail = 0.31f, TailRadius = 0.058f, TailTipRadius = 0.090f, TailRise = -16f, TailCurl = 13f,
        // Cubs are born in brown, and turn white with the first snow.
        Coat = form.Pick(ShadedAbove(0xA9BEE4), ShadedAbove(0xE4E9F4), static skin => skin.Mix(0x8E766C, 0.8f)),
    };

    /// <summary>
    /// The last arm of the fur's switch covers whatever isn't grown, so young ones share a colour.
    /// </summary>
    public static Anatomy Walrus(Form form) => new()
    {
        Plan = BodyPlan.Belly, Size = 1.56f * form.Female(0.86f), Body = new(0.225f, 0.190f, 0.30f), Chest = 1.04f, Rump = 0.74f,
        Fur = form switch { Form.Male => 0xCB8A70, Form.Female => 0xA2644C, _ => 0x866258 }, Belly = 0xD9A084,
        LegLength = 0.0f,
        NeckLength = 0.22f, NeckTilt = 34f, NeckRadius = 0.17f, Head = new(0.158f, 0.145f, 0.140f),
        Snout = 0.020f, SnoutRadius = 0.082f, SnoutHeight = -0.045f, Muzzle = 0xE8B898, NoseRadius = 0.030f,
        EyeRadius = 0.027f, EyeSide = 28f, EyeRise = 18f,
        EarWidth = 0f,
        Tail = 0.22f, TailRadius = 0.10f, TailTipRadius = 0.05f, TailRise = -36f, TailCurl = 8f,
        Special = LeglessActs.Clap,
        Details = body =>
        {
            Flippers(body, 0.15f, 0.085f, body.IsYoung ? 0x6E5048 : 0x9A5E4A);
            body.On(Bone.Head, 0.012f);
            WhiskerPads(body, 0.056f, 0.062f, 0.150f, 0.064f, 0xF4D2B4);
            OnBothSides(side =>
            {
                // Stiff as a broom: he finds mussels with them.
                body.On(Bone.Head, 0.002f);
                for (var i = 0; i < 4; i++)
                {
                    // From one whisker to the next the root moves 0.010 inward and 0.017 down, and
                    // the tip droops by 0.012 more: the first falls by 0.010, the fourth by 0.046.
                    var root = body.FromHead(side * (0.098f - i * 0.010f), -0.058f - i * 0.017f, 0.176f + i * 0.004f);
                    body.Rod(root, root + new Vector3(side * 0.044f, -0.010f - i * 0.012f, 0.014f), 0.0075f, 0.0045f, 0xFFFAF0).Bare();
                }
            });
            // Tusks are for grown ones only, so the second pair of numbers below is the female's.
            if (body.IsYoung) return;
            var (length, thickness) = body.IsGrownMale ? (0.20f, 0.028f) : (0.13f, 0.018f);
            OnBothSides(side =>
            {
                var root = body.FromHead(side * 0.052f, -0.09f, 0.165f);
                // The tusk runs down by its length, with a slight lean outward and forward, and
                // thins to 0.010: his from 0.028, hers from 0.018.
                body.Rod(root, root + new Vector3(side * 0.010f, -length, 0.020f), thickness, 0.010f, 0xFFF8E6).Bare();
            });
        },
    };

    /// <summary>
    /// Body and leg measures aren't set here and come from Bear, as do its coat and details.
    /// </summary>
    public static Anatomy PolarBear(Form form) => Bear(form.Pick(0xFFEAC6, 0xFFFAF0, 0xFFFFFF), 0xFFF3DC) with
    {
        Size = 1.55f * form.Female(0.88f), Hump = 0.0f,
        NeckLength = 0.27f, NeckTilt = 50f, NeckRadius = 0.120f, Head = new(0.145f, 0.130f, 0.140f),
        Snout = 0.075f, SnoutRadius = 0.062f, Nose = 0x3A3038,
        EarWidth = 0.038f, EarHeight = 0.034f, EarLining = 0xE3CFC4,
    };

    /// <summary>White fur that looks like snow in the shade.</summary>
    private static Coat ShadedAbove(int color) =>
        skin => skin.Mix(color, Above(skin.Normal.Y, 0.425f, 0.375f) * (skin.Bone == Bone.Head ? 0.55f : 0.95f));
}
