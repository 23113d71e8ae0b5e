namespace Brambleholt.Presentation;

/// <summary>Keeps an animal busy: clip follows clip as its loop says, until another loop is wished for.</summary>
public sealed class AnimalAnimator
{
    private readonly FigurePlayer _player;
    private readonly AnimalAnimationDefinition _definition;
    private AnimalAnimationState? _state;
    private int _repeatsLeft;

    public AnimalAnimator(FigurePlayer player, AnimalAnimationDefinition definition)
    {
        (_player, _definition) = (player, definition);
        player.LoopPointReached += OnLoopPointReached;
    }

    public AnimalAnimationLoop? Loop { get; private set; }

    public void Play(AnimalAnimationLoop loop)
    {
        if (loop == Loop) return;
        (Loop, _state) = (loop, null);
        PlayNext();
    }

    /// <summary>What it does now.</summary>
    public AnimalAnimationState? State => _state;

    /// <summary>Joy comes at once and lasts for one clip; then the loop begins again.</summary>
    public void Cheer() => Play(AnimalAnimationState.Happy, 1);

    /// <summary>Interrupts the loop for so many clips.</summary>
    public void Play(AnimalAnimationState state, int repeats)
    {
        var clips = _definition.GetClipsForState(state);
        if (clips.Count == 0) return;
        (_state, _repeatsLeft) = (state, repeats);
        _player.Play(clips[Rng.Range(0, clips.Count)]);
    }

    private void OnLoopPointReached()
    {
        if (--_repeatsLeft <= 0) PlayNext();
    }

    private void PlayNext()
    {
        if (Loop is { } loop && _definition.GetAnimationSequenceOption(loop)?.ChooseNext(_state) is { } next) Play(next.AnimationState, next.GetRandomRepeatCount());
    }
}
