/*
 * Buys and sells cards and parts against the purse in GameState, and remembers whether the player
 * has looked at them. Buy and Sell both go through Trade, which spends first and earns only if
 * that worked; then the subclass enters the deal in the statistics. Card and Part supply the
 * reasons, the statistics and the rule for being unlocked. The amount owned is not stored here:
 * Balance asks the purse each time, and only the viewed flag is saved.
 */
namespace Brambleholt.Economy;

/// <summary>What a player has of the cards of a species, or of the parts of a machine. The purse holds them; this trades them.</summary>
public abstract class EntityCurrency : IStorable
{
    private const string HasBeenViewedKey = "HasBeenViewed";

    private readonly StorageDictionary _storage;
    private bool _hasBeenViewed;

    protected EntityCurrency(StorageDictionary storage, EntityCurrencyProperties properties, GameState gameState, GameStats gameStats)
    {
        (_storage, Properties, GameState, GameStats) = (storage, properties, gameState, gameStats);
        _hasBeenViewed = storage.Get(HasBeenViewedKey, false);
    }

    /// <summary>There are more or fewer of them, or the player has looked at them.</summary>
    public event Action? StatusChangedEvent;

    public EntityCurrencyProperties Properties { get; }

    public Currency Balance => new(Properties.BaseKey, GameState.GetBalance(Properties.BaseKey));

    /// <summary>As in "zebra cards".</summary>
    public ILocalizedString LocalizedName => Properties.GetLocalizedName(2);

    /// <summary>
    /// Depends on IsUnlocked at the time of asking, so it can turn true without any change in this
    /// object.
    /// </summary>
    public bool IsNew => !_hasBeenViewed && IsUnlocked;

    public abstract bool IsUnlocked { get; }

    protected GameState GameState { get; }

    protected GameStats GameStats { get; }

    protected abstract (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) BuyReasons { get; }

    protected abstract (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) SellReasons { get; }

    /// <summary>Answers whether the player could pay.</summary>
    public bool Buy(long amount)
    {
        // The retry calls Buy again and not just Trade, so that a purchase completed later is also
        // entered in the statistics.
        if (!Trade(Properties.GetPurchaseCost(amount, Properties.ConvertableCurrencyType), Properties.CreateCurrency(amount), BuyReasons, () => Buy(amount))) return false;
        OnBought((int)amount);
        return true;
    }

    /// <summary>Answers whether there were so many.</summary>
    public bool Sell(long amount)
    {
        // The same trade turned round: the cards or parts are the price, and their value is what
        // is earned.
        if (!Trade(Properties.CreateCurrency(amount), Properties.SellValue * amount, SellReasons, () => Sell(amount))) return false;
        OnSold((int)amount);
        return true;
    }

    /// <summary>What is locked can't be seen, and is new as soon as it isn't.</summary>
    public void SetViewed()
    {
        if (!IsNew) return;
        // Set before the event, so that handlers already see IsNew as false.
        _hasBeenViewed = true;
        NotifyStatusChanged();
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(HasBeenViewedKey, _hasBeenViewed);
        return _storage;
    }

    /// <summary>
    /// In this class only SetViewed calls it. Trade changes the balance without raising the event
    /// itself.
    /// </summary>
    internal void NotifyStatusChanged() => StatusChangedEvent?.Invoke();

    protected abstract void OnBought(int amount);

    protected abstract void OnSold(int amount);

    private bool Trade(Currency given, Currency taken, (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) reasons, Action again)
    {
        // On false nothing has been earned, and the caller must not count the deal.
        if (!GameState.SpendCurrencies(given, reasons.Spent, again)) return false;
        GameState.EarnCurrencies(taken, reasons.Earned, new FlyingCurrenciesData(this));
        return true;
    }
}

/// <summary>
/// Counts its deals by species card, where Part counts them by rarity.
/// </summary>
public sealed class Card(StorageDictionary storage, CardProperties properties, GameState gameState, GameStats gameStats)
    : EntityCurrency(storage, properties, gameState, gameStats)
{
    public const string SortingId = "Card";

    /// <summary>
    /// Hides the base property to give the narrower type; both return the same object.
    /// </summary>
    public new CardProperties Properties => properties;

    /// <summary>
    /// The total ever earned counts too, so a card stays unlocked after the last one is sold or
    /// used up.
    /// </summary>
    public override bool IsUnlocked => Balance.Value > 0 || GameStats.CurrenciesEarnedStats.TotalCurrenciesEarned.Value.ContainsPositive(properties.BaseKey);

    protected override (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) BuyReasons => (CurrenciesSpentReason.BuyCard, CurrenciesEarnedReason.BuyCard);

    protected override (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) SellReasons => (CurrenciesSpentReason.SellCard, CurrenciesEarnedReason.SellCard);

    protected override void OnBought(int amount) => GameStats.CardStats.CardPurchased(properties, amount);

    protected override void OnSold(int amount) => GameStats.CardStats.CardSold(properties, amount);
}

/// <summary>
/// Needs the islands as well, because a machine that stands there unlocks its parts even if neither
/// the level nor the building count does.
/// </summary>
public sealed class Part(StorageDictionary storage, PartProperties properties, GameState gameState, GameStats gameStats, IslandsManager islandsManager)
    : EntityCurrency(storage, properties, gameState, gameStats)
{
    public new PartProperties Properties => properties;

    /// <summary>Whoever has the machine knows its parts.</summary>
    public override bool IsUnlocked => properties.IsUnlocked(GameState.Level, GameStats)
        || GameStats.AllBuildingStats.GetBuildingCountProperty(properties.ObjectBaseKey).Value > 0
        || islandsManager.HasBuilding(properties.BuildingProperties);

    protected override (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) BuyReasons => (CurrenciesSpentReason.BuyPart, CurrenciesEarnedReason.BuyPart);

    protected override (CurrenciesSpentReason Spent, CurrenciesEarnedReason Earned) SellReasons => (CurrenciesSpentReason.SellPart, CurrenciesEarnedReason.SellPart);

    protected override void OnBought(int amount) => GameStats.PartStats.PartPurchased(properties.Rarity, amount);

    protected override void OnSold(int amount) => GameStats.PartStats.PartSold(properties.Rarity, amount);
}
