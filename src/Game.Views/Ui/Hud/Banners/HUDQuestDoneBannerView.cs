/*
 * Looks through story tasks, wishes, challenges and daily quests for what is achieved, and offers
 * a banner for what wasn't noted before. Initialize looks once in silence; after that a change in
 * any of the four managers leads to a full look with news. Everything ends in the last Tell, which
 * notes the item in _told and schedules the banner.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>Something that was asked for is done, and there is something for it: from the story, a wish, a challenge or today's tasks.</summary>
[method: SetsRequiredMembers]
public sealed class HUDQuestDoneBannerView() : HUDPictureBannerView("QuestDone")
{
    /// <summary>
    /// Challenge and daily quests are taken out again when a look finds them in another state;
    /// story tasks and wishes stay in.
    /// </summary>
    private readonly HashSet<object> _told = [];
    private Game? _game;

    public override int Priority => 3;

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        // What was done before is counted by the buttons.
        Look(isNews: false);
        // Attached only after the silent look, which has put everything done so far into _told.
        game.StoryManager.ChangedEvent += OnStoryChanged;
        game.WishManager.ChangedEvent += OnChanged;
        game.ChallengesManager.ChangedEvent += OnChanged;
        game.DailyQuestsManager.ChangedEvent += OnChanged;
    }

    protected override bool IsToldBy(PopupRequest request) => request is StoryChapterPopupRequest or PersonalizedQuestsPopupRequest or QuestPopupRequest or DailyQuestsPopupRequest;

    protected override void OnDestroy()
    {
        if (_game is not null)
        {
            _game.StoryManager.ChangedEvent -= OnStoryChanged;
            _game.WishManager.ChangedEvent -= OnChanged;
            _game.ChallengesManager.ChangedEvent -= OnChanged;
            _game.DailyQuestsManager.ChangedEvent -= OnChanged;
        }

        base.OnDestroy();
    }

    private void OnStoryChanged(StorySequence story) => Look(isNews: true);

    private void OnChanged() => Look(isNews: true);

    private void Look(bool isNews)
    {
        var game = _game!;
        foreach (var story in game.StoryManager.All)
            if (story.ActiveChapter?.ActiveTask is { IsAchieved: true } task)
                Tell(task, task.Properties.TaskGiver.GetPicture("ring"), Localization.Key("story_task_done"), () => new StoryChapterPopupRequest(story), () => task.IsAchieved, isNews);
        foreach (var wish in game.WishManager.Wishes)
        {
            if (wish.Current is { State: QuestState.Achieved } goal)
                Tell(goal, QuestPictures.Get(goal, game.IslandsManager.CurrentIsland), Localization.Key("wish_done"), () => new PersonalizedQuestsPopupRequest(), () => goal.State == QuestState.Achieved, isNews);
        }

        // While these are locked or closed nothing of them is noted, so quests found achieved at
        // the first look after opening count as news.
        if (game.ChallengesManager.IsUnlocked) Tell(game.ChallengesManager.Quests, () => new QuestPopupRequest(), isNews);
        if (game.DailyQuestsManager.IsOpen) Tell(game.DailyQuestsManager.Quests, () => new DailyQuestsPopupRequest(), isNews);
    }

    private void Tell(IReadOnlyList<Quest> quests, Func<PopupRequest> request, bool isNews)
    {
        foreach (var quest in quests)
        {
            if (quest.State != QuestState.Achieved)
            {
                // Makes a quest that can be done again news again: achieved, it is told; seen
                // unachieved, it is forgotten; achieved once more, it is told once more.
                _told.Remove(quest);
                continue;
            }

            var text = Localization.Format(Localization.Key("done_x"), quest.Description);
            Tell(quest, QuestPictures.Get(quest.Properties), text, request, () => quest.State == QuestState.Achieved, isNews);
        }
    }

    private void Tell(object done, Sprite picture, ILocalizedString text, Func<PopupRequest> request, Func<bool> isWaiting, bool isNews)
    {
        // An item counts as told even if TryShowBanner then refuses it. If a wish and a daily
        // quest are found done in the same look, the wish comes first and takes the turn, and the
        // quest gets no banner.
        if (!_told.Add(done) || !isNews) return;
        // The window's request is built only at the tap, and isWaiting drops the banner if the
        // reward was fetched while it waited.
        TryShowBanner(
            () =>
            {
                Picture.Sprite = picture;
                BannerText.LocalizedString = text;
            },
            () => _game!.PopupManager.RequestSinglePopup(request()),
            isWaiting);
    }
}
