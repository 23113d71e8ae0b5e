/*
 * Describes the buttons of the display as data, one array for each group. HUDButtonSlot turns a
 * description into nodes, and HUDButtonGroups lines up the available ones of a group in their
 * order, so the order within an array decides who stands nearer to the group's start, and an
 * unavailable button leaves no gap. FromLevel is compared with the level last celebrated, and
 * IsAvailable can hide the button beyond that. A boost pill for place 2, for example, is there
 * only while at least three boosts run.
 */
namespace Brambleholt.Ui;

/// <summary>All buttons of the display. How to add one stands at <see cref="HUDButton"/>.</summary>
public static class HUDButtons
{
    /// <summary>What is asked of the player, from above.</summary>
    private static readonly HUDButton[] LeftEdge =
    [
        new("Story", HUDGroup.LeftEdge, HUDRegionType.StoryChapterButton, 84f) { Build = HUDStoryButton.Build, IsAvailable = HUDStoryButton.IsAvailable },
        new("Wishes", HUDGroup.LeftEdge, HUDRegionType.PersonalizedQuestsButton, 80f)
        {
            Build = HUDWishesButton.Build,
            IsAvailable = static game => !game.WishManager.IsPaused,
            Badge = QuestTabs.CountGifts,
        },
    ];

    /// <summary>What runs out, from above; offers come last.</summary>
    private static readonly HUDButton[] RightEdge =
    [
        .. HUDEventButton.All,
        new("Offer", HUDGroup.RightEdge, HUDRegionType.SpecialDealButton, 76f) { Build = HUDOfferButton.Build, IsAvailable = HUDOfferButton.IsAvailable },
    ];

    /// <summary>An offered boost and those that run, as small pills, from the side at which lines end.</summary>
    private static readonly HUDButton[] BelowPurse =
    [
        new("OfferedBoost", HUDGroup.BelowPurse, HUDRegionType.BoostButtons, 92f)
        {
            // Height would otherwise be the same as the size, making this a square of 92. With the
            // height of the pills it stands level with them in the row, and only its width differs
            // from theirs.
            Height = HUDBoostPill.Height,
            Build = HUDOfferedBoost.Build,
            IsAvailable = HUDOfferedBoost.IsAvailable,
        },
        .. Enumerable.Range(0, HUDBoostPill.MaxPillsVisible)
            .Select(static place => new HUDButton($"Boost{place}", HUDGroup.BelowPurse, HUDRegionType.BoostButtons, HUDBoostPill.Width)
            {
                Height = HUDBoostPill.Height,
                Build = () => HUDBoostPill.Build(place),
                IsAvailable = game => game.BoostsManager.ActiveBoosts.Count > place,
            }),
    ];

    /// <summary>What builds, from the corner.</summary>
    private static readonly HUDButton[] LowerLeft =
    [
        new("Shop", HUDGroup.LowerLeft, HUDRegionType.ShopButton, 108f) { Build = HUDShopButton.Build },
        new("Roads", HUDGroup.LowerLeft, HUDRegionType.RoadsButton, 88f)
        {
            Sign = "path",
            Clicked = static game => game.IslandsManager.CurrentIsland?.RoadBuilder.StartProcess(RoadType.Path),
        },
        new("Warehouse", HUDGroup.LowerLeft, HUDRegionType.WarehouseButton, 88f) { Build = HUDWarehouseButton.Build },
        new("Book", HUDGroup.LowerLeft, HUDRegionType.CollectionButton, 88f)
        {
            Sign = "album",
            FromLevel = static properties => properties.HUDProperties.CollectionUnlockLevel,
            Badge = static game => game.StickerBookManager.PagesWithNews,
            Clicked = static game => game.PopupManager.RequestSinglePopup(
                game.StickerBookManager.PagesWithNews > 0 ? new StickerBookPopupRequest() : new AnimalCollectionPopupRequest()),
        },
    ];

    /// <summary>Care, and what changes the view, from the corner.</summary>
    private static readonly HUDButton[] LowerRight =
    [
        new("Care", HUDGroup.LowerRight, HUDRegionType.FeedModeButton, 108f) { Build = HUDCareButton.Build },
        new("MagnifyingGlass", HUDGroup.LowerRight, HUDRegionType.MagnifyingGlassToggle, ToggleButton.Side)
        {
            Build = HUDMagnifyingGlassToggle.Build,
            FromLevel = static properties => properties.HUDProperties.MagnifyingGlassUnlockLevel,
        },
        new("Upgrades", HUDGroup.LowerRight, HUDRegionType.UpgradesToggle, ToggleButton.Side)
        {
            Build = HUDUpgradeToggle.Build,
            FromLevel = static properties => properties.HUDProperties.UpgradesUnlockLevel,
        },
        new("Photo", HUDGroup.LowerRight, HUDRegionType.PhotoModeButton, ToggleButton.Side)
        {
            Style = ButtonStyleType.EditButton,
            Sign = "camera",
            FromLevel = static properties => properties.HUDProperties.PhotoModeUnlockLevel,
            IsAvailable = static game => game.Properties.IsPhotoModeEnabled,
            Clicked = static game => game.PopupManager.RequestSinglePopup(new PhotoModePopupRequest()),
        },
    ];

    /// <summary>
    /// Static fields are set in the order in which they are written, so this has to stay below the
    /// five arrays: above them it would spread arrays that are still null, and the class would fail
    /// on first use. A button added to one of the arrays is included by itself, but a new array has
    /// to be named here as well. HUDButtonGroups sorts slots by their group and keeps the order
    /// inside it, so the order of the arrays among themselves doesn't move a button.
    /// </summary>
    public static readonly IReadOnlyList<HUDButton> All = [.. LeftEdge, .. RightEdge, .. BelowPurse, .. LowerLeft, .. LowerRight];
}
