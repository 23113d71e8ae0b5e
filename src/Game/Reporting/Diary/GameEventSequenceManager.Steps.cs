/*
 * Gives each kind of step a method that fixes its name and its parameters, and passes them to
 * LogEvent, which adds the step to the active sequence. Steps that happen at a place go through
 * LogAt and those about money through LogCurrency, so that their shared parameters have the same
 * keys everywhere. When no sequence is active, these calls leave no trace, so callers needn't ask
 * first.
 */
namespace Brambleholt.Reporting;

/// <summary>The kinds of step, so that names and parameters are written down once. A feature adds its own beside these.</summary>
public sealed partial class GameEventSequenceManager
{
    public void LogBuildingUnlock(GridIndex position, IslandId islandId) => LogAt("building_unlock", position, islandId);

    /// <summary>
    /// The flag comes after the place, so an upgrade has four parameters where an unlock has three.
    /// </summary>
    public void LogBuildingUpgrade(GridIndex position, IslandId islandId, bool instant) =>
        LogAt("building_upgrade", position, islandId, new GameEventSequenceParameter("instant", instant));

    public void LogDemolishBuilding(GridIndex position, IslandId islandId) => LogAt("building_demolish", position, islandId);

    public void LogMoveBuildingToWarehouse(GridIndex position, IslandId islandId) => LogAt("building_to_warehouse", position, islandId);

    public void LogExpansionBought(GridIndex position, IslandId islandId) => LogAt("expansion_bought", position, islandId);

    public void LogExpansionChestOpened() => LogEvent("expansion_chest_open");

    /// <summary>
    /// An island has no grid position, so this bypasses LogAt and gives the island under the same
    /// key.
    /// </summary>
    public void LogUnlockIsland(IslandId islandId, bool instant) =>
        LogEvent("island_unlocked", new GameEventSequenceParameter("island", islandId), new GameEventSequenceParameter("instant", instant));

    public void LogCurrencySpent(Currency currency, CurrenciesSpentReason reason) =>
        LogCurrency("currency_spent", currency, new GameEventSequenceParameter("currency_spent_reason", reason));

    public void LogCurrencyEarned(Currency currency, CurrenciesEarnedReason reason) =>
        LogCurrency("currency_earned", currency, new GameEventSequenceParameter("currency_earned_reason", reason));

    /// <summary>
    /// Written as the word "hired" or "bought", not as true or false, since the key names both.
    /// </summary>
    public void LogCraneBoughtOrHired(bool hired) =>
        LogEvent("crane_bought_or_hired", new GameEventSequenceParameter("bought_or_hired", hired ? "hired" : "bought"));

    public void LogCranesAcquired(int amount) => LogEvent("cranes_acquired", new GameEventSequenceParameter("crane_count", amount));

    public void LogIAP(string identifier) => LogEvent("iap_purchased", new GameEventSequenceParameter("iap_name", identifier));

    public void LogBalloonCollected() => LogEvent("walker_balloon_collected");

    public void LogDoubleReward(VideoSource source) => LogEvent("double_reward", new GameEventSequenceParameter("double_reward_type", source));

    /// <summary>
    /// Spending and earning share the keys for currency and amount; the step's name and the key of
    /// the reason tell them apart. That key differs between the two, so the caller hands over the
    /// finished parameter.
    /// </summary>
    private void LogCurrency(string stepName, Currency currency, GameEventSequenceParameter reason) => LogEvent(
        stepName,
        new GameEventSequenceParameter("from_currency", currency.ToCurrencyType()),
        new GameEventSequenceParameter("currency_amount", currency.Value),
        reason);

    /// <summary>
    /// Island and position come first, then whatever the caller adds, which may be nothing. An
    /// instant upgrade at U 4 and V 7 gives island, pos_u 4, pos_v 7 and instant true.
    /// </summary>
    private void LogAt(string stepName, GridIndex position, IslandId islandId, params IEnumerable<GameEventSequenceParameter> more) => LogEvent(
        stepName,
        [
            new GameEventSequenceParameter("island", islandId),
            new GameEventSequenceParameter("pos_u", position.U),
            new GameEventSequenceParameter("pos_v", position.V),
            .. more,
        ]);
}
