/*
 * Follows one expansion block through its unlocking and shows the matching signs. The block's
 * events lead to OnBlockChanged, which refreshes the progress overlay, starts or stops the
 * rustling of plants, and sets the icons for a block that waits to be finished. The overlay also
 * depends on the play mode and on whether the sign is hidden, so those changes call UpdateProgress
 * as well. OnDestroy takes back the subscriptions made in Initialize.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>The sign on land for sale; while the land is cleared it shows how long that takes, and then offers to open it.</summary>
public sealed class ExpansionSignView : GridTileView
{
    private ExpansionBlock? _expansionBlock;
    private GridObjectViewDependencies? _dependencies;
    private ProgressOverlay? _progressOverlay;
    private Routine? _clearing;

    public required GridTileIconManager GridTileIconManager { get; init; }

    public override bool CanHide => false;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        // Stored first, because UpdateProgress and OnDestroy both rely on it.
        _dependencies = dependencies;
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        base.Initialize(gridTile, dependencies);
        _expansionBlock = ((ExpansionSign)gridTile).ExpansionBlock;
        dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent += UpdateProgress;
        // A sign without a block shows neither progress nor icons; OnDestroy makes the same
        // distinction.
        if (_expansionBlock is null) return;
        _expansionBlock.StartUnlockingEvent += OnBlockChanged;
        _expansionBlock.WaitingToFinishEvent += OnBlockChanged;
        _expansionBlock.UnlockedEvent += OnBlockChanged;
        // The block may already be unlocking or waiting when the view is made, and no event would
        // tell of that.
        OnBlockChanged(_expansionBlock);
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        UpdateProgress();
    }

    protected override void OnDestroy()
    {
        if (_dependencies is not null) _dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent -= UpdateProgress;
        if (_expansionBlock is not null)
        {
            _expansionBlock.StartUnlockingEvent -= OnBlockChanged;
            _expansionBlock.WaitingToFinishEvent -= OnBlockChanged;
            _expansionBlock.UnlockedEvent -= OnBlockChanged;
        }

        base.OnDestroy();
    }

    private void OnBlockChanged(ExpansionBlock block)
    {
        UpdateProgress();
        // The old routine is stopped before another starts, so two never shake the same plants;
        // its loop has no end of its own.
        _clearing?.Stop();
        _clearing = block.State == ExpansionBlockUnlockState.Unlocking ? Run(ShakePlants(block)) : null;
        var isReady = block.State == ExpansionBlockUnlockState.WaitingToFinish;
        // Passing false when the block is not ready is how both icons are withdrawn again. The
        // button unlocks the block directly, while the banner goes through OnPressed.
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.BuildingReady, isReady, icon => icon.Initialize(block.Unlock), GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<OpeningBannerGridTileIcon>(
            GridTileIconType.OpeningBanner, isReady, banner => banner.Initialize(ExpansionBlock.Size, showFireworks: false, OnPressed), GamePlayMode.Normal);
    }

    /// <summary>Somebody is at work among them.</summary>
    private IEnumerator ShakePlants(ExpansionBlock block)
    {
        SceneryView[] plants = [];
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(0.3f, 0.8f));
            // Gathered after the first wait and then kept. While none are found, the search is
            // repeated on each round, and PickRandom is expected to give null for the empty array.
            if (plants.Length == 0) plants = [.. IsometricGridView.IsometricGrid.GetInArea(block.Area).Select(IsometricGridView.GetGridObjectView).OfType<SceneryView>()];
            plants.PickRandom()?.Rustle();
        }
    }

    private void UpdateProgress()
    {
        // Without an unlocking block the first test fails, so the dependencies are not touched.
        // The overlay needs a worker process to show, hence the null test.
        var isWanted = _expansionBlock is { State: ExpansionBlockUnlockState.Unlocking, WorkerProcess: not null }
            && _dependencies!.GameplayModeManager.ActiveGamePlayMode == GamePlayMode.Normal
            && !IsHidden;
        // Compares what is wanted with what exists: true with an overlay, or false without one,
        // needs no work. Repeated calls therefore neither stack overlays nor remove one twice.
        if (isWanted == _progressOverlay is not null) return;
        if (isWanted)
        {
            _progressOverlay = _dependencies!.OverlayManager.CreateOverlay(Node, ProgressOverlay.Template);
            _progressOverlay.Initialize(_expansionBlock!.WorkerProcess!, OnPressed);
        }
        else
        {
            _progressOverlay!.Remove();
            _progressOverlay = null;
        }
    }
}
