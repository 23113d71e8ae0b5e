using System.Collections;

namespace Brambleholt.Events;

/// <summary>
/// Where events get their looks from. Those that come with the game are always there; a publisher's server may have newer ones, or
/// looks for events that the game didn't know when it was made. What was fetched is kept for the next start.
/// </summary>
public sealed class RequestableAssets : IStorable, IReleasable
{
    private const string VersionsKey = "DownloadedAssets";
    private const string FilePrefix = "look-";
    private const string Path = "requestableassets/brmh2/v4";
    private const float RetrySeconds = 60f;
    private const float PauseSeconds = 120f;
    private const long LargestLook = 32L << 20;

    private readonly StorageDictionary? _storage;
    private readonly RoutineRunner? _routineRunner;
    private readonly Dictionary<string, int> _versions;
    private readonly Dictionary<string, IEventLook?> _looks = [];

    /// <summary>Whoever waits for a look, in the order in which they are fetched.</summary>
    private readonly List<(string Key, Action OnReady)> _requests = [];

    /// <param name="storage">None for who does with what the game has.</param>
    public RequestableAssets(StorageDictionary? storage = null)
    {
        (_storage, _versions) = (storage, storage?.GetDictionary<int>(VersionsKey) ?? []);
        if (storage is null || PublisherAddresses.Server is null || ServerAddress.Complete(PublisherAddresses.Server) is not { } server) return;
        _routineRunner = new RoutineRunner(nameof(RequestableAssets));
        _routineRunner.StartRoutine(Fetch($"{server}/{Path}"));
    }

    public IEventLook? FindLook(string assetKey)
    {
        if (_looks.TryGetValue(assetKey, out var known)) return known;
        var packed = new PackedEventLook(assetKey);
        return _looks[assetKey] = (Open(assetKey), packed.Exists) switch
        {
            ({ } sent, true) => new RenewedEventLook(sent, packed),
            ({ } sent, false) => sent,
            (null, true) => packed,
            _ => null,
        };
    }

    /// <summary>A handle on a look; none for an event without one.</summary>
    public RequestableAsset? CreateHandle(string assetKey) => assetKey.Length == 0 ? null : new RequestableAsset(this, assetKey);

    /// <param name="onReady">When it is there, or a newer one is. Never called for what nobody has.</param>
    public void Request(string assetKey, Action onReady)
    {
        if (_routineRunner is not null) _requests.Add((assetKey, onReady));
    }

    /// <summary>Whoever asked may be gone before it comes: parks end, this doesn't.</summary>
    public void Withdraw(string assetKey, Action onReady) => _requests.Remove((assetKey, onReady));

    public void Release() => _routineRunner?.Release();

    public StorageDictionary Serialize()
    {
        _storage!.SetDictionary(VersionsKey, _versions);
        return _storage;
    }

    /// <summary>The language is part of it.</summary>
    private static string GetFile(string key) => $"{FilePrefix}{Convert.ToHexString(System.Text.Encoding.UTF8.GetBytes(key))}-{Localization.CurrentCulture.Identifier}.zip";

    private IEventLook? Open(string key)
    {
        if (!_versions.ContainsKey(GetFile(key)) || PlayerFolder.Files is not { } files || !files.Exists(GetFile(key))) return null;
        try
        {
            return new DownloadedEventLook(key, files.Read(GetFile(key)));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            // It is fetched anew the next time.
            Log.Warning($"The look '{key}' can't be read: {exception.Message}");
            _versions.Remove(GetFile(key));
            return null;
        }
    }

    private IEnumerator Fetch(string address)
    {
        Dictionary<string, int>? offered = null;
        while (offered is null)
        {
            using var request = WebRequest.Get($"{address}/manifest.json");
            yield return request;
            offered = request.Result == WebResult.Success ? ReadManifest(request.Text) : null;
            if (offered is null) yield return Wait.RealSeconds(RetrySeconds);
        }

        for (; ; )
        {
            while (_requests.Count == 0) yield return null;
            var key = _requests[0].Key;
            var file = GetFile(key);
            if (!offered.TryGetValue(key, out var version) || _versions.GetValueOrDefault(file, int.MinValue) >= version)
            {
                _ = TakeRequests(key);
                continue;
            }

            using var request = WebRequest.Send(new WebCall("GET", $"{address}/{Uri.EscapeDataString(key)}/{Localization.CurrentCulture.ISOCode}.zip") { MostBytes = LargestLook });
            yield return request;
            if (request.Result == WebResult.Success && Keep(key, file, request.Bytes))
            {
                _versions[file] = version;
                _looks.Remove(key);
                foreach (var (_, onReady) in TakeRequests(key)) onReady();
                continue;
            }

            // The others have their turn first.
            _requests.AddRange(TakeRequests(key));
            yield return Wait.RealSeconds(PauseSeconds);
        }
    }

    private List<(string Key, Action OnReady)> TakeRequests(string key)
    {
        var taken = _requests.FindAll(request => request.Key == key);
        _requests.RemoveAll(taken.Contains);
        return taken;
    }

    private static Dictionary<string, int>? ReadManifest(string text)
    {
        try
        {
            return OnlineJson.Read<LookManifest>(text)?.Looks?.GroupBy(static look => look.Key).ToDictionary(static look => look.Key, static look => look.Value[0].Version);
        }
        catch (FormatException exception)
        {
            Log.Warning($"Nobody can read which looks there are: {exception.Message}");
            return null;
        }
    }

    /// <summary>Only what can be shown.</summary>
    private static bool Keep(string key, string file, byte[] packed)
    {
        try
        {
            _ = new DownloadedEventLook(key, packed);
            PlayerFolder.Files?.Write(file, stream => stream.Write(packed));
            return PlayerFolder.Files is not null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The look '{key}' can't be kept: {exception.Message}");
            return false;
        }
    }
}

/// <summary>A look by its name. It doesn't tell where it comes from, nor whether that takes a while.</summary>
public sealed class RequestableAsset(RequestableAssets assets, string key) : IDisposable
{
    private LoadedAsset? _loadedAsset;
    private bool _isRequested;

    public event Action? AssetDownloadedEvent;

    public string Key => key;

    public bool Downloaded => assets.FindLook(key) is not null;

    /// <summary>What is there shows at once; what is newer takes its place when it has come.</summary>
    public void DownloadAsset()
    {
        if (Downloaded) AssetDownloadedEvent?.Invoke();
        AskForNewer();
    }

    public LoadedAsset? LoadAsset()
    {
        AskForNewer();
        return _loadedAsset ??= assets.FindLook(key) is { } look ? new LoadedAsset(look) : null;
    }

    public void Dispose()
    {
        if (_isRequested) assets.Withdraw(key, OnNewer);
        _isRequested = false;
        _loadedAsset?.Dispose();
        _loadedAsset = null;
    }

    /// <summary>Whoever shows the old one may go on with it.</summary>
    private void AskForNewer()
    {
        if (_isRequested) return;
        _isRequested = true;
        assets.Request(key, OnNewer);
    }

    private void OnNewer()
    {
        _loadedAsset = null;
        AssetDownloadedEvent?.Invoke();
    }
}
