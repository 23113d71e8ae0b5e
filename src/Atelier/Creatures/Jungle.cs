/*
 * Builds the measurements, colours and build steps of rain forest animals from a Form, which
 * scales sizes and chooses colours for the grown and the young. Three parts work at different
 * moments: plain values are fixed when the method runs, Coat is a function from a place on the
 * skin to its colour there, and Details is a function that adds shapes to a Sculptor. Some animals
 * are written out in full, while others start from a shared family and replace what differs. In
 * Details the order of calls matters, since On sets the bone for the shapes that follow it.
 */
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals of the rain forest.</summary>
internal static class Jungle
{
    /// <summary>
    /// The wings are coloured by height in Coat, yellow first and blue over it, so the blue edge
    /// has to stay below the yellow one. With the first of the picked values, yellow is full below
    /// 0.317 and blue below 0.237, which leaves a yellow band between them. Skin on other bones
    /// passes through unchanged.
    /// </summary>
    public static Anatomy Macaw(Form form) => new()
    {
        Plan = BodyPlan.UprightBird, Size = 0.97f * form.Female(0.92f), Body = new(0.125f, 0.195f, 0.120f),
        Fur = form.Pick(0xE6302E, 0xF04E36, 0xF25644), Belly = form.IsYoung() ? 0xFA8C74 : null, Limbs = 0x8F8794, Feet = 0x8F8794,
        LegLength = 0.055f, LegRadius = 0.026f, FootRadius = 0.036f,
        NeckLength = 0.185f, NeckTilt = 8f, Head = new(0.128f, 0.124f, 0.125f), Blush = null,
        SnoutHeight = -0.005f,
        Beak = 0.070f, BeakRadius = 0.058f, BeakTipRadius = 0.012f, BeakHook = 74f, BeakColor = 0xFFF3DE,
        EyeRadius = 0.025f, EyeSide = 40f, EyeRise = 12f, EyeRing = 0xFFF6EC,
        EarWidth = 0f,
        Tail = form.Pick(0.46f, 0.38f, 0.16f), TailRadius = 0.046f, TailTipRadius = 0.018f, TailRise = -17f, TailCurl = 4f,
        TailColors = [form.Pick(0xE6302E, 0xF04E36, 0xF25644), form.Pick(0xE6302E, 0xF04E36, 0xF25644), 0x2F6FD6],
        ArmLength = 0.28f, ArmRadius = 0.058f, ArmSpread = 10f,
        Special = UprightActs.Flap,
        Coat = skin => Bone.IsArm(skin.Bone)
            ? skin.Mix(0xFFC72E, Below(skin.At.Y, form.Pick(0.325f, 0.345f, 0.30f), 0.008f))
                .Mix(0x2F6FD6, Below(skin.At.Y, form.Pick(0.245f, 0.215f, 0.20f), 0.008f))
            : skin,
        Details = body =>
        {
            // Down that won't lie flat yet.
            if (form.IsYoung())
            {
                body.On(Bone.Head, 0.03f);
                // Three tufts side by side, the outer two 0.012 lower than the middle one. They
                // take the belly colour, and fall back to the fur where Belly is null.
                for (var i = -1; i <= 1; i++) body.Ball(body.FromHead(i * 0.030f, 0.128f - Math.Abs(i) * 0.012f, 0.010f), 0.022f, 0.040f, 0.022f, body.Measures.Belly ?? body.Measures.Fur);
            }

            // The lower half of the beak is black, and shows below the upper one.
            body.On(Bone.Head, 0.004f);
            body.Ball(body.FromHead(0f, -0.070f, 0.135f), 0.036f, 0.030f, 0.038f, 0x3E3440).Bare();
        },
    };

