/*
 * Checks animals from their bones up to the painted sprite. The first tests pose the shapes of
 * Animals.Make with BonesAt, and one looks at the mesh made from them; they need no drawing. The
 * others go through AnimalFigure: FindClip gives a clip, GetFrame a sprite and Paint its pixels,
 * four bytes each with opacity last. A figure's skin may not be ready at once, so several tests
 * read Bounds or wait for IsReady before they compare sprites. The last test also moves the shared
 * Clock forward.
 */
using Atelier.Creatures;
using Atelier.Modelling;

namespace Atelier.Tests;

public class AnimalTests
{
    /// <summary>
    /// Taken from the keys of Animals, so a new species runs through the theories that use it
    /// without a change here.
    /// </summary>
    public static TheoryData<string> Species => [.. Animals.Keys];

    [Theory]
    [MemberData(nameof(Species))]
    public void An_animal_ends_each_clip_as_it_began_and_stays_on_the_ground(string species)
    {
        foreach (var form in Enum.GetValues<Form>())
        {
            var animal = Animals.Make(species, form);
            foreach (var clip in Enum.GetValues<Clip>())
            {
                // The end is taken just before 1, and what movement is left in the last
                // ten-thousandth has to fit into the tolerance of 0.02 below.
                var (start, end) = (animal.BonesAt(clip, 0f), animal.BonesAt(clip, 0.9999f));
                foreach (var shape in animal.Shapes)
                {
                    // Centres are stored in the pose of rest, and the matrix of a shape's bone
                    // carries them into the pose of the clip. Only centres are compared, so a turn
                    // of a shape about its own middle does not count as a jump.
                    var (before, after) = (Vector3.Transform(shape.Center, start[shape.Bone]), Vector3.Transform(shape.Center, end[shape.Bone]));
                    Assert.True(Vector3.Distance(before, after) < 0.02f, $"{form} {clip}: jumps from {before} to {after}");
                }
            }

            // Skips only the check of the ground; the clips of this form have been compared by
            // now.
            if (!animal.Anatomy.HasLegs) continue;
            // Measures the lowest centre of a shape, not its surface, hence the room of 0.1 above
            // the ground.
            var lowest = animal.ShapesAt(Clip.Idle, 0f).Min(static shape => shape.Center.Y);
            Assert.InRange(lowest, 0f, 0.1f);
        }
    }

    [Theory]
    [InlineData("lion")]
    [InlineData("ostrich")]
    [InlineData("meerkat")]
    [InlineData("arcticHare")]
    public void Feet_on_the_ground_do_not_slide_as_an_animal_walks(string species)
    {
        var animal = Animals.Make(species, Form.Male);
        const int foot = Bone.FirstFoot + 2;
        var ankle = animal.Skeleton.Joints[foot];
        Vector3? last = null;
        // Takes 201 moments, with both 0 and 1 among them, so that neighbouring places are a
        // two-hundredth of a cycle apart.
        for (var step = 0; step <= 200; step++)
        {
            var time = step / 200f;
            var place = Vector3.Transform(ankle, animal.BonesAt(Clip.Walk, time)[foot]);
            // The joint is unscaled while the posed place has the animal's size, so its height at
            // rest is multiplied before the two are compared.
            var isInAir = place.Y > ankle.Y * animal.Anatomy.Size + 0.0005f;
            // The clip walks on the spot. Adding the way the body has gone by now, half a stride
            // at time 0.5, gives the place on the ground; a standing foot must move back in the
            // clip by just as much.
            place.Z += animal.Stride * animal.Anatomy.Size * time;
            // Compares only two moments in a row on the ground. A foot in the air sets last to
            // null, so the way from lifting to landing is not taken for sliding.
            if (last is { } before && !isInAir) Assert.InRange(Math.Abs(place.Z - before.Z), 0f, 0.001f);
            last = isInAir ? null : place;
        }
    }

    /// <summary>Whatever their size: cards show them all alike.</summary>
    [Theory]
    [MemberData(nameof(Species))]
    public void Sexes_and_ages_can_be_told_apart(string species)
    {
        // Each form becomes one text of its shapes, so two forms fail only if their shapes read
        // the same in the same order.
        var looks = Enum.GetValues<Form>().Select(form => string.Join('\n', Animals.Make(species, form).Shapes));
        Assert.Distinct(looks);
    }

