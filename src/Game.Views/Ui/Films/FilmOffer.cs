namespace Brambleholt.Ui;

/// <summary>A film button that is there only while a film can be seen for it.</summary>
public sealed class FilmOffer : Component
{
    private VideoAdsManager? _films;
    private VideoSource _source;
    private Func<bool>? _isWanted;
    private Action? _watched;

    public required OMBButton Button { get; init; }

    /// <summary>Where it is told, counts down in place of the button until the next film may be watched.</summary>
    public DateTimeTimerView? Pause { get; set; }

    public static FilmOffer Build(string name, string textKey) => Build(FilmButton.Build(name, textKey));

    public static FilmOffer Build(OMBButton button)
    {
        var offer = new FilmOffer { Button = button };
        offer.Button.Clicked += offer.OnClicked;
        offer.Button.Node.Add(offer);
        offer.Button.Node.SetActive(false);
        return offer;
    }

    /// <param name="watched">For whoever has seen it to its end.</param>
    /// <param name="isWanted">Whether there is still something to be had.</param>
    public void Show(VideoAdsManager films, VideoSource source, Action watched, Func<bool>? isWanted = null)
    {
        Hide();
        (_films, _source, _watched, _isWanted) = (films, source, watched, isWanted);
        films.AvailabilityChangedEvent += Refresh;
        Refresh();
    }

    /// <summary>Looks again whether it is to be there.</summary>
    public void Refresh()
    {
        var isWanted = _films is not null && _isWanted?.Invoke() != false;
        Button.Node.SetActive(isWanted && _films!.IsOffered(_source) && _films.CanShow(_source));
        var end = isWanted ? _films!.GetEndOfPause(_source) : null;
        Pause?.Node.SetActive(end is not null);
        if (end is { } time) Pause?.StartTimer(time, useAntiCheatDateTime: true);
    }

    public void Hide()
    {
        if (_films is not null) _films.AvailabilityChangedEvent -= Refresh;
        _films = null;
        Button.Node.SetActive(false);
        Pause?.Node.SetActive(false);
    }

    protected override void OnDestroy() => Hide();

    private void OnClicked()
    {
        var watched = _watched;
        _films?.ShowAd(
            success =>
            {
                if (success) watched!();
                Refresh();
            },
            _source);
    }
}
