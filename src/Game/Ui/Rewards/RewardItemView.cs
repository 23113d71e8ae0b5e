namespace Brambleholt.Ui;

/// <summary>Something that is given away, on a card of its own.</summary>
public static class RewardItemView
{
    private static readonly Curve Pop = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.12f), new CurveKey(1f, 1f));

    /// <summary>Puts a card for each thing into a row; they pop up one after the other.</summary>
    public static void Fill(Node row, Reward reward)
    {
        foreach (var old in row.Children.ToArray()) old.Destroy();
        foreach (var building in reward.Buildings.Rewards.Distinct()) row.Add(Build(building, reward.Buildings.GetCount(building)));
        foreach (var currency in reward.Currencies.Rewards) row.Add(Build(currency));
        PopUp(row, 0.15f, 0.12f);
    }

    /// <summary>One after the other.</summary>
    public static void PopUp(Node row, float start, float delay)
    {
        for (var i = 0; i < row.Children.Count; i++)
        {
            var card = row.Children[i];
            var pop = new Tweener
            {
                Tracks = [new TransformScaleTweenerTrack { Component = card, From = Vector3.Zero, To = Vector3.One, Delay = start + i * delay, Duration = 0.3f, Curve = Pop }],
            };
            card.Add(pop);
            pop.PlayFromStart();
        }
    }

    private static Node Build(Currency currency)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var icon = Kit.Icon();
        var view = new CurrencyView { Icon = icon, AmountText = amount, CurrencyAmountFormatting = CurrencyAmountFormatting.PlusAmount };
        var card = Card(currency.Name, "plain", icon, amount);
        card.Add(view);
        view.Initialize(currency);
        return card;
    }

    private static Node Build(BuildingProperties building, int count)
    {
        var name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = count == 1 ? building.LocalizedName : Localization.Integer(count, NumberFormatting.XTimes);
        return Card(building.BaseKey, "common", Kit.Icon($"building/{building.BaseKey}"), name);
    }

    private static Node Card(string name, string card, Picture picture, OMBText text) => new Node(name, Kit.Panel($"card/{card}"))
    {
        new Node("Icon", picture).Sized(104f, 82f).At(TextAnchor.UpperCenter, 0f, -10f),
        new Node("Text", text).AlongBottom(46f, 10f, 3f, 3f),
    }.Fixed(170f, 152f);
}
