namespace Brambleholt.Statistics;

/// <summary>Which coins are reported, and by how large a share of the players.</summary>
public sealed class AnalyticsProperties(IPropertyDictionary properties)
{
    public const string PropertiesBaseKey = "analytics";

    public AnalyticsProperties(IPropertyDictionaryRoot root) : this(root.GetPropertyDictionary(PropertiesBaseKey))
    {
    }

    /// <summary>A fraction from 0 to 1.</summary>
    public float VirtualCurrencyEventParticipantsPercentage { get; } = properties.GetProperty<float>("virtualCurrencyEventParticipantsPercentage");

    public IReadOnlyList<CurrencyType> FirebaseTrackedCurrencies { get; } = properties.GetOptionalPropertyList<CurrencyType>("firebaseTrackedCurrencies");

    public IReadOnlyList<CurrencyType> MurloTrackedCurrencies { get; } = properties.GetOptionalPropertyList<CurrencyType>("murloTrackedCurrencies");

    /// <summary>Where this player's coins of a kind are reported to.</summary>
    public AnalyticsSinks GetSinks(User user, CurrencyType type)
    {
        if (user.CurrencyTrackingThreshold >= VirtualCurrencyEventParticipantsPercentage) return AnalyticsSinks.None;
        return (FirebaseTrackedCurrencies.Contains(type) ? AnalyticsSinks.Platform : AnalyticsSinks.None)
            | (MurloTrackedCurrencies.Contains(type) ? AnalyticsSinks.InHouse : AnalyticsSinks.None);
    }
}
