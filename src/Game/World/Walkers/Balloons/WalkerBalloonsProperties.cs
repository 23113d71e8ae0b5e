namespace Brambleholt.World;

/// <summary>Which balloons guests bring, how many at a time, and how long one waits for the next.</summary>
public sealed class WalkerBalloonsProperties
{
    private readonly Dictionary<WalkerBalloonType, int> _groupLimits = [];

    public WalkerBalloonsProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("walkerBalloons");
        MaxBalloons = section.GetProperty<int>("maxBalloons");
        MinSpawnDelay = section.GetProperty<float>("minSpawnDelay");
        MaxSpawnDelay = section.GetProperty<float>("maxSpawnDelay");
        NormalBalloons = section.GetProperty<bool>("normalBalloons");
        Balloons = root.GetPropertyDictionariesWithType("walkerBalloon", balloon => new WalkerBalloonProperties(balloon));
        foreach (var (group, limit) in root.GetPropertyDictionariesWithType(
            "walkerBalloonGroup", group => (group.GetProperty<WalkerBalloonType>("groupType"), group.GetProperty<int>("maxSimultaneousVisible"))))
            _groupLimits[group] = limit;
    }

    /// <summary>On all guests together.</summary>
    public int MaxBalloons { get; }

    /// <summary>Seconds after a balloon until the next.</summary>
    public float MinSpawnDelay { get; }

    public float MaxSpawnDelay { get; }

    /// <summary>Also those that have nothing to do with a festival.</summary>
    public bool NormalBalloons { get; }

    public IReadOnlyList<WalkerBalloonProperties> Balloons { get; }

    public WalkerBalloonProperties? Find(WalkerBalloonType type) => Balloons.First(balloon => balloon.BalloonType == type);

    /// <summary>A group without a limit has room for any number.</summary>
    public bool HasRoom(WalkerBalloonType group, int visible) => _groupLimits.GetValueOrDefault(group) is var limit && (limit == 0 || visible < limit);
}

public sealed class WalkerBalloonProperties(IPropertyDictionary section)
{
    public WalkerBalloonType BalloonType { get; } = section.GetProperty<WalkerBalloonType>("balloonType");

    /// <summary>Kinds of one group share their room.</summary>
    public WalkerBalloonType GroupType { get; } = section.GetProperty<WalkerBalloonType>("groupType");

    public double ShowDurationSeconds { get; } = section.GetProperty<double>("showDuration");

    public double CooldownAfterClickSeconds { get; } = section.GetProperty<double>("cooldownAfterClickSeconds");

    public double CooldownAfterShowSeconds { get; } = section.GetProperty<double>("cooldownAfterShowSeconds");

    public int MinSilverKeyAmount { get; } = section.GetOptionalProperty("minSilverKeys", 0);

    public int MaxSilverKeyAmount { get; } = section.GetOptionalProperty("maxSilverKeys", 0);
}
