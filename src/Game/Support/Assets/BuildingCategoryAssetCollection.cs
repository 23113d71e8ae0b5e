/*
 * Ties building categories to their signs and to what guests feel who look for them. The base
 * class builds its dictionary from Assets at the first lookup and answers from that afterwards.
 */
namespace Brambleholt.Support;

/// <param name="Emotions">What a guest feels who looks for such a building.</param>
public sealed record BuildingCategorySettings(IReadOnlyList<string> SpriteNames, IReadOnlyList<WalkerEmotionType> Emotions)
{
    /// <summary>
    /// Looked up anew at each enumeration, as Select is lazy. The full name is needed because this
    /// property hides the class Sprites.
    /// </summary>
    public IEnumerable<Sprite> Sprites => SpriteNames.Select(Engine.Drawing.Sprites.Get);
}

public sealed class BuildingCategoryAssetCollection
    : AssetCollection<BuildingCategory, BuildingCategorySettings, BuildingCategoryAssetCollection>
{
    /// <summary>
    /// A category without an entry gives a warning and null.
    /// </summary>
    protected override IEnumerable<(BuildingCategory, BuildingCategorySettings)> Assets =>
    [
        (BuildingCategory.Flowers, new(["ui/sign/flower"], [WalkerEmotionType.Angry])),
        (BuildingCategory.Food, new(["ui/sign/food"], [WalkerEmotionType.Hungry])),
        (BuildingCategory.Drinks, new(["ui/sign/drink"], [WalkerEmotionType.Thirsty])),
        (BuildingCategory.Toilets, new(["ui/sign/toilet"], [WalkerEmotionType.ToiletUrge])),
        (BuildingCategory.FirstAid, new(["ui/sign/firstaid"], [WalkerEmotionType.Nauseous])),
        (BuildingCategory.TrashCan, new(["ui/sign/trash"], [])),
        (BuildingCategory.RestingSpot, new(["ui/sign/bench"], [WalkerEmotionType.Tired])),
    ];
}
