/*
 * Turns the data of a chest into concrete contents by chance. GenerateChest draws entries, and a
 * Filling adds them to the reward in turn: money is grown with the park, the rest is picked from
 * what ChestCandidates finds for the player. One Filling serves the whole chest, bonus included,
 * so the bonus also prefers what wasn't given yet. Order counts, because legendary cards and parts
 * look back at the animal or building given before them. Nothing is paid here.
 */
namespace Brambleholt.Rewards;

/// <summary>
/// Fills chests by chance: with what the player's level can use, with different things as long as there are any, and of what is
/// rare or legendary with what he hasn't got yet.
/// </summary>
public sealed class ChestGenerator(ChestCandidates candidates, IslandsManager islandsManager, WarehouseManager warehouseManager)
{
    public ChestCandidates Candidates => candidates;

    public ChestRewards GenerateChest(ChestProperties properties)
    {
        var rewards = new ChestRewards(properties.ChestType);
        var filling = new Filling(this, rewards);
        foreach (var item in DrawItems(properties)) filling.Add(item, rewards.Reward);
        // One thing more, and one kind of it.
        if (properties.HasBonusReward && DrawItems(properties).PickRandom() is { } bonus) filling.Add(bonus, rewards.BonusReward, maxDiversity: 1);
        return rewards;
    }

    /// <summary>What can't give anything isn't drawn: nobody pays for an empty place.</summary>
    private List<RewardItemProperties> DrawItems(ChestProperties properties)
    {
        // Each entry rolls on its own, so several or none may come up. Asking for a chance above 0
        // keeps out an entry of chance 0 even when the roll is exactly 0.
        var drawn = properties.Rewards.Where(item => candidates.CanGive(item) && Rng.Value <= item.Chance && item.Chance > 0f);
        // Chances are weights among the entries that can give something. With 0.5, 0.3 and 0.2,
        // and nothing to give for the first, the others come up at 0.6 and 0.4, as
        // ChestCandidates.GetChance reckons, too.
        foreach (var option in properties.RewardOptions)
            if (option.Rewards.Where(candidates.CanGive).PickWeightedRandom(item => item.Chance) is { } item) drawn.Add(item);
        return drawn;
    }

    /// <summary>Keys of everything that stands in the park or lies in the warehouse.</summary>
    private HashSet<string> FindOwned() =>
    [
        .. islandsManager.FindBuildings<Building>().Select(building => building.BaseKey),
        .. warehouseManager.BuildingSlots.Select(slot => slot.BuildingProperties?.BaseKey).OfType<string>(),
        .. islandsManager.FindBuildings<HabitatBuilding>().Concat(warehouseManager.BuildingSlots.Select(slot => slot.Building).OfType<HabitatBuilding>())
            .SelectMany(habitat => habitat.Grid.AllGridObjects.Select(resident => resident.HabitatGridObjectProperties.FullBaseKey)),
        .. warehouseManager.HabitatObjectSlots.Select(slot => slot.HabitatGridObjectProperties?.FullBaseKey).OfType<string>(),
    ];

    /// <summary>One chest while it is filled: it remembers what was given, so that the next thing is another.</summary>
    private sealed class Filling(ChestGenerator generator, ChestRewards rewards)
    {
        private readonly List<object> _given = [];
        /// <summary>
        /// The animal given last, whatever its rarity; only legendary card entries read it.
        /// </summary>
        private AnimalProperties? _lastLegendaryAnimal;
        private BuildingProperties? _lastLegendaryBuilding;

        public void Add(RewardItemProperties item, Reward target, int maxDiversity = int.MaxValue)
        {
            switch (item)
            {
                case SpeciesRewardItemProperties:
                    AddThings(item, generator.ChooseSpeciesFirst(item.Rarity), animal => animal.FullBaseKey, animal => target.Animals.Add(_lastLegendaryAnimal = animal));
                    break;
                case HabitatObjectRewardItemProperties:
                    AddThings(item, generator.Candidates.GetHabitatObjects(item.Rarity).ToList().Shuffle(), thing => thing.FullBaseKey, thing => target.HabitatObjects.Add(thing));
                    break;
                case BuildingRewardItemProperties { BuildingType: var type }:
                    AddThings(
                        item,
                        generator.Candidates.GetBuildings(type, item.Rarity).ToList().Shuffle(),
                        building => building.BaseKey,
                        building => target.Buildings.Add(_lastLegendaryBuilding = building));
                    break;
                case EntityCurrencyRewardItemProperties entity:
                    AddEntityCurrencies(entity, target, maxDiversity);
                    break;
                case CurrencyRewardItemProperties:
                    target.Currencies.Add(new Currency(item.Key, generator.Candidates.Grow(item.Key, DrawAmount(item))));
                    break;
            }
        }

