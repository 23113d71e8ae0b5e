/*
 * Builds a ramp that winds three times around a marble core, twenty-four walking animals on it and
 * a crown on top. Build lays the base, then calls Ramp, Walk for each guest, and Summit. Ramp and
 * Walk never call each other; they fit together because both ask Edge, Height and TurnAt about the
 * same quantity, the turns climbed so far, with 0 at the foot and 3 at the top. Only the crown's
 * height is worked out separately, in Build.
 */
using Atelier.Creatures;
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>The greatest sight of all: whoever ever moved in climbs up to the park's own crown.</summary>
internal static class GrandParade
{
    private const int Gold = 0xF4B830;
    private const int Marble = 0xFFF6E8;
    private const int Turns = 3;
    private const int Steps = 36;
    private const float Foot = 0.16f;
    private const float Climb = 0.80f;

    /// <summary>From the foot of the ramp upwards, each with what reaches from its feet to its highest point.</summary>
    private static readonly (string Species, float Height)[] Guests =
    [
        ("whiteRhino", 0.52f), ("zebra", 0.58f), ("reindeer", 0.68f), ("lion", 0.54f), ("mammoth", 0.66f), ("brownBear", 0.52f), ("hedgehog", 0.24f), ("giraffe", 1.00f),
        ("llama", 0.66f), ("cheetah", 0.48f), ("polarBear", 0.50f), ("flamingo", 0.60f), ("ostrich", 0.66f), ("alpineIbex", 0.52f), ("okapi", 0.58f), ("giantPanda", 0.46f),
        ("redFox", 0.40f), ("penguin", 0.40f), ("roeDeer", 0.48f), ("whiteTiger", 0.42f), ("redPanda", 0.34f), ("ringTailedLemur", 0.40f), ("arcticHare", 0.36f), ("meerkat", 0.34f),
    ];

    public static void Build(Model model)
    {
        model.Plinth(4.86f, 4.86f, 0xF6E6C8);
        model.Cone(0f, 0.04f, 0f, 2.28f, 2.24f, 0.08f, Gold, 0.03f).Shiny(0.5f);
        model.Cone(0f, 0.08f, 0f, 2.18f, 2.16f, 0.08f, Marble, 0.02f).With(new Rings(0.24f));
        Ramp(model);
        // Spreads the guests evenly from 0.10 turns to 0.10 + 23 * 2.74 / 24, about 2.73. A longer
        // list crowds them but pushes nobody past the third turn.
        for (var i = 0; i < Guests.Length; i++) Walk(model, Guests[i], 0.10f + i * 2.74f / Guests.Length);
        // Three climbs above the foot make 2.56, just under the last tread at 2.60, so the crown's
        // base sinks into the ramp.
        model.At(0f, Foot + Turns * Climb, 0f, Summit);
        foreach (var (x, z) in ((float, float)[])[(2.06f, 2.06f), (2.06f, -2.06f), (-2.06f, 2.06f)])
            model.At(x, 0.05f, z, static corner =>
            {
                corner.Cone(0f, 0f, 0f, 0.24f, 0.20f, 0.20f, Marble, 0.03f);
                corner.Ball(0f, 0.40f, 0f, 0.25f, 0x5CB548).With(new Foliage()).With(new Lumps(24f, 0.02f));
                corner.Ball(0f, 0.68f, 0f, 0.07f, Gold).Shiny(0.8f);
            });
    }

    /// <summary>How far from the middle the ramp's edge is after so many turns.</summary>
    private static float Edge(float turns) => 1.98f - 0.40f * turns;

    private static float Height(float turns) => Foot + 0.06f + Climb * turns;

    private static void Ramp(Model model)
    {
        // The lambda reads step itself, which the loop goes on changing, so it counts on At
        // running it at once.
        for (var step = 0; step < Turns * Steps; step++)
        {
            var turns = step / (float)Steps;
            var (edge, top) = (Edge(turns), Height(turns));
            // One thirty-sixth of the circle at this edge, plus 6 percent so that neighbouring
            // boxes overlap at the outside.
            var width = edge * MathF.Tau / Steps * 1.06f;
            model.At(0f, 0f, 0f, part =>
            {
                // Each box reaches from the middle to the edge and from the foot to the tread. The
                // next turn is 0.40 narrower, which leaves the ledge the guests walk on.
                part.Box(0f, Foot - 0.04f, edge / 2f, width, top - Foot, edge, Marble, 0.01f);
                part.Box(0f, top - 0.045f, edge / 2f + 0.015f, width, 0.05f, edge, 0xF2D9B0, 0.01f);
                part.Rod(-width / 2f, top - 0.03f, edge, width / 2f, top - 0.03f + Climb / Steps, edge - 0.01f, 0.032f, 0.032f, Gold).Shiny(0.6f);
                if (step % 3 == 0) Window(part, edge, top);
                if (step % 6 == 3) part.Ball(0f, top + 0.05f, edge - 0.02f, 0.055f, 0xFFEBA0).Glowing(0.6f);
            }, turn: TurnAt(turns));
        }
    }

