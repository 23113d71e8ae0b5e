/*
 * Leads one purchase at a time from the tap to the reward. InitiatePurchase checks, keeps the two
 * callbacks and asks the store, whose answer comes back through one of three events, perhaps
 * before the call returns. Each answer goes through EndPurchase first; a success is then handed
 * out by a product consumer or, if nothing needs handing out, saved at once. Collected and Failed
 * call the kept callback and clear both. A routine started by the constructor hands out what was
 * left unconsumed, and Release must be called to let go of the store's events.
 */
using System.Collections;

namespace Brambleholt.Store;

/// <summary>
/// The one way to buy something: says how it went, has it handed out, and only then tells the store that it is done. What was
/// paid for when nobody could hand it out comes at the next start.
/// </summary>
public sealed class PurchaseHandler : IReleasable
{
    private readonly IAPStore _store;
    private readonly PopupManager _popupManager;
    private readonly CriticalProcesses _criticalProcesses;
    private readonly GameStats _gameStats;
    private readonly GameState _gameState;
    private readonly GameEventSequenceManager _gameEventSequenceManager;
    private readonly ProductConsumers _productConsumers;
    private readonly Action _save;
    /// <summary>
    /// Null while no waiting window has been asked for.
    /// </summary>
    private PopupRequest? _waitRequest;
    /// <summary>
    /// This and the failure callback belong to the purchase begun last. Both are null for one that
    /// the routine hands out at the start, so Collected and Failed must cope with that.
    /// </summary>
    private Action<Purchase>? _collected;
    private Action? _failed;

    /// <param name="save">What was paid for is written down as soon as it has been handed out.</param>
    public PurchaseHandler(
        IAPStore store, PopupManager popupManager, CriticalProcesses criticalProcesses, GameStats gameStats, GameState gameState,
        GameEventSequenceManager gameEventSequenceManager, RoutineRunner routineRunner, ProductConsumers productConsumers, Action save)
    {
        (_store, _popupManager, _criticalProcesses, _gameStats, _gameState) = (store, popupManager, criticalProcesses, gameStats, gameState);
        (_gameEventSequenceManager, _productConsumers, _save) = (gameEventSequenceManager, productConsumers, save);
        store.PurchaseSuccessEvent += OnPurchaseSuccess;
        store.PurchaseFailedEvent += OnPurchaseFailed;
        store.PurchaseDeferredEvent += OnPurchaseDeferred;
        // Starts last, when the fields it reads are set.
        routineRunner.StartRoutine(HandOutPending());
    }

    /// <summary>From the tap until the store has answered.</summary>
    public bool IsPurchasing { get; private set; }

    /// <param name="collected">The player has what he bought.</param>
    /// <param name="failed">He doesn't, and has been told why. One of the two is called, unless the store needs days.</param>
    public void InitiatePurchase(StoreProduct product, Action<Purchase>? collected = null, Action? failed = null)
    {
        // There is room for one pair of callbacks, so a second purchase would overwrite those of
        // the first.
        if (IsPurchasing)
        {
            Log.Warning("Another purchase is still going on.");
            failed?.Invoke();
            return;
        }

        if (!_store.IsLoaded)
        {
            // Here the callback waits for the OK button, whereas the other refusals call it at
            // once.
            ShowFailure(GetLoadingReason(), failed);
            return;
        }

        // Nobody begins to pay what he hasn't got: he hears how to come by it.
        if (product.Points.IsValid && !_gameState.CanSpendCurrencies(new Currencies(product.Points), deed: null))
        {
            failed?.Invoke();
            return;
        }

        (_collected, _failed, IsPurchasing) = (collected, failed, true);
        _criticalProcesses.RegisterCriticalProcess(this);
        _store.InitiatePurchase(product);
        // Whoever answers at once needs no window that says so.
        if (IsPurchasing) ShowWait();
    }

    public void Release()
    {
        // A purchase may still be open at this point, so the critical process is given up along
        // with the events.
        _store.PurchaseSuccessEvent -= OnPurchaseSuccess;
        _store.PurchaseFailedEvent -= OnPurchaseFailed;
        _store.PurchaseDeferredEvent -= OnPurchaseDeferred;
        _criticalProcesses.UnregisterCriticalProcess(this);
    }

    /// <summary>
    /// Errors without a text of their own, such as Unknown or DuplicateTransaction, leave the
    /// reason in the message empty.
    /// </summary>
    private static ILocalizedString GetReason(IAPStorePurchaseFailedError error) => error switch
    {
        IAPStorePurchaseFailedError.PurchasingUnavailable => Localization.Key("purchase.failed_purchasing_unavailable"),
        IAPStorePurchaseFailedError.ExistingPurchasePending => Localization.Key("purchase.failed_pending_purchase"),
        IAPStorePurchaseFailedError.ProductUnavailable => Localization.Key("purchase.failed_product_unavailable"),
        IAPStorePurchaseFailedError.SignatureInvalid => Localization.Key("purchase.failed_signature_invalid"),
        IAPStorePurchaseFailedError.UserCancelled => Localization.Key("purchase.failed_user_cancelled"),
        IAPStorePurchaseFailedError.PaymentDeclined => Localization.Key("purchase.failed_payment_declined"),
        _ => Localization.LiteralEmpty,
    };

