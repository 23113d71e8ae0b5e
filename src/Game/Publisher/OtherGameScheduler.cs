/*
 * Decides when a popup for another game may appear. The constructor restores the time of the last
 * popup and, if there is an address for other games, starts the Look routine. Look wakes at
 * intervals, checks IsTime, asks OtherGames for an offer and requests the popup. Serialize stores
 * the time, so the pause between popups outlasts a restart.
 */
using System.Collections;

namespace Brambleholt.Publisher;

public sealed class OtherGameSchedulerProperties
{
    public OtherGameSchedulerProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("crossPromo");
        TimeBetweenPopupSeconds = section.GetProperty<float>("timeBetweenPopupSeconds");
        // Serves as the first wait of the Look routine, not as a wait at each level.
        TimeSinceBeginSeconds = section.GetProperty<float>("timeSinceBeginLevelSeconds");
        MinimumLevel = section.GetProperty<int>("minimumLevel");
    }

    public float TimeBetweenPopupSeconds { get; }

    public float TimeSinceBeginSeconds { get; }

    public int MinimumLevel { get; }
}

/// <summary>Now and then, in a quiet moment, shows one of the publisher's other games.</summary>
public sealed class OtherGameScheduler : IStorable
{
    private const string LastTimeKey = "LastPromoPopupKey";
    private const float LookSeconds = 60f;

    private readonly StorageDictionary _storage;
    private readonly OtherGames _games;
    private readonly OtherGameSchedulerProperties _properties;
    private readonly GameState _gameState;
    private readonly LessonStatus _lessons;
    private readonly PopupManager _popupManager;
    private DateTime _lastTime;

    public OtherGameScheduler(
        StorageDictionary storage,
        OtherGames games,
        OtherGameSchedulerProperties properties,
        GameState gameState,
        LessonStatus lessons,
        PopupManager popupManager,
        RoutineRunner routineRunner)
    {
        (_storage, _games, _properties, _gameState, _lessons, _popupManager) = (storage, games, properties, gameState, lessons, popupManager);
        // Without a stored time the pause counts as over.
        _lastTime = storage.GetDateTime(LastTimeKey, DateTime.MinValue);
        if (OtherGames.Exist) routineRunner.StartRoutine(Look());
    }

    private bool IsTime => _gameState.Level >= _properties.MinimumLevel && !_lessons.IsActive && !_popupManager.IsShowingPopup
        && AntiCheatDateTime.UtcNow >= _lastTime.AddSeconds(_properties.TimeBetweenPopupSeconds);

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(LastTimeKey, _lastTime);
        return _storage;
    }

    private IEnumerator Look()
    {
        // Only the first wait can be longer than a minute: a setting of 300 waits 300 seconds and
        // then 60 each time, while a setting of 20 still waits 60.
        for (var wait = Math.Max(LookSeconds, _properties.TimeSinceBeginSeconds); ; wait = LookSeconds)
        {
            for (var until = Clock.Time + wait; Clock.Time < until;) yield return null;
            // The offer is chosen only once the moment is right. If either fails, _lastTime stays
            // as it is and the next look comes a minute later.
            if (!IsTime || _games.ChooseLarge() is not { } offer) continue;
            _lastTime = AntiCheatDateTime.UtcNow;
            _popupManager.RequestSinglePopup(new OtherGamePopupRequest(offer));
        }
    }
}
