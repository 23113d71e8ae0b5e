/*
 * Lets the player pick a road type or the demolish tool and passes the choice to the
 * RoadBuilderProcess of the request. OnPopupOpen subscribes to that process and Release
 * unsubscribes, cancels it and lets it go. A tap on a button ends in Select, while the title shows
 * either a hint or the reason for a refusal. Confirming applies the roads and closes at once;
 * closing in another way asks first if there are changes.
 */
namespace Brambleholt.Ui;

/// <summary>The bar below the island while the player draws roads: kinds of road, the tool to remove them, yes and no.</summary>
public sealed class RoadSelectionPopup : Popup<RoadSelectionPopupRequest>
{
    private RoadBuilderProcess? _roadBuilderProcess;
    private RoadSelectionButton? _selectedButton;

    public RoadSelectionPopup() : base(PopupShell.Bar("RoadSelectionPopup", 880f, 140f))
    {
        // The order matters: the first entry is the one that OnPopupOpen tries to select.
        RoadButtons =
        [
            .. from roadType in (RoadType[])[RoadType.Path, RoadType.WoodPath, RoadType.StonePath, RoadType.MudPath, RoadType.SnowPath, RoadType.Canal]
               select RoadSelectionButton.Build(roadType, $"road/{roadType}"),
        ];
        var confirm = Kit.SignButton("Confirm", ButtonStyleType.HomeButton, "check", 80f);
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 80f);
        var row = Kit.Row("Roads", 8f, [.. RoadButtons.Select(road => road.Node), DemolishButton.Node, cancel.Node.Fixed(80f, 80f), confirm.Node.Fixed(80f, 80f)]);
        Shell.Content.Add(row.Filling());
        foreach (var button in RoadButtons) button.ClickedEvent += OnRoadButtonClicked;
        DemolishButton.ClickedEvent += OnDemolishClicked;
        confirm.Clicked += OnConfirmRoadBuildClicked;
        cancel.Clicked += OnCancelRoadBuildClicked;
    }

    public IReadOnlyList<RoadSelectionButton> RoadButtons { get; }

    public RoadSelectionButton DemolishButton { get; } = RoadSelectionButton.Build(RoadType.None, "ui/sign/hammer");

    public override string AnalyticsScreenName => "road_building";

    /// <summary>What has been drawn isn't thrown away without a question.</summary>
    public override void OnCloseClicked()
    {
        if (!IsOpen) return;
        // The pattern also matches when there is no process, so the bar can still be closed then.
        if (_roadBuilderProcess is not { HasChanges: true })
        {
            CancelRoads();
            return;
        }

        // Only the red button carries an action. The green one merely dismisses the question, and
        // the player goes on drawing.
        PopupManager.RequestInSequence(Request.ParentPopupSequence, new GenericPopupRequest("road_building_confirm")
            .SetTexts(Localization.Key("conflict_title"), Localization.Key("confirm_undo"))
            .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_cancel")))
            .SetRedButton(new ButtonSettings(Localization.Key("timewarp_confirm"), CancelRoads)));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _roadBuilderProcess = Request.RoadBuilderProcess;
        _roadBuilderProcess.RefusedEvent += OnRefused;
        _roadBuilderProcess.RoadPreviewAddedEvent += OnDrawn;
        // Takes the same path as a tap, so the unlock check applies here too and the click sound
        // is played.
        OnRoadButtonClicked(RoadButtons[0]);
        foreach (var button in RoadButtons) RefreshButton(button);
    }

    /// <summary>Whatever closes the bar ends the drawing. After a yes there is nothing left to cancel.</summary>
    protected override void Release()
    {
        // The field is cleared at the end, so a second call does nothing.
        if (_roadBuilderProcess is not { } process) return;
        process.RefusedEvent -= OnRefused;
        process.RoadPreviewAddedEvent -= OnDrawn;
        // CancelRoads has already cancelled the process if the player gave up, so Cancel has to
        // bear a second call.
        process.Cancel();
        _roadBuilderProcess = null;
    }

    /// <summary>
    /// The reason stays in the title until ShowHint replaces it, on the next road drawn or button
    /// selected.
    /// </summary>
    private void OnRefused(PlacementProblem problem) => Shell.Title.LocalizedString = Localization.Key($"placement_{problem}");

    private void OnDrawn(GridIndex index, RoadPreview preview) => ShowHint();

    /// <summary>
    /// A locked type turns grey and shows its level. This runs on opening, so a type unlocked while
    /// the bar is open changes its look only at the next opening.
    /// </summary>
    private void RefreshButton(RoadSelectionButton button)
    {
        var isUnlocked = Game.RoadsManager.IsRoadTypeUnlocked(button.RoadType);
        var material = MaterialAssetCollection.GetAsset(isUnlocked ? MaterialType.UIClip : MaterialType.UIClipGreyscale);
        button.ButtonImage.ApplyMaterial(material);
        button.IconImage.ApplyMaterial(material);
        button.LevelText.LocalizedString = Localization.Integer(Game.RoadsManager.GetLevelForRoadType(button.RoadType));
        button.LevelOverlay.SetActive(!isUnlocked);
    }

    private void OnRoadButtonClicked(RoadSelectionButton button)
    {
        if (Game.RoadsManager.IsRoadTypeUnlocked(button.RoadType)) Select(button);
    }

    /// <summary>
    /// The tool has no unlock check, unlike the road types.
    /// </summary>
    private void OnDemolishClicked(RoadSelectionButton button) => Select(button);

    private void Select(RoadSelectionButton button)
    {
        // Deselecting comes before selecting, so that a second tap on the same button leaves it
        // selected.
        _selectedButton?.SetSelected(false);
        _selectedButton = button;
        _roadBuilderProcess?.SetRoadType(button.RoadType);
        ShowHint();
        button.SetSelected(true);
        AudioManager.PlayClip(Clip.ButtonClick);
    }

    /// <summary>
    /// With nothing selected yet the comparison with None is false, and the hint for placing roads
    /// appears.
    /// </summary>
    private void ShowHint() => Shell.Title.LocalizedString = Localization.Key(
        _selectedButton?.RoadType == RoadType.None ? "tap_on_the_roads_you_wish_to_remove" : "tap_on_a_free_tile_to_place_a_road");

    private void OnConfirmRoadBuildClicked()
    {
        _roadBuilderProcess?.ApplyRoads();
        // Calls the base directly, because the override in this class could ask whether to discard
        // the changes.
        base.OnCloseClicked();
    }

    private void OnCancelRoadBuildClicked() => OnCloseClicked();

    private void CancelRoads()
    {
        _roadBuilderProcess?.Cancel();
        base.OnCloseClicked();
    }
}
