namespace Brambleholt.Ui;

/// <summary>The small pictures that say at a glance what something is good for.</summary>
public static class CategoryBadges
{
    private const int Most = 3;
    private const float Side = 40f;

    public static GridObjectCategoryBadgesView Build(float side = Side)
    {
        Picture[] badges = [.. Enumerable.Range(0, Most).Select(_ => Kit.Icon())];
        var view = new GridObjectCategoryBadgesView { CategoryBadges = badges };
        Kit.Column("Badges", 4f, [.. badges.Select((badge, i) => new Node($"Badge{i}", badge).Fixed(side, side))]).Add(view);
        return view;
    }

    public static IEnumerable<Sprite?> Get(BuildingProperties properties, WalkersProperties walkers) => properties switch
    {
        HabitatBuildingProperties habitat => [HabitatBiomeAssetCollection.GetIcon(habitat.BiomeType)],
        FacilityBuildingProperties { IsStorageBuilding: true } storage => [CurrencySpriteAssetCollection.GetCurrencySprite(storage.Product)],
        PowerGeneratorBuildingProperties => [Sprites.Get("ui/sign/power")],
        ZookeeperProviderBuildingProperties => [Sprites.Get("ui/sign/keeper")],
        _ => Get(properties.BuildingCategory, walkers),
    };

    /// <summary>How old and of what kind, and where it feels at home. What fits everywhere needs no sign.</summary>
    public static IEnumerable<Sprite?> Get(HabitatGridObjectProperties properties)
    {
        if (properties is AnimalProperties animal) yield return GetSign(animal);
        if (properties.BiomeType != HabitatBiomeType.Any) yield return HabitatBiomeAssetCollection.GetIcon(properties.BiomeType);
    }

    public static Sprite GetSign(AnimalProperties animal) => UISpriteAssetCollection.GetAgeGender(animal.Age, animal.Gender)!;

    /// <summary>What it offers, and what the guests feel who come for it. An angry face would look as if it annoyed them.</summary>
    private static IEnumerable<Sprite?> Get(BuildingCategory category, WalkersProperties walkers)
    {
        if (category == BuildingCategory.None || BuildingCategoryAssetCollection.GetAsset(category) is not { } settings) return [];
        var feelings = settings.Emotions
            .Where(emotion => emotion != WalkerEmotionType.Angry && walkers.AvailableEmotions.Any(available => available.EmotionType == emotion))
            .Select(emotion => WalkerEmotionAssetCollection.GetAsset(emotion)?.EmotionSprite).OfType<Sprite>();
        return settings.Sprites.Concat(feelings).Distinct();
    }
}
