/*
 * Counts sales and purchases by rarity for cards and for machine parts. The base class makes one
 * counter per rarity and direction, and the sealed classes only supply the word for their keys and
 * pass on the rarity.
 */
namespace Brambleholt.Statistics;

/// <summary>How many of something were bought and sold, by rarity. What is special is never traded, so nobody counts it.</summary>
public abstract class RarityStats : BaseStats
{
    private readonly Dictionary<Rarity, TrackedIntProperty> _sold = [];
    private readonly Dictionary<Rarity, TrackedIntProperty> _purchased = [];

    protected RarityStats(StorageDictionary storage, string things) : base(storage)
    {
        // A rarity outside this list gets no counter: its getters return null, and selling or
        // buying it changes nothing.
        ReadOnlySpan<Rarity> rarities = [Rarity.Common, Rarity.Rare, Rarity.Legendary, Rarity.Mythical];
        // The enum member's name is part of the key, as in NumberOfRareCardsSold, so renaming a
        // member changes the key.
        foreach (var rarity in rarities) _sold[rarity] = Count($"NumberOf{rarity}{things}Sold");
        foreach (var rarity in rarities) _purchased[rarity] = Count($"NumberOf{rarity}{things}Purchased");
    }

    public TrackedPropertyReadOnly<int>? GetNumberSold(Rarity rarity) => _sold.GetValueOrDefault(rarity);

    public TrackedPropertyReadOnly<int>? GetNumberPurchased(Rarity rarity) => _purchased.GetValueOrDefault(rarity);

    protected void Sell(Rarity rarity, int amount) => _sold.GetValueOrDefault(rarity)?.Increment(amount);

    protected void Purchase(Rarity rarity, int amount) => _purchased.GetValueOrDefault(rarity)?.Increment(amount);
}

public sealed class CardStats(StorageDictionary storage) : RarityStats(storage, "Cards")
{
    /// <summary>
    /// The amount is the number of cards, so buying 5 at once adds 5.
    /// </summary>
    public void CardPurchased(CardProperties card, int amount) => Purchase(card.Rarity, amount);

    public void CardSold(CardProperties card, int amount) => Sell(card.Rarity, amount);
}

/// <summary>Parts of machines; their rarity is the machine's.</summary>
public sealed class PartStats(StorageDictionary storage) : RarityStats(storage, "Parts")
{
    public void PartPurchased(Rarity buildingRarity, int amount) => Purchase(buildingRarity, amount);

    public void PartSold(Rarity buildingRarity, int amount) => Sell(buildingRarity, amount);
}
