/*
 * Picks the next step of the opening hour from the list in the balance data and turns it into a
 * Wish. FindNext walks that list in order, passing over steps that are achieved, given or not yet
 * startable; Create builds the goals of a step by its identifier, for a new wish as for a stored
 * one. The set of achieved identifiers ties both to the player's progress: Remember, SetAchieved
 * and FindNext add to it, and CanStart looks there for the previous step. Remember has to come
 * before FindNext, or steps achieved in an earlier session would be offered again.
 */
namespace Brambleholt.Quests;

/// <summary>Leads through the first hour: one step after the other, each as soon as it can be done.</summary>
public sealed class FirstSteps(WishesProperties properties, WishDependencies dependencies, Func<SpeciesProperties?> findStarterSpecies)
{
    /// <summary>Who has come so far needn't be praised for his first windmill.</summary>
    private const int LevelOfTheExperienced = 10;

    private readonly HashSet<string> _achieved = [];

    public void Remember(IEnumerable<string> achieved) => _achieved.UnionWith(achieved);

    public IReadOnlyCollection<string> Achieved => _achieved;

    public void SetAchieved(Wish step) => _achieved.Add(step.Identifier);

    public bool Contains(string identifier) => properties.FirstSteps.Any(step => step.Identifier == identifier);

    /// <param name="isGiven">It stands at its place, or waits for it.</param>
    public FirstStepProperties? FindNext(Func<string, bool> isGiven)
    {
        foreach (var step in properties.FirstSteps)
        {
            if (_achieved.Contains(step.Identifier) || isGiven(step.Identifier) || !CanStart(step)) continue;
            // Below level 10 a step is returned even if everything it asks for is there already,
            // and Create then marks those goals as achieved. From level 10 on it is returned only
            // if at least one goal is still open.
            if (dependencies.GameState.Level < LevelOfTheExperienced || !step.Goals.All(goal => IsDone(goal, goal.Subject))) return step;
            // Counts as achieved without becoming a wish, so a later step in the list that names
            // it as PreviousStep can start in this same pass.
            _achieved.Add(step.Identifier);
        }

        return null;
    }

    /// <summary>None when the balance data know it no longer.</summary>
    public Wish? Create(StorageDictionary storage, string identifier)
    {
        // A step without goals gives null too: Wish.Serialize reads Goals[0], so a wish needs at
        // least one.
        if (properties.FirstSteps.FirstOrDefault(step => step.Identifier == identifier) is not { Goals.Count: > 0 } step) return null;
        // Must be asked before the Wish is built, because its constructor reaches for "Goals" in
        // the same storage.
        var isNew = !storage.Contains("Goals");
        var wish = new Wish(storage, identifier, node => [.. step.Goals.Select(goal => CreateGoal(node.GetStorageDict(goal.Identifier), goal))]);
        if (!isNew) return wish;
        // The wish's goals were made in the order of step.Goals, so one index fits both lists.
        for (var i = 0; i < step.Goals.Count; i++)
            if (IsDone(step.Goals[i], wish.Goals[i].Properties.Subject)) wish.Goals[i].Achieve();
        return wish;
    }

    private WishGoal CreateGoal(StorageDictionary node, FirstStepGoalProperties goal)
    {
        var starterSpecies = findStarterSpecies();
        var subject = goal.Target.UsesStarterSpecies ? goal.Subject with { Species = starterSpecies } : goal.Subject;
        // Amount and gift go in as functions and follow the level at the time of the call:
        // WishGoal makes the gift only if storage holds none, and GrowCoins makes another to
        // compare the coins.
        return new WishGoal(
            node, goal.Identifier, goal.Type, subject, goal.Target, () => goal.Target.GetAmount(dependencies.GameState.Level),
            () => goal.Gift.Create(goal.Target.LevelRange?.PercentageInRange(dependencies.GameState.Level) ?? 0f, starterSpecies, dependencies.GameState), dependencies);
    }

