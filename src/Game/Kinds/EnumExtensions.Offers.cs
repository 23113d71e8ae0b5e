/*
 * Finds the words for reward titles, sale banners, player actions and event items, and tells which
 * materials are drawn in grey. Event items mostly borrow the words of the action with the same
 * name, so the two enumerations are tied by their member names.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.Kinds;

/// <summary>Words of offers, rewards and events.</summary>
public static partial class EnumExtensions
{
    /// <summary>
    /// Any other title, known or not, becomes the general exclamation.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this RewardHeaderTitleType title) => title switch
    {
        RewardHeaderTitleType.Congratulations => Key("reward_congratulations"),
        RewardHeaderTitleType.Finish => Key("reward_finish"),
        _ => Key("reward_exclamation"),
    };

    public static ILocalizedString ToLocalizedString(this SaleBannerType banner) => banner switch
    {
        SaleBannerType.Sale => Key("sale"),
        SaleBannerType.Free => Key("free"),
        _ => throw NotSupported(banner),
    };

    /// <summary>
    /// The event items get their words here too, so an action without an arm throws for both.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this ActionType action) => action switch
    {
        ActionType.CollectAppeal => Key("collect_appeal"),
        ActionType.CollectProfit => Key("collect_earnings"),
        ActionType.BuildDecorations => With("add_x", Key("decoration$n")),
        ActionType.FulfillAttractionNeeds => Key("supply_rides"),
        ActionType.WaterFlowers => Key("quest_water_flowers"),
        ActionType.EmptyTrashCans => Key("quest_empty_trash_cans"),
        ActionType.GuideVisitors => Key("guide_visitors_successfully"),
        ActionType.CleanPark => Key("clean_park"),
        ActionType.UpgradeFacilities => Key("improve_shops"),
        ActionType.HelpGuests => Key("make_guests_happy"),
        ActionType.HelpAngryGuests => Key("calm_guests"),
        ActionType.FulfillAnimalNeeds => Key("quest_feed_animals"),
        _ => throw NotSupported(action),
    };

    /// <summary>
    /// Goes over by name because the numbers differ: GuideVisitors is 7 as an item but 6 as an
    /// action. TryParse also accepts digits, so an undefined item 42 would pass as action 42;
    /// IsDefined stops it, and the error then names the item type.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this MilestonesEventCurrencyInfoItemType item) => item switch
    {
        MilestonesEventCurrencyInfoItemType.OpenChests => With("open_x", Key("chest$n")),
        MilestonesEventCurrencyInfoItemType.FulfillAnimalNeeds => Key("quest_feed_animals"),
        _ when Enum.TryParse<ActionType>(item.ToString(), out var action) && Enum.IsDefined(item) => action.ToLocalizedString(),
        _ => throw NotSupported(item),
    };

    /// <summary>
    /// Listed by hand, so a new grey material answers false until it is added. The two locked ones
    /// count as well.
    /// </summary>
    public static bool IsGrayscale(this MaterialType material) => material is MaterialType.UIClipGreyscale or MaterialType.SpriteGreyScale
        or MaterialType.SpriteGreyscaleTint or MaterialType.UITransparentGreyscale or MaterialType.UITransparentLocked
        or MaterialType.UIClipLocked or MaterialType.WaterCausticsGrayscale;
}
