using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>A habitat with all who live there, and a sign when they want something.</summary>
public sealed class HabitatBuildingView : BuildingView, IOverlayAnchor
{
    private const GamePlayMode FeedModes = GamePlayMode.Normal | GamePlayMode.FeedMode | GamePlayMode.SupplyMode;

    private const float FeedingParticleDelayIncrement = 0.2f;

    /// <summary>Tiles that its rim reaches beyond the fence: a home in the colour of its island still shows where it ends.</summary>
    private const float RimWidth = 0.09f;

    /// <summary>How much of its middle is taken for its height: signs hang low over a meadow.</summary>
    private static readonly Vector2 AnchorSize = new(220f, 210f);

    private readonly Dictionary<HabitatBaseObject, HabitatObjectView> _contents = [];
    private HabitatBuilding? _habitat;
    private HabitatObjectView? _touched;
    private HabitatPool? _pool;
    private HabitatStrolls _strolls = null!;
    private HabitatGridObjectBuilder _builder = null!;

    /// <summary>Whether there is a sign that its animals are hungry.</summary>
    public event Action<bool>? NeedsWarningIconVisibilityChangedEvent;

    /// <summary>For a guide to point at.</summary>
    public Box? NeedsWarningIconMaskTransform => GridTileIconManager.GetIcon(GridTileIconType.NeedsWarning)?.MaskTransform;

    public required ProfitBuildingModuleView ProfitBuildingModuleView { get; init; }

    public required HabitatGridColorManager HabitatGridColorManager { get; init; }

    public required ZookeepersBuildingModuleView ZookeepersBuildingModuleView { get; init; }

    public Rect OverlayBounds
    {
        get
        {
            var middle = Node.Position + GridGeometry.GetMiddle(Building.Area.Size);
            return new Rect(middle.X - AnchorSize.X * 0.5f, middle.Y - AnchorSize.Y * 0.5f, AnchorSize.X, AnchorSize.Y);
        }
    }

    public override Color UnderlayColor => new(0.3f, 0.7f, 0.3f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        _habitat = (HabitatBuilding)gridTile;
        if (RendererGroup is not null) HabitatRail.AddTo(RendererGroup, _habitat);
        base.Initialize(gridTile, dependencies);
        AddRim(_habitat);
        ProfitBuildingModuleView.Initialize(_habitat.ProfitModule, dependencies.OverlayManager, GridTileIconManager, PlingManager);
        ZookeepersBuildingModuleView.Initialize(_habitat.ZookeepersModule, _habitat, GridTileIconManager, dependencies.PopupManager);
        HabitatGridColorManager.Initialize(_habitat, _habitat.Island!.HabitatGridObjectBuilder);
        _builder = _habitat.Island!.HabitatGridObjectBuilder;
        _builder.StartBuildingEvent += OnStartBuilding;
        _builder.FinishBuildingEvent += OnFinishBuilding;
        _pool = RendererGroup is { } layers ? HabitatPool.Create(_habitat, layers) : null;
        _strolls = new HabitatStrolls(_habitat, _builder, _pool);
        foreach (var gridObject in _habitat.Grid.AllGridObjects) Show(gridObject);
        _habitat.GridObjectAddedEvent += Add;
        _habitat.GridObjectRemovedEvent += Remove;
        _habitat.InfoRequestedEvent += ShowInformation;
        _habitat.NeedsModule.NeedsChangedEvent += UpdateNeeds;
        _habitat.NeedsModule.FulfillNeedsAttemptedEvent += OnFulfillNeedsAttempted;
        _habitat.SuspensionRefreshedEvent += UpdateNeeds;
        UpdateNeeds();
    }

    private void AddRim(HabitatBuilding habitat)
    {
        var rim = BuildingUnderlay.Template.New(Node);
        rim.SetSize(habitat.Area.Size, -RimWidth);
        rim.SetColor(Color.Hex(habitat.BiomeType switch
        {
            HabitatBiomeType.Arctic => "86A9CC",
            HabitatBiomeType.Mountains => "6F6A78",
            HabitatBiomeType.SeaLife => "4C93AC",
            HabitatBiomeType.Jungle => "47702F",
            HabitatBiomeType.Forest => "6A4A2E",
            _ => "9A6636",
        }));
    }

