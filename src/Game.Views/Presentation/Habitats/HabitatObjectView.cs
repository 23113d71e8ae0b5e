/*
 * Shows one object of a habitat, as a transport crate until it is revealed and then as an animal
 * or as layers of a picture. Initialize goes straight to ShowContent for a revealed object;
 * otherwise the end of the crate's animation calls Reveal, which swaps crate for content and then
 * raises RevealedEvent. What is drawn hangs below the body, which is hidden and scaled, while the
 * component's own node carries the position within the habitat. UpdatePosition sets place, drawing
 * order and mirroring together, so it follows each move, each flip and each change of content.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Something in a habitat: a crate at first, then what was in it.</summary>
public sealed class HabitatObjectView : Component
{
    private const float AppearingSeconds = 0.45f;

    /// <summary>How far above the middle of its tiles an animal, or its crate, can be touched.</summary>
    private const float TouchedHeight = 60f;

    private static readonly Vector3 AboveHead = new(0f, 46f, 0f);

    /// <summary>
    /// Grows past full size to 1.15, dips to 0.96 and rests at 1. Over 0.45 seconds the peak comes
    /// after about a quarter of a second.
    /// </summary>
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.15f), new CurveKey(0.8f, 0.96f), new CurveKey(1f, 1f));

    private readonly Node _body = new("Body");
    private HabitatBaseObject _gridObject = null!;
    private HabitatBuilding _habitat = null!;
    /// <summary>
    /// Of these layers, the animal and the crate, no two are set at once. The null checks below
    /// tell by this what is being shown.
    /// </summary>
    private GridObjectRendererGroup? _renderers;
    private HabitatStrolls _strolls = null!;
    private AnimalView? _animal;
    private TransportCrateView? _crate;
    private GridTileIconManager? _icons;
    private GridObjectViewDependencies _dependencies = null!;

    /// <summary>It has come out of its crate before everybody's eyes.</summary>
    public event Action<HabitatBaseObject>? RevealedEvent;

    public HabitatBaseObject GridObject => _gridObject;

    /// <summary>Only toys have one.</summary>
    public ToyMotion? Toy { get; private set; }

    /// <summary>The button in its balloon; none while it is silent. For a guide to point at.</summary>
    public Box? InfoButtonMaskTransform => (_icons?.GetIcon(GridTileIconType.HabitatObjectInfoBalloon) as HabitatObjectInfoGridTileIcon)?.InfoButtonMaskTransform;

    public void Initialize(HabitatBaseObject gridObject, HabitatBuilding habitat, HabitatStrolls strolls, GridObjectViewDependencies dependencies)
    {
        (_gridObject, _habitat, _strolls, _dependencies) = (gridObject, habitat, strolls, dependencies);
        Node.Add(_body);
        CurrencyAnimationSource.AddTo(_body, gridObject);
        gridObject.MovedEvent += OnMoved;
        // A flip is treated as a move, because UpdatePosition also sets the mirroring.
        gridObject.FlippedEvent += OnMoved;
        if (gridObject.Revealed)
        {
            ShowContent();
            return;
        }

        _crate = TransportCrateView.Create(_body);
        // Subscribed before the crate is initialized, so that an end of its animation can't be
        // missed.
        _crate.OnAnimationFinished += Reveal;
        _crate.Initialize(gridObject, dependencies);
        // Hung on the crate's own node, so it goes when the crate is destroyed; the content then
        // brings its own outline.
        AddOutline(_crate.Node, _crate.Picture, TouchedHeight);
        UpdatePosition();
    }

    /// <summary>Animals are glad, and say so; everything else springs.</summary>
    public void FeelFinger()
    {
        // An animal still in its crate springs as well, since its view does not exist yet.
        if (_animal is null)
        {
            Run(Appear(from: 0.5f));
            return;
        }

        _animal.Cheer();
        AudioManager.PlayVoice(((Animal)_gridObject).Properties, volumeScale: 0.5f);
    }

    /// <summary>What it tells about itself hangs over it, wherever it goes.</summary>
    /// <param name="actions">Null to fall silent.</param>
    public void ShowInformation(HabitatObjectActions? actions)
    {
        // Silencing somebody who never had an icon must not create a manager. HabitatContentsView
        // calls this with null for everybody but the speaker.
        if (_icons is null && actions is null) return;
        GetIcons().HandleIcon<HabitatObjectInfoGridTileIcon>(
            GridTileIconType.HabitatObjectInfoBalloon, actions is not null, icon => icon.Initialize(_gridObject, actions!), GamePlayMode.Normal);
    }

    /// <summary>Food flies about, and hearts with it; whoever got it says thank you.</summary>
    public void PlayFed(CurrencyType food)
    {
        if (_animal is null || !Node.ActiveInTree) return;
        AudioManager.PlayVoice(((Animal)_gridObject).Properties, volumeScale: 0.5f);
        // Every food but fish and meat gets the vegetable effect.
        var effect = food switch
        {
            CurrencyType.Fish => ParkEffect.FulfillFishNeeds,
            CurrencyType.Meat => ParkEffect.FulfillMeatNeeds,
            _ => ParkEffect.FulfillVegetableNeeds,
        };
        // Placed by the figure and not by this node, as the animal may have strolled away from its
        // tiles. One order higher puts the effect in front of it.
        SpawnedParticles.Play(effect, Node.Parent!, _animal.Figure.Node.Position + AboveHead, SortingLayer.GridObjects, _animal.Figure.SortingOrder + 1);
        _animal.ComeToEat();
    }

    /// <summary>The finger lifts it where it is.</summary>
    public void Stay() => _animal?.Stay();

    public void ComeHome()
    {
        _animal?.ComeHome();
        // A crate floats if there is water at the middle of its tiles. This is asked again
        // whenever the pool moves, because all are then called home.
        _crate?.SetAfloat(_strolls.GetDepth(_habitat.ToIslandArea(_gridObject.Area).Center) > 0);
    }

    public void SetHidden(bool hidden) => _body.SetActive(!hidden);

    public void SetMaterial(Material material)
    {
        foreach (var layer in _body.AllBelow<Drawn>()) layer.Material = material;
    }

    /// <summary>It has just been put here. What comes in a crate comes with a thud.</summary>
    public void Land()
    {
        if (!_body.ActiveInTree) return;
        if (_crate is not null)
            SpawnedParticles.Play(ParkEffect.Dust, Node.Parent!, _crate.Picture.Node.Position, SortingLayer.GridObjects, _crate.Picture.SortingOrder + 1, extent: 0.6f);
        // A crate grows from nothing; what is already unpacked starts halfway through the spring.
        Run(Appear(from: _crate is null ? 0.5f : 0f));
    }

    /// <summary>After the habitat itself has moved or turned.</summary>
    public void UpdatePosition()
    {
        var area = _habitat.ToIslandArea(_gridObject.Area);
        // Relative to the habitat's own tile, as the view hangs below the habitat.
        Node.LocalPosition = GridGeometry.ToPosition(area.Index) - GridGeometry.ToPosition(_habitat.Area.Index);
        var order = GridGeometry.GetSortingOrder(new GridPoint(area.Index), area.Size);
        // All contents of a habitat cast their shadows at one order, three above its floor,
        // wherever they stand.
        var shadowOrder = HabitatBuildingView.GetFloorOrder(_habitat.Area) + 3;
        _crate?.SetSortingOrder(order, shadowOrder);
        _renderers?.SetSortingOrder(order);
        _renderers?.CastShadowAt(shadowOrder);
        // After the new place is known, so that animals return to it and a crate learns whether it
        // floats there.
        ComeHome();
        // Two flips cancel out: a flipped bench in a flipped home is drawn unmirrored, and if only
        // one of them is flipped it is mirrored.
        var isFlipped = _gridObject is HabitatObject { IsFlipped: true } != _habitat.IsFlipped;
        if (_renderers is not null) _renderers.Node.LocalScale = new Vector3(isFlipped ? -1f : 1f, 1f, 1f);
    }

    protected override void OnDestroy()
    {
        _gridObject.MovedEvent -= OnMoved;
        _gridObject.FlippedEvent -= OnMoved;
        // Only things required for breeding subscribed to this. Removing a handler that was never
        // added does nothing.
        _habitat.ContentsChangedEvent -= ShowWhetherBusy;
    }

    /// <summary>
    /// Made on first need. With an animal it hangs on the animal's node, so that its icons go along
    /// on strolls; otherwise it hangs on the body.
    /// </summary>
    private GridTileIconManager GetIcons()
    {
        if (_icons is not null) return _icons;
        (_animal?.Node ?? _body).Add(_icons = new GridTileIconManager());
        _icons.Initialize(_dependencies.OverlayManager, _dependencies.GameplayModeManager);
        return _icons;
    }

    /// <summary>A pair has withdrawn into the hut.</summary>
    private void ShowWhetherBusy()
    {
        var isBusy = _gridObject.IsRequiredByActiveBreedingProcess;
        // Without a manager there is no icon to take away, so one is made only for a busy hut.
        // Once it exists, it must also hear that the hut is free again.
        if (_icons is not null || isBusy) GetIcons().HandleIcon<GridTileIcon>(GridTileIconType.HabitatSleepingHutBusy, isBusy, null, GamePlayMode.Normal);
    }

    private void OnMoved(HabitatBaseObject gridObject) => UpdatePosition();

    private void Reveal()
    {
        _crate!.Node.Destroy();
        // Cleared before ShowContent, whose UpdatePosition would otherwise still sort and float
        // the destroyed crate.
        _crate = null;
        ShowContent();
        _gridObject.FinishRevealingObject();
        if (_gridObject is Animal animal) AudioManager.PlayVoice(animal.Properties);
        Run(Appear(from: 0f));
        // Last, so that listeners find the content in place and the object's revealing finished.
        RevealedEvent?.Invoke(_gridObject);
    }

    private IEnumerator Appear(float from)
    {
        // The start is a share of the whole time: from 0.5 the spring begins at 0.225 seconds, and
        // the curve's first half is left out.
        for (var time = from * AppearingSeconds; time < AppearingSeconds; time += Clock.Delta)
        {
            var size = Spring.Evaluate(time / AppearingSeconds);
            _body.LocalScale = new Vector3(size, size, 1f);
            yield return null;
        }

        // The loop ends before the curve's last point is drawn, so full size is set exactly here.
        _body.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Runs once for each view, from Initialize or from Reveal. A second run would put another set
    /// of nodes below the body.
    /// </summary>
    private void ShowContent()
    {
        if (_gridObject is Animal animal)
        {
            _animal = AnimalView.Create(_body, animal, _habitat, _strolls);
            AddOutline(_animal.Node, _animal.Figure, TouchedHeight);
        }
        else
        {
            _renderers = TileLayers.Build(_body, LocalPicture.Of(_gridObject, _habitat), _gridObject.HabitatGridObjectProperties.Size);
            var picture = _renderers.MainRenderer.SpriteRenderer;
            AddOutline(_body, picture, height: 0f);
            AddSilhouette(picture, _renderers);
            if (_gridObject is HabitatObject { Properties.ObjectType: HabitatObjectType.FoodTray })
                _renderers.Node.Add(new Node("Food", new FoodTrayView { Picture = picture, Needs = _habitat.NeedsModule }));
            // Kept in Toy as well, where HabitatContentsView finds it when somebody on a stroll
            // pushes it.
            if (_gridObject is HabitatObject { Properties.ObjectType: HabitatObjectType.Toy })
                _renderers.Node.Add(Toy = new ToyMotion(_renderers, _gridObject.Area.Size));
            if (_gridObject is HabitatObject { Properties.RequiredForBreeding: true })
            {
                _habitat.ContentsChangedEvent += ShowWhetherBusy;
                // The event tells only of later changes, and a pair may already be inside.
                ShowWhetherBusy();
            }
        }

        // The new layers or animal have no drawing order, shadow or mirroring from this view until
        // now.
        UpdatePosition();
    }

    /// <summary>A tree is touched at its crown as well, and whoever stands behind it where it lets see through.</summary>
    private static void AddSilhouette(SpriteView picture, GridObjectRendererGroup layers)
    {
        // The pivot is a share of the size, so the box covers the picture around the node's
        // origin. A picture of 100 by 80 with its pivot at (0.5, 0.25) gets a box that starts at
        // (-50, -20).
        var (size, pivot) = (picture.Sprite!.Size, picture.Sprite.Pivot);
        var shape = new BoxShape { Rect = new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y), DrawnWith = picture, Sight = layers.IsSeenAt };
        picture.Node.Add(new Node("Silhouette", shape) { Layer = IslandInput.GridContentsLayer });
    }

    /// <summary>
    /// The outline ends up below this view's node, which is how HabitatContentsView.Find can climb
    /// from a touch to the view. Animals and crates are given extra height; other things get none,
    /// as their silhouette covers what rises above the tiles.
    /// </summary>
    private void AddOutline(Node parent, Drawn picture, float height)
    {
        var node = new Node("Outline") { Layer = IslandInput.GridContentsLayer };
        GridTileViewTemplates.AddCollider(node, _habitat.ToIslandArea(_gridObject.Area).Size, picture, height);
        parent.Add(node);
    }
}
