namespace Brambleholt.Tutorials;

/// <summary>A lesson about a building on the plaza, whose doors have opened with a level.</summary>
/// <param name="place">Which one.</param>
public abstract class PlazaTutorial(TutorialType type, Game game, string place) : Tutorial(type, game)
{
    public override bool IsNews => true;

    protected AllTutorialsProperties Settings { get; } = game.Properties.AllTutorialsProperties;

    protected ZooEntrancePlazaBuilding? FindPlace()
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is ZooEntrancePlazaBuilding { IsLevelLocked: false } building && building.BaseKey == place) return building;
        return null;
    }
}
