namespace Brambleholt.Ui;

/// <summary>Asks the player when the server has another park than this one, or one from a newer game.</summary>
public sealed class CloudSaveResolver : Component
{
    private NimbalCloudStorage? _cloud;
    private PopupManager? _popupManager;

    public void Initialize(Model model)
    {
        if (model.Forever.Server is not { } server) return;
        (_cloud, _popupManager) = (server.CloudStorage, model.Game!.PopupManager);
        _cloud.ConflictResolutionCompleteEvent += OnConflictResolutionComplete;
        if (_cloud.LastResolutionResult != ConflictSolution.None) OnConflictResolutionComplete(_cloud.LastResolutionResult);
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
        else if (_cloud!.LastCloudGameState is { } remote && !_popupManager!.IsPopupRequested<CloudStorageConflictPopupRequest>())
        {
            _popupManager.RequestInActiveSequence(new CloudStorageConflictPopupRequest(remote.PlayerLevel, ServerDates.FromMilliseconds(remote.PushedTimeStampMillis)));
        }
    }
}
