/*
 * Removes duplicates and forms the difference, intersection and union of lists, keeping their
 * order. The copying methods copy the first list and hand it to their NonAlloc twin, which changes
 * and returns it. Pairs are compared through AreEqual without hashing, so a custom equality needs
 * no hash code, but the cost grows with the product of the lengths.
 */
namespace Brambleholt.Support;

/// <summary>Lists compared with lists. Without an equality function the elements decide; the first occurrence stays.</summary>
public static class ListSets
{
    public static List<T> Distinct<T>(this IReadOnlyList<T> list, Func<T, T, bool>? equals = null) => list.Copy().DistinctNonAlloc(equals);

    public static List<T> Except<T>(this IReadOnlyList<T> first, IReadOnlyList<T> second, Func<T, T, bool>? equals = null) =>
        first.Copy().ExceptNonAlloc(second, equals);

    public static List<T> Intersect<T>(this IReadOnlyList<T> first, IReadOnlyList<T> second, Func<T, T, bool>? equals = null) =>
        first.Copy().IntersectNonAlloc(second, equals);

    public static List<T> Union<T>(this IReadOnlyList<T> first, IReadOnlyList<T> second, Func<T, T, bool>? equals = null) =>
        first.Copy().UnionNonAlloc(second, equals);

    public static List<T> DistinctNonAlloc<T>(this List<T> list, Func<T, T, bool>? equals = null)
    {
        // The inner loop runs backwards, so a removal shifts only elements it has already
        // compared. From 1, 2, 1, 3, 1 it takes out index 4, then index 2, which leaves 1, 2, 3.
        for (var i = 0; i < list.Count; i++)
            for (var later = list.Count - 1; later > i; later--)
                if (AreEqual(list[i], list[later], equals)) list.RemoveAt(later);
        return list;
    }

    /// <summary>
    /// Repeats that match nothing stay: 1, 1, 2 without 2 leaves 1, 1.
    /// </summary>
    public static List<T> ExceptNonAlloc<T>(this List<T> first, IReadOnlyList<T> second, Func<T, T, bool>? equals = null)
    {
        first.RemoveAll(element => Matches(element, second, second.Count, equals));
        return first;
    }

    /// <summary>
    /// An empty second list matches nothing and so empties the first.
    /// </summary>
    public static List<T> IntersectNonAlloc<T>(this List<T> first, IReadOnlyList<T> second, Func<T, T, bool>? equals = null)
    {
        first.RemoveAll(element => !Matches(element, second, second.Count, equals));
        return first;
    }

    /// <summary>What the second list repeats in itself all arrives.</summary>
    public static List<T> UnionNonAlloc<T>(this List<T> first, IReadOnlyList<T> second, Func<T, T, bool>? equals = null)
    {
        // Fixed before anything is added, so new elements are not compared with each other: 1
        // joined with 2, 2 gives 1, 2, 2.
        var count = first.Count;
        for (var i = 0; i < second.Count; i++)
        {
            var element = second[i];
            var isKnown = false;
            for (var own = 0; own < count && !isKnown; own++) isKnown = AreEqual(first[own], element, equals);
            if (!isKnown) first.Add(element);
        }

        return first;
    }

    private static bool Matches<T>(T element, IReadOnlyList<T> others, int count, Func<T, T, bool>? equals)
    {
        for (var i = 0; i < count; i++)
            if (AreEqual(element, others[i], equals)) return true;
        return false;
    }

    /// <summary>
    /// The default equality steps in only when the function is null; a false from the function is a
    /// result and stands.
    /// </summary>
    private static bool AreEqual<T>(T a, T b, Func<T, T, bool>? equals) => equals?.Invoke(a, b) ?? EqualityComparer<T>.Default.Equals(a, b);
}
