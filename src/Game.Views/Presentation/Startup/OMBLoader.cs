/*
 * Runs the loading screen: fades the cover in, shows progress and tips, and fades it out again, at
 * the times the base Loader chooses. When the scene request carries a park's model, OnStart also
 * gives its storage to the auto saver and its feature flags to the tips.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Covers the way from the title into the park, with a bar and something worth knowing.</summary>
public sealed class OMBLoader : Loader
{
    public required Fade CanvasGroup { get; init; }

    public required ProgressBar LoadingBar { get; init; }

    public required AutoSaver AutoSaver { get; init; }

    public required LoadingScreenTips LoadingScreenTips { get; init; }

    public float FadeDuration { get; init; } = 0.25f;

    public Curve FadeCurve { get; init; } = Curve.EaseInOut();

    protected override void OnStart()
    {
        base.OnStart();
        // Other kinds of request bring no park model, so saver and tips are left as they are.
        if (LastSceneRequest is not GameSceneRequest { Model: var model }) return;
        AutoSaver.Initialize(model.StorageController);
        LoadingScreenTips.Initialize(model.Game!.Properties.FeatureFlagProperties);
    }

    /// <summary>For a moment no other scene has the park.</summary>
    protected override void OnQuit() => (LastSceneRequest as GameSceneRequest)?.Model.ApplicationQuit();

    protected override IEnumerator DoIntroAnimation()
    {
        for (var time = 0f; time < FadeDuration;)
        {
            // Time moves on before the curve is read, so the last step reaches its end: with
            // frames of 0.1 seconds it is read at 0.4, 0.8 and 1.2.
            time += Clock.Delta;
            CanvasGroup.Opacity = FadeCurve.Evaluate(time / FadeDuration);
            yield return null;
        }
    }

    protected override IEnumerator DoOutroAnimation()
    {
        for (var time = 0f; time < FadeDuration;)
        {
            time += Clock.Delta;
            CanvasGroup.Opacity = 1f - FadeCurve.Evaluate(time / FadeDuration);
            yield return null;
        }
    }

    protected override void SetProgress(float normalisedProgress) => LoadingBar.SetProgress(normalisedProgress);
}
