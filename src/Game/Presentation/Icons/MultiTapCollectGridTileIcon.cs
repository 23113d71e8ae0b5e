/*
 * Shows the profit waiting in a building and hands presses, releases, clicks and drags on the icon
 * to its ProfitBuildingModule, which does the collecting.
 */
namespace Brambleholt.Presentation;

/// <summary>What waits to be collected. Held down, it gives one after another, as its building does.</summary>
public sealed class MultiTapCollectGridTileIcon : GridTileIcon, IDown, IUp, IClick, IDrag
{
    /// <summary>
    /// Null until Initialize; touches before that do nothing.
    /// </summary>
    private ProfitBuildingModule? _profitModule;

    public required CurrencyView CurrencyView { get; init; }

    public void Initialize(ProfitBuildingModule profitModule)
    {
        _profitModule = profitModule;
        // The stacks are read once here; nothing in this class follows later changes.
        CurrencyView.Initialize(profitModule.MainProfitCurrencyType, profitModule.StackingProfitProcess.CurrentStacks);
    }

    public void OnPointerDown(Pointer pointer) => _profitModule?.OnPressDown(pointer.Position);

    public void OnPointerUp(Pointer pointer) => _profitModule?.OnPressUp();

    public void OnPointerClick(Pointer pointer) => _profitModule?.OnPressed();

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer) => _profitModule?.OnDrag(pointer.Position);

    public void OnEndDrag(Pointer pointer)
    {
    }
}
