/*
 * Shows one water animal for the length of a single animation: Initialize places it on its tile
 * and starts the sprite, and the sprite's completion event ends in Despawn, so the animation
 * itself is the timer.
 */
namespace Brambleholt.Presentation;

/// <summary>Plays once on its water, and is gone.</summary>
public sealed class AquaticAnimalView : MapLifeViewBase<AquaticAnimalAnimationDefinition, AquaticAnimal>
{
    private AnimatedSpriteBase Animation => RendererGroup!.MainRenderer.AnimatedSprite!;

    public override MapLifeViewBase Initialize(Timing timing, AquaticAnimalAnimationDefinition animationState, AquaticAnimal animal)
    {
        base.Initialize(timing, animationState, animal);
        UpdatePosition(animal.Index, OneTile);
        // It doesn't travel, so a random angle just decides which side is seen.
        UpdateSprites(Rng.Range(0f, 360f));
        return this;
    }

    public override void Deinitialize()
    {
    }

    protected override void OnCreate() => Animation.AnimationCompletedEvent += OnAnimationCompleted;

    protected override void OnDestroy() => Animation.AnimationCompletedEvent -= OnAnimationCompleted;

    private void OnAnimationCompleted(bool partial) => Despawn();
}
