/*
 * Collects what a level opens up and draws a card for each piece. Get queries the game's
 * properties for one kind of thing after another, turns the hits into LevelUnlock records and
 * joins the groups in a fixed order; BuildCard makes the node for one such record, wherever it
 * came from. IsNew separates a first appearance from one more of a known building, and decides
 * both the building's place in the list and the tag on the card.
 */
using Brambleholt.Presentation;

namespace Brambleholt.Ui;

/// <summary>Something that the shop sells from a level on, or one more of it.</summary>
/// <param name="Badges">What it is good for, at a glance.</param>
public sealed record LevelUnlock(string Picture, ILocalizedString Name, bool IsNew, VisualRarity Rarity = VisualRarity.Common, IEnumerable<Sprite?>? Badges = null);

/// <summary>What a level opens up.</summary>
public static class LevelUnlocks
{
    /// <summary>
    /// The tag sticks out of this size by 6 at the left and 10 at the top, so whoever lines up
    /// cards must leave room for it.
    /// </summary>
    public const float CardWidth = 172f;
    public const float CardHeight = 176f;

    /// <summary>
    /// The column for badges is 3 * 32 + 8 = 104 high, enough for three of them with 8 over.
    /// </summary>
    private const float BadgeSide = 32f;

    /// <summary>
    /// Get sorts by the index in this array, so Rare is 0, Common 1 and Legendary 2; a rarity
    /// missing here would get -1 and come first.
    /// </summary>
    private static readonly Rarity[] HabitatOrder = [Rarity.Rare, Rarity.Common, Rarity.Legendary];

    /// <summary>Grand sights are something to save for: nobody should overlook them behind a washroom.</summary>
    private static readonly Rarity[] BuildingOrder = [Rarity.Rare, Rarity.Legendary, Rarity.Common];

