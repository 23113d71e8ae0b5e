/*
 * Leads the player through rows of rewards, one film at a time. WatchVideo makes sure that there
 * is a row and plays a film; OnVideoWatched counts it and offers the reward it has reached;
 * OnRewardCollected marks that reward and, after the last, closes the row and sets the next
 * midnight. A routine then waits for that time and sets the day's count of rows back to 0. Row,
 * counts and times are stored, so all of this goes on after a restart.
 */
using System.Collections;

namespace Brambleholt.Films;

/// <summary>
/// The cinema: each film of the player's park brings the next reward of a row. After so many rows it is closed until midnight.
/// </summary>
public sealed class MovieTheaterManager : IStorable
{
    private const string VideosWatchedKey = "VideosWatched";
    private const string MilestonesKey = "CurrentRewardsChain";
    private const string RewardsChainsCompletedKey = "RewardsChainsCollected";
    private const string NextResetKey = "NextRewardsChainResetUTCDateTime";
    private const string LastVideoKey = "LastVideoWatchedDateTime";

    private readonly StorageDictionary _storage;
    private readonly MovieTheaterManagerProperties _properties;
    private readonly PopupManager _popupManager;
    private readonly RoutineRunner _routineRunner;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;
    private List<MovieTheaterMilestone> _milestones;
    /// <summary>
    /// The one wait for midnight that is running, or null; kept so that it can be stopped before
    /// another starts.
    /// </summary>
    private IEnumerator? _resetRoutine;

    public MovieTheaterManager(
        StorageDictionary storage, MovieTheaterManagerProperties properties, VideoAdsManager videoAdsManager, PopupManager popupManager, RoutineRunner routineRunner,
        GameState gameState, GameStats gameStats)
    {
        (_storage, _properties, VideoAdsManager, _popupManager) = (storage, properties, videoAdsManager, popupManager);
        (_routineRunner, _gameState, _gameStats) = (routineRunner, gameState, gameStats);
        VideosWatched = storage.Get(VideosWatchedKey, 0);
        _milestones = storage.GetModels(MilestonesKey, node => new MovieTheaterMilestone(node));
        // One reward that is no longer valid drops the whole row, and GetCurrentMilestones draws
        // another when it is next asked.
        if (_milestones.Exists(milestone => !milestone.Reward.IsValid)) _milestones = [];
        RewardsChainsCompleted = storage.Get(RewardsChainsCompletedKey, 0);
        NextRewardsChainResetUTCDateTime = storage.GetDateTime(NextResetKey, DateTime.MinValue);
        LastVideoWatchedDateTime = storage.GetDateTime(LastVideoKey, DateTime.MinValue);
        videoAdsManager.AvailabilityChangedEvent += () => CanWatchVideoChangedEvent?.Invoke();
        // Needs the stored count and reset time, so it comes after they are read.
        StartResetRoutine();
        // Whoever left before he had taken his reward finds it again.
        OfferReward();
    }

    /// <summary>Another row has begun, or there is none left.</summary>
    public event Action? ProgressChangedEvent;

    public event Action? CanWatchVideoChangedEvent;

    public VideoAdsManager VideoAdsManager { get; }

    /// <summary>For this row.</summary>
    public int VideosWatched { get; private set; }

    /// <summary>Since midnight.</summary>
    public int RewardsChainsCompleted { get; private set; }

    public DateTime NextRewardsChainResetUTCDateTime { get; private set; }

    public DateTime LastVideoWatchedDateTime { get; private set; }

    /// <summary>
    /// With 2 rows per day the cinema closes when the last reward of the second row is collected,
    /// not when its last film ends.
    /// </summary>
    public bool CompletedAllRewardsChains => RewardsChainsCompleted >= _properties.RewardsChainsPerDay;

    public bool CanWatchVideo => !CompletedAllRewardsChains && VideoAdsManager.CanShow(VideoSource.MovieTheater);

    /// <summary>Until the next film begins; nothing when there is one, or none today.</summary>
    public FilmPause? Pause => CompletedAllRewardsChains || CanWatchVideo || VideoAdsManager.RemainingSecondsUntilNextVideo is 0.0 or double.PositiveInfinity
        ? null
        : new FilmPause(LastVideoWatchedDateTime, AntiCheatDateTime.UtcNow.AddSeconds(VideoAdsManager.RemainingSecondsUntilNextVideo));

    /// <summary>The row that the player is at; none while the cinema is closed.</summary>
    public IReadOnlyList<MovieTheaterMilestone> GetCurrentMilestones()
    {
        // The row is drawn when first asked for and then kept, so repeated calls give the same
        // one. Rewards are numbered from 1: the third is due after three films. If no chain suits
        // the player's level, the list stays empty.
        if (_milestones.Count == 0 && !CompletedAllRewardsChains && PickRewardsChain() is { } chain)
            _milestones = chain.MilestoneRewards.Select((reward, i) => new MovieTheaterMilestone(i + 1, reward));
        return _milestones;
    }

