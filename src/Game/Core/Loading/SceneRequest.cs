using System.Collections;

namespace Brambleholt.Core;

/// <summary>One change of scene: where to, what covers the screen meanwhile, and what is to be done behind it.</summary>
public abstract class SceneRequest
{
    /// <summary>From 0 to 1: how far the request's own work has come.</summary>
    public float Progress { get; protected set; }

    public bool HasCompleted { get; private set; }

    public abstract string SceneName { get; }

    public abstract string LoaderSceneName { get; }

    /// <summary>Runs while the new scene is already alive, but still covered.</summary>
    public virtual IEnumerator FinaliseRoutine()
    {
        yield break;
    }

    /// <summary>The request's own work, done while no game scene is loaded.</summary>
    protected abstract IEnumerator LoadDuringSceneSwitch();

    public IEnumerator LoadRoutine()
    {
        yield return LoadDuringSceneSwitch();
        HasCompleted = true;
        Progress = 1f;
    }
}
