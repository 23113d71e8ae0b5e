using System.Collections;
using System.Globalization;

namespace Brambleholt.Accounts;

/// <summary>
/// What whoever runs the server tells all players in one text: gifts, other numbers for the game's balance, and a newer version. Only
/// the game's version and language are sent for it. What was told last still holds without a connection.
/// </summary>
public sealed class PublisherNews : IPropertyOverrideProvider, IStorable, IReleasable
{
    private const string TextKey = "LastResponse";
    private const string NumberPrefix = "property.";
    private const string GiftPrefix = "gift.";
    private const float FirstSeconds = 24f;
    private const float AgainSeconds = 900f;
    private const float RetrySeconds = 60f;
    private const int LongestText = 1 << 20;

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly RoutineRunner _routineRunner = new(nameof(PublisherNews));
    private string _text;
    private Dictionary<string, string> _lines;

    public PublisherNews(StorageDictionary storage, NimbalServer server)
    {
        (_storage, _server) = (storage, server);
        _text = storage.Get(TextKey, "");
        _lines = Parse(_text);
        _routineRunner.StartRoutine(Listen());
    }

    public event Action? ChangedEvent;

    /// <summary>Each by the name under which it is given once.</summary>
    public IEnumerable<(string Id, string Code)> Gifts => Find(GiftPrefix);

    /// <summary>Signs that players may be asked for a rating.</summary>
    public IEnumerable<string> RatingTokens => (_lines.GetValueOrDefault("adjust_tokens") ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public OMBGameVersion? NewerVersion =>
        OMBGameVersion.TryParse(_lines.GetValueOrDefault("update_available"), out var version) && version.GreaterThan(OMBGameVersion.GetCurrentVersion()) ? version : null;

    public IReadOnlyDictionary<string, string> GetPropertyOverrides() => Find(NumberPrefix).ToDictionary(static line => line.Name, static line => line.Value);

    /// <summary>The game can't be played with them.</summary>
    /// <returns>Whether there were any.</returns>
    public bool ForgetNumbers() => _lines.Keys.Where(static key => key.StartsWith(NumberPrefix, StringComparison.Ordinal)).ToArray().Count(_lines.Remove) > 0;

    public void Release() => _routineRunner.Release();

    public StorageDictionary Serialize()
    {
        _storage.Set(TextKey, _text);
        return _storage;
    }

    private static Dictionary<string, string> Parse(string text)
    {
        var lines = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
            if (!line.StartsWith('#') && line.IndexOf('=') is var equals and > 0) lines.TryAdd(line[..equals].Trim(), line[(equals + 1)..].Trim());
        return lines;
    }

    private IEnumerable<(string Name, string Value)> Find(string prefix) =>
        _lines.Where(line => line.Key.StartsWith(prefix, StringComparison.Ordinal)).Select(line => (line.Key[prefix.Length..], line.Value));

    private IEnumerator Listen()
    {
        for (var wait = FirstSeconds; ;)
        {
            for (var until = Clock.Time + wait; Clock.Time < until;) yield return null;
            if (_server.Address is not { } address) continue;
            var request = WebRequest.Get(string.Create(CultureInfo.InvariantCulture, $"{address}/news?version={OMBGameVersion.Current}&language={Localization.CurrentCulture.Identifier}"));
            yield return request;
            var isHeard = request is { Result: WebResult.Success, Bytes.Length: <= LongestText };
            if (isHeard) Hear(request.Text);
            request.Dispose();
            wait = isHeard ? AgainSeconds : RetrySeconds;
        }
    }

    private void Hear(string text)
    {
        if (text == _text) return;
        (_text, _lines) = (text, Parse(text));
        ChangedEvent?.Invoke();
    }
}
