/*
 * Shows idle and total cranes as a pill that opens the queue of work when tapped. Build makes the
 * pill and its touches, and Initialize ties it to the crane manager, whose event keeps the label
 * current until OnDestroy lets go of it.
 */
namespace Brambleholt.Ui;

/// <summary>Cranes that have nothing to do, of all there are.</summary>
public sealed class LimitedWorkCurrencyBarHUD : Component
{
    private CraneManager? _craneManager;
    private PopupManager? _popupManager;

    public required OMBText CurrencyLabel { get; init; }

    public static LimitedWorkCurrencyBarHUD Build()
    {
        var pill = new CurrencyPill("Cranes", "currency/Crane");
        var bar = new LimitedWorkCurrencyBarHUD { CurrencyLabel = pill.Amount };
        var touch = new Button();
        touch.Clicked += bar.OnToolsQueueClicked;
        pill.Plus.Clicked += bar.OnToolsQueueClicked;
        pill.Node.Add(bar);
        pill.Node.Add(touch);
        return bar;
    }

    /// <summary>
    /// Must come before UpdateVisuals or a tap, which both take the managers as set. Call it once
    /// for each bar, as every call subscribes again.
    /// </summary>
    public void Initialize(CraneManager craneManager, PopupManager popupManager)
    {
        (_craneManager, _popupManager) = (craneManager, popupManager);
        craneManager.JobCountChangedEvent += OnJobCountChanged;
        UpdateVisuals();
    }

    public void UpdateVisuals() => OnJobCountChanged(_craneManager!.OccupiedWorkerCount, _craneManager.TotalWorkerCount);

    public void OnToolsQueueClicked()
    {
        // A second tap while the popup is already requested adds no other.
        if (!_popupManager!.IsPopupRequested<ToolsQueuePopupRequest>()) _popupManager.RequestInActiveSequence(new ToolsQueuePopupRequest());
    }

    protected override void OnDestroy()
    {
        if (_craneManager is not null) _craneManager.JobCountChangedEvent -= OnJobCountChanged;
    }

    /// <summary>
    /// With 3 cranes and 1 at work it reads "2/3"; more at work than there are gives 0, not a
    /// negative number.
    /// </summary>
    private void OnJobCountChanged(int occupied, int total) => CurrencyLabel.LocalizedString = Localization.Format(
        "{0}/{1}", Localization.Integer(Math.Max(0, total - occupied)), Localization.Integer(total));
}
