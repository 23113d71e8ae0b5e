/*
 * Picks, removes and shuffles list elements, evenly or by weight. The weighted methods share
 * PickWeightedIndex, which turns one draw between 0 and the sum of the weights into an index. The
 * Pop methods shorten the list they are given, and WeightedShuffle uses up a copy that way.
 */
namespace Brambleholt.Support;

/// <summary>Chance over lists. Without a provider the shared one draws.</summary>
public static class RandomPicks
{
    public static T? PickRandom<T>(this IReadOnlyList<T> list, IRandomProvider? randomProvider = null) =>
        list.Count == 0 ? default : list[(randomProvider ?? EngineRandomProvider.Instance).Range(0, list.Count)];

    public static T? PickWeightedRandom<T>(this IReadOnlyList<T> list, Func<T, float> weightSelector, IRandomProvider? randomProvider = null) =>
        list.Count == 0 ? default : list[PickWeightedIndex(list, weightSelector, randomProvider)];

    public static List<T> Shuffle<T>(this IReadOnlyList<T> list, IRandomProvider? randomProvider = null) =>
        list.Copy().ShuffleNonAlloc(randomProvider);

    public static List<T> ShuffleNonAlloc<T>(this List<T> list, IRandomProvider? randomProvider = null)
    {
        randomProvider ??= EngineRandomProvider.Instance;
        // Places from left onwards are final. Each round swaps one of the open elements into the
        // last open place; for three elements it draws from 0 to 2, then from 0 to 1.
        for (var left = list.Count; left > 1; left--)
        {
            // The draw may hit left - 1 itself, so an element can stay where it is; without that
            // some orders could never come up.
            var other = randomProvider.Range(0, left);
            (list[other], list[left - 1]) = (list[left - 1], list[other]);
        }

        return list;
    }

    /// <summary>Everything once, the heavier the sooner.</summary>
    public static List<T> WeightedShuffle<T>(this IReadOnlyList<T> list, Func<T, float> weightSelector, IRandomProvider? randomProvider = null)
    {
        // The copy spares the source. Each round sums the weights of what is left, so the chances
        // shift as elements go.
        var left = list.Copy();
        var shuffled = new List<T>(list.Count);
        while (left.Count > 0) shuffled.Add(left.PopWeightedRandom(weightSelector, randomProvider)!);
        return shuffled;
    }

    /// <summary>
    /// An empty list still asks for a draw; whatever index comes back lies outside the list, so Pop
    /// answers the default.
    /// </summary>
    public static T? PopRandom<T>(this List<T> list, IRandomProvider? randomProvider = null) =>
        list.Pop((randomProvider ?? EngineRandomProvider.Instance).Range(0, list.Count));

    public static T? PopWeightedRandom<T>(this List<T> list, Func<T, float> weightSelector, IRandomProvider? randomProvider = null) =>
        list.Count == 0 ? default : list.Pop(PickWeightedIndex(list, weightSelector, randomProvider));

    /// <summary>The last element is taken when the draw hits the very end, and when nothing has any weight.</summary>
    private static int PickWeightedIndex<T>(IReadOnlyList<T> list, Func<T, float> weightSelector, IRandomProvider? randomProvider)
    {
        var total = 0f;
        // The selector runs here and again in the search below, so it must give the same weight
        // both times, and none below 0.
        for (var i = 0; i < list.Count; i++) total += weightSelector(list[i]);
        var drawn = (randomProvider ?? EngineRandomProvider.Instance).Range(0f, total);
        var sum = 0f;
        for (var i = 0; i < list.Count; i++)
        {
            // Weights 1 and 3 make a total of 4: a draw of 0.5 is below 1 and gives index 0, while
            // 2.5 is below 4 and gives index 1. A weight of 0 doesn't raise the sum, so such an
            // element is passed over unless it is the last.
            sum += weightSelector(list[i]);
            if (drawn < sum) return i;
        }

        return list.Count - 1;
    }
}
