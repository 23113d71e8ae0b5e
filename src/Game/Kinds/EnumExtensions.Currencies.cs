using static Brambleholt.Support.Localization;

namespace Brambleholt.Kinds;

/// <summary>How currencies are named and explained to the player.</summary>
public static partial class EnumExtensions
{
    /// <summary>There is one for each thing: a part of a building, a card of a species.</summary>
    public static bool IsEntityCurrency(this CurrencyType type) => type is CurrencyType.Part or CurrencyType.Card;

    public static ILocalizedString ToLocalization(this CurrencyType type, bool plural)
    {
        var count = plural ? 2 : 1;
        return type switch
        {
            CurrencyType.Cash => Key("iap.tab.cash"),
            CurrencyType.Gold => PluralKey("gold_capital", count),
            CurrencyType.XP => Key("experience"),
            CurrencyType.LevelUp => PluralKey("level_up", count),
            CurrencyType.Crane => PluralKey("tool", count),
            CurrencyType.Building => Key("buildings"),
            CurrencyType.Appeal => Key("stat.appeal"),
            CurrencyType.SilverKey => PluralKey("silver_key", count),
            CurrencyType.GoldKey => PluralKey("gold_key", count),
            CurrencyType.DiamondKey => PluralKey("diamond_key", count),
            CurrencyType.Soap => Key("soap$n"),
            CurrencyType.Grease => Key("grease$n"),
            CurrencyType.Drill => Key("drill$n"),
            CurrencyType.Part => PluralKey("part", count),
            CurrencyType.PurpleGem => PluralKey("purple_gem", count),
            CurrencyType.Bolt => PluralKey("bolt", count),
            CurrencyType.GreenGem => PluralKey("green_gem", count),
            CurrencyType.OrangeGem => PluralKey("orange_gem", count),
            CurrencyType.Shovel => PluralKey("shovel", count),
            CurrencyType.Water => Key("water"),
            CurrencyType.Ticket => PluralKey("ticket", count),
            CurrencyType.ParkFestivalEventPoint => Key("tokens"),
            CurrencyType.TempCrane => PluralKey("temporary_tool", count),
            CurrencyType.AdventureLandEventPoint => Key("backpack$n"),
            CurrencyType.ResearchToken => PluralKey("research_token", count),
            CurrencyType.LeaderboardEventPoint => PluralKey("tournament_point", count),
            CurrencyType.Broom => PluralKey("broom_currency", count),
            CurrencyType.MiningMadnessEventPoint => Key("mining_ore$n"),
            CurrencyType.MiningMadnessEventResource => Key("mining_lump$n"),
            CurrencyType.MiningMadnessEventFirstMaterial => Key("pickaxe$n"),
            CurrencyType.MiningMadnessEventSecondMaterial => Key("dynamite$n"),
            CurrencyType.MiningMadnessEventThirdMaterial => Key("tnt$n"),
            CurrencyType.CardDust => Key("card_dust"),
            CurrencyType.Card => PluralKey("card", count),
            CurrencyType.Vegetable => PluralKey("currency_food_vegetable", count),
            CurrencyType.Meat => PluralKey("currency_food_meat", count),
            CurrencyType.Fish => PluralKey("currency_food_fish", count),
            CurrencyType.WildlifeToken => PluralKey("wildlife_point", count),
            CurrencyType.GenderPotion => PluralKey("gender_potion", count),
            CurrencyType.YouthPotion => PluralKey("youth_potion", count),
            CurrencyType.GrowPotion => PluralKey("grow_potion", count),
            _ => Literal(type.ToCurrencyString()),
        };
    }

    /// <summary>Some names begin with a capital letter, as they mostly stand alone: not so within a sentence or a title.</summary>
    public static ILocalizedString ToLocalizationInSentence(this CurrencyType type, bool plural = true) => type.ToLocalization(plural).ToLower(isNoun: true);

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
        var name = type.ToLocalization(plural: true).ToCapital();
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

    private static ILocalizedString Attractions => BuildingType.Attraction.ToLocalizedString(true);

    private static ILocalizedString With(string format, ILocalizedString argument) => Format(Key(format), argument);
}
