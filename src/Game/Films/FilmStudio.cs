/*
 * Turns each enabled format into a provider that shows films of the player's own park in a popup.
 * StartCaching fills the providers one after another, ShowAd takes one film from a provider's
 * count, and Release empties them. SetCached derives the state from the count and tells the
 * listeners; Showing is set apart from it, until the popup reports back.
 */
using System.Collections;

namespace Brambleholt.Films;

/// <summary>Films the park itself, in every format that the data ask for. It collects nothing and needs no leave.</summary>
public sealed class FilmStudio(PopupManager popupManager, Func<Film?> makeFilm, IReadOnlyList<FilmFormatProperties> formats) : IAdProviderGroup
{
    private readonly FilmProvider[] _providers = [.. formats.Where(format => format.Enabled).Select(format => new FilmProvider(popupManager, makeFilm, format))];

    public IReadOnlyList<IAdProvider> Providers => _providers;

    public bool HasCachedSuccessfully => Array.TrueForAll(_providers, provider => provider.IsReady);

    public IEnumerator StartCaching()
    {
        foreach (var provider in _providers)
        {
            provider.Cache();
            yield return null;
        }
    }

    public void Release()
    {
        foreach (var provider in _providers) provider.ClearCache();
    }

    private sealed class FilmProvider(PopupManager popupManager, Func<Film?> makeFilm, FilmFormatProperties format) : IAdProvider
    {
        /// <summary>So many may be shown until new ones are made; what is in them is chosen when they begin.</summary>
        private int _cached;

        public event Action? AvailabilityChangedEvent;

        public AdType AdType => format.AdType;

        public AdState AdState { get; private set; }

        public bool IsReady => AdState == AdState.Available;

        public void Cache()
        {
            // Filling up during a film would replace Showing with Available while the popup still
            // runs.
            if (AdState != AdState.Showing && makeFilm() is not null) SetCached(format.CacheSize);
        }

        public void ClearCache() => SetCached(0);

        public bool ShowAd(VideoSource source, Action<bool> callback)
        {
            // The park is looked at again, for it may have changed since Cache. When nothing can
            // be filmed the caller gets false, and no callback follows.
            if (!IsReady || makeFilm() is not { } film)
            {
                SetCached(0);
                return false;
            }

            _cached--;
            AdState = AdState.Showing;
            popupManager.RequestInActiveSequence(new FilmPopupRequest(film, isWatched =>
            {
                // Ends Showing before the callback runs: of 2 cached films 1 is left and the state
                // is Available, of 1 none is left and it is None.
                SetCached(_cached);
                callback(isWatched);
            }));
            return true;
        }

        private void SetCached(int cached)
        {
            _cached = cached;
            AdState = cached > 0 ? AdState.Available : AdState.None;
            AvailabilityChangedEvent?.Invoke();
        }
    }
}
