namespace Brambleholt.Presentation;

/// <summary>
/// Where the animals of a habitat are just now. Each has the place that the player gave it, and goes a few steps from there as
/// long as nobody is arranging their home.
/// </summary>
/// <param name="pool">Who doesn't like to swim goes around it, or wades through if there is no other way out.</param>
public sealed class HabitatStrolls(HabitatBuilding habitat, HabitatGridObjectBuilder builder, HabitatPool? pool = null)
{
    private const int LongestWalk = 3;

    /// <summary>So many times likelier is a walk to something that is of use.</summary>
    private const float Curiosity = 5f;

    private static readonly GridObjectDirection[] Directions = Enum.GetValues<GridObjectDirection>();

    private readonly Dictionary<HabitatBaseObject, GridArea> _away = new(habitat.HabitatProperties.MaxAnimals);

    /// <inheritdoc cref="Push"/>
    public event Action<HabitatObject, GridObjectDirection>? PushedEvent;

    /// <summary>On the island.</summary>
    public GridArea GetPlace(HabitatBaseObject animal) => _away.TryGetValue(animal, out var place) ? place : habitat.ToIslandArea(animal.Area);

    /// <inheritdoc cref="HabitatPool.GetDepth"/>
    public int GetDepth(GridPoint middle) => pool?.GetDepth(middle) ?? 0;

    /// <inheritdoc cref="HabitatPool.GetSwimmingPlace"/>
    public GridPoint GetSwimmingPlace(GridPoint middle) => pool?.GetSwimmingPlace(middle) ?? middle;

    public void ComeHome(HabitatBaseObject animal) => _away.Remove(animal);

    /// <summary>Straight ahead over free ground, which nobody else takes meanwhile.</summary>
    public bool TryLeave(HabitatBaseObject animal, out GridArea goal, out GridObjectDirection direction)
    {
        (goal, direction) = (GetPlace(animal), default);
        return builder.Mode == BuilderMode.Idle
            && (TryLeave(animal, mayWade: false, ref goal, ref direction)
                || (CanWade(animal) && TryLeave(animal, mayWade: true, ref goal, ref direction)));
    }

    /// <summary>The first leg of the shortest way to something, or to wherever it is nearest.</summary>
    public bool TryApproach(HabitatBaseObject animal, HabitatObject thing, out GridArea goal, out GridObjectDirection direction)
    {
        (goal, direction) = (GetPlace(animal), default);
        return builder.Mode == BuilderMode.Idle
            && (TryApproach(animal, thing, mayWade: false, ref goal, ref direction)
                || (CanWade(animal) && TryApproach(animal, thing, mayWade: true, ref goal, ref direction)));
    }

    /// <summary>One of that kind, now this and now that; null if the home has none.</summary>
    public HabitatObject? FindThing(HabitatObjectType type)
    {
        var (found, count) = ((HabitatObject?)null, 0);
        for (var i = 0; i < habitat.Grid.AllGridObjects.Count; i++)
        {
            if (habitat.Grid.AllGridObjects[i] is not HabitatObject { Revealed: true } thing || thing.Properties.ObjectType != type) continue;
            if (Rng.Range(0, ++count) == 0) found = thing;
        }

        return found;
    }

    /// <summary>Somebody has touched a toy, and it moves.</summary>
    /// <param name="direction">Away from whoever plays.</param>
    public void Push(HabitatObject toy, GridObjectDirection direction) => PushedEvent?.Invoke(toy, direction);

    /// <summary>Something that an animal at that place can turn to.</summary>
    /// <param name="wanted">Only this one will do.</param>
    public HabitatObject? FindThingBeside(GridArea place, out GridObjectDirection direction, HabitatObject? wanted = null)
    {
        foreach (var way in Directions)
        {
            direction = way;
            var next = place with { Index = place.Index + way.ToStep() };
            foreach (var tile in next.Indices)
                if (habitat.Area.IsWithinBounds(tile) && habitat.Grid.FindGridObject(habitat.ToLocalIndex(tile)) is HabitatObject { Revealed: true } thing
                    && (wanted is null || wanted == thing)) return thing;
        }

        direction = default;
        return null;
    }

