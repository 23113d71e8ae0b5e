namespace Balance.Records;

/// <summary>The player's levels and the park's. A row stands for many: its key is how many there are.</summary>
internal static class Progress
{
    /// <summary>Coins that guests pay at the gate in a minute, at the least: who has spent all he had can soon begin again.</summary>
    private const long LeastEntranceIncome = 20;

    /// <summary>Until then there are animals enough to look forward to.</summary>
    private const int FirstPresent = 29;

    public static void WriteLevels(Output output, Row row)
    {
        var extras = row.Text("extras").Split(',').Select(static entry => entry.Split(':')).ToLookup(static entry => int.Parse(entry[0]), static entry => $",{entry[1]},{entry[2]}");
        for (var level = 1; level <= row.Int("count"); level++)
        {
            var section = output.Begin(row, "level", $"level{level:000}");
            section.Set("xpNeeded", Economy.TotalExperience(level));
            section.Set("coinWorth", Economy.CoinWorth(level));
            var gold = level % 5 == 0 ? 10 : 2;
            section.Set("reward", level == 1 ? "empty" : $"[Cash,{Economy.Round(5.0 * Economy.Minute(level) * Economy.Tills(level))},Gold,{gold},Shovel,1{string.Concat(extras[level])}]");
        }
    }

    public static void WriteParkLevels(Output output, Row row)
    {
        var animals = row.Text("animals").Split(',').Select(entry => entry.Split(':')).ToDictionary(entry => int.Parse(entry[0]), entry => entry[1]);
        for (var level = 1; level <= row.Int("count"); level++)
        {
            var section = output.Begin(row, "parkLevel", $"parkLevel{level:000}");
            section.Set("guests", Math.Min(4 + 5 * level, Math.Min(36 + 2 * level, 100 + level / 2)));
            section.Set("employees", Math.Min(12, 1 + level / 3));
            section.Set("appealNeeded", Economy.TotalAppeal(level));
            section.Set("profitMaxStacks", 60);
            section.Set("profitIntervalSeconds", 60);
            section.Set("profitPerStack", $"[Cash,{Math.Max(LeastEntranceIncome, Economy.Round(0.03 * Economy.Minute(2.0 * level)))}]");
            // Who is loved gets room for more, and sometimes somebody to live there.
            var present = animals.TryGetValue(level, out var animal) ? $",{animal}.Card,{Animals.CardsPerAnimal}" : GetPresent(level);
            var shovels = Math.Min(3 + 2 * level / 3, 14 + level / 4);
            section.Set("reward", level == 1 ? "empty" : $"[Gold,{(level % 5 == 0 ? 10 : 3)},Shovel,{shovels}{present}]");
        }
    }

    /// <summary>Great parks get what opens the finest chests, breeds the rarest animals and draws the next coaster.</summary>
    private static string GetPresent(int level) => level switch
    {
        < FirstPresent => "",
        _ when level % 10 == 0 => ",DiamondKey,1",
        _ when level % 5 == 0 => ",OrangeGem,3",
        _ => (level % 5) switch { 1 or 3 => ",GreenGem,4", 2 => ",ResearchToken,2", _ => ",GoldKey,1" },
    };
}
