namespace Brambleholt.Ui;

/// <summary>Something worth knowing about a thing in the park.</summary>
/// <param name="Added">What the next improvement adds to it.</param>
/// <param name="ShowCheckmark">It is needed, and there.</param>
/// <param name="IsLocked">The player has none of it yet.</param>
public sealed record Statistic(
    string NameKey, Sprite? Icon, ILocalizedString Value, ILocalizedString? Added = null, bool ShowCheckmark = false, bool IsLocked = false)
{
    public static Statistic Amount(string nameKey, Currency currency, long added = 0) =>
        new(nameKey, CurrencySpriteAssetCollection.GetCurrencySprite(currency), Localization.Integer(currency.Value), Plus(added));

    /// <summary>How much, and how often.</summary>
    public static Statistic Earnings(Currency profit, double seconds, long added = 0) =>
        Amount("profit_amount", profit, added) with
        {
            Value = Localization.Format(
                "{0} / {1}",
                Localization.Integer(profit.Value),
                Localization.TimeSpan(TimeSpan.FromSeconds(seconds), hidePartWhenZero: true)),
        };

    public static Statistic Number(string nameKey, string icon, long value, long added = 0) => new(nameKey, Sprites.Get(icon), Localization.Integer(value), Plus(added));

    public static Statistic OutOf(string nameKey, Sprite? icon, long value, long limit, long added = 0) =>
        new(nameKey, icon, GridObjectTexts.OutOf(value, limit), Plus(added));

    public static Statistic Duration(string nameKey, double seconds) =>
        new(nameKey, Sprites.Get("ui/sign/clock"), Localization.TimeSpan(TimeSpan.FromSeconds(Math.Ceiling(Math.Max(0.0, seconds))), hidePartWhenZero: true));

    /// <summary>A word instead of a number.</summary>
    public static Statistic Word(string nameKey, Sprite icon, ILocalizedString word, bool showCheckmark = false) => new(nameKey, icon, word, ShowCheckmark: showCheckmark);

    /// <summary>What a coaster does for the tills around it.</summary>
    public static Statistic Cheer(decimal share, decimal added = 0m) =>
        new("tills_hold_more", Sprites.Get("ui/sign/shop"), PlusPercentage(share), added > 0m ? PlusPercentage(added) : null);

    /// <summary>What music or a show does for its ride.</summary>
    public static Statistic Gain(RideEffect effect, FeatureFlagProperties features) => effect.BuildingInfo is RollerCoasterBuilding
        ? Cheer(BoostGenerationBuildingModule.GetShare(effect.Properties.Strength, features))
        : Word("profit_amount", Sprites.Get("currency/Appeal"), Localization.Integer(effect.Properties.Strength, NumberFormatting.PlusX));

    /// <param name="isThere">It is needed, and somebody provides it.</param>
    public static Statistic Provided(string nameKey, Provision provision, bool isThere = false) => provision == Provision.Power
        ? Word(nameKey, Sprites.Get("ui/sign/power"), Localization.Key("shop_power"), isThere)
        : Word(nameKey, Sprites.Get("ui/sign/keeper"), Localization.Key("keepers"), isThere);

    public static ILocalizedString PlusPercentage(decimal share) => Localization.Format(Localization.Key("plus_percentage"), Localization.Integer((long)(share * 100m)));

    private static ILocalizedString? Plus(long added) => added > 0 ? Localization.Integer(added, NumberFormatting.PlusX) : null;
}
