/*
 * Builds the quest rows about the player: levels, time played, social deeds and films watched. The
 * counts read one tracked value and ignore the subject, except for the story chapter film, which
 * gives no count unless the subject has a valid FilmReward. Social is the template for the rows on
 * SocialStats and leads either to a given window or to the entrance. Rows with a Film name a video
 * source and a callback, which Quest.WatchFilm calls once a film was watched in full; rows without
 * a way, such as those for time played, have nowhere to lead.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    /// <summary>
    /// DaysPlayedStreak is read as the days before the current one, so 1 is added: a stored 0 shows
    /// as 1 and a stored 4 as 5. RedeemGiftCode replaces the way that Social built, because
    /// Social's windows know nothing of the subject and this one needs its GiftCode. The movie
    /// theater row has no Film, so HasFilm is false for it; its way goes to the theater instead,
    /// opens the window only if the building is active, and offers a purchase only when there is no
    /// theater to go to.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfPlayers() =>
    [
        (QuestType.ReachXPLevel, new((from, _) => from.Of(from.State.LevelTracker), Says("reach_xp_level_x", Amount), _ => guide => guide.Open(new XPInfoPopupRequest()))),
        (QuestType.ReachAppealLevel, new(
            (from, _) => from.Of(from.State.ParkLevelTracker),
            Says("reach_x_y", Says("appeal_level"), Amount),
            _ => guide => guide.Open(new ZooEntranceInfoPopupRequest()))),
        (QuestType.PlayDaysStreak, new((from, _) => new StatisticCount<int>(from.Stats.DaysPlayedStreak, daysBefore => daysBefore + 1), Says("reward_play_days_streak", Amount))),
        (QuestType.PlaySessions, new((from, _) => from.Of(from.Stats.NumberOfTimesPlayed), Says("play_x", ParkName))),
        (QuestType.PlayMinutes, new((from, _) => from.Of(from.State.TotalMinutesPlayed), Says("spend_x_minutes_in_y", Amount, ParkName))),
        (QuestType.PlayFiveMinuteSessions, new((from, _) => from.Of(from.State.TotalFiveMinuteSessions), Says("play_x_for_5_minutes", ParkName))),
        (QuestType.PlayInGiftShop, new(
            (from, _) => from.Of(from.Buildings.NumberOfTimesPlayedInGiftShop),
            Says("play_in_x", Says("gift_shop")),
            _ => guide => GoToPlaza(guide, EntrancePlazaBuildingProperties.GiftShop, new GiftShopPopupRequest()))),

        (QuestType.VisitUniquePlayers, Social(stats => stats.UniquePlayersVisited, "visit_unique_players", static () => new FriendsPopupRequest())),
        (QuestType.LikeUniquePlayers, Social(stats => stats.UniquePlayersLiked, "give_players_a_like", static () => new FriendsPopupRequest())),
        (QuestType.LikesReceived, Social(stats => stats.LikesReceived, "likes_received")),
        (QuestType.HaveTotalFriends, Social(stats => stats.TotalFriends, "add_friends", static () => new FriendsPopupRequest(FriendsTab.Add))),
        (QuestType.SendFriendGift, Social(stats => stats.FriendGiftsSent, "send_gifts_to_friends", static () => new FriendsPopupRequest())),
        (QuestType.ChangeAvatar, Social(stats => stats.NumberOfTimesAvatarChanged, "change_your_avatar", static () => new SelectAvatarPopupRequest())),
        (QuestType.VisitFacebook, Social(stats => stats.NumberOfTimesFacebookVisited, "visit_x_facebook", static () => new CommunityPopupRequest())),
        (QuestType.VisitInstagram, Social(stats => stats.NumberOfTimesInstagramVisited, "visit_x_instagram", static () => new CommunityPopupRequest())),
        (QuestType.ViewNewsletterSignup, Social(stats => stats.NumberOfTimesNewsletterSignupViewed, "view_newsletter_signup", static () => new NewsletterPopupRequest())),
        (QuestType.RedeemGiftCode, Social(stats => stats.GiftCodePartsRedeemed, "redeem_gift_code") with
        {
            Way = static about => guide => guide.Open(new SettingsPopupRequest(about.GiftCode ?? "")),
        }),

        (QuestType.WatchStoryChapterVideo, new(
            (from, about) => about.FilmReward.IsValid ? from.Of(from.Stats.VideoStats.StoryChapterVideosWatched) : null,
            Says(
                "watch_a_video_to_receive_x_y",
                (about, _) => Localization.Integer(about.FilmReward.Value),
                (about, _) => about.FilmReward.ToCurrencyType().ToLocalization(about.FilmReward.Value)),
            Film: new(VideoSource.StoryChapterTaskQuest, stats => stats.StoryChapterVideoWatched()))),
        (QuestType.WatchDailyQuestVideos, new(
            (from, _) => from.Of(from.Stats.VideoStats.DailyQuestVideosWatched),
            Says("quest_watch_videos"),
            Film: new(VideoSource.DailyQuest, stats => stats.DailyQuestsVideoWatched()))),
        (QuestType.WatchMovieTheaterVideo, new(
            (from, _) => from.Of(from.Stats.VideoStats.MovieTheaterVideosWatched), Says("watch_movies_in_the_movie_theater"),
            _ => guide => guide.GoTo<Building>(
                    building => building.BuildingProperties.BuildingType == BuildingType.MovieTheater,
                    arrived: building => guide.Open(building.IsActive ? new MovieTheaterPopupRequest() : null))
                || guide.Buy(BuildingType.MovieTheater),
            Place: BuildingType.MovieTheater)),
        (QuestType.WatchCutTimeInHalfVideo, new((from, _) => from.Of(from.Stats.VideoStats.CutTimeInHalfVideosWatched), Says("cut_a_time_in_half_by_watching_a_video"))),
    ];

    /// <summary>
    /// The title is read each time the text is made, not when the table is built, so the long-lived
    /// rows don't hold on to an old one.
    /// </summary>
    private static QuestText ParkName => (_, _) => OMBUtilities.GameTitleLocalization;

    /// <summary>
    /// Finds the plaza building by its BaseKey and opens the window on arrival. The caller creates
    /// the request beforehand, so it exists even if no building matches. Nothing is offered for
    /// purchase in that case; the result of GoTo is simply passed on.
    /// </summary>
    private static bool GoToPlaza(WayFinder guide, string baseKey, PopupRequest window) =>
        guide.GoTo<ZooEntrancePlazaBuilding>(building => building.BaseKey == baseKey, arrived: _ => guide.Open(window));

    /// <param name="window">Where it is done; else the gate's card tells how it stands.</param>
    private static QuestKind Social(Func<SocialStats, TrackedPropertyReadOnly<int>> statistic, string text, Func<PopupRequest>? window = null) =>
        new((from, _) => from.Of(statistic(from.Stats.SocialStats)), Says(text), _ => guide => window is null ? guide.OpenEntrance() : guide.Open(window()));
}
