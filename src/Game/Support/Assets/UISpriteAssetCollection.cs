/*
 * Gives the interface its shared pictures by type instead of by name. The table Names ties each
 * listed type to a sprite name, and GetAsset is the one place that reads it. The other methods
 * turn an effect, a rarity, an age and gender or a habitat object into such a type and then go
 * through GetAsset, so another picture for a type needs a change in the table only. Those with a
 * nullable result answer null where there is nothing to show.
 */
namespace Brambleholt.Support;

/// <summary>The pictures that many parts of the interface share.</summary>
public static class UISpriteAssetCollection
{
    /// <summary>
    /// Several types may share a picture: WaitIcon and WaitIconSmall both name "ui/sign/wait", and
    /// a change to one leaves the other as it is. The entries are set through the indexer, so a
    /// type written twice doesn't throw: the later line wins.
    /// </summary>
    private static readonly Dictionary<UISpriteType, string> Names = new()
    {
        [UISpriteType.GameIcon] = "ui/gameicon",
        [UISpriteType.BoostMedium] = "ui/sign/boost",
        [UISpriteType.Crane] = "currency/Crane",
        [UISpriteType.RedCross] = "ui/sign/cross",
        [UISpriteType.SpecialEffectMusic] = "ui/sign/music",
        [UISpriteType.SpecialEffectShow] = "ui/sign/show",
        [UISpriteType.Habitat] = "ui/sign/habitat",
        [UISpriteType.CitizensIcon] = "ui/sign/people",
        [UISpriteType.JobsIcon] = "ui/sign/keeper",
        [UISpriteType.HappinessIcon] = "ui/sign/happy",
        [UISpriteType.BalloonIcon] = "ui/balloon/white",
        [UISpriteType.GoldBackgroundOutlineShop1] = "ui/card/rare",
        [UISpriteType.LandmarkBackgroundOutlineShop1] = "ui/card/legendary",
        [UISpriteType.LandmarkBuildingFrame] = "ui/card/legendary",
        [UISpriteType.ExpansionChest] = "chest/Free",
        [UISpriteType.DemolishIcon] = "ui/sign/demolish",
        [UISpriteType.DemolishCancelIcon] = "ui/sign/cross",
        [UISpriteType.WaitIcon] = "ui/sign/wait",
        [UISpriteType.UpgradeIcon] = "ui/sign/upgrade",
        [UISpriteType.WaitIconSmall] = "ui/sign/wait",
        [UISpriteType.LevelUp] = "currency/LevelUp",
        [UISpriteType.GoldFrameOutline] = "ui/outline/rare",
        [UISpriteType.LandmarkFrameOutline] = "ui/outline/legendary",
        [UISpriteType.GoldFrameOutlineShop2] = "ui/outline/rare",
        [UISpriteType.LandmarkFrameOutlineShop2] = "ui/outline/legendary",
        [UISpriteType.DefaultAvatar] = "avatar/00",
        [UISpriteType.NoAnimal] = "ui/sign/noanimal",
        [UISpriteType.AdultMale] = "ui/sign/male",
        [UISpriteType.AdultFemale] = "ui/sign/female",
        [UISpriteType.BabyMale] = "ui/sign/babymale",
        [UISpriteType.BabyFemale] = "ui/sign/babyfemale",
        [UISpriteType.VideoSmallest] = "ui/sign/video",
        [UISpriteType.GoldFrameOutlineStorage] = "ui/outline/rare",
        [UISpriteType.LandmarkFrameOutlineStorage] = "ui/outline/legendary",
        [UISpriteType.ExclamationBalloonIcon] = "ui/sign/exclamation",
        [UISpriteType.FillBarCommon] = "ui/bar/green",
        [UISpriteType.FillBarRare] = "ui/bar/blue",
        [UISpriteType.FillBarLegendary] = "ui/bar/gold",
        [UISpriteType.WarehouseSlot] = "ui/card/plain",
        [UISpriteType.AnimalBorderRare] = "ui/outline/rare",
        [UISpriteType.AnimalBorderLegendary] = "ui/outline/legendary",
        [UISpriteType.FreeChest] = "chest/Free",
        [UISpriteType.SilverChest] = "chest/Silver",
        [UISpriteType.GoldenChest] = "chest/Golden",
        [UISpriteType.DiamondChest] = "chest/Diamond",
        [UISpriteType.SleepingHut] = "ui/sign/hut",
        [UISpriteType.Toy] = "ui/sign/toy",
        [UISpriteType.Decoration] = "ui/sign/flower",
        [UISpriteType.LikesReceived] = "ui/sign/like",
        [UISpriteType.PlayDaysStreak] = "ui/sign/flame",
        [UISpriteType.BuyExpansion] = "ui/sign/land",
        [UISpriteType.TrashIcon] = "ui/sign/trash",
        [UISpriteType.WateringCan] = "ui/sign/wateringcan",
        [UISpriteType.ChallengeChest] = "chest/Challenge",
        [UISpriteType.AnimalBorderRareSmall] = "ui/outline/rare",
        [UISpriteType.AnimalBorderLegendarySmall] = "ui/outline/legendary",
        [UISpriteType.Alert] = "ui/sign/alert",
    };

