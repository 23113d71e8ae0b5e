/*
 * Signing in leaves a random token with the caller and its hash in the session table, so a later
 * lookup hashes the Bearer header and compares. CallMap runs Find twice for a signed-in call:
 * before the body is read, and again in the work that answers it.
 */
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Accounts;

/// <summary>Who has signed in. The database knows sessions only by their hashes: who steals it can't use them.</summary>
internal static class Sessions
{
    private const string Scheme = "Bearer ";

    private static readonly TimeSpan Length = TimeSpan.FromDays(30);

    /// <summary>Enough to know who comes back now and then.</summary>
    private static readonly TimeSpan SeenEvery = TimeSpan.FromMinutes(10);

    public static (string Token, long Expires) Begin(Call call, string login, string account)
    {
        var (token, expires) = (Secrets.NewToken(), (call.Now + Length).ToUnixTimeSeconds());
        // Sessions that have run out are cleared away here, when somebody signs in; until then
        // Find skips them by their expiry.
        call.Work.Run($"DELETE FROM session WHERE expires < {call.Seconds}");
        call.Work.Run($"INSERT INTO session (hash, login, account, expires) VALUES ({Secrets.Hash(token)}, {login}, {account}, {expires})");
        return (token, expires);
    }

    public static (string Account, string Login) Find(Work work, HttpRequest request, DateTimeOffset now)
    {
        var header = request.Headers.Authorization.ToString();
        var (seconds, hash) = (now.ToUnixTimeSeconds(), header.StartsWith(Scheme, StringComparison.Ordinal) ? Secrets.Hash(header[Scheme.Length..]) : "");
        var found = work.First(
            $"SELECT session.account, session.login, account.seen FROM session JOIN account ON account.id = session.account WHERE hash = {hash} AND expires > {seconds}",
            static row => new Session(row.GetString(0), row.GetString(1), row.GetInt64(2)))
            ?? throw new Refusal(NimbalAPIResponseCode.Unauthorized, "This session is unknown or over.");
        // Work for a question writes nothing, so its calls leave the time as it was. Otherwise, an
        // account last seen at 1000 stays so at 1600 and is updated at 1601.
        if (!work.IsQuestion && seconds - found.LastSeen > SeenEvery.TotalSeconds) work.Run($"UPDATE account SET seen = {seconds} WHERE id = {found.Account}");
        return (found.Account, found.Login);
    }

    private sealed record Session(string Account, string Login, long LastSeen);
}
