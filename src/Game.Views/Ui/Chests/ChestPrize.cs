/*
 * Turns a reward into a flat list of things to show, one entry per distinct building, habitat
 * object or animal with its count, and one per currency with a positive value. The list is sorted
 * by rising rarity, and ChestPopup reveals it in that order. OrderBy is stable, so within one
 * rarity currencies come first, then buildings, habitat objects and animals.
 */
namespace Brambleholt.Ui;

/// <summary>One thing out of a chest, ready to be shown.</summary>
public sealed record ChestPrize(string Key, Rarity Rarity, ILocalizedString Name, long Amount, string PictureName)
{
    /// <summary>Looks at the player, alive, and calls.</summary>
    public AnimalProperties? Animal { get; init; }

    /// <summary>
    /// Set by FromCurrency for currencies that belong to an entity. When present, the card draws
    /// its preview instead of PictureName.
    /// </summary>
    public EntityCurrencyProperties? EntityCurrency { get; init; }

    /// <summary>The commonest first: the best comes last.</summary>
    public static IReadOnlyList<ChestPrize> GetAll(Reward reward, Properties properties) =>
    [
        .. reward.Currencies.Rewards.Where(currency => currency.Value > 0).Select(currency => FromCurrency(currency, properties))
            .Concat(reward.Buildings.Rewards.Distinct().Select(building => new ChestPrize(
                building.BaseKey, building.BuildingRarity, building.LocalizedName, reward.Buildings.GetCount(building), $"building/{building.BaseKey}")))
            .Concat(reward.HabitatObjects.Rewards.Distinct().Select(thing => new ChestPrize(
                thing.FullBaseKey, thing.Rarity, thing.LocalizedName, reward.HabitatObjects.GetCount(thing), thing.PictureName)))
            .Concat(reward.Animals.Rewards.Distinct().Select(animal => new ChestPrize(
                animal.FullBaseKey, animal.Rarity, animal.LocalizedKindName, reward.Animals.GetCount(animal), animal.PictureName) { Animal = animal }))
            .OrderBy(prize => prize.Rarity),
    ];

    /// <summary>
    /// A currency known as an entity currency brings its own rarity, name and picture. Any other
    /// counts as common, so it sorts to the front, and its name is worded for the amount.
    /// </summary>
    private static ChestPrize FromCurrency(Currency currency, Properties properties)
    {
        if (properties.FindEntityCurrency(currency.Name) is { } entity)
            return new ChestPrize(currency.Name, entity.Rarity, entity.LocalizedName, currency.Value, entity.PictureName) { EntityCurrency = entity };
        var type = currency.ToCurrencyType();
        return new ChestPrize(currency.Name, Rarity.Common, type.ToLocalization(currency.Value), currency.Value, $"currency/{type}");
    }
}
