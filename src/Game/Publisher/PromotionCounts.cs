/*
 * Counts views and clicks of pictures in two ways that don't touch each other. The counts of today
 * serve only the limits that IsBelow checks, and start again from nothing when the date moves on.
 * The views and clicks kept for the publisher outlive the day, are handed out by All and shrink
 * only when Forget is told what has arrived.
 */
namespace Brambleholt.Publisher;

/// <summary>How often each picture of another game was seen: today, for its limits, and since its publisher last heard of it.</summary>
public sealed class PromotionCounts : IStorable
{
    private const string TodayKey = "ViewsToday";
    private const string DateKey = "ViewsTodayDate";
    private const string ViewsKey = "AdViews";
    private const string ClicksKey = "AdClicks";

    private readonly StorageDictionary _storage;
    private readonly Dictionary<string, int> _today;
    private readonly Dictionary<string, int> _views;
    private readonly Dictionary<string, int> _clicks;
    private DateTime _date;

    public PromotionCounts(StorageDictionary storage)
    {
        (_storage, _today, _views, _clicks) = (storage, storage.GetDictionary<int>(TodayKey), storage.GetDictionary<int>(ViewsKey), storage.GetDictionary<int>(ClicksKey));
        _date = storage.GetDateTime(DateKey, DateTime.MinValue);
    }

    /// <summary>
    /// A picture with clicks but no views is listed too, with zero views. A key that isn't a number
    /// comes out as id 0.
    /// </summary>
    public IReadOnlyList<PromotionCount> All =>
        [.. _views.Keys.Union(_clicks.Keys).Select(id => new PromotionCount(
            uint.TryParse(id, out var number) ? number : 0, _views.GetValueOrDefault(id), _clicks.GetValueOrDefault(id)))];

    /// <param name="what">A picture, a game or a campaign.</param>
    public bool IsBelow(int cap, string what, uint id)
    {
        BeginDay();
        // A cap of zero or less means no limit. With a cap of 3, the answer is yes at 2 views and
        // no at 3.
        return cap <= 0 || _today.GetValueOrDefault($"{what}{id}") < cap;
    }

    public void AddView(PromotedAd ad, PromotionCampaign? campaign, bool isLarge)
    {
        BeginDay();
        Add(_views, $"{ad.Id}");
        Add(_today, $"ad{ad.Id}");
        if (isLarge) Add(_today, $"game{ad.Game}");
        if (campaign is not null) Add(_today, $"campaign{campaign.Id}");
    }

    public void AddClick(PromotedAd ad) => Add(_clicks, $"{ad.Id}");

    /// <summary>They have arrived.</summary>
    public void Forget(IEnumerable<PromotionCount> told)
    {
        foreach (var count in told)
        {
            // Only what was told is taken away, so views counted meanwhile stay: of 5 with 3 told,
            // 2 remain.
            Take(_views, $"{count.Id}", count.Views);
            Take(_clicks, $"{count.Id}", count.Clicks);
        }
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDictionary(TodayKey, _today);
        _storage.SetDictionary(ViewsKey, _views);
        _storage.SetDictionary(ClicksKey, _clicks);
        _storage.SetDateTime(DateKey, _date);
        return _storage;
    }

    private static void Add(Dictionary<string, int> counts, string key) => counts[key] = counts.GetValueOrDefault(key) + 1;

    private static void Take(Dictionary<string, int> counts, string key, int amount)
    {
        if (counts.GetValueOrDefault(key) <= amount) counts.Remove(key);
        else counts[key] -= amount;
    }

    private void BeginDay()
    {
        // A clock set back changes nothing: the counts hold until a day later than the kept date.
        if (AntiCheatDateTime.Today <= _date) return;
        _date = AntiCheatDateTime.Today;
        _today.Clear();
    }
}
