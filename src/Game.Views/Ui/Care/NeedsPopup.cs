using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>
/// The bar below the island while the player cares for many at once. He drags supplies out of it, and everybody whom they pass
/// takes what he needs.
/// </summary>
public abstract class NeedsPopup<T> : Popup<T> where T : NeedsPopupRequest
{
    private const float CloseSide = 80f;
    private const float OrdersSide = 68f;

    /// <summary>In pixels: less than a tile is wide.</summary>
    private const float LongestStep = 20f;

    private readonly GamePlayMode _mode;
    private readonly IReadOnlyList<NeedButton> _needsButtons;
    private readonly NeedButton _draggableNeedButton = new(CurrencyType.Unknown);
    private readonly NeedsTabsView _tabs;

    /// <summary>To what is on its way. There once somebody takes orders.</summary>
    private readonly OMBButton _orders = Kit.SignButton("Orders", ButtonStyleType.EditButton, "list", OrdersSide);

    /// <summary>Nothing else is touched while something is dragged.</summary>
    private readonly Node _catcher = new Node("Catcher", new GraphicRaycastTarget()).Filling();
    private NeedButton? _dragged;
    private IGridObject? _lastPassed;
    private Vector2 _finger;

    protected NeedsPopup(string name, GamePlayMode mode, params CurrencyType[] supplies) : base(PopupShell.Bar(name, 820f, 148f))
    {
        _mode = mode;
        _tabs = new NeedsTabsView(mode);
        _needsButtons = [.. supplies.Select(supply => new NeedButton(supply))];
        var close = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", CloseSide);
        close.Clicked += OnCloseClicked;
        _orders.Clicked += OnOrdersClicked;
        Shell.Content.With(
            _tabs.Node.Sized(220f, CloseSide).At(TextAnchor.MiddleLeft, -6f).AtReadingSide(),
            Kit.Row("Needs", 16f, [.. _needsButtons.Select(button => button.Node)]).Sized(360f, NeedButton.Side).At(TextAnchor.MiddleCenter, 34f, 4f).AtReadingSide(),
            _orders.Node.At(TextAnchor.MiddleRight, -CloseSide - 8f).AtReadingSide(),
            close.Node.At(TextAnchor.MiddleRight).AtReadingSide());
        _draggableNeedButton.Node.Add(new Fade { BlocksTouches = false });
        Shell.Root.Add(_catcher);
        Shell.Root.Add(_draggableNeedButton.Node.Sized(NeedButton.Side, NeedButton.Side));
        _catcher.SiblingIndex = 0;
        ShowDragged(null);
    }

    /// <summary>Somebody whom the finger has passed wanted more than there was.</summary>
    protected bool RanShort { get; set; }

    /// <summary>What the ribbon tells to do.</summary>
    protected abstract ILocalizedString Hint { get; }

