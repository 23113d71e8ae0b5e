/*
 * Notes the time of a pause and, on return, measures the absence against the limit in the park's
 * properties. A long enough absence or an explicit request leads to TryRestart, which loads the
 * restart scene only while no critical process runs. A refused request stays noted and is tried
 * again at each change of the critical processes; a refused return from the background is not.
 */
namespace Brambleholt.Core;

/// <summary>After a long absence, and on request, the park is begun afresh: saved, left and opened again. Never in the middle of a purchase.</summary>
public sealed class SessionRestarter : Component
{
    private Model? _model;
    private SceneLoader? _sceneLoader;
    private DateTime? _pauseTime;
    private bool _restartRequested;

    public bool CanRestartSession => _model?.Game is { CriticalProcesses.HasCriticalProcess: false };

    public void Initialize(Model model, SceneLoader sceneLoader)
    {
        (_model, _sceneLoader) = (model, sceneLoader);
        model.Game!.CriticalProcesses.HasProcessChangedEvent += OnHasProcessChanged;
    }

    public void RequestSessionRestart()
    {
        _restartRequested = true;
        TryRestart();
    }

    protected override void OnPause(bool paused)
    {
        if (_model?.Game is not { } game) return;
        // Read before the next line overwrites it: on return the noted time is needed and cleared
        // at once.
        var pausedAt = _pauseTime;
        _pauseTime = paused ? AntiCheatDateTime.UtcNow : null;
        if (paused || pausedAt is null || !game.Properties.FeatureFlagProperties.SessionRestarterEnabled) return;
        if ((AntiCheatDateTime.UtcNow - pausedAt.Value).TotalSeconds > game.Properties.RestartAfterReturnFromBackgroundSeconds) TryRestart();
    }

    protected override void OnDestroy()
    {
        if (_model?.Game is { } game) game.CriticalProcesses.HasProcessChangedEvent -= OnHasProcessChanged;
    }

    private void OnHasProcessChanged()
    {
        if (_restartRequested) TryRestart();
    }

    private void TryRestart()
    {
        if (CanRestartSession) _sceneLoader!.LoadScene(new SessionRestartSceneRequest(_model));
    }
}
