/*
 * Builds small ornaments from simple shapes, one per public method, each adding to the Model it is
 * given and starting from y 0. Finer parts such as a bird, a cap or a fox are drawn in groups of
 * their own, so they can be moved as one. Glazed and Gnome hold what would otherwise be repeated:
 * the shine of the porcelain, and a figure whose hat and coat vary. Blend is a setting on the
 * Model that applies to the shapes added after it, so it has to be set back once the joined parts
 * are done. Nothing here moves with time.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Smaller finds out of chests. Somebody has loved each of them before.</summary>
internal static class Keepsakes
{
    private const int Porcelain = 0xF7F4EC;
    private const int Blue = 0x4F86D9;
    private const int Gold = 0xF2B632;

    /// <summary>Nobody pours from it any more: there is a family inside.</summary>
    public static void TeapotHouse(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.25f, 0.21f, 0.2f, DarkWood, 0.02f);
        model.Cone(0f, 0.19f, 0f, 0.23f, 0.23f, 0.03f, 0xE8C08F, 0.01f);
        // From here on shapes flow into one another, which makes belly and spout look like one
        // piece of clay. It goes back to 0 before the handle and the lid, which would otherwise
        // melt into the pot as well.
        model.Blend = 0.03f;
        Glazed(model.Ellipsoid(0f, 0.46f, 0f, 0.27f, 0.24f, 0.25f, Porcelain)).With(new Dots(Blue, 0.085f, 0.022f));
        Glazed(model.Rod(0.22f, 0.41f, 0f, 0.35f, 0.50f, 0f, 0.062f, 0.045f, Porcelain));
        // The second half of the spout begins where the first one ends, at 0.35, 0.50 and with the
        // same radius of 0.045, so no step shows at the bend.
        Glazed(model.Rod(0.35f, 0.50f, 0f, 0.41f, 0.64f, 0f, 0.045f, 0.036f, Porcelain));
        model.Blend = 0f;
        Glazed(model.Ring(-0.27f, 0.47f, 0f, 0.12f, 0.026f, Blue)).Turn(90f, 0f, 0f);
        Glazed(model.Ellipsoid(0f, 0.68f, 0f, 0.15f, 0.05f, 0.15f, Blue));
        Glazed(model.Ball(0f, 0.75f, 0f, 0.042f, Gold));
        // The entrance is this gold ring around a dark, flattened ball, with no hole cut. The bird
        // sits at z 0.25, far enough forward to look out of the dark.
        Glazed(model.Ring(0f, 0.45f, 0.235f, 0.098f, 0.02f, Gold)).Turn(90f, 0f, 0f);
        model.Ellipsoid(0f, 0.45f, 0.225f, 0.09f, 0.09f, 0.03f, Dark);
        model.Rod(0f, 0.33f, 0.22f, 0f, 0.33f, 0.34f, 0.014f, 0.014f, Wood);
        model.At(0f, 0.43f, 0.25f, static bird =>
        {
            bird.Ellipsoid(0f, 0f, 0f, 0.058f, 0.062f, 0.055f, Coral);
            bird.Ellipsoid(0f, -0.018f, 0.028f, 0.038f, 0.038f, 0.034f, Cream);
            foreach (var side in (int[])[-1, 1]) bird.Ball(side * 0.026f, 0.02f, 0.045f, 0.011f, Dark).Shiny();
            // A cone points upwards at first; the turn lays it down so that its thin end becomes a
            // beak pointing forwards.
            bird.Cone(0f, 0f, 0.05f, 0.014f, 0.002f, 0.034f, Mustard, 0.002f).Turn(90f, 0f, 0f);
        });
    }

    /// <summary>A coin for a wish. The badger at the bottom is said to be rich.</summary>
    public static void WishingWell(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.35f, 0.33f, 0.28f, Stone, 0.03f).With(new Slabs(0.11f));
        model.Ring(0f, 0.28f, 0f, 0.31f, 0.04f, 0xF1E7D8);
        model.At(0f, 0.25f, 0f, static water => water.Pool(0.27f, 0.03f, 12f));
        foreach (var side in (int[])[-1, 1]) model.Rod(side * 0.3f, 0.2f, 0f, side * 0.3f, 0.72f, 0f, 0.032f, 0.028f, DarkWood);
        // The axle runs past the right-hand post at 0.30 and ends at 0.38, where the next rod
        // bends down as the crank.
        model.Rod(-0.34f, 0.58f, 0f, 0.38f, 0.58f, 0f, 0.03f, 0.03f, Wood);
        model.Rod(0.38f, 0.58f, 0f, 0.38f, 0.49f, 0f, 0.016f, 0.016f, Wood);
        model.Roof(0f, 0.70f, 0f, 0.82f, 0.26f, 0.52f, Coral);
        model.Rod(0.04f, 0.58f, 0f, 0.04f, 0.46f, 0f, 0.008f, 0.008f, Cream);
        // The bucket reaches up to 0.47 and the rope down to 0.46, so the two meet. Both hang at x
        // 0.04 and have to move together.
        model.Cone(0.04f, 0.36f, 0f, 0.06f, 0.078f, 0.11f, 0xD79C64, 0.01f);
        // These coins missed: they lie about 0.43 from the middle, outside the wall with its
        // radius of 0.35.
        foreach (var (x, z) in ((float, float)[])[(0.22f, 0.37f), (0.30f, 0.30f), (-0.26f, 0.34f)]) model.Cone(x, 0f, z, 0.035f, 0.035f, 0.014f, Gold, 0.004f).Shiny(0.8f);
    }

    /// <summary>They look after the flowers at night. By day they pretend to be clay.</summary>
    public static void BadgerGnomes(Model model)
    {
        // A row holds place, size, hat and coat. The third gnome, at 0.78 of full size, stands in
        // front of the other two, where it hides little of them. The lambdas use the values of the
        // row and so can't be static.
        foreach (var (x, z, size, hat, coat) in ((float, float, float, int, int)[])
            [(-0.22f, 0.04f, 1f, Coral, Teal), (0.20f, -0.06f, 1.12f, Blue, Mustard), (0.06f, 0.27f, 0.78f, Green, Pink)])
            model.At(x, 0f, z, gnome => Gnome(gnome, hat, coat), scale: size);
        foreach (var (x, z, color) in ((float, float, int)[])[(-0.04f, -0.28f, Pink), (0.37f, 0.24f, White), (-0.36f, 0.30f, Mustard)])
            model.At(x, 0f, z, flower => flower.Blossoms(color, DarkLeaf), scale: 0.6f);
    }

    /// <summary>It came down for a rest and liked it here.</summary>
    public static void MoonLamp(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.25f, 0.2f, 0.08f, Stone, 0.02f);
        model.Rod(0f, 0.06f, 0f, 0f, 0.30f, 0f, 0.035f, 0.028f, 0x5B6BB5);
        model.At(0f, 0.60f, 0f, static moon =>
        {
            moon.Ellipsoid(0f, 0f, 0f, 0.32f, 0.32f, 0.12f, 0xFFDD6E).Glowing(0.35f);
            // Cuts the full moon down to a crescent. The cutting shape is shifted to the right and
            // is 0.3 thick against the moon's 0.12, so it goes right through; at the left about
            // 0.24 remains. It belongs to the moon's group and comes last there.
            moon.Ellipsoid(0.17f, 0.07f, 0f, 0.25f, 0.25f, 0.3f, 0xFFDD6E).Cut();
        });
        model.Ellipsoid(-0.12f, 0.56f, 0.105f, 0.035f, 0.008f, 0.012f, Dark).Turn(0f, 0f, -12f);
        model.Ball(-0.17f, 0.50f, 0.10f, 0.024f, Pink);
        model.Rod(0.12f, 0.84f, 0f, 0.2f, 0.62f, 0f, 0.006f, 0.006f, Cream);
        model.At(0.2f, 0.55f, 0f, static star => star.Star(0.085f, Gold, 0.4f));
        // The moon's top is at 0.60 + 0.32 = 0.92, so a cap starting at 0.88 is pulled down over
        // it and doesn't float.
        model.At(-0.04f, 0.88f, 0f, static cap =>
        {
            cap.Cone(0f, 0f, 0f, 0.11f, 0.035f, 0.15f, Blue, 0.02f);
            cap.Ring(0f, 0.01f, 0f, 0.10f, 0.028f, White);
            cap.Ball(0f, 0.17f, 0f, 0.04f, White);
        }, scale: 0.95f);
    }

    /// <summary>Three bars of a waltz, and always the same fox.</summary>
    public static void MusicBox(Model model)
    {
        model.Box(0f, 0f, 0f, 0.66f, 0.26f, 0.5f, Purple, 0.03f).With(new Dots(0xB79BF0, 0.1f, 0.022f));
        model.Box(0f, 0.24f, 0f, 0.70f, 0.035f, 0.54f, Gold, 0.012f).Shiny(0.7f);
        model.Box(0f, 0.27f, -0.25f, 0.66f, 0.42f, 0.05f, Purple, 0.02f).Turn(-14f, 0f, 0f);
        // Lid and mirror have their middle at the same height, 0.48, and the same tilt of -14,
        // which keeps them parallel. Change one tilt without the other and the mirror sinks into
        // the lid.
        model.Box(0f, 0.32f, -0.215f, 0.54f, 0.32f, 0.03f, 0xBFE6F7, 0.01f).Turn(-14f, 0f, 0f).Shiny(0.8f);
        model.Cone(0f, 0.27f, 0.02f, 0.19f, 0.17f, 0.035f, Cream, 0.01f);
        model.Rod(0.33f, 0.13f, 0.05f, 0.41f, 0.13f, 0.05f, 0.014f, 0.014f, Gold);
        model.Rod(0.41f, 0.13f, 0.05f, 0.41f, 0.22f, 0.05f, 0.014f, 0.014f, Gold);
        model.Ball(0.41f, 0.23f, 0.05f, 0.028f, Coral);
        // The stage ends at 0.27 + 0.035 = 0.305, so the fox's foot at 0.30 stands firmly in it.
        // The fox is one group: to turn or move it, change this call alone.
        model.At(0f, 0.30f, 0.02f, static fox =>
        {
            fox.Rod(0f, 0f, 0f, 0f, 0.14f, 0f, 0.016f, 0.02f, 0xE98A45);
            fox.Cone(0f, 0.10f, 0f, 0.13f, 0.04f, 0.09f, Pink, 0.012f);
            fox.Ellipsoid(0f, 0.22f, 0f, 0.05f, 0.07f, 0.045f, 0xE98A45);
            fox.Ellipsoid(0f, 0.335f, 0.01f, 0.072f, 0.06f, 0.062f, 0xE98A45);
            fox.Ellipsoid(0f, 0.32f, 0.06f, 0.034f, 0.026f, 0.04f, Cream);
            fox.Ball(0f, 0.33f, 0.10f, 0.012f, Dark);
            foreach (var side in (int[])[-1, 1])
            {
                fox.Cone(side * 0.045f, 0.375f, 0f, 0.026f, 0.004f, 0.06f, 0xE98A45, 0.004f);
                fox.Ball(side * 0.03f, 0.35f, 0.062f, 0.009f, Dark);
                // The arms start at the shoulders and go up to the height of the ears; the factor
                // side mirrors them, as it does ears and eyes.
                fox.Rod(side * 0.035f, 0.26f, 0f, side * 0.13f, 0.37f, 0f, 0.015f, 0.012f, 0xE98A45);
            }

            fox.Ellipsoid(0f, 0.16f, -0.11f, 0.035f, 0.035f, 0.085f, 0xE98A45).Turn(-30f, 0f, 0f);
        });
    }

    /// <summary>
    /// Returns the shape it was given, so that With or Turn can still follow. Glazed parts share
    /// this one value for their shine.
    /// </summary>
    private static Shape Glazed(Shape shape) => shape.Shiny(0.7f);

    /// <summary>
    /// Draws one gnome at full size with its feet near y 0; the caller sets place and scale. Hat
    /// and coat are the only colours that differ between gnomes.
    /// </summary>
    private static void Gnome(Model model, int hat, int coat)
    {
        model.Ellipsoid(0f, 0.15f, 0f, 0.115f, 0.15f, 0.105f, coat);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.055f, 0.025f, 0.05f, 0.045f, 0.03f, 0.065f, DarkWood);
            model.Ellipsoid(side * 0.105f, 0.17f, 0.045f, 0.034f, 0.065f, 0.034f, coat);
        }

        model.Ellipsoid(0f, 0.33f, 0.01f, 0.095f, 0.085f, 0.085f, White);
        foreach (var side in (int[])[-1, 1])
        {
            // The dark stripes lie over the white face and the eyes over the stripes. An eye comes
            // forward to z 0.100, the stripe to 0.092, so flattening or moving either can make the
            // eyes disappear.
            model.Ellipsoid(side * 0.05f, 0.345f, 0.062f, 0.024f, 0.05f, 0.03f, Dark);
            model.Ball(side * 0.05f, 0.345f, 0.09f, 0.010f, White);
        }

        model.Ellipsoid(0f, 0.305f, 0.09f, 0.03f, 0.024f, 0.035f, White);
        model.Ball(0f, 0.315f, 0.122f, 0.015f, Dark).Shiny();
        // The ring lies at the height where the hat begins and covers the seam between hat and
        // head.
        model.Ring(0f, 0.385f, 0f, 0.085f, 0.022f, White);
        model.Cone(0f, 0.385f, 0f, 0.095f, 0.012f, 0.24f, hat, 0.01f);
    }
}
