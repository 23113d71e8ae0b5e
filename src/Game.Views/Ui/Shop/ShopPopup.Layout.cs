/*
 * Puts the shop page together in the constructor: five department signs in a row, one room for the
 * three lists, the tab bars, the awning, the back button and the purse. The lists, the store sign
 * and the back button come from property initializers, which run before this body, so their nodes
 * are there to be placed. The signs and tabs get their handlers later, in Initialize.
 */
namespace Brambleholt.Ui;

public sealed partial class ShopPopup
{
    /// <summary>
    /// SetContent also leaves this much free above the lists, but only if the department has more
    /// than one active tab.
    /// </summary>
    private const float TabsHeight = 64f;
    private const float RoofHeight = 104f;
    /// <summary>
    /// OpenDepartments reckons with the same gap to fit the row to the screen. Five signs take 5 *
    /// 312 - 22 = 1538; if the content is 1000 wide, they shrink to 978 / 1560, about 0.63.
    /// </summary>
    private const float SignGap = 22f;

    public ShopPopup() : base(PopupShell.Page("ShopPopup", "shop"))
    {
        // The order counts: a search for a tab takes the first active department that has it, and
        // the number after the pictures delays the sign's entrance.
        SelectionItems =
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
                "rides", "special", ["building/leafCarousel"], 2,
                new BuildingsContentTabSettings(ContentTab.Rides, "rides", BuildingType.Attraction | BuildingType.RollerCoaster)),
            SelectionItemView.Build(
                "decorations", "common", ["building/cherryTree", "building/roundBush"], 3,
                new BuildingsContentTabSettings(ContentTab.Decorations, "decorations", BuildingType.AllDecorations)),
            SelectionItemView.Build("chests", "mythical", ["chest/Golden"], 4, new ChestsContentTabSettings()),
        ];
        SelectionView = Kit.Row("Selection", SignGap, [.. SelectionItems.Select(item => item.Node)]);
        Shell.Content.Add(SelectionView.At(TextAnchor.MiddleCenter, 0f, 20f));
        Shell.Content.Add(StoreSign.Node.At(TextAnchor.LowerCenter, 0f, 6f));
        // All three lists fill the same room, which works because HideContent closes them before
        // SetContent opens one.
        ContentRoom = new Node("Lists") { Content.Node, Animals.Node, Chests.Node }.Filling();
        Shell.Content.Add(ContentRoom);
        // The bars lie on top of each other; Initialize turns them off, and SetContent turns on
        // that of the open department at most.
        foreach (var item in SelectionItems) Shell.Content.Add(item.Tabs.Node.AlongTop(TabsHeight));
        var roof = new Node("Roof", new Picture { Sprite = Sprites.Get("ui/awning"), Type = PictureType.Tiled, Touchable = false }).AlongTop(RoofHeight);
        Shell.Window.Add(roof);
        // Added last, the awning would come after the window's other children; this moves it to
        // second place.
        roof.SiblingIndex = 1;
        BackButton.Node.Add(BackBadge.Node.At(TextAnchor.UpperRight, 6f, 6f));
        Shell.Window.Add(BackButton.Node.At(TextAnchor.UpperLeft, 18f, -16f).AtReadingSide());
        CurrencyBars = Shell.AddPurseToPage();
        BackButton.Clicked += OnBackClicked;
        StoreSign.Touch.Clicked += () => PopupManager.RequestInActiveSequence(new CurrencyIAPShopPopupRequest(CurrencyIAPShopPopupTabType.Events));
    }
}
