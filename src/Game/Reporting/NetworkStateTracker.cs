/*
 * Sends a small request to the statistics address after every 300 seconds of game clock and adds
 * the whole stretch to the time online or offline, depending on whether an answer came. Both sums
 * are read from storage at the start, passed on to UserProperties after each look and written back
 * by Serialize. Without an address the routine never starts and the sums stay as they were read.
 */
using System.Collections;

namespace Brambleholt.Reporting;

/// <summary>How long somebody plays with a connection, and how long without. Only looked for, and told, with his yes to statistics.</summary>
public sealed class NetworkStateTracker : IStorable, IReleasable
{
    private const string OnlineKey = "SecondsOnline";
    private const string OfflineKey = "SecondsOffline";
    private const float LookSeconds = 300f;

    private readonly StorageDictionary _storage;
    private readonly Consent _consent;
    private readonly RoutineRunner _routineRunner = new(nameof(NetworkStateTracker));
    private double _online;
    private double _offline;

    public NetworkStateTracker(StorageDictionary storage, Consent consent)
    {
        (_storage, _consent, _online, _offline) = (storage, consent, storage.Get(OnlineKey, 0.0), storage.Get(OfflineKey, 0.0));
        if (PublisherAddresses.Statistics is { } address) _routineRunner.StartRoutine(Look($"{address.TrimEnd('/')}/time.html"));
    }

    public void Release() => _routineRunner.Release();

    public StorageDictionary Serialize()
    {
        _storage.Set(OnlineKey, _online);
        _storage.Set(OfflineKey, _offline);
        return _storage;
    }

    private IEnumerator Look(string address)
    {
        for (; ; )
        {
            for (var until = Clock.Time + LookSeconds; Clock.Time < until;) yield return null;
            // Without consent the stretch counts for neither sum, and the wait begins anew.
            if (!_consent.IsGiven(ConsentQuestion.Statistics)) continue;
            using var request = WebRequest.Head(address);
            yield return request;
            // Whatever a server answers, there is a way to it.
            if (request.ResponseCode != 0) _online += LookSeconds;
            else _offline += LookSeconds;
            // Whole sums, not the last stretch: from zero, two looks online and one offline tell
            // 600 and 300.
            UserProperties.SetTrackedTimeUserProperties((long)_online, (long)_offline);
        }
    }
}
