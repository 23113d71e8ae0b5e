namespace Brambleholt.Habitats;

/// <summary>A habitat earns one stack from one meal to the next: the charm of all who live and stand there.</summary>
public sealed class HabitatProfitBuildingModule(StorageDictionary storage, IBaseTimeGroup timeGroup, GridTileDependencies services)
    : ProfitBuildingModule(storage, timeGroup, services)
{
    private Currencies _profitPerStack = new(CurrencyType.Appeal, 0);

    public override Currencies ProfitPerStack => _profitPerStack;

    public void UpdateStats(HabitatGrid grid)
    {
        _profitPerStack = new Currencies(CurrencyType.Appeal, 0);
        foreach (var gridObject in grid.AllGridObjects)
            if (gridObject.Revealed) _profitPerStack = (_profitPerStack + gridObject.HabitatGridObjectProperties.ProfitPerStack)!;
        if (grid.CurrentSpecies is { } species) StackingProfitProcess.UpdateStats(ProfitMaxStacks, species.ProfitIntervalSeconds);
        else StackingProfitProcess.ResetProcess();
    }
}
