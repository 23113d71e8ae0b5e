/*
 * Builds the scenery for the far corner of a large home as three ready values, each a reach and a
 * delegate that fills the Model it is given. The corner lies at the origin and each scene spreads
 * from there along x and along z, so pieces are often set in pairs, one for either fence. Pass
 * raises its mountains with Peak and strings its flags with Pennants, Shelf is stacked from Block,
 * and Hammock hangs its cloth along a curve of its own. Blend is state on the Model: it is set
 * before the shapes it is meant for and put back to 0 after them.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What a large home is known by from afar. It stands in the farthest corner and rises where nobody walks.</summary>
/// <param name="Reach">So many tiles along the fences are its own.</param>
internal sealed record Landmark(float Reach, Action<Model> Build)
{
    private const int Cliff = 0x9E9AA6;
    private const int Ice = 0xA9D8F0;

    /// <summary>A way between two mountains, with a line of pennants for whoever has crossed it.</summary>
    public static readonly Landmark Pass = new(2.9f, static corner =>
    {
        // Three peaks keep to either fence, which leaves the diagonal open for the saddle at
        // (0.42, 0.42).
        foreach (var (x, z, width, height) in ((float, float, float, float)[])
            [(1.55f, 0.10f, 1.05f, 2.05f), (2.20f, 0.02f, 0.70f, 1.05f), (1.00f, 0.02f, 0.55f, 0.80f),
             (0.10f, 1.50f, 1.10f, 1.70f), (0.02f, 2.15f, 0.70f, 0.90f), (0.04f, 0.95f, 0.50f, 0.62f)])
            Peak(corner, x, z, width, height);
        corner.Blend = 0f;
        corner.At(0.42f, 0f, 0.42f, static saddle =>
        {
            foreach (var (y, radius) in ((float, float)[])[(0.06f, 0.22f), (0.20f, 0.17f), (0.32f, 0.13f), (0.42f, 0.09f)])
                saddle.Ellipsoid(0f, y, 0f, radius, 0.085f, radius * 0.85f, 0xD2CCC4).With(new Grain(14f, 0.2f));
        });
        Pennants(corner, new Vector3(1.50f, 1.72f, 0.24f), new Vector3(0.24f, 1.42f, 1.46f));
        corner.At(2.62f, 0f, 0.06f, Plants.Pine, scale: 0.6f);
        corner.At(0.06f, 0f, 2.62f, Plants.Pine, scale: 0.5f);
    });

    /// <summary>A ledge of old ice, blue where it has broken off.</summary>
    public static readonly Landmark Shelf = new(4.1f, static corner =>
    {
        for (var i = 0; i < 5; i++)
        {
            // The blocks step out from 0.62 to 3.58 while they sink from 1.26 to 0.46. The last
            // one ends near 3.58 + 0.43 = 4.01, just inside the reach of 4.1, so a sixth would
            // need a longer reach.
            var (way, height) = (0.62f + i * 0.74f, 1.26f - i * 0.20f);
            Block(corner, way, 0.02f, 0.86f, height + 0.10f * SoftMath.Hash(i, 3f), 0.62f);
            Block(corner, 0.02f, way, 0.62f, height - 0.14f + 0.14f * SoftMath.Hash(i, 8f), 0.86f);
        }

        Block(corner, 0.16f, 0.16f, 1.0f, 1.72f, 1.0f);
        corner.At(0.16f, 1.80f, 0.16f, Plants.SnowyPine, scale: 0.55f);
        corner.At(1.36f, 1.16f, 0.06f, Plants.SnowyPine, scale: 0.34f);
        foreach (var (x, z, size) in ((float, float, float)[])[(1.06f, 0.66f, 0.24f), (0.66f, 1.30f, 0.30f), (0.70f, 0.72f, 0.18f)])
            corner.Box(x, -0.04f, z, size, size, size, 0x7CC8EC, 0.05f).Turn(12f, x * 70f, 16f).Shiny(0.6f);
    });

    /// <summary>Three palms that have leaned on the wind for so long that a hammock hangs there now.</summary>
    public static readonly Landmark Hammock = new(2.9f, static corner =>
    {
        corner.Blend = 0.05f;
        foreach (var (x, z, width, height) in ((float, float, float, float)[])
            [(0.20f, 0.20f, 0.70f, 0.75f), (0.75f, 0.05f, 0.55f, 0.42f), (0.05f, 0.80f, 0.55f, 0.50f), (2.35f, 0f, 0.45f, 0.35f), (0f, 2.35f, 0.42f, 0.30f)])
            corner.Ellipsoid(x, height * 0.3f, z, width * 0.62f, height * 0.72f, width * 0.52f, 0x8FA3AE).With(new Grain(10f, 0.2f)).With(new Lumps(9f, 0.03f));
        corner.Blend = 0f;
        corner.At(1.70f, 0f, 0.02f, Plants.Palm, turn: 40f, scale: 1.75f);
        corner.At(0.02f, 0f, 1.70f, Plants.Palm, turn: 190f, scale: 1.60f);
        corner.At(0.18f, 0.5f, 0.18f, Plants.Palm, turn: 300f, scale: 1.55f);
        const int parts = 14;
        for (var part = 0; part < parts; part++)
        {
            var (from, to) = (Along(part), Along(part + 1));
            if (part is < 2 or >= parts - 2)
            {
                corner.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, 0.022f, 0.022f, Cream);
                continue;
            }

            // Cloth that hangs deepest along its middle.
            for (var strand = -3; strand <= 3; strand++)
            {
                // The step aside moves x and z alike, which is square to the line of the hammock.
                // The outer strands lie 0.012 * 9 = 0.108 higher than the middle one, so the cloth
                // forms a trough.
                var (aside, sag) = (strand * 0.055f, 0.012f * strand * strand);
                corner.Rod(from.X + aside, from.Y + sag, from.Z + aside, to.X + aside, to.Y + sag, to.Z + aside, 0.052f, 0.052f, part % 2 == 0 ? Coral : White);
            }
        }

        static Vector3 Along(int part)
        {
            // The sag is 0 at both ends and 1.7 / 4 = 0.425 half way, so the curve hangs from 0.95
            // down to 0.525.
            var share = part / (float)parts;
            return Vector3.Lerp(new Vector3(1.66f, 0.95f, 0.10f), new Vector3(0.10f, 0.95f, 1.66f), share) - new Vector3(0f, 1.7f * share * (1f - share), 0f);
        }
    });

    public static void Peak(Model model, float x, float z, float width, float height)
    {
        model.Blend = 0.05f;
        model.Cone(x, -0.05f, z, width * 0.60f, 0.07f, height, Cliff, 0.05f).With(new Lumps(7f, 0.05f)).With(new Grain(8f, 0.2f));
        // The cap starts a little wider than the rock is at that height (0.294 against about 0.27
        // for the peak of 1.05 by 2.05). It ends at 0.98 of the height, which is above the rock's
        // own top as long as the height stays below 2.5.
        model.Cone(x, height * 0.62f, z, width * 0.28f, 0.07f, height * 0.36f, Snow, 0.05f).With(new Boughs(7, 0.05f));
        model.Blend = 0f;
    }

    private static void Block(Model model, float x, float z, float width, float height, float depth)
    {
        model.Box(x, -0.1f, z, width, height, depth, Ice, 0.06f).Turn(0f, 9f * (SoftMath.Hash(x * 9f, z * 5f) - 0.5f), 0f).Shiny(0.6f).With(new Reflection(0.5f));
        // The ice starts at -0.1 and so ends at height - 0.1; the snow is centred just below that
        // edge and swells over it.
        model.Ellipsoid(x, height - 0.12f, z, width * 0.56f, 0.11f, depth * 0.56f, Snow).With(new Lumps(14f, 0.02f));
    }

    private static void Pennants(Model model, Vector3 from, Vector3 to)
    {
        const int count = 11;
        var last = from;
        for (var i = 1; i <= count; i++)
        {
            var share = i / (float)count;
            // At the last step the share is exactly 1 and the sag 0, so the string ends where it
            // was told to.
            var next = Vector3.Lerp(from, to, share) - new Vector3(0f, 1.5f * share * (1f - share), 0f);
            model.Rod(last.X, last.Y, last.Z, next.X, next.Y, next.Z, 0.016f, 0.016f, DarkWood);
            var middle = (last + next) / 2f;
            var color = (i % 5) switch { 0 => Mustard, 1 => Coral, 2 => Teal, 3 => White, _ => Sky };
            // The fixed 45° suits a string that crosses the corner diagonally; one along a fence
            // would need another turn.
            model.Box(middle.X, middle.Y - 0.20f, middle.Z, 0.145f, 0.19f, 0.02f, color, 0.008f).Turn(0f, 45f, 0f).Glowing(0.1f);
            last = next;
        }
    }
}
