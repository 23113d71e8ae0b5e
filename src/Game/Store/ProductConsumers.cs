namespace Brambleholt.Store;

/// <summary>A feature that hands out what was bought for it.</summary>
public interface IProductConsumer
{
    bool ShouldConsumeProduct(StoreProduct product);

    /// <summary>Shows what was in it and pays it. False when it can't; then it never calls back.</summary>
    /// <param name="productConsumedCallback">Called when the player has it.</param>
    bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback);
}

/// <summary>Each product has one feature that hands it out.</summary>
public sealed class ProductConsumers(params IReadOnlyList<IProductConsumer> consumers)
{
    public IProductConsumer? GetProductConsumer(StoreProduct product) => consumers.FirstOrDefault(consumer => consumer.ShouldConsumeProduct(product));

    /// <summary>The usual way: a box, and then the reward in it.</summary>
    public static void Present(PopupManager popupManager, GiftBoxType giftBoxType, Reward reward, CurrenciesEarnedReason reason, WarehouseSource source, Action collected) =>
        popupManager.RequestInActiveSequence(GiftBoxRewardPopupRequest.For(
            popupManager, giftBoxType,
            new ReceiveRewardPopupRequest(reward, reason, source, enqueue: false) { RewardHeaderTitleType = RewardHeaderTitleType.Congratulations, OnCollect = _ => collected() },
            enqueue: false));
}
