namespace Brambleholt.Films;

/// <summary>For what nobody has to watch a film.</summary>
public sealed class FilmsProperties(IPropertyDictionaryRoot root)
{
    public const string PropertiesBaseKey = "films";

    private readonly IReadOnlyList<VideoSource> _hidden = root.GetPropertyDictionary(PropertiesBaseKey).GetPropertyList<VideoSource>("hidden");
    private readonly IReadOnlyList<VideoSource> _paid = root.GetPropertyDictionary(PropertiesBaseKey).GetPropertyList<VideoSource>("paid");

    private readonly IReadOnlyList<VideoSource> _unlimited = root.GetPropertyDictionary(PropertiesBaseKey).GetPropertyList<VideoSource>("unlimited");

    /// <summary>No button offers a film: gold does the same.</summary>
    public bool IsHidden(VideoSource source) => _hidden.Contains(source);

    /// <summary>It is due anyway, and counts as watched at once.</summary>
    public bool IsPaid(VideoSource source) => _paid.Contains(source);

    /// <summary>Nobody waits for it, however many he has seen today.</summary>
    public bool IsUnlimited(VideoSource source) => _unlimited.Contains(source);
}

/// <summary>How often films may be asked for.</summary>
public class VideoAdsProperties(IPropertyDictionary properties)
{
    public VideoAdsProperties(IPropertyDictionaryRoot root, string baseKey) : this(root.GetPropertyDictionary(baseKey))
    {
    }

    /// <summary>From the first start to the first film.</summary>
    public int UnlockSeconds { get; } = properties.GetProperty<int>("unlockSeconds");

    public double TimeoutSeconds { get; } = properties.GetProperty<double>("timeoutSeconds");

    public int TimespanDurationHours { get; } = properties.GetProperty<int>("timespanDurationHours");

    /// <summary>With 0 there are none at all.</summary>
    public int MaxVideosPerTimespan { get; } = properties.GetProperty<int>("maxVideosPerTimespan");
}

public sealed class RewardedInterstitialAdsProperties(IPropertyDictionary properties) : VideoAdsProperties(properties)
{
    public int CountdownSeconds { get; } = properties.GetProperty<int>("countdownSeconds");
}

/// <summary>When films come that nobody asked for.</summary>
public sealed class InterstitialAdsProperties(IPropertyDictionary properties)
{
    /// <summary>Seconds of play before the first, and between two.</summary>
    public int IngameIntervalSeconds { get; } = properties.GetProperty<int>("ingameIntervalSeconds");

    public int IngameMinutesPlayed { get; } = properties.GetProperty<int>("ingameMinutesPlayed");

    /// <summary>Levels between two that follow a level.</summary>
    public int LevelAmount { get; } = properties.GetProperty<int>("levelAmount");

    public int LevelMinutesPlayed { get; } = properties.GetProperty<int>("levelMinutesPlayed");

    public int MaxPerSession { get; } = properties.GetProperty<int>("maxPerSession");

    public int CooldownAfterIapSeconds { get; } = properties.GetProperty<int>("cooldownAfterIapSeconds");
}

/// <summary>A way in which films are shown, and how many are kept ready.</summary>
public sealed class FilmFormatProperties(IPropertyDictionary properties, AdType adType)
{
    public AdType AdType => adType;

    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");

    public int CacheSize { get; } = properties.GetProperty<int>("cacheSize");
}

/// <summary>All that the data say about films.</summary>
public sealed class AllFilmsProperties(IPropertyDictionaryRoot root)
{
    public FilmsProperties Films { get; } = new(root);

    public VideoAdsProperties VideoAds1 { get; } = new(root, "videoAds1");

    public VideoAdsProperties VideoAds2 { get; } = new(root, "videoAds2");

    public VideoAdsProperties VideoAds3 { get; } = new(root, "videoAds3");

    public VideoAdsProperties AppOpen { get; } = new(root, "appOpenAds");

    public RewardedInterstitialAdsProperties RewardedInterstitial { get; } = new(root.GetPropertyDictionary("rewardedInterstitialAds"));

    public InterstitialAdsProperties Interstitial { get; } = new(root.GetPropertyDictionary("interstitialAds"));

    public IReadOnlyList<FilmFormatProperties> Formats { get; } =
    [
        new(root.GetPropertyDictionary("admobVideos"), AdType.Video),
        new(root.GetPropertyDictionary("admobRewardedInterstitial"), AdType.RewardedInterstitial),
        new(root.GetPropertyDictionary("admobAppOpenAds"), AdType.AppOpen),
        new(root.GetPropertyDictionary("admobInterstitials"), AdType.Interstitial),
    ];
}
