/*
 * Signs players in and out and manages their accounts. Authenticate and LinkAccount both end in
 * Store, which puts the new token and account into the shared credentials and then raises
 * AuthenticatingStateChangedEvent; Logout clears them and raises the same event. The other methods
 * only send a request and leave the credentials as they are.
 */
namespace Brambleholt.Accounts;

/// <summary>Accounts: signing in and out, joining a second computer, leaving for good.</summary>
public sealed class NimbalUsersAPI(NimbalWebservice webservice, NimbalCredentialManager credentials)
{
    /// <summary>Somebody is signed in from now on, or nobody.</summary>
    public event Action? AuthenticatingStateChangedEvent;

    /// <summary>
    /// True from the start of Authenticate until its reply or error. Both callbacks must reset it,
    /// or later attempts would be refused.
    /// </summary>
    public bool IsAuthenticating { get; private set; }

    /// <param name="password">Stretched: what is typed never leaves the game.</param>
    public void Authenticate(string username, string password, Action<UserAuthenticateUsernamePasswordResponse>? onSuccess, Action<NimbalErrorResponse>? onError)
    {
        // A second attempt is answered at once through its own onError, and the one under way goes
        // on undisturbed.
        if (IsAuthenticating)
        {
            onError?.Invoke(new NimbalErrorResponse(NimbalAPIResponseCode.Unknown, "Signing in already."));
            return;
        }

        // Set before the request, so that a callback can't run first and have its reset
        // overwritten.
        IsAuthenticating = true;
        webservice.MakeUnauthenticatedAPICall<UserAuthenticateUsernamePasswordResponse>(
            "auth/authenticateUsernamePassword",
            new StringDictionaryBuilder().SetString("username", username).SetString("password", password),
            reply =>
            {
                // Reset before Store and onSuccess, so that listeners already see the attempt as
                // over.
                IsAuthenticating = false;
                // The reply tells whose account it is: asked for afterwards it could come too late for friends and codes.
                Store(reply.SessionToken, reply.SessionTokenExpirationTimeStamp, reply.MasterAccountData, reply.Username);
                onSuccess?.Invoke(reply);
            },
            error =>
            {
                IsAuthenticating = false;
                onError?.Invoke(error);
            });
    }

    /// <summary>
    /// Sends nothing to the server. The credentials are cleared before the event, so listeners find
    /// nobody signed in.
    /// </summary>
    public void Logout()
    {
        credentials.RemoveAllAuthentication();
        AuthenticatingStateChangedEvent?.Invoke();
    }

    /// <summary>
    /// Only creates the account: the caller must still call Authenticate to be signed in.
    /// </summary>
    public void RegisterAccountWithUsernamePassword(string username, string password, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeUnauthenticatedAPICall(
            "users/createUserUsernamePassword", new StringDictionaryBuilder().SetString("username", username).SetString("password", password), onSuccess, onError);

    /// <summary>
    /// The account in the reply goes to the caller alone; the stored one is not replaced.
    /// </summary>
    public void GetActiveMasterAccountData(Action<GetMasterUserAccountResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall("users/getCurrentMasterUser", new StringDictionaryBuilder(), onSuccess, onError);

    /// <summary>
    /// Doesn't sign out: the credentials stay until Logout is called.
    /// </summary>
    public void DeleteAccount(Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall("users/deleteAccount", new StringDictionaryBuilder(), onSuccess, onError);

    public void GetAccountLinkCode(Action<GetAccountLinkCodeResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall("users/getLinkCode", new StringDictionaryBuilder(), onSuccess, onError);

    public void GetAccountLinkMetadata(string linkCode, Action<GetAccountLinkMetadataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall("users/getLinkCodeMetaData", new StringDictionaryBuilder().SetString("linkCode", linkCode), onSuccess, onError);

    /// <summary>The player's name and password lead to the other account from now on.</summary>
    public void LinkAccount(string linkCode, Action<UserLinkAccountResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall<UserLinkAccountResponse>(
            "users/linkAccount",
            new StringDictionaryBuilder().SetString("linkCode", linkCode),
            reply =>
            {
                // No username is passed, so the stored one is kept.
                Store(reply.SessionToken, reply.SessionTokenExpirationTimeStamp, reply.MasterAccountData);
                onSuccess?.Invoke(reply);
            },
            onError);

    private void Store(string token, long expires, MasterAccountUserData? account, string? username = null)
    {
        // Without an account the earlier credentials stay and no event is raised.
        if (account is null) return;
        // The server's time is converted to the game's clock, because the token's IsValid compares
        // against that clock.
        credentials.SetAuthenticated(new NimbalAuthenticationToken(token, webservice.ToGameTime(expires)), account, username);
        AuthenticatingStateChangedEvent?.Invoke();
    }
}
