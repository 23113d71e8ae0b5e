namespace Brambleholt.Ui;

/// <summary>Something that is given away, on a card of its own.</summary>
public static class RewardItemView
{
    /// <summary>One for each thing, in the order in which rewards are shown.</summary>
    public static IEnumerable<Node> BuildAll(Reward? reward, Properties properties)
    {
        if (reward is null) yield break;
        foreach (var animal in reward.Animals.Rewards.Distinct()) yield return Build(animal, reward.Animals.GetCount(animal));
        foreach (var building in reward.Buildings.Rewards.Distinct())
            yield return Build(building.BaseKey, $"building/{building.BaseKey}", building.LocalizedName, reward.Buildings.GetCount(building));
        foreach (var habitatObject in reward.HabitatObjects.Rewards.Distinct()) yield return Build(habitatObject, reward.HabitatObjects.GetCount(habitatObject));
        foreach (var currency in reward.Currencies.Rewards)
            if (currency.Value != 0) yield return properties.FindEntityCurrency(currency.Name) is { } entity ? Build(entity, currency.Value) : Build(currency);
        foreach (var walker in reward.Walkers.Rewards.Distinct()) yield return BuildGuest(walker.BaseKey);
    }

    private static Node Build(Currency currency)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var icon = Kit.Icon();
        var view = new CurrencyView { Icon = icon, AmountText = amount, CurrencyAmountFormatting = CurrencyAmountFormatting.PlusAmount };
        var card = Card(currency.Name, "plain", new Node("Icon", icon), amount);
        card.Add(view);
        view.Initialize(currency);
        return card;
    }

    private static Node Build(EntityCurrencyProperties properties, long amount)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Format("{0} {1}", Localization.Integer(amount, NumberFormatting.XTimes), properties.LocalizedName);
        var preview = EntityCurrencyPreviewView.Build(82f);
        preview.Initialize(properties);
        return Card(properties.BaseKey, GridObjectItemView.GetCard(properties.GetVisualRarity()), preview.Node, text);
    }

    private static Node Build(HabitatGridObjectProperties properties, int count) => Build(properties.FullBaseKey, properties.PictureName, properties.LocalizedKindName, count);

    /// <summary>The picture has room around it for his steps.</summary>
    private static Node BuildGuest(string key)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Key("guest$1").ToCapital();
        return Card(key, "common", new Node("Icon") { new Node("Guest", Kit.Icon($"walker/{key}/toward#0")).Sized(150f, 124f).At(TextAnchor.MiddleCenter, 0f, 2f) }, text);
    }

    private static Node Build(string key, string picture, ILocalizedString name, int count)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = count == 1 ? name : Localization.Format("{0} {1}", Localization.Integer(count, NumberFormatting.XTimes), name);
        return Card(key, "common", new Node("Icon", Kit.Icon(picture)), text);
    }

    private static Node Card(string name, string card, Node picture, OMBText text) => new Node(name, Kit.Panel($"card/{card}"))
    {
        picture.Sized(104f, 82f).At(TextAnchor.UpperCenter, 0f, -10f),
        new Node("Text", text).AlongBottom(46f, 10f, 3f, 3f),
    }.Fixed(170f, 152f);
}
