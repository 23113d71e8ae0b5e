/*
 * Supplies the rows that tie quest types about guests and litter to a count and a way. The counts
 * follow park statistics, except for helped guests, which are taken from recorded deeds. The ways
 * look for the guest or litter that suits the quest, then settle for any guest, and at last open
 * the entrance when there is nobody to go to.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    /// <summary>
    /// Cleaning trash and cleaning the park share their words and their way but follow different
    /// statistics.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfGuests() =>
    [
        (QuestType.GuideVisitors, new((from, _) => from.Of(from.Stats.IslandsStats.NumberOfVisitorsGuided), Says("guide_visitors_successfully"), _ => GoToLostGuest)),
        (QuestType.HelpGuests, new(
            // The statistic counts those, too, who have helped themselves.
            (from, _) => from.Done(DeedType.GuestHelped), Says("make_guests_happy"),
            GoToTroubledGuest)),
        (QuestType.HelpAngryGuests, new(
            (from, _) => from.Of(from.Stats.IslandsStats.NumberOfAngryGuestsHelped), Says("calm_guests"), _ => guide => GoToAnyGuest(guide, IsAngry))),
        (QuestType.TapUniqueGuests, new(
            (from, _) => from.Of(from.Stats.IslandsStats.NumberOfUniqueGuestsTapped), Says("greet_new_guests"),
            _ => guide => guide.GoToGuest(guest => !guest.HasSeenInformation, HasProblem) || GoToAnyGuest(guide))),
        (QuestType.TapGuests, new(
            (from, _) => from.Of(from.Stats.IslandsStats.NumberOfGuestsTapped), Says("greet_guests"),
            _ => guide => GoToAnyGuest(guide, guest => !guest.HasSeenInformation))),
        (QuestType.CleanTrash, new((from, _) => from.Of(from.Stats.IslandsStats.NumberOfTrashCleaned), Says("clean_park"), _ => GoToLitter)),
        (QuestType.CleanPark, new((from, _) => from.Of(from.Stats.IslandsStats.NumberOfTimesParkCleaned), Says("clean_park"), _ => GoToLitter)),
    ];

    /// <summary>Who asks for the way; else the house that tells when somebody will.</summary>
    public static bool GoToLostGuest(WayFinder guide) =>
        guide.GoToGuest(guest => guest.VisitorQuest is not null)
        || guide.GoTo<ZooEntrancePlazaBuilding>(
            static building => building.BaseKey == EntrancePlazaBuildingProperties.VisitorCenter, arrived: building => guide.Open(new VisitorCenterPopupRequest(building)))
        || GoToAnyGuest(guide);

    /// <summary>
    /// The action is handed to the guide to run in its own search for litter; without litter, any
    /// guest will do.
    /// </summary>
    private static bool GoToLitter(WayFinder guide) => guide.GoToLitter(() => guide.Open(new CleanTrashModePopupRequest())) || GoToAnyGuest(guide);

    /// <summary>While nobody is in the park, the gate tells what brings people.</summary>
    private static bool GoToAnyGuest(WayFinder guide, Func<GuestWalker, bool>? best = null) => guide.GoToGuest(best: best) || guide.OpenEntrance();

    /// <summary>Problems pass, and whoever promises some has others when the player comes to help.</summary>
    private static Way GoToTroubledGuest(QuestSubject about) => guide =>
    {
        // This has to come before the search, so that a guest who is given a problem can be found
        // by it. It runs whenever the way is followed, not when it is made.
        if (about.CreatesProblems) guide.LetGuestNeedHelp();
        return guide.GoToGuest(HasProblem, IsAngry) || GoToAnyGuest(guide);
    };

    /// <summary>
    /// False for a guest without an emotion, since the pattern doesn't match null.
    /// </summary>
    private static bool HasProblem(GuestWalker guest) => guest.CurrentEmotion is { IsAwaitingHelp: true };

    /// <summary>
    /// Narrower than HasProblem: whoever passes here passes there too, so it can serve as the
    /// preference among troubled guests.
    /// </summary>
    private static bool IsAngry(GuestWalker guest) => guest.CurrentEmotion is { EmotionType: WalkerEmotionType.Angry, IsAwaitingHelp: true };
}
