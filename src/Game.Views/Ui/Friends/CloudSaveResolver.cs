namespace Brambleholt.Ui;

/// <summary>
/// Tells the server's copy whether anybody plays here. Whoever comes back to a park that he has played elsewhere since goes on with
/// that one; whoever has two is asked.
/// </summary>
public sealed class CloudSaveResolver : Component
{
    private NimbalCloudStorage? _cloud;
    private Model? _model;
    private SceneLoader? _sceneLoader;
    private PopupManager? _popupManager;
    private Pointer? _lastTouch;

    public void Initialize(Model model, SceneLoader sceneLoader)
    {
        if (model.Forever.Server is not { } server) return;
        (_cloud, _model, _sceneLoader, _popupManager) = (server.CloudStorage, model, sceneLoader, model.Game!.PopupManager);
        _lastTouch = Touches.Current?.LastPressed;
        _cloud.ConflictResolutionCompleteEvent += OnConflictResolutionComplete;
        OnConflictResolutionComplete(_cloud.LastResolutionResult);
    }

    protected override void OnFrame()
    {
        // A quick tap may begin and end between two frames.
        if (_cloud is null || Touches.Current is not { LastPressed: { } touch } touches || touches.Pointers.Count == 0 && touch == _lastTouch) return;
        _lastTouch = touch;
        if (_cloud.LastResolutionResult != ConflictSolution.PickCloud)
        {
            _cloud.SetPlayed();
            return;
        }

        // Not before: a park that nobody looks at needn't follow each step of another.
        _sceneLoader!.LoadScene(new SessionRestartSceneRequest(_model));
        Enabled = false;
    }

    protected override void OnDestroy()
    {
        if (_cloud is not null) _cloud.ConflictResolutionCompleteEvent -= OnConflictResolutionComplete;
    }

    private void OnConflictResolutionComplete(ConflictSolution result)
    {
        if (result == ConflictSolution.InvalidGameVersion)
        {
            _popupManager!.RequestSinglePopup(new GenericPopupRequest("cloudstorage_conflict_game_version")
                .SetTexts(Localization.Key("conflict_gameversion_title"), Localization.Key("conflict_gameversion_body")).SetGreenOkButton());
        }
        else if (result == ConflictSolution.AskPlayer && _cloud!.LastCloudGameState is { } remote && !_popupManager!.IsPopupRequested<CloudStorageConflictPopupRequest>())
        {
            _popupManager.RequestInActiveSequence(new CloudStorageConflictPopupRequest(remote.PlayerLevel, ServerDates.FromMilliseconds(remote.PushedTimeStampMillis)));
        }
    }
}
