/*
 * Makes the Anatomy of each woodland animal from its form. Lemur and Hedgehog are written out in
 * full, while the others start from a family and replace what differs in a `with` expression. Form
 * picks colours and measures, and also whether a coat marking or an extra part exists at all. Coat
 * functions tint single points of skin by bone, place and normal; Details functions add shapes to
 * the Sculptor and replace those of the family rather than adding to them.
 */
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals of cool woods.</summary>
internal static class Forest
{
    /// <summary>
    /// The shirt front is found by the way the skin faces: straight ahead scores 1 and is white,
    /// straight up scores -0.3 and stays grey. Subtracting part of the upward share pulls the white
    /// down towards the chest.
    /// </summary>
    public static Anatomy Lemur(Form form) => new()
    {
        Size = 0.94f * form.Female(0.93f), Body = new(0.112f, 0.117f, 0.180f),
        Fur = form.Pick(0x9A929E, 0xC8BAB4, 0xB7AEB4), Belly = 0xFFF8EC, Feet = 0x6A6068,
        LegLength = 0.15f, LegRadius = 0.042f, FootRadius = 0.045f,
        NeckLength = 0.20f, NeckTilt = 36f, Head = new(0.142f, 0.128f, 0.122f), Face = 0xFFF8EC,
        Snout = 0.045f, SnoutRadius = 0.044f, SnoutTaper = 0.6f, Muzzle = 0x4A4048, NoseRadius = 0.022f, Nose = 0x2E262C,
        EyeRadius = 0.028f, EyeRing = 0x453A44, Iris = form.IsYoung() ? 0x7CC0F0 : 0xF9A032,
        EarWidth = 0.048f, EarHeight = 0.058f, EarSide = 50f, Ears = 0xFFF8EC, EarLining = 0xC9BCC2,
        Tail = 0.64f, TailRadius = 0.044f, TailTipRadius = 0.048f, TailRise = 42f, TailCurl = 10f,
        TailColors = [0xFFF8EC, 0x453A44, 0xFFF8EC, 0x453A44, 0xFFF8EC, 0x453A44, 0xFFF8EC, 0x453A44, 0xFFF8EC, 0x453A44],
        Special = FourLeggedActs.Sit,
        Coat = skin => skin.Bone switch
        {
            Bone.Head => skin.Mix(0x8E848C, Above(skin.Normal.Y, 0.6f, 0.1f)),
            // A white shirt front.
            Bone.Body or Bone.Neck => skin.Mix(0xFFF8EC, Above(skin.Normal.Z - skin.Normal.Y * 0.3f, 0.50f, 0.08f)),
            _ => skin,
        },
    };

    public static Anatomy Hedgehog(Form form)
    {
        var dark = form.Pick(0x664234, 0x9C6C4A, 0xB08A66);
        var light = form.Pick(0xCDA274, 0xF0D4A2, 0xE5CDA6);
        return new Anatomy
        {
            Size = 1.14f * form.Female(0.92f), Body = new(0.135f, 0.105f, 0.165f),
            Fur = 0xF4D9AE, Limbs = 0xE8C08E, Feet = 0xD9A878,
            LegLength = 0.050f, LegRadius = 0.032f, FootRadius = 0.036f,
            NeckLength = 0.13f, NeckTilt = 66f, NeckRadius = 0.09f, Head = new(0.108f, 0.098f, 0.105f),
            Snout = 0.105f, SnoutRadius = 0.052f, SnoutTaper = 0.36f, SnoutHeight = -0.010f, SnoutDroop = -10f, NoseRadius = 0.024f,
            Nose = 0x3E2C30,
            EyeRadius = 0.026f, EyeSide = 32f, EyeRise = 12f,
            EarWidth = 0.030f, EarHeight = 0.030f, EarSide = 58f, Ears = 0xD9A878,
            Tail = 0f,
            Special = FourLeggedActs.CurlUp,
            Details = body =>
            {
                body.On(Bone.Body, 0.012f);
                // Raised and set back from the body's middle, which leaves face and belly free of
                // spines.
                var middle = body.Middle + new Vector3(0f, 0.045f, -0.035f);
                body.Ball(middle, 0.158f, 0.135f, 0.178f, dark).Bare();
                // Spines in each row from the top down; rows start at 88 degrees and go down by
                // 23, to -4 for the fifth. A sixth number would add a row at -27.
                int[] spines = [1, 6, 10, 12, 12];
                for (var row = 0; row < spines.Length; row++)
                {
                    for (var i = 0; i < spines[row]; i++)
                    {
                        // Odd rows are shifted by half a step, so their spines stand in the gaps
                        // of the row above. The six of row 1 are 60 degrees apart and begin at 30.
                        var outward = Direction((i + row % 2 * 0.5f) * 360f / spines[row], 88f - row * 23f);
                        // Leaves out spines that would point ahead into the face or down to the
                        // ground.
                        if (outward.Z > 0.82f || outward.Y < -0.15f) continue;
                        // These radii are 0.01 smaller than those of the ball, so each root is
                        // sunk into it and no gap shows.
                        var root = middle + outward * new Vector3(0.148f, 0.125f, 0.168f);
                        // The pull of -0.45 lays the spines backwards, and normalizing keeps them
                        // all 0.062 long.
                        var tip = root + Vector3.Normalize(outward + new Vector3(0f, 0.10f, -0.45f)) * 0.062f;
                        body.Rod(root, tip, 0.026f, 0.006f, (i + row) % 2 == 0 ? dark : light).Bare();
                    }
                }
            },
        };
    }

