/*
 * Does the routine work of a simulated player, one round for each call of LookAround. A round
 * first taps a limited number of buildings, then collects from expansions, the entrance, quests,
 * stories, bonuses, stickers and chests, and finally hands over the rewards of new levels. Tap
 * chooses what to do by the kind of building and leaves habitats to LookAfter and order centres to
 * Order. The place reached among the buildings is the only thing kept between rounds, so one
 * Caretaker has to serve several rounds for all buildings to get their turn.
 */
namespace Economy;

/// <summary>What everybody does first: taps whatever is ready, feeds whoever is hungry, and opens gifts.</summary>
public sealed class Caretaker(Game game)
{
    private const int EnoughSupplies = 100;

    /// <summary>Of food he keeps so much for each animal, of other things so many times what he gives away.</summary>
    private const int MealsForEach = 40;
    private const int TimesKept = 3;

    /// <summary>In a quarter of a minute; he goes on from there the next time.</summary>
    private const int Touches = 8;

    /// <summary>
    /// Counts buildings looked at, not only those touched, and is brought into range by the
    /// remainder: with 30 buildings, position 34 is the fifth one.
    /// </summary>
    private int _position;

    private GameState State => game.GameState;

    public void LookAround()
    {
        WalkOn();
        foreach (var island in game.IslandsManager.Islands.Where(static island => island.IsUnlocked))
        {
            foreach (var block in island.ExpansionManager.AllExpansionBlocks)
            {
                // Pressed before IsUnlocked is asked, so a block that opens by this press gives
                // its chest in the same round.
                if (block.State == ExpansionBlockUnlockState.WaitingToFinish) block.OnPressed();
                if (block.IsUnlocked) block.Chest?.OnPressed();
            }
        }

        game.IslandsManager.ZooEntranceProfitModule.TryCollectProfit();
        // ToArray settles what is to be collected before the first Collect, so that collecting may
        // change the lists without upsetting the loop. The lines below do the same.
        foreach (var goal in game.WishManager.Wishes.SelectMany(static wish => wish.Goals).Where(static goal => goal.State == QuestState.Achieved).ToArray()) goal.Collect();
        foreach (var quest in game.ChallengesManager.Quests.Where(static quest => quest.State == QuestState.Achieved).ToArray()) game.ChallengesManager.Collect(quest);
        foreach (var quest in game.DailyQuestsManager.Quests.Where(static quest => quest.State == QuestState.Achieved).ToArray()) quest.Collect();
        foreach (var story in game.StoryManager.All.ToArray())
        {
            // ActiveChapter is read again for each step, as completing the task may change it.
            // Stories with a RideKey are not started here; a ride that has a story tells it in
            // Tap.
            story.ActiveChapter?.CompleteTask();
            story.ActiveChapter?.Complete();
            if (story.Properties.RideKey.Length == 0) story.TryStart();
        }

        game.DailyBonusManager.CollectAll();
        foreach (var page in game.StickerBookManager.StickerCollections) page.TryCollectReward(game.RewardDistributor);
        foreach (var chest in game.ChestManager.Chests.Where(chest => game.ChestManager.CanOpenChest(chest.ChestType)).ToArray()) Open(chest);
        // Comes last because the gifts collected above may have raised a level.
        Celebrate();
    }

    private void WalkOn()
    {
        var buildings = game.IslandsManager.Islands.Where(static island => island.IsUnlocked)
            .SelectMany(static island => island.Buildings).OfType<Building>().ToArray();
        var touched = 0;
        // Stops after eight touches or one full turn, whichever is first, so no building is tapped
        // twice in a round. Buildings with nothing to do cost no touch.
        for (var i = 0; i < buildings.Length && touched < Touches; i++)
            if (Tap(buildings[_position++ % buildings.Length])) touched++;
    }

    private void Open(Chest chest)
    {
        game.PopupManager.ClearAllPopups();
        if (chest.ChestType == ChestType.Free) game.ChestManager.TryOpenFreeChest();
        else game.ChestManager.BuyChestWithKeys(chest);
        game.PopupManager.ClearAllPopups();
    }

