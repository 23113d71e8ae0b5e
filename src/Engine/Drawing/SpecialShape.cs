namespace Engine.Drawing;

/// <summary>
/// Something that is not made of quads: an island's ground, an animal. The host has a painter for each kind, and calls it
/// when the item's turn in the drawing order has come.
/// </summary>
public abstract class SpecialShape
{
}
