using System.Text.Json.Serialization;

namespace Brambleholt.Online;

/// <summary>What a publisher's server says of his other games.</summary>
public sealed record PromotionReply
{
    /// <summary>The only kind of rules that this game reads.</summary>
    public const string KnownVersion = "0.2";

    public string Version { get; init; } = "";

    /// <summary>"OK" for counts that have arrived.</summary>
    public string Status { get; init; } = "";

    public PromotionRules? Rules { get; init; }
}

/// <summary>His other games, and the pictures that may be shown of them.</summary>
public sealed record PromotionRules
{
    public string Version { get; init; } = "";

    /// <summary>Seconds after which they are asked for anew.</summary>
    public int Lifetime { get; init; } = 3600;

    public string Uuid { get; init; } = "";

    public List<PromotedGame> Games { get; init; } = [];

    public PromotedAds Ads { get; init; } = new();

    public List<PromotionCampaign> Campaigns { get; init; } = [];
}

/// <param name="Cap">How often a day its large picture shows; 0 for any number.</param>
/// <param name="UrlScheme">Who has the game has a program that opens such addresses.</param>
public sealed record PromotedGame(
    uint Id, string Name, int Cap, [property: JsonPropertyName("app_id")] string AppId, [property: JsonPropertyName("download_url")] string DownloadUrl,
    [property: JsonPropertyName("url_scheme")] string UrlScheme = "");

/// <summary>Each kind has pictures of its own.</summary>
public sealed record PromotedAds
{
    /// <summary>Shown alone, now and then.</summary>
    public List<PromotedAd> Interstitial { get; init; } = [];

    /// <summary>Shown in the list of all games.</summary>
    public List<PromotedAd> Banner { get; init; } = [];
}

/// <param name="Asset">The picture's address.</param>
/// <param name="Cap">How often a day; 0 for any number.</param>
public sealed record PromotedAd(uint Id, uint Game, float Weight, int Cap, string Asset);

/// <summary>For some days these pictures come before all others.</summary>
public sealed record PromotionCampaign
{
    public uint Id { get; init; }

    public int Cap { get; init; } = 1;

    public DateTime Start { get; init; }

    public DateTime End { get; init; }

    /// <summary>Of the large pictures.</summary>
    public List<uint> Ads { get; init; } = [];
}

/// <summary>How often a picture was seen, and how often it led to its game.</summary>
public sealed record PromotionCount(uint Id, int Views, int Clicks);