    public void WatchVideo()
    {
        // Asking for the milestones also draws a row if there is none, so that the film has a
        // reward to count towards.
        if (CanWatchVideo && GetCurrentMilestones().Count > 0) VideoAdsManager.ShowAd(OnVideoWatched, VideoSource.MovieTheater);
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(VideosWatchedKey, VideosWatched);
        _storage.SetModels(MilestonesKey, _milestones);
        _storage.Set(RewardsChainsCompletedKey, RewardsChainsCompleted);
        _storage.SetDateTime(NextResetKey, NextRewardsChainResetUTCDateTime);
        _storage.SetDateTime(LastVideoKey, LastVideoWatchedDateTime);
        return _storage;
    }

    private void OnVideoWatched(bool success)
    {
        if (success)
        {
            _gameStats.VideoStats.MovieTheaterVideoWatched();
            VideosWatched++;
            OfferReward();
        }

        // Set even when the film was broken off, and before the event, so that listeners who read
        // Pause get the new start.
        LastVideoWatchedDateTime = AntiCheatDateTime.UtcNow;
        CanWatchVideoChangedEvent?.Invoke();
    }

    /// <summary>
    /// Offers the first reward that is reached but not yet collected, and does nothing if there is
    /// none. Achieved is set on collecting, not here, which is why the constructor can offer the
    /// same reward again after a restart.
    /// </summary>
    private void OfferReward()
    {
        if (_milestones.Find(milestone => !milestone.IsAchieved && milestone.VideoAmount <= VideosWatched) is not { } milestone) return;
        var reward = new Reward(new CurrenciesRewardOption(milestone.Reward));
        _popupManager.RequestInActiveSequence(new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.MovieTheater, WarehouseSource.MovieTheater, enqueue: false)
        {
            OnCollect = _ => OnRewardCollected(milestone),
        });
    }

    private void OnRewardCollected(MovieTheaterMilestone milestone)
    {
        milestone.Achieve();
        // In a row of three, the first two rewards just get marked; the third clears the row, and
        // the next one starts from 0 films.
        if (_milestones.TrueForAll(other => other.IsAchieved))
        {
            _milestones = [];
            VideosWatched = 0;
            RewardsChainsCompleted++;
            // The start of tomorrow, turned into UTC because the routine waits for a UTC time.
            NextRewardsChainResetUTCDateTime = AntiCheatDateTime.Today.AddDays(1).ToUniversalTime();
            StartResetRoutine();
        }

        ProgressChangedEvent?.Invoke();
        CanWatchVideoChangedEvent?.Invoke();
    }

    /// <summary>
    /// Chains that do not suit the player's level are left out before the weights are compared;
    /// null when nothing can be drawn.
    /// </summary>
    private MovieTheaterRewardsChainProperties? PickRewardsChain() =>
        _properties.RewardsChains.Where(chain => chain.IsAvailable(_gameState.Level)).PickWeightedRandom(chain => chain.Weight);

    private void StartResetRoutine()
    {
        // Each completed row comes through here, so the earlier wait is stopped first; otherwise
        // several would reset the count.
        if (_resetRoutine is not null) _routineRunner.StopRoutine(_resetRoutine);
        _resetRoutine = null;
        // Without a completed row there is nothing to set back.
        if (RewardsChainsCompleted == 0) return;
        _resetRoutine = ResetAtMidnight();
        _routineRunner.StartRoutine(_resetRoutine);
    }

    private IEnumerator ResetAtMidnight()
    {
        yield return new WaitUntilUTCDateTime(NextRewardsChainResetUTCDateTime);
        // Cleared first, so that StartResetRoutine does not later try to stop a routine that has
        // ended.
        _resetRoutine = null;
        // A row in progress keeps its films and rewards past midnight; just the number of
        // completed rows goes back.
        RewardsChainsCompleted = 0;
        ProgressChangedEvent?.Invoke();
        CanWatchVideoChangedEvent?.Invoke();
    }
}

/// <summary>From one film to the next.</summary>
public sealed record FilmPause(DateTime Start, DateTime End) : IProgressTime
{
    public IBaseTimeGroup? TimeGroup => null;

    /// <summary>
    /// Falls below zero once End has passed; CompletionPercentage clamps that.
    /// </summary>
    public double TimeLeft => (End - AntiCheatDateTime.UtcNow).TotalSeconds;

    /// <summary>
    /// A share from 0 to 1: of a pause of 600 seconds with 360 left, 0.4 is done. After End it
    /// stays at 1.
    /// </summary>
    public float CompletionPercentage => 1f - (float)Math.Clamp(TimeLeft / (End - Start).TotalSeconds, 0.0, 1.0);
}
