namespace Brambleholt.Popups;

/// <summary>Shows a film over everything.</summary>
public sealed class FilmPopupRequest(Film film, Action<bool> onEnded) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All, blockCurrencyPopoutBars: true)
{
    private Action<bool>? _onEnded = onEnded;

    public Film Film => film;

    /// <summary>Whoever closes the window in whatever way ends the film, once.</summary>
    public void End(bool isWatched)
    {
        var ended = _onEnded;
        _onEnded = null;
        ended?.Invoke(isWatched);
    }
}
