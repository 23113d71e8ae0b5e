namespace Brambleholt.Presentation;

/// <summary>Many things of one kind that fall or drift past the camera. Without a lifetime they never end.</summary>
public sealed record DriftLook
{
    /// <summary>By turns.</summary>
    public required IReadOnlyList<Sprite> Sprites { get; init; }

    public required int Count { get; init; }

    /// <summary>Of the sprite's own size, from the smallest to the largest.</summary>
    public Range<float> Scale { get; init; } = new(1f, 1f);

    /// <summary>Units a second; the smaller, the slower, as if farther away.</summary>
    public Vector2 Velocity { get; init; }

    /// <summary>How far each swings to its sides.</summary>
    public float Sway { get; init; }

    /// <summary>Degrees that all are turned by.</summary>
    public float Angle { get; init; }

    /// <summary>Degrees a second that each turns on.</summary>
    public float Turn { get; init; }

    /// <summary>Seconds in which one grows and fades, to come again elsewhere.</summary>
    public float Lifetime { get; init; }

    public float Opacity { get; init; } = 1f;

    /// <summary>Lies over all that is seen meanwhile.</summary>
    public Color Tint { get; init; } = Color.Clear;

    /// <summary>It is light, and makes brighter what is below.</summary>
    public bool Glows { get; init; }

    /// <summary>Belongs to the island: nearer, it looks larger. Everything else is as large at any distance.</summary>
    public bool IsOnIsland { get; init; }
}
