/*
 * Draws one thing in a habitat and keeps it in step with the model. Initialize subscribes to its
 * moves, flips and the habitat's needs, then either shows the content at once or puts up a crate,
 * whose finished animation calls Reveal to swap it for the content. The content is either an
 * animated figure with its animator or a group of tile layers. Moves and flips end in
 * UpdatePosition and changed needs in ShowMood, and both skip whatever isn't there yet.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>
/// Something in a habitat: a crate at first, then what was in it. Animals look about, eat when there is food and hang their
/// heads when there is none.
/// </summary>
public sealed class HabitatObjectView : Component
{
    private const float AppearingSeconds = 0.45f;

    /// <summary>How far above the middle of its tiles an animal, or its crate, can be touched.</summary>
    private const float TouchedHeight = 60f;

    /// <summary>
    /// Overshoots to 1.15 at 55% of the time, about 0.25 of the 0.45 seconds, dips to 0.96 and
    /// settles at exactly 1.
    /// </summary>
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.15f), new CurveKey(0.8f, 0.96f), new CurveKey(1f, 1f));

    private readonly Node _body = new("Body");
    private HabitatBaseObject _gridObject = null!;
    private HabitatBuilding _habitat = null!;
    private GridObjectRendererGroup? _renderers;
    private FigureView? _figure;
    private AnimalAnimator? _animator;
    private TransportCrateView? _crate;

    public HabitatBaseObject GridObject => _gridObject;

    public void Initialize(HabitatBaseObject gridObject, HabitatBuilding habitat, GridObjectViewDependencies dependencies)
    {
        (_gridObject, _habitat) = (gridObject, habitat);
        Node.Add(_body);
        gridObject.MovedEvent += OnMoved;
        gridObject.FlippedEvent += OnMoved;
        habitat.NeedsModule.NeedsChangedEvent += ShowMood;
        if (gridObject.Revealed)
        {
            ShowContent();
            return;
        }

        _crate = TransportCrateView.Create(_body);
        _crate.OnAnimationFinished += Reveal;
        _crate.Initialize(gridObject, dependencies);
        // Hangs on the crate's own node, so it goes when Reveal destroys the crate; the content
        // then gets an outline of its own.
        AddOutline(_crate.Node, _crate.Picture, TouchedHeight);
        UpdatePosition();
    }

    /// <summary>Animals are glad of company, hungry or not; everything else springs.</summary>
    public void FeelFinger()
    {
        // Starting halfway skips the growth from nothing, so a touched object only wobbles from
        // near its full size.
        if (_animator is not null) _animator.Cheer();
        else Run(Appear(from: 0.5f));
    }

    public void SetHidden(bool hidden) => _body.SetActive(!hidden);

    /// <summary>After the habitat itself has moved or turned.</summary>
    public void UpdatePosition()
    {
        var area = _habitat.ToIslandArea(_gridObject.Area);
        // Both positions are on the island, so their difference is the place relative to the
        // habitat's own corner.
        Node.LocalPosition = GridGeometry.ToPosition(area.Index) - GridGeometry.ToPosition(_habitat.Area.Index);
        var order = GridGeometry.GetSortingOrder(new GridPoint(area.Index), area.Size);
        _crate?.SetSortingOrder(order);
        _renderers?.SetSortingOrder(order);
        if (_figure is not null)
        {
            _figure.SortingOrder = order;
            _figure.Node.LocalPosition = GridGeometry.GetMiddle(area.Size);
        }

        // Two flips cancel out: the picture is mirrored only when just one of the object and its
        // habitat is flipped. Animals aren't HabitatObjects with a flip here; they get their turn
        // in ShowContent.
        var isFlipped = _gridObject is HabitatObject { IsFlipped: true } != _habitat.IsFlipped;
        if (_renderers is not null) _renderers.Node.LocalScale = new Vector3(isFlipped ? -1f : 1f, 1f, 1f);
    }

    protected override void OnDestroy()
    {
        _gridObject.MovedEvent -= OnMoved;
        _gridObject.FlippedEvent -= OnMoved;
        _habitat.NeedsModule.NeedsChangedEvent -= ShowMood;
    }

    private void OnMoved(HabitatBaseObject gridObject) => UpdatePosition();

    private void Reveal()
    {
        _crate!.Node.Destroy();
        // Must be null before ShowContent, whose UpdatePosition would otherwise still sort the
        // destroyed crate.
        _crate = null;
        ShowContent();
        _gridObject.FinishRevealingObject();
        Run(Appear(from: 0f));
    }

    private IEnumerator Appear(float from)
    {
        for (var time = from * AppearingSeconds; time < AppearingSeconds; time += Clock.Delta)
        {
            var size = Spring.Evaluate(time / AppearingSeconds);
            _body.LocalScale = new Vector3(size, size, 1f);
            yield return null;
        }

        // The loop stops before the curve's end, so the exact size is set here.
        _body.LocalScale = Vector3.One;
    }

    private void ShowContent()
    {
        if (_gridObject is Animal animal)
        {
            _figure = new FigureView { SortingLayer = SortingLayer.GridObjects };
            _figure.Player.Figure = Figures.Find(animal.Properties.PictureName);
            _figure.Player.LoopPointReached += LookAround;
            _animator = new AnimalAnimator(_figure.Player, AnimalAnimationDefinition.Usual);
            _body.Add(new Node("Animal", _figure));
            AddOutline(_body, _figure, TouchedHeight);
            ShowMood();
            // The figure isn't mirrored; in a flipped habitat its look direction is flipped
            // instead.
            _figure.Player.Turn = (_habitat.IsFlipped ? animal.LookDirection.GetFlipped() : animal.LookDirection).ToTurn();
        }
        else
        {
            _renderers = TileLayers.Build(_body, _gridObject.HabitatGridObjectProperties.PictureName, _gridObject.Area.Size);
            AddOutline(_body, _renderers.MainRenderer.SpriteRenderer, height: 0f);
        }

        // The figure or layers were made just now and have no sorting order or flip until this
        // runs.
        UpdatePosition();
    }

    private void AddOutline(Node parent, Drawn picture, float height)
    {
        var node = new Node("Outline") { Layer = IslandInput.GridContentsLayer };
        GridTileViewTemplates.AddCollider(node, _habitat.ToIslandArea(_gridObject.Area).Size, picture, height);
        parent.Add(node);
    }

    private void ShowMood()
    {
        if (_animator is null) return;
        // Read before Play changes the loop, so that only an animal going from sad to fulfilled
        // cheers.
        var wasSad = _animator.Loop == AnimalAnimationLoop.Sad;
        _animator.Play(_habitat.NeedsModule.IsFulfilled ? AnimalAnimationLoop.Idle : AnimalAnimationLoop.Sad);
        if (wasSad && _habitat.NeedsModule.IsFulfilled) _animator.Cheer();
    }

    private void LookAround()
    {
        // Runs when the animation loops, so a turn never cuts into a movement. Turns are multiples
        // of 90.
        if (Rng.Range(0, 4) == 0) _figure!.Player.Turn = 90 * Rng.Range(0, 4);
    }
}
