/*
 * Drops a chest from the sky at first sight, makes it hop now and then once its land is unlocked,
 * and shrinks it away on removal. Initialize ties it to the model: the opening button comes at
 * once, or when the land's unlock event does. The movements are routines that play tweeners handed
 * in from outside, and where the node is active the removal is finished only by the last of them.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>A chest on new land: it drops from the sky the first time it is seen, and calls when it can be had. It is opened in a window of its own.</summary>
public sealed class ExpansionChestView : GridTileView
{
    private const float LeastRest = 2.5f;
    private const float MostRest = 5f;

    private ExpansionChest? _expansionChest;
    private ExpansionBlock? _land;

    public required GridTileIconManager GridTileIconManager { get; init; }

    public required Tweener EnterTweener { get; init; }

    public required Tweener ExitTweener { get; init; }

    /// <summary>The chest can hardly wait to be opened.</summary>
    public required Tweener HopTweener { get; init; }

    public override bool CanHide => false;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        _expansionChest = (ExpansionChest)gridTile;
        base.Initialize(gridTile, dependencies);
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        _land = _expansionChest.ExpansionBlock;
        // The event tells only of a later unlocking, so land that is open already must be answered
        // here, or the button would never come.
        if (_land is { IsUnlocked: true }) Call(_land);
        else if (_land is not null) _land.UnlockedEvent += Call;
        Run(Hop());
        if (_expansionChest.HasBeenShown) return;
        _expansionChest.Shown();
        Run(DropIn());
    }

    protected internal override void OnGridObjectViewRemoved()
    {
        GridTileIconManager.RemoveIcon(GridTileIconType.BuildingReady);
        // Vanish needs several frames and calls the base itself when it is done; a node that isn't
        // active goes at once.
        if (Node.ActiveInTree) Run(Vanish());
        else base.OnGridObjectViewRemoved();
    }

    protected override void OnDestroy()
    {
        if (_land is not null) _land.UnlockedEvent -= Call;
        base.OnDestroy();
    }

    private void Call(ExpansionBlock land) =>
        GridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.BuildingReady, GameplayModeManager.GamePlayMode.Normal).Initialize(OnPressed);

    /// <summary>As soon as the land is the player's: nothing else tells that the chest is, too.</summary>
    private IEnumerator Hop()
    {
        while (true)
        {
            // The lock is looked at only after a rest, so the first hop can come about 5 seconds
            // after the unlocking.
            for (var rest = Rng.Range(LeastRest, MostRest); rest > 0f; rest -= Clock.Delta) yield return null;
            if (_expansionChest!.ExpansionBlock is { IsUnlocked: true }) HopTweener.PlayFromStart();
        }
    }

    private IEnumerator DropIn()
    {
        yield return null;
        AudioManager.PlayClip(Clip.ChestAppear, playOneAtATime: true);
        EnterTweener.Play();
        while (EnterTweener.IsPlaying) yield return null;
        // The tween includes the bounce, so thud and dust come when the chest lies still, not when
        // it first touches the ground.
        AudioManager.PlayClip(Clip.ChestHitFloor, playOneAtATime: true);
        SpawnedParticles.Play(ParkEffect.Dust, Node, Node.Position, SortingLayer.GridObjects, SpriteRenderer!.SortingOrder + 1);
    }

    private IEnumerator Vanish()
    {
        AudioManager.PlayClip(Clip.ChestCollect);
        SpawnedParticles.Play(ParkEffect.UpgradeComplete, Node, SpriteRenderer!.Node.Position, SortingLayer.GridObjects, SpriteRenderer.SortingOrder + 1);
        ExitTweener.Play();
        while (ExitTweener.IsPlaying) yield return null;
        AudioManager.PlayClip(Clip.ChestDisappear, volumeScale: 0.6f);
        base.OnGridObjectViewRemoved();
    }
}
