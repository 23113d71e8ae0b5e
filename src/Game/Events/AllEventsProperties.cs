namespace Brambleholt.Events;

/// <summary>What holds for every event.</summary>
public sealed class AllEventsProperties
{
    public AllEventsProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("allEvents");
        FestivalTerrainUnlockLevel = section.GetProperty<int>("festivalTerrainUnlockLevel");
        EventCalendarDaysLimit = section.GetProperty<double>("eventCalendarDaysLimit");
        RewardOrder = new RewardOrder(section.GetPropertyList<string>("rarityRewardsSorting"), section.GetPropertyList<CurrencyType>("currencyRewardsSorting"));
        Notice = new NoticeTimeProperties(section);
    }

    public int FestivalTerrainUnlockLevel { get; }

    /// <summary>How many days ahead players are told of events.</summary>
    public double EventCalendarDaysLimit { get; }

    public RewardOrder RewardOrder { get; }

    /// <summary>When players are called to an event.</summary>
    public NoticeTimeProperties Notice { get; }
}
