namespace Brambleholt.World;

public enum MapLifeAnimalType
{
    AquaticAnimal = 0,
    Bird = 1,
    Butterfly = 2,
}

/// <summary>
/// A creature that is there for a while, matters to nothing, and is never saved. They come by the second, so that whoever has left
/// comes back as somebody else.
/// </summary>
public abstract class MapLifeAnimal(MapLifeAnimalType type)
{
    public MapLifeAnimalType Type => type;
}

/// <summary>Comes up from the water for a moment.</summary>
public sealed class AquaticAnimal() : MapLifeAnimal(MapLifeAnimalType.AquaticAnimal)
{
    public GridIndex Index { get; internal set; }

    /// <summary>Not at sea.</summary>
    public bool IsInLake { get; internal set; }
}

/// <summary>A flock on its way across the island.</summary>
public sealed class Bird() : MapLifeAnimal(MapLifeAnimalType.Bird)
{
    public GridPoint Point { get; internal set; }

    public Direction Direction { get; internal set; }

    /// <summary>It is gone when either of its coordinates leaves this range.</summary>
    public Range<float> MapRange { get; internal set; }
}

public sealed class Butterfly() : MapLifeAnimal(MapLifeAnimalType.Butterfly)
{
    /// <summary>What it flutters around.</summary>
    public GridPoint Point { get; internal set; }
}
