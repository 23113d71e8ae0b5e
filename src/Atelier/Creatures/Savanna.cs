/*
 * Describes grassland animals as Anatomy values that depend on Form. Patterns are computed in Coat
 * from the position, the normal and the bone of a point of skin, so stripes and patches need no
 * images. Horns, manes and plumes are added in Details, where On has to name the bone before the
 * shapes that shall move with it. Colours that occur in several of these places are picked once at
 * the top of a method and captured by the delegates.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals of the wide grassland.</summary>
internal static class Savanna
{
    public static Anatomy Meerkat(Form form)
    {
        // The tail starts with this colour twice, so that no seam shows where it leaves the body.
        // The bars of Coat lie only where the surface faces backward, which keeps the belly clean.
        var fur = form.Pick(0xD39C60, 0xEEC896, 0xC9AC8E);
        return new Anatomy
        {
            Plan = BodyPlan.Upright, HoldsPaws = true, Size = 1f * form.Female(0.91f), Body = new(0.108f, 0.205f, 0.098f),
            Fur = fur, Belly = 0xFBE7C4, Limbs = form.Pick(0xC48A52, 0xE2B67E, 0xC2A080), Hands = 0x9C6C4C,
            LegLength = 0.070f, LegRadius = 0.036f, LegSpread = 0.55f, FootRadius = 0.044f,
            NeckLength = 0.16f, NeckTilt = 8f, Head = new(0.145f, 0.128f, 0.124f),
            Snout = 0.055f, SnoutRadius = 0.048f, SnoutTaper = 0.5f, Muzzle = 0xF6DDB4, NoseRadius = 0.022f,
            EyeRadius = 0.027f, EyeRing = 0x6B4636,
            EarWidth = 0.030f, EarHeight = 0.028f, EarSide = 72f, Ears = 0x6B4636, EarLining = 0x6B4636,
            Tail = 0.30f, TailRadius = 0.026f, TailTipRadius = 0.016f, TailRise = -28f, TailCurl = 16f,
            TailColors = [fur, fur, 0xD09C66, 0x5A3A30],
            ArmLength = 0.19f, ArmRadius = 0.026f,
            Special = UprightActs.KeepWatch,
            Coat = skin => skin.Bone == Bone.Body
                ? skin.Mix(form.Pick(0x96623C, 0xC08E60, 0xA88664), Bands(skin.At.Y, 0.075f, 0.38f) * Below(skin.Normal.Z, -0.3f, 0.2f))
                : skin,
        };
    }

    public static Anatomy Zebra(Form form)
    {
        // Foals are brown at first, and stallions have the fuller manes.
        var ink = form.Pick(0x342A3A, 0x5C4448, 0x9A6A50);
        // Stripes are bands over a mix of coordinates, and the mix sets how they lean. Behind z =
        // -0.05 height counts 0.7 instead of 0.1, so they stand upright on the barrel and slant
        // over the haunch. On legs only height counts, which gives rings. The head's pattern is
        // multiplied by a mask that fades it out on the underside, and other bones get 0 and stay
        // white.
        return Hoofed(0xFFFDF6, 0x4A3F4A) with
        {
            Size = 1.18f * form.Female(0.92f),
            NeckLength = 0.25f, NeckRadius = 0.085f,
            Muzzle = 0x5A4B55,
            Tail = 0.2f, TailColors = [0xFFFDF6, 0xFFFDF6, 0x4A3F4A, 0x4A3F4A],
            Coat = skin => skin.Mix(ink, skin.Bone switch
                {
                    Bone.Body => Bands(skin.At.Z + (skin.At.Y - 0.38f) * (skin.At.Z < -0.05f ? 0.7f : 0.1f), 0.078f, 0.46f),
                    Bone.Neck => Bands(skin.At.Y * 0.8f + skin.At.Z * 0.55f, 0.072f, 0.48f),
                    Bone.Head => Bands(skin.At.Y + Math.Abs(skin.At.X) * 0.9f - skin.At.Z * 0.35f, 0.058f, 0.40f)
                        * SoftMath.Step(-0.2f, 0.1f, skin.Normal.Y + 0.5f * Math.Abs(skin.Normal.X)),
                    _ when Bone.IsLeg(skin.Bone) => Bands(skin.At.Y + 0.01f, 0.068f, 0.42f),
                    _ => 0f,
                }),
            Details = body =>
            {
                // Takes the ink of the stripes, so a foal's mane is as brown as its coat.
                NeckMane(body, 9, form.Pick(0.060f, 0.038f, 0.044f), ink, 0xFFFDF6);
                Nostrils(body, 0x2E2430);
            },
        };
    }

    public static Anatomy Ostrich(Form form)
    {
        // Youth is tested before sex, so chicks of both sexes share one colour.
        var feathers = form.IsYoung() ? 0xC79A66 : form == Form.Male ? 0x3B3446 : 0xA38672;
        var bare = form.IsYoung() ? 0xE8C595 : 0xF6B9A4;
        // A chick has no white plumes: with its feather colour here, tail and wing edges blend in.
        var plumes = form.IsYoung() ? feathers : 0xFFF8EA;
        // Fur is the bare skin, because neck, legs and head show it. Coat therefore covers the
        // body completely, with a share of 1, before a chick's spots go on top. The case for
        // chicks must stand before the plain Bone.Body, or it would never be reached. Wings turn
        // to plume colour only along the rear edge, behind z = -0.115.
        return new Anatomy
        {
            Plan = BodyPlan.LevelBird, Size = 1.34f * form.Female(0.94f), Body = new(0.165f, 0.155f, 0.215f),
            Fur = bare, Limbs = bare, Feet = 0xD98A78, Hands = feathers,
            LegLength = 0.34f, LegRadius = 0.030f, LegSpread = 0.42f, FootRadius = 0.040f,
            NeckLength = 0.46f, NeckTilt = 14f, NeckRadius = 0.046f, Head = new(0.090f, 0.086f, 0.092f),
            SnoutHeight = -0.016f,
            Beak = 0.085f, BeakRadius = 0.036f, BeakTipRadius = 0.022f, BeakColor = 0xF2A65E,
            EyeRadius = 0.030f, EyeSide = 40f, EyeRise = 16f,
            EarWidth = 0f,
            Tail = 0.16f, TailRadius = 0.075f, TailTipRadius = 0.055f, TailRise = 38f, TailCurl = 14f, TailColors = [plumes],
            ArmLength = 0.30f, ArmRadius = 0.062f,
            Special = UprightActs.Spread,
            Coat = skin => skin.Bone switch
            {
                Bone.Body when form.IsYoung() => skin.Mix(feathers, 1f).Mix(0x7A5038, Spots(skin.At, 13f, 0.3f)),
                Bone.Body => skin.Mix(feathers, 1f),
                Bone.Neck when form.IsYoung() => skin.Mix(0x8A5A3E, Bands(Math.Abs(skin.At.X) + 0.01f, 0.03f)),
                _ when Bone.IsArm(skin.Bone) => skin.Mix(plumes, Below(skin.At.Z, -0.115f)),
                _ => skin,
            },
            Details = body =>
            {
                Crest(body, -0.02f, 1.45f, 0.045f, 0.012f, feathers);
                if (body.IsYoung) return;
                // On the tail, so that the plumes move with it.
                body.On(Bone.Tail, 0.03f);
                for (var i = -1; i <= 1; i++)
                {
                    // The middle plume stands 0.03 above its neighbours, at 0.10 against 0.07.
                    var plume = body.TailRoot + new Vector3(i * 0.055f, 0.10f - Math.Abs(i) * 0.03f, -0.09f);
                    body.Ball(plume, 0.055f, 0.075f, 0.06f, plumes).Bare();
                }
            },
        };
    }

    public static Anatomy Giraffe(Form form)
    {
        var fields = form switch { Form.Male => 0x9A4A24, Form.Female => 0xCB8246, _ => 0xDB9A5C };
        // Patches lie on the bones numbered up to Neck and on the legs above 0.24; && binds
        // tighter than ||, so the height is asked of the legs only. Below that, and on the head,
        // the base colour stays.
        return Hoofed(0xFFD67C, 0x8A5232) with
        {
            Size = 1.53f * form.Female(0.93f), Body = new(0.135f, 0.145f, 0.205f),
            LegLength = 0.40f, LegRadius = 0.045f,
            NeckLength = 0.58f, NeckTilt = 17f, NeckRadius = 0.082f, Head = new(0.115f, 0.108f, 0.118f),
            Muzzle = 0xFFF0D2,
            EarSide = 66f,
            Tail = 0.22f, TailColors = [0xFFD67C, 0xFFD67C, 0x8A5232, 0x8A5232],
            Special = FourLeggedActs.Browse,
            Coat = skin => skin.Bone <= Bone.Neck || Bone.IsLeg(skin.Bone) && skin.At.Y > 0.24f
                ? skin.Mix(fields, Fields(skin.At, 7.2f))
                : skin,
            Details = body =>
            {
                NeckMane(body, 10, 0.034f, 0x9C5B34, 0x9C5B34);
                OnBothSides(side =>
                {
                    // Chosen inside the loop body and after the mane, so both horns sit on the
                    // head whatever NeckMane left behind.
                    body.On(Bone.Head, 0.01f);
                    var root = body.FromHead(side * 0.045f, 0.085f, -0.02f);
                    // Leans 0.008 outward and a little back; a calf's is 0.05 high, a grown one's
                    // 0.085.
                    var knob = root + new Vector3(side * 0.008f, body.IsYoung ? 0.05f : 0.085f, -0.01f);
                    body.Rod(root, knob, 0.018f, 0.018f, 0xFFD67C);

                    // Males rub theirs bald when they fight.
                    var size = body.IsGrownMale ? 0.034f : 0.026f;
                    body.Ball(knob + new Vector3(0f, 0.01f, 0f), size, size, size, body.IsGrownMale ? 0xD9A878 : 0x6E3E28).Bare();
                });
                // The bump on the brow lies in the middle, at x = 0, so it is added once and not
                // for both sides.
                if (body.IsGrownMale) body.Ball(body.FromHead(0f, 0.078f, 0.074f), 0.034f, 0.030f, 0.034f, 0xFFD67C);
                Nostrils(body, 0x8A5232);
            },
        };
    }

    /// <summary>
    /// Only cubs have a Coat: spots of at most 85 percent that fade towards the belly. Details
    /// replaces the one from Cat, which is why CatFace is called in it.
    /// </summary>
    public static Anatomy Lion(Form form) => Cat(0xFBBA55, 0xFFE9BE) with
    {
        Size = 1.3f * form.Female(0.9f),
        Iris = form.IsYoung() ? NewbornBlue : null,
        Tail = 0.40f, TailRadius = 0.024f, TailTipRadius = 0.02f, TailRise = 25f, TailCurl = 22f,
        Special = FourLeggedActs.Roar,
        Coat = form.IsYoung() ? static skin => skin.Mix(0xB87838, 0.85f * Spots(skin.At, 15f, 0.25f) * Above(skin.Normal.Y, -0.2f, 0.3f)) : null,
        Details = body =>
        {
            const int dark = 0xC2622C;
            const int light = 0xD4733A;
            CatFace(body, 0xFFE9BE);
            // On the last bone of the tail, so that the tuft swings with the tip.
            body.On(Bone.TailTip, 0.01f);
            body.Ball(body.TailTip + new Vector3(0f, 0.02f, 0f), 0.044f, 0.062f, 0.044f, dark).Bare();
            if (body.IsGrownMale)
            {
                body.On(Bone.Head, 0.025f);
                // A broad disc behind the head that closes the mane; the ring of balls below
                // covers its edge.
                body.Ball(body.FromHead(0f, -0.005f, -0.085f), 0.225f, 0.23f, 0.125f, dark).Bare();
                for (var i = 0; i < 13; i++)
                {
                    // Sine comes first, so the angle counts from the top of the head. Thirteen is
                    // odd, so the first and the last ball are both dark neighbours; the start of
                    // 0.24, about half a step, sets that pair evenly to the left and right of the
                    // top.
                    var (x, y) = MathF.SinCos(i * MathF.Tau / 13f + 0.24f);
                    // Centres are about 0.10 apart and the balls 0.156 wide, so they overlap into
                    // a closed wreath.
                    body.Ball(body.FromHead(x * 0.212f, y * 0.212f, -0.055f), 0.078f, 0.078f, 0.066f, i % 2 == 0 ? dark : light).Bare();
                }

                OnBothSides(side =>
                {
                    // Ears of his own, at z = 0.030 in front of the wreath, which reaches only to
                    // about 0.011. Bound to the ear bones, they still turn with his mood.
                    body.On(Bone.Ear(side), 0.025f);
                    var ear = body.FromHead(side * 0.122f, 0.128f, 0.030f);
                    body.Ball(ear, 0.050f, 0.048f, 0.026f, 0xFBBA55).Turn(0f, 0f, side * -36f).Bare();
                    // Has the same turn as the ear it lines; change both together.
                    body.Ball(ear + new Vector3(0f, -0.004f, 0.026f), 0.030f, 0.032f, 0.018f, 0xF5B5A5).Turn(0f, 0f, side * -36f).Paint();
                });
            }
            else if (form == Form.BabyMale)
            {
                // Only the male cub gets this first hint of a mane, in the lighter of its two
                // tones.
                Crest(body, 0.02f, 1.2f, 0.04f, 0.034f, light);
            }
        },
    };

    public static Anatomy Rhino(Form form)
    {
        // Muzzle and the start of the tail use it too, so that they pass into the body without an
        // edge.
        var skin = form.Pick(0xA2A5B6, 0xC2BEC6, 0xC9B2AE);
        return new Anatomy
        {
            Size = 1.55f * form.Female(0.93f), Body = new(0.200f, 0.190f, 0.285f), Chest = form.Pick(1.05f, 0.98f, 1f), Rump = 1f,
            Hump = form.Pick(0.07f, 0.04f, 0.04f),
            Fur = skin, Belly = 0xC9C6CB, Feet = 0x8E8EA0,
            LegLength = 0.15f, LegRadius = 0.074f, FootRadius = 0.076f,
            NeckLength = 0.232f, NeckTilt = 78f, NeckRadius = 0.130f, Head = new(0.128f, 0.126f, 0.165f),
            Snout = 0.130f, SnoutRadius = 0.098f, SnoutTaper = 1f, SnoutHeight = -0.036f, Muzzle = skin, NoseRadius = 0f,
            EyeRadius = 0.028f, EyeSide = 46f, EyeRise = 14f,
            EarWidth = 0.036f, EarHeight = 0.066f, EarSide = 34f,
            Tail = 0.15f, TailRadius = 0.018f, TailTipRadius = 0.02f, TailRise = -55f, TailColors = [skin, 0x7E7E8E],
            Special = FourLeggedActs.Charge,
            Details = body =>
            {
                const int horn = 0xFFF0D4;
                const int root = 0xB59A86;

                // His are stout, hers slender; a calf has a button.
                var (length, width) = form.Pick((1f, 1.15f), (1.05f, 0.8f), (0.12f, 0.9f));
                body.On(Bone.Head, 0.012f);
                // Above and behind the tip of the muzzle; the other parts of both horns are
                // measured from here, so moving it moves them all.
                var front = body.Muzzle + new Vector3(0f, 0.060f, -0.060f);
                var bend = front + new Vector3(0f, 0.13f, 0.065f) * length;
                body.Rod(front, bend, 0.050f * width, 0.032f * width, horn).Bare();
                // The tip is measured from the foot of the horn, not from the bend. A bull's leans
                // 0.065 forward up to the bend and ends at 0.055, so the upper part curves back.
                // With a length of 0.12 a calf's whole horn is 0.036 high.
                body.Rod(bend, front + new Vector3(0f, 0.30f, 0.055f) * length, 0.032f * width, 0.009f, horn).Bare();
                // A flat collar, a little wider than the horn's 0.050, that hides where it meets
                // the skin. It follows the width but not the length, so a calf's button has one
                // too.
                body.Ball(front + new Vector3(0f, 0.004f, 0f), 0.058f * width, 0.030f, 0.058f * width, root).Bare();
                var back = front + new Vector3(0f, 0.030f, -0.120f);
                // The second horn is one straight rod, 0.115 high for a bull and about 0.014 for a
                // calf.
                body.Rod(back, back + new Vector3(0f, 0.115f, 0.015f) * length, 0.038f * width, 0.012f, horn).Bare();
                Nostrils(body, 0x70707F);
            },
        };
    }
}
