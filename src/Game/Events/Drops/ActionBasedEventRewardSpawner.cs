namespace Brambleholt.Events;

/// <summary>
/// Lets events thank for what players do in the park. Events register while they run; the park only reports what is done. What an
/// event gives is the player's at once, and flies from where it was earned. Chances add up until something comes: nobody works for
/// a quarter of an hour in vain.
/// </summary>
public sealed class ActionBasedEventRewardSpawner
{
    /// <summary>What the plainest decorations cost. Twice the price counts once more.</summary>
    private const double PlainPrice = 12.0;

    private readonly GameState _gameState;
    private readonly List<Source> _sources = [];

    public ActionBasedEventRewardSpawner(GameState gameState, Deeds deeds)
    {
        _gameState = gameState;
        deeds.DoneEvent += OnDone;
    }

    public void AddEventProperties(IHaveActionBasedEventRewards source, params IReadOnlyList<ActionBasedEventRewardProperties> properties)
    {
        RemoveEventProperties(source);
        _sources.Add(new Source(source, properties));
    }

    public void RemoveEventProperties(IHaveActionBasedEventRewards source) => _sources.RemoveAll(other => other.Event == source);

    private static IReadOnlyList<ActionType> GetActions(Deed deed) => deed.Type switch
    {
        DeedType.ProfitCollected when deed.Thing is ZooEntranceLevelsProfitBuildingModule => [],
        DeedType.ProfitCollected => [deed.Thing is FacilityBuilding ? ActionType.CollectProfit : ActionType.CollectAppeal],
        DeedType.BuildingUpgraded when deed.Thing is FacilityBuilding => [ActionType.UpgradeFacilities],
        DeedType.BuildingBuilt when deed.Thing is DecorationBuilding => [ActionType.BuildDecorations],
        DeedType.FlowersWatered => [ActionType.WaterFlowers],
        DeedType.AnimalsFed => [ActionType.FulfillAnimalNeeds],
        DeedType.RideSupplied => [ActionType.FulfillAttractionNeeds],
        DeedType.RoadCleaned => [ActionType.CleanPark],
        DeedType.BinEmptied => [ActionType.EmptyTrashCans, ActionType.CleanPark],
        DeedType.VisitorGuided => [ActionType.GuideVisitors],
        DeedType.GuestHelped => [ActionType.HelpGuests],
        DeedType.AngryGuestHelped => [ActionType.HelpAngryGuests],
        _ => [],
    };

    private static decimal GetWorth(BuildingProperties building) => 1m + (decimal)Math.Floor(Math.Log2(Math.Max(1.0, building.GetConstructionCost(0).Value / PlainPrice)));

    private void OnDone(Deed deed)
    {
        if (_sources.Count == 0) return;
        foreach (var action in GetActions(deed))
        {
            // Whoever gets his last points lets go of the list.
            foreach (var source in _sources.ToArray())
                if (source.Event.CanEarnEventCurrency) TryReward(source, action, deed.Thing);
        }
    }

    /// <summary>At most one thing for each action.</summary>
    private void TryReward(Source source, ActionType action, object? thing)
    {
        if (source.Properties.Where(candidate => candidate.ActionType == action && Drops(source, candidate)).ToArray().PickRandom() is not { } chosen) return;
        var worth = chosen.GrowsWithPrice && thing is Building building ? GetWorth(building.BuildingProperties) : 1m;
        var amount = chosen.Reward * (worth * (source.Event.IsGoldPassPurchased ? chosen.GoldPassMultiplier : 1m) * source.Event.EventCurrencyMultiplier);
        var origin = action is ActionType.CollectAppeal or ActionType.CollectProfit && thing is IGenerateProfit { ProfitModule: var till } ? till : thing;
        _gameState.EarnCurrencies(amount, source.Event.EarnedReason, new FlyingCurrenciesData(origin));
    }

    private bool Drops(Source source, ActionBasedEventRewardProperties candidate)
    {
        if (candidate.GoldPassRequired && !source.Event.IsGoldPassPurchased) return false;
        var chance = candidate.GetSpawnChance((float)_gameState.Level / _gameState.MaxLevel);
        if (chance >= 1f) return true;
        source.Luck += chance * 2f * Rng.Value;
        if (source.Luck < 1f) return false;
        source.Luck--;
        return true;
    }

    private sealed class Source(IHaveActionBasedEventRewards liveEvent, IReadOnlyList<ActionBasedEventRewardProperties> properties)
    {
        public IHaveActionBasedEventRewards Event => liveEvent;

        public IReadOnlyList<ActionBasedEventRewardProperties> Properties => properties;

        /// <summary>At 1 something comes. The first is never far: it shows what the event is about.</summary>
        public float Luck { get; set; } = 0.9f;
    }
}
