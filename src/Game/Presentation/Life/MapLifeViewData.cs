namespace Brambleholt.Presentation;

/// <summary>Which creatures of one kind an island has, and how often they come.</summary>
public abstract class MapLifeViewDataBase<T> where T : MapLifeAnimationDefinitionBase
{
    private readonly WeightedList<T> _animationDefinitions = new();

    public required IReadOnlyList<(float Chance, T Value)> AnimationDefinitions
    {
        init
        {
            foreach (var (chance, definition) in value) _animationDefinitions.Add(definition, chance);
        }
    }

    public T SpawnRandom() => _animationDefinitions.PickRandom()!;
}

public sealed class AquaticAnimalViewData : MapLifeViewDataBase<AquaticAnimalAnimationDefinition>
{
    /// <summary>Seconds from one to the next.</summary>
    public required Range<double> DelayRange { get; init; }
}

public sealed class BirdViewData : MapLifeViewDataBase<BirdAnimationDefinition>
{
    public required Range<double> DelayRange { get; init; }

    /// <summary>Flocks that are there when the player comes.</summary>
    public required int StartAmount { get; init; }
}

/// <summary>The more decorations, the more butterflies.</summary>
public sealed class ButterflyViewData : MapLifeViewDataBase<ButterflyAnimationDefinition>
{
    public required Range<double> LowDecorationDelay { get; init; }

    public required Range<double> HighDecorationDelay { get; init; }

    /// <summary>From how many decorations on the delay gets shorter, and from how many on it doesn't any more.</summary>
    public required Range<int> Decorations { get; init; }

    public double GetDelay(int decorations)
    {
        var (low, high) = (LowDecorationDelay.PickRandom(), HighDecorationDelay.PickRandom());
        return low + (high - low) * Decorations.PercentageInRange(decorations);
    }
}
