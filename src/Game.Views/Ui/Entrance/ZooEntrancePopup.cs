namespace Brambleholt.Ui;

/// <summary>The park's card: its name, how well known it is, and what the gate brings in at this level and the next.</summary>
public sealed partial class ZooEntrancePopup : Popup
{
    private Game? _game;

    public required Picture Picture { get; init; }

    public required TextField NameField { get; init; }

    public required OMBText ParkLevelText { get; init; }

    public required ProgressBarWithText AppealBar { get; init; }

    public required StatisticView ProfitView { get; init; }

    public required StatisticView CapacityView { get; init; }

    public required StatisticView GuestsView { get; init; }

    public override string AnalyticsScreenName => "entrance";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var state = _game!.GameState;
        Picture.Sprite = Sprites.Get($"building/{GetRequest<ZooEntrancePopupRequest>().Building.BaseKey}");
        NameField.Text = _game.IslandsManager.ZooName;
        ParkLevelText.LocalizedString = Localization.Integer(state.ParkLevel);
        var (reached, next) = (state.GetAppealForParkLevel(state.ParkLevel), state.GetAppealForParkLevel(state.ParkLevel + 1));
        AppealBar.SetProgress(state.Balance.GetValue(CurrencyType.Appeal) - reached, next - reached);
        var (now, then) = (state.CurrentParkLevelProperties, state.GetParkLevelProperties(state.ParkLevel + 1));
        var currency = now.ProfitPerStack[0];
        var icon = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
        Compare(ProfitView, icon, level => level.ProfitPerStack[0].Value);
        Compare(CapacityView, icon, level => level.ProfitPerStack[0].Value * level.ProfitMaxStacks);
        Compare(GuestsView, Sprites.Get("ui/sign/people"), level => level.Guests);

        void Compare(StatisticView view, Sprite? sprite, Func<ParkLevelProperties, long> read) =>
            view.Show(sprite, Localization.Integer(read(now)), read(then) == read(now) ? null : Localization.Integer(read(then) - read(now), NumberFormatting.PlusX));
    }

    /// <summary>The name is kept however the card is closed.</summary>
    protected override void OnPopupClose(bool instant)
    {
        if (NameField.Text != _game!.IslandsManager.ZooName) _game.IslandsManager.SetZooName(NameField.Text);
    }
}
