namespace Brambleholt.Support;

/// <summary>Items with weights, and a pick that minds them.</summary>
public sealed class WeightedList<T>
{
    /// <summary>Made with the list, not at the first pick: that may come in the middle of play.</summary>
    private readonly Func<(T Item, float Weight), float> _weightOf = static pair => pair.Weight;

    private List<(T Item, float Weight)> _weightedList = [];

    public int Count => _weightedList.Count;

    /// <summary>By position.</summary>
    public T this[int position] => _weightedList[position].Item;

    public void Add(T item, float weight) => _weightedList.Add((item, weight));

    public bool Contains(T item) => _weightedList.Exists(pair => EqualityComparer<T>.Default.Equals(pair.Item, item));

    public void RemoveAll(T item) => _weightedList.RemoveAll(pair => EqualityComparer<T>.Default.Equals(pair.Item, item));

    public void Clear() => _weightedList.Clear();

    public List<T> GetAllKeys() => _weightedList.Select(static pair => pair.Item);

    public List<TResult> Select<TResult>(Func<T, TResult> selector) => _weightedList.Select(pair => selector(pair.Item));

    public T? PickRandom(IRandomProvider? randomProvider = null) =>
        _weightedList.Count == 0 ? default : _weightedList.PickWeightedRandom(_weightOf, randomProvider).Item;

    public void Shuffle() => _weightedList = _weightedList.WeightedShuffle(_weightOf);
}
