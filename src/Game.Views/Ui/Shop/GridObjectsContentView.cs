/*
 * Builds a horizontally scrolling strip of cards with an arrow at either end, and opens and closes
 * the whole as one unit. Build makes the nodes and wires the arrow clicks. Initialize then gives
 * the list its game, hands that list to the arrows and leaves everything inactive. Show wakes the
 * node before it fills the list and starts the arrows; Hide goes the opposite way. Using an arrow
 * also drops the list's highlight.
 */
namespace Brambleholt.Ui;

/// <summary>The cards of a tab, with arrows to those that are new.</summary>
public sealed class GridObjectsContentView : Component
{
    public required GridObjectsRecyclerScrollRect List { get; init; }

    public required NewContentArrowsView Arrows { get; init; }

    public static GridObjectsContentView Build()
    {
        var content = new Node("Content");
        var list = new GridObjectsRecyclerScrollRect
        {
            Content = content.RequireBox(),
            ViewTemplate = GridObjectItemView.Template,
            Layout = new RecyclerLayout
            {
                ScrollDirection = ScrollDirection.Horizontal,
                LayoutDirection = LayoutDirection.TopToBottom,
                Padding = new Insets(36f, 0f, 36f, 0f),
                Spacing = new Vector2(22f, 28f),
            },
        };
        // Where text reads from the right the arrows swap sides: "Previous" then points right and
        // sits at the right edge, yet its click still asks for ascending: false.
        var readsFromRight = Localization.ReadsFromRight;
        var previous = Arrow("Previous", pointsLeft: !readsFromRight, out var previousBadge);
        var next = Arrow("Next", pointsLeft: readsFromRight, out var nextBadge);
        var arrows = new NewContentArrowsView { PreviousArrow = previous.Node, PreviousBadge = previousBadge, NextArrow = next.Node, NextBadge = nextBadge };
        previous.Clicked += () => arrows.OnArrowClicked(ascending: false);
        next.Clicked += () => arrows.OnArrowClicked(ascending: true);
        var view = new GridObjectsContentView { List = list, Arrows = arrows };
        // The view sits on the node that holds both list and arrows, so switching its Node takes
        // them along.
        _ = new Node("Cards", view, arrows)
        {
            new Node("List", new GraphicRaycastTarget(), new BoxClip(), list) { content }.Filling(),
            previous.Node,
            next.Node,
        }.Filling();
        return view;
    }

    public void Initialize(Game game)
    {
        List.Initialize(game);
        Arrows.Initialize(List);
        Arrows.ArrowsInteractedEvent += List.TryDeselectHighlightObject;
        Node.SetActive(false);
    }

    public void Show(ContentTabSettings settings, Building? requestOriginator)
    {
        Node.SetActive(true);
        List.Show(settings, requestOriginator);
        Arrows.Show();
    }

    public void Hide()
    {
        // ShopPopup hides its content before each change of tab, so a call on an inactive view
        // must do nothing.
        if (!Node.Active) return;
        Arrows.Hide();
        List.Hide();
        Node.SetActive(false);
    }

    private static OMBButton Arrow(string name, bool pointsLeft, out BadgeView badge)
    {
        var button = Kit.SignButton(name, ButtonStyleType.InfoButton, pointsLeft ? "back" : "next", 72f);
        badge = Kit.Badge("New");
        button.Node.Add(badge.Node.At(TextAnchor.UpperRight, 6f, 6f));
        // The offset changes its sign with the side, so that the arrow stands 12 inside either
        // edge.
        button.Node.At(pointsLeft ? TextAnchor.MiddleLeft : TextAnchor.MiddleRight, pointsLeft ? 12f : -12f);
        return button;
    }
}
