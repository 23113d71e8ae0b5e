/*
 * Draws the player to the festival ground and, once he has opened the event calendar, explains it.
 * Progress is kept in Heard alone: at 0 the noise is mentioned, at 1 the ground is pointed out or
 * the open calendar explained, and beyond that the lesson ends.
 */
namespace Brambleholt.Tutorials;

/// <summary>There is music on the festival ground. Who follows it finds the calendar.</summary>
public sealed class FestivalGroundTutorial(Game game) : PlazaTutorial(TutorialType.HighlightFestivalTerrain, game, EntrancePlazaBuildingProperties.FestivalTerrain)
{
    private const int Music = 1;
    private const int Ground = 2;
    private const int Calendar = 3;

    public override bool CanBegin =>
        Settings.HighlightFestivalTerrainTutorialEnabled
        && MayInterrupt
        && Game.EventRoster.DisplayedEventOrganizers.Count > 0
        && FindPlace() is not null;

    /// <summary>
    /// The place is looked up on each call, so the lesson also ends if it disappears. The arms with
    /// a condition must stay above the plain null one, which would otherwise end the lesson early.
    /// </summary>
    public override TutorialStep? FindStep() => FindPlace() is not { } ground ? null : Window switch
    {
        null when Heard == 0 => Say(Music, Game.AboutYouData.Address("tutorial_did_you_hear_the_noise_of_x", ground.LocalizedName), new TutorialTarget.InPark(ground)),
        null when Heard == 1 => new TutorialStep(Ground) { Target = new TutorialTarget.InPark(ground) },
        EventCalendarPopupRequest when Heard == 1 =>
            Say(Calendar, Localization.Key("tutorial_highlight_event_calendar"), new TutorialTarget.InWindow(TutorialWindowPart.EventList)),
        null or EventCalendarPopupRequest => null,
        _ => TutorialStep.Waiting,
    };
}
