namespace Brambleholt.Store;

/// <summary>Follows an offer's product, and the one that shows its old price, while a window shows them.</summary>
public sealed class IAPWatcher(IAPStore store, Func<StoreProduct, bool> predicate, Func<StoreProduct, bool>? oldPricePredicate = null)
{
    private bool _enabled;

    public event Action<StoreProduct?, StoreProduct?>? IAPsChangedEvent;

    public StoreProduct? IAP => store.IsLoaded ? store.FindProduct(predicate) : null;

    public StoreProduct? OldPriceIAP => store.IsLoaded && oldPricePredicate is not null ? store.FindProduct(oldPricePredicate) : null;

    public void Enable()
    {
        if (_enabled) return;
        _enabled = true;
        store.InitializedEvent += Tell;
        if (store.IsLoaded) Tell();
    }

    public void Disable()
    {
        if (!_enabled) return;
        _enabled = false;
        store.InitializedEvent -= Tell;
    }

    private void Tell() => IAPsChangedEvent?.Invoke(IAP, OldPriceIAP);
}
