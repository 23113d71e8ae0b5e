/*
 * Turns outside text into a Reward by two ways: a comma-separated list of server codes, or the key
 * and value pairs of a message. Both start from an empty reward and fill its options through the
 * same helpers, which log what can't be read and carry on. So a faulty entry costs only itself,
 * and the result may be empty, which callers have to check.
 */
using System.Globalization;

namespace Brambleholt.Rewards;

/// <summary>
/// Reads rewards that come from outside: a game server's codes such as <c>G100,C2500,BappleTree</c>, and what messages bring.
/// What can't be read is logged and left out; the rest is given.
/// </summary>
public static class RewardCodes
{
    /// <summary>
    /// Shared by the server codes and the message keys, so both lead to the same currency.
    /// </summary>
    private const string CashName = "Cash";

    /// <summary>Longer ones first: the first that fits decides.</summary>
    private static readonly (string Prefix, string Currency)[] CurrencyCodes =
    [
        ("TCR", "TempCrane"), ("OCS", "Soap"), ("OCG", "Grease"), ("OCD", "Drill"), ("JCB", "Broom"), ("JCW", "Water"),
        ("PGE", "GenderPotion"), ("PYO", "YouthPotion"), ("PGR", "GrowPotion"), ("GG", "GreenGem"), ("OG", "OrangeGem"),
        ("PG", "PurpleGem"), ("SK", "SilverKey"), ("GK", "GoldKey"), ("DK", "DiamondKey"), ("CD", "CardDust"),
        ("RT", "ResearchToken"), ("XP", "XP"), ("CR", "Crane"), ("FV", "Vegetable"), ("FM", "Meat"), ("FF", "Fish"),
        ("G", "Gold"), ("C", CashName), ("S", "Shovel"), ("P", "Appeal"), ("T", "Ticket"),
    ];

    /// <summary>
    /// Upper and lower case don't matter in these keys, whereas the server's codes must match
    /// exactly.
    /// </summary>
    private static readonly Dictionary<string, string> MessageCurrencies = new(StringComparer.OrdinalIgnoreCase)
    {
        ["cashgift"] = CashName, ["giftcash"] = CashName,
        ["goldgift"] = "Gold", ["giftgold"] = "Gold",
        ["xpgift"] = "XP", ["giftxp"] = "XP",
    };

    private static readonly HashSet<string> MessageBuildings =
        new(StringComparer.OrdinalIgnoreCase) { "buildinggift", "buildingsgift", "giftbuilding", "giftbuildings" };

    public static Reward ParseFromServer(string value, Properties properties)
    {
        var reward = new Reward();
        // Splits at commas alone and keeps empty pieces, which end up in the log as unrecognized.
        foreach (var code in value.Split(','))
        {
            // The order of the table matters: GG5 has to meet GG before G, or the amount would be
            // read as G5 and fail. When nothing fits, Find returns the default pair, whose Prefix
            // is null.
            var match = Array.Find(CurrencyCodes, known => code.StartsWith(known.Prefix, StringComparison.Ordinal));
            // Currencies are tried before the single letters for things. No prefix begins with B,
            // A or H; a new one that did would take codes from buildings, animals or habitat
            // objects. BappleTree thus becomes the building appleTree. XP50 is experience, while
            // any other code with X is skipped without a log entry.
            if (match.Prefix is not null) AddCurrency(reward, code[match.Prefix.Length..], match.Currency);
            else if (code.StartsWith('B')) AddBuilding(reward, code[1..], properties);
            else if (code.StartsWith('A')) Add(reward.Animals, properties.HabitatGridObjectPropertiesList.GetAnimalProperties(code[1..]), code[1..]);
            else if (code.StartsWith('H')) Add(reward.HabitatObjects, properties.HabitatGridObjectPropertiesList.GetHabitatObjectProperties(code[1..]), code[1..]);
            else if (!code.StartsWith('X')) Log.Error($"Unrecognized currency type: '{code}'. This value was passed on from the server.");
        }

        return reward;
    }

    public static Reward ParseFromMessage(IReadOnlyDictionary<string, string> values, Properties properties)
    {
        var reward = new Reward();
        // Keys that belong to neither table are passed over without a log entry, since a message
        // may carry other values too.
        foreach (var (key, value) in values)
        {
            if (MessageCurrencies.TryGetValue(key, out var currency)) AddCurrency(reward, value, currency);
            else if (MessageBuildings.Contains(key)) AddBuilding(reward, value, properties);
        }

        return reward;
    }

    private static void AddCurrency(Reward reward, string amount, string currency)
    {
        // Reads whole numbers the same way whatever the device's language. Text such as 2.5, an
        // empty amount or a number too large for a long is logged and adds nothing.
        if (long.TryParse(amount, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)) reward.Currencies.Add(new Currency(currency, value));
        else Log.Error($"Parse error: `{amount}` is not a long. This value was passed on from the server for type `{currency}`.");
    }

    /// <summary>
    /// Asks for null on an unknown key, so that Add can log it and the remaining entries are still
    /// read.
    /// </summary>
    private static void AddBuilding(Reward reward, string baseKey, Properties properties) =>
        Add(reward.Buildings, properties.BuildingPropertiesList.GetBuildingProperties(baseKey, allowNull: true), baseKey);

    /// <summary>
    /// The option decides T, so the log names the kind of thing that was looked for.
    /// </summary>
    private static void Add<T>(BaseListRewardOption<T> option, T? item, string key) where T : class
    {
        if (item is not null) option.Add(item);
        else Log.Error($"Parse error: Couldn't find {typeof(T).Name} with name: {key}. This value was passed on from the server.");
    }
}