    /// <summary>In the wall below the ramp's edge, as long as there is wall.</summary>
    private static void Window(Model model, float edge, float top)
    {
        // The sill lies 0.46 below the tread, so at 0.62 it is level with Foot; lower down there
        // is no room.
        if (top < 0.62f) return;
        model.Box(0f, top - 0.46f, edge, 0.15f, 0.20f, 0.03f, 0xE0A848, 0.01f);
        model.Ellipsoid(0f, top - 0.26f, edge, 0.075f, 0.075f, 0.015f, 0xE0A848);
        model.Box(0f, top - 0.44f, edge + 0.01f, 0.10f, 0.20f, 0.03f, 0xFFD56E, 0.04f).Glowing(0.35f);
    }

    /// <summary>The way up begins where the viewer stands.</summary>
    private static float TurnAt(float turns) => 62f + turns * 360f;

    private static void Walk(Model model, (string Species, float Height) guest, float turns)
    {
        // An array because it is read twice, for measuring and for placing. The phase follows the
        // position, so neighbours are out of step: 0.5 for the first guest, 0.07 for the second.
        Shape[] body = [.. Animals.Make(guest.Species, Form.Male).ShapesAt(Clip.Walk, turns * 5f % 1f)];
        var tall = body.Max(static shape => shape.Center.Y + shape.Extent.Y);
        var turn = TurnAt(turns);
        var (x, z) = MathF.SinCos(turn / 57.2958f);
        var middle = Edge(turns) - 0.21f;
        // Standing 0.21 inside the edge is about mid-ledge. The extra 90 degrees point the guest's
        // z axis uphill, and the scale brings its highest point to guest.Height.
        model.At(x * middle, Height(turns), z * middle, place => place.Take(body), turn + 90f, guest.Height / tall);
    }

    /// <summary>A crown large enough for everybody, on a cushion.</summary>
    private static void Summit(Model model)
    {
        model.Cone(0f, -0.30f, 0f, 0.72f, 0.70f, 0.40f, Marble, 0.04f);
        // As wide as Edge(3), 0.78, so the plate caps the ramp's last turn.
        model.Cone(0f, 0.08f, 0f, 0.78f, 0.78f, 0.07f, Gold, 0.02f).Shiny(0.6f);
        model.Ellipsoid(0f, 0.22f, 0f, 0.68f, 0.16f, 0.68f, 0xD8455E);
        model.Cone(0f, 0.28f, 0f, 0.50f, 0.58f, 0.30f, Gold, 0.03f).Shiny(0.8f);
        model.Ring(0f, 0.32f, 0f, 0.52f, 0.06f, 0xFFD564).Shiny(0.8f);
        model.Ellipsoid(0f, 0.60f, 0f, 0.50f, 0.42f, 0.50f, 0xB8304E);
        model.Around(8, 0.56f, static (point, i) =>
        {
            point.Rod(0f, 0.46f, 0f, 0f, 0.92f, 0.10f, 0.15f, 0.035f, Gold).Smooth(0.04f).Shiny(0.8f);
            point.Ball(0f, 0.99f, 0.11f, 0.075f, 0xFFF3D0).Shiny(0.9f);
            point.Ball(0f, 0.46f, 0.12f, 0.085f, (i % 4) switch { 0 => Teal, 1 => Coral, 2 => Sky, _ => Purple }).Shiny(0.9f);
        });
        model.At(0f, 1.42f, 0f, static star => star.Star(0.38f, 0xFFE27A, 0.45f), turn: 45f);
        model.Cone(0f, 0.95f, 0f, 0.10f, 0.05f, 0.30f, Gold, 0.02f).Shiny(0.8f);
    }
}
