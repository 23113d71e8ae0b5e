/*
 * Holds a template whose factory puts a whole warehouse popup together. The shell, both tab
 * controllers, the list and the empty state are made first and hung into the shell; only then is
 * the popup created around them and completed by the shell. The clicks on the close and shop
 * buttons are connected last, because their handlers belong to the popup instance.
 */
namespace Brambleholt.Ui;

public sealed partial class WarehousePopup
{
    /// <summary>
    /// Keeps the left side free for the mode tabs; tabs, list and empty state have to use the same
    /// value to stay in line.
    /// </summary>
    private const float ModesWidth = 172f;
    private const float TabHeight = 48f;

    public static readonly Template<WarehousePopup> Template = new(() =>
    {
        var shell = PopupShell.Bar("WarehousePopup", 1200f, 328f);
        shell.Title.LocalizedString = Localization.Key("warehouse");
        var modes = BadgeTabController<WarehouseMode>.Build(
            Kit.Column("Modes", 14f), BadgeTabView<WarehouseMode>.Build(WarehouseMode.Rewarded, "rewarded", 150f), BadgeTabView<WarehouseMode>.Build(WarehouseMode.Stored, "stored", 150f));
        // Makes one tab for each entry of WarehouseContent.All and in its order, so a new entry
        // there gets its tab without a change here.
        var tabs = BadgeTabController<WarehouseContentTab>.Build(
            Kit.Row("Tabs", 10f),
            [.. WarehouseContent.All.Select(content => BadgeTabView<WarehouseContentTab>.Build(content.Tab, content.TextKey, 172f))]);
        var content = new Node("Items");
        // The list requires both and steers them, but they don't become its children: they are
        // added to the shell's root below.
        var (dragged, balloon) = (DraggableGridObject.Build(), WarehouseDetailsBalloon.Build());
        var list = new WarehouseRecyclerScrollRect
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
        var empty = Kit.Text(FontSize.Size30, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
        var goTo = Kit.Button("GoTo", ButtonStyleType.RectangleRoundedGreen, "gotoshop");
        var emptyState = Kit.Row("Empty", 30f, new Node("Text", empty).Preferring(520f, 90f), goTo.Node);
        var close = Kit.SignButton("Close", ButtonStyleType.CloseButton, "close", 64f);
        shell.Content.Add(tabs.Node.AlongTop(TabHeight, 8f, ModesWidth, 30f));
        shell.Content.Add(modes.Node.Sized(150f, 2f * TabHeight + 14f).At(TextAnchor.LowerLeft, 4f, 50f));
        // The clip cuts off cards that are scrolled out of this area. The content node, which
        // holds the cards, has to be a child of this node for that.
        shell.Content.Add(new Node("List", new GraphicRaycastTarget(), new BoxClip(), list) { content }.Filling(ModesWidth, 0f, 0f, 72f));
        shell.Content.Add(emptyState.Filling(ModesWidth, 0f, 0f, 72f));
        shell.Content.InReadingOrder();
        shell.Window.Add(close.Node.At(TextAnchor.UpperRight, 14f, 14f).AtReadingSide());
        // Balloon and dragged picture hang on the root, outside the list's clip, since both must
        // be visible beyond the list's edge.
        shell.Root.Add(balloon.Node);
        shell.Root.Add(dragged.Node);
        var popup = shell.Complete(new WarehousePopup
        {
            Shell = shell,
            ModeTabController = modes,
            ContentTabController = tabs,
            List = list,
            NoBuildingsAvailableParent = emptyState,
            NoBuildingsAvailableText = empty,
        });
        close.Clicked += popup.OnCloseClicked;
        goTo.Clicked += popup.OnGoToButtonClicked;
        return popup;
    });
}