    public static Anatomy Capybara(Form form)
    {
        // Picked once, because the muzzle has to match the fur whatever the form.
        var fur = form.Pick(0x9C6238, 0xC68C58, 0xD8A272);
        return new Anatomy
        {
            Size = 1.03f * form.Female(1.03f), Body = new(0.165f, 0.160f, 0.250f), Chest = 0.94f, Rump = 1.05f,
            Fur = fur, Belly = 0xDDB080, Limbs = form.Pick(0x7E4E34, 0xA87048, 0xB8835A), Feet = 0x5E4036,
            LegLength = 0.105f, LegRadius = 0.044f, FootRadius = 0.048f,
            NeckLength = 0.21f, NeckTilt = 56f, NeckRadius = 0.112f, Head = new(0.112f, 0.118f, 0.140f),
            Snout = 0.058f, SnoutRadius = 0.098f, SnoutTaper = 0.98f, SnoutHeight = -0.014f, SnoutDroop = -8f, Muzzle = fur, NoseRadius = 0f,
            Mouth = 50f, MouthHeight = -38f,
            EyeRadius = 0.025f, EyeSide = 50f, EyeRise = 30f,
            EarWidth = 0.030f, EarHeight = 0.030f, EarSide = 42f, Ears = 0x7A4E38,
            Tail = 0f,
            Special = FourLeggedActs.Shake,
            Details = body =>
            {
                // A muzzle like a brick, dark in front.
                body.On(Bone.Head, 0.02f);
                // Raised and set back from the tip of the muzzle by 0.030, so that it sinks into
                // the snout instead of standing out in front.
                body.Ball(body.Muzzle + new Vector3(0f, 0.030f, -0.030f), 0.068f, 0.046f, 0.036f, 0x6A4638).Bare();
                Nostrils(body, 0x33242A);
                // What follows is for grown males; anything meant for the others has to come
                // before this line.
                if (!body.IsGrownMale) return;
                // Looks up a point and its normal on the snout, starting 0.100 behind the muzzle,
                // so that the dark pad can be laid on the surface found there rather than at a
                // fixed height.
                var (point, normal) = body.Surface(body.Muzzle - new Vector3(0f, 0f, 0.100f), Direction(0f, 84f));
                body.On(Bone.Head, 0.008f).Lay(point, normal, 0.030f, 0.044f, 0.022f, 0x7E4E34).Bare();
            },
        };
    }

    public static Anatomy Sloth(Form form) => new()
    {
        Plan = BodyPlan.Upright, Size = 1.03f * form.Female(0.92f), Body = new(0.150f, 0.190f, 0.130f),
        Fur = form.Pick(0xA2876A, 0xC8B290, 0xB39A7C), Belly = form.Pick(0xBCA284, 0xDAC8A8, 0xC9B294), Limbs = form.Pick(0x94795C, 0xB8A180, 0xA68D70),
        Feet = 0x8A7058, Hands = 0x8A7058,
        LegLength = 0.060f, LegRadius = 0.056f, FootRadius = 0.050f,
        NeckLength = 0.165f, NeckTilt = 10f, Head = new(0.158f, 0.138f, 0.130f),
        Snout = 0.012f, SnoutRadius = 0.052f, SnoutHeight = -0.03f, Muzzle = 0xF7E6C8, NoseRadius = 0.032f, Nose = 0x4A3234, Mouth = 62f,
        MouthHeight = -30f,
        EyeRadius = 0.026f, EyeSide = 25f, EyeRise = 4f,
        EarWidth = 0f,
        Tail = 0f,
        ArmLength = 0.250f, ArmRadius = 0.046f, ArmSpread = 14f,
        Special = UprightActs.Greet,
        Coat = skin =>
        {
            // Males have a bright patch with a stripe between their shoulders.
            if (form != Form.Male || skin is not { Bone: Bone.Body, Normal.Z: < -0.2f }) return skin;
            // The height is scaled by 0.7 before the distance is taken, which makes an upright
            // oval: 0.066 to either side, but 0.066 / 0.7 = 0.094 up and down. The edge fades over
            // 0.008 either way.
            var patch = Below(new Vector2(skin.At.X, (skin.At.Y - 0.30f) * 0.7f).Length(), 0.066f, 0.008f);
            // The stripe is multiplied by the patch, so it fades out with it and can't run on over
            // the rest of the back.
            return skin.Mix(0xF5AC4A, patch).Mix(0x4A3634, patch * Below(Math.Abs(skin.At.X), 0.012f, 0.004f));
        },
        Details = body =>
        {
            // The same value as Muzzle above, so that face and snout pass into each other; change
            // both together.
            const int face = 0xF7E6C8;
            body.Patch(0f, -2f, 0.135f, 0.110f, face, 0.07f);
            OnBothSides(side =>
            {
                // At 34 degrees the streak lies outside the eye, which sits at 25, and side
                // mirrors it.
                var (point, normal) = body.Surface(body.Head, Direction(side * 34f, 0f));
                body.Lay(point, normal, 0.052f, 0.026f, 0.05f, 0x6E5040).Turn(0f, 0f, side * -24f).Paint();
                // The hand is taken to be the last shape on this arm's bone. The claws go onto the
                // same bone, so it must be looked up before they are added.
                var hand = body.Shapes.Last(shape => shape.Bone == Bone.Arm(side)).Center;
                body.On(Bone.Arm(side), 0.006f);
                for (var i = -1; i <= 1; i++)
                {
                    // Three claws, 0.022 apart, that start a little below and in front of the
                    // middle of the hand.
                    var finger = hand + new Vector3(i * 0.022f, -0.03f, 0.02f);
                    // They point down and forward and taper from 0.012 to 0.007.
                    body.Rod(finger, finger + new Vector3(0f, -0.045f, 0.025f), 0.012f, 0.007f, 0xFFF2DA).Bare();
                }
            });
            // Reads the fur from the finished measures, so the crest follows the colour picked for
            // the form.
            Crest(body, 0.020f, 1.20f, 0.050f, 0.034f, body.Measures.Fur);
        },
    };

