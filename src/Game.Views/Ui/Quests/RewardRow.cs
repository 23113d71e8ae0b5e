/*
 * Makes small nodes of a picture and an amount, either singly or for a whole reward. BuildAll
 * first builds each at the width its text needs, then hands out or takes away width so that the
 * row fits the space given.
 */
namespace Brambleholt.Ui;

/// <summary>What something brings, in a single line: small pictures with their amounts.</summary>
public static class RewardRow
{
    private const float Icon = 34f;
    private const float Gap = 3f;
    private const float Widest = 96f;

    /// <param name="width">Shared by all of them, by what each has to say: nobody reads a number that goes on in the next line.</param>
    public static IEnumerable<Node> BuildAll(Reward reward, float width)
    {
        var things = RewardPicture.OfAll(reward, reward.Things).Select(static thing => Build(thing.Picture!, thing.Amount, 0f));
        Node[] all = [.. things, .. reward.Currencies.Rewards.Where(static currency => currency.Value != 0).Select(static currency => Build(currency, 0f))];
        var wanted = Array.ConvertAll(all, static one => one.Get<SizeHint>()!.MinimumWidth);
        // Spare is what is left over, or lacking if negative. Letters is the width of the texts
        // alone, as pictures and gaps cannot shrink.
        var (spare, letters) = (width - wanted.Sum(), wanted.Sum() - all.Length * (Icon + Gap));
        for (var i = 0; i < all.Length; i++)
        {
            // Lacking width is taken in proportion to the text. Needs of 87 and 187 in a width of
            // 252 lack 22; their texts are 50 and 150 wide, so they lose 5.5 and 16.5. Spare width
            // is shared equally, but widens none beyond 96: needs of 60 and 100 in 252 become 96
            // and 100.
            var change = spare < 0f ? spare * (wanted[i] - Icon - Gap) / letters : Math.Min(spare / all.Length, Math.Max(0f, Widest - wanted[i]));
            all[i].Fixed(wanted[i] + change, Icon + 4f);
        }

        return all;
    }

    public static Node Build(Currency currency, float smallestWidth = 92f) =>
        Build(CurrencySpriteAssetCollection.GetCurrencySprite(currency)!, currency.Value, smallestWidth).Explaining(currency.ToCurrencyType());

    /// <summary>
    /// The smallest width is a floor: a text 40 wide needs 34 + 3 + 40 + 1 = 78 and gets 92, or
    /// just 78 if the floor is 0.
    /// </summary>
    public static Node Build(Sprite sprite, long amount, float smallestWidth = 92f)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        text.Wraps = false;
        text.LocalizedString = Localization.Integer(amount);
        return new Node("Gift")
        {
            new Node("Icon", Kit.Icon(sprite)).Sized(Icon, Icon).At(TextAnchor.MiddleLeft),
            new Node("Amount", text).Filling(Icon + Gap, 0f, 0f, 0f),
        }.InReadingOrder().Fixed(Math.Max(smallestWidth, Icon + Gap + text.Measure().X + 1f), Icon + 4f);
    }
}
