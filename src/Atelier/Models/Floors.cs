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
        var (poolX, poolZ) = (pool.Settle(pool.X * size), pool.Settle(pool.Z * size));
        model.At(poolX, 0.05f, poolZ, water => Puddle(water, pool), turn: 45f);
        var count = (int)((size - 1.1f) / spacing);
        for (var i = 0; i < count * count; i++)
        {
            var (column, row, number) = (i % count, i / count, i);
            var x = (column + 0.5f - count / 2f + 0.9f * (SoftMath.Hash(column, row) - 0.5f)) * spacing;
            var z = (row + 0.5f - count / 2f + 0.9f * (SoftMath.Hash(column + 40f, row) - 0.5f)) * spacing;

            // Life keeps together: here is a lot of it, there is none.
            if (SoftMath.Noise(x * 0.8f + pool.X * 99f, z * 0.8f) < 0.36f) continue;
            if (new Vector2(x - poolX, z - poolZ).Length() < pool.Tiles * 0.48f + 0.32f) continue;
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

    /// <summary>
    /// Shallow water with a bank. All of it is a layer of its own: in the park it gives way to whatever is put there.
    /// </summary>
    private static void Puddle(Model model, Pool pool) => model.Moving((water, moment) =>
    {
        var size = pool.Tiles * 0.88f;
        (float X, float Z, float Width, float Depth)[] rounds = [(-0.15f, -0.03f, 0.36f, 0.36f), (0.17f, 0.04f, 0.35f, 0.34f), (0.01f, 0f, 0.38f, 0.42f)];
        foreach (var (x, z, width, depth) in rounds)
            water.Ellipsoid(x * size, 0.016f, z * size, width * size + 0.12f, 0.030f, depth * size + 0.12f, pool.Bank)
                .Smooth(0.02f).With(new Grain(9f, 0.2f));
        foreach (var (more, color) in ((float, int)[])[(0.04f, White), (0f, pool.Water)])
            foreach (var (x, z, width, depth) in rounds)
                water.Ellipsoid(x * size, 0f, z * size, width * size + more, 0.3f, depth * size + more, color).With(new Lumps(2.6f, 0.05f)).Paint();
        water.Ellipsoid(0.03f * size, 0f, 0.01f * size, 0.32f * size, 0.3f, 0.27f * size, pool.Deep).With(new Lumps(2.6f, 0.06f)).Paint();
        foreach (var (x, z, radius) in ((float, float, float)[])[(-0.47f, 0.13f, 0.085f), (-0.41f, 0.20f, 0.055f), (0.45f, -0.17f, 0.075f), (0.50f, -0.09f, 0.05f)])
            water.Ellipsoid(x * size, 0.02f, z * size, radius, radius * 0.55f, radius * 0.8f, Stone).With(new Grain(18f, 0.25f));
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            var reach = 0.40f * MathF.Sqrt(i / 6f) * size;
            var (drift, light) = MathF.SinCos((moment + i * 0.38f) * MathF.Tau);
            water.Ellipsoid(x * reach + 0.05f * drift, 0.036f, z * reach * 0.74f, 0.085f + 0.035f * light, 0.004f, 0.014f + 0.010f * light, White).Glowing(0.3f);
        }
    });
}

/// <param name="X">Its place in a home of size 1, as is Z.</param>
/// <param name="Tiles">The square that it fills is so wide.</param>
internal readonly record struct Pool(float X, float Z, int Tiles, int Bank, int Water, int Deep)
{
    /// <summary>The nearest place at which it fills whole tiles.</summary>
    public float Settle(float place) => Tiles % 2 == 0 ? MathF.Round(place) : MathF.Floor(place) + 0.5f;
}
