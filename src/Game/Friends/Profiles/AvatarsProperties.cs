/*
 * Reads from the settings which portraits and backgrounds there are and what they cost. The
 * constructor turns each nested section into a property object and then puts one free element into
 * any list that stayed empty, so that whoever picks a face from these lists finds one.
 */
namespace Brambleholt.Friends;

/// <summary>A face or what stands behind it, and what it costs. Without a price it belongs to everybody.</summary>
public abstract class AvatarElementProperties(string identifier, Currency currencyCost)
{
    public string Identifier => identifier;

    public Currency CurrencyCost => currencyCost;

    /// <summary>
    /// Leaving out currencyCost gives Currency.Invalid in GetCost, and so makes the element free.
    /// </summary>
    public bool IsUnlockedByDefault => !currencyCost.IsValid;
}

public sealed class AvatarPortraitProperties(string identifier, AvatarPortraitType portraitType, Currency currencyCost) : AvatarElementProperties(identifier, currencyCost)
{
    public AvatarPortraitType PortraitType => portraitType;
}

public sealed class AvatarBackgroundProperties(string identifier, AvatarBackgroundType backgroundType, Currency currencyCost) : AvatarElementProperties(identifier, currencyCost)
{
    public AvatarBackgroundType BackgroundType => backgroundType;
}

public sealed class AvatarsProperties
{
    private const string PropertyBaseKey = "avatars";

    public AvatarsProperties(IPropertyDictionaryRoot root)
    {
        // Without this section both lists keep their empty initial value, and the checks below
        // fill them.
        if (root.TryGetPropertyDictionary(PropertyBaseKey, out var section))
        {
            Portraits = section.GetAllNestedPropertyDictionariesWithType("avatarPortrait", static portrait => new AvatarPortraitProperties(
                GetIdentifier(portrait), portrait.GetProperty<AvatarPortraitType>("portraitType"), GetCost(portrait)));
            Backgrounds = section.GetAllNestedPropertyDictionariesWithType("avatarBackground", static background => new AvatarBackgroundProperties(
                GetIdentifier(background), background.GetProperty<AvatarBackgroundType>("backgroundType"), GetCost(background)));
        }

        // Nobody goes without a face.
        if (Portraits.Count == 0) Portraits = [new AvatarPortraitProperties($"{PropertyBaseKey}.{AvatarPortraitType.Avatar00}", AvatarPortraitType.Avatar00, Currency.Invalid)];
        // Each list is checked by itself, so settings with portraits but no backgrounds still get
        // the blue one. Its price is Currency.Invalid, which makes it unlocked from the start.
        if (Backgrounds.Count == 0)
        {
            // The identifier comes out as "avatars.backgroundBlue".
            Backgrounds =
            [
                new AvatarBackgroundProperties(
                    $"{PropertyBaseKey}.background{AvatarBackgroundType.Blue}", AvatarBackgroundType.Blue, Currency.Invalid),
            ];
        }
    }

    public IReadOnlyList<AvatarPortraitProperties> Portraits { get; } = [];

    public IReadOnlyList<AvatarBackgroundProperties> Backgrounds { get; } = [];

    /// <summary>
    /// Unlocks and the worn pair are saved under this identifier. Without one the section's full
    /// key serves, so renaming such a section cuts it off from what was saved.
    /// </summary>
    private static string GetIdentifier(IPropertyDictionary section) => section.GetOptionalProperty("identifier", section.FullBaseKey);

    private static Currency GetCost(IPropertyDictionary section) => section.GetOptionalProperty("currencyCost", Currency.Invalid);
}
