namespace Brambleholt.Data;

/// <summary>
/// Tells the player that the park can't be saved: once, and not again at every attempt. The game goes on. It also tells why a
/// park begins anew, or is as it was some time ago, when its newest file can't be read.
/// </summary>
public sealed class StorageWarningHandler : IReleasable
{
    private readonly PopupManager _popupManager;
    private readonly StorageController _storageController;
    private bool _hasShownPopupThisSession;

    public StorageWarningHandler(PopupManager popupManager, StorageController storageController)
    {
        (_popupManager, _storageController) = (popupManager, storageController);
        storageController.SaveFailedEvent += OnSaveFailed;
        if (storageController.HasLostPark)
            popupManager.RequestSinglePopup(GenericPopupRequest.LostParkPopup(storageController.Folder, storageController.ForgetLostPark));
        else if (storageController.HasOlderPark)
            popupManager.RequestSinglePopup(GenericPopupRequest.OlderParkPopup(storageController.ForgetOlderPark));
        // An earlier game of the same run may have failed to save.
        TryShowStorageWarningPopup(storageController.StorageWarning);
    }

    public void Release() => _storageController.SaveFailedEvent -= OnSaveFailed;

    private void OnSaveFailed(SaveContext saveContext) => TryShowStorageWarningPopup(_storageController.StorageWarning);

    private void TryShowStorageWarningPopup(StorageWarning storageWarning)
    {
        if (storageWarning == StorageWarning.None || _hasShownPopupThisSession) return;
        _hasShownPopupThisSession = true;
        _popupManager.RequestSinglePopup(GenericPopupRequest.StorageWarningPopup(storageWarning == StorageWarning.DiskFull));
    }
}
