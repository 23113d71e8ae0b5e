/*
 * Builds one species' tile for the album: name, rarity, a photograph for each animal of the
 * family, the number of cards owned, and buttons that request further popups. All is laid out in
 * the constructor. Afterwards only the card amount follows the game, through the card's
 * StatusChangedEvent; the photographs keep the counts and colours of the moment when the tile was
 * built. OnDestroy ends the subscription, so a tile must be destroyed when it is no longer shown.
 */
namespace Brambleholt.Ui;

/// <summary>A species in the album: its family as photographs, and its cards.</summary>
public sealed class AnimalCollectionItemView : Component
{
    private const float Width = 340f;
    private const float Height = 520f;
    private const float PhotoWidth = 148f;
    private const float PhotoHeight = 164f;

    private readonly Game _game;
    private readonly SpeciesProperties _species;
    private readonly OMBText _cards = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    /// <summary>
    /// Null if the CardsManager has no card with this species' properties. Trading and live updates
    /// then fall away, but the amount is still shown.
    /// </summary>
    private readonly Card? _card;

    public AnimalCollectionItemView(SpeciesProperties species, Game game)
    {
        (_game, _species) = (game, species);
        _card = game.CardsManager.GetCard(card => card.Properties == species.Card);
        var (info, trade) = (Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 56f), Kit.SignButton("Trade", ButtonStyleType.InfoButton, "currency/CardDust", 56f));
        // Needs at least one animal in the family, and shows the first of the list.
        info.Clicked += () => Open(new AnimalPreviewPopupRequest(species.Animals[0]));
        trade.Clicked += () => Open(new ConvertEntityCurrencyPopupRequest(_card!));
        // Hides the button without a card, which is what lets the handler above take _card as
        // present.
        trade.Node.SetActive(_card is not null);
        var rarity = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault);
        rarity.LocalizedString = species.Rarity.ToLocalizedString();
        var photos = new Node("Family");
        // Two columns, filled row by row: i % 2 is the column, i / 2 the row. The fourth photo, i
        // = 3, lies at x = 156 and y = -172. The frame below has room for two rows, thus four
        // animals.
        for (var i = 0; i < species.Animals.Count; i++)
            photos.Add(Photo(species.Animals[i]).Sized(PhotoWidth, PhotoHeight).At(TextAnchor.UpperLeft, i % 2 * (PhotoWidth + 8f), -(i / 2) * (PhotoHeight + 8f)));
        _ = new Node(species.FullBaseKey, Kit.Panel($"card/{GridObjectItemView.GetCard(species.GetVisualRarity())}"), this)
        {
            new Node("Name", Kit.Text(species.StringReference, FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)).AlongTop(40f, 10f, 14f, 14f),
            new Node("Rarity", rarity).AlongTop(32f, 44f, 14f, 14f),
            photos.Sized(PhotoWidth * 2f + 8f, PhotoHeight * 2f + 8f).At(TextAnchor.UpperCenter, 0f, -76f),
            new Node("Cards", Kit.Panel("well"))
            {
                new Node("Icon", Kit.Icon("currency/Card")).Sized(44f, 44f).At(TextAnchor.MiddleLeft, 10f),
                new Node("Amount", _cards).Filling(56f, 2f, 10f, 0f),
            }.Sized(150f, 56f).At(TextAnchor.LowerLeft, 18f, 18f),
            trade.Node.At(TextAnchor.LowerRight, -82f, 18f),
            info.Node.At(TextAnchor.LowerRight, -18f, 18f),
        }.InReadingOrder().Fixed(Width, Height);
        // The card belongs to the CardsManager and can outlive this tile; without the counterpart
        // in OnDestroy it would go on calling a destroyed tile.
        if (_card is not null) _card.StatusChangedEvent += ShowCards;
        ShowCards();
    }

    protected override void OnDestroy()
    {
        if (_card is not null) _card.StatusChangedEvent -= ShowCards;
    }

    /// <summary>
    /// Reads the balance by the key of the species' card and not from _card, so it also works when
    /// that is null.
    /// </summary>
    private void ShowCards() => _cards.LocalizedString = Localization.Integer(_game.GameState.GetBalance(_species.Card.BaseKey));

    /// <summary>Grey until somebody like that has lived here. Babies grow up, and their pictures stay.</summary>
    private Node Photo(AnimalProperties animal)
    {
        var count = _game.HabitatGridObjectsManager.StatsTrackers.GetTracker(animal).TotalCountOnIsland;
        var picture = Kit.Icon(animal.PictureName);
        // Counts the animals ever added with this species, gender and age. A young one that has
        // since grown up leaves a count of 0 here but a total above 0, so its picture keeps its
        // colours and merely loses the badge.
        var everCame = _game.GameStats.AllHabitatGridObjectStats.GetAddedAnimals(new AnimalFilter(_species, animal.Gender, animal.Age)).Value > 0;
        if (count == 0 && !everCame) picture.ApplyMaterial(MaterialAssetCollection.GetAsset(MaterialType.UITransparentGreyscale));
        // A number, not news: nothing red.
        var (touch, amount) = (new Button(), Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18));
        amount.LocalizedString = Localization.Integer(count);
        var badge = new Node("Count", Kit.Panel("pill")) { new Node("Amount", amount).Filling(6f, 2f, 6f, 2f) }.Sized(46f, 34f);
        badge.SetActive(count > 0);
        touch.Clicked += () => Open(new GridObjectInformationPopupRequest(animal));
        return new Node(animal.FullBaseKey, Kit.Panel("card/plain"), touch)
        {
            new Node("Picture", picture).Filling(12f, 14f, 12f, 12f),
            new Node("Sex", Kit.Icon(CategoryBadges.GetSign(animal))).Sized(28f, 28f).At(TextAnchor.LowerLeft, 6f, 6f),
            badge.At(TextAnchor.UpperRight, 4f, 4f),
        };
    }

    private void Open(PopupRequest request) => _game.PopupManager.RequestInActiveSequence(request);
}
