namespace Brambleholt.Presentation;

/// <summary>
/// Somebody who is just there: on the plaza before the gate, on the way in or out. Nobody counts him, and he wants nothing; he
/// goes straight ahead for a while and then another way, wherever there is room.
/// </summary>
public sealed class Stroller : SortingOrderBaseView
{
    private const int LongestWay = 9;

    private readonly SpriteView _renderer = new();
    private readonly WalkCycle _walkCycle;
    private readonly IReadOnlySet<GridIndex> _tiles;

    /// <summary>Not everybody walks in the middle.</summary>
    private readonly GridPoint _lane = new(Rng.Range(0.25f, 0.75f), Rng.Range(0.25f, 0.75f));

    private GridIndex _tile;
    private Direction _direction = Direction.None;
    private float _wayLeft;
    private GridPoint _position;

    private Stroller(RoadAgentBehaviourSettings settings, IReadOnlySet<GridIndex> tiles, GridIndex tile)
    {
        (_walkCycle, _tiles, _tile) = (new WalkCycle(_renderer, settings), tiles, tile);
        _position = tile + _lane;
    }

    /// <summary>Lets some people stroll over tiles.</summary>
    public static void Add(Node parent, int count, IReadOnlySet<GridIndex> tiles)
    {
        if (tiles.Count == 0) return;
        GridIndex[] places = [.. tiles];
        foreach (var baseKey in RoadAgentAssetCollection.Guests.Shuffle().Take(count))
        {
            var stroller = new Stroller(RoadAgentAssetCollection.GetAsset(baseKey)!, tiles, places.PickRandom());
            parent.Add(new Node($"Stroller_{baseKey}", stroller._renderer, stroller));
        }
    }

    protected override void OnFrame()
    {
        var seconds = TimingView.GetDeltaTime(DeltaTimeType.Game);
        if (_wayLeft <= 0f) ChooseWay();
        var (u, v) = new GridIndex(0, 0).GetNeighbour(_direction);
        var step = Math.Min(_wayLeft, _walkCycle.Speed * seconds);
        _wayLeft -= step;
        _position += new GridPoint(u * step, v * step);
        _walkCycle.Step(seconds, RoadAgent.GetAngle(new Vector2(u, v)), isWaiting: _direction == Direction.None);
        UpdatePosition(_position, RoadAgentView.DepthOfTiles);
    }

    protected override void OnSortingOrderChanged(int sortingOrder) => _renderer.SortingOrder = sortingOrder;

    /// <summary>Back only when there is no other way.</summary>
    private void ChooseWay()
    {
        var back = _direction == Direction.None ? Direction.None : _direction.Opposite();
        var (chosen, length, ways) = (back, CountFree(back), 0);
        foreach (var direction in DirectionExtensions.OrdinalDirections)
        {
            var free = CountFree(direction);
            if (direction == back || free == 0 || Rng.Range(0, ++ways) != 0) continue;
            (chosen, length) = (direction, free);
        }

        _direction = length == 0 ? Direction.None : chosen;
        var tiles = length == 0 ? 1 : Rng.Range(1, length + 1);
        for (var i = 0; i < tiles && length > 0; i++) _tile = _tile.GetNeighbour(_direction);
        _wayLeft = tiles;
    }

    private int CountFree(Direction direction)
    {
        if (direction == Direction.None) return 0;
        var (tile, count) = (_tile.GetNeighbour(direction), 0);
        for (; count < LongestWay && _tiles.Contains(tile); count++) tile = tile.GetNeighbour(direction);
        return count;
    }
}
