namespace Brambleholt.Ui;

/// <summary>
/// Shows what the queue of popups says is open. It makes a window when it is first needed and keeps it; their order below it
/// is the order in which they lie on each other.
/// </summary>
public sealed class PopupManagerView : Component
{
    private const float StartDepth = 100f;
    private const float DepthFactor = 25f;
    private const double SecondsBetweenLooks = 0.25;

    /// <summary>By what builds them: two kinds of request may share one.</summary>
    private readonly Dictionary<Func<Node, Popup>, Popup> _popups = [];
    private readonly List<PopupRequest> _openedPopupRequests = [];
    private Model? _model;
    private PopupViewModel? _popupViewModel;
    private double _nextLook;

    public event Action<Popup>? PopupShownEvent;

    public event Action<Popup>? PopupHiddenEvent;

    /// <summary>How the window for each kind of request is built, below a parent.</summary>
    public required IReadOnlyDictionary<Type, Func<Node, Popup>> PopupTemplates { get; init; }

    public required ModalBackground ModalBackground { get; init; }

    public PopupManager? PopupManager { get; private set; }

    public bool IsShowingPopup => _openedPopupRequests.Count > 0;

    public Popup? TopPopup => _openedPopupRequests.Count > 0 ? GetPopup(_openedPopupRequests[^1]) : null;

    private Popup? PreviousPopup =>
        PopupManager?.PreviousPopupRequest is { } request && PopupTemplates.TryGetValue(request.GetType(), out var build) ? _popups.GetValueOrDefault(build) : null;

    private HUDRegionUpdater? HUDRegionUpdater => _popupViewModel!.HUDRegionUpdater;

    public void Initialize(PopupManager popupManager, Model model, PopupViewModel popupViewModel)
    {
        (PopupManager, _model, _popupViewModel) = (popupManager, model, popupViewModel);
        ModalBackground.Initialize(popupViewModel.UICamera);
        popupManager.CurrentPopupChangedEvent += OnCurrentPopupChanged;
        popupManager.PopupOpenedEvent += OnPopupOpened;
        popupManager.PopupClosedEvent += OnPopupClosed;
        // What was opened before there was anything to see appears now.
        foreach (var request in popupManager.OpenedPopupRequests.ToArray()) OnCurrentPopupChanged(request);
    }

    public T? GetPopup<T>() where T : Popup => _popups.Values.OfType<T>().FirstOrDefault();

    public Popup? GetPopup(PopupRequest request)
    {
        if (!PopupTemplates.TryGetValue(request.GetType(), out var build))
        {
            Log.Error($"No popup answers to {request.GetType().Name}");
            return null;
        }

        if (_popups.TryGetValue(build, out var known)) return known;
        var popup = build(Node);
        popup.Initialize(_model!, _popupViewModel!);
        _popups.Add(build, popup);
        return popup;
    }

    /// <summary>Time passes while the player reads.</summary>
    protected override void OnFrame()
    {
        if (TopPopup is not { IsOpened: true } || Clock.UnscaledTime < _nextLook) return;
        _nextLook = Clock.UnscaledTime + SecondsBetweenLooks;
        PopupManager?.CloseOutdated();
    }

    protected override void OnDestroy()
    {
        if (PopupManager is null) return;
        PopupManager.CurrentPopupChangedEvent -= OnCurrentPopupChanged;
        PopupManager.PopupOpenedEvent -= OnPopupOpened;
        PopupManager.PopupClosedEvent -= OnPopupClosed;
        PopupManager.ClearAllPopups();
        PopupManager = null;
    }

    private void OnCurrentPopupChanged(PopupRequest request)
    {
        if (GetPopup(request) is not { } popup) return;
        var isMerelyFocused = popup.Request == request && !popup.IsClosing;
        if (!_openedPopupRequests.Contains(request)) Register(request);
        // It may have made room for another of its kind, which has gone.
        if (!isMerelyFocused && request.ShowModalBackground) ModalBackground.Show(popup);
        popup.SetAsLastSibling();
        // What is still closing stays on top until it has gone.
        if (PreviousPopup is { IsClosing: true } closing) closing.SetAsLastSibling();
        ModalBackground.UpdateSortingOrder();
        foreach (var other in _popups.Values) other.UpdateSortingOrder();

        if (!isMerelyFocused)
        {
            if (popup.IsOpen) popup.Refresh(request);
            else popup.Open(request);
            popup.PushScreenView();
            PopupShownEvent?.Invoke(popup);
        }

        UpdatePopupDepth();
    }

    private void Register(PopupRequest request)
    {
        HUDRegionUpdater?.RequestHide(request.HiddenHudRegion, request.FastDisappear);
        _openedPopupRequests.Add(request);
    }

    private void OnPopupOpened(PopupRequest request) => TopPopup?.SetFocus(false);

    private void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (!_openedPopupRequests.Remove(request) || GetPopup(request) is not { } popup) return;
        HUDRegionUpdater?.RequestShow(request.HiddenHudRegion);
        // Another of its kind may have closed their window already.
        if (!popup.IsOpen && request.IsValid)
        {
            popup.Settle(request);
            return;
        }

        if (request.ShowModalBackground) ModalBackground.Hide(popup);
        if (popup.IsOpen) popup.Close(instant);
        popup.Settle(request);
        TopPopup?.SetFocus(true);
        PopupHiddenEvent?.Invoke(popup);
    }

    /// <summary>Windows that show things with depth need room in front of them.</summary>
    private void UpdatePopupDepth()
    {
        var depth = StartDepth;
        ModalBackground.SetDepth(depth);
        foreach (var child in Node.Children)
        {
            if (child.Get<Popup>() is not { IsOpen: true } popup) continue;
            popup.SetDepth(depth);
            if (popup.HasDepthOffset) depth -= DepthFactor;
            if (ModalBackground.CurrentPopup == popup) ModalBackground.SetDepth(depth);
        }

        if (depth < 0f) Log.Error("PopupManagerView: Depth is negative. This should not happen.");
    }
}
