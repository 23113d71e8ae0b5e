/*
 * Builds the card for one possible content of a chest: a picture, a name, a label and a tap that
 * explains it. Build puts the parts together and asks the game's ChestCandidates what the item can
 * turn out to be, how likely it is and how its amounts have grown. The kind of item decides each
 * part: a plain currency has a fixed icon, while animals, buildings, habitat items and entity
 * currencies take turns in a cycling picture. Nothing is kept here, so a card doesn't follow later
 * changes; only the description is made afresh at each tap.
 */
namespace Brambleholt.Ui;

/// <summary>Something that may be in a chest: what it can turn out to be, how much of it, and how likely.</summary>
public static class ChestContentsItemView
{
    public const float Width = 168f;
    public const float Height = 150f;

    /// <summary>From here on there is room for one number only.</summary>
    private const long LongNumber = 10_000L;

    /// <param name="clicked">Called with what there is to say about it.</param>
    public static Node Build(Game game, ChestProperties chest, RewardItemProperties item, Action<ILocalizedString> clicked)
    {
        var name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = GetName(item).ToCapital();
        var touch = new Button();
        // Made at the tap and not with the card, so that an event's remaining time is right when
        // it is read.
        touch.Clicked += () => clicked(GetDescription(game, item));
        var node = new Node(item.Key, Kit.Panel($"card/{GridObjectItemView.GetCard(item.Rarity.ToVisualRarity())}"), touch)
        {
            BuildPicture(game, item).At(TextAnchor.UpperCenter, 0f, -8f),
            new Node("Name", name).AlongBottom(46f, 3f, 6f, 6f),
        }.Fixed(Width, Height);
        // Without a label the place above the name stays empty: the item is certain and there is
        // one of it.
        if (BuildLabel(game, chest, item) is { } label) node.Add(label.At(TextAnchor.LowerCenter, 0f, 48f));
        return node;
    }

    /// <summary>
    /// The amount matters only for the grammar: a building with a MaxAmount of 3 is named in the
    /// plural. An unknown kind gets an empty name instead of an exception.
    /// </summary>
    public static ILocalizedString GetName(RewardItemProperties item) => item switch
    {
        SpeciesRewardItemProperties => Localization.PluralKey("animal", item.MaxAmount),
        HabitatObjectRewardItemProperties => Localization.Key("habitat_items"),
        BuildingRewardItemProperties building => building.BuildingType.ToLocalizedString(plural: item.MaxAmount > 1),
        CurrencyRewardItemProperties currency => currency.CurrencyType.ToLocalization(Localization.Many),
        _ => Localization.LiteralEmpty,
    };

    private static Node BuildPicture(Game game, RewardItemProperties item)
    {
        // An entity currency is excluded because it stands for many possible cards, which cycle
        // below.
        if (item is CurrencyRewardItemProperties and not EntityCurrencyRewardItemProperties)
            return new Node("Picture", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(((CurrencyRewardItemProperties)item).CurrencyType))).Sized(90f, 78f);
        var cycle = CyclePicture.Build(84f);
        CycleElement[] elements = item is EntityCurrencyRewardItemProperties entity
            ? [.. game.ChestCandidates.GetEntityCurrencies(entity).Select(card => new CycleElement(card.BaseKey, Sprites.Get(card.PictureName)))]
            : [.. game.ChestCandidates.GetThings(item).Select(ToElement)];
        // The starter sits on the picture's own node, and shows the elements only when that node
        // starts.
        cycle.Node.Add(new CycleStarter(cycle, elements));
        return cycle.Node;
    }

    /// <summary>
    /// Expects a building or a habitat object: anything else fails at the cast.
    /// </summary>
    public static CycleElement ToElement(IHaveUnlockLevels thing) =>
        thing is BuildingProperties building ? CycleElement.Of(building) : CycleElement.Of((HabitatGridObjectProperties)thing);

    /// <summary>The chance where there is one, or else how many.</summary>
    public static Node? BuildLabel(Game game, ChestProperties chest, RewardItemProperties item)
    {
        var chance = game.ChestCandidates.GetChance(chest, item);
        // Both ends grow by the same key, so the range shows what the chest gives now, not the
        // bare numbers of its properties.
        var (least, most) = (game.ChestCandidates.Grow(item.Key, item.MinAmount), game.ChestCandidates.Grow(item.Key, item.MaxAmount));
        // The chance is a float, so a value a hair off 1 must still count as certain.
        var isCertain = Maths.Approximately(chance, 1f);
        if (isCertain && item.MaxAmount == 1) return null;
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        // A certain item shows its amounts: 5 to 10 reads "5–10", but from 8,000 to 12,000 only
        // the 8,000 is shown, in the XPlus format, as the upper end reaches LongNumber. Any other
        // item shows its chance in whole percent and no amount: 0.126 becomes 13, while 0.125
        // becomes 12, because MathF.Round takes a half to the even neighbour.
        text.LocalizedString = isCertain
            ? most < LongNumber ? Localization.Format("{0}–{1}", Localization.Integer(least), Localization.Integer(most)) : Localization.Integer(least, NumberFormatting.XPlus)
            : Localization.Format(Localization.Key("percentage"), Localization.Integer((long)MathF.Round(chance * 100f)));
        // A range that reaches 1,000 gets 156 instead of 106, nearly the width of the card. A
        // percentage always fits the narrow one.
        return new Node("Chance", Kit.Panel("pill"))
        {
            new Node("Text", text).Filling(8f, 2f, 8f, 2f),
        }.Sized(isCertain && most > 999 ? Width - 12f : 106f, 32f);
    }

    private static ILocalizedString GetDescription(Game game, RewardItemProperties item)
    {
        var margins = game.Properties.ChestManagerProperties;
        // How many levels ahead of the player a thing may be, by its kind. Null means a currency,
        // which the lines below deal with.
        int? ahead = item switch
        {
            SpeciesRewardItemProperties => margins.MaxHigherSpeciesLevel,
            HabitatObjectRewardItemProperties => margins.MaxHigherHabitatObjectLevel,
            BuildingRewardItemProperties => margins.MaxHigherBuildingLevel,
            _ => null,
        };
        if (ahead is { } levels) return Localization.Format(Localization.Key("chest_thing_description"), GetName(item), Localization.Integer(levels));
        // Has to come before the plain currencies, or the cards would be explained by their
        // currency type.
        if (item is EntityCurrencyRewardItemProperties) return Localization.Key("chest_cards_description");
        var type = ((CurrencyRewardItemProperties)item).CurrencyType;
        // Only a currency that an event provides at present gets the event's words, with the time
        // left if the event has a process. The others get their usual tooltip.
        if (!game.EventDirector.IsCurrencyAvailable(type, out var source) || source is null) return type.ToLocalizedTooltipString();
        var words = EventUtils.GetTooltipDescription(source, type);
        return source.EventProcess is { } process
            ? Localization.Format("{0} ({1})", words, Localization.TimeSpan(TimeSpan.FromSeconds(process.RemainingTimeSeconds)))
            : words;
    }

    /// <summary>The pictures take turns as long as they are seen.</summary>
    private sealed class CycleStarter(CyclePicture cycle, IReadOnlyList<CycleElement> elements) : Component
    {
        protected override void OnStart() => cycle.Show(elements);
    }
}
