using System.Collections;

namespace Brambleholt.Store;

/// <summary>
/// Offers that nobody asked for. Whoever comes home wants to see his park: one of them is made each time, later on, when he is at
/// leisure. The others can be found where they are sold: so is what he has looked at himself, or can't pay. The news that wait
/// come at leisure, too. Whoever only looks at his park hears one of them; the next follows when he has touched something.
/// </summary>
public sealed class UninvitedOffers
{
    private const float SecondsToSettle = 300f;
    private const float SecondsOfLeisure = 15f;

    /// <summary>Whoever is always busy hears the news between two things. Some events don't end before he has.</summary>
    private const float LongestWaitForNews = 180f;
    private const float SecondsToBreathe = 3f;
    private const float SecondsToArrive = 5f;

    /// <summary>The tap that closes a window says nothing about what he does afterwards.</summary>
    private const float SecondsToCloseWindow = 0.5f;

    private readonly PopupManager _popupManager;
    private readonly GameplayModeManager _modes;
    private readonly LessonStatus _lessons;
    private readonly IAPStore _store;
    private readonly GameState _gameState;
    private readonly HashSet<StoreProduct> _foundByHimself = [];
    private readonly Queue<Func<PopupRequest?>> _waiting = new();
    private float _secondsAtHome;
    private float _secondsInPark = SecondsToArrive;
    private float _secondsOfLeisure;
    private float _secondsWithNews;
    private bool _hasOffered;

    /// <summary>A window has opened by itself, and he has only looked since.</summary>
    private bool _hasHeard;
    private PopupRequest? _made;

    public UninvitedOffers(
        PopupManager popupManager, GameplayModeManager modes, LessonStatus lessons, Deeds deeds, IAPStore store, GameState gameState,
        RoutineRunner routineRunner)
    {
        (_popupManager, _modes, _lessons, _store, _gameState) = (popupManager, modes, lessons, store, gameState);
        popupManager.PopupOpenedEvent += request =>
        {
            if (request != _made) _foundByHimself.UnionWith(store.GetProducts(request.Offers));
        };
        deeds.DoneEvent += _ => SetBusy();
        routineRunner.StartRoutine(Watch());
    }

    /// <summary>The first greetings are over, and the player has seen what there is to do.</summary>
    public bool HasSettled => _secondsAtHome >= SecondsToSettle;

    /// <summary>Whoever was greeted has seen his park since: now there may be something to celebrate.</summary>
    public bool HasArrived => _secondsInPark >= SecondsToArrive;

    /// <summary>Whoever looks around in his park has something to do.</summary>
    public void SetBusy()
    {
        if (_secondsOfLeisure > SecondsToCloseWindow) _hasHeard = false;
        _secondsOfLeisure = 0f;
    }

    /// <param name="offer">Asked when its turn has come; null if it doesn't stand any more.</param>
    public void Suggest(Func<PopupRequest?> offer) => _waiting.Enqueue(offer);

    /// <summary>Follows from other news, unless those reach somebody who has only just come home.</summary>
    public void Suggest(Func<PopupRequest?> offer, PopupSequence news)
    {
        if (!HasSettled || _hasOffered)
        {
            Suggest(offer);
            return;
        }

        if (offer() is not { } request || !IsWelcome(request)) return;
        (_hasOffered, _made) = (true, request);
        news.AddRequest(request);
    }

    private IEnumerator Watch()
    {
        while (true)
        {
            yield return null;
            if (_popupManager.TopPopupRequest is DailyBonusPopupRequest { IsHomecoming: true })
                (_secondsAtHome, _secondsInPark, _hasOffered, _hasHeard) = (0f, 0f, false, false);
            _secondsAtHome += Clock.UnscaledDelta;
            if (!_popupManager.IsShowingPopup) _secondsInPark += Clock.UnscaledDelta;
            var isAtLeisure = _popupManager is { IsShowingPopup: false, IsVisiting: false } && !_lessons.IsActive && _modes.ActiveGamePlayMode == GameplayModeManager.GamePlayMode.Normal;
            _secondsOfLeisure = isAtLeisure ? _secondsOfLeisure + Clock.UnscaledDelta : 0f;
            _secondsWithNews = _popupManager.HasNews && !_hasHeard ? _secondsWithNews + Clock.UnscaledDelta : 0f;
            if (_hasHeard || _secondsOfLeisure < (_secondsWithNews < LongestWaitForNews ? SecondsOfLeisure : SecondsToBreathe)) continue;
            _secondsWithNews = 0f;
            if (!_popupManager.TellNext() && HasSettled && !_hasOffered) MakeOffer();
            _hasHeard = _popupManager.IsShowingPopup;
        }
    }

    private void MakeOffer()
    {
        while (!_hasOffered && _waiting.TryDequeue(out var offer))
        {
            if (offer() is not { IsValid: true } request || !IsWelcome(request)) continue;
            (_hasOffered, _made) = (true, request);
            _popupManager.RequestSinglePopup(request);
        }
    }

    private bool IsWelcome(PopupRequest request)
    {
        var products = _store.GetProducts(request.Offers);
        return products.Count == 0
            || !products.Any(_foundByHimself.Contains)
                && products.Any(product => !product.Points.IsValid || _gameState.CanAfford(product.Points));
    }
}
