namespace Brambleholt.Events;

/// <summary>
/// Decides whether an event thanks for something that was done in the park. Events register while they run; the park knows only
/// this.
/// </summary>
public sealed class ActionBasedEventRewardSpawner(GameState gameState)
{
    private static readonly IReadOnlyList<ActionBasedEventReward> Nothing = [];

    private readonly List<(IHaveActionBasedEventRewards Source, IReadOnlyList<ActionBasedEventRewardProperties> Properties)> _sources = [];

    private bool _areEventsThere;

    /// <summary>An event has come, gone, or has nothing more to give: what waits for it may be void.</summary>
    public event Action? SourcesChangedEvent;

    public void AddEventProperties(IHaveActionBasedEventRewards source, params IReadOnlyList<ActionBasedEventRewardProperties> properties)
    {
        _sources.RemoveAll(other => other.Source == source);
        _sources.Add((source, properties));
        TellSourcesChanged();
    }

    public void RemoveEventProperties(IHaveActionBasedEventRewards source)
    {
        if (_sources.RemoveAll(other => other.Source == source) > 0) TellSourcesChanged();
    }

    /// <summary>All that run have registered: what was saved for others can go.</summary>
    public void EventsHaveCome()
    {
        _areEventsThere = true;
        TellSourcesChanged();
    }

    public void TellSourcesChanged()
    {
        if (_areEventsThere) SourcesChangedEvent?.Invoke();
    }

    public bool IsSubscribed(IHaveActionBasedEventRewards source) => _sources.Exists(other => other.Source == source);

    /// <summary>At most one from each event, and none from those that the asker already holds something of.</summary>
    public IReadOnlyList<ActionBasedEventReward> TrySpawnRewards(ActionType action, IReadOnlyCollection<ActionBasedEventReward> held)
    {
        if (_sources.Count == 0) return Nothing;
        List<ActionBasedEventReward>? rewards = null;
        foreach (var (source, properties) in _sources)
        {
            if (!source.CanEarnEventCurrency || held.Any(reward => reward.EventIdentifier == source.Identifier)) continue;
            var candidates = properties.Where(candidate => candidate.ActionType == action && Drops(source, candidate)).ToArray();
            if (candidates.Length == 0) continue;
            var chosen = candidates[Rng.Range(0, candidates.Length)];
            var amount = chosen.Reward * (source.IsGoldPassPurchased ? chosen.GoldPassMultiplier : 1m);
            (rewards ??= []).Add(new ActionBasedEventReward(source.Identifier, amount, chosen.CollectInstant));
        }

        return rewards ?? Nothing;
    }

    /// <summary>Whether there is still somebody to collect it from.</summary>
    public bool IsValid(ActionBasedEventReward reward) => FindSource(reward) is { CanEarnEventCurrency: true };

    /// <summary>Pays, and answers how much it was.</summary>
    public Currency Collect(ActionBasedEventReward reward, object earnSource)
    {
        if (FindSource(reward) is not { } source) return Currency.Invalid;
        var amount = reward.Reward * (decimal)source.EventCurrencyMultiplier;
        gameState.EarnCurrencies(amount, source.EarnedReason, new FlyingCurrenciesData(earnSource));
        return amount;
    }

    /// <summary>Its balloon wears the event's look.</summary>
    public RequestableAsset? FindLook(ActionBasedEventReward reward) => FindSource(reward)?.EventAsset;

    private bool Drops(IHaveActionBasedEventRewards source, ActionBasedEventRewardProperties candidate) =>
        (source.IsGoldPassPurchased || !candidate.GoldPassRequired)
        && Rng.Value <= candidate.GetSpawnChance((float)gameState.Level / gameState.MaxLevel);

    private IHaveActionBasedEventRewards? FindSource(ActionBasedEventReward reward) =>
        _sources.Find(other => other.Source.Identifier == reward.EventIdentifier).Source;
}
