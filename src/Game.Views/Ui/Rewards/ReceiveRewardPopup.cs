/*
 * Shows a received reward as a grid of cards and passes it on when it is collected. The
 * constructor builds the fixed layout; OnPopupOpen then fills in texts and cards, sizes the window
 * around them and starts the animations. The Collect button and the back button both go through
 * OnCloseClicked, while Settle books the reward of the request. OnPopupOpen pushes a frame rate
 * request that Release pops, so the two must stay paired.
 */
namespace Brambleholt.Ui;

public sealed class ReceiveRewardPopup : Popup<ReceiveRewardPopupRequest>
{
    private const float SmallestWidth = 620f;
    private const float CardGap = 16f;
    /// <summary>
    /// One card with the gap beside it: 170 + 16 = 186. The 170 has to match the cell size of Cards
    /// and the fixed card size in RewardItemView, or the window is measured wrongly.
    /// </summary>
    private const float RewardWidth = 170f + CardGap;
    private const float RewardHeight = 152f + CardGap;
    private const int MostCardsInRow = 6;

    /// <summary>Where there are more than two usual rows of them.</summary>
    private const int MostCardsInLongRow = 8;

    /// <summary>What the window needs besides its cards.</summary>
    private static readonly Vector2 Around = new(110f, 290f);

    public ReceiveRewardPopup() : base(new PopupShell("ReceiveRewardPopup", 700f, 0f))
    {
        Shell.CloseButton.Node.SetActive(false);
        var row = new Node("Rewards", Cards);
        Shell.FitHeight(18f, new Node("Subtitle", SubtitleText), row, Kit.ButtonRow(CollectButton.Node));
        Shell.Root.Add(Rays.Node.At(TextAnchor.MiddleCenter));
        Rays.Node.SiblingIndex = 0;
        Shell.Root.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        Rewards = RewardsScrollRect.Build(Shell.Root, row);
        CollectButton.Clicked += OnCloseClicked;
    }

    public OMBText SubtitleText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public FlowGridLayoutGroup Cards { get; } = new() { CellSize = new Vector2(170f, 152f), Spacing = new Vector2(CardGap, CardGap), ChildAlignment = TextAnchor.UpperCenter };

    public RewardsScrollRect Rewards { get; }

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    public Rays Rays { get; } = Kit.Rays(760f);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public override string AnalyticsScreenName => "receive_currencies";

    public override void OnBackButtonPressed() => OnCloseClicked();

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ReceiveRewardPopup);
        Shell.Title.LocalizedString = Request.RewardHeaderTitleType.ToLocalizedString();
        SubtitleText.LocalizedString = Request.SubTitleText ?? Explain();
        SubtitleText.Node.SetActive(SubtitleText.LocalizedString is not null);
        Rewards.Initialize(RewardItemView.BuildAll(Request.Reward, Game.Properties));
        // Rows are equally long, so that no card stands alone.
        var count = Rewards.Row.Children.Count;
        var most = count > 2 * MostCardsInRow ? MostCardsInLongRow : MostCardsInRow;
        // Rounds up. With 13 cards a row may hold 8, so there are (13 + 7) / 8 = 2 rows and then
        // (13 + 1) / 2 = 7 columns. Without cards one row remains, which keeps the next division
        // from failing.
        var rows = Math.Max(1, (count + most - 1) / most);
        Cards.ConstraintCount = (count + rows - 1) / rows;
        var needed = Around + new Vector2(Cards.ConstraintCount * RewardWidth, rows * RewardHeight);
        Shell.SetWidth(Math.Max(SmallestWidth, needed.X));
        // A large heap is seen from farther away.
        var screen = new Vector2(Display.DesignWidth, Display.DesignHeight);
        // The larger overshoot of the two axes scales both, so the proportions stay; the factor is
        // at least 1, so a small window is not enlarged.
        Shell.CanvasScaler.DesignSize = screen * Math.Max(1f, Math.Max((needed.X + 2f * CardGap) / screen.X, needed.Y / screen.Y));
        Shell.CanvasScaler.Apply();
        Rewards.StartAnimation();
        CollectButton.Texts[0].LocalizedString = Localization.Key(Request.Reward is null || !Request.DistributeRewards ? "continue_message_simple" : "rewards.collect");
        Rays.StartAnimation();
        Confetti.Play();
    }

    protected override void Settle(ReceiveRewardPopupRequest request)
    {
        // Without a reward there is no booking, no sound and no callback.
        if (request.Reward is not { } reward) return;
        // A request that doesn't distribute skips only the booking; the sound and OnCollect still
        // follow.
        if (request.DistributeRewards)
            Game.RewardDistributor.AddPendingReward(reward, new RewardOrigin(request.CurrenciesEarnedReason, request.WarehouseSource, FlyingCurrencyAmount: 1));
        AudioManager.PlayClip(Clip.QuestComplete);
        request.OnCollect?.Invoke(reward);
    }

    /// <summary>What a single present is for: it may be the first of its kind. Everybody knows coins and diamonds.</summary>
    private ILocalizedString? Explain()
    {
        // Currency.Invalid is the fallback when the single thing is not a currency; it fails the
        // IsValid test, so no text is shown.
        if (Request.Reward is not { DistinctRewardCount: 1 } reward || reward.Currencies.Rewards.FirstOrDefault(Currency.Invalid) is not { IsValid: true } only) return null;
        var type = only.ToCurrencyType();
        if (type is CurrencyType.Cash or CurrencyType.Gold or CurrencyType.Card or CurrencyType.Part || Game.TutorialProgress.IsExplained(type)) return null;
        // Looking up the text also marks the type as explained, so call this only when the result
        // will be shown.
        Game.TutorialProgress.SetExplained(type);
        return Game.TutorialManager.GetExplanation(type);
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ReceiveRewardPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
