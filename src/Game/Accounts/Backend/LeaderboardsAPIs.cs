/*
 * Wraps the server's three kinds of leaderboard: all time, monthly and per event. Each method
 * fills a form with its arguments and sends it through the shared NimbalWebservice to a path made
 * of the class's BaseUrl and the name of the call. The methods return nothing, and results arrive
 * only through the two callbacks, which are handed on as they are and may be null. The classes
 * keep no state besides the web service, so calls need no particular order here.
 */
namespace Brambleholt.Accounts;

/// <summary>The ranking of all time.</summary>
public sealed class NimbalSimpleLeaderboardsAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "simpleLeaderboards";

    /// <summary>
    /// The three scores travel as separate fields and are not added up here. As in the other
    /// methods of this class, a key selects another leaderboard, and without one the field is left
    /// out.
    /// </summary>
    public void PostLeaderboardScore(
        int xpLevel,
        int primary,
        int secondary,
        int tertiary,
        Action<PostLeaderboardScoreResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError,
        string? key = null) =>
        Call(
            "postscore",
            new StringDictionaryBuilder()
                .SetLong("xpLevel", xpLevel)
                .SetLong("primaryScore", primary)
                .SetLong("secondaryScore", secondary)
                .SetLong("tertiaryScore", tertiary),
            key,
            onSuccess,
            onError);

    /// <summary>
    /// The profile keys are optional and go into the form under a name that marks them as JSON.
    /// </summary>
    public void GetLeaderboardTop(
        int amount,
        IReadOnlyList<string>? profileKeys,
        Action<GetLeaderboardEntriesResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError,
        string? key = null) =>
        Call(
            "getTopX",
            new StringDictionaryBuilder().SetLong("amount", amount).SetKeys("optionalProfileKeysJson", profileKeys),
            key,
            onSuccess,
            onError);

    /// <summary>
    /// Takes a score, not a rank or a user, as the middle of the list, and sends it as totalScore.
    /// </summary>
    public void GetLeaderboardAround40(
        long aroundScore,
        IReadOnlyList<string>? profileKeys,
        Action<GetLeaderboardEntriesResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError,
        string? key = null) =>
        Call(
            "getAround40",
            new StringDictionaryBuilder().SetLong("totalScore", aroundScore).SetKeys("optionalProfileKeysJson", profileKeys),
            key,
            onSuccess,
            onError);

    /// <summary>
    /// The user is named outright, so this can ask about somebody other than the player. The
    /// monthly counterpart sends no user id.
    /// </summary>
    public void GetUserLeaderboardMetadata(
        string userId,
        IReadOnlyList<string>? profileKeys,
        Action<GetLeaderboardScoreResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError,
        string? key = null) =>
        Call(
            "getUserRankAndScore",
            new StringDictionaryBuilder().SetString("userId", userId).SetKeys("optionalProfileKeysJson", profileKeys),
            key,
            onSuccess,
            onError);

    /// <summary>
    /// Every call of this class passes through here, so the game version is added in one place. T
    /// is settled by the success callback of the calling method.
    /// </summary>
    private void Call<T>(string name, StringDictionaryBuilder form, string? key, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError) where T : NimbalBaseAPIResponse
    {
        form.SetString("gameVersion", OMBGameVersion.Current);
        // Null and empty count alike as no key, so an empty field is never sent.
        if (!string.IsNullOrEmpty(key)) form.SetString("optionalLeaderboardKey", key);
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/{name}", form, onSuccess, onError);
    }
}

/// <summary>A ranking that begins anew with each month.</summary>
public sealed class NimbalMonthlyLeaderboardsAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "monthlyleaderboards/v1";

    /// <summary>
    /// Carries no leaderboard id, unlike the reading methods that ask for one month's ranking.
    /// There is no shared helper in this class: each form holds just what its method lists, and a
    /// field meant for all of them must be added to each.
    /// </summary>
    public void PostScore(int xpLevel, long score, Action<PostLeaderboardScoreResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/postscore",
            new StringDictionaryBuilder()
                .SetString("gameVersion", OMBGameVersion.Current)
                .SetLong("xpLevel", xpLevel)
                .SetLong("score", score),
            onSuccess,
            onError);

    public void GetTopX(int amount, string leaderboardId, Action<GetLeaderboardEntriesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/getTopX",
            new StringDictionaryBuilder().SetLong("amount", amount).SetString("leaderboardId", leaderboardId),
            onSuccess,
            onError);

    /// <summary>
    /// As with the ranking of all time, the middle is given by a score, but here it goes into the
    /// field score, not totalScore.
    /// </summary>
    public void GetAround40(
        long score, string leaderboardId, Action<GetLeaderboardEntriesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/getAround40",
            new StringDictionaryBuilder()
                .SetString("gameVersion", OMBGameVersion.Current)
                .SetLong("score", score)
                .SetString("leaderboardId", leaderboardId),
            onSuccess,
            onError);

    public void GetUserScoreAndRank(string leaderboardId, Action<GetLeaderboardScoreResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getUserRankAndScore", new StringDictionaryBuilder().SetString("leaderboardId", leaderboardId), onSuccess, onError);

    /// <summary>
    /// Needs no leaderboard id and sends an empty form, so it can be called before any id is known.
    /// </summary>
    public void GetCurrentAndPreviousLeaderboards(Action<GetMonthlyLeaderboardsDataResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getCurrentAndPreviousLeaderboards", new StringDictionaryBuilder(), onSuccess, onError);
}

/// <summary>The ranking of one event.</summary>
public sealed class NimbalEventLeaderboardsAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "eventleaderboards/v1";

    /// <summary>
    /// The event id is not put into the form here but handed to Call, which adds it for all methods
    /// of this class.
    /// </summary>
    public void PostScore(int xpLevel, long score, long eventId, Action<PostLeaderboardScoreResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("postscore", new StringDictionaryBuilder().SetLong("xpLevel", xpLevel).SetLong("score", score), eventId, onSuccess, onError);

    public void GetAround40(long score, long eventId, Action<GetLeaderboardEntriesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("getAround40", new StringDictionaryBuilder().SetLong("score", score), eventId, onSuccess, onError);

    public void GetTopX(int amount, long eventId, Action<GetLeaderboardEntriesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("getTopX", new StringDictionaryBuilder().SetLong("amount", amount), eventId, onSuccess, onError);

    /// <summary>
    /// Completes the form with version and event id and sends it. For PostScore the path becomes
    /// eventleaderboards/v1/postscore, and the form holds xpLevel, score, gameVersion and eventId.
    /// </summary>
    private void Call<T>(string name, StringDictionaryBuilder form, long eventId, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError) where T : NimbalBaseAPIResponse =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/{name}", form.SetString("gameVersion", OMBGameVersion.Current).SetLong("eventId", eventId), onSuccess, onError);
}
