/*
 * Opens the warehouse popup, shows how many slots are new, and brings the popup back after
 * building from the warehouse. Build makes the button and its view; Initialize then subscribes to
 * the warehouse and to changes of island. The two builders belong to the island, so their events
 * are moved over whenever the island changes. OnDestroy takes back every subscription.
 */
namespace Brambleholt.Ui;

/// <summary>Opens the warehouse, and opens it again after something from it was placed.</summary>
public sealed class HUDWarehouseButton : Component, IHUDButtonView
{
    /// <summary>
    /// One request serves for every opening. Open checks that no warehouse popup is requested yet
    /// before it hands this one over.
    /// </summary>
    private readonly WarehousePopupRequest _popupRequest = new();
    private Game? _game;
    private BuildingBuilder? _buildingBuilder;
    private HabitatGridObjectBuilder? _habitatGridObjectBuilder;

    /// <summary>So much has come in.</summary>
    public required BadgeView NewBadge { get; init; }

    /// <summary>What is stored flies here.</summary>
    public required LandingPunch Landing { get; init; }

    /// <summary>What a tutorial's finger points at.</summary>
    public Box MaskTransform => Node.RequireBox();

    public static Node Build()
    {
        var button = Kit.SignButton("Warehouse", ButtonStyleType.HomeButton, "box", 88f);
        var view = new HUDWarehouseButton
        {
            NewBadge = Kit.Badge("New"),
            Landing = LandingPunch.AddTo(button.Node),
        };
        button.Node.Add(view);
        button.Node.Add(view.NewBadge.Node.At(TextAnchor.UpperRight));
        button.Clicked += view.OnClicked;
        return button.Node;
    }

    /// <summary>
    /// To be called once: a second call would subscribe every handler again, while OnDestroy
    /// removes each only once.
    /// </summary>
    public void Initialize(Game game)
    {
        _game = game;
        game.WarehouseManager.WarehouseSlotAddedEvent += OnSlotsChanged;
        game.WarehouseManager.WarehouseSlotRemovedEvent += OnSlotsChanged;
        game.WarehouseManager.ViewedSlotsChangedEvent += UpdateBadge;
        game.IslandsManager.IslandChangedEvent += OnIslandChanged;
        // The event tells only of later changes, so the island that is already there is taken over
        // by hand.
        OnIslandChanged(game.IslandsManager.CurrentIsland);
        UpdateBadge();
    }

    /// <summary>The player begins anew, however he left the warehouse last.</summary>
    public void OnClicked()
    {
        // Clears what an earlier visit left behind. Otherwise ComeBack could take a later building
        // for one begun from this visit.
        _game!.WarehouseManager.IsBuildingFromWarehouse = false;
        Open();
    }

    private void Open()
    {
        if (!_game!.PopupManager.IsPopupRequested<WarehousePopupRequest>()) _game.PopupManager.RequestSinglePopup(_popupRequest);
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.WarehouseManager.WarehouseSlotAddedEvent -= OnSlotsChanged;
        _game.WarehouseManager.WarehouseSlotRemovedEvent -= OnSlotsChanged;
        _game.WarehouseManager.ViewedSlotsChangedEvent -= UpdateBadge;
        _game.IslandsManager.IslandChangedEvent -= OnIslandChanged;
        // Passing no island detaches the handlers from both builders and attaches them to nothing.
        OnIslandChanged(null);
    }

    /// <summary>
    /// The old builders must be released before the fields are overwritten, or they could no longer
    /// be reached and would go on calling this button. Without an island both fields become null.
    /// </summary>
    private void OnIslandChanged(Island? island)
    {
        if (_buildingBuilder is not null) _buildingBuilder.StopBuildingEvent -= OnStopBuilding;
        if (_habitatGridObjectBuilder is not null) _habitatGridObjectBuilder.StopBuildingEvent -= OnStopBuilding;
        (_buildingBuilder, _habitatGridObjectBuilder) = (island?.BuildingBuilder, island?.HabitatGridObjectBuilder);
        if (_buildingBuilder is not null) _buildingBuilder.StopBuildingEvent += OnStopBuilding;
        if (_habitatGridObjectBuilder is not null) _habitatGridObjectBuilder.StopBuildingEvent += OnStopBuilding;
    }

    private void OnStopBuilding(BuildingPreview preview) => ComeBack(preview.BuildingSource);

    private void OnStopBuilding(HabitatGridObjectPreview preview) => ComeBack(preview.BuildingSource);

    /// <summary>The list shows again as long as something is left in it.</summary>
    private void ComeBack(BuildingAnimationSource source)
    {
        // Three things must hold: building was begun from the warehouse, a slot is left, and this
        // preview came from there. After the last slot is used up, the popup stays closed.
        if (_game!.WarehouseManager is { IsBuildingFromWarehouse: true, Slots.Count: > 0 } && source == BuildingAnimationSource.Warehouse) Open();
    }

    private void OnSlotsChanged(WarehouseSlot slot) => UpdateBadge();

    private void UpdateBadge() => NewBadge.SetAmount(_game!.WarehouseManager.NewSlotCount);
}
