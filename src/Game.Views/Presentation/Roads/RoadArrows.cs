/*
 * Keeps up to one arrow sprite for each ordinal direction, made the first time that direction is
 * shown and afterwards only switched on or off.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows where a one-way road leads.</summary>
public sealed class RoadArrows : Component
{
    private readonly Dictionary<Direction, SpriteView> _arrows = [];

    public void Show(Direction direction)
    {
        foreach (var side in DirectionExtensions.OrdinalDirections)
        {
            // The direction is read as a set of flags, so None turns off the arrows made so far,
            // and a combined value shows several.
            var isShown = (direction & side) != 0;
            if (isShown && !_arrows.ContainsKey(side)) _arrows[side] = Add(side);
            if (_arrows.TryGetValue(side, out var arrow)) arrow.Enabled = isShown;
        }
    }

    private SpriteView Add(Direction side)
    {
        var arrow = new SpriteView
        {
            Sprite = Sprites.Get("tile/arrow"),
            SortingLayer = SortingLayer.Overlay,
            FlipX = side is Direction.NW or Direction.SW,
            FlipY = side is Direction.SE or Direction.SW,
        };
        Node.Add(new Node(side.ToString(), arrow));
        return arrow;
    }
}