    /// <returns>Whether it had waited for that.</returns>
    private bool Tap(Building building)
    {
        // Three things can wait here: an upgrade, a stage of a ride, or one of a ride's special
        // effects. One press takes the whole touch; collecting from the building waits for a later
        // round.
        var isImproved = building is UpgradableBuilding { UpgradeModule.UpgradeState: UpgradeState.WaitingForUpgradeFinish }
                or RideBuilding { StagesModule.UpgradeState: UpgradeState.WaitingForUpgradeFinish }
            || (building is RideBuilding ride && ride.SpecialEffects.Any(static effect => effect.UpgradeState == UpgradeState.WaitingForUpgradeFinish));
        if (building.State == BuildingState.WaitingForConstructionFinish || isImproved)
        {
            building.OnPressed();
            return true;
        }

        // The first matching arm wins, so a ride with a story has to stand before the plain ride
        // and is not supplied while it has one. The single | is deliberate in effect: both sides
        // run, so one touch collects and also supplies or orders, where || would skip the second
        // after a success.
        return building.IsActive && building switch
        {
            FacilityBuilding shop => shop.ProfitModule.TryCollectProfit(),
            HabitatBuilding home => LookAfter(home),
            RideBuilding { Story: not null } waiting => waiting.TryTellStory(),
            AttractionBuilding turning => turning.ProfitModule.TryCollectProfit() | (turning.NeedsModule.CanFulfill && turning.Supply()),
            RideBuilding coaster => coaster.NeedsModule.CanFulfill && coaster.Supply(),
            SpecialDecorationBuilding flowers => flowers.DeteriorationModule.IsSuspended
                && State.CanAfford(DeteriorationBuildingModule.DefaultWaterCost)
                && flowers.DeteriorationModule.TryRestore(),
            TrashCanBuilding bin => bin.TrashCollectorModule.OnPressed(),
            OrderCenterBuilding centre => centre.OrdersModule.TryCollectOrder() | Order(centre),
            _ => false,
        };
    }

    /// <summary>Nothing is given away that may be missing soon.</summary>
    private bool IsSurplus(Currencies price) => price.All(part => part.IsMatchingName(CurrencyType.Cash) || State.GetBalance(part.Name) >= part.Value + GetReserve(part));

    /// <summary>
    /// Food is reserved for all animals in the park, and for each kind of food separately: with 12
    /// animals 480 stay back, so a price of 50 needs a balance of 530. Anything else keeps three
    /// times its price: a price of 20 needs 80. IsSurplus exempts cash from this.
    /// </summary>
    private long GetReserve(Currency part) => part.ToCurrencyType() is CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish
        ? MealsForEach * game.IslandsManager.FindBuildings<HabitatBuilding>().Sum(static home => home.Grid.TotalAnimals)
        : TimesKept * part.Value;

    /// <summary>What there is least of.</summary>
    private bool Order(OrderCenterBuilding centre)
    {
        if (!centre.CanOrder) return false;
        // Only the first currency of an option's yield is compared. With no option left MinBy
        // gives null, and nothing is ordered.
        var option = centre.OrdersModule.Offered
            .Where(option => option.PlayerUnlockLevel <= State.Level
                && option.BuildingUnlockLevel <= centre.Level
                && State.CanAfford(option.FromCurrencies)
                && IsSurplus(option.FromCurrencies))
            .MinBy(option => State.GetBalance(option.ToCurrencies[0].ToCurrencyType()));
        // The chosen option brings what is scarcest, so if even that stands at 100 or more, no
        // other offer is needed either.
        return option is not null && State.GetBalance(option.ToCurrencies[0].ToCurrencyType()) < EnoughSupplies && centre.OrdersModule.TryStartOrder(option);
    }

    /// <summary>
    /// Crates and grown animals are dealt with first but do not count as a touch; only collected
    /// profit or a fulfilled need does.
    /// </summary>
    private bool LookAfter(HabitatBuilding home)
    {
        foreach (var crate in home.Grid.AllGridObjects.Where(static crate => crate.CurrentObjectState == ObjectState.ReadyForReveal).ToArray())
        {
            crate.OnPressed();
            crate.FinishRevealingObject();
        }

        // Animals without a MaturingModule do not match the pattern and are left out.
        var grown = home.Grid.AllAnimals.Where(static animal => animal.MaturingModule is { TimeLeftUntilMature: <= 0.0 }).ToArray();
        foreach (var baby in grown) home.MatureAnimal(baby, game.WarehouseManager);
        var wasFed = home.ProfitModule.TryCollectProfit();
        if (!home.NeedsModule.CanFulfill) return wasFed;
        home.OnPressed();
        return true;
    }

    private void Celebrate()
    {
        // Goes level by level so that no reward is skipped: seen 5 and reached 7 hands over 6,
        // then 7. The loop relies on VisuallyLevelledUp raising SeenLevel, and reads Level anew in
        // case a reward raises it.
        while (State.SeenLevel < State.Level)
        {
            var level = State.SeenLevel + 1;
            State.HandOverLevelReward(level);
            State.VisuallyLevelledUp(level);
        }

        while (State.SeenParkLevel < State.ParkLevel)
        {
            var heart = State.SeenParkLevel + 1;
            State.HandOverAppealLevelReward(heart);
            State.VisuallyLevelledUpPark(heart);
        }
    }
}
