/*
 * Hangs signs over an order centre: a progress bar while an order is on its way, a collect icon
 * once it can be taken, and a button when nothing is ordered. Initialize binds the building, its
 * upgrade and power views and the events; order, upgrade and state changes all end in UpdateIcons,
 * which works out the three signs afresh from the current order. Taking a delivery comes back as
 * OrderCollectedEvent, which brings only plings, a hop and sounds.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Offers what has arrived, and asks for an order when there is none.</summary>
public sealed class OrderCenterBuildingView : BuildingView
{
    private OrderCenterBuilding? _centre;
    private ProgressSign? _delivery;

    public required UpgradeBuildingModuleView UpgradeBuildingModuleView { get; init; }

    public required PowerBuildingModuleView PowerBuildingModuleView { get; init; }

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    private OrderCenterOrdersBuildingModule Orders => _centre!.OrdersModule;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        _centre = (OrderCenterBuilding)gridTile;
        UpgradeBuildingModuleView.Initialize(_centre.UpgradeModule, dependencies, GridTileIconManager);
        PowerBuildingModuleView.Initialize(_centre.PowerModule, _centre, GridTileIconManager, dependencies.PopupManager);
        CurrencyAnimationSource.AddTo(SpriteRenderer!.Node, Orders);
        // Must exist before the first UpdateIcons, which sets its Process. The icon is a callback,
        // so it follows the order that is current when it is asked for.
        Node.Add(_delivery = new ProgressSign(dependencies, OnPressed) { Icon = () => CurrencySpriteAssetCollection.GetCurrencySprite(Orders.CurrentOrder!.OrderCurrencyType) });
        Orders.OrderStateChangedEvent += UpdateIcons;
        _centre.UpgradeModule.UpgradeStateChangedEvent += OnUpgradeStateChanged;
        Orders.OrderCollectedEvent += OnOrderCollected;
        UpdateIcons();
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        if (_centre is not null) UpdateIcons();
    }

    protected override void OnDestroy()
    {
        if (_centre is not null)
        {
            Orders.OrderStateChangedEvent -= UpdateIcons;
            _centre.UpgradeModule.UpgradeStateChangedEvent -= OnUpgradeStateChanged;
            Orders.OrderCollectedEvent -= OnOrderCollected;
        }

        base.OnDestroy();
    }

    /// <summary>In which way of caring such supplies are used up.</summary>
    private static GamePlayMode GetMode(CurrencyType supply) => supply switch
    {
        CurrencyType.Water => GamePlayMode.WaterMode,
        CurrencyType.Broom => GamePlayMode.CleanTrashMode,
        CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => GamePlayMode.FeedMode,
        _ => GamePlayMode.SupplyMode,
    };

    private void OnUpgradeStateChanged(UpgradeState oldState, UpgradeState newState) => UpdateIcons();

    private void UpdateIcons()
    {
        // A centre that is inactive or off the island counts as having no order, which takes down
        // the bar and the collect icon. Null here therefore doesn't mean that nothing is ordered,
        // and the button below asks Orders again.
        var order = _centre!.IsActiveAndOnIsland ? Orders.CurrentOrder : null;
        // There is room for one bar, and an improvement ends sooner when it is hurried.
        _delivery!.Process = order is { CanCollect: false } && _centre.UpgradeModule.WorkerProcess is null ? order : null;
        // A Water order that can be collected shows in Normal and WaterMode. Without an order the
        // type falls back to Unknown, which GetMode turns into SupplyMode, but then the icon isn't
        // shown anyway.
        GridTileIconManager.HandleIcon<MultiTapCollectGridTileIcon>(
            GridTileIconType.MultiTapCollect, order is { CanCollect: true }, icon => icon.Initialize(Orders, order!.OrderCurrencyType, order.ToCurrencies[0].Value),
            GamePlayMode.Normal | GetMode(order?.OrderCurrencyType ?? CurrencyType.Unknown));
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.OrderCenterNoOrder,
            _centre.IsActiveAndOnIsland && Orders.CurrentOrder is null,
            icon => icon.Initialize(Order),
            GamePlayMode.Normal | GamePlayMode.SupplyMode);
    }

    /// <summary>
    /// A tap on the empty sign leads to ordering only if CanOrder holds, else to the building's
    /// general popup.
    /// </summary>
    private void Order() => Dependencies.PopupManager.RequestSinglePopup(_centre!.CanOrder ? new OrderCenterPopupRequest(_centre) : new BuildingPopupRequest(_centre));

    private void OnOrderCollected(Currencies delivered)
    {
        PlingManager.ShowCurrencyPlings(PlingParent, delivered);
        PlayHop();
        AudioManager.PlayClip(Clip.BarnDoor);
        AudioManager.PlayClip(Clip.CollectCurrency, delay: 0.35f);
    }
}
