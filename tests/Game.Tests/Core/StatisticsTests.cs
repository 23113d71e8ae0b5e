/*
 * Checks that the game's statistics survive an absence and that they sort what they count
 * correctly. Each test changes some counters, sends the player away with ComeBackAfter, and reads
 * the statistics from the park again. Expected numbers are chosen so that a mixed-up key, a sum in
 * place of a last value or a wrongly counted event shows.
 */
namespace Brambleholt.Tests.Core;

public sealed class StatisticsTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Every_count_is_there_again()
    {
        var stats = _park.Game.GameStats;
        // Of the two silver chests, one has a price in keys and one has none, which gives 2 opened
        // and 1 with keys. The free chest has no price either, yet purchases without keys stay at
        // 1.
        stats.ChestStats.ChestOpened(ChestType.Silver, new Currency(CurrencyType.SilverKey, 10));
        stats.ChestStats.ChestOpened(ChestType.Silver, Currency.Invalid);
        stats.ChestStats.ChestOpened(ChestType.Free, Currency.Invalid);
        stats.QuestStats.QuestCompleted("first_stand", 1);
        stats.SocialStats.UpdateTotalFriends(6);
        // The number of friends is replaced and not added up, so 4 is expected although it was 6
        // before.
        stats.SocialStats.UpdateTotalFriends(4);
        stats.IAPStats.IAPConsumed(4.99m, new Currencies(Currency.GoldCurrency(50)));
        stats.PartStats.PartSold(Rarity.Legendary, 3);
        // The same amount in another rarity, which must not turn the 3 legendary parts into 6.
        stats.PartStats.PartSold(Rarity.Special, 3);
        stats.TutorialStats.TutorialStepReached(new TutorialIdentity("BuildShop", 1, 2), 3);
        stats.AdStats.InterstitialWatched(completed: false);

        _park.ComeBackAfter(TimeSpan.FromHours(1));
        // Taken from the park anew, since the earlier reference belongs to the time before the
        // absence.
        stats = _park.Game.GameStats;
        Assert.Equal(
            (2, 1, 1), (stats.ChestStats.GetNumberOfChestsOpened(ChestType.Silver).Value, stats.ChestStats.ChestsPurchasedWithKeys, stats.ChestStats.ChestsPurchasedWithoutKeys));
        Assert.Equal((1, 4), (stats.QuestStats.QuestsCompleted, stats.SocialStats.TotalFriends.Value));
        Assert.Equal((4.99m, 1), (stats.IAPStats.AmountOfMoneySpent, stats.IAPStats.NumberOfGoldPackagesBought));
        Assert.Equal((3, 1, 0), (stats.PartStats.GetNumberSold(Rarity.Legendary)!.Value, stats.TutorialStats.TutorialStepsReached, stats.AdStats.NumberOfInterstitialsWatched));
    }

    [Fact]
    public void Tills_are_counted_by_building_kind_and_food()
    {
        _park.Open<Building>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Game.GameStats.CurrenciesEarnedStats.CurrenciesEarned(
            new Currencies(CurrencyType.Vegetable, 20), _park.Kind<BuildingProperties>("greensGarden"), isStackableCurrency: true);
        _park.App.Step(60f, times: 10);
        Assert.True(stand.ProfitModule.TryCollectProfit());

        _park.ComeBackAfter(TimeSpan.FromHours(1));
        var stats = _park.Game.GameStats.CurrenciesEarnedStats;
        // The stand is the only shop that has earned, so the total under its own key must equal
        // the total of its building type.
        Assert.Equal(
            (stats.GetTotalBuildingCurrenciesEarned("lemonadeStand").Value, stats.GetTimesBuildingCurrenciesEarned("lemonadeStand", CurrencyType.Cash).Value > 0),
            (stats.GetTotalCurrenciesEarned(stand.BuildingProperties.BuildingType).Value, true));
        // Reported once with an amount of 20, and the expected value is that amount, not the
        // single report.
        Assert.Equal(20, stats.GetTimesFoodStorageCurrenciesEarned(FoodStorageType.VegetableGarden, CurrencyType.Vegetable).Value);
    }

    /// <summary>
    /// After one hour no day may be added, even if the change of zone moves the local date. The
    /// last case stays in one zone, where twelve hours are expected to reach the next day.
    /// </summary>
    [Theory]
    [InlineData("Asia/Tokyo", "Europe/Berlin", 1, 0)]
    [InlineData("Europe/Berlin", "Asia/Tokyo", 1, 0)]
    [InlineData("Europe/Berlin", "Europe/Berlin", 12, 1)]
    public void Days_are_the_players_own_wherever_he_is(string from, string to, int hoursAway, int expectedDays)
    {
        // There the time zone is a setting of the whole computer.
        if (OperatingSystem.IsWindows()) return;
        try
        {
            TestPark.TravelTo(from);
            // The park was made before the journey, so a day is spent in the first zone before the
            // count to compare with is taken.
            _park.ComeBackAfter(TimeSpan.FromDays(1));
            var before = _park.Game.GameStats.NumberOfDaysPlayed;
            TestPark.TravelTo(to);
            _park.ComeBackAfter(TimeSpan.FromHours(hoursAway));
            Assert.Equal(expectedDays, _park.Game.GameStats.NumberOfDaysPlayed - before);
        }
        finally
        {
            // The zone outlives the test, so it is put back even after a failure; otherwise later
            // tests would run in a foreign one.
            TestPark.TravelTo(null);
        }
    }
}
