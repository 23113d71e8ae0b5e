/*
 * Builds the popup's window in the constructor: content tabs along the top, mode tabs at the lower
 * left, and the item list in the remaining space. The mode tabs and the text for an empty tab come
 * from property initializers, which run before the constructor's body, so they can be hung into
 * the tree here. The list gets its template, layout and helpers now, and its camera, island
 * manager and sell flag later in Initialize.
 */
namespace Brambleholt.Ui;

public sealed partial class WarehousePopup
{
    /// <summary>
    /// Left edge of tabs and list. The mode column begins at 4 and is 150 wide, so it ends at 154
    /// and stays clear of them.
    /// </summary>
    private const float ModesWidth = 172f;
    private const float TabHeight = 48f;

    public WarehousePopup() : base(PopupShell.Bar("WarehousePopup", 1200f, 328f))
    {
        Shell.Title.LocalizedString = Localization.Key("warehouse");
        ContentTabController = BadgeTabController<WarehouseContentTab>.Build(
            Kit.Row("Tabs", 10f),
            [.. WarehouseContent.All.Select(content => BadgeTabView<WarehouseContentTab>.Build(content.Tab, content.TextKey, 172f))]);
        var content = new Node("Items");
        var (dragged, balloon) = (DraggableGridObject.Build(), WarehouseDetailsBalloon.Build());
        List = new WarehouseRecyclerScrollRect
        {
            Content = content.RequireBox(),
            ViewTemplate = WarehouseItemView.Template,
            DraggableGridObject = dragged,
            DetailsBalloon = balloon,
            Layout = new RecyclerLayout
            {
                ScrollDirection = ScrollDirection.Horizontal, LayoutDirection = LayoutDirection.TopToBottom, Padding = new Insets(12f, 0f, 12f, 0f), Spacing = new Vector2(12f, 0f),
            },
        };
        var goTo = Kit.Button("GoTo", ButtonStyleType.RectangleRoundedGreen, "gotoshop");
        NoBuildingsAvailableParent = Kit.Row("Empty", 30f, new Node("Text", NoBuildingsAvailableText).Preferring(520f, 90f), goTo.Node);
        var close = Kit.SignButton("Close", ButtonStyleType.CloseButton, "close", 64f);
        Shell.Content.Add(ContentTabController.Node.AlongTop(TabHeight, 8f, ModesWidth, 30f));
        // Two tabs and the column's gap of 14 give a height of 2 * 48 + 14 = 110.
        Shell.Content.Add(ModeTabController.Node.Sized(150f, 2f * TabHeight + 14f).At(TextAnchor.LowerLeft, 4f, 50f));
        Shell.Content.Add(new Node("List", new GraphicRaycastTarget(), new BoxClip(), List) { content }.Filling(ModesWidth, 0f, 0f, 72f));
        // Fills the same area as the list; ShowContent switches it on when there are no slots.
        Shell.Content.Add(NoBuildingsAvailableParent.Filling(ModesWidth, 0f, 0f, 72f));
        Shell.Content.InReadingOrder();
        Shell.Window.Add(close.Node.At(TextAnchor.UpperRight, 14f, 14f).AtReadingSide());
        Shell.Root.Add(balloon.Node);
        Shell.Root.Add(dragged.Node);
        close.Clicked += OnCloseClicked;
        goTo.Clicked += OnGoToButtonClicked;
    }
}
