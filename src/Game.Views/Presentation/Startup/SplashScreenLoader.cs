/*
 * Lets the base Loader wait for the splash: the start hooks set the animation going, and the two
 * coroutines yield frame by frame until its state has moved on.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Covers the start of the program, and every fresh start of a park, with the game's name.</summary>
public sealed class SplashScreenLoader : Loader
{
    public required SplashScreenAnimationView SplashScreenAnimationView { get; init; }

    public required ProgressBar Progressbar { get; init; }

    protected override void OnStartIntro() => SplashScreenAnimationView.StartIntroAnimation();

    protected override IEnumerator DoIntroAnimation()
    {
        while (SplashScreenAnimationView.LoadingState != SplashScreenAnimationView.State.Loading) yield return null;
    }

    protected override void OnStartOutro() => SplashScreenAnimationView.StartOutroAnimation();

    /// <summary>
    /// Waits while the state is Outro, so OnStartOutro must have set it before; in any other state
    /// this would end at once.
    /// </summary>
    protected override IEnumerator DoOutroAnimation()
    {
        while (SplashScreenAnimationView.LoadingState == SplashScreenAnimationView.State.Outro) yield return null;
    }

    protected override void SetProgress(float normalisedProgress) => Progressbar.SetProgress(normalisedProgress);
}
