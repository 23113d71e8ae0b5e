namespace Engine.Animation;

/// <summary>How particles are born, move and fade. Ranges are from the first to the second number.</summary>
public sealed record ParticleLook
{
    /// <summary>Each particle takes one of them.</summary>
    public required IReadOnlyList<Sprite> Sprites { get; init; }

    /// <summary>Seconds for which it emits; 0 only bursts.</summary>
    public float Duration { get; init; } = 1f;

    public bool Loops { get; init; }

    public float StartDelay { get; init; }

    public float Rate { get; init; }

    /// <summary>So many at the start.</summary>
    public int Burst { get; init; }

    public (float Least, float Most) Life { get; init; } = (0.6f, 1f);

    public (float Least, float Most) Size { get; init; } = (20f, 30f);

    public (float Least, float Most) Speed { get; init; } = (50f, 100f);

    /// <summary>Degrees, 90 is up.</summary>
    public float Direction { get; init; } = 90f;

    public float Spread { get; init; } = 360f;

    public (float Least, float Most) Turn { get; init; }

    /// <summary>Where they are born: an ellipse around the node.</summary>
    public Vector2 Area { get; init; }

    public Vector2 Gravity { get; init; }

    /// <summary>What is left of the speed after a second.</summary>
    public float Drag { get; init; } = 1f;

    public Curve SizeOverLife { get; init; } = Curve.Constant(1f);

    public ColorRamp ColorOverLife { get; init; } = new([new(0f, Color.White)], [new(0f, 1f), new(0.7f, 1f), new(1f, 0f)]);

    public int MostParticles { get; init; } = 200;
}
