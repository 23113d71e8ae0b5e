namespace Brambleholt.World;

/// <summary>Makes the tills around it worth more for as long as it runs.</summary>
public interface IGenerateBoost
{
    /// <summary>What it adds, as a share: 0.25 is a quarter more.</summary>
    decimal BoostPercentage { get; }
}

/// <summary>How many times as much a building earns: for good ideas from the laboratory, and for coasters near by.</summary>
/// <param name="boostingType">Which ideas are about such buildings; none for those that only coasters cheer up.</param>
public sealed class BoostModule(GridTileDependencies services, PurchasableBoostBoostingType? boostingType = null)
{
    /// <summary>However much there is going on.</summary>
    public const decimal MaxBoostMultiplier = 2m;

    private readonly List<IGenerateBoost> _generators = [];

    /// <summary>Whoever is full of what he needs is in high spirits. Only where that is wanted at all.</summary>
    public Func<bool>? IsWellSupplied { get; init; }

    private bool CheersUpWhenSupplied => services.Properties.FeatureFlagProperties.NewPopularityLoopEnabled;

    public decimal BoostMultiplier
    {
        get
        {
            var multiplier = boostingType is { } type ? services.PurchasableBoosts.GetMultiplier(type) : 1m;
            foreach (var generator in _generators) multiplier += generator.BoostPercentage;
            if (!CheersUpWhenSupplied) return Math.Min(multiplier, MaxBoostMultiplier);
            return IsWellSupplied?.Invoke() == true ? multiplier + 1m : multiplier;
        }
    }

    public bool IsBoosted => BoostMultiplier > 1m;

    /// <summary>None where good spirits change nothing.</summary>
    public static BoostModule? Find(IGridObject gridObject) => (gridObject as IGenerateProfit)?.ProfitModule.Boost;

    public void AddBoostGenerator(IGenerateBoost generator)
    {
        if (!_generators.Contains(generator)) _generators.Add(generator);
    }

    public void RemoveBoostGenerator(IGenerateBoost generator) => _generators.Remove(generator);
}
