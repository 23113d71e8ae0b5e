/*
 * Answers calls about clubs, their members and invites, from three tables: club, member and
 * invite. Map ties the addresses to their answers; what is left to a leader passes through Led
 * first, which yields the club's id or refuses. A player is in one club at most, since Create and
 * Join turn away whoever has one, and ClubOf relies on that. Both ways out of a club end in the
 * private Leave, which keeps a club from standing empty or without a leader. Answers that show a
 * club are read afresh by Find after the change.
 */
using System.Data.Common;
using Brambleholt.Server.Calls;
using Brambleholt.Server.Players;

namespace Brambleholt.Server.Clubs;

/// <summary>Groups of players. Only its leader changes a club, invites, sends members away and hands it on.</summary>
internal static class ClubCalls
{
    private const int LargestClub = 50;

    public static void Map(CallMap calls)
    {
        calls.Map("clubs/v1/createClub", Create);
        calls.Map("clubs/v1/{club}/editClub", Edit, "PATCH");
        calls.MapQuestion(
            "clubs/v1/{club}/getClubInfo",
            static call => new ClubResponse
            {
                Club = Find(call, Id(call), WithScore(call))
                    ?? throw new Refusal(NimbalAPIResponseCode.Clubs_GetClub_Error, "There is no such club."),
            },
            "GET");
        calls.MapQuestion("clubs/v1/getUserClub", static call =>
        {
            // Anybody's club can be asked for, not only the caller's. Whoever is in none gets an
            // answer without a club, not a refusal.
            var user = call.Request.Query["userId"].ToString();
            return new ClubResponse { UserClub = ClubOf(call.Work, user) is { } club ? Find(call, club, WithScore(call)) : null };
        }, "GET");
        calls.MapQuestion("clubs/v1/search", Search);
        calls.Map("clubs/v1/{club}/members/joinClub", Join);
        calls.Map("clubs/v1/{club}/members/{user}/removeMember", RemoveMember, "DELETE");
        calls.Map("clubs/v1/{club}/invites/inviteUser", static call =>
        {
            // Led runs first, so who doesn't lead the club is refused before he learns whether the
            // other player exists.
            var (club, user) = (Led(call, NimbalAPIResponseCode.Clubs_InviteUser_Error), call.Text("targetUserId"));
            if (Profiles.Find(call.Work, user) is null) throw new Refusal(NimbalAPIResponseCode.Clubs_InviteUser_Error, "There is nobody of this name.");
            // An invite that clashes with a stored one is skipped, and the leader gets the same
            // answer as for a new one.
            call.Work.Run($"INSERT INTO invite (club, account) VALUES ({club}, {user}) ON CONFLICT DO NOTHING");
            return new NimbalBaseAPIResponse();
        });
        calls.Map("clubs/v1/{club}/invites/{user}/removeInvite", static call =>
        {
            var user = User(call);
            // The invited player may decline for himself; for somebody else's invite the caller
            // must lead the club. Declining needs no check of the club, because only a row with
            // both club and player is deleted.
            var club = user == call.Account ? Id(call) : Led(call, NimbalAPIResponseCode.Clubs_RemoveInvite_Error);
            return call.Work.Run($"DELETE FROM invite WHERE club = {club} AND account = {user}") == 1
                ? new NimbalBaseAPIResponse()
                : throw new Refusal(NimbalAPIResponseCode.Clubs_Invite_NotFound, "Nobody has invited him.");
        }, "DELETE");
        calls.MapQuestion("clubs/v1/getInvitesForUser", static call => new GetUserClubInvitesResponse
        {
            Invites = call.Work.List(
                $"SELECT id, written, custom FROM invite JOIN club ON club.id = invite.club WHERE account = {call.Account} ORDER BY name",
                static row => new NimbalClubInvite(row.GetString(0), row.GetString(1), OwnWords.Read(row.GetString(2)))),
        }, "GET");
        calls.MapQuestion("clubs/v1/{club}/invites/getInvitesForClub", static call =>
        {
            var club = Led(call, NimbalAPIResponseCode.Clubs_GetInvites_Error);
            return new GetClubInvitesResponse { InvitedUserIds = call.Work.List($"SELECT account FROM invite WHERE club = {club}", static row => row.GetString(0)) };
        }, "GET");
        calls.Map("clubs/v1/{club}/transferLeadership", static call =>
        {
            var (club, user) = (Led(call, NimbalAPIResponseCode.Clubs_TransferLeadership_Error), call.Request.Query["targetId"].ToString());
            // The new leader is set before the old one steps down: no row changed means that the
            // target isn't in this club, and the refusal comes while the caller still leads.
            if (call.Work.Run($"UPDATE member SET leads = 1 WHERE club = {club} AND account = {user}") == 0)
                throw new Refusal(NimbalAPIResponseCode.Clubs_TransferLeadership_Error, "He is no member.");
            // A leader who names himself stays leader; without this check he would lose the lead
            // that the line above has just confirmed.
            if (user != call.Account) call.Work.Run($"UPDATE member SET leads = 0 WHERE account = {call.Account}");
            return new NimbalBaseAPIResponse();
        });
        ClubScores.Map(calls);
    }

