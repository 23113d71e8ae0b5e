/*
 * Sends a WebCall through one shared HttpClient and hands the outcome to a callback. Send builds
 * the message, waits for the headers, lets ReadBody collect the bytes and report progress, and
 * then turns status, headers and body into a WebReply. Failures arrive through the same callback
 * as replies, not as exceptions. Callbacks may run on a pool thread, so they can't count on the
 * caller's.
 */
using System.Net.Http.Headers;
using Engine.Data;

namespace Engine.Host.Data;

/// <summary>Calls real servers, each call on a thread of its own choosing.</summary>
public sealed class HttpTransport : IWebTransport
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(100);

    /// <summary>
    /// The client's own limit is off because each call brings its own, which may be longer than the
    /// client's default.
    /// </summary>
    private readonly HttpClient _client = new() { Timeout = Timeout.InfiniteTimeSpan };

    public async void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
    {
        try
        {
            // One token ends the call for either reason, the caller's cancelling or the time
            // limit, and the limit covers the body as well as the headers.
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
            limit.CancelAfter(call.TimeOut ?? LongestWait);
            using var message = CreateMessage(call);
            // Returning at the headers leaves the body unread, so that ReadBody can measure and
            // limit it as it arrives.
            using var response = await _client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            var bytes = await ReadBody(response.Content, call.MostBytes, progress, limit.Token).ConfigureAwait(false);
            var headers = response.Headers.Concat(response.Content.Headers)
                .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            var code = (int)response.StatusCode;
            WebTraffic.Add(message.RequestUri!.Host, message.Content?.Headers.ContentLength ?? 0L, bytes.Length);
            // An error status such as 404 still carries its body and headers, for servers often
            // explain themselves there.
            finished(response.IsSuccessStatusCode
                ? new WebReply(WebResult.Success, code, bytes, headers, null)
                : new WebReply(WebResult.ProtocolError, code, bytes, headers, $"HTTP/1.1 {code} {response.ReasonPhrase}"));
        }
        catch (OperationCanceledException)
        {
            // Both reasons end in the same exception; only the caller's own token tells them
            // apart.
            finished(WebRequest.Failed(cancellation.IsCancellationRequested ? "Request aborted" : "Request timeout"));
        }
        catch (Exception exception)
        {
            finished(WebRequest.Failed(exception.Message));
        }
    }

    private static HttpRequestMessage CreateMessage(WebCall call)
    {
        var message = new HttpRequestMessage(new HttpMethod(call.Method), call.Address);
        // A form wins over a body when a call has both.
        if (call.Form is not null) message.Content = new FormUrlEncodedContent(call.Form);
        else if (call.Body is not null) message.Content = new ByteArrayContent(call.Body);
        // The type belongs to the content, not the message, and replaces the one that a form sets
        // for itself.
        if (call.ContentType is not null && message.Content is not null)
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(call.ContentType);
        foreach (var (name, value) in call.Headers) message.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    private static async Task<byte[]> ReadBody(HttpContent content, long mostBytes, Action<float> progress, CancellationToken cancellation)
    {
        using var body = new MemoryStream();
        using var stream = await content.ReadAsStreamAsync(cancellation).ConfigureAwait(false);
        var buffer = new byte[32 * 1024];
        var length = content.Headers.ContentLength;
        for (int read; (read = await stream.ReadAsync(buffer, cancellation).ConfigureAwait(false)) > 0;)
        {
            body.Write(buffer, 0, read);
            // Checked after each piece, since the announced length may be missing: at most one
            // buffer of 32 KB is held beyond the limit.
            if (body.Length > mostBytes) throw new InvalidDataException("The answer is too long.");
            // Without an announced length the comparison is false and no progress is told. 32,768
            // bytes of 131,072 give 0.25.
            if (length > 0) progress(body.Length / (float)length);
        }

        return body.ToArray();
    }
}
