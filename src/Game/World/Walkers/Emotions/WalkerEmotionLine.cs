/*
 * Turns a text key and the names it wants into a finished sentence. GetLocalizedLine asks GetName
 * for each parameter in turn: random names are drawn from the island, specific ones are read from
 * the angry problem. The first name that can't be found makes the whole line null, and
 * WalkerEmotionSettings.GetRandomLine then leaves it out of the draw.
 */
namespace Brambleholt.World;

/// <summary>What a line can name of the park.</summary>
public enum WalkerEmotionLineParameter
{
    ZooName,
    RandomAttraction,
    RandomFoodBuilding,
    RandomDrinksBuilding,
    RandomSpecies,
    SpecificBuilding,
    SpecificDecorationType,
    /// <summary>
    /// Read from the problem's SpecificBuilding, which must be a habitat with a current species.
    /// </summary>
    SpecificSpecies,
    LostFavorite,
}

/// <summary>Something that guests say, with names of the park in it.</summary>
public sealed record WalkerEmotionLine(string Key, params IReadOnlyList<WalkerEmotionLineParameter> Parameters)
{
    /// <summary>Null when the park has nothing that could be named.</summary>
    public ILocalizedString? GetLocalizedLine(WalkerDependencies dependencies, WalkerEmotionAngryProblem? angryProblem)
    {
        var names = new List<ILocalizedString>();
        foreach (var parameter in Parameters)
        {
            if (GetName(parameter, dependencies, angryProblem) is not { } name) return null;
            names.Add(name);
        }

        // Names are handed over in the order of Parameters, so the text has to number its places
        // the same way.
        return Localization.Format(Localization.Key(Key), [.. names]);
    }

    /// <summary>
    /// The last arm serves SpecificDecorationType, but would also swallow a newly added parameter;
    /// that one needs its own arm.
    /// </summary>
    private static ILocalizedString? GetName(
        WalkerEmotionLineParameter parameter, WalkerDependencies dependencies, WalkerEmotionAngryProblem? problem) => parameter switch
    {
        WalkerEmotionLineParameter.ZooName => Localization.Literal(dependencies.IslandsManager.ZooName),
        WalkerEmotionLineParameter.RandomAttraction => dependencies.Island.FindBuildings<RideBuilding>(static ride => ride.StagesModule.IsOperational)
            .ToList().PickRandom()?.BuildingProperties.LocalizedName,
        WalkerEmotionLineParameter.RandomFoodBuilding => GetRandomBuilding(dependencies.Island, BuildingCategory.Food),
        WalkerEmotionLineParameter.RandomDrinksBuilding => GetRandomBuilding(dependencies.Island, BuildingCategory.Drinks),
        WalkerEmotionLineParameter.RandomSpecies => dependencies.Island.FindBuildings<HabitatBuilding>(habitat => habitat.Grid.HasRevealedAnimal)
            .ToList().PickRandom()?.CurrentSpecies?.LocalizedName,
        WalkerEmotionLineParameter.SpecificSpecies => (problem?.SpecificBuilding as HabitatBuilding)?.CurrentSpecies?.LocalizedName,
        WalkerEmotionLineParameter.LostFavorite => problem?.Lost?.Favorite.LocalizedName,
        WalkerEmotionLineParameter.SpecificBuilding => problem?.SpecificBuilding?.BuildingProperties.LocalizedName,
        _ => problem?.SpecificDecorationType?.ToLocalization(plural: true),
    };

    /// <summary>
    /// Draws among buildings, not kinds: with three stands of one kind and one of another, the
    /// first is likelier to be named.
    /// </summary>
    private static ILocalizedString? GetRandomBuilding(Island island, BuildingCategory category) =>
        island.FindBuildings<Building>(building => building.BuildingProperties.BuildingCategory == category)
            .ToList().PickRandom()?.BuildingProperties.LocalizedName;
}
