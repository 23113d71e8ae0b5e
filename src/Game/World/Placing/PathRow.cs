namespace Brambleholt.World;

/// <summary>Lanterns, benches and signs line a path, one here and the next some steps on. Plants and lawns may grow side by side.</summary>
/// <param name="moved">It stands on the island already, and is no neighbour of its own.</param>
public sealed class PathRow(Island island, BuildingProperties building, Building? moved = null)
{
    /// <summary>From one to the next, where the player hasn't shown yet how he likes it.</summary>
    private const int UsualStep = 4;

    /// <summary>Two that stand farther apart aren't a row.</summary>
    private const int LongestStep = 6;

    /// <summary>Right beside each other they are a heap.</summary>
    private const int ShortestStep = 2;

    public bool IsMeant { get; } = building is DecorationBuildingProperties
    {
        DecorationType: not (DecorationType.Tree or DecorationType.Bush or DecorationType.Flower or DecorationType.Park or DecorationType.Plaza),
    };

    public bool MakesHeap(GridArea area) => IsMeant && !KeepsStep(area, ShortestStep);

    /// <summary>No other of its kind is nearer.</summary>
    public bool KeepsStep(GridArea area, int step)
    {
        foreach (var tile in area.AddRange(step - 1).Indices)
            if (FindTwin(tile) is not null) return false;
        return true;
    }

    /// <summary>As far as the last one stands from the one before.</summary>
    public int FindStep(GridIndex last)
    {
        if (FindTwin(last) is not { } twin) return UsualStep;
        for (var step = ShortestStep; step <= LongestStep; step++)
            foreach (var tile in twin.Area.AddRange(step).Indices)
                if (FindTwin(tile) is { } other && other != twin) return step;
        return UsualStep;
    }

    private Building? FindTwin(GridIndex tile) =>
        island.IsometricGrid.FindGridObject(tile) is Building other && other.BuildingProperties == building && other != moved ? other : null;
}
