/*
 * Arranges the popup and wires its controls. The constructor places the views, which are members
 * of this class, into a preview card and a column of facts side by side, with the purchase options
 * below. It then connects clicks and events to handlers or to requests for further popups. This
 * happens once for each popup; what the views show is filled in later.
 */
namespace Brambleholt.Ui;

public sealed partial class BuildingPopup
{
    private const float Width = 980f;
    private const float PreviewWidth = 270f;
    private const float FactsWidth = 608f;
    private const float TabSpacing = 12f;
    /// <summary>
    /// (608 - 12) / 2 = 298, so two tabs and the gap between them fill the facts column.
    /// </summary>
    private const float TabWidth = (FactsWidth - TabSpacing) / HabitatTabs;
    private const int HabitatTabs = 2;

    public BuildingPopup() : base(new PopupShell("BuildingPopup", Width, 0f))
    {
        // MoveButton and FindButton have the same corner and offset, so showing both would stack
        // them.
        var preview = new Node("Preview", Card)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            Picture.Node.Filling(18f, 34f, 18f, 18f),
            new Node("Level", LevelText).AlongBottom(40f, 8f, 12f, 12f),
            Badges.Node.Sized(40f, 128f).At(TextAnchor.UpperLeft, 12f, -12f),
            MoveButton.Node.At(TextAnchor.LowerRight, 10f, -10f),
            StoreButton.Node.At(TextAnchor.LowerLeft, -10f, -10f),
            FindButton.Node.At(TextAnchor.LowerRight, 10f, -10f),
        }.Fixed(PreviewWidth, 290f).Flexible(width: -1f, height: 1f);
        var facts = Kit.Column(
            "Facts",
            10f,
            new Node("Description", DescriptionText).Preferring(FactsWidth, 58f),
            HabitatOptions.Node,
            Statistics.Node,
            Effects.Node,
            Advice.Node,
            Residents.Area);
        Shell.FitHeight(16f, Kit.Row("Overview", 26f, preview, facts), PurchaseOptions.Node);
        CurrencyBars = Shell.AddPurse();
        Residents.AnimalClickedEvent += animal => PopupManager.RequestInActiveSequence(new AnimalStatsPopupRequest(animal));
        Residents.HabitatObjectClickedEvent += OnHabitatObjectClicked;
        Residents.FreePlaceClickedEvent += OnFreePlaceClicked;
        Effects.ChosenEvent += effect => PopupManager.RequestInActiveSequence(new RideEffectPopupRequest(effect));
        StoreButton.Clicked += OnStoreClicked;
        FindButton.Clicked += OnFindClicked;
        // Building is read at the click, so the button serves whichever building is shown then.
        MoveButton.Clicked += () => Building?.RequestMoveBuilding(closePopups: true);
    }
}
