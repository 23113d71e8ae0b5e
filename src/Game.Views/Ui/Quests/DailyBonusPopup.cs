/*
 * Shows the week's gifts, the milestones and, for a returning player, the news from the park.
 * Opening lays the window out for one of these cases and Refresh fills it from the daily bonus
 * manager. The open button collects everything due and queues a popup that reveals it; when that
 * is collected, RefreshIfOpen brings the cards up to date. With nothing left to collect the same
 * button closes the window.
 */
namespace Brambleholt.Ui;

/// <summary>
/// A gift for each day of the week, and larger ones along the way. What is due is opened here, all in one box. Whoever was
/// away hears first how his park has done.
/// </summary>
public sealed class DailyBonusPopup : Popup<DailyBonusPopupRequest>
{
    private const int Days = 7;
    private const float Width = 990f;
    private const float LeastWidth = 560f;

    private readonly Node _week = Kit.Row("Week", 8f);

    public DailyBonusPopup() : base(new PopupShell("DailyBonusPopup", Width, 0f, "daily_bonus"))
    {
        // The window is left through the open button, so that a due gift isn't passed over by
        // closing.
        Shell.CloseButton.Node.SetActive(false);
        Shell.FitHeight(14f, News.Node, _week.With([.. Cards.Select(card => card.Node)]), Milestones.Node, Kit.ButtonRow(FilmButton.Node, OpenButton.Node));
        OpenButton.Clicked += OnOpenClicked;
        FilmButton.Clicked += OnFilmClicked;
    }

    public HomecomingView News { get; } = HomecomingView.Build();

    public IReadOnlyList<DailyGiftCard> Cards { get; } = [.. Enumerable.Range(0, Days).Select(_ => DailyGiftCard.Build())];

    public DailyMilestonesView Milestones { get; } = DailyMilestonesView.Build();

    public OMBButton OpenButton { get; } = Kit.Button("Open", ButtonStyleType.RectangleLargeRoundedGreen);

    public OMBButton FilmButton { get; } = Ui.FilmButton.Build("Film", "one_more_for_film");

