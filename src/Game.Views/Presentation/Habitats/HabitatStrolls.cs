namespace Brambleholt.Presentation;

/// <summary>
/// Where the animals of a habitat are just now. Each has the place that the player gave it, and goes a few steps from there as
/// long as nobody is arranging their home.
/// </summary>
/// <param name="pool">Goes around it who doesn't like to swim.</param>
public sealed class HabitatStrolls(HabitatBuilding habitat, HabitatGridObjectBuilder builder, HabitatPool? pool = null)
{
    private const int LongestWalk = 3;

    /// <summary>So many times likelier is a walk to something that is of use.</summary>
    private const float Curiosity = 5f;

    private static readonly GridObjectDirection[] Directions = Enum.GetValues<GridObjectDirection>();

    private readonly Dictionary<HabitatBaseObject, GridArea> _away = new(HabitatBuilding.MaxAnimals);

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
        if (builder.Mode != BuilderMode.Idle) return false;
        var (found, weights) = (goal, 0f);
        foreach (var way in Directions)
        {
            var place = goal;
            for (var length = 1; length <= LongestWalk; length++)
            {
                place = place with { Index = place.Index + way.ToStep() };
                if (!IsFree(place, animal)) break;
                var weight = FindThingBeside(place, out _) is not null || pool?.Invites((Animal)animal, habitat.ToLocalArea(place)) == true ? Curiosity : 1f;
                weights += weight;
                if (Rng.Value * weights <= weight) (found, direction) = (place, way);
            }
        }

        if (weights == 0f) return false;
        _away[animal] = goal = found;
        return true;
    }

    /// <summary>Straight ahead and nearer to the next tray: the first of some legs if something is in the way.</summary>
    public bool TryApproachFood(HabitatBaseObject animal, out GridArea goal, out GridObjectDirection direction)
    {
        (goal, direction) = (GetPlace(animal), default);
        if (builder.Mode != BuilderMode.Idle) return false;
        var (start, nearest) = (goal, GetDistanceToFood(goal));
        foreach (var way in Directions)
        {
            var place = start;
            for (var length = 1; length <= LongestWalk; length++)
            {
                place = place with { Index = place.Index + way.ToStep() };
                if (!IsFree(place, animal)) break;
                if (GetDistanceToFood(place) >= nearest) continue;
                (goal, direction, nearest) = (place, way, GetDistanceToFood(place));
            }
        }

        if (goal == start) return false;
        _away[animal] = goal;
        return true;
    }

    /// <summary>Something that an animal at that place can turn to.</summary>
    public HabitatObject? FindThingBeside(GridArea place, out GridObjectDirection direction, HabitatObjectType? type = null)
    {
        foreach (var way in Directions)
        {
            direction = way;
            var next = place with { Index = place.Index + way.ToStep() };
            foreach (var tile in next.Indices)
                if (habitat.Area.IsWithinBounds(tile) && habitat.Grid.FindGridObject(habitat.ToLocalIndex(tile)) is HabitatObject { Revealed: true } thing
                    && (type is null || thing.Properties.ObjectType == type)) return thing;
        }

        direction = default;
        return null;
    }

    private int GetDistanceToFood(GridArea place)
    {
        var nearest = int.MaxValue;
        foreach (var thing in habitat.Grid.AllHabitatObjects)
        {
            if (thing.Properties.ObjectType != HabitatObjectType.FoodTray) continue;
            var tray = habitat.ToIslandArea(thing.Area);
            foreach (var tile in place.Indices) nearest = Math.Min(nearest, tray.GetDistance(tile));
        }

        return nearest;
    }

    private bool IsFree(GridArea place, HabitatBaseObject animal)
    {
        var ground = habitat.ToLocalArea(place);
        if (!habitat.Grid.CanPlaceHabitatGridObject(ground, animal) || pool?.KeepsAway((Animal)animal, ground) == true) return false;
        foreach (var (other, taken) in _away)
            if (other != animal && taken.IsOverlapping(place)) return false;
        return true;
    }
}
