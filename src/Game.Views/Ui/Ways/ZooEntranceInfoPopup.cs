/*
 * Gives WaysPopup a fixed question and answer and four ways, which are the same at any level:
 * animals, feeding, nursery and decorations.
 */
namespace Brambleholt.Ui;

/// <summary>What makes a park famous.</summary>
public sealed class ZooEntranceInfoPopup() : WaysPopup<ZooEntranceInfoPopupRequest>("ZooEntranceInfoPopup", 1170f)
{
    public override string AnalyticsScreenName => "entrance_info";

    protected override ILocalizedString Question => Localization.Key("appeal_info_title");

    protected override ILocalizedString Answer => Localization.Key("appeal_info_description");

    /// <summary>
    /// The list is built anew at each read. Feeding is requested as a single popup, while the shop
    /// ways go into the active sequence.
    /// </summary>
    protected override IEnumerable<WayToGet> Ways =>
    [
        ToShop("appeal_info_animals", "animal/meerkat/male", () => new ShopPopupRequest(ContentTab.Animals)),
        new(Localization.Key("quest_feed_animals"), Sprites.Get("ui/sign/foodtray"), () => PopupManager.RequestSinglePopup(new FeedModePopupRequest())),
        WaysToGet.ToNursery(Game),
        ToShop("appeal_info_decorations", "building/roundBush", () => new ShopPopupRequest(ContentTab.Decorations)),
    ];
}
