/*
 * Accompanies the first birth from the open birth window to placing the baby in a habitat. OnBegin
 * notes the time, and FindStep stays silent until the reveal is over, gives two speeches and then
 * points to adoption. Any window other than the birth or the placing of a bred animal ends the
 * lesson.
 */
namespace Brambleholt.Tutorials;

/// <summary>The first baby of the park: somebody needs a handkerchief, and the newborn moves in.</summary>
public sealed class FirstBirthTutorial(Game game) : Tutorial(TutorialType.FirstBirth, game)
{
    /// <summary>Until the cloth is off the basket, and everybody has seen who is in it.</summary>
    private const double SecondsToMarvel = 4.6;

    private const int Joy = 1;
    private const int Home = 3;
    private const int Adopt = 4;
    private const int Place = 5;

    private double _begunAt;

    public override bool CanBegin => Game.TutorialProgress is { IsIntroductionFinished: true, SkipsOptionalTutorials: false } && Window is BirthPopupRequest { Baby: not null };

    public override TutorialStep? FindStep()
    {
        // Must come before the check for the birth window: while the baby is being placed another
        // window is open, and that check would end the lesson.
        if (Window is BuildHabitatObjectConfirmPopupRequest { HabitatObjectBuilderRequest: BredAnimalBuilderRequest })
            return new TutorialStep(Place) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm) };
        if (Window is not BirthPopupRequest { Baby: not null }) return null;
        // Begun at 10.0, the first speech comes at 14.6 at the earliest.
        if (Clock.UnscaledTime < _begunAt + SecondsToMarvel) return TutorialStep.Waiting;
        var target = new TutorialTarget.InWindow(TutorialWindowPart.Newborn);
        if (Heard == 0) return Say(Joy, Game.AboutYouData.Address("tutorial_oh_0_i_cant_believe_it_the_first_ever_baby_animal_born_in_our_own_zoo"), target);
        return Heard > 1
            ? new TutorialStep(Adopt) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Adopt) }
            : Say(
                Home,
                Localization.Key("tutorial.you_can_decide_if_you_want_to_move_this_baby_to_a_habitat_right_away_or_do_it_later"),
                target);
    }

    protected override void OnBegin() => _begunAt = Clock.UnscaledTime;
}
