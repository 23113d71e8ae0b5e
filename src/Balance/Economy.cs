namespace Balance;

/// <summary>
/// What a kind of thing asks for: how many minutes of play pay for it, how much its experience weighs, and how many seconds
/// of work it is at level 10.
/// </summary>
internal readonly record struct Effort(double Minutes, double Experience, double Seconds = 0.0);

/// <summary>
/// How often something fills, how often over, and what share of the full yield that leaves: whoever looks in a few times a day
/// finds about as much in each till, and a little more in the patient ones.
/// </summary>
internal readonly record struct Rhythm(int Seconds, int Stacks, double Share);

/// <summary>How many a park may have: one more at so many levels after the first, each dearer than the one before.</summary>
internal readonly record struct Supply(int[] LaterLevels, int Prices, double Growth)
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
        ["commercial"] = new(6.0, 1.5, 300.0),
        ["decoration"] = new(2.5, 0.5),
        ["specialDecoration"] = new(3.0, 0.5, 60.0),
        ["habitat"] = new(6.0, 1.5, 300.0),
        ["animal"] = new(4.0, 1.0, 90.0),
        ["habitatObject"] = new(2.5, 0.6),
        ["foodStorage"] = new(6.0, 1.5, 300.0),
        ["waterStorage"] = new(6.0, 1.5, 300.0),
        ["powerGenerator"] = new(7.0, 1.5, 240.0),
        ["zookeeperProvider"] = new(5.0, 1.5, 180.0),
        ["trashCan"] = new(2.5, 0.5, 60.0),
        ["orderCenter"] = new(10.0, 2.5, 900.0),
        ["breedingCenter"] = new(9.0, 2.5, 600.0),
        ["orvaneHq"] = new(6.0, 2.5, 600.0),
        ["movieTheater"] = new(10.0, 2.5, 900.0),
    };

    private static readonly Supply Buildings = new([0, 4, 10, 18, 28], 5, 1.35);

    /// <summary>As many as anybody likes, for prices that rise gently and then stay.</summary>
    private static readonly Supply Adornments = new([0], 12, 1.1);

    /// <summary>They reach only so far, and a park grows wide.</summary>
    private static readonly Supply Helpers = new([0, 2, 4, 7, 10, 14, 19, 25], 8, 1.25);
    private static readonly Supply OnlyOne = new([0], 1, 1.0);

    private static readonly Dictionary<string, Supply> Supplies = new()
    {
        ["decoration"] = Adornments,
        ["specialDecoration"] = Adornments,
        ["habitatObject"] = Adornments,
        ["trashCan"] = Adornments,
        // Each species wants a home of its own.
        ["habitat"] = new([0, 2, 5, 8, 12, 17, 23, 30], 8, 1.35),
        ["animal"] = new([0, 1, 3, 6, 10, 15, 21, 28], 8, 1.0),
        ["powerGenerator"] = Helpers,
        ["zookeeperProvider"] = Helpers,
        ["breedingCenter"] = OnlyOne,
        ["orvaneHq"] = OnlyOne,
        ["movieTheater"] = OnlyOne,
    };

    private static readonly Dictionary<string, Rhythm> Rhythms = new()
    {
        ["quick"] = new(60, 10, 1.0),
        ["calm"] = new(300, 8, 0.5),
        ["slow"] = new(1800, 6, 0.15),
        ["overnight"] = new(7200, 5, 0.07),
    };

    public static Effort GetEffort(string type) => Efforts[type];

    public static Supply GetSupply(string type) => Supplies.GetValueOrDefault(type, Buildings);

    public static Rhythm GetRhythm(string name) =>
        Rhythms.TryGetValue(name, out var rhythm) ? rhythm : throw new FormatException($"There is no rhythm '{name}'.");

    /// <summary>Coins that its newest shops bring a park of a level in a minute.</summary>
    public static double Income(double level) => 30.0 * Math.Pow(level, 1.25);

    /// <summary>
    /// Coins that there are to spend for a minute of play. From the second day on there are older shops and better ones besides,
    /// and all their tills have filled while the player was away.
    /// </summary>
    public static double Purse(double level) => Income(level) * Math.Max(1.0, Math.Pow(level / 6.0, 1.6));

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
    public static long Price(double minutes, int level, string rarity) => Round(minutes * Worth(rarity) * Pace(level) * Purse(level));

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
        var price = Round(0.45 * buildingPrice * Math.Pow(2.1, upgrade + 1));
        return (price, Math.Max(10, Round(12.0 * Math.Pow(price / 100.0, 0.75))));
    }

    /// <summary>Gold that takes the place of waiting, at the least.</summary>
    public static int InstantGold(int level) => 1 + level / 4;

    /// <summary>Gold for one more than the level allows.</summary>
    public static int ExtraGold(int level) => 2 + level / 2;

    /// <summary>Experience at which a level is reached, counted from the beginning.</summary>
    public static long TotalExperience(int level)
    {
        var total = 0L;
        for (var k = 1; k < level; k++) total += 5 * (long)Math.Round(20.0 * Math.Pow(k, 1.5) / 5.0);
        return total;
    }

    /// <summary>
    /// Coins in one stack of a shop's till. Each improvement adds as much as the last, so that a park in which all is improved
    /// doesn't swim in money.
    /// </summary>
    public static long Till(int level, string rarity, Rhythm rhythm, int upgrade)
    {
        var perMinute = 1.5 * Income(level) * Worth(rarity) / (2.0 + 0.6 * level) * (1.0 + 0.2 * upgrade);
        return Math.Max(1, Round(perMinute * rhythm.Share * rhythm.Seconds / 60.0));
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
