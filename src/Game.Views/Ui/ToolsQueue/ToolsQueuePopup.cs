/*
 * Shows the crane queue as rows: running jobs, then idle hired cranes with the soonest to leave
 * first, then idle permanent ones. CraneManager holds the state; the popup keeps no copy and
 * rebuilds the rows whenever a job or worker count changes. Initialize sets up the hire price and
 * the line about the hire time, OnPopupOpen subscribes and fills the window, and Release must undo
 * the same three subscriptions. ShowOffer arranges the lower edge on its own, depending on whether
 * a permanent crane can be bought.
 */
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

    private readonly Node _subtitle;

    public ToolsQueuePopup() : base(new PopupShell("ToolsQueuePopup", 820f, 0f, "cranes"))
    {
        // Property initializers run before this body, so the label and HireButton already exist
        // here.
        _subtitle = new Node("Subtitle", TemporaryToolSubtitle);
        var (area, rows) = Kit.ScrollColumn("Rows", Gap, new Insets(0f, Gap, 0f, 0f));
        Shell.Content.Add(area.Filling(0f, 110f, 0f, 0f));
        Shell.Content.Add(_subtitle.At(TextAnchor.LowerLeft, 10f, 8f).AtReadingSide());
        var forGood = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        forGood.LocalizedString = Localization.Key("crane_for_good").ToCapital();
        BuyButton = ProductButton.Build("BuyForGood", forGood);
        Shell.Content.Add(BuyButton.Button.Node.At(TextAnchor.LowerRight, -10f, 0f).AtReadingSide());
        Shell.Content.Add(HireButton.Button.Node);
        CurrencyBars = Shell.AddPurse();
        Rows = rows;
        HireButton.Button.Clicked += OnToolRentButtonClicked;
    }

    public Node Rows { get; }

    public CurrencyButton HireButton { get; } = PriceButton.Build("Hire", "hire");

    /// <summary>One who stays. There until the park has as many as it can have.</summary>
    public ProductButton BuyButton { get; }

    public OMBText TemporaryToolSubtitle { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18);

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "tools";

    private CraneManager CraneManager => Game.CraneManager;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        HireButton.Initialize(CraneManager.HireCraneCost);
        HireButton.Watch(Game.GameState);
        // The time is rounded to whole hours and told in days only if no hours are left over: 48
        // gives 2 and 0, so Days(2); 36 gives 1 and 12, so Hours(36).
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
        ShowOffer();
        RefreshViews();
    }

    protected override void Release()
    {
        CraneManager.JobCountChangedEvent -= OnJobCountChanged;
        CraneManager.PermanentWorkerCountChangedEvent -= OnWorkerCountChanged;
        CraneManager.TemporaryWorkerCountChangedEvent -= OnWorkerCountChanged;
    }

    /// <summary>
    /// Without a product, because the shop is locked or the manager offers none, the hire button
    /// moves from -254 to -10, where the buy button would stand, the subtitle widens from 230 to
    /// 440, and the wildlife token bar is left out.
    /// </summary>
    private void ShowOffer()
    {
        var product = Game.ShopManager.IsUnlocked ? CraneManager.GetCraneStoreProduct() : null;
        BuyButton.Button.Node.SetActive(product is not null);
        // A collected purchase runs ShowOffer again, which asks for the product anew, so the
        // button goes once there is none left.
        if (product is not null) BuyButton.Show(Game, () => product, collected: _ => ShowOffer());
        HireButton.Button.Node.At(TextAnchor.LowerRight, product is null ? -10f : -254f, 0f).AtReadingSide();
        _subtitle.Sized(product is null ? 440f : 230f, 90f);
        CurrencyBars.Show([.. product is null ? (CurrencyType[])[] : [CurrencyType.WildlifeToken], CraneManager.HireCraneCost.ToCurrencyType(), CurrencyType.Crane]);
    }

    private void OnJobCountChanged(int occupied, int total) => RefreshViews();

    private void OnWorkerCountChanged(int delta, FlyingCurrenciesData data) => RefreshViews();

    /// <summary>What is done first stands first.</summary>
    private void RefreshViews()
    {
        // The array is a copy, so destroying rows can't disturb the list that is being walked.
        foreach (var old in Rows.Children.ToArray()) old.Destroy();
        // Jobs without a process, or with one that can't be sped up, get no row. The filter is
        // also what makes it valid to read TimeLeft below without a null check.
        var jobs = CraneManager.PermanentWorkerJobs
            .Concat(CraneManager.TemporaryWorkerJobs)
            .Where(job => job.WorkerProcess is { CanSpeedup: true })
            .OrderBy(job => job.WorkerProcess!.TimeLeft)
            .ToArray();
        foreach (var job in jobs) Rows.Add(ToolItemView.Build(Game, job, () => ShowJob(job)));
        foreach (var hired in CraneManager.AvailableTemporaryWorkers.OrderBy(static worker => worker.TimeLeft)) Rows.Add(EmptyToolItemView.Build(FindWork, hired));
        for (var i = 0; i < CraneManager.AvailablePermanentWorkerCount; i++) Rows.Add(EmptyToolItemView.Build(FindWork));
        // Counted after all rows are in. Up to 566 the window grows with its rows; beyond that it
        // stays at 566 - 40 = 526 and the rest is reached by scrolling.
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
