/*
 * Shows one research and lets the player raise its chance, start it, follow it while it runs or
 * build the result. OnPopupOpen fills in what stays the same and subscribes Show to
 * Research.ChangedEvent; Show then draws the words, the chance and the action from the research's
 * state. The buttons only call the research and don't redraw anything themselves, so what they
 * change appears through that event. Release ends the subscription and takes back a raised chance.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The plans of one roller coaster, before a try, while it runs and when it has ended. Better chances that were bought for a try
/// that never began are given back.
/// </summary>
public sealed class ResearchBuildingPopup : Popup<ResearchBuildingPopupRequest>
{
    private const float Width = 900f;
    private const float FactsWidth = 520f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly ProgressBarWithText _chance = Kit.ProgressBar("Chance", "green", TextFormat.Percentage);
    private readonly OMBText _raiseText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node _options = Kit.ButtonRow();
    private readonly Node _actions = Kit.ButtonRow();

    /// <summary>How the try ended that the player reads of now.</summary>
    private ResearchProcessState _result;

    public ResearchBuildingPopup() : base(new PopupShell("ResearchBuildingPopup", Width, 0f))
    {
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Glow", Kit.Icon("ui/glow")).Filling(), new Node("Picture", _picture).Filling(14f, 14f, 14f, 14f) }
            .Fixed(290f, 290f);
        var facts = Kit.Column(
            "Facts", 12f, new Node("Description", _description).Preferring(FactsWidth, 86f), _chance.Node.Preferring(FactsWidth, 44f),
            new Node("Raise", _raiseText).Preferring(FactsWidth, 32f), _options);
        Shell.FitHeight(16f, Kit.Row("Overview", 26f, preview, facts), _actions);
        CurrencyBars = Shell.AddPurse();
    }

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "research_building";

    private Research Research => Request.Research;

    protected override void OnPopupOpen(PopupRequest request)
    {
        var properties = Research.Properties;
        Shell.Title.LocalizedString = properties.Building.LocalizedName;
        _picture.Sprite = Sprites.Get($"building/{properties.Building.BaseKey}");
        // Without this, a failure read at an earlier opening could be told again.
        _result = ResearchProcessState.NotStarted;
        CurrencyBars.Show([properties.ResearchCost.ToCurrencyType(), .. properties.PurchaseOptions.Select(price => price.ToCurrencyType())]);
        // Must come before Show: if a result is waiting, Show confirms it and relies on this event
        // to be called again and draw the rest.
        Research.ChangedEvent += Show;
        Show();
    }

    protected override void Release()
    {
        // Unsubscribed first, so that a change made by TakeBackChance doesn't redraw a popup that
        // is closing.
        Research.ChangedEvent -= Show;
        Research.TakeBackChance();
    }

    private void Show()
    {
        // A waiting result is handled in two passes. _result has to be set before ConfirmResult,
        // because the nested Show reads it when the research itself may no longer tell of the
        // failure; the return keeps the outer pass from drawing everything a second time.
        if (Research.HasResult)
        {
            // Seen with this. It calls back with the state after it.
            _result = Research.State;
            Research.ConfirmResult();
            return;
        }

        // The first case that holds decides: success goes before a running try, and a failure is
        // told only while no new try runs.
        var (building, words) = (Research.Properties.Building, Localization.Key(
            Research.IsUnlocked ? "research_succeeded"
            : Research.Process is not null ? "research_running"
            : _result == ResearchProcessState.Failed ? "research_failed"
            : "research_description"));
        // Plans may be drawn up ahead: whoever pays for them knows how long they will lie in the drawer.
        _description.LocalizedString = building.IsUnlocked(Game.GameState.Level)
            ? words
            : Localization.Format("{0} ({1})", words, Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(building.FirstUnlockLevel)));
        ShowChance();
        // Copied with ToArray, since destroying a child may change the collection that is being
        // walked.
        foreach (var old in _actions.Children.ToArray()) old.Destroy();
        _actions.Add(BuildAction().Preferring(280f, Research.Process is null ? 96f : 48f));
    }

    private void ShowChance()
    {
        var (properties, canRaise) = (Research.Properties, Research.CanRaiseChance);
        _chance.Node.SetActive(!Research.IsUnlocked);
        // Rounded before the cast, which would only cut off: a chance of 0.349 gives 34.9 and so
        // 35, not 34.
        _chance.SetProgress((long)Math.Round(Research.Chance * 100f), 100L);
        _raiseText.Node.SetActive(!Research.IsUnlocked);
        _raiseText.LocalizedString = canRaise
            ? Localization.Format(Localization.Key("raise_chance_by_x"), Localization.Percentage(Research.ChanceIncrease))
            : Localization.Key("research_is_certain");
        _options.SetActive(canRaise);
        foreach (var old in _options.Children.ToArray()) old.Destroy();
        foreach (var option in properties.PurchaseOptions)
        {
            var price = PriceButton.Build(option.Name);
            price.Initialize(option);
            price.Watch(Game.GameState);
            // Each pass of the loop has its own option, so the button buys the one whose price it
            // shows.
            price.Button.Clicked += () => Research.TryRaiseChance(option);
            _options.Add(price.Button.Node.Preferring(180f, 76f));
        }
    }

    /// <summary>
    /// One action at a time: the timer while a try runs, building once the plans are there,
    /// otherwise the start with its duration and cost.
    /// </summary>
    private Node BuildAction()
    {
        if (Research.Process is { } process) return BoostTimer.Build(process);
        if (Research.IsUnlocked)
        {
            var build = Kit.Button("Build", ButtonStyleType.RectangleRoundedBlue, "build");
            build.Clicked += () => PopupManager.RequestInActiveSequence(new BuildingPopupRequest(Research.Properties.Building));
            return build.Node;
        }

        var time = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        time.LocalizedString = Localization.Format(
            Localization.Key("x_colon_y"),
            Localization.Key("draw_up"),
            Localization.TimeSpan(TimeSpan.FromSeconds(Research.Properties.ResearchDurationSeconds), hidePartWhenZero: true));
        var price = PriceButton.Build("Start", time);
        price.Initialize(Research.Properties.ResearchCost, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
        price.Watch(Game.GameState);
        price.Button.Clicked += Start;
        return price.Button.Node;
    }

    private void Start()
    {
        // A refused start, for which TryStart returns false, stays silent.
        if (Research.TryStart()) AudioManager.PlayClip(Clip.UpgradeBuilding);
    }
}
