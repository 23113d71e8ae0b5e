/*
 * Sends pictures of placed things to the warehouse when a slot is added, or to the shop when a
 * preview from there is given up. Initialize subscribes to the warehouse and to island changes,
 * and each new island moves the two builder subscriptions to its own builder. OnBuilt remembers
 * the finished preview, so that OnBuildStopped can tell a finished building from an abandoned one.
 * Both paths end in Fly, which uses the spawner's icon with another picture.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Buildings, animals and furniture fly too: into the warehouse, and back to the shop when they aren't wanted after all.</summary>
public sealed class BuildingCurrencyAnimator : Component
{
    private const float Delay = 0.12f;
    private const float Size = 120f;

    private Game? _game;
    private BuildingBuilder? _buildingBuilder;
    private CurrencyAnimationTarget? _shop;
    private CurrencyAnimationTarget? _warehouse;
    /// <summary>
    /// The preview last built. It keeps a finished building from flying back only if the finish
    /// event comes before the stop event.
    /// </summary>
    private BuildingPreview? _built;
    /// <summary>
    /// Flights announced but not yet started; it sets the delay of the next one.
    /// </summary>
    private int _waiting;

    public required CurrencyAnimationSpawner CurrencyAnimationSpawner { get; init; }

    public void Initialize(Game game, CurrencyAnimationTarget shop, CurrencyAnimationTarget warehouse)
    {
        (_game, _shop, _warehouse) = (game, shop, warehouse);
        game.WarehouseManager.WarehouseSlotAddedEvent += OnSlotAdded;
        game.IslandsManager.IslandChangedEvent += OnIslandChanged;
        // The event tells only of later changes, so the present island is taken up by hand.
        OnIslandChanged(game.IslandsManager.CurrentIsland);
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.WarehouseManager.WarehouseSlotAddedEvent -= OnSlotAdded;
        _game.IslandsManager.IslandChangedEvent -= OnIslandChanged;
        // No island means leaving the last builder without joining another.
        OnIslandChanged(null);
    }

    private void OnIslandChanged(Island? island)
    {
        // The old builder is left first, or its events would still arrive after the island has
        // changed.
        if (_buildingBuilder is not null)
        {
            _buildingBuilder.StopBuildingEvent -= OnBuildStopped;
            _buildingBuilder.FinishBuildingEvent -= OnBuilt;
        }

        _buildingBuilder = island?.BuildingBuilder;
        if (_buildingBuilder is null) return;
        _buildingBuilder.StopBuildingEvent += OnBuildStopped;
        _buildingBuilder.FinishBuildingEvent += OnBuilt;
    }

    private void OnBuilt(Building building) => _built = _buildingBuilder!.BuildingPreview;

    private void OnBuildStopped(BuildingPreview preview)
    {
        if (preview.BuildingSource != BuildingAnimationSource.Shop || preview == _built) return;
        var place = GridGeometry.ToPosition(preview.Area.Center);
        Fly(CurrencyType.Building, $"building/{preview.BaseKey}", CurrencyAnimationSpawner.GetStart(place), _shop!);
    }

    private void OnSlotAdded(WarehouseSlot slot)
    {
        if (!slot.ShowAddedAnimationPling) return;
        // The animal case stands before the general habitat case, which would match animals too. A
        // new kind of slot needs a case here, or it throws.
        var (type, picture) = slot switch
        {
            BuildingWarehouseSlot building => (CurrencyType.Building, $"building/{building.BuildingProperties!.BaseKey}"),
            HabitatObjectWarehouseSlot { HabitatGridObjectProperties: AnimalProperties animal } => (CurrencyType.Animal, animal.PictureName),
            HabitatObjectWarehouseSlot thing => (CurrencyType.HabitatObject, thing.HabitatGridObjectProperties!.PictureName),
            _ => throw new NotSupportedException($"{slot.GetType().Name} not supported"),
        };
        // Several at once follow each other.
        Run(FlyLater(_waiting++ * Delay, type, picture));
    }

    /// <summary>
    /// Three slots added together wait 0, 0.12 and 0.24 seconds. Each wait that ends lowers the
    /// count, so a later batch starts at 0 again.
    /// </summary>
    private IEnumerator FlyLater(float delay, CurrencyType type, string picture)
    {
        yield return Wait.Seconds(delay);
        _waiting--;
        Fly(type, picture, CurrencyAnimationSpawner.Node.Position, _warehouse!);
    }

    private void Fly(CurrencyType type, string picture, Vector3 start, CurrencyAnimationTarget target)
    {
        // The spawner picks a sprite by currency, so the real picture can only be set afterwards.
        var flying = CurrencyAnimationSpawner.PlayAnimation(new Currency(type, 1L), start, 1f, 0, [target]);
        flying.CurrencyImage.Sprite = Sprites.Get(picture);
        flying.Node.Sized(Size, Size);
    }
}
