/*
 * Reads the switches from the "featureFlags" section once, while the object is built, and keeps
 * them in get-only properties. The constructor that takes the root finds the section and hands it
 * to the primary constructor, whose property initialisers then ask it for one bool after another.
 * A key that is absent, or a text that is no bool, throws there, so no half-filled object comes
 * out. Later changes to the section are not seen here.
 */
namespace Brambleholt.Data;

/// <summary>Parts of the game that the balance data switches on and off. Every switch must be there.</summary>
public sealed class FeatureFlagProperties(IPropertyDictionary properties)
{
    /// <summary>
    /// First part of each path: "giftShopEnabled" stands in the file, and in an override, as
    /// "featureFlags.giftShopEnabled".
    /// </summary>
    public const string PropertiesBaseKey = "featureFlags";

    /// <summary>
    /// The section is looked up before any switch is read, so a missing section fails with its own
    /// message rather than with that of the first key.
    /// </summary>
    public FeatureFlagProperties(IPropertyDictionaryRoot root) : this(root.GetPropertyDictionary(PropertiesBaseKey))
    {
    }

    /// <summary>
    /// The key is shorter than the property's name; renaming either to match would break the
    /// lookup.
    /// </summary>
    public bool HUDVideoButtonEnabled { get; } = properties.GetProperty<bool>("hudVideoEnabled");

    public bool ComeBackRewardNotificationsEnabled { get; } = properties.GetProperty<bool>("comeBackRewardNotificationsEnabled");

    public bool NativeSharingButtonsEnabled { get; } = properties.GetProperty<bool>("nativeSharingButtonsEnabled");

    public bool SessionRestarterEnabled { get; } = properties.GetProperty<bool>("sessionRestarterEnabled");

    public bool SpeedupWithVideoButtonEnabled { get; } = properties.GetProperty<bool>("speedupWithVideoButtonEnabled");

    public bool GiftShopEnabled { get; } = properties.GetProperty<bool>("giftShopEnabled");

    public bool DailyBonusEnabled { get; } = properties.GetProperty<bool>("dailyBonusEnabled");

    /// <summary>Land beside the player's own is offered to him.</summary>
    public bool LandOffersEnabled { get; } = properties.GetProperty<bool>("landOffersEnabled");

    public bool ExpansionGoldCostCounterSubtractionEnabled { get; } = properties.GetProperty<bool>("expansionGoldCostCounterSubtractionEnabled");

    public bool GiftShopWatchVideoOrSpendGoldEnabled { get; } = properties.GetProperty<bool>("giftShopWatchVideoOrSpendGoldEnabled");

    /// <summary>
    /// The key has no "Enabled" at its end, unlike the property.
    /// </summary>
    public bool GiftShopWatchVideoForSecondRewardEnabled { get; } = properties.GetProperty<bool>("giftShopWatchVideoForSecondReward");

    public bool PreOrderRewardProgressLockedEnabled { get; } = properties.GetProperty<bool>("preOrderRewardProgressLockedEnabled");

    public bool ShowSpeedUpPopupAfterConstructingBuilding { get; } = properties.GetProperty<bool>("showSpeedUpPopupAfterConstructingBuilding");

    /// <summary>
    /// The key speaks of a "freeVideoOffer", so a search of the data for the property's name finds
    /// nothing.
    /// </summary>
    public bool FreeOfferEnabled { get; } = properties.GetProperty<bool>("freeVideoOfferEnabled");

    public bool NewPopularityLoopEnabled { get; } = properties.GetProperty<bool>("newPopularityLoopEnabled");

    public bool SpeedUpOrdersEnabled { get; } = properties.GetProperty<bool>("speedUpOrdersEnabled");

    public bool SellBuildingsEnabled { get; } = properties.GetProperty<bool>("sellBuildingsEnabled");

    public bool TrashSystemEnabled { get; } = properties.GetProperty<bool>("trashSystemEnabled");

    public bool VerticalAnimalShopEnabled { get; } = properties.GetProperty<bool>("verticalAnimalShopEnabled");

    public bool PowerGenerationEnabled { get; } = properties.GetProperty<bool>("powerGenerationEnabled");

    public bool ZookeepersEnabled { get; } = properties.GetProperty<bool>("zookeepersEnabled");

    public bool OngoingQuestsEnabled { get; } = properties.GetProperty<bool>("ongoingQuestsEnabled");

    public bool DailyBonusVideoEnabled { get; } = properties.GetProperty<bool>("dailyBonusVideoEnabled");

    public bool VatEnabled { get; } = properties.GetProperty<bool>("vatEnabled");
}
