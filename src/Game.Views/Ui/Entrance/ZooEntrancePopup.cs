/*
 * Shows the player's park in four tabs, under a header with face, name, level and fame. Initialize
 * gives the pages their game and connects the tabs; opening subscribes to the social events, fills
 * the header and the admission page, and then opens a tab. Each change of tab goes through
 * ShowPage, which turns on one page and refreshes it if it has a Show of its own. Face and fame
 * follow their events, while levels and profits are read once per opening.
 */
namespace Brambleholt.Ui;

/// <summary>The park's card: its name, how well known it is, and what the gate brings in at this level and the next.</summary>
public sealed partial class ZooEntrancePopup : Popup<ZooEntrancePopupRequest>
{
    public AvatarView Avatar { get; } = AvatarView.Build(64f);

    /// <summary>What other players think of the park; there for whoever is signed in.</summary>
    public Node Fame { get; } = Kit.Row("Fame", 14f);

    public Picture Picture { get; } = Kit.Icon();

    public TextField NameField { get; } = Kit.Field("Name", "my_park");

    public OMBText LevelText { get; } = Kit.Text(FontSize.Size30, TextStyleType.GoldSh, minSize: FontSize.Size18);

    public ProgressBarWithText LevelBar { get; } = Kit.ProgressBar("Level", "gold", TextFormat.CurrentAndMax);

    public BadgeTabController<ZooEntranceTab> Tabs { get; }

    /// <summary>What each tab shows.</summary>
    public IReadOnlyDictionary<ZooEntranceTab, Node> Pages { get; }

    /// <summary>
    /// Built without a game: it has no tiles before Initialize and no balances before its tab is
    /// opened.
    /// </summary>
    public InventoryPage Inventory { get; } = InventoryPage.Build();

    public JournalPage Journal { get; } = JournalPage.Build();

    public GatePage Gate { get; } = GatePage.Build();

    public OMBText ParkLevelText { get; } = Kit.Text(FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size22);

    public ProgressBarWithText AppealBar { get; } = Kit.ProgressBar("Appeal", "pink", TextFormat.CurrentAndMax);

    public StatisticView ProfitView { get; } = StatisticView.Build("Profit", "profit_amount");

    public StatisticView CapacityView { get; } = StatisticView.Build("Capacity", "profit_storage");

    public StatisticView GuestsView { get; } = StatisticView.Build("Guests", "guests_capital");

