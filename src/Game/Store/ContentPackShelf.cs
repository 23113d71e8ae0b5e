namespace Brambleholt.Store;

/// <summary>A variant of a bundle as it is sold at this moment: as a product of the store, for a currency, or for either.</summary>
/// <param name="Sale">The bundle costs less for a while.</param>
/// <param name="IsOwned">There are only guests in it, and those come already.</param>
/// <param name="IsUnlocked">Nobody is sold animals that he can't feed yet.</param>
public sealed record ContentPackOffer(
    ContentPackProperties Pack, ContentPackVariantProperties Variant, StoreProduct? FullPriceProduct, StoreProduct? OfferedProduct,
    Sale? Sale, bool IsOwned, bool IsUnlocked)
{
    public bool CanBeBought => IsUnlocked && !IsOwned;

    /// <summary>A sale, or a bundle that the data always offer at its lower price.</summary>
    public bool IsCheaper => Sale is not null || Pack.AvailableInPremiumShop;

    public StoreProduct? Product => IsCheaper ? OfferedProduct ?? FullPriceProduct : FullPriceProduct;

    public Currency CurrencyPrice => IsCheaper && Variant.DiscountedCurrencyCost.IsValid ? Variant.DiscountedCurrencyCost
        : Variant.CurrencyCost;

    public bool IsSoldInStore => Variant.FullPriceIAPGameProductName.Length > 0;
}

/// <summary>The bundles that are for sale.</summary>
public sealed class ContentPackShelf(
    ContentPacksProperties properties, IAPStore store, Sales sales, GameState gameState, IslandsManager islandsManager,
    RewardDistributor rewardDistributor,
    PopupManager popupManager)
{
    private readonly bool _hasPremiumPacks = properties.ContentPacks.Exists(
        static pack => pack.AvailableInPremiumShop && pack.ContentPackVariants.Count > 0);

    public bool IsOpen => gameState.Level >= properties.PremiumShopUnlockLevel;

    /// <summary>Some are always cheaper than their full price.</summary>
    public bool HasPremiumPacks => IsOpen && _hasPremiumPacks;

    /// <summary>Those on sale come first, then the new ones; others stand as in the data.</summary>
    public IEnumerable<ContentPackOffer> Offers => !IsOpen ? [] : properties.ContentPacks.AsEnumerable()
        .Where(static pack => pack.AvailableInPremiumShop || pack.AvailableInContentPacksPopup)
        .SelectMany(pack => pack.ContentPackVariants.Select(variant => Find(pack, variant)))
        .Where(static offer => offer.IsUnlocked)
        .OrderByDescending(static offer => offer.Sale is not null)
        .ThenByDescending(static offer => offer.Pack.ShowIsNew);

    public ContentPackOffer Find(ContentPackProperties pack, ContentPackVariantProperties variant)
    {
        StoreProduct? FindProduct(string name, bool isOnSale) => store.FindProduct(product =>
            product.Category == StoreProductCategory.ContentPack && product.GameProductName == name
                && product.SaleType != StoreProductSaleType.Default == isOnSale);
        var fullPriceName = variant.FullPriceIAPGameProductName;
        return new ContentPackOffer(
            pack,
            variant,
            FindProduct(fullPriceName, isOnSale: false),
            FindProduct(variant.IAPGameProductName, isOnSale: false) ?? FindProduct(fullPriceName, isOnSale: true),
            sales.Find(variant.SaleName, StoreProductSaleType.AnyDiscount),
            IsOwned(variant.Reward),
            gameState.Level >= variant.FirstLevel);
    }

    /// <summary>Pays with a currency. All of it is the player's before he sees it.</summary>
    /// <param name="bought">Called also when it is bought later, since something was missing.</param>
    public void TryBuyWithCurrency(ContentPackOffer offer, Action bought)
    {
        if (!offer.CurrencyPrice.IsValid || !offer.CanBeBought) return;
        var (price, reason) = (offer.CurrencyPrice, CurrenciesSpentReason.ContentPack);
        if (!gameState.SpendCurrencies(price, reason, () => TryBuyWithCurrency(offer, bought))) return;
        rewardDistributor.AddPendingReward(
            offer.Variant.Reward, new RewardOrigin(CurrenciesEarnedReason.ContentPack, WarehouseSource.ContentPack));
        Analytics.ContentPackPurchased(offer.Variant.FullBaseKey, offer.CurrencyPrice);
        bought();
        popupManager.RequestInActiveSequence(GiftBoxRewardPopupRequest.For(
            popupManager,
            GiftBoxType.PurpleYellow,
            new ReceiveRewardPopupRequest(
                offer.Variant.Reward, CurrenciesEarnedReason.ContentPack, WarehouseSource.ContentPack, enqueue: false)
            {
                RewardHeaderTitleType = RewardHeaderTitleType.Congratulations, DistributeRewards = false,
            },
            enqueue: false));
    }

    private bool IsOwned(Reward reward)
    {
        if (reward.Walkers.IsEmpty || reward.RewardCount > reward.Walkers.RewardCount) return false;
        var guests = reward.Walkers.Rewards.Aggregate(WalkerUnlockType.None, static (all, walker) => all | walker.UnlockType);
        return islandsManager.Islands.Exists(island => island.WalkerManager.UnlockedWalkers.HasFlag(guests));
    }
}
