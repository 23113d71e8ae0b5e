/*
 * Plays the small chores of a park, at most one reported deed for each call of Play. The private
 * methods are tried in a fixed order; each looks at the game, acts if it can and returns a few
 * words, or null to hand on to the next. Whatever popups this leaves behind are then emptied.
 * Nothing is remembered here between calls: each decision is read afresh from the game, so a
 * caller that wants several deeds calls Play again until it returns null.
 */
namespace Economy;

/// <summary>What he does between two buildings: leads guests, opens calendars, chooses gifts and ideas, lets the old go and shops for points.</summary>
public sealed class Pastimes(Game game)
{
    private const int DiamondsKept = 15;

    /// <summary>Then he has seen enough of it.</summary>
    private const int PathsSwept = 8;

    private GameState State => game.GameState;

    /// <returns>What he did, in a few words; null if nothing is on.</returns>
    public string? Play()
    {
        // The first answer that isn't null ends the chain, so the order is the order of
        // importance. Null doesn't mean that nothing was touched: OpenCalendar may have taken the
        // grand prize and Research may have confirmed results before they pass the turn on.
        var deed = LeadGuest() ?? OpenCalendar() ?? ChooseGift() ?? Sweep() ?? ChooseIdea() ?? Research() ?? OpenRoom() ?? Release() ?? Shop();
        // Runs after a null deed too, as popups may be waiting that no chore here has caused.
        Unpack();
        return deed;
    }

    /// <summary>He reads no windows, but takes what is in them.</summary>
    private void Unpack()
    {
        // The top is read anew in each round, so popups that a callback opens are emptied as well.
        while (game.PopupManager.TopPopupRequest is { } top)
        {
            // Closed before its callbacks run: otherwise one that they open could lie on top and
            // be closed in its place.
            game.PopupManager.ClosePopup(top, instant: true);
            if (top is GiftBoxRewardPopupRequest box) box.OnContinue?.Invoke();
            if (top is not ReceiveRewardPopupRequest { Reward: { } gift } reward) continue;
            // Only rewards that ask for it are handed out here; for the others OnCollect alone is
            // called.
            if (reward.DistributeRewards) game.RewardDistributor.AddPendingReward(gift, new RewardOrigin(reward.CurrenciesEarnedReason, reward.WarehouseSource));
            reward.OnCollect?.Invoke(gift);
        }
    }

    private string? LeadGuest()
    {
        if (game.VisitorQuestManager.ActiveVisitorQuest is not { } quest) return null;
        if (!quest.IsActive) quest.StartQuest();
        // The guest is led to the very building that the quest asks for, so there is no searching
        // and no wrong guess.
        quest.SelectBuilding(quest.Building);
        return $"leads a guest to {quest.Building.BaseKey}";
    }

    private string? Sweep()
    {
        var littered = game.IslandsManager.Islands.SelectMany(static island => island.Roads).Where(static road => road.IsTrashable && road.TrashSpawnerModule.HasTrash);
        // The purse is looked at again before each path. One that can't be cleaned still uses up
        // one of the eight: if two of them fail, six are reported.
        var swept = littered.Take(PathsSwept).Count(road => State.CanAfford(TrashSpawnerBuildingModule.DefaultBroomCost) && road.TrashSpawnerModule.TryCleanTrash());
        return swept > 0 ? $"sweeps {swept} paths" : null;
    }

    private string? OpenCalendar()
    {
        if (game.EventDirector.GetActiveEvent<AdventCalendarEvent>() is not { } calendar) return null;
        // The grand prize is no deed by itself: a door may follow in the same call, and without
        // one the turn passes on.
        if (calendar.CanCollectGrandPrize) calendar.TryCollectGrandPrize();
        if (!calendar.CanRevealReward || calendar.Gifts.FirstOrDefault(gift => !calendar.IsOpened(gift)) is not { } next) return null;
        calendar.TryReveal(next);
        return "opens a door of the calendar";
    }

    private string? ChooseGift()
    {
        var shop = game.GiftShopManager;
        // Without a ticket no round is begun, so the four steps below run only in this order and
        // only as a whole.
        if (!shop.CanStartRound || State.GetBalance(CurrencyType.Ticket) == 0) return null;
        shop.StartRound();
        shop.ChooseGift(0);
        shop.CollectGift();
        shop.TryCompleteRound();
        return "chooses a gift";
    }

