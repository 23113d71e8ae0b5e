namespace Brambleholt.World;

/// <summary>Which tiles are boosted, by whom, and by how much in percent.</summary>
public sealed class BoostGrid
{
    private readonly Dictionary<GridIndex, Dictionary<string, int>> _tiles = [];

    public event Action<GridIndex>? BoostChangedEvent;

    /// <summary>The giver boosts these tiles from now on, and no others.</summary>
    public void SetBoost(string giver, GridArea area, int boost)
    {
        foreach (var index in area.Indices)
        {
            if (!_tiles.TryGetValue(index, out var boosts)) _tiles.Add(index, boosts = new Dictionary<string, int>(StringComparer.Ordinal));
            var isNew = boosts.GetValueOrDefault(giver) != boost;
            boosts[giver] = boost;
            if (isNew) BoostChangedEvent?.Invoke(index);
        }

        Remove(giver, index => !area.IsWithinBounds(index));
    }

    public void RemoveBoost(string giver) => Remove(giver, static _ => true);

    /// <summary>Of all givers together. Each counts once, however many of the tiles it reaches.</summary>
    public int GetBoostInArea(GridArea area)
    {
        var boosts = new Dictionary<string, int>(StringComparer.Ordinal);
        foreach (var index in area.Indices)
            if (_tiles.TryGetValue(index, out var here))
                foreach (var (giver, boost) in here) boosts.TryAdd(giver, boost);
        return boosts.Values.Sum();
    }

    private void Remove(string giver, Predicate<GridIndex> isLeft)
    {
        foreach (var (index, boosts) in _tiles.ToArray())
            if (isLeft(index) && boosts.Remove(giver)) BoostChangedEvent?.Invoke(index);
    }
}
