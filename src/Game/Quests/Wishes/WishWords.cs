/*
 * Builds the phrases of wishes from a subject and an amount. The texts are functions, so their
 * words are chosen when they are called, from the subject as it is then; Build and Upgrade hand
 * Buildings to Says as the part that names what is built. Collect also needs the product, and
 * returns its finished text at once.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

/// <summary>What wishes say, as closely as they name what they are about.</summary>
public static class WishWords
{
    /// <summary>
    /// Goes from the closest name to the loosest and takes the first that isn't null. Any amount
    /// but 1 asks for the plural, 0 included.
    /// </summary>
    public static QuestText Buildings { get; } = OfRarity((about, amount) => about.Building?.NameInSentence
        ?? about.DecorationType?.ToLocalization(amount != 1)
        ?? about.BuildingType?.ToLocalizedString(amount != 1)
        ?? Localization.Key("buildings"));

    /// <summary>The species, else those of a landscape, else any.</summary>
    public static QuestText Animals { get; } = OfRarity((about, amount) =>
    {
        if (about.AnySpecies is { } species)
            return species.LocalizedFullName(about.Animal?.Gender ?? about.Gender, about.Animal?.Age ?? about.Age).ToLower(isNoun: true);
        var animals = EnumExtensions.AnimalAgeGenderLocalization(about.Gender, about.Age) is { } format
            ? Localization.Format(format, Localization.PluralKey("animal", amount))
            : Localization.PluralKey("animal", amount);
        // Any counts as no landscape; otherwise it would be named in brackets.
        return about.BiomeType is { } biome and not HabitatBiomeType.Any ? Localization.Format("{0} ({1})", animals, biome.ToLocalizedString()) : animals;
    });

    public static QuestText Things { get; } = OfRarity(QuestKinds.Things);

    /// <summary>Nobody builds a bush.</summary>
    public static QuestText Build { get; } = (about, amount) => Says(about.IsDecoration ? "add_x" : "build_x", Buildings)(about, amount);

    /// <summary>
    /// The order counts: a level above 0 wins even if IsMaxUpgradeLevel is set.
    /// </summary>
    public static QuestText Upgrade { get; } = (about, amount) => (about switch
    {
        { UpgradeLevel: > 0 } => Says("upgrade_x_to_y", Buildings, (_, _) => Localization.Format(Localization.Key("level_x"), Localization.Integer(about.UpgradeLevel))),
        { IsMaxUpgradeLevel: true } => Says("upgrade_x_to_max_level", Buildings),
        _ => Says("warehouse.upgrade_building_name", Buildings),
    })(about, amount);

    public static ILocalizedString Collect(QuestSubject about, CurrencyType product, long amount)
    {
        var (profit, number) = (product.ToLocalizationInSentence(Localization.Many), Localization.Integer(amount));
        // A total names number and product. Otherwise a known source is named, and only without
        // one does the text give the number of times.
        var text = about.Measurement == ProfitMeasurementType.TotalAmount ? Localization.Format(Localization.Key("collect_a_total_of_0_1"), number, profit)
            : (about.Building?.NameInSentence ?? about.Species?.LocalizedName) is { } from ? Localization.Format(Localization.Key("collect_x_from_y"), profit, from)
            : Localization.Format(Localization.PluralKey("collect_x_y_time", amount), profit, number);
        return text.ToCapital();
    }
}
