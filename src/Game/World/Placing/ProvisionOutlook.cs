namespace Brambleholt.World;

/// <summary>
/// What a building and its neighbours would have of each other, wherever on the island it came to stand. One tile within reach
/// is enough.
/// </summary>
public sealed class ProvisionOutlook
{
    private readonly BuildingProperties _building;
    private readonly int _range;
    private readonly bool _needsSomebody;

    /// <summary>What those reach who would provide for it.</summary>
    private readonly GridArea[] _reaches;

    /// <summary>All whom it could provide for, or paths that a bin keeps clean, and those of them who have nobody, or wouldn't if it moved away.</summary>
    private readonly GridArea[] _clients;

    private readonly GridArea[] _waiting;

    /// <param name="moved">It stands on the island already. What has been improved reaches further.</param>
    /// <param name="includesUnfinished">Counts on neighbours who need nothing but time before they work.</param>
    public ProvisionOutlook(Island island, BuildingProperties building, Building? moved = null, bool includesUnfinished = false)
    {
        _building = building;
        _range = building.GetRange(moved?.Level ?? 0);
        _needsSomebody = building.Needs.IsEnabled(island.Features);
        _reaches = _needsSomebody
            ? [.. island
                .FindBuildings<ProviderBuilding>(each => each.Provides == building.Needs && (!each.IsSuspended || (includesUnfinished && each.Lack == BuildingLack.None)))
                .Select(each => each.ProviderModule.AreaOfEffect)]
            : [];
        _clients = [.. FindClients(island, building)];
        GridArea[] others = _clients.Length == 0 ? [] : [.. FindOthers(island, building, moved)];
        _waiting = Array.FindAll(_clients, client => !Array.Exists(others, reach => reach.IsOverlapping(client)));
    }

    private GridArea[] Wanted => _waiting.Length > 0 ? _waiting : _clients;

    /// <summary>Somebody on the island has what it needs, wherever he reaches.</summary>
    public bool HasProviders => _reaches.Length > 0;

    /// <summary>There is a place on the island where one would help the other.</summary>
    public bool HasNeighboursToFind => _reaches.Length > 0 || _clients.Length > 0;

    public bool IsProvidedAt(GridArea area) => !_needsSomebody || Array.Exists(_reaches, reach => reach.IsOverlapping(area));

    private bool IsThereForOthers => _building is RollerCoasterBuildingProperties or TrashCanBuildingProperties || _building.Provides != Provision.None;

    /// <summary>Buildings, or tiles of path, that have nobody yet and would have it; null when helping is not its business.</summary>
    public int? CountReached(GridArea area) => IsThereForOthers ? _waiting.Count(area.AddRange(_range).IsOverlapping) : null;

    /// <summary>It would have what it needs, or be there for others: first for those who have nobody.</summary>
    public bool IsHelpfulAt(GridArea area) =>
        (!HasProviders || IsProvidedAt(area)) && (!IsThereForOthers || _clients.Length == 0 || Array.Exists(Wanted, area.AddRange(_range).IsOverlapping));

    /// <summary>Near a coaster whoever earns earns more; a bin keeps paths clean.</summary>
    private static IEnumerable<GridArea> FindClients(Island island, BuildingProperties building) => building switch
    {
        RollerCoasterBuildingProperties => island.FindBuildings<Building>(static each => BoostModule.Find(each) is not null).Select(static each => each.Area),
        TrashCanBuildingProperties => island.Roads.Where(Approach.CanJoin).Select(static road => road.Area),
        { Provides: Provision.None } => [],
        _ => island.FindBuildings<INeedProvision>(each => each.ProvisionModule.Provision == building.Provides).Select(static each => each.Area),
    };

    /// <summary>
    /// How far others of its kind reach. A home whose animals are still on their way will need somebody, too. A hut that lacks its path needs
    /// that, not another hut.
    /// </summary>
    private static IEnumerable<GridArea> FindOthers(Island island, BuildingProperties building, Building? moved) => building switch
    {
        TrashCanBuildingProperties => island.FindBuildings<TrashCanBuilding>(each => each != moved).Select(static each => each.TrashCollectorModule.AreaOfEffect),
        { Provides: Provision.None } => [],
        _ => island.FindBuildings<ProviderBuilding>(each => each != moved && each.Provides == building.Provides).Select(static each => each.ProviderModule.AreaOfEffect),
    };
}
