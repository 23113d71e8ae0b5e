/*
 * Decides which buildings and roads keep their colours and whether the island takes input,
 * according to the active gameplay mode. The constructor subscribes to the mode manager and
 * applies the present mode at once; later changes come through OnModeChanged. Each mode picks a
 * test that SetObjectOfInterest runs over the views, and build mode picks it by the building being
 * placed. A set of objects chosen from outside goes the same way. Release must be called at the
 * end, to unsubscribe and to withdraw the input block.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Whatever the player's present business isn't about turns grey, and the island takes no taps in most of them.</summary>
public sealed class GridObjectOfInterestManager
{
    /// <summary>
    /// One shared request serves for both blocking and enabling, so what is withdrawn is what was
    /// asked for.
    /// </summary>
    private static readonly InputDisableRequest InputRequest = new(InputDisableRequestSource.GameModeManager, InputHandlerFlags.IslandInput);

    private readonly Island _island;
    private readonly IsometricGridView _isometricGridView;
    private readonly GameplayModeManager _gameplayModeManager;
    private readonly InputDisableRequestHandler _inputDisableRequestHandler;

    public GridObjectOfInterestManager(
        Island island,
        IsometricGridView isometricGridView,
        GameplayModeManager gameplayModeManager,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_island, _isometricGridView) = (island, isometricGridView);
        (_gameplayModeManager, _inputDisableRequestHandler) = (gameplayModeManager, inputDisableRequestHandler);
        gameplayModeManager.ActiveGamePlayModeChangedEvent += OnModeChanged;
        gameplayModeManager.SetObjectsOfInterestEvent += OnObjectsChosen;
        // The event only reports later changes, so the mode that is already active is applied
        // here.
        OnModeChanged();
    }

    public void Release()
    {
        _gameplayModeManager.ActiveGamePlayModeChangedEvent -= OnModeChanged;
        _gameplayModeManager.SetObjectsOfInterestEvent -= OnObjectsChosen;
        // The mode may still be one that blocks input, and after this no event would lift the
        // block.
        _inputDisableRequestHandler.RequestEnableInput(InputRequest);
    }

    /// <summary>Buildings and roads that aren't accepted turn grey.</summary>
    public void SetObjectOfInterest(Func<GridObjectView, bool> isOfInterest)
    {
        // Views of other kinds, such as scenery, are never touched. The test runs once per view
        // and call, so the look stays until the next call.
        foreach (var view in _isometricGridView.GridObjectViews)
            if (view is BuildingView or RoadView) view.SetGrayMode(!isOfInterest(view));
    }

    private void OnModeChanged()
    {
        var mode = _gameplayModeManager.ActiveGamePlayMode;
        // A mode without a case here leaves the greying as it was, though the input rule below
        // still applies to it.
        switch (mode)
        {
            case GamePlayMode.Normal or GamePlayMode.WarehouseMode or GamePlayMode.PhotoMode or GamePlayMode.Visiting:
                SetObjectOfInterest(static _ => true);
                break;
            case GamePlayMode.BuildMode:
                SetBuildModeObjectOfInterest();
                break;
            case GamePlayMode.HabitatGridObjectBuildMode:
                // Views that aren't buildings, such as roads, pass the test. A building passes
                // only if it is a habitat that can take the previewed thing, so without a preview
                // all buildings turn grey.
                SetObjectOfInterest(MayTakeWhatIsCarried);
                break;
            case GamePlayMode.SupplyMode:
                SetObjectOfInterest(static view => IsOfType(view, BuildingType.AllSupplyBuildings));
                break;
            case GamePlayMode.WaterMode:
                SetObjectOfInterest(static view => view is SpecialDecorationBuildingView || IsOfType(view, BuildingType.WaterStorage) || CanOrder(view, CurrencyType.Water));
                break;
            case GamePlayMode.CleanTrashMode:
                SetObjectOfInterest(IsAboutTrash);
                break;
            case GamePlayMode.FeedMode:
                SetObjectOfInterest(static view => IsOfType(view, BuildingType.Habitat | BuildingType.FoodStorage));
                break;
        }

        // Normal lifts the block and most others set it, but the two build modes leave it as they
        // find it: going from Normal to BuildMode keeps the island's taps, which placing needs.
        if (mode == GamePlayMode.Normal) _inputDisableRequestHandler.RequestEnableInput(InputRequest);
        else if (mode is not (GamePlayMode.BuildMode or GamePlayMode.HabitatGridObjectBuildMode)) _inputDisableRequestHandler.RequestDisableInput(InputRequest);
    }

    /// <summary>Who places a windmill looks for shops, who places a coaster for whatever earns more beside it.</summary>
    private void SetBuildModeObjectOfInterest()
    {
        // Without a preview, or with a building that matches none of the branches below, the
        // greying stays as it was. The first match wins, so a trash can is judged by its type
        // before its provision is looked at.
        if (_island.BuildingBuilder.BuildingPreview is not { BuildingProperties: var held }) return;
        if (held is TrashCanBuildingProperties) SetObjectOfInterest(IsAboutTrash);
        else if (held.Provides == Provision.Power) SetObjectOfInterest(static view => view is RoadView || IsOfType(view, BuildingType.AllPowerBuildings));
        else if (held.Provides == Provision.Zookeepers) SetObjectOfInterest(static view => view is RoadView || IsOfType(view, BuildingType.AllZookeeperBuildings));
        else if (held is RollerCoasterBuildingProperties) SetObjectOfInterest(static view => view is RoadView || BoostModule.Find(view.GridObject) is not null);
    }

    /// <summary>An animal, or a thing for one, is looking for a home.</summary>
    private bool MayTakeWhatIsCarried(GridObjectView view) =>
        view is not BuildingView { Building: var building }
        || building is HabitatBuilding habitat
        && _island.HabitatGridObjectBuilder.Preview is { } preview
        && habitat.CanPlaceHabitatGridObject(preview.HabitatGridObjectProperties, preview.OriginalHabitatGridObject, out _);

    /// <summary>
    /// The types are flags, and one in common is enough: a habitat passes for Habitat |
    /// FoodStorage. Views that aren't buildings never pass.
    /// </summary>
    private static bool IsOfType(GridObjectView view, BuildingType types) =>
        view is BuildingView { Building.BuildingProperties.BuildingType: var type } && (type & types) != 0;

    /// <summary>
    /// False for any view that isn't an order centre, so callers can join it to other tests without
    /// checking the type.
    /// </summary>
    private static bool CanOrder(GridObjectView view, CurrencyType supply) =>
        view is OrderCenterBuildingView { Building: OrderCenterBuilding centre } && centre.OrderCenterProperties.CanOrderCurrency(supply);

    /// <summary>Bins, whoever delivers brooms, and the paths that a bin keeps clean.</summary>
    private bool IsAboutTrash(GridObjectView view) =>
        view is TrashCanBuildingView || CanOrder(view, CurrencyType.Broom) || view is RoadView road && road.IsWithinTrashCollectorRange(_island.TrashManager.TrashCollectors);

    /// <summary>
    /// Replaces the mode's greying until the next mode change or choice, and leaves the input
    /// alone. An empty set turns all buildings and roads grey.
    /// </summary>
    private void OnObjectsChosen(IReadOnlySet<IGridObject> objects) => SetObjectOfInterest(view => objects.Contains(view.GridObject));
}
