namespace Brambleholt.Support;

/// <summary>Changes to a list in place; each answers the list it was given, so that they can be chained.</summary>
public static class ListChanges
{
    public static List<T> Append<T>(this List<T> list, T element)
    {
        list.Add(element);
        return list;
    }

    public static bool AddIfNotNull<T>(this List<T> list, T? element)
    {
        if (element is null) return false;
        list.Add(element);
        return true;
    }

    public static List<T> ConcatNonAlloc<T>(this List<T> first, IEnumerable<T> second)
    {
        first.AddRange(second);
        return first;
    }

    public static List<T> WhereNonAlloc<T>(this List<T> list, Func<T, bool>? predicate)
    {
        if (predicate is not null) list.RemoveAll(element => !predicate(element));
        return list;
    }

    public static List<T> SkipNonAlloc<T>(this List<T> list, int skip)
    {
        list.RemoveRange(0, Math.Clamp(skip, 0, list.Count));
        return list;
    }

    /// <summary>Who leaves out more than there is at the end is mistaken, and told so.</summary>
    public static List<T> TakeNonAlloc<T>(this List<T> list, int take)
    {
        var kept = take >= 0 ? Math.Min(take, list.Count) : list.Count + take;
        list.RemoveRange(kept, list.Count - kept);
        return list;
    }

    public static List<T> ReverseNonAlloc<T>(this List<T> list)
    {
        list.Reverse(0, list.Count);
        return list;
    }

    /// <summary>Takes an element out and answers it; an index outside the list changes nothing.</summary>
    public static T? Pop<T>(this List<T> list, int index)
    {
        if ((uint)index >= list.Count) return default;
        var element = list[index];
        list.RemoveAt(index);
        return element;
    }

    public static T? PopFirst<T>(this List<T> list) => list.Pop(0);

    public static T? PopLast<T>(this List<T> list) => list.Pop(list.Count - 1);
}
