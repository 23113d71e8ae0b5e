/*
 * Builds a landing stage from simple shapes added to the caller's Model. Pier is the way in: it
 * lays the deck and hands the private methods to At, which places what they draw, so their
 * coordinates start at their own feet. Two things move, the boat and the crane's load, and both
 * take their height from a full wave over moment. The boat is moved from outside by Pier, while
 * the crane moves its load itself.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Where the ferry lands.</summary>
internal static class Harbour
{
    /// <summary>A landing stage with a boat for the other islands.</summary>
    public static void Pier(Model model)
    {
        model.At(0f, 0f, -0.95f, static pier =>
        {
            pier.Deck(5.8f, 1.9f);
            pier.At(-1.85f, 0.07f, -0.25f, HarbourMaster);
            pier.At(-0.35f, 0.07f, -0.60f, Crane);
            // The boat rides between -0.075 and -0.025, once up and down per unit of moment. Only
            // its place depends on the moment; Ferry draws the same boat whenever it is called. It
            // is built along z, and the turn lays it alongside the pier.
            pier.Moving(static (sea, moment) => sea.At(0.9f, -0.05f + 0.025f * MathF.Sin(moment * MathF.Tau), 1.15f, Ferry, turn: 90f, scale: 1.3f));
            // Six posts at steps of 1.12 run from -2.8 to 2.8, just inside the ends of the 5.8
            // wide deck.
            for (var i = 0; i < 6; i++) pier.Rod(-2.8f + i * 1.12f, -0.1f, 0.92f, -2.8f + i * 1.12f, 0.34f, 0.92f, 0.07f, 0.07f, DarkWood);
            pier.At(1.15f, 0.07f, -0.35f, static crates => crates.Crate(Mustard, 0.4f));
            pier.At(2.2f, 0.07f, -0.3f, static barrel => barrel.Barrel(), scale: 1.8f);
            pier.At(1.75f, 0.07f, -0.45f, static barrel => barrel.Barrel(Teal), scale: 1.8f);
        });
    }

    /// <summary>From his glass cabin he sees every boat that comes.</summary>
    private static void HarbourMaster(Model model)
    {
        model.Walls(1.15f, 0.90f, 1.05f, White, 0x3A78B8);
        model.At(-0.22f, 0f, 0.525f, static door => door.Door(0x3A78B8), scale: 1.1f);
        model.At(0.575f, 0.46f, 0f, static window => window.WindowWithFlowers(0.42f, 0.34f), turn: 90f);
        model.At(0.28f, 0.52f, 0.55f, static buoy =>
        {
            // Twelve short rods make the ring. A step is 0.5236, a twelfth of a full circle in
            // radians, so the last rod ends where the first began. i / 2 % 2 changes colour after
            // every second rod: 0 and 1 are Coral, 2 and 3 White, which gives six even bands.
            for (var i = 0; i < 12; i++)
                buoy.Rod(
                    0.12f * MathF.Cos(i * 0.5236f), 0.12f * MathF.Sin(i * 0.5236f), 0f, 0.12f * MathF.Cos((i + 1) * 0.5236f),
                    0.12f * MathF.Sin((i + 1) * 0.5236f), 0f, 0.040f, 0.040f, i / 2 % 2 == 0 ? Coral : White);
        });
        model.Box(0f, 0.90f, 0f, 1.30f, 0.07f, 1.20f, White, 0.02f);
        model.Box(0f, 0.97f, 0f, 0.80f, 0.40f, 0.74f, Glass, 0.03f).Shiny().With(new Reflection(0.22f));
        // Posts stand along the front and the right of the glass; the back and the left have none
        // apart from the shared corners.
        foreach (var (x, z) in ((float, float)[])[(-0.40f, 0.37f), (0f, 0.37f), (0.40f, 0.37f), (0.40f, 0f), (0.40f, -0.37f)])
            model.Box(x, 0.97f, z, 0.05f, 0.40f, 0.05f, White, 0.01f);
        model.TiledRoof(0f, 1.36f, 0f, 1.06f, 0.34f, 1.0f, 0x3A78B8, 0.45f);
        model.At(0f, 1.66f, 0f, static flag => flag.Flag(0.55f, Mustard));
    }

    /// <summary>It lifts whatever the boats bring.</summary>
    private static void Crane(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.24f, 0.20f, 0.14f, Dark, 0.02f);
        model.Rod(0f, 0.10f, 0f, 0f, 1.45f, 0f, 0.075f, 0.060f, Mustard);
        model.Rod(0f, 0.95f, 0f, 0.78f, 1.58f, 0.08f, 0.045f, 0.040f, Mustard);
        // This thin stay runs from the top of the mast to the tip of the arm. Arm, stay and load
        // share x 0.78 and z 0.08, so they must be moved together.
        model.Rod(0f, 1.45f, 0f, 0.78f, 1.58f, 0.08f, 0.016f, 0.016f, Dark);
        model.Moving(static (load, moment) =>
        {
            // The cosine starts the load at its highest, 0.69, and lowers it to 0.55 halfway
            // through. The boat's sine starts in the middle instead, so the two don't move in
            // step.
            var height = 0.62f + 0.07f * MathF.Cos(moment * MathF.Tau);
            // The rope ends at height + 0.30, exactly the top of the box, which is 0.30 tall.
            load.Rod(0.78f, 1.56f, 0.08f, 0.78f, height + 0.30f, 0.08f, 0.014f, 0.014f, Dark);
            load.Box(0.78f, height, 0.08f, 0.34f, 0.30f, 0.34f, Wood, 0.02f).With(new Planks(0.10f, Axis3.Y));
        });
    }

    /// <summary>It brings the guests: round as a nutshell, with a warm wheelhouse.</summary>
    private static void Ferry(Model model)
    {
        model.Ellipsoid(0f, 0.24f, 0f, 0.47f, 0.36f, 1.10f, Teal);
        // This box is wider and longer than the hull and ends at y 0.06, so the whole bottom below
        // that line gets the second colour. It must follow the hull it colours.
        model.Box(0f, -0.30f, 0f, 1.2f, 0.36f, 2.4f, Coral).Paint();
        // Takes the upper half off the hull from y 0.28. Rail, deck and cabin come afterwards
        // because they stand in the space this frees.
        model.Box(0f, 0.28f, 0f, 1.2f, 0.5f, 2.4f, White, 0.01f).Cut();
        model.Ellipsoid(0f, 0.275f, 0f, 0.50f, 0.060f, 1.14f, White);
        model.Ellipsoid(0f, 0.300f, 0f, 0.42f, 0.055f, 1.04f, Wood).With(new Planks(0.10f, Axis3.X));
        model.Box(0f, 0.30f, -0.22f, 0.60f, 0.29f, 0.92f, White, 0.06f);
        model.Box(0f, 0.57f, -0.22f, 0.68f, 0.05f, 1.00f, Mustard, 0.02f);
        model.Box(0f, 0.61f, 0.02f, 0.46f, 0.27f, 0.42f, White, 0.04f);
        model.Box(0f, 0.67f, 0.02f, 0.49f, 0.14f, 0.36f, Glass, 0.02f).Shiny();
        // One pane is wider than the wheelhouse, the other deeper, each by 0.03. Together they
        // show glass on four sides and leave the white corners standing.
        model.Box(0f, 0.67f, 0.02f, 0.36f, 0.14f, 0.45f, Glass, 0.02f).Shiny();
        model.Box(0f, 0.87f, 0.02f, 0.58f, 0.06f, 0.56f, Coral, 0.03f);
        model.Cone(0f, 0.60f, -0.46f, 0.11f, 0.10f, 0.30f, Coral, 0.02f);
        model.Cone(0f, 0.80f, -0.46f, 0.115f, 0.112f, 0.10f, Dark, 0.02f);
        foreach (var side in (int[])[-1, 1])
        {
            // Multiplying the turn by side makes the portholes face outwards on both walls: -90 on
            // the left, 90 on the right.
            foreach (var z in (float[])[-0.50f, -0.22f, 0.06f]) model.At(side * 0.30f, 0.45f, z, static hole => hole.RoundWindow(0.065f, Mustard), turn: side * 90f);
            foreach (var z in (float[])[-0.55f, 0f, 0.5f]) model.Rod(side * 0.47f, 0.05f, z, side * 0.49f, 0.20f, z, 0.045f, 0.045f, White);
        }

        model.Ring(0f, 0.40f, 0.25f, 0.10f, 0.035f, Coral).Turn(90f, 0f, 0f);
        model.Rod(0f, 0.30f, 0.95f, 0f, 0.46f, 1.02f, 0.03f, 0.03f, DarkWood);
        model.At(0f, 0.28f, -0.95f, static flag => flag.Flag(0.62f, Mustard));
    }
}
