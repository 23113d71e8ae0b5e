/*
 * Shows free and total cranes, with a tag for the temporary ones, and opens the tools queue at a
 * tap. The number shown is kept apart from the manager's total, so that new cranes count only
 * after they have flown in. Changes of jobs, changes of workers and landings all end in
 * UpdateValue, which writes both labels.
 */
namespace Brambleholt.Ui;

/// <summary>Cranes that have nothing to do, of all there are; those who will leave again are named beside them.</summary>
public sealed class LimitedWorkCurrencyBarHUD : HUDCurrencyTweenHelper
{
    private CraneManager? _craneManager;
    private PopupManager? _popupManager;
    /// <summary>
    /// The total on display. It may lag behind the manager's count while cranes are in flight; a
    /// drop in the manager's count lowers it at once.
    /// </summary>
    private decimal _shownWorkers;

    public required OMBText CurrencyLabel { get; init; }

    /// <summary>Hangs below the bar like a tag.</summary>
    public required OMBText TemporaryCurrencyLabel { get; init; }

    public static LimitedWorkCurrencyBarHUD Build()
    {
        var pill = new CurrencyPill("Cranes", "currency/Crane");
        var temporary = Kit.Text(FontSize.Size18, TextStyleType.GreenDarkDefault);
        var bar = new LimitedWorkCurrencyBarHUD { Landing = pill.Landing, CurrencyLabel = pill.Amount, TemporaryCurrencyLabel = temporary };
        // UpdateValue hides the whole tag through the label's parent, so the text must stay a
        // direct child of this panel.
        pill.Node.Add(new Node("Temporary", Kit.Panel("pill")) { new Node("Amount", temporary).Filling(4f, 0f, 4f, 0f) }.Sized(62f, 28f).At(TextAnchor.LowerCenter, 4f, -20f));
        var touch = new Button();
        touch.Clicked += bar.OnToolsQueueClicked;
        pill.Plus.Clicked += bar.OnToolsQueueClicked;
        pill.Node.Add(bar);
        pill.Node.Add(touch);
        return bar;
    }

    public void Initialize(CraneManager craneManager, PopupManager popupManager)
    {
        (_craneManager, _popupManager) = (craneManager, popupManager);
        // The managers are stored before this call and before UpdateVisuals, because UpdateValue
        // reads the crane manager without checking for null.
        Initialize();
        craneManager.JobCountChangedEvent += OnJobCountChanged;
        craneManager.PermanentWorkerCountChangedEvent += OnWorkerCountChanged;
        craneManager.TemporaryWorkerCountChangedEvent += OnWorkerCountChanged;
        UpdateVisuals();
    }

    /// <summary>
    /// During a flight the shown total is kept and only the free cranes are counted anew; otherwise
    /// the manager's total is taken over.
    /// </summary>
    public void UpdateVisuals() => UpdateValue(FlyingCurrencyIsPlaying ? _shownWorkers : _craneManager!.TotalWorkerCount);

    public void OnToolsQueueClicked()
    {
        if (!_popupManager!.IsPopupRequested<ToolsQueuePopupRequest>()) _popupManager.RequestInActiveSequence(new ToolsQueuePopupRequest());
    }

    /// <summary>Who flies in counts when he has landed.</summary>
    public override void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement)
    {
        // The manager's total is the upper limit. With 3 shown, 2 landing and a total of 5 it
        // becomes 5; if one has left meanwhile and the total is 4, it becomes 4.
        UpdateValue(Math.Min(_shownWorkers + earnedCurrency.Value, _craneManager!.TotalWorkerCount));
        base.FlyingCurrencyFinishedPlaying(flyingCurrency, earnedCurrency, animateHudElement);
    }

    protected override void UpdateValue(decimal value)
    {
        _shownWorkers = value;
        // Never below zero: while new cranes are still flying, more may be occupied than are
        // shown. With 5 shown and 2 occupied the label reads 3/5.
        var free = Localization.Integer(Math.Max(0m, value - _craneManager!.OccupiedWorkerCount));
        var temporary = _craneManager.TemporaryWorkerCount;
        CurrencyLabel.LocalizedString = Localization.Format("{0}/{1}", free, Localization.Integer(value));
        TemporaryCurrencyLabel.Node.Parent!.SetActive(temporary > 0);
        TemporaryCurrencyLabel.LocalizedString = Localization.Format("(+{0})", Localization.Integer(temporary));
    }

    protected override void OnEnable()
    {
        // May run before Initialize, when there is nothing to count yet.
        if (_craneManager is not null) UpdateVisuals();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_craneManager is null) return;
        _craneManager.JobCountChangedEvent -= OnJobCountChanged;
        _craneManager.PermanentWorkerCountChangedEvent -= OnWorkerCountChanged;
        _craneManager.TemporaryWorkerCountChangedEvent -= OnWorkerCountChanged;
    }

    private void OnJobCountChanged(int occupied, int total) => UpdateVisuals();

    /// <summary>Who leaves is gone at once; who comes has still to fly in.</summary>
    private void OnWorkerCountChanged(int delta, FlyingCurrenciesData data) => UpdateValue(Math.Min(_shownWorkers, _craneManager!.TotalWorkerCount));
}
