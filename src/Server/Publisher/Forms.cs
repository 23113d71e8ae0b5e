/*
 * Reads a posted form, lets the given function make the reply within one piece of database work,
 * and sends it once that work has returned.
 */
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Publisher;

/// <summary>Answers forms that anybody may send.</summary>
internal static class Forms
{
    public static async Task Answer(HttpContext context, Database database, TimeProvider time, Func<Call, string> answer)
    {
        var request = context.Request;
        try
        {
            // Thrown to reach the catch below: a request without a form gets an empty 400, like
            // one whose fields can't be read.
            if (!request.HasFormContentType) throw new InvalidDataException("There is no form.");
            var form = await request.ReadFormAsync(context.RequestAborted).ConfigureAwait(false);
            var reply = database.Do(work => answer(new Call(request, form, work, time.GetUtcNow())));
            await context.Response.WriteAsync(reply, context.RequestAborted).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is UnreadableCall or InvalidDataException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
    }
}
