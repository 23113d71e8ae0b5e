namespace Atelier.Baking;

/// <summary>A camera far away: directions into the picture, to its right and upwards, and pixels a unit.</summary>
public sealed record View(Vector3 Forward, Vector3 Right, Vector3 Up, float Scale)
{
    /// <summary>One tile is 100 by 50 design pixels on the island.</summary>
    public const float IslandScale = 70.7107f;

    /// <summary>Degrees around the object and down on it.</summary>
    public static View From(float around, float down, float scale)
    {
        var (turn, tilt) = (around * MathF.PI / 180f, down * MathF.PI / 180f);
        var towards = new Vector3(MathF.Cos(tilt) * MathF.Sin(turn), MathF.Sin(tilt), MathF.Cos(tilt) * MathF.Cos(turn));
        var right = new Vector3(MathF.Cos(turn), 0f, -MathF.Sin(turn));
        return new View(-towards, right, Vector3.Cross(towards, right), scale);
    }

    /// <summary>As everything on an island is seen.</summary>
    public static View Island(float pixelsPerDesignPixel) => From(45f, 30f, IslandScale * pixelsPerDesignPixel);

    /// <summary>As cards and popups show animals and things.</summary>
    public static View Portrait(float scale) => From(26f, 14f, scale);

    /// <summary>Pixels from the origin's own, Y downwards.</summary>
    public Vector2 Project(Vector3 point) => new(Vector3.Dot(point, Right) * Scale, -Vector3.Dot(point, Up) * Scale);

    /// <summary>Half the pixels that an upright box takes, from its half sizes.</summary>
    public Vector2 SizeOf(Vector3 extent) => new(Vector3.Dot(extent, Vector3.Abs(Right)) * Scale, Vector3.Dot(extent, Vector3.Abs(Up)) * Scale);
}
