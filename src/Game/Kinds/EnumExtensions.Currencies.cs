/*
 * Turns a currency into the words a player reads: its name, its use, an explanation, what a supply
 * does and why a building lacking it is closed. The name is the base: ToLocalizationInSentence
 * lowers it, and ToLocalizedExplanation joins it with the tooltip unless the currency has an
 * explanation text of its own. Names fall back to the literal currency string, the other texts to
 * LiteralEmpty. Sentences with a gap are filled through With, which the offer and rarity texts
 * share. A new currency therefore works without an arm, but shows a bare name and no explanation.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.Kinds;

/// <summary>How currencies are named and explained to the player.</summary>
public static partial class EnumExtensions
{
    /// <summary>There is one for each thing: a part of a building, a card of a species.</summary>
    public static bool IsEntityCurrency(this CurrencyType type) => type is CurrencyType.Part or CurrencyType.Card;

    /// <param name="amount">Of which the text speaks, or <see cref="Many"/>.</param>
    public static ILocalizedString ToLocalization(this CurrencyType type, long amount) => type switch
    {
        CurrencyType.Cash => Key("iap.tab.cash"),
        CurrencyType.Gold => PluralKey("gold_capital", amount),
        CurrencyType.XP => Key("experience"),
        CurrencyType.LevelUp => PluralKey("level_up", amount),
        CurrencyType.Crane => PluralKey("tool", amount),
        CurrencyType.Building => Key("buildings"),
        CurrencyType.Appeal => Key("stat.appeal"),
        CurrencyType.SilverKey => PluralKey("silver_key", amount),
        CurrencyType.GoldKey => PluralKey("gold_key", amount),
        CurrencyType.DiamondKey => PluralKey("diamond_key", amount),
        CurrencyType.Soap => PluralKey("soap", amount),
        CurrencyType.Grease => PluralKey("grease", amount),
        CurrencyType.Drill => PluralKey("drill", amount),
        CurrencyType.Part => PluralKey("part", amount),
        CurrencyType.PurpleGem => PluralKey("purple_gem", amount),
        CurrencyType.Bolt => PluralKey("bolt", amount),
        CurrencyType.GreenGem => PluralKey("green_gem", amount),
        CurrencyType.OrangeGem => PluralKey("orange_gem", amount),
        CurrencyType.Shovel => PluralKey("shovel", amount),
        CurrencyType.Water => Key("water"),
        CurrencyType.Ticket => PluralKey("ticket", amount),
        CurrencyType.ParkFestivalEventPoint => Key("tokens"),
        CurrencyType.TempCrane => PluralKey("temporary_tool", amount),
        CurrencyType.AdventureLandEventPoint => PluralKey("backpack", amount),
        CurrencyType.ResearchToken => PluralKey("research_token", amount),
        CurrencyType.LeaderboardEventPoint => PluralKey("tournament_point", amount),
        CurrencyType.Broom => PluralKey("broom_currency", amount),
        CurrencyType.MiningMadnessEventPoint => PluralKey("mining_ore", amount),
        CurrencyType.MiningMadnessEventResource => PluralKey("mining_lump", amount),
        CurrencyType.MiningMadnessEventFirstMaterial => PluralKey("pickaxe", amount),
        CurrencyType.MiningMadnessEventSecondMaterial => PluralKey("dynamite", amount),
        CurrencyType.MiningMadnessEventThirdMaterial => PluralKey("tnt", amount),
        CurrencyType.CardDust => Key("card_dust"),
        CurrencyType.Card => PluralKey("card", amount),
        CurrencyType.Vegetable => PluralKey("currency_food_vegetable", amount),
        CurrencyType.Meat => PluralKey("currency_food_meat", amount),
        CurrencyType.Fish => PluralKey("currency_food_fish", amount),
        CurrencyType.WildlifeToken => PluralKey("wildlife_point", amount),
        CurrencyType.GenderPotion => PluralKey("gender_potion", amount),
        CurrencyType.YouthPotion => PluralKey("youth_potion", amount),
        CurrencyType.GrowPotion => PluralKey("grow_potion", amount),
        _ => Literal(type.ToCurrencyString()),
    };

    /// <summary>Some names begin with a capital letter, as they mostly stand alone: not so within a sentence or a title.</summary>
    /// <inheritdoc cref="ToLocalization(CurrencyType, long)"/>
    public static ILocalizedString ToLocalizationInSentence(this CurrencyType type, long amount) => type.ToLocalization(amount).ToLower(isNoun: true);

    /// <summary>What the currency is good for; empty where that needs no words.</summary>
    public static ILocalizedString ToLocalizedTooltipString(this CurrencyType type) => type switch
    {
        CurrencyType.Cash or CurrencyType.Gold => Key("buy_items_from_shop_more"),
        CurrencyType.Crane or CurrencyType.TempCrane => Key("build_upgrade_expand_park"),
        CurrencyType.SilverKey => With("open_a_0", Key("chest_silver$1")),
        CurrencyType.GoldKey => With("open_a_0", Key("chest_gold$1")),
        CurrencyType.DiamondKey => With("open_a_0", Key("chest_diamond$1")),
        CurrencyType.Soap => With("clean_x", Attractions),
        CurrencyType.Grease => With("maintain_x", Attractions),
        CurrencyType.Drill => With("repair_x", Attractions),
        CurrencyType.PurpleGem or CurrencyType.GreenGem or CurrencyType.OrangeGem =>
            With("used_in_x", Format(Key("x_comma_y"), Key("breeding-center"), Key("building_brightIdeasLab"))),
        CurrencyType.Bolt => With("buy_any_type_of_0", Key("attraction_part$n")),
        CurrencyType.Shovel => Key("expand_your_park"),
        CurrencyType.Water => Key("quest_water_flowers"),
        CurrencyType.Ticket => With("play_at_the_0", Key("gift_shop")),
        CurrencyType.ResearchToken => With("research_x", Key("roller_coaster$n")),
        CurrencyType.Broom => Key("clean_park"),
        CurrencyType.CardDust => With("buy_any_type_of_0", Key("card$n")),
        CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => Key("feed_animals_that_require_food_type"),
        CurrencyType.WildlifeToken => With("use_x_to_do_rescue_missions", Key("wildlife_point$n")),
        CurrencyType.GenderPotion => Key("gender_potion_description"),
        CurrencyType.YouthPotion => Key("youth_potion_description"),
        CurrencyType.GrowPotion => Key("grow_potion_description"),
        _ => LiteralEmpty,
    };

    /// <summary>A sentence for whoever wonders what it is for, and where; empty for what is counted but never owned.</summary>
    public static ILocalizedString ToLocalizedExplanation(this CurrencyType type)
    {
        // Many takes the place of an amount, as the explanation speaks of no particular number,
        // and the capital suits a name that opens a sentence. Keys, gems and foods pass the name
        // to a sentence they share. For currencies without an arm the tooltip decides: Soap has
        // one, so name and use are joined as "{0}: {1}", while LevelUp has none, gets LiteralEmpty
        // from the tooltip's last arm and stays empty here too. The tooltip must therefore keep
        // answering LiteralEmpty where it has nothing to say, or the player would see a name, a
        // colon and nothing after it.
        var name = type.ToLocalization(Many).ToCapital();
        return type switch
        {
            CurrencyType.Cash => Key("about_coins"),
            CurrencyType.Gold => Key("about_diamonds"),
            CurrencyType.XP => Key("about_experience"),
            CurrencyType.Appeal => Key("about_appeal"),
            CurrencyType.Shovel => Key("about_shovels"),
            CurrencyType.Card => Key("about_cards"),
            CurrencyType.WildlifeToken => Key("about_wildlife_points"),
            CurrencyType.SilverKey or CurrencyType.GoldKey or CurrencyType.DiamondKey => With("about_keys", name),
            CurrencyType.PurpleGem or CurrencyType.GreenGem or CurrencyType.OrangeGem => With("about_gems", name),
            CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => With("about_food", name),
            _ => type.ToLocalizedTooltipString() is var use && use == LiteralEmpty ? LiteralEmpty : Format("{0}: {1}", name, use),
        };
    }

    /// <summary>What is done with a supply; the caller fills in to what.</summary>
    public static ILocalizedString ToLocalizedSupplyString(this CurrencyType type) => type switch
    {
        CurrencyType.Soap => Key("clean_x"),
        CurrencyType.Grease => Key("maintain_x"),
        CurrencyType.Drill => Key("repair_x"),
        CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => Key("feed_x"),
        _ => LiteralEmpty,
    };

    /// <summary>Why a building that lacks the supply is closed.</summary>
    public static ILocalizedString ToLocalizedClosedForNeedsString(this CurrencyType type) => type switch
    {
        CurrencyType.Drill => Key("vesk.broken"),
        CurrencyType.Grease => Key("rusty"),
        CurrencyType.Soap => Key("unsanitary"),
        _ => LiteralEmpty,
    };

    /// <summary>
    /// Built anew at each use, with true asking for the plural. The type passes through the
    /// building groups first and reaches the "attraction" key only as long as no group mask shares
    /// a bit with it. The tooltips of Soap, Grease and Drill put this word into clean_x, maintain_x
    /// and repair_x. ToLocalizedSupplyString hands out the same three keys with the gap still open,
    /// so a change to one of those texts has to suit both uses.
    /// </summary>
    private static ILocalizedString Attractions => BuildingType.Attraction.ToLocalizedString(true);

    /// <summary>
    /// The first parameter is a key, not the pattern itself: the sentence is looked up and its gap
    /// is then filled with a text that is localized in its own right. For SilverKey, open_a_0 gives
    /// the sentence and chest_silver$1 what goes into it. There is room for one argument only, so
    /// the gems first join two building names through x_comma_y and pass the result as one. A
    /// pattern written out in code goes to Format directly, as in ToLocalizedExplanation.
    /// </summary>
    private static ILocalizedString With(string format, ILocalizedString argument) => Format(Key(format), argument);
}
