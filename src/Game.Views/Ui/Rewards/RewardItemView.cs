/*
 * Turns a reward into finished card nodes for a caller to place. BuildAll walks through animals,
 * buildings, habitat objects, walkers and currencies, lets a Build overload or BuildGuest make
 * each card, and collects them with a rarity and a kind for sorting. The builders differ in where
 * picture, text and colour come from, and they all end in Card, which fixes the common layout. No
 * state is kept between calls.
 */
namespace Brambleholt.Ui;

/// <summary>Something that is given away, on a card of its own.</summary>
public static class RewardItemView
{
    /// <summary>One for each thing, the rarest first and plain currencies last.</summary>
    /// <param name="previews">Lets the player look closer at what he taps on.</param>
    public static IEnumerable<Node> BuildAll(Reward? reward, Properties properties, PopupManager? previews = null)
    {
        // No reward gives an empty list, so callers need no null check of their own.
        if (reward is null) return [];
        var kinds = properties.ContentPacksProperties.ContentSorting;
        var cards = new List<(Rarity? Rarity, int Kind, Node Card)>();
        // Distinct gives one card per kind of animal, and GetCount supplies the number written on
        // it.
        foreach (var animal in reward.Animals.Rewards.Distinct())
            Add(animal.Rarity, "Animal", Build(animal, reward.Animals.GetCount(animal)), new GridObjectInformationPopupRequest(animal));
        foreach (var building in reward.Buildings.Rewards.Distinct())
            Add(building.BuildingRarity, building.BuildingType.ToString(), Build(building, reward.Buildings.GetCount(building)), new GridObjectInformationPopupRequest(building));
        foreach (var habitatObject in reward.HabitatObjects.Rewards.Distinct())
            Add(habitatObject.Rarity, "HabitatObject", Build(habitatObject, reward.HabitatObjects.GetCount(habitatObject)), new GridObjectInformationPopupRequest(habitatObject));
        // Guests are sorted as Rare whatever their key, and they get no preview, so a tap on them
        // opens nothing.
        foreach (var walker in reward.Walkers.Rewards.Distinct()) Add(Rarity.Rare, "Walker", BuildGuest(walker.BaseKey));
        foreach (var currency in reward.Currencies.Rewards.Where(static currency => currency.Value != 0))
        {
            // A currency that belongs to an entity is sorted by that entity's rarity among the
            // other things; the rest have no rarity.
            if (properties.FindEntityCurrency(currency.Name) is { } entity) Add(entity.Rarity, "Card", Build(entity, currency.Value));
            else Add(null, "", Build(currency));
        }

        // A missing rarity counts as -1 and so falls behind the real ones. Equal rarities follow
        // the place of their kind, and since the sort is stable, full ties keep the order in which
        // they were added above.
        return cards.AsEnumerable().OrderByDescending(static card => card.Rarity ?? (Rarity)(-1)).ThenBy(static card => card.Kind).Select(static card => card.Card);

        void Add(Rarity? rarity, string kind, Node card, PopupRequest? preview = null)
        {
            // The card becomes a button only if the caller passed a popup manager and the thing
            // has a preview; ReceiveRewardPopup passes none.
            if (previews is not null && preview is not null)
            {
                var touch = new Button();
                touch.Clicked += () =>
                {
                    AudioManager.PlayClip(Clip.Click);
                    previews.RequestInActiveSequence(preview);
                };
                card.Add(touch);
            }

            // IndexOf gives -1 for a kind that isn't listed, which would sort it first;
            // kinds.Count puts it behind the listed ones.
            var place = kinds.IndexOf(kind);
            cards.Add((rarity, place < 0 ? kinds.Count : place, card));
        }
    }

    private static Node Build(Currency currency)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var icon = Kit.Icon();
        var view = new CurrencyView { Icon = icon, AmountText = amount, CurrencyAmountFormatting = CurrencyAmountFormatting.PlusAmount };
        var card = Card(currency.Name, "plain", new Node("Icon", icon), amount);
        card.Add(view);
        view.Initialize(currency);
        return card.Explaining(currency.ToCurrencyType());
    }

    private static Node Build(EntityCurrencyProperties properties, long amount)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Format("{0} {1}", Localization.Integer(amount, NumberFormatting.XTimes), properties.LocalizedName);
        var preview = EntityCurrencyPreviewView.Build(82f);
        preview.Initialize(properties);
        return Card(properties.BaseKey, GridObjectItemView.GetCard(properties.GetVisualRarity()), preview.Node, text).Explaining(properties.BaseKey.ToCurrencyType());
    }

    private static Node Build(HabitatGridObjectProperties properties, int count) =>
        Build(properties.FullBaseKey, properties.PictureName, properties.LocalizedKindName, properties.GetVisualRarity(), count);

    private static Node Build(BuildingProperties properties, int count) =>
        Build(properties.BaseKey, $"building/{properties.BaseKey}", properties.LocalizedName, properties.GetVisualRarity(), count);

    /// <summary>The picture has room around it for his steps.</summary>
    private static Node BuildGuest(string key)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Key("guest$1").ToCapital();
        // Card sizes the outer node to 104 by 82, so the picture sits in a child that keeps its
        // own 132 by 108 and reaches beyond that box.
        return Card(key, "common", new Node("Icon") { new Node("Guest", Kit.Icon($"walker/{key}/toward#0")).Sized(132f, 108f).At(TextAnchor.MiddleCenter, 0f, -4f) }, text);
    }

    private static Node Build(string key, string picture, ILocalizedString name, VisualRarity rarity, int count)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        // A single thing shows just its name; any other count is written before it.
        text.LocalizedString = count == 1 ? name : Localization.Format("{0} {1}", Localization.Integer(count, NumberFormatting.XTimes), name);
        return Card(key, GridObjectItemView.GetCard(rarity), new Node("Icon", Kit.Icon(picture)), text);
    }

    /// <summary>
    /// Places the picture at the top and the text along the bottom. The size equals the grid cell
    /// of ReceiveRewardPopup, so change both together.
    /// </summary>
    private static Node Card(string name, string card, Node picture, OMBText text) => new Node(name, Kit.Panel($"card/{card}"))
    {
        picture.Sized(104f, 82f).At(TextAnchor.UpperCenter, 0f, -10f),
        new Node("Text", text).AlongBottom(46f, 10f, 3f, 3f),
    }.Fixed(170f, 152f);
}
