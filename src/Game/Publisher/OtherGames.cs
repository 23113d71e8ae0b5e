/*
 * Keeps the rules for promoting other games, chooses offers by them, and exchanges data with the
 * server. The Talk routine runs until Release: each round it fetches new rules when the old have
 * expired, or else reports the counts if the player agreed, and then fetches pictures. GetAll and
 * ChooseLarge work on whatever rules and pictures are there at that moment. The rules' text, its
 * time and the counts go through the storage, so a restart continues from them.
 */
using System.Collections;

namespace Brambleholt.Publisher;

/// <summary>
/// The publisher's other games. His server says which, and with what pictures; those that the player has already aren't shown. How
/// often they were seen is told only by who has agreed to statistics.
/// </summary>
public sealed class OtherGames : IStorable, IReleasable
{
    private const string AddressName = "otherGames";
    private const string RulesKey = "JsonRules";
    private const string CreationDateKey = "CreationDate";
    private const string CountsKey = "CrossPromoStatistics";
    private const string AppId = "brambleholt";
    private const float TalkSeconds = 300f;

    private readonly StorageDictionary _storage;
    private readonly Consent _consent;
    private readonly RoutineRunner _routineRunner = new(nameof(OtherGames));
    private readonly PromotionCounts _counts;
    private readonly PromotionPictures _pictures = new();
    /// <summary>
    /// The reply as it was received; Serialize stores this text and the constructor parses it
    /// again.
    /// </summary>
    private string _text;
    /// <summary>
    /// When the last readable reply came; a failed request leaves it alone, so the next round asks
    /// again.
    /// </summary>
    private DateTime _heard;
    private PromotionRules _rules;

    public OtherGames(StorageDictionary storage, Consent consent)
    {
        (_storage, _consent, _counts) = (storage, consent, new PromotionCounts(storage.GetStorageDict(CountsKey)));
        (_text, _heard) = (storage.Get(RulesKey, ""), storage.GetDateTime(CreationDateKey, DateTime.MinValue));
        _rules = Read(_text)?.Rules ?? new PromotionRules();
        if (Exist) _routineRunner.StartRoutine(Talk(PublisherAddresses.Find(AddressName)!));
    }

    /// <summary>Another picture is there.</summary>
    public event Action? ChangedEvent;

    public static bool Exist => PublisherAddresses.Find(AddressName) is not null;

    /// <summary>One of each game, in an order that changes.</summary>
    public IReadOnlyList<OfferedGame> GetAll()
    {
        var offers = new List<OfferedGame>();
        // Grouping by game comes first, so a game with several ads still yields at most one offer.
        foreach (var ads in FindShowable(_rules.Ads.Banner, isLarge: false).GroupBy(static ad => ad.Game).Values.ToArray().Shuffle())
            if (Choose(ads, campaign: null, isLarge: false) is { } offer) offers.Add(offer);
        return offers;
    }

    /// <summary>One to be shown alone; what has a campaign comes first.</summary>
    public OfferedGame? ChooseLarge()
    {
        var showable = FindShowable(_rules.Ads.Interstitial, isLarge: true);
        var now = AntiCheatDateTime.UtcNow;
        // The start belongs to the campaign, the end doesn't. A campaign without a showable ad
        // yields null, and the next one gets its turn.
        foreach (var campaign in _rules.Campaigns.Where(campaign => campaign.Start <= now && now < campaign.End && _counts.IsBelow(campaign.Cap, "campaign", campaign.Id)))
            if (Choose([.. showable.Where(ad => campaign.Ads.Contains(ad.Id))], campaign, isLarge: true) is { } offer) return offer;
        return Choose(showable, campaign: null, isLarge: true);
    }

    public void Release() => _routineRunner.Release();

    public StorageDictionary Serialize()
    {
        _storage.Set(RulesKey, _text);
        _storage.SetDateTime(CreationDateKey, _heard);
        _storage.Set(CountsKey, _counts);
        return _storage;
    }

