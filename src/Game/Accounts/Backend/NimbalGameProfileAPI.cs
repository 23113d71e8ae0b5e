/*
 * Writes the player's own profile to the server and reads profiles by user id, for one player or
 * for several at once. Lists and custom data are packed as JSON into single form fields, and the
 * caller names the custom keys he wants back.
 */
namespace Brambleholt.Accounts;

/// <summary>What players show of themselves.</summary>
public sealed class NimbalGameProfileAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "gameprofile/v1";

    /// <summary>
    /// Removal is a list of its own: leaving a key out of customData doesn't ask for its removal.
    /// customData must not be null, since it is built here, whereas a null keysToRemove is sent as
    /// an empty list.
    /// </summary>
    public void UpdateGameProfile(
        string displayName,
        int playerLevel,
        StringDictionaryBuilder customData,
        IReadOnlyList<string>? keysToRemove,
        Action<NimbalBaseAPIResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/updateProfileData",
            new StringDictionaryBuilder()
                .SetString("displayName", displayName)
                .SetLong("playerLevel", playerLevel)
                .SetJson("customDataJSON", customData.Build())
                .SetJson("removeKeysJSON", keysToRemove ?? []),
            onSuccess,
            onError);

    public void GetProfileData(string userId, IReadOnlyList<string> keys, Action<GetGameProfileDataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/getProfileData", new StringDictionaryBuilder().SetString("userId", userId).SetJson("customDataKeysJSON", keys), onSuccess, onError);

    /// <summary>
    /// One set of keys applies to all the users asked for.
    /// </summary>
    public void GetProfileDataForUsers(
        IReadOnlyList<string> userIds,
        IReadOnlyList<string> keys,
        Action<GetGameProfileDataForUsersResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/getProfileDataForUsers", new StringDictionaryBuilder().SetJson("userIdsJSON", userIds).SetJson("customDataKeysJSON", keys), onSuccess, onError);
}
