using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>
/// What lies and grows on the floor of a home. All of it is lower than a paw, so that animals and whatever the player puts
/// there stand on it.
/// </summary>
internal static class Floors
{
    /// <summary>A pool, and around it something every so often, at places that look like chance.</summary>
    public static void Floor(this Model model, float size, Pool pool, Action<Model, int> build)
    {
        const float spacing = 0.56f;
        var (poolX, poolZ) = (pool.X * size, pool.Z * size);
        model.At(poolX, 0.05f, poolZ, water => Puddle(water, pool), turn: pool.X * 500f, scale: size / 6f);
        var count = (int)((size - 1.1f) / spacing);
        for (var i = 0; i < count * count; i++)
        {
            var (column, row, number) = (i % count, i / count, i);
            var x = (column + 0.5f - count / 2f + 0.9f * (SoftMath.Hash(column, row) - 0.5f)) * spacing;
            var z = (row + 0.5f - count / 2f + 0.9f * (SoftMath.Hash(column + 40f, row) - 0.5f)) * spacing;

            // Life keeps together: here is a lot of it, there is none.
            if (SoftMath.Noise(x * 0.8f + pool.X * 99f, z * 0.8f) < 0.36f) continue;
            if (new Vector2(x - poolX, z - poolZ).Length() < (pool.Radius * 1.25f + 0.2f) * size / 6f) continue;
            model.At(x, 0.055f, z, part => build(part, number), turn: i * 137.5f, scale: 0.85f + 0.4f * SoftMath.Hash(row, column));
        }
    }

    public static void Tuft(this Model model, int first, int second)
    {
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            var reach = 0.05f + i * 0.009f;
            model.Rod(x * reach * 0.4f, 0f, z * reach * 0.4f, x * reach * 1.4f, 0.13f - reach * 0.4f, z * reach * 1.4f, 0.026f, 0.010f, i % 3 == 0 ? second : first);
        }
    }

    /// <summary>Small flowers over a cushion of leaves.</summary>
    public static void Blossoms(this Model model, int petals, int leaves, int heart = Mustard)
    {
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            var reach = 0.075f * MathF.Sqrt(i);
            model.Ellipsoid(x * reach, 0f, z * reach, 0.060f, 0.030f, 0.060f, leaves);
            if (i % 4 == 3) continue;
            model.Ellipsoid(x * reach, 0.045f, z * reach, 0.036f, 0.016f, 0.036f, petals);
            model.Ball(x * reach, 0.060f, z * reach, 0.013f, heart);
        }
    }

    public static void Pebbles(this Model model, int color, float size = 0.075f)
    {
        for (var i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.1f);
            var radius = size * (1f - i * 0.15f);
            model.Ellipsoid(x * size * i * 0.6f, 0f, z * size * i * 0.6f, radius, radius * 0.55f, radius * 0.8f, color).Turn(0f, i * 50f, 0f).With(new Grain(24f, 0.25f));
        }
    }

    /// <summary>What the wind has brought.</summary>
    public static void Fallen(this Model model, params int[] colors)
    {
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            var reach = 0.085f * i * 0.6f;
            model.Ellipsoid(x * reach, 0.008f, z * reach, 0.046f, 0.009f, 0.026f, colors[i % colors.Length]).Turn(8f, i * 70f, 6f);
        }
    }

    /// <summary>Soft and round: moss, cushions of herbs, drifted snow.</summary>
    public static void Cushions(this Model model, int color, float height = 0.045f)
    {
        foreach (var (x, z, radius) in ((float, float, float)[])[(0f, 0f, 0.17f), (0.17f, 0.06f, 0.11f), (-0.10f, 0.14f, 0.10f)])
            model.Ellipsoid(x, 0f, z, radius, height * (0.5f + radius * 3f), radius * 0.85f, color).Smooth(0.02f).With(new Lumps(42f, 0.008f));
    }

    /// <summary>Somebody has been here.</summary>
    public static void Prints(this Model model, int color)
    {
        for (var i = 0; i < 6; i++)
        {
            var (x, z) = (i % 2 * 0.11f, (i - 2.5f) * 0.13f);
            model.Ellipsoid(x, 0f, z, 0.034f, 0.1f, 0.030f, color).Paint();
            foreach (var toe in (float[])[-0.030f, 0f, 0.030f]) model.Ellipsoid(x + toe, 0f, z + 0.050f - Math.Abs(toe) * 0.3f, 0.012f, 0.1f, 0.014f, color).Paint();
        }
    }

    /// <summary>Shallow water with a bank, painted on the floor: whoever comes by walks through it.</summary>
    private static void Puddle(Model model, Pool pool)
    {
        // A large round, a small one, and one between them that takes away the corners.
        foreach (var (more, color) in ((float, int)[])[(0.13f, pool.Bank), (0.035f, White), (0f, pool.Water)])
            foreach (var (x, z, width, depth) in ((float, float, float, float)[])[(0f, 0f, 1f, 0.72f), (0.38f, 0.22f, 0.76f, 0.64f), (0.70f, 0.42f, 0.56f, 0.47f)])
                model.Ellipsoid(pool.Radius * x, 0f, pool.Radius * z, pool.Radius * width + more, 0.2f, pool.Radius * depth + more, color).With(new Lumps(3.4f, 0.05f)).Paint();

        model.Ellipsoid(pool.Radius * 0.12f, 0f, pool.Radius * 0.10f, pool.Radius * 0.74f, 0.2f, pool.Radius * 0.46f, pool.Deep).With(new Lumps(3.4f, 0.05f)).Paint();
        model.Moving((glints, moment) =>
        {
            for (var i = 0; i < 6; i++)
            {
                var (x, z) = MathF.SinCos(i * 2.4f);
                var reach = (pool.Radius * 0.72f - 0.18f) * MathF.Sqrt(i / 5f);
                var (drift, light) = MathF.SinCos((moment + i * 0.38f) * MathF.Tau);
                glints.At(x * reach, 0.009f, z * reach, glint => glint.Ellipsoid(0.05f * drift, 0f, 0f, 0.11f, 0.004f, 0.026f, White).Glowing(0.3f).Faint(0.5f + 0.45f * light), turn: 45f - pool.X * 500f);
            }
        });
    }
}

/// <param name="X">Its place in a home of size 1, as is Z.</param>
internal readonly record struct Pool(float X, float Z, float Radius, int Bank, int Water, int Deep);
