/*
 * Puts together the reward of a wish from the gifts in the balance data. Create first sorts out
 * the gifts that are disabled or can't be given at this level, then adds each guaranteed one and
 * draws from the random ones. AddTo relies on that check: CanBeGiven makes sure that a level step
 * is reached and that cards exist before amounts are worked out and cards dealt.
 */
namespace Brambleholt.Quests;

public enum RewardChanceType
{
    Guaranteed = 0,
    Random = 1,
}

/// <summary>What wishes bring: some of it always, the rest by chance, and more with each level.</summary>
public sealed class WishGiftsProperties(IPropertyDictionary section)
{
    /// <summary>
    /// How many draws are made, not how many different gifts come: the pool isn't reduced, so one
    /// gift can be drawn twice.
    /// </summary>
    private readonly int _randomGifts = section.GetProperty<int>("randomRewards");
    private readonly IReadOnlyList<(bool IsEnabled, RewardChanceType Chance, WishGift Gift)> _gifts =
        section.GetAllNestedPropertyDictionariesWithType("rewardGeneratorReward", gift => (
            gift.GetProperty<bool>("enabled"),
            gift.GetProperty<RewardChanceType>("rewardChanceType"),
            new WishGift(WishesProperties.ReadValues(gift, "rewardParsableProperties"))));

    public Reward Create(WishDependencies dependencies)
    {
        var currencies = new CurrenciesRewardOption();
        foreach (var gift in GetGifts(RewardChanceType.Guaranteed)) gift.AddTo(currencies, dependencies);
        var random = GetGifts(RewardChanceType.Random);
        for (var i = 0; i < _randomGifts; i++) random.PickRandom()?.AddTo(currencies, dependencies);
        return new Reward(currencies);

        List<WishGift> GetGifts(RewardChanceType chance) =>
            [.. _gifts
                .Where(gift => gift.IsEnabled && gift.Chance == chance && gift.Gift.CanBeGiven(dependencies))
                .Select(gift => gift.Gift)];
    }
}

/// <summary>One currency, whose amount is given for some levels and lies in between for all others.</summary>
public sealed class WishGift(IReadOnlyDictionary<string, string> values) : ParsableProperties(values)
{
    private CurrencyType CurrencyType => GetOptionalProperty("currencyType", CurrencyType.Unknown);

    private IReadOnlyList<int> LevelSteps => GetOptionalPropertyList<int>("levelSteps");

    /// <summary>
    /// The count is checked before the first step is read. Reaching that step keeps the index in
    /// GetAmount from falling below 0.
    /// </summary>
    public bool CanBeGiven(WishDependencies dependencies) =>
        LevelSteps.Count > 0
        && dependencies.GameState.Level >= LevelSteps[0]
        && CurrencyType != CurrencyType.Unknown
        && dependencies.CurrencyRewardLevelSanitizer.IsValidReward(CurrencyType)
        && (CurrencyType != CurrencyType.Card || GetCards(dependencies).Count > 0);

    public void AddTo(CurrenciesRewardOption gift, WishDependencies dependencies)
    {
        var (amount, progress, step) = GetAmount(dependencies.GameState.Level);
        if (CurrencyType != CurrencyType.Card)
        {
            gift.Add(new Currency(CurrencyType, amount));
            return;
        }

        var (cards, kinds) = (GetCards(dependencies).Shuffle(), GetOptionalPropertyList<int>("cardDiversitySteps"));
        var (now, then) = kinds.Count == 0 ? (1, 1) : (At(kinds, step), At(kinds, step + 1));
        // Grows with the level like the amount: from 1 to 3 kinds, halfway gives 1 + (int)(0.5 *
        // 2) = 2.
        var diversity = Math.Max(1, now + (int)(progress * (then - now)));
        // The remainder starts over when there are fewer cards than kinds: with 2 cards and 3
        // kinds, the first card comes twice.
        for (var i = 0; i < diversity; i++) gift.Add(cards[i % cards.Count].CreateCurrency(amount / diversity));
    }

    /// <summary>
    /// An index beyond the end gives the last entry, so lists may differ in length. The list must
    /// not be empty, or Clamp throws.
    /// </summary>
    private static T At<T>(IReadOnlyList<T> list, int index) => list[Math.Clamp(index, 0, list.Count - 1)];

    private (long Amount, float Progress, int Step) GetAmount(int level)
    {
        var (levels, amounts) = (LevelSteps, GetOptionalPropertyList<long>("rewardedAmountSteps"));
        if (amounts.Count == 0) return (1, 1f, 0);
        // Counts the steps reached, which gives the right index only if they ascend.
        var step = levels.Count(reached => reached <= level) - 1;
        var (from, to) = (At(levels, step), At(levels, step + 1));
        var (least, most) = (At(amounts, step), At(amounts, step + 1));
        // After the last step both levels are the same, and this return avoids dividing by zero.
        if (to <= from || most <= least) return (most, 1f, step);
        var progress = (level - from) / (float)(to - from);
        var (amount, size) = (least + (long)(progress * (most - least)), GetOptionalProperty("rewardedAmountStepSize", 1L));
        // With levels 10 and 20 and amounts 100 and 200, level 15 gives 150; a step size of 40
        // rounds 3.75 to 4 and makes it 160.
        return (size > 1 ? size * (long)MathF.Round(amount / (float)size) : amount, progress, step);
    }

    private List<CardProperties> GetCards(WishDependencies dependencies)
    {
        var rarity = GetOptionalProperty<Rarity?>("targetRarity", null);
        // Without a target rarity each card is compared with its own and passes.
        return [.. dependencies.Properties.HabitatGridObjectPropertiesList.AllCardProperties.Where(
            card => !card.IsExclusive && card.UnlockLevel <= dependencies.GameState.Level && (rarity ?? card.Rarity) == card.Rarity)];
    }
}