    /// <summary>First who and what can live in a habitat, then new buildings, the rare before the rest; then what there may be one more of.</summary>
    public static IReadOnlyList<LevelUnlock> Get(Game game, int level)
    {
        var properties = game.Properties;
        // Each species is represented by its first animal, so it gives one card however many
        // animals it has.
        var animals = properties.HabitatGridObjectPropertiesList.AllSpeciesProperties
            .Where(species => species.FirstUnlockLevel == level && species.HasAnimalOfAvailabilityType(GridObjectAvailability.Shop))
            .Select(HabitatGridObjectProperties (species) => species.Animals[0]);
        var things = properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<HabitatObjectProperties>(GridObjectAvailability.Shop)
            .Where(thing => thing.FirstUnlockLevel == level);
        // OrderBy is stable: within a rarity, animals stay before things.
        var inhabitants = animals.Concat(things)
            .OrderBy(thing => Array.IndexOf(HabitatOrder, thing.Rarity))
            .Select(thing => new LevelUnlock(LocalPicture.Of(thing, game.IslandsManager.CurrentIsland), thing.LocalizedName, IsNew: true, thing.Rarity.ToVisualRarity(), GetHome(thing)));
        var roads = properties.AllRoadLayerProperties
            .Where(road => road.UnlockLevel == level)
            .Select(road => new LevelUnlock($"road/{road.RoadType}", road.RoadType.ToLocalizedString().ToCapital(), IsNew: true));
        // A building with UnlockLevels 3 and 7 and FirstUnlockLevel 3 is new at 3 and one more at
        // 7. The count of those already built matters only at its first level. The result walks
        // through the buildings twice, hence the array.
        var buildings = properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings)
            .Where(building => building.UnlockLevels.Contains(level))
            // He was faster than this window: what he has bought already is no news.
            .Where(building => building.FirstUnlockLevel != level || game.BuildingsManager.GetTotalBuildingCount(building) == 0)
            .OrderBy(building => Array.IndexOf(BuildingOrder, building.BuildingRarity))
            .Select(
                building => new LevelUnlock(
                    $"building/{building.BaseKey}",
                    building.LocalizedName,
                    IsNew: building.FirstUnlockLevel == level,
                    building.BuildingRarity.ToVisualRarity(),
                    CategoryBadges.Get(building, properties.WalkersProperties)))
            .ToArray();
        var stages = properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings).OfType<RideBuildingProperties>()
            .SelectMany(ride => GetNextStages(ride, level));
        // Only centres that were open one level earlier count, so a new centre doesn't bring a
        // card for each of its supplies. DistinctBy runs before the level is compared: if the
        // first listed order for a supply opens at 4 and another at 9, level 9 gives no card.
        var orders = properties.BuildingPropertiesList.AllBuildingProperties.OfType<OrderCenterBuildingProperties>()
            .Where(centre => centre.IsUnlocked(level - 1))
            .SelectMany(static centre => centre.Orders.DistinctBy(static order => order.ToCurrencies[0].Name))
            .Where(order => order.PlayerUnlockLevel == level)
            .Select(static order => order.ToCurrencies[0].ToCurrencyType())
            .Select(static supply => new LevelUnlock($"currency/{supply}", supply.ToLocalization(Localization.Many), IsNew: true));
        // Houses that belong to level 1 get no card.
        var houses = properties.BuildingPropertiesList.AllGridTileProperties.OfType<EntrancePlazaBuildingProperties>()
            .Where(house => house.UnlockLevel == level && level > 1)
            .Select(house => new LevelUnlock($"building/{house.BaseKey}", Localization.Key(house.StringReference), IsNew: true));
        return [.. houses, .. inhabitants, .. buildings.Where(building => building.IsNew), .. stages, .. orders, .. roads, .. buildings.Where(building => !building.IsNew)];
    }

    /// <summary>The first stage comes with the ride.</summary>
    private static IEnumerable<LevelUnlock> GetNextStages(RideBuildingProperties ride, int level)
    {
        // Stages count from 0 here and from 1 on the card, so Stages[1] is shown as stage 2. For a
        // ride that opens at 5, a stage of level 5 is skipped as part of that opening, while one
        // of level 8 gets its card at 8.
        for (var stage = 1; stage < ride.Stages.Count - 1; stage++)
        {
            if (ride.Stages[stage].UnlockLevel != level || level <= ride.FirstUnlockLevel) continue;
            yield return new LevelUnlock(
                $"building/{ride.BaseKey}",
                Localization.Format(Localization.Key("ride_stage_x"), ride.LocalizedName, Localization.Integer(stage + 1)),
                IsNew: true,
                ride.BuildingRarity.ToVisualRarity());
        }
    }

    /// <summary>What fits everywhere needs no sign.</summary>
    private static IEnumerable<Sprite?> GetHome(HabitatGridObjectProperties thing) =>
        thing.BiomeType == HabitatBiomeType.Any ? [] : [HabitatBiomeAssetCollection.GetIcon(thing.BiomeType)];

    public static Node BuildCard(LevelUnlock unlock)
    {
        var name = Kit.Text(FontSize.Size22, GridObjectItemView.GetTextStyle(unlock.Rarity), minSize: FontSize.Size18);
        name.LocalizedString = unlock.Name.ToCapital();
        var tag = Kit.Text(FontSize.Size22, unlock.IsNew ? TextStyleType.BordeauxSh : TextStyleType.GreenSh, minSize: FontSize.Size18);
        tag.LocalizedString = unlock.IsNew ? Localization.Key("new") : Localization.Integer(1L, NumberFormatting.PlusX);
        var badges = CategoryBadges.Build(BadgeSide);
        badges.UpdateBadges(unlock.Badges is not null, () => unlock.Badges!);
        return new Node(unlock.Picture, Kit.Panel($"card/{GridObjectItemView.GetCard(unlock.Rarity)}"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(4f, 40f, 4f, 4f),
            new Node("Picture", Kit.Icon(unlock.Picture)).Filling(12f, 52f, 12f, 16f),
            badges.Node.Sized(BadgeSide, 3f * BadgeSide + 8f).At(TextAnchor.UpperRight, -9f, -12f),
            new Node("Name", name).AlongBottom(50f, 9f, 6f, 9f),
            new Node("Tag", Kit.Panel(unlock.IsNew ? "button/red/small" : "button/green/small")) { new Node("Text", tag).Filling(8f, 5f, 8f, 1f) }
                .Sized(76f, 38f).At(TextAnchor.UpperLeft, -6f, 10f),
        }.Fixed(CardWidth, CardHeight);
    }
}