    /// <summary>
    /// The three coat colours are written again for TailColors, and both lists must agree or the
    /// tail will not match the body. The ruff is widest on males, at 1.34, and narrowest on
    /// females, at 1.06.
    /// </summary>
    public static Anatomy RedFox(Form form) => Fox(
        form.Pick(0xE86822, 0xFA9648, 0xF07A30), 0xFFF6E6, 0x4A3234, ruff: form.Pick(1.34f, 1.06f, 1.2f)) with
    {
        Size = 0.92f * form.Female(0.90f),
        Iris = form.IsYoung() ? NewbornBlue : null,
        EarLining = 0xFFE6D0, EarTips = 0x4A3234,
        TailColors = [.. Enumerable.Repeat(form.Pick(0xE86822, 0xFA9648, 0xF07A30), 4), 0xFFF6E6],
        Coat = skin =>
        {
            // Cubs are grey and woolly at first.
            if (form.IsYoung() && !Bone.IsLeg(skin.Bone)) skin = skin.Mix(0xA0705A, 0.36f);
            // Follows the cubs' grey, so the pale face and throat are laid over it and stay
            // bright. On the head, skin facing sideways scores -0.30 and turns pale, while skin
            // facing ahead scores 0 and keeps the coat colour.
            return skin.Bone switch
            {
                Bone.Head => skin.Mix(0xFFF6E6, Below(skin.Normal.Y - Math.Abs(skin.Normal.X) * 0.30f, -0.175f, 0.125f)),
                Bone.Neck => skin.Mix(0xFFF6E6, Above(skin.Normal.Z - skin.Normal.Y * 0.4f, 0.425f, 0.125f)),
                _ => skin,
            };
        },
    };

    /// <summary>
    /// Fawns have spots wherever the body does not face down, and these take the place of the white
    /// rump there; grown deer have only the rump, where the skin faces backwards. Antlers are for
    /// grown males alone, as BabyMale is a form of its own.
    /// </summary>
    public static Anatomy RoeDeer(Form form) => Hoofed(form.IsYoung() ? 0xC98450 : 0xCF8A52, 0x4A3634) with
    {
        Size = 1f * form.Female(0.94f), Body = new(0.115f, 0.125f, 0.195f),
        Belly = 0xFBE6C8,
        LegRadius = 0.036f, FootRadius = 0.038f,
        Head = new(0.118f, 0.112f, 0.118f),
        Snout = 0.085f, SnoutRadius = 0.052f, SnoutTaper = 0.72f, Muzzle = 0xFFF0DC, NoseRadius = 0.026f, Nose = 0x3E2E34,
        EarWidth = 0.044f, EarHeight = 0.078f, EarSide = 50f,
        Tail = 0.06f, TailRadius = 0.034f, TailTipRadius = 0.03f, TailRise = 10f, TailColors = [0xFFF8EC],
        Special = FourLeggedActs.Frisk,
        Coat = skin => skin.Bone != Bone.Body ? skin
            : form.IsYoung() && skin.Normal.Y > -0.2f ? skin.Mix(0xFFF4DC, Spots(skin.At, 15f, 0.27f))
            : skin.Mix(0xFFF8EC, Below(skin.Normal.Z, -0.78f, 0.06f)),
        Details = form == Form.Male ? static body => Antlers(body, 0.21f, 2, 0.017f, 58f, 10f, 0x9A6A48) : null,
    };

