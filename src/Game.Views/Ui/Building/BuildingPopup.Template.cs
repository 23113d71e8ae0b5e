/*
 * Builds a complete popup inside the factory given to Template. The order matters: first the shell
 * and the views, then the layout that places them, then the BuildingPopup that receives them
 * through its initialiser, and last the events, whose handlers need the finished popup. What the
 * factory makes is local to one run, so each run yields a popup with its own views.
 */
namespace Brambleholt.Ui;

public sealed partial class BuildingPopup
{
    private const float Width = 980f;
    private const float PreviewWidth = 270f;
    private const float FactsWidth = 608f;
    private const float TabSpacing = 12f;
    /// <summary>
    /// The formula takes off one gap, which fits two tabs. A third would need HabitatTabs at 3 and
    /// a second TabSpacing taken off, which makes (608 - 24) / 3, about 194.7.
    /// </summary>
    private const float TabWidth = (FactsWidth - TabSpacing) / HabitatTabs;
    private const int HabitatTabs = 2;

    public static readonly Template<BuildingPopup> Template = new(() =>
    {
        var shell = new PopupShell("BuildingPopup", Width, 0f);
        var picture = GridObjectImage.Build();
        var card = Kit.Panel("card/common");
        var level = Kit.Text(FontSize.Size22, TextStyleType.GreenSh, minSize: FontSize.Size18);
        var move = Kit.SignButton("Move", ButtonStyleType.MoveButton, "move", 60f);
        var store = Kit.SignButton("Store", ButtonStyleType.MoveButton, "box", 60f);
        var badges = CategoryBadges.Build();
        var preview = new Node("Preview", card)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            picture.Node.Filling(18f, 34f, 18f, 18f),
            new Node("Level", level).AlongBottom(40f, 8f, 12f, 12f),
            badges.Node.Sized(40f, 128f).At(TextAnchor.UpperLeft, 12f, -12f),
            move.Node.At(TextAnchor.LowerRight, 10f, -10f),
            store.Node.At(TextAnchor.LowerLeft, -10f, -10f),
        }.Fixed(PreviewWidth, 290f).Flexible(width: -1f, height: 1f);
        var description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        // Both tabs take TabWidth and the row takes TabSpacing: 298 + 12 + 298 = 608, the width
        // given to the statistics, advice and residents below.
        var tabs = BadgeTabController<HabitatOptionsTab>.Build(
            Kit.Row("HabitatOptions", TabSpacing),
            BadgeTabView<HabitatOptionsTab>.Build(HabitatOptionsTab.Animals, "animals", TabWidth), BadgeTabView<HabitatOptionsTab>.Build(HabitatOptionsTab.HabitatObjects, "habitat_items", TabWidth));
        var statistics = StatisticsView.Build(FactsWidth);
        var advice = BuildingAdviceView.Build(FactsWidth);
        var residents = HabitatResidentsView.Build(FactsWidth);
        var facts = Kit.Column("Facts", 10f, new Node("Description", description).Preferring(FactsWidth, 58f), tabs.Node, statistics.Node, advice.Node, residents.Area);
        var options = PurchaseOptionsView.Build();
        shell.FitHeight(16f, Kit.Row("Overview", 26f, preview, facts), options.Node);
        shell.Window.At(TextAnchor.MiddleCenter, 0f, -18f);
        var purse = shell.AddPurse();
        // The popup gets the very instances that were placed in the layout, so what it changes
        // later is what the player sees. A view created above but not passed on here would be on
        // screen out of the popup's reach.
        var popup = shell.Complete(new BuildingPopup
        {
            Shell = shell,
            Card = card,
            Picture = picture,
            Badges = badges,
            LevelText = level,
            MoveButton = move,
            StoreButton = store,
            DescriptionText = description,
            HabitatOptions = tabs,
            Statistics = statistics,
            Advice = advice,
            Residents = residents,
            PurchaseOptions = options,
            CurrencyBars = purse,
        });
        // PopupManager is read when an animal is clicked, so it needn't be set while the factory
        // runs.
        residents.AnimalClickedEvent += animal => popup.PopupManager.RequestInActiveSequence(new AnimalStatsPopupRequest(animal));
        residents.HabitatObjectClickedEvent += popup.OnHabitatObjectClicked;
        residents.FreePlaceClickedEvent += popup.OnFreePlaceClicked;
        store.Clicked += popup.OnStoreClicked;
        // With no Building at the time of the click, nothing happens.
        move.Clicked += () => popup.Building?.RequestMoveBuilding(closePopups: true);
        return popup;
    });
}