    public override void OnPointerDown(Pointer pointer)
    {
        _touched = FindContent(pointer.Press.Node);
        base.OnPointerDown(pointer);
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (FindContent(pointer.Press.Node) is not { } touched)
        {
            base.OnPointerClick(pointer);
            return;
        }

        touched.FeelFinger();
        _habitat!.OnPressed(touched.GridObject);
    }

    /// <summary>Who lives here, as he is seen.</summary>
    public HabitatObjectView? FindView(HabitatBaseObject gridObject) => _contents.GetValueOrDefault(gridObject);

    /// <summary>While a preview stands for it.</summary>
    public void SetObjectHidden(HabitatBaseObject gridObject, bool hidden)
    {
        if (!_contents.TryGetValue(gridObject, out var view)) return;
        view.SetHidden(hidden);
        if (!hidden) view.Land();
    }

    /// <summary>
    /// The ground lies below everybody who stands on it, so it is drawn before its farthest tile. Between the two there is room for
    /// what lies on it: water, the marks of free tiles, and shadows.
    /// </summary>
    public static int GetFloorOrder(GridArea habitat) => GridGeometry.GetSortingOrder(habitat.Top, GridSize.One) - 5;

    public override void UpdatePosition(GridIndex index, GridSize size)
    {
        base.UpdatePosition(index, size);
        var order = GetFloorOrder(new GridArea(index, size));
        OnSortingOrderChanged(order);
        HabitatGridColorManager.UpdateSortingOrder(order + 2);
        foreach (var content in _contents.Values) content.UpdatePosition();
    }

    protected override void ActivateGrayMode()
    {
        base.ActivateGrayMode();
        PaintContents();
    }

    protected override void DeactivateGrayMode()
    {
        base.DeactivateGrayMode();
        PaintContents();
    }

    protected override void OnLongPressed()
    {
        _touched?.Stay();
        _habitat!.OnLongPressed(_touched?.GridObject);
    }

    protected override void UpdateFlip()
    {
        base.UpdateFlip();
        foreach (var content in _contents.Values) content.UpdatePosition();
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        foreach (var content in _contents.Values) content.SetHidden(hidden || !_habitat!.IsActive);
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        OnHiddenChanged(IsHidden);
        if (_habitat is not null) UpdateNeeds();
    }

    protected override void OnDestroy()
    {
        if (_habitat is not null)
        {
            _builder.StartBuildingEvent -= OnStartBuilding;
            _builder.FinishBuildingEvent -= OnFinishBuilding;
            _habitat.GridObjectAddedEvent -= Add;
            _habitat.GridObjectRemovedEvent -= Remove;
            _habitat.InfoRequestedEvent -= ShowInformation;
            _habitat.NeedsModule.NeedsChangedEvent -= UpdateNeeds;
            _habitat.NeedsModule.FulfillNeedsAttemptedEvent -= OnFulfillNeedsAttempted;
            _habitat.SuspensionRefreshedEvent -= UpdateNeeds;
        }

        base.OnDestroy();
    }

    /// <summary>Who lives there is as grey as the meadow.</summary>
    private void PaintContents()
    {
        foreach (var content in _contents.Values) content.SetMaterial(SpriteRenderer!.Material);
    }

    /// <summary>Who arranges a home must see which places are taken.</summary>
    private void OnStartBuilding(HabitatGridObjectPreview preview, bool moveCameraToTarget)
    {
        foreach (var content in _contents.Values) content.ComeHome();
    }

    private void OnFinishBuilding(HabitatBaseObject gridObject, HabitatBuilding habitat)
    {
        if (habitat == _habitat) SettlePool();
    }

    /// <summary>Whoever is on a stroll just where the water goes comes home before his feet are wet.</summary>
    private void SettlePool()
    {
        if (_pool?.Settle() != true) return;
        foreach (var content in _contents.Values) content.ComeHome();
    }

