namespace Balance;

/// <summary>
/// What a kind of thing asks for: its price in minutes, how much its experience weighs, and how many seconds
/// of work it is at level 10.
/// </summary>
internal readonly record struct Effort(double Minutes, double Experience, double Seconds = 0.0);

/// <summary>
/// How often something fills, how often over, and what a full till holds of the price of a shop that comes a little later. Quick
/// ones pay whoever stays, the others whoever comes back.
/// </summary>
internal readonly record struct Rhythm(int Seconds, int Stacks, double Share);

/// <summary>How many a park may have: one more at so many levels after the first, each dearer than the one before.</summary>
/// <param name="ForEachIsland">So many more for each island beyond the first.</param>
/// <param name="IsFinal">More than the level allows can't be had, not even for gold.</param>
internal readonly record struct Supply(int[] LaterLevels, int Prices, double Growth, int ForEachIsland = 0, bool IsFinal = false)
{
    /// <summary>More than the level allows cost gold.</summary>
    public bool IsLimited => LaterLevels.Length == Prices;
}

/// <summary>
/// The one place where the park's money, time and experience are tuned. Everything follows from the level at which a thing
/// unlocks and from how rare it is.
/// </summary>
internal static class Economy
{
    /// <summary>By the type of a section. What adorns a park is there at once: nobody should wait to plant a tree.</summary>
    private static readonly Dictionary<string, Effort> Efforts = new()
    {
        ["commercial"] = new(6.0, 1.0, 300.0),
        ["decoration"] = new(1.2, 0.0),
        ["specialDecoration"] = new(2.0, 0.0, 60.0),
        ["habitat"] = new(5.0, 1.5, 300.0),
        ["animal"] = new(2.5, 1.7, 90.0),
        ["babyAnimal"] = new(2.5, 1.0, 90.0),
        ["habitatObject"] = new(1.5, 0.4),
        ["foodStorage"] = new(6.0, 1.5, 300.0),
        ["waterStorage"] = new(6.0, 1.5, 300.0),
        ["powerGenerator"] = new(7.0, 1.5, 240.0),
        ["zookeeperProvider"] = new(5.0, 1.5, 180.0),
        ["trashCan"] = new(2.5, 0.5, 60.0),
        ["orderCenter"] = new(10.0, 2.5, 900.0),
        ["breedingCenter"] = new(9.0, 2.5, 600.0),
        ["orvaneHq"] = new(6.0, 2.5, 600.0),
        ["movieTheater"] = new(10.0, 2.5, 900.0),
        ["boostLaboratory"] = new(10.0, 2.5, 900.0),
        ["rollerCoasterResearch"] = new(10.0, 2.5, 900.0),
        ["attraction"] = new(8.0, 2.5, 600.0),
        ["rollerCoaster"] = new(25.0, 4.0, 3600.0),
    };

    private static readonly Supply Buildings = new([0, 1, 6, 13, 21, 30], 6, 1.8, ForEachIsland: 2);

    /// <summary>As many as anybody likes, each for the same price: an avenue wants many lanterns.</summary>
    private static readonly Supply Adornments = new([0], 2, 1.0);

    /// <summary>They reach only so far, and a park grows wide.</summary>
    private static readonly Supply Helpers = new([0, 2, 4, 7, 10, 14, 19, 25], 8, 1.25, ForEachIsland: 3);
    private static readonly Supply Animals = new([0, 1, 3, 6, 10, 15, 21, 28], 8, 1.0);
    private static readonly Supply OnlyOne = new([0], 1, 1.0);

    /// <summary>A second one would do nothing that the first doesn't, or sell its places for less than they cost inside.</summary>
    private static readonly Supply OneIsEnough = OnlyOne with { IsFinal = true };

    private static readonly Dictionary<string, Supply> Supplies = new()
    {
        ["decoration"] = Adornments,
        ["specialDecoration"] = Adornments,
        ["habitatObject"] = Adornments,
        ["trashCan"] = Adornments,
        // Each species wants a home of its own.
        ["habitat"] = new([0, 1, 3, 6, 9, 13, 18, 24], 8, 1.35, ForEachIsland: 1),
        ["animal"] = Animals,
        ["babyAnimal"] = Animals,
        ["powerGenerator"] = Helpers,
        ["zookeeperProvider"] = Helpers,
        ["breedingCenter"] = OneIsEnough,
        ["orvaneHq"] = OneIsEnough,
        ["movieTheater"] = OneIsEnough,
        ["boostLaboratory"] = OneIsEnough,
        ["rollerCoasterResearch"] = OneIsEnough,
        ["attraction"] = OnlyOne,
        ["rollerCoaster"] = OnlyOne,
    };

