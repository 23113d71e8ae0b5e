namespace Brambleholt.Events;

/// <summary>What holds for every event.</summary>
public sealed class AllEventsProperties
{
    public AllEventsProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("allEvents");
        FestivalTerrainUnlockLevel = section.GetProperty<int>("festivalTerrainUnlockLevel");
        EventCalendarDaysLimit = section.GetProperty<double>("eventCalendarDaysLimit");
        RarityRewardsSorting = section.GetPropertyList<string>("rarityRewardsSorting");
        CurrencyRewardsSorting = section.GetPropertyList<CurrencyType>("currencyRewardsSorting");
        Notice = new NoticeTimeProperties(section);
    }

    public int FestivalTerrainUnlockLevel { get; }

    /// <summary>How many days ahead players are told of events.</summary>
    public double EventCalendarDaysLimit { get; }

    /// <summary>In which order prizes are shown.</summary>
    public IReadOnlyList<string> RarityRewardsSorting { get; }

    public IReadOnlyList<CurrencyType> CurrencyRewardsSorting { get; }

    /// <summary>When players are called to an event.</summary>
    public NoticeTimeProperties Notice { get; }
}
