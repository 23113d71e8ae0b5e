/*
 * Shows the active chapter of a story with its current task, quests and rewards, and collects what
 * has been earned. Opening subscribes Show to the sequence's changes and calls it once; from then
 * on each change redraws the whole page from the sequence, so the popup keeps no progress of its
 * own. Quest rows are kept and reused, while reward nodes are destroyed and built anew. Collecting
 * changes the chapter and leaves the redraw to the change event.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The story book: who asks for what, how far that is, and what there is for it. When a task is done its reward is collected here,
/// and at the end of a chapter a gift. It can always be closed.
/// </summary>
public sealed class StoryChapterPopup : Popup<StoryChapterPopupRequest>
{
    private const float Width = StoryQuestRow.Width;
    private const float RewardWidth = 330f;

    private readonly OMBText _chapter = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    private readonly OMBText _words = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    private readonly ProgressBarWithText _progress = Kit.ProgressBar("Chapter", "gold", TextFormat.CurrentAndMax);
    private readonly ClosedGift _gift = ClosedGift.Build(62f);
    private readonly MilestoneTooltip _giftTooltip = MilestoneTooltip.Build(aside: 150f, above: -146f);
    private readonly Node _list = Kit.Column("Quests", 8f);
    private readonly Node _rewards = Kit.Row("Rewards", 10f);
    private readonly OMBButton _experience = Kit.Button("Experience", ButtonStyleType.RectangleRoundedGreen, "how_to_get_experience");
    private readonly CurrencyAnimationSource _source = new() { PositionType = CurrencyAnimPositionType.RawPosition };
    /// <summary>
    /// Grows to the largest number of quests shown so far and doesn't shrink; rows beyond the
    /// current task's quests are hidden.
    /// </summary>
    private readonly List<StoryQuestRow> _rows = [];

    public StoryChapterPopup() : base(new PopupShell("StoryChapterPopup", 960f, 0f))
    {
        Shell.AddPurse();
        Shell.FitHeight(
            12f,
            new Node("Top")
            {
                new Node("Name", _chapter).Sized(130f, 44f).At(TextAnchor.MiddleLeft),
                _progress.Node.Filling(140f, 14f, 76f, 14f),
                _gift.Node.At(TextAnchor.MiddleRight),
            }.InReadingOrder().Fixed(Width, 62f),
            new Node("Words", _words).Fixed(Width, 84f),
            _list,
            Kit.Row("Reward", 14f, _rewards.Fixed(RewardWidth, 42f), CollectButton.Node, _experience.Node));
        _rewards.Add(_source);
        CollectButton.Clicked += OnCollectClicked;
        var look = new Button();
        look.Clicked += OnGiftClicked;
        _gift.Node.Add(new GraphicRaycastTarget());
        _gift.Node.Add(look);
        _gift.Node.Add(_giftTooltip.Node.At(TextAnchor.MiddleCenter));
        _giftTooltip.Initialize();
        _experience.Clicked += () => PopupManager.RequestInActiveSequence(new XPInfoPopupRequest());
    }

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    /// <summary>Of the first thing that is still to be done.</summary>
    public Node? GoButton => _rows.Select(static row => row.GoButton).FirstOrDefault(static button => button is not null);

    public override string AnalyticsScreenName => "story_chapter";

    private StorySequence Story => Request.Sequence;

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The event tells only of later changes, so the first drawing needs the direct call below.
        Story.ChangedEvent += Show;
        _giftTooltip.UpdateSortingOrder(Canvas.SortingOrder);
        Show(Story);
    }

    protected override void Release()
    {
        // Story reads the request, which must still hold the sequence that was subscribed to at
        // opening.
        Story.ChangedEvent -= Show;
        _giftTooltip.ResetView(automaticallyReset: false);
        _source.Deinitialize();
    }

    private void Show(StorySequence story)
    {
        // Once no chapter is active the last one stays on show, so a finished story still has a
        // page. This needs a sequence with at least one chapter, just as the speaker below needs a
        // chapter with at least one task.
        var chapter = story.ActiveChapter ?? story.Chapters[^1];
        var task = chapter.ActiveTask;
        Shell.Title.LocalizedString = chapter.Title;
        // Between tasks the giver of the chapter's last task speaks. The face is joyful when the
        // chapter or the current task is achieved.
        Shell.ShowSpeaker((task ?? chapter.Tasks[^1]).Properties.TaskGiver.GetPicture(chapter.IsAchieved || task is { IsAchieved: true } ? "joy" : null));
        _chapter.LocalizedString = Localization.Format(Localization.Key("chapter_x"), Localization.Integer(story.GetNumber(chapter)));
        _progress.SetFillSprite(Sprites.Get(story.Properties.VisualisationType == StoryChapterVisualisationType.RollerCoaster ? "ui/bar/blue" : "ui/bar/gold"));
        // Only tasks whose state is Completed count: two of five fill the bar to 2 of 5, whatever
        // progress the current task has made.
        _progress.SetProgress(chapter.Tasks.Count(other => other.State == StoryState.Completed), chapter.Tasks.Count);
        _gift.Show(chapter.Properties.GiftBoxType);
        // The order decides: a current task speaks first, then a level that still locks the
        // chapter, then an achieved chapter that waits for its gift. What is left means that the
        // story is done.
        _words.LocalizedString = task is not null ? task.Properties.Description
            : chapter.LockLevel is { } level ? Localization.Format(Localization.Key("chapter_level_requirement"), Localization.Integer(level))
            : Localization.Key(chapter.IsAchieved ? "chapter_done" : "story_done");
        // Without a task the empty list hides all the rows.
        ShowQuests(task?.Quests ?? []);
        foreach (var old in _rewards.Children.ToArray()) old.Destroy();
        if (task is not null) foreach (var reward in RewardRow.BuildAll(task.Reward, RewardWidth)) _rewards.Add(reward);
        _rewards.SetActive(task is not null);
        // One button serves both steps: its label asks to open the gift when the chapter is
        // achieved, and to collect the task's reward otherwise.
        CollectButton.Node.SetActive(story.HasReward);
        CollectButton.Texts[0].LocalizedString = Localization.Key(chapter.IsAchieved ? "open_wish" : "rewards.collect");
        _experience.Node.SetActive(chapter.LockLevel is not null);
    }

    private void ShowQuests(IReadOnlyList<Quest> quests)
    {
        // Rows are added only when there are too few, and the handler is attached once, at
        // creation. Attaching it on each redraw would run ShowHow several times for one click.
        while (_rows.Count < quests.Count)
        {
            var row = StoryQuestRow.Build();
            row.HelpWantedEvent += ShowHow;
            _rows.Add(row);
            _list.Add(row.Node);
        }

        // With four rows and two quests, rows 0 and 1 are filled and rows 2 and 3 hidden. A hidden
        // row keeps its old quest, but its GoButton is null because its button isn't active in the
        // tree.
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Node.SetActive(i < quests.Count);
            if (i < quests.Count) _rows[i].Show(quests[i]);
        }
    }

    /// <summary>A lesson shows it best, if there is one.</summary>
    private void ShowHow(Quest quest)
    {
        // The lesson is tried only when the quest names one that isn't empty; when TryTeach
        // declines, the quest shows its ordinary way.
        if (quest.Properties is not StoryQuestProperties { Lesson: { Length: > 0 } lesson } || !Game.TutorialManager.TryTeach(lesson)) quest.ShowWay();
    }

    private void OnGiftClicked()
    {
        // After the last chapter the gift stays visible, but a click on it does nothing. The
        // tooltip's title is the chapter label that Show has set before.
        if (Story.ActiveChapter is { } chapter) _giftTooltip.Show(_gift.Node, _chapter.LocalizedString!, chapter.Gift);
    }

    /// <summary>It is the player's before any lid is off.</summary>
    private void OnCollectClicked()
    {
        if (Story.ActiveChapter is not { } chapter) return;
        // Set up before anything is completed, so that the source already knows the chapter when
        // its rewards are given.
        _source.Initialize(chapter);
        // A result means that a task was completed, and the click ends there. Only when there was
        // no task to complete is the chapter itself tried, so one click never takes both the
        // task's reward and the gift.
        if (chapter.CompleteTask() is not null)
        {
            AudioManager.PlayClip(Clip.QuestComplete);
            return;
        }

        if (chapter.Complete() is not { } gift) return;
        // Completing the chapter has already given the gift, so the popup is told not to
        // distribute it and only shows it.
        var reward = new ReceiveRewardPopupRequest(gift, CurrenciesEarnedReason.StoryChapter, WarehouseSource.StoryChapter, enqueue: false) { DistributeRewards = false };
        PopupManager.RequestInActiveSequence(GiftBoxRewardPopupRequest.For(PopupManager, chapter.Properties.GiftBoxType, reward, enqueue: false));
    }
}
