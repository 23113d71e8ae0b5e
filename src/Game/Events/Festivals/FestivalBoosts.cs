/*
 * Lets the player start a points boost for the festival by watching a film, up to a number of
 * times a day. WatchFilm shows the film if CanStart allows it, and OnFilmEnded checks again,
 * counts the start and hands the boost to the BoostsManager. The running boost is kept there and
 * found by the festival's identifier; only the day and the count are saved here. Initialize and
 * Release must come in pairs, as they add and remove the listeners.
 */
namespace Brambleholt.Events;

/// <summary>For a film of the own park, whatever the festival gives for deeds counts more for a while: a few times a day.</summary>
public sealed class FestivalBoosts : IStorable
{
    private const string DayKey = "Day";
    private const string StartedKey = "Started";

    private readonly StorageDictionary _storage;
    private readonly MilestonesEvent _festival;
    private readonly BoostsManager _boosts;
    private readonly VideoAdsManager _films;
    private DateTime _day;
    /// <summary>
    /// Belongs to _day alone. After midnight it is out of date until the next boost starts.
    /// </summary>
    private int _started;

    public FestivalBoosts(StorageDictionary storage, MilestonesEvent festival, EventDependencies dependencies)
    {
        (_storage, _festival, _boosts, _films) = (storage, festival, dependencies.BoostsManager, dependencies.Films);
        (_day, _started) = (storage.GetDateTime(DayKey, DateTime.MinValue), storage.Get(StartedKey, 0));
    }

    /// <summary>One has begun or is over, or there is a film again.</summary>
    public event Action? ChangedEvent;

    public FestivalBoostProperties Properties => _festival.Properties.Boost;

    public EventPointsBoost? Active => _boosts.Find<EventPointsBoost>(boost => boost.EventIdentifier == _festival.Identifier);

    public int Multiplier => Active?.Multiplier ?? 1;

    /// <summary>Twice as long with the pass.</summary>
    public TimeSpan Duration => TimeSpan.FromMinutes(Properties.Minutes * (_festival.IsGoldPassPurchased ? 2 : 1));

    /// <summary>
    /// An old count is ignored, not reset: with 3 a day and all 3 used yesterday, this gives 3
    /// again today.
    /// </summary>
    public int LeftToday => Properties.PerDay - (AntiCheatDateTime.Today > _day ? 0 : _started);

    /// <summary>
    /// One at a time: a second boost has to wait until the first is over.
    /// </summary>
    public bool CanStart => _festival.CanEarnEventCurrency && LeftToday > 0 && Active is null && _films.CanShow(VideoSource.EventBoost);

    public void Initialize()
    {
        _boosts.BoostStartedEvent += OnBoostChanged;
        _boosts.BoostEndedEvent += OnBoostChanged;
        _films.AvailabilityChangedEvent += OnFilmsChanged;
    }

    public void WatchFilm()
    {
        if (CanStart) _films.ShowAd(OnFilmEnded, VideoSource.EventBoost);
    }

    public void Release()
    {
        _boosts.BoostStartedEvent -= OnBoostChanged;
        _boosts.BoostEndedEvent -= OnBoostChanged;
        _films.AvailabilityChangedEvent -= OnFilmsChanged;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(DayKey, _day);
        _storage.Set(StartedKey, _started);
        return _storage;
    }

    /// <summary>The festival may have ended before the film did.</summary>
    private void OnFilmEnded(bool isWatched)
    {
        // Time has passed since CanStart was checked. A film that wasn't watched to its end costs
        // none of the day's starts.
        if (!isWatched || !_festival.CanEarnEventCurrency || Active is not null) return;
        // The day must change before the count goes up, so that the first start of a new day is
        // number 1.
        if (AntiCheatDateTime.Today is var today && today > _day) (_day, _started) = (today, 0);
        _started++;
        _boosts.Start(routineRunner => new EventPointsBoost(routineRunner, Duration.TotalSeconds, _festival.Identifier, Properties.Multiplier));
    }

    private void OnBoostChanged(Boost boost)
    {
        // Other kinds of boosts change nothing here.
        if (boost is EventPointsBoost) ChangedEvent?.Invoke();
    }

    private void OnFilmsChanged() => ChangedEvent?.Invoke();
}
