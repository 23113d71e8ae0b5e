using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>A sound that comes and goes softly: the title's music, the wind over an island.</summary>
public class MusicAudioSource : Component
{
    public const float FadeTime = 3f;

    private const float DipTime = 0.1f;

    private Routine? _fadeRoutine;
    private float _volume;

    public enum State
    {
        Stopped = 0,
        FadeIn = 1,
        Playing = 2,
        FadeOut = 3,
        Waiting = 4,
    }

    public State CurrentState { get; protected set; }

    /// <summary>None as long as there is nothing to play.</summary>
    public virtual Source? AudioSource { get; init; }

    /// <summary>It is seldom heard, and made anew for the next time: until then its memory is free.</summary>
    public bool IsForgotten { get; init; }

    public void FadeIn(float duration = FadeTime)
    {
        if (CurrentState is not (State.FadeIn or State.Playing)) OnFadeIn(duration);
    }

    public void FadeOut(float duration = FadeTime, bool stopWaitRoutine = true)
    {
        if (CurrentState is not (State.Stopped or State.FadeOut)) OnFadeOut(duration, stopWaitRoutine);
    }

    /// <summary>Steps back to a volume for some seconds of the player's time.</summary>
    public virtual void SetVolume(float volume, float duration) => Dip(volume, duration, null);

    protected virtual void OnFadeIn(float duration) => StartFade(FadeInRoutine(duration));

    protected virtual void OnFadeOut(float duration, bool stopWaitRoutine) => StartFade(FadeOutRoutine(duration));

    protected void Dip(float volume, float duration, Action? afterwards)
    {
        if (CurrentState is State.Stopped or State.FadeOut)
        {
            _fadeRoutine?.Stop();
            CurrentState = State.Stopped;
            SetAudioSourceVolume(0f);
            return;
        }

        if (CurrentState == State.FadeIn) CurrentState = State.Playing;
        StartFade(DipRoutine(volume, duration, afterwards));
    }

    private void StartFade(IEnumerator routine)
    {
        _fadeRoutine?.Stop();
        _fadeRoutine = Run(routine);
    }

    private IEnumerator FadeInRoutine(float duration)
    {
        CurrentState = State.FadeIn;
        SetAudioSourceVolume(0f);
        if (AudioSource is { IsPlaying: false } source) source.Play();
        while (AudioSource?.Clip is { IsReady: false }) yield return null;
        yield return Ramp(0f, 1f, duration);
        CurrentState = State.Playing;
    }

    private IEnumerator FadeOutRoutine(float duration)
    {
        CurrentState = State.FadeOut;
        yield return Ramp(_volume, 0f, duration);
        AudioSource?.Stop();
        CurrentState = State.Stopped;
        if (IsForgotten) AudioSource?.Clip?.Forget();
    }

    private IEnumerator DipRoutine(float volume, float duration, Action? afterwards)
    {
        yield return Ramp(_volume, volume, DipTime);
        if (duration <= 0f) yield break;
        yield return Wait.RealSeconds(duration);
        yield return Ramp(volume, 1f, FadeTime);
        afterwards?.Invoke();
    }

    private IEnumerator Ramp(float from, float to, float duration)
    {
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            SetAudioSourceVolume(Maths.Lerp(from, to, elapsed / duration));
            yield return null;
        }

        SetAudioSourceVolume(to);
    }

    /// <summary>The cube is what an ear takes for an even way from silence to full.</summary>
    protected virtual float GetPerceivedVolume(float volume) => volume * volume * volume;

    private void SetAudioSourceVolume(float volume)
    {
        _volume = volume;
        if (AudioSource is not null) AudioSource.Volume = GetPerceivedVolume(volume);
    }
}
