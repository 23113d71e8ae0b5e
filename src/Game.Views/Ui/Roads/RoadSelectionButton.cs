/*
 * One button of the road bar, made of a panel, an icon and a lock sign with a level. Build wires
 * the touch to OnClicked, which raises ClickedEvent with the button itself, so one handler can
 * serve several buttons. The button doesn't decide whether it is selected or unlocked;
 * RoadSelectionPopup sets both from outside.
 */
namespace Brambleholt.Ui;

/// <summary>Chooses a kind of road, or with none the tool that takes roads away.</summary>
public sealed class RoadSelectionButton : Component
{
    private const float Side = 84f;

    public event Action<RoadSelectionButton>? ClickedEvent;

    public required RoadType RoadType { get; init; }

    public required Picture ButtonImage { get; init; }

    public required Picture IconImage { get; init; }

    public required OMBText LevelText { get; init; }

    /// <summary>Covers the button of a kind that the player can't build yet.</summary>
    public required Node LevelOverlay { get; init; }

    public required Sprite DefaultSprite { get; init; }

    public required Sprite SelectedSprite { get; init; }

    public static RoadSelectionButton Build(RoadType roadType, string icon)
    {
        var touch = new Button();
        var button = new RoadSelectionButton
        {
            RoadType = roadType,
            ButtonImage = Kit.Panel("card/plain"),
            IconImage = Kit.Icon(icon),
            LevelText = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18),
            LevelOverlay = new Node("Level", Kit.Panel("pill")),
            DefaultSprite = Sprites.Get("ui/card/plain"),
            SelectedSprite = Sprites.Get("ui/card/legendary"),
        };
        touch.Clicked += button.OnClicked;
        button.LevelOverlay.Add(new Node("Lock", Kit.Icon("ui/sign/lock")).Sized(26f, 26f).At(TextAnchor.MiddleLeft, 6f));
        button.LevelOverlay.Add(new Node("Text", button.LevelText).Filling(30f, 2f, 8f, 2f));
        button.LevelOverlay.InReadingOrder();
        // The node isn't kept in a variable because it takes the button in as a component and is
        // reached through button.Node afterwards.
        _ = new Node(roadType.ToString(), button.ButtonImage, touch, button)
        {
            new Node("Icon", button.IconImage).Filling(7f, 9f, 7f, 7f),
            button.LevelOverlay.Sized(74f, 32f).At(TextAnchor.LowerCenter, 0f, -8f),
        }.Fixed(Side, Side);
        // Hidden until the popup refreshes the button; the demolish button is never refreshed
        // there, so it shows no lock.
        button.LevelOverlay.SetActive(false);
        return button;
    }

    /// <summary>
    /// Changes this button alone; whoever selects another one must deselect the old one.
    /// </summary>
    public void SetSelected(bool selected) => ButtonImage.Sprite = selected ? SelectedSprite : DefaultSprite;

    private void OnClicked() => ClickedEvent?.Invoke(this);
}
