namespace Brambleholt.Ui;

/// <summary>A reward at a glance: the best thing in it.</summary>
public static class RewardPicture
{
    public static (Sprite? Picture, ILocalizedString Name) OfFirst(Reward reward) => reward.TryGetFirstReward(out var first) ? Of(first!) : (null, Localization.LiteralEmpty);

    private static (Sprite? Picture, ILocalizedString Name) Of(object thing) => thing switch
    {
        BuildingProperties building => (Sprites.Get($"building/{building.BaseKey}"), building.LocalizedName),
        HabitatGridObjectProperties resident => (Sprites.Get(resident.PictureName), resident.LocalizedKindName),
        Currency currency => (CurrencySpriteAssetCollection.GetCurrencySprite(currency), currency.ToCurrencyType().ToLocalization(plural: currency.Value != 1).ToCapital()),
        _ => (null, Localization.LiteralEmpty),
    };
}
