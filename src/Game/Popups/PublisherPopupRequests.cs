namespace Brambleholt.Popups;

/// <summary>How many stars the player gives.</summary>
/// <param name="onAnswer">Called once, with 0 from who says nothing.</param>
public sealed class RateUsPopupRequest(Action<int> onAnswer) : PopupRequest
{
    private bool _isAnswered;

    public void Answer(int stars)
    {
        if (_isAnswered) return;
        _isAnswered = true;
        onAnswer(stars);
    }
}

/// <summary>One of the publisher's other games.</summary>
public sealed class OtherGamePopupRequest(OfferedGame offer) : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public OfferedGame Offer => offer;
}

/// <summary>All of them.</summary>
public sealed class OtherGamesPopupRequest : PopupRequest;

/// <summary>Where the publisher and other players can be met.</summary>
public sealed class CommunityPopupRequest : PopupRequest;

/// <summary>Sound, language, messages, and codes to redeem.</summary>
/// <param name="giftCode">One that the player may redeem there.</param>
public sealed class SettingsPopupRequest(string giftCode = "") : PopupRequest(enqueue: true)
{
    public override bool OpensOnVisits => true;

    public string GiftCode => giftCode;
}
