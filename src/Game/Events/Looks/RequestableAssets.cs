using System.Collections;

namespace Brambleholt.Events;

/// <summary>
/// Where events get their looks from. Those that come with the game are always there; the server that has the calendar may have newer
/// ones, or looks for events that the game didn't know when it was made. What was fetched is kept as long as anybody asks for it.
/// </summary>
public sealed class RequestableAssets : IStorable, IReleasable
{
    private const string VersionsKey = "DownloadedAssets";
    private const string FilePrefix = "look-";
    private const string Path = "requestableassets/brmh2/v4";
    private const double SecondsBetweenQuestions = 1.0;
    private const float RetrySeconds = 60f;
    private const float PauseSeconds = 120f;
    private const long LargestLook = 32L << 20;

    private readonly StorageDictionary? _storage;
    private readonly Func<string?>? _getServer;
    private readonly RoutineRunner? _routineRunner;
    private readonly Dictionary<string, int> _versions;
    private readonly Dictionary<string, IEventLook?> _looks = [];
    private readonly HashSet<string> _used = [];

    /// <summary>Whoever waits for a look, in the order in which they are fetched.</summary>
    private readonly List<(string Key, Action OnReady)> _requests = [];

    /// <summary>For who does with what the game has.</summary>
    public RequestableAssets() => _versions = [];

    /// <param name="getServer">Null as long as there is none: the player may choose one later.</param>
    public RequestableAssets(StorageDictionary storage, Func<string?> getServer)
    {
        (_storage, _getServer, _versions) = (storage, getServer, storage.GetDictionary<int>(VersionsKey));
        _routineRunner = new RoutineRunner(nameof(RequestableAssets));
        _routineRunner.StartRoutine(Fetch());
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
    public RequestableAsset? CreateHandle(string assetKey)
    {
        if (assetKey.Length == 0) return null;
        _used.Add(assetKey);
        return new RequestableAsset(this, assetKey);
    }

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
    private static string GetFile(string key) => $"{GetFilePrefix(key)}{Localization.CurrentCulture.Identifier}.zip";

    private static string GetFilePrefix(string key) => $"{FilePrefix}{Convert.ToHexString(System.Text.Encoding.UTF8.GetBytes(key))}-";

    private IEventLook? Open(string key)
    {
        if (!_versions.ContainsKey(GetFile(key)) || PlayerFolder.Files is not { } files) return null;
        if (!files.Exists(GetFile(key)))
        {
            // Somebody has tidied up: it is fetched anew.
            _versions.Remove(GetFile(key));
            return null;
        }

        try
        {
            return new DownloadedEventLook(key, files.Read(GetFile(key)));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The look '{key}' can't be read: {exception.Message}");
            _versions.Remove(GetFile(key));
            return null;
        }
    }

    private IEnumerator Fetch()
    {
        string? address = null;
        Dictionary<string, int>? offered = null;
        for (; ; )
        {
            while (_requests.Count == 0) yield return null;
            if (_getServer!() is not { } server)
            {
                for (var until = Clock.UnscaledTime + SecondsBetweenQuestions; Clock.UnscaledTime < until;) yield return null;
                continue;
            }

            if (offered is null || address != $"{server}/{Path}")
            {
                address = $"{server}/{Path}";
                using var list = WebRequest.Get($"{address}/manifest.json");
                yield return list;
                offered = list.Result == WebResult.Success ? ReadManifest(list.Text) : null;
                if (offered is null) yield return Wait.RealSeconds(RetrySeconds);
                else DeleteAllBut(offered.Keys.Concat(_used));
                continue;
            }

            var key = _requests[0].Key;
            var file = GetFile(key);
            if (!offered.TryGetValue(key, out var version) || _versions.GetValueOrDefault(file, int.MinValue) >= version)
            {
                _ = TakeRequests(key);
                if (FindLook(key) is null) Log.Warning($"Nobody has the look '{key}': the events that need it can't begin.");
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

    /// <summary>Looks of events that are long over.</summary>
    private void DeleteAllBut(IEnumerable<string> keys)
    {
        var kept = keys.Select(GetFilePrefix).ToArray();
        foreach (var file in _versions.Keys.Where(file => !kept.Any(prefix => file.StartsWith(prefix, StringComparison.Ordinal))).ToArray())
        {
            try
            {
                PlayerFolder.Files?.Delete(file);
                _versions.Remove(file);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"An old look stays, as it can't be deleted: {exception.Message}");
            }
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
