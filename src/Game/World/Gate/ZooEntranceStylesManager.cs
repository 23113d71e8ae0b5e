namespace Brambleholt.World;

/// <summary>The looks that the gate can have. What was bought is there for good, on every island; each island wears its own.</summary>
public sealed class ZooEntranceStylesManager : IStorable, IReleasable
{
    private const string StylesKey = "ZooEntranceStyles";

    private readonly StorageDictionary _storage;
    private readonly IslandsManager _islandsManager;

    public ZooEntranceStylesManager(
        StorageDictionary storage, IReadOnlyList<ZooEntranceStyleProperties> properties, GameState gameState, IAPStore store, IslandsManager islandsManager)
    {
        (_storage, _islandsManager) = (storage, islandsManager);
        var saved = storage.GetStorageDict(StylesKey);
        Styles = [.. properties.Select(style => new ZooEntranceStyle(saved.GetStorageDict(style.Style.ToString()), style, gameState, store))];
    }

    public IReadOnlyList<ZooEntranceStyle> Styles { get; }

    private EntranceLook? Look => _islandsManager.CurrentIsland?.EntranceLook;

    public bool IsChosen(ZooEntranceStyle style) => Look?.Chosen == style.Style;

    /// <summary>Only what the player has can be worn for longer than a look.</summary>
    public void Choose(ZooEntranceStyle style)
    {
        if (style.IsPurchased) Look?.Choose(style.Style);
    }

    /// <summary>Shows it until <see cref="EndTryingOut"/>.</summary>
    public void TryOut(ZooEntranceStyle style) => Look?.TryOut(style.Style);

    public void EndTryingOut() => Look?.TryOut(null);

    public void Release()
    {
        foreach (var style in Styles) style.Release();
    }

    public StorageDictionary Serialize()
    {
        var styles = new StorageDictionary();
        foreach (var style in Styles) styles.Set(style.Style.ToString(), style);
        _storage.Set(StylesKey, styles);
        return _storage;
    }
}
