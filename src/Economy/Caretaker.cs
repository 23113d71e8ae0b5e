namespace Economy;

/// <summary>What everybody does first: taps whatever is ready, feeds whoever is hungry, and opens gifts.</summary>
public sealed class Caretaker(Game game)
{
    private GameState State => game.GameState;

    public void LookAround()
    {
        foreach (var island in game.IslandsManager.Islands.Where(static island => island.IsUnlocked))
        {
            foreach (var building in island.Buildings.OfType<Building>().ToArray()) Tap(building);
            foreach (var block in island.ExpansionManager.AllExpansionBlocks)
                if (block.State == ExpansionBlockUnlockState.WaitingToFinish) block.OnPressed();
        }

        game.IslandsManager.ZooEntranceProfitModule.TryCollectProfit();
        foreach (var goal in game.WishManager.Wishes.SelectMany(static wish => wish.Goals).Where(static goal => goal.State == QuestState.Achieved).ToArray()) goal.Collect();
        foreach (var quest in game.ChallengesManager.Quests.Where(static quest => quest.State == QuestState.Achieved).ToArray()) game.ChallengesManager.Collect(quest);
        foreach (var quest in game.DailyQuestsManager.Quests.Where(static quest => quest.State == QuestState.Achieved).ToArray()) quest.Collect();
        if (game.DailyBonusManager.IsAnyDue)
        {
            game.DailyBonusManager.Collect(game.DailyBonusManager.Week);
            game.DailyBonusManager.Collect(game.DailyBonusManager.Milestones);
        }

        Celebrate();
    }

    private static void Tap(Building building)
    {
        if (building.State == BuildingState.WaitingForConstructionFinish || building is UpgradableBuilding { UpgradeModule.UpgradeState: UpgradeState.WaitingForUpgradeFinish })
        {
            building.OnPressed();
            return;
        }

        if (!building.IsActive) return;
        if (building is FacilityBuilding shop) shop.ProfitModule.TryCollectProfit();
        if (building is HabitatBuilding home) LookAfter(home);
    }

    private static void LookAfter(HabitatBuilding home)
    {
        foreach (var crate in home.Grid.AllGridObjects.Where(static crate => crate.CurrentObjectState == ObjectState.ReadyForReveal).ToArray())
        {
            crate.OnPressed();
            crate.FinishRevealingObject();
        }

        foreach (var baby in home.Grid.AllAnimals.Where(static animal => animal.MaturingModule is { TimeLeftUntilMature: <= 0.0 }).ToArray()) home.MatureAnimal(baby);
        home.ProfitModule.TryCollectProfit();
        if (home.NeedsModule.CanFulfill) home.OnPressed();
    }

    private void Celebrate()
    {
        while (State.SeenLevel < State.Level)
        {
            var level = State.SeenLevel + 1;
            State.EarnCurrencies(State.GetOwedLevelReward(level), CurrenciesEarnedReason.LevelUp, FlyingCurrenciesData.Default);
            State.VisuallyLevelledUp(level);
        }

        while (State.SeenParkLevel < State.ParkLevel)
        {
            var heart = State.SeenParkLevel + 1;
            State.EarnCurrencies(State.GetOwedAppealLevelReward(heart), CurrenciesEarnedReason.AppealLevelUp, FlyingCurrenciesData.Default);
            State.VisuallyLevelledUpPark(heart);
        }
    }
}