    /// <summary>The best that his gems allow.</summary>
    private string? ChooseIdea()
    {
        foreach (var laboratory in game.IslandsManager.FindBuildings<BoostLaboratoryBuilding>(static laboratory => laboratory.IsActive)
            .Select(static laboratory => laboratory.BoostShopModule))
        {
            // Null if nothing suits, as MaxBy gives null for an empty sequence of objects; then
            // the next laboratory is asked.
            var idea = laboratory.PurchasableBoosts.Where(idea => idea is { IsActive: false, IsUnlocked: true } && State.CanAfford(idea.Properties.Cost)).MaxBy(static idea => idea.Properties.Rarity);
            if (idea is not null
                && laboratory.BoostSlots.FirstOrDefault(static slot => slot.IsFree) is { } free
                && free.TryPurchaseBoost(idea))
            {
                return $"tries {idea.Properties.Identifier}";
            }
        }

        return null;
    }

    /// <summary>How it went, and the next plans.</summary>
    private string? Research()
    {
        if (!game.IslandsManager.FindBuildings<ResearchBuilding>(static office => office.IsActive).Any()) return null;
        // Comes before the check below, so results are confirmed even when nothing new can be
        // started.
        foreach (var plans in game.ResearchManager.Research) plans.ConfirmResult();
        // One plan in progress holds up all others.
        if (game.ResearchManager.Research.Any(static plans => plans.State == ResearchProcessState.InProgress)) return null;
        return game.ResearchManager.Research
            .FirstOrDefault(plans => plans.CanStart && plans.Properties.Building.IsUnlocked(State.Level) && State.CanAfford(plans.Properties.ResearchCost)) is { } next
            && next.TryStart() ? $"draws {next.Properties.Identifier}" : null;
    }

    /// <summary>One more for babies, or for ideas. Some diamonds stay for the next crane.</summary>
    private string? OpenRoom()
    {
        // With 40 diamonds, 25 may be spent: a room for 25 is opened, one for 26 isn't. Below 15
        // the sum is negative and no price fits.
        var diamonds = State.GetBalance(CurrencyType.Gold) - DiamondsKept;
        var room = game.IslandsManager.FindBuildings<BreedingCenterBuilding>(static house => house.IsActive)
            .SelectMany(static house => house.BreedingModule.BreedingSlots).FirstOrDefault(static room => room.State == BreedingSlotState.Locked);
        if (room is not null && room.UnlockCost.Value <= diamonds && room.TryUnlock()) return "opens a room in the nursery";
        var place = game.IslandsManager.FindBuildings<BoostLaboratoryBuilding>(static laboratory => laboratory.IsActive)
            .SelectMany(static laboratory => laboratory.BoostShopModule.BoostSlots).FirstOrDefault(static place => !place.IsUnlocked);
        if (place is null || place.Properties.UnlockCost.Value > diamonds) return null;
        place.Unlock();
        return "makes room for another idea";
    }

    /// <summary>Who has retired makes room for somebody new, and so does who was born where it is crowded now.</summary>
    private string? Release()
    {
        foreach (var home in game.IslandsManager.FindBuildings<HabitatBuilding>())
        {
            // Below zero means more animals than places; a home that is just full has zero and
            // loses only the retired. Planner pairs animals at zero too, which is how a baby can
            // crowd a home.
            if (home.Grid.AllAnimals.FirstOrDefault(animal => animal.CanBeReleasedToWildlife && (home.AvailableAnimalSlots < 0 || animal.RetiringModule is { IsRetired: true })) is not { } animal) continue;
            home.ReleaseAnimal(animal);
            return $"lets {animal.Properties.FullBaseKey} go";
        }

        return null;
    }

    /// <summary>He saves points for cranes that stay; after that they buy the largest pack of coins that they allow.</summary>
    private string? Shop()
    {
        if (!game.ShopManager.IsUnlocked) return null;
        if (game.CraneManager.GetCraneStoreProduct() is { } crane)
        {
            // Returns rather than looking at the packs, so no points go on coins while a crane is
            // still on offer.
            if (!State.CanAfford(crane.Points)) return null;
            game.PurchaseHandler.InitiatePurchase(crane);
            return "buys a crane";
        }

        var pack = game.ShopManager.CashBundles.Select(static bundle => bundle.ActiveProduct)
            .Where(product => product.Points.IsValid && State.CanAfford(product.Points)).MaxBy(static product => product.Points.Value);
        if (pack is null) return null;
        game.PurchaseHandler.InitiatePurchase(pack);
        return $"buys {pack.GameProductName} for {pack.Points.Value} points";
    }
}
