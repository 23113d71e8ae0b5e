namespace Brambleholt.Presentation;

/// <summary>Says that something waits, and gives it.</summary>
public interface ICollectSign
{
    void Collect();
}

/// <summary>What waits to be collected. Held down, it gives one after another, as its building does.</summary>
public sealed class MultiTapCollectGridTileIcon : GridTileIcon, ICollectSign, IDown, IUp, IClick, IDrag
{
    private IBuildingInputModule? _module;

    public override bool ComesBack => true;

    public required CurrencyView CurrencyView { get; init; }

    /// <param name="module">Is touched as if its building were.</param>
    public void Initialize(IBuildingInputModule module, CurrencyType currencyType, long amount)
    {
        _module = module;
        CurrencyView.Initialize(currencyType, amount);
    }

    /// <summary>
    /// As a tap does, in all its parts: each kind of building gives at another of them. One that goes has given: a second tap would
    /// open the building's window.
    /// </summary>
    public void Collect()
    {
        if (_module is null || IsLeaving) return;
        _module.OnPressDown(default);
        _module.OnPressUp();
        _module.OnPressed();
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
public sealed class ZooEntranceCollectGridTileIcon : ButtonGridTileIcon, ICollectSign
{
    private ProfitBuildingModule? _till;

    public override bool ComesBack => true;

    public required Picture Fill { get; init; }

    public void Initialize(ProfitBuildingModule till)
    {
        _till = till;
        Fill.FillAmount = till.CurrentProfitPercentFraction;
    }

    public void Collect() => _till?.TryCollectProfit();

    protected override void OnClick() => Collect();
}

/// <summary>So many of so many.</summary>
public sealed class XYAmountButtonGridTileIcon : ButtonGridTileIcon
{
    public required OMBText Text { get; init; }

    public override bool ShowWhileTilesHidden => true;

    public void Initialize(int xAmount, int yAmount) => Text.LocalizedString = Localization.Literal($"{xAmount}/{yAmount}");
}
