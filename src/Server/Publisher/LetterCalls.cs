/*
 * Stores feedback and requests for letters as rows, each from a form that Forms.Answer has read.
 * Asking for letters may also earn a gift, which goes through NewsCalls.Give and waits until the
 * player's game asks for news.
 */
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Publisher;

/// <summary>Notes what players write to whoever runs the server, and who wants to have letters from him. It sends none itself.</summary>
internal static class LetterCalls
{
    public static void Map(WebApplication app, Database database, TimeProvider time, string? news)
    {
        app.MapPost("/feedback", context => Forms.Answer(context, database, time, static call =>
        {
            call.Work.Run(
                $"INSERT INTO feedback (player, version, text, received) VALUES ({call.Text("entry.1767186457")}, {call.Text("entry.1023641503")}, {call.Text("entry.535513206", 4000)}, {call.Seconds})");
            return "SUCCESS";
        }));
        app.MapPost("/newsletter", context => Forms.Answer(context, database, time, call =>
        {
            var email = call.Text("email").Trim();
            if (email.IndexOf('@') is var at && (at < 1 || at == email.Length - 1)) return "Invalid email address";
            call.Work.Run($"INSERT INTO newsletter (email, name, received) VALUES ({email}, {call.Optional("name") ?? ""}, {call.Seconds}) ON CONFLICT DO NOTHING");
            // The id is the same for each address, so a player who signs up with several gets the
            // gift once.
            if (call.Optional("player") is { Length: > 0 } player && News.Read(news).LetterGift is { } gift) NewsCalls.Give(call, player, "newsletter", gift);
            return "SUCCESS";
        }));
    }
}
