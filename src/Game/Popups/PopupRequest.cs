namespace Brambleholt.Popups;

/// <summary>
/// A wish to see a popup, with everything that it is to show. Each popup has its own request class; the flags say how it
/// takes its turn and what it covers.
/// </summary>
public abstract class PopupRequest
{
    protected PopupRequest(
        bool enqueue = false,
        bool dismissable = true,
        bool showModalBackground = true,
        bool firstInQueue = false,
        bool fastDisappear = false,
        HUDRegionFlags? hiddenHudRegions = null,
        bool blockCurrencyPopoutBars = false)
    {
        Enqueue = enqueue;
        Dismissable = dismissable;
        ShowModalBackground = showModalBackground;
        FirstInQueue = firstInQueue;
        FastDisappear = fastDisappear;
        HiddenHudRegion = new HUDRegionHideRequest(HUDRegionHideRequestSource.Popup, hiddenHudRegions ?? GetDefaultHUDRegionFlags());
        BlockCurrencyPopoutBars = blockCurrencyPopoutBars;
    }

    /// <summary>Waits in its sequence until the queue next advances, instead of opening on top at once.</summary>
    public bool Enqueue { get; }

    public bool Dismissable { get; set; }

    public bool ShowModalBackground { get; }

    public bool FirstInQueue { get; set; }

    /// <summary>The display's regions vanish without their animation.</summary>
    public bool FastDisappear { get; }

    public HUDRegionHideRequest HiddenHudRegion { get; }

    /// <summary>While this is the top popup, currencies don't fly to the bars that pop out of the display.</summary>
    public bool BlockCurrencyPopoutBars { get; set; }

    public PopupSequence? ParentPopupSequence { get; set; }

    /// <summary>
    /// Called when it opens, or when another window tells the same. Whoever remembers what the player has heard waits for this: he may
    /// leave before.
    /// </summary>
    public Action? Told { get; set; }

    /// <summary>Asked when its turn has come, and as long as it is on top: a window about what has gone meanwhile goes, too.</summary>
    public virtual bool IsValid => true;

    /// <summary>Its window shows how what it is about comes to its end, and goes by itself.</summary>
    public virtual bool ShowsTheEnd => false;

    /// <summary>Whether it may begin in somebody else's park. All others speak of the player's own and wait until he is there.</summary>
    public virtual bool OpensOnVisits => false;

    /// <summary>Whether it is an offer of this very product, and not a shelf with many.</summary>
    public virtual bool Offers(StoreProduct product) => false;

    public static HUDRegionFlags GetDefaultHUDRegionFlags() => HUDRegionFlags.Bottom | HUDRegionFlags.TopRightButtons | HUDRegionFlags.Edges;

    /// <summary>For modes that the magnifying glass switches on and off.</summary>
    protected static HUDRegionFlags AllButMagnifyingGlass => ~new HUDRegionFlags(HUDRegionType.MagnifyingGlassToggle);
}
