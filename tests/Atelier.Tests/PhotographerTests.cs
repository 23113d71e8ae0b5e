/*
 * Checks how shapes become pictures: Model.Of gives shapes, Field answers how far a point is from
 * them, and Photographer.Take draws a field as a View sees it. The first tests compare pictures
 * and shadows with what geometry demands. The others compare distances from Field with a formula,
 * with Neighbours over the same shapes, or one point at a time with eight together.
 */
using System.Runtime.Intrinsics;
using Atelier.Baking;
using Atelier.Modelling;
using Shape = Atelier.Modelling.Shape;

namespace Atelier.Tests;

public class PhotographerTests
{
    /// <summary>Balls and rods on a lawn, some of which melt into each other, and a pit.</summary>
    private static readonly IReadOnlyList<Shape> Garden = Model.Of(static model =>
    {
        model.Box(0f, -0.1f, 0f, 4f, 0.1f, 4f, Paint.Leaf);
        for (var i = 0; i < 60; i++)
        {
            // Goes round through 0, 0.03 and 0.06, so sharp and melting neighbours stand side by
            // side.
            model.Blend = i % 3 * 0.03f;
            // Rows of eight: number 9 is the second of the second row, at x = -1.15 and z = -1.2.
            var (x, z) = (i % 8 * 0.45f - 1.6f, i / 8 * 0.5f - 1.7f);
            if (i % 2 == 0) model.Ball(x, 0.2f + i % 5 * 0.1f, z, 0.12f, Paint.Coral);
            else model.Rod(x, 0f, z, x + 0.3f, 0.6f, z, 0.05f, 0.03f, Paint.Wood);
        }

        model.Box(0.3f, -0.2f, 0.3f, 0.6f, 0.4f, 0.6f, Paint.Water).Cut();
    }).Shapes;

    [Theory]
    [InlineData(0f, 0.5f, 0f)]
    [InlineData(0f, 4f, 0f)]
    [InlineData(3f, 0.5f, 3f)]
    [InlineData(-3f, 0.5f, -3f)]
    public void A_ball_is_seen_whole_wherever_it_is(float x, float y, float z)
    {
        const float radius = 0.4f;
        var view = View.Island(1f);
        var picture = Photographer.Take(new Field(Model.Of(model => model.Ball(x, y, z, radius, Paint.Coral)).Shapes), view);
        // Project gives a place in the view, and Origin moves it to a pixel of this picture, which
        // is cut to the ball.
        var middle = view.Project(new Vector3(x, y, z)) + picture.Origin;
        // The width may exceed the ball's diameter in pixels by 4 at most, so it is neither cut
        // off nor lost in an empty frame.
        Assert.InRange(picture.Image.Width, 2f * radius * view.Scale, 2f * radius * view.Scale + 4f);
        Assert.InRange(picture.Image.Height, 2f * radius * view.Scale, 2f * radius * view.Scale + 4f);
        Assert.InRange(Vector2.Distance(middle, new Vector2(picture.Image.Width, picture.Image.Height) / 2f), 0f, 1.5f);
    }

