/*
 * Supplies the question, answer and ways that WaysPopup reads on opening, built around the first
 * water storage building the shop offers. If there is none, the answer uses the general name of
 * the building type and no way is given.
 */
namespace Brambleholt.Ui;

/// <summary>Where water comes from.</summary>
public sealed class WateringInfoPopup() : WaysPopup<WateringInfoPopupRequest>("WateringInfoPopup", 820f)
{
    public override string AnalyticsScreenName => "watering_info";

    protected override ILocalizedString Question => CurrencyType.Water.ToLocalization(Localization.Many);

    protected override ILocalizedString Answer => Localization.Format(
        Localization.Key("0_can_be_produced_at_the_1"), CurrencyType.Water.ToLocalizationInSentence(Localization.Many),
        Cistern?.LocalizedName ?? BuildingType.WaterStorage.ToLocalizedString(plural: false)).ToCapital();

    protected override IEnumerable<WayToGet> Ways
    {
        get
        {
            if (Cistern is { } cistern) yield return new WayToGet(
                Localization.Key("gotoshop"),
                Sprites.Get($"building/{cistern.BaseKey}"),
                () => PopupManager.RequestInActiveSequence(new ShopPopupRequest(BuildingType.WaterStorage)));
        }
    }

    /// <summary>
    /// Searched again at every read, so the answer and the way each look it up. It is null when the
    /// list has no match.
    /// </summary>
    private BuildingProperties? Cistern => Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.WaterStorage).FirstOrDefault();
}
