/*
 * Builds a pill with the bonus currency's icon beside its amount in the PlusX number format; it is
 * filled once and keeps no link to the bonus, so a changed one needs a new pill.
 */
namespace Brambleholt.Ui;

/// <summary>What a running event adds to something that is for sale.</summary>
public static class EventBonusPill
{
    public static Node Build(Currency bonus)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        amount.LocalizedString = Localization.Integer(bonus.Value, NumberFormatting.PlusX);
        return new Node("EventBonus", Kit.Panel("pill"))
        {
            new Node("Icon", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(bonus))).Sized(46f, 46f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Amount", amount).Filling(54f, 2f, 8f, 2f),
        }.Sized(112f, 46f);
    }
}
