/*
 * Builds the prize models from simple shapes: cups in four metals, a snow globe and a midsummer
 * wreath. Cup gives back a builder that keeps the metal and does its work once a model is handed
 * to it; it sets CupAlone on a plinth, and CupAlone can also be called by itself. The metal is a
 * plain colour number, but it also decides which parts a cup gets. The globe borrows its snowman
 * from Wilds and its trees from Plants, so a change there shows here as well.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What can only be won: cups of tournaments, and the large presents of the gift calendars.</summary>
internal static class Trophies
{
    public const int Bronze = 0xD98A4E;
    public const int Silver = 0xD3DCE6;
    public const int Gold = 0xFFC93C;
    public const int Diamond = 0x86DDF7;

    /// <summary>A cup on a stone, with a paw on its belly; the better ones have something on their lid.</summary>
    public static Action<Model> Cup(int metal) => model =>
    {
        // The plinth is stacked from zero: 0.10 of stone and 0.20 of wood end at 0.30, which is
        // where the cup is placed.
        model.Box(0f, 0f, 0f, 0.54f, 0.10f, 0.54f, Stone, 0.03f);
        model.Box(0f, 0.10f, 0f, 0.40f, 0.20f, 0.40f, DarkWood, 0.03f);
        model.Box(0f, 0.15f, 0.19f, 0.22f, 0.09f, 0.03f, Mustard, 0.01f).Shiny();
        model.At(0f, 0.30f, 0f, cup => CupAlone(cup, metal));
    };

    public static void CupAlone(Model model, int metal)
    {
        model.Cone(0f, 0f, 0f, 0.145f, 0.10f, 0.05f, metal, 0.015f).Shiny();
        model.Cone(0f, 0.04f, 0f, 0.045f, 0.045f, 0.13f, metal, 0.015f).Shiny();
        model.Ball(0f, 0.10f, 0f, 0.062f, metal).Shiny();
        // Covers just the two shapes of the bowl. The value stays on the model until it is
        // changed, so it goes back to zero before the rim and the handles.
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.29f, 0f, 0.185f, 0.14f, 0.185f, metal).Shiny();
        model.Cone(0f, 0.28f, 0f, 0.18f, 0.225f, 0.20f, metal, 0.02f).Shiny();
        model.Blend = 0f;
        model.Ring(0f, 0.485f, 0f, 0.215f, 0.022f, White).Shiny(0.5f);
        foreach (var side in (int[])[-1, 1]) model.Ring(side * 0.235f, 0.34f, 0f, 0.095f, 0.022f, metal).Turn(90f, 0f, 0f).Shiny();
        model.At(0f, 0.36f, 0.205f, static paw => Gate.Paw(paw), scale: 0.85f);
        // Bronze and silver end here, without lid or star. Any other number gets both, with a
        // white star for Diamond and a coral one otherwise.
        if (metal is Bronze or Silver) return;
        model.Ellipsoid(0f, 0.50f, 0f, 0.19f, 0.07f, 0.19f, metal).Shiny();
        model.At(0f, 0.64f, 0f, star => star.Star(0.105f, metal == Diamond ? White : Coral, light: 0.15f));
    }

    /// <summary>A pavilion in the snow, under glass: it never melts.</summary>
    public static void SnowGlobe(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.82f, 0.72f, 0.22f, DarkWood, 0.04f).With(new Segments(Wood, 12));
        model.Ring(0f, 0.22f, 0f, 0.70f, 0.05f, Gold).Shiny();
        model.Cone(0f, 0.20f, 0f, 0.66f, 0.60f, 0.06f, Snow, 0.03f).With(new Lumps(20f, 0.01f));
        foreach (var angle in (float[])[20f, 92f, 164f, 236f, 308f])
        {
            // SinCos gives the sine first, so angle zero points along z; the five posts stand 72
            // degrees apart.
            var (x, z) = MathF.SinCos(angle * MathF.PI / 180f);
            model.Rod(x * 0.26f, 0.24f, z * 0.26f, x * 0.26f, 0.62f, z * 0.26f, 0.026f, 0.026f, White);
        }

        model.Cone(0f, 0.60f, 0f, 0.37f, 0.02f, 0.28f, Coral, 0.02f).With(new Segments(White, 10));
        model.Ball(0f, 0.90f, 0f, 0.04f, Gold).Shiny();
        model.At(0.02f, 0.24f, 0.02f, Wilds.Snowman, scale: 0.42f);
        model.At(-0.44f, 0.22f, 0.10f, Plants.SnowyPine, scale: 0.34f);
        model.At(0.36f, 0.22f, -0.30f, Plants.SnowyPine, scale: 0.40f);
        // The glass itself is only a glint on its ribs.
        foreach (var turn in (float[])[0f, 60f, 120f]) model.Ring(0f, 0.72f, 0f, 0.66f, 0.014f, 0xE6F8FF).Turn(90f, turn, 0f).Shiny(0.9f);
        // The ribs have their centre at 0.72 and a radius of 0.66, so they meet at 1.38, just
        // under this knob.
        model.Ball(0f, 1.39f, 0f, 0.05f, Gold).Shiny();
    }

    /// <summary>A ring of everything that blooms on the longest day, with ribbons.</summary>
    public static void MidsummerWreath(Model model)
    {
        model.Rod(0f, 0f, 0f, 0f, 1.55f, 0f, 0.05f, 0.04f, White).With(new Stripes(Leaf, 0.16f, Axis3.Y));
        model.Cone(0f, 0f, 0f, 0.30f, 0.24f, 0.07f, Stone, 0.02f);
        model.Rod(-0.42f, 1.36f, 0f, 0.42f, 1.36f, 0f, 0.03f, 0.03f, DarkLeaf);
        foreach (var (side, color) in ((int, int)[])[(-1, Coral), (1, Sky)])
        {
            model.Rod(side * 0.36f, 1.10f, 0.03f, side * 0.44f, 0.62f, 0.06f, 0.018f, 0.018f, color);
            for (var i = 0; i < 14; i++)
            {
                var (x, y) = MathF.SinCos(i * MathF.Tau / 14f);
                model.Ball(side * 0.38f + x * 0.19f, 1.12f + y * 0.19f, 0f, 0.062f, i % 2 == 0 ? Leaf : DarkLeaf).With(new Lumps(50f, 0.008f));
                // Only the seven even leaves carry a flower, and for them i % 6 is 0, 2 or 4:
                // pink, mustard, white, and then pink again.
                if (i % 2 == 0) model.Ball(side * 0.38f + x * 0.19f, 1.12f + y * 0.19f, 0.055f, 0.036f, (i % 6) switch { 0 => Pink, 2 => Mustard, _ => White });
            }
        }

        model.At(0f, 1.62f, 0f, static flowers => flowers.Around(5, 0.07f, static (flower, i) => flower.Ball(0f, 0f, 0f, 0.06f, i % 2 == 0 ? Pink : Mustard)));
    }
}
