using Brambleholt.Server.Accounts;
using Microsoft.AspNetCore.Mvc;

namespace Brambleholt.Server.Calls;

/// <summary>Which call is answered by whom. Each runs in one piece of work: what is refused has changed nothing.</summary>
internal sealed class CallMap(WebApplication app, Database database, TimeProvider time, string prefix)
{
    private const int Teapot = 418;

    /// <summary>From who hasn't signed in: a name and a password.</summary>
    private const int LargestFromStrangers = 8 << 10;

    /// <summary>For callers who have no session yet; they show that they know the game.</summary>
    public void MapOpen(string path, Func<Call, object> answer) => app.MapPost($"{prefix}/{path}", context => Answer(context, work =>
        context.Request.Headers["AuthAPIKey"] == GameAddress.GameAPIKey
            ? (Account: "", Login: "")
            : throw new Refusal(NimbalAPIResponseCode.Unauthorized, "Who is calling?"),
        answer)).WithMetadata(new RequestSizeLimitAttribute(LargestFromStrangers));

    /// <param name="method">How it is sent.</param>
    /// <param name="largestBody">For what is longer than people write.</param>
    public void Map(string path, Func<Call, object> answer, string method = "POST", int? largestBody = null)
    {
        var mapped = MapSignedIn(path, answer, method, isQuestion: false);
        if (largestBody is { } most) mapped.WithMetadata(new RequestSizeLimitAttribute(most));
    }

    /// <summary>For what changes nothing.</summary>
    public void MapQuestion(string path, Func<Call, object> answer, string method = "POST") => MapSignedIn(path, answer, method, isQuestion: true);

    private IEndpointConventionBuilder MapSignedIn(string path, Func<Call, object> answer, string method, bool isQuestion) => app.MapMethods(
        $"{prefix}/{path}", [method], context => Answer(context, work => Sessions.Find(work, context.Request, time.GetUtcNow()), answer, isQuestion));

    private async Task Answer(HttpContext context, Func<Work, (string Account, string Login)> findCaller, Func<Call, object> answer, bool isQuestion = false)
    {
        var (status, reply) = (StatusCodes.Status200OK, (object)new NimbalBaseAPIResponse());
        try
        {
            // Nobody is listened to before it is known who he is.
            database.Do(findCaller, isQuestion: true);
            var form = context.Request.HasFormContentType ? await context.Request.ReadFormAsync(context.RequestAborted).ConfigureAwait(false) : FormCollection.Empty;
            reply = database.Do(
                work =>
                {
                    var (account, login) = findCaller(work);
                    return answer(new Call(context.Request, form, work, time.GetUtcNow()) { Account = account, Login = login });
                },
                isQuestion);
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
