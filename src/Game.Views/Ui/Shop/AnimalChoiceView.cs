/*
 * Builds its nodes once in the constructor and is then filled by Show, which can be called again
 * for another element. A tap hands the current element to ClickedEvent; the card itself neither
 * changes the selection nor checks the lock, which is left to the list.
 */
namespace Brambleholt.Ui;

/// <summary>An animal's small card in a list beside which it is shown large.</summary>
public sealed class AnimalChoiceView : Component
{
    public static readonly Vector2 CardSize = new(256f, 112f);

    private readonly Picture _card = Kit.Panel("card/common");
    private readonly Picture _picture = Kit.Icon();
    private readonly Picture _sex = Kit.Icon();
    private readonly OMBText _name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBText _level = Kit.Text(FontSize.Size22, TextStyleType.GoldSh, minSize: FontSize.Size18);
    /// <summary>
    /// The negative margins let the frame stand out 7 beyond the card on all four sides.
    /// </summary>
    private readonly Node _selection = new Node("Selection", Kit.Panel("card/legendary")).Filling(-7f, -7f, -7f, -7f);
    private readonly Node _lock;
    private readonly BadgeView _new = Kit.Badge("New");
    /// <summary>
    /// Null until the first Show, which has to come before a tap can be passed on.
    /// </summary>
    private GridObjectItemElement? _element;

    public static readonly Template<AnimalChoiceView> Template = new(() => new AnimalChoiceView());

    private AnimalChoiceView()
    {
        var touch = new Button();
        // The field is read at the moment of the tap, so a reused card reports the element it
        // shows now, not an earlier one.
        touch.Clicked += () => ClickedEvent?.Invoke(_element!);
        _lock = new Node("Lock", Kit.Icon("currency/XP")) { new Node("Level", _level).Filling(6f, 2f, 6f, 0f) }.Sized(52f, 52f).At(TextAnchor.LowerRight, -8f, 6f);
        _ = new Node("Choice", this)
        {
            _selection,
            new Node("Face", _card, touch).Filling(),
            new Node("Picture", _picture).Sized(92f, 92f).At(TextAnchor.MiddleLeft, 10f),
            new Node("Name", _name).Sized(140f, 54f).At(TextAnchor.UpperLeft, 108f, -10f),
            new Node("Sex", _sex).Sized(30f, 30f).At(TextAnchor.LowerLeft, 108f, 12f),
            _lock,
            _new.Node.At(TextAnchor.UpperRight, 4f, 4f),
        }.InReadingOrder();
    }

    public event Action<GridObjectItemElement>? ClickedEvent;

    public void Show(GridObjectItemElement element, bool isSelected)
    {
        _element = element;
        var animal = (AnimalProperties)element.Properties;
        _card.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(element.VisualRarity)}");
        _picture.Sprite = element.Picture;
        // Locked animals are drawn in grey, besides carrying the lock with their level.
        _picture.ApplyMaterial(MaterialAssetCollection.GetAsset(element.IsLocked ? MaterialType.UIClipGreyscale : MaterialType.UIClip));
        _sex.Sprite = CategoryBadges.GetSign(animal);
        _name.LocalizedString = element.TitleText;
        _level.LocalizedString = Localization.Integer(element.UnlockLevel);
        _lock.SetActive(element.IsLocked);
        // The amount serves as a switch here: 1 for news, 0 for none. It must be set before the
        // next line asks whether the badge is active.
        _new.SetAmount(element.IsNews ? 1 : 0);
        // Without a badge there is nothing left to notice, so the element counts as seen at once.
        if (!_new.Node.Active) element.SetSeen();
        SetSelected(isSelected);
    }

    public void SetSelected(bool isSelected) => _selection.SetActive(isSelected);
}
