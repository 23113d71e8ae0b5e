/*
 * Keeps one shade for all popups that ask for it. Show moves it right below the newest and fades
 * it in; Hide passes it to the next one, or fades it out when none is left, and OnTweenerFinished
 * then switches the node off. Initialize must come first, as it hooks up that last step.
 */
namespace Brambleholt.Ui;

/// <summary>Darkens everything below the newest popup that wants it. A tap on it is a tap beside that popup.</summary>
public sealed class ModalBackground : Component
{
    /// <summary>The newest first.</summary>
    private readonly List<BasePopup> _requests = [];

    public required Canvas Canvas { get; init; }

    public required Tweener ShowTweener { get; init; }

    public BasePopup? CurrentPopup => _requests.FirstOrDefault();

    public void Initialize(Camera uiCamera)
    {
        Canvas.Camera = uiCamera;
        Node.SetActive(false);
        ShowTweener.FinishedPlaying += OnTweenerFinished;
    }

    public void Show(BasePopup popup)
    {
        _requests.Remove(popup);
        _requests.Insert(0, popup);
        UpdateOverlay();
        // While it fades out the node is still active, so without this check a popup opened just
        // then would lose its shade.
        var isFadingOut = ShowTweener is { IsPlaying: true, IsPlaybackReversed: true };
        if (Node.ActiveInTree && !isFadingOut) return;
        Node.SetActive(true);
        ShowTweener.PlayFromStart();
    }

    public void Hide(BasePopup popup)
    {
        _requests.Remove(popup);
        UpdateOverlay();
        if (Node.ActiveInTree && _requests.Count == 0) ShowTweener.PlayReverseFromEnd();
    }

    public void OnBackgroundClicked()
    {
        if (CurrentPopup is { Shell.HasSettled: true } popup) popup.OnModalBackgroundClicked();
    }

    public void UpdateSortingOrder() => Canvas.SortingOrder = Node.SiblingIndex * BasePopup.PopupSortingOrderFactor;

    public void SetDepth(float depth) => Canvas.PlaneDistance = depth;

    private void UpdateOverlay()
    {
        if (CurrentPopup is not { } popup) return;
        // First the shade goes to the end, then the popup, which so lands directly above it.
        Node.SiblingIndex = int.MaxValue;
        popup.SetAsLastSibling();
    }

    private void OnTweenerFinished(Tweener tweener)
    {
        if (tweener.IsPlaybackReversed) Node.SetActive(false);
    }
}
