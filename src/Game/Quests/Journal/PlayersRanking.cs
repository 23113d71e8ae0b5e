/*
 * Tells the server the player's two scores and looks after the change from one month to the next.
 * TryTell runs at intervals and when the sign-in state changes, but posts only if something
 * differs from what was last told. The reply to the monthly post names the current board; if it
 * isn't the stored one, FinishMonth settles the old month before Begin switches to the new.
 * _isTelling keeps these rounds from overlapping, and _month is saved, so a month that ended while
 * the game was closed is still noticed.
 */
using System.Collections;

namespace Brambleholt.Quests;

/// <summary>What the best of a month get, and everybody else who took part.</summary>
public sealed class MonthlyPrizesProperties
{
    public MonthlyPrizesProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("monthlyLeaderboards");
        OnPodium = [section.GetProperty<Currency>("firstPlaceReward"), section.GetProperty<Currency>("secondPlaceReward"), section.GetProperty<Currency>("thirdPlaceReward")];
        ForOthers = section.GetProperty<Currency>("consolationPriceReward");
    }

    /// <summary>The first place's first.</summary>
    public IReadOnlyList<Currency> OnPodium { get; }

    /// <summary>
    /// Get falls back to this for rank 3 and beyond, counted from 0, and for a negative rank.
    /// </summary>
    public Currency ForOthers { get; }

    /// <param name="rank">From 0.</param>
    public Currency Get(long rank) => rank >= 0 && rank < OnPodium.Count ? OnPodium[(int)rank] : ForOthers;
}

/// <summary>
/// Compares the player's medals with those of all who play at the same server: this month's, and all. It tells the server what they are
/// worth whenever that has changed, and brings the prize of a month that is over.
/// </summary>
public sealed class PlayersRanking : IStorable, IReleasable
{
    private const float TellSeconds = 60f;
    private const string MonthKey = "lastSyncedMonthlyLeaderboardId";

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly JournalManager _journal;
    private readonly GameState _gameState;
    private readonly PopupManager _popupManager;
    private readonly RewardDistributor _rewardDistributor;

    /// <summary>In which the player takes part; empty until the server has named one.</summary>
    private string _month;

    /// <summary>
    /// What the monthly board last accepted. User and month belong to it, so a change of either is
    /// news even with equal scores. The default matches no real news, which makes the next round
    /// post.
    /// </summary>
    private (string UserId, DateTime Month, long OfMonth, long OfAllTime) _told;
    /// <summary>
    /// True from the post until its reply or failure, and again while an old month is being
    /// settled. Each of those endings must clear it, or nothing is told any more.
    /// </summary>
    private bool _isTelling;

    public PlayersRanking(
        StorageDictionary storage,
        NimbalServer server,
        JournalManager journal,
        AboutYouData aboutYouData,
        GameState gameState,
        MonthlyPrizesProperties prizes,
        PopupManager popupManager,
        RewardDistributor rewardDistributor,
        RoutineRunner routineRunner)
    {
        (_storage, _server, _journal, _gameState, Prizes) = (storage, server, journal, gameState, prizes);
        (_popupManager, _rewardDistributor) = (popupManager, rewardDistributor);
        _month = storage.Get(MonthKey, "");
        var now = AntiCheatDateTime.UtcNow;
        // A guess by the clock until the server names the real end. AddMonths carries over the
        // year: December gives the 1st of January.
        MonthEnd = new DateTime(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc).AddMonths(1);
        // _month is read when the board pulls, not now, so the same board asks for the new month
        // after Begin.
        OfThisMonth = new PlayerBoard(
            storage.GetStorageDict(nameof(OfThisMonth)),
            server,
            () => (aboutYouData.PlayerName, MonthScore),
            (onSuccess, onError) => server.API.MonthlyLeaderboardsAPI.GetTopX(PlayerBoard.Players, _month, onSuccess, onError));
        OfAllTime = new PlayerBoard(
            storage.GetStorageDict(nameof(OfAllTime)),
            server,
            () => (aboutYouData.PlayerName, AllTimeScore),
            (onSuccess, onError) => server.API.SimpleLeaderboardsAPI.GetLeaderboardTop(PlayerBoard.Players, null, onSuccess, onError));
        server.API.UsersAPI.AuthenticatingStateChangedEvent += TryTell;
        routineRunner.StartRoutine(KeepTelling());
    }

    public MonthlyPrizesProperties Prizes { get; }

    public PlayerBoard OfThisMonth { get; }

    public PlayerBoard OfAllTime { get; }

    public DateTime MonthEnd { get; private set; }

    private long MonthScore => _journal.GetScore(_journal.GetEntriesOfThisMonth());

    /// <summary>
    /// Capped here and not at the post, so that the player's own line on the board and the number
    /// told to the server agree.
    /// </summary>
    private long AllTimeScore => Math.Min(LeaderboardsUtils.MaxTertiaryScore, _journal.GetScore(_journal.Entries));

    public void Release() => _server.API.UsersAPI.AuthenticatingStateChangedEvent -= TryTell;

    public StorageDictionary Serialize()
    {
        _storage.Set(MonthKey, _month);
        _storage.Set(nameof(OfThisMonth), OfThisMonth);
        _storage.Set(nameof(OfAllTime), OfAllTime);
        return _storage;
    }

    private static void LogFault(NimbalErrorResponse error) => error.LogErrorResponse(nameof(PlayersRanking), "Failed to reach the ranking");

