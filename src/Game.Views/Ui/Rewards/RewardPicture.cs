/*
 * Looks up sprite and name for things in a reward, either for the first one or, lazily and with
 * amounts, for those it holds more than zero of.
 */
namespace Brambleholt.Ui;

/// <summary>A reward at a glance: the best thing in it, or all of it.</summary>
public static class RewardPicture
{
    /// <summary>
    /// A reward with nothing in it gives no picture and an empty name instead of failing.
    /// </summary>
    public static (Sprite? Picture, ILocalizedString Name) OfFirst(Reward reward) => reward.TryGetFirstReward(out var first) ? Of(first!) : (null, Localization.LiteralEmpty);

    /// <param name="sorted">What is in it, in another order.</param>
    public static IEnumerable<(Sprite? Picture, ILocalizedString Name, long Amount)> OfAll(Reward reward, IEnumerable<object>? sorted = null) =>
        from thing in sorted ?? reward.Things.Concat(reward.Currencies.Rewards.Cast<object>())
        let amount = reward.GetCount(thing)
        where amount > 0
        let look = Of(thing)
        select (look.Picture, look.Name, amount);

    /// <summary>
    /// An unknown type also yields a null picture and an empty name, and OfAll still lists it if
    /// its amount is positive.
    /// </summary>
    private static (Sprite? Picture, ILocalizedString Name) Of(object thing) => thing switch
    {
        BuildingProperties building => (Sprites.Get($"building/{building.BaseKey}"), building.LocalizedName),
        HabitatGridObjectProperties resident => (Sprites.Get(resident.PictureName), resident.LocalizedKindName),
        Currency currency => (CurrencySpriteAssetCollection.GetCurrencySprite(currency), currency.ToCurrencyType().ToLocalization(currency.Value).ToCapital()),
        _ => (null, Localization.LiteralEmpty),
    };
}
