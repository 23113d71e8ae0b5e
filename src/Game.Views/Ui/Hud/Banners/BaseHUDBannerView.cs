using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A banner that wants its turn.</summary>
/// <param name="Update">Fills it just before it is seen.</param>
/// <param name="Clicked">Where a tap leads.</param>
/// <param name="IsValid">Whether it is still worth showing when its turn has come.</param>
public sealed record HUDBannerRequest(BaseHUDBannerView Banner, Action? Update, Action? Clicked, Func<bool>? IsValid);

/// <summary>
/// Tells of something that has happened in the park: it slides in when its turn has come, stays for a moment, and leads there
/// at a tap. Each kind waits or shows once at a time.
/// </summary>
public abstract class BaseHUDBannerView : Component
{
    /// <summary>It slides in over what somebody may be about to touch: so long touches still reach that.</summary>
    private const float SecondsOfSurprise = 1f;

    private PopupManager? _popupManager;
    private int _timesScheduled;
    private HUDBannerRequest? _shown;
    private Routine? _showBannerRoutine;

    public event Action<HUDBannerRequest>? TryShowBannerEvent;

    public required Tweener ShowTweener { get; init; }

    /// <summary>Seconds, the sliding in included.</summary>
    public float ActiveTime { get; init; } = 4f;

    /// <summary>The highest goes first.</summary>
    public virtual int Priority => 1;

    public bool IsPlaying => _showBannerRoutine is { IsDone: false } || ShowTweener.IsPlaying;

    protected Fade Touch { get; } = new();

    protected virtual int MaxTimesScheduled => 1;

    protected virtual bool CanShowBanner => _timesScheduled < MaxTimesScheduled;

    private bool IsLeaving => ShowTweener is { IsPlaying: true, IsPlaybackReversed: true };

    public void ShowBanner(HUDBannerRequest request)
    {
        if (request.IsValid?.Invoke() == false)
        {
            _timesScheduled--;
            return;
        }

        Node.SetActive(true);
        request.Update?.Invoke();
        _showBannerRoutine = Run(ShowForAWhile(request));
    }

    /// <summary>For as long as anything of it is to be seen.</summary>
    public void OnBannerClicked()
    {
        if (_shown is not { } request) return;
        AudioManager.PlayClip(Clip.Click);
        HideBanner();
        _shown = null;
        request.Clicked?.Invoke();
    }

    /// <summary>At once, and as if nothing had been asked for.</summary>
    public void ResetView()
    {
        _showBannerRoutine?.Stop();
        _showBannerRoutine = null;
        ShowTweener.FinishedPlaying -= OnBannerHidden;
        ShowTweener.StopAndReset(resetToEnd: false);
        (_timesScheduled, _shown) = (0, null);
        Node.SetActive(false);
    }

    protected void Initialize(PopupManager popupManager)
    {
        _popupManager = popupManager;
        popupManager.PopupOpenedEvent += OnPopupOpened;
        Node.SetActive(false);
    }

    protected bool TryShowBanner(Action? update, Action? clicked, Func<bool>? isValid = null)
    {
        if (!CanShowBanner) return false;
        _timesScheduled++;
        TryShowBannerEvent?.Invoke(new HUDBannerRequest(this, update, clicked, isValid));
        return true;
    }

    protected void HideBanner()
    {
        _showBannerRoutine?.Stop();
        _showBannerRoutine = null;
        if (_shown is null || IsLeaving) return;
        ShowTweener.FinishedPlaying -= OnBannerHidden;
        ShowTweener.FinishedPlaying += OnBannerHidden;
        ShowTweener.PlayReverseFromEnd();
    }

    /// <summary>Whoever has opened this has seen what the banner tells of.</summary>
    protected abstract bool IsToldBy(PopupRequest request);

    protected override void OnDestroy()
    {
        if (_popupManager is not null) _popupManager.PopupOpenedEvent -= OnPopupOpened;
        ShowTweener.FinishedPlaying -= OnBannerHidden;
    }

    private IEnumerator ShowForAWhile(HUDBannerRequest request)
    {
        ShowTweener.PlayFromStart();
        AudioManager.PlayClip(Clip.Woosh, volumeScale: 0.5f);
        _shown = request;
        Touch.BlocksTouches = false;
        yield return Wait.Seconds(SecondsOfSurprise);
        Touch.BlocksTouches = true;
        yield return Wait.Seconds(ActiveTime - SecondsOfSurprise);
        HideBanner();
    }

    private void OnBannerHidden(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnBannerHidden;
        _shown = null;
        Node.SetActive(false);
        _timesScheduled--;
    }

    /// <summary>Beside an open window it could lead nowhere: unless that tells the same, it comes again afterwards.</summary>
    private void OnPopupOpened(PopupRequest request)
    {
        if (_shown is not { } interrupted || IsLeaving) return;
        HideBanner();
        _shown = null;
        if (IsToldBy(request)) return;
        _timesScheduled++;
        TryShowBannerEvent?.Invoke(interrupted);
    }
}
