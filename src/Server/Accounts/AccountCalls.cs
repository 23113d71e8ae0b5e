/*
 * Serves the calls by which players register, sign in, join a login to another account, and delete
 * their account. A login row holds a name and a password hash and points to an account row;
 * several logins may point to one account. Register makes both rows, SignIn checks the login and
 * begins a session, and Link moves a login to the account whose code was entered. That code comes
 * from MakeLinkCode, and DescribeLinkCode can look at it before it is used. What fails leaves as a
 * Refusal or an UnreadableCall.
 */
using System.Security.Cryptography;
using Brambleholt.Server.Calls;
using Brambleholt.Server.Clubs;

namespace Brambleholt.Server.Accounts;

/// <summary>Registering, signing in, joining a second computer, and leaving for good.</summary>
internal static class AccountCalls
{
    private const int ShortestName = 3;

    private static readonly TimeSpan LinkLasts = TimeSpan.FromMinutes(15);

    /// <summary>
    /// Handlers given to MapOpen don't touch call.Account or call.Login, and those given to
    /// MapQuestion run nothing but SELECTs. A new call should be mapped by the same measure.
    /// </summary>
    public static void Map(CallMap calls)
    {
        calls.MapOpen("users/createUserUsernamePassword", Register);
        calls.MapOpen("auth/authenticateUsernamePassword", SignIn);
        foreach (var platform in (ReadOnlySpan<string>)["authenticateGooglePlay", "authenticateGameCenter", "authenticateSignInWithApple", "reauthenticateSignInWithApple"])
            calls.MapOpen($"auth/{platform}", static _ => throw new Refusal(NimbalAPIResponseCode.LinkingNotSupported, "Platforms' accounts are not offered here."));
        calls.MapQuestion("users/getCurrentMasterUser", static call => new GetMasterUserAccountResponse { MasterAccountData = Read(call.Work, call.Account) });
        calls.Map("users/deleteAccount", static call => Delete(call.Work, call.Account) ? new NimbalBaseAPIResponse() : throw NotFound());
        calls.Map("users/getLinkCode", MakeLinkCode);
        calls.MapQuestion("users/getLinkCodeMetaData", DescribeLinkCode);
        calls.Map("users/linkAccount", Link);
    }

    /// <summary>
    /// Reads the columns by position, so the SELECT and the getters change together. SignIn and
    /// Link use it too, and a missing row ends their call with AccountNotFound.
    /// </summary>
    public static MasterAccountUserData Read(Work work, string account) => work.First(
        $"SELECT id, name, created FROM account WHERE id = {account}",
        static row => new MasterAccountUserData(row.GetString(0), row.GetString(1), row.GetInt64(2))) ?? throw NotFound();

    private static bool Delete(Work work, string account)
    {
        // Comes first, while the account's row is still there.
        ClubCalls.Leave(work, account);
        return work.Run($"DELETE FROM account WHERE id = {account}") == 1;
    }

    private static Refusal NotFound() => new(NimbalAPIResponseCode.AccountNotFound, "There is no such account.");

    private static NimbalBaseAPIResponse Register(Call call)
    {
        var (written, password) = (call.Name("username"), call.Text("password"));
        if (written.Length < ShortestName) throw new UnreadableCall("The name is too short.");
        // The lower-case name is the key, while written keeps what was typed: once Ann is
        // registered, ANN is refused.
        var (name, account, salt) = (written.ToLowerInvariant(), Guid.NewGuid().ToString("N"), Secrets.NewSalt());
        // Others see the name that the player gives himself in the game, never the one he signs in with.
        call.Work.Run(
            $"INSERT INTO account (id, name, level, profile, code, created, seen, administers) VALUES ({account}, {""}, 1, {"{}"}, {Secrets.NewCode()}, {call.Seconds}, {call.Seconds}, 0)");
        // The database decides who gets a name: a taken one inserts no row, and the count of 0
        // becomes AccountExists. A SELECT beforehand would leave a gap for two calls at once.
        var registered = call.Work.Run(
            $"INSERT INTO login (name, written, salt, hash, account) VALUES ({name}, {written}, {salt}, {Secrets.Hash(password, salt)}, {account}) ON CONFLICT DO NOTHING");
        return registered == 1 ? new NimbalBaseAPIResponse() : throw new Refusal(NimbalAPIResponseCode.AccountExists, "Somebody has this name already.");
    }

