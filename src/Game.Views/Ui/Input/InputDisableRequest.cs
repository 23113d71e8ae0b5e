namespace Brambleholt.Ui;

public enum InputDisableRequestSource
{
    BuildingBuilder = 0,
    RoadBuilder = 1,
    SplashScreen = 2,
    HUDLevelUp = 3,
    PhotoMode = 4,
    Cheater = 5,
    Tutorial = 6,
    GameModeManager = 7,
    ExpansionPopup = 8,
    Cutscene = 9,
    PreviewModePopup = 10,
    Minigame = 11,
    Visiting = 12,
}

/// <summary>Who wants which input off. Equal requests are one: whoever is done may take it back with a new one.</summary>
public sealed record InputDisableRequest(InputDisableRequestSource Source, InputHandlerFlags Flags);
