namespace Brambleholt.Presentation;

/// <summary>Shows how far a building is improved, on a label as precious as the building.</summary>
public sealed class RarityLevelPinGridTileIcon : ButtonGridTileIcon
{
    public required Picture Banner { get; init; }

    public required OMBText LevelText { get; init; }

    public void Initialize(Building building, Action onClicked)
    {
        LevelText.LocalizedString = Localization.Integer(building.Level);
        Banner.Sprite = Sprites.Get($"ui/button/{GetColor(building.Rarity)}/small");
        Initialize(onClicked);
    }

    private static string GetColor(Rarity rarity) => rarity switch
    {
        Rarity.Common => "green",
        Rarity.Rare => "blue",
        Rarity.Legendary => "gold",
        _ => "purple",
    };
}