    public static Anatomy Orangutan(Form form)
    {
        // Shared by the coat, the crest and the beard in CheekPads, which would otherwise drift
        // apart.
        var fur = form.Pick(0xC4521E, 0xEA7C34, 0xF08E44);
        return new Anatomy
        {
            Plan = BodyPlan.Upright, Size = 1.25f * form.Female(0.84f), Body = new(0.185f, 0.205f, 0.155f), Chest = 1.02f,
            Fur = fur, Belly = form.Pick(0xDA6E32, 0xF09A58, 0xF4AC70), Feet = 0x8A5A4A, Hands = 0x8A5A4A,
            LegLength = 0.070f, LegRadius = 0.062f, FootRadius = 0.056f,
            NeckLength = 0.185f, NeckTilt = 14f, Head = new(0.142f, 0.142f, 0.128f),
            Snout = 0.020f, SnoutRadius = 0.074f, SnoutHeight = -0.055f, Muzzle = 0xD3A285, NoseRadius = 0.020f, Nose = 0x5A3A34,
            EyeRadius = 0.025f, EyeSide = 20f, EyeRise = 6f, EyeRing = form.IsYoung() ? 0xFFDCC4 : null,
            EarWidth = form == Form.Male ? 0f : 0.026f, EarHeight = 0.030f, EarSide = 86f, Ears = 0xC08F76,
            Tail = 0f,
            ArmLength = 0.33f, ArmRadius = 0.054f, ArmSpread = 20f,
            Special = UprightActs.Greet,
            Details = body =>
            {
                // Must agree with EarWidth above, which is 0 for males: the pads take up the sides
                // of the head.
                if (body.IsGrownMale) CheekPads(body, fur);
                body.Patch(0f, 8f, 0.086f, 0.060f, 0xE0B094, 0.06f);
                // Hair stands up in tufts, on babies in all directions.
                Crest(body, 0f, form.Pick(1.22f, 1.24f, 1.42f), form.Pick(0.055f, 0.055f, 0.085f), 0.034f, fur);
            },
        };
    }

    public static Anatomy Jaguar(Form form)
    {
        var fur = form.Pick(0xEE9A34, 0xFBC872, 0xF5AC4A);
        // Points per unit of length, so a higher number gives smaller and closer marks: a cell is
        // about 0.109 wide at 9.2 and 0.087 at 11.5. Rosettes and Spots on the body must get the
        // same density. Then both measure from the same points, and the brown spot of radius 0.18
        // falls inside the ring, which is full from 0.28 to 0.41.
        var density = form.Pick(9.2f, 9.2f, 11.5f);
        // What isn't named here stays as Cat made it. Coat chooses by bone: rosettes on the body,
        // plain spots elsewhere, and on the head these fade out where the skin doesn't face
        // upward.
        return Cat(fur, 0xFFF0D0) with
        {
            Size = 1.12f * form.Female(0.88f), Chest = form.Pick(1.06f, 0.92f, 0.95f), NeckRadius = 0.115f,
            Feet = fur,
            Iris = form.IsYoung() ? NewbornBlue : null,
            TailColors = [fur, fur, fur, 0x4A3030],
            Coat = skin => skin.Bone switch
            {
                Bone.Head => skin.Mix(0x4A3030, Spots(skin.At, 17f, 0.27f) * Above(skin.Normal.Y, 0.35f, 0.15f)),
                Bone.Body => skin.Mix(0x4A3030, Rosettes(skin.At, density)).Mix(0xD98632, Spots(skin.At, density, 0.18f)),
                _ => skin.Mix(0x4A3030, Spots(skin.At, 14f, 0.32f)),
            },
        };
    }

