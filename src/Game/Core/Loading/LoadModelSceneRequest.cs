using System.Collections;

namespace Brambleholt.Core;

/// <summary>
/// Brings up the model, or starts its park anew, while the splash is shown. Whatever goes wrong, the next scene comes: without
/// a model it says so and offers to try again.
/// </summary>
public abstract class LoadModelSceneRequest(Model? model) : SceneRequest
{
    private const int TotalProcesses = 2;

    private int _completedProcesses;

    public Model? Model { get; private set; } = model;

    public override string LoaderSceneName => "SplashOrvane";

    protected override IEnumerator LoadDuringSceneSwitch()
    {
        if (Model is { } running)
        {
            running.StorageController.Save(SaveContext.ModelReload);
            running.StopGame();
        }

        // A frame between the steps, so that the bar can be seen to move.
        yield return null;
        yield return Model?.Forever.Server?.CloudStorage.FollowPlayer();
        if (!Try(() => Model ??= new Model())) yield break;
        CompleteProcess();
        yield return null;
        if (Try(() => OnGameStarted(Model!.StartGame()))) CompleteProcess();
    }

    protected virtual void OnGameStarted(Game game)
    {
    }

    private void CompleteProcess() => Progress = ++_completedProcesses / (float)TotalProcesses;

    private bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception exception)
        {
            Model?.Release();
            Model = null;
            ExceptionReporter.ReportExceptionWithoutExit(exception);
            return false;
        }
    }
}

/// <summary>The start of the program, and the way back after a start that failed.</summary>
public sealed class WelcomeSceneRequest() : LoadModelSceneRequest(null)
{
    public override string SceneName => "Welcome";
}

/// <summary>Starts the park anew on the same model, and on the island that was open.</summary>
public sealed class SessionRestartSceneRequest(Model? oldModel) : LoadModelSceneRequest(oldModel)
{
    private readonly IslandId _currentIslandId = oldModel?.Game?.IslandsManager.CurrentIsland?.IslandId ?? IslandId.None;

    public override string SceneName => Model is null ? "Welcome" : "Game";

    protected override void OnGameStarted(Game game)
    {
        if (_currentIslandId != IslandId.None) game.IslandsManager.OpenIsland(_currentIslandId);
    }
}

/// <summary>From the title into the park.</summary>
public sealed class GameSceneRequest(Model model) : SceneRequest
{
    public Model Model => model;

    public override string SceneName => "Game";

    public override string LoaderSceneName => "Loading";

    protected override IEnumerator LoadDuringSceneSwitch()
    {
        yield break;
    }
}
