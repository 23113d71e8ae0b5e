using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Takes the back key: Escape on a keyboard.</summary>
public interface IBackButtonReceiver
{
    void OnBackButtonPressed();
}

/// <summary>A window that opens over everything: its animations, its focus, its sounds and its place in the pile.</summary>
public abstract class BasePopup : Component, IBackButtonReceiver
{
    public const int PopupSortingOrderFactor = 3;

    /// <summary>Who taps what a window covers all of a sudden needs so long to stop.</summary>
    private const double SecondsOfSurprise = 0.5;

    private string? _lastScreenName;
    private double _usableFrom;

    protected BasePopup(PopupShell shell)
    {
        Shell = shell;
        shell.Root.Add(this);
        shell.CloseButton.Clicked += OnCloseClicked;
    }

    /// <summary>An animation has ended: true after closing.</summary>
    public event Action<bool>? OpenCloseTweenerStoppedPlayingEvent;

    /// <summary>The window that it fills.</summary>
    public PopupShell Shell { get; }

    /// <summary>Where a guide points when the player has seen enough.</summary>
    public Box CloseButtonMaskTransform => Shell.CloseButton.Node.RequireBox();

    /// <summary>Screens that are narrower than the design follow their width, so that nothing is cut off.</summary>
    public IReadOnlyList<MatchWidthOrHeightOverrideSettings> MatchWidthOrHeightOverrideSettings { get; init; } = [new(1.7f, 0f)];

    public IReadOnlyList<DPTarget> DPTargets { get; init; } = [];

    /// <summary>It is the one that the player uses.</summary>
    public bool IsInFocus { get; private set; }

    public bool IsClosing { get; private set; }

    /// <summary>Open and done with its animation.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>Without an animation of its own, the opening runs backwards.</summary>
    public bool CanPlayCloseAnimation => CloseTweener is not null || OpenTweener is not null;

    protected Canvas Canvas => Shell.Canvas;

    private Tweener? OpenTweener => Shell.OpenTweener;

    private Tweener? CloseTweener => Shell.CloseTweener;

    public abstract string AnalyticsScreenName { get; }

    public abstract bool IsOpen { get; }

    public abstract void OnCloseClicked();

    public virtual void OnModalBackgroundClicked()
    {
        if (IsOpen) OnCloseClicked();
    }

    public virtual void OnBackButtonPressed()
    {
        if (IsOpen) OnCloseClicked();
    }

    public virtual void UpdateSortingOrder() => Canvas.SortingOrder = Node.SiblingIndex * PopupSortingOrderFactor;

    public void SetFocus(bool isInFocus)
    {
        if (IsInFocus == isInFocus) return;
        IsInFocus = isInFocus;
        OnFocusChanged();
    }

    public void SetAsLastSibling() => Node.SiblingIndex = int.MaxValue;

    public void PushScreenView()
    {
        if (AnalyticsScreenName == _lastScreenName) return;
        ScreenView.UpdateScreenView(_lastScreenName ?? "", AnalyticsScreenName);
        _lastScreenName = AnalyticsScreenName;
    }

    public void PopScreenView()
    {
        if (!string.IsNullOrEmpty(_lastScreenName)) ScreenView.PopScreenView(_lastScreenName);
        _lastScreenName = null;
    }

    /// <summary>Called once, before the first opening.</summary>
    protected void Initialize(Camera uiCamera)
    {
        Canvas.Camera = uiCamera;
        Node.SetActive(false);
        if (OpenTweener is not null) OpenTweener.FinishedPlaying += OnOpenTweenerFinished;
        if (CloseTweener is not null) CloseTweener.FinishedPlaying += OnCloseTweenerFinished;
        foreach (var target in DPTargets) target.SetSize(Canvas.ScaleFactor);
    }

    protected void OpenInternal()
    {
        IsClosing = false;
        _usableFrom = Touches.Current is { IsClicking: true } ? 0.0 : Clock.UnscaledTime + SecondsOfSurprise;
        // The second of two quick taps was meant for what the window covers, not for the button that comes up under the finger.
        Shell.SetUsable(OpenTweener is null);
        Node.SetActive(true);
        SetFocus(true);
        StopCloseAnimation();
        if (OpenTweener is null)
        {
            IsOpened = true;
        }
        else
        {
            OpenTweener.PlayFromStart();
            FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
        }

        AudioManager.PlayClip(Clip.PopupOpen);
        UpdateAspectRatio();
    }

    /// <summary>Answers whether it is closed already.</summary>
    protected bool CloseInternal(bool instant)
    {
        PopScreenView();
        IsOpened = false;
        SetFocus(false);
        if (instant || !CanPlayCloseAnimation)
        {
            StopCloseAnimation();
            IsClosing = false;
            return true;
        }

        IsClosing = true;
        Shell.SetUsable(false);
        if (CloseTweener is not null) CloseTweener.PlayFromStart();
        else OpenTweener!.PlayReverseFromEnd();
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
        return false;
    }

    protected virtual void OnPopupOpened() => IsOpened = true;

    protected virtual void OnPopupClosed()
    {
        Node.SetActive(false);
        IsClosing = false;
    }

    protected virtual void OnFocusChanged()
    {
    }

    protected override void OnBoxChanged()
    {
        if (IsOpened) UpdateAspectRatio();
    }

    protected override void OnDestroy()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
        PopScreenView();
    }

    private void StopCloseAnimation()
    {
        CloseTweener?.StopAndReset(resetToEnd: true);
        OpenTweener?.StopAndReset(resetToEnd: false);
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
    }

    private void OnOpenTweenerFinished(Tweener tweener)
    {
        if (!tweener.IsPlaybackReversed)
        {
            Run(FinishOpening());
            return;
        }

        OnPopupClosed();
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
        OpenCloseTweenerStoppedPlayingEvent?.Invoke(true);
    }

    private IEnumerator FinishOpening()
    {
        while (Clock.UnscaledTime < _usableFrom) yield return null;
        if (!IsOpen || IsClosing) yield break;
        Shell.SetUsable(true);
        OnPopupOpened();
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
        OpenCloseTweenerStoppedPlayingEvent?.Invoke(false);
    }

    private void OnCloseTweenerFinished(Tweener tweener)
    {
        OnPopupClosed();
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BasePopup);
        OpenCloseTweenerStoppedPlayingEvent?.Invoke(true);
    }

    /// <summary>A window that is too wide for a narrow screen follows its width instead of its height.</summary>
    private void UpdateAspectRatio()
    {
        if (MatchWidthOrHeightOverrideSettings.Count == 0) return;
        var aspect = (float)Display.Width / Display.Height;
        Shell.CanvasScaler.MatchWidthOrHeight = Ui.MatchWidthOrHeightOverrideSettings.Choose(MatchWidthOrHeightOverrideSettings, aspect, 1f);
        Shell.CanvasScaler.Apply();
    }
}
