/*
 * Builds six animal shelters, one method for each landscape, by adding shapes to the model passed
 * in. Most follow one order: the shell, then Entrance to cut the doorway, then roof or trim, and
 * Bed at the end; the jungle nest is open and needs no cut. The doorway and the bed have fixed
 * places towards positive z, so a new shell has to be shaped around them. The order matters to
 * anyone moving lines, because the bed lies in the very space that the doorway cuts out.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Where animals sleep, as each landscape builds it.</summary>
internal static class SleepingHuts
{
    private const int Straw = 0xF2CB5E;
    private const int Inside = 0x4E3328;

    /// <summary>Clay and a high hat of reed.</summary>
    public static void Savanna(Model model)
    {
        model.Cone(0f, 0f, -0.05f, 0.74f, 0.70f, 0.62f, 0xD99A62, 0.05f).With(new Grain(16f, 0.18f)).With(new Lumps(7f, 0.02f));
        for (var i = 0; i < 14; i++)
        {
            // SinCos returns the sine first, so x is the sine and i = 0 points to the front, along
            // positive z. That dot lands at z = 0.69, in the doorway, which is why the dots come
            // before Entrance.
            var (x, z) = MathF.SinCos(i * MathF.Tau / 14f);
            model.Ball(x * 0.74f, 0.36f, z * 0.74f - 0.05f, 0.055f, i % 2 == 0 ? Coral : Cream).Paint();
        }

        Entrance(model, 0.30f);
        // Starts at 0.56 while the wall ends at 0.62, and is wider than the wall, so the hat
        // overhangs and hides the rim.
        model.Cone(0f, 0.56f, -0.05f, 0.98f, 0.10f, 0.80f, 0xE2B45C, 0.05f).With(new Thatch());
        model.Ring(0f, 0.60f, -0.05f, 0.92f, 0.055f, 0xC08A44).With(new Thatch());
        model.Cone(0f, 1.30f, -0.05f, 0.16f, 0.05f, 0.20f, 0xC9923F, 0.03f);
        Bed(model, Coral);
    }

    /// <summary>Leaves as large as umbrellas over a nest of branches.</summary>
    public static void Jungle(Model model)
    {
        model.Ring(0f, 0.16f, 0f, 0.62f, 0.20f, 0x9C6A3E).With(new Thatch());
        model.Cone(0f, 0f, 0f, 0.66f, 0.60f, 0.16f, 0x8A5A36, 0.04f).With(new Bark());
        Bed(model, 0xF7A83C);
        model.Rod(-0.10f, 0f, -0.62f, 0f, 1.15f, -0.20f, 0.10f, 0.06f, 0x8A5E42).With(new Bark());
        for (var i = 0; i < 9; i++)
        {
            // Leaf 4 points straight back, at pi, and the others spread 0.62 radians apart to
            // either side. The outermost are 2.48 from the back, which leaves about 76 degrees
            // open at the front for the single leaf added after the loop.
            var (x, z) = MathF.SinCos((i - 4) * 0.62f + MathF.PI);
            var color = (i % 3) switch { 0 => 0x3FA048, 1 => 0x58B84C, _ => 0x7CCB54 };
            // Turn takes degrees: 35.5 is the 0.62 radians of the line above, and 180 is its pi.
            // The two must agree, or the leaves no longer point away from the trunk.
            model.Ellipsoid(x * 0.46f, 1.02f - 0.05f * (i % 2), z * 0.42f + 0.08f, 0.30f, 0.05f, 0.50f, color).Turn(22f, (i - 4) * 35.5f + 180f, 0f);
        }

        model.Ellipsoid(0f, 1.12f, 0.26f, 0.40f, 0.055f, 0.52f, 0x58B84C).Turn(18f, 0f, 0f);
        foreach (var (x, z) in ((float, float)[])[(0.62f, 0.34f), (-0.60f, 0.36f)]) model.Ball(x, 0.34f, z, 0.075f, Pink).Shiny(0.2f);
    }

    /// <summary>A hollow stump under a cushion of moss.</summary>
    public static void Forest(Model model)
    {
        model.Cone(0f, 0f, -0.05f, 0.82f, 0.66f, 0.84f, 0x9A6A44, 0.05f).With(new Bark());
        // Each root runs from 0.6 of its listed position, inside the stump, out to the full one,
        // while it sinks from 0.16 to 0.02 and thins from 0.15 to 0.05.
        foreach (var (x, z) in ((float, float)[])[(0.86f, 0.30f), (-0.84f, 0.34f), (0.74f, -0.58f), (-0.62f, -0.70f)])
            model.Rod(x * 0.6f, 0.16f, z * 0.6f, x, 0.02f, z, 0.15f, 0.05f, 0x8F6040).With(new Bark());
        Entrance(model, 0.31f);
        model.Ellipsoid(0f, 0.88f, -0.05f, 0.82f, 0.26f, 0.80f, 0x6FAE48).With(new Foliage()).With(new Lumps(9f, 0.03f));
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(0.34f, 1.06f, 0.28f, 1.5f), (-0.38f, 1.04f, 0.10f, 1.2f)])
            model.At(x, y, z, Plants.Mushrooms, scale: size);
        // The stump narrows from 0.82 to 0.66 over its height of 0.84, so at the window's height
        // of 0.44 its radius is about 0.74. Reshape the stump and this number changes.
        model.RoundWindowAt(0.74f);
        Bed(model, 0x7CC05A);
    }

    /// <summary>Slabs that lean on each other, with the wind kept out.</summary>
    public static void Mountains(Model model)
    {
        // Makes the three boulders run together. It goes back to 0 before Entrance, so that
        // doorway, slab and bed are made without it.
        model.Blend = 0.04f;
        model.Ellipsoid(0f, 0.30f, -0.10f, 0.86f, 0.70f, 0.78f, 0xA9A39C).With(new Lumps(6f, 0.05f)).With(new Grain(14f, 0.16f));
        model.Ellipsoid(-0.52f, 0.16f, 0.24f, 0.36f, 0.42f, 0.40f, 0x9A948E).With(new Lumps(7f, 0.05f));
        model.Ellipsoid(0.56f, 0.14f, 0.22f, 0.34f, 0.34f, 0.38f, 0xB4AEA6).With(new Lumps(7f, 0.05f));
        model.Blend = 0f;
        Entrance(model, 0.31f);
        model.Box(0f, 0.84f, 0.10f, 1.50f, 0.13f, 1.16f, 0x7E8AA0, 0.05f).Turn(9f, 5f, 2f).With(new Slabs(0.5f));
        model.Ellipsoid(0.30f, 0.98f, -0.10f, 0.36f, 0.06f, 0.30f, 0x7FB356).With(new Foliage());
        Bed(model, Purple);
    }

    /// <summary>Felt over a few poles. Warm inside, as everybody says who has slept in one.</summary>
    public static void Arctic(Model model)
    {
        const int felt = 0xF3DFC2;
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 7f);
            // The minus signs carry each pole through the middle, from 0.06 on one side to 0.17 on
            // the other, so the poles cross and fan out above the felt.
            model.Rod(x * 0.06f, 1.02f, z * 0.06f - 0.06f, x * -0.17f, 1.42f, z * -0.17f - 0.06f, 0.030f, 0.024f, DarkWood);
        }

        model.Cone(0f, 0f, -0.06f, 0.84f, 0.09f, 1.16f, felt, 0.04f);
        // The felt narrows by 0.75 over 1.16, or 0.646 per unit of height. Each band uses that
        // slope from 0.855 instead of 0.84, so it stays 0.015 outside: at 0.46 it measures 0.558
        // against 0.543. A new tent shape needs a new slope here.
        foreach (var (y, color) in ((float, int)[])[(0.46f, Coral), (0.53f, Teal)])
            model.Cone(0f, y, -0.06f, 0.855f - y * 0.646f, 0.855f - (y + 0.05f) * 0.646f, 0.05f, color, 0.008f);
        Entrance(model, 0.29f);
        foreach (var side in (int[])[-1, 1])
            model.Rod(side * 0.12f, 0.64f, 0.40f, side * 0.36f, 0.05f, 0.68f, 0.045f, 0.055f, White).With(new Lumps(40f, 0.010f));
        for (var i = 0; i < 12; i++)
        {
            // The angles run from 0.75 to 5.535, which is 0.75 short of a full turn. The snow thus
            // leaves an equal gap on both sides of the front, where the doorway is.
            var (x, z) = MathF.SinCos(0.75f + i * 0.435f);
            model.Ellipsoid(x * 0.82f, 0.02f, z * 0.82f - 0.06f, 0.20f, 0.12f, 0.16f, Snow).Smooth(0.04f);
        }

        Bed(model, Coral);
    }

    /// <summary>A boat that has sailed enough.</summary>
    public static void Sea(Model model)
    {
        model.Ellipsoid(0f, 0.16f, -0.05f, 0.92f, 0.74f, 0.70f, 0x3E9CC8).With(new Planks(0.16f, Axis3.Y));
        model.Box(0f, 0.10f, -0.05f, 1.92f, 0.10f, 1.42f, White, 0.05f).Cut();
        model.Rod(-0.94f, 0.22f, -0.05f, 0.94f, 0.22f, -0.05f, 0.05f, 0.05f, White);
        model.Rod(-0.86f, 0.42f, -0.05f, 0f, 0.94f, -0.05f, 0.045f, 0.045f, White);
        model.Rod(0.86f, 0.42f, -0.05f, 0f, 0.94f, -0.05f, 0.045f, 0.045f, White);
        foreach (var x in (float[])[-0.66f, 0.66f]) model.Rod(x, 0f, 0.36f, x, 0.36f, 0.34f, 0.05f, 0.05f, Wood).With(new Bark());
        Entrance(model, 0.32f);
        model.Ring(0.62f, 0.50f, 0.46f, 0.15f, 0.05f, Coral).Turn(68f, 20f, 0f);
        Bed(model, Sand);
    }

    /// <summary>
    /// Cuts an arch: the lying cylinder gives the round top and the box squares off the lower half,
    /// both from z = 0.10 to 1.2. A radius of 0.30 gives an opening 0.60 wide and 0.60 high. Call
    /// it after the shell and before Bed.
    /// </summary>
    private static void Entrance(Model model, float radius)
    {
        model.Rod(0f, radius, 0.10f, 0f, radius, 1.2f, radius, radius, Inside).Cut();
        model.Box(0f, 0.02f, 0.65f, radius * 2f, radius, 1.1f, Inside, 0.02f).Cut();
    }

    /// <summary>
    /// The straw spans z = 0.22 to 0.70, within the depth that Entrance opens. The cushion sits a
    /// little back and to the left; only its colour differs from hut to hut.
    /// </summary>
    private static void Bed(Model model, int cushion)
    {
        model.Ellipsoid(0f, 0.06f, 0.46f, 0.30f, 0.09f, 0.24f, Straw).With(new Thatch());
        model.Ellipsoid(-0.04f, 0.13f, 0.40f, 0.19f, 0.08f, 0.15f, cushion).With(new Dots(White, 0.09f, 0.02f));
    }

    /// <summary>
    /// Height and depth are fixed, so side alone must match the wall's radius at 0.44. The quarter
    /// turn makes the window face sideways.
    /// </summary>
    private static void RoundWindowAt(this Model model, float side) => model.At(side, 0.44f, -0.05f, static window => window.RoundWindow(0.14f), turn: 90f);
}
