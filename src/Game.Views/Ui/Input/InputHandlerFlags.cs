namespace Brambleholt.Ui;

/// <summary>The parts of the input that can be switched off.</summary>
[Flags]
public enum InputHandlerFlags
{
    None = 0,
    IslandCamera = 1,
    IslandInput = 2,
    IslandOverlay = 4,
    Island = IslandCamera | IslandInput | IslandOverlay,
    WorldMapCamera = 8,
    WorldMapInput = 16,
    WorldMapOverlay = 32,
    WorldMap = WorldMapCamera | WorldMapInput | WorldMapOverlay,
    IslandAndWorldMap = Island | WorldMap,
}
