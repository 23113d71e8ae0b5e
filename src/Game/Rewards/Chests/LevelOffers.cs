namespace Brambleholt.Rewards;

/// <summary>Keeps the offers that new levels bring until the player has seen them: whoever leaves before finds his at the next visit.</summary>
public sealed class LevelOffers : IStorable
{
    private const string WaitingKey = "Waiting";

    private readonly StorageDictionary _storage;
    private readonly OneTimeOfferManager _offers;
    private readonly UninvitedOffers _uninvitedOffers;
    private readonly List<int> _waiting;

    public LevelOffers(StorageDictionary storage, OneTimeOfferManager offers, UninvitedOffers uninvitedOffers, GameState gameState)
    {
        (_storage, _offers, _uninvitedOffers) = (storage, offers, uninvitedOffers);
        _waiting = [.. storage.GetList<int>(WaitingKey)];
        foreach (var level in _waiting) uninvitedOffers.Suggest(() => Make(level));
        gameState.LevelUpEvent += (_, level) =>
        {
            if (offers.FindOffer(level) is not null) _waiting.Add(level);
        };
    }

    private bool HasOffer(int level) => _waiting.Contains(level);

    /// <summary>The new level has been celebrated. Whoever hears other news already isn't made an offer on top.</summary>
    public void Follow(int level, PopupSequence news)
    {
        if (!HasOffer(level)) return;
        if (news.HasNextRequest) _uninvitedOffers.Suggest(() => Make(level));
        else _uninvitedOffers.Suggest(() => Make(level), news);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetCollection(WaitingKey, _waiting);
        return _storage;
    }

    /// <summary>Whoever can't pay it yet isn't shown it: it stays for another visit.</summary>
    private OneTimeOfferPopupRequest? Make(int level) =>
        HasOffer(level) && _offers.FindOffer(level) is { } offer ? new OneTimeOfferPopupRequest(offer) { Told = () => _waiting.Remove(level) } : null;
}
