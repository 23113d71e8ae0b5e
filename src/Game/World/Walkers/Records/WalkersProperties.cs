/*
 * Holds the settings for guests and employees, read once from the "walkers" section when it is
 * constructed and not reassigned afterwards. Nested sections become the list of walker kinds and
 * the list of emotions, while the plain values go straight into properties that other code, such
 * as GuestWalkerSpawner, compares with the state of the park. The few methods work on these lists:
 * one draws a name to suit a gender, the others look up an emotion and tell whether it is switched
 * on.
 */
namespace Brambleholt.World;

/// <summary>Who comes to the park, how long they stay, and what they put up with.</summary>
public sealed class WalkersProperties
{
    /// <summary>
    /// Reached from outside only through AllNames and GetRandomName, which both put the men's names
    /// before the women's.
    /// </summary>
    private readonly IReadOnlyList<string> _maleNames;
    private readonly IReadOnlyList<string> _femaleNames;

    public WalkersProperties(IPropertyDictionaryRoot root)
    {
        // The keys below are looked up within this section, not at the root.
        var walkers = root.GetPropertyDictionary("walkers");
        // The type key decides which nested sections are taken: those of type "walker" here, those
        // of type "walkerEmotion" for the emotions below.
        WalkerPropertiesList = new WalkerPropertiesList(
            walkers.GetAllNestedPropertyDictionariesWithType(WalkerProperties.PropertiesTypeKey, section => new WalkerProperties(section)));
        // Entries with Enabled set to false are not filtered out here, so whoever goes through
        // AvailableEmotions has to check the flag himself or ask IsEmotionEnabled.
        AvailableEmotions = walkers.GetAllNestedPropertyDictionariesWithType(
            WalkerEmotionProperties.PropertiesTypeKey, section => new WalkerEmotionProperties(section));
        // From here on values are read without a HasProperty check or a default, unlike the
        // optional ranges of WalkerEmotionProperties, so the section is expected to hold each of
        // these keys. The keys are literals: renaming a property leaves its key as it is, and a
        // key must change together with the data.
        EmployeeWorkDurationRangeInSeconds = walkers.GetProperty<Range<double>>("employeeWorkDurationRangeInSeconds");
        GuestVisitDurationRangeInSeconds = walkers.GetProperty<Range<double>>("guestVisitDurationRangeInSeconds");
        GuestSpawnTrashIntervalRangeInSeconds = walkers.GetProperty<Range<double>>("guestSpawnTrashIntervalRangeInSeconds");
        GuestSpawnTrashIntervalOfflineInSeconds = walkers.GetProperty<double>("guestSpawnTrashIntervalOfflineInSeconds");
        GuestSpawnTrashChance = walkers.GetProperty<float>("guestSpawnTrashChance");
        GuestMinimumVisitDurationInSecondsAfterChangingEmotion = walkers.GetProperty<double>("guestMinimumVisitDurationInSecondsAfterChangingEmotion");
        GuestApplyDesiredObjectChance = walkers.GetProperty<float>("guestApplyDesiredObjectChance");
        GuestHighlightedEmotions = walkers.GetPropertyList<WalkerEmotionType>("guestHighlightedEmotions");
        GuestHighlightCurrentEmotionCooldownRangeInSeconds = walkers.GetProperty<Range<double>>("guestHighlightCurrentEmotionCooldownRangeInSeconds");
        GuestProblemWalkByTrashThreshold = walkers.GetProperty<int>("guestProblemWalkByTrashThreshold");
        GuestProblemCleanTrashPercentage = walkers.GetProperty<float>("guestProblemCleanTrashPercentage");
        GuestProblemWalkByFlowersThreshold = walkers.GetProperty<int>("guestProblemWalkByFlowersThreshold");
        GuestProblemWaterFlowersPercentage = walkers.GetProperty<float>("guestProblemWaterFlowersPercentage");
        GuestProblemInactiveBuildingThresholdInSeconds = walkers.GetProperty<double>("guestProblemInactiveBuildingThresholdInSeconds");
        GuestProblemDisappointingFacilityMaxLevel = walkers.GetProperty<int>("guestProblemDisappointingFacilityMaxLevel");
        GuestProblemDisappointingAttractionMaxStage = walkers.GetProperty<int>("guestProblemDisappointingAttractionMaxStage");
        GuestProblemDisappointingObjectThresholdInSeconds = walkers.GetProperty<double>("guestProblemDisappointingObjectThresholdInSeconds");
        // GuestWalkerSpawner allows another problem only while the share is strictly below this.
        // With 0.25 and 8 guests, one troubled guest gives 0.125 and leaves room for a second; two
        // give 0.25 and nobody else may follow. With no guests at all it allows one regardless.
        GuestProblemMaxProblematicEmotionsPercentage = walkers.GetProperty<float>("guestProblemMaxProblematicEmotionsPercentage");
        // Also a strict limit, but measured against the guests with a problem. With 0.5 and 4 of
        // them, one angry guest leaves room for another, two do not. With no problems the share
        // counts as 0.
        GuestProblemMaxAngryEmotionsPercentage = walkers.GetProperty<float>("guestProblemMaxAngryEmotionsPercentage");
        GuestProblemAngryEmotionsChancePercentage = walkers.GetProperty<float>("guestProblemAngryEmotionsChancePercentage");
        GuestProblemProblematicEmotionUnlockLevel = walkers.GetProperty<int>("guestProblemProblematicEmotionUnlockLevel");
        GuestProblemNotEnoughDecorationsPercentage = walkers.GetProperty<float>("guestProblemNotEnoughDecorationsPercentage");
        GuestProblemNotEnoughDecorationsOfTypePercentage = walkers.GetProperty<float>("guestProblemNotEnoughDecorationsOfTypePercentage");
        GuestProblemFavoriteObjectRemovedAngryChance = walkers.GetProperty<float>("guestProblemFavoriteObjectRemovedAngryChance");
        GuestProblemNotEnoughHabitatDecorationsPercentage = walkers.GetProperty<float>("guestProblemNotEnoughHabitatDecorationsPercentage");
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

    public double GuestMinimumVisitDurationInSecondsAfterChangingEmotion { get; }

    /// <summary>That something new takes the place of what a guest liked best.</summary>
    public float GuestApplyDesiredObjectChance { get; }

    public IReadOnlyList<WalkerEmotionType> GuestHighlightedEmotions { get; }

    public Range<double> GuestHighlightCurrentEmotionCooldownRangeInSeconds { get; }

    /// <summary>Pieces of litter that a guest overlooks.</summary>
    public int GuestProblemWalkByTrashThreshold { get; }

    public float GuestProblemCleanTrashPercentage { get; }

    public int GuestProblemWalkByFlowersThreshold { get; }

    public float GuestProblemWaterFlowersPercentage { get; }

    /// <summary>How long a building may stand without power before anybody minds.</summary>
    public double GuestProblemInactiveBuildingThresholdInSeconds { get; }

    /// <summary>Shops that were improved further never bore anybody.</summary>
    public int GuestProblemDisappointingFacilityMaxLevel { get; }

    /// <summary>Rides that have come farther never disappoint.</summary>
    public int GuestProblemDisappointingAttractionMaxStage { get; }

    /// <summary>How long things may stay as they are before they are dull.</summary>
    public double GuestProblemDisappointingObjectThresholdInSeconds { get; }

    /// <summary>Of all guests, from 0 to 1.</summary>
    public float GuestProblemMaxProblematicEmotionsPercentage { get; }

    /// <summary>Of those with a problem, from 0 to 1.</summary>
    public float GuestProblemMaxAngryEmotionsPercentage { get; }

    /// <summary>
    /// Rolled against Rng.Value in CanHaveAngryEmotion, and only after the share of angry guests
    /// has passed its limit. The roll is made anew on each such call, so asking twice can give two
    /// answers.
    /// </summary>
    public float GuestProblemAngryEmotionsChancePercentage { get; }

    public int GuestProblemProblematicEmotionUnlockLevel { get; }

    /// <summary>Wanted for each tile of land.</summary>
    public float GuestProblemNotEnoughDecorationsPercentage { get; }

    /// <summary>The same for each kind of decoration.</summary>
    public float GuestProblemNotEnoughDecorationsOfTypePercentage { get; }

    /// <summary>
    /// Joined into a new list on each access, so keep the result when looping over it. A name that
    /// stands in both lists comes twice.
    /// </summary>
    public IReadOnlyList<string> AllNames => [.. _maleNames, .. _femaleNames];

    /// <summary>That somebody minds when nothing is left of what he liked best.</summary>
    public float GuestProblemFavoriteObjectRemovedAngryChance { get; }

    /// <summary>Of a habitat's ground: less looks bare.</summary>
    public float GuestProblemNotEnoughHabitatDecorationsPercentage { get; }

    /// <summary>
    /// Treats the lists that the gender's flags allow as one long list and draws a single index
    /// from it, so each entry is equally likely, whichever list is longer. With 30 men's and 10
    /// women's names and both flags set, 29 is the last man's name and 30 becomes index 0 of the
    /// women's.
    /// </summary>
    public string? GetRandomName(WalkerGender gender)
    {
        var men = gender.HasFlag(WalkerGender.Male) ? _maleNames.Count : 0;
        var women = gender.HasFlag(WalkerGender.Female) ? _femaleNames.Count : 0;
        // Nothing to draw from: the gender has neither flag, or the lists it allows are empty.
        // Callers have to cope with null.
        if (men + women == 0) return null;
        var picked = Rng.Range(0, men + women);
        // A list that was ruled out counts as 0 above. For women only, men is 0, so the index is
        // never below it and goes to the women's names unshifted.
        return picked < men ? _maleNames[picked] : _femaleNames[picked - men];
    }

    /// <summary>
    /// Gives the first entry of that type, even a disabled one, and null when the data has none. A
    /// second entry of the same type would never be found here.
    /// </summary>
    public WalkerEmotionProperties? FindEmotion(WalkerEmotionType emotionType)
    {
        for (var i = 0; i < AvailableEmotions.Count; i++)
            if (AvailableEmotions[i].EmotionType == emotionType) return AvailableEmotions[i];
        return null;
    }

    /// <summary>
    /// An emotion missing from the data counts as disabled, because the pattern doesn't match null.
    /// </summary>
    public bool IsEmotionEnabled(WalkerEmotionType emotionType) => FindEmotion(emotionType) is { Enabled: true };
}
