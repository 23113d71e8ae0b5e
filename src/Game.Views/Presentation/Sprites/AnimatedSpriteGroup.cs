/*
 * Drives one AnimatedSpriteBase through a list of definitions. PlayNext picks a definition and a
 * number of runs for it; each full run that the sprite reports lowers that number, and at zero
 * PlayNext has its turn again.
 */
namespace Brambleholt.Presentation;

/// <summary>Gives several animations their turns at random, each for a few runs.</summary>
public sealed class AnimatedSpriteGroup : Component
{
    private IReadOnlyList<AnimatedSpriteDefinition> _definitions = [];
    private AnimatedSpriteDefinition? _current;
    private int _repeatCount;

    public required AnimatedSpriteBase AnimatedSprite { get; init; }

    public IReadOnlyList<AnimatedSpriteDefinition> Definitions
    {
        get => _definitions;
        set
        {
            _definitions = value;
            if (IsRunning) PlayNext();
        }
    }

    protected override void OnCreate() => AnimatedSprite.AnimationCompletedEvent += OnAnimationCompleted;

    protected override void OnStart() => PlayNext();

    protected override void OnDestroy() => AnimatedSprite.AnimationCompletedEvent -= OnAnimationCompleted;

    private void OnAnimationCompleted(bool partial)
    {
        // The way there of a there-and-back animation is told as partial and uses up no run; only
        // the return does.
        if (!partial && --_repeatCount <= 0) PlayNext();
    }

    private void PlayNext()
    {
        if (_definitions.Count == 0) return;
        _current = PickOther();
        _repeatCount = _current.GetRandomRepeatCount();
        // Rewinds first, since a new definition otherwise goes on at the relative position of the
        // old one.
        AnimatedSprite.Stop();
        AnimatedSprite.Play(_current);
    }

    /// <summary>Each as likely as any other, but not the same twice running.</summary>
    private AnimatedSpriteDefinition PickOther()
    {
        // The first entry is the answer when none differs from _current, as in a list of one.
        var (picked, candidates) = (_definitions[0], 0);
        // The n-th candidate replaces the pick with a chance of 1/n, so each of three ends up with
        // 1/3: the first by 1 * 1/2 * 2/3.
        for (var i = 0; i < _definitions.Count; i++)
            if (_definitions[i] != _current && Rng.Range(0, ++candidates) == 0) picked = _definitions[i];
        return picked;
    }
}
