/*
 * Connects a profit module to the icon, the flying amounts, the hop and the sound of a till. A
 * change in available profit refreshes the collect icon, and a collection plays the feedback.
 * Initialize stores its helpers before it subscribes and draws the first icon, so the managers
 * passed in must be ready by then.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Shows what waits in a till, and what was taken out of it.</summary>
public sealed class ProfitBuildingModuleView : Component
{
    private ProfitBuildingModule? _profitModule;
    private GridTileIconManager? _gridTileIconManager;
    private PlingManager? _plingManager;
    private Node? _plingParent;

    /// <summary>Where the coins begin to fly.</summary>
    public required CurrencyAnimationSource CurrencyAnimationSource { get; init; }

    /// <summary>
    /// The switch binds tighter than the bar, so Normal is joined to whatever it yields. Water
    /// gives Normal and WaterMode; a currency not listed gives Normal alone.
    /// </summary>
    private GamePlayMode IconModes => GamePlayMode.Normal | _profitModule!.MainProfitCurrencyType switch
    {
        CurrencyType.Appeal => GamePlayMode.SupplyMode | GamePlayMode.FeedMode,
        CurrencyType.Water => GamePlayMode.WaterMode,
        CurrencyType.Broom => GamePlayMode.CleanTrashMode,
        CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => GamePlayMode.FeedMode,
        _ => GamePlayMode.None,
    };

    public void Initialize(ProfitBuildingModule profitModule, OverlayManager overlayManager, GridTileIconManager gridTileIconManager, PlingManager plingManager)
    {
        (_profitModule, _gridTileIconManager, _plingManager, _plingParent) = (profitModule, gridTileIconManager, plingManager, overlayManager.Node);
        CurrencyAnimationSource.Initialize(profitModule);
        profitModule.AvailableProfitChangedEvent += OnAvailableProfitChanged;
        profitModule.ProfitCollectedEvent += OnProfitCollected;
        // Profit may already be waiting when the view is created.
        OnAvailableProfitChanged();
    }

    protected override void OnDestroy()
    {
        if (_profitModule is null) return;
        _profitModule.AvailableProfitChangedEvent -= OnAvailableProfitChanged;
        _profitModule.ProfitCollectedEvent -= OnProfitCollected;
    }

    private void OnAvailableProfitChanged() => _gridTileIconManager!.HandleIcon<MultiTapCollectGridTileIcon>(
        GridTileIconType.MultiTapCollect, _profitModule!.HasProfitStacks, icon => icon.Initialize(_profitModule, _profitModule.MainProfitCurrencyType, _profitModule.StackingProfitProcess.CurrentStacks), IconModes);

    /// <summary>
    /// The plings hang on the overlay manager's node rather than on the building. Without a
    /// BuildingView on this node there is no hop, but the rest still happens.
    /// </summary>
    private void OnProfitCollected(Currencies profit, bool isCollectedAutomatically)
    {
        _plingManager!.ShowCurrencyPlings(_plingParent!, profit);
        Node.Get<BuildingView>()?.PlayHop();
        // The order decides for mixed profit: 5 appeal with 10 cash plays the appeal sound.
        // Automatic collections ask for one clip at a time, while those by hand may overlap.
        var clip = profit.GetValue(CurrencyType.Appeal) > 0 ? Clip.CollectAppeal
            : profit.GetValue(CurrencyType.Cash) > 0 ? Clip.CollectCoinsCash
            : Clip.CollectCurrency;
        AudioManager.PlayClip(clip, playOneAtATime: isCollectedAutomatically);
    }
}
