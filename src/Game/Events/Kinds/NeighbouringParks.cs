namespace Brambleholt.Events;

/// <param name="Rank">Counted from 0.</param>
public sealed record LeaderboardEntry(string UserId, string DisplayName, AvatarPortraitType Portrait, long TotalScore, long Rank) : IStorable
{
    private const string UserIdKey = "UserId";
    private const string NameKey = "Name";
    private const string PortraitKey = "Portrait";
    private const string ScoreKey = "Score";

    public LeaderboardEntry(StorageDictionary storage)
        : this(storage.Get(UserIdKey, ""), storage.Get(NameKey, ""), storage.GetEnum(PortraitKey, AvatarPortraitType.Avatar00), storage.Get(ScoreKey, 0L), 0)
    {
    }

    /// <summary>The place follows from the scores.</summary>
    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(UserIdKey, UserId);
        storage.Set(NameKey, DisplayName);
        storage.SetEnum(PortraitKey, Portrait);
        storage.Set(ScoreKey, TotalScore);
        return storage;
    }
}

/// <summary>Who takes part in a tournament, and how far everybody is. Others than the neighbours can join the same list.</summary>
public interface ILeaderboardRivals
{
    /// <param name="progress">How much of the tournament has passed, from 0 to 1.</param>
    IEnumerable<LeaderboardEntry> GetEntries(float progress);

    /// <summary>The tournament is over: calls back when everybody's last score is known.</summary>
    void Settle(Action onSettled);
}

/// <summary>
/// The parks around the player's own. They earn as he does: whole deeds, an hour or two a day, never more than a day allows. They
/// have the same names and scores whenever one looks, as everything follows from the tournament's name: nothing of them is saved.
/// </summary>
public sealed class NeighbouringParks(string tournament, WalkersProperties people, LeaderboardEventProperties rules) : ILeaderboardRivals
{
    private const int Parks = 60;

    /// <summary>
    /// What is needed for a place at the end, so that an hour of play leads to silver, three to gold, and six to the very top; an
    /// hour brings about a hundred points.
    /// </summary>
    private static readonly (int Place, float Score)[] FinalScores = [(1, 940f), (4, 640f), (5, 590f), (14, 310f), (15, 285f), (34, 104f), (35, 92f), (60, 3f)];

    private readonly uint _seed = GetSeed(tournament);

    public IEnumerable<LeaderboardEntry> GetEntries(float progress)
    {
        var names = people.AllNames;
        var first = (int)(_seed % (uint)names.Count);
        for (var park = 0; park < Parks; park++)
        {
            // A step that shares no divisor with the names meets each once.
            var name = names[(first + park * 7) % names.Count];
            var portrait = (AvatarPortraitType)((_seed + (uint)(park * 5)) % (uint)Enum.GetValues<AvatarPortraitType>().Length);
            yield return new LeaderboardEntry(
                $"neighbour{park}",
                Localization.Translate(Localization.Format(Localization.Key("neighbour_park"), Localization.Literal(name))),
                portrait,
                GetScore(park, progress),
                0);
        }
    }

    public void Settle(Action onSettled) => onSettled();

    /// <summary>Each day they sit down to it at another hour, and some days go better than others.</summary>
    private long GetScore(int park, float progress)
    {
        var now = Math.Clamp(progress, 0f, 1f) * rules.Days;
        var usual = rules.NeighboursPace * GetFinalScore(park + 1) / rules.Days;
        var score = 0.0;
        for (var day = 0; day < now; day++)
        {
            var form = 0.6 + 0.8 * Chance(park, day, 0);
            var (begin, hours) = (0.2 + 0.65 * Chance(park, day, 1), 0.04 + 0.1 * Chance(park, day, 2));
            score += Math.Min(rules.PointsPerDay, usual * form) * Math.Clamp((now - day - begin) / hours, 0.0, 1.0);
        }

        var deed = rules.ActionBasedReward.Reward.Value;
        return (long)(score / deed) * deed;
    }

    private float Chance(int park, int day, int question) => LatticeNoise.At(park * 3 + question, (int)(_seed & 0xFFFF) + day);

    private static float GetFinalScore(int place)
    {
        var next = Array.FindIndex(FinalScores, mark => mark.Place >= place);
        if (FinalScores[next].Place == place) return FinalScores[next].Score;
        var (above, below) = (FinalScores[next - 1], FinalScores[next]);
        return above.Score + (below.Score - above.Score) * (place - above.Place) / (below.Place - above.Place);
    }

    private static uint GetSeed(string text)
    {
        var seed = 2166136261u;
        foreach (var letter in text) seed = (seed ^ letter) * 16777619u;
        return seed;
    }
}
