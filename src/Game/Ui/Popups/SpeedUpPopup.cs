/*
 * Shows a picture and a description of what the player is waiting for, with a view of the running
 * process and a button that ends the wait for a price. The template builds the nodes, Initialize
 * ties the currency bars to the game, and each opening reads its content afresh from the
 * SpeedUpPopupRequest. The process view is bound to the request's process in OnPopupOpen and let
 * go in Release, so these two belong together.
 */
namespace Brambleholt.Ui;

/// <summary>Shows how long a piece of work still takes, and what it costs to have it now.</summary>
public sealed class SpeedUpPopup : Popup
{
    public static readonly Template<SpeedUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("SpeedUpPopup", 620f, 0f, "speed_up");
        var picture = Kit.Icon();
        var description = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
        var price = PriceButton.Build("SpeedUp", "finish_now");
        // The process view gets the same price button that is placed in the button row below, so
        // it can drive a button that lies outside its own node.
        var process = UpspeedableProcessView.Build(price);
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Glow", Kit.Icon("ui/glow")).Filling(), new Node("Picture", picture).Filling(12f, 12f, 12f, 12f) };
        shell.FitHeight(16f, preview.Fixed(230f, 200f), new Node("Description", description), process.Node.Fixed(460f, 48f), Kit.ButtonRow(price.Button.Node));
        var purse = shell.AddPurse();
        return shell.Complete(new SpeedUpPopup { Shell = shell, Picture = picture, DescriptionText = description, SpeedupProcessView = process, CurrencyBars = purse });
    });

    /// <summary>What the work is for.</summary>
    public required Picture Picture { get; init; }

    public required OMBText DescriptionText { get; init; }

    public required UpspeedableProcessView SpeedupProcessView { get; init; }

    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    /// <summary>What a tutorial's finger points at.</summary>
    public Box TimerMaskTransform => SpeedupProcessView.Node.RequireBox();

    /// <inheritdoc cref="TimerMaskTransform"/>
    public Box InstantSpeedUpButtonMaskTransform => SpeedupProcessView.SpeedUpButton.Node.RequireBox();

    /// <summary>
    /// The first arm that matches wins. Animal has to stand before the general HabitatGridObject
    /// arm, which would match it too. A request for an upgrade yields "speedup_building_upgrade",
    /// and one with none of the four subjects counts as an island.
    /// </summary>
    public override string AnalyticsScreenName => $"speedup_{GetRequest<SpeedUpPopupRequest>() switch
    {
        { Building: not null } => "building_construction",
        { Upgrade: not null } => "building_upgrade",
        { HabitatGridObject: Animal } => "animal",
        { HabitatGridObject: not null } => "habitat_object",
        { ExpansionBlock: not null } => "expansion",
        _ => "island",
    }}";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        CurrencyBars.Initialize(model.Game!, popupViewModel.HUDRegionUpdater);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var speedUp = GetRequest<SpeedUpPopupRequest>();
        var process = speedUp.Process!;
        (Picture.Sprite, DescriptionText.LocalizedString) = Describe(speedUp);
        // The bar follows the currency of this process's cost, so it has to be chosen anew for
        // each request.
        CurrencyBars.Show(process.UpspeedCost.ToCurrencyType());
        // The view receives the popup's own close handler and can therefore close the popup
        // without knowing it.
        SpeedupProcessView.Initialize(process, OnCloseClicked);
    }

    protected override void Release() => SpeedupProcessView.Deinitialize();

    /// <summary>
    /// Checks the subjects in the same order as AnalyticsScreenName, but animals share the arm of
    /// the other habitat objects. The last arm reads Island without a check, so a request that
    /// names no other subject must name an island.
    /// </summary>
    private static (Sprite Picture, ILocalizedString Description) Describe(SpeedUpPopupRequest request) => request switch
    {
        { Building: { } building } =>
            (building.GetPicture(), Localization.Format(Localization.Key("habitat_or_facility_being_constructed"), building.BuildingProperties.LocalizedName)),
        { Upgrade: { } upgrade } =>
            (upgrade.Module.GetPicture(), Localization.Format(Localization.Key("x_being_upgraded"), upgrade.Building.BuildingProperties.LocalizedName)),
        { HabitatGridObject: { } gridObject } => (gridObject.GetPicture(), gridObject.SpeedUpLocalization),
        { ExpansionBlock: { } land } => (land.GetPicture(), Localization.Key("expansion_area_being_cleared_park")),
        _ => (Sprites.Get(IslandItemView.GetSpriteName(request.Island!.IslandId)), Localization.Key("island_being_unlocked")),
    };
}
