/*
 * Builds the larger garden pieces: a flowering tree, a willow with a swing, a clipped whale in a
 * pot, a rose garden and a paved plaza. Each public method adds shapes to the Model it receives
 * and keeps nothing afterwards; variety comes from loop numbers, not from chance. Repeated parts
 * such as blossoms, clipped leaves and roses have small helpers, which are called from inside the
 * callbacks of At and Around. The trees and the whale also set Blend on the model while their
 * woody or leafy bodies are made, and set it back to zero before the finer parts follow.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What grows for those who have been gardening for a while.</summary>
internal static class Gardens
{
    /// <summary>
    /// The leaf colour of the whale's body, tail and fins. They share it so that they look like one
    /// bush.
    /// </summary>
    private const int Hedge = 0x57AC45;

    /// <summary>Its branches are as thick as arms, and each holds a bunch of flowers.</summary>
    public static void Plumeria(Model model)
    {
        const int bark = 0xB59A86;
        // Blend stays on the model until it is changed, so it goes back to zero right after the
        // trunk. The branches ask for their own Smooth instead.
        model.Blend = 0.025f;
        model.Rod(0f, 0f, 0f, 0.01f, 0.34f, 0f, 0.085f, 0.070f, bark);
        model.Blend = 0f;
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.39996f + 0.6f);
            // The first branch goes almost straight up; the others reach 0.20, 0.26 or 0.32 by
            // turns.
            var reach = i == 0 ? 0.04f : 0.20f + 0.06f * (i % 3);
            // The further a branch reaches, the lower it ends, which rounds the crown: reach 0.20
            // with an even number gives 0.86, reach 0.32 gives 0.68. Odd ones end another 0.05
            // lower.
            var top = i == 0 ? 0.98f : 0.86f - 0.30f * (reach - 0.20f) / 0.2f - 0.05f * (i % 2);
            model.Rod(0.01f, 0.30f, 0f, x * reach * 0.75f, top * 0.66f, z * reach * 0.75f, 0.060f, 0.045f, bark).Smooth(0.03f);
            // Starts at the very point and thickness where the first piece ended, so the bend
            // shows no step. It stops 0.03 under the bunch, whose leaves cover the end.
            model.Rod(x * reach * 0.75f, top * 0.66f, z * reach * 0.75f, x * reach * 1.25f, top - 0.03f, z * reach * 1.25f, 0.045f, 0.038f, bark).Smooth(0.02f);
            // Declared inside the loop, so that the callback below captures the colour of its own
            // branch.
            var color = i % 3 == 1 ? 0xFFC2D2 : White;
            model.At(x * reach * 1.25f, top, z * reach * 1.25f, bunch =>
            {
                bunch.Around(9, 0.125f, static (leaf, number) => leaf.Ellipsoid(0f, -0.01f + 0.02f * (number % 2), 0.03f, 0.050f, 0.014f, 0.125f, number % 2 == 0 ? 0x4DA648 : 0x6CC04F).Turn(16f, 0f, 0f));
                bunch.At(0f, 0.075f, 0f, flower => Blossom(flower, color));
                // Tilted by half a radian, about 29 degrees, so that the five outer blossoms lean
                // away from the one in the middle.
                bunch.Around(5, 0.095f, (place, _) => place.At(Vector3.UnitY * 0.045f, Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.5f), flower => Blossom(flower, color)));
            }, turn: i * 40f);
        }

        foreach (var (x, z) in ((float, float)[])[(0.20f, 0.10f), (0.06f, 0.22f), (-0.16f, 0.18f)])
            model.At(x, 0.01f, z, static fallen => Blossom(fallen, White), turn: x * 400f, scale: 0.8f);

        static void Blossom(Model model, int color)
        {
            model.Around(5, 0.036f, (petal, _) => petal.Ellipsoid(0f, 0.004f, 0.008f, 0.027f, 0.013f, 0.040f, color).Turn(-14f, 16f, 0f));
            model.Ellipsoid(0f, 0.014f, 0f, 0.027f, 0.012f, 0.027f, 0xFFC428);
        }
    }

    /// <summary>Whoever parts the curtain finds a swing.</summary>
    public static void OldWillow(Model model)
    {
        // Trunk, boughs and roots are made under this Blend and flow into each other; it ends
        // before the crown.
        model.Blend = 0.04f;
        model.Rod(0f, 0f, -0.06f, 0.06f, 0.42f, -0.08f, 0.13f, 0.095f, DarkWood).With(new Bark());
        model.Rod(0.06f, 0.42f, -0.08f, -0.03f, 0.98f, -0.04f, 0.095f, 0.075f, DarkWood).With(new Bark());
        model.Rod(0.03f, 0.66f, -0.08f, 0.30f, 0.98f, 0.05f, 0.06f, 0.04f, DarkWood);
        model.Rod(0.03f, 0.60f, -0.08f, -0.26f, 0.96f, 0.10f, 0.06f, 0.04f, DarkWood);
        for (var i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * 1.26f);
            // 1.26 is a fifth of a full turn. The -0.06 follows the foot of the trunk, which does
            // not stand at the origin.
            model.Rod(x * 0.06f, 0.07f, z * 0.06f - 0.06f, x * 0.24f, 0.0f, z * 0.24f - 0.06f, 0.07f, 0.025f, DarkWood);
        }

        model.Blend = 0f;
        model.At(0f, 0f, -0.02f, static crown => crown.Crown(1.14f, 0.47f, 0x7DBE46, 0xB4E06A, 14, 5, 0.62f));
        const int twigs = 34;
        for (var i = 0; i < twigs; i++)
        {
            // Open towards whoever comes along the way.
            var turn = 0.785f + (0.075f + 0.85f * (i + 0.5f) / twigs) * MathF.Tau;
            var (x, z) = MathF.SinCos(turn);
            // Gives 7, 8, 9, 10 and then 7 again, for a ragged hem. The longest twig ends at 1.10
            // - 9 * 0.108 = 0.13, just above the ground; a longer one would grow into it.
            var length = 7 + (i * 5) % 4;
            for (var leaf = 0; leaf < length; leaf++)
            {
                // The twig swings outwards over its first leaves and then hangs straight. The
                // limit of 1.6 holds the sine near its peak; without it, lower leaves would curl
                // back in. Odd twigs hang 0.018 further out, which gives the curtain depth.
                var reach = 0.42f + 0.09f * MathF.Sin(Math.Min(1.6f, leaf * 0.35f)) + 0.018f * (i % 2);
                model.Ellipsoid(x * reach, 1.10f - leaf * 0.108f, z * reach - 0.02f, 0.050f - 0.003f * leaf, 0.085f, 0.050f - 0.003f * leaf, (i + leaf) % 3 == 0 ? 0xB4E06A : i % 2 == 0 ? 0x95D052 : 0x7DBE46)
                    .Smooth(0.025f).With(new Foliage(30f)).With(new Lumps(70f, 0.008f));
            }
        }

        // Set towards the opening in the curtain and turned to face it.
        model.At(0.16f, 0f, 0.20f, static swing =>
        {
            foreach (var side in (int[])[-1, 1]) swing.Rod(side * 0.10f, 0.24f, 0f, side * 0.08f, 0.92f, -0.06f, 0.010f, 0.010f, Cream);
            swing.Box(0f, 0.21f, 0f, 0.27f, 0.035f, 0.12f, Coral, 0.012f);
        }, turn: 45f);
    }

    /// <summary>He has swum as far as the gardener's ladder reached.</summary>
    public static void TopiaryWhale(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.42f, 0.45f, 0.13f, 0x3F9FD0, 0.03f).With(new Segments(0x62BCE4, 12));
        model.Ring(0f, 0.13f, 0f, 0.435f, 0.032f, White);
        model.Around(15, 0.36f, static (wave, i) =>
        {
            wave.Ball(0f, 0.14f, 0.02f, 0.062f, 0x4F8FE0).With(new Lumps(60f, 0.014f));
            wave.Ball(0.01f, 0.20f, 0.03f, 0.028f, i % 2 == 0 ? White : 0x9CCBFA);
        });
        model.At(0f, 0.10f, 0f, static whale =>
        {
            // Lets body, tail and fins grow together into one hedge. Shapes that need a clear edge
            // have to wait until Blend is zero again.
            whale.Blend = 0.05f;
            Clip(whale.Ellipsoid(0.07f, 0.29f, 0f, 0.27f, 0.215f, 0.225f, Hedge));
            // The tail is two rods that share a joint at (-0.31, 0.44) and its thickness, 0.062;
            // change both or it breaks.
            Clip(whale.Rod(-0.08f, 0.30f, 0f, -0.31f, 0.44f, 0f, 0.155f, 0.062f, Hedge));
            Clip(whale.Rod(-0.31f, 0.44f, 0f, -0.34f, 0.60f, 0f, 0.062f, 0.050f, Hedge));
            foreach (var side in (int[])[-1, 1])
            {
                // For a mirror image across z, turns about X and Y change their sign with the
                // side, while one about Z would keep it.
                Clip(whale.Ellipsoid(-0.36f, 0.675f, side * 0.105f, 0.062f, 0.045f, 0.125f, Hedge)).Turn(side * 24f, side * 18f, 0f);
                Clip(whale.Ellipsoid(0.05f, 0.17f, side * 0.235f, 0.10f, 0.035f, 0.085f, Hedge)).Turn(side * 32f, side * 20f, 0f);
            }

            whale.Blend = 0f;
            // The pale belly stands out only in front and below, by about 0.015 each; the hedge
            // covers the rest. A smaller one would disappear inside.
            whale.Ellipsoid(0.11f, 0.205f, 0f, 0.245f, 0.145f, 0.218f, 0xDDF0B0).With(new Foliage(24f)).With(new Lumps(30f, 0.010f));
            foreach (var side in (int[])[-1, 1])
            {
                whale.Ball(0.215f, 0.350f, side * 0.172f, 0.042f, Dark).Shiny(0.8f);
                whale.Ball(0.225f, 0.368f, side * 0.206f, 0.014f, White);
                whale.Ball(0.255f, 0.280f, side * 0.165f, 0.036f, Pink);
            }

            // White flowers are his fountain.
            whale.Rod(0.07f, 0.46f, 0f, 0.07f, 0.64f, 0f, 0.018f, 0.018f, 0x8FD0F0);
            whale.Around(7, 0.075f, static (jet, i) =>
            {
                jet.Ball(0f, 0.66f, -0.02f, 0.046f, White).With(new Lumps(60f, 0.010f));
                jet.Ball(0f, 0.62f, 0.052f, 0.038f, i % 2 == 0 ? 0x9CD8F7 : White).With(new Lumps(60f, 0.010f));
                jet.Ball(0f, 0.54f, 0.082f, 0.026f, i % 2 == 0 ? White : 0x9CD8F7);
            });
            whale.Ball(0.07f, 0.70f, 0f, 0.062f, White).With(new Lumps(60f, 0.010f));
        }, turn: 30f, scale: 1.18f);

        // Gives a shape the look of cut leaves and hands it back, so that a Turn can still follow.
        static Shape Clip(Shape shape) => shape.With(new Foliage(24f)).With(new Lumps(32f, 0.010f));
    }

    /// <summary>Four quarters and a needle, as the roses in old books stand.</summary>
    public static void RoseGarden(Model model)
    {
        model.Lawn(1.86f);
        model.Box(0f, 0.02f, 0f, 1.80f, 0.035f, 0.30f, 0xF3DDB2, 0.012f).With(new Grain());
        model.Box(0f, 0.02f, 0f, 0.30f, 0.035f, 1.80f, 0xF3DDB2, 0.012f).With(new Grain());
        model.Cone(0f, 0.02f, 0f, 0.36f, 0.36f, 0.04f, 0xF3DDB2, 0.012f).With(new Grain());
        var quarter = 0;
        // The order decides the colours, because quarter counts along: yellow, pink, white, and
        // red for (1, 1), the bed nearest the viewer.
        foreach (var (x, z) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
        {
            var (petals, heart) = quarter++ switch { 0 => (0xFFE08A, 0xF7B53C), 1 => (Pink, 0xF2709C), 2 => (White, 0xFFDDB8), _ => (0xEE4B5E, 0xC92B45) };
            // With hedges reaching 0.39 from its middle, a bed runs from 0.15, the edge of the
            // path, to 0.93, the edge of the lawn.
            model.At(x * 0.54f, 0.03f, z * 0.54f, bed =>
            {
                // Low box around each quarter.
                foreach (var side in (int[])[-1, 1])
                {
                    bed.Box(side * 0.32f, 0f, 0f, 0.14f, 0.13f, 0.78f, 0x3F9440, 0.04f).With(new Foliage(30f)).With(new Lumps(40f, 0.008f));
                    bed.Box(0f, 0f, side * 0.32f, 0.78f, 0.13f, 0.14f, 0x3F9440, 0.04f).With(new Foliage(30f)).With(new Lumps(40f, 0.008f));
                }

                for (var i = 0; i < 9; i++)
                {
                    // Nine bushes in three rows: the remainder gives the column, the quotient the
                    // row, each from -1 to 1.
                    var (bushX, bushZ) = ((i % 3 - 1) * 0.175f, (i / 3 - 1) * 0.175f);
                    bed.Ball(bushX, 0.15f, bushZ, 0.115f, DarkLeaf).With(new Lumps(44f, 0.014f));
                    for (var rose = 0; rose < 3; rose++)
                    {
                        // 2.1 is about a third of a turn. Adding i turns each bush a little
                        // differently.
                        var (aside, along) = MathF.SinCos(rose * 2.1f + i);
                        Rose(bed, bushX + aside * 0.060f, 0.245f + 0.018f * rose, bushZ + along * 0.060f, 0.052f, petals, heart);
                    }
                }
            });
        }

        model.Cone(0f, 0.05f, 0f, 0.22f, 0.20f, 0.10f, Stone, 0.02f);
        // Four legs lean together and meet at 1.24, just under the golden ball.
        foreach (var x in (int[])[-1, 1])
            foreach (var z in (int[])[-1, 1]) model.Rod(x * 0.13f, 0.12f, z * 0.13f, 0f, 1.24f, 0f, 0.020f, 0.016f, White);
        model.Ball(0f, 1.29f, 0f, 0.058f, Mustard).Shiny();
        for (var i = 0; i < 46; i++)
        {
            var way = i / 46f;
            var (x, z) = MathF.SinCos(i * 0.72f);
            // Follows the legs inwards: 0.185 is about the distance of their feet, and at the top
            // some 0.03 is left. Over 46 steps of 0.72 the leaves wind about five times around the
            // needle.
            var reach = 0.185f * (1f - way * 0.86f);
            model.Ball(x * reach * 0.8f, 0.15f + way * 1.0f, z * reach * 0.8f, 0.072f - 0.026f * way, i % 2 == 0 ? DarkLeaf : 0x5CB552).With(new Lumps(50f, 0.012f));
            // Two of three leaves carry a rose, set 0.035 further out so that it is not buried in
            // the green.
            if (i % 3 != 2) Rose(model, x * (reach + 0.035f), 0.17f + way * 1.0f, z * (reach + 0.035f), 0.050f - 0.012f * way, 0xEE4B5E, 0xC92B45);
        }
    }

    /// <summary>The night, laid out in stones for whoever goes to bed early.</summary>
    public static void StarPlaza(Model model)
    {
        // Slabs of 0.194 divide the 1.94 into ten. What is laid on top ends a little higher each
        // time, border at 0.055 and disc at 0.05 against 0.04, so that no two surfaces coincide.
        model.Box(0f, 0f, 0f, 1.94f, 0.04f, 1.94f, 0x3C4F9C, 0.02f).With(new Slabs(0.194f));
        foreach (var side in (int[])[-1, 1])
        {
            model.Box(side * 0.92f, 0.01f, 0f, 0.09f, 0.045f, 1.94f, 0xF6DDB4, 0.012f).With(new Slabs(0.16f));
            model.Box(0f, 0.01f, side * 0.92f, 1.94f, 0.045f, 0.09f, 0xF6DDB4, 0.012f).With(new Slabs(0.16f));
        }

        model.Cone(0f, 0.02f, 0f, 0.74f, 0.74f, 0.03f, 0x5B74CC, 0.008f).With(new Rings(0.12f));
        model.Around(36, 0.74f, static (tile, i) => tile.Box(0f, 0.02f, 0f, 0.10f, 0.04f, 0.07f, i % 3 == 0 ? Mustard : 0xBFD4FA, 0.01f));

        // The great star, each ray bright on one side and deep on the other.
        model.Around(8, 0f, static (ray, i) =>
        {
            var length = i % 2 == 0 ? 0.66f : 0.44f;
            // The cone is made upright and laid down by the turn about its middle. That is why it
            // starts half its length below 0.03 and is moved half its length along z: a ray of
            // 0.66 then covers exactly 0 to 0.66, thin end outwards.
            ray.Cone(0f, 0.03f - length / 2f, length / 2f, i % 2 == 0 ? 0.115f : 0.09f, 0.004f, length, 0xFFDE6E, 0.002f).Turn(90f, 0f, 0f).With(new Segments(0xF09A2E, 1));
        });
        model.Cone(0f, 0.03f, 0f, 0.12f, 0.11f, 0.05f, White, 0.01f).Shiny();
        // Three corners only; the fourth belongs to the moon. A star is made standing, so it is
        // tipped back to look up.
        foreach (var (x, z) in ((int, int)[])[(-1, 1), (1, -1), (1, 1)])
            model.At(new Vector3(x * 0.72f, 0.045f, z * 0.72f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2f), static star => star.Star(0.10f, White));
        model.Cone(-0.72f, 0.03f, -0.72f, 0.12f, 0.12f, 0.03f, 0xFFF1B8, 0.008f);
        // Cuts the moon to a crescent: a disc in the colour of the floor, shifted to one side and
        // 0.006 higher than the bright one. It has to change together with the floor.
        model.Cone(-0.675f, 0.03f, -0.70f, 0.095f, 0.095f, 0.036f, 0x3C4F9C, 0.008f);
    }

    private static void Rose(Model model, float x, float y, float z, float size, int petals, int heart)
    {
        model.Ball(x, y, z, size, petals).With(new Lumps(70f, 0.008f));
        // The heart peeps out by about 0.07 of the size, upwards and towards +X and +Z, where the
        // viewer stands. Inside a turned part it would look elsewhere.
        model.Ball(x + size * 0.25f, y + size * 0.45f, z + size * 0.25f, size * 0.5f, heart);
    }
}