        /// <summary>
        /// The + 1 lets the maximum itself come up. A maximum below the minimum, such as 0 beside
        /// 3, is raised to it, so the amount is 3.
        /// </summary>
        private static int DrawAmount(RewardItemProperties item) => Rng.Range(item.MinAmount, Math.Max(item.MinAmount, item.MaxAmount) + 1);

        private void AddThings<T>(RewardItemProperties item, List<T> candidates, Func<T, string> getKey, Action<T> give) where T : class, IHaveUnlockLevels
        {
            if (item.Rarity >= Rarity.Rare)
            {
                var owned = generator.FindOwned();
                // Owned things are dropped only if something unowned remains, or else the entry
                // would give nothing. Of three candidates with two owned only the third stays, and
                // an amount of 2 gives it twice.
                if (candidates.Exists(candidate => !owned.Contains(getKey(candidate)))) candidates.RemoveAll(candidate => owned.Contains(getKey(candidate)));
            }

            for (var left = DrawAmount(item); left > 0 && candidates.Count > 0; left--)
            {
                var thing = TakeLeastGiven(candidates);
                give(thing);
                if (item.HighlightType == RewardHighlightType.GrandPrize) rewards.GrandPrize = thing;
            }
        }

        /// <summary>Legendary cards and parts follow the prize that they are for.</summary>
        private void AddEntityCurrencies(EntityCurrencyRewardItemProperties item, Reward target, int maxDiversity)
        {
            var candidates = generator.Candidates.GetEntityCurrencies(item).ToList().Shuffle();
            var prize = item.Rarity != Rarity.Legendary ? null
                : item is CardRewardItemProperties ? _lastLegendaryAnimal?.SpeciesProperties.FullBaseKey
                : _lastLegendaryBuilding?.BaseKey;
            if (candidates.Find(candidate => candidate.ObjectBaseKey == prize) is { } match)
            {
                // The whole amount goes to the one card or part that matches the prize, and it
                // isn't noted in _given.
                target.Currencies.Add(match.CreateCurrency(DrawAmount(item)));
                return;
            }

            // There can't be more kinds than candidates, and the minimum gives way to that: 2 to 4
            // kinds with 3 candidates become 2 or 3.
            var most = Math.Min(Math.Min(item.MaxDiversityAmount, maxDiversity), candidates.Count);
            var diversity = Rng.Range(Math.Min(item.MinDiversityAmount, most), most + 1);
            // The amount is shared by whole division: 10 to 20 over 3 kinds is 3 to 6 of each.
            // With no kinds the loop doesn't run, so nothing is divided by 0.
            for (var i = 0; i < diversity; i++)
                target.Currencies.Add(TakeLeastGiven(candidates).CreateCurrency(Rng.Range(item.MinAmount / diversity, item.MaxAmount / diversity + 1)));
        }

        private T TakeLeastGiven<T>(List<T> candidates) where T : class
        {
            // Among equals MinBy takes the first, so the order of the list decides. The thing
            // stays in the list and can come again once the others were given as often. Callers
            // see to it that the list isn't empty, as MinBy would return null.
            var thing = candidates.MinBy(candidate => _given.Count(given => given == candidate))!;
            _given.Add(thing);
            return thing;
        }
    }

    /// <summary>Who comes with another is of the same species: they may found a family.</summary>
    private List<AnimalProperties> ChooseSpeciesFirst(Rarity rarity)
    {
        var animals = candidates.GetAnimals(rarity).ToList();
        var species = animals.Select(animal => animal.SpeciesProperties).Distinct().ToList().Shuffle();
        // Species are shuffled apart from their animals, so one with many animals is no likelier
        // to come first. Sorting by the place of the species keeps its animals side by side, where
        // AddThings takes them in turn.
        return animals.Shuffle().OrderBy(animal => species.IndexOf(animal.SpeciesProperties));
    }
}
