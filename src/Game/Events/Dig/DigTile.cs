/*
 * Keeps one cell of the dig: its type, the hits that it still takes, whether open space touches it
 * and what hides in it. A new cell gets its hit points from its type, a saved one reads them back
 * from the short text that ToString writes. Hit wears it down until it turns Empty, while
 * IsUnlocked and Find are set from outside.
 */
using System.Globalization;

namespace Brambleholt.Events;

/// <summary>
/// The number of each type is a single digit in the saved text: a changed number turns old boards
/// into something else, and one above 9 wouldn't fit.
/// </summary>
public enum DigTileType
{
    Empty = 0,
    Sand = 1,
    Stone = 2,

    /// <summary>Nothing breaks it.</summary>
    Metal = 3,

    /// <summary>Gives tools back.</summary>
    Crate = 4,
}

/// <summary>A block of earth, or the hole that it left, and what hides in it.</summary>
public sealed class DigTile
{
    /// <summary>
    /// The order is part of the save: amounts are written and read by their place here, so a new
    /// currency belongs at the end. One that isn't listed is lost on saving.
    /// </summary>
    private static readonly CurrencyType[] Finds =
    [
        CurrencyType.MiningMadnessEventPoint,
        CurrencyType.MiningMadnessEventFirstMaterial,
        CurrencyType.MiningMadnessEventSecondMaterial,
        CurrencyType.MiningMadnessEventThirdMaterial,
        CurrencyType.MiningMadnessEventResource,
    ];

    public DigTile(int column, int row, DigTileType type, Currencies? find = null) => (Column, Row, Type, HitPoints, Find) = (column, row, type, GetHitPoints(type), find);

    /// <param name="text">As <see cref="ToString"/> writes it.</param>
    public DigTile(int column, int row, string text)
    {
        (Column, Row) = (column, row);
        // "221:5,0,0,0,1" is stone with 2 hit points, unlocked, that hides 5 of the first currency
        // in Finds and 1 of the last. Without a colon there is no find.
        var parts = text.Split(':');
        (Type, HitPoints, IsUnlocked) = ((DigTileType)(text[0] - '0'), text[1] - '0', text[2] == '1');
        if (parts.Length == 1) return;
        Find = new Currencies();
        foreach (var (place, amount) in parts[1].Split(',').Index())
            if (amount != "0") Find.SetValue(Finds[place], long.Parse(amount, CultureInfo.InvariantCulture));
    }

    public int Column { get; }

    public int Row { get; }

    public DigTileType Type { get; private set; }

    public int HitPoints { get; private set; }

    /// <summary>Open space touches it: the player sees it and can strike.</summary>
    public bool IsUnlocked { get; internal set; }

    public Currencies? Find { get; internal set; }

    public bool IsOpen => IsUnlocked && Type == DigTileType.Empty;

    public bool CanBeHit => HitPoints > 0;

    public bool IsCracked => Type == DigTileType.Stone && HitPoints == 1;

    public override string ToString() =>
        $"{(int)Type}{HitPoints}{(IsUnlocked ? 1 : 0)}{(Find is null ? "" : $":{string.Join(',', Finds.Select(find => Find.GetValue(find)))}")}";

    /// <summary>True when it breaks.</summary>
    internal bool Hit(int damage)
    {
        // Metal and holes have 0 hit points. Without this they would count as broken below, and
        // metal would become a hole.
        if (!CanBeHit) return false;
        // Never below 0, as the save has room for one digit only: 5 damage on 2 hit points leaves
        // 0.
        HitPoints = Math.Max(0, HitPoints - damage);
        if (HitPoints == 0) Type = DigTileType.Empty;
        return HitPoints == 0;
    }

    /// <summary>So that there is a way.</summary>
    internal void Soften() => (Type, HitPoints) = (DigTileType.Stone, GetHitPoints(DigTileType.Stone));

    private static int GetHitPoints(DigTileType type) => type switch
    {
        DigTileType.Sand or DigTileType.Crate => 1,
        DigTileType.Stone => 2,
        _ => 0,
    };
}