    /// <summary>Null for what this game can't read.</summary>
    private static PromotionReply? Read(string text)
    {
        try
        {
            // Empty text, a missing version or rules of another version give null without a
            // warning; only text that can't be parsed is logged.
            return text.Length > 0 && OnlineJson.Read<PromotionReply>(text) is { Version.Length: > 0, Rules.Version: PromotionReply.KnownVersion } reply ? reply : null;
        }
        catch (FormatException exception)
        {
            Log.Warning($"What is said of other games can't be read: {exception.Message}");
            return null;
        }
    }

    /// <summary>
    /// An ad needs a picture already fetched, a cap not yet reached and a game that FindGame
    /// accepts. Large ones also respect the game's own cap and leave out games whose program is
    /// found here.
    /// </summary>
    private List<PromotedAd> FindShowable(IEnumerable<PromotedAd> ads, bool isLarge) => [.. ads.Where(ad =>
        _pictures.Find(ad.Asset) is not null
        && _counts.IsBelow(ad.Cap, "ad", ad.Id)
        && FindGame(ad) is { } game
        && (!isLarge || _counts.IsBelow(game.Cap, "game", game.Id) && !WebPages.HasProgramFor(game.UrlScheme)))];

    private PromotedGame? FindGame(PromotedAd ad) => _rules.Games.Find(game => game.Id == ad.Game && game.AppId != AppId && WebPages.IsPage(game.DownloadUrl));

    private OfferedGame? Choose(IReadOnlyList<PromotedAd> ads, PromotionCampaign? campaign, bool isLarge)
    {
        if (ads.Count == 0) return null;
        // A draw by weight: with weights 1 and 3 and a random value of 0.5, left starts at 2,
        // falls to 1 and then to -2, so the second ad wins. Negative weights count as zero.
        var left = Rng.Value * ads.Sum(static ad => Math.Max(0f, ad.Weight));
        // The fallback covers rounding that leaves a trace above zero after the last ad.
        var chosen = ads.FirstOrDefault(ad => (left -= Math.Max(0f, ad.Weight)) <= 0f) ?? ads[0];
        // Game and picture can't be null here, because both callers pass only ads that came
        // through FindShowable.
        return new OfferedGame(FindGame(chosen)!, chosen, campaign, _pictures.Find(chosen.Asset)!, _counts, isLarge);
    }

    private IEnumerator Talk(string address)
    {
        for (; ; )
        {
            // Rules last at least 60 seconds, whatever their lifetime says. Reporting has to wait
            // for a round in which they are still fresh.
            if (AntiCheatDateTime.UtcNow >= _heard.AddSeconds(Math.Max(60, _rules.Lifetime))) yield return Ask(address);
            else if (_counts.All is { Count: > 0 } counts && _consent.IsGiven(ConsentQuestion.Statistics)) yield return Tell(address, counts);
            yield return _pictures.Fetch(_rules.Ads.Banner.Concat(_rules.Ads.Interstitial).Select(static ad => ad.Asset), () => ChangedEvent?.Invoke());
            yield return Wait.RealSeconds(TalkSeconds);
        }
    }

    private IEnumerator Ask(string address)
    {
        using var request = WebRequest.Post(address, [new("command", "getrules"), new("version", OMBGameVersion.Current), new("language", Localization.CurrentCulture.Identifier)]);
        yield return request;
        // Text, time and rules change together, and only after a readable reply; otherwise the old
        // rules stay in use.
        if (request.Result != WebResult.Success || Read(request.Text) is not { } reply) yield break;
        (_text, _heard, _rules) = (request.Text, AntiCheatDateTime.UtcNow, reply.Rules!);
    }

    private IEnumerator Tell(string address, IReadOnlyList<PromotionCount> counts)
    {
        using var request = WebRequest.Post(address, [new("command", "report"), new("version", OMBGameVersion.Current), new("data", OnlineJson.Write(counts))]);
        yield return request;
        // Counts are dropped only once the server has taken them; after a failure they remain for
        // a later round.
        if (request.Result == WebResult.Success) _counts.Forget(counts);
    }
}
