/*
 * Gives WaysPopup a fixed question and answer and up to four ways: the quests popup, two shop
 * sections and the upgrade quest's way. Ways is an iterator, so it checks the player's level each
 * time the popup opens.
 */
namespace Brambleholt.Ui;

/// <summary>What brings experience.</summary>
public sealed class XPInfoPopup() : WaysPopup<XPInfoPopupRequest>("XPInfoPopup", 1170f)
{
    public override string AnalyticsScreenName => "xp_info";

    protected override ILocalizedString Question => Localization.Key("xp_info_title");

    protected override ILocalizedString Answer => Localization.Key("xp_info_description");

    protected override IEnumerable<WayToGet> Ways
    {
        get
        {
            yield return new WayToGet(
                Localization.Key("xp_info_wishes"),
                Sprites.Get("ui/sign/letter"),
                () => PopupManager.RequestInActiveSequence(new PersonalizedQuestsPopupRequest()));
            var rides = Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Attraction);
            // Takes the first attraction in the list's order that is unlocked at the present
            // level. If none is, this tile is left out and the other three remain.
            if (rides.FirstOrDefault(ride => ride.IsUnlocked(Game.GameState.Level)) is { } ride)
                yield return ToShop("xp_info_attractions", $"building/{ride.BaseKey}", () => new ShopPopupRequest(BuildingType.Attraction));
            yield return ToShop("xp_info_shops", "building/appleCart", () => new ShopPopupRequest(BuildingType.Commercial));
            // Goes where the quest factory leads for this quest type, instead of requesting a
            // popup here.
            yield return new WayToGet(Localization.Key("xp_info_upgrade"), Sprites.Get("ui/sign/upgrade"), () => Game.QuestFactory.ShowWay(QuestType.UpgradeFacilities));
        }
    }
}
