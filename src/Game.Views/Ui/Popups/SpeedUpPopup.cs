/*
 * Shows a process that is still running, with its picture, its remaining time and two ways to
 * shorten it, a film or a price. The request says what the work is for, through whichever of its
 * properties is set, and both the screen name and Describe choose by that. OnPopupOpen binds the
 * process to the view, and Release unbinds it.
 */
namespace Brambleholt.Ui;

/// <summary>Shows how long a piece of work still takes, and what it costs to have it now.</summary>
public sealed class SpeedUpPopup : Popup<SpeedUpPopupRequest>
{
    /// <summary>
    /// Made before the constructor body runs, which passes it to the process view and also places
    /// it in the button row beside the film button.
    /// </summary>
    private readonly CurrencyButton _price = PriceButton.Build("SpeedUp", "finish_now");

    public SpeedUpPopup() : base(new PopupShell("SpeedUpPopup", 620f, 0f, "speed_up"))
    {
        SpeedupProcessView = UpspeedableProcessView.Build(_price);
        // The picture comes after the glow, to lie over it. With 12 kept free on each side, the
        // card of 230 by 200 leaves it 206 by 176.
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Glow", Kit.Icon("ui/glow")).Filling(), new Node("Picture", Picture).Filling(12f, 12f, 12f, 12f) };
        Shell.FitHeight(
            16f,
            preview.Fixed(230f, 200f),
            new Node("Description", DescriptionText),
            SpeedupProcessView.Node.Fixed(460f, 48f),
            Kit.ButtonRow(SpeedupProcessView.Film.Button.Node, _price.Button.Node));
        CurrencyBars = Shell.AddPurse();
    }

    /// <summary>What the work is for.</summary>
    public Picture Picture { get; } = Kit.Icon();

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);

    public UpspeedableProcessView SpeedupProcessView { get; }

    public PopupCurrencyBarsView CurrencyBars { get; }

    /// <summary>What a tutorial's finger points at.</summary>
    public Box TimerMaskTransform => SpeedupProcessView.Node.RequireBox();

    /// <inheritdoc cref="TimerMaskTransform"/>
    public Box InstantSpeedUpButtonMaskTransform => SpeedupProcessView.SpeedUpButton.Node.RequireBox();

    /// <summary>
    /// The first match decides, so Animal has to stand before the wider test for any
    /// HabitatGridObject, which would catch animals too. An animal gives "speedup_animal", another
    /// such object "speedup_habitat_object".
    /// </summary>
    public override string AnalyticsScreenName => $"speedup_{Request switch
    {
        { Building: not null } => "building_construction",
        { Upgrade: not null } => "building_upgrade",
        { HabitatGridObject: Animal } => "animal",
        { HabitatGridObject: not null } => "habitat_object",
        { ExpansionBlock: not null } => "expansion",
        _ => "island",
    }}";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // A request must carry a process, since cost and view are taken from it.
        var process = Request.Process!;
        (Picture.Sprite, DescriptionText.LocalizedString) = Describe(Request);
        // The purse shows the currency in which this process is priced.
        CurrencyBars.Show(process.UpspeedCost.ToCurrencyType());
        // No film shortens the way to an island.
        SpeedupProcessView.Initialize(process, OnCloseClicked, Request.Island is null ? Game : null);
    }

    /// <summary>
    /// Undoes the Initialize of OnPopupOpen, which gave the view this popup's OnCloseClicked to
    /// call.
    /// </summary>
    protected override void Release() => SpeedupProcessView.Deinitialize();

    /// <summary>
    /// Picture and words are chosen in one place, so that they can't disagree. The cases are tried
    /// from the top, and a request that fits none of the first five must have an Island, which the
    /// last one reads without a test. A new kind of work needs its case above that.
    /// </summary>
    private static (Sprite Picture, ILocalizedString Description) Describe(SpeedUpPopupRequest request) => request switch
    {
        { Building: { } building } =>
            (building.GetPicture(), Localization.Format(Localization.Key("habitat_or_facility_being_constructed"), building.BuildingProperties.LocalizedName)),
        { Upgrade: { } upgrade } =>
            (upgrade.Module.GetPicture(), Localization.Format(Localization.Key("x_being_upgraded"), upgrade.Building.BuildingProperties.LocalizedName)),
        { HabitatGridObject: { } gridObject } => (gridObject.GetPicture(), gridObject.SpeedUpLocalization),
        { WaitingBuilding: { } building } => (Sprites.Get($"building/{building.BaseKey}"), Localization.Key("land_is_being_cleared")),
        { ExpansionBlock: { } land } => (land.GetPicture(), Localization.Key("expansion_area_being_cleared_park")),
        _ => (Sprites.Get(request.Island!.IslandId.GetPictureName()), Localization.Key("island_being_unlocked")),
    };
}
