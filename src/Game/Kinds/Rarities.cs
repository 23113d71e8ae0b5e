namespace Brambleholt.Kinds;

/// <summary>How rare a building, an animal or a habitat object is.</summary>
public enum Rarity
{
    Common = 0,
    Rare = 1,
    Legendary = 2,
    Special = 3,
    Mythical = 4,
}

/// <summary>How a rarity looks; the locked looks are for what the player doesn't own yet.</summary>
public enum VisualRarity
{
    None = -1,
    Common = 0,
    Rare = 1,
    Legendary = 2,
    Special = 3,
    LockedCommon = 4,
    LockedRare = 5,
    LockedLegendary = 6,
    LockedSpecial = 7,
    Mythical = 8,
    LockedMythical = 9,
}
