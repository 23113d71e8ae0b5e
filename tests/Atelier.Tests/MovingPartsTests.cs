/*
 * Checks the parts of models that Model.Moving marks. Model.Of builds a model for one moment
 * between 0 and 1, so a movement is tested by building the same model twice and comparing the
 * shapes.
 */
using Atelier.Modelling;
using Atelier.Models;
using Shape = Atelier.Modelling.Shape;

namespace Atelier.Tests;

public class MovingPartsTests
{
    [Fact]
    public void What_moves_on_a_building_ends_as_it_began()
    {
        foreach (var (name, build) in Catalogue.Models)
        {
            var (start, end) = (MovingParts(build, 0f), MovingParts(build, 1f));
            // Looks from the end to the start only: a part that has faded by moment 1 is no
            // failure, but one that is there must have a partner within 0.01.
            foreach (var part in end)
                Assert.True(start.Exists(other => Vector3.Distance(part.Center, other.Center) < 0.01f), $"{name}: something jumps back from {part.Center}");
        }
    }

    [Fact]
    public void A_building_is_known_by_what_moves_on_it()
    {
        var model = Model.Of(static model =>
        {
            model.Box(0f, 0f, 0f, 1f, 1f, 1f, Paint.Cream);
            model.Moving(static (flag, moment) => flag.Ball(moment, 1f, 0f, 0.2f, Paint.Coral));
            model.Box(0f, 1f, 0f, 1f, 1f, 1f, Paint.Cream);
        }, 0.5f);
        Assert.Equal([false, true, false], model.Shapes.Select(static shape => shape.IsMoving));
        // The ball's place is the moment itself, so 0.5 shows that it was handed through.
        Assert.Equal(0.5f, model.Shapes[1].Center.X);
    }

    /// <summary>Drops and the last of a cloud may vanish.</summary>
    private static List<Shape> MovingParts(Action<Model> build, float moment) =>
        [.. Model.Of(build, moment).Shapes.Where(static shape => shape is { IsMoving: true, Opacity: > 0.05f, Reach: > 0.06f })];
}
