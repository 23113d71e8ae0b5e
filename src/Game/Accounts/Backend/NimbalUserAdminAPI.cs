/*
 * Sends account administration requests: granting and revoking admin rights, and looking up
 * account metadata by id, sign-in name or display name. Each method fills a small form and sends
 * it through the shared web service as the signed-in player. No rights are checked here, so a
 * refusal can only come back through onError.
 */
namespace Brambleholt.Accounts;

/// <summary>For tools of those who run a server; the game never asks this.</summary>
public sealed class NimbalUserAdminAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "admin/users";

    /// <summary>
    /// Takes both the id and the display name, and compares neither with the other here.
    /// </summary>
    public void PostSetUserAdmin(string userId, string displayName, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/setUserAdmin",
            new StringDictionaryBuilder().SetString("userId", userId).SetString("displayName", displayName),
            onSuccess,
            onError);

    /// <summary>
    /// Expects the same two fields as setUserAdmin; only the endpoint differs.
    /// </summary>
    public void PostRevokeUserAdmin(string userId, string displayName, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/revokeUserAdmin",
            new StringDictionaryBuilder().SetString("userId", userId).SetString("displayName", displayName),
            onSuccess,
            onError);

    public void PostGetUserMetadataById(string userId, Action<GetMasterAccountMetadataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getUserMetadataById", new StringDictionaryBuilder().SetString("userId", userId), onSuccess, onError);

    /// <summary>
    /// Looks for the name with which the player signs in, not the one that others see; for that
    /// there is the display name lookup below.
    /// </summary>
    public void PostGetUserMetadataByUsername(string username, Action<GetMasterAccountMetadataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getUserMetadataByUsername", new StringDictionaryBuilder().SetString("username", username), onSuccess, onError);

    /// <summary>
    /// Gives the same reply type as the other two single lookups, so a caller can handle all three
    /// with one callback.
    /// </summary>
    public void PostGetUserMetadataByDisplayName(string displayName, Action<GetMasterAccountMetadataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getUserMetadataByDisplayName", new StringDictionaryBuilder().SetString("displayName", displayName), onSuccess, onError);

    /// <summary>With every account that was ever linked to it.</summary>
    public void PostGetAllMasterAccountMetadatasById(string userId, Action<GetMasterAccountsMetadataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getAllMasterAccountMetadatasById", new StringDictionaryBuilder().SetString("userId", userId), onSuccess, onError);
}
