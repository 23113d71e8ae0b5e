/*
 * Plays a short drop of a road slab into a hole and reports when it has landed. OnCreate builds
 * both sprites and the tweener, so it must have run before Play or Stop. Play picks the slab's
 * picture, shows both sprites and starts from the top; the tweener's end hides them and raises
 * FinishedEvent.
 */
namespace Brambleholt.Presentation;

/// <summary>A slab of road drops into its hole in the ground.</summary>
public sealed class RoadPlacementAnimation : Component
{
    private const float DropHeight = 46f;
    private const float DropSeconds = 0.24f;

    /// <summary>The slabs' pictures have a rim of grass, which belongs to the next tiles.</summary>
    private const float SlabScale = 0.89f;

    /// <summary>
    /// The slab is down at 70% of the time, about 0.17 seconds, springs back to 0.92, which is some
    /// 3.7 units above the ground, and comes to rest at the end.
    /// </summary>
    private static readonly Curve Drop = new(new CurveKey(0f, 0f, 0f, 0.4f), new CurveKey(0.7f, 1f, 2.6f, -0.9f), new CurveKey(0.85f, 0.92f), new CurveKey(1f, 1f));

    private readonly SpriteView _holeRenderer = new() { Sprite = Sprites.Get("tile/hole"), SortingLayer = SortingLayer.Background };
    private readonly SpriteView _floorRenderer = new() { SortingLayer = SortingLayer.Background, SortingOrder = 1 };
    private Tweener? _tweener;

    public event Action? FinishedEvent;

    public bool IsPlaying { get; private set; }

    public void Play(RoadType roadType)
    {
        _floorRenderer.Sprite = Sprites.Get(RoadTileAssetCollection.GetAsset(roadType)!.IconSprite);
        Show(true);
        _tweener!.PlayFromStart();
    }

    public void Stop()
    {
        _tweener!.StopAndReset(resetToEnd: false);
        Show(false);
    }

    protected override void OnCreate()
    {
        var floor = new Node("Floor", _floorRenderer) { LocalScale = new Vector3(SlabScale) };
        Node.Add(new Node("Hole", _holeRenderer));
        Node.Add(floor);
        _tweener = new Tweener
        {
            Tracks = [new TransformLocalPositionYTweenerTrack { Component = floor, From = DropHeight, To = 0f, Duration = DropSeconds, Curve = Drop }],
        };
        Node.Add(_tweener);
        _tweener.FinishedPlaying += OnFinished;
    }

    private void OnFinished(Tweener tweener)
    {
        // Hidden before the event is raised, so that listeners already find IsPlaying false.
        Show(false);
        FinishedEvent?.Invoke();
    }

    /// <summary>
    /// One value drives the flag and both sprites, so they can't disagree.
    /// </summary>
    private void Show(bool isPlaying) => IsPlaying = _holeRenderer.Enabled = _floorRenderer.Enabled = isPlaying;
}