    /// <summary>It cares for paths, not for buildings.</summary>
    protected virtual bool ServesRoads => false;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _tabs.Initialize(Game);
        foreach (var button in _needsButtons)
        {
            button.DraggingChangedEvent += OnDraggingChanged;
            button.DragEvent += OnDrag;
            button.TapEvent += OnTap;
        }
    }

    /// <summary>What a tutorial's finger begins at.</summary>
    public Box? GetNeedsButtonMaskTransform(CurrencyType currencyType) => _needsButtons.FirstOrDefault(button => button.CurrencyType == currencyType)?.MaskTransform;

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Hint;
        Game.GameplayModeManager.SetActiveMode(_mode);
        Game.GameplayModeManager.TileChosen = OnTileTapped;
        foreach (var button in _needsButtons) button.Initialize(Game.GameState, Game.Properties.BuildingPropertiesList.FindSupplyUnlockLevel(button.CurrencyType) ?? 0);
        foreach (var (i, button) in _needsButtons.OrderBy(button => button.UnlockLevel).Index().ToArray()) button.Node.SiblingIndex = i;
        _tabs.UpdateVisuals();
        _orders.Node.SetActive(Game.IslandsManager.FindBuildings<OrderCenterBuilding>(static centre => centre.IsActiveAndOnIsland).Any());
    }

    protected override void Release()
    {
        Game.GameplayModeManager.SetActiveModeIfCurrentWasMode(_mode, GamePlayMode.Normal);
        foreach (var button in _needsButtons) button.Release();
        ShowDragged(null);
    }

    /// <summary>A window that opens meanwhile, as about what has run out, ends the drag.</summary>
    protected override void OnFocusChanged()
    {
        if (IsInFocus) return;
        ShowDragged(null);
        RanShort = false;
    }

    /// <summary>Gives it what it needs, if it needs any.</summary>
    protected abstract void Serve(IGridObject passed, CurrencyType supply, long available);

    /// <summary>A little may be too little: whoever taps wants to know where there is more.</summary>
    protected virtual PopupRequest? TellSource(CurrencyType supply) => MoreCurrency.GetRequest(Game, supply);

    private void OnTap(NeedButton button) => PopupManager.RequestInSequence(Request.ParentPopupSequence, TellSource(button.CurrencyType));

    private bool OnTileTapped(GridTile tapped)
    {
        if (ServesRoads && tapped is Road) Serve(tapped, _needsButtons[0].CurrencyType, _needsButtons[0].Amount);
        return LeaveFor(tapped);
    }

    /// <summary>The bar waits below: whoever has looked goes on.</summary>
    private void OnOrdersClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new OrderOverviewPopupRequest());

    private void OnDraggingChanged(NeedButton button, Pointer pointer, bool isDragging)
    {
        ShowDragged(isDragging ? button : null);
        _finger = pointer.Position;
        // Not in the middle of it: others may still get theirs.
        if (!isDragging && RanShort) OnTap(button);
        RanShort = false;
    }

    /// <summary>A quick finger jumps from frame to frame: whoever is between is served, too.</summary>
    private void OnDrag(NeedButton button, Pointer pointer)
    {
        var way = pointer.Position - _finger;
        var steps = (int)(way.Length() / LongestStep) + 1;
        for (var i = 1; i <= steps && button == _dragged; i++) Pass(button, _finger + way * i / steps);
        _finger = pointer.Position;
    }

    private void Pass(NeedButton button, Vector2 screen)
    {
        var finger = new Vector3(Canvas.Camera!.ScreenToWorld(screen), _draggableNeedButton.Node.Position.Z);
        _draggableNeedButton.Node.Position = finger;
        var inBar = Shell.Window.ToLocal(finger);
        if (Shell.Window.RequireBox().Rect.Contains(new Vector2(inBar.X, inBar.Y)) || FindPassed(screen) is not { } passed || passed == _lastPassed) return;
        _lastPassed = passed;
        Serve(passed, button.CurrencyType, button.Amount);
        if (_dragged is not null) _draggableNeedButton.SetDraggingData(button.CurrencyType, button.Amount);
    }

    /// <summary>Whether or not the island takes touches just now. Paths are found by the ground: they have no height.</summary>
    private IGridObject? FindPassed(Vector2 screen)
    {
        if (!ServesRoads) return Picker.PickWorld(screen, IslandInput.GridObjectsLayer).Node?.GetAbove<GridTileView>()?.GridObject;
        return Picker.WorldCamera is { Alive: true } camera
            ? Game.IslandsManager.CurrentIsland?.IsometricGrid.FindGridObject(GridGeometry.ToIndex(new Vector3(camera.ScreenToWorld(screen), 0f))) as Road
            : null;
    }

    private void ShowDragged(NeedButton? button)
    {
        (_dragged, _lastPassed) = (button, null);
        _catcher.SetActive(button is not null);
        _draggableNeedButton.Node.SetActive(button is not null);
        if (button is not null) _draggableNeedButton.SetDraggingData(button.CurrencyType, button.Amount);
    }
}
