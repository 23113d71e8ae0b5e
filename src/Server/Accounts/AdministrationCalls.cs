/*
 * Lets administrators grant or withdraw their right and look up accounts by id, sign-in name or
 * shown name. The calls set up in Map go through CheckRight before they read or change an account.
 * Appoint and Describe take a Work instead of a Call and check no right, so their callers answer
 * for who may use them.
 */
using System.Data.Common;
using System.Globalization;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Accounts;

/// <summary>For those who run the server. The first of them is named when it is started.</summary>
internal static class AdministrationCalls
{
    public static void Map(CallMap calls)
    {
        calls.Map("admin/users/setUserAdmin", static call => SetAdministers(call, 1));
        calls.Map("admin/users/revokeUserAdmin", static call => SetAdministers(call, 0));
        // One loop maps two calls for each way of searching: by completes the path, while field
        // names the text to read from the call and picks the query in Find.
        foreach (var (by, field) in (ReadOnlySpan<(string, string)>)[("Id", "userId"), ("Username", "username"), ("DisplayName", "displayName")])
        {
            calls.MapQuestion($"admin/users/getUserMetadataBy{by}", call => new GetMasterAccountMetadataResponse { MasterAccountMetadata = Find(call, field) });
            calls.MapQuestion($"admin/users/getAllMasterAccountMetadatasBy{by}", call => new GetMasterAccountsMetadataResponse { RequestedMasterAccountMetadata = Find(call, field) });
        }
    }

    /// <param name="name">With which he signs in.</param>
    public static bool Appoint(Work work, string name) =>
        work.Run($"UPDATE account SET administers = 1 WHERE id = (SELECT account FROM login WHERE name = {name.ToLowerInvariant()})") == 1;

    /// <summary>Several computers may share an account, each with a name of its own.</summary>
    public static string Describe(Work work, string name)
    {
        var login = name.ToLowerInvariant();
        // Both queries go through the login to its account: if ann and bob share one, asking for
        // either lists "ann, bob". For an unknown name the list is empty, First finds no row, and
        // the sentence at the end is returned.
        var names = work.List($"SELECT written FROM login WHERE account = (SELECT account FROM login WHERE login.name = {login}) ORDER BY written", static row => row.GetString(0));
        return work.First(
            $"SELECT id, name, level, created, seen FROM account WHERE id = (SELECT account FROM login WHERE login.name = {login})",
            row => string.Create(CultureInfo.InvariantCulture, $"""
                account      {row.GetString(0)}
                shown name   {row.GetString(1)}
                level        {row.GetInt64(2)}
                since        {Day(row.GetInt64(3)):d}, last seen {Day(row.GetInt64(4)):d}
                signs in as  {string.Join(", ", names)}
                """)) ?? $"Nobody signs in as {name}.";

        // Counts in UTC. 86400 shows as 01/02/1970, month first, because Describe formats with the
        // invariant culture.
        static DateTime Day(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
    }

    private static NimbalBaseAPIResponse SetAdministers(Call call, int administers)
    {
        // Has to precede the update. After it, a count of 0 means that no account has this id.
        CheckRight(call);
        return call.Work.Run($"UPDATE account SET administers = {administers} WHERE id = {call.Text("userId")}") == 1 ? new NimbalBaseAPIResponse() : throw NotFound();
    }

    private static MasterAccountMetadata Find(Call call, string field)
    {
        CheckRight(call);
        var wanted = call.Text(field);
        // Sign-in names are stored in lower case, so the wanted one is lowered too. Shown names
        // are compared as written and may repeat; then the oldest account is the answer.
        return (field switch
        {
            "userId" => call.Work.First($"SELECT id, name, created, administers FROM account WHERE id = {wanted}", Read),
            "username" => call.Work.First(
                $"SELECT id, name, created, administers FROM account WHERE id = (SELECT account FROM login WHERE login.name = {wanted.ToLowerInvariant()})",
                Read),
            _ => call.Work.First($"SELECT id, name, created, administers FROM account WHERE name = {wanted} ORDER BY created", Read),
        }) ?? throw NotFound();
    }

    /// <summary>
    /// Serves all three queries in Find, which must therefore select id, name, created and
    /// administers in this order.
    /// </summary>
    private static MasterAccountMetadata Read(DbDataReader row) => new()
    {
        UserId = row.GetString(0),
        DisplayName = row.GetString(1),
        CreationTimeStamp = row.GetInt64(2),
        IsAdmin = row.GetInt64(3) == 1,
        HasUsernamePasswordAuth = true,
    };

    private static void CheckRight(Call call)
    {
        // Asked of the database on each call, so a withdrawn right is gone at the next call,
        // without the session having to end.
        if (call.Work.Number($"SELECT administers FROM account WHERE id = {call.Account}") != 1)
            throw new Refusal(NimbalAPIResponseCode.Unauthorized, "Only administrators may ask this.");
    }

    private static Refusal NotFound() => new(NimbalAPIResponseCode.AccountNotFound, "There is no such account.");
}
