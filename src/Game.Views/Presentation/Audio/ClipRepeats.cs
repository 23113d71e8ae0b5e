namespace Brambleholt.Presentation;

/// <summary>Nothing is heard twice in a row quite alike: gains that follow each other climb like a tune, and a hand is never that even.</summary>
public sealed class ClipRepeats
{
    /// <summary>After so many seconds a series has been forgotten.</summary>
    private const double LongestRest = 1.2;

    /// <summary>Between two fossils lie some blows.</summary>
    private const double LongestRestOfFinds = 4.0;

    /// <summary>In half steps. What climbs is made of notes that fit the same scale on each of them.</summary>
    private static readonly float[] Climb = [0f, 3f, 5f, 7f, 10f];

    /// <summary>C D E G A, and from there on.</summary>
    private static readonly float[] Scale = [0f, 2f, 4f, 7f, 9f, 12f, 14f, 16f];

    /// <summary>For what is a chord by itself.</summary>
    private static readonly float[] Chords = [0f, 5f, 7f, 12f];

    private static readonly float[] Hand = [0f, -0.5f, 0.4f, -0.25f, 0.6f];

    private readonly Dictionary<Clip, (double Time, int Count)> _series = [];

    public float FindPitch(Clip clip, double now)
    {
        if (GetSteps(clip) is not { } steps) return 1f;
        var count = _series.TryGetValue(clip, out var last) && now - last.Time < (clip == Clip.MiningMadnessFind ? LongestRestOfFinds : LongestRest) ? last.Count + 1 : 0;
        _series[clip] = (now, count);
        return MathF.Pow(2f, steps[GetPlace(count, steps.Length - 1)] / 12f);
    }

    /// <summary>Up to the top, and from there to and fro in the upper half.</summary>
    private static int GetPlace(int count, int top)
    {
        if (count <= top) return count;
        var turn = top / 2;
        return top - turn + Math.Abs((count - top) % (2 * turn) - turn);
    }

    private static float[]? GetSteps(Clip clip) => clip switch
    {
        Clip.CollectCoinsCash or Clip.CollectCurrency or Clip.CollectXP or Clip.ShowReward => Climb,
        Clip.CollectAppeal => Chords,
        Clip.MiningMadnessFind => Scale,
        Clip.MiningMadnessPickaxe or Clip.MiningMadnessTileBreak or Clip.PlaceRoad or Clip.Demolish or Clip.MoveBuilding or Clip.SceneryDestroy or Clip.Woosh => Hand,
        _ => null,
    };
}
