namespace Brambleholt.Ui;

/// <summary>Switches how the park is shown. Others may switch it too: the button follows.</summary>
public abstract class ToggleButton : Component
{
    public const float Side = 62f;

    /// <summary>Seen while it is on.</summary>
    public required Node ActiveObject { get; init; }

    protected abstract bool IsToggleEnabled { get; }

    public void OnToggleClicked()
    {
        AudioManager.PlayClip(Clip.ToggleClick);
        PerformToggle();
        UpdateToggle();
    }

    public void UpdateToggle() => ActiveObject.SetActive(IsToggleEnabled);

    protected abstract void PerformToggle();

    protected static Node Build(string name, string sign, Func<Node, ToggleButton> create)
    {
        var button = Kit.SignButton(name, ButtonStyleType.EditButton, sign, Side);
        var toggle = create(new Node("On", Kit.Icon("ui/round/gold")).Filling(-5f, -5f, -5f, -5f));
        // Behind the button's face, so that it shines around it.
        button.Node.Add(toggle.ActiveObject);
        toggle.ActiveObject.SiblingIndex = 0;
        button.Node.Add(toggle);
        button.Clicked += toggle.OnToggleClicked;
        return button.Node;
    }
}

/// <summary>Takes the buildings away, to see the ground and what reaches how far. Words beside it say that nothing is lost.</summary>
public sealed class HUDMagnifyingGlassToggle : ToggleButton, IHUDButtonView
{
    private const float WordsWidth = 330f;

    private PopupManager? _popups;

    /// <summary>Where a bar lies below the park, it would hide half of them, and brings the buildings back itself.</summary>
    public required Node Words { get; init; }

    protected override bool IsToggleEnabled => IsometricGridView.TilesHidden;

    public static Node Build()
    {
        var words = new Node("Words", Kit.Panel("tooltip"))
        {
            new Node("Text", Kit.Text("park_as_plan", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Filling(14f, 8f, 14f, 8f),
        };
        var glass = Build("MagnifyingGlass", "glass", active =>
        {
            active.Add(words.Sized(WordsWidth, 84f).At(TextAnchor.LowerRight, -Side - 14f, Side + 12f));
            return new HUDMagnifyingGlassToggle { ActiveObject = active, Words = words };
        });
        HUDMagnifyingGlassSubOptionToggle.AddAbove(glass);
        return glass;
    }

    public void Initialize(Game game) => _popups = game.PopupManager;

    protected override void PerformToggle() => IsometricGridView.TilesHidden = !IsometricGridView.TilesHidden;

    protected override void OnStart()
    {
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        UpdateToggle();
    }

    protected override void OnFrame() => Words.SetActive(_popups?.IsShowingPopup == false);

    protected override void OnDestroy() => IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;

    private void OnTilesHiddenChanged(bool hidden) => UpdateToggle();
}

/// <summary>Shows which buildings can be improved.</summary>
public sealed class HUDUpgradeToggle : ToggleButton, IHUDButtonView
{
    private Game? _game;

    protected override bool IsToggleEnabled => UpgradeBuildingModuleView.UpgradeIconsActive;

    public static Node Build() => Build("Upgrades", "upgrade", active => new HUDUpgradeToggle { ActiveObject = active });

    public void Initialize(Game game)
    {
        _game = game;
        UpgradeBuildingModuleView.ToggleLevelIconEvent += UpdateToggle;
        UpdateToggle();
    }

    protected override void PerformToggle()
    {
        UpgradeBuildingModuleView.ToggleUpgradeIcons(!UpgradeBuildingModuleView.UpgradeIconsActive);
        if (IsToggleEnabled) ExplainMissingSigns();
    }

    protected override void OnDestroy() => UpgradeBuildingModuleView.ToggleLevelIconEvent -= UpdateToggle;

    /// <summary>
    /// Without a single sign in the park the button would seem broken. A shop that stands still says itself what it needs first.
    /// </summary>
    private void ExplainMissingSigns()
    {
        Building[] buildings = _game!.IslandsManager.CurrentIsland is { } island ? [.. island.FindBuildings<Building>(building => building.IsActive)] : [];
        if (Array.Exists(buildings, building => building.BuildingUpgradeModule is UpgradeBuildingModule { HasSomethingToShow: true })) return;
        UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
        _game.PopupManager.RequestSinglePopup(
            Array.Find(buildings, building => building.BuildingUpgradeModule is not null && building.Lack.StopsWork()) is { } stopped
                ? new BuildingPopupRequest(stopped)
                : GenericPopupRequest.NothingToImprovePopup());
    }
}
