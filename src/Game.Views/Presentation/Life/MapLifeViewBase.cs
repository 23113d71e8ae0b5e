/*
 * The common ground of the creature views. The plain base lets pool and manager handle them
 * without knowing their kind, and the generic one keeps the clock, the look and the animal that a
 * view was given. Derived views start in Initialize and end with Despawn, which just raises an
 * event; whoever listens takes the view away.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows one creature, and tells when it is gone.</summary>
public abstract class MapLifeViewBase : GridObjectBaseView, IObjectPoolElement
{
    public event Action<MapLifeAnimal>? MapLifeDespawnedEvent;

    /// <summary>It goes back to its pool.</summary>
    public abstract void Deinitialize();

    protected void RaiseDespawned(MapLifeAnimal animal) => MapLifeDespawnedEvent?.Invoke(animal);
}

public abstract class MapLifeViewBase<T, TAnimal> : MapLifeViewBase
    where T : MapLifeAnimationDefinitionBase
    where TAnimal : MapLifeAnimal
{
    /// <summary>Seconds: after a longer pause nobody has moved on for all of it.</summary>
    protected const double MaxDeltaTime = 300.0;

    protected static readonly GridSize OneTile = new(1, 1);

    protected Timing Timing { get; private set; } = null!;

    protected T AnimDef { get; private set; } = null!;

    protected TAnimal Animal { get; private set; } = null!;

    /// <summary>
    /// An override must call this first: UpdateSprites reads AnimDef, and the frame updates read
    /// Timing and Animal.
    /// </summary>
    public virtual MapLifeViewBase Initialize(Timing timing, T animationState, TAnimal animal)
    {
        (Timing, AnimDef, Animal) = (timing, animationState, animal);
        return this;
    }

    public virtual void Despawn() => RaiseDespawned(Animal);

    protected void UpdateSprites(float angle) => UpdateSprites(angle, RendererGroup!, fpsOffset: 0f);

    protected void UpdateSprites(float angle, GridObjectRendererGroup rendererGroup, float fpsOffset)
    {
        var side = AnimDef.DirectionalSprites.GetDirectionalSprite(angle);
        Show(rendererGroup.MainRenderer);
        // Shadows get the same side, sprite and speed, or they would drift apart from the body.
        foreach (var child in rendererGroup.ChildRenderers) Show(child);

        void Show(GridObjectRenderer renderer)
        {
            renderer.SpriteRenderer.FlipX = side.IsFlipped;
            renderer.AnimatedSprite!.FPSOffset = fpsOffset;
            renderer.AnimatedSprite.Play(side.AnimatedSpriteDefinition);
        }
    }
}
