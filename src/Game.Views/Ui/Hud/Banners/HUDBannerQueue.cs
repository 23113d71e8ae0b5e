using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Lets the banners of the display take turns: one at a time, what matters most first.</summary>
public sealed class HUDBannerQueue : Component
{
    private readonly List<HUDBannerRequest> _queue = [];
    private Routine? _bannerRoutine;

    public required IReadOnlyList<BaseHUDBannerView> Banners { get; init; }

    /// <summary>Most banners follow something that the player has just done, and he wants to see what comes of it.</summary>
    public float SecondsToWatch { get; init; } = 3f;

    /// <summary>The player isn't where they belong: they wait until he is back.</summary>
    public bool IsHeld { get; set; }

    /// <summary>A window is open, or somebody speaks: nobody could follow a banner then.</summary>
    public Func<bool> IsPlayerBusy { get; set; } = static () => false;

    protected override void OnCreate()
    {
        foreach (var banner in Banners) banner.TryShowBannerEvent += OnTryShowBanner;
    }

    /// <summary>Who comes back from a visit finds a tidy display.</summary>
    protected override void OnDisable()
    {
        _bannerRoutine?.Stop();
        _bannerRoutine = null;
        _queue.Clear();
        foreach (var banner in Banners)
            if (banner.Alive) banner.ResetView();
    }

    private void OnTryShowBanner(HUDBannerRequest request)
    {
        _queue.Add(request);
        if (_bannerRoutine is not { IsDone: false }) _bannerRoutine = Run(ShowBanners());
    }

    private IEnumerator ShowBanners()
    {
        // What happens meanwhile is sorted together.
        yield return null;
        yield return Wait.Seconds(SecondsToWatch);
        while (_queue.Count > 0)
        {
            // Nobody tells an empty chair.
            yield return Wait.Until(() => App.HasFocus && !IsHeld && !IsPlayerBusy());
            var next = _queue.MaxBy(request => request.Banner.Priority)!;
            _queue.Remove(next);
            next.Banner.ShowBanner(next);
            yield return Wait.While(() => next.Banner.IsPlaying);
        }
    }
}
