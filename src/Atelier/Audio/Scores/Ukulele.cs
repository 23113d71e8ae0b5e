using System.Collections.Concurrent;

namespace Atelier.Audio;

/// <summary>Where fingers go on the four strings, so that chords sound as they do on the real thing.</summary>
internal static class Ukulele
{
    private const int Frets = 6;

    private static readonly int[] Open = [67, 60, 64, 69];
    private static readonly ConcurrentDictionary<string, int[]> Shapes = [];

    /// <summary>The key of each string, for the lowest shape that has most of the chord's tones.</summary>
    public static int[] FindShape(Chord chord) => Shapes.GetOrAdd(chord.Name, static (_, chord) => Search(chord), chord);

    private static int[] Search(Chord chord)
    {
        var best = Open;
        var lowestCost = int.MaxValue;
        for (var shape = 0; shape < Frets * Frets * Frets * Frets; shape++)
        {
            int[] frets = [shape % Frets, shape / Frets % Frets, shape / (Frets * Frets) % Frets, shape / (Frets * Frets * Frets)];
            int[] keys = [.. frets.Zip(Open, static (fret, open) => fret + open)];
            if (!keys.All(chord.Has)) continue;
            var missing = chord.Tones.Take(Open.Length).Count(tone => !keys.Any(key => key % 12 == tone));
            var cost = 40 * missing + frets.Sum();
            if (cost < lowestCost) (best, lowestCost) = (keys, cost);
        }

        return best;
    }
}
