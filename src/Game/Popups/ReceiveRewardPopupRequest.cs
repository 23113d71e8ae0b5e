namespace Brambleholt.Popups;

/// <summary>Shows a reward and hands it over when the player has seen it.</summary>
public sealed class ReceiveRewardPopupRequest(Reward? reward, CurrenciesEarnedReason currenciesEarnedReason, WarehouseSource warehouseSource, bool enqueue = true)
    : PopupRequest(enqueue, dismissable: false, blockCurrencyPopoutBars: true)
{
    /// <summary>None for good news alone.</summary>
    public Reward? Reward => reward;

    public CurrenciesEarnedReason CurrenciesEarnedReason => currenciesEarnedReason;

    public WarehouseSource WarehouseSource => warehouseSource;

    public RewardHeaderTitleType RewardHeaderTitleType { get; init; }

    public ILocalizedString? SubTitleText { get; init; }

    /// <summary>False for what the player has got already.</summary>
    public bool DistributeRewards { get; init; } = true;

    public Action<Reward>? OnCollect { get; init; }

    /// <summary>The player has just asked for it, and waits, wherever he is.</summary>
    public bool IsAwaited { get; init; }

    public override bool OpensOnVisits => IsAwaited;
}
