namespace Brambleholt.Presentation;

/// <summary>What waits to be collected. Held down, it gives one after another, as its building does.</summary>
public sealed class MultiTapCollectGridTileIcon : GridTileIcon, IDown, IUp, IClick, IDrag
{
    private IBuildingInputModule? _module;

    public override bool ComesBack => true;

    public required CurrencyView CurrencyView { get; init; }

    /// <param name="module">Is touched as if its building were.</param>
    /// <param name="stackAmount">How many times something was earned since the last visit.</param>
    public void Initialize(IBuildingInputModule module, CurrencyType currencyType, long stackAmount)
    {
        _module = module;
        CurrencyView.Initialize(currencyType, stackAmount);
    }

    public void OnPointerDown(Pointer pointer) => _module?.OnPressDown(pointer.Position);

    public void OnPointerUp(Pointer pointer) => _module?.OnPressUp();

    public void OnPointerClick(Pointer pointer) => _module?.OnPressed();

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer) => _module?.OnDrag(pointer.Position);

    public void OnEndDrag(Pointer pointer)
    {
    }
}

/// <summary>What guests have paid at the gate.</summary>
public sealed class ZooEntranceCollectGridTileIcon : ButtonGridTileIcon
{
    private ProfitBuildingModule? _till;

    public override bool ComesBack => true;

    public required Picture Fill { get; init; }

    public void Initialize(ProfitBuildingModule till)
    {
        _till = till;
        Fill.FillAmount = till.CurrentProfitPercentFraction;
    }

    protected override void OnClick() => _till?.TryCollectProfit();
}

/// <summary>So many of so many.</summary>
public sealed class XYAmountButtonGridTileIcon : ButtonGridTileIcon
{
    public required OMBText Text { get; init; }

    public override bool ShowWhileTilesHidden => true;

    public void Initialize(int xAmount, int yAmount) => Text.LocalizedString = Localization.Literal($"{xAmount}/{yAmount}");
}
