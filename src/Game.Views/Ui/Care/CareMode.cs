using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>A way to care for many at once, with its tab in every such bar.</summary>
/// <param name="Supply">The mode opens with whatever makes this.</param>
public sealed record CareMode(GamePlayMode Mode, CurrencyType Supply, Func<NeedsPopupRequest> Request)
{
    public static IReadOnlyList<CareMode> All { get; } =
    [
        new(GamePlayMode.FeedMode, CurrencyType.Vegetable, static () => new FeedModePopupRequest()),
        new(GamePlayMode.SupplyMode, CurrencyType.Soap, static () => new SupplyModePopupRequest()),
        new(GamePlayMode.WaterMode, CurrencyType.Water, static () => new WaterModePopupRequest()),
    ];

    public bool IsUnlocked(Game game) => game.Properties.BuildingPropertiesList.FindSupplyUnlockLevel(Supply) is { } level && game.GameState.Level >= level;
}
