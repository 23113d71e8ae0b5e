namespace Brambleholt.Ui;

/// <summary>What something brings, in a single line: small pictures with their amounts.</summary>
public static class RewardRow
{
    private const float Icon = 34f;

    /// <param name="width">Shared by all of them.</param>
    public static IEnumerable<Node> BuildAll(Reward reward, float width)
    {
        var things = reward.Buildings.Rewards.Distinct().Select(building => (Sprites.Get($"building/{building.BaseKey}"), (long)reward.Buildings.GetCount(building)))
            .Concat(reward.Animals.Rewards.Distinct().Select(animal => (Sprites.Get(animal.PictureName), (long)reward.Animals.GetCount(animal))))
            .Concat(reward.HabitatObjects.Rewards.Distinct().Select(thing => (Sprites.Get(thing.PictureName), (long)reward.HabitatObjects.GetCount(thing))))
            .ToArray();
        var currencies = reward.Currencies.Rewards.Where(static currency => currency.Value != 0).ToArray();
        var each = Math.Min(96f, width / Math.Max(1, things.Length + currencies.Length));
        foreach (var (sprite, amount) in things) yield return Build(sprite, amount, each);
        foreach (var currency in currencies) yield return Build(currency, each);
    }

    public static Node Build(Currency currency, float width = 92f) =>
        Build(CurrencySpriteAssetCollection.GetCurrencySprite(currency)!, currency.Value, width).Explaining(currency.ToCurrencyType());

    public static Node Build(Sprite sprite, long amount, float width = 92f)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        text.LocalizedString = Localization.Integer(amount);
        return new Node("Gift")
        {
            new Node("Icon", Kit.Icon(sprite)).Sized(Icon, Icon).At(TextAnchor.MiddleLeft),
            new Node("Amount", text).Filling(Icon + 3f, 0f, 0f, 0f),
        }.InReadingOrder().Fixed(width, Icon + 4f);
    }
}