    /// <summary>
    /// Stripes on the body are cut off by a slanting edge: at height 0.4 they are full behind Z =
    /// -0.12 and gone before -0.09, and higher up the edge moves further back. On the legs brown
    /// bands lie over the cream of Limbs, and start above 0.08 so that the part next to the hoof
    /// stays plain.
    /// </summary>
    public static Anatomy Okapi(Form form) => Hoofed(form.Pick(0x6C382E, 0xA65A3C, 0x8A4A34), 0x4A3634) with
    {
        Size = 1.24f * form.Female(1.03f),
        Limbs = 0xFFF6E8,
        LegLength = 0.29f, LegRadius = 0.046f,
        NeckLength = 0.34f, NeckTilt = 30f, NeckRadius = 0.084f, Face = 0xE3CDBA,
        Muzzle = 0x5A4244,
        EarWidth = 0.042f, EarHeight = 0.075f, Ears = 0x8A4A34,
        Coat = skin => skin.Bone switch
        {
            Bone.Body => skin.Mix(
                0xFFF6E8, Bands(skin.At.Y + skin.At.Z * 0.25f, 0.062f) * Below(skin.At.Z + (skin.At.Y - 0.4f) * 0.3f, -0.105f, 0.015f)),
            Bone.Head => skin.Mix(0x8A4A34, Above(skin.Normal.Y, 0.475f, 0.125f)),
            _ when Bone.IsLeg(skin.Bone) && skin.At.Y > 0.08f => skin.Mix(0x5E352C, Bands(skin.At.Y, 0.062f, 0.48f)),
            _ => skin,
        },
        Details = body =>
        {
            Nostrils(body, 0x2E2430);
            if (body.IsYoung) NeckMane(body, 8, 0.036f, 0x4A3028, 0x5E352C);
            // Horns are for grown males, so this has to stay after the mane of the young.
            if (!body.IsGrownMale) return;
            body.On(Bone.Head, 0.01f);
            // Short horns that lean back by 0.03 and narrow towards the top; side mirrors them.
            OnBothSides(side => body
                .Rod(body.FromHead(side * 0.045f, 0.09f, 0f), body.FromHead(side * 0.05f, 0.155f, -0.03f), 0.018f, 0.012f, 0x6A4038).Bare());
        },
    };

    /// <summary>Grown males wear their cheeks like a frame around the face, and a beard below it.</summary>
    private static void CheekPads(Sculptor body, int fur)
    {
        // Hardly darker than the face, or they would pass for ears.
        const int pad = 0xC08A72;
        body.On(Bone.Head, 0.04f);
        // Turned by angles that change sign with side, so the two pads stay mirror images.
        OnBothSides(side => body.Ball(body.FromHead(side * 0.100f, -0.034f, 0.070f), 0.092f, 0.112f, 0.042f, pad)
            .Turn(0f, side * 16f, side * 8f).Bare());
        // Joins the two pads across the middle, a little higher and further forward than they are.
        body.Ball(body.FromHead(0f, -0.020f, 0.084f), 0.120f, 0.104f, 0.052f, pad).Bare();
        for (var i = -1; i <= 1; i++)
        {
            // The middle strand hangs lowest, at -0.195, and the outer two end at -0.175, which
            // rounds the beard off.
            var tip = body.FromHead(i * 0.050f, -0.195f + Math.Abs(i) * 0.02f, 0.095f);
            // Starts at the lower part of the pads and takes the colour of the fur, not of the
            // pads, so it reads as hair.
            body.Rod(body.FromHead(i * 0.044f, -0.125f, 0.080f), tip, 0.050f, 0.026f, fur).Bare();
        }
    }
}
