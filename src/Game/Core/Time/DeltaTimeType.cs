namespace Brambleholt.Core;

/// <summary>Which of the game's times something goes by.</summary>
public enum DeltaTimeType
{
    Unscaled = 0,
    Animation = 1,
    Game = 2,
    VIPGame = 3,
}
