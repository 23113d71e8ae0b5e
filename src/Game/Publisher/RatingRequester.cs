/*
 * Decides when to show the rating popup and what follows the answer. A token in the news that
 * wasn't seen before qualifies the player; from then on each change of the seconds played tests
 * the conditions, until they all hold and Ask shows the popup. The answer uses up the
 * qualification, so that another new token is needed before the player is asked again unbidden.
 * Tokens, qualification and last answer are saved, but not whether a popup is open. Release ends
 * both subscriptions.
 */
namespace Brambleholt.Publisher;

public sealed class RatingRequesterProperties
{
    public RatingRequesterProperties(IPropertyDictionaryRoot root)
    {
        var properties = root.GetPropertyDictionary("ratingRequester");
        MinimumLevel = properties.GetProperty<int>("minimumLevel");
        MinimumSessionLengthSeconds = properties.GetProperty<int>("minimumSessionLengthSeconds");
        DelayAfterRatingDays = properties.GetProperty<int>("delayAfterRatingDays");
    }

    public int MinimumLevel { get; }

    public int MinimumSessionLengthSeconds { get; }

    public int DelayAfterRatingDays { get; }
}

/// <summary>
/// Asks for a rating in the publisher's store, when his server gives the sign, in a quiet moment of a long play. Each sign asks
/// once; who isn't happy may say why.
/// </summary>
public sealed class RatingRequester : IStorable, IReleasable
{
    /// <summary>Whoever gives fewer would rather say what is missing.</summary>
    private const int ManyStars = 4;

    private readonly StorageDictionary _storage;
    private readonly PublisherNews? _news;
    private readonly RatingRequesterProperties _properties;
    private readonly GameState _gameState;
    private readonly LessonStatus _lessons;
    private readonly PopupManager _popupManager;
    private readonly HashSet<string> _tokens;
    private DateTime _lastRating;
    private bool _isQualified;
    private bool _hasReviewed;
    private bool _isAsking;

    public RatingRequester(
        StorageDictionary storage, PublisherNews? news, RatingRequesterProperties properties, GameState gameState, LessonStatus lessons, PopupManager popupManager)
    {
        (_storage, _news, _properties, _gameState, _lessons, _popupManager) = (storage, news, properties, gameState, lessons, popupManager);
        _tokens = storage.GetHashSet<string>("tokens");
        _isQualified = storage.Get("qualified", false);
        _hasReviewed = storage.Get("hasReviewed", false);
        _lastRating = storage.GetDateTime("lastRating", DateTime.MinValue);
        gameState.SecondsPlayedChangedEvent += TryRequestRating;
        if (news is null) return;
        news.ChangedEvent += TakeTokens;
        // The news already holds its last text when it is created and raises its event only for a
        // different one, so what is there has to be read once here.
        TakeTokens();
    }

    public void Release()
    {
        _gameState.SecondsPlayedChangedEvent -= TryRequestRating;
        if (_news is not null) _news.ChangedEvent -= TakeTokens;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetCollection("tokens", _tokens);
        _storage.Set("qualified", _isQualified);
        _storage.Set("hasReviewed", _hasReviewed);
        _storage.SetDateTime("lastRating", _lastRating);
        return _storage;
    }

    private void TakeTokens()
    {
        // Add is true only for a token not yet in the set, and |= still calls it when the player
        // is qualified already, so each token is remembered and can't qualify him twice.
        foreach (var token in _news!.RatingTokens) _isQualified |= _tokens.Add(token);
    }

    private void TryRequestRating()
    {
        // Leaving here keeps the qualification, so the next change of the seconds tries again.
        if (_isAsking || !_isQualified || _lessons.IsActive || _popupManager.IsShowingPopup) return;
        if (_gameState.Level < _properties.MinimumLevel || _gameState.SecondsPlayedInThisSession < _properties.MinimumSessionLengthSeconds) return;
        // The delay binds only those whose last answer had at least four stars. After two stars, a
        // new token is enough.
        if (_hasReviewed && AntiCheatDateTime.UtcNow < _lastRating.AddDays(_properties.DelayAfterRatingDays)) return;
        Ask();
    }

    /// <summary>Also for whoever wants to rate it of his own accord.</summary>
    public void Ask()
    {
        if (_isAsking || PublisherAddresses.Find("store") is not { } store) return;
        // Set before the request, or the next change of the seconds could ask a second time.
        _isAsking = true;
        _popupManager.RequestInActiveSequence(new RateUsPopupRequest(stars =>
        {
            // Zero stars also count as an answer and use up the qualification, but lead neither to
            // the store nor to the feedback form.
            Answer(hasReviewed: stars >= ManyStars);
            if (stars >= ManyStars) WebPages.Open(store);
            else if (stars > 0 && PublisherPost.TakesFeedback) _popupManager.RequestInActiveSequence(new SubmitFeedbackPopupRequest());
        }));
    }

    private void Answer(bool hasReviewed) =>
        (_isAsking, _isQualified, _hasReviewed, _lastRating) = (false, false, hasReviewed, AntiCheatDateTime.UtcNow);
}
