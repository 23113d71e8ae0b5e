namespace Engine.Ground;

/// <summary>
/// The outline of joined tiles near a place where four of them meet. It depends on those four alone, which is why a single
/// tile can change without the rest being looked at.
/// </summary>
internal static class CornerShape
{
    /// <summary>
    /// How far inside a point lies, in tiles, negative outside; <paramref name="from"/> is where it is from the meeting
    /// place. The outline keeps an <paramref name="inset"/> from the tiles' edges; its corners have one radius where it turns
    /// outwards and another where it turns inwards.
    /// </summary>
    public static float Inside(bool upper, bool right, bool left, bool lower, Vector2 from, float inset, float radius, float innerRadius)
    {
        var (x, y) = (from.X, from.Y);
        switch ((upper ? 1 : 0) + (right ? 1 : 0) + (left ? 1 : 0) + (lower ? 1 : 0))
        {
            case 0: return -0.5f;
            case 4: return 0.5f;
            case 1: return Quarter(upper || left ? -x : x, upper || right ? -y : y, inset, radius);
            case 3: return -Quarter(!upper || !left ? -x : x, !upper || !right ? -y : y, -inset, innerRadius);
        }

        if (upper && lower) return Math.Max(Quarter(x, y, inset, radius), Quarter(-x, -y, inset, radius));
        if (right && left) return Math.Max(Quarter(-x, y, inset, radius), Quarter(x, -y, inset, radius));
        if (upper && right) return -y - inset;
        if (left && lower) return y - inset;
        return upper ? -x - inset : x - inset;
    }

    /// <summary>The quarter in which both coordinates are positive, with a rounded corner.</summary>
    private static float Quarter(float x, float y, float inset, float radius)
    {
        var across = inset + radius - x;
        var down = inset + radius - y;
        var beyond = new Vector2(Math.Max(across, 0f), Math.Max(down, 0f));
        return radius - beyond.Length() - Math.Min(Math.Max(across, down), 0f);
    }
}