    /// <summary>
    /// An unknown name and a wrong password end in the same InvalidCredential. FixedTimeEquals
    /// doesn't stop at the first byte that differs, so its duration doesn't tell how much of a hash
    /// matched.
    /// </summary>
    private static UserAuthenticateUsernamePasswordResponse SignIn(Call call)
    {
        var (name, password) = (call.Name("username").ToLowerInvariant(), call.Text("password"));
        var login = call.Work.First(
            $"SELECT written, salt, hash, account FROM login WHERE name = {name}",
            static row => new Login(row.GetString(0), (byte[])row[1], (byte[])row[2], row.GetString(3)));
        // Nobody learns here which names there are.
        if (login is null || !CryptographicOperations.FixedTimeEquals(login.Hash, Secrets.Hash(password, login.Salt)))
            throw new Refusal(NimbalAPIResponseCode.InvalidCredential, "Name and password don't go together.");
        var (token, expires) = Sessions.Begin(call, name, login.Account);
        return new UserAuthenticateUsernamePasswordResponse
        {
            MasterAccountUserId = login.Account,
            SessionToken = token,
            SessionTokenExpirationTimeStamp = expires,
            MasterAccountData = Read(call.Work, login.Account),
            Username = login.Written,
        };
    }

    private static GetAccountLinkCodeResponse MakeLinkCode(Call call)
    {
        var (code, expires) = (Secrets.NewCode(), (call.Now + LinkLasts).ToUnixTimeSeconds());
        // An account has one code at most, since asking again removes the former; outdated codes
        // of other accounts go too. A code made at second 1000 expires at 1900, and FindLink
        // accepts it up to 1899.
        call.Work.Run($"DELETE FROM link WHERE account = {call.Account} OR expires < {call.Seconds}");
        call.Work.Run($"INSERT INTO link (code, account, expires) VALUES ({code}, {call.Account}, {expires})");
        return new GetAccountLinkCodeResponse { LinkCode = new AccountLinkingCode(code, expires) };
    }

    /// <summary>
    /// Shows whose account a code leads to without using it up, so the player can look before
    /// calling Link.
    /// </summary>
    private static GetAccountLinkMetadataResponse DescribeLinkCode(Call call)
    {
        var (code, account) = FindLink(call);
        return new GetAccountLinkMetadataResponse
        {
            LinkCode = code,
            AccountLinkMetadata = call.Work.First(
                $"SELECT name, level FROM account WHERE id = {account}",
                static row => new AccountLinkingMetadata(row.GetString(0), row.GetInt32(1))),
        };
    }

    /// <summary>The caller's name and password lead to the other account from now on.</summary>
    private static UserLinkAccountResponse Link(Call call)
    {
        var (code, account) = FindLink(call);
        if (account == call.Account) throw new Refusal(NimbalAPIResponseCode.LinkingSameAccountBlocked, "This is the account itself.");
        // Deleting the row is what claims the code: if another call has used it since FindLink, no
        // row goes and this call is refused.
        if (call.Work.Run($"DELETE FROM link WHERE code = {code}") == 0) throw UnknownLink();
        // Must come before the count below, which would otherwise still find this login at the old
        // account. With ann alone there the count is 0 and the old account is deleted; with bob
        // beside her it is 1 and the account stays.
        call.Work.Run($"UPDATE login SET account = {account} WHERE name = {call.Login}");
        // Must come before Sessions.Begin, or the new session would be deleted with the old ones.
        call.Work.Run($"DELETE FROM session WHERE login = {call.Login}");
        // An account that nobody can reach any more is of no use to anybody: its game is still on its computer.
        if (call.Work.Number($"SELECT count(*) FROM login WHERE account = {call.Account}") == 0) Delete(call.Work, call.Account);
        var (token, expires) = Sessions.Begin(call, call.Login, account);
        return new UserLinkAccountResponse { SessionToken = token, SessionTokenExpirationTimeStamp = expires, MasterAccountData = Read(call.Work, account) };
    }

    private static (string Code, string Account) FindLink(Call call)
    {
        // Forgives spaces around the code and small letters: " ab12 " is looked up as AB12, so
        // codes have to be stored in capitals.
        var code = call.Text("linkCode").Trim().ToUpperInvariant();
        return call.Work.First($"SELECT account FROM link WHERE code = {code} AND expires > {call.Seconds}", static row => row.GetString(0)) is { } account
            ? (code, account)
            : throw UnknownLink();
    }

    private static Refusal UnknownLink() => new(NimbalAPIResponseCode.LinkCodeInvalidOrExpired, "This code is unknown, used or too old.");

    /// <param name="Written">As he typed it when he registered.</param>
    private sealed record Login(string Written, byte[] Salt, byte[] Hash, string Account);
}
