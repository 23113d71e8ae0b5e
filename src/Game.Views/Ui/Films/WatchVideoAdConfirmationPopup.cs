/*
 * Asks before a film is watched and shows the reward for it. Opening fills the reward view from
 * the request; the watch button closes the popup and then calls the request's OnConfirm, which
 * decides what happens next.
 */
namespace Brambleholt.Ui;

/// <summary>A film for this? Nobody is surprised by one.</summary>
public sealed class WatchVideoAdConfirmationPopup : Popup<WatchVideoAdConfirmationPopupRequest>
{
    public WatchVideoAdConfirmationPopup() : base(new PopupShell("WatchVideoAdConfirmationPopup", 600f, 0f, "watch_film_title"))
    {
        var reward = Kit.Row("Reward", 10f, new Node("Icon", RewardView.Icon).Fixed(84f, 84f), new Node("Amount", RewardView.AmountText!));
        reward.Add(RewardView);
        Shell.FitHeight(
            18f,
            new Node("Question", Kit.Text("watch_film_question", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)),
            reward,
            Kit.ButtonRow(WatchButton.Node));
        WatchButton.Clicked += OnWatchClicked;
    }

    public CurrencyView RewardView { get; } = new()
    {
        Icon = Kit.Icon(),
        AmountText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault),
        CurrencyAmountFormatting = CurrencyAmountFormatting.PlusAmount,
    };

    public OMBButton WatchButton { get; } = FilmButton.Build("Watch", "watch_film");

    public override string AnalyticsScreenName => "watch_video_confirmation";

    protected override void OnPopupOpen(PopupRequest request) => RewardView.Initialize(Request.Reward);

    private void OnWatchClicked()
    {
        // A further click after closing does nothing, so one request isn't confirmed twice.
        if (!IsOpen) return;
        // Read before closing, so that it doesn't depend on what closing does to the request.
        var confirm = Request.OnConfirm;
        ClosePopup();
        confirm();
    }
}
