using Brambleholt.Server.Accounts;

namespace Brambleholt.Server.Calls;

/// <summary>Which call is answered by whom. Each runs in one piece of work: what is refused has changed nothing.</summary>
internal sealed class CallMap(WebApplication app, Database database, TimeProvider time, string prefix)
{
    private const int Teapot = 418;

    /// <summary>For callers who have no session yet; they show that they know the game.</summary>
    public void MapOpen(string path, Func<Call, object> answer) => app.MapPost($"{prefix}/{path}", context => Answer(context, work =>
        context.Request.Headers["AuthAPIKey"] == GameAddress.GameAPIKey
            ? (Account: "", Login: "")
            : throw new Refusal(NimbalAPIResponseCode.Unauthorized, "Who is calling?"),
        answer));

    public void Map(string path, Func<Call, object> answer, string method = "POST") =>
        app.MapMethods($"{prefix}/{path}", [method], context => Answer(context, work => Sessions.Find(work, context.Request, time.GetUtcNow()), answer));

    private async Task Answer(HttpContext context, Func<Work, (string Account, string Login)> findCaller, Func<Call, object> answer)
    {
        var (status, reply) = (StatusCodes.Status200OK, (object)new NimbalBaseAPIResponse());
        try
        {
            var form = context.Request.HasFormContentType ? await context.Request.ReadFormAsync(context.RequestAborted).ConfigureAwait(false) : FormCollection.Empty;
            using var work = database.Begin();
            var (account, login) = findCaller(work);
            reply = answer(new Call(context.Request, form, work, time.GetUtcNow()) { Account = account, Login = login });
            work.Commit();
        }
        catch (Refusal refusal)
        {
            (status, reply) = (Teapot, new NimbalErrorResponse(refusal.Code, refusal.Message));
        }
        catch (Exception exception) when (exception is UnreadableCall or InvalidDataException or BadHttpRequestException)
        {
            (status, reply) = (StatusCodes.Status400BadRequest, new NimbalErrorResponse(NimbalAPIResponseCode.BadRequest, exception.Message));
        }

        context.Response.StatusCode = status;
        await context.Response.WriteAsJsonAsync(reply, reply.GetType(), OnlineJson.Options, context.RequestAborted).ConfigureAwait(false);
    }
}
