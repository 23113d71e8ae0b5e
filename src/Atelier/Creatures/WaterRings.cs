using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>Rings of foam that spread on the water from whoever stands in it.</summary>
/// <param name="Middle">Of the body where the water cuts it, on the ground.</param>
/// <param name="Reach">Half its width and half its length.</param>
/// <param name="Ahead">To where it looks.</param>
/// <param name="Widest">Tiles from the body to the farthest ring; 0 if there are none.</param>
/// <param name="Age">From 0 to 1, and then they begin anew.</param>
internal readonly record struct WaterRings(Vector2 Middle, Vector2 Reach, Vector2 Ahead, float Widest, float Age)
{
    private const int Points = 16;
    private const int Count = 2;
    private const float Thickness = 0.011f;
    private const float Strongest = 0.8f;

    /// <summary>Places around all rings.</summary>
    public IEnumerable<Vector2> Edge
    {
        get
        {
            for (var i = 0; i < Points; i++)
            {
                var (across, along) = MathF.SinCos(i * MathF.Tau / Points);
                yield return Middle + new Vector2(Ahead.Y, -Ahead.X) * across * (Reach.X + Widest * 1.2f) + Ahead * along * (Reach.Y + Widest * 1.2f);
            }
        }
    }

    /// <param name="waterline">Of a body that looks along Y.</param>
    /// <param name="turn">Degrees that it has turned from there.</param>
    /// <param name="widest">See <see cref="Widest"/>.</param>
    public static WaterRings Around(Rect waterline, int turn, float widest, float age)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180f);
        var middle = (waterline.Minimum + waterline.Maximum) * 0.5f;
        return new WaterRings(
            new Vector2(middle.X * cosine + middle.Y * sine, middle.Y * cosine - middle.X * sine), waterline.Size * 0.5f, new Vector2(sine, cosine), widest, age);
    }

    /// <summary>How much foam there is at a place on the ground.</summary>
    public float At(Vector2 place)
    {
        if (Widest <= 0f) return 0f;
        var way = place - Middle;
        way = new Vector2(way.X * Ahead.Y - way.Y * Ahead.X, Vector2.Dot(way, Ahead)) / Reach;
        var distance = (way.Length() - 1f) * Math.Min(Reach.X, Reach.Y);
        if (distance < -Thickness || distance > Widest + Thickness) return 0f;
        var foam = 0f;
        for (var i = 0; i < Count; i++)
        {
            var age = Fraction(Age + i / (float)Count);
            var off = Math.Abs(distance - Widest * age) / Thickness;
            foam = Math.Max(foam, Math.Clamp(1.6f - off, 0f, 1f) * Strongest * MathF.Sin(age * MathF.PI));
        }

        return foam;
    }
}
