using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>
/// Something in a habitat: a crate at first, which hops while it waits for its tap, then what was in it. Animals look about,
/// eat when there is food and hang their heads when there is none.
/// </summary>
public sealed class HabitatObjectView : Component
{
    public const string Crate = "habitatObject/crate";
    private const float OpeningSeconds = 0.45f;

    /// <summary>What happy animals do, the usual more often.</summary>
    private static readonly string[] HappyClips = ["idle", "idle", "idle", "happy", "eat", "special"];

    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.15f), new CurveKey(0.8f, 0.96f), new CurveKey(1f, 1f));

    private readonly Node _body = new("Body");
    private HabitatBaseObject _gridObject = null!;
    private HabitatBuilding _habitat = null!;
    private GridObjectRendererGroup? _renderers;
    private FigureView? _figure;
    private bool _isHidden;

    public void Initialize(HabitatBaseObject gridObject, HabitatBuilding habitat)
    {
        (_gridObject, _habitat) = (gridObject, habitat);
        Node.Add(_body);
        gridObject.ObjectStateChangedEvent += OnStateChanged;
        gridObject.MovedEvent += OnMoved;
        gridObject.FlippedEvent += OnMoved;
        habitat.NeedsModule.NeedsChangedEvent += ChooseClip;
        Rebuild();
        if (gridObject.CurrentObjectState == ObjectState.Revealing) Run(Open());
    }

    public void SetHidden(bool hidden)
    {
        _isHidden = hidden;
        _body.SetActive(!hidden);
    }

    /// <summary>After the habitat itself has moved or turned.</summary>
    public void UpdatePosition()
    {
        var area = _habitat.ToIslandArea(_gridObject.Area);
        Node.LocalPosition = GridGeometry.ToPosition(area.Index) - GridGeometry.ToPosition(_habitat.Area.Index);
        var order = GridGeometry.GetSortingOrder(new GridPoint(area.Index), area.Size);
        _renderers?.SetSortingOrder(order);
        if (_figure is not null) _figure.SortingOrder = order;
        var isFlipped = _gridObject is HabitatObject { IsFlipped: true } != _habitat.IsFlipped;
        if (_renderers is not null) _renderers.Node.LocalScale = new Vector3(isFlipped ? -1f : 1f, 1f, 1f);
    }

    protected override void OnFrame()
    {
        if (_isHidden || _gridObject.CurrentObjectState != ObjectState.ReadyForReveal) return;
        var hop = MathF.Max(0f, MathF.Sin((float)Clock.Time * 7f)) * (Maths.Repeat((float)Clock.Time, 2f) < 0.9f ? 9f : 0f);
        _body.LocalPosition = new Vector3(0f, hop, 0f);
    }

    protected override void OnDestroy()
    {
        _gridObject.ObjectStateChangedEvent -= OnStateChanged;
        _gridObject.MovedEvent -= OnMoved;
        _gridObject.FlippedEvent -= OnMoved;
        _habitat.NeedsModule.NeedsChangedEvent -= ChooseClip;
    }

    private void OnMoved(HabitatBaseObject gridObject) => UpdatePosition();

    private void OnStateChanged(HabitatBaseObject gridObject)
    {
        if (gridObject.CurrentObjectState == ObjectState.Revealing) Run(Open());
        else if (gridObject.Revealed) Rebuild();
    }

    private IEnumerator Open()
    {
        AudioManager.PlayClip(Clip.TreasureChestBurstOpen);
        for (var time = 0f; time < OpeningSeconds; time += Clock.Delta)
        {
            var swell = 1f + 0.16f * MathF.Sin(time / OpeningSeconds * MathF.PI * 5f) * time / OpeningSeconds;
            _body.LocalScale = new Vector3(swell, 2f - swell, 1f);
            yield return null;
        }

        SpawnedParticles.Play(ParkEffect.Confetti, Node, Node.Position + new Vector3(0f, 40f, 0f), SortingLayer.GridObjects);
        _gridObject.FinishRevealingObject();
        for (var time = 0f; time < OpeningSeconds; time += Clock.Delta)
        {
            var size = Spring.Evaluate(time / OpeningSeconds);
            _body.LocalScale = new Vector3(size, size, 1f);
            yield return null;
        }

        _body.LocalScale = Vector3.One;
    }

    private void Rebuild()
    {
        foreach (var child in _body.Children.ToArray()) child.Destroy();
        (_renderers, _figure, _body.LocalPosition) = (null, null, Vector3.Zero);
        if (_gridObject is Animal { CurrentObjectState: ObjectState.Revealed } animal)
        {
            _figure = new FigureView { SortingLayer = SortingLayer.GridObjects };
            _figure.Player.Figure = Figures.Find(animal.Properties.PictureName);
            _figure.Player.LoopPointReached += ChooseClip;
            _body.Add(new Node("Animal", _figure) { LocalPosition = GridGeometry.GetMiddle(animal.Area.Size) });
            ChooseClip();
            _figure.Player.Turn = (_habitat.IsFlipped ? animal.LookDirection.GetFlipped() : animal.LookDirection).ToTurn();
        }
        else
        {
            _renderers = TileLayers.Build(_body, _gridObject.Revealed ? _gridObject.HabitatGridObjectProperties.PictureName : Crate, _gridObject.Revealed ? _gridObject.Area.Size : GridSize.One);
        }

        UpdatePosition();
    }

    private void ChooseClip()
    {
        if (_figure is null) return;
        var clip = !_habitat.NeedsModule.IsFulfilled ? "sad" : HappyClips[Rng.Range(0, HappyClips.Length)];
        if (clip != _figure.Player.Clip) _figure.Player.Play(clip);
        if (Rng.Range(0, 4) == 0) _figure.Player.Turn = 90 * Rng.Range(0, 4);
    }
}
