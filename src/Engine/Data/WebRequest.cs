namespace Engine.Data;

public enum WebResult
{
    InProgress = 0,
    Success = 1,
    ConnectionError = 2,
    ProtocolError = 3,
    DataProcessingError = 4,
}

/// <summary>What is asked of a server.</summary>
public sealed record WebCall(string Method, string Address)
{
    public IReadOnlyList<KeyValuePair<string, string>> Headers { get; init; } = [];

    /// <summary>Sent URL-encoded, as a browser sends a form.</summary>
    public IReadOnlyList<KeyValuePair<string, string>>? Form { get; init; }

    public byte[]? Body { get; init; }

    public string? ContentType { get; init; }

    public TimeSpan? TimeOut { get; init; }

    /// <summary>A longer answer is none.</summary>
    public long MostBytes { get; init; } = 64L << 20;
}

/// <summary>What came back, or why nothing did.</summary>
public sealed record WebReply(WebResult Result, int Code, byte[] Bytes, IReadOnlyDictionary<string, string> Headers, string? Error);

/// <summary>Carries calls to servers. The host brings the real one; tests answer what they like; without either all is offline.</summary>
public interface IWebTransport
{
    /// <summary>May report and finish on any thread.</summary>
    void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished);
}

/// <summary>A call under way, for a routine to wait for. Its end is felt on the main thread only.</summary>
public sealed class WebRequest : Wait, IDisposable
{
    private static readonly Dictionary<string, string> NoHeaders = [];

    private readonly CancellationTokenSource _cancellation = new();
    private volatile WebReply? _reply;

    private WebRequest(WebCall call) =>
        Transport.Send(call, _cancellation.Token, progress => DownloadProgress = progress, reply => _reply ??= reply);

    public static IWebTransport Transport { get; set; } = new OfflineTransport();

    public float DownloadProgress { get; private set; }

    public bool IsDone => _reply is not null;

    public override bool KeepWaiting => !IsDone;

    public WebResult Result => _reply?.Result ?? WebResult.InProgress;

    public int ResponseCode => _reply?.Code ?? 0;

    public string? Error => _reply?.Error;

    public byte[] Bytes => _reply?.Bytes ?? [];

    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);

    public IReadOnlyDictionary<string, string> ResponseHeaders => _reply?.Headers ?? NoHeaders;

    public static WebRequest Send(WebCall call) => new(call);

    public static WebRequest Get(string address) => new(new WebCall("GET", address));

    public static WebRequest Head(string address) => new(new WebCall("HEAD", address));

    public static WebRequest Post(string address, IReadOnlyList<KeyValuePair<string, string>> form) =>
        new(new WebCall("POST", address) { Form = form });

    public void Abort()
    {
        _cancellation.Cancel();
        _reply ??= Failed("Request aborted");
    }

    public void Dispose()
    {
        if (!IsDone) Abort();
    }

    public static WebReply Failed(string error) => new(WebResult.ConnectionError, 0, [], NoHeaders, error);

    private sealed class OfflineTransport : IWebTransport
    {
        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished) =>
            finished(Failed("There is no connection."));
    }
}
