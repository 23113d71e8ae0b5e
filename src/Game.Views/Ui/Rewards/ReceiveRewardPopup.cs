namespace Brambleholt.Ui;

public sealed class ReceiveRewardPopup : Popup<ReceiveRewardPopupRequest>
{
    private const float SmallestWidth = 620f;
    private const float RewardWidth = 186f;

    private Reward? _reward;

    public ReceiveRewardPopup() : base(new PopupShell("ReceiveRewardPopup", 700f, 0f))
    {
        Shell.CloseButton.Node.SetActive(false);
        var row = Kit.Row("Rewards", 16f);
        Shell.FitHeight(18f, new Node("Subtitle", SubtitleText), row, Kit.ButtonRow(CollectButton.Node));
        Shell.Root.Add(Rays.Node.At(TextAnchor.MiddleCenter));
        Rays.Node.SiblingIndex = 0;
        Shell.Root.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        Rewards = RewardsScrollRect.Build(Shell.Root, row);
        CollectButton.Clicked += OnCloseClicked;
    }

    public OMBText SubtitleText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public RewardsScrollRect Rewards { get; }

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    public Rays Rays { get; } = Kit.Rays(760f);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public override string AnalyticsScreenName => "receive_currencies";

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ReceiveRewardPopup);
        _reward = Request.Reward;
        Shell.Title.LocalizedString = Request.RewardHeaderTitleType.ToLocalizedString();
        SubtitleText.Node.SetActive(Request.SubTitleText is not null);
        SubtitleText.LocalizedString = Request.SubTitleText;
        Rewards.Initialize(RewardItemView.BuildAll(_reward));
        Shell.SetWidth(Math.Max(SmallestWidth, Rewards.Row.Children.Count * RewardWidth + 110f));
        Rewards.StartAnimation();
        CollectButton.Texts[0].LocalizedString = Localization.Key(_reward is null || !Request.DistributeRewards ? "continue_message_simple" : "rewards.collect");
        Rays.StartAnimation();
        Confetti.Play();
    }

    /// <summary>Once, however often it is closed.</summary>
    protected override void OnPopupClose(bool instant)
    {
        if (_reward is not { } reward) return;
        _reward = null;
        if (Request.DistributeRewards)
            Game.RewardDistributor.AddPendingReward(reward, new RewardOrigin(Request.CurrenciesEarnedReason, Request.WarehouseSource, FlyingCurrencyAmount: 1));
        AudioManager.PlayClip(Clip.QuestComplete);
        Request.OnCollect?.Invoke(reward);
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ReceiveRewardPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