    [Fact]
    public void What_is_drawn_mirrored_looks_like_its_mirror_image_in_the_same_light()
    {
        var view = View.Island(1f);
        // Exchanging x and z gives the mirror image as the island's view sees it.
        var (hut, mirrorImage) = (Hut(static point => point), Hut(static point => new Vector3(point.Z, point.Y, point.X)));
        var (taken, wanted) = (Photographer.Take(hut, view, alsoMirrored: true), Photographer.Take(mirrorImage, view));
        Assert.InRange(Difference(taken.Mirrored!, wanted), 0f, 0.5f);
        // The ordinary picture turned round has its light on the wrong side. It must differ
        // clearly, or the check above would prove nothing.
        Assert.InRange(Difference(taken, wanted), 5f, 255f);

        var shadow = Photographer.TakeShadow(mirrorImage, view, Sun.Usual);
        Assert.InRange(Difference(Photographer.TakeShadow(hut, view, Sun.Mirrored), shadow), 0f, 0.5f);

        static Field Hut(Func<Vector3, Vector3> place) => new(Model.Of(model =>
        {
            var size = place(new Vector3(1.2f, 0.6f, 0.7f));
            model.Box(0f, 0f, 0f, size.X, size.Y, size.Z, Paint.Cream);
            var (foot, top) = (place(new Vector3(0.3f, 0f, 0.6f)), place(new Vector3(0.3f, 1.1f, 0.4f)));
            model.Rod(foot.X, foot.Y, foot.Z, top.X, top.Y, top.Z, 0.08f, 0.05f, Paint.Wood);
        }).Shapes);

        // On average, for a byte of colour.
        static float Difference(Photograph picture, Photograph wanted)
        {
            Assert.Equal((wanted.Image.Width, wanted.Image.Height), (picture.Image.Width, picture.Image.Height));
            var (width, sum) = (wanted.Image.Width, 0);
            for (var i = 0; i < wanted.Image.Pixels.Length; i++)
            {
                var (x, row) = (i / 4 % width, i / 4 / width * width);
                // Reads the picture from right to left: in a width of 10, column 2 is compared
                // with column 7 of the same row and the same colour byte.
                sum += Math.Abs(wanted.Image.Pixels[i] - picture.Image.Pixels[(row + width - 1 - x) * 4 + i % 4]);
            }

            return sum / (float)wanted.Image.Pixels.Length;
        }
    }

    [Fact]
    public void A_field_of_any_size_can_be_asked_up_to_its_last_corner()
    {
        for (var size = 0.1f; size < 2f; size += 0.01f)
        {
            var field = new Field(Model.Of(model => model.Ball(0f, 0f, 0f, size, Paint.Coral)).Shapes);
            // Lies 0.199 beyond the ball on each axis. For size 1 its length is about 2.077, so
            // the distance must be near 1.077.
            var corner = new Vector3(size + 0.199f);
            Assert.Equal(corner.Length() - size, field.Distance(corner), 0.01f);
        }
    }

    [Fact]
    public void A_cell_of_a_field_knows_all_shapes_that_matter_there()
    {
        // Neighbours holds the whole garden without cells and so serves as the measure for the
        // field.
        var (field, all) = (new Field(Garden), new Neighbours([.. Garden]));
        for (var i = 0; i < 20000; i++)
        {
            // Counts through a grid of 31 places across and 17 up, and after these 527 moves on in
            // depth, from -2.6 to about 2.6.
            var point = new Vector3(i % 31 * 0.17f - 2.6f, i / 31 % 17 * 0.09f - 0.1f, i / 527 * 0.14f - 2.6f);
            Assert.Equal(all.Distance(point), field.Distance(point), 0.0005f);
        }
    }

    [Fact]
    public void Eight_points_are_as_far_away_together_as_each_alone()
    {
        var field = new Field(Garden);
        for (var i = 0; i < 2000; i++)
        {
            // Some side by side, some in other cells, and one that nobody asks for far outside.
            var points = Enumerable.Range(0, Points.Count).Select(lane => new Vector3(
                (i + lane) % 31 * 0.17f - 2.6f, i / 31 % 17 * 0.09f - 0.1f, (i / 527 + lane / 4) * 0.14f - 2.6f)).ToArray();
            // The far point takes another lane each time. The mask below leaves it out, so it must
            // not disturb the other seven.
            points[i % Points.Count] = new Vector3(1e9f);
            var together = new Points(Across(points, 0), Across(points, 1), Across(points, 2));
            var distances = field.Distance(together, ~Lanes.Only(i % Points.Count));
            for (var lane = 0; lane < Points.Count; lane++)
                if (lane != i % Points.Count) Assert.Equal(field.Distance(points[lane]), distances[lane], 0.0001f);
        }

        // Gathers one coordinate of the eight points into one vector, as Points wants x, y and z
        // apart.
        static Vector256<float> Across(Vector3[] points, int axis) => Vector256.Create([.. points.Select(point => point[axis])]);
    }
}
