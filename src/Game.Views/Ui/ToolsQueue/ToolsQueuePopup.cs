namespace Brambleholt.Ui;

public sealed class ToolsQueuePopupRequest : PopupRequest;

/// <summary>What the cranes are doing: whoever waits can have it now, free ones look for work, and more can be hired.</summary>
public sealed class ToolsQueuePopup : Popup<ToolsQueuePopupRequest>
{
    private const float Gap = 8f;

    /// <summary>The window's edges and the line about hiring.</summary>
    private const float Foot = 206f;

    /// <summary>As high as three rows.</summary>
    private const float Highest = 566f;

    /// <summary>So much of the last row is hidden when there are more: that says it.</summary>
    private const float Cut = 40f;

    public ToolsQueuePopup() : base(new PopupShell("ToolsQueuePopup", 820f, 0f, "cranes"))
    {
        var (area, rows) = Kit.ScrollColumn("Rows", Gap, new Insets(0f, Gap, 0f, 0f));
        Shell.Content.Add(area.Filling(0f, 110f, 0f, 0f));
        Shell.Content.Add(new Node("Subtitle", TemporaryToolSubtitle).Sized(440f, 80f).At(TextAnchor.LowerLeft, 10f, 8f).AtReadingSide());
        Shell.Content.Add(HireButton.Button.Node.At(TextAnchor.LowerRight, -10f, 0f).AtReadingSide());
        CurrencyBars = Shell.AddPurse();
        Rows = rows;
        HireButton.Button.Clicked += OnToolRentButtonClicked;
    }

    public Node Rows { get; }

    public CurrencyButton HireButton { get; } = PriceButton.Build("Hire", "hire");

    public OMBText TemporaryToolSubtitle { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18);

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "tools";

    private CraneManager CraneManager => Game.CraneManager;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        HireButton.Initialize(CraneManager.HireCraneCost);
        CurrencyBars.Show(CraneManager.HireCraneCost.ToCurrencyType(), CurrencyType.Crane);
        var (days, hours) = Math.DivRem((int)Math.Round(CraneManager.TemporaryCraneTimeHours), 24);
        TemporaryToolSubtitle.LocalizedString = Localization.Format(
            Localization.Key("hire_crane_for"), hours == 0 ? Localization.Days(days) : Localization.Hours(days * 24 + hours));
    }

    public void OnToolRentButtonClicked() => CraneManager.TryHireCrane();

    protected override void OnPopupOpen(PopupRequest request)
    {
        CraneManager.JobCountChangedEvent += OnJobCountChanged;
        CraneManager.PermanentWorkerCountChangedEvent += OnWorkerCountChanged;
        CraneManager.TemporaryWorkerCountChangedEvent += OnWorkerCountChanged;
        RefreshViews();
    }

    protected override void Release()
    {
        CraneManager.JobCountChangedEvent -= OnJobCountChanged;
        CraneManager.PermanentWorkerCountChangedEvent -= OnWorkerCountChanged;
        CraneManager.TemporaryWorkerCountChangedEvent -= OnWorkerCountChanged;
    }

    private void OnJobCountChanged(int occupied, int total) => RefreshViews();

    private void OnWorkerCountChanged(int delta, FlyingCurrenciesData data) => RefreshViews();

    /// <summary>What is done first stands first.</summary>
    private void RefreshViews()
    {
        foreach (var old in Rows.Children.ToArray()) old.Destroy();
        foreach (var job in CraneManager.PermanentWorkerJobs.Concat(CraneManager.TemporaryWorkerJobs).Where(job => job.WorkerProcess is { CanSpeedup: true }).OrderBy(job => job.WorkerProcess!.TimeLeft).ToArray())
            Rows.Add(ToolItemView.Build(job, () => ShowJob(job)));
        foreach (var hired in CraneManager.AvailableTemporaryWorkers.OrderBy(static worker => worker.TimeLeft)) Rows.Add(EmptyToolItemView.Build(FindWork, hired));
        for (var i = 0; i < CraneManager.AvailablePermanentWorkerCount; i++) Rows.Add(EmptyToolItemView.Build(FindWork));
        var height = Foot + Rows.Children.Count * (ToolItemView.Height + Gap);
        Shell.SetHeight(height <= Highest ? height : Highest - Cut);
    }

    private void ShowJob(INeedCrane job)
    {
        Game.IslandsManager.ScrollTo(job.IslandId, job.Center);
        OnCloseClicked();
    }

    private void FindWork()
    {
        AudioManager.PlayClip(Clip.PopupClose);
        Game.SuggestActionManager.Suggest();
    }
}
