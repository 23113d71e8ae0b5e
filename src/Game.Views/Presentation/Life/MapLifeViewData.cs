namespace Brambleholt.Presentation;

/// <summary>Which creatures of one kind an island has, and how often they come.</summary>
public abstract class MapLifeViewDataBase<T> where T : MapLifeAnimationDefinitionBase
{
    private readonly WeightedList<T> _animationDefinitions = new();

    protected IEnumerable<T> Kinds => _animationDefinitions.GetAllKeys();

    public required IReadOnlyList<(float Chance, T Value)> AnimationDefinitions
    {
        init
        {
            foreach (var (chance, definition) in value) _animationDefinitions.Add(definition, chance);
        }
    }

    public T SpawnRandom() => _animationDefinitions.PickRandom()!;

    /// <summary>How many are there at most when each stays so long and the next comes so soon.</summary>
    protected static int CountAtOnce(double stay, double delay) => (int)Math.Ceiling(stay / delay) + 1;
}

public sealed class AquaticAnimalViewData : MapLifeViewDataBase<AquaticAnimalAnimationDefinition>
{
    /// <summary>Seconds from one to the next.</summary>
    public required Range<double> DelayRange { get; init; }

    public int MostAtOnce => CountAtOnce(Kinds.Max(static kind => kind.Duration), DelayRange.Minimum);
}

public sealed class BirdViewData : MapLifeViewDataBase<BirdAnimationDefinition>
{
    public required Range<double> DelayRange { get; init; }

    /// <summary>Flocks that are there when the player comes.</summary>
    public required int StartAmount { get; init; }

    public int GetMostAtOnce(Range<float> mapRange) =>
        StartAmount + CountAtOnce((mapRange.Maximum - mapRange.Minimum) / Kinds.Min(static kind => kind.Speed), DelayRange.Minimum);
}

/// <summary>The more decorations, the more butterflies.</summary>
public sealed class ButterflyViewData : MapLifeViewDataBase<ButterflyAnimationDefinition>
{
    public required Range<double> LowDecorationDelay { get; init; }

    public required Range<double> HighDecorationDelay { get; init; }

    /// <summary>From how many decorations on the delay gets shorter, and from how many on it doesn't any more.</summary>
    public required Range<int> Decorations { get; init; }

    public int MostAtOnce =>
        CountAtOnce(Kinds.Max(static kind => kind.Lifetime) + ButterflyView.FadeTime, Math.Min(LowDecorationDelay.Minimum, HighDecorationDelay.Minimum));

    public double GetDelay(int decorations)
    {
        var (low, high) = (LowDecorationDelay.PickRandom(), HighDecorationDelay.PickRandom());
        return low + (high - low) * Decorations.PercentageInRange(decorations);
    }
}
