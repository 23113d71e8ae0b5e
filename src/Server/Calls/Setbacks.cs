namespace Brambleholt.Server.Calls;

/// <summary>What can go wrong with any call, and is nobody's mistake here: the caller gets a proper answer, and the log a line at most.</summary>
internal static class Setbacks
{
    public static async Task Answer(HttpContext context, RequestDelegate next, ILogger log)
    {
        try
        {
            await next(context).ConfigureAwait(false);
        }
        catch (BusyDatabase busy)
        {
            log.LogWarning("The database is busy: {Cause}", busy.Message);
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            await context.Response.WriteAsJsonAsync(
                new NimbalErrorResponse(NimbalAPIResponseCode.TimedOut, "The server is busy: try again later."), OnlineJson.Options, context.RequestAborted).ConfigureAwait(false);
        }
        catch (BadHttpRequestException tooLongOrTooSlow)
        {
            if (!context.Response.HasStarted) context.Response.StatusCode = tooLongOrTooSlow.StatusCode;
        }
        catch (OperationCanceledException) when (context.RequestAborted.IsCancellationRequested)
        {
            // The caller has gone.
        }
    }
}
