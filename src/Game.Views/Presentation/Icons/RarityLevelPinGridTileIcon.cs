namespace Brambleholt.Presentation;

/// <summary>Shows how far a building is improved, on a label as precious as the building.</summary>
public sealed class RarityLevelPinGridTileIcon : ButtonGridTileIcon
{
    public required Picture Banner { get; init; }

    public required OMBText LevelText { get; init; }

    public void Initialize(UpgradeBuildingModule module, Action onClicked)
    {
        LevelText.LocalizedString = GridObjectTexts.OutOf(module.Level, module.MaxLevel);
        Banner.Sprite = Sprites.Get($"ui/button/{GetColor(module.BuildingInfo.Rarity)}/small");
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
