namespace Brambleholt.World;

public enum MapLifeAnimalType
{
    AquaticAnimal = 0,
    Bird = 1,
    Butterfly = 2,
}

/// <summary>A creature that is there for a while, matters to nothing, and is never saved.</summary>
public abstract class MapLifeAnimal(MapLifeAnimalType type)
{
    public MapLifeAnimalType Type => type;
}

/// <summary>Comes up from the water for a moment.</summary>
/// <param name="isInLake">Not at sea.</param>
public sealed class AquaticAnimal(GridIndex index, bool isInLake) : MapLifeAnimal(MapLifeAnimalType.AquaticAnimal)
{
    public GridIndex Index => index;

    public bool IsInLake => isInLake;
}

/// <summary>A flock on its way across the island.</summary>
/// <param name="mapRange">It is gone when either of its coordinates leaves this range.</param>
public sealed class Bird(GridPoint point, Direction direction, Range<float> mapRange) : MapLifeAnimal(MapLifeAnimalType.Bird)
{
    public GridPoint Point => point;

    public Direction Direction => direction;

    public Range<float> MapRange => mapRange;
}

/// <param name="point">What it flutters around.</param>
public sealed class Butterfly(GridPoint point) : MapLifeAnimal(MapLifeAnimalType.Butterfly)
{
    public GridPoint Point => point;
}
