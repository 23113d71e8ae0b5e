/*
 * Shows one machine part as a card and passes taps on it to whoever listens. The element pairs a
 * part with its translated name, and the template builds the node tree and wires both buttons.
 * Initialize binds an element and subscribes to the part's status, Draw refills the card at the
 * start and at each status change, and Deinitialize releases the part, so that one view can serve
 * several elements in turn. Both taps leave as events that carry the part.
 */
namespace Brambleholt.Ui;

/// <summary>The parts of a machine in the collection.</summary>
public sealed class PartsCollectionItemElement(Part part) : NewContentItemElement(new Vector2(240f, 314f), !part.IsUnlocked)
{
    public Part Part => part;

    /// <summary>
    /// Translated once, when the element is made, so the list can sort by plain text. The card
    /// shows the localized string itself.
    /// </summary>
    public string LocalizedName { get; } = Localization.Translate(part.Properties.BuildingProperties.LocalizedName);
}

/// <summary>A card with a machine, how many of its parts there are, and a way to trade them.</summary>
public sealed class PartsCollectionItemView : Component
{
    public static readonly Template<PartsCollectionItemView> Template = new(() =>
    {
        var (touch, convert) = (new Button(), Kit.SignButton("Convert", ButtonStyleType.InfoButton, "currency/Bolt", 62f));
        var badge = Kit.Text("new", FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        var view = new PartsCollectionItemView
        {
            FrameImage = Kit.Panel("card/common"),
            EntityCurrencyPreview = EntityCurrencyPreviewView.Build(170f),
            NameText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
            RarityText = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault),
            PartAmountText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size22),
            NewBannerObject = new Node("New", Kit.Panel("button/red/small"))
            {
                new Node("Text", badge).Filling(8f, 5f, 8f, 1f),
            }.Sized(86f, 40f).At(TextAnchor.UpperLeft, -8f, -72f),
            ConvertButton = convert,
        };
        // These handlers belong to the view, not to an element. They look up _element at the
        // moment of the tap, so binding another element needs no new wiring.
        touch.Clicked += view.OnFrameClicked;
        convert.Clicked += view.OnConvertPartClicked;
        _ = new Node("Part", view.FrameImage, touch, view)
        {
            new Node("Name", view.NameText).AlongTop(34f, 12f, 10f, 10f),
            new Node("Rarity", view.RarityText).AlongTop(28f, 43f, 10f, 10f),
            view.EntityCurrencyPreview.Node.At(TextAnchor.MiddleCenter, 0f, 0f),
            new Node("Amount", view.PartAmountText).Sized(130f, 56f).At(TextAnchor.LowerLeft, 18f, 12f),
            convert.Node.At(TextAnchor.LowerRight, -12f, 12f),
            view.NewBannerObject,
        }.InReadingOrder();
        return view;
    });

    /// <summary>
    /// Null while no part is bound; Draw and both tap handlers then do nothing.
    /// </summary>
    private PartsCollectionItemElement? _element;

    public event Action<Part>? FrameClickedEvent;

    public event Action<Part>? ConvertClickedEvent;

    public required Picture FrameImage { get; init; }

    public required EntityCurrencyPreviewView EntityCurrencyPreview { get; init; }

    public required OMBText NameText { get; init; }

    public required OMBText RarityText { get; init; }

    public required OMBText PartAmountText { get; init; }

    public required Node NewBannerObject { get; init; }

    public required OMBButton ConvertButton { get; init; }

    /// <summary>Where a guide points.</summary>
    public Box ConvertButtonMaskTransform => ConvertButton.Node.RequireBox();

    public void Initialize(PartsCollectionItemElement element)
    {
        _element = element;
        // A view that is already bound must go through Deinitialize first, or the earlier part
        // would go on calling Draw here.
        element.Part.StatusChangedEvent += Draw;
        Draw();
    }

    public void Deinitialize()
    {
        // Both the list and OnDestroy come through here. A second call finds null and changes
        // nothing.
        if (_element is not null) _element.Part.StatusChangedEvent -= Draw;
        _element = null;
    }

    protected override void OnDestroy() => Deinitialize();

    private void Draw()
    {
        if (_element is not { Part: var part } element) return;
        var (isLocked, properties) = (!part.IsUnlocked, part.Properties);
        // The frame's rarity takes the lock into account, while the text below names the part's
        // own rarity.
        var rarity = properties.GetVisualRarity(isLocked);
        FrameImage.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(rarity)}");
        EntityCurrencyPreview.Initialize(properties, isLocked);
        NameText.LocalizedString = properties.BuildingProperties.LocalizedName;
        RarityText.LocalizedString = properties.Rarity.ToLocalizedString();
        PartAmountText.LocalizedString = Localization.Integer(part.Balance.Value);
        NewBannerObject.SetActive(part.IsNew);
        // The banner follows the part. As soon as a draw finds the part no longer new, the element
        // is marked as seen too.
        if (!part.IsNew) element.SetSeen();
    }

    private void OnFrameClicked()
    {
        if (_element is { Part: var part }) FrameClickedEvent?.Invoke(part);
    }

    private void OnConvertPartClicked()
    {
        if (_element is { Part: var part }) ConvertClickedEvent?.Invoke(part);
    }
}
