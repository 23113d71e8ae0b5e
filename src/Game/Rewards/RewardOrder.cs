namespace Brambleholt.Rewards;

/// <summary>In which order many gifts are shown: the rarest first, and money last.</summary>
/// <param name="kinds">What comes first among equally rare things: "Animal", "HabitatObject" or a type of building.</param>
public sealed class RewardOrder(IReadOnlyList<string> kinds, IReadOnlyList<CurrencyType> currencies)
{
    /// <summary>Each thing once.</summary>
    public IEnumerable<object> Sort(Reward reward) => reward.Things
        .Select(thing => (Thing: thing, Kind: kinds.FindIndex(kind => IsOfKind(thing, kind))))
        .OrderBy(static entry => entry.Kind < 0)
        .ThenByDescending(static entry => GetRarity(entry.Thing))
        .ThenBy(static entry => entry.Kind)
        .Select(static entry => entry.Thing)
        .Concat(reward.Currencies.Rewards.OrderBy(currency => currencies.GetPlaceOf(currency.ToCurrencyType())).Cast<object>());

    private static bool IsOfKind(object thing, string kind) => thing switch
    {
        AnimalProperties => kind == "Animal",
        HabitatObjectProperties => kind == "HabitatObject",
        BuildingProperties building => Enum.TryParse<BuildingType>(kind, ignoreCase: true, out var type) && (building.BuildingType & type) != 0,
        _ => false,
    };

    private static Rarity GetRarity(object thing) => thing switch
    {
        AnimalProperties animal => animal.Rarity,
        HabitatObjectProperties habitatObject => habitatObject.Rarity,
        BuildingProperties building => building.BuildingRarity,
        _ => Rarity.Common,
    };
}
