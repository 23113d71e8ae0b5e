/*
 * Fills a row with one card for each kind of thing in a reward and lets the cards grow into view
 * in turn. Fill clears the row, adds animals, buildings, habitat objects, currencies and walkers
 * in that order, and then starts PopUp over the finished row. The Build overloads choose picture
 * and text, and all end in Card, which sets the common layout.
 */
namespace Brambleholt.Ui;

/// <summary>Something that is given away, on a card of its own.</summary>
public static class RewardItemView
{
    /// <summary>
    /// Grows past full size to 1.12 at 0.6 of the time, then settles at 1. With the 0.3 seconds
    /// used in PopUp, the peak comes 0.18 seconds after a card starts.
    /// </summary>
    private static readonly Curve Pop = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.12f), new CurveKey(1f, 1f));

    /// <summary>Puts a card for each thing into a row; they pop up one after the other.</summary>
    public static void Fill(Node row, Reward reward)
    {
        // Goes through a copy, because destroying a child may change the collection that is being
        // walked.
        foreach (var old in row.Children.ToArray()) old.Destroy();
        AddThings(row, reward.Animals, animal => Build(animal, reward.Animals.GetCount(animal)));
        AddThings(row, reward.Buildings, building => Build(building.BaseKey, $"building/{building.BaseKey}", building.LocalizedName, reward.Buildings.GetCount(building)));
        AddThings(row, reward.HabitatObjects, thing => Build(thing, reward.HabitatObjects.GetCount(thing)));
        foreach (var currency in reward.Currencies.Rewards)
            if (currency.Value != 0) row.Add(Build(currency));
        // A count of 1 selects the name as text, and the name is null here, so a walker's card
        // carries a picture but no words.
        AddThings(row, reward.Walkers, walker => Build(walker.BaseKey, $"walker/{walker.BaseKey}/toward", name: null, count: 1));
        // Has to come last, since the delays follow from each card's place in the finished row.
        PopUp(row, 0.15f, 0.12f);
    }

    /// <summary>One after the other.</summary>
    public static void PopUp(Node row, float start, float delay)
    {
        // With a start of 0.15 and a delay of 0.12, the third card (i = 2) begins after 0.39
        // seconds and is done at 0.69.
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

    private static Node Build(HabitatGridObjectProperties properties, int count) => Build(properties.FullBaseKey, properties.PictureName, properties.LocalizedName, count);

    private static Node Build(string key, string picture, ILocalizedString? name, int count)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        // A single thing shows its name; several show their number instead, so a count of 3
        // replaces the name.
        text.LocalizedString = count == 1 ? name : Localization.Integer(count, NumberFormatting.XTimes);
        return Card(key, "common", Kit.Icon(picture), text);
    }

    /// <summary>One card for each kind.</summary>
    private static void AddThings<T>(Node row, BaseListRewardOption<T> things, Func<T, Node> build) where T : class
    {
        // A thing that is listed twice gets one card; the callers' build functions add the number
        // through GetCount.
        foreach (var thing in things.Rewards.Distinct()) row.Add(build(thing));
    }

    private static Node Card(string name, string card, Picture picture, OMBText text) => new Node(name, Kit.Panel($"card/{card}"))
    {
        new Node("Icon", picture).Sized(104f, 82f).At(TextAnchor.UpperCenter, 0f, -10f),
        new Node("Text", text).AlongBottom(46f, 10f, 3f, 3f),
    }.Fixed(170f, 152f);
}
