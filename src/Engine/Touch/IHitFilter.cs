namespace Engine.Touch;

/// <summary>Says which part of the graphic beside it can be touched.</summary>
public interface IHitFilter
{
    /// <summary>A point of the world in which the graphic is drawn.</summary>
    bool IsHit(Vector2 world);
}
