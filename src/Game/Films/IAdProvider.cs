using System.Collections;

namespace Brambleholt.Films;

/// <summary>Where films of one format come from.</summary>
public interface IAdProvider
{
    event Action? AvailabilityChangedEvent;

    AdType AdType { get; }

    AdState AdState { get; }

    /// <summary>A film can be shown now.</summary>
    bool IsReady { get; }

    /// <param name="callback">Called once, when the film has ended: whether it was watched to its end.</param>
    /// <returns>Whether it has begun.</returns>
    bool ShowAd(VideoSource source, Action<bool> callback);
}

/// <summary>Somebody who makes films, in one or more formats.</summary>
public interface IAdProviderGroup : IReleasable
{
    IReadOnlyList<IAdProvider> Providers { get; }

    /// <summary>Every format has a film ready.</summary>
    bool HasCachedSuccessfully { get; }

    /// <summary>Gets films ready for all formats.</summary>
    IEnumerator StartCaching();
}
