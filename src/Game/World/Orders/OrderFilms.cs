/*
 * Limits how often each order can be had for a film per day, by keeping one day and a count per
 * order identifier. Asking never changes them: a count from an earlier day just reads as zero,
 * until the next film watched to its end starts the new day.
 */
namespace Brambleholt.World;

/// <summary>Orders that come at once for a film, each so many times between two midnights.</summary>
public sealed class OrderFilms(StorageDictionary storage, VideoAdsManager films) : IStorable
{
    private const string DayKey = "Day";
    private const string WatchedKey = "Watched";

    private readonly Dictionary<string, int> _watched = storage.GetDictionary<int>(WatchedKey);
    private DateTime _day = storage.GetDateTime(DayKey, AntiCheatDateTime.Today);

    /// <summary>
    /// Yesterday's counts still make this false until the next film is counted.
    /// </summary>
    public bool IsEmpty => _watched.Count == 0;

    /// <summary>
    /// Null means never for a film, 0 means no limit; with 3, it is offered after two films and no
    /// longer after the third.
    /// </summary>
    public bool IsOffered(OrderCenterBuildingOrderProperties option) =>
        option.FilmsPerDay is { } limit && films.IsOffered(VideoSource.InstantOrder) && films.CanShow(VideoSource.InstantOrder) && (limit == 0 || GetWatchedToday(option) < limit);

    /// <param name="watched">Called if it was, to its end.</param>
    public void Watch(OrderCenterBuildingOrderProperties option, Action watched) => films.ShowAd(
        isWatched =>
        {
            if (!isWatched) return;
            // Counted before the callback, so whatever that asks already sees this film.
            Count(option);
            watched();
        },
        VideoSource.InstantOrder);

    public StorageDictionary Serialize()
    {
        storage.SetDateTime(DayKey, _day);
        storage.SetDictionary(WatchedKey, _watched);
        return storage;
    }

    private int GetWatchedToday(OrderCenterBuildingOrderProperties option) => AntiCheatDateTime.Today > _day ? 0 : _watched.GetValueOrDefault(option.Identifier);

    private void Count(OrderCenterBuildingOrderProperties option)
    {
        // Only a later day clears the counts; if the date goes back, they stay and go on growing.
        if (AntiCheatDateTime.Today > _day)
        {
            _day = AntiCheatDateTime.Today;
            _watched.Clear();
        }

        _watched[option.Identifier] = _watched.GetValueOrDefault(option.Identifier) + 1;
    }
}
