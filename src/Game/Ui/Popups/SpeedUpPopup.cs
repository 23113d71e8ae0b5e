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
    public static readonly Template<SpeedUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("SpeedUpPopup", 620f, 0f, "speed_up");
        var picture = Kit.Icon();
        var description = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
        var price = PriceButton.Build("SpeedUp", "finish_now");
        var process = UpspeedableProcessView.Build(price);
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Glow", Kit.Icon("ui/glow")).Filling(), new Node("Picture", picture).Filling(12f, 12f, 12f, 12f) };
        shell.FitHeight(16f, preview.Fixed(230f, 200f), new Node("Description", description), process.Node.Fixed(460f, 48f), Kit.ButtonRow(price.Button.Node));
        var purse = PopupCurrencyBarsView.Build();
        shell.Root.Add(purse.Node);
        return shell.Complete(new SpeedUpPopup { Shell = shell, Picture = picture, DescriptionText = description, SpeedupProcessView = process, CurrencyBars = purse });
    });

    /// <summary>What the work is for.</summary>
    public required Picture Picture { get; init; }

    public required OMBText DescriptionText { get; init; }

    public required UpspeedableProcessView SpeedupProcessView { get; init; }

    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    public override string AnalyticsScreenName => $"speedup_{GetRequest<SpeedUpPopupRequest>().Job.JobType switch
    {
        CraneJobType.Building => "building_construction",
        CraneJobType.Upgrade => "building_upgrade",
        CraneJobType.Expansion => "expansion",
        CraneJobType.Animal => "animal",
        _ => "habitat_object",
    }}";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        CurrencyBars.Initialize(model.Game!, popupViewModel.HUDRegionUpdater);
        CurrencyBars.Show(CurrencyType.Gold);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var job = GetRequest<SpeedUpPopupRequest>().Job;
        Picture.Sprite = job.GetPicture();
        DescriptionText.LocalizedString = GetDescription(job);
        SpeedupProcessView.Initialize(GetRequest<SpeedUpPopupRequest>().Process, OnCloseClicked);
    }

    protected override void OnPopupClose(bool instant) => SpeedupProcessView.Deinitialize();

    private static ILocalizedString GetDescription(INeedCrane job) => job switch
    {
        Building building => Localization.Format(Localization.Key("habitat_or_facility_being_constructed"), building.BuildingProperties.LocalizedName),
        UpgradeBuildingModule module => Localization.Format(Localization.Key("x_being_upgraded"), module.BuildingInfo.BuildingProperties.LocalizedName),
        HabitatBaseObject gridObject => gridObject.SpeedUpLocalization,
        ExpansionBlock => Localization.Key("expansion_area_being_cleared_park"),
        _ => job.StatusLocalization,
    };
}
