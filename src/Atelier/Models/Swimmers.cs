/*
 * Makes turning pictures of two sailing boats, a duck and a duckling, all marked as standing on
 * water. Turning wraps a build callback in a Movement and uses the phase as a compass: it turns
 * the finished model, and nothing else about it changes. SailingBoat and Duck are shared builders,
 * and the entries differ in colours and scale.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What swims or sails about, once around itself: a picture for every way it can head.</summary>
internal static class Swimmers
{
    /// <summary>
    /// Sixteen headings lie 22.5 degrees apart; a phase of 0.25 turns the model by 90.
    /// </summary>
    private const int Headings = 16;
    private const int Foam = 0xF4FCFF;

    public static IReadOnlyDictionary<string, Movement> All { get; } = new Dictionary<string, Movement>
    {
        ["boat/coral"] = Turning(static boat => SailingBoat(boat, Coral, White, Coral)),
        ["boat/teal"] = Turning(static boat => SailingBoat(boat, Teal, 0xFFE3A0, Mustard)),
        ["duck"] = Turning(static duck => Duck(duck, 0xC9B29A, 0x8F6B4C, 0x2F9A5E, Mustard), 1.1f),
        ["duckling"] = Turning(static duck => Duck(duck, 0xFFDB5C, 0xF2BC3A, 0xFFDB5C, Terracotta), 0.68f),
    };

    private static Movement Turning(Action<Model> build, float scale = 1f) =>
        new(Headings, (model, phase) => model.At(0f, 0f, 0f, build, turn: phase * 360f, scale: scale), Footing.Water);

    private static void SailingBoat(Model model, int hull, int sail, int stripe)
    {
        model.Ellipsoid(0f, 0.11f, 0f, 0.17f, 0.17f, 0.46f, hull);
        // Slices the egg-shaped hull flat at 0.135. The box is wider and longer than the hull, so
        // no rim is left. Keep it ahead of deck, mast and sails, which rise through the same
        // space.
        model.Box(0f, 0.135f, 0f, 0.5f, 0.4f, 1.1f, White, 0.005f).Cut();
        model.Ellipsoid(0f, 0.130f, 0f, 0.165f, 0.020f, 0.445f, White);
        model.Ellipsoid(0f, 0.142f, -0.02f, 0.125f, 0.018f, 0.37f, Wood);
        model.Rod(0f, 0.12f, 0.08f, 0f, 1.02f, 0.08f, 0.016f, 0.011f, DarkWood);
        model.Roof(0f, 0.27f, -0.14f, 0.05f, 0.72f, 0.40f, sail, hip: 0.20f, rounding: 0.012f).Turn(15.5f, 0f, 0f).With(new Stripes(stripe, 0.16f, Axis3.Y));
        model.Roof(0f, 0.24f, 0.22f, 0.04f, 0.56f, 0.24f, White, hip: 0.12f, rounding: 0.01f).Turn(-12f, 0f, 0f);
        model.Roof(0f, 0.97f, 0.02f, 0.02f, 0.05f, 0.12f, Coral, hip: 0.06f, rounding: 0.004f);
        // Foam lies around height 0, while the hull reaches down to -0.06. At 0.195 it is wider
        // than the hull's 0.17, so a bright edge shows all round; the next one trails behind the
        // stern.
        model.Ellipsoid(0f, -0.004f, -0.02f, 0.195f, 0.012f, 0.50f, Foam).Glowing(0.25f);
        model.Ellipsoid(0f, -0.004f, -0.36f, 0.125f, 0.010f, 0.28f, Foam).Glowing(0.25f);
    }

    private static void Duck(Model model, int body, int wings, int head, int beak)
    {
        // Body, tail, neck and head melt together; beak, wings and eyes follow after the reset and
        // stay distinct.
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.040f, -0.01f, 0.078f, 0.066f, 0.125f, body);
        model.Ellipsoid(0f, 0.085f, -0.125f, 0.034f, 0.022f, 0.050f, body).Turn(35f, 0f, 0f);
        model.Rod(0f, 0.07f, 0.07f, 0f, 0.135f, 0.095f, 0.036f, 0.034f, head);
        model.Ball(0f, 0.160f, 0.100f, 0.054f, head);
        model.Blend = 0f;
        model.Ellipsoid(0f, 0.148f, 0.160f, 0.026f, 0.011f, 0.034f, beak);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            model.Ellipsoid(side * 0.066f, 0.062f, -0.025f, 0.022f, 0.040f, 0.085f, wings).Turn(8f, 0f, side * 14f);
            model.Ball(side * 0.040f, 0.174f, 0.130f, 0.011f, 0x2E2430);
        }

        model.Ring(0f, -0.004f, -0.02f, 0.135f, 0.010f, Foam).Glowing(0.25f);
    }
}
