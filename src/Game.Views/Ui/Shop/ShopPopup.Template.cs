/*
 * Builds a shop page with three departments, a single list of cards that serves them all, a back
 * button and a purse. The delegate first makes the parts as locals, then hands them to a new
 * ShopPopup, which shell.Complete receives. Each run makes its own nodes, so two popups share
 * none.
 */
namespace Brambleholt.Ui;

public sealed partial class ShopPopup
{
    private const float TabsHeight = 64f;
    private const float RoofHeight = 104f;

    public static readonly Template<ShopPopup> Template = new(() =>
    {
        var shell = PopupShell.Page("ShopPopup", "shop");
        // The first tab of each department is the one its sign opens until UpdateTab names
        // another. The signs pop in one after the other, the third 0.14 seconds after the first.
        SelectionItemView[] items =
        [
            SelectionItemView.Build(
                "animals", "rare", ["animal/zebra/male"], 0,
                new AnimalsContentTabSettings(),
                new BuildingsContentTabSettings(ContentTab.Habitats, "habitats", BuildingType.Habitat),
                new HabitatObjectsContentTabSettings()),
            SelectionItemView.Build(
                "facilities", "legendary", ["building/lemonadeStand"], 1,
                new BuildingsContentTabSettings(ContentTab.Facilities, "facilities", BuildingType.AllFacilities),
                new BuildingsContentTabSettings(ContentTab.Special, "special_buildings", BuildingType.AllSpecialBuildings)),
            SelectionItemView.Build(
                "decorations", "common", ["building/cherryTree", "building/roundBush"], 2,
                new BuildingsContentTabSettings(ContentTab.Decorations, "decorations", BuildingType.AllDecorations)),
        ];
        var list = GridObjectsContentView.Build();
        // Three signs of 290 and two gaps of 34 make the row 938 wide.
        var selection = Kit.Row("Selection", 34f, [.. items.Select(item => item.Node)]);
        shell.Content.Add(selection.Filling(0f, 40f, 0f, 0f));
        var room = new Node("Lists") { list.Node }.Filling();
        shell.Content.Add(room);
        // The bars share one strip at the top, so no more than one should be active at a time.
        foreach (var item in items) shell.Content.Add(item.Tabs.Node.AlongTop(TabsHeight));
        var roof = new Node("Roof", new Picture { Sprite = Sprites.Get("ui/awning"), Type = PictureType.Tiled, Touchable = false }).AlongTop(RoofHeight);
        shell.Window.Add(roof);
        // Set after the awning has its parent, since the index is its place among the window's
        // children.
        roof.SiblingIndex = 1;
        // The sign must point against the reading direction, so languages read from the right get
        // the "next" picture.
        var back = Kit.SignButton("Back", ButtonStyleType.HomeButton, Localization.ReadsFromRight ? "next" : "back", 68f);
        var badge = Kit.Badge("New");
        back.Node.Add(badge.Node.At(TextAnchor.UpperRight, 6f, 6f));
        shell.Window.Add(back.Node.At(TextAnchor.UpperLeft, 18f, -16f).AtReadingSide());
        var purse = shell.AddPurseToPage();
        var popup = shell.Complete(new ShopPopup
        {
            Shell = shell,
            SelectionView = selection,
            SelectionItems = items,
            Content = list,
            ContentRoom = room,
            BackButton = back,
            BackBadge = badge,
            CurrencyBars = purse,
        });
        // Comes last because the handler belongs to the popup, which does not exist while the
        // button is being made.
        back.Clicked += popup.OnBackClicked;
        return popup;
    });
}
