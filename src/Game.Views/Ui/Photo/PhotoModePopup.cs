using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>
/// Nothing but a shutter: no display, no signs, only the park. It can still be moved and zoomed, and the shutter or the space bar keeps
/// what it shows; a tap elsewhere or Escape brings everything back.
/// </summary>
public sealed class PhotoModePopup : Popup<PhotoModePopupRequest>
{
    private const float HintSeconds = 4f;

    private readonly Node _hint;

    public PhotoModePopup() : base(new PopupShell("PhotoModePopup", 0f, 0f))
    {
        Shell.Window.SetActive(false);
        _hint = new Node("Hint", Kit.Panel("pill"))
        {
            new Node("Text", Kit.Text("photo_hint", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Filling(24f, 6f, 24f, 6f),
        };
        Shutter = Kit.SignButton("Shutter", ButtonStyleType.EditButton, "camera", 96f);
        Shutter.Clicked += static () => Input.Press(Key.TakePicture);
        Shell.Root.With(Shutter.Node.At(TextAnchor.LowerCenter, 0f, 24f), _hint.Sized(420f, 52f).At(TextAnchor.LowerCenter, 0f, 134f));
    }

    public OMBButton Shutter { get; }

    public override string AnalyticsScreenName => "screenshot_tool";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.GameplayModeManager.SetActiveMode(GamePlayMode.PhotoMode);
        Run(ShowHint());
    }

    /// <summary>Nobody writes here: a space is a press on the shutter.</summary>
    protected override void OnFrame()
    {
        while (IsOpen && Input.TryTakeText(out var typed))
            if (typed == " ") Input.Press(Key.TakePicture);
    }

    protected override void Release() => Game.GameplayModeManager.SetActiveModeIfCurrentWasMode(GamePlayMode.PhotoMode, GamePlayMode.Normal);

    private IEnumerator ShowHint()
    {
        _hint.SetActive(true);
        yield return Wait.Seconds(HintSeconds);
        _hint.SetActive(false);
    }
}
