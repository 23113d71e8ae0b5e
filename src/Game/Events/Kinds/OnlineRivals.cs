using System.Collections;

namespace Brambleholt.Events;

/// <summary>
/// Whoever is signed in at the same server takes part in the same tournament, among the neighbours. They stay on the list when the
/// server can't be reached, and are saved with it: the player's place doesn't depend on his line.
/// </summary>
public sealed class OnlineRivals : ILeaderboardRivals
{
    private const string PlayersKey = "Players";
    private const float AskSeconds = 60f;

    /// <summary>So long a prize waits for the last scores.</summary>
    private const float PatienceSeconds = 20f;
    private const int Players = 100;

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly ILeaderboardRivals _neighbours;
    private readonly LeaderboardEvent _event;
    private readonly RoutineRunner _routineRunner;
    private IReadOnlyList<LeaderboardEntry> _players;

    public OnlineRivals(StorageDictionary storage, NimbalServer server, ILeaderboardRivals neighbours, LeaderboardEvent liveEvent, RoutineRunner routineRunner)
    {
        (_storage, _server, _neighbours, _event, _routineRunner) = (storage, server, neighbours, liveEvent, routineRunner);
        _players = storage.GetModels(PlayersKey, static node => new LeaderboardEntry(node));
        routineRunner.StartRoutine(KeepUpToDate());
    }

    public IEnumerable<LeaderboardEntry> GetEntries(float progress) => _neighbours.GetEntries(progress).Concat(_players);

    public void Settle(Action onSettled)
    {
        if (_server is { Address: not null, AccountName.Length: > 0 }) _routineRunner.StartRoutine(AskOnceMore(onSettled));
        else onSettled();
    }

    private static LeaderboardEntry Read(LeaderboardsEntry entry) => new(
        entry.UserId, entry.DisplayName, new ProfileData(entry.GameProfile).GetEnum(ProfileData.AvatarPortraitKey, AvatarPortraitType.Avatar00), entry.PrimaryScore, 0);

    private IEnumerator KeepUpToDate()
    {
        while (_event.State == EventState.Active)
        {
            var until = 0.0;
            if (_server.IsAuthenticated && _event.HasUnlockedEvent)
            {
                Ask();
                until = Clock.Time + AskSeconds;
            }

            do yield return null;
            while (Clock.Time < until);
        }
    }

    /// <summary>Whoever has just started the game is still being signed in.</summary>
    private IEnumerator AskOnceMore(Action onSettled)
    {
        var (isAsked, isAnswered) = (false, false);
        for (var until = Clock.Time + PatienceSeconds; !isAnswered && Clock.Time < until;)
        {
            if (!isAsked && _server.IsAuthenticated)
            {
                isAsked = true;
                Ask(() => isAnswered = true);
            }

            yield return null;
        }

        onSettled();
    }

    /// <summary>The others' scores can be had even if one's own is refused.</summary>
    private void Ask(Action? onAnswered = null)
    {
        var board = _server.API.SimpleLeaderboardsAPI;
        board.PostLeaderboardScore(
            _event.PlayerLevel,
            (int)Math.Clamp(_event.Score, 0L, LeaderboardsUtils.MaxPrimaryScore),
            0,
            0,
            _ => AskForOthers(),
            error =>
            {
                LogFault(error);
                AskForOthers();
            },
            _event.Identifier);

        void AskForOthers() => board.GetLeaderboardTop(
            Players,
            [ProfileData.AvatarPortraitKey],
            reply =>
            {
                _players = [.. reply.Entries.Where(entry => entry.UserId != _server.UserId).Select(Read)];
                _storage.SetModels(PlayersKey, _players);
                onAnswered?.Invoke();
            },
            error =>
            {
                LogFault(error);
                onAnswered?.Invoke();
            },
            _event.Identifier);
    }

    private static void LogFault(NimbalErrorResponse error) => error.LogErrorResponse(nameof(OnlineRivals), "Failed to reach the ranking");
}
