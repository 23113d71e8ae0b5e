/*
 * Gives flying currency a place to land when the display has no bar for it. A request first looks
 * for an active item of that currency and restarts its wait; otherwise it takes an item from the
 * pool. That item stays in the list until its hidden event removes it and sends it back. Until
 * Initialize has run the set of currencies is empty, so a request yields null.
 */
namespace Brambleholt.Ui;

/// <summary>Currencies without a place on the display slide in for a while when some is collected.</summary>
public sealed class CurrencyCollectionPopout : Component
{
    private readonly List<CurrencyCollectionPopoutItem> _currencyItems = [];
    private GameState? _gameState;
    private IReadOnlySet<CurrencyType> _popoutCurrencies = new HashSet<CurrencyType>();
    private PopupManager? _popupManager;

    public required SceneObjectPool<CurrencyCollectionPopoutItem> ObjectPool { get; init; }

    public void Initialize(GameState gameState, IReadOnlySet<CurrencyType> popoutCurrencies, PopupManager popupManager) =>
        (_gameState, _popoutCurrencies, _popupManager) = (gameState, popoutCurrencies, popupManager);

    public CurrencyAnimationTarget? GetCurrencyAnimationTarget(Currency currency)
    {
        var type = currency.ToCurrencyType();
        if (_popupManager?.TopPopupRequest is { BlockCurrencyPopoutBars: true } || !_popoutCurrencies.Contains(type)) return null;
        // An item that is already on its way out isn't active, so currency arriving then gets a
        // second item of the same type.
        if (_currencyItems.Find(item => item.CurrencyType == type && item.IsActive) is not { } shown) return PopoutCurrency(currency);
        shown.ResetWaitForHide();
        return shown.AnimationTarget;
    }

    private CurrencyAnimationTarget PopoutCurrency(Currency currency)
    {
        var item = ObjectPool.Pop(Node);
        item.PopoutHiddenEvent += OnPopoutHidden;
        _currencyItems.Add(item);
        item.Initialize(_gameState!, currency);
        return item.AnimationTarget;
    }

    private void OnPopoutHidden(CurrencyCollectionPopoutItem item)
    {
        // Items are reused: a handler left on one would run twice after its next showing and push
        // it twice.
        item.PopoutHiddenEvent -= OnPopoutHidden;
        _currencyItems.Remove(item);
        ObjectPool.Push(item);
    }
}
