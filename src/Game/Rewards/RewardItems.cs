/*
 * Builds one flat list from the typed sections of a property dictionary: for each kind, the
 * sections under its PropertiesTypeKey become items, and the disabled ones are dropped at the end.
 */
namespace Brambleholt.Rewards;

/// <summary>Reads what a chest or a gift may hold.</summary>
public static class RewardItems
{
    /// <summary>One kind after the other; what is switched off is left out.</summary>
    public static IReadOnlyList<RewardItemProperties> ReadAll(IPropertyDictionary properties)
    {
        // A new kind of item has to be added here too, or ReadAll passes over its sections. The
        // order of these lines is the order of the result.
        RewardItemProperties[] all =
        [
            .. properties.GetAllNestedPropertyDictionariesWithType(SpeciesRewardItemProperties.PropertiesTypeKey, section => new SpeciesRewardItemProperties(section)),
            .. properties.GetAllNestedPropertyDictionariesWithType(HabitatObjectRewardItemProperties.PropertiesTypeKey, section => new HabitatObjectRewardItemProperties(section)),
            .. properties.GetAllNestedPropertyDictionariesWithType(BuildingRewardItemProperties.PropertiesTypeKey, section => new BuildingRewardItemProperties(section)),
            .. properties.GetAllNestedPropertyDictionariesWithType(PartRewardItemProperties.PropertiesTypeKey, section => new PartRewardItemProperties(section)),
            .. properties.GetAllNestedPropertyDictionariesWithType(CardRewardItemProperties.PropertiesTypeKey, section => new CardRewardItemProperties(section)),
            .. properties.GetAllNestedPropertyDictionariesWithType(CurrencyRewardItemProperties.PropertiesTypeKey, section => new CurrencyRewardItemProperties(section)),
        ];
        // Filtered after construction, so a section that is switched off still has its properties
        // read.
        return all.Where(item => item.IsEnabled);
    }
}
