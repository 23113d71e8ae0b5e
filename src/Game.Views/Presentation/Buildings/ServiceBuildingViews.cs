/*
 * Connects a special facility, a trash can and a withering decoration to the modules of their
 * buildings. Initialize runs the base setup first, then takes the modules from the tile; the can
 * and the decoration also subscribe to events and draw the first state. Afterwards those events
 * bring signs, pictures and plings up to date. The can inherits the upgrade and range parts, while
 * the decoration builds directly on BuildingView. OnDestroy takes back the subscriptions.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Buildings that care for what stands around them.</summary>
public class SpecialFacilityBuildingView : BuildingView
{
    public required UpgradeBuildingModuleView UpgradeBuildingModuleView { get; init; }

    public required RangeBuildingModuleView RangeBuildingModuleView { get; init; }

    /// <summary>Signs hang into a building; a small one would disappear behind them.</summary>
    protected virtual Vector2 GridTileIconOffset => default;

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        // The tile must be an UpgradableBuilding, or the cast throws. The offset is read here once
        // and handed on, so a later change of it would not move the signs.
        UpgradeBuildingModuleView.Initialize(((UpgradableBuilding)gridTile).UpgradeModule, dependencies, GridTileIconManager, GridTileIconOffset);
        RangeBuildingModuleView.Initialize(Building, dependencies);
    }
}

/// <summary>A bin says how full it is, and offers what it has earned once it is.</summary>
public sealed class TrashCanBuildingView : SpecialFacilityBuildingView
{
    private TrashCollectorBuildingModule? _module;

    /// <summary>
    /// False in CleanTrashMode, so the bins cannot be hidden just when their fill signs are wanted.
    /// </summary>
    public override bool CanHide => Dependencies.GameplayModeManager.ActiveGamePlayMode != GamePlayMode.CleanTrashMode;

    protected override Vector2 GridTileIconOffset => new(0f, 40f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        _module = ((TrashCanBuilding)gridTile).TrashCollectorModule;
        CurrencyAnimationSource.AddTo(SpriteRenderer!.Node, _module);
        _module.TrashCollectedEvent += OnTrashCollected;
        _module.RewardCollectedEvent += OnRewardCollected;
        UpdateIcons();
    }

    protected override void OnDestroy()
    {
        // A null module means that Initialize never got that far and nothing was subscribed.
        // Otherwise both handlers must go, or the module would keep calling a destroyed view.
        if (_module is not null)
        {
            _module.TrashCollectedEvent -= OnTrashCollected;
            _module.RewardCollectedEvent -= OnRewardCollected;
        }

        base.OnDestroy();
    }

    private void OnTrashCollected(int added)
    {
        PlingManager.ShowPling(PlingParent, Localization.Format(Localization.Key("plus"), Localization.Integer(added)), TextStyleType.BlackShSt);
        UpdateIcons();
    }

    private void OnRewardCollected(Currency reward)
    {
        // The sound depends on the currency of the reward, unlike that of the decoration below,
        // which is fixed.
        PlingManager.ShowCurrencyPlings(PlingParent, new Currencies(reward), sound: reward.ToCurrencyType().ToCollectedClip());
        UpdateIcons();
    }

    private void UpdateIcons()
    {
        var module = _module!;
        // IsFull decides between two signs that exclude each other. A bin with 12 of 20 that is
        // not full passes 12 and 20 to the amount sign, in CleanTrashMode only; a full one offers
        // its reward in Normal mode too.
        GridTileIconManager.HandleIcon<XYAmountButtonGridTileIcon>(
            GridTileIconType.XYAmount,
            !module.IsFull,
            icon => icon.Initialize(module.TrashCollected, module.Capacity),
            GamePlayMode.CleanTrashMode);
        GridTileIconManager.HandleIcon<MultiTapCollectGridTileIcon>(
            GridTileIconType.MultiTapCollect,
            module.IsFull,
            icon => icon.Initialize(module, module.Reward.ToCurrencyType(), 1L),
            GamePlayMode.Normal | GamePlayMode.CleanTrashMode);
    }
}

/// <summary>Flowers that wither, ask for water, and are grateful.</summary>
public sealed class SpecialDecorationBuildingView : BuildingView
{
    private const GamePlayMode WaterModes = GamePlayMode.Normal | GamePlayMode.WaterMode;

    private const float PourDelay = 0.4f;

    private DeteriorationBuildingModule? _module;

    public required Sprite DefaultSprite { get; init; }

    public required Sprite DeterioratedSprite { get; init; }

    public override bool CanHide => Dependencies.GameplayModeManager.ActiveGamePlayMode != GamePlayMode.WaterMode;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        _module = ((SpecialDecorationBuilding)gridTile).DeteriorationModule;
        CurrencyAnimationSource.AddTo(SpriteRenderer!.Node, _module);
        _module.StateChangedEvent += OnDeteriorationChanged;
        _module.RewardReceivedEvent += OnRewardReceived;
        UpdateVisuals();
    }

    /// <summary>
    /// Empty and without a call to the base, so whatever BuildingView does at this moment is left
    /// out for decorations.
    /// </summary>
    protected override void OnConstructionFinished()
    {
    }

    protected override void OnDestroy()
    {
        if (_module is not null)
        {
            _module.StateChangedEvent -= OnDeteriorationChanged;
            _module.RewardReceivedEvent -= OnRewardReceived;
        }

        base.OnDestroy();
    }

    private void OnDeteriorationChanged(SpecialDecorationState state)
    {
        // The picture and the NeedsWater sign are renewed on every change, from the module's
        // CurrentState and not from the argument. Only Restored goes on to the watering.
        UpdateVisuals();
        if (state != SpecialDecorationState.Restored) return;
        // The icon is given a callback that removes it, since no later state change in this class
        // does so.
        GridTileIconManager.HandleIcon<FlowerWateringGridTileIcon>(
            GridTileIconType.FlowerWatering, condition: true, icon => icon.Initialize(() => GridTileIconManager.RemoveIcon(GridTileIconType.FlowerWatering)), WaterModes);
        // The water waits 0.4 seconds, so that it does not fall before the can in the sign has
        // tilted.
        ActionInvoker.Invoke(this, Pour, PourDelay);
    }

    /// <summary>When the can has tilted.</summary>
    private void Pour()
    {
        var picture = SpriteRenderer!;
        // The drops start left of and above the picture's position, and one sorting step higher,
        // so that they fall in front of the flowers.
        SpawnedParticles.Play(ParkEffect.Watering, Node, picture.Node.Position + new Vector3(-32f, 42f, 0f), SortingLayer.GridObjects, picture.SortingOrder + 1);
    }

    private void OnRewardReceived(Currency reward) => PlingManager.ShowCurrencyPlings(PlingParent, new Currencies(reward), sound: Clip.CollectXP);

    private void UpdateVisuals()
    {
        var isWithered = _module!.CurrentState == SpecialDecorationState.Deteriorated;
        // Only Deteriorated shows the withered picture; any other state, Restored included, gets
        // the default one.
        SpriteRenderer!.Sprite = isWithered ? DeterioratedSprite : DefaultSprite;
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.NeedsWater, isWithered, icon => icon.Initialize(OnPressed), WaterModes);
    }
}
