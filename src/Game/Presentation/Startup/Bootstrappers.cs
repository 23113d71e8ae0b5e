namespace Brambleholt.Presentation;

/// <summary>The first thing that runs: it asks for the title screen.</summary>
public sealed class FirstBootstrapper : Component
{
    protected override void OnStart()
    {
        MainThreadDispatcher.Initialize();
        Loader.LoadScene(new WelcomeSceneRequest());
    }
}

/// <summary>Hands the model to the title screen, or tells it that there is none.</summary>
public sealed class WelcomeBootstrapper : Component
{
    private Model? _model;

    public required AutoSaver AutoSaver { get; init; }

    public required WelcomeSceneLoader SceneLoader { get; init; }

    public required WelcomeView WelcomeView { get; init; }

    protected override void OnStart()
    {
        if (Loader.LastSceneRequest is not LoadModelSceneRequest request)
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }

        _model = request.Model;
        if (_model is not null) AutoSaver.Initialize(_model.StorageController);
        WelcomeView.Initialize(_model, SceneLoader);
    }

    protected override void OnPause(bool paused) => _model?.ApplicationPaused(paused);

    protected override void OnQuit() => _model?.ApplicationQuit();
}

/// <summary>From the title into the park: the title takes no more touches.</summary>
public sealed class WelcomeSceneLoader : SceneLoader
{
    public required MultiTouchInputModule EventSystem { get; init; }

    protected override void OnStartLoading() => EventSystem.Enabled = false;
}
