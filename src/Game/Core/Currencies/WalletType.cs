namespace Brambleholt.Core;

public enum WalletType
{
    GameState = 0,
    ParkFestivalEvent = 1,
    AdventureLandEvent = 2,
    LeaderboardEvent = 4,
    MiningMadnessEvent = 5,
}

/// <summary>Currencies of which there is one for each thing.</summary>
public enum CurrencyCategory
{
    Unknown = -1,
    Part = 0,
    Card = 1,
}
