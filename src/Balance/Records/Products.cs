/*
 * Turns table rows into store products: a key with points, a type, a category and one comma-joined
 * string of properties. WriteProduct serves ordinary rows and adds their discounted or enlarged
 * variants; WriteSpecialDeal also writes a section that names its two products by key. Both parse
 * "name:amount" pairs, price them with GetSinglePrice from output.SinglePrices, which must be
 * filled beforehand, and hand the result to Write. Numbers are read and written in the invariant
 * culture, so the computer's language makes no difference.
 */
using System.Globalization;

namespace Balance.Records;

/// <summary>
/// What the store sells, in the form in which a server would send it. Prices are wildlife points; one is worth one gold.
/// </summary>
internal static class Products
{
    /// <summary>Coins of the player's level, as many times as levels bring them.</summary>
    private const string LevelRewards = "Levels";

    /// <summary>Points for as many coins as a level brings.</summary>
    private const double PointsPerLevelReward = 5.0 / 3.0;

    /// <summary>Whoever buys several things at once pays this much of what they cost singly.</summary>
    private const double DealFactor = 2.0 / 3.0;

    /// <summary>
    /// The factor enlarges the contents while the price stays. The name serves twice: as the suffix
    /// of the product key and as the sale type in the properties.
    /// </summary>
    private static readonly (string Name, double Factor)[] Sales = [("ExtraValue20", 1.2), ("ExtraValue50", 1.5)];

    /// <summary>
    /// A row with points of its own is sold at that price. Otherwise the contents decide:
    /// Gold:10,Levels:3 is worth 10 + 3 * 5/3 = 15 singly, so the "Singly" product shows 15 and the
    /// deal costs 10.
    /// </summary>
    public static void WriteProduct(Output output, Row row)
    {
        // Amounts stay text, since a Style goes into the properties as it stands. A name given
        // twice makes ToDictionary throw.
        var contents = row.Text("contents", "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':')).ToDictionary(entry => entry[0], entry => entry[1]);
        var category = row.Text("category");
        var (points, singly) = (row.Text("points", ""), GetSinglePrice(output, contents));
        if (points.Length == 0)
        {
            // Shown beside the deal, so that everybody can see what is saved.
            Write(output, $"{row.Key}Singly", row.Key + "Singly", "originalPrice", Math.Round(singly), contents);
            points = Format(Math.Round(singly * DealFactor));
        }

        Write(output, row.Key, row.Key, category, double.Parse(points, CultureInfo.InvariantCulture), contents);
        // The variant keeps row.Key as its name and differs in key, points and sale type. Halves
        // go up: a chest of 25 points costs 13.
        if (category == "chest") Write(output, row.Key + "Discount50", row.Key, category, Math.Ceiling(0.5 * double.Parse(points, CultureInfo.InvariantCulture)), contents, "Discount50");
        if (category is "contentPack" or "zooEntranceStyle") Write(output, row.Key + "Discount25", row.Key, category, Math.Ceiling(0.75 * double.Parse(points, CultureInfo.InvariantCulture)), contents, "Discount25");
        if (category != "shop" || contents.Count != 1) return;
        // Whole amounts are cut, so 7 Gold become 10 at a factor of 1.5. Levels keep up to two
        // decimals: 1 becomes 1.2.
        foreach (var (name, factor) in Sales)
        {
            // Never more than the sale says.
            var more = contents.ToDictionary(entry => entry.Key, entry => entry.Key == LevelRewards ? Format(Number(entry.Value) * factor, whole: false) : Format(Math.Floor(Number(entry.Value) * factor)));
            Write(output, row.Key + name, row.Key, "shopSale", double.Parse(points, CultureInfo.InvariantCulture), more, name);
        }
    }

    /// <summary>The offer itself, and its two products: what it costs, and what it would.</summary>
    public static void WriteSpecialDeal(Output output, Row row)
    {
        var currencies = row.Text("currencies").Split(',').Select(entry => entry.Split(':')).ToDictionary(entry => entry[0], entry => entry[1]);
        var singly = Math.Round(GetSinglePrice(output, currencies) + row.Int("worth"));
        var section = output.Begin(row, "specialDeal");
        section.SetList("unlockLevels", row.Text("levels").Split(','));
        section.Set("durationInMinutes", row.Int("hours") * 60);
        // Both identifiers must equal the keys given to Write below, or the offer points at
        // products that were never written.
        section.Set("priceIdentifier", row.Key);
        section.Set("originalPriceIdentifier", row.Key + "Singly");
        section.Set("stringReference", "special_deal." + row.Key);
        section.Set("enabled", true);
        section.Set("availabilityType", "Always");
        section.SetList("currencyRewards", currencies.Select(entry => $"{entry.Key},{entry.Value}"));
        // No contents here: the rewards stand in the section's currencyRewards.
        Write(output, row.Key + "Singly", row.Key + "Singly", "originalPrice", singly, []);
        Write(output, row.Key, row.Key, "specialDeal", Math.Round(singly * DealFactor), []);
    }

    private static void Write(Output output, string key, string name, string category, double points, Dictionary<string, string> contents, string? sale = null)
    {
        var properties = new List<string> { $"game_product_name:{name}" };
        // Commas already separate the properties, so currencies are joined by '&'. Levels and
        // Style get properties of their own.
        var currencies = contents.Where(entry => entry.Key is not (LevelRewards or "Style")).Select(entry => $"{entry.Key}={entry.Value}").ToList();
        if (currencies.Count > 0) properties.Add($"currencies:{string.Join('&', currencies)}");
        if (contents.TryGetValue(LevelRewards, out var levels)) properties.Add($"level_rewards:{levels}");
        if (contents.TryGetValue("Style", out var style)) properties.Add($"zoo_entrance_style:{style}");
        if (sale is not null) properties.Add($"store_product_sale_type:{sale}");
        output.SetProduct(key, "name", key);
        output.SetProduct(key, "points", Format(points));
        output.SetProduct(key, "available", "true");
        output.SetProduct(key, "type", category == "zooEntranceStyle" ? "nonconsumable" : "consumable");
        output.SetProduct(key, "game_category", category);
        output.SetProduct(key, "properties", string.Join(',', properties));
    }

    /// <summary>
    /// A name without a single price counts as zero, and so does an amount that is no number, such
    /// as a Style given by name.
    /// </summary>
    private static double GetSinglePrice(Output output, Dictionary<string, string> contents) => contents.Sum(entry => Number(entry.Value) * entry.Key switch
    {
        LevelRewards => PointsPerLevelReward,
        "Gold" => 1.0,
        _ => output.SinglePrices.GetValueOrDefault(entry.Key),
    });

    private static double Number(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0.0;

    private static string Format(double number, bool whole = true) => (whole ? Math.Round(number) : number).ToString("0.##", CultureInfo.InvariantCulture);
}
