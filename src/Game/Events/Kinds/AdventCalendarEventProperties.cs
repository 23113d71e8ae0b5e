/*
 * Turns a calendar's text into its gifts, grand prize and box types, and refuses data that
 * couldn't be played. The specs carry the text through storage, and their Check builds the
 * properties merely to let the constructor throw. The event and its organizer build them again
 * from the same text.
 */
namespace Brambleholt.Events;

public sealed record AdventCalendarEventSpecs(EventIdentity Identity, string EventProperties) : EventPropertiesSpecs(Identity, EventProperties)
{
    public AdventCalendarEventSpecs(StorageDictionary storage) : this(new EventIdentity(storage), storage.Get(EventPropertiesKey, ""))
    {
    }

    public override void Check(Properties properties) => _ = new AdventCalendarEventProperties(EventProperties, properties);
}

/// <summary>One of the calendar's presents. Saves know it by its identifier.</summary>
public sealed record AdventCalendarGift(string Identifier, Reward Reward);

/// <summary>What hides in a gift calendar.</summary>
public sealed class AdventCalendarEventProperties
{
    public AdventCalendarEventProperties(string lines, Properties properties)
    {
        var section = EventRewardReader.Open(lines, "adventCalendarEvent");
        // With this prefix the keys read like grandPrizeCurrencyReward, while the gifts below,
        // read without one, use currencyReward.
        GrandPrize = EventRewardReader.Read(section, properties, "grandPrize");
        Gifts = section.GetAllNestedPropertyDictionariesWithType(
            "adventCalendarReward", gift => new AdventCalendarGift(gift.FullBaseKey, EventRewardReader.Read(gift, properties)));
        GiftBoxTypes = section.GetPropertyList<GiftBoxType>("rewardGiftBoxTypes");
        if (GrandPrize.IsEmpty || Gifts.Any(gift => gift.Reward.IsEmpty)) throw new FormatException("A gift calendar has an empty box.");
        // Boxes are looked up by a gift's place, from 0 to Count - 1, so a shorter list would fail
        // there. Extra boxes do no harm.
        if (GiftBoxTypes.Count < Gifts.Count) throw new FormatException("A gift calendar needs a box for each gift.");
    }

    /// <summary>For whoever has opened all others.</summary>
    public Reward GrandPrize { get; }

    public IReadOnlyList<AdventCalendarGift> Gifts { get; }

    /// <summary>By their places, not by what is in them.</summary>
    public IReadOnlyList<GiftBoxType> GiftBoxTypes { get; }
}
