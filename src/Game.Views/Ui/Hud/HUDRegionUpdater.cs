namespace Brambleholt.Ui;

/// <summary>Knows every wish to have parts of the display out of the way, and hides what at least one of them names.</summary>
public sealed class HUDRegionUpdater : Component
{
    private readonly HashSet<HUDRegionHideRequest> _requests = [];

    public required IReadOnlyList<HUDRegion> HUDRegions { get; init; }

    private HUDRegionFlags CurrentFlags => new(_requests.Aggregate(0UL, static (flags, request) => flags | request.Flags));

    public void RequestHide(HUDRegionHideRequest request, bool fastDisappear)
    {
        _requests.Add(request);
        var hidden = CurrentFlags;
        foreach (var region in HUDRegions)
            if (hidden.Contains(region.HudRegion)) region.Hide(fastDisappear);
    }

    public void RequestShow(HUDRegionHideRequest request)
    {
        _requests.Remove(request);
        var hidden = CurrentFlags;
        foreach (var region in HUDRegions)
            if (!hidden.Contains(region.HudRegion)) region.Show();
    }
}
