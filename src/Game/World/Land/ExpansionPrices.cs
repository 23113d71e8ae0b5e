namespace Brambleholt.World;

/// <summary>
/// What a piece of land costs at one moment. Land that lies partly in the sea is cheaper. In gold it has one price, which saves all
/// the rest: nobody gets it cheaper for having the coins in his purse, nor for lacking them.
/// </summary>
public sealed record ExpansionPrices(
    ModifiableCurrency CashPrice, ModifiableCurrency GoldPrice, ModifiableCurrency ShovelPrice, int AppealLevelRequired,
    int UnlockTimeSeconds)
{
    private const decimal LeastCashCost = 50000m;

    /// <summary>How the time counts when gold is to spare all of it: land is never cheap to rush.</summary>
    private const double InstantTimeFactor = 60.0;

    /// <param name="share">How much of the square is more than nothing, from 0 to 1.</param>
    public static ExpansionPrices Calculate(ExpansionRequirementManager requirements, Properties properties, EventQuerier events, decimal share)
    {
        var row = requirements.GetExpansionProperties();
        var multipliers = properties.MultiplierProperties;
        var cash = RoundUp(Math.Max(row.CashCost * share, LeastCashCost) * multipliers.GetMultiplier(MultiplierType.ExpansionCashCost));
        var gold = share * Math.Max(row.LeastGoldCost, 5 * requirements.GoldCostCounter + 25) * multipliers.GetMultiplier(MultiplierType.ExpansionGoldCost);
        var shovels = Math.Ceiling(row.ShovelCost * multipliers.GetMultiplier(MultiplierType.ExpansionShovelCost) * share);
        var instant = share * properties.GoldCostBucketsProperties.ExpansionUnlockBuckets.GetGoldCostForSeconds(
            row.UnlockTimeSeconds * InstantTimeFactor, MultiplierType.ExpansionInstantGoldCost);
        return new ExpansionPrices(
            new ModifiableCurrency(Currency.CashCurrency((long)cash), new ExpansionDiscount(events, ExpansionDiscountType.CashCost)),
            new ModifiableCurrency(Currency.GoldCurrency((long)(5m * Math.Ceiling(Math.Max(gold, instant) / 5m)))),
            new ModifiableCurrency(Currency.ShovelCurrency((long)shovels), new ExpansionDiscount(events, ExpansionDiscountType.ShovelCost)),
            row.AppealLevelRequired,
            row.UnlockTimeSeconds);
    }

    /// <summary>Prices end in zeros and fives, whatever their size.</summary>
    private static decimal RoundUp(decimal cash)
    {
        if (cash <= 0m) return 0m;
        var step = 5m * (decimal)Math.Pow(10.0, Math.Floor(Math.Log10((double)cash)) - 2.0);
        return step * Math.Ceiling(cash / step);
    }
}