    private static readonly Dictionary<string, Rhythm> Rhythms = new()
    {
        ["quick"] = new(60, 20, 0.42),
        ["calm"] = new(480, 72, 0.4),
        ["slow"] = new(900, 60, 0.4),
        ["overnight"] = new(2400, 28, 0.45),
        // Food and water for a good hour: who looks in finds enough for a round, and nobody drowns in it.
        ["pantry"] = new(300, 14, 0.0),
        // Flowers drink little: drop by drop no improvement would be seen.
        ["cistern"] = new(900, 5, 0.0),
    };

    /// <summary>How much an improvement's experience weighs.</summary>
    public const double UpgradeExperience = 0.22;

    /// <summary>From here on each improvement costs only a little more than the last: there must be one for every few minutes.</summary>
    private const int SteadyUpgrade = 15;

    /// <summary>Up to here each level takes much more than the last.</summary>
    private const int SteadyLevel = 28;

    /// <summary>The same for the levels of the park.</summary>
    private const int SteadyParkLevel = 30;

    public static Effort GetEffort(string type) => Efforts[type];

    public static Supply GetSupply(string type) => Supplies.GetValueOrDefault(type, Buildings);

    public static Rhythm GetRhythm(string name) =>
        Rhythms.TryGetValue(name, out var rhythm) ? rhythm : throw new FormatException($"There is no rhythm '{name}'.");

    /// <summary>Coins for a minute's worth of wishes: all prices, rewards and tills are measured by it.</summary>
    public static double Minute(double level) => 5.0 * (1.0 + Math.Pow(level, 2.1));

    /// <summary>
    /// From the middle of the game on a park earns many times what its level alone would. What is new there costs so many times as
    /// much: it must be worth longing for.
    /// </summary>
    public static double Dearness(int level) => Math.Clamp(Math.Pow(level / 14.0, 2.5), 1.0, 9.0);

    /// <summary>How many times what a beginner earns a park of that level does: prices follow its level, and it has ever more tills.</summary>
    public static double CoinWorth(int level) => Math.Round(Math.Max(1.0, Minute(level) / Minute(5) * Tills(level)), 1);

    /// <summary>How many times as many tills as a beginner a park of that level has.</summary>
    public static double Tills(int level) => Math.Max(1.0, level / 5.0);

    /// <summary>How much slower everything goes as parks grow.</summary>
    public static double Pace(double level) => Math.Max(0.3, Math.Pow(level / 10.0, 0.9));

    public static double Worth(string rarity) => rarity switch
    {
        "Common" => 1.0,
        "Rare" => 1.6,
        "Legendary" => 3.0,
        _ => throw new FormatException($"There is no rarity '{rarity}'."),
    };

    /// <summary>What a thing costs that so many minutes of play should pay for.</summary>
    public static long Price(double minutes, int level, string rarity) => Round(minutes * Worth(rarity) * Minute(level));

    /// <summary>Coins for a point of appeal. Animals bring more for the same money, or nobody would buy any.</summary>
    public const int CoinsPerAppeal = 500;

    /// <summary>A little more than somebody with an hour earns in an evening.</summary>
    public static long SightPrice(int level) => Round(85.0 * Math.Pow(level, 3.2));

    public static long Experience(double weight, int level, string rarity) =>
        Math.Max(1, (long)Math.Round(weight * Math.Sqrt(Worth(rarity)) * (6 + 4 * level)));

    /// <summary>Seconds of work, given those at level 10; nobody waits in their first hour.</summary>
    public static long WorkSeconds(double secondsAtLevelTen, int level)
    {
        var seconds = secondsAtLevelTen * Math.Pow(Pace(level), 1.6);
        return Round(level <= 5 ? Math.Min(60.0, seconds) : seconds);
    }

    /// <summary>
    /// What it takes to improve a building. It keeps a crane busy as long as it is dear, so that cheap ones never stand in the
    /// way of what the player would rather do.
    /// </summary>
    public static (long Price, long Seconds) Upgrade(long buildingPrice, int upgrade)
    {
        var price = Round(0.6 * buildingPrice * Math.Pow(1.21, Math.Min(upgrade, SteadyUpgrade)) * Math.Pow(1.08, Math.Max(0, upgrade - SteadyUpgrade)));
        return (price, Math.Max(10, Round(12.0 * Math.Pow(price / 100.0, 0.5))));
    }

