using System.Collections;

namespace Brambleholt.Core;

/// <summary>Passes one request of a scene on to the <see cref="Loader"/> as soon as that is free.</summary>
public abstract class SceneLoader : Component
{
    private Routine? _waitRoutine;
    private SceneRequest? _dataToLoad;

    public void LoadScene(SceneRequest request)
    {
        if (_waitRoutine is not null)
        {
            Log.Error(
                $"Requested scene \"{request?.SceneName ?? "(data.SceneName is null)"}\" "
                + $"while already waiting to load \"{_dataToLoad?.SceneName ?? "(_data.SceneName is null)"}\".");
            return;
        }

        _dataToLoad = request;
        _waitRoutine = Run(WaitForLoader(request));
    }

    /// <summary>The scene is about to be left: it takes no more touches.</summary>
    protected virtual void OnStartLoading()
    {
    }

    private IEnumerator WaitForLoader(SceneRequest request)
    {
        while (Loader.IsLoading) yield return null;
        OnStartLoading();
        Loader.LoadScene(request);
    }
}
