namespace Brambleholt.Store;

/// <summary>Follows an offer's product, and the one that shows its old price, while a window shows them.</summary>
/// <param name="find">What is sold at this moment.</param>
public sealed class IAPWatcher(IAPStore store, Func<StoreProduct?> find, Func<StoreProduct?>? findOldPrice = null)
{
    private bool _enabled;

    public event Action<StoreProduct?, StoreProduct?>? IAPsChangedEvent;

    public StoreProduct? IAP => store.IsLoaded ? find() : null;

    public StoreProduct? OldPriceIAP => store.IsLoaded ? findOldPrice?.Invoke() : null;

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
