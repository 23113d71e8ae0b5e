using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What rides have in common: who sits in them, lamps, and the rails they run on.</summary>
internal static class RideParts
{
    private static readonly (int Shirt, int Skin, int Hat)[] Guests =
        [(Sky, 0xF0C8A0, Coral), (Mustard, 0x9A6A48, White), (Pink, 0xF6D2B0, Teal), (Teal, 0xC48A5E, Mustard), (Purple, 0xF0C8A0, Leaf), (Leaf, 0x7A5238, Pink)];

    /// <summary>
    /// A guest who sits, seen from the waist up. He looks to +Z. Where seats take each other's places all must look alike, or
    /// somebody else would sit there all of a sudden.
    /// </summary>
    public static void Rider(this Model model, int guest) => model.Passenger(seat =>
    {
        var (shirt, skin, hat) = Guests[guest % Guests.Length];
        seat.Ellipsoid(0f, 0.07f, 0f, 0.075f, 0.10f, 0.065f, shirt);
        seat.Ball(0f, 0.21f, 0f, 0.072f, skin);
        seat.Ellipsoid(0f, 0.25f, -0.01f, 0.078f, 0.045f, 0.078f, hat);
        foreach (var side in (int[])[-1, 1]) seat.Rod(side * 0.07f, 0.11f, 0.01f, side * 0.10f, 0.20f, 0.07f, 0.020f, 0.018f, skin);
    });

    /// <summary>Small lamps on a ring, every second one lit in another colour.</summary>
    public static void Lamps(this Model model, int count, float radius, float height) =>
        model.Around(count, radius, (lamp, i) => lamp.Ball(0f, height, 0f, 0.045f, i % 2 == 0 ? Mustard : White).Glowing(0.35f));

    /// <summary>Shallow water with a rim around it.</summary>
    public static void Basin(this Model model, float radius, int rim)
    {
        model.At(0f, 0.04f, 0f, water => water.Pool(radius, 0.09f, 5f));
        model.Ring(0f, 0.10f, 0f, radius, 0.075f, rim);
    }

    public static void TicketBooth(this Model model, int roof)
    {
        model.Box(0f, 0f, 0f, 0.46f, 0.62f, 0.42f, Cream, 0.03f).With(new Planks(0.1f, Axis3.X));
        model.At(0f, 0.26f, 0.22f, static hatch => hatch.Hatch(0.34f, Coral));
        model.Cone(0f, 0.62f, 0f, 0.38f, 0.02f, 0.30f, roof, 0.02f).With(new Segments(White, 8));
        model.Ball(0f, 0.94f, 0f, 0.04f, Mustard).Shiny();
    }
}

/// <summary>Rails in a loop through some points. Whoever runs on them is found by how far he is.</summary>
internal sealed class RideTrack
{
    private const int Samples = 60;

    private readonly Vector3[] _corners;
    private readonly (Vector3 Place, float Way)[] _track;

    public RideTrack(params Vector3[] corners)
    {
        _corners = corners;
        _track = new (Vector3, float)[corners.Length * Samples + 1];
        var (way, last) = (0f, Spline(0f));
        for (var i = 0; i < _track.Length; i++)
        {
            var place = Spline(i / (float)Samples);
            way += (place - last).Length();
            _track[i] = (last = place, way);
        }
    }

    public float Length => _track[^1].Way;

    public Vector3 At(float way)
    {
        way = (way % Length + Length) % Length;
        var next = 1;
        while (_track[next].Way < way) next++;
        var (from, to) = (_track[next - 1], _track[next]);
        return Vector3.Lerp(from.Place, to.Place, (way - from.Way) / Math.Max(1e-5f, to.Way - from.Way));
    }

    /// <summary>A smooth way through the corners.</summary>
    private Vector3 Spline(float t)
    {
        var i = (int)MathF.Floor(t);
        var f = t - i;
        var (a, b, c, d) = (Corner(i - 1), Corner(i), Corner(i + 1), Corner(i + 2));
        return 0.5f * (2f * b + (c - a) * f + (2f * a - 5f * b + 4f * c - d) * f * f + (3f * b - a - 3f * c + d) * f * f * f);
    }

    private Vector3 Corner(int i) => _corners[(i + _corners.Length) % _corners.Length];

    /// <summary>Puts something on the rails that looks ahead.</summary>
    public void Put(Model model, float way, float length, Action<Model> build)
    {
        var (back, front) = (At(way - length / 2f), At(way + length / 2f));
        var ahead = Vector3.Normalize(front - back);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(ahead.X, ahead.Z)) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Asin(ahead.Y));
        model.At((back + front) / 2f, turn, build);
    }

    /// <param name="width">Between the rails.</param>
    /// <param name="stands">Every so many sleepers one stands on a post.</param>
    public void Lay(Model model, float width, int rails, int posts, int sleepers, int stands)
    {
        for (var i = 0; i < sleepers; i++)
        {
            var (from, to) = (At(i * Length / sleepers), At((i + 1) * Length / sleepers));
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, to - from)) * width / 2f;
            foreach (var (a, b) in ((Vector3, Vector3)[])[(from - side, to - side), (from + side, to + side)])
                model.Rod(a.X, a.Y, a.Z, b.X, b.Y, b.Z, 0.022f, 0.022f, rails).Shiny(0.3f);
            var (left, right) = (from - side * 1.25f, from + side * 1.25f);
            model.Rod(left.X, left.Y - 0.03f, left.Z, right.X, right.Y - 0.03f, right.Z, 0.018f, 0.018f, DarkWood);
            if (stands > 0 && i % stands == 0 && from.Y > 0.25f) model.Rod(from.X, 0.03f, from.Z, from.X, from.Y - 0.05f, from.Z, 0.036f, 0.030f, posts);
        }
    }
}
