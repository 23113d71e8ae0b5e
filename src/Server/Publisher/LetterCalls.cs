using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Publisher;

/// <summary>Notes what players write to whoever runs the server, and who wants to have letters from him. It sends none itself.</summary>
internal static class LetterCalls
{
    public static void Map(WebApplication app, Database database, TimeProvider time)
    {
        app.MapPost("/feedback", (HttpRequest request) => Keep(request, database, time, static call =>
        {
            call.Work.Run($"INSERT INTO feedback (player, version, text, received) VALUES ({call.Text("entry.1767186457")}, {call.Text("entry.1023641503")}, {call.Text("entry.535513206", 4000)}, {call.Seconds})");
            return "SUCCESS";
        }));
        app.MapPost("/newsletter", (HttpRequest request) => Keep(request, database, time, static call =>
        {
            var email = call.Text("email").Trim();
            if (email.IndexOf('@') is var at && (at < 1 || at == email.Length - 1)) return "Invalid email address";
            call.Work.Run($"INSERT INTO newsletter (email, name, received) VALUES ({email}, {call.Optional("name") ?? ""}, {call.Seconds}) ON CONFLICT DO NOTHING");
            return "SUCCESS";
        }));
    }

    private static async Task<IResult> Keep(HttpRequest request, Database database, TimeProvider time, Func<Call, string> keep)
    {
        if (!request.HasFormContentType) return Results.BadRequest();
        try
        {
            var form = await request.ReadFormAsync(request.HttpContext.RequestAborted).ConfigureAwait(false);
            using var work = database.Begin();
            var reply = keep(new Call(request, form, work, time.GetUtcNow()));
            work.Commit();
            return Results.Text(reply);
        }
        catch (Exception exception) when (exception is UnreadableCall or InvalidDataException)
        {
            return Results.BadRequest();
        }
    }
}
