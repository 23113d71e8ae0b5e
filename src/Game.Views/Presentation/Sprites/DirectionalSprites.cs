namespace Brambleholt.Presentation;

/// <summary>What something looks like from one side; many sides are another one mirrored.</summary>
public sealed record DirectionalSprite(AnimatedSpriteDefinition AnimatedSpriteDefinition, bool IsFlipped = false);

/// <summary>The sides of something that walks, as equal shares of the circle; the first begins at angle 0.</summary>
public sealed class DirectionalSprites(params DirectionalSprite[] directionalSprites)
{
    public DirectionalSprite GetDirectionalSprite(float angle)
    {
        var share = Maths.Repeat(angle, 360f) / 360f;
        return directionalSprites[(int)(share * directionalSprites.Length) % directionalSprites.Length];
    }
}
