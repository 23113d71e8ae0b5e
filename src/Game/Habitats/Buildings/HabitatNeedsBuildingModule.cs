namespace Brambleholt.Habitats;

/// <summary>Asks for what the habitat's animals eat, enough for all of them.</summary>
public sealed class HabitatNeedsBuildingModule(StorageDictionary storage, GameState gameState) : NeedsBuildingModule(storage, gameState)
{
    public void UpdateStats(HabitatGrid grid)
    {
        CurrentNeedsType = grid.CurrentSpecies?.NeedsType ?? CurrencyType.Unknown;
        SetMaximumNeeds(grid.AllAnimals.Where(animal => animal.Revealed).Sum(animal => animal.Properties.NeedsAmount));
    }
}
