/*
 * Builds pieces of wild land: groves put together from Plants at fixed places, turns and sizes,
 * and single finds such as a jungle tree, basalt or a snowman. A builder adds to the model it is
 * given and returns nothing, so it can be passed to At as a part of something larger, as Hibiscus,
 * Fern and Heather are here and Snowman is in Trophies. Several scatter their parts on a spiral:
 * the angle grows by 2.39996 radians, the golden angle, and the distance with the square root of
 * the index, which spreads them evenly and without rows.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What makes wild land worth a look: woods that stand together, flowers, and what each island alone has.</summary>
internal static class Wilds
{
    private const int Basalt = 0x8E8A94;

    public static void OakGrove(Model model)
    {
        model.At(-0.42f, 0f, -0.40f, Plants.Oak, turn: 40f, scale: 1.28f);
        model.At(0.48f, 0f, -0.30f, Plants.Birch, scale: 1.05f);
        model.At(-0.30f, 0f, 0.52f, Plants.Oak, turn: 160f, scale: 0.92f);
        model.At(0.50f, 0f, 0.48f, Plants.FloweringBush, scale: 1.05f);
        model.At(0.10f, 0f, 0.78f, Plants.Grass, scale: 0.9f);
    }

    public static void MapleGrove(Model model)
    {
        model.At(-0.45f, 0f, -0.32f, Plants.Maple, turn: 70f, scale: 1.2f);
        model.At(0.44f, 0f, -0.42f, Plants.Oak, turn: 10f, scale: 1.05f);
        model.At(0.28f, 0f, 0.46f, Plants.Maple, turn: 200f, scale: 0.95f);
        model.At(-0.52f, 0f, 0.54f, Plants.Mushrooms, scale: 1.1f);
    }

    public static void PineGrove(Model model) => Firs(model, Plants.Pine);

    public static void SnowyGrove(Model model) => Firs(model, Plants.SnowyPine);

    public static void PalmGrove(Model model)
    {
        model.At(-0.42f, 0f, -0.38f, Plants.Palm, turn: 200f, scale: 1.35f);
        model.At(0.40f, 0f, -0.28f, Plants.Palm, turn: 320f, scale: 1.05f);
        model.At(-0.10f, 0f, 0.46f, Plants.Palm, turn: 80f, scale: 0.9f);
        model.At(0.50f, 0f, 0.50f, Hibiscus, scale: 0.9f);
    }

    /// <summary>A giant of the jungle, with roots like walls and vines that hang from its crown.</summary>
    public static void JungleGiant(Model model)
    {
        // Trunk and roots are built under one blend so that they grow into each other; it is
        // cleared before the crown and the vines.
        model.Blend = 0.05f;
        model.Rod(0f, 0.1f, 0f, 0f, 1.15f, 0f, 0.20f, 0.13f, 0x9A7350).With(new Bark());
        for (var i = 0; i < 6; i++)
        {
            // A step of 1.047 radians is about 60 degrees, so six roots go around once; the 0.3
            // only turns the whole set.
            var (x, z) = (MathF.Cos(i * 1.047f + 0.3f), MathF.Sin(i * 1.047f + 0.3f));
            model.Rod(x * 0.10f, 0.42f, z * 0.10f, x * 0.48f, 0f, z * 0.48f, 0.07f, 0.05f, 0x9A7350).With(new Bark());
        }

        model.Blend = 0f;
        model.Crown(1.52f, 0.78f, 0x3F9A45, 0x6CC04E, 22, 5, 0.62f);
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = (MathF.Cos(i * 0.698f), MathF.Sin(i * 0.698f));
            // The length depends on the index, so neighbours differ. The ball below hangs at 1.33
            // minus this length, 0.02 under the tip of the vine, and has to move with it.
            var length = 0.35f + 0.35f * SoftMath.Hash(i, 3);
            model.Rod(x * 0.62f, 1.35f, z * 0.62f, x * 0.64f, 1.35f - length, z * 0.64f, 0.016f, 0.012f, 0x5FA548);
            model.Ball(x * 0.64f, 1.33f - length, z * 0.64f, 0.045f, i % 3 == 0 ? Coral : 0x7FC450);
        }

        model.At(0.62f, 0f, 0.55f, Fern, scale: 0.9f);
        model.At(-0.60f, 0f, 0.50f, Fern, turn: 40f, scale: 0.75f);
    }

    public static void Fern(Model model)
    {
        // Nine fronds at 40 degrees close the circle. As nine is odd, long and short cannot
        // alternate all the way round: the last and the first are both long.
        for (var frond = 0; frond < 9; frond++) model.At(0f, 0f, 0f, HabitatObjects.Frond, turn: frond * 40f, scale: frond % 2 == 0 ? 1.1f : 0.8f);
    }

    public static void Hibiscus(Model model)
    {
        model.At(0f, -0.02f, 0f, static bush => bush.Crown(0.20f, 0.27f, 0x3FA85A, 0x5CC46C, 9, 6));
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = (MathF.Cos(i * 2.4f) * 0.25f, MathF.Sin(i * 2.4f) * 0.25f);
            var y = 0.22f + 0.08f * (i % 3);
            model.Ellipsoid(x, y, z, 0.075f, 0.05f, 0.075f, i % 2 == 0 ? 0xFF7FA6 : 0xFFB14A).With(new Lumps(40f, 0.012f));
            // Sits 16 percent further out than the petals and a little higher, so it shows on the
            // side that faces away from the bush.
            model.Ball(x * 1.16f, y + 0.04f, z * 1.16f, 0.022f, Mustard);
        }
    }

    /// <summary>A corner of a meadow in full bloom. From far away its colours must not turn to grey: green below, few kinds above.</summary>
    public static void Wildflowers(Model model)
    {
        ReadOnlySpan<int> colors = [0xFF7A5C, 0xFFCB3D, 0xFF8FC0, 0xFFCB3D, 0xB58CFF, 0xFF7A5C, White];
        for (var i = 0; i < 12; i++)
        {
            // The outermost clump lies at 0.35 and is 0.12 wide, so the green ends near 0.47, just
            // where the outermost flowers end: 0.41 plus 0.064. Widening the flowers alone would
            // put them over bare ground.
            var reach = 0.105f * MathF.Sqrt(i);
            model.Ellipsoid(
                MathF.Cos(i * 2.39996f) * reach, 0.03f, MathF.Sin(i * 2.39996f) * reach,
                0.12f, 0.09f, 0.12f, i % 2 == 0 ? 0x7CC63F : 0x68B53A)
                .With(new Lumps(60f, 0.012f));
        }

        for (var i = 0; i < 24; i++)
        {
            // The 0.3 keeps the first flower off the exact middle, and the 0.7 in the angles turns
            // the flowers against the green below.
            var reach = 0.084f * MathF.Sqrt(i + 0.3f);
            var (x, z) = (MathF.Cos(i * 2.39996f + 0.7f) * reach, MathF.Sin(i * 2.39996f + 0.7f) * reach);
            var height = 0.15f + 0.07f * SoftMath.Hash(i, 8);
            // Steps of three visit all seven colours before one comes back, and i / 7 shifts the
            // next round by one. The indices run 0, 3, 6, 2, 5, 1, 4, and i = 7 then gives 22 % 7
            // = 1 instead of 0 again.
            var color = colors[(i * 3 + i / 7) % colors.Length];
            model.Rod(x, 0.05f, z, x, height, z, 0.012f, 0.010f, 0x68B53A);
            model.Ellipsoid(x, height + 0.012f, z, 0.064f, 0.034f, 0.064f, color).With(new Lumps(50f, 0.008f));
            model.Ball(x, height + 0.042f, z, 0.020f, color == 0xFFCB3D ? 0xE8823A : Mustard);
        }
    }

    public static void BeachGrass(Model model)
    {
        model.Ellipsoid(0f, -0.01f, 0f, 0.34f, 0.06f, 0.28f, 0xF6DDA4).With(new Lumps(30f, 0.008f));
        for (var i = 0; i < 20; i++)
        {
            var reach = 0.032f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(i * 2.39996f) * reach, MathF.Sin(i * 2.39996f) * reach);
            // The tip lies 2.5 times as far out as the foot, so the middle blade stands upright at
            // 0.36 while the outermost lean most and end near 0.26.
            model.Rod(x, 0.02f, z, x * 2.5f, 0.36f - reach * 0.7f, z * 2.5f, 0.017f, 0.004f, i % 3 == 0 ? 0xD9D07A : i % 3 == 1 ? 0xB6C768 : 0x9DBB5A);
        }
    }

    /// <summary>What the tide has left: a shell, a starfish and a piece of wood.</summary>
    public static void Seashells(Model model)
    {
        model.At(-0.12f, 0f, -0.10f, static shell =>
        {
            // Five rounds in a row, each 0.055 further along and smaller than the last: the radius
            // falls from 0.10 to 0.028. The centre sinks with it, or the small end would hang in
            // the air.
            for (var i = 0; i < 5; i++) shell.Ellipsoid(0.055f * i, 0.085f - 0.012f * i, 0f, 0.07f, 0.10f - 0.018f * i, 0.10f - 0.018f * i, i % 2 == 0 ? 0xFFD9C2 : 0xF7A98E);
        }, turn: 25f, scale: 1.2f);
        model.At(0.20f, 0f, 0.17f, static star =>
        {
            for (var arm = 0; arm < 5; arm++)
                star.Rod(0f, 0.03f, 0f, MathF.Cos(arm * 1.2566f) * 0.14f, 0.015f, MathF.Sin(arm * 1.2566f) * 0.14f, 0.042f, 0.018f, 0xFF8A5C).Smooth(0.03f);
        });
        model.Rod(-0.32f, 0.04f, 0.22f, -0.06f, 0.05f, 0.30f, 0.04f, 0.03f, 0xC9B396).With(new Bark());
    }

    public static void IceCrystals(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.32f, 0.07f, 0.28f, Snow);
        foreach (var (x, z, height, radius, lean) in ((float, float, float, float, float)[])
            [(0f, 0f, 0.62f, 0.085f, 4f), (0.13f, 0.05f, 0.42f, 0.07f, -18f), (-0.13f, 0.04f, 0.46f, 0.07f, 20f),
             (0.03f, 0.15f, 0.30f, 0.06f, -6f), (-0.05f, -0.13f, 0.38f, 0.06f, 10f)])
        {
            // The lean is in degrees around z, and a negative one tips towards positive x. The
            // crystals to the left and right therefore lean outwards, away from the tall one in
            // the middle.
            model.At(new Vector3(x, 0.02f, z), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, lean * MathF.PI / 180f), crystal =>
            {
                crystal.Cone(0f, 0f, 0f, radius * 0.85f, radius * 1.15f, height * 0.68f, 0x8FD3F2, 0.005f).Shiny(0.7f);
                // Starts at 0.67 of the height, inside the shaft that ends at 0.68, so no gap
                // opens. Shaft and tip together come to 1.09 times the listed height.
                crystal.Cone(0f, height * 0.67f, 0f, radius * 1.15f, 0.005f, height * 0.42f, 0xD4F3FD, 0.004f).Shiny(0.7f);
            });
        }
    }

    /// <summary>Nobody knows who built him.</summary>
    public static void Snowman(Model model)
    {
        // The three balls overlap: this one ends at 0.39 and the next begins at 0.315. With the
        // hat he is 0.92 high, a measure the snow globe's scale depends on.
        model.Ball(0f, 0.17f, 0f, 0.22f, Snow);
        model.Ball(0f, 0.47f, 0f, 0.155f, Snow);
        model.Ball(0f, 0.69f, 0f, 0.115f, Snow);
        model.Ring(0f, 0.585f, 0f, 0.105f, 0.035f, Coral);
        model.Rod(0.07f, 0.57f, 0.10f, 0.09f, 0.42f, 0.16f, 0.03f, 0.03f, Coral);
        model.Rod(0.035f, 0.69f, 0.10f, 0.08f, 0.68f, 0.24f, 0.026f, 0.008f, 0xF58A3C);
        model.Ball(-0.035f, 0.73f, 0.105f, 0.017f, Dark);
        model.Ball(0.075f, 0.73f, 0.085f, 0.017f, Dark);
        model.Ball(0.03f, 0.50f, 0.152f, 0.018f, Dark);
        model.Ball(0.03f, 0.42f, 0.152f, 0.018f, Dark);
        model.Rod(0.13f, 0.50f, 0f, 0.34f, 0.64f, 0.04f, 0.016f, 0.010f, DarkWood);
        model.Rod(-0.13f, 0.50f, 0f, -0.34f, 0.60f, 0.04f, 0.016f, 0.010f, DarkWood);
        model.Cone(0f, 0.77f, 0f, 0.135f, 0.13f, 0.025f, Dark, 0.008f);
        model.Cone(0f, 0.79f, 0f, 0.085f, 0.09f, 0.13f, Dark, 0.01f);
        model.Cone(0f, 0.795f, 0f, 0.092f, 0.092f, 0.03f, Teal, 0.004f);
    }

    /// <summary>Columns of stone, like the pipes of an organ.</summary>
    public static void BasaltColumns(Model model)
    {
        for (var i = 0; i < 13; i++)
        {
            var reach = 0.19f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(i * 2.39996f) * reach, MathF.Sin(i * 2.39996f) * reach);
            // Falls with the distance from the middle, by about 0.63 at the outermost column, so
            // the group is highest in its centre; the hash makes the tops uneven.
            var height = 0.95f - reach * 0.95f + 0.22f * SoftMath.Hash(i, 21);
            model.Cone(x, -0.03f, z, 0.135f, 0.125f, height, i % 3 == 0 ? 0xA29CA6 : i % 3 == 1 ? Basalt : 0x97929E, 0.02f).With(new Grain());
            // Columns 1, 5 and 9 wear moss. A column starts at -0.03, so its top is at height -
            // 0.03, and the moss is centred right there.
            if (i % 4 == 1) model.Ellipsoid(x, height - 0.03f, z, 0.115f, 0.025f, 0.115f, 0x9CCB5A).With(new Lumps(50f, 0.008f));
        }

        model.At(0.72f, 0f, 0.55f, Heather, scale: 0.8f);
    }

    public static void Heather(Model model)
    {
        model.At(0f, -0.05f, 0f, static bush => bush.Crown(0.13f, 0.28f, 0x6F9A52, 0xB98AD8, 10, 3, 0.6f));
        for (var i = 0; i < 26; i++)
        {
            var reach = 0.058f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(i * 2.39996f) * reach, MathF.Sin(i * 2.39996f) * reach);
            // As in the beach grass, the stalks lean further out and get shorter towards the edge,
            // from 0.34 in the middle to about 0.21.
            model.Rod(
                x, 0.14f, z, x * 1.25f, 0.34f - reach * 0.45f, z * 1.25f, 0.030f,
                0.014f, i % 3 == 0 ? 0xE39BE0 : i % 3 == 1 ? 0xB77BDA : 0xCF8AE4)
                .With(new Lumps(90f, 0.006f));
        }
    }

    /// <summary>
    /// Both fir groves share this layout, so moving a tree here moves it in both. The builder
    /// passed in has to stand on height zero around its own origin, because turn and scale work
    /// from there.
    /// </summary>
    private static void Firs(Model model, Action<Model> fir)
    {
        model.At(-0.40f, 0f, -0.42f, fir, turn: 20f, scale: 1.35f);
        model.At(0.46f, 0f, -0.34f, fir, turn: 50f, scale: 1.0f);
        model.At(-0.44f, 0f, 0.46f, fir, turn: 80f, scale: 0.82f);
        model.At(0.34f, 0f, 0.42f, fir, turn: 10f, scale: 1.12f);
    }
}
