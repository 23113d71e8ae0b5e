/*
 * Counts in-app purchases and adds up the money spent on them, each figure in a tracked property
 * made under its own storage key by the base class. IAPConsumed moves four figures for one
 * purchase, and IAPViewed moves only the count of views.
 */
namespace Brambleholt.Statistics;

/// <summary>What was bought for real money.</summary>
public sealed class IAPStats : BaseStats
{
    private readonly TrackedIntProperty _goldPackagesBought;
    private readonly TrackedIntProperty _purchased;
    private readonly TrackedIntProperty _consumed;
    private readonly TrackedDecimalProperty _moneySpent;
    private readonly TrackedIntProperty _viewed;

    public IAPStats(StorageDictionary storage) : base(storage)
    {
        _goldPackagesBought = Count("NumberOfGoldPackagesBought");
        _purchased = Count("NumberOfIAPsPurchased");
        _consumed = Count("NumberOfIAPsConsumed");
        _moneySpent = Amount("AmountOfMoneySpent");
        _viewed = Count("IAPsViewed");
    }

    public TrackedPropertyReadOnly<int> NumberOfIAPsConsumed => _consumed;

    /// <summary>In dollars.</summary>
    public decimal AmountOfMoneySpent => _moneySpent.Value;

    public int NumberOfGoldPackagesBought => _goldPackagesBought.Value;

    public void IAPConsumed(decimal dollarPrice, Currencies granted)
    {
        // Each increment tells its listeners at once, so whoever listens to NumberOfIAPsConsumed
        // still reads the old money, gold and purchase figures.
        _consumed.Increment(1);
        _moneySpent.Increment(dollarPrice);
        // One purchase adds at most 1, however much gold it grants.
        if (granted.Any(currency => currency.ToCurrencyType() == CurrencyType.Gold)) _goldPackagesBought.Increment(1);
        _purchased.Increment(1);
    }

    public void IAPViewed() => _viewed.Increment(1);
}