    public static string? ClubOf(Work work, string account) => work.First($"SELECT club FROM member WHERE account = {account}", static row => row.GetString(0));

    /// <summary>For an account that is about to go.</summary>
    public static void Leave(Work work, string account)
    {
        // The club is looked up here because the account alone is known; without a club there is
        // nothing to do.
        if (ClubOf(work, account) is { } club) Leave(work, club, account);
    }

    private static string Id(Call call) => call.Request.RouteValues["club"]?.ToString() ?? "";

    private static string User(Call call) => call.Request.RouteValues["user"]?.ToString() ?? "";

    /// <summary>
    /// Missing or unreadable counts as no, so the scores are left out rather than the call refused.
    /// </summary>
    private static bool WithScore(Call call) => bool.TryParse(call.Request.Query["includeClubScoreInfo"], out var isWanted) && isWanted;

    /// <summary>The club of the address, if the caller leads it.</summary>
    private static string Led(Call call, NimbalAPIResponseCode refusal)
    {
        // The club comes from the address and the caller from his session, and one row must match
        // both: leading another club doesn't help.
        var club = Id(call);
        return call.Work.Number($"SELECT count(*) FROM member WHERE club = {club} AND account = {call.Account} AND leads = 1") == 1
            ? club
            : throw new Refusal(refusal, "Only its leader may do this.");
    }

    /// <summary>
    /// Null if there is no such club. Members come in the order of joining, with the account
    /// deciding between equal times, the same order in which Leave picks a new leader.
    /// </summary>
    private static NimbalClub? Find(Call call, string id, bool withScore = false)
    {
        var members = call.Work.List(
            $"SELECT account, leads, joined FROM member WHERE club = {id} ORDER BY joined, account",
            static row => new NimbalClubMembership(row.GetString(0), row.GetString(0), 1, row.GetInt64(1) == 1 ? ClubRole.Leader : ClubRole.Member, row.GetInt64(2)));
        return call.Work.First($"SELECT id, written, open, level, custom FROM club WHERE id = {id}", Read) is { } club
            ? club with { Memberships = members, ClubScoreData = withScore ? ClubScores.Find(call, id) : null }
            : null;
    }

    /// <summary>
    /// Reads columns by position: a query that uses this must select id, written, open, level,
    /// custom in this order. The tag is the start of the id, so an id of "3f2a9c…" shows as "3F2A";
    /// a shorter id than four letters would throw.
    /// </summary>
    private static NimbalClub Read(DbDataReader row) => new()
    {
        Id = row.GetString(0),
        Name = row.GetString(1),
        Tag = row.GetString(0)[..4].ToUpperInvariant(),
        IsPublic = row.GetInt64(2) == 1,
        MinLevel = row.GetInt32(3),
        CustomClubData = OwnWords.Read(row.GetString(4)),
    };

