namespace Brambleholt.Ui;

public sealed class AppealLevelUpPopupRequest(int level, long profitReward, long capacityReward, long guestsReward) : PopupRequest(
    dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public int Level => level;

    public long ProfitReward => profitReward;

    public long CapacityReward => capacityReward;

    public long GuestsReward => guestsReward;
}

/// <summary>More people have heard of the park: what the gate brings in from now on.</summary>
public sealed class AppealLevelUpPopup : Popup<AppealLevelUpPopupRequest>
{
    public AppealLevelUpPopup() : base(new PopupShell("AppealLevelUpPopup", 640f, 0f, "appeal_level_up"))
    {
        Shell.CloseButton.Node.SetActive(false);
        var heart = new Node("Level")
        {
            Rays.Node.At(TextAnchor.MiddleCenter),
            new Node("Heart", Kit.Icon("currency/Appeal")).Sized(200f, 200f).At(TextAnchor.MiddleCenter),
            new Node("Number", AppealLevelText).Sized(150f, 110f).At(TextAnchor.MiddleCenter, 0f, 6f),
        };
        var proceed = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");
        var whose = Kit.Text("your_park", FontSize.Size30, TextStyleType.BrownDefault);
        Shell.FitHeight(20f, heart.Fixed(300f, 190f), new Node("Whose", whose), Kit.Row("Gains", 16f, ProfitItem.Node, CapacityItem.Node, GuestsItem.Node), Kit.ButtonRow(proceed.Node));
        Shell.Root.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        proceed.Clicked += OnCloseClicked;
    }

    public OMBText AppealLevelText { get; } = Kit.Text(FontSize.Size60, TextStyleType.BordeauxSh);

    public GainView ProfitItem { get; } = GainView.Build("currency/Cash", "profit_amount");

    public GainView CapacityItem { get; } = GainView.Build("currency/Cash", "profit_storage");

    public GainView GuestsItem { get; } = GainView.Build("ui/sign/people", "guests");

    public Rays Rays { get; } = Kit.Rays(520f);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public override string AnalyticsScreenName => "appeal_level_up";

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.AppealLevelUpPopup);
        AppealLevelText.LocalizedString = Localization.Integer(Request.Level);
        ProfitItem.Show(Request.ProfitReward);
        CapacityItem.Show(Request.CapacityReward);
        GuestsItem.Show(Request.GuestsReward);
        Rays.StartAnimation();
        Confetti.Play();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.AppealLevelUpPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
