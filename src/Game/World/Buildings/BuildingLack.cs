namespace Brambleholt.World;

/// <summary>What a building would need to do its best, the most pressing first.</summary>
public enum BuildingLack
{
    None = 0,
    Road = 1,
    Power = 2,
    Zookeepers = 3,
    Animals = 4,
    Food = 5,
    Supplies = 6,
}

public static class BuildingLacks
{
    /// <summary>The building stands still; without the others it only has nothing to do.</summary>
    public static bool StopsWork(this BuildingLack lack) => lack is BuildingLack.Road or BuildingLack.Power or BuildingLack.Zookeepers;
}
