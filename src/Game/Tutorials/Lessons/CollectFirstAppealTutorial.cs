/*
 * Shows the player a habitat of the wished species with something to collect. OnBegin picks the
 * home and completes its profit process, and FindStep then points at it until its stacks are gone
 * or the goal is settled. An open window only makes it wait.
 */
namespace Brambleholt.Tutorials;

/// <summary>What fed animals bring. Nobody has to wait for it the first time.</summary>
public sealed class CollectFirstAppealTutorial(Game game, LessonGoals goals) : Tutorial(TutorialType.CollectFirstAppeal, game)
{
    private HabitatBuilding? _home;

    public override bool CanBegin =>
        Game.TutorialProgress.IsIntroductionFinished
        && goals.Find(Type)?.Species is { } species
        && Game.PopupManager.TopPopupRequest is null
        && FindHome(species) is not null;

    public override TutorialStep? FindStep() => _home is not { IsOnIsland: true } home ? TutorialStep.Lost
        : !home.ProfitModule.HasProfitStacks || goals.IsSettled ? null
        : Window is not null ? TutorialStep.Waiting
        : new TutorialStep(1)
        {
            Speech = Localization.Format(Localization.Key("tutorial.you_can_now_collect_x"), Localization.Key("stat.appeal").ToLower(isNoun: true)),
            Target = new TutorialTarget.InPark(home),
        };

    protected override void OnBegin()
    {
        _home = goals.Find(Type)?.Species is { } species ? FindHome(species) : null;
        // FindHome also accepts a home that is fed but has no stacks yet. FindStep would end the
        // lesson at once for such a home, so the process is completed first.
        _home?.ProfitModule.StackingProfitProcess.FulfillProcess();
    }

    /// <summary>
    /// The first match in building order wins; null when there is no island or no such home.
    /// </summary>
    private HabitatBuilding? FindHome(SpeciesProperties species)
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is HabitatBuilding { IsSuspended: false } home
                && home.CurrentSpecies == species
                && (home.NeedsModule.IsFulfilled || home.ProfitModule.HasProfitStacks))
            {
                return home;
            }

        return null;
    }
}
