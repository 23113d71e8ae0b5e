/*
 * Turns events into bytes, lets them wait in a queue and posts them in parcels from a routine.
 * LogEvent and changes of consent fill the queue through Add; Send reads from its front and takes
 * events out only after a successful answer. Serialize stores what still waits, and the
 * constructor puts it back. One lock guards the queue and the player's properties, because events
 * may come from other threads while the routine works. Release ends the routine and the tie to the
 * consent.
 */
using System.Collections;
using System.Globalization;
using Brambleholt.Online;

namespace Brambleholt.Reporting;

/// <summary>
/// Brings what happens in the game to its makers, in small parcels, once the player has agreed. What can't be sent waits, over the
/// end of the game too. A no empties the queue; of the player's wish alone the makers still hear, if they have heard of him before.
/// </summary>
public sealed class StatisticsQueue : IAnalyticsSink, IStorable, IReleasable
{
    private const string EventsKey = "PendingEvents";
    private const string IsKnownKey = "IsKnown";
    private const int LongestText = 4000;
    private const string HasSentFirstOpenKey = "HasSentFirstOpenEvent";
    private const float LongestPause = 300f;

    private readonly StorageDictionary _storage;
    private readonly Consent _consent;
    private readonly RoutineRunner _routineRunner = new(nameof(StatisticsQueue));

    /// <summary>Also the lock: events come from any thread.</summary>
    private readonly Queue<byte[]> _events = [];
    /// <summary>
    /// Copied into each event as it is added, so a later change doesn't touch events that already
    /// wait.
    /// </summary>
    private readonly Dictionary<string, object> _player = [];
    /// <summary>
    /// Volatile, because LogEvent reads it without the lock on whatever thread it is called from.
    /// </summary>
    private volatile bool _isAllowed;
    private StatisticsLimits _limits = new();
    private WebRequest? _request;
    /// <summary>
    /// Set just before a parcel goes out with consent, and stored. It decides whether a no is still
    /// told.
    /// </summary>
    private bool _isKnown;
    private bool _hasSentFirstOpen;

    public StatisticsQueue(StorageDictionary storage, Consent consent)
    {
        (_storage, _consent) = (storage, consent);
        _isAllowed = consent.IsGiven(ConsentQuestion.Statistics);
        _isKnown = storage.Get(IsKnownKey, false);
        _hasSentFirstOpen = storage.Get(HasSentFirstOpenKey, false);
        // Comes before anything new is added, so events from an earlier run stay in front.
        Restore(storage.Get(EventsKey, ""));
        consent.ChangedEvent += OnConsentChanged;
        if (PublisherAddresses.Statistics is not { } address) return;
        Analytics.InHouse = this;
        // The properties must be there before TellFirstOpen, since Add copies them into the event
        // at once.
        SetUserProperty("app_version", OMBGameVersion.Current);
        SetUserProperty("platform", Machine.Current.OperatingSystem);
        if (PublisherAddresses.Campaign is { } campaign) SetUserProperty("campaign", campaign);
        TellFirstOpen();
        _routineRunner.StartRoutine(Send(address.TrimEnd('/')));
    }

    public void LogEvent(string eventName, IReadOnlyList<KeyValuePair<string, object?>> parameters)
    {
        if (_isAllowed) Add(eventName, parameters);
    }

    public void SetUserProperty(string key, object value)
    {
        // A null or an empty text is passed over, so an earlier value under the same key stays.
        lock (_events)
            if (ToValue(value) is { } known) _player[key] = known;
    }

    public void Release()
    {
        _consent.ChangedEvent -= OnConsentChanged;
        // If another queue has taken the place meanwhile, it is left there.
        if (ReferenceEquals(Analytics.InHouse, this)) Analytics.InHouse = null;
        _request?.Dispose();
        _routineRunner.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(IsKnownKey, _isKnown);
        _storage.Set(HasSentFirstOpenKey, _hasSentFirstOpen);
        // A parcel on its way is still in the queue and is stored too. If the game ends before the
        // receipt, it goes out again next time.
        lock (_events) _storage.Set(EventsKey, Convert.ToBase64String(StatisticsEvent.Pack(_events)));
        return _storage;
    }

    private static StatisticsLimits ReadLimits(WebRequest answer)
    {
        try
        {
            // A failed request, an answer without content and a FormatException all lead to the
            // default limits.
            return (answer.Result == WebResult.Success ? OnlineJson.Read<StatisticsLimits>(answer.Text)?.ToSensible() : null) ?? new StatisticsLimits();
        }
        catch (FormatException)
        {
            return new StatisticsLimits();
        }
    }

