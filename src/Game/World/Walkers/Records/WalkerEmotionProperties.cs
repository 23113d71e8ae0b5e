namespace Brambleholt.World;

/// <summary>A feeling, and how guests live with it.</summary>
public sealed class WalkerEmotionProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "walkerEmotion";

    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");

    public WalkerEmotionType EmotionType { get; } = properties.GetProperty<WalkerEmotionType>("emotionType");

    /// <summary>Without one it stays until something changes it.</summary>
    public Range<double>? DurationRangeInSeconds { get; } = ReadRange(properties, "durationRangeInSeconds");

    /// <summary>The player can help.</summary>
    public bool IsProblem { get; } = properties.GetProperty<bool>("isProblem");

    /// <summary>How long a guest stays happy who has been helped.</summary>
    public Range<double>? ProblemSolvedCooldownRangeInSeconds { get; } = ReadRange(properties, "problemSolvedCooldownRangeInSeconds");

    /// <summary>How long a guest bears it before asking for help; without one, for ever.</summary>
    public Range<double>? RequestHelpRangeInSeconds { get; } = ReadRange(properties, "requestHelpRangeInSeconds");

    private static Range<double>? ReadRange(IPropertyDictionary properties, string key) =>
        properties.HasProperty(key) ? properties.GetProperty<Range<double>>(key) : null;
}
