using System.Collections;

namespace Brambleholt.Publisher;

/// <summary>
/// What whoever runs the server tells his players in one text: gifts, other numbers for the game's balance, and a newer version. The
/// game's version and language are sent for it, and the installation's number once the player has accepted the terms or signed in:
/// then there may be something for him alone. What was told last still holds without a connection.
/// </summary>
public sealed class PublisherNews : IPropertyOverrideProvider, IStorable, IReleasable
{
    private const string TextKey = "LastResponse";
    private const string NumberPrefix = ServerProperties.OverriddenPropertiesPrefix;
    private const string GiftPrefix = "gift.";
    private const string PopupPrefix = "popup.";

    /// <summary>The server keeps such gifts until they are in the save.</summary>
    private const string OwnPrefix = "own-";

    private const float FirstSeconds = 24f;
    private const float AgainSeconds = 900f;
    private const float RetrySeconds = 60f;

    /// <summary>After a save, which is on the disk by then.</summary>
    private const float ToldSeconds = 5f;
    private const int LongestText = 1 << 20;

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly Device _device;
    private readonly RoutineRunner _routineRunner = new(nameof(PublisherNews));
    private string _text;
    private Dictionary<string, string> _lines;
    private IReadOnlySet<string> _kept = new HashSet<string>();
    private double _nextQuestion = Clock.Time + FirstSeconds;

    public PublisherNews(StorageDictionary storage, NimbalServer server, Device device)
    {
        (_storage, _server, _device) = (storage, server, device);
        _text = storage.Get(TextKey, "");
        _lines = Parse(_text);
        TellGroup();
        _routineRunner.StartRoutine(Listen());
    }

    public event Action? ChangedEvent;

    /// <summary>Each by the name under which it is given once.</summary>
    public IEnumerable<(string Id, string Code)> Gifts => Find(GiftPrefix);

    /// <summary>The installation's number, if it may leave the computer.</summary>
    public string? Player => _device.Consent.IsGiven(ConsentQuestion.Terms) || _server.IsAuthenticated ? _device.User.InstallId : null;

    /// <summary>Signs that players may be asked for a rating.</summary>
    public IEnumerable<string> RatingTokens => (_lines.GetValueOrDefault("adjust_tokens") ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public OMBGameVersion? NewerVersion =>
        OMBGameVersion.TryParse(_lines.GetValueOrDefault("update_available"), out var version) && version.GreaterThan(OMBGameVersion.GetCurrentVersion()) ? version : null;

    public IReadOnlyDictionary<string, string> GetPropertyOverrides() => Find(NumberPrefix).ToDictionary(static line => line.Name, static line => line.Value);

    /// <summary>For this player alone.</summary>
    public static bool IsOwn(string gift) => gift.StartsWith(OwnPrefix, StringComparison.Ordinal);

    /// <summary>Something is expected.</summary>
    public void AskSoon() => _nextQuestion = Math.Min(_nextQuestion, Clock.Time + 1.0);

    /// <summary>These gifts are in the save. The server hears of it soon, or somebody who begins anew would get his own again.</summary>
    public void SetKept(IEnumerable<string> gifts)
    {
        _kept = gifts.ToHashSet(StringComparer.Ordinal);
        if (Player is not null && Gifts.Any(gift => IsOwn(gift.Id) && _kept.Contains(gift.Id))) _nextQuestion = Math.Min(_nextQuestion, Clock.Time + ToldSeconds);
    }

    /// <summary>The game can't be played with them.</summary>
    /// <returns>Whether there were any.</returns>
    public bool ForgetNumbers() => _lines.Keys.Where(static key => key.StartsWith(NumberPrefix, StringComparison.Ordinal)).ToArray().Count(_lines.Remove) > 0;

    public void Release() => _routineRunner.Release();

    public StorageDictionary Serialize()
    {
        _storage.Set(TextKey, _text);
        return _storage;
    }

    private static Dictionary<string, string> Parse(string text) => new(new ServerProperties(text, nameof(PublisherNews)).Properties);

    private IEnumerable<(string Name, string Value)> Find(string prefix) =>
        _lines.Where(line => line.Key.StartsWith(prefix, StringComparison.Ordinal)).Select(line => (line.Key[prefix.Length..], line.Value));

    /// <summary>What the player does is compared with what the others do, who have other numbers.</summary>
    private void TellGroup()
    {
        if (_lines.TryGetValue(ServerProperties.ABGroupKey, out var group)) UserProperties.SetMABAbGroupUserProperty(group);
    }

    private IEnumerator Listen()
    {
        for (; ; )
        {
            while (Clock.Time < _nextQuestion) yield return null;
            _nextQuestion = Clock.Time + RetrySeconds;
            // A friend's server has heard enough of who doesn't sign in there any more.
            if (_server.Address is not { } address) continue;
            if (PublisherAddresses.Server is null && !_server.AuthenticationController.AuthenticationAllowed) continue;
            using var request = WebRequest.Get(address + GetQuestion());
            yield return request;
            if (request is not { Result: WebResult.Success, Bytes.Length: <= LongestText }) continue;
            _nextQuestion = Clock.Time + AgainSeconds;
            Hear(request.Text);
        }
    }

    private string GetQuestion()
    {
        var question = $"/news?version={OMBGameVersion.Current}&language={Localization.CurrentCulture.Identifier}";
        if (Player is not { } player) return question;
        var kept = Gifts.Select(static gift => gift.Id).Where(id => IsOwn(id) && _kept.Contains(id));
        return $"{question}&player={player}&kept={Uri.EscapeDataString(string.Join(',', kept))}";
    }

    private void Hear(string text)
    {
        if (text == _text) return;
        (_text, _lines) = (text, Parse(text));
        TellGroup();
        foreach (var (_, window) in Find(PopupPrefix)) Log.Message($"The server would like to open the window '{window}', which this game doesn't have.");
        ChangedEvent?.Invoke();
    }
}