    /// <summary>Else a leap would tear out the water, a raised arm the belly, and a yawn the lips.</summary>
    [Theory]
    [InlineData("dolphin", Bone.Ground)]
    [InlineData("mantaRay", Bone.Ground)]
    [InlineData("sloth", Bone.LeftArm)]
    [InlineData("penguin", Bone.RightArm)]
    [InlineData("hippo", Bone.Jaw)]
    public void What_only_touches_a_body_has_a_skin_of_its_own(string species, int bone)
    {
        var mesh = new CreatureMesh(Animals.Make(species, Form.Female), step: 0.03f);
        var shares = new List<float>();
        // A point is pulled by three bones, and the shares of those that are the wanted bone are
        // added up, so it does not matter in which of the three places it stands.
        foreach (var point in mesh.Points)
            shares.Add(((Pull[])[point.First, point.Second, point.Third]).Sum(pull => pull.Bone == bone ? pull.Share : 0f));
        // Without a point that belongs wholly to the bone, the next check would pass with nothing
        // but zeros.
        Assert.Contains(1f, shares);
        Assert.All(shares, static share => Assert.True(share is 0f or 1f));
    }

    /// <summary>Whoever takes its time walks more slowly too, or its feet would slide.</summary>
    [Fact]
    public void A_calm_animal_covers_less_ground_in_a_second()
    {
        var figure = new AnimalFigure("elephant", Form.Female);
        // The figure's stride is ground per second and that of Animals.Make ground per cycle, so
        // the seconds of a cycle turn one into the other: 0.8 in a cycle of 2 seconds is 0.4 a
        // second. The cycle must be longer than 1, or the two could be equal without any
        // conversion.
        var cycle = figure.FindClip("walk")!.Seconds;
        Assert.True(cycle > 1f);
        Assert.Equal(Animals.Make("elephant", Form.Female).Stride, figure.Stride * cycle, 0.001f);
    }

    /// <summary>Open, asleep and laughing: two of the three wait in the head, or a face would have too many eyes.</summary>
    [Theory]
    [MemberData(nameof(Species))]
    public void Only_one_kind_of_eyes_is_seen(string species)
    {
        var animal = Animals.Make(species, Form.Female);
        // Built from shapes at rest, so points have to be brought back into that space before
        // their distance is asked. Eyes hang on bones of their own and are not part of it.
        var head = new Neighbours([.. animal.Shapes.Where(static shape => shape is { Bone: Bone.Head, IsBead: false, Role: ShapeRole.Solid })]);
        foreach (var (clip, seen) in ((Clip, int)[])[(Clip.Idle, Bone.Eyes), (Clip.Sleep, Bone.SleepingEyes), (Clip.Happy, Bone.LaughingEyes)])
        {
            var bones = animal.BonesAt(clip, 0.25f);
            // The head moves with the clip; its inverse takes that movement out again, and what is
            // left is where the eye sits in the resting head.
            Assert.True(Matrix4x4.Invert(bones[Bone.Head], out var toHead));
            foreach (var shape in animal.Shapes.Where(static shape => shape.Bone == Bone.Eyes || Bone.IsShutEye(shape.Bone)))
            {
                var place = Vector3.Transform(Vector3.Transform(shape.Center, bones[shape.Bone]), toHead);
                // Exactly one of the two must hold: the eye lies more than 0.01 under the surface,
                // or it is the kind this clip shows. At -0.03 a sleeping eye is right in Idle and
                // wrong in Sleep.
                Assert.True(head.Distance(place) < -0.01f != (shape.Bone == seen), $"{clip}: {shape}");
            }
        }
    }

    /// <summary>Beside it, it would lie on land.</summary>
    [Theory]
    [InlineData("dolphin")]
    [InlineData("mantaRay")]
    [InlineData("orca")]
    public void Who_leaps_throws_a_shadow_on_the_water_only(string species)
    {
        var figure = new AnimalFigure(species, Form.Male);
        var clip = figure.FindClip("special")!;
        var image = figure.GetFrame(clip, clip.Frames / 2, 0).Paint(1f);
        for (var y = 0; y < image.Height; y++)
        {
            // A faint pixel counts only with faint ones left, right and above, so the thin soft
            // edge of a body passes. The columns at the border are left out because they lack a
            // neighbour; in the top row a pixel stands in for the one above it.
            for (var x = 1; x < image.Width - 1; x++)
                Assert.False(IsSheer(x - 1, y) && IsSheer(x, y) && IsSheer(x + 1, y) && IsSheer(x, Math.Max(0, y - 1)), $"A shadow at {x}, {y}");
        }

        // Opacity is the fourth byte: in a picture 10 wide, the pixel at 2, 1 has it at (10 + 2) *
        // 4 + 3 = 51.
        bool IsSheer(int x, int y) => image.Pixels[(y * image.Width + x) * 4 + 3] is > 30 and < 120;
    }

