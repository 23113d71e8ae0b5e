/*
 * Turns club actions into authenticated requests: membership, invites, searches, leaderboards and
 * event scores. Most methods choose an HTTP method, a path and a form and hand them to Call, which
 * adds the club address and passes them to the web service. The two event methods go to the web
 * service themselves, because their address is another. No club state is kept here, so results
 * reach the caller only through onSuccess or onError.
 */
namespace Brambleholt.Accounts;

/// <summary>Groups of players, with what they have scored together. No window shows them yet.</summary>
public sealed class NimbalClubsAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "clubs/v1";
    /// <summary>
    /// Used without Call, which would put BaseUrl in front of it.
    /// </summary>
    private const string EventUrl = "clubs/cce/v1";

    /// <summary>
    /// A new builder at each read, because the Set methods change the builder they are called on: a
    /// shared one would carry fields from one request into the next.
    /// </summary>
    private static StringDictionaryBuilder Nothing => new();

    /// <summary>
    /// A blank name throws at once, before any request, and onError is not called for it. Missing
    /// customData is sent as an empty collection, not as null.
    /// </summary>
    public void CreateClub(string clubName, bool isPublic, int minLevel, StringDictionaryBuilder? customData, Action<ClubResponse>? onSuccess, Action<NimbalErrorResponse>? onError)
    {
        if (string.IsNullOrWhiteSpace(clubName)) throw new ArgumentException("Club name can not be null or empty", nameof(clubName));
        Call(
            "POST", "createClub",
            new StringDictionaryBuilder()
                .SetString("clubName", clubName)
                .SetBool("isPublic", isPublic)
                .SetLong("minLevel", minLevel)
                .SetJson("customClubData", customData?.Build() ?? []),
            onSuccess, onError);
    }

    /// <summary>
    /// The club's name is not among the fields, so it can't be changed here. isPublic and minLevel
    /// go out with every edit, so a caller who only wants to change custom data must still supply
    /// both. Keys to drop are listed apart from the updated data; a null updatedData becomes an
    /// empty collection, while removedKeys is handed on as it is.
    /// </summary>
    public void EditClub(
        string clubId,
        bool isPublic,
        int minLevel,
        StringDictionaryBuilder? updatedData,
        IReadOnlyList<string>? removedKeys,
        Action<ClubResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        Call(
            "PATCH", $"{Escape(clubId)}/editClub",
            new StringDictionaryBuilder()
                .SetBool("isPublic", isPublic)
                .SetLong("minLevel", minLevel)
                .SetJson("updatedCustomClubData", updatedData?.Build() ?? [])
                .SetJson("removedCustomClubDataKeys", removedKeys),
            onSuccess, onError);

    /// <summary>
    /// The flag is written the .NET way, with a capital: club "a b" with scores gives
    /// "a%20b/getClubInfo?includeClubScoreInfo=True".
    /// </summary>
    public void GetClub(string clubId, bool includeScore, Action<ClubResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("GET", $"{Escape(clubId)}/getClubInfo?includeClubScoreInfo={includeScore}", Nothing, onSuccess, onError);

    public void GetUserClub(string userId, bool includeScore, Action<ClubResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("GET", $"getUserClub?userId={Escape(userId)}&includeClubScoreInfo={includeScore}", Nothing, onSuccess, onError);

    /// <summary>
    /// Only amount is always sent. A filter that is null, or a blank searchTerm, is left out of the
    /// form altogether, which differs from false or 0: isPublic null sends no such field, isPublic
    /// false sends the field with false.
    /// </summary>
    public void SearchClubs(
        int amount,
        string? searchTerm,
        bool? isPublic,
        int? minLevel,
        bool? isFull,
        Action<SearchClubResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError)
    {
        var form = new StringDictionaryBuilder().SetLong("resultAmount", amount);
        if (!string.IsNullOrWhiteSpace(searchTerm)) form.SetString("searchTerm", searchTerm);
        if (isPublic is { } open) form.SetBool("isPublic", open);
        if (minLevel is { } level) form.SetLong("minLevel", level);
        if (isFull is { } full) form.SetBool("isFull", full);
        Call("POST", "search", form, onSuccess, onError);
    }

    public void JoinClub(string clubId, Action<ClubResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("POST", $"{Escape(clubId)}/members/joinClub", Nothing, onSuccess, onError);

    /// <summary>
    /// Both ids are path segments and are escaped one by one, so a slash within an id becomes %2F
    /// and doesn't split the path.
    /// </summary>
    public void RemoveUserFromClub(string clubId, string userId, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("DELETE", $"{Escape(clubId)}/members/{Escape(userId)}/removeMember", Nothing, onSuccess, onError);

    public void InviteUser(string clubId, string userId, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("POST", $"{Escape(clubId)}/invites/inviteUser", new StringDictionaryBuilder().SetString("targetUserId", userId), onSuccess, onError);

    public void RemoveInvite(string clubId, string userId, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("DELETE", $"{Escape(clubId)}/invites/{Escape(userId)}/removeInvite", Nothing, onSuccess, onError);

    public void GetUserClubInvites(Action<GetUserClubInvitesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("GET", "getInvitesForUser", Nothing, onSuccess, onError);

    public void GetClubInvites(string clubId, Action<GetClubInvitesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("GET", $"{Escape(clubId)}/invites/getInvitesForClub", Nothing, onSuccess, onError);

    /// <summary>
    /// The new leader goes into the query string, though this is a POST; the form stays empty.
    /// </summary>
    public void TransferLeadership(string clubId, string userId, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("POST", $"{Escape(clubId)}/transferLeadership?targetId={Escape(userId)}", Nothing, onSuccess, onError);

    /// <summary>
    /// Each extra key becomes a query parameter of its own under the same name: "a" and "b c" add
    /// "&amp;extraClubDataKeys=a&amp;extraClubDataKeys=b%20c", and an empty list adds nothing. The
    /// numbers are formatted invariantly so that the player's culture can't alter the address.
    /// </summary>
    public void GetGlobalClubsLeaderboard(
        int page,
        int pageSize,
        IReadOnlyList<string> extraKeys,
        Action<GetClubsLeaderboardResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        Call(
            "GET",
            FormattableString.Invariant($"getGlobalClubLeaderboard?page={page}&pageSize={pageSize}")
                + string.Concat(extraKeys.Select(static key => $"&extraClubDataKeys={Escape(key)}")),
            Nothing, onSuccess, onError);

    public void GetClubScoreInfoWithBoxes(IReadOnlyList<string> profileKeys, Action<GetClubScoreInfoWithBoxesResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("POST", "getClubScoreInfoWithBoxes", Number(new StringDictionaryBuilder(), "extraMemberProfileDataKeys", profileKeys), onSuccess, onError);

    /// <summary>What the player has scored for his club in an event.</summary>
    public void UpdateScoreForUser(
        long eventId, long newTotalScore, Action<NimbalBaseAPIResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{EventUrl}/updateScoreForUser",
            new StringDictionaryBuilder()
                .SetLong("LiveOpsEventId", eventId)
                .SetLong("NewTotalScore", newTotalScore)
                .SetString("GameVersion", OMBGameVersion.Current),
            onSuccess, onError);

    /// <summary>
    /// Names no HTTP method, so the web service's default applies, as in UpdateScoreForUser. The
    /// field names begin with capitals here, unlike those of the club calls.
    /// </summary>
    public void GetScoreForClub(
        long eventId,
        IReadOnlyList<string> profileKeys,
        Action<GetClubCCELeaderboardResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{EventUrl}/getScoreForClub",
            Number(
                new StringDictionaryBuilder().SetString("GameVersion", OMBGameVersion.Current).SetLong("LiveOpsEventId", eventId),
                "OptionalMemberProfilesExtraKeys",
                profileKeys),
            onSuccess, onError);

    /// <summary>
    /// Writes a list as numbered form fields: "k" with the values "x" and "y" becomes k[0]=x and
    /// k[1]=y. An empty list adds no field. The form passed in is itself changed and then returned,
    /// so that the call can stand inside an argument.
    /// </summary>
    private static StringDictionaryBuilder Number(StringDictionaryBuilder form, string name, IReadOnlyList<string> values)
    {
        for (var i = 0; i < values.Count; i++) form.SetString(FormattableString.Invariant($"{name}[{i}]"), values[i]);
        return form;
    }

    /// <summary>
    /// Throws on null, so a missing id fails in the caller before a request is made.
    /// </summary>
    private static string Escape(string text) => Uri.EscapeDataString(text);

    /// <summary>
    /// The path may already carry a query string, so whatever is variable in it must have been
    /// escaped by the caller.
    /// </summary>
    private void Call<T>(string method, string path, StringDictionaryBuilder form, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError) where T : NimbalBaseAPIResponse =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/{path}", form, onSuccess, onError, method);
}
