/*
 * Turns a Form, which tells male, female and young apart, into an Anatomy: the measures, colours
 * and acts from which a mountain animal is modelled and moved. Some start from a shared family
 * such as Hoofed, Fox or Cat and replace values with a with-expression, others are built from
 * nothing. Two delegates do what plain measures can't: Coat takes a point of skin and returns it
 * tinted, and Details adds shapes to a Sculptor that already holds the body. In Details the order
 * matters, because On chooses the bone that the next shapes belong to. Motion later reads Special
 * for the act that is the species' own.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals of rocks and high meadows.</summary>
internal static class Mountains
{
    /// <summary>
    /// Young of both sexes are tested first, so the male colour goes only to the grown male and the
    /// last one to the grown female.
    /// </summary>
    public static Anatomy Ibex(Form form) => Hoofed(form.IsYoung() ? 0xCBA27A : form == Form.Male ? 0x94705A : 0xB9906C, 0x4A3A38) with
    {
        Size = 1.09f * form.Female(0.86f), Body = new(0.135f, 0.140f, 0.205f),
        Belly = 0xEFDCC0, Limbs = 0x7E5C48,
        LegLength = 0.20f, LegRadius = 0.046f,
        NeckLength = 0.24f,
        Snout = 0.075f, SnoutRadius = 0.058f, Muzzle = 0xD9BD9E, NoseRadius = 0.022f,
        Tail = 0.07f, TailRise = 20f,
        Special = FourLeggedActs.Charge,
        Details = body =>
        {
            const int horn = 0x9A8068;
            const int ring = 0x6E5848;
            // Length, thickness and the whole number shrink together from buck to doe to male kid.
            // The chain has no last else, so a form that is none of these three stays without
            // horns.
            if (form == Form.Male) Horns(body, 0.54f, 0.038f, -19f, 9, horn, ring);
            else if (form == Form.Female) Horns(body, 0.21f, 0.029f, -8f, 4, horn, ring);
            else if (form == Form.BabyMale) Horns(body, 0.075f, 0.024f, -8f, 2, horn, ring);
            if (form != Form.Male) return;
            // Starts below and behind the muzzle, since +Z is forward, then hangs straight down
            // and narrows from 0.026 to 0.008.
            var beard = body.Muzzle - new Vector3(0f, 0.05f, 0.05f);
            body.Rod(beard, beard - new Vector3(0f, 0.075f, 0f), 0.026f, 0.008f, ring).Bare();
        },
    };

    /// <summary>
    /// The dark cap comes from Coat, not from a shape: it tints the head only where the surface
    /// faces up, around a normal of 0.575. The two white balls under the muzzle sit 0.0115 off the
    /// middle and are 0.0115 wide to either side, so they meet in the centre line without a gap.
    /// </summary>
    public static Anatomy Marmot(Form form) => new()
    {
        Plan = BodyPlan.Upright, HoldsPaws = true, Size = 0.93f * form.Female(0.91f), Body = new(0.172f, 0.182f, 0.150f), Chest = 0.90f,
        Fur = form.Pick(0xA07048, 0xD6A878, 0xAC8C70), Belly = form.Pick(0xE0B078, 0xF2D2A2, 0xD2B89C), Feet = 0x6E4C3C, Hands = 0x6E4C3C,
        LegLength = 0.050f, LegRadius = 0.046f, FootRadius = 0.050f,
        NeckLength = 0.170f, NeckTilt = 12f, Head = new(0.138f, 0.124f, 0.125f), Cheeks = 0.050f,
        Snout = 0.030f, SnoutRadius = 0.054f, SnoutTaper = 0.8f, Muzzle = 0xEBD3B0, NoseRadius = 0.028f, Nose = 0x3E2E34,
        EarWidth = 0.028f, EarHeight = 0.026f, EarSide = 58f,
        Tail = 0.20f, TailRadius = 0.042f, TailTipRadius = 0.040f, TailRise = -10f, TailCurl = 10f,
        TailColors = [0xA8784E, 0x8A6044, 0x6E4C3C, 0x4E3832],
        ArmLength = 0.20f, ArmRadius = 0.036f,
        Special = UprightActs.KeepWatch,
        Coat = static skin => skin.Bone == Bone.Head ? skin.Mix(0x7E5C4A, Above(skin.Normal.Y, 0.575f, 0.125f)) : skin,
        Details = static body => OnBothSides(
            side => body.Ball(body.Muzzle + new Vector3(side * 0.0115f, -0.040f, -0.018f), 0.0115f, 0.016f, 0.010f, 0xFFFFFF).Bare()),
    };

    public static Anatomy Llama(Form form)
    {
        // Kept in a variable because the curls on the head must match the fur. The last arm serves
        // the young of both sexes.
        var wool = form switch { Form.Male => 0xFFF3DC, Form.Female => 0xD9A26E, _ => 0xF3DFC0 };
        return Hoofed(0xFFF3DC, 0x8A6A58) with
        {
            Size = 1.2f * form.Female(0.95f), Body = new(0.175f, 0.165f, 0.225f), Chest = 1f, Rump = 1.02f,
            Fur = wool,
            LegLength = 0.20f, LegRadius = 0.056f,
            NeckLength = 0.40f, NeckTilt = 12f, NeckRadius = 0.098f, Head = new(0.122f, 0.116f, 0.118f), Face = 0xFFF3DC,
            Snout = 0.060f, SnoutRadius = 0.054f, Muzzle = 0xF0D6B4, NoseRadius = 0.022f,
            EyeSide = 36f,
            EarWidth = 0.032f, EarHeight = 0.088f, EarSide = 38f, EarTilt = -26f,
            Tail = 0.10f, TailRadius = 0.05f, TailTipRadius = 0.045f, TailRise = 10f,
            Special = FourLeggedActs.Shake,
            Coat = form.IsYoung() ? null : skin => skin.Bone == Bone.Body ? Blanket(skin, form == Form.Male ? 0xD8405C : 0x3E8FC4) : skin,
            Details = body =>
            {
                // Young ones wear neither tassels nor blanket; Coat is null for them by the same
                // rule.
                if (!body.IsYoung) OnBothSides(side => AddTassel(body, side));
                // AddTassel leaves the sculptor on an ear, so the head has to be chosen again or
                // the curls would flap with that ear.
                body.On(Bone.Head, 0.02f);
                var top = body.Measures.Head.Y * 0.86f;
                // Three curls side by side; the outer two sit 0.02 further back, at 0.025 instead
                // of 0.045, which rounds the fringe.
                for (var i = -1; i <= 1; i++) body.Ball(body.FromHead(i * 0.038f, top, 0.045f - Math.Abs(i) * 0.02f), 0.040f, 0.036f, 0.042f, wool);
                // Runs last so that it meets the shapes added before it. The test leans on the
                // numbering of the bones: those up to Neck get woolly lumps.
                foreach (var shape in body.Shapes)
                    if (shape.Bone <= Bone.Neck) shape.With(new Lumps(38f, 0.012f));
            },
        };
    }

    /// <summary>Woven by the neighbours in the valley, who know each llama by its stripes.</summary>
    private static Skin Blanket(Skin skin, int cloth)
    {
        // Distance from the middle of the blanket at z = -0.03. Taking it without its sign mirrors
        // the stripes: z = 0.062 and z = -0.122 both give 0.092 and so land in the same yellow
        // stripe.
        var along = Math.Abs(skin.At.Z + 0.03f);
        // The product needs both: near enough to the middle, from about z = -0.145 to 0.085, and
        // not facing down, so that the cloth ends just below the flanks.
        var isWoven = Below(along, 0.115f, 0.006f) * Above(skin.Normal.Y, -0.05f, 0.03f);
        // Cloth goes on first and the stripes over it. Each stripe is multiplied by isWoven, or it
        // would run on around the belly where there is no cloth.
        return skin.Mix(cloth, isWoven)
            .Mix(0xFFC93C, isWoven * Below(Math.Abs(along - 0.092f), 0.012f, 0.004f))
            .Mix(0x3FB8A0, isWoven * Below(Math.Abs(along - 0.052f), 0.012f, 0.004f))
            .Mix(0xFFF3DC, isWoven * Below(along, 0.010f, 0.004f));
    }

    private static void AddTassel(Sculptor body, float side)
    {
        var ear = Bone.Ear(side);
        // Measured from the joint of the ear, not from the head, so it follows when the ears are
        // given another place.
        var lobe = body.Skeleton.Joints[ear] + new Vector3(side * 0.034f, 0.034f, 0.012f);
        // Bound to the ear, so the tassel swings with the turns that Motion gives the ears.
        body.On(ear, 0.004f);
        body.Ball(lobe, 0.024f, 0.024f, 0.024f, 0xFFC93C).Bare();
        // Red for him and blue for her, the same two colours as the blanket in Llama; change them
        // together.
        body.Rod(lobe, lobe + new Vector3(side * 0.014f, -0.062f, 0.004f), 0.013f, 0.022f, body.IsGrownMale ? 0xD8405C : 0x3E8FC4).Bare();
    }

    /// <summary>
    /// Setting Details or Coat here replaces what Fox returned and does not add to it, so the ruff
    /// has to be asked for below. Only cubs get a Coat, an even veil of 28 percent over the whole
    /// fur.
    /// </summary>
    public static Anatomy RedPanda(Form form) => Fox(form.Pick(0xCC4A26, 0xF0804A, 0xD9582E), 0x4A2E30, 0x4A2E30) with
    {
        Size = 0.88f * form.Female(0.92f), Body = new(0.130f, 0.125f, 0.195f),
        LegLength = 0.115f, LegRadius = 0.050f, FootRadius = 0.052f,
        Head = new(0.168f, 0.142f, 0.132f), Blush = null,
        Snout = 0.022f, SnoutRadius = 0.050f, SnoutTaper = 0.8f, Muzzle = 0xFFF6E6,
        EarWidth = 0.058f, EarHeight = 0.056f, EarSide = 48f, HasPointedEars = false, Ears = 0xFFF6E6, EarLining = 0xA8452C,
        Tail = 0.44f, TailRadius = 0.064f, TailTipRadius = 0.058f, TailRise = 18f, TailCurl = 5f,
        TailColors = [0xD9582E, 0xF2A05E, 0xD9582E, 0xF2A05E, 0xD9582E, 0xF2A05E, 0xD9582E, 0x7E3A2A],
        Special = FourLeggedActs.Threaten,
        Coat = form.IsYoung() ? static skin => skin.Mix(0xC99A80, 0.28f) : null,
        Details = static body =>
        {
            Ruff(body, 0.030f, 0.050f, 0xFFF6E6);
            body.Patch(32f, -18f, 0.048f, 0.040f, 0xFFF6E6);
            body.Patch(20f, 37f, 0.028f, 0.016f, 0xFFF6E6);
        },
    };

    /// <summary>
    /// Tail and tip pass through Coat untouched because their rings come from TailColors. Spots on
    /// the head fade out where it stops facing up, which leaves chin and cheeks pale. Details is
    /// not set, so the one from Cat stays.
    /// </summary>
    public static Anatomy SnowLeopard(Form form) => Cat(form.Pick(0xD2D2DE, 0xFBF3E8, 0xE9E6EA), 0xFFFFFF) with
    {
        Size = 1.04f * form.Female(0.92f),
        Iris = form.IsYoung() ? NewbornBlue : null,
        Nose = 0xB56A70,
        Tail = 0.66f, TailRadius = 0.050f, TailTipRadius = 0.056f, TailRise = 12f, TailCurl = 14f,
        TailColors = [0xE9E6EA, 0xE9E6EA, 0x8A8494, 0xE9E6EA, 0x8A8494, 0xE9E6EA, 0x8A8494],
        Coat = skin => skin.Bone switch
        {
            Bone.Head => skin.Mix(0x7A7484, Spots(skin.At, 17f, 0.25f) * Above(skin.Normal.Y, 0.35f, 0.15f)),
            Bone.Body => skin.Mix(0x746E80, Rosettes(skin.At, form.Pick(9f, 9f, 11.5f))),
            Bone.Tail or Bone.TailTip => skin,
            _ => skin.Mix(0x746E80, Spots(skin.At, 14f, 0.27f)),
        },
    };

    /// <summary>
    /// Snout and ears are switched off by their measures, and HookedBeak builds the bill instead.
    /// Hands gives the feathers at the wing tips their colour, so it has to match the wings.
    /// </summary>
    public static Anatomy Condor(Form form) => new()
    {
        Plan = BodyPlan.UprightBird, Size = 1.13f * form.Female(0.93f), Body = new(0.150f, 0.200f, 0.150f), Chest = 1.08f,
        Fur = form.IsYoung() ? 0xE2D6C8 : 0x3E3A4A, Limbs = 0xA8A0A6, Feet = 0x8E868E, Hands = form.IsYoung() ? 0xA39080 : 0x34303E,
        LegLength = 0.085f, LegRadius = 0.034f, FootRadius = 0.046f,
        NeckLength = form.IsYoung() ? 0.235f : 0.215f, NeckTilt = 30f, NeckRadius = 0.060f, Head = new(0.088f, 0.084f, 0.094f),
        Face = form.Pick(0xE4857A, 0xB98E88, 0x8E7E7A), Blush = null,
        Snout = -1f,
        EyeRadius = 0.026f, EyeSide = 40f, EyeRise = 12f, Iris = form == Form.Female ? 0xE8A860 : null,
        EarWidth = 0f,
        Tail = 0.20f, TailRadius = 0.060f, TailTipRadius = 0.050f, TailRise = -58f, TailColors = [form.IsYoung() ? 0xA39080 : 0x34303E],
        ArmLength = 0.36f, ArmRadius = 0.088f, ArmSpread = 9f,
        Special = UprightActs.Spread,
        Coat = skin => Bone.IsArm(skin.Bone) && !form.IsYoung() ? skin.Mix(0xF6F4F6, Bands(skin.At.Y - 0.20f, 0.4f, 0.20f)) : skin,
        Details = body =>
        {
            HookedBeak(body);
            OnBothSides(side =>
            {
                // Fingers at the end of each wing, and shoulders as high as the head hangs low.
                var wing = body.Shapes.First(shape => shape.Bone == Bone.Arm(side));
                body.On(Bone.Arm(side), 0.008f);
                // Needs the arm to be modelled already, since First throws when it finds none. The
                // tip stays within the wing's half height, so the fingers grow out of it without a
                // gap.
                var tip = wing.Center + new Vector3(side * 0.03f, wing.Half.Y * (body.IsYoung ? -0.54f : -0.62f), -0.01f);
                for (var i = -1; i <= 1; i++)
                {
                    // The rear finger falls 0.084 and points back by 0.040, the front one falls
                    // 0.060 and points straight down, which fans them.
                    var finger = new Vector3(side * 0.018f, 0.012f * i - 0.072f, 0.020f * i - 0.02f);
                    body.Rod(tip + new Vector3(0f, 0f, i * 0.042f), tip + new Vector3(0f, 0f, i * 0.042f) + finger, 0.026f, 0.012f, body.Measures.Hands ?? 0);
                }

                // Shoulders belong to the body, or they would rise with a spread wing.
                body.On(Bone.Body, 0.04f);
                body.Ball(body.Neck + new Vector3(side * 0.075f, -0.015f, -0.075f), 0.080f, 0.075f, 0.080f, body.Measures.Fur);
            });
            if (body.IsYoung)
            {
                Crest(body, -0.01f, 1.12f, 0.030f, 0.034f, 0xF6ECE0);
                return;
            }

            body.On(Bone.Neck, 0.02f);
            var collar = Vector3.Lerp(body.Neck, body.Head, 0.34f);
            for (var i = 0; i < 9; i++)
            {
                // SinCos gives the sine first, so the ring starts in front, at x = 0 and z = 1.
                // The front hangs 0.030 lower than the middle. Neighbours are about 0.054 apart
                // and 0.092 wide, so the nine balls close into one ruff.
                var (x, z) = MathF.SinCos(i * MathF.Tau / 9f);
                body.Ball(collar + new Vector3(x * 0.082f, z * -0.030f, z * 0.076f), 0.046f, 0.038f, 0.046f, 0xFFFFFF).Bare();
            }

            // Comb and wattles below are for the grown male alone; the collar above is for her
            // too.
            if (!body.IsGrownMale) return;
            body.On(Bone.Head, 0.008f);
            body.Ball(body.FromHead(0f, 0.082f, 0.050f), 0.024f, 0.052f, 0.074f, 0xD2544E).Bare();
            OnBothSides(side => body.Ball(body.FromHead(side * 0.034f, -0.070f, 0.052f), 0.022f, 0.036f, 0.024f, 0xD2544E).Bare());
        },
    };

    /// <summary>Straight at first, dark, and with a tip of ivory that bends down.</summary>
    private static void HookedBeak(Sculptor body)
    {
        var size = body.IsYoung ? 0.9f : 1f;
        body.On(Bone.Head, 0.006f);
        var root = body.FromHead(0f, -0.010f, body.Measures.Head.Z * 0.80f);
        // Size scales the offset and not the root, so a chick's shorter bill still starts at the
        // face.
        var bend = root + new Vector3(0f, -0.004f, 0.058f) * size;
        body.Rod(root, bend, 0.036f * size, 0.029f * size, 0x6E6068).Bare();
        // Begins with the radius at which the first rod ended, so no step shows at the bend.
        body.Rod(bend, bend + new Vector3(0f, -0.048f, 0.020f) * size, 0.029f * size, 0.009f * size, 0xFFF0D6).Bare();
    }
}
