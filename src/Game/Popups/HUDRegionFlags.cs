/*
 * Keeps a set of HUD regions in the bits of one ulong, where the number of a HUDRegionType is the
 * position of its bit. The constructor folds single regions into such a mask through Join and
 * ToFlag, and the operators combine whole masks. Popups name a set as what they hide, and
 * HUDRegionHideRequest passes on the raw bits.
 */
namespace Brambleholt.Popups;

/// <summary>A set of regions. Joining and inverting answer new sets, so the fixed ones stay what they are.</summary>
public sealed record HUDRegionFlags(ulong Flags)
{
    /// <summary>
    /// Static fields are set from top to bottom, so a set has to stand below those it is joined
    /// from; otherwise it would read null. This one holds bits 11 and 12: 2048 + 4096 = 6144.
    /// </summary>
    public static readonly HUDRegionFlags TopRightToggles = new(HUDRegionType.MagnifyingGlassToggle, HUDRegionType.UpgradesToggle);

    public static readonly HUDRegionFlags TopRightButtons =
        new HUDRegionFlags(HUDRegionType.SettingsButton, HUDRegionType.PhotoModeButton) | TopRightToggles;

    public static readonly HUDRegionFlags BottomLeft = new(
        HUDRegionType.ShopButton,
        HUDRegionType.CollectionButton,
        HUDRegionType.RoadsButton,
        HUDRegionType.FeedModeButton,
        HUDRegionType.ChallengesButton,
        HUDRegionType.WarehouseButton,
        HUDRegionType.BoostButtons,
        HUDRegionType.StickerBookButton,
        HUDRegionType.AssetPacksButton);

    public static readonly HUDRegionFlags BottomRight =
        new(HUDRegionType.SupplyModeButton, HUDRegionType.EntranceButton, HUDRegionType.EventButtons);

    public static readonly HUDRegionFlags TopLeft = new(
        HUDRegionType.Level,
        HUDRegionType.CurrencyBars,
        HUDRegionType.StoryChapterButton,
        HUDRegionType.HUDVideoButton,
        HUDRegionType.SpecialDealButton,
        HUDRegionType.PremiumShopButton,
        HUDRegionType.PersonalizedQuestsButton);

    /// <summary>What is asked and offered at the edges: dim buttons beside a window would only distract.</summary>
    public static readonly HUDRegionFlags Edges = new(
        HUDRegionType.StoryChapterButton,
        HUDRegionType.PersonalizedQuestsButton,
        HUDRegionType.HUDVideoButton,
        HUDRegionType.SpecialDealButton,
        HUDRegionType.PremiumShopButton);

    public static readonly HUDRegionFlags TopRight = TopRightToggles | TopRightButtons;

    public static readonly HUDRegionFlags Bottom = BottomLeft | BottomRight;

    public static readonly HUDRegionFlags Top = TopLeft | TopRight;

    /// <summary>
    /// Every bit, also those of WorldMapButton, Appeal and HomeButton, which neither Top nor Bottom
    /// holds.
    /// </summary>
    public static readonly HUDRegionFlags All = new(ulong.MaxValue);

    public HUDRegionFlags(params ReadOnlySpan<HUDRegionType> regions) : this(Join(regions))
    {
    }

    /// <summary>
    /// FeedModeButton is 28 and gives 1UL &lt;&lt; 28. The mask keeps the shift within 0 to 63, so
    /// a region numbered 64 would share its bit with None.
    /// </summary>
    public static ulong ToFlag(HUDRegionType region) => 1UL << ((int)region & 63);

    public bool Contains(HUDRegionType region) => (Flags & ToFlag(region)) != 0;

    public static HUDRegionFlags operator |(HUDRegionFlags a, HUDRegionFlags b) => new(a.Flags | b.Flags);

    /// <summary>
    /// Turns over all 64 bits, including those no region uses.
    /// </summary>
    public static HUDRegionFlags operator ~(HUDRegionFlags flags) => new(~flags.Flags);

    /// <summary>
    /// No regions give 0, the empty set; a region named twice changes nothing.
    /// </summary>
    private static ulong Join(ReadOnlySpan<HUDRegionType> regions)
    {
        var flags = 0UL;
        foreach (var region in regions) flags |= ToFlag(region);
        return flags;
    }
}