    private static object? ToValue(object? value) => value switch
    {
        null or "" => null,
        bool => value,
        sbyte or byte or short or ushort or int or uint or long => Convert.ToInt64(value, CultureInfo.InvariantCulture),
        float or double or decimal => Convert.ToDouble(value, CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) is { } text ? text[..Math.Min(text.Length, LongestText)] : null,
    };

    private void Restore(string written)
    {
        try
        {
            foreach (var waiting in StatisticsEvent.Unpack(Convert.FromBase64String(written))) _events.Enqueue(waiting);
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException)
        {
            // Text that isn't valid Base64 costs the waiting events, but the constructor goes on.
            Log.Warning($"The waiting statistics can't be read: {exception.Message}");
        }
    }

    private void OnConsentChanged(ConsentQuestion question)
    {
        if (question != ConsentQuestion.Statistics) return;
        // Changed before the queue is emptied, so that LogEvent turns away what comes later.
        _isAllowed = _consent.IsGiven(question);
        if (!_isAllowed)
        {
            _request?.Abort();
            lock (_events) _events.Clear();
        }

        // Goes straight to Add, since LogEvent would drop a no. It also has to follow the
        // clearing, or the answer itself would be lost.
        if (_isAllowed || _isKnown) Add("consent", [new("given", _isAllowed), new("country", Machine.Current.Country)]);
        if (_isAllowed) Analytics.DeviceInfo(DeviceInfo.Current());
        TellFirstOpen();
        // Must come after the test above, which needs the old value. After a no it is false, so a
        // second no without a parcel in between adds nothing; a yes leaves it as it was.
        _isKnown &= _isAllowed;
    }

    /// <summary>Once for each installation, with what led to it.</summary>
    private void TellFirstOpen()
    {
        if (!_isAllowed || _hasSentFirstOpen) return;
        _hasSentFirstOpen = true;
        Add("first_open", []);
    }

    private void Add(string name, IReadOnlyList<KeyValuePair<string, object?>> parameters)
    {
        // Microseconds since the Unix epoch: one second is 10,000,000 ticks, divided by 10 gives
        // 1,000,000. The mask clears the sign bit, so the last number is never negative.
        var happened = new StatisticsEvent(name, (AntiCheatDateTime.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMicrosecond, Guid.NewGuid().GetHashCode() & int.MaxValue);
        foreach (var (key, value) in parameters)
            if (ToValue(value) is { } known) happened.Parameters[key] = known;
        // Past the longest length the oldest events go first: with room for three, a fourth pushes
        // out the first.
        lock (_events)
        {
            foreach (var (key, value) in _player) happened.Player[key] = value;
            _events.Enqueue(happened.Write());
            while (_events.Count > _limits.MaxQueueLength) _events.Dequeue();
        }
    }

    private IEnumerator Send(string address)
    {
        for (var (pause, hasLimits) = ((float)_limits.SendIntervalSeconds, false); ;)
        {
            yield return Wait.RealSeconds(pause);
            byte[][] parcel;
            // Only looks at the front; the events stay queued, and the lock is free again before
            // the routine waits for the network.
            lock (_events) parcel = [.. _events.Take(_limits.ChunkSize)];
            if (parcel.Length == 0) continue;
            // Asked only when there is something to send, and again before each parcel until it
            // succeeds once. The parcel in hand keeps its size; a new ChunkSize counts from the
            // next one.
            if (!hasLimits)
            {
                using var question = WebRequest.Get($"{address}/get_properties");
                yield return question;
                (hasLimits, _limits) = (question.Result == WebResult.Success, ReadLimits(question));
            }

            // From now on: of a parcel whose receipt gets lost the makers know all the same.
            _isKnown |= _isAllowed;
            _request = WebRequest.Send(new WebCall("POST", $"{address}/events") { Body = StatisticsEvent.Pack(parcel), ContentType = "application/octet-stream" });
            yield return _request;
            var isSent = _request.Result == WebResult.Success;
            _request.Dispose();
            _request = null;
            // Failures double the pause up to 300 seconds: from 60 it goes to 120, 240, 300 and
            // stays there. A success brings back the interval from the limits.
            pause = isSent ? _limits.SendIntervalSeconds : Math.Min(pause * 2f, LongestPause);
            // A failed parcel is still queued and is tried again. After a success events are
            // matched by reference: if A of A, B, C was dropped meanwhile, A matches nothing, and
            // B and C leave the queue.
            if (!isSent) continue;
            // Some may have gone in the meantime: there were too many, or the player has said no.
            lock (_events)
                foreach (var sent in parcel)
                    if (_events.TryPeek(out var first) && ReferenceEquals(first, sent)) _events.Dequeue();
        }
    }
}