    /// <summary>
    /// The collar is a band 0.034 to either side of a slanting line: at height 0.26 it runs from
    /// 0.091 to 0.159 along the body, and 0.1 higher its middle lies 0.015 further ahead. Grown
    /// bears get no Coat at all.
    /// </summary>
    public static Anatomy BrownBear(Form form) => Bear(form.Pick(0x88522F, 0xA96E42, 0xB27848), 0xD9A26E) with
    {
        Size = 1.5f * form.Female(0.87f), Hump = form.Pick(0.06f, 0.025f, 0.02f),
        Limbs = form.Pick(0x744328, 0x8A5631, 0x8E5834),
        EarLining = 0xC98A60,
        // Cubs wear a pale collar in their first year.
        Coat = form.IsYoung()
            ? static skin => skin.Bone is not (Bone.Body or Bone.Neck) ? skin
                : skin.Mix(0xFFE2B4, Below(Math.Abs(skin.At.Z - 0.125f - (skin.At.Y - 0.26f) * 0.15f), 0.034f, 0.014f))
            : null,
    };

    public static Anatomy Lynx(Form form)
    {
        const int ink = 0x3A2E34;
        var fur = form.Pick(0xC89A6C, 0xE8C094, 0xDDAE78);
        return Cat(fur, 0xFFF4E0) with
        {
            Size = 0.96f * form.Female(0.90f), Body = new(0.130f, 0.135f, 0.205f), Rump = 1.02f,
            Iris = form.Pick(0xE8B440, 0xE8B440, NewbornBlue),
            LegLength = 0.215f, LegRadius = 0.050f, FootRadius = 0.062f,
            EarWidth = 0.055f, EarHeight = 0.080f, EarSide = 30f, HasPointedEars = true, EarLining = 0xF6D6BC, EarTips = ink,
            EarTuft = form.Pick(0.060f, 0.045f, 0.010f),
            Tail = 0.12f, TailRadius = 0.038f, TailTipRadius = 0.040f, TailRise = 24f, TailColors = [fur, fur, ink, ink],
            Coat = skin => skin.Bone is Bone.Neck or Bone.Head ? skin
                : skin.Mix(0x6E4432, Spots(skin.At, 11.5f, 0.28f) * Above(skin.At.Y, 0.08f)),
            Details = body =>
            {
                // These Details replace those of Cat, so the whisker pads must be added here, in
                // the same pale colour that Cat was given. It comes first because the pads choose
                // no bone themselves and would otherwise follow the choice made below.
                CatFace(body, 0xFFF4E0);
                if (body.IsYoung)
                {
                    // Kittens have a short ruff instead of whiskers and leave here.
                    Ruff(body, 0.050f, 0.044f, 0xFFF0D8);
                    return;
                }

                // Whiskers of fur hang from its cheeks in two points, with a black bar in each.
                var (reach, head) = (form.Pick(1f, 0.72f, 0f), body.Measures.Head);
                OnBothSides(side =>
                {
                    var root = body.FromHead(side * head.X * 0.66f, head.Y * -0.30f, 0.010f);
                    // Reach scales the whole offset, so a male's whisker hangs down 0.155 and a
                    // female's about 0.112, at the same slant.
                    var tip = root + new Vector3(side * 0.115f, -0.155f, 0f) * reach;
                    body.On(Bone.Head, 0.025f).Rod(root, tip, 0.066f, 0.010f, 0xFFF0D8).Bare();
                    var (from, to) = (Vector3.Lerp(root, tip, 0.40f), Vector3.Lerp(root, tip, 0.92f));
                    // The bar has to move forward to lie on the fur, and less so near the tip,
                    // because the whisker narrows: its radius is about 0.044 at the bar's start
                    // and 0.014 at its end, against shifts of 0.046 and 0.016. If the whisker's
                    // radii change, these must follow.
                    body.Rod(from + new Vector3(side * 0.020f, 0f, 0.046f), to + new Vector3(0f, 0f, 0.016f), 0.015f, 0.008f, ink).Paint();
                });
            },
        };
    }
}