    private static ClubResponse Create(Call call)
    {
        // Kept twice: as written for showing, and in small letters for searching, sorting and
        // telling names apart. "Red Foxes" is stored with the name "red foxes".
        var written = call.Name("clubName");
        var (id, name, custom) = (
            Guid.NewGuid().ToString(),
            written.ToLowerInvariant(),
            OwnWords.Write(call.Json<Dictionary<string, string>>("customClubData") ?? [], NimbalAPIResponseCode.Clubs_CreateClub_Error));
        // Name drops letters that can't be seen and trims the rest, so something sent can still
        // end up empty here.
        if (written.Length == 0 || ClubOf(call.Work, call.Account) is not null)
            throw new Refusal(NimbalAPIResponseCode.Clubs_CreateClub_Error, "A club needs a name, and a founder without another one.");
        var (open, level) = (call.Flag("isPublic") == true ? 1 : 0, call.Number("minLevel", 0, 10_000));
        // A clash inserts nothing and changes 0 rows, which is how a taken name is noticed. The
        // founder's membership must wait for this, or he would lead a club that wasn't made.
        if (call.Work.Run(
            $"INSERT INTO club (id, name, written, open, level, custom) VALUES ({id}, {name}, {written}, {open}, {level}, {custom}) ON CONFLICT DO NOTHING") == 0)
            throw new Refusal(NimbalAPIResponseCode.Clubs_CreateClub_ClubNameNotAvailableError, "Another club has this name.");
        call.Work.Run($"INSERT INTO member (account, club, leads, joined) VALUES ({call.Account}, {id}, 1, {call.Seconds})");
        return new ClubResponse { CreatedClub = Find(call, id) };
    }

    private static ClubResponse Edit(Call call)
    {
        var club = Led(call, NimbalAPIResponseCode.Clubs_EditClub_Error);
        // Led has just found the caller among this club's members, which is why the club is taken
        // to exist.
        var values = Find(call, club)!.CustomClubData;
        // New values are merged in first and removals follow, so a key in both lists ends up gone.
        // The limits of OwnWords apply to the result: 19 entries, two new ones and one removed
        // make 20, which still passes.
        foreach (var (key, value) in call.Json<Dictionary<string, string>>("updatedCustomClubData") ?? []) values[key] = value;
        foreach (var key in call.Json<List<string>>("removedCustomClubDataKeys") ?? []) values.Remove(key);
        // Both settings are replaced with each edit: without isPublic the club is closed, and
        // without minLevel the call is refused as unreadable.
        var (open, level) = (call.Flag("isPublic") == true ? 1 : 0, call.Number("minLevel", 0, 10_000));
        var custom = OwnWords.Write(values, NimbalAPIResponseCode.Clubs_EditClub_Error);
        call.Work.Run($"UPDATE club SET open = {open}, level = {level}, custom = {custom} WHERE id = {club}");
        return new ClubResponse { EditedClub = Find(call, club) };
    }

