namespace Brambleholt.Rewards;

/// <summary>A kind of chest, as the player can have it.</summary>
public sealed class Chest(ChestProperties properties, GameState gameState)
{
    public ChestProperties Properties => properties;

    public ChestType ChestType => properties.ChestType;

    public ILocalizedString LocalizedName { get; } = GetLocalizedName(properties.ChestType);

    /// <summary>Where it stands alone.</summary>
    public ILocalizedString LocalizedTitle => Localization.Key($"chest_title_{ChestType}");

    /// <summary>The player has the keys.</summary>
    public bool CanAfford => properties.Cost.IsValid && gameState.CanAfford(properties.Cost);

    public static ILocalizedString GetLocalizedName(ChestType type) => Localization.Key(type switch
    {
        ChestType.Free => "free_chest",
        ChestType.Silver => "chest_silver$1",
        ChestType.Golden => "chest_gold$1",
        ChestType.Diamond => "chest_diamond$1",
        ChestType.Land => "chest_land",
        _ => "achievement_chest",
    });
}
