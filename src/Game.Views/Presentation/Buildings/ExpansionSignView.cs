/*
 * Keeps a land sign in step with its block: progress and rustling plants while it is cleared, a
 * button and a banner when it waits to be opened, and a sale picture while it is on sale. Three
 * block events lead to one handler, which reads the block's state anew and sets everything from
 * it. The ribbon goes its own way, by the event roster. Without a block the sign stays a plain
 * picture.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>The sign on land for sale; while the land is cleared it shows how long that takes, and then offers to open it.</summary>
public sealed class ExpansionSignView : GridTileView
{
    private ExpansionBlock? _expansionBlock;
    private ProgressSign? _progress;
    private Routine? _clearing;
    private EventRoster? _eventRoster;

    public required Sprite UsualSprite { get; init; }

    public required Sprite SaleSprite { get; init; }

    public required GridTileIconManager GridTileIconManager { get; init; }

    public override bool CanHide => false;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        base.Initialize(gridTile, dependencies);
        _expansionBlock = ((ExpansionSign)gridTile).ExpansionBlock;
        // Nothing below is set up without land, which is why OnDestroy checks both fields before
        // it lets go of the events.
        if (_expansionBlock is null) return;
        Node.Add(_progress = new ProgressSign(dependencies, OnPressed));
        _expansionBlock.StartUnlockingEvent += OnBlockChanged;
        _expansionBlock.WaitingToFinishEvent += OnBlockChanged;
        _expansionBlock.UnlockedEvent += OnBlockChanged;
        // The events tell only of changes; this call shows the state that the block is in already,
        // for instance when clearing began before the view was made.
        OnBlockChanged(_expansionBlock);
        _eventRoster = dependencies.EventRoster;
        _eventRoster.EventOrganizerChangedEvent += OnEventsChanged;
        UpdateRibbon();
    }

    protected override void OnDestroy()
    {
        if (_eventRoster is not null) _eventRoster.EventOrganizerChangedEvent -= OnEventsChanged;
        if (_expansionBlock is not null)
        {
            _expansionBlock.StartUnlockingEvent -= OnBlockChanged;
            _expansionBlock.WaitingToFinishEvent -= OnBlockChanged;
            _expansionBlock.UnlockedEvent -= OnBlockChanged;
        }

        base.OnDestroy();
    }

    private void OnEventsChanged(EventOrganizer organizer)
    {
        if (organizer.EventType == EventType.EmergencyExpansions) UpdateRibbon();
    }

    private void UpdateRibbon() => SpriteRenderer!.Sprite = _expansionBlock!.IsOnSale ? SaleSprite : UsualSprite;

    private void OnBlockChanged(ExpansionBlock block)
    {
        var isBeingCleared = block.State == ExpansionBlockUnlockState.Unlocking;
        _progress!.Process = isBeingCleared ? block.WorkerProcess : null;
        // Stopped before a new one may start, so two routines never shake the plants at once; in
        // other states this is what ends the shaking.
        _clearing?.Stop();
        _clearing = isBeingCleared ? Run(ShakePlants(block)) : null;
        var isReady = block.State == ExpansionBlockUnlockState.WaitingToFinish;
        // The button opens the land directly through block.Unlock, while the banner only passes on
        // a press as a tap on the sign would.
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.BuildingReady, isReady, icon => icon.Initialize(block.Unlock), GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<OpeningBannerGridTileIcon>(
            GridTileIconType.OpeningBanner, isReady, banner => banner.Initialize(ExpansionBlock.Size, showFireworks: false, OnPressed), GamePlayMode.Normal);
    }

    /// <summary>Somebody is at work among them.</summary>
    private IEnumerator ShakePlants(ExpansionBlock block)
    {
        // When the park opens they are still to be planted.
        yield return Wait.Seconds(0.5f);
        // Looked up once, so plants that come later don't rustle. OfType also drops tiles without
        // a view, and with no plants left the routine ends before PickRandom.
        SceneryView[] plants = [.. IsometricGridView.IsometricGrid.GetInArea(block.Area).Select(IsometricGridView.GetGridObjectView).OfType<SceneryView>()];
        while (plants.Length > 0)
        {
            plants.PickRandom()!.Rustle();
            yield return Wait.Seconds(Rng.Range(0.3f, 0.8f));
        }
    }
}
