using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>
/// Nothing at all: no display, no signs, only the park. It can still be moved and zoomed; a tap or Escape brings everything back.
/// </summary>
public sealed class PhotoModePopup : Popup<PhotoModePopupRequest>
{
    public PhotoModePopup() : base(new PopupShell("PhotoModePopup", 0f, 0f)) => Shell.Window.SetActive(false);

    public override string AnalyticsScreenName => "screenshot_tool";

    protected override void OnPopupOpen(PopupRequest request) => Game.GameplayModeManager.SetActiveMode(GamePlayMode.PhotoMode);

    protected override void Release() => Game.GameplayModeManager.SetActiveModeIfCurrentWasMode(GamePlayMode.PhotoMode, GamePlayMode.Normal);
}
