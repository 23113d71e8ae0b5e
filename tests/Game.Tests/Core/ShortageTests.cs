/*
 * Runs one story for many kinds of purchase: the player cannot pay, is told what is missing, gets
 * the money, and the purchase goes on by itself. AllDeeds maps a name to a preparation, which
 * returns the deed and a check of its outcome. The test prepares, empties the balance, tries the
 * deed, and then resumes it through the Shortage that CurrenciesMissingEvent hands over. A new
 * purchase is covered by adding an entry, as long as its preparation leaves the deed undone and
 * only money is lacking.
 */
namespace Brambleholt.Tests.Core;

public sealed class ShortageTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Only the names are handed to the theory. The delegates are looked up inside the test, since
    /// each needs the park of its own run.
    /// </summary>
    public static TheoryData<string> Deeds => [.. AllDeeds.Keys];

    /// <summary>Each prepares the park and answers with the deed, and with whether it is done.</summary>
    private static IReadOnlyDictionary<string, Func<TestPark, (Action Do, Func<bool> IsDone)>> AllDeeds { get; } = new Dictionary<string, Func<TestPark, (Action, Func<bool>)>>
    {
        ["build"] = park => (() => park.Buy("lemonadeStand"), () => park.Island.FindBuilding<FacilityBuilding>() is not null),
        ["improve"] = park =>
        {
            park.Open<ProviderBuilding>("windmill");
            var upgrade = park.Open<FacilityBuilding>("lemonadeStand").UpgradeModule;
            return (() => upgrade.StartUpgrade(), () => upgrade.UpgradeState == UpgradeState.Upgrading);
        },
        ["improve at once"] = park =>
        {
            park.Open<ProviderBuilding>("windmill");
            var (upgrade, told) = (park.Open<FacilityBuilding>("lemonadeStand").UpgradeModule, 0);
            // The counter makes sure that the callback is heard once, and only when the level has
            // really been raised.
            return (() => upgrade.UpgradeImmediately(() => told++), () => (upgrade.Level, told) == (1, 1));
        },
        ["hurry"] = park =>
        {
            // The stand is bought during the preparation, while there is still money, so that only
            // the speedup is left to pay.
            var building = park.Buy("lemonadeStand")!.ConstructionProcess!;
            return (() => building.PaidSpeedup(), () => building.Speedupped);
        },
        ["hire"] = park => (() => park.Game.CraneManager.TryHireCrane(), () => park.Game.CraneManager.TemporaryWorkerCount == 1),
        ["sweep"] = park =>
        {
            var litter = park.Island.Roads[0].TrashSpawnerModule!;
            litter.SpawnTrash();
            return (() => litter.TryCleanTrash(), () => !litter.HasTrash);
        },
        ["land"] = park =>
        {
            var land = park.Island.ExpansionManager.BlocksForSale.First();
            // Not instant, so the deed counts as done once the unlocking has begun.
            return (() => land.TryUnlock(new Currencies(land.Prices.CashPrice.CurrentCurrency), instant: false), () => land.State == ExpansionBlockUnlockState.Unlocking);
        },
        ["order"] = park =>
        {
            var (orders, told) = (OpenBarn(park), 0);
            return (() => orders.TryStartOrder(orders.Options[0], ordered: () => told++), () => orders.CurrentOrder is not null && told == 1);
        },
        ["hurry an order"] = park =>
        {
            var orders = OpenBarn(park);
            // Needs an option that can be started and that has a price for hurrying, since others
            // would leave nothing to pay for.
            var option = orders.Options.First(option => option.SpeedUpCost.IsValid && orders.GetState(option) == OrderOptionState.Unlocked);
            // The order itself is paid for in the preparation. What the test finds missing is then
            // the price of the speedup alone.
            foreach (var price in option!.FromCurrencies) park.Earn(price.ToCurrencyType(), price.Value);
            Assert.True(orders.TryStartOrder(option));
            return (() => orders.CurrentOrder!.TrySpeedUp(), () => orders.CurrentOrder!.CanCollect);
        },
        ["draw plans"] = park => (() => park.Game.ResearchManager.Research[0].TryStart(), () => park.Game.ResearchManager.Research[0].Process is not null),
        ["better plans"] = park =>
        {
            var research = park.Game.ResearchManager.Research[0];
            var before = research.Chance;
            // The expected chance is rounded to four digits, as the comparison of floats is exact
            // and a bare sum could differ in its last digits.
            return (() => research.TryRaiseChance(research.Properties.PurchaseOptions[0]), () => research.Chance == MathF.Round(before + research.Properties.ChancePerPurchase, 4));
        },
        ["boost"] = park =>
        {
            var (shop, told) = (OpenLaboratory(park), 0);
            return (() => shop.BoostSlots[0].TryPurchaseBoost(shop.PurchasableBoosts[0], () => told++), () => shop.BoostSlots[0].ActiveBoost is not null && told == 1);
        },
        ["room for a boost"] = park =>
        {
            // A slot that is already unlocked would count as done before the deed, and the test
            // asserts the opposite first.
            var room = OpenLaboratory(park).BoostSlots.First(static slot => !slot.IsUnlocked)!;
            return (room.Unlock, () => room.IsUnlocked);
        },
        ["chest"] = park =>
        {
            var (chests, opened) = (park.Game.ChestManager, 0);
            chests.ChestOpenedEvent += _ => opened++;
            return (() => chests.BuyChestWithKeys(chests.GetChest(ChestType.Golden)!), () => opened == 1);
        },
        ["gift"] = park =>
        {
            park.ReachLevel(10);
            return (park.Game.GiftShopManager.StartRound, () => park.Game.GiftShopManager.IsRoundOpen);
        },
        ["face"] = park =>
        {
            var face = park.Game.SocialManager.Avatars.Portraits.First(static portrait => !portrait.IsUnlocked)!;
            return (() => face.PurchaseWithCurrency(), () => face.IsUnlocked);
        },
        ["cards"] = park =>
        {
            var card = park.Game.CardsManager.Entities[0];
            // Both cards must come from one resumed purchase. The check relies on a new park
            // holding none of them.
            return (() => card.Buy(2), () => card.Balance.Value == 2);
        },
        ["island"] = park =>
        {
            var island = park.Game.IslandsManager.GetIsland(IslandId.Island02)!;
            return (() => island.TryStartUnlocking(new Currencies(island.CashPrice.CurrentCurrency), instant: false), () => island.UnlockInProgress);
        },
    };

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Level and cash come before the buildings, which could not be opened otherwise. Whatever
    /// money is left over does no harm, because the test empties the balance after the preparation.
    /// </summary>
    private static BoostShopBuildingModule OpenLaboratory(TestPark park)
    {
        park.ReachLevel(20);
        park.Earn(CurrencyType.Cash, 1_000_000);
        park.Open<ProviderBuilding>("windmill");
        return park.Open<BoostLaboratoryBuilding>("brightIdeasLab").BoostShopModule;
    }

    private static OrderCenterOrdersBuildingModule OpenBarn(TestPark park)
    {
        park.ReachLevel(10);
        park.Earn(CurrencyType.Cash, 100_000);
        park.Open<ProviderBuilding>("windmill");
        return park.Open<OrderCenterBuilding>("supplyBarn").OrdersModule;
    }

    [Theory]
    [MemberData(nameof(Deeds))]
    public void What_was_too_dear_goes_on_when_the_rest_is_there_and_is_paid_once(string name)
    {
        _park.Earn(CurrencyType.Gold, 100);
        // Must come before the balance is emptied, because many preparations buy buildings or
        // start orders themselves.
        var (deed, isDone) = AllDeeds[name](_park);
        var state = _park.Game.GameState;
        // Spends the whole balance, so every currency stands at zero and the amounts below can be
        // compared as they are.
        state.SpendCurrencies(state.Balance, CurrenciesSpentReason.UnitTest, deed: null);
        Shortage? shortage = null;
        // Heard only from here on, so the shortage kept is that of the deed and not one from the
        // preparation.
        state.CurrenciesMissingEvent += missing => shortage = missing;
        deed();
        Assert.False(isDone());

        // Only the first currency of the price is supplied, so a deed in this table has to cost a
        // single one.
        var price = shortage!.Price[0];
        // Twice the price is given to tell one payment from two. With a price of 50 the balance
        // goes from 100 to 50, and paying again would leave 0.
        _park.Earn(price.ToCurrencyType(), price.Value * 2);
        shortage.GoOn();
        Assert.True(isDone());
        Assert.Equal(price.Value, _park.Balance.GetValue(price.Name));
        // There is still enough money for a second payment, so the unchanged balance shows that a
        // shortage can be resumed only once.
        shortage.GoOn();
        Assert.Equal(price.Value, _park.Balance.GetValue(price.Name));
    }
}
