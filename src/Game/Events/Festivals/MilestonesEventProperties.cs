namespace Brambleholt.Events;

public sealed record MilestonesEventSpecs(EventIdentity Identity, string EventProperties, MilestonesEventKind Kind) : EventPropertiesSpecs(Identity, EventProperties)
{
    public MilestonesEventSpecs(StorageDictionary storage, MilestonesEventKind kind) : this(new EventIdentity(storage), storage.Get(EventPropertiesKey, ""), kind)
    {
    }

    public override void Check(Properties properties) => _ = new MilestonesEventProperties(this, properties);
}

/// <summary>A place on the track: how many points lead there, and what lies there for everybody and for owners of the pass.</summary>
public sealed record MilestonesEventMilestoneProperties(string Identifier, long Target, long SkipGoldCost, Reward FreeReward, Reward GoldPassReward);

/// <summary>The pass that opens a second row of gifts. Close to the end it costs less.</summary>
public sealed record GoldPassProperties(Currency Cost, Currency LastChanceCost, IReadOnlyList<DailyGiftProperties> DailyGift)
{
    public GoldPassProperties(IPropertyDictionary section) : this(
        section.GetProperty<Currency>("cost"),
        section.GetProperty<Currency>("lastChanceCost"),
        section.GetAllNestedPropertyDictionariesWithType("goldPassDailyReward", static gift => new DailyGiftProperties(gift)))
    {
    }
}

/// <summary>What a film brings: for so many minutes everything counts so many times.</summary>
public sealed record FestivalBoostProperties(int PerDay, int Minutes, int Multiplier);

/// <summary>What a festival consists of.</summary>
public sealed class MilestonesEventProperties
{
    public MilestonesEventProperties(MilestonesEventSpecs specs, Properties properties)
    {
        var section = EventRewardReader.Open(specs.EventProperties, specs.Kind.Root);
        MilestonesEventType = section.GetProperty<MilestonesEventType>("milestonesEventType");
        PointToGoldPrice = section.GetProperty<decimal>("milestoneCurrencyToGoldPrice");
        GoldPass = section.GetNestedPropertyDictionary("goldPass", pass => new GoldPassProperties(pass));
        ActionBasedRewards = section.GetAllNestedPropertyDictionariesWithType(
            ActionBasedEventRewardProperties.PropertiesTypeKey, reward => new ActionBasedEventRewardProperties(reward));
        BalloonReward = section.GetOptionalProperty("balloonReward", Currency.Invalid);
        TaskDiscardsPerDay = section.GetOptionalProperty("ongoingTasksDiscardAmountPerDay", 3);
        QuestTypesAtRest = section.GetOptionalProperty("ongoingTaskRepetitionCooldown", 3);
        Boost = new FestivalBoostProperties(
            section.GetOptionalProperty("boostsPerDay", 0), section.GetOptionalProperty("boostMinutes", 30), section.GetOptionalProperty("boostMultiplier", 2));
        Tasks = FestivalTaskProperties.ReadAll(section);
        Milestones = section.GetAllNestedPropertyDictionariesWithType("milestonesEventMilestone", milestone => new MilestonesEventMilestoneProperties(
            milestone.FullBaseKey,
            milestone.GetProperty<long>("milestone"),
            milestone.GetOptionalProperty("skipGoldCost", 0L),
            EventRewardReader.Read(milestone, properties, "free"),
            EventRewardReader.Read(milestone, properties, "goldPass")));
        if (Milestones.Count == 0) throw new FormatException("A festival needs gifts.");
        for (var i = 1; i < Milestones.Count; i++)
        {
            var (before, target) = (Milestones[i - 1].Target, Milestones[i].Target);
            if (target <= before) throw new FormatException($"The gift at {target} points comes after the one at {before}.");
        }
    }

    public MilestonesEventType MilestonesEventType { get; }

    /// <summary>What a missing point costs.</summary>
    public decimal PointToGoldPrice { get; }

    public GoldPassProperties GoldPass { get; }

    public IReadOnlyList<ActionBasedEventRewardProperties> ActionBasedRewards { get; }

    /// <summary>What is in a guest's balloon.</summary>
    public Currency BalloonReward { get; }

    public int TaskDiscardsPerDay { get; }

    /// <summary>So many kinds of quests aren't asked for again at once.</summary>
    public int QuestTypesAtRest { get; }

    public FestivalBoostProperties Boost { get; }

    public IReadOnlyList<FestivalTaskProperties> Tasks { get; }

    /// <summary>In the order in which they are reached.</summary>
    public IReadOnlyList<MilestonesEventMilestoneProperties> Milestones { get; }
}
