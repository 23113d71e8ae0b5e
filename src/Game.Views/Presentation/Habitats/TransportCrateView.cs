/*
 * Follows one habitat object from delivery to reveal, driven by that object's state. Create puts
 * the nodes together and Initialize must come next, since the renderers, the object and the
 * dependencies are set only there. Each state change then passes through OnStateChanged, which
 * updates the tap icon and the progress overlay and starts Open once the object is Revealing.
 * Hopping is polled in OnFrame instead, and OnDestroy releases both subscriptions.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>
/// The crate in which animals and things arrive. It shows how long they need, hops when somebody in it wants out, and bursts
/// open.
/// </summary>
public sealed class TransportCrateView : Component
{
    /// <summary>The picture.</summary>
    public const string Crate = "habitatObject/crate";

    private const string Raft = "habitatObject/raft";

    private const float OpeningSeconds = 0.45f;
    private const float HopHeight = 9f;

    private readonly Node _body = new("Body");
    private readonly SpriteView _raft = new() { SortingLayer = SortingLayer.GridObjects, Sprite = Sprites.Get(Raft), Enabled = false };
    private GridObjectRendererGroup _renderers = null!;
    private HabitatBaseObject? _gridObject;
    private GridObjectViewDependencies _dependencies = null!;
    /// <summary>
    /// Null while none is shown; UpdateProgressOverlay relies on this to tell whether there is
    /// anything to change.
    /// </summary>
    private RadialProgressOverlay? _progressOverlay;

    /// <summary>
    /// Raised at the end of Open, after the wobble and once the confetti has been started.
    /// </summary>
    public event Action? OnAnimationFinished;

    public required GridTileIconManager GridTileIconManager { get; init; }

    public Drawn Picture => _renderers.MainRenderer.SpriteRenderer;

    public static TransportCrateView Create(Node parent)
    {
        var icons = new GridTileIconManager { StandsStill = true };
        var view = new TransportCrateView { GridTileIconManager = icons };
        parent.Add(new Node("Crate", icons, view));
        return view;
    }

    public void Initialize(HabitatBaseObject gridObject, GridObjectViewDependencies dependencies)
    {
        (_gridObject, _dependencies) = (gridObject, dependencies);
        Node.Add(_body);
        _renderers = TileLayers.Build(_body, Crate, GridSize.One);
        // A larger animal comes in a larger crate.
        _body.LocalScale = new Vector3(gridObject.Area.Size.V, gridObject.Area.Size.V, 1f);
        // Position and scale both grow with Size.V: at 2 the raft is twice as large and lies twice
        // as far out as the middle of a single tile.
        Node.Add(new Node("Raft", _raft) { LocalPosition = GridGeometry.GetMiddle(GridSize.One) * gridObject.Area.Size.V, LocalScale = _body.LocalScale });
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        gridObject.ObjectStateChangedEvent += OnStateChanged;
        dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent += UpdateProgressOverlay;
        // The event tells only of later changes, so a state that the object already has is applied
        // by hand.
        OnStateChanged(gridObject);
    }

    public void SetSortingOrder(int sortingOrder, int shadowOrder)
    {
        _renderers.SetSortingOrder(sortingOrder);
        _renderers.CastShadowAt(shadowOrder);
        // One below the shadow, so that the shadow falls on the raft: with a shadow at 10 the raft
        // gets 9.
        _raft.SortingOrder = shadowOrder - 1;
    }

    /// <summary>In a pool it stands on a raft.</summary>
    public void SetAfloat(bool isAfloat) => _raft.Enabled = isAfloat;

    /// <summary>One that was hidden while it opened begins again.</summary>
    protected override void OnEnable() => OpenIfDue();

    protected override void OnFrame()
    {
        if (_gridObject is not { CurrentObjectState: ObjectState.ReadyForReveal }) return;
        // Hops for 0.9 of every 2 seconds. The sine's absolute value peaks every π/7, about 0.45
        // seconds, which makes roughly two hops before the pause.
        var isHopping = Maths.Repeat((float)Clock.Time, 2f) < 0.9f;
        _body.LocalPosition = new Vector3(0f, isHopping ? MathF.Abs(MathF.Sin((float)Clock.Time * 7f)) * HopHeight : 0f, 0f);
    }

    protected override void OnDestroy()
    {
        // Without Initialize nothing was subscribed, and the dependencies are still null.
        if (_gridObject is null) return;
        _gridObject.ObjectStateChangedEvent -= OnStateChanged;
        _dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent -= UpdateProgressOverlay;
    }

    private void OnStateChanged(HabitatBaseObject gridObject)
    {
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.HabitatGridObjectReady,
            gridObject.CurrentObjectState == ObjectState.ReadyForReveal,
            icon => icon.Initialize(gridObject.OnPressed),
            GamePlayMode.Normal);
        UpdateProgressOverlay();
        OpenIfDue();
    }

    private void OpenIfDue()
    {
        // A crate that is not active in the tree starts nothing here; OnEnable asks again when it
        // appears.
        if (Node.ActiveInTree && _gridObject is { CurrentObjectState: ObjectState.Revealing }) Run(Open());
    }

    private void UpdateProgressOverlay()
    {
        var process = _dependencies.GameplayModeManager.ActiveGamePlayMode == GamePlayMode.Normal ? _gridObject!.RevealProcess : null;
        // Both missing or both present means nothing to do, so repeated events neither stack
        // overlays nor remove one twice.
        if (process is null == _progressOverlay is null) return;
        if (process is not null)
        {
            _progressOverlay = _dependencies.OverlayManager.CreateOverlay(Node, RadialProgressOverlay.Template);
            _progressOverlay.Initialize(_gridObject!);
            return;
        }

        _progressOverlay!.Remove();
        _progressOverlay = null;
    }

    private IEnumerator Open()
    {
        // What is still on its way down is hidden within this frame, and opens when it has landed.
        yield return null;
        AudioManager.PlayClip(Clip.TreasureChestBurstOpen);
        // OnFrame stops moving the body once the state is no longer ReadyForReveal, which may
        // leave it in mid-hop.
        _body.LocalPosition = Vector3.Zero;
        var size = _body.LocalScale.X;
        for (var time = 0f; time < OpeningSeconds; time += Clock.Delta)
        {
            // Two and a half waves that grow from nothing to 0.16. Halfway the sine is 1 and swell
            // 1.08, so the crate is 1.08 wide and 0.92 high, times its size.
            var swell = 1f + 0.16f * MathF.Sin(time / OpeningSeconds * MathF.PI * 5f) * time / OpeningSeconds;
            _body.LocalScale = new Vector3(swell * size, (2f - swell) * size, 1f);
            yield return null;
        }

        SpawnedParticles.Play(ParkEffect.Confetti, Node.Parent!, Node.Position + new Vector3(0f, 40f, 0f), SortingLayer.GridObjects);
        OnAnimationFinished?.Invoke();
    }
}
