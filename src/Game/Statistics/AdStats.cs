/*
 * Counts the ads that a player opens, finishes or breaks off, and separately the videos watched
 * for certain purposes. The reporting methods of AdStats go through Add, which raises one counter
 * and sends its new total to Analytics. VideoStats only counts and sends no event. Neither class
 * calls the other, so a video that belongs in both has to be reported to both. Whether an ad was
 * opened before it is reported as watched is not checked.
 */
namespace Brambleholt.Statistics;

/// <summary>Videos that players watched for a reward, and those that they broke off.</summary>
public sealed class AdStats : BaseStats
{
    private readonly TrackedIntProperty _videosWatched;
    private readonly TrackedIntProperty _videosOpened;
    private readonly TrackedIntProperty _videosCanceled;
    /// <summary>
    /// Plain interstitials have no counter for those broken off, unlike the other three formats;
    /// such a one shows only as opened.
    /// </summary>
    private readonly TrackedIntProperty _interstitialsWatched;
    private readonly TrackedIntProperty _interstitialsOpened;
    private readonly TrackedIntProperty _rewardedInterstitialsCanceled;
    private readonly TrackedIntProperty _rewardedInterstitialsOpened;
    private readonly TrackedIntProperty _rewardedInterstitialsWatched;
    private readonly TrackedIntProperty _appOpenAdsCanceled;
    private readonly TrackedIntProperty _appOpenAdsOpened;
    private readonly TrackedIntProperty _appOpenAdsWatched;

    public AdStats(StorageDictionary storage) : base(storage)
    {
        // Counters are looked up by these strings, not by the field names, and the two differ in
        // places. Changing a string would point at another counter and lose sight of what was
        // counted so far.
        _videosWatched = Count("GoldVideosWatched");
        _videosOpened = Count("NumberOfVideosOpened");
        _videosCanceled = Count("NumberOfVideosCanceled");
        _interstitialsWatched = Count("InterstitialsWatched");
        _interstitialsOpened = Count("NumberOfInterstitialsOpened");
        _rewardedInterstitialsCanceled = Count("NumberOfRewardedInterstitialsCanceled");
        _rewardedInterstitialsOpened = Count("NumberOfRewardedInterstitialsOpened");
        _rewardedInterstitialsWatched = Count("RewardedInterstitialsWatched");
        _appOpenAdsCanceled = Count("AppOpenAdsCanceled");
        _appOpenAdsOpened = Count("AppOpenAdsOpened");
        _appOpenAdsWatched = Count("AppOpenAdsWatched");
    }

    public int NumberOfVideosWatched => _videosWatched.Value;

    public int NumberOfVideosCanceled => _videosCanceled.Value;

    public int NumberOfInterstitialsWatched => _interstitialsWatched.Value;

    public void VideoOpened(VideoSource source) => Add(_videosOpened, "video_opened", source);

    /// <summary>
    /// Raises exactly one of watched and canceled and leaves opened alone. Three videos opened and
    /// two of them completed make 3 opened, 2 watched and 1 canceled.
    /// </summary>
    public void VideoWatched(VideoSource source, bool completed)
    {
        if (completed) Add(_videosWatched, "video_watched", source);
        else Add(_videosCanceled, "video_canceled", source);
    }

    public void RewardedInterstitialOpened(VideoSource source) => Add(_rewardedInterstitialsOpened, "rewarded_interstitial_opened", source);

    public void RewardedInterstitialWatched(VideoSource source, bool completed)
    {
        if (completed) Add(_rewardedInterstitialsWatched, "rewarded_interstitial_watched", source);
        else Add(_rewardedInterstitialsCanceled, "rewarded_interstitial_canceled", source);
    }

    public void AppOpenAdOpened(VideoSource source) => Add(_appOpenAdsOpened, "app_open_ad_opened", source);

    public void AppOpenAdWatched(VideoSource source, bool completed)
    {
        if (completed) Add(_appOpenAdsWatched, "app_open_ad_watched", source);
        else Add(_appOpenAdsCanceled, "app_open_ad_canceled", source);
    }

    public void InterstitialOpened() => Add(_interstitialsOpened, "interstitial_opened");

    /// <summary>One that was broken off is nobody's business.</summary>
    public void InterstitialWatched(bool completed)
    {
        if (completed) Add(_interstitialsWatched, "interstitial_watched");
    }

    private static void Add(TrackedIntProperty count, string eventName, VideoSource? source = null)
    {
        // Raised before the event is sent, so the event carries the total with this ad included:
        // the first one sends 1. The source stays null for plain interstitials, whose methods take
        // none.
        count.Increment(1);
        Analytics.FilmEvent(eventName, source, count.Value);
    }
}

/// <summary>The same videos by what they were watched for.</summary>
public sealed class VideoStats : BaseStats
{
    /// <summary>
    /// Each purpose has its own counter and its own method; a new purpose needs both, since nothing
    /// here takes a VideoSource.
    /// </summary>
    private readonly TrackedIntProperty _storyChapter;
    private readonly TrackedIntProperty _movieTheater;
    private readonly TrackedIntProperty _cutTimeInHalf;
    private readonly TrackedIntProperty _dailyQuest;

    public VideoStats(StorageDictionary storage) : base(storage)
    {
        _storyChapter = Count("StoryChapterVideosWatched");
        _movieTheater = Count("MovieTheaterVideosWatched");
        _cutTimeInHalf = Count("CutTimeInHalfVideosWatched");
        _dailyQuest = Count("DailyQuestVideosWatched");
    }

    /// <summary>
    /// Hands out the tracked property rather than a number, so a holder sees later increments,
    /// while AdStats gives only the value at the moment of asking.
    /// </summary>
    public TrackedPropertyReadOnly<int> StoryChapterVideosWatched => _storyChapter;

    public TrackedPropertyReadOnly<int> MovieTheaterVideosWatched => _movieTheater;

    public TrackedPropertyReadOnly<int> CutTimeInHalfVideosWatched => _cutTimeInHalf;

    public TrackedPropertyReadOnly<int> DailyQuestVideosWatched => _dailyQuest;

    public void StoryChapterVideoWatched() => _storyChapter.Increment(1);

    public void MovieTheaterVideoWatched() => _movieTheater.Increment(1);

    public void CutTimeInHalfVideoWatched() => _cutTimeInHalf.Increment(1);

    public void DailyQuestsVideoWatched() => _dailyQuest.Increment(1);
}
