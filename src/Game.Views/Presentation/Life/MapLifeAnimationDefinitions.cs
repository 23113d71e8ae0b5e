namespace Brambleholt.Presentation;

/// <summary>What a creature looks like from each side.</summary>
public abstract record MapLifeAnimationDefinitionBase(DirectionalSprites DirectionalSprites);

public sealed record AquaticAnimalAnimationDefinition(DirectionalSprites DirectionalSprites) : MapLifeAnimationDefinitionBase(DirectionalSprites)
{
    /// <summary>Seconds, the same from each side.</summary>
    public float Duration => DirectionalSprites.GetDirectionalSprite(0f).AnimatedSpriteDefinition.AnimationDuration;
}

public sealed record BirdAnimationDefinition(DirectionalSprites DirectionalSprites) : MapLifeAnimationDefinitionBase(DirectionalSprites)
{
    /// <summary>Tiles a second.</summary>
    public float Speed { get; init; } = 2f;

    /// <summary>In heights of a tile.</summary>
    public float Height { get; init; } = 2.8f;

    /// <summary>How far the wind moves them up and down, in heights of a tile.</summary>
    public float WindStrength { get; init; } = 0.8f;

    public float WindSpeed { get; init; } = 0.45f;

    /// <summary>Whether one more flies along; each makes the next less likely.</summary>
    public float NextBirdChance { get; init; } = 0.85f;

    public int MaxBirds { get; init; } = 5;

    /// <summary>Tiles from one bird to the next.</summary>
    public float FormationOffset { get; init; } = 1f;
}

public sealed record ButterflyAnimationDefinition(DirectionalSprites DirectionalSprites) : MapLifeAnimationDefinitionBase(DirectionalSprites)
{
    /// <summary>Seconds until it begins to fade.</summary>
    public float Lifetime { get; init; } = 16f;

    /// <summary>Tiles around its home.</summary>
    public float SpawnRange { get; init; } = 0.8f;

    /// <summary>Tiles a second.</summary>
    public float FlutterSpeed { get; init; } = 0.55f;

    /// <summary>Degrees a second, at most half of it to each side.</summary>
    public float FlutterStrength { get; init; } = 900f;

    public float FlutterRandomness { get; init; } = 1.3f;

    /// <summary>Degrees a second that it turns home, for each degree that it is off.</summary>
    public float FlutterHoming { get; init; } = 0.9f;
}
