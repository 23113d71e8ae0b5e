/*
 * Describes animals of the ice age as Anatomy values, with Details callbacks that model hair,
 * tusks, antlers and ruffs. The mammoth is written out in full, while the others start from a
 * living relative and change a copy by a with expression. Such a copy keeps what isn't named, so a
 * change to the relative shows here too. Details is replaced as a whole: whoever wants the
 * relative's own parts has to call them, as the woolly rhino does.
 */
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
            Size = 1.40f * form.Female(0.9f), Body = new(0.205f, 0.205f, 0.265f), Chest = 1.04f, Rump = 0.92f,
            Hump = form.Pick(0.08f, 0.06f, 0.04f),
            Fur = fur, Belly = dark, Feet = 0x6B4636,
            LegLength = 0.19f, LegRadius = 0.076f, FootRadius = 0.080f,
            NeckLength = 0.24f, NeckTilt = 50f, NeckRadius = 0.135f, Head = new(0.155f, 0.175f, 0.140f),
            Snout = 0f, SnoutRadius = 0.062f, SnoutHeight = -0.070f, Muzzle = fur, NoseRadius = 0f, Mouth = 0f,
            EyeRadius = 0.027f, EyeSide = 36f, EyeRise = 8f,
            EarWidth = 0.050f, EarHeight = 0.052f, EarSide = 82f,
            Tail = 0.13f, TailRadius = 0.022f, TailTipRadius = 0.024f, TailRise = -60f, TailColors = [fur, dark],
            Special = Trunks.Trumpet, Meal = Trunks.Feed, Habit = Trunks.Sway, Calm = 1.3f,
            Details = body =>
            {
                Trunks.Add(body, 0.066f, 0.034f, fur);
                body.On(Bone.Head, 0.02f);
                // The tuft's size is shared by both balls of hair, and the second one in front is
                // 0.6 as wide.
                var (tuft, top) = (body.IsYoung ? 0.062f : 0.075f, body.Measures.Head.Y);
                body.Ball(body.FromHead(0f, top * 0.96f, 0f), tuft, tuft * 0.9f, tuft, dark).Bare();
                body.Ball(body.FromHead(0f, top * 1.04f, 0.055f), tuft * 0.6f, tuft * 0.5f, tuft * 0.6f, dark).Bare();
                OnBothSides(side =>
                {
                    // Calves have no tusks; those of bulls are 0.50 long, those of cows 0.34.
                    if (!body.IsYoung) AddTusk(body, side, body.IsGrownMale ? 0.50f : 0.34f);
                    // Long hair hangs from its sides.
                    body.On(Bone.Body, 0.03f);
                    // Five strands on a side, 0.085 apart around the middle. The lowest bit of i
                    // tells odd from even, for negative numbers too: the odd ones hang 0.155 deep
                    // in the colour of the fur, the even ones 0.135 in the dark one.
                    for (var i = -2; i <= 2; i++)
                    {
                        var from = body.Middle + new Vector3(side * 0.165f, -0.06f, i * 0.085f);
                        body.Rod(from, from + new Vector3(side * 0.012f, -0.135f - (i & 1) * 0.02f, -0.01f), 0.058f, 0.016f, (i & 1) == 0 ? dark : fur).Bare();
                    }
                });
            },
        };
    }

    /// <summary>Out, down, and up again until the tips almost meet.</summary>
    private static void AddTusk(Sculptor body, float side, float length)
    {
        const int links = 9;
        body.On(Bone.Head, 0.006f);
        var from = body.FromHead(side * 0.082f, -0.080f, 0.090f);
        for (var i = 0; i < links; i++)
        {
            // Turns by 11 inwards and 15 upwards with each link: from 38 out and 66 down at the
            // root to 50 in and 54 up at the tip. Changing the number of links changes where the
            // curve ends, not only how smooth it is.
            var to = from + Direction(side * (38f - i * 11f), -66f + i * 15f) * (length / links);
            // The thin end, 0.92 - i * 0.08, is the thick end of the next link, so the tusk
            // narrows without steps, to 0.28 of its first radius.
            body.Rod(from, to, 0.030f * (1f - i * 0.08f), 0.030f * (0.92f - i * 0.08f), 0xFFF4DC).Bare();
            from = to;
        }
    }

    public static Anatomy WoollyRhino(Form form)
    {
        // Made for the same form, and kept in a variable because its hump and its Details are both
        // needed below.
        var rhino = Savanna.Rhino(form);
        var fur = form.Pick(0x9A6E4C, 0xB4875F, 0xC89C72);
        var dark = form.Pick(0x7C5438, 0x946A48, 0xAC8058);
        return rhino with
        {
            Fur = fur, Belly = dark, Feet = 0x6E5040, Muzzle = 0xD8B48C, TailColors = [fur, dark], Hump = rhino.Hump + 0.03f,
            Details = body =>
            {
                // The new Details hides the one of the plain rhino, so it is called here first;
                // without this line all that it models would be missing. The exclamation mark only
                // quiets the compiler: a null would still throw.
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

    /// <summary>
    /// Only the male has Details, with antlers and a throat ruff; for the other forms it is set to
    /// null, which also drops what the roe deer brings.
    /// </summary>
    public static Anatomy GiantDeer(Form form) => Forest.RoeDeer(form) with
    {
        Size = 1.32f * form.Female(0.9f), Fur = form.IsYoung() ? 0xC08A5C : 0x9A6848, Belly = 0xF0DCC0,
        Hump = form.Pick(0.050f, 0.030f, 0.010f), NeckRadius = form.Pick(0.100f, 0.080f, 0.078f),
        Details = form == Form.Male ? static body =>
        {
            // Wider than he is long: no forest was made for him.
            OnBothSides(side => Northerners.AddShovel(body, side, new Vector3(0.150f, 0.070f, 0f)));
            body.On(Bone.Neck, 0.03f).Ball(body.Neck + new Vector3(0f, 0.055f, 0.085f), 0.078f, 0.105f, 0.062f, 0xF0DCC0).Bare();
        } : null,
    };

    public static Anatomy CaveLion(Form form)
    {
        var lion = Savanna.Lion(form);
        // The body comes from Cat with paler colours, and only size, tail and special act are
        // taken from the lion. Other traits of the lion do not come along unless they are named
        // here.
        return Cat(form.Pick(0xD8B88C, 0xE8D0AA, 0xF0DEC0), 0xFFFAF0) with
        {
            Size = lion.Size * 1.05f, Iris = 0x86C8F2, Tail = lion.Tail,
            TailRadius = lion.TailRadius, TailTipRadius = lion.TailTipRadius, TailRise = lion.TailRise, TailCurl = lion.TailCurl,
            Special = lion.Special,
            Coat = skin => skin.Mix(0xA88458, (form.IsYoung() ? 0.7f : 0.45f) * Spots(skin.At, 13f, 0.26f) * Above(skin.Normal.Y, -0.1f, 0.3f)),
            Details = body =>
            {
                CatFace(body, 0xFFFAF0);
                // Cubs have no ruff; the male's is twice as large as the female's and darker.
                if (!body.IsYoung) Ruff(body, body.IsGrownMale ? 0.12f : 0.06f, 0.058f, body.IsGrownMale ? 0xB4804E : 0xFFF4E0);
            },
        };
    }
}
