/*
 * Maps each popup type to the function that builds it, and builds the host in which popups open.
 * Host hands the map to a PopupManagerView together with a shade made by BuildModalBackground.
 * Requests name their popup by type, as BuyExpansionPopupRequest does with
 * typeof(BuyExpansionPopup), and that type is the key here.
 */
namespace Brambleholt.Ui;

/// <summary>Every popup of the game, and how its window is built.</summary>
public static class PopupTemplates
{
    /// <summary>
    /// A new popup needs an entry whose key is the type its request names. Writing a type twice
    /// raises no error: the later entry replaces the earlier one.
    /// </summary>
    public static IReadOnlyDictionary<Type, Func<Node, Popup>> All { get; } = new Dictionary<Type, Func<Node, Popup>>
    {
        [typeof(AnimalStatsPopup)] = AnimalStatsPopup.Template.New,
        [typeof(AppealLevelUpPopup)] = AppealLevelUpPopup.Template.New,
        [typeof(BuildConfirmPopup)] = BuildConfirmPopup.Template.New,
        [typeof(BuildHabitatObjectConfirmPopup)] = BuildHabitatObjectConfirmPopup.Template.New,
        [typeof(BuildingPopup)] = BuildingPopup.Template.New,
        [typeof(BuyExpansionPopup)] = BuyExpansionPopup.Template.New,
        [typeof(GenericPopup)] = GenericPopup.Template.New,
        [typeof(GetMorePopup)] = GetMorePopup.Template.New,
        [typeof(IslandLoadingPopup)] = IslandLoadingPopup.Template.New,
        [typeof(LanguageSelectPopup)] = LanguageSelectPopup.Template.New,
        [typeof(LevelUpPopup)] = LevelUpPopup.Template.New,
        [typeof(NotEnoughPopup)] = NotEnoughPopup.Template.New,
        [typeof(QuitGamePopupGame)] = QuitGamePopupGame.Template.New,
        [typeof(ReceiveRewardPopup)] = ReceiveRewardPopup.Template.New,
        [typeof(SellBuildingPopup)] = SellBuildingPopup.Template.New,
        [typeof(SettingsPopup)] = SettingsPopup.Template.New,
        [typeof(RoadSelectionPopup)] = RoadSelectionPopup.Template.New,
        [typeof(ShopPopup)] = ShopPopup.Template.New,
        [typeof(SpeedUpPopup)] = SpeedUpPopup.Template.New,
        [typeof(SpinnerPopup)] = SpinnerPopup.Template.New,
        [typeof(ToolsQueuePopup)] = ToolsQueuePopup.Template.New,
        [typeof(VisitorQuestPopup)] = VisitorQuestPopup.Template.New,
        [typeof(WarehousePopup)] = WarehousePopup.Template.New,
        [typeof(UnlockIslandPopup)] = UnlockIslandPopup.Template.New,
        [typeof(WorldMapPopup)] = WorldMapPopup.Template.New,
        [typeof(ZooEntrancePopup)] = ZooEntrancePopup.Template.New,
    };

    /// <summary>Where popups open, with the shade below them.</summary>
    public static readonly Template<PopupManagerView> Host = new(() =>
    {
        // Used twice below: the manager gets it as a property to control, and the host's node gets
        // its node as a child.
        var background = BuildModalBackground();
        var host = new PopupManagerView { PopupTemplates = All, ModalBackground = background };
        _ = new Node("Popups", host) { background.Node };
        return host;
    });

    public static ModalBackground BuildModalBackground()
    {
        // Shared by the tween track, which changes it, and the node, which carries it. Two
        // different instances would leave the shade unfaded.
        var fade = new Fade();
        // This alpha is the shade's full strength, on top of which the fade works: halfway through
        // the 0.2 seconds the fade is 0.5 and the shade about 0.31, at the end 0.62.
        var shade = new Picture { Color = Color.Hex("2A1608").WithAlpha(0.62f) };
        var touch = new Button { IsBackground = true };
        var background = new ModalBackground
        {
            Canvas = new Canvas(),
            ShowTweener = new Tweener
            {
                Tracks = [new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = 0.2f, Curve = Curve.Linear() }],
            },
        };
        // A touch on the shade is only reported to the background; whether a popup closes isn't
        // decided here.
        touch.Clicked += background.OnBackgroundClicked;
        // Fade and tweener sit on the outer node, so that they act on the shade below it. The
        // shade fills that node and carries the button, so touches anywhere beside the popup land
        // on it.
        _ = new Node("ModalBackground", background.Canvas, new CanvasFit(), background, background.ShowTweener, fade)
        {
            new Node("Shade", shade, touch).Filling(),
        };
        return background;
    }
}
