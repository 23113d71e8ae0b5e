using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>What eyes look like in sleep and in laughter: lines that wait inside the head until they are needed.</summary>
internal static class ShutEyes
{
    private const int Dark = 0x38262E;
    private const int Pale = 0xFFEBD2;

    /// <summary>Pieces to each side of a line's middle.</summary>
    private const int Half = 2;

    public static void Add(Sculptor body)
    {
        body.Skeleton.Joints[Bone.SleepingEyes] = body.Skeleton.Joints[Bone.LaughingEyes] = body.Head;
        var face = new Neighbours([.. body.Shapes.Where(static shape => shape is { Bone: Bone.Head, IsBead: false })]);
        Sculptor.OnBothSides(side =>
        {
            var (point, normal) = body.Surface(body.Head, Sculptor.Direction(side * body.Measures.EyeSide, body.Measures.EyeRise));
            var skin = Surface.At(face, point, normal).Color;
            var color = skin.X + skin.Y + skin.Z < 0.3f ? Pale : Dark;
            AddLine(body, Bone.SleepingEyes, side, Vector3.Distance(point, body.Head), -0.5f, 0.55f, color);
            AddLine(body, Bone.LaughingEyes, side, Vector3.Distance(point, body.Head), 0.55f, -0.95f, color);
        });
    }

    /// <param name="height">Of its middle above that of the open eye, as a share of the eye's radius.</param>
    /// <param name="bend">How much higher its ends are.</param>
    private static void AddLine(Sculptor body, int bone, float side, float distance, float height, float bend, int color)
    {
        const float width = 1.2f;

        // Seen from above, what is level on a round head seems to rise towards the ears, and looks cross.
        var slope = -0.30f * side;
        var radius = body.Measures.EyeRadius;
        var angle = radius / distance * 180f / MathF.PI;
        body.On(bone, 0f);
        for (var i = -Half; i <= Half; i++)
        {
            var along = i / (float)Half;
            var up = height + bend * along * along + slope * along;
            var (point, normal) = body.Surface(
                body.Head, Sculptor.Direction(side * body.Measures.EyeSide + width * angle * along, body.Measures.EyeRise + angle * up));
            var rise = (2f * bend * along + slope) / width;
            body.Lay(point, normal, radius * 0.40f * MathF.Sqrt(1f + rise * rise), radius * 0.17f, radius * 0.14f, color)
                .Turn(0f, 0f, MathF.Atan(rise) * 180f / MathF.PI).Bead();
        }
    }
}
