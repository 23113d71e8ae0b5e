using System.Collections;

namespace Brambleholt.Events;

/// <summary>Whoever is signed in at the same server takes part in the same tournament, among the neighbours.</summary>
public sealed class OnlineRivals : ILeaderboardRivals
{
    private const float AskSeconds = 60f;
    private const int Players = 100;

    private readonly string _tournament;
    private readonly NimbalServer _server;
    private readonly ILeaderboardRivals _neighbours;
    private readonly LeaderboardEvent _event;
    private IReadOnlyList<LeaderboardEntry> _players = [];

    public OnlineRivals(string tournament, NimbalServer server, ILeaderboardRivals neighbours, LeaderboardEvent liveEvent, RoutineRunner routineRunner)
    {
        (_tournament, _server, _neighbours, _event) = (tournament, server, neighbours, liveEvent);
        routineRunner.StartRoutine(KeepUpToDate());
    }

    public IEnumerable<LeaderboardEntry> GetEntries(float progress) => _neighbours.GetEntries(progress).Concat(_server.IsAuthenticated ? _players : []);

    private static LeaderboardEntry Read(LeaderboardsEntry entry) => new(
        entry.UserId, entry.DisplayName, new ProfileData(entry.GameProfile).GetEnum(ProfileData.AvatarPortraitKey, AvatarPortraitType.Avatar00), entry.PrimaryScore, 0);

    private IEnumerator KeepUpToDate()
    {
        while (_event.State is EventState.Active or EventState.Expired)
        {
            if (_server.IsAuthenticated && _event is { HasUnlockedEvent: true, State: EventState.Active }) Ask();
            for (var until = Clock.Time + AskSeconds; Clock.Time < until;) yield return null;
        }
    }

    private void Ask()
    {
        var board = _server.API.SimpleLeaderboardsAPI;
        board.PostLeaderboardScore(
            _event.PlayerLevel,
            (int)Math.Clamp(_event.Score, 0L, LeaderboardsUtils.MaxPrimaryScore),
            0,
            0,
            _ => board.GetLeaderboardTop(
                Players,
                [ProfileData.AvatarPortraitKey],
                reply => _players = [.. reply.Entries.Where(entry => entry.UserId != _server.UserId).Select(Read)],
                LogFault,
                _tournament),
            LogFault,
            _tournament);
    }

    private static void LogFault(NimbalErrorResponse error) => error.LogErrorResponse(nameof(OnlineRivals), "Failed to reach the ranking");
}
