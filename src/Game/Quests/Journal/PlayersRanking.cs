namespace Brambleholt.Quests;

/// <summary>The medals of this month, compared among the players of one server.</summary>
public sealed class PlayersRanking(NimbalServer server, JournalManager journal, GameState gameState) : IRanking
{
    private const int Players = 100;

    private IReadOnlyList<RankingEntry> _entries = [];

    /// <summary>Whether there is anybody to be compared with.</summary>
    public bool HasOthers => _entries.Count > 1;

    public IReadOnlyList<RankingEntry> GetEntries() => _entries;

    /// <summary>Tells the player's own score first.</summary>
    /// <param name="pulled">Only called if it succeeds.</param>
    public void Pull(Action pulled)
    {
        if (!server.IsAuthenticated) return;
        var board = server.API.MonthlyLeaderboardsAPI;
        board.PostScore(
            gameState.Level,
            journal.GetScore(journal.GetEntriesOfThisMonth()),
            posted => board.GetTopX(
                Players,
                posted.LeaderboardId,
                reply =>
                {
                    _entries = [.. reply.Entries.Select(entry => new RankingEntry((int)entry.Rank + 1, Localization.Literal(entry.DisplayName), entry.TotalScore, entry.UserId == server.UserId))];
                    pulled();
                },
                LogFault),
            LogFault);
    }

    private static void LogFault(NimbalErrorResponse error) => error.LogErrorResponse(nameof(PlayersRanking), "Failed to reach the ranking");
}
