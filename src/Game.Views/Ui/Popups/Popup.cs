namespace Brambleholt.Ui;

/// <summary>
/// A window that opens when its request's turn has come. One instance serves every request of its kind; it fills itself anew
/// each time.
/// </summary>
public abstract class Popup(PopupShell shell) : BasePopup(shell)
{
    private PopupManager? _popupManager;

    /// <summary>What it shows, until it has quite gone.</summary>
    public PopupRequest? Request { get; private set; }

    public override bool IsOpen => Request is not null;

    /// <summary>Shows something with depth: what lies above must come nearer.</summary>
    public virtual bool HasDepthOffset => false;

    protected PopupManager PopupManager => _popupManager ?? throw new InvalidOperationException($"{GetType().Name} has not been initialized.");

    /// <summary>Called once, when the window is made. Takes from the model what it will show.</summary>
    public virtual void Initialize(Model model, PopupViewModel popupViewModel)
    {
        _popupManager = model.Game!.PopupManager;
        Initialize(popupViewModel.UICamera);
    }

    /// <summary>For the view host: everybody else asks the queue.</summary>
    internal void Open(PopupRequest request)
    {
        Request = request;
        OpenInternal();
        OnPopupOpen(request);
    }

    /// <summary>For the view host: everybody else asks the queue.</summary>
    internal void Close(bool instant)
    {
        var isClosed = CloseInternal(instant);
        Release();
        OnPopupClose(instant);
        if (isClosed) OnPopupClosed();
    }

    /// <summary>Another request of the same kind.</summary>
    internal void Refresh(PopupRequest request)
    {
        Close(instant: true);
        Open(request);
    }

    public void SetDepth(float depth) => Canvas.PlaneDistance = depth;

    public void ClosePopup(bool instant)
    {
        if (Request is not null) PopupManager.ClosePopup(Request, instant);
    }

    public virtual void ClosePopup() => ClosePopup(!CanPlayCloseAnimation);

    public override void OnCloseClicked()
    {
        if (!IsOpen) return;
        AudioManager.PlayClip(Clip.PopupClose);
        ClosePopup(!CanPlayCloseAnimation);
    }

    public override void OnModalBackgroundClicked()
    {
        if (IsOpened && Request is { Dismissable: true }) OnCloseClicked();
    }

    public override void OnBackButtonPressed()
    {
        if (Request is { Dismissable: true }) OnCloseClicked();
    }

    /// <summary>For a bar below the park: whoever taps a building there wants just what it does at other times.</summary>
    protected bool LeaveFor(GridTile tapped)
    {
        if (tapped is not Building) return false;
        OnCloseClicked();
        tapped.OnPressed();
        return false;
    }

    /// <summary>Fills the window.</summary>
    protected abstract void OnPopupOpen(PopupRequest request);

    /// <summary>It begins to close.</summary>
    protected virtual void OnPopupClose(bool instant)
    {
    }

    /// <summary>
    /// The queue is done with a request that was shown, whoever closed it: now what it promised is paid. A window may close and open
    /// several times for one request, when others of its kind lie on it; this happens once.
    /// </summary>
    internal virtual void Settle(PopupRequest request)
    {
    }

    /// <summary>
    /// Lets go of all that it holds while it is open: what it listens to, a mode of play, something that is carried. Called when it
    /// begins to close, and when its scene ends while it is still to be seen.
    /// </summary>
    protected virtual void Release()
    {
    }

    protected override void OnPopupClosed()
    {
        Request = null;
        base.OnPopupClosed();
    }

    protected override void OnDestroy()
    {
        if (IsOpen) Release();
        Request = null;
        base.OnDestroy();
    }
}

/// <summary>A window for one kind of request. Its parts are its properties, and its constructor puts them into place.</summary>
public abstract class Popup<T>(PopupShell shell) : Popup(shell) where T : PopupRequest
{
    private Game? _game;

    /// <inheritdoc cref="Popup.Request"/>
    public new T Request => (T)base.Request!;

    /// <summary>The park that it is about, to the very end: a window may outlive it by a moment.</summary>
    protected Game Game => _game!;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game;
        Shell.Purse?.Initialize(Game, popupViewModel.HUDRegionUpdater);
    }

    internal sealed override void Settle(PopupRequest request) => Settle((T)request);

    /// <inheritdoc cref="Popup.Settle"/>
    protected virtual void Settle(T request)
    {
    }
}
