using System.Collections;

namespace Brambleholt.Habitats;

/// <summary>
/// Now and then somebody who lacks nothing finds a small thing at home, and keeps it until the player comes to see. There is one at a
/// time: who is busy misses nothing.
/// </summary>
public sealed class AnimalFinds(AnimalsProperties properties, IslandsManager islands, GameState gameState, TutorialProgress tutorialProgress)
{
    /// <summary>Somebody has found something, or has given it away.</summary>
    public event Action? ChangedEvent;

    /// <summary>Who has something to show.</summary>
    public Animal? Finder { get; private set; }

    /// <summary>Goes on for as long as the park is open.</summary>
    public IEnumerator Search()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(properties.SecondsBetweenFinds.Minimum, properties.SecondsBetweenFinds.Maximum));
            if (!tutorialProgress.IsIntroductionFinished || Finder is { AssignedBuilding.IsOnIsland: true }) continue;
            Finder = FindFinder();
            ChangedEvent?.Invoke();
        }
    }

    /// <summary>The player has come to see.</summary>
    public void Take()
    {
        if (Finder is not { } finder) return;
        Finder = null;
        var level = gameState.Level;
        var find = Rng.Range(0, properties.CommonFinds + 1) == 0
            ? properties.RareFinds.PickRandom()
            : new Currency(CurrencyType.Cash, properties.FoundCash * level * level);
        gameState.EarnCurrencies(find, CurrenciesEarnedReason.AnimalFind, new FlyingCurrenciesData(finder, AmountOfFlyingCurrencies: 3));
        ChangedEvent?.Invoke();
    }

    /// <summary>Whoever is hungry has other worries. Where the player looks, things are found first.</summary>
    private Animal? FindFinder()
    {
        if (islands.CurrentIsland is not { } island) return null;
        var content = island.FindBuildings<HabitatBuilding>(static home => home is { IsActive: true, NeedsModule.IsFulfilled: true })
            .GroupBy(home => island.CameraOperator.IsInSight(home.Area.Center))
            .MaxBy(static homes => homes.Key)?
            .SelectMany(static home => home.Grid.AllAnimals)
            .Where(static animal => animal.Revealed)
            .ToArray();
        return content is { Length: > 0 } ? content.PickRandom() : null;
    }
}
