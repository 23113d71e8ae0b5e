/*
 * Puts people around the gate and certain plaza buildings, each at a fixed spot and facing a fixed
 * way. Build looks the spots up by the tile's base key, has Place make a node with sprite and
 * animation for each, and gathers them in an EntrancePeopleView on the building's node. Nobody has
 * a look yet at that point: the view's Initialize decides who is there and what they show.
 */
namespace Brambleholt.Presentation;

/// <summary>Where people stand around the plaza's buildings, in tiles from the building's lowest corner.</summary>
public static class EntrancePeopleTemplates
{
    /// <summary>To the lower left, the upper right …, as guests on the paths turn.</summary>
    private const float SW = 0f;
    private const float NW = 90f;
    private const float NE = 180f;

    /// <summary>
    /// Null for a tile whose key has no people listed, so callers must allow for it.
    /// </summary>
    public static EntrancePeopleView? Build(Node building, GridTile tile)
    {
        (EntrancePersonType Type, float U, float V, float Rotation)[] people = tile.BaseKey switch
        {
            EntranceBuildingProperties.PropertiesBaseKey =>
            [
                (EntrancePersonType.Mascot, 0.55f, 0.55f, SW),
                (EntrancePersonType.Visitor, -0.9f, 0.7f, NE),
                (EntrancePersonType.Visitor, -0.8f, 1.5f, NE),
            ],
            EntrancePlazaBuildingProperties.VisitorCenter => [(EntrancePersonType.Visitor, -0.6f, 0.5f, NW)],
            EntrancePlazaBuildingProperties.FestivalTerrain => [(EntrancePersonType.Visitor, -2.4f, -0.2f, NE), (EntrancePersonType.Beach, -1.7f, -0.1f, NE)],
            EntrancePlazaBuildingProperties.Harbour => [(EntrancePersonType.Harbour, -3.6f, -3.2f, SW), (EntrancePersonType.Harbour, -1.3f, -2.8f, NW)],
            _ => [],
        };
        if (people.Length == 0) return null;
        var view = new EntrancePeopleView { People = [.. people.Select(person => Place(building, tile.Area.Size, person.Type, person.U, person.V, person.Rotation))] };
        building.Add(view);
        return view;
    }

    private static EntrancePerson Place(Node building, GridSize size, EntrancePersonType type, float u, float v, float rotation)
    {
        var sprite = new SpriteView();
        var animation = new AnimatedSprite { SpriteRenderer = sprite };
        var node = new Node("Person", sprite, animation) { LocalPosition = GridGeometry.ToOffset(new GridPoint(u, v)) };
        building.Add(node);
        // A higher u + v gives a higher order: u 0.55 and v 0.55 with a U side of 3 make 4.1 times
        // the constant, cut to a whole number.
        var renderer = new GridObjectRenderer(sprite)
        {
            AnimatedSprite = animation, SortingOrderOffset = (int)((u + v + size.U) * GridGeometry.SortingOrderOffset), ShowInPreview = false,
        };
        // SetRotation makes the view use this rotation rather than draw a random one.
        return new EntrancePerson(type, new GridObjectRendererGroup(node, renderer), SetRotation: true, rotation);
    }
}
