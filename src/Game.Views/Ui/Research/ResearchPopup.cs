namespace Brambleholt.Ui;

/// <summary>All roller coasters that can be drawn up, and how far each of them is.</summary>
public sealed class ResearchPopup : Popup<ResearchPopupRequest>
{
    private const float CardWidth = 256f;
    private const float CardHeight = 346f;

    private readonly Node _cards = Kit.Row("Plans", 18f);

    public ResearchPopup() : base(new PopupShell("ResearchPopup", 920f, 0f, "building_drawingOffice"))
    {
        Shell.FitHeight(12f, new Node("Subtitle", Kit.Text("research_description", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)), _cards);
        CurrencyBars = Shell.AddPurse();
    }

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "roller_coaster_research";

    protected override void OnPopupOpen(PopupRequest request)
    {
        CurrencyBars.Show(CurrencyType.ResearchToken);
        Game.ResearchManager.ChangedEvent += ShowCards;
        ShowCards();
    }

    protected override void Release() => Game.ResearchManager.ChangedEvent -= ShowCards;

    private void ShowCards()
    {
        foreach (var old in _cards.Children.ToArray()) old.Destroy();
        foreach (var research in Game.ResearchManager.Research) _cards.Add(BuildCard(research));
    }

    private Node BuildCard(Research research)
    {
        var (building, isKnown) = (research.Properties.Building, research.IsUnlocked);
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = building.LocalizedName;
        var picture = Kit.Icon($"building/{building.BaseKey}");
        if (!isKnown) picture.ApplyMaterial(MaterialAssetCollection.GetAsset(MaterialType.UIClipGreyscale));
        return new Node(building.BaseKey, Kit.Panel($"card/{GridObjectItemView.GetCard(building.GetVisualRarity(isLocked: !isKnown))}"))
        {
            new Node("Name", name).AlongTop(44f, 12f, 12f, 12f),
            new Node("Glow", Kit.Icon("ui/glow")).Sized(230f, 190f).At(TextAnchor.UpperCenter, 0f, -52f),
            new Node("Picture", picture).Sized(220f, 180f).At(TextAnchor.UpperCenter, 0f, -56f),
            BuildState(research).Sized(216f, 76f).At(TextAnchor.LowerCenter, 0f, 18f),
        }.Fixed(CardWidth, CardHeight);
    }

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

        var price = PriceButton.Build("Research", "draw_up");
        price.Initialize(research.Properties.ResearchCost, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
        price.Button.Clicked += Look;
        return price.Button.Node;

        void Look() => PopupManager.RequestInActiveSequence(new ResearchBuildingPopupRequest(research));
    }
}
