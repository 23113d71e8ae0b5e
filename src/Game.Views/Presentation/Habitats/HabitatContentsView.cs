/*
 * Keeps one view for each object in a habitat's grid and lets the habitat's events drive them.
 * Initialize shows what is already there, then Add and Remove follow the grid. Whenever something
 * is added, removed or finished being built, the pool looks for its place again, and if the water
 * had to move, all views are called home. Requests for information, babies just revealed and
 * babies ready to grow up are answered here too, as they concern several views or the whole home.
 * Initialize must run before the habitat can be used, and OnDestroy takes back its subscriptions
 * to the habitat and the builder.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>All who live in a home and all that furnishes it, and the water that some of them bathe in.</summary>
public sealed class HabitatContentsView : Component
{
    private const float SecondsWithBaby = 3f;

    /// <summary>
    /// An object may be shown once only: Show uses Dictionary.Add, which throws on a key that is
    /// already there.
    /// </summary>
    private readonly Dictionary<HabitatBaseObject, HabitatObjectView> _contents = [];
    private HabitatBuilding? _habitat;
    /// <summary>
    /// Null when Initialize got no layers, or when the habitat has no animated layer to be its
    /// water.
    /// </summary>
    private HabitatPool? _pool;
    private HabitatStrolls _strolls = null!;
    private HabitatGridObjectBuilder _builder = null!;
    private GridObjectViewDependencies _dependencies = null!;
    /// <summary>
    /// Remembered for views that are made while all are hidden. Hiding a single object does not
    /// change it.
    /// </summary>
    private bool _areHidden;

    public void Initialize(HabitatBuilding habitat, GridObjectRendererGroup? layers, GridObjectViewDependencies dependencies)
    {
        (_habitat, _dependencies, _builder) = (habitat, dependencies, habitat.Island!.HabitatGridObjectBuilder);
        _builder.StartBuildingEvent += OnStartBuilding;
        _builder.FinishBuildingEvent += OnFinishBuilding;
        // The strolls take the pool and each view takes the strolls, so this order must stay:
        // pool, strolls, then the first Show.
        _pool = layers is not null ? HabitatPool.Create(habitat, layers) : null;
        _strolls = new HabitatStrolls(habitat, _builder, _pool);
        _strolls.PushedEvent += (toy, direction) => Find(toy)?.Toy?.Push(direction);
        // Not through Add, as the pool has just found its place on this same grid and needs no
        // settling.
        foreach (var gridObject in habitat.Grid.AllGridObjects) Show(gridObject);
        habitat.GridObjectAddedEvent += Add;
        habitat.GridObjectRemovedEvent += Remove;
        habitat.InfoRequestedEvent += ShowInformation;
        habitat.ContentsChangedEvent += ShowWhoWantsToGrowUp;
        // The event tells only of later changes, so the icon is set once here for the present
        // state.
        ShowWhoWantsToGrowUp();
    }

    public HabitatObjectView? Find(HabitatBaseObject gridObject) => _contents.GetValueOrDefault(gridObject);

    /// <summary>Whoever stands there, or what of him was touched.</summary>
    public static HabitatObjectView? Find(Node? touched)
    {
        // Climbs from the touched node to the nearest ancestor with a view, so a touch on an
        // outline deep below still finds its owner.
        for (; touched is not null; touched = touched.Parent)
            if (touched.Get<HabitatObjectView>() is { } view) return view;
        return null;
    }

    public void SetHidden(bool hidden)
    {
        _areHidden = hidden;
        foreach (var content in _contents.Values) content.SetHidden(hidden);
    }

    /// <summary>While a preview stands for it.</summary>
    public void SetHidden(HabitatBaseObject gridObject, bool hidden)
    {
        if (Find(gridObject) is not { } view) return;
        view.SetHidden(hidden);
        // Only after it is visible again, because Land does nothing while the body is inactive.
        if (!hidden) view.Land();
    }

    public void UpdatePositions()
    {
        foreach (var content in _contents.Values) content.UpdatePosition();
    }

    /// <summary>Who lives there is as grey as the meadow.</summary>
    public void SetMaterial(Material material)
    {
        foreach (var content in _contents.Values) content.SetMaterial(material);
    }

    protected override void OnDestroy()
    {
        // Without Initialize nothing was subscribed, and the builder is not set either.
        if (_habitat is null) return;
        _builder.StartBuildingEvent -= OnStartBuilding;
        _builder.FinishBuildingEvent -= OnFinishBuilding;
        _habitat.GridObjectAddedEvent -= Add;
        _habitat.GridObjectRemovedEvent -= Remove;
        _habitat.InfoRequestedEvent -= ShowInformation;
        _habitat.ContentsChangedEvent -= ShowWhoWantsToGrowUp;
    }

    /// <summary>Who arranges a home must see which places are taken.</summary>
    private void OnStartBuilding(HabitatGridObjectPreview preview, bool moveCameraToTarget) => CallHome();

    private void OnFinishBuilding(HabitatBaseObject gridObject, HabitatBuilding habitat)
    {
        // The builder is the island's, so what was finished may stand in another home.
        if (habitat == _habitat) SettlePool();
    }

    /// <summary>Whoever is on a stroll just where the water goes comes home before his feet are wet.</summary>
    private void SettlePool()
    {
        // Settle answers false when the water stays where it is; then nobody's stroll is
        // disturbed. The comparison with true also covers a home without a pool.
        if (_pool?.Settle() == true) CallHome();
    }

    private void CallHome()
    {
        foreach (var content in _contents.Values) content.ComeHome();
    }

    private void Show(HabitatBaseObject gridObject)
    {
        var view = new HabitatObjectView();
        Node.Add(new Node(gridObject.BaseKey, view));
        view.Initialize(gridObject, _habitat!, _strolls, _dependencies);
        view.SetHidden(_areHidden);
        // Raised by Reveal alone, once a crate's animation has ended, so objects that were
        // revealed earlier bring no cheer.
        view.RevealedEvent += CheerForBaby;
        _contents.Add(gridObject, view);
    }

    /// <summary>The moment that everybody has waited for: one sees it from near, and its parents are glad.</summary>
    private void CheerForBaby(HabitatBaseObject gridObject)
    {
        // Grown animals, things, and babies with no known parents end here without a camera visit.
        if (gridObject is not Animal { IsBaby: true, Parents.Count: > 0 } baby) return;
        _habitat!.Island?.CameraOperator.Visit(_habitat.ToIslandArea(baby.Area).Center, SecondsWithBaby);
        // Parents are looked up by identifier among this home's contents; one who is not here is
        // passed over.
        foreach (var (other, view) in _contents)
            if (other is Animal parent && baby.Parents.Contains(parent.UniqueIdentifier)) view.FeelFinger();
    }

    private void ShowWhoWantsToGrowUp()
    {
        // Only the first of them is handed to the icon. When there is none, the null makes the
        // call below ask for no icon.
        var baby = _habitat!.WhoWantsToGrowUp.FirstOrDefault();
        Node.Get<HabitatBuildingView>()!.GridTileIconManager.HandleIcon<GrownBabyGridTileIcon>(
            GridTileIconType.BabyWantsToGrowUp, baby is not null, icon => icon.Initialize(baby!, AskForAll), GamePlayMode.Normal);
    }

    private void AskForAll() => _dependencies.PopupManager.RequestSinglePopup(AnimalsMaturePopupRequest.Ask(_dependencies.IslandsManager));

    private void Add(HabitatBaseObject gridObject)
    {
        Show(gridObject);
        SettlePool();
    }

    private void Remove(HabitatBaseObject gridObject)
    {
        // An object without a view is passed over, but the water settles in either case.
        if (_contents.Remove(gridObject, out var view)) view.Node.Destroy();
        SettlePool();
    }

    private void ShowInformation(HabitatBaseObject? gridObject)
    {
        if (gridObject is Animal animal) AudioManager.PlayVoice(animal.Properties);
        else if (gridObject is not null) AudioManager.PlayClip(Clip.Click);
        // Every view is told, so whoever spoke before falls silent. A null object matches nobody:
        // all fall silent, and no sound is played.
        foreach (var (inhabitant, view) in _contents) view.ShowInformation(inhabitant == gridObject ? GetActions(gridObject) : null);
    }

    private HabitatObjectActions GetActions(HabitatBaseObject gridObject)
    {
        var habitat = _habitat!;
        // An action that isn't possible is given as null. This is judged when the information is
        // requested, not when a button is pressed.
        return new HabitatObjectActions(
            !gridObject.IsSuspended && habitat is { IsActiveAndOnIsland: true, IsBeingIntroduced: false } ? () => habitat.TryMoveHabitatGridObject(gridObject) : null,
            gridObject.CanBeStoredInWarehouse ? () => habitat.StoreObject(gridObject, _dependencies.WarehouseManager) : null,
            gridObject is Animal animal ? () => _dependencies.PopupManager.RequestInActiveSequence(new AnimalStatsPopupRequest(animal)) : null,
            () => habitat.BuildingPopupModule?.OnPressed());
    }
}
