/*
 * Passes touches on a grid tile to its model and shows what comes back: hiding, hops, sparkles and
 * a glow of colour. A press starts a timer that ends in a long press unless the finger lifts or
 * drags first. Initialize must run before the view is of use; until then touches find no tile and
 * do nothing. The glow borrows the renderers' material and colour, so whatever else changes these
 * stops it first.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>
/// Anything that stands on the island, roads apart. It decides nothing: touches go to the model, and what the model tells is
/// shown.
/// </summary>
public class GridTileView : GridObjectView, IDown, IUp, IClick, IDrag
{
    public const float LongPressDelay = 0.35f;

    public static readonly Color GrayModeColor = new(0.8f, 0.8f, 0.8f, 0.5f);

    /// <summary>
    /// Height over the length of the hop: with 0.28 seconds it is pressed to 0.93 at 0.07,
    /// stretched to 1.04 at about 0.17, and 1 again at the end.
    /// </summary>
    private static readonly Curve Hop = new(new CurveKey(0f, 1f), new CurveKey(0.25f, 0.93f), new CurveKey(0.6f, 1.04f), new CurveKey(1f, 1f));

    private Tweener? _hopTweener;
    private GridTile? _gridTile;
    private Routine? _pulseColorRoutine;

    /// <summary>Shown while the thing itself is hidden.</summary>
    public BuildingUnderlay? MagnifyingGlassUnderlay { get; init; }

    public bool IsHidden { get; private set; }

    public bool IsFlipped => _gridTile?.IsFlipped ?? false;

    public virtual bool CanHide => true;

    public virtual Color UnderlayColor => Color.Clear;

    /// <summary>What rises from it is drawn among the overlays.</summary>
    protected Node PlingParent { get; private set; } = null!;

    public virtual void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        _gridTile = gridTile;
        PlingParent = dependencies.OverlayManager.Node;
        Initialize(gridTile, dependencies.IsometricGridView);
        MagnifyingGlassUnderlay?.SetColor(UnderlayColor);
        MagnifyingGlassUnderlay?.SetSize(gridTile.Area.Size);
        // Called by hand because the event tells only of changes. It reaches the virtual
        // OnHiddenChanged, so an override runs before the rest of a derived Initialize has.
        OnTilesHiddenChanged(IsometricGridView.TilesHidden);
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
    }

    public virtual void OnPointerDown(Pointer pointer)
    {
        // A second press while the first is still waiting starts no second timer.
        if (!ActionInvoker.IsInvoking(Hold)) ActionInvoker.Invoke(this, Hold, LongPressDelay);
        _gridTile?.OnPressDown(pointer.Position);
    }

    public void OnPointerUp(Pointer pointer)
    {
        ActionInvoker.CancelInvoke(Hold);
        _gridTile?.OnPressUp();
    }

    public virtual void OnPointerClick(Pointer pointer) => OnPressed();

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer)
    {
        // A finger that moves is dragging, so the press must not turn into a long one.
        ActionInvoker.CancelInvoke(Hold);
        _gridTile?.OnDrag(pointer.Position);
    }

    public void OnEndDrag(Pointer pointer)
    {
    }

    /// <summary>A tap on the thing, or on a sign above it.</summary>
    public virtual void OnPressed() => _gridTile?.OnPressed();

    /// <summary>It feels the finger.</summary>
    public void PlayHop()
    {
        if (RendererGroup is null || !Node.ActiveInTree) return;
        if (_hopTweener is null)
        {
            _hopTweener = new Tweener { Tracks = [new TransformScaleYTweenerTrack { Component = RendererGroup.Node, From = 0f, To = 1f, Duration = 0.28f, Curve = Hop }] };
            Node.Add(_hopTweener);
        }

        // Reset to the end, where the scale is 1, so a hop cut short by the next one doesn't leave
        // the thing squashed.
        _hopTweener.StopAndReset(resetToEnd: true);
        _hopTweener.Play();
    }

    /// <summary>That is just what somebody was looking for.</summary>
    public void PlaySparkles()
    {
        if (SpriteRenderer is not null)
            SpawnedParticles.Play(ParkEffect.UpgradeComplete, Node, SpriteRenderer.Node.Position, SortingLayer.GridObjects, SpriteRenderer.SortingOrder + 10);
    }

    /// <summary>Glows once: brightest half way, then as before.</summary>
    public void PulseColor(Color color, float duration)
    {
        StopPulse();
        if (Node.ActiveInTree) _pulseColorRoutine = Run(Pulse(color, duration));
    }

    protected virtual void OnLongPressed() => _gridTile?.OnLongPressed();

    protected virtual void OnHiddenChanged(bool hidden)
    {
        // With CanHide false the picture stays, but the underlay is still shown.
        RendererGroup?.SetHidden(hidden && CanHide);
        MagnifyingGlassUnderlay?.Node.SetActive(hidden);
    }

    protected override void ActivateGrayMode()
    {
        // Before the base, because StopPulse sets the plain material and white; called later, it
        // would wipe out gray set by the base.
        StopPulse();
        MagnifyingGlassUnderlay?.SetColor(GrayModeColor);
        base.ActivateGrayMode();
    }

    protected override void DeactivateGrayMode()
    {
        StopPulse();
        MagnifyingGlassUnderlay?.SetColor(UnderlayColor);
        base.DeactivateGrayMode();
    }

    protected override void OnDisable() => StopPulse();

    protected override void OnDestroy()
    {
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        base.OnDestroy();
    }

    /// <summary>What is lifted hovers higher than it stood: the finger keeps it also where that leaves only ground below it.</summary>
    private void Hold()
    {
        if (Touches.Current?.LastPressed is { } pointer) pointer.IsHandedOver = true;
        OnLongPressed();
    }

    private void OnTilesHiddenChanged(bool hidden)
    {
        IsHidden = hidden;
        OnHiddenChanged(hidden);
    }

    private IEnumerator Pulse(Color color, float duration)
    {
        RendererGroup?.SetMaterial(MaterialAssetCollection.GetAsset(MaterialType.SpriteAddColor)!.Material);
        var half = duration * 0.5f;
        // Time runs at half the animation clock, so a duration of 1 takes about 2 seconds on it.
        for (var time = 0f; time < duration; time += TimingView.GetDeltaTime(DeltaTimeType.Animation) * 0.5f)
        {
            // Rises with time up to the half and falls again, held to 1 at most. With a duration
            // of 1 it is 0.25 at 0.25, 0.5 at the half and 0.25 at 0.75; only a duration of 2 or
            // more reaches full light.
            var light = Maths.Clamp01(half - Math.Abs(time - half));
            RendererGroup?.SetColor(color * new Color(light, light, light, light));
            yield return null;
        }

        StopPulse();
    }

    private void StopPulse()
    {
        // With no pulse running, material and colour are left alone, as they may be somebody
        // else's by then.
        if (_pulseColorRoutine is not { } routine) return;
        _pulseColorRoutine = null;
        RendererGroup?.SetMaterial(Material.Plain);
        RendererGroup?.SetColor(Color.White);
        // Last, because Pulse calls this from inside the very routine that is stopped here.
        routine.Stop();
    }
}