    public override string AnalyticsScreenName => "entrance";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        // Has to go first, as the lines below already read Game.
        base.Initialize(model, popupViewModel);
        Inventory.Initialize(Game);
        Journal.Initialize(Game);
        // Trying on a gate closes this window, so that the park behind it can be seen.
        Gate.Initialize(Game, OnCloseClicked);
        Tabs.Initialize();
        // Connected before OnPopupOpen opens a tab, so that the first page is filled in the same
        // way as later ones.
        Tabs.TabChangedEvent += ShowPage;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.SocialManager.Avatars.AvatarElementChangedEvent += ShowWho;
        Game.SocialManager.SyncingChangedEvent += ShowFame;
        ShowWho();
        ShowFame();
        // Asked for after subscribing, so that ShowFame hears when newer numbers arrive; until
        // then the row shows what is already known.
        Game.SocialManager.PullOwnGameProfile();
        ShowAdmission();
        // Who has no points yet needn't be shown what they buy.
        Find(ZooEntranceTab.Gate).Node.SetActive(Game.ShopManager.IsUnlocked);
        // A tab that the request names wins, then the one selected last, then admission. Without a
        // wish, a window left on the gate opens on the gate again.
        Tabs.OpenTab(Request.Tab ?? Tabs.SelectedTabId ?? ZooEntranceTab.Admission);
    }

    protected override void Release()
    {
        Game.SocialManager.Avatars.AvatarElementChangedEvent -= ShowWho;
        Game.SocialManager.SyncingChangedEvent -= ShowFame;
        // Called whichever tab was open, so Hide has to bear a journal that is already hidden.
        Journal.Hide();
    }

    private void ShowWho() => Avatar.UpdateVisuals(Game.SocialManager.Avatars.ActiveAvatarPortrait.PortraitType, Game.SocialManager.Avatars.ActiveAvatarBackground.BackgroundType);

    private void ShowFame()
    {
        var profile = Game.SocialManager.GetOwnProfileData();
        // The pattern fails for a missing profile as well as for an empty one; in both cases the
        // row is hidden and stays without signs.
        Fame.SetActive(profile is { IsEmpty: false });
        // Old signs go first, since this runs again at each sync and would otherwise add two more
        // each time.
        foreach (var old in Fame.Children.ToArray()) old.Destroy();
        if (profile is not { IsEmpty: false }) return;
        Add("people", UniqueVisitRegistrar.UniqueVisitsKey);
        Add("heart", LikeRegistrar.LikeAmountKey);

        void Add(string sign, string key)
        {
            var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
            // A profile without this key counts as 0.
            amount.LocalizedString = Localization.Integer(profile.GetInt(key, 0));
            Fame.Add(new Node(sign, Kit.Panel("pill"))
            {
                new Node("Icon", Kit.Icon($"ui/sign/{sign}")).Sized(32f, 32f).At(TextAnchor.MiddleLeft, 12f),
                new Node("Amount", amount).Filling(44f, 2f, 12f, 2f),
            }.InReadingOrder().Fixed(130f, 40f));
        }
    }

    /// <summary>
    /// Single throws if a tab is missing or there twice, so each tab asked for here must be built
    /// exactly once in the constructor.
    /// </summary>
    private BadgeTabView<ZooEntranceTab> Find(ZooEntranceTab tab) => Tabs.Tabs.Single(other => other!.TabId == tab)!;

    private void ShowPage(ZooEntranceTab tab)
    {
        foreach (var (other, page) in Pages) page.SetActive(other == tab);
        if (tab == ZooEntranceTab.Inventory) Inventory.Show();
        // The else belongs to this line alone: any tab but the journal hides it, even if it was
        // never shown.
        if (tab == ZooEntranceTab.Journal) Journal.Show();
        else Journal.Hide();
        if (tab == ZooEntranceTab.Gate) Gate.Show();
        // Read after the page has been shown, and at each change of tab, whichever one is opened.
        Find(ZooEntranceTab.Journal).Badge.SetAmount(Game.JournalManager.UnreadCount);
    }

    private void ShowAdmission()
    {
        var state = Game.GameState;
        LevelText.LocalizedString = Localization.Integer(state.Level);
        // Balances count from the very beginning, but the bar only shows the way from this level
        // to the next. If the level began at 100, the next begins at 250 and the player has 160,
        // it shows 60 of 150.
        var (levelReached, nextLevel) = (state.GetXpForLevel(state.Level), state.GetXpForLevel(state.Level + 1));
        LevelBar.SetProgress(state.GetBalance(CurrencyType.XP) - levelReached, nextLevel - levelReached);
        Picture.Sprite = Sprites.Get(
            EntrancePictures.Get(
                $"building/{Request.Building.BaseKey}",
                Game.IslandsManager.CurrentIsland?.EntranceLook.Shown ?? ZooEntranceStyleType.Default));
        // This may set off TextChanged, whose handler ignores a name equal to the stored one.
        NameField.Text = Game.IslandsManager.ZooName;
        ParkLevelText.LocalizedString = Localization.Integer(state.ParkLevel);
        // The same reckoning as for the player's level, with appeal and the park's level.
        var (reached, next) = (state.GetAppealForParkLevel(state.ParkLevel), state.GetAppealForParkLevel(state.ParkLevel + 1));
        AppealBar.SetProgress(state.GetBalance(CurrencyType.Appeal) - reached, next - reached);
        var (now, then) = (state.CurrentParkLevelProperties, state.GetParkLevelProperties(state.ParkLevel + 1));
        // Only the first profit entry is shown, and both levels must have one, or the index
        // throws.
        var currency = now.ProfitPerStack[0];
        var icon = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
        Compare(ProfitView, icon, level => level.ProfitPerStack[0].Value);
        // Has to follow Compare, which shows the bare profit per stack: the text becomes earnings
        // over the interval, while the gain beside it stays a difference per stack.
        ProfitView.ValueText.LocalizedString = Statistic.Earnings(currency, now.ProfitIntervalSeconds).Value;
        // What fits in before it must be collected: 50 per stack and 8 stacks make 400. If the
        // next level gives 60 with as many stacks, the gain shown is 80.
        Compare(CapacityView, icon, level => level.ProfitPerStack[0].Value * level.ProfitMaxStacks);
        Compare(GuestsView, Sprites.Get("ui/sign/people"), level => level.Guests);

        // Takes the same figure from both levels. Guests going from 20 to 25 show a gain of 5; if
        // nothing changes, null is passed in place of a gain of zero.
        void Compare(StatisticView view, Sprite? sprite, Func<ParkLevelProperties, long> read) =>
            view.Show(sprite, Localization.Integer(read(now)), read(then) == read(now) ? null : Localization.Integer(read(then) - read(now), NumberFormatting.PlusX));
    }
}