    public override string AnalyticsScreenName => "daily_progress";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        Milestones.Initialize();
    }

    /// <summary>
    /// Back does what the button does: it collects first if something is due and closes only when
    /// nothing is.
    /// </summary>
    public override void OnBackButtonPressed() => OnOpenClicked();

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Localization.Key(Request.IsHomecoming ? "welcome_back" : "daily_bonus");
        News.Node.SetActive(Request.IsHomecoming);
        if (Request.IsHomecoming)
        {
            // Has to come before the layout below, which reads News.Width and News.HasMore as this
            // call leaves them.
            News.Show(
                Game.TutorialProgress.TutorialCharacterType,
                Game.Homecoming?.FindWord(Game.IslandsManager),
                TimeAway.Read(Game),
                PopupManager.TakeWaiting(HomecomingView.Tells, HomecomingView.MostTold),
                PopupManager,
                AskForGrownBabies);
        }

        // A returning player with nothing due sees only the news; on an ordinary opening the week
        // is shown even if everything has been collected.
        var hasGifts = !Request.IsHomecoming || Game.DailyBonusManager.IsAnyDue;
        // Without the week the window shrinks to the news, but not below 560: a single news card
        // needs 184 plus margins and still gets 560.
        Shell.SetWidth(hasGifts ? Width : Math.Max(LeastWidth, News.Width + Shell.Margins));
        _week.SetActive(hasGifts);
        // The milestones give up their room when presents or invitations are shown below the news.
        Milestones.Node.SetActive(hasGifts && !(Request.IsHomecoming && News.HasMore));
        Refresh();
    }

    protected override void OnFocusChanged()
    {
        // Another popup may have settled some of the news while it lay on top, so the counts are
        // read again when focus returns.
        if (IsInFocus && IsOpened && Request.IsHomecoming) News.ShowNews(TimeAway.Read(Game), AskForGrownBabies);
    }

    private void AskForGrownBabies()
    {
        // Kept on the request rather than here, so that whoever holds the request can tell the
        // question has been put.
        Request.HasAskedForGrownBabies = true;
        PopupManager.RequestInActiveSequence(AnimalsMaturePopupRequest.Ask(Game.IslandsManager));
    }

    private void Refresh()
    {
        var manager = Game.DailyBonusManager;
        for (var i = 0; i < Cards.Count; i++)
        {
            // There are always seven cards; those beyond the week's gifts are hidden, and the
            // check below keeps the index within the list.
            Cards[i].Node.SetActive(i < manager.Week.Gifts.Count);
            if (i < manager.Week.Gifts.Count) Cards[i].Show(manager.Week.Gifts[i], isToday: manager.Week.Gifts[i].Day == manager.Week.Day);
        }

        Milestones.Show(manager.Milestones, Canvas.SortingOrder);
        // Needs all three: a film gift still on offer, the source enabled for this player, and a
        // film that can be shown now.
        FilmButton.Node.SetActive(
            manager.OffersFilmGift
                && Game.VideoAds1Manager.IsOffered(VideoSource.DailyBonusReward)
                && Game.VideoAds1Manager.CanShow(VideoSource.DailyBonusReward));
        OpenButton.Texts[0].LocalizedString = Localization.Key(manager.IsAnyDue ? "open_now" : "button.done");
    }

    /// <summary>It is the player's before the lid is off.</summary>
    private void OnOpenClicked() => OpenGifts(hasWatchedFilm: false);

    private void OpenGifts(bool hasWatchedFilm)
    {
        var manager = Game.DailyBonusManager;
        // Taken before the film gift, and before any popup is queued, so the reward popups only
        // have to show it.
        var gifts = manager.CollectAll();
        var more = hasWatchedFilm ? manager.CollectFilmGift() : null;
        // All rewards are summed into one box, starting from the film gift or an empty reward.
        // Three due gifts and a film make one popup with four rewards in it, in the box of the
        // last gift. A film gift alone comes without a box, and with neither the window closes.
        if (gifts.Count > 0)
        {
            // The last one is the finest.
            PopupManager.RequestInActiveSequence(GiftBoxRewardPopupRequest.For(
                PopupManager,
                gifts[^1].GiftBoxType,
                CreateRequest(gifts.Aggregate(more ?? new Reward(), static (all, next) => all + next.Reward)),
                enqueue: false,
                openInstant: true));
        }
        else if (more is not null) PopupManager.RequestInActiveSequence(CreateRequest(more));
        else OnCloseClicked();
    }

    /// <summary>
    /// A film broken off early changes nothing; one watched to the end collects the due gifts
    /// together with the extra one.
    /// </summary>
    private void OnFilmClicked() => Game.VideoAds1Manager.ShowAd(
        isWatched =>
        {
            if (isWatched) OpenGifts(hasWatchedFilm: true);
        },
        VideoSource.DailyBonusReward);

    /// <summary>The week's card keeps the secret until the lid is off.</summary>
    private ReceiveRewardPopupRequest CreateRequest(Reward reward) =>
        new(reward, CurrenciesEarnedReason.DailyBonus, WarehouseSource.DailyBonus, enqueue: false) { DistributeRewards = false, OnCollect = _ => RefreshIfOpen() };

    /// <summary>
    /// Whoever has come home wants to see his park: once he has his gift, nothing keeps him here but another one. The film was offered
    /// beside it.
    /// </summary>
    private void RefreshIfOpen()
    {
        // The reward may be collected after this window has closed, when there is nothing to
        // redraw.
        if (!IsOpen) return;
        Refresh();
        if (Request.IsHomecoming && !Game.DailyBonusManager.IsAnyDue) OnCloseClicked();
    }
}
