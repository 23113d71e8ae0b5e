/*
 * Shows one currency with its amount or, while locked, the level that opens it, and hands drags
 * and taps on as events; the popup that owns the bar decides what they do. A button in the bar
 * lives between Initialize, which subscribes to the balance, and Release, which unsubscribes. The
 * copy under the finger is the same class without a game state: it gets its values from
 * SetDraggingData, and has to be given them again when the amount changes.
 */
namespace Brambleholt.Ui;

/// <summary>One kind of supplies and how much of it there is. It is dragged out of its bar, over whoever wants some.</summary>
public sealed class NeedButton : Component, IDrag, IClick
{
    public const float Side = 96f;

    private readonly Picture _icon = Kit.Icon();
    private readonly OMBText _amountText = new() { Size = FontSize.Size22, MinSize = FontSize.Size18, StyleType = TextStyleType.BrownSh, Touchable = false, Wraps = false };
    private readonly Picture _amountBackground = Kit.Panel("pill");
    private readonly OMBText _lockText = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
    private readonly Node _lock;
    /// <summary>
    /// Covers the whole button and is switched off while it is locked, so that no drag begins
    /// there.
    /// </summary>
    private readonly GraphicRaycastTarget _touch = new();
    private GameState? _gameState;
    /// <summary>
    /// Set for the dragged copy and not taken back. IsUnlocked asks it first, and so never reaches
    /// the game state, which the copy doesn't have.
    /// </summary>
    private bool _isForceUnlocked;

    public NeedButton(CurrencyType currencyType)
    {
        CurrencyType = currencyType;
        _lock = new Node("Level", Kit.Panel("pill"))
        {
            new Node("Lock", Kit.Icon("ui/sign/lock")).Sized(26f, 26f).At(TextAnchor.MiddleLeft, 6f),
            new Node("Text", _lockText).Filling(30f, 2f, 8f, 2f),
        };
        _ = new Node(currencyType.ToString(), Kit.Panel("card/plain"), this)
        {
            new Node("Icon", _icon).Filling(11f, 20f, 11f, 6f),
            new Node("Amount", _amountBackground) { new Node("Text", _amountText).Filling(4f, 1f, 4f, 1f) }.Sized(90f, 32f).At(TextAnchor.LowerCenter, 0f, -8f),
            _lock.InReadingOrder().Sized(74f, 32f).At(TextAnchor.LowerCenter, 0f, -8f),
            new Node("Touch", _touch).Filling(),
        }.Fixed(Side, Side);
    }

    /// <summary>A drag begins (true) or ends.</summary>
    public event Action<NeedButton, Pointer, bool>? DraggingChangedEvent;

    public event Action<NeedButton, Pointer>? DragEvent;

    public event Action<NeedButton>? TapEvent;

    public CurrencyType CurrencyType { get; private set; }

    /// <summary>What the player has of it.</summary>
    public long Amount { get; private set; }

    /// <summary>
    /// The popup passes 0 for a currency without an unlock level, which leaves it open from the
    /// start.
    /// </summary>
    public int UnlockLevel { get; private set; }

    /// <summary>Whoever has some already, from wherever, may use it.</summary>
    public bool IsUnlocked => _isForceUnlocked || Amount > 0 || _gameState!.Level >= UnlockLevel;

    /// <summary>What a tutorial's finger points at.</summary>
    public Box MaskTransform => Node.RequireBox();

    /// <summary>
    /// Runs at every opening of the popup and needs a Release in between, or the balance would be
    /// heard twice. The fields are set first because ReadAmount already uses them.
    /// </summary>
    public void Initialize(GameState gameState, int unlockLevel)
    {
        (_gameState, UnlockLevel) = (gameState, unlockLevel);
        gameState.BalanceChangedEvent += OnBalanceChanged;
        ReadAmount();
    }

    /// <summary>
    /// May be called repeatedly, or without Initialize: the popup calls it on closing, and
    /// OnDestroy once more.
    /// </summary>
    public void Release()
    {
        if (_gameState is not null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
    }

    /// <summary>Makes it the copy that follows the finger.</summary>
    public void SetDraggingData(CurrencyType currencyType, long amount)
    {
        (CurrencyType, Amount, _isForceUnlocked) = (currencyType, amount, true);
        UpdateVisuals();
    }

    public void OnBeginDrag(Pointer pointer) => DraggingChangedEvent?.Invoke(this, pointer, true);

    public void OnDrag(Pointer pointer) => DragEvent?.Invoke(this, pointer);

    public void OnEndDrag(Pointer pointer) => DraggingChangedEvent?.Invoke(this, pointer, false);

    public void OnPointerClick(Pointer pointer) => TapEvent?.Invoke(this);

    protected override void OnDestroy() => Release();

    /// <summary>
    /// Reads its own currency afresh, whatever has changed, instead of working it out from the two
    /// balances.
    /// </summary>
    private void OnBalanceChanged(Currencies oldBalance, Currencies balance, FlyingCurrenciesData flyingCurrenciesData) => ReadAmount();

    private void ReadAmount()
    {
        Amount = _gameState!.GetBalance(CurrencyType);
        UpdateVisuals();
    }

    /// <summary>
    /// Draws everything from Amount and IsUnlocked, so it must run after either changes. At level 3
    /// with an unlock level of 5 and nothing in stock, the icon is grey and the lock shows 5. With
    /// 2 in stock, the same button is in colour, shows 2 and can be dragged.
    /// </summary>
    private void UpdateVisuals()
    {
        _icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(CurrencyType);
        _icon.ApplyMaterial(MaterialAssetCollection.GetAsset(IsUnlocked ? MaterialType.UITransparent : MaterialType.UITransparentGreyscale));
        _lock.SetActive(!IsUnlocked);
        _lockText.LocalizedString = Localization.Integer(UnlockLevel);
        _amountBackground.Node.SetActive(IsUnlocked);
        _amountText.LocalizedString = Localization.Integer(Amount);
        // Red means 0, which is seen only on a button that is unlocked by level or is the copy:
        // otherwise the lock takes the amount's place.
        _amountText.ApplyStyle(TextStyleAssetCollection.GetAsset(Amount >= 1 ? TextStyleType.BrownSh : TextStyleType.RedShSt)!);
        _touch.Node.SetActive(IsUnlocked);
    }
}
