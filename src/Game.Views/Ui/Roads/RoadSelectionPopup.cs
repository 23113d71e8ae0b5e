namespace Brambleholt.Ui;

/// <summary>The bar below the island while the player draws roads: kinds of road, the tool to remove them, yes and no.</summary>
public sealed class RoadSelectionPopup : Popup
{
    public static readonly Template<RoadSelectionPopup> Template = new(() =>
    {
        var shell = PopupShell.Bar("RoadSelectionPopup", 1010f, 148f);
        RoadSelectionButton[] roads =
        [
            .. from roadType in (RoadType[])[RoadType.Path, RoadType.WoodPath, RoadType.StonePath, RoadType.MudPath, RoadType.SnowPath, RoadType.Canal]
               select RoadSelectionButton.Build(roadType, $"road/{roadType}"),
        ];
        var demolish = RoadSelectionButton.Build(RoadType.None, "ui/sign/hammer");
        var confirm = Kit.SignButton("Confirm", ButtonStyleType.HomeButton, "check", 80f);
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 80f);
        var row = Kit.Row("Roads", 10f, [.. roads.Select(road => road.Node), demolish.Node, cancel.Node.Fixed(80f, 80f), confirm.Node.Fixed(80f, 80f)]);
        shell.Content.Add(row.Filling());
        var popup = shell.Complete(new RoadSelectionPopup { Shell = shell, RoadButtons = roads, DemolishButton = demolish });
        demolish.ClickedEvent += popup.OnDemolishClicked;
        confirm.Clicked += popup.OnConfirmRoadBuildClicked;
        cancel.Clicked += popup.OnCancelRoadBuildClicked;
        return popup;
    });

    private RoadsManager? _roadsManager;
    private RoadBuilderProcess? _roadBuilderProcess;
    private RoadSelectionButton? _selectedButton;

    public required IReadOnlyList<RoadSelectionButton> RoadButtons { get; init; }

    public required RoadSelectionButton DemolishButton { get; init; }

    public override string AnalyticsScreenName => "road_building";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _roadsManager = model.Game!.RoadsManager;
        foreach (var button in RoadButtons) button.ClickedEvent += OnRoadButtonClicked;
    }

    /// <summary>What has been drawn isn't thrown away without a question.</summary>
    public override void OnCloseClicked()
    {
        if (!IsOpen) return;
        if (_roadBuilderProcess is not { HasChanges: true })
        {
            CancelRoads();
            return;
        }

        PopupManager.RequestInSequence(Request!.ParentPopupSequence, new GenericPopupRequest("road_building_confirm")
            .SetTexts(Localization.Key("conflict_title"), Localization.Key("confirm_undo"))
            .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_confirm"), CancelRoads))
            .SetRedButton(new ButtonSettings(Localization.Key("timewarp_cancel"))));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _roadBuilderProcess = GetRequest<RoadSelectionPopupRequest>().RoadBuilderProcess;
        OnRoadButtonClicked(RoadButtons[0]);
        foreach (var button in RoadButtons) RefreshButton(button);
    }

    /// <summary>Whatever closes the bar ends the drawing. After a yes there is nothing left to cancel.</summary>
    protected override void Release()
    {
        _roadBuilderProcess?.Cancel();
        _roadBuilderProcess = null;
    }

    private void RefreshButton(RoadSelectionButton button)
    {
        var isUnlocked = _roadsManager!.IsRoadTypeUnlocked(button.RoadType);
        var material = MaterialAssetCollection.GetAsset(isUnlocked ? MaterialType.UIClip : MaterialType.UIClipGreyscale);
        button.ButtonImage.ApplyMaterial(material);
        button.IconImage.ApplyMaterial(material);
        button.LevelText.LocalizedString = Localization.Integer(_roadsManager.GetLevelForRoadType(button.RoadType));
        button.LevelOverlay.SetActive(!isUnlocked);
    }

    private void OnRoadButtonClicked(RoadSelectionButton button)
    {
        if (_roadsManager!.IsRoadTypeUnlocked(button.RoadType)) Select(button);
    }

    private void OnDemolishClicked(RoadSelectionButton button) => Select(button);

    private void Select(RoadSelectionButton button)
    {
        _selectedButton?.SetSelected(false);
        _selectedButton = button;
        _roadBuilderProcess?.SetRoadType(button.RoadType);
        Shell.Title.LocalizedString = Localization.Key(
            button.RoadType == RoadType.None ? "tap_on_the_roads_you_wish_to_remove" : "tap_on_a_free_tile_to_place_a_road");
        button.SetSelected(true);
        AudioManager.PlayClip(Clip.ButtonClick);
    }

    private void OnConfirmRoadBuildClicked()
    {
        _roadBuilderProcess?.ApplyRoads();
        base.OnCloseClicked();
    }

    private void OnCancelRoadBuildClicked() => OnCloseClicked();

    private void CancelRoads()
    {
        _roadBuilderProcess?.Cancel();
        base.OnCloseClicked();
    }
}
