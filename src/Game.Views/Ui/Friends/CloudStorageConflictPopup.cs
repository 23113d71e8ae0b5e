/*
 * Lets the player choose between the park on this device and the one on the server, showing level
 * and date of each. Either choice passes through Ask, which wants a second confirmation, and then
 * runs KeepLocal or LoadRemote. Keeping goes on with the running game and saves it; loading
 * downloads the other park and restarts the session with it. Initialize must come before opening,
 * since it stores the cloud storage that the dates and both outcomes rely on.
 */
namespace Brambleholt.Ui;

/// <summary>Two parks, and only one can stay: the one here, or the one from the server. Nothing is decided by a single tap.</summary>
public sealed class CloudStorageConflictPopup : Popup<CloudStorageConflictPopupRequest>
{
    private readonly (OMBText Level, OMBText Date) _local;
    private readonly (OMBText Level, OMBText Date) _remote;
    private NimbalCloudStorage? _cloud;
    private SceneLoader? _sceneLoader;
    private Model? _model;

    public CloudStorageConflictPopup() : base(new PopupShell("CloudStorageConflictPopup", 820f, 0f, "two_parks"))
    {
        var (local, remote) = (BuildSide("Local", "computer", "keep_this_park"), BuildSide("Remote", "cloud", "load_that_park"));
        (_local, _remote) = ((local.Level, local.Date), (remote.Level, remote.Date));
        Shell.FitHeight(
            16f,
            new Node("Text", Kit.Text("conflict_description", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).Fixed(700f, 70f),
            Kit.Row("Sides", 24f, local.Node, remote.Node));
        // Without a close button the popup offers the two parks and no way round the choice.
        Shell.CloseButton.Node.SetActive(false);
        // The level of the chosen side goes first and the other second; the two handlers mirror
        // each other, and Ask depends on that order.
        local.Button.Clicked += () => Ask(Game.GameState.Level, Request.RemoteLevel, "conflict.keep_local_warning", KeepLocal);
        remote.Button.Clicked += () => Ask(Request.RemoteLevel, Game.GameState.Level, "conflict.load_remote_warning", LoadRemote);
    }

    public override string AnalyticsScreenName => "cloud_storage_conflict";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        (_model, _cloud, _sceneLoader) = (model, model.Forever.Server!.CloudStorage, popupViewModel.SceneLoader);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Fill(_local, Game.GameState.Level, _cloud!.UTCTimeToCompare);
        Fill(_remote, Request.RemoteLevel, Request.RemoteUTCTime);
    }

    private static (Node Node, OMBText Level, OMBText Date, OMBButton Button) BuildSide(string name, string sign, string buttonKey)
    {
        var (level, date) = (
            Kit.Text(FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18));
        var button = Kit.Button(name, ButtonStyleType.RectangleRoundedGreen, buttonKey, FontSize.Size22);
        var side = new Node(name, Kit.Panel("card/plain"))
        {
            new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Sized(110f, 110f).At(TextAnchor.UpperCenter, 0f, -16f),
            new Node("Level", level).AlongTop(44f, 130f, 12f, 12f),
            new Node("Date", date).AlongTop(34f, 174f, 12f, 12f),
            button.Node.Sized(290f, 72f).At(TextAnchor.LowerCenter, 0f, 16f),
        }.Fixed(330f, 310f);
        return (side, level, date, button);
    }

    private static void Fill((OMBText Level, OMBText Date) side, int level, DateTime time)
    {
        side.Level.LocalizedString = Localization.Format(Localization.Key("level_x"), Localization.Integer(level));
        // The times arrive in UTC and are turned into the player's own time zone just for display.
        side.Date.LocalizedString = Localization.Date(time.ToLocalTime(), DateFormatting.DateHourMinute);
    }

    private void Ask(int chosen, int other, string warningKey, Action then)
    {
        // The extra warning appears when the chosen park has the lower level. Choosing level 5
        // over level 12 warns with both numbers; 12 over 5, or equal levels, gives null and leaves
        // the plain question.
        var warning = chosen < other ? Localization.Format(Localization.Key(warningKey), Localization.Integer(chosen), Localization.Integer(other)) : null;
        PopupManager.RequestInSequence(Request.ParentPopupSequence, new GenericPopupRequest("cloudstorage_conflict_confirm")
            .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("conflict.warning"), warning: warning)
            .SetRedCancelButton()
            .SetGreenOkButton(then)
            .SetDismissable(false));
    }

    /// <summary>
    /// The running game stays loaded, so no scene change is needed: the conflict is declared
    /// settled, the popup closes and the park is saved.
    /// </summary>
    private void KeepLocal()
    {
        _cloud!.ConflictResolved();
        ClosePopup();
        _model!.StorageController.Save(SaveContext.CloudLoaded);
    }

    private void LoadRemote()
    {
        // Kept in a variable because the failure callback has to remove exactly this request. It
        // has no button and can't be dismissed, so it stays until the download answers.
        var loading = new GenericPopupRequest("cloudstorage_conflict_loading_cloudsave")
            .SetTexts(Localization.Literal(""), Localization.Key("download_in_progress"))
            .SetDismissable(false);
        PopupManager.RequestInSequence(Request.ParentPopupSequence, loading);
        _cloud!.LoadLastCloudSaveGame(
            () =>
            {
                // The conflict is settled only once the download has succeeded. If it were done
                // earlier, a failed download would leave the conflict marked as resolved without
                // the chosen park.
                _cloud.ConflictResolved();
                PopupManager.CloseAllPopups(instant: true);
                _sceneLoader!.LoadScene(new SessionRestartSceneRequest(_model));
            },
            canRetry =>
            {
                // The waiting popup goes first, since nothing on it would let the player get past
                // it to the error.
                PopupManager.RemovePopupRequest(loading, instant: true);
                var failure = new GenericPopupRequest("cloudstorage_conflict_error").SetTexts(Localization.Key("oops_exclamation"), Localization.Key("cloud_save_error"));
                // Trying again starts this method anew, with a fresh waiting popup. When a retry
                // is pointless the error has just an OK button, and the conflict is still
                // unsettled.
                PopupManager.RequestInSequence(Request.ParentPopupSequence, canRetry
                    ? failure.SetGreenButton(new ButtonSettings(Localization.Key("try_again"), LoadRemote)).SetRedCancelButton()
                    : failure.SetGreenOkButton());
            });
    }
}
