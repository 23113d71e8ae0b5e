using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What stands on the plaza before the gate, for everybody who waits for somebody.</summary>
internal static class PlazaThings
{
    /// <summary>A badger of stone on a column, with water from three bowls.</summary>
    public static void Fountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.94f, 0.92f, 0.10f, 0xE9D6BC, 0.03f).With(new Rings(0.16f));
        model.Cone(0f, 0.08f, 0f, 0.80f, 0.80f, 0.24f, White, 0.05f);
        model.Cone(0f, 0.18f, 0f, 0.70f, 0.70f, 0.4f, White, 0.02f).Cut();
        model.Ring(0f, 0.31f, 0f, 0.76f, 0.055f, White);
        model.At(0f, 0.16f, 0f, static water => water.Pool(0.72f, 0.07f, 7f));
        model.Cone(0f, 0.12f, 0f, 0.17f, 0.11f, 0.56f, Stone, 0.03f);
        model.Cone(0f, 0.62f, 0f, 0.16f, 0.42f, 0.13f, White, 0.03f);
        model.At(0f, 0.71f, 0f, static water => water.Pool(0.36f, 0.05f, 9f));
        model.Cone(0f, 0.72f, 0f, 0.09f, 0.07f, 0.34f, Stone, 0.02f);
        model.Cone(0f, 1.02f, 0f, 0.09f, 0.24f, 0.09f, White, 0.02f);
        model.At(0f, 1.08f, 0f, static water => water.Pool(0.19f, 0.04f, 12f));
        model.Moving(static (spout, moment) =>
        {
            // Drops follow each other so closely that they look like a stream.
            for (var jet = 0; jet < 8; jet++)
            {
                var (x, z) = MathF.SinCos(jet * MathF.Tau / 8f);
                for (var i = 0; i < 13; i++)
                {
                    var way = (i + moment) / 13f;
                    var reach = 0.36f + 0.22f * way;
                    spout.Ball(x * reach, 0.76f + 0.10f * way - 0.62f * way * way, z * reach, 0.032f - 0.008f * way, 0xC4F0FA).Smooth(0.03f).Shiny(0.6f);
                }
            }

            for (var i = 0; i < 7; i++)
            {
                var way = (i + moment) / 7f;
                spout.Ball(0f, 1.10f + 0.22f * way, 0f, 0.046f * (1f - 0.6f * way), 0xC4F0FA).Smooth(0.03f).Shiny(0.6f);
            }
        });
        for (var i = 0; i < 4; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.PI / 2f + 0.78f);
            model.At(x * 0.82f, 0.28f, z * 0.82f, static ball => ball.Ball(0f, 0.09f, 0f, 0.085f, Mustard).Shiny());
        }
    }

    /// <summary>A tree in a round bed, with a seat around it.</summary>
    public static void Flowers(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.40f, 0.38f, 0.20f, Brick, 0.03f).With(new Bricks(0.11f));
        model.Ring(0f, 0.20f, 0f, 0.36f, 0.045f, Wood);
        model.Cone(0f, 0.15f, 0f, 0.32f, 0.32f, 0.06f, 0x7A5438, 0.01f);
        for (var i = 0; i < 24; i++)
        {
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
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(0f, 1.08f, 0f, side * 0.24f, 1.14f, 0f, 0.017f, 0.015f, 0x3F7F7A);
            model.Ball(side * 0.25f, 1.02f, 0f, 0.095f, 0xFFF0B8).Glowing(0.5f);
            model.Cone(side * 0.25f, 1.09f, 0f, 0.07f, 0.02f, 0.05f, 0x3F7F7A, 0.01f);
            model.Rod(0f, 0.78f, 0f, 0f, 0.80f, side * 0.19f, 0.013f, 0.012f, 0x3F7F7A);
            model.Ellipsoid(0f, 0.62f, side * 0.20f, 0.10f, 0.085f, 0.10f, 0x4FA34A).With(new Lumps(50f, 0.012f));
            for (var i = 0; i < 8; i++) model.Ball(0.085f * MathF.Cos(i * 0.8f), 0.64f + i % 3 * 0.025f, side * 0.20f + 0.085f * MathF.Sin(i * 0.8f), 0.028f, i % 2 == 0 ? Pink : Coral);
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
                var swing = 0.007f * row * MathF.Sin((moment - row * 0.055f) * MathF.Tau);
                cloth.Box(0.22f, 1.42f - row * 0.085f, swing, 0.36f, 0.10f, 0.022f, row is 0 or rows - 1 ? Mustard : Coral, 0.010f);
                if (row == rows / 2) cloth.At(0.22f, 1.47f - row * 0.085f, swing + 0.014f, static paw => Gate.Paw(paw), scale: 0.95f);
            }

            cloth.Blend = 0f;
        });
    }
}