    /// <summary>Whoever comes nearer and steps back again finds all its pictures as they were.</summary>
    [Fact]
    public void An_animal_is_drawn_once_for_each_size()
    {
        var figure = new AnimalFigure("hedgehog", Form.Female);
        Assert.True(figure.Bounds.Size.Y > 0f);
        var (idle, happy) = (figure.FindClip("idle")!, figure.FindClip("happy")!);
        // Paints the whole clip in two sizes, and below a frame of another clip, so that there is
        // something which could have pushed the first pictures out.
        foreach (var scale in (float[])[1f, 2f])
            for (var frame = 0; frame < idle.Frames; frame++) figure.GetFrame(idle, frame, 0).Paint(scale);
        figure.GetFrame(happy, 0, 0).Paint(1f);

        // A frame that is kept costs no memory to fetch, while one made anew would. Nothing else
        // that allocates may stand between the two readings, as it would be counted too.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < idle.Frames; frame++) figure.GetFrame(idle, frame, 0);
        Assert.Equal(0L, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Its lower part is gone, and foam spreads on water that is there already.</summary>
    [Theory]
    [InlineData("polarBear")]
    [InlineData("penguin")]
    [InlineData("dolphin")]
    public void Who_stands_in_water_shows_only_what_is_above_it(string species)
    {
        var figure = new AnimalFigure(species, Form.Male);
        Assert.True(figure.Bounds.Size.Y > 0f);
        var clip = figure.FindClip("idle")!;
        var (onLand, inWater) = (CountPixels(0), CountPixels(Figure.DeepestWater));
        // With 1000 opaque pixels on land, 250 to 920 must be left: fewer would mean that too much
        // is gone, more that the water hides hardly anything.
        Assert.InRange(inWater.Solid, onLand.Solid * 0.25f, onLand.Solid * 0.92f);
        Assert.True(inWater.Foam > 10, $"Foam: {inWater.Foam}");

        (int Solid, int Foam) CountPixels(int depth)
        {
            var pixels = figure.GetFrame(clip, 9, 0, depth).Paint(1f).Pixels.Chunk(4).ToArray();
            // Solid is nearly opaque. Foam is half transparent and bright for its opacity: at 100
            // the first colour byte has to be above 85.
            return (pixels.Count(static pixel => pixel[3] > 250), pixels.Count(static pixel => pixel[3] is > 60 and < 250 && pixel[0] > pixel[3] * 0.85f));
        }
    }

    [Fact]
    public void A_moving_animal_is_drawn_where_it_stands()
    {
        var figure = new AnimalFigure("hedgehog", Form.Female);
        // Waits for the skin, however long a busy computer takes.
        Assert.True(figure.Bounds.Size.Y > 0f);
        Assert.True(figure.IsReady);
        var clip = figure.FindClip("happy")!;
        var sprite = figure.GetFrame(clip, 4, 90);
        // The same frame and direction give the very same object, another direction a different
        // one.
        Assert.Same(sprite, figure.GetFrame(clip, 4, 90));
        Assert.NotSame(sprite, figure.GetFrame(clip, 4, 0));
        var image = sprite.Paint(1f);
        Assert.Equal((int)MathF.Ceiling(sprite.Size.X), image.Width);
        Assert.Contains(image.Pixels.Chunk(4), static pixel => pixel[3] == 255);
        // Nothing is cut off.
        Assert.All(image.Pixels[..(image.Width * 4)], static value => Assert.Equal(0, value));
        Assert.InRange(sprite.Pivot.Y, 0f, 0.6f);
    }
    /// <summary>A long evening shows hundreds of animals in windows and on islands: memory is for those who are there.</summary>
    [Fact]
    public void Who_has_gone_long_ago_gives_his_memory_back()
    {
        var (gone, here) = (new AnimalFigure("hedgehog", Form.Female), new AnimalFigure("hedgehog", Form.Male));
        var (firstOfGone, firstOfHere) = (FirstOf(gone), FirstOf(here));
        Clock.Advance(100f);
        // Asking counts as a sign of life. At the end this figure has been left alone for 100 and
        // the other for 200, so the limit has to lie between the two.
        Assert.True(here.IsReady);
        Clock.Advance(100f);
        // A third figure has to be drawn before the check, as the memory is given back while
        // others are in use.
        FirstOf(new AnimalFigure("hedgehog", Form.BabyMale));
        Assert.NotSame(firstOfGone, FirstOf(gone));
        Assert.Same(firstOfHere, FirstOf(here));

        static Sprite FirstOf(AnimalFigure figure)
        {
            // Waits by the computer's own time, since the test moves Clock by hand. After a minute
            // it goes on regardless, so that a figure which never gets ready cannot hang the run.
            for (var end = Environment.TickCount64 + 60_000; !figure.IsReady && Environment.TickCount64 < end;) Thread.Yield();
            return figure.GetFrame(figure.Clips[0], 0, 0);
        }
    }
}
