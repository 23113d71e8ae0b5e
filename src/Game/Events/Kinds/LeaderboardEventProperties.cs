namespace Brambleholt.Events;

public sealed record LeaderboardEventSpecs(EventIdentity Identity, string EventProperties) : EventPropertiesSpecs(Identity, EventProperties)
{
    public LeaderboardEventSpecs(StorageDictionary storage) : this(new EventIdentity(storage), storage.Get(EventPropertiesKey, ""))
    {
    }

    public override void Check(Properties properties) => _ = new LeaderboardEventProperties(EventProperties, properties);
}

/// <param name="MaxRank">The last place that belongs to it, counted from 1.</param>
public sealed record LeaderboardEventLeagueProperties(LeaderboardLeagueType LeagueType, int MaxRank, Reward Rewards);

/// <summary>What a tournament asks for, and what its leagues win.</summary>
public sealed class LeaderboardEventProperties
{
    /// <summary>From here on there is more to do in a park than one can do: its neighbours don't get faster any more.</summary>
    private const float LevelOfLargeParks = 40f;

    /// <param name="level">The player's when it began: his neighbours have parks as large as his. Prizes don't depend on it.</param>
    public LeaderboardEventProperties(string lines, Properties properties, int level = 1)
    {
        var section = EventRewardReader.Open(lines, "leaderboardEvent");
        UnlockLevel = section.GetProperty<int>("unlockLevel");
        UnlockCost = section.GetProperty<Currency>("unlockCost");
        Days = section.GetOptionalProperty("days", 7.0);
        var pace = section.GetOptionalProperty("neighboursPace", new Range<float>(1f, 1f));
        NeighboursPace = float.Lerp(pace.Minimum, pace.Maximum, Math.Clamp((level - UnlockLevel) / (LevelOfLargeParks - UnlockLevel), 0f, 1f));
        PointsPerDay = (long)(section.GetProperty<int>("pointsPerDay") * NeighboursPace);
        ActionBasedReward = section.GetNestedPropertyDictionary(ActionBasedEventRewardProperties.PropertiesTypeKey, reward => new ActionBasedEventRewardProperties(reward));
        Leagues = [.. section.GetAllNestedPropertyDictionariesWithType("leaderboardLeague", league => new LeaderboardEventLeagueProperties(
            league.GetProperty<LeaderboardLeagueType>("leagueType"), league.GetOptionalProperty("maxRank", -1), EventRewardReader.Read(league, properties, suffix: "Rewards")))
            .OrderByDescending(league => league.LeagueType)];
        if (Leagues.Count == 0 || Leagues[^1].LeagueType != LeaderboardLeagueType.Bronze) throw new FormatException("A tournament needs a bronze league for everybody.");
        if (Leagues.FirstOrDefault(league => league.Rewards.IsEmpty) is { } poor) throw new FormatException($"The {poor.LeagueType} league wins nothing.");
    }

    public int UnlockLevel { get; }

    public Currency UnlockCost { get; }

    /// <summary>How long the neighbours have been at it when it ends.</summary>
    public double Days { get; }

    /// <summary>Some work is done ten times as often as other: then the neighbours have ten times the points.</summary>
    public float NeighboursPace { get; }

    /// <summary>Nobody earns more, so that it takes a week to win and not a quarter of an hour.</summary>
    public long PointsPerDay { get; }

    public ActionBasedEventRewardProperties ActionBasedReward { get; }

    /// <summary>The best first.</summary>
    public IReadOnlyList<LeaderboardEventLeagueProperties> Leagues { get; }

    /// <param name="rank">Counted from 0.</param>
    public LeaderboardEventLeagueProperties GetLeague(long rank) => Leagues.FirstOrDefault(league => league.MaxRank > rank) ?? Leagues[^1];
}
