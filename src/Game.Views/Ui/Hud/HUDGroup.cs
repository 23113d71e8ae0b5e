namespace Brambleholt.Ui;

/// <summary>Corners hold what stays, edges what comes and goes; the middle belongs to the park.</summary>
public enum HUDGroup
{
    LeftEdge,
    RightEdge,
    BelowPurse,
    LowerLeft,
    LowerRight,
}

/// <summary>Where a group begins, and which way it grows.</summary>
/// <param name="Width">Across the way it grows, the buttons stand in the middle of so much; 0 for those that stand on a line.</param>
public sealed record HUDGroupPlace(TextAnchor Corner, Vector2 Start, Vector2 Way, float Spacing, float Width, Func<Node, Tweener> Slide)
{
    private static readonly Dictionary<HUDGroup, HUDGroupPlace> Places = new()
    {
        [HUDGroup.LeftEdge] = new(TextAnchor.UpperLeft, new Vector2(HUDView.Margin, -157f), -Vector2.UnitY, 25f, 84f, static node => HUDView.SlideFromSide(node, left: true)),
        [HUDGroup.RightEdge] = new(TextAnchor.UpperRight, new Vector2(-14f, -103f), -Vector2.UnitY, 22f, 76f, static node => HUDView.SlideFromSide(node, left: false)),
        [HUDGroup.BelowPurse] = new(TextAnchor.UpperRight, new Vector2(-HUDView.EventColumn, -88f), -Vector2.UnitX, 6f, 0f, static node => HUDView.SlideFromTop(node, 0f)),
        [HUDGroup.LowerLeft] = new(TextAnchor.LowerLeft, new Vector2(HUDView.Margin, HUDView.Margin), Vector2.UnitX, 14f, 0f, HUDView.SlideFromBelow),
        [HUDGroup.LowerRight] = new(TextAnchor.LowerRight, new Vector2(-HUDView.Margin, HUDView.Margin), -Vector2.UnitX, 10f, 0f, HUDView.SlideFromBelow),
    };

    public static HUDGroupPlace Get(HUDGroup group) => Places[group];

    /// <summary>Of a button, so far along the way.</summary>
    public Vector2 GetPlace(HUDButton button, float distance)
    {
        var place = Start + Way * distance;
        return Width > 0f ? place + new Vector2((Width - button.Size) / 2f * (Start.X > 0f ? 1f : -1f), 0f) : place;
    }

    public float GetLength(HUDButton button) => (Way.X != 0f ? button.Size : button.Height) + Spacing;
}
