namespace Brambleholt.Habitats;

/// <summary>A habitat earns one stack from one meal to the next: the charm of all who live and stand there.</summary>
public sealed class HabitatProfit(HabitatGrid grid) : IProfitLevelProperties
{
    public Currencies ProfitPerStack { get; private set; } = new(CurrencyType.Appeal, 0);

    public int ProfitMaxStacks => grid.CurrentSpecies is null ? 0 : 1;

    public double ProfitIntervalSeconds => grid.CurrentSpecies?.ProfitIntervalSeconds ?? 0.0;

    public void Update()
    {
        var sum = new Currencies(CurrencyType.Appeal, 0);
        foreach (var gridObject in grid.AllGridObjects)
            if (gridObject.Revealed) sum = (sum + gridObject.HabitatGridObjectProperties.ProfitPerStack)!;
        ProfitPerStack = sum;
    }
}
