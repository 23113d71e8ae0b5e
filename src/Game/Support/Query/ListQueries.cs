/*
 * Answers questions about indexable lists and builds new lists from them, without lazy evaluation.
 * Many of the questions and single lookups come down to FindIndex or IndexOf, where -1 means no
 * match. Methods that cut or reverse copy the list first and change the copy through ListChanges.
 * The searches for a greatest or least element share Best, which needs one pass. Forward index
 * loops read the count once at the start, so a callback must not shorten the list it is called
 * for.
 */
namespace Brambleholt.Support;

/// <summary>
/// Questions to lists and arrays. They are answered at once, results are new lists, and what isn't found is the type's
/// default value: nobody has to ask first whether a list is empty.
/// </summary>
public static class ListQueries
{
    /// <summary>
    /// Stops at the first failure. An empty list gives true, because no element fails.
    /// </summary>
    public static bool All<T>(this IReadOnlyList<T> list, Func<T, bool> predicate)
    {
        for (int i = 0, count = list.Count; i < count; i++)
            if (!predicate(list[i])) return false;
        return true;
    }

    public static bool Any<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) => list.FindIndex(predicate) >= 0;

    public static bool Exists<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) => list.FindIndex(predicate) >= 0;

    /// <summary>
    /// Also true for an empty list, where FindIndex gives -1.
    /// </summary>
    public static bool None<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) => list.FindIndex(predicate) < 0;

    public static bool Contains<T>(this IReadOnlyList<T> list, T value) => list.IndexOf(value) >= 0;

    public static int Count<T>(this IReadOnlyList<T> list, Func<T, bool> predicate)
    {
        var matches = 0;
        for (int i = 0, count = list.Count; i < count; i++)
            if (predicate(list[i])) matches++;
        return matches;
    }

    /// <summary>
    /// A default result can be a real match: in a list of ints, 0 may have been found or may stand
    /// for nothing. FindIndex tells the two apart.
    /// </summary>
    public static T? Find<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) =>
        list.FindIndex(predicate) is >= 0 and var index ? list[index] : default;

    public static int FindIndex<T>(this IReadOnlyList<T> list, Func<T, bool> predicate)
    {
        for (int i = 0, count = list.Count; i < count; i++)
            if (predicate(list[i])) return i;
        return -1;
    }

    /// <summary>
    /// Compares with the default equality of T, which copes with null, so a null element can be
    /// looked for too.
    /// </summary>
    public static int IndexOf<T>(this IReadOnlyList<T> list, T element)
    {
        for (int i = 0, count = list.Count; i < count; i++)
            if (EqualityComparer<T>.Default.Equals(list[i], element)) return i;
        return -1;
    }

    /// <summary>To sort things by a list: what isn't named there comes last.</summary>
    public static int GetPlaceOf<T>(this IReadOnlyList<T> list, T element) => list.IndexOf(element) is >= 0 and var index ? index : list.Count;

    public static T? First<T>(this IReadOnlyList<T> list) => list.Count > 0 ? list[0] : default;

    public static T? First<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) => list.Find(predicate);

    public static T? Last<T>(this IReadOnlyList<T> list) => list.Count > 0 ? list[^1] : default;

    public static T? Last<T>(this IReadOnlyList<T> list, Func<T, bool> predicate)
    {
        // Runs backwards, so the first hit is the last match and the elements before it are not
        // tested.
        for (var i = list.Count - 1; i >= 0; i--)
            if (predicate(list[i])) return list[i];
        return default;
    }

    /// <summary>
    /// With three elements, index 7 gives the last and -1 the first. An empty list is caught
    /// beforehand, as Math.Clamp throws when its upper bound, here -1, lies below 0.
    /// </summary>
    public static T? GetElementClamped<T>(this IReadOnlyList<T> list, int index) =>
        list.Count == 0 ? default : list[Math.Clamp(index, 0, list.Count - 1)];

    /// <summary>
    /// Returns the list it was given, not a copy. Elements that the action appends are not visited.
    /// </summary>
    public static IReadOnlyList<T> ForEach<T>(this IReadOnlyList<T> list, Action<T> action)
    {
        for (int i = 0, count = list.Count; i < count; i++) action(list[i]);
        return list;
    }

    public static List<T> FindAll<T>(this IReadOnlyList<T> list, Func<T, bool> predicate)
    {
        var found = new List<T>();
        for (int i = 0, count = list.Count; i < count; i++)
            if (predicate(list[i])) found.Add(list[i]);
        return found;
    }

    /// <summary>
    /// Null means no filter, yet the result is still a new list, so a caller can add or remove
    /// without touching the source.
    /// </summary>
    public static List<T> Where<T>(this IReadOnlyList<T> list, Func<T, bool>? predicate) =>
        predicate is null ? list.Copy() : list.FindAll(predicate);

    /// <summary>
    /// The pattern drops only null; in a list of a value type such as int each element stays, 0
    /// included.
    /// </summary>
    public static List<T> FindNotNull<T>(this IReadOnlyList<T?> list)
    {
        var found = new List<T>();
        for (int i = 0, count = list.Count; i < count; i++)
            if (list[i] is { } element) found.Add(element);
        return found;
    }

    public static List<TResult> Select<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> selector)
    {
        var results = new List<TResult>(list.Count);
        for (int i = 0, count = list.Count; i < count; i++) results.Add(selector(list[i]));
        return results;
    }

    public static List<TResult> Select<T, TResult>(this IReadOnlyList<T> list, Func<T, int, TResult> selector)
    {
        var results = new List<TResult>(list.Count);
        for (int i = 0, count = list.Count; i < count; i++) results.Add(selector(list[i], i));
        return results;
    }

    public static List<TResult> ConvertAll<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> converter) => list.Select(converter);

    /// <summary>
    /// Selects for the whole list first and filters afterwards, so positions in the result need not
    /// match those in the source.
    /// </summary>
    public static List<TResult> SelectIfNotNull<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult?> selector) =>
        list.Select(selector).FindNotNull();

    public static List<TResult> SelectMany<T, TResult>(this IReadOnlyList<T> list, Func<T, IReadOnlyList<TResult>> selector)
    {
        var results = new List<TResult>();
        // Select runs the selector for the whole list before the first part is appended. An empty
        // part adds nothing; a null one makes AddRange throw.
        foreach (var part in list.Select(selector)) results.AddRange(part);
        return results;
    }

    public static Dictionary<TKey, List<T>> GroupBy<T, TKey>(this IReadOnlyList<T> list, Func<T, TKey> getKey) where TKey : notnull
    {
        var groups = new Dictionary<TKey, List<T>>();
        // Add is the extension from DictionaryQueries: it makes a group at its first element and
        // appends from then on, so each group keeps list order. Grouping 1, 2, 3 by the remainder
        // of 2 gives [1, 3] under 1 and [2] under 0.
        for (int i = 0, count = list.Count; i < count; i++) groups.Add(getKey(list[i]), list[i]);
        return groups;
    }

    /// <summary>
    /// Only the list is new; objects in it are shared with the source.
    /// </summary>
    public static List<T> Copy<T>(this IReadOnlyList<T> list) => [.. list];

    public static List<T> Concat<T>(this IReadOnlyList<T> first, IReadOnlyList<T> second) => [.. first, .. second];

    public static List<T> Reverse<T>(this IReadOnlyList<T> list) => list.Copy().ReverseNonAlloc();

    /// <summary>
    /// SkipNonAlloc clamps the number: a negative one skips nothing, and one beyond the count
    /// leaves an empty list.
    /// </summary>
    public static List<T> Skip<T>(this IReadOnlyList<T> list, int skip) => list.Copy().SkipNonAlloc(skip);

    /// <summary>A negative number leaves out so many at the end.</summary>
    public static List<T> Take<T>(this IReadOnlyList<T> list, int take) => list.Copy().TakeNonAlloc(take);

    /// <summary>
    /// An empty list gives the default of TResult, such as 0 for int, rather than an exception.
    /// </summary>
    public static TResult? Max<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> selector) => list.Best(selector, 1).Value;

    public static TResult? Min<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> selector) => list.Best(selector, -1).Value;

    /// <summary>The first of the greatest.</summary>
    public static T? MaxElement<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> selector) => list.Best(selector, 1).Element;

    public static T? MinElement<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> selector) => list.Best(selector, -1).Element;

    /// <summary>
    /// The direction is 1 for the greatest and -1 for the least, and the comparison is multiplied
    /// by it. For the least of 5 and 2, comparing 2 with 5 gives -1, times -1 is 1, so 2 replaces
    /// 5.
    /// </summary>
    private static (T? Element, TResult? Value) Best<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> selector, int direction)
    {
        if (list.Count == 0) return default;
        // Starts from the first element and not from a default value, which would wrongly beat a
        // list of negative numbers.
        var best = (Element: list[0], Value: selector(list[0]));
        for (int i = 1, count = list.Count; i < count; i++)
        {
            var value = selector(list[i]);
            // Only a strictly better value replaces the best, so a tie keeps the earlier element:
            // values 3, 7, 7 give the element at index 1.
            if (Comparer<TResult>.Default.Compare(value, best.Value) * direction > 0) best = (list[i], value);
        }

        return best;
    }
}
