using System.Globalization;

namespace Brambleholt.Accounts;

/// <summary>
/// Asks the accounts' server. Each call has one answer, good or bad, on the main thread; nothing is tried again by itself.
/// </summary>
public sealed class NimbalWebservice(NimbalCredentialManager credentials, RoutineRunner routineRunner, Func<string?> getAddress)
{
    private const int BadRequest = 400;
    private const int Refused = 418;
    private const int Busy = 503;

    private static readonly TimeSpan TimeOut = TimeSpan.FromSeconds(15);

    /// <summary>How much later it is at the server than in the game: a computer whose clock is wrong can play with others, too.</summary>
    public TimeSpan ServerOffset { get; private set; }

    /// <summary>The program ends: what is sent now is on its own.</summary>
    public bool IsLeaving { get; set; }

    public DateTime ToGameTime(long serverSeconds) => ServerDates.FromSeconds(serverSeconds) - ServerOffset;

    /// <summary>For who is signed in; nobody else reaches the server with it.</summary>
    public void MakeAuthenticatedAPICall<T>(string endPoint, StringDictionaryBuilder form, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError, string method = "POST")
        where T : NimbalBaseAPIResponse
    {
        if (credentials.AuthenticationToken is { IsValid: true } token) Send(method, endPoint, form, new("Authorization", $"Bearer {token.Token}"), onSuccess, onError);
        else onError?.Invoke(new NimbalErrorResponse(NimbalAPIResponseCode.Unauthorized, "Nobody is signed in."));
    }

    public void MakeUnauthenticatedAPICall<T>(string endPoint, StringDictionaryBuilder form, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError)
        where T : NimbalBaseAPIResponse => Send("POST", endPoint, form, new("AuthAPIKey", GameAddress.GameAPIKey), onSuccess, onError);

    private void Send<T>(
        string method, string endPoint, StringDictionaryBuilder form, KeyValuePair<string, string> header, Action<T>? onSuccess, Action<NimbalErrorResponse>? onError)
        where T : NimbalBaseAPIResponse
    {
        if (getAddress() is not { } address)
        {
            onError?.Invoke(new NimbalErrorResponse(NimbalAPIResponseCode.Unknown, "There is no server."));
            return;
        }

        var call = new WebCall(method, $"{address}/api/{GameAddress.GameID}/{endPoint}")
        {
            Headers = [header],
            Form = method == "GET" ? null : [.. form.Build()],
            TimeOut = TimeOut,
        };
        if (IsLeaving)
        {
            LastCalls.Send(call);
            return;
        }

        routineRunner.SendWebRequest(call, request =>
        {
            ReadClock(request);
            var (reply, error) = Read<T>(request);
            if (reply is not null) onSuccess?.Invoke(reply);
            else onError?.Invoke(error!);
        });
    }

    private void ReadClock(WebRequest request)
    {
        if (request.ResponseHeaders.TryGetValue("Date", out var text)
            && DateTime.TryParseExact(text, "r", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)
            && DeviceDates.IsSensible(date))
            ServerOffset = date - AntiCheatDateTime.UtcNow;
    }

    /// <summary>The server's own no comes first: the transport takes it for a mere failure. An answer without anything in it is none.</summary>
    private static (T? Reply, NimbalErrorResponse? Error) Read<T>(WebRequest request) where T : NimbalBaseAPIResponse
    {
        try
        {
            if (request.ResponseCode is Refused or BadRequest or Busy && OnlineJson.Read<NimbalErrorResponse>(request.Text) is { } refusal) return (null, refusal);
            if (request.Result == WebResult.Success && OnlineJson.Read<T>(request.Text) is { } reply) return (reply, null);
        }
        catch (FormatException exception)
        {
            return (null, Fail(NimbalAPIResponseCode.Unknown, exception.Message));
        }

        return (null, Fail(request.Error == "Request timeout" ? NimbalAPIResponseCode.TimedOut : NimbalAPIResponseCode.Unknown, request.Error ?? "The reply is empty."));

        NimbalErrorResponse Fail(NimbalAPIResponseCode code, string message) => new(code, $"[{request.ResponseCode} {request.Result}] {message}");
    }
}
