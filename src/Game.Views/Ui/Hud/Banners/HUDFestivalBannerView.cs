/*
 * Follows the running milestone festivals and offers a banner when a gift can be collected or a
 * task is achieved. Initialize treats festivals that already run like newly added ones:
 * OnEventAdded looks through them silently, then listens to their progress. Each progress change
 * sends Look through milestones and tasks again, and Tell lets through only what _told doesn't
 * hold yet.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>The festival has something for the player: a gift that is reached, or a task that is done.</summary>
[method: SetsRequiredMembers]
public sealed class HUDFestivalBannerView() : HUDPictureBannerView("Festival")
{
    private readonly HashSet<object> _told = [];
    private Game? _game;

    public override int Priority => 2;

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        game.EventDirector.EventAddedEvent += OnEventAdded;
        game.EventDirector.EventRemovedEvent += OnEventRemoved;
        foreach (var running in game.EventDirector.Events) OnEventAdded(running);
    }

    protected override bool IsToldBy(PopupRequest request) => request is MilestonesEventPopupRequest;

    protected override void OnDestroy()
    {
        if (_game is not null)
        {
            _game.EventDirector.EventAddedEvent -= OnEventAdded;
            _game.EventDirector.EventRemovedEvent -= OnEventRemoved;
            // Festivals that ended earlier lost their handler in OnEventRemoved; those still
            // running would otherwise keep calling this view after it is gone.
            foreach (var running in _game.EventDirector.Events) OnEventRemoved(running);
        }

        base.OnDestroy();
    }

    private void OnEventAdded(EventBase liveEvent)
    {
        if (liveEvent is not MilestonesEvent festival) return;
        // What was reached before is counted by the button.
        Look(festival, isNews: false);
        // Attached after the silent look, so that old successes are in _told before progress can
        // make news of them.
        festival.ProgressChangedEvent += OnProgressChanged;
    }

    private void OnEventRemoved(EventBase liveEvent)
    {
        if (liveEvent is MilestonesEvent festival) festival.ProgressChangedEvent -= OnProgressChanged;
    }

    private void OnProgressChanged()
    {
        // The event doesn't say which festival has moved, so all are looked through. With the
        // festival's window on top, successes are only noted, and closing it brings no late banner
        // for them.
        foreach (var running in _game!.EventDirector.Events)
            if (running is MilestonesEvent festival) Look(festival, isNews: _game.PopupManager.TopPopupRequest is not MilestonesEventPopupRequest);
    }

    private void Look(MilestonesEvent festival, bool isNews)
    {
        // Nothing is noted here, so what is reached before the festival is active can still be
        // news later.
        if (festival.State != EventState.Active) return;
        foreach (var milestone in festival.Milestones)
        {
            if (!milestone.FreeReward.CanCollect && !milestone.GoldPassReward.CanCollect) continue;
            // The free gift gives the picture if both can be collected. The milestone itself is
            // what gets noted, so its two gifts make one piece of news.
            var gift = milestone.FreeReward.CanCollect ? milestone.FreeReward : milestone.GoldPassReward;
            Tell(festival, milestone, isNews, RewardPicture.OfFirst(gift.Reward).Picture, Localization.Key("festival_milestone_reached"), MilestonesEventTab.Rewards);
        }

        foreach (var task in festival.Tasks.All)
        {
            if (task.Quest is { State: QuestState.Achieved } quest)
            {
                Tell(
                    festival,
                    quest,
                    isNews,
                    QuestPictures.Get(quest.Properties),
                    Localization.Format(Localization.Key("done_x"), quest.Description),
                    MilestonesEventTab.Tasks);
            }
        }
    }

    private void Tell(MilestonesEvent festival, object news, bool isNews, Sprite? picture, ILocalizedString text, MilestonesEventTab tab)
    {
        // Add has to come first: it notes the item even when it isn't news. The other way round,
        // the silent look would note nothing, and the first progress would announce old successes.
        if (!_told.Add(news) || !isNews) return;
        TryShowBanner(() => Show(picture, text), () => festival.RequestEventPopup(new MilestonesEventPopupRequestData(tab)), () => festival.State == EventState.Active);
    }
}
