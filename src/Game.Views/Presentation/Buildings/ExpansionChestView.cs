using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>A chest on new land: it drops from the sky the first time it is seen, and opens before it goes.</summary>
public sealed class ExpansionChestView : GridTileView
{
    private const float LeastRest = 2.5f;
    private const float MostRest = 5f;

    private ExpansionChest? _expansionChest;

    public required PlingManager PlingManager { get; init; }

    public required Tweener EnterTweener { get; init; }

    public required Tweener ExitTweener { get; init; }

    /// <summary>The chest can hardly wait to be opened.</summary>
    public required Tweener HopTweener { get; init; }

    public override bool CanHide => false;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        _expansionChest = (ExpansionChest)gridTile;
        base.Initialize(gridTile, dependencies);
        PlingManager.Initialize(dependencies.Timing);
        CurrencyAnimationSource.AddTo(SpriteRenderer!.Node, _expansionChest);
        _expansionChest.CollectedEvent += OnCollected;
        Run(Hop());
        if (_expansionChest.HasBeenShown) return;
        _expansionChest.Shown();
        Run(DropIn());
    }

    protected internal override void OnGridObjectViewRemoved()
    {
        if (Node.ActiveInTree) Run(OpenAndVanish());
        else base.OnGridObjectViewRemoved();
    }

    protected override void OnDestroy()
    {
        if (_expansionChest is not null) _expansionChest.CollectedEvent -= OnCollected;
        base.OnDestroy();
    }

    private void OnCollected(Currency reward) => PlingManager.ShowCurrencyPlings(PlingParent, new Currencies(reward));

    /// <summary>As soon as the land is the player's: nothing else tells that the chest is, too.</summary>
    private IEnumerator Hop()
    {
        while (true)
        {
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
        AudioManager.PlayClip(Clip.ChestHitFloor, playOneAtATime: true);
        SpawnedParticles.Play(ParkEffect.Dust, Node, Node.Position, SortingLayer.GridObjects, SpriteRenderer!.SortingOrder + 1);
    }

    private IEnumerator OpenAndVanish()
    {
        AudioManager.PlayClip(Clip.ChestCollect);
        yield return Wait.Seconds(0.15f);
        AudioManager.PlayClip(Clip.ChestCoins);
        SpawnedParticles.Play(ParkEffect.UpgradeComplete, Node, SpriteRenderer!.Node.Position, SortingLayer.GridObjects, SpriteRenderer.SortingOrder + 1);
        yield return Wait.Seconds(0.8f);
        AudioManager.PlayClip(Clip.ChestDisappear);
        ExitTweener.Play();
        while (ExitTweener.IsPlaying) yield return null;
        base.OnGridObjectViewRemoved();
    }
}
