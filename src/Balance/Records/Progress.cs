namespace Balance.Records;

/// <summary>The player's levels and the park's. A row stands for many: its key is how many there are.</summary>
internal static class Progress
{
    /// <summary>Coins that guests pay at the gate in a minute, at the least: who has spent all he had can soon begin again.</summary>
    private const long LeastEntranceIncome = 20;

    public static void WriteLevels(Output output, Row row)
    {
        var cranes = row.Text("craneAt").Split(',').Select(int.Parse).ToHashSet();
        var points = row.Text("pointsAt").Split(',').Select(entry => entry.Split(':')).ToDictionary(entry => int.Parse(entry[0]), entry => entry[1]);
        for (var level = 1; level <= row.Int("count"); level++)
        {
            var section = output.Begin(row, "level", $"level{level:000}");
            section.Set("xpNeeded", Economy.TotalExperience(level));
            section.Set("coinWorth", Economy.CoinWorth(level));
            var gold = level % 5 == 0 ? 10 : 2;
            var crane = cranes.Contains(level) ? ",Crane,1" : "";
            var wildlife = points.TryGetValue(level, out var amount) ? $",WildlifeToken,{amount}" : "";
            section.Set("reward", level == 1 ? "empty" : $"[Cash,{Economy.Round(5.0 * Economy.Minute(level))},Gold,{gold},Shovel,1{crane}{wildlife}]");
        }
    }

    public static void WriteParkLevels(Output output, Row row)
    {
        var animals = row.Text("animals").Split(',').Select(entry => entry.Split(':')).ToDictionary(entry => int.Parse(entry[0]), entry => entry[1]);
        for (var level = 1; level <= row.Int("count"); level++)
        {
            var section = output.Begin(row, "parkLevel", $"parkLevel{level:000}");
            section.Set("guests", Math.Min(4 + 5 * level, Math.Min(36 + 2 * level, 120)));
            section.Set("employees", Math.Min(12, 1 + level / 3));
            section.Set("appealNeeded", Economy.Round(13.0 * Math.Pow(level - 1, 2.0) * (1.0 + Math.Pow((level - 1) / 4.0, 2.1))));
            section.Set("profitMaxStacks", 60);
            section.Set("profitIntervalSeconds", 60);
            section.Set("profitPerStack", $"[Cash,{Math.Max(LeastEntranceIncome, Economy.Round(0.03 * Economy.Minute(2.0 * level)))}]");
            // Who is loved gets room for more, and sometimes somebody to live there.
            var cards = animals.TryGetValue(level, out var animal) ? $",{animal}.Card,{Animals.CardsPerAnimal}" : "";
            section.Set("reward", level == 1 ? "empty" : $"[Gold,{(level % 5 == 0 ? 10 : 3)},Shovel,{Math.Min(20, 3 + 2 * level / 3)}{cards}]");
        }
    }
}