    private static HabitatObjectView? FindContent(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<HabitatObjectView>() is { } view) return view;
        return null;
    }

    private void Show(HabitatBaseObject gridObject)
    {
        var view = new HabitatObjectView();
        Node.Add(new Node(gridObject.BaseKey, view));
        view.Initialize(gridObject, _habitat!, _strolls, Dependencies);
        view.SetHidden(IsHidden || !_habitat!.IsActive);
        view.RevealedEvent += CheerForBaby;
        _contents.Add(gridObject, view);
    }

    /// <summary>Its parents are glad when it comes home.</summary>
    private void CheerForBaby(HabitatBaseObject gridObject)
    {
        if (gridObject is not Animal { IsBaby: true } baby) return;
        foreach (var (other, view) in _contents)
            if (other is Animal parent && baby.Parents.Contains(parent.UniqueIdentifier)) view.FeelFinger();
    }

    private void Add(HabitatBaseObject gridObject)
    {
        Show(gridObject);
        SettlePool();
    }

    private void Remove(HabitatBaseObject gridObject)
    {
        if (_contents.Remove(gridObject, out var view)) view.Node.Destroy();
        SettlePool();
    }

    private void ShowInformation(HabitatBaseObject? gridObject)
    {
        if (gridObject is Animal animal) AudioManager.PlayVoice(animal.Properties);
        else if (gridObject is not null) AudioManager.PlayClip(Clip.Click);
        foreach (var (inhabitant, view) in _contents) view.ShowInformation(inhabitant == gridObject ? GetActions(gridObject) : null);
    }

    private HabitatObjectActions GetActions(HabitatBaseObject gridObject)
    {
        var habitat = _habitat!;
        return new HabitatObjectActions(
            !gridObject.IsSuspended && habitat.IsActiveAndOnIsland ? () => habitat.TryMoveHabitatGridObject(gridObject) : null,
            gridObject.CanBeStoredInWarehouse ? () => habitat.StoreObject(gridObject, Dependencies.WarehouseManager) : null,
            gridObject is Animal animal ? () => Dependencies.PopupManager.RequestInActiveSequence(new AnimalStatsPopupRequest(animal)) : null,
            () => habitat.BuildingPopupModule?.OnPressed());
    }

    private void UpdateNeeds()
    {
        var isHungry = _habitat is { IsActive: true, IsSuspended: false, NeedsModule.RequiredNeeds: > 0 };
        GridTileIconManager.HandleIcon<NeedsWarningGridTileIcon>(GridTileIconType.NeedsWarning, isHungry, icon => icon.Initialize(_habitat!.NeedsModule, Feed), FeedModes);
        NeedsWarningIconVisibilityChangedEvent?.Invoke(isHungry);
    }

    private void Feed()
    {
        PlayHop();
        _habitat!.Feed();
    }

    /// <summary>One animal after another gets its share.</summary>
    private IEnumerator ServeFood(CurrencyType food)
    {
        foreach (var animal in _habitat!.Grid.AllAnimals.ToArray())
        {
            if (_contents.TryGetValue(animal, out var view)) view.PlayFed(food);
            yield return Wait.Seconds(FeedingParticleDelayIncrement);
        }
    }

    private void OnFulfillNeedsAttempted(FulfillNeedsResult result, CurrencyType currencyType)
    {
        switch (result)
        {
            case FulfillNeedsResult.Success:
                AudioManager.PlayClip(Clip.CollectCurrency);
                Run(ServeFood(currencyType));
                PlingManager.ShowPling(PlingParent, Localization.Key("thank_you"), TextStyleType.BlackShSt);
                break;
            case FulfillNeedsResult.WrongNeedsType or FulfillNeedsResult.AmountTooLow:
                AudioManager.PlayRefusal();
                var wanted = _habitat!.NeedsModule.CurrentNeedsType.ToLocalization(plural: true);
                PlingManager.ShowPling(PlingParent, Localization.Format(Localization.Key(result == FulfillNeedsResult.WrongNeedsType ? "missing_0" : "not_enough_0"), wanted), TextStyleType.RedShSt);
                break;
            case FulfillNeedsResult.MissingRoad:
                AudioManager.PlayRefusal();
                PlingManager.ShowPling(PlingParent, Localization.Key("zookeeper_cannot_reach_habitat"), TextStyleType.RedShSt);
                break;
            case FulfillNeedsResult.MissingZookeeper:
                AudioManager.PlayRefusal();
                PlingManager.ShowPling(PlingParent, Localization.Format(Localization.Key("missing_0"), Localization.Key("zookeeper$1")), TextStyleType.RedShSt);
                break;
        }
    }
}
