namespace Brambleholt.Events;

/// <param name="Rank">Counted from 0.</param>
public sealed record LeaderboardEntry(string UserId, string DisplayName, AvatarPortraitType Portrait, long TotalScore, long Rank);

/// <summary>Who takes part in a tournament, and how far everybody is. Others than the neighbours can join the same list.</summary>
public interface ILeaderboardRivals
{
    /// <param name="progress">How much of the tournament has passed, from 0 to 1.</param>
    IEnumerable<LeaderboardEntry> GetEntries(float progress);
}

/// <summary>
/// The parks around the player's own. They have the same names and scores whenever one looks, as everything follows from the
/// tournament's name: nothing of them is saved.
/// </summary>
/// <param name="pace">By which their usual scores are multiplied.</param>
public sealed class NeighbouringParks(string tournament, WalkersProperties people, float pace = 1f) : ILeaderboardRivals
{
    private const int Parks = 60;

    /// <summary>
    /// What is needed for a place at the end, so that an hour of play leads to silver, three to gold, and six to the very top; an
    /// hour brings about a hundred points.
    /// </summary>
    private static readonly (int Place, float Score)[] FinalScores = [(1, 940f), (4, 640f), (5, 590f), (14, 310f), (15, 285f), (34, 104f), (35, 92f), (60, 3f)];

    public IEnumerable<LeaderboardEntry> GetEntries(float progress)
    {
        var names = people.AllNames;
        var seed = GetSeed(tournament);
        var first = (int)(seed % (uint)names.Count);
        for (var park = 0; park < Parks; park++)
        {
            // Some begin early, some wake up on the last day.
            var start = 0.7f + 0.9f * LatticeNoise.At(park, (int)(seed & 0xFFFF));
            var score = (long)MathF.Floor(pace * GetFinalScore(park + 1) * MathF.Pow(Math.Clamp(progress, 0f, 1f), start));
            // A step that shares no divisor with the names meets each once.
            var name = names[(first + park * 7) % names.Count];
            var portrait = (AvatarPortraitType)((seed + (uint)(park * 5)) % (uint)Enum.GetValues<AvatarPortraitType>().Length);
            yield return new LeaderboardEntry($"neighbour{park}", Localization.Translate(Localization.Format(Localization.Key("neighbour_park"), Localization.Literal(name))), portrait, score, 0);
        }
    }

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
