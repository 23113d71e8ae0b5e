/*
 * Maps rarities to their looks, and looks to names and rays. The overloads for Rarity go through
 * ToVisualRarity first, so the rules for names and rays are kept once, on VisualRarity. Locked
 * looks can show rays but have no names, so text must be asked for with the unlocked look.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.Kinds;

/// <summary>How rare things look and what they are called.</summary>
public static partial class EnumExtensions
{
    /// <summary>
    /// An unknown rarity becomes None, which shows no rays but throws when its name is asked for.
    /// </summary>
    public static VisualRarity ToVisualRarity(this Rarity rarity) => rarity switch
    {
        Rarity.Common => VisualRarity.Common,
        Rarity.Rare => VisualRarity.Rare,
        Rarity.Legendary => VisualRarity.Legendary,
        Rarity.Special => VisualRarity.Special,
        Rarity.Mythical => VisualRarity.Mythical,
        _ => VisualRarity.None,
    };

    /// <summary>What the player can't have yet looks paler.</summary>
    public static VisualRarity ToVisualRarity(this Rarity rarity, bool isLocked) => rarity.ToVisualRarity() switch
    {
        var unlocked when !isLocked || unlocked == VisualRarity.None => unlocked,
        VisualRarity.Mythical => VisualRarity.LockedMythical,
        var unlocked => unlocked + (VisualRarity.LockedCommon - VisualRarity.Common),
    };

    /// <summary>
    /// The number is carried over as it is, so both enumerations must give the same rarity the same
    /// number. Undefined values become None.
    /// </summary>
    public static VisualRarity ToVisualRarity(this PurchasableBoostRarityType rarity) =>
        Enum.IsDefined(rarity) ? (VisualRarity)(int)rarity : VisualRarity.None;

    /// <summary>
    /// Locking plays no part here, as this mapping yields only unlocked looks.
    /// </summary>
    public static bool ShouldShowRays(this Rarity rarity) => rarity.ToVisualRarity().ShouldShowRays();

    /// <summary>
    /// Locked looks keep their rays.
    /// </summary>
    public static bool ShouldShowRays(this VisualRarity rarity) =>
        rarity is VisualRarity.Legendary or VisualRarity.LockedLegendary or VisualRarity.Mythical or VisualRarity.LockedMythical;

    /// <summary>
    /// Throws for a rarity that maps to None.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this Rarity rarity) => rarity.ToVisualRarity().ToLocalizedString();

    public static ILocalizedString ToLocalizedString(this Rarity rarity, ILocalizedString value) => rarity.ToVisualRarity().ToLocalizedString(value);

    /// <summary>The looks of locked things have no name of their own.</summary>
    public static ILocalizedString ToLocalizedString(this VisualRarity rarity) => Key(rarity switch
    {
        VisualRarity.Common => "rarity.common",
        VisualRarity.Rare => "rarity.rare",
        VisualRarity.Legendary => "rarity.legendary",
        VisualRarity.Special => "rarity.special",
        VisualRarity.Mythical => "rarity.mythical",
        _ => throw NotSupported(rarity),
    });

    /// <summary>
    /// Puts the value, such as the name of a thing, into the rarity's phrase. None and the locked
    /// looks throw, as they do for the bare name.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this VisualRarity rarity, ILocalizedString value) => With(
        rarity switch
        {
            VisualRarity.Common => "common_x",
            VisualRarity.Rare => "rare_x",
            VisualRarity.Legendary => "legendary_x",
            VisualRarity.Special => "rarity.special",
            VisualRarity.Mythical => "mythical_x",
            _ => throw NotSupported(rarity),
        },
        value);
}
