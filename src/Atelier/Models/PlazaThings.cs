/*
 * Builds three things for the plaza, a planted bed, a lamp post and a flag, from simple shapes and
 * from parts of other models. The bed borrows the crown of Plants, and the flag borrows the paw of
 * Gate. Bed and lamp are still; the cloth of the flag is drawn by a function of the moment, and
 * that function sets Blend for its rows and clears it again.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What stands on the plaza before the gate, for everybody who waits for somebody.</summary>
internal static class PlazaThings
{
    /// <summary>A tree in a round bed, with a seat around it.</summary>
    public static void Flowers(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.40f, 0.38f, 0.20f, Brick, 0.03f).With(new Bricks(0.11f));
        model.Ring(0f, 0.20f, 0f, 0.36f, 0.045f, Wood);
        // The earth ends at 0.21, just above the bricks at 0.20, so it shows inside the seat.
        model.Cone(0f, 0.15f, 0f, 0.32f, 0.32f, 0.06f, 0x7A5438, 0.01f);
        for (var i = 0; i < 24; i++)
        {
            // The first 0.09 keeps the flowers clear of the trunk; the last of them stands at
            // about 0.29, still within the earth at 0.32.
            var (angle, reach) = (i * 2.39996f, 0.09f + 0.042f * MathF.Sqrt(i));
            var (x, z) = (MathF.Cos(angle) * reach, MathF.Sin(angle) * reach);
            model.Ball(x, 0.22f, z, 0.045f, DarkLeaf);
            model.Ellipsoid(x, 0.275f, z, 0.040f, 0.030f, 0.040f, (i % 4) switch { 0 => Coral, 1 => Mustard, 2 => Pink, _ => White });
        }

        model.Rod(0f, 0.18f, 0f, 0f, 0.66f, 0f, 0.045f, 0.035f, DarkWood).With(new Bark());
        model.At(0f, 0f, 0f, static tree => tree.Crown(0.88f, 0.30f, 0x5CB04A, 0x7CC654, 10, 6));
    }

    /// <summary>Two lamps and two baskets on one post.</summary>
    public static void Lamp(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.13f, 0.09f, 0.10f, 0x3F7F7A, 0.02f);
        model.Cone(0f, 0.08f, 0f, 0.040f, 0.030f, 1.12f, 0x3F7F7A, 0.01f);
        model.Ring(0f, 0.62f, 0f, 0.042f, 0.014f, Mustard);
        model.Ball(0f, 1.24f, 0f, 0.05f, Mustard).Shiny();
        // One pass makes a lamp along x and a basket along z, so two passes give four arms at
        // right angles.
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(0f, 1.08f, 0f, side * 0.24f, 1.14f, 0f, 0.017f, 0.015f, 0x3F7F7A);
            model.Ball(side * 0.25f, 1.02f, 0f, 0.095f, 0xFFF0B8).Glowing(0.5f);
            model.Cone(side * 0.25f, 1.09f, 0f, 0.07f, 0.02f, 0.05f, 0x3F7F7A, 0.01f);
            model.Rod(0f, 0.78f, 0f, 0f, 0.80f, side * 0.19f, 0.013f, 0.012f, 0x3F7F7A);
            model.Ellipsoid(0f, 0.62f, side * 0.20f, 0.10f, 0.085f, 0.10f, 0x4FA34A).With(new Lumps(50f, 0.012f));
            // Eight steps of 0.8 radians come to 6.4, about a full circle. The remainder is taken
            // before the product, so heights cycle through 0.64, 0.665 and 0.69.
            for (var i = 0; i < 8; i++)
                model.Ball(
                    0.085f * MathF.Cos(i * 0.8f),
                    0.64f + i % 3 * 0.025f,
                    side * 0.20f + 0.085f * MathF.Sin(i * 0.8f),
                    0.028f,
                    i % 2 == 0 ? Pink : Coral);
        }
    }

    /// <summary>A long flag with the paw of the park.</summary>
    public static void Banner(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.15f, 0.11f, 0.09f, Stone, 0.02f);
        model.Rod(0f, 0.04f, 0f, 0f, 1.62f, 0f, 0.030f, 0.026f, White);
        model.Ball(0f, 1.66f, 0f, 0.055f, Mustard).Shiny();
        model.Rod(0f, 1.52f, 0f, 0.42f, 1.52f, 0f, 0.016f, 0.014f, White);
        model.Moving(static (cloth, moment) =>
        {
            const int rows = 9;
            cloth.Blend = 0.015f;
            for (var row = 0; row < rows; row++)
            {
                // The row is a factor, so the top row hangs still and the lowest swings by 0.056.
                // Rows further down lag by 0.055 of a cycle each, which sends the wave downwards.
                // A moment of 1 gives the same cloth as 0.
                var swing = 0.007f * row * MathF.Sin((moment - row * 0.055f) * MathF.Tau);
                // Rows 0.10 tall are 0.085 apart; the overlap keeps the cloth closed while they
                // shift.
                cloth.Box(0.22f, 1.42f - row * 0.085f, swing, 0.36f, 0.10f, 0.022f, row is 0 or rows - 1 ? Mustard : Coral, 0.010f);
                // On the middle row, with the same swing, so the paw travels with the cloth. The
                // 0.014 brings it in front of a cloth that is 0.011 thick to either side.
                if (row == rows / 2) cloth.At(0.22f, 1.47f - row * 0.085f, swing + 0.014f, static paw => Gate.Paw(paw), scale: 0.95f);
            }

            cloth.Blend = 0f;
        });
    }
}
