using System.Collections;

namespace Brambleholt.Core;

/// <summary>
/// The only way from one scene to another. The static part takes a request and opens the scene that covers the screen;
/// the component in that scene then unloads the old scenes, lets the request work, and loads the new scene behind it.
/// </summary>
public abstract class Loader : Component
{
    /// <summary>The share of the bar that belongs to the request's own work; the rest is the new scene's.</summary>
    public const float SceneLoadingWeight = 0.4f;

    private const float HeldSceneProgress = 0.9f;
    private const int FramesToDraw = 2;

    private static readonly List<string> OldScenes = [];

    public static bool IsLoading { get; private set; }

    /// <summary>The request at work, and afterwards the last one: new scenes find their model in it.</summary>
    public static SceneRequest? LastSceneRequest { get; private set; }

    public static void LoadScene(SceneRequest? request)
    {
        if (IsLoading || request is null)
        {
            Log.Error(
                $"Requested scene '{request?.SceneName ?? "(data.SceneName is null)"}' "
                + $"while '{LastSceneRequest?.SceneName ?? "(_data.SceneName is null)"}' is being loaded.");
            return;
        }

        IsLoading = true;
        OldScenes.Clear();
        OldScenes.AddRange(Stage.Loaded.Select(scene => scene.Name));
        LastSceneRequest = request;
        Stage.Load(request.LoaderSceneName);
    }

    /// <summary>As if nothing had been loaded yet: for a program that starts its engine anew.</summary>
    public static void Reset()
    {
        IsLoading = false;
        LastSceneRequest = null;
    }

    protected override void OnStart() => Run(DoLoadingRoutine(LastSceneRequest!));

    protected virtual void OnStartIntro()
    {
    }

    protected virtual IEnumerator DoIntroAnimation()
    {
        yield break;
    }

    protected virtual void OnStartOutro()
    {
    }

    protected virtual void SetProgress(float normalisedProgress)
    {
    }

    protected virtual IEnumerator DoOutroAnimation()
    {
        yield break;
    }

    private IEnumerator DoLoadingRoutine(SceneRequest request)
    {
        SetProgress(0f);
        OnStartIntro();
        yield return DoIntroAnimation();

        App.IsCovered = true;
        for (var i = OldScenes.Count - 1; i >= 0; i--)
        {
            if (Stage.Find(OldScenes[i]) is null) Log.Error($"Tried to unload scene '{OldScenes[i]}', but it is invalid!");
            else yield return Stage.Unload(OldScenes[i]);
        }

        Run(request.LoadRoutine());
        while (!request.HasCompleted)
        {
            SetProgress(request.Progress * SceneLoadingWeight);
            yield return null;
        }

        var load = Stage.Load(request.SceneName);
        load.MayActivate = false;
        while (load.Progress < HeldSceneProgress)
        {
            SetProgress(SceneProgress(load));
            yield return null;
        }

        load.MayActivate = true;
        while (!load.IsDone)
        {
            SetProgress(SceneProgress(load));
            yield return null;
        }

        SetProgress(1f);
        Stage.Active = Stage.Find(request.SceneName);
        yield return request.FinaliseRoutine();

        // What was hidden is drawn before it is uncovered: the first time takes a while.
        App.IsCovered = false;
        yield return new WaitForFrames(FramesToDraw);
        OnStartOutro();
        yield return DoOutroAnimation();
        IsLoading = false;
        Stage.Unload(request.LoaderSceneName);
        // Everything of the old scene is garbage now, and nothing moves yet: the best moment to sweep.
        GC.Collect();
    }

    private static float SceneProgress(SceneLoad load) => load.Progress * (1f - SceneLoadingWeight) + SceneLoadingWeight;
}
