using System.Collections;

namespace Brambleholt.Core;

/// <summary>One change of scene: where to, what covers the screen meanwhile, and what is to be done behind it.</summary>
public abstract class SceneRequest
{
    private Func<bool>? _isSceneLoading;

    /// <summary>From 0 to 1: how far the request's own work has come.</summary>
    public float Progress { get; protected set; }

    public bool HasCompleted { get; private set; }

    public abstract string SceneName { get; }

    public abstract string LoaderSceneName { get; }

    /// <summary>The new scene has more to do than to be there: it stays covered until that is done.</summary>
    public void CoverWhile(Func<bool> isSceneLoading) => _isSceneLoading = isSceneLoading;

    /// <summary>Runs while the new scene is already alive, but still covered.</summary>
    public IEnumerator FinaliseRoutine()
    {
        while (_isSceneLoading?.Invoke() == true) yield return null;
    }

    /// <summary>The request's own work, done while no game scene is loaded.</summary>
    protected abstract IEnumerator LoadDuringSceneSwitch();

    public IEnumerator LoadRoutine()
    {
        try
        {
            yield return LoadDuringSceneSwitch();
        }
        finally
        {
            // Whatever went wrong, the way goes on.
            HasCompleted = true;
            Progress = 1f;
        }
    }
}