    private IEnumerator KeepTelling()
    {
        while (true)
        {
            // Asks first and waits afterwards, so the first attempt comes at once. A failed post
            // is tried again in a later round, and a round without news costs no request.
            TryTell();
            for (var until = Clock.Time + TellSeconds; Clock.Time < until;) yield return null;
        }
    }

    private void TryTell()
    {
        if (_isTelling || !_server.IsAuthenticated) return;
        var now = AntiCheatDateTime.UtcNow;
        var (ofMonth, ofAllTime) = (MonthScore, AllTimeScore);
        // The month makes the first round after its turn differ even if both scores are still 0.
        // Without it a player who earns nothing would never hear of the new board, and his prize
        // would wait.
        var news = (_server.UserId, new DateTime(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc), ofMonth, ofAllTime);
        if (news == _told) return;
        _isTelling = true;
        _server.API.SimpleLeaderboardsAPI.PostLeaderboardScore(_gameState.Level, 0, 0, (int)ofAllTime, reply =>
        {
            OfAllTime.SetOwnPlace(reply.UpdatedEntry);
            Analytics.LeaderboardScorePosted(ofAllTime, _gameState.Level);
        }, LogFault);
        // This reply alone settles _isTelling and _told. It stores the scores as they were posted,
        // so a medal earned in the meantime still counts as news.
        _server.API.MonthlyLeaderboardsAPI.PostScore(
            _gameState.Level,
            ofMonth,
            reply =>
            {
                (_isTelling, _told) = (false, news);
                MonthEnd = _server.API.Webservice.ToGameTime(reply.LeaderboardEndDateTimeUTC);
                // Another board means that the month has turned. Its place belongs to the new
                // month and is handed over by Begin, not put on the old board.
                if (reply.LeaderboardId != _month) FinishMonth(reply);
                else OfThisMonth.SetOwnPlace(reply.UpdatedEntry);
            },
            error =>
            {
                // _told stays as it was, so the same news is tried again.
                _isTelling = false;
                LogFault(error);
            });
    }

    /// <summary>Only the last month has a prize; who was away for longer begins anew.</summary>
    private void FinishMonth(PostLeaderboardScoreResponse next)
    {
        // There was no board before, so there is nothing to settle and no prize.
        if (_month.Length == 0)
        {
            Begin(next);
            return;
        }

        // The reply has just cleared this; it is set again so that no new post starts while the
        // old month is being looked up.
        _isTelling = true;
        _server.API.MonthlyLeaderboardsAPI.GetCurrentAndPreviousLeaderboards(
            months =>
            {
                // If the board before the current one isn't ours, at least one whole month was
                // missed, and the old one is closed without a prize.
                if (months.PreviousLeaderboardSetting?.LeaderboardId == _month)
                    _server.API.MonthlyLeaderboardsAPI.GetUserScoreAndRank(_month, reply => Finish(reply.LeaderboardEntry), Postpone);
                else Finish(null);
            },
            Postpone);

        // Begin comes before the prize: once _month names the new board, the next reply matches it
        // and the prize isn't given again. A score of 0 gets nothing, as such a player didn't take
        // part.
        void Finish(LeaderboardsEntry? last)
        {
            _isTelling = false;
            Begin(next);
            if (last is { TotalScore: > 0 }) GivePrize(last.Rank);
        }

        // _month still names the old board, so the next post leads back here. For that _told must
        // be emptied, or equal scores would hold the post back and the prize with it.
        void Postpone(NimbalErrorResponse error)
        {
            (_isTelling, _told) = (false, default);
            LogFault(error);
        }
    }

    private void Begin(PostLeaderboardScoreResponse month)
    {
        _month = month.LeaderboardId;
        // Clearing drops last month's places and the waiting time, so the new board can be pulled
        // at once. It doesn't raise the event itself; SetOwnPlace does so afterwards, when the new
        // place is already in.
        OfThisMonth.Clear();
        OfThisMonth.SetOwnPlace(month.UpdatedEntry);
    }

    /// <summary>
    /// The rank counts from 0, so rank 3 gets the consolation prize and is shown as 4.
    /// </summary>
    private void GivePrize(long rank)
    {
        var reward = new Reward(new CurrenciesRewardOption(new Currencies(Prizes.Get(rank))));
        // The prize is handed over here, as a copy, while the popup shows the other one with
        // DistributeRewards off. With both distributing, it would be paid twice.
        _rewardDistributor.AddPendingReward(reward.Copy(), new RewardOrigin(CurrenciesEarnedReason.MonthlyLeaderboard, WarehouseSource.MonthlyLeaderboard));
        var news = rank < Prizes.OnPodium.Count
            ? Localization.Key(rank switch { 0 => "first_of_last_month", 1 => "second_of_last_month", _ => "third_of_last_month" })
            : Localization.Format(Localization.Key("rank_last_month_leaderboard"), Localization.Integer(rank + 1));
        _popupManager.TellLater(GiftBoxRewardPopupRequest.For(
            _popupManager,
            GiftBoxType.WhiteGold,
            new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.MonthlyLeaderboard, WarehouseSource.MonthlyLeaderboard, enqueue: false)
            {
                DistributeRewards = false,
                RewardHeaderTitleType = RewardHeaderTitleType.Congratulations,
                SubTitleText = news,
            }));
    }
}
