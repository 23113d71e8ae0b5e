/*
 * Steps a splash through intro, loading, outro and finished, and announces each step. Build puts
 * the two motions into one animator and sets a callback at the end of each; StartIntroAnimation
 * and StartOutroAnimation play them, and the callbacks move the state on. Loading lasts until
 * someone else calls StartOutroAnimation, as nothing here ends it.
 */
namespace Brambleholt.Presentation;

/// <summary>Plays the splash: it comes in, waits for as long as there is something to load, and goes.</summary>
public sealed class SplashScreenAnimationView : Component
{
    private const string IntroAnimation = "IntroAnimation";
    private const string OutroAnimation = "OutroAnimation";

    public enum State
    {
        Intro = 0,
        Loading = 1,
        Outro = 2,
        Finished = 3,
    }

    public event Action<State>? LoadingStateChangedEvent;

    public required States SplashAnimator { get; init; }

    public State LoadingState
    {
        get;
        set
        {
            // Stored before the event goes out, so listeners that read the property see the new
            // state; setting the same value again is announced too.
            field = value;
            LoadingStateChangedEvent?.Invoke(value);
        }
    }

    /// <summary>The animation tells by itself when its two halves are over.</summary>
    public static SplashScreenAnimationView Build(Motion intro, Motion outro)
    {
        var animator = new States();
        // Made before the motions are added, since their callbacks are methods of this very view.
        var view = new SplashScreenAnimationView { SplashAnimator = animator };
        animator.Add("Still", new Motion(0f));
        animator.Add(IntroAnimation, intro.At(intro.Length, view.FinishedIntro));
        animator.Add(OutroAnimation, outro.At(outro.Length, view.FinishedOutro));
        return view;
    }

    public void StartIntroAnimation()
    {
        LoadingState = State.Intro;
        SplashAnimator.Play(IntroAnimation);
        AudioManager.PlayClipWithLowerMusicVolume(Clip.SplashScreen);
    }

    public void StartOutroAnimation()
    {
        LoadingState = State.Outro;
        SplashAnimator.Play(OutroAnimation);
    }

    public void FinishedIntro() => LoadingState = State.Loading;

    public void FinishedOutro() => LoadingState = State.Finished;
}
