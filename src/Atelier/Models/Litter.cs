/*
 * Models three pieces of litter: a spilt cup of lemonade, a banana skin and a spilt bag of
 * popcorn. Each public method only hands its private builder to the model at 1.7 times the size,
 * so the numbers in the builders are lengths before scaling. The first two also lay down a napkin,
 * which they share and colour differently.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What careless guests leave on the paths: large enough to be seen, too small to be in anybody's way.</summary>
internal static class Litter
{
    /// <summary>Twice as large as life, like whatever is to be found and touched.</summary>
    private const float Size = 1.7f;

    public static void Lemonade(Model model) => model.At(0f, 0f, 0f, SpiltLemonade, scale: Size);

    public static void Banana(Model model) => model.At(0f, 0f, 0f, BananaSkin, scale: Size);

    public static void Popcorn(Model model) => model.At(0f, 0f, 0f, SpiltPopcorn, scale: Size);

    private static void SpiltLemonade(Model model)
    {
        model.Cone(-0.02f, -0.02f, 0.02f, 0.036f, 0.052f, 0.13f, Coral, 0.006f).Turn(90f, 125f, 0f).With(new Stripes(White, 0.05f, Axis3.Y));
        model.Rod(0.02f, 0.045f, -0.01f, 0.13f, 0.03f, -0.08f, 0.008f, 0.008f, White);
        model.Ellipsoid(0.13f, 0.004f, -0.05f, 0.090f, 0.010f, 0.060f, Mustard).Shiny(0.8f);
        model.At(0.02f, 0f, 0.16f, static paper => Napkin(paper, White));
    }

    private static void BananaSkin(Model model)
    {
        for (var i = 0; i < 4; i++)
        {
            // 1.57 is close to a quarter turn, so the four strips of skin form a cross. Each is
            // made of two rods that meet at 0.075, where the strip bends towards the ground; both
            // must keep that point.
            var (x, z) = (MathF.Cos(i * 1.57f + 0.4f), MathF.Sin(i * 1.57f + 0.4f));
            model.Rod(0f, 0.07f, 0f, x * 0.075f, 0.040f, z * 0.075f, 0.021f, 0.023f, 0xFFD83D);
            model.Rod(x * 0.075f, 0.040f, z * 0.075f, x * 0.135f, 0.012f, z * 0.135f, 0.023f, 0.010f, 0xFFE98A);
        }

        model.Rod(0f, 0.07f, 0f, 0.01f, 0.115f, 0f, 0.017f, 0.010f, DarkWood);
        model.At(0.17f, 0f, 0.05f, static paper => Napkin(paper, Sky));
    }

    private static void SpiltPopcorn(Model model)
    {
        model.Box(-0.05f, 0f, 0f, 0.10f, 0.075f, 0.14f, White, 0.012f).Turn(0f, 32f, 0f).With(new Stripes(Coral, 0.045f, Axis3.X));
        for (var i = 0; i < 12; i++)
        {
            // 2.4 radians is near the golden angle. With the reach growing from 0.035 to 0.134,
            // the pieces spread in a loose spiral and none hides behind another.
            var (angle, reach) = (i * 2.4f, 0.035f + 0.009f * i);
            model.Ball(0.08f + MathF.Cos(angle) * reach, 0.016f, 0.07f + MathF.Sin(angle) * reach, 0.021f, i % 3 == 0 ? 0xFFE9A8 : White);
        }
    }

    private static void Napkin(Model model, int color) =>
        model.Ellipsoid(0f, 0.030f, 0f, 0.050f, 0.034f, 0.044f, color).With(new Lumps(70f, 0.014f));
}
