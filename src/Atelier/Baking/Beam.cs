using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>What rays through one block of a picture may meet.</summary>
/// <param name="Moving">Those of the shapes that are to be seen, if the others only hide them.</param>
/// <param name="Near">From how far away there may be anything.</param>
internal sealed record Beam(Neighbours Shapes, Neighbours? Moving, float Near, float Far)
{
    /// <summary>A beam for each block of a frame, in rows; nothing where there is nothing to be seen.</summary>
    public static Beam?[] Through(Field field, View view, Frame frame, bool onlyMoving)
    {
        var (across, down) = (frame.BlocksAcross, frame.BlocksDown);
        var found = new List<int>?[across * down];
        for (var i = 0; i < field.Shapes.Count; i++)
        {
            var shape = field.Shapes[i];
            var size = view.SizeOf(shape.Extent + new Vector3(shape.Blend + 0.01f));
            var middle = view.Project(shape.Center) - new Vector2(frame.Left, frame.Top);
            var minimum = Vector2.Max((middle - size) / Block.Size, Vector2.Zero);
            var maximum = (middle + size) / Block.Size;
            for (var y = (int)minimum.Y; y < Math.Min(maximum.Y, down); y++)
                for (var x = (int)minimum.X; x < Math.Min(maximum.X, across); x++) (found[y * across + x] ??= []).Add(i);
        }

        var beams = new Beam?[found.Length];
        Parallel.For(0, found.Length, block => beams[block] = found[block] is { } shapes ? From(field, view, shapes, onlyMoving) : null);
        return beams;
    }

    private static Beam? From(Field field, View view, List<int> shapes, bool onlyMoving)
    {
        var moving = onlyMoving ? shapes.FindAll(i => field.Shapes[i].IsMoving) : null;
        if (moving?.Exists(i => field.Shapes[i].Role == ShapeRole.Solid) == false) return null;
        var (near, far) = (float.MaxValue, float.MinValue);
        foreach (var i in shapes)
        {
            var shape = field.Shapes[i];
            var depth = Vector3.Dot(shape.Center, view.Forward);
            var reach = shape.Reach + shape.Blend;
            (near, far) = (Math.Min(near, depth - reach), Math.Max(far, depth + reach));
        }

        return new Beam(field.Some([.. shapes]), moving is null ? null : field.Some([.. moving]), near, far);
    }
}
