using System.Runtime.InteropServices;
using Atelier.Baking;
using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>An animal's skin as triangles: it takes a moment to make, and then can be drawn in any pose very quickly.</summary>
internal sealed class CreatureMesh
{
    /// <summary>Within so much, the skin between two bones follows both.</summary>
    private const float Softness = 0.016f;

    private readonly List<SkinPoint> _points = [];
    private readonly List<int> _triangles = [];

    /// <param name="step">How far apart points are, in tiles.</param>
    public CreatureMesh(Creature creature, float step)
    {
        Step = step;
        var skin = creature.Shapes.Where(static shape => !shape.IsBead && shape.Bone != Bone.Ground).ToLookup(shape => PartOf(creature, shape));
        var whole = new Field(skin.SelectMany(static part => part));
        foreach (var part in skin) Cover(part, whole, step);
        foreach (var shape in creature.Shapes)
            if (shape.IsBead) AddBead(shape, step);
        BodyTriangles = _triangles.Count;
        // Water has a skin of its own: one that it shared would be torn out by whoever leaps.
        foreach (var shape in creature.Shapes)
            if (shape.Bone == Bone.Ground) AddWater(shape);
    }

    private CreatureMesh(float step, int bodyTriangles, SkinPoint[] points, int[] triangles)
    {
        (Step, BodyTriangles) = (step, bodyTriangles);
        _points.AddRange(points);
        _triangles.AddRange(triangles);
    }

    public float Step { get; }

    /// <summary>How many of the triangles' points belong to the animal; those behind them are the water around it.</summary>
    public int BodyTriangles { get; }

    public ReadOnlySpan<SkinPoint> Points => CollectionsMarshal.AsSpan(_points);

    public ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(_triangles);

    public static CreatureMesh Read(BinaryReader reader, float step)
    {
        var (body, points, triangles) = (reader.ReadInt32(), new SkinPoint[reader.ReadInt32()], new int[reader.ReadInt32()]);
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(points.AsSpan()));
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(triangles.AsSpan()));
        return new CreatureMesh(step, body, points, triangles);
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(BodyTriangles);
        writer.Write(_points.Count);
        writer.Write(_triangles.Count);
        writer.Write(MemoryMarshal.AsBytes(Points));
        writer.Write(MemoryMarshal.AsBytes(Triangles));
    }

    /// <summary>A jaw opens, and arms that hang beside a body have skins of their own, or they would lift that of belly and legs.</summary>
    private static int PartOf(Creature creature, Shape shape) =>
        shape.Bone == Bone.Jaw || creature.Anatomy.HasTwoLegs && Bone.IsArm(shape.Bone) && shape.Role == ShapeRole.Solid ? shape.Bone : Bone.Body;

    private void Cover(IEnumerable<Shape> shapes, Field whole, float step)
    {
        var field = new Field(shapes);
        var net = new SurfaceNet(field, step);
        var first = _points.Count;
        _points.EnsureCapacity(first + net.Points.Count + 400);
        foreach (var point in net.Points) _points.Add(Dress(field, whole, point, step));
        foreach (var point in net.Triangles) _triangles.Add(first + point);
    }

    private static SkinPoint Dress(Field field, Field whole, Vector3 point, float step)
    {
        var shapes = field.Near(point);
        var normal = Surface.Normal(shapes, point, step * 0.5f);
        point -= normal * Math.Clamp(shapes.Distance(point), -step, step);
        // What an arm covers now, it won't always.
        var open = 0.35f * Shade.Openness(whole, point, normal, standsOnGround: false) + 0.65f * Shade.Openness(field, point, normal, standsOnGround: false);
        var (first, second, third) = FindBones(shapes, point);
        return new SkinPoint(point, normal, Surface.At(shapes, point, normal), open, first, second, third);
    }

    private static (Pull First, Pull Second, Pull Third) FindBones(Neighbours shapes, Vector3 point)
    {
        Span<float> distances = stackalloc float[Bone.Count];
        distances.Fill(float.MaxValue);
        var nearest = float.MaxValue;
        foreach (var shape in shapes.All)
        {
            if (shape.Role != ShapeRole.Solid) continue;
            var distance = shape.Distance(point);
            distances[shape.Bone] = Math.Min(distances[shape.Bone], distance);
            nearest = Math.Min(nearest, distance);
        }

        Span<Pull> pulls = stackalloc Pull[3];
        for (var bone = 0; bone < Bone.Count; bone++)
        {
            var pull = new Pull(bone, MathF.Exp((nearest - distances[bone]) / Softness));
            if (pull.Share < 0.02f) continue;
            for (var i = 0; i < pulls.Length; i++)
                if (pull.Share > pulls[i].Share) (pulls[i], pull) = (pull, pulls[i]);
        }

        var sum = pulls[0].Share + pulls[1].Share + pulls[2].Share;
        foreach (ref var pull in pulls) pull = pull with { Share = pull.Share / sum };
        return (pulls[0], pulls[1], pulls[2]);
    }

    /// <summary>Eyes and noses are too small for the grid, and the first thing that people look at.</summary>
    private void AddBead(Shape shape, float step)
    {
        // Glints and lashes are specks from afar, and thin lines have no corners to see.
        var (around, rings) = shape.Reach < step || Bone.IsShutEye(shape.Bone) ? (8, 4) : (14, 6);
        var (first, substance, bone) = (_points.Count, new Substance(shape.Color, shape.Gloss, shape.Light), new Pull(shape.Bone, 1f));
        for (var ring = 0; ring <= rings; ring++)
        {
            var (width, height) = MathF.SinCos(ring * MathF.PI / rings);
            for (var i = 0; i < around; i++)
            {
                var (x, y) = MathF.SinCos(i * MathF.Tau / around);
                var direction = new Vector3(x * width, y * width, height);
                var normal = Vector3.Normalize(Vector3.Transform(direction / shape.Half, shape.Rotation));
                var position = shape.Center + Vector3.Transform(direction * shape.Half, shape.Rotation);
                _points.Add(new SkinPoint(position, normal, substance, 1f, bone, default, default));
                if (ring == rings) continue;
                var (here, next) = (first + ring * around + i, first + ring * around + (i + 1) % around);
                _triangles.AddRange([here, next, next + around, here, next + around, here + around]);
            }
        }
    }

    /// <summary>Only its surface, in circles.</summary>
    private void AddWater(Shape shape)
    {
        const int around = 64;
        const int circles = 24;
        var (first, bone) = (_points.Count, new Pull(shape.Bone, 1f));
        for (var circle = 0; circle <= circles; circle++)
        {
            for (var i = 0; i < around; i++)
            {
                var (x, z) = MathF.SinCos(i * MathF.Tau / around);
                var position = shape.Center + new Vector3(x, 0f, z) * shape.Half * (circle / (float)circles) + new Vector3(0f, shape.Half.Y, 0f);
                var substance = new Substance(shape.ColorAt(position, Vector3.UnitY), shape.Gloss, shape.Light);
                _points.Add(new SkinPoint(position, Vector3.UnitY, substance, 1f, bone, default, default));
                if (circle == circles) continue;
                var (here, next) = (first + circle * around + i, first + circle * around + (i + 1) % around);
                _triangles.AddRange([here, here + around, next + around, here, next + around, next]);
            }
        }
    }
}
