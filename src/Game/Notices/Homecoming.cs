using System.Collections;

namespace Brambleholt.Notices;

/// <summary>
/// Greets whoever was away for a while, whether the game was closed or its window stood open with nobody before it. One window
/// says how the park has done and holds the day's gift.
/// </summary>
public sealed class Homecoming : IStorable
{
    private const string SeenKey = "Seen";
    private const string WordKey = "Word";

    /// <summary>Most tills have something in them by then.</summary>
    private static readonly TimeSpan LongEnough = TimeSpan.FromMinutes(30.0);

    private const float SecondsOfCalm = 1.5f;

    private static readonly TimeSpan Exactness = TimeSpan.FromMinutes(1.0);

    private readonly StorageDictionary _storage;
    private readonly PopupManager _popupManager;
    private readonly TutorialProgress _tutorialProgress;
    private DateTime _seen;
    private string _lastWord;
    private bool _isGreetingDue;

    public Homecoming(StorageDictionary storage, PopupManager popupManager, TutorialProgress tutorialProgress, RoutineRunner routineRunner)
    {
        (_storage, _popupManager, _tutorialProgress) = (storage, popupManager, tutorialProgress);
        _lastWord = storage.Get(WordKey, "");
        _seen = storage.Contains(SeenKey) ? new DateTime(Math.Clamp(storage.Get(SeenKey, 0L), 0L, DateTime.MaxValue.Ticks), DateTimeKind.Utc) : AntiCheatDateTime.UtcNow;
        SetPresent();
        // At the start it comes first: whoever else has news is told of in the same window.
        Greet();
        routineRunner.StartRoutine(Watch());
    }

    /// <summary>In the middle of something, or in a friend's park: who sets down what he has just bought is greeted afterwards.</summary>
    private bool IsBusy => _popupManager.IsVisiting || _popupManager.TopPopupRequest is not (null or DailyBonusPopupRequest);

    /// <summary>The player is here, and does something.</summary>
    public void SetPresent()
    {
        var now = AntiCheatDateTime.UtcNow;
        if ((now - _seen).Duration() < Exactness) return;
        _isGreetingDue |= now - _seen >= LongEnough && _tutorialProgress.IsIntroductionFinished;
        _seen = now;
    }

    /// <summary>What the advisor says this time.</summary>
    public ILocalizedString? FindWord(IslandsManager islands) => WelcomeWord.Find(islands, AntiCheatDateTime.UtcNow, ref _lastWord);

    public StorageDictionary Serialize()
    {
        _storage.Set(WordKey, _lastWord);
        _storage.Set(SeenKey, _seen.Ticks);
        return _storage;
    }

    private void Greet()
    {
        if (!_isGreetingDue) return;
        _isGreetingDue = false;
        // At midnight the day's gift may have opened its window for nobody.
        if (_popupManager.TopPopupRequest is DailyBonusPopupRequest unseen) _popupManager.ClosePopup(unseen, instant: true);
        _popupManager.RequestSinglePopup(new DailyBonusPopupRequest(isHomecoming: true));
    }

    private IEnumerator Watch()
    {
        while (true)
        {
            var last = AntiCheatDateTime.UtcNow;
            yield return null;
            // A computer that slept took the game with it.
            if (AntiCheatDateTime.UtcNow - last >= LongEnough) SetPresent();
            if (!_isGreetingDue || IsBusy) continue;
            // The tills need a moment to catch up, and whoever is led somewhere to get there and open the next window.
            for (var calm = 0f; calm < SecondsOfCalm && !IsBusy; calm += Clock.UnscaledDelta) yield return null;
            if (!IsBusy) Greet();
        }
    }
}
