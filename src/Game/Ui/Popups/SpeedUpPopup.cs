namespace Brambleholt.Ui;

/// <summary>Offers to end a wait at once.</summary>
public sealed class SpeedUpPopupRequest(INeedCrane job, UpspeedableProcess process) : PopupRequest(typeof(SpeedUpPopup))
{
    /// <summary>What is being built, cleared or improved.</summary>
    public INeedCrane Job => job;

    public UpspeedableProcess Process => process;

    public override bool IsValid => process.CanSpeedup;
}

/// <summary>Shows how long a piece of work still takes, and what it costs to have it now.</summary>
public sealed class SpeedUpPopup : Popup
{
    private const float RefreshInterval = 0.25f;

    private Routine? _refreshRoutine;

    public static readonly Template<SpeedUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("SpeedUpPopup", 620f, 0f, "speed_up");
        var picture = Kit.Icon();
        var subject = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
        var bar = Kit.ProgressBar("Progress", "green", TextFormat.Timer);
        var price = PriceButton.Build("SpeedUp", "finish_now");
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Glow", Kit.Icon("ui/glow")).Filling(), new Node("Picture", picture).Filling(12f, 12f, 12f, 12f) };
        shell.FitHeight(16f, preview.Fixed(230f, 200f), new Node("Subject", subject), bar.Node.Fixed(460f, 48f), Kit.ButtonRow(price.Button.Node));
        var popup = shell.Complete(new SpeedUpPopup { Shell = shell, Picture = picture, SubjectText = subject, ProgressBar = bar, SpeedUpButton = price });
        price.Button.Clicked += popup.OnSpeedUpClicked;
        return popup;
    });

    /// <summary>What the work is for.</summary>
    public required Picture Picture { get; init; }

    public required OMBText SubjectText { get; init; }

    public required ProgressBarWithText ProgressBar { get; init; }

    public required CurrencyButton SpeedUpButton { get; init; }

    public override string AnalyticsScreenName => "speedup";

    public void OnSpeedUpClicked()
    {
        if (GetRequest<SpeedUpPopupRequest>().Process.PaidSpeedup()) OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var job = GetRequest<SpeedUpPopupRequest>().Job;
        var building = job as Building ?? (job as UpgradeBuildingModule)?.Building;
        Picture.Sprite = Sprites.Get($"building/{building?.BaseKey ?? ExpansionSignProperties.PropertiesBaseKey}");
        SubjectText.LocalizedString = job.StatusLocalization;
        _refreshRoutine = Run(Refresh());
    }

    protected override void OnPopupClosed()
    {
        _refreshRoutine?.Stop();
        base.OnPopupClosed();
    }

    /// <summary>The price falls while the player thinks; when the work is done there is nothing left to sell.</summary>
    private System.Collections.IEnumerator Refresh()
    {
        var process = GetRequest<SpeedUpPopupRequest>().Process;
        while (process.CanSpeedup)
        {
            ProgressBar.SetFillAmount(process.CompletionPercentage);
            ProgressBar.SetLabel((long)(process.Duration - process.TimeLeft), (long)process.Duration);
            SpeedUpButton.Initialize(process.UpspeedCost);
            yield return Wait.RealSeconds(RefreshInterval);
        }

        if (IsOpen) OnCloseClicked();
    }
}