    private bool TryLeave(HabitatBaseObject animal, bool mayWade, ref GridArea goal, ref GridObjectDirection direction)
    {
        var (found, weights) = (goal, 0f);
        foreach (var way in Directions)
        {
            var place = goal;
            for (var length = 1; length <= LongestWalk; length++)
            {
                place = place with { Index = place.Index + way.ToStep() };
                if (!IsFree(place, animal, mayWade)) break;
                var weight = FindThingBeside(place, out _) is not null || pool?.Invites((Animal)animal, habitat.ToLocalArea(place)) == true ? Curiosity : 1f;
                weights += weight;
                if (Rng.Value * weights <= weight) (found, direction) = (place, way);
            }
        }

        if (weights == 0f) return false;
        _away[animal] = goal = found;
        return true;
    }

    private bool TryApproach(
        HabitatBaseObject animal, HabitatObject thing, bool mayWade, ref GridArea goal, ref GridObjectDirection direction)
    {
        var tiles = (int)habitat.Area.Size.Magnitude;
        Span<GridIndex> seen = stackalloc GridIndex[tiles];
        // Which of the directions has led to each tile, counted from 1.
        Span<byte> ways = stackalloc byte[tiles];
        var (start, count) = (goal, 1);
        seen[0] = start.Index;
        ways[GetNumber(start.Index)] = byte.MaxValue;
        var (found, nearest) = (start.Index, GetDistance(thing, start));
        for (var next = 0; next < count && nearest > 1; next++)
        {
            for (var way = 0; way < Directions.Length; way++)
            {
                var place = start with { Index = seen[next] + Directions[way].ToStep() };
                if (!habitat.Area.IsWithinBounds(place.Index) || ways[GetNumber(place.Index)] != 0) continue;
                if (!IsFree(place, animal, mayWade)) continue;
                ways[GetNumber(place.Index)] = (byte)(way + 1);
                seen[count++] = place.Index;
                var distance = GetDistance(thing, place);
                if (distance < nearest && !IsWet(place, animal)) (found, nearest) = (place.Index, distance);
            }
        }

        if (found == start.Index) return false;
        var length = 0;
        while (found != start.Index)
        {
            var way = Directions[ways[GetNumber(found)] - 1];
            (direction, length) = (way, way == direction ? length + 1 : 1);
            found -= way.ToStep();
        }

        for (; length > 0; length--) goal = goal with { Index = goal.Index + direction.ToStep() };
        _away[animal] = goal;
        return true;
    }

    private int GetNumber(GridIndex tile) => (habitat.Area.Index.U - tile.U) * habitat.Area.Size.V + habitat.Area.Index.V - tile.V;

    private int GetDistance(HabitatObject thing, GridArea place)
    {
        var (ground, nearest) = (habitat.ToIslandArea(thing.Area), int.MaxValue);
        foreach (var tile in place.Indices) nearest = Math.Min(nearest, ground.GetDistance(tile));
        return nearest;
    }

    private bool CanWade(HabitatBaseObject animal) => pool is not null && !HabitatPool.NeedsWater((Animal)animal);

    private bool IsWet(GridArea place, HabitatBaseObject animal) => pool?.KeepsAway((Animal)animal, habitat.ToLocalArea(place)) == true;

    private bool IsFree(GridArea place, HabitatBaseObject animal, bool mayWade)
    {
        var ground = habitat.ToLocalArea(place);
        if (IsOvergrown(ground)) return false;
        foreach (var tile in ground.Indices)
        {
            if (!habitat.Grid.IsWithinBounds(tile)) return false;
            if (habitat.Grid.FindGridObject(tile) is { } owner && owner != animal && !_away.ContainsKey(owner)) return false;
        }

        if (!mayWade && IsWet(place, animal)) return false;
        foreach (var (other, taken) in _away)
            if (other != animal && taken.IsOverlapping(place)) return false;
        return true;
    }

    /// <summary>
    /// From the farthest corner on, trees or rocks of the landscape stand along half of each fence: whoever went there would be seen
    /// inside them.
    /// </summary>
    private bool IsOvergrown(GridArea ground)
    {
        var size = habitat.Grid.Size.U;
        foreach (var tile in ground.Indices)
            if (tile.U + tile.V <= size / 4 || (Math.Min(tile.U, tile.V) == 0 && Math.Max(tile.U, tile.V) < size / 2)) return true;
        return false;
    }
}
