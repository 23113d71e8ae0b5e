/*
 * Draws a gift box from two pictures, box and lid, scaled from a single size; Show picks both by
 * type and can be called again to change them.
 */
namespace Brambleholt.Ui;

/// <summary>A gift that stays closed, small.</summary>
public sealed class ClosedGift : Component
{
    private readonly Picture _lid = Kit.Icon();
    private readonly Picture _box = Kit.Icon();

    /// <summary>
    /// The lid overlaps the box: at size 90 the box is 50.4 high and the lid starts at 34.2.
    /// </summary>
    private ClosedGift(float size) => _ = new Node("Gift", this)
    {
        new Node("Box", _box).Sized(size * 0.87f, size * 0.56f).At(TextAnchor.LowerCenter),
        new Node("Lid", _lid).Sized(size * 0.96f, size * 0.56f).At(TextAnchor.LowerCenter, 0f, size * 0.38f),
    }.Sized(size, size);

    public static ClosedGift Build(float size) => new(size);

    public ClosedGift Show(GiftBoxType type)
    {
        (_lid.Sprite, _box.Sprite) = (Sprites.Get($"gift/{type}/lid"), Sprites.Get($"gift/{type}/box"));
        return this;
    }
}
