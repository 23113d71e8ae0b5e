namespace Brambleholt.Ui;

public sealed class ReceiveRewardPopup : Popup
{
    public static readonly Template<ReceiveRewardPopup> Template = new(() =>
    {
        var shell = new PopupShell("ReceiveRewardPopup", 700f, 0f);
        shell.CloseButton.Node.SetActive(false);
        var rays = Kit.Rays(760f);
        var row = Kit.Row("Rewards", 16f);
        var subtitle = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var collect = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");
        shell.FitHeight(18f, new Node("Subtitle", subtitle), row, Kit.ButtonRow(collect.Node));
        shell.Root.Add(rays.Node.At(TextAnchor.MiddleCenter));
        rays.Node.SiblingIndex = 0;
        var confetti = Kit.Particles("Confetti", UiParticleLooks.Confetti);
        shell.Root.Add(confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        var popup = shell.Complete(new ReceiveRewardPopup
        {
            Shell = shell,
            SubtitleText = subtitle,
            Rewards = RewardsScrollRect.Build(shell.Root, row),
            CollectButton = collect,
            Rays = rays,
            Confetti = confetti,
        });
        collect.Clicked += popup.OnCloseClicked;
        return popup;
    });

    private const float SmallestWidth = 620f;
    private const float RewardWidth = 186f;

    private RewardDistributor? _rewardDistributor;
    private Reward? _reward;

    public required OMBText SubtitleText { get; init; }

    public required RewardsScrollRect Rewards { get; init; }

    public required OMBButton CollectButton { get; init; }

    public required Rays Rays { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public override string AnalyticsScreenName => "receive_currencies";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _rewardDistributor = model.Game!.RewardDistributor;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ReceiveRewardPopup);
        var receive = GetRequest<ReceiveRewardPopupRequest>();
        _reward = receive.Reward;
        Shell.Title.LocalizedString = receive.RewardHeaderTitleType.ToLocalizedString();
        SubtitleText.Node.SetActive(receive.SubTitleText is not null);
        SubtitleText.LocalizedString = receive.SubTitleText;
        Rewards.Initialize(RewardItemView.BuildAll(_reward));
        Shell.SetWidth(Math.Max(SmallestWidth, Rewards.Row.Children.Count * RewardWidth + 110f));
        Rewards.StartAnimation();
        CollectButton.Texts[0].LocalizedString = Localization.Key(_reward is null || !receive.DistributeRewards ? "continue_message_simple" : "rewards.collect");
        Rays.StartAnimation();
        Confetti.Play();
    }

    /// <summary>Once, however often it is closed.</summary>
    protected override void OnPopupClose(bool instant)
    {
        if (_reward is not { } reward) return;
        var receive = GetRequest<ReceiveRewardPopupRequest>();
        _reward = null;
        if (receive.DistributeRewards)
            _rewardDistributor!.AddPendingReward(reward, new RewardOrigin(receive.CurrenciesEarnedReason, receive.WarehouseSource, FlyingCurrencyAmount: 1));
        AudioManager.PlayClip(Clip.QuestComplete);
        receive.OnCollect?.Invoke(reward);
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ReceiveRewardPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
