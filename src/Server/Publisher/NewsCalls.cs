/*
 * Serves the news as text and keeps presents for single players in the database. Give stores a
 * present under the hash of the player's id, and each answer to /news repeats it until the game
 * names its id in "kept". The row then stays, marked, so that a second Give of the same id changes
 * nothing and returns false.
 */
using Brambleholt.Server.Accounts;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Publisher;

/// <summary>Tells players the news, and keeps what is meant for one of them alone until his game has it.</summary>
internal static class NewsCalls
{
    /// <summary>By which a game knows that somebody waits for word of it.</summary>
    private const string OwnPrefix = "own-";

    public static void Map(WebApplication app, Database database, TimeProvider time, string? file)
    {
        app.MapGet("/news", (string? player, string? kept) => Write(News.Read(file), database, player ?? "", kept ?? ""));
        // Codes stand in the news file, so without one there is no such route.
        if (file is not null) app.MapPost("/code", context => Forms.Answer(context, database, time, call =>
        {
            var code = call.Text("code").Trim();
            if (News.Read(file).FindCode(code) is not { } content) return "UNKNOWN";
            // Codes are found whatever their case, so the id is put in capitals: "badger" and
            // "BADGER" are one present.
            return Give(call, call.Text("player"), $"code-{code.ToUpperInvariant()}", content) ? "SUCCESS" : "USED";
        }));
        app.MapPost("/forget", context => Forms.Answer(context, database, time, static call =>
        {
            Forget(call.Work, call.Text("player"));
            return "SUCCESS";
        }));
    }

    /// <returns>False for what he has had already.</returns>
    public static bool Give(Call call, string player, string id, string content) => call.Work.Run(
        $"INSERT INTO present (player, id, content, since, kept) VALUES ({Secrets.Hash(player)}, {OwnPrefix + id}, {content}, {call.Seconds}, 0) ON CONFLICT DO NOTHING") == 1;

    /// <summary>Whatever is known of somebody beside his account.</summary>
    public static void Forget(Work work, string player)
    {
        // Feedback is looked for under the whole id and under the support number, the part before
        // the first dash: "1a2b-3c" gives "1A2B".
        var support = player[..Math.Max(0, player.IndexOf('-'))].ToUpperInvariant();
        work.Run($"DELETE FROM present WHERE player = {Secrets.Hash(player)}");
        work.Run($"DELETE FROM feedback WHERE player = {support} OR player = {player}");
        StatisticsCalls.Forget(work, player);
    }

    private static string Write(News news, Database database, string player, string kept)
    {
        if (player.Length == 0) return string.Join('\n', news.WriteFor(player));
        var (hash, ids) = (Secrets.Hash(player), kept.Split(',', StringSplitOptions.RemoveEmptyEntries));
        // This is a question only when no ids came along, as otherwise rows are marked too.
        var own = database.Do(
            work =>
            {
                // Marked before the list is read, so that what the game has confirmed is missing
                // from this very answer. The ids are as it was sent them, such as
                // "own-code-BADGER".
                foreach (var id in ids) work.Run($"UPDATE present SET kept = 1 WHERE player = {hash} AND id = {id}");
                return work.List(
                    $"SELECT id, content FROM present WHERE player = {hash} AND kept = 0 ORDER BY since, id",
                    static row => $"gift.{row.GetString(0)} = {row.GetString(1)}");
            },
            isQuestion: ids.Length == 0);
        return string.Join('\n', own.Concat(news.WriteFor(player)));
    }
}
