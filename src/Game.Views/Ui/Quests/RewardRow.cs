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
        var things = reward.Buildings.Rewards.Distinct().Select(building => (Sprites.Get($"building/{building.BaseKey}"), (long)reward.Buildings.GetCount(building)))
            .Concat(reward.Animals.Rewards.Distinct().Select(animal => (Sprites.Get(animal.PictureName), (long)reward.Animals.GetCount(animal))))
            .Concat(reward.HabitatObjects.Rewards.Distinct().Select(thing => (Sprites.Get(thing.PictureName), (long)reward.HabitatObjects.GetCount(thing))))
            .ToArray();
        var currencies = reward.Currencies.Rewards.Where(static currency => currency.Value != 0).ToArray();
        Node[] all = [.. things.Select(static thing => Build(thing.Item1, thing.Item2, 0f)), .. currencies.Select(static currency => Build(currency, 0f))];
        var wanted = Array.ConvertAll(all, static one => one.Get<SizeHint>()!.MinimumWidth);
        var (spare, letters) = (width - wanted.Sum(), wanted.Sum() - all.Length * (Icon + Gap));
        for (var i = 0; i < all.Length; i++)
        {
            var change = spare < 0f ? spare * (wanted[i] - Icon - Gap) / letters : Math.Min(spare / all.Length, Math.Max(0f, Widest - wanted[i]));
            all[i].Fixed(wanted[i] + change, Icon + 4f);
        }

        return all;
    }

    public static Node Build(Currency currency, float smallestWidth = 92f) =>
        Build(CurrencySpriteAssetCollection.GetCurrencySprite(currency)!, currency.Value, smallestWidth).Explaining(currency.ToCurrencyType());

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
