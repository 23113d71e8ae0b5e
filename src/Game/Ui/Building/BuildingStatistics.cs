namespace Brambleholt.Ui;

/// <summary>A number worth knowing about a building, and what the next improvement makes of it.</summary>
public sealed record Statistic(string NameKey, Sprite? Icon, ILocalizedString Value, ILocalizedString? NextValue = null, bool IsWord = false);

/// <summary>What each kind of building is proud of.</summary>
public static class BuildingStatistics
{
    /// <param name="building">Null for a kind that is still in the shop.</param>
    public static IEnumerable<Statistic> Get(BuildingProperties properties, Building? building)
    {
        var level = building?.Level ?? 0;
        var statistics = properties switch
        {
            FacilityBuildingProperties facility => GetProfit(new Levels<FacilityBuildingLevelProperties>(facility.LevelPropertiesList, level, building is not null)),
            PowerGeneratorBuildingProperties generator =>
                GetReach(generator.LevelPropertiesList, level, building, (building as PowerGeneratorBuilding)?.PowerGenerationBuildingModule.ProvidedBuildings.Count),
            ZookeeperProviderBuildingProperties provider =>
                GetReach(provider.LevelPropertiesList, level, building, (building as ZookeeperProviderBuilding)?.ZookeeperProvisionBuildingModule.ProvidedBuildings.Count),
            HabitatBuildingProperties habitat => GetHabitat(habitat, building as HabitatBuilding),
            TrashCanBuildingProperties trashCan => GetTrash(new Levels<TrashCanBuildingLevelProperties>(trashCan.LevelPropertiesList, level, building is not null)),
            _ => [],
        };
        return building is null && properties.ConstructionReward is { IsValid: true } reward
            ? statistics.Append(new Statistic("construction_reward", CurrencySpriteAssetCollection.GetCurrencySprite(reward), Localization.Integer(reward.Value)))
            : statistics;
    }

    private static IEnumerable<Statistic> GetProfit(Levels<FacilityBuildingLevelProperties> levels)
    {
        var icon = CurrencySpriteAssetCollection.GetCurrencySprite(levels.Current.ProfitPerStack[0]);
        yield return levels.Compare("profit_amount", icon, level => level.ProfitPerStack[0].Value);
        yield return levels.Compare("profit_interval", Sprites.Get("ui/sign/clock"), level => (long)level.ProfitIntervalSeconds, seconds => Localization.TimeSpan(TimeSpan.FromSeconds(seconds), hidePartWhenZero: true));
        yield return levels.Compare("profit_storage", icon, level => level.ProfitPerStack[0].Value * level.ProfitMaxStacks);
    }

    private static IEnumerable<Statistic> GetReach(IReadOnlyList<ResourceProviderBuildingLevelProperties> list, int level, Building? building, int? provided)
    {
        yield return new Levels<ResourceProviderBuildingLevelProperties>(list, level, building is not null).Compare("reach", Sprites.Get("ui/sign/range"), each => each.Range);
        if (provided is { } count) yield return new Statistic("provides_for", Sprites.Get("ui/sign/check"), Localization.Integer(count));
    }

    private static IEnumerable<Statistic> GetHabitat(HabitatBuildingProperties properties, HabitatBuilding? habitat)
    {
        yield return new Statistic("landscape", Sprites.Get("ui/sign/globe"), properties.BiomeType.ToLocalizedString(), IsWord: true);
        if (habitat is null) yield break;
        yield return new Statistic(
            "animals", Sprites.Get("ui/sign/paw"), Localization.Format("{0}/{1}", Localization.Integer(habitat.Grid.TotalAnimals), Localization.Integer(HabitatBuilding.MaxAnimals)));
        var (charm, food) = (habitat.ProfitModule.ProfitPerStack[0], habitat.NeedsModule.MaximumNeedsCost);
        yield return new Statistic("appeal_per_meal", CurrencySpriteAssetCollection.GetCurrencySprite(charm), Localization.Integer(charm.Value));
        if (food.Value > 0) yield return new Statistic("food_per_meal", CurrencySpriteAssetCollection.GetCurrencySprite(food), Localization.Integer(food.Value));
    }

    private static IEnumerable<Statistic> GetTrash(Levels<TrashCanBuildingLevelProperties> levels)
    {
        yield return levels.Compare("reach", Sprites.Get("ui/sign/range"), level => level.Range);
        yield return levels.Compare("trash_capacity", Sprites.Get("ui/sign/trash"), level => level.Capacity);
    }

    /// <summary>A building's level and the one after it.</summary>
    private sealed class Levels<T>(IReadOnlyList<T> list, int level, bool isPlaced)
    {
        public T Current => list[Math.Clamp(level, 0, list.Count - 1)];

        public Statistic Compare(string nameKey, Sprite? icon, Func<T, long> read, Func<long, ILocalizedString>? write = null)
        {
            write ??= value => Localization.Integer(value);
            var value = read(Current);
            var hasNext = isPlaced && level + 1 < list.Count && read(list[level + 1]) != value;
            return new Statistic(nameKey, icon, write(value), hasNext ? write(read(list[level + 1])) : null);
        }
    }
}
