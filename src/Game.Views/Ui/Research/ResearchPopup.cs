/*
 * Lists the manager's research as cards, each with a button that fits its state. The inherited
 * ShowCards runs at opening and at each ChangedEvent of the manager; BuildCards supplies the
 * cards, and BuildState gives each a timer, a result, a level or a price. No research is started
 * here: apart from the one for building, the buttons made here open ResearchBuildingPopup through
 * Look.
 */
namespace Brambleholt.Ui;

/// <summary>All roller coasters that can be drawn up, and how far each of them is.</summary>
public sealed class ResearchPopup() : WorkshopPopup<ResearchPopupRequest>("ResearchPopup", "building_drawingOffice", "research_description")
{
    private const float ActionHeight = 96f;

    public override string AnalyticsScreenName => "roller_coaster_research";

    protected override void OnPopupOpen(PopupRequest request)
    {
        CurrencyBars.Show(CurrencyType.ResearchToken);
        Game.ResearchManager.ChangedEvent += ShowCards;
        ShowCards();
    }

    /// <summary>
    /// Has to undo the subscription made in OnPopupOpen, or the manager would go on calling a
    /// closed popup.
    /// </summary>
    protected override void Release() => Game.ResearchManager.ChangedEvent -= ShowCards;

    protected override IEnumerable<Node> BuildCards() => Game.ResearchManager.Research.Select(BuildPlan);

    private Node BuildPlan(Research research)
    {
        var (building, isKnown) = (research.Properties.Building, research.IsUnlocked);
        var picture = Kit.Icon($"building/{building.BaseKey}");
        if (!isKnown) picture.ApplyMaterial(MaterialAssetCollection.GetAsset(MaterialType.UIClipGreyscale));
        return BuildCard(
            building.BaseKey, GridObjectItemView.GetCard(building.GetVisualRarity(isLocked: !isKnown)), building.LocalizedName,
            new Node("Picture", picture).Sized(220f, 180f).At(TextAnchor.UpperCenter, 0f, -56f), BuildState(research), ActionHeight);
    }

    /// <summary>
    /// The order of the cases matters. Unlocked plans offer building even if their result hasn't
    /// been looked at; a result without them shows see_result until ResearchBuildingPopup confirms
    /// it. Both go before the level, since a try may have been made ahead of it.
    /// </summary>
    private Node BuildState(Research research)
    {
        if (research.Process is { } process)
        {
            var timer = Kit.Button("Running", ButtonStyleType.RectangleBeige);
            timer.Clicked += Look;
            timer.Node.Add(BoostTimer.Build(process).Sized(180f, 46f).At(TextAnchor.MiddleCenter, 0f, 2f));
            return timer.Node;
        }

        if (research.IsUnlocked || research.HasResult)
        {
            var button = Kit.Button("Result", ButtonStyleType.RectangleRoundedBlue, research.IsUnlocked ? "build" : "see_result");
            button.Clicked += research.IsUnlocked ? () => PopupManager.RequestInActiveSequence(new BuildingPopupRequest(research.Properties.Building)) : Look;
            return button.Node;
        }

        if (!research.Properties.Building.IsUnlocked(Game.GameState.Level))
        {
            // Plans may be drawn up ahead, but nobody should take them for something to build.
            var text = new OMBText { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false };
            text.LocalizedString = Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(research.Properties.Building.FirstUnlockLevel));
            var later = Kit.Button("Later", ButtonStyleType.RectangleBeige, text);
            later.Clicked += Look;
            return later.Node;
        }

        var price = PriceButton.Build("Research", "draw_up");
        price.Initialize(research.Properties.ResearchCost, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
        // The price is only shown here; the click opens the popup in which the try is started.
        price.Button.Clicked += Look;
        return price.Button.Node;

        void Look() => PopupManager.RequestInActiveSequence(new ResearchBuildingPopupRequest(research));
    }
}
