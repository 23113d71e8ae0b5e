namespace Brambleholt.Ui;

/// <summary>Every popup of the game, and how its window is built.</summary>
public static class PopupTemplates
{
    public static IReadOnlyDictionary<Type, Func<Node, Popup>> All { get; } = new Dictionary<Type, Func<Node, Popup>>
    {
        [typeof(AnimalStatsPopupRequest)] = AnimalStatsPopup.Template.New,
        [typeof(AppealLevelUpPopupRequest)] = New<AppealLevelUpPopup>,
        [typeof(BuildConfirmPopupRequest)] = BuildConfirmPopup.Template.New,
        [typeof(BuildHabitatObjectConfirmPopupRequest)] = BuildHabitatObjectConfirmPopup.Template.New,
        [typeof(BuildingPopupRequest)] = BuildingPopup.Template.New,
        [typeof(BuyExpansionPopupRequest)] = BuyExpansionPopup.Template.New,
        [typeof(GenericPopupRequest)] = GenericPopup.Template.New,
        [typeof(GetMorePopupRequest)] = GetMorePopup.Template.New,
        [typeof(IslandLoadingPopupRequest)] = IslandLoadingPopup.Template.New,
        [typeof(LanguageSelectPopupRequest)] = LanguageSelectPopup.Template.New,
        [typeof(LevelUpPopupRequest)] = LevelUpPopup.Template.New,
        [typeof(NotEnoughPopupRequest)] = NotEnoughPopup.Template.New,
        [typeof(QuitGamePopupRequest)] = QuitGamePopupGame.Template.New,
        [typeof(ReceiveRewardPopupRequest)] = ReceiveRewardPopup.Template.New,
        [typeof(SellBuildingPopupRequest)] = New<SellBuildingPopup>,
        [typeof(SettingsPopupRequest)] = SettingsPopup.Template.New,
        [typeof(RoadSelectionPopupRequest)] = RoadSelectionPopup.Template.New,
        [typeof(ShopPopupRequest)] = ShopPopup.Template.New,
        [typeof(SpeedUpPopupRequest)] = New<SpeedUpPopup>,
        [typeof(SpinnerPopupRequest)] = SpinnerPopup.Template.New,
        [typeof(ToolsQueuePopupRequest)] = ToolsQueuePopup.Template.New,
        [typeof(VisitorQuestPopupRequest)] = VisitorQuestPopup.Template.New,
        [typeof(WarehousePopupRequest)] = WarehousePopup.Template.New,
        [typeof(UnlockIslandPopupRequest)] = UnlockIslandPopup.Template.New,
        [typeof(WorldMapPopupRequest)] = WorldMapPopup.Template.New,
        [typeof(ZooEntrancePopupRequest)] = ZooEntrancePopup.Template.New,
    };

    /// <summary>Where popups open, with the shade below them.</summary>
    public static readonly Template<PopupManagerView> Host = new(() =>
    {
        var background = BuildModalBackground();
        var host = new PopupManagerView { PopupTemplates = All, ModalBackground = background };
        _ = new Node("Popups", host) { background.Node };
        return host;
    });

    private static T New<T>(Node parent) where T : Popup, new()
    {
        var popup = new T();
        parent.Add(popup.Shell.Root);
        return popup;
    }

    public static ModalBackground BuildModalBackground()
    {
        var fade = new Fade();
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
        touch.Clicked += background.OnBackgroundClicked;
        _ = new Node("ModalBackground", background.Canvas, new CanvasFit(), background, background.ShowTweener, fade)
        {
            new Node("Shade", shade, touch).Filling(),
        };
        return background;
    }
}