    private static SearchClubResponse Search(Call call)
    {
        // Without a search term the pattern is "%%", which fits any name. Null for open or full
        // means that the caller doesn't mind.
        var (term, open, full) = ($"%{call.Optional("searchTerm")?.Trim().ToLowerInvariant()}%", call.Flag("isPublic"), call.Flag("isFull"));
        // The level is what the searcher can offer: 30 finds clubs that ask for 30 or less, not
        // 31. Left out, it hides none.
        var level = call.Optional("minLevel") is null ? int.MaxValue : call.Number("minLevel", 0, int.MaxValue);
        // A filter that wasn't sent becomes "1 = 1 OR …" and lets all clubs through. With isFull
        // true only clubs of 50 or more members remain, with false only smaller ones. The number
        // of results must be sent and is held between 1 and 100, so 500 gives 100.
        return new SearchClubResponse
        {
            ClubSearchResults = call.Work.List(
                $"""
                SELECT id, written, open, level, custom, (SELECT count(*) FROM member WHERE member.club = id) AS members FROM club
                WHERE name LIKE {term} AND level <= {level} AND ({(open is null ? 1 : 0)} = 1 OR open = {(open == true ? 1 : 0)})
                    AND ({(full is null ? 1 : 0)} = 1 OR {(full == true ? 1 : 0)} = CASE WHEN (SELECT count(*) FROM member WHERE member.club = id) >= {LargestClub} THEN 1 ELSE 0 END)
                ORDER BY members DESC, name LIMIT {call.Number("resultAmount", 1, 100)}
                """,
                static row => new NimbalClubsSearchResult(
                    row.GetString(0),
                    row.GetString(1),
                    row.GetInt64(2) == 1,
                    row.GetInt32(3),
                    OwnWords.Read(row.GetString(4)),
                    row.GetInt32(5))),
        };
    }

    /// <summary>Into an open club anybody may come who is good enough; into others, who was invited.</summary>
    private static ClubResponse Join(Call call)
    {
        var club = Find(call, Id(call));
        // Deleting the invite also tells whether there was one, and uses it up even where the club
        // is open. If the join is refused below, the exception undoes this along with the rest of
        // the call.
        var isInvited = call.Work.Run($"DELETE FROM invite WHERE club = {Id(call)} AND account = {call.Account}") > 0;
        // An invite stands in for openness and level, but not for room or for being without a
        // club. At level 12 an open club asking for 15 refuses a player unless he was invited;
        // with 50 members it refuses him either way.
        if (club is null || ClubOf(call.Work, call.Account) is not null || club.Memberships.Count >= LargestClub
            || !isInvited && (!club.IsPublic || call.Work.Number($"SELECT level FROM account WHERE id = {call.Account}") < club.MinLevel))
            throw new Refusal(NimbalAPIResponseCode.Clubs_JoinClub_Error, "This club can't be joined.");
        call.Work.Run($"INSERT INTO member (account, club, leads, joined) VALUES ({call.Account}, {club.Id}, 0, {call.Seconds})");
        // Read again, because the club found above doesn't have the new member in its list.
        return new ClubResponse { JoinedClub = Find(call, club.Id) };
    }

    private static NimbalBaseAPIResponse RemoveMember(Call call)
    {
        var user = User(call);
        // Anybody may leave by himself; sending somebody else away takes the leader. Leave then
        // checks that the player really is in this club.
        var club = user == call.Account ? Id(call) : Led(call, NimbalAPIResponseCode.Clubs_RemoveMember_Error);
        if (!Leave(call.Work, club, user)) throw new Refusal(NimbalAPIResponseCode.Clubs_RemoveMember_Error, "He is no member.");
        return new NimbalBaseAPIResponse();
    }

    /// <summary>Whoever has been there longest leads a club whose leader has gone; the last one takes it along.</summary>
    private static bool Leave(Work work, string club, string account)
    {
        // The member goes first, so that the counts below see only who remains. False means that
        // he wasn't in this club and nothing was changed.
        if (work.Run($"DELETE FROM member WHERE club = {club} AND account = {account}") == 0) return false;
        // If the leader goes and the others joined at 100 and 200, the one from 100 takes over. If
        // an ordinary member goes, a leader is still counted and nothing more happens.
        if (work.Number($"SELECT count(*) FROM member WHERE club = {club}") == 0) work.Run($"DELETE FROM club WHERE id = {club}");
        else if (work.Number($"SELECT count(*) FROM member WHERE club = {club} AND leads = 1") == 0)
            work.Run($"UPDATE member SET leads = 1 WHERE account = (SELECT account FROM member WHERE club = {club} ORDER BY joined, account LIMIT 1)");
        return true;
    }
}
