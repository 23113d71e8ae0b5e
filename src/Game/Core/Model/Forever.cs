namespace Brambleholt.Core;

/// <summary>What outlives a park that is begun anew: everything that belongs to servers, once there are any.</summary>
public sealed class Forever
{
    /// <summary>For parks that are only looked at.</summary>
    public static Forever ForVisits { get; } = new() { PropertyOverrideProviders = [new VisitedPark.AtItsBest()] };

    /// <summary>Who may change balance data from afar; who comes first keeps his value.</summary>
    public IReadOnlyList<IPropertyOverrideProvider> PropertyOverrideProviders { get; init; } = [];

    public IVisitingApi VisitingApi { get; init; } = new NoVisits();
}
