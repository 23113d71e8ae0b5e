/*
 * A profile is put together from the account row, its stored custom values, and numbers worked out
 * on reading from visits and the park. Update writes the custom values but strips the keys in
 * OwnKeys, and Read fills these in again, so a client can't set them. Find is the one way to a
 * profile, also for clubs, friends and visits, which use its null to tell that an account doesn't
 * exist.
 */
using System.Data.Common;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Players;

/// <summary>What players show of themselves. How many hearts and visitors they have is counted here, whatever anybody says.</summary>
internal static class Profiles
{
    public const string LikeAmountKey = "LikeAmount";
    public const string UniqueVisitsKey = "UniqueVisits";
    public const string DataVersionKey = "Visiting_DataVersion";

    private const int MostUsers = 300;

    /// <summary>
    /// A key whose value the server works out must be listed here, or Update would store what a
    /// client sends for it.
    /// </summary>
    private static readonly string[] OwnKeys = [LikeAmountKey, UniqueVisitsKey, DataVersionKey];

    public static void Map(CallMap calls)
    {
        calls.Map("gameprofile/v1/updateProfileData", Update);
        calls.MapQuestion("gameprofile/v1/getProfileData", static call => new GetGameProfileDataResponse
        {
            GameProfile = Find(call.Work, call.Text("userId"), call.Json<List<string>>("customDataKeysJSON")) ?? throw NotFound(),
        });
        calls.MapQuestion("gameprofile/v1/getProfileDataForUsers", static call =>
        {
            var (users, keys) = (call.Json<List<string>>("userIdsJSON") ?? [], call.Json<List<string>>("customDataKeysJSON"));
            // Counted before repeated ids are dropped, so 301 copies of one id are refused.
            // Unknown players are left out of the reply without an error.
            if (users.Count > MostUsers) throw new Refusal(NimbalAPIResponseCode.GameProfile_GetProfilesError, "So many can't be asked for at once.");
            return new GetGameProfileDataForUsersResponse { GameProfiles = [.. users.Distinct().Select(user => Find(call.Work, user, keys)).OfType<NimbalGameProfile>()] };
        });
    }

    /// <param name="keys">Which of his values are wanted; null or none for all of them.</param>
    public static NimbalGameProfile? Find(Work work, string account, IReadOnlyCollection<string>? keys = null) => work.First(
        $"""
        SELECT id, name, level, profile,
            (SELECT count(*) FROM visit WHERE host = id AND liked = 1), (SELECT count(*) FROM visit WHERE host = id AND visit.seen = 1),
            (SELECT format FROM park WHERE park.account = id)
        FROM account WHERE id = {account}
        """,
        row => Read(row, keys));

    public static Refusal NotFound() => new(NimbalAPIResponseCode.GameProfileNotFound, "There is nobody of this name.");

    private static NimbalGameProfile Read(DbDataReader row, IReadOnlyCollection<string>? keys)
    {
        var values = OwnWords.Read(row.GetString(3));
        (values[LikeAmountKey], values[UniqueVisitsKey]) = (FormattableString.Invariant($"{row.GetInt64(4)}"), FormattableString.Invariant($"{row.GetInt64(5)}"));
        // Null means that the player has no park, and then this key isn't set from one.
        if (!row.IsDBNull(6)) values[DataVersionKey] = FormattableString.Invariant($"{row.GetInt64(6)}");
        // Filtering comes last, so that the counted values too are given only if asked for,
        // whenever keys are named.
        if (keys is { Count: > 0 }) values = values.Where(value => keys.Contains(value.Key)).ToDictionary();
        return new NimbalGameProfile { UserId = row.GetString(0), DisplayName = row.GetString(1), PlayerLevel = row.GetInt32(2), CustomProfileData = values };
    }

    private static NimbalBaseAPIResponse Update(Call call)
    {
        // Changes are merged into what is stored: keys that the call doesn't mention keep their
        // values.
        var values = OwnWords.Read(call.Work.First($"SELECT profile FROM account WHERE id = {call.Account}", static row => row.GetString(0)));
        foreach (var (key, value) in call.Json<Dictionary<string, string>>("customDataJSON") ?? []) values[key] = value;
        // Removal follows setting, so a key that is both set and removed in one call ends up
        // removed. OwnKeys go the same way.
        foreach (var key in (call.Json<List<string>>("removeKeysJSON") ?? []).Concat(OwnKeys)) values.Remove(key);
        var (name, level) = (call.Name("displayName"), call.Number("playerLevel", 1, 10_000));
        var profile = OwnWords.Write(values, NimbalAPIResponseCode.GameProfile_UpdateProfileError);
        call.Work.Run($"UPDATE account SET name = {name}, level = {level}, profile = {profile} WHERE id = {call.Account}");
        return new NimbalBaseAPIResponse();
    }
}
