/*
 * Sorts lists by key, by comparer or by several keys, either into a new list or in place. The
 * copying methods go through LINQ's stable ordering, while the NonAlloc ones call List.Sort and
 * return the list they were given. In-place sorting by key goes through Compare, which evaluates
 * the keys anew for each comparison and uses the default comparer of the key type.
 */
namespace Brambleholt.Support;

/// <summary>Lists in order. New lists keep equal elements as they stood; a list that is ordered in place may not.</summary>
public static class ListOrders
{
    /// <summary>
    /// Enumerable is named outright, because list.OrderBy would bind to this same method and call
    /// itself without end.
    /// </summary>
    public static List<T> OrderBy<T, TKey>(this IReadOnlyList<T> list, Func<T, TKey> keySelector) => [.. Enumerable.OrderBy(list, keySelector)];

    public static List<T> OrderByDescending<T, TKey>(this IReadOnlyList<T> list, Func<T, TKey> keySelector) =>
        [.. Enumerable.OrderByDescending(list, keySelector)];

    public static List<T> OrderBy<T>(this IReadOnlyList<T> list, IComparer<T>? comparer) => [.. Enumerable.Order(list, comparer)];

    public static List<T> OrderBy<T, TFirst, TSecond>(
        this IReadOnlyList<T> list, Func<T, TFirst> first, bool firstAscending, Func<T, TSecond> second, bool secondAscending)
    {
        // Both branches give an ordered sequence, so the second key only settles ties of the
        // first; ties in both stay in list order.
        var ordered = firstAscending ? Enumerable.OrderBy(list, first) : Enumerable.OrderByDescending(list, first);
        return [.. secondAscending ? ordered.ThenBy(second) : ordered.ThenByDescending(second)];
    }

    public static List<T> OrderAscending<T>(this IReadOnlyList<T> list) => list.OrderBy(static element => element);

    public static List<T> OrderDescending<T>(this IReadOnlyList<T> list) => list.OrderByDescending(static element => element);

    public static List<T> OrderByNonAlloc<T>(this List<T> list, IComparer<T>? comparer)
    {
        list.Sort(comparer);
        return list;
    }

    public static List<T> OrderByNonAlloc<T, TKey>(this List<T> list, Func<T, TKey> keySelector)
    {
        // The selector runs twice per comparison, so it should be cheap and must give the same key
        // throughout the sort.
        list.Sort((a, b) => Compare(keySelector, a, b));
        return list;
    }

    public static List<T> OrderByDescendingNonAlloc<T, TKey>(this List<T> list, Func<T, TKey> keySelector)
    {
        // Swapping the arguments turns the order round, so no comparison result has to be negated.
        list.Sort((a, b) => Compare(keySelector, b, a));
        return list;
    }

    /// <summary>
    /// The third key is 0 for each element and so never decides, which lets the method for three
    /// keys do the work.
    /// </summary>
    public static List<T> OrderByNonAlloc<T, TFirst, TSecond>(
        this List<T> list, Func<T, TFirst> first, bool firstAscending, Func<T, TSecond> second, bool secondAscending) =>
        list.OrderByNonAlloc(first, firstAscending, second, secondAscending, static _ => 0, true);

    /// <summary>The first key that differs decides.</summary>
    public static List<T> OrderByNonAlloc<T, TFirst, TSecond, TThird>(
        this List<T> list,
        Func<T, TFirst> first,
        bool firstAscending,
        Func<T, TSecond> second,
        bool secondAscending,
        Func<T, TThird> third,
        bool thirdAscending)
    {
        // Later keys are evaluated only on a tie. With the first key ascending and the second
        // descending, (1, 5) comes before (1, 3), and both come before (2, 9).
        list.Sort((a, b) =>
        {
            var order = firstAscending ? Compare(first, a, b) : Compare(first, b, a);
            if (order == 0) order = secondAscending ? Compare(second, a, b) : Compare(second, b, a);
            if (order == 0) order = thirdAscending ? Compare(third, a, b) : Compare(third, b, a);
            return order;
        });
        return list;
    }

    /// <summary>
    /// With fewer than two elements the given list itself is returned, not a copy; otherwise the
    /// result is a new list and the source stays as it was.
    /// </summary>
    public static IReadOnlyList<T> StableSort<T>(this IReadOnlyList<T> list, Comparison<T> comparison) =>
        list.Count < 2 ? list : [.. Enumerable.Order(list, Comparer<T>.Create(comparison))];

    public static IReadOnlyList<T> StableSort<T>(this IReadOnlyList<T> list, IComparer<T> comparer) => list.StableSort(comparer.Compare);

    private static int Compare<T, TKey>(Func<T, TKey> key, T a, T b) => Comparer<TKey>.Default.Compare(key(a), key(b));
}