    /// <summary>
    /// A store that is still starting, or has no products yet, is put to the player as a missing
    /// connection.
    /// </summary>
    private ILocalizedString GetLoadingReason() => _store.LoadingError switch
    {
        IAPStoreError.StoreInitializing or IAPStoreError.ProductsNotLoaded => Localization.Key("purchase.failed_internet_connection"),
        IAPStoreError.PurchasingUnavailable => Localization.Key("purchase.failed_purchasing_unavailable"),
        _ => Localization.LiteralEmpty,
    };

    private void ShowWait()
    {
        // The player can't dismiss it, so every answer of the store has to pass through
        // EndPurchase, which takes it away.
        _waitRequest = new GenericPopupRequest("purchase_loading")
            .SetTexts(Localization.Key("please_wait"), Localization.Key("build_communicating_with_app_store"))
            .SetDismissable(false);
        _popupManager.RequestInActiveSequence(_waitRequest);
    }

    private void ShowFailure(ILocalizedString reason, Action? closed) => _popupManager.RequestInActiveSequence(new GenericPopupRequest("purchase_failed")
        .SetTexts(Localization.Key("purchase.failed_title"), Localization.Format(Localization.Key("purchase.failed_desc"), reason))
        .SetDismissable(false)
        .SetGreenButton(new ButtonSettings(Localization.Key("ok"), closed)));

    /// <summary>The store has answered.</summary>
    private void EndPurchase()
    {
        // Runs as well when the store answered at once and no window was ever asked for.
        IsPurchasing = false;
        if (_waitRequest is { } request) _popupManager.RemovePopupRequest(request, instant: true);
        _waitRequest = null;
        _criticalProcesses.UnregisterCriticalProcess(this);
    }

    private void OnPurchaseSuccess(Purchase purchase)
    {
        // Comes first, so that the waiting window is gone before the reward or a failure asks for
        // its own.
        EndPurchase();
        _gameEventSequenceManager.LogIAP(purchase.Product.Identifier);
        // The kept callbacks aren't called on this way until the player has collected the reward,
        // which may be much later.
        if (purchase.ShouldBeConsumed)
        {
            HandOut(purchase);
            return;
        }

        // The player has it with the payment.
        Analytics.PurchaseCompleted(purchase);
        // Saved before the callback runs, so the purchase is written down whatever the callback
        // goes on to do.
        _save();
        Collected(purchase);
    }

    private void OnPurchaseFailed(StoreProduct? product, IAPStorePurchaseFailedError error)
    {
        EndPurchase();
        // A loading error says little by itself; the store knows the closer reason. No callback
        // goes to the button, because Failed calls it right below.
        ShowFailure(error == IAPStorePurchaseFailedError.StoreLoadingError ? GetLoadingReason() : GetReason(error), null);
        Failed();
    }

    /// <summary>Nobody can wait for days in a window.</summary>
    private void OnPurchaseDeferred(StoreProduct? product)
    {
        EndPurchase();
        // The waiting caller is released as if it had failed. Should a success follow later, these
        // callbacks are already cleared and the goods are handed out without them.
        Failed();
    }

    private void HandOut(Purchase purchase)
    {
        // True means that OnConsumed will report the end, so nothing more happens here. No
        // consumer, or one that returns false, never reports, and the lines below must finish the
        // purchase.
        if (_productConsumers.GetProductConsumer(purchase.Product) is { } consumer && consumer.ConsumeProduct(purchase.Product, OnConsumed)) return;
        Log.Error($"Nobody can hand out '{purchase.Product.Identifier}'.");
        _store.TryRefund(purchase);
        ShowFailure(GetReason(IAPStorePurchaseFailedError.ProductUnavailable), null);
        Failed();

        void OnConsumed(bool success)
        {
            if (!success)
            {
                // Neither marked as consumed nor refunded, so the purchase is left as it stands in
                // the store.
                Failed();
                return;
            }

            // Marked before the save, so that the save holds the reward and the mark together;
            // otherwise the same purchase could be handed out again after loading.
            _store.MarkPurchaseAsConsumed(purchase);
            Analytics.PurchaseCompleted(purchase);
            _gameStats.IAPStats.IAPConsumed(purchase.Product.DollarPrice, purchase.Product.Currencies);
            _save();
            Collected(purchase);
        }
    }

    private void Collected(Purchase purchase)
    {
        // Taken out and cleared before the call, because the callback may begin another purchase,
        // and clearing afterwards would wipe the new callbacks.
        var collected = _collected;
        (_collected, _failed) = (null, null);
        collected?.Invoke(purchase);
    }

    private void Failed()
    {
        // The same order as in Collected, for a caller that tries again at once.
        var failed = _failed;
        (_collected, _failed) = (null, null);
        failed?.Invoke();
    }

    /// <summary>One after the other, and not above another window.</summary>
    private IEnumerator HandOutPending()
    {
        // Nothing is read until the routine is resumed, by which time the constructor can have
        // returned.
        yield return null;
        var pending = _store.UnconsumedPurchases;
        foreach (var purchase in pending)
        {
            while (_popupManager.IsShowingPopup || IsPurchasing) yield return Wait.Seconds(1f);
            // Asked again because the waits may have been long and the purchase may have been
            // handed out meanwhile.
            if (_store.UnconsumedPurchases.Contains(purchase)) HandOut(purchase);
            // Leaves at least a second between two of them, even if no window opens.
            yield return Wait.Seconds(1f);
        }
    }
}
