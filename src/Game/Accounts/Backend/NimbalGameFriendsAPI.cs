/*
 * Sends the player's friend requests, friend list queries and gifts to the server, each as a form
 * with a few named fields. All methods go through Call, which adds the common address and leaves
 * the HTTP method to the web service's default. Nothing is remembered between calls: a list
 * fetched earlier is not updated when a request is accepted or a friend deleted, so the caller has
 * to do that from the replies.
 */
namespace Brambleholt.Accounts;

/// <summary>Friends, requests and gifts.</summary>
public sealed class NimbalGameFriendsAPI(NimbalWebservice webservice)
{
    public void SendFriendRequestToInviteCode(string inviteCode, Action<GameFriendResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("sendFriendRequestToInviteCode", new StringDictionaryBuilder().SetString("inviteCode", inviteCode), onSuccess, onError);

    /// <summary>
    /// The other player's id travels under different field names: toUserId here and for gifts,
    /// targetUserId when accepting, friendUserId when declining, cancelling or deleting. Take care
    /// when copying one method to make another.
    /// </summary>
    public void SendFriendRequestToUserId(string userId, Action<GameFriendResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("sendFriendRequestToUserId", new StringDictionaryBuilder().SetString("toUserId", userId), onSuccess, onError);

    public void AcceptFriendRequest(string userId, Action<GameFriendResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("acceptFriendRequest", new StringDictionaryBuilder().SetString("targetUserId", userId), onSuccess, onError);

    /// <summary>
    /// Declining and cancelling share the field and the reply type; only the endpoint tells them
    /// apart.
    /// </summary>
    public void DeclineFriendRequest(string userId, Action<GameFriendRequestEndedResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("declineFriendRequest", new StringDictionaryBuilder().SetString("friendUserId", userId), onSuccess, onError);

    public void CancelFriendRequest(string userId, Action<GameFriendRequestEndedResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("cancelFriendRequest", new StringDictionaryBuilder().SetString("friendUserId", userId), onSuccess, onError);

    public void DeleteFriend(string userId, Action<DeleteGameFriendResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("deleteFriend", new StringDictionaryBuilder().SetString("friendUserId", userId), onSuccess, onError);

    public void GetFriendsList(Action<GetGameFriendsListResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("getFriendsList", new StringDictionaryBuilder(), onSuccess, onError);

    public void GetFriendInviteCode(Action<GetGameFriendsInviteCodeResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("getInviteCode", new StringDictionaryBuilder(), onSuccess, onError);

    public void GetFriendSuggestions(int amount, Action<GetGameFriendsSuggestionResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("getFriendSuggestions", new StringDictionaryBuilder().SetLong("amount", amount), onSuccess, onError);

    /// <summary>
    /// The upper bound is sent unchanged under the plain name maxLevel, so leaving it out of the
    /// range is up to the caller's numbers: for levels 10 to 19 he passes 10 and 20.
    /// </summary>
    public void GetFriendSuggestionsWithLevelRange(
        int amount, int minLevel, int exclusiveMaxLevel, Action<GetGameFriendsSuggestionResponse>? onSuccess, Action<NimbalErrorResponse>? onError) => Call(
        "getFriendSuggestionsWithLevelRange",
        new StringDictionaryBuilder().SetLong("amount", amount).SetLong("minLevel", minLevel).SetLong("maxLevel", exclusiveMaxLevel),
        onSuccess,
        onError);

    /// <summary>
    /// The lifetime is a duration in seconds, not a moment: one day is 86400.
    /// </summary>
    public void SendGiftToUserId(
        string userId,
        string giftType,
        long expireDurationSeconds,
        Action<SendGiftToUserIdRequestResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) => Call(
        "sendGiftToUserId",
        new StringDictionaryBuilder().SetString("toUserId", userId).SetString("giftType", giftType).SetLong("expireDurationSeconds", expireDurationSeconds),
        onSuccess,
        onError);

    public void RedeemGift(string giftId, Action<RedeemGiftRequestResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("redeemGift", new StringDictionaryBuilder().SetString("giftId", giftId), onSuccess, onError);

    /// <summary>
    /// The whole list goes out as one JSON field in one request, and one reply answers for all the
    /// gifts.
    /// </summary>
    public void RedeemGifts(IReadOnlyList<string> giftIds, Action<RedeemGiftsRequestResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        Call("redeemGifts", new StringDictionaryBuilder().SetJson("giftIdsJSON", giftIds), onSuccess, onError);

    /// <summary>
    /// The name is put into the address without escaping, which suits the fixed names used above;
    /// player input belongs in the form.
    /// </summary>
    private void Call<T>(string name, StringDictionaryBuilder form, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError) where T : NimbalBaseAPIResponse =>
        webservice.MakeAuthenticatedAPICall($"gamefriends/v1/{name}", form, onSuccess, onError);
}
