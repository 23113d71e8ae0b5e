/*
 * Sorts a tile's paths by walker type, then by the side they enter from, so that a walker or route
 * search entering a tile gets its choices by lookup, without filtering.
 */
namespace Brambleholt.World;

/// <summary>The ways through one tile for one kind of walker.</summary>
public sealed class PathsCache
{
    private readonly List<RoadAgentPath> _allPaths = [];
    private readonly Dictionary<Direction, Entry> _entries = [];

    public IReadOnlyList<RoadAgentPath> AllPaths => _allPaths;

    public void Add(RoadAgentPath path)
    {
        _allPaths.Add(path);
        if (!_entries.TryGetValue(path.EntryDirection, out var entry)) _entries[path.EntryDirection] = entry = new Entry([], []);
        entry.All.Add(path);
        // A path that leaves by the side it entered is kept out of here and stays only in All.
        if (path.EntryDirection != path.ExitDirection) entry.Onward.Add(path);
    }

    public IReadOnlyList<RoadAgentPath> GetPathsFromDirection(Direction direction, bool turnAround)
    {
        if (!_entries.TryGetValue(direction, out var entry)) return [];
        // With exits NW and SE for entry NW, only SE is offered unless turning is allowed; at a
        // dead end the lone way back is still given.
        return turnAround || entry.All.Count < 2 ? entry.All : entry.Onward;
    }

    /// <summary>Both lists are asked for at every tile that anybody enters.</summary>
    private readonly record struct Entry(List<RoadAgentPath> All, List<RoadAgentPath> Onward);
}

/// <summary>The ways through one tile.</summary>
public sealed class PathsPerWalkerTypeCache
{
    private readonly Dictionary<WalkerType, PathsCache> _caches = [];

    public PathsCache? Get(WalkerType walkerType) => _caches.GetValueOrDefault(walkerType);

    public void Add(WalkerType walkerType, IReadOnlyList<RoadAgentPath> paths)
    {
        // Without paths no cache is made, so Get returns null for that walker.
        if (paths.Count == 0) return;
        if (!_caches.TryGetValue(walkerType, out var cache)) _caches[walkerType] = cache = new PathsCache();
        foreach (var path in paths) cache.Add(path);
    }
}
