/*
 * Keeps a collect icon over a building in step with its profit module, and answers a collection
 * with plings, a hop and a sound. Initialize subscribes to the module and then refreshes once by
 * hand; from there AvailableProfitChangedEvent drives OnAvailableProfitChanged, which calls the
 * virtual UpdateIcon and then tells listeners whether there is profit. The gate's subclass
 * replaces only UpdateIcon, with two icons of its own.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Shows what waits in a till, and what was taken out of it.</summary>
public class ProfitBuildingModuleView : Component
{
    private ProfitBuildingModule? _profitModule;
    private PlingManager? _plingManager;
    private Node? _plingParent;

    /// <summary>Whether there is a sign over the till.</summary>
    public event Action<bool>? ProfitIconVisibilityChangedEvent;

    /// <summary>For a guide to point at.</summary>
    public Box? ProfitIconMaskTransform => GridTileIconManager.GetIcon(GridTileIconType.MultiTapCollect)?.MaskTransform;

    protected GridTileIconManager GridTileIconManager { get; private set; } = null!;

    public void Initialize(ProfitBuildingModule profitModule, OverlayManager overlayManager, GridTileIconManager gridTileIconManager, PlingManager plingManager)
    {
        (_profitModule, GridTileIconManager, _plingManager, _plingParent) = (profitModule, gridTileIconManager, plingManager, overlayManager.Node);
        CurrencyAnimationSource.AddTo(Node.Get<GridTileView>()!.SpriteRenderer!.Node, profitModule);
        profitModule.AvailableProfitChangedEvent += OnAvailableProfitChanged;
        profitModule.ProfitCollectedEvent += OnProfitCollected;
        // Profit may already be waiting, and no event would announce it.
        OnAvailableProfitChanged();
    }

    protected override void OnDestroy()
    {
        if (_profitModule is null) return;
        _profitModule.AvailableProfitChangedEvent -= OnAvailableProfitChanged;
        _profitModule.ProfitCollectedEvent -= OnProfitCollected;
    }

    protected virtual void UpdateIcon(ProfitBuildingModule module)
    {
        if (module.HasProfitStacks)
        {
            GridTileIconManager.SetIcon<MultiTapCollectGridTileIcon>(GridTileIconType.MultiTapCollect, GetIconModes(module.MainProfitCurrencyType))
                .Initialize(module, module.MainProfitCurrencyType, module.AvailableProfit.Value);
        }
        else GridTileIconManager.RemoveIcon(GridTileIconType.MultiTapCollect);
    }

    /// <summary>
    /// Normal is added in every case. Water gives Normal and WaterMode, Appeal gives three modes,
    /// and a type that isn't listed adds None and so shows in Normal alone.
    /// </summary>
    private static GamePlayMode GetIconModes(CurrencyType profit) => GamePlayMode.Normal | profit switch
    {
        CurrencyType.Appeal => GamePlayMode.SupplyMode | GamePlayMode.FeedMode,
        CurrencyType.Water => GamePlayMode.WaterMode,
        CurrencyType.Broom => GamePlayMode.CleanTrashMode,
        CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => GamePlayMode.FeedMode,
        _ => GamePlayMode.None,
    };

    private void OnAvailableProfitChanged()
    {
        UpdateIcon(_profitModule!);
        // Raised after the icon is set or removed, so a listener finds the icons already up to
        // date. It is raised on each change, even when the answer is the same as before.
        ProfitIconVisibilityChangedEvent?.Invoke(_profitModule!.HasProfitStacks);
    }

    private void OnProfitCollected(Currencies profit, bool isCollectedAutomatically)
    {
        _plingManager!.ShowCurrencyPlings(_plingParent!, profit);
        Node.Get<GridTileView>()?.PlayHop();
        // Only an automatic collection is held to one clip at a time.
        AudioManager.PlayClip(_profitModule!.MainProfitCurrencyType.ToCollectedClip(), playOneAtATime: isCollectedAutomatically);
    }
}

/// <summary>The gate's sign fills like its till, and asks to be tapped when nothing more goes in.</summary>
public sealed class ZooEntranceProfitBuildingModuleView : ProfitBuildingModuleView
{
    protected override void UpdateIcon(ProfitBuildingModule module)
    {
        // A till with some profit that isn't full gets the first icon, a full one only the second;
        // IsFull: false keeps the two from standing together.
        Set(GridTileIconType.ZooEntranceProfitPartial, module, module is { HasProfitStacks: true, IsFull: false });
        Set(GridTileIconType.ZooEntranceProfit, module, module.IsFull);
    }

    private void Set(GridTileIconType type, ProfitBuildingModule module, bool isShown)
    {
        if (isShown) GridTileIconManager.SetIcon<ZooEntranceCollectGridTileIcon>(type, GamePlayMode.Normal).Initialize(module);
        else GridTileIconManager.RemoveIcon(type);
    }
}
