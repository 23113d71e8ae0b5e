/*
 * Builds the tiger's Anatomy from the one that Cat returns, replacing the measures, colours and
 * callbacks that are its own. Coat colours the skin point by point and uses the stripes made here,
 * while Details works on a Sculptor and asks the form again how much fluff to add.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;

namespace Atelier.Creatures;

/// <summary>The largest of all cats.</summary>
internal static class Tigers
{
    private const int Ink = 0x38262E;
    private const int Cream = 0xFFF8EA;

    public static Anatomy Tiger(Form form)
    {
        var fur = form.Pick(0xF5852A, 0xFF9E48, 0xFFAC58);
        var stripes = Stripes(Ink);
        // What isn't named here keeps its value from Cat. In Coat the neck gets its cream before
        // the stripes, so they run over it. The value held against 0.45 grows as skin faces ahead
        // and down: straight ahead gives 1, straight up -0.5.
        return Cat(fur, Cream) with
        {
            Size = 1.40f * form.Female(0.89f), Body = new(0.148f, 0.150f, 0.245f), Chest = form.Pick(1.08f, 0.98f, 0.96f), Feet = fur,
            LegLength = 0.175f, LegRadius = 0.062f, FootRadius = 0.068f,
            NeckRadius = 0.120f, Head = new(0.170f, 0.152f, 0.142f), Cheeks = 0.066f,
            Snout = 0.018f, SnoutRadius = 0.058f, NoseRadius = 0.031f, Nose = 0xD0706C,
            Iris = form.IsYoung() ? NewbornBlue : 0xF6C840,
            EarWidth = 0.054f, EarHeight = 0.046f, EarTips = Ink,
            Tail = 0.46f, TailRadius = 0.034f, TailTipRadius = 0.030f, TailColors = [fur, Ink, fur, Ink, fur, Ink],
            Special = FourLeggedActs.Pounce,
            Coat = skin => stripes(
                skin.Bone == Bone.Neck ? skin.Mix(Cream, Above(skin.Normal.Z - skin.Normal.Y * 0.5f, 0.45f, 0.12f)) : skin),
            Details = body =>
            {
                // White above the eyes and on the cheeks: so the face is read from the other end of the forest.
                body.Patch(25f, 22f, 0.044f, 0.034f, Cream, 0.06f);
                body.Patch(46f, -26f, 0.066f, 0.056f, Cream, 0.06f);
                CatFace(body, Cream);
                var fluff = form.Pick(1f, 0.84f, 0.80f);
                var jowl = body.Measures.Head;
                body.On(Bone.Head, 0.030f)
                    .Ball(body.FromHead(0f, jowl.Y * -0.42f, -0.004f), jowl.X * 1.14f * fluff, jowl.Y * 0.70f, jowl.Z * 0.74f, Cream)
                    .Bare();
                Sculptor.OnBothSides(side =>
                {
                    var root = body.FromHead(side * jowl.X * 0.90f, jowl.Y * -0.34f, 0f);
                    // Fluff scales how far the tuft stands out, not how thick it is: at 0.80 it
                    // reaches 0.058 to the side instead of 0.072.
                    body.Rod(root, root + new Vector3(side * 0.072f, -0.040f, 0f) * fluff, 0.052f, 0.016f, Cream).Bare();
                });
                // Three strokes on the forehead: somebody once read "king" in them.
                for (var i = 0; i < 3; i++) body.Patch(0f, 36f + i * 15f, 0.046f - i * 0.008f, 0.0085f, Ink, 0.05f);
                Sculptor.OnBothSides(side =>
                {
                    // The side's sign goes into both the direction and the turn below; with only
                    // one of them the two strokes would not mirror each other.
                    var (point, normal) = body.Surface(body.Head, Sculptor.Direction(side * 66f, -6f));
                    body.On(Bone.Head, 0f).Lay(point, normal, 0.034f, 0.009f, 0.05f, Ink).Turn(0f, 0f, side * -16f).Paint();
                });
            },
        };
    }
}