    /// <summary>
    /// The type must be in Names, or the dictionary throws a KeyNotFoundException. Whoever adds a
    /// type and asks for it here has to add its line there, too.
    /// </summary>
    public static Sprite GetAsset(UISpriteType type) => Sprites.Get(Names[type]);

    /// <summary>
    /// Null for an effect other than music or a show, so callers must be ready to draw no sign.
    /// </summary>
    public static Sprite? GetSpecialEffectSprite(AttractionSpecialEffectType effect) => effect switch
    {
        AttractionSpecialEffectType.Music => GetAsset(UISpriteType.SpecialEffectMusic),
        AttractionSpecialEffectType.Show => GetAsset(UISpriteType.SpecialEffectShow),
        _ => null,
    };

    /// <summary>
    /// Only these two rarities have a border. Rare becomes AnimalBorderRare and so
    /// "ui/outline/rare"; for the rest null means no border.
    /// </summary>
    public static Sprite? GetHabitatFrameBorder(Rarity rarity) => rarity switch
    {
        Rarity.Rare => GetAsset(UISpriteType.AnimalBorderRare),
        Rarity.Legendary => GetAsset(UISpriteType.AnimalBorderLegendary),
        _ => null,
    };

    /// <summary>
    /// Unlike the border, a bar is there for whatever rarity comes in: what is neither legendary
    /// nor rare gets the green one. That is why the result isn't nullable.
    /// </summary>
    public static Sprite GetFillBarRarity(Rarity rarity) => GetAsset(rarity switch
    {
        Rarity.Legendary => UISpriteType.FillBarLegendary,
        Rarity.Rare => UISpriteType.FillBarRare,
        _ => UISpriteType.FillBarCommon,
    });

    /// <summary>
    /// Both values together choose the sign: Baby and Female give BabyFemale, which is
    /// "ui/sign/babyfemale". A pair that isn't listed, such as one with an undefined value, gives
    /// null.
    /// </summary>
    public static Sprite? GetAgeGender(AnimalAge age, AnimalGender gender) => (age, gender) switch
    {
        (AnimalAge.Adult, AnimalGender.Male) => GetAsset(UISpriteType.AdultMale),
        (AnimalAge.Adult, AnimalGender.Female) => GetAsset(UISpriteType.AdultFemale),
        (AnimalAge.Baby, AnimalGender.Male) => GetAsset(UISpriteType.BabyMale),
        (AnimalAge.Baby, AnimalGender.Female) => GetAsset(UISpriteType.BabyFemale),
        _ => null,
    };

    /// <summary>
    /// Where the age doesn't matter the adult's sign stands for the gender, so Male gives
    /// "ui/sign/male".
    /// </summary>
    public static Sprite? GetGender(AnimalGender gender) => GetAgeGender(AnimalAge.Adult, gender);

    /// <summary>A feeding tray shows what it holds and has no picture of its own.</summary>
    public static Sprite? GetHabitatObject(HabitatObjectType type) => type switch
    {
        HabitatObjectType.Decoration => GetAsset(UISpriteType.Decoration),
        HabitatObjectType.SleepingHut => GetAsset(UISpriteType.SleepingHut),
        HabitatObjectType.Toy => GetAsset(UISpriteType.Toy),
        _ => null,
    };
}