    /// <summary>
    /// Gold for something at once, in place of its coins and its wait: dear things are dear to rush. Nobody should feel silly for
    /// having saved.
    /// </summary>
    public static int GoldInPlaceOf(long price) => 2 + (int)Math.Round(Math.Pow(price / 100.0, 0.45));

    /// <summary>Gold for an animal that is to come at once, beside its price.</summary>
    public static int InstantGold(int level) => 1 + level / 4;

    /// <summary>Gold for one more than the level allows.</summary>
    public static int ExtraGold(int level) => 2 + level / 2;

    /// <summary>How long a meal lasts: rarer animals, and those that come later, are content for longer.</summary>
    public static long MealSeconds(int level, string rarity) =>
        (long)(60.0 * Math.Round(10.0 * Math.Max(1.0, level / 8.0) * rarity switch { "Common" => 1.0, "Rare" => 1.5, _ => 3.0 }));

    /// <summary>What a longer meal is worth, measured by one of ten minutes. Who looks in often gets a little more.</summary>
    public static double MealWorth(long seconds) => Math.Pow(seconds / 600.0, 0.7);

    /// <summary>How many times as much is learnt from animals that come later: who gets to know new ones rises, not who has the most homes.</summary>
    public static double Care(int level) => 1.0 + Math.Max(0, level - 5) / 15.0;

    /// <summary>Experience at which a level is reached, counted from the beginning.</summary>
    public static long TotalExperience(int level)
    {
        var total = 0L;
        // The first levels come quickly; from the fifth on each takes three quarters more.
        for (var k = 1; k < level; k++) total += 5 * (long)Math.Round(GrowingExperience(Math.Min(k, SteadyLevel)) * Math.Pow(1.05, Math.Max(0, k - SteadyLevel)));
        return total;

        static double GrowingExperience(int k) =>
            4.4 * (1.0 + Math.Clamp((k - 2) / 4.0, 0.0, 0.75)) * Math.Pow(k, 1.5) * (1.0 + Math.Pow(k / 10.5, 1.75) * (1.0 + Late(k)));

        // Further islands bring room for more of everything: that mustn't hurry the levels that are still to come.
        static double Late(int k) => Math.Min(2.0, Math.Pow(Math.Max(0, k - 12) / 8.0, 1.2));
    }

    /// <summary>Appeal at which the park reaches a level, counted from the beginning.</summary>
    public static long TotalAppeal(int level)
    {
        var total = Round(GrowingAppeal(Math.Min(level, SteadyParkLevel)));
        // A great park is loved anew every few days, or nobody would go on.
        var step = GrowingAppeal(SteadyParkLevel + 1) - GrowingAppeal(SteadyParkLevel);
        for (var k = SteadyParkLevel; k < level; k++) total += Round(step * Math.Pow(1.02, k - SteadyParkLevel));
        return total;

        static double GrowingAppeal(int level) => 13.0 * Math.Pow(level - 1, 2.0) * (1.0 + Math.Pow((level - 1) / 4.0, 2.1));
    }

    /// <summary>
    /// Coins in one stack of a shop's till. It earns like a shop of a few levels later would cost, so that the first ones are
    /// worth a tap. Each improvement adds as much as the last, and at least a coin.
    /// </summary>
    public static long Till(int level, string rarity, Rhythm rhythm, int upgrade)
    {
        var full = rhythm.Share * GetEffort("commercial").Minutes * Worth(rarity) * Minute(level + 3);
        // Who has longed for it is thanked.
        var stack = Math.Max(1.0, full * Math.Pow(Dearness(level), 0.55) / rhythm.Stacks);
        var step = Math.Max(1.0, 0.18 * stack);
        // Rounded on its own: together they would sometimes come to what was there before.
        return Round(stack) + (long)(upgrade * (step < 20.0 ? step : Round(step)));
    }

    /// <summary>Two digits that matter: 4270 is 4300, 55 stays.</summary>
    public static long Round(double value)
    {
        if (value <= 0.0) return 0;
        if (value < 20.0) return (long)Math.Round(value);
        var unit = Math.Pow(10.0, Math.Floor(Math.Log10(value)) - 1.0);
        return value / unit >= 50.0 ? (long)(Math.Round(value / unit / 5.0) * 5.0 * unit) : (long)(Math.Round(value / unit) * unit);
    }
}
