using Atelier.Modelling;
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;
using static Atelier.Creatures.Sculptor;

namespace Atelier.Creatures;

/// <summary>Animals that nobody has seen for ten thousand years.</summary>
internal static class IceAge
{
    public static Anatomy Mammoth(Form form)
    {
        var fur = form.Pick(0x8A5636, 0xA06A44, 0xB98154);
        var dark = form.Pick(0x6E4028, 0x835233, 0x9C6A44);
        return new Anatomy
        {
            Size = 1.22f * form.Female(0.9f), Body = new(0.205f, 0.205f, 0.265f), Chest = 1.04f, Rump = 0.92f, Hump = form.Pick(0.08f, 0.06f, 0.04f),
            Fur = fur, Belly = dark, Feet = 0x6B4636,
            LegLength = 0.19f, LegRadius = 0.076f, FootRadius = 0.080f,
            NeckLength = 0.24f, NeckTilt = 50f, NeckRadius = 0.135f, Head = new(0.155f, 0.175f, 0.140f),
            Snout = 0.02f, SnoutRadius = 0.062f, SnoutHeight = -0.02f, Muzzle = fur, NoseRadius = 0f, Mouth = 0f,
            EyeRadius = 0.027f, EyeSide = 36f, EyeRise = 8f,
            EarWidth = 0.050f, EarHeight = 0.052f, EarSide = 82f,
            Tail = 0.13f, TailRadius = 0.022f, TailTipRadius = 0.024f, TailRise = -60f, TailColors = [fur, dark],
            Special = FourLeggedActs.Charge,
            Details = body =>
            {
                body.On(Bone.Head, 0.02f);
                // Its trunk hangs and lifts its tip.
                Vector3[] way =
                [
                    body.FromHead(0f, -0.02f, 0.11f),
                    body.FromHead(0f, -0.12f, 0.185f),
                    body.FromHead(0f, -0.225f, 0.185f),
                    body.FromHead(0f, -0.285f, 0.225f),
                    body.FromHead(0f, -0.275f, 0.285f),
                ];
                for (var i = 0; i < 4; i++) body.Rod(way[i], way[i + 1], 0.062f - i * 0.010f, 0.052f - i * 0.010f, fur);
                var tuft = body.IsYoung ? 0.055f : 0.075f;
                body.Ball(body.FromHead(0f, 0.165f, 0.0f), tuft, tuft * 0.9f, tuft, dark).Bare();
                body.Ball(body.FromHead(0f, 0.185f, 0.055f), tuft * 0.6f, tuft * 0.5f, tuft * 0.6f, dark).Bare();
                var size = body.IsYoung ? 0.35f : body.IsGrownMale ? 1.15f : 0.85f;
                OnBothSides(side =>
                {
                    body.On(Bone.Head, 0.008f);
                    var root = body.FromHead(side * 0.075f, -0.085f, 0.105f);
                    var low = root + new Vector3(side * 0.050f, -0.115f, 0.085f) * size;
                    var bend = low + new Vector3(side * 0.020f, -0.015f, 0.105f) * size;
                    var tip = bend + new Vector3(side * -0.050f, 0.085f, 0.060f) * size;
                    body.Rod(root, low, 0.026f, 0.024f, 0xFFF4DC).Bare();
                    body.Rod(low, bend, 0.024f, 0.019f, 0xFFF4DC).Bare();
                    body.Rod(bend, tip, 0.019f, 0.008f, 0xFFF4DC).Bare();
                    // Long hair hangs from its sides.
                    body.On(Bone.Body, 0.03f);
                    for (var i = -2; i <= 2; i++)
                    {
                        var from = body.Middle + new Vector3(side * 0.165f, -0.06f, i * 0.085f);
                        body.Rod(from, from + new Vector3(side * 0.012f, -0.135f - (i & 1) * 0.02f, -0.01f), 0.058f, 0.016f, (i & 1) == 0 ? dark : fur).Bare();
                    }
                });
            },
        };
    }

    public static Anatomy WoollyRhino(Form form)
    {
        var rhino = Savanna.Rhino(form);
        var fur = form.Pick(0x9A6E4C, 0xB4875F, 0xC89C72);
        var dark = form.Pick(0x7C5438, 0x946A48, 0xAC8058);
        return rhino with
        {
            Fur = fur, Belly = dark, Feet = 0x6E5040, Muzzle = 0xD8B48C, TailColors = [fur, dark], Hump = rhino.Hump + 0.03f,
            Details = body =>
            {
                rhino.Details!(body);
                OnBothSides(side =>
                {
                    body.On(Bone.Body, 0.03f);
                    for (var i = -2; i <= 2; i++)
                    {
                        var from = body.Middle + new Vector3(side * 0.165f, -0.05f, i * 0.09f);
                        body.Rod(from, from + new Vector3(side * 0.012f, -0.12f - (i & 1) * 0.02f, -0.01f), 0.056f, 0.016f, (i & 1) == 0 ? dark : fur).Bare();
                    }
                });
            },
        };
    }

    public static Anatomy GiantDeer(Form form) => Forest.RoeDeer(form) with
    {
        Size = 1.16f * form.Female(0.9f), Fur = form.IsYoung() ? 0xC08A5C : 0x9A6848, Belly = 0xF0DCC0,
        Details = form == Form.Male ? static body =>
        {
            Antlers(body, 0.40f, 3, 0.026f, 24f, 14f, 0xC9A078);
            OnBothSides(side =>
            {
                body.On(Bone.Head, 0.012f);
                var palm = body.FromHead(side * 0.30f, 0.30f, -0.03f);
                body.Ball(palm, 0.12f, 0.085f, 0.020f, 0xC9A078).Turn(0f, 0f, side * 30f).Bare();
                for (var i = 0; i < 4; i++)
                {
                    var a = (20f + i * 32f) * MathF.PI / 180f;
                    body.Rod(palm, palm + new Vector3(side * MathF.Cos(a) * 0.20f, MathF.Sin(a) * 0.18f, 0.01f), 0.022f, 0.009f, 0xC9A078).Bare();
                }
            });
        } : null,
    };

    public static Anatomy CaveLion(Form form)
    {
        var lion = Savanna.Lion(form);
        return Cat(0xE9DCC6, 0xFFFAF0) with
        {
            Size = lion.Size * 1.05f, Iris = 0x86C8F2, Tail = lion.Tail,
            TailRadius = lion.TailRadius, TailTipRadius = lion.TailTipRadius, TailRise = lion.TailRise, TailCurl = lion.TailCurl,
            Special = lion.Special,
            Coat = skin => skin.Mix(0xC9B294, (form.IsYoung() ? 0.7f : 0.45f) * Spots(skin.At, 13f, 0.26f) * Above(skin.Normal.Y, -0.1f, 0.3f)),
            Details = body =>
            {
                CatFace(body, 0xFFFAF0);
                if (!body.IsYoung) Ruff(body, 0.09f, 0.055f, 0xF6ECDA);
            },
        };
    }
}
