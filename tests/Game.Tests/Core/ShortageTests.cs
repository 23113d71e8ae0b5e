namespace Brambleholt.Tests.Core;

public sealed class ShortageTests : IDisposable
{
    private readonly TestPark _park = new();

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
            return (() => upgrade.UpgradeImmediately(() => told++), () => (upgrade.Level, told) == (1, 1));
        },
        ["hurry"] = park =>
        {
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
            return (() => land.TryUnlock(new Currencies(land.Prices.CashPrice.CurrentCurrency), instant: false), () => land.State == ExpansionBlockUnlockState.Unlocking);
        },
        ["island"] = park =>
        {
            var island = park.Game.IslandsManager.GetIsland(IslandId.Island02)!;
            return (() => island.TryStartUnlocking(new Currencies(island.CashPrice.CurrentCurrency), instant: false), () => island.UnlockInProgress);
        },
    };

    public void Dispose() => _park.Dispose();

    [Theory]
    [MemberData(nameof(Deeds))]
    public void What_was_too_dear_goes_on_when_the_rest_is_there_and_is_paid_once(string name)
    {
        _park.Earn(CurrencyType.Gold, 100);
        var (deed, isDone) = AllDeeds[name](_park);
        var state = _park.Game.GameState;
        state.SpendCurrencies(state.Balance, CurrenciesSpentReason.UnitTest);
        Shortage? shortage = null;
        state.CurrenciesMissingEvent += missing => shortage = missing;
        deed();
        Assert.False(isDone());

        var price = shortage!.Price[0];
        _park.Earn(price.ToCurrencyType(), price.Value * 2);
        shortage.GoOn();
        Assert.True(isDone());
        Assert.Equal(price.Value, _park.Balance.GetValue(price.Name));
        shortage.GoOn();
        Assert.Equal(price.Value, _park.Balance.GetValue(price.Name));
    }
}
