/*
 * Leads the player from the park to the tournament window and explains it there while a tournament
 * is running. TutorialManager asks FindStep a few times a second, and the answer follows from the
 * open window, from Heard and _explained, and inside the window from the participation state. A
 * null step completes the lesson, while TutorialStep.Lost only stops it, so it may begin again
 * with another tournament.
 */
namespace Brambleholt.Tutorials;

/// <summary>The first tournament: where it is found, how one takes part, what brings points, and what there is to win.</summary>
public sealed class TournamentTutorial(Game game) : Tutorial(TutorialType.Tournament, game)
{
    private const int News = 1;
    private const int Button = 2;
    private const int TooYoung = 3;
    private const int Join = 4;
    private const int Points = 5;
    private const int Prizes = 6;
    private const int SignIn = 7;

    private readonly EventQuery<LeaderboardEvent> _tournaments = game.EventQuerier.GetActiveEventQuery<LeaderboardEvent>();
    /// <summary>
    /// Counts the explanations tapped away inside the window; Heard counts only the news.
    /// </summary>
    private int _explained;

    public override bool IsNews => true;

    public override bool CanBegin => MayInterrupt && _tournaments.ActiveEvent is not null;

    /// <summary>
    /// Back in the park, one explanation heard is enough to complete the lesson. The arrow to the
    /// button has no speech, so the manager also completes it once the arrow has stood for 60
    /// seconds.
    /// </summary>
    public override TutorialStep? FindStep() => _tournaments.ActiveEvent is not { } tournament ? TutorialStep.Lost : Window switch
    {
        null when Heard == 0 => Say(News, Game.AboutYouData.Address("tutorial_tournament_news", EventUtils.GetEventTitle(tournament))),
        null => _explained > 0 ? null : new TutorialStep(Button) { Target = new TutorialTarget.EventOnDisplay(tournament) },
        LeaderboardEventPopupRequest { ContentType: LeaderboardEventPopupContentType.League } => null,
        LeaderboardEventPopupRequest => FindStep(tournament),
        _ => TutorialStep.Waiting,
    };

    /// <summary>
    /// The manager keeps one instance, and Begin resets only Heard: a count left from a stopped
    /// lesson would skip explanations.
    /// </summary>
    protected override void OnBegin() => _explained = 0;

    /// <summary>
    /// An eligible player gets points at 0, prizes at 1, sign-in at 2 if he may, then null. Below
    /// the level, one tap makes the count 1 and ends it.
    /// </summary>
    private TutorialStep? FindStep(LeaderboardEvent tournament) => tournament.GetParticipationState() switch
    {
        LeaderboardEventParticipationState.BelowUnlockLevel when _explained == 0 => Explain(
            TooYoung, Localization.Format(Localization.Key("you_need_to_be_level_x_to_participate"), Localization.Integer(tournament.EventProperties.UnlockLevel)), null),
        LeaderboardEventParticipationState.EventLocked => new TutorialStep(Join)
        {
            Speech = Localization.Key("tutorial_tournament_join"), Target = new TutorialTarget.InWindow(TutorialWindowPart.JoinTournament),
        },
        LeaderboardEventParticipationState.Eligible when _explained == 0 => Explain(
            Points,
            Localization.Format(
                Localization.Key("tutorial_tournament_points"),
                EventUtils.GetCurrencyName(tournament, CurrencyType.LeaderboardEventPoint),
                tournament.EventProperties.ActionBasedReward.ActionType.ToLocalizedString()),
            TutorialWindowPart.TournamentTask),
        LeaderboardEventParticipationState.Eligible when _explained == 1 => Explain(Prizes, Localization.Key("tutorial_tournament_prizes"), TutorialWindowPart.TournamentPrizes),
        LeaderboardEventParticipationState.Eligible when _explained == 2 && tournament.MaySignIn =>
            Explain(SignIn, Localization.Key("tutorial_tournament_sign_in"), TutorialWindowPart.TournamentSignIn),
        _ => null,
    };

    private TutorialStep Explain(int number, ILocalizedString speech, TutorialWindowPart? part) => new(number)
    {
        Speech = speech, Target = part is { } shown ? new TutorialTarget.InWindow(shown) : null, Continue = () => _explained++,
    };
}
