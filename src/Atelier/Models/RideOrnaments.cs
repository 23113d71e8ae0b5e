using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What a ride gets with its later stages. It stands along the two edges in front, where nothing of the ride can come before it.</summary>
internal static class RideOrnaments
{
    private static readonly int[] Colors = [Mustard, Coral, Sky, Pink];

    /// <summary>Lamps on a line between little posts.</summary>
    public static Action<Model> Lamps(int size) => model => AlongFront(model, size, (edge, length) =>
    {
        const float high = 0.46f;
        const int lamps = 4;
        var (spans, width) = (size - 1, length / (size - 1));
        for (var post = 0; post <= spans; post++)
        {
            var x = post * width - length * 0.5f;
            edge.Rod(x, 0.03f, 0f, x, high, 0f, 0.030f, 0.022f, White);
            edge.Ball(x, high + 0.03f, 0f, 0.050f, Mustard).Shiny();
            if (post == spans) continue;
            Hang(edge, x, width, high, 0.10f, lamps, (place, lamp) => edge.Ball(place.X, place.Y - 0.05f, 0f, 0.055f, Colors[(post + lamp) % Colors.Length]).Glowing(0.6f));
        }
    });

    /// <summary>Gilded masts with bunting between them, above the lamps.</summary>
    public static Action<Model> Flags(int size) => model => AlongFront(model, size, (edge, length) =>
    {
        const float high = 1.02f;
        foreach (var x in (float[])[-length * 0.5f, length * 0.5f])
        {
            edge.Rod(x, 0.03f, 0f, x, high, 0f, 0.040f, 0.030f, Mustard).Shiny();
            edge.Ball(x, high + 0.07f, 0f, 0.085f, Mustard).Shiny(0.8f);
        }

        Hang(edge, -length * 0.5f, length, high, 0.22f, size * 2 + 1, (place, flag) =>
            edge.Rod(place.X, place.Y - 0.02f, 0f, place.X, place.Y - 0.22f, 0f, 0.095f, 0.008f, Colors[flag % Colors.Length]));
    });

    /// <summary>A line that sags, with something at each of so many places.</summary>
    private static void Hang(Model edge, float from, float width, float high, float sag, int count, Action<Vector2, int> put)
    {
        for (var i = 0; i <= count; i++)
        {
            var (last, next) = (At(i), At(i + 1));
            edge.Rod(last.X, last.Y, 0f, next.X, next.Y, 0f, 0.010f, 0.010f, Dark);
            if (i > 0) put(last, i);
        }

        Vector2 At(int place)
        {
            var share = place / (count + 1f);
            return new Vector2(from + share * width, high - 4f * sag * share * (1f - share));
        }
    }

    private static void AlongFront(Model model, int size, Action<Model, float> build)
    {
        var half = size * 0.5f - 0.13f;
        model.At(0f, 0f, half, edge => build(edge, half * 2f));
        model.At(half, 0f, 0f, edge => build(edge, half * 2f), turn: 90f);
    }
}
