/*
 * Puts the window together: a row with face, name and level, then fame, the tabs, and one area
 * that all pages share. The views come from property initializers, which run before this
 * constructor, so here they are only placed and wired. Pages and Tabs are filled with the same
 * ZooEntranceTab keys, by which ShowPage later finds the page to turn on. The handlers read Game
 * only when they run, not while the window is being built.
 */
namespace Brambleholt.Ui;

public sealed partial class ZooEntrancePopup
{
    /// <summary>
    /// Also sets the width of the page area: the preview of 270, a gap of 26 and these 480 make
    /// 776.
    /// </summary>
    private const float FactsWidth = 480f;
    /// <summary>
    /// Four tabs and three gaps of 12 make 804, which fits into the shell's 880.
    /// </summary>
    private const float TabWidth = 192f;

    /// <summary>Of the highest page: the tabs stay where they are, whichever is open.</summary>
    private const float PageHeight = 342f;

    public ZooEntrancePopup() : base(new PopupShell("ZooEntrancePopup", 880f, 0f, "your_park"))
    {
        NameField.CharacterLimit = IslandsManager.MaxZooNameCharacters;
        // Each letter counts: the game may be closed over the open window.
        NameField.TextChanged += name =>
        {
            // ShowAdmission writes the stored name into the field. The comparison keeps that from
            // being saved again as if the player had typed it.
            if (name != Game.IslandsManager.ZooName) Game.IslandsManager.SetZooName(name);
        };
        // What is counted there.
        AppealBar.Node.Add(new Node("Heart", Kit.Icon("currency/Appeal")).Sized(56f, 56f).At(TextAnchor.MiddleLeft, -8f, 2f).AtReadingSide());
        var info = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 48f);
        info.Clicked += () => PopupManager.RequestInActiveSequence(new ZooEntranceInfoPopupRequest());
        AppealBar.Node.Add(info.Node.At(TextAnchor.MiddleRight, 8f).AtReadingSide());
        var preview = new Node("Preview", Kit.Panel("card/common"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Picture", Picture).Filling(14f, 20f, 14f, 14f),
            new Node("Heart", Kit.Icon("currency/Appeal")) { new Node("Level", ParkLevelText).Filling(18f, 10f, 18f, 10f) }.Sized(96f, 96f).At(TextAnchor.LowerCenter, 0f, -18f),
        };
        // Sits on the node around the avatar further down, next to a raycast target, so the whole
        // square of 64 takes the tap.
        var face = new Button();
        face.Clicked += () => PopupManager.RequestInActiveSequence(new SelectAvatarPopupRequest());
        // How far the player is: a star beside his name's bar.
        LevelBar.Node.Add(
            new Node("Star", Kit.Icon("currency/XP"))
            {
                new Node("Level", LevelText).Filling(8f, 8f, 8f, 8f),
            }.Sized(62f, 62f).At(TextAnchor.MiddleLeft, -10f, 2f).AtReadingSide());
        // A tab without an entry here would open on an empty area, since ShowPage turns off each
        // page whose key differs.
        Pages = new Dictionary<ZooEntranceTab, Node>
        {
            [ZooEntranceTab.Admission] = Kit.Row(
                "Park", 26f,
                preview.Fixed(270f, 250f).Flexible(width: -1f, height: 1f),
                Kit.Column("Facts", 10f, AppealBar.Node.Fixed(FactsWidth, 44f), ProfitView.Node, CapacityView.Node, GuestsView.Node)),
            [ZooEntranceTab.Inventory] = Inventory.Node,
            [ZooEntranceTab.Journal] = Journal.Node,
            [ZooEntranceTab.Gate] = Gate.Node,
        };
        Tabs = BadgeTabController<ZooEntranceTab>.Build(
            Kit.Row("Tabs", 12f),
            BadgeTabView<ZooEntranceTab>.Build(ZooEntranceTab.Admission, "admission", TabWidth),
            BadgeTabView<ZooEntranceTab>.Build(ZooEntranceTab.Inventory, "inventory", TabWidth),
            BadgeTabView<ZooEntranceTab>.Build(ZooEntranceTab.Journal, "journal", TabWidth),
            BadgeTabView<ZooEntranceTab>.Build(ZooEntranceTab.Gate, "gate_looks", TabWidth));
        // All pages lie in one column without gaps, and ShowPage leaves one active, so that one is
        // centred in the whole height.
        var pages = Kit.Column("Pages", 0f, [.. Pages.Values]);
        pages.Get<Column>()!.ChildAlignment = TextAnchor.MiddleCenter;
        // The first row adds up to the width of the pages: 64, 360 and 300 with two gaps of 26
        // make 776. Whoever changes one width has to change the others for the edges to stay in
        // line.
        Shell.FitHeight(
            14f,
            Kit.Row(
                "Who",
                26f,
                new Node("YourFace", new GraphicRaycastTarget(), face) { Avatar.Node.At(TextAnchor.MiddleCenter) }.Fixed(64f, 64f),
                NameField.Node.Fixed(360f, 56f),
                LevelBar.Node.Fixed(300f, 40f)),
            Fame,
            Tabs.Node,
            pages.Fixed(FactsWidth + 296f, PageHeight));
    }
}
