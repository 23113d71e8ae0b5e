namespace Brambleholt.World;

/// <summary>Who comes to the park, how long they stay, and what they put up with.</summary>
public sealed class WalkersProperties
{
    private readonly IReadOnlyList<string> _maleNames;
    private readonly IReadOnlyList<string> _femaleNames;

    public WalkersProperties(IPropertyDictionaryRoot root)
    {
        var walkers = root.GetPropertyDictionary("walkers");
        WalkerPropertiesList = new WalkerPropertiesList(
            walkers.GetAllNestedPropertyDictionariesWithType(WalkerProperties.PropertiesTypeKey, section => new WalkerProperties(section)));
        AvailableEmotions = walkers.GetAllNestedPropertyDictionariesWithType(
            WalkerEmotionProperties.PropertiesTypeKey, section => new WalkerEmotionProperties(section));
        EmployeeWorkDurationRangeInSeconds = walkers.GetProperty<Range<double>>("employeeWorkDurationRangeInSeconds");
        GuestVisitDurationRangeInSeconds = walkers.GetProperty<Range<double>>("guestVisitDurationRangeInSeconds");
        GuestSpawnTrashIntervalRangeInSeconds = walkers.GetProperty<Range<double>>("guestSpawnTrashIntervalRangeInSeconds");
        GuestSpawnTrashIntervalOfflineInSeconds = walkers.GetProperty<double>("guestSpawnTrashIntervalOfflineInSeconds");
        GuestSpawnTrashChance = walkers.GetProperty<float>("guestSpawnTrashChance");
        _maleNames = walkers.GetPropertyList<string>("maleNames");
        _femaleNames = walkers.GetPropertyList<string>("femaleNames");
    }

    public WalkerPropertiesList WalkerPropertiesList { get; }

    public IReadOnlyList<WalkerEmotionProperties> AvailableEmotions { get; }

    public Range<double> EmployeeWorkDurationRangeInSeconds { get; }

    public Range<double> GuestVisitDurationRangeInSeconds { get; }

    /// <summary>Between a guest's moments of carelessness.</summary>
    public Range<double> GuestSpawnTrashIntervalRangeInSeconds { get; }

    /// <summary>The same for all guests together while nobody plays.</summary>
    public double GuestSpawnTrashIntervalOfflineInSeconds { get; }

    public float GuestSpawnTrashChance { get; }

    public string? GetRandomName(WalkerGender gender)
    {
        IReadOnlyList<string> names =
        [
            .. gender.HasFlag(WalkerGender.Male) ? _maleNames : [],
            .. gender.HasFlag(WalkerGender.Female) ? _femaleNames : [],
        ];
        return names.PickRandom();
    }

    public bool IsEmotionEnabled(WalkerEmotionType emotionType) =>
        AvailableEmotions.FirstOrDefault(emotion => emotion.EmotionType == emotionType) is { Enabled: true };
}