    private bool CanStart(FirstStepProperties step)
    {
        var (wanted, features) = (step.Conditions.Conditions, dependencies.Properties.FeatureFlagProperties);
        // A previous step that the balance data don't list holds nothing up; otherwise removing
        // one would block all that follow it. The conditions below count only where their flag is
        // set.
        return (step.Conditions.PreviousStep.Length == 0 || _achieved.Contains(step.Conditions.PreviousStep) || !Contains(step.Conditions.PreviousStep))
            && step.Goals.All(goal => goal.Subject.Island is not { } island || dependencies.IslandsManager.IsUnlocked(island))
            && (!wanted.HasFlag(StepCondition.HasStarterSpecies) || findStarterSpecies() is not null)
            && (!wanted.HasFlag(StepCondition.PowerGenerationEnabled) || features.PowerGenerationEnabled)
            && (!wanted.HasFlag(StepCondition.ZookeepersEnabled) || features.ZookeepersEnabled)
            && (!wanted.HasFlag(StepCondition.TargetsUnlocked) || step.Goals.All(goal => IsUnlocked(goal.Subject, step.Conditions.TargetAmountUnlocked)))
            && (!wanted.HasFlag(StepCondition.FeatureUnlocked) || step.Goals.All(goal => WishKinds.Get(goal.Type).IsUnlocked(dependencies)));
    }

    private bool IsUnlocked(QuestSubject subject, int amount)
    {
        var wanted = (IHaveUnlockLevels?)subject.Building ?? subject.Animal ?? (IHaveUnlockLevels?)subject.HabitatObject;
        // A subject without building, animal or habitat object has no level to wait for and
        // passes. With an amount of 2, something unlocked once so far fails.
        return wanted?.NumberOfTimesUnlocked(dependencies.GameState.Level) is not { } unlocked || unlocked >= amount;
    }

    /// <summary>
    /// The first flag that matches the subject decides alone, and without a match the answer is
    /// false. HasTargetBuilding wants TargetAmountAvailable active buildings, while for an upgrade
    /// a single building of the wanted level is enough.
    /// </summary>
    private bool IsDone(FirstStepGoalProperties goal, QuestSubject subject)
    {
        var (done, islands) = (goal.DoneConditions.Conditions, dependencies.IslandsManager);
        if (subject.Building is { } building)
        {
            if (done.HasFlag(StepDoneCondition.HasTargetBuilding)) return Count<Building>(one => one.IsActive && one.BuildingProperties == building);
            if (done.HasFlag(StepDoneCondition.HasTargetUpgradedBuilding))
                return islands.FindBuildings<Building>(one => one.BuildingProperties == building && (subject.IsMaxUpgradeLevel
                    ? one.BuildingUpgradeModule is { IsMaxLevel: true }
                    : one.Level >= subject.UpgradeLevel)).Any();
        }

        if (done.HasFlag(StepDoneCondition.HasTargetAnimal) && subject.Animal is { } animal) return CountResidents(animal);
        if (done.HasFlag(StepDoneCondition.HasTargetHabitatObject) && subject.HabitatObject is { } thing) return CountResidents(thing);
        return done.HasFlag(StepDoneCondition.HasBredStarterSpecies)
            && findStarterSpecies() is { } species
            && dependencies.GameStats.AllHabitatGridObjectStats.GetBreedCount(species).Value > 0;

        bool Count<T>(Func<T, bool> fits) where T : class => islands.FindBuildings(fits).Count() >= goal.DoneConditions.TargetAmountAvailable;

        // Adds up the residents of all homes, so two in one and one in another meet an amount of
        // 3; those not yet revealed don't count.
        bool CountResidents(HabitatGridObjectProperties kind) => islands.FindBuildings<HabitatBuilding>()
            .Sum(home => home.Grid.AllGridObjects.Count(one => one.Revealed && one.HabitatGridObjectProperties == kind)) >= goal.DoneConditions.TargetAmountAvailable;
    }
}
