namespace Brambleholt.Presentation;

/// <summary>Everything that views of the island's things work with. A feature whose views need more adds itself here.</summary>
public sealed record GridObjectViewDependencies(
    Timing Timing,
    IsometricGridView IsometricGridView,
    OverlayManager OverlayManager,
    GameplayModeManager GameplayModeManager,
    PopupManager PopupManager,
    GameState GameState,
    IslandsManager IslandsManager,
    WarehouseManager WarehouseManager,
    MovieTheaterManager MovieTheaterManager,
    GiftShopManager GiftShopManager,
    VisitorQuestManager VisitorQuestManager,
    DailyQuestsManager DailyQuestsManager,
    EventRoster EventRoster,
    AllEventsProperties AllEventsProperties,
    BreedingOpportunities BreedingOpportunities,
    FriendsModule FriendsModule);
