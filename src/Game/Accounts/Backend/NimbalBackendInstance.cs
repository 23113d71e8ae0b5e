/*
 * Ties together what is needed to talk to the server as one player. One credential store and one
 * web service are created here, and each API object sends its requests through that web service.
 * UsersAPI also writes to the store when somebody signs in or out, and the web service holds the
 * same store.
 */
namespace Brambleholt.Accounts;

/// <summary>Everything that can be asked of the accounts' server, as one player.</summary>
public sealed class NimbalBackendInstance : IReleasable
{
    /// <summary>
    /// Lent to the web service but owned here: Release ends it.
    /// </summary>
    private readonly RoutineRunner _routineRunner = new("NimbalRoutineRunner");

    /// <param name="getAddress">Null as long as there is no server.</param>
    public NimbalBackendInstance(Func<string?> getAddress)
    {
        // The order counts: each constructor below reads Credentials or Webservice, which are null
        // until these two lines have run.
        Credentials = new NimbalCredentialManager();
        Webservice = new NimbalWebservice(Credentials, _routineRunner, getAddress);
        UsersAPI = new NimbalUsersAPI(Webservice, Credentials);
        CloudSavingAPI = new NimbalCloudSavingAPI(Webservice);
        GameProfileAPI = new NimbalGameProfileAPI(Webservice);
        GameFriendsAPI = new NimbalGameFriendsAPI(Webservice);
        VisitingAPI = new NimbalVisitingAPI(Webservice);
        SimpleLeaderboardsAPI = new NimbalSimpleLeaderboardsAPI(Webservice);
        MonthlyLeaderboardsAPI = new NimbalMonthlyLeaderboardsAPI(Webservice);
        EventLeaderboardsAPI = new NimbalEventLeaderboardsAPI(Webservice);
        ClubsAPI = new NimbalClubsAPI(Webservice);
        AdminAPI = new NimbalUserAdminAPI(Webservice);
    }

    public NimbalCredentialManager Credentials { get; }

    public NimbalWebservice Webservice { get; }

    public NimbalUsersAPI UsersAPI { get; }

    public NimbalCloudSavingAPI CloudSavingAPI { get; }

    public NimbalGameProfileAPI GameProfileAPI { get; }

    public NimbalGameFriendsAPI GameFriendsAPI { get; }

    public NimbalVisitingAPI VisitingAPI { get; }

    public NimbalSimpleLeaderboardsAPI SimpleLeaderboardsAPI { get; }

    public NimbalMonthlyLeaderboardsAPI MonthlyLeaderboardsAPI { get; }

    public NimbalEventLeaderboardsAPI EventLeaderboardsAPI { get; }

    public NimbalClubsAPI ClubsAPI { get; }

    public NimbalUserAdminAPI AdminAPI { get; }

    /// <summary>
    /// Worked out anew at each read, so it turns false once the token expires, without
    /// AuthenticatingStateChangedEvent being raised.
    /// </summary>
    public bool IsAuthenticated => Credentials.IsAuthenticated;

    /// <summary>Answers that are still on their way reach nobody.</summary>
    public void Release() => _routineRunner.Release();
}
