/*
 * Sends the player's packed park to the server, fetches those of others, and reports likes and
 * visits. Each method makes one authenticated request and keeps nothing; packing and unpacking the
 * park data is left to the caller.
 */
namespace Brambleholt.Accounts;

/// <summary>Parks that others may see.</summary>
public sealed class NimbalVisitingAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "visiting/v1";

    /// <summary>
    /// Here userId is the player whose park is liked; who likes it is not a field of the form. The
    /// reply is of the same type as for a visit.
    /// </summary>
    public void AddLike(string userId, Action<NimbalVisitingGameProfileResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/addLike", new StringDictionaryBuilder().SetString("userId", userId), onSuccess, onError);

    public void AddUniqueVisit(string userId, Action<NimbalVisitingGameProfileResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/addUniqueVisit", new StringDictionaryBuilder().SetString("userId", userId), onSuccess, onError);

    /// <param name="visitingData">Packed.</param>
    public void PushVisitingData(
        int dataVersion,
        string saveGuid,
        int playerLevel,
        string visitingData,
        Action<NimbalBaseAPIResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/updateVisitingData",
            new StringDictionaryBuilder()
                .SetString("gameVersion", OMBGameVersion.Current)
                .SetLong("dataVersion", dataVersion)
                .SetString("saveGuid", saveGuid)
                .SetLong("playerLevel", playerLevel)
                .SetString("visitingDataBlob", visitingData),
            onSuccess,
            onError);

    /// <summary>
    /// Sends the data version but, unlike the push, not the game version. profileKeys may be null
    /// and goes through SetKeys rather than SetJson, which the profile calls use for their lists.
    /// </summary>
    public void GetVisitingData(
        string userId,
        int dataVersion,
        IReadOnlyList<string>? profileKeys,
        Action<NimbalGetVisitingDataResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/getVisitingData",
            new StringDictionaryBuilder().SetString("userId", userId).SetLong("dataVersion", dataVersion).SetKeys("optionalCustomProfileKeysJson", profileKeys),
            onSuccess,
            onError);
}
