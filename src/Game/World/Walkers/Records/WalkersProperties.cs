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
        _maleNames = walkers.GetPropertyList<string>("maleNames");
        _femaleNames = walkers.GetPropertyList<string>("femaleNames");
    }

    public WalkerPropertiesList WalkerPropertiesList { get; }

    public IReadOnlyList<WalkerEmotionProperties> AvailableEmotions { get; }

    public Range<double> EmployeeWorkDurationRangeInSeconds { get; }

    public Range<double> GuestVisitDurationRangeInSeconds { get; }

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
