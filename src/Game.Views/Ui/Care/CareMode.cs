using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>A way to care for many at once, with its tab in every such bar.</summary>
/// <param name="Supply">The mode opens with whatever makes this.</param>
/// <param name="IsWaiting">Something is wanted there, and can be given at once.</param>
public sealed record CareMode(GamePlayMode Mode, CurrencyType Supply, Func<NeedsPopupRequest> Request, Func<Building, GameState, bool> IsWaiting)
{
    public static IReadOnlyList<CareMode> All { get; } =
    [
        new(GamePlayMode.FeedMode, CurrencyType.Vegetable, static () => new FeedModePopupRequest(), static (each, _) => each is HabitatBuilding { NeedsModule.CanFulfill: true }),
        new(GamePlayMode.SupplyMode, CurrencyType.Soap, static () => new SupplyModePopupRequest(), static (each, _) => each is RideBuilding { NeedsModule.CanFulfill: true }),
        new(GamePlayMode.WaterMode, CurrencyType.Water, static () => new WaterModePopupRequest(), static (each, state) =>
            each is SpecialDecorationBuilding { DeteriorationModule.IsSuspended: true } && state.CanAfford(DeteriorationBuildingModule.DefaultWaterCost)),
    ];

    /// <summary>Somebody on the open island waits for it.</summary>
    public bool IsNeeded(Game game) => IsUnlocked(game) && game.IslandsManager.CurrentIsland?.FindBuilding<Building>(each => IsWaiting(each, game.GameState)) is not null;

    public bool IsUnlocked(Game game) => game.Properties.BuildingPropertiesList.FindSupplyUnlockLevel(Supply) is { } level && game.GameState.Level >= level;
}
