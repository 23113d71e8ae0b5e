namespace Brambleholt.Presentation;

/// <summary>
/// Something on its way to its place: it hovers over lit tiles, follows the finger while the tiles snap, and turns red where it
/// can't stand.
/// </summary>
public abstract class GridObjectPreviewView : Component, IDown, IClick, IDrag, IBeginPinchHandler, IPinchHandler, IEndPinchHandler
{
    /// <summary>Tiles by which the lit floor is larger than what stands on it.</summary>
    private const float FloorEdge = 0.16f;

    /// <summary>How high it rises and sinks while it waits.</summary>
    private const float Sway = 7f;

    protected static readonly Color Valid = Color.White;

    private static readonly Color Invalid = new(1f, 0.5f, 0.45f);
    private static readonly Color FloorColor = new(0.8f, 1f, 0.45f, 0.85f);
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.5f, 1.14f), new CurveKey(0.78f, 0.96f), new CurveKey(1f, 1f));
    private static readonly Curve Swaying = new(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f));
    private static readonly Curve Landing = new(new CurveKey(0f, 1f), new CurveKey(0.45f, 0.86f), new CurveKey(0.75f, 1.06f), new CurveKey(1f, 1f));

    private readonly List<SpriteView> _arrows = [];
    private readonly Tweener _introTweener = new();
    private readonly Tweener _idleTweener = new() { Loop = true };
    private readonly Tweener _flipIntroTweener = new();
    private readonly Tweener _flipOutroTweener = new();
    private readonly Tweener _outroTweener = new();
    private readonly Node _swaying = new("Swaying");
    private BuildingUnderlay _floor = null!;
    private GridSize _shownSize;
    private bool _transferDrag = true;

    /// <summary>From the finger to its middle, for as long as it is dragged.</summary>
    private Vector3 _grip;

    /// <summary>The finger has let go of it; it still waits for the player's word.</summary>
    public event Action? DroppedEvent;

    /// <summary>What hovers.</summary>
    protected Node Hover { get; } = new("Hover");

    protected IsometricGridView IsometricGridView { get; private set; } = null!;

    protected abstract GridArea Area { get; }

    protected abstract bool CanPlace { get; }

    protected abstract FPSLimitRequestSource FPSLimitRequestSource { get; }

    /// <summary>Small things hover lower: they would seem to stand on the tile behind.</summary>
    protected Vector3 Hovering => new(0f, Math.Min(Area.Size.U, Area.Size.V) > 1 ? 26f : 12f, 0f);

    /// <summary>The sound of its landing.</summary>
    protected virtual Clip LandingClip => Clip.DropBuilding;

    /// <summary>The player has changed his mind.</summary>
    public abstract void CancelPreview();

    public void OnPointerDown(Pointer pointer)
    {
    }

    /// <summary>Whoever lifts it by its edge and lets go has called it nowhere.</summary>
    public void OnPointerClick(Pointer pointer)
    {
    }

    /// <summary>The finger goes on holding it where it took hold of it.</summary>
    public void OnBeginDrag(Pointer pointer)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource);
        if (Picker.WorldCamera is { } camera) _grip = Node.Position - GetPlaceUnder(pointer, camera);
    }

    public void OnDrag(Pointer pointer) => Follow(pointer);

    /// <summary>A tap on the ground calls it there: who has looked for a place elsewhere needn't carry it across the park.</summary>
    public void ComeTo(Pointer pointer)
    {
        Follow(pointer);
        Hover.LocalPosition = Hovering;
        DroppedEvent?.Invoke();
    }

    public void OnEndDrag(Pointer pointer)
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource);
        (_grip, Hover.LocalPosition) = (Vector3.Zero, Hovering);
        DroppedEvent?.Invoke();
    }

    public void OnBeginPinch(PinchEventData pinch)
    {
    }

    public void OnPinch(PinchEventData pinch)
    {
    }

    public void OnEndPinch(PinchEventData pinch)
    {
    }

    /// <summary>Comes with what hovers already there.</summary>
    protected void Appear(IsometricGridView isometricGridView, bool isMoving)
    {
        IsometricGridView = isometricGridView;
        _swaying.Add(Hover);
        Node.Add(_swaying);
        foreach (var tweener in (ReadOnlySpan<Tweener>)[_introTweener, _idleTweener, _flipIntroTweener, _flipOutroTweener, _outroTweener]) Node.Add(tweener);
        _floor = BuildingUnderlay.Template.New(Node);
        AddArrows();
        MakeTweeners();
        UpdatePosition();
        UpdateColor();
        AudioManager.PlayClip(isMoving ? Clip.LiftBuilding : Clip.NewBuilding);
        if (isMoving) RaiseDust();
        _introTweener.FinishedPlaying += OnIntroFinished;
        _introTweener.Play();
    }

    /// <summary>Comes down among its neighbours, then makes way for the real thing.</summary>
    protected void Land()
    {
        _introTweener.StopIfPlaying();
        _idleTweener.StopIfPlaying();
        if (_flipIntroTweener.IsPlaying) ShowFlip();
        _flipIntroTweener.StopAndReset(resetToEnd: false);
        _flipOutroTweener.StopAndReset(resetToEnd: true);
        foreach (var shape in Node.AllBelow<Shape>()) shape.Enabled = false;
        foreach (var underlay in Node.AllBelow<BuildingUnderlay>()) underlay.Node.SetActive(false);
        foreach (var arrow in _arrows) arrow.Enabled = false;
        _outroTweener.FinishedPlaying += OnLanded;
        _outroTweener.Play();
    }

    /// <summary>A new one that isn't wanted any more.</summary>
    protected void Vanish()
    {
        AudioManager.PlayClip(Clip.DropBuilding);
        Node.Destroy();
    }

    protected abstract void MovePreview(GridIndex index);

    protected abstract void SetColor(Material material, Color color);

    /// <summary>Turns the picture as the model is turned.</summary>
    protected abstract void ShowFlip();

    /// <summary>Shows the real thing.</summary>
    protected abstract void Reveal();

    /// <summary>The lit floor lies on the ground.</summary>
    protected virtual void SortFloor(BuildingUnderlay floor) => floor.UpdateSortingOrder(int.MaxValue >> 9);

    protected void OnPreviewMoved()
    {
        UpdatePosition();
        AudioManager.PlayClip(Clip.MoveBuilding);
    }

    protected void OnPreviewFlipped()
    {
        UpdatePosition();
        UpdateColor();
        AudioManager.PlayClip(Clip.FlipBuilding);
        _flipOutroTweener.StopAndReset(resetToEnd: true);
        _flipIntroTweener.StopAndReset(resetToEnd: false);
        _flipIntroTweener.Play();
    }

    /// <summary>A finger that is down already, on the building or with something from the warehouse, goes on with the preview.</summary>
    protected override void OnFrame()
    {
        if (!_transferDrag || Touches.Current is not { } touches) return;
        foreach (var pointer in touches.Pointers.Values)
        {
            var under = Picker.Pick(pointer.Position);
            if (!pointer.IsHandedOver && Touches.FindHandler<IDrag>(under.Node) != Node) continue;
            // Let go at once, it has tapped nothing else either.
            (pointer.Press, pointer.DownTarget, pointer.DragTarget, pointer.IsHandedOver) = (under with { Node = Node }, Node, Node, false);
            _transferDrag = false;
        }
    }

    protected override void OnDestroy() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource);

    /// <summary>Where its lowest corner is when the finger holds it by its middle.</summary>
    private Vector3 GetPlaceUnder(Pointer pointer, Camera camera) =>
        new Vector3(camera.ScreenToWorld(pointer.Position), 0f) - new Vector3(0f, Area.Size.V * GridGeometry.ElementSize.Y * 0.5f, 0f);

    private void Follow(Pointer pointer)
    {
        if (Picker.WorldCamera is not { } camera) return;
        var under = GetPlaceUnder(pointer, camera) + _grip;
        var index = IsometricGridView.WorldPositionToGridIndex(under);
        if (IsometricGridView.IsometricGrid.IsWithinBounds(new GridArea(index, Area.Size))) MovePreview(index);
        UpdateColor();
        Hover.LocalPosition = Hovering + under - IsometricGridView.GridIndexToWorldPosition(index);
    }

    private void UpdateColor()
    {
        var canPlace = CanPlace;
        // Red on green would be brown.
        SetColor(canPlace ? Material.Plain : MaterialAssetCollection.GetAsset(MaterialType.SpriteGreyscaleTint)!.Material, canPlace ? Valid : Invalid);
        _floor.SetColor(canPlace ? FloorColor : Invalid.WithAlpha(FloorColor.A));
        foreach (var arrow in _arrows) arrow.Color = canPlace ? Valid : Invalid;
    }

    private void UpdatePosition()
    {
        if (_shownSize != Area.Size) Reshape(Area.Size);
        Node.LocalPosition = GridGeometry.ToPosition(Area.Index);
        SortFloor(_floor);
    }

    private void OnLanded(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnLanded;
        AudioManager.PlayClip(LandingClip);
        Reveal();
        RaiseDust();
        Node.Destroy();
    }

    private void OnIntroFinished(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnIntroFinished;
        _idleTweener.Play();
    }

    /// <summary>Seen from the edge nobody notices that the picture changes.</summary>
    private void OnFlipIntroFinished(Tweener tweener)
    {
        ShowFlip();
        _flipOutroTweener.Play();
    }

    private void RaiseDust() =>
        SpawnedParticles.Play(ParkEffect.Dust, Node.Parent!, Node.Position + GridGeometry.GetMiddle(Area.Size), SortingLayer.Background);

    private void MakeTweeners()
    {
        _introTweener.Tracks =
        [
            new TransformScaleTweenerTrack { Component = Hover, From = new Vector3(0.6f, 0.6f, 1f), To = Vector3.One, Duration = 0.38f, Curve = Spring },
            new TransformLocalPositionYTweenerTrack { Component = Hover, From = 0f, To = Hovering.Y, Duration = 0.25f },
        ];
        _idleTweener.Tracks = [new TransformLocalPositionYTweenerTrack { Component = _swaying, From = 0f, To = Sway, Duration = 1.8f, Curve = Swaying }];
        _flipIntroTweener.Tracks = [new TransformScaleXTweenerTrack { Component = Hover, From = 1f, To = 0.1f, Duration = 0.08f }];
        _flipIntroTweener.FinishedPlaying += OnFlipIntroFinished;
        _flipOutroTweener.Tracks = [new TransformScaleXTweenerTrack { Component = Hover, From = 0.1f, To = 1f, Duration = 0.25f, Curve = Spring }];
        _outroTweener.Tracks =
        [
            new TransformLocalPositionYTweenerTrack { Component = Hover, To = 0f, Duration = 0.12f },
            new TransformLocalPositionYTweenerTrack { Component = _swaying, To = 0f, Duration = 0.12f },
            new TransformScaleYTweenerTrack { Component = Hover, From = 0f, To = 1f, Duration = 0.34f, Delay = 0.1f, Curve = Landing },
        ];
    }

    /// <summary>What is turned may lie across.</summary>
    protected virtual void Reshape(GridSize size)
    {
        _shownSize = size;
        _floor.SetSize(size, margin: -FloorEdge);
        ReadOnlySpan<(float U, float V)> edges = [(size.U, size.V * 0.5f), (size.U * 0.5f, size.V), (0f, size.V * 0.5f), (size.U * 0.5f, 0f)];
        for (var i = 0; i < edges.Length; i++)
            _arrows[i].Node.LocalPosition = GridGeometry.ToOffset(new GridPoint(-edges[i].U, -edges[i].V));
    }

    /// <summary>One over the middle of each edge, pointing outwards.</summary>
    private void AddArrows()
    {
        foreach (var (flipX, flipY) in (ReadOnlySpan<(bool, bool)>)[(true, false), (false, false), (false, true), (true, true)])
        {
            var arrow = new SpriteView { Sprite = Sprites.Get("tile/arrow"), FlipX = flipX, FlipY = flipY, SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -2 };
            Node.Add(new Node("Arrow", arrow));
            _arrows.Add(arrow);
        }
    }
}
