using System.Runtime.Intrinsics;

namespace Atelier.Audio;

/// <summary>
/// The answer of a room: sound is scattered, then runs round eight paths of different lengths that feed each other, and
/// loses some of its brightness each time.
/// </summary>
internal static class Reverb
{
    /// <summary>Frames that are kept: more than the longest path has.</summary>
    private const int Ring = 4096;

    private static readonly int[] Paths = [1453, 1693, 1949, 2213, 2477, 2777, 3079, 3359];
    private static readonly int[] Scatterers = [241, 347, 577, 743];

    private static Vector256<float> LeftEar => Vector256.Create(1f, 0f, 1f, 0f, -1f, 0f, 1f, 0f);
    private static Vector256<float> RightEar => Vector256.Create(0f, 1f, 0f, -1f, 0f, 1f, 0f, 1f);

    private static Vector256<int> Neighbours => Vector256.Create(1, 0, 3, 2, 5, 4, 7, 6);
    private static Vector256<int> Pairs => Vector256.Create(2, 3, 0, 1, 6, 7, 4, 5);
    private static Vector256<int> Fours => Vector256.Create(4, 5, 6, 7, 0, 1, 2, 3);
    private static Vector256<float> NeighbourSigns => Vector256.Create(1f, -1f, 1f, -1f, 1f, -1f, 1f, -1f);
    private static Vector256<float> PairSigns => Vector256.Create(1f, 1f, -1f, -1f, 1f, 1f, -1f, -1f);
    private static Vector256<float> FourSigns => Vector256.Create(1f, 1f, 1f, 1f, -1f, -1f, -1f, -1f);

    /// <param name="seconds">How long the room rings.</param>
    public static void Add(Tape tape, float seconds, float brightness = 5200f, float level = 1f, float distance = 0.012f)
    {
        // What enters a path is written where it will be heard, so that all eight are read at once.
        var coming = new float[Ring * Paths.Length];
        var keeps = Vector256.Create([.. Paths.Select(path => MathF.Pow(10f, -3f * path / (seconds * Units.Rate)) / MathF.Sqrt(8f))]);
        var scattering = Scatterers.Select(length => new Scatterer(length)).ToArray();
        var follow = Vector256.Create(1f - MathF.Exp(-Units.Turn * brightness / Units.Rate));
        var rumble = new Filter(180f, 0.7f);
        var dull = Vector256<float>.Zero;
        var delay = Units.Frames(distance);
        var end = Math.Min(tape.Left.Length, tape.Length + Units.Frames(seconds));
        Span<float> sent = stackalloc float[Paths.Length];
        for (var i = 0; i < end; i++)
        {
            var sample = i >= delay ? rumble.Above(tape.Room[i - delay]) : 0f;
            foreach (var scatterer in scattering) sample = scatterer.Pass(sample);

            var now = Vector256.LoadUnsafe(ref coming[i % Ring * Paths.Length]);
            tape.Left[i] += Vector256.Dot(now, LeftEar) * level * 0.4f;
            tape.Right[i] += Vector256.Dot(now, RightEar) * level * 0.4f;

            dull += follow * (Exchange(now) * keeps - dull);
            (dull + Vector256.Create(sample)).CopyTo(sent);
            for (var path = 0; path < sent.Length; path++) coming[(i + Paths[path]) % Ring * Paths.Length + path] = sent[path];
        }

        tape.Length = end;
    }

    /// <summary>Every path gets a part of every other: sums and differences of neighbours, then of pairs, then of fours.</summary>
    private static Vector256<float> Exchange(Vector256<float> paths)
    {
        paths = Vector256.Shuffle(paths, Neighbours) + paths * NeighbourSigns;
        paths = Vector256.Shuffle(paths, Pairs) + paths * PairSigns;
        return Vector256.Shuffle(paths, Fours) + paths * FourSigns;
    }

    /// <summary>Spreads a sound in time without colouring it.</summary>
    private sealed class Scatterer(int length)
    {
        private const float Share = 0.62f;

        private readonly float[] _line = new float[length];
        private int _place;

        public float Pass(float sample)
        {
            var old = _line[_place];
            var kept = sample + Share * old;
            _line[_place] = kept;
            if (++_place == _line.Length) _place = 0;
            return old - Share * kept;
        }
    }
}
