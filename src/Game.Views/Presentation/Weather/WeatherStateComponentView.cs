namespace Brambleholt.Presentation;

/// <summary>One part of a weather, as the drops or the dimmer light of rain: it fades in and out.</summary>
public sealed class WeatherStateComponentView : Component
{
    public required Tweener FadeTweener { get; init; }

    public float AnimationTime => FadeTweener.AnimationTime;

    /// <param name="offset">Seconds of the fade that are over already.</param>
    public void FadeIn(float offset)
    {
        FadeTweener.StopAndReset(resetToEnd: false);
        FadeTweener.PlayWithOffset(offset);
    }

    public void FadeOut(float offset)
    {
        FadeTweener.StopAndReset(resetToEnd: false);
        FadeTweener.PlayReverseWithOffset(offset);
    }

    public void Show() => FadeTweener.StopAndReset(resetToEnd: true);

    public void Hide() => FadeTweener.StopAndReset(resetToEnd: false);
}
