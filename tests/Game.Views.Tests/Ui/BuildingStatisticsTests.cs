/*
 * Checks which facts a ride, shop, flower bed or habitat reports about itself, both before it is
 * bought and while it stands in the park. xUnit builds the class anew for each test case, so every
 * case plays in its own park and disposes of it at the end. The tests open or look up a building,
 * ask for its statistics and compare them by name key rather than by the words a player reads.
 */
namespace Brambleholt.Tests.Ui;

public sealed class BuildingStatisticsTests : IDisposable
{
    private readonly TestPark _park = new();

    public BuildingStatisticsTests() => SampleArt.Register();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Every_kind_in_the_shop_has_something_to_tell_and_a_word_for_it()
    {
        foreach (var kind in _park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings))
        {
            // Decorations may have nothing to tell, so neither a statistic nor a description is
            // demanded of them.
            if (kind.BuildingType == BuildingType.Decoration) continue;
            var statistics = BuildingKindStatistics.Get(kind, _park.Game.Properties.FeatureFlagProperties).ToArray();
            Assert.InRange(statistics.Length, 1, 8);
            Assert.All(statistics, statistic => Assert.True(Localization.ContainsKey(statistic.NameKey), $"{kind.BaseKey}: {statistic.NameKey}"));
            Assert.True(Localization.ContainsKey($"{kind.BuildingType}_description"), kind.BaseKey);
        }
    }

    [Theory]
    [InlineData("kiteSwing", "profit_amount")]
    [InlineData("brambleRacer", "tills_hold_more")]
    public void A_ride_says_what_it_is_worth_before_anybody_buys_it(string kind, string fact) =>
        Assert.Contains(BuildingKindStatistics.Get(_park.Kind<RideBuildingProperties>(kind), _park.Game.Properties.FeatureFlagProperties), statistic => statistic.NameKey == fact);

    /// <summary>
    /// The facts are compared as a sequence, so a changed order fails just as a missing fact does.
    /// </summary>
    [Theory]
    [InlineData("meerkat.adultMale", "landscape", "food_per_meal", "appeal_per_meal")]
    public void Whoever_could_be_won_says_what_he_needs_and_gives(string kind, params string[] facts) =>
        Assert.Equal(facts, HabitatStatistics.Get(_park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(kind)!).Select(static statistic => statistic.NameKey));

    [Fact]
    public void A_shop_tells_what_improving_it_adds_until_nothing_is_left_to_improve()
    {
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Earn(CurrencyType.Gold, 100_000);
        Assert.Contains(BuildingStatistics.Get(stand), statistic => statistic is { NameKey: "profit_amount", Added: not null });
        // The loop ends at the first refusal, whatever its reason. The check for the top level
        // after it makes sure that the stand was finished and not merely short of gold.
        while (stand.UpgradeModule.UpgradeImmediately())
        {
        }

        Assert.True(stand.UpgradeModule.IsMaxLevel);
        Assert.All(BuildingStatistics.Get(stand), statistic => Assert.Null(statistic.Added));
        Assert.DoesNotContain(BuildingStatistics.Get(stand), statistic => statistic.NameKey == "upgrade_reward");
    }

    [Fact]
    public void Flowers_say_when_they_will_be_thirsty_until_they_are()
    {
        var bed = _park.Open<SpecialDecorationBuilding>("daisyBed");
        var interval = ((SpecialDecorationBuildingProperties)bed.BuildingProperties).DeteriorationIntervalSeconds;
        // Ten seconds of tolerance leave room for the time that passes while the bed is being
        // opened.
        Assert.Equal(interval, bed.DeteriorationModule.TimeLeft, 10.0);
        Assert.Contains(BuildingStatistics.Get(bed), static statistic => statistic.NameKey == "flowers_wither");

        // Five seconds past the interval put the bed beyond its withering time. It is then looked
        // up on the island again, and the restore reward must be the sole fact left.
        _park.ComeBackAfter(TimeSpan.FromSeconds(interval + 5));
        _park.App.Step(times: 3);
        Assert.Equal(["restore_reward"], BuildingStatistics.Get(_park.Island.FindBuilding<SpecialDecorationBuilding>()!).Select(static statistic => statistic.NameKey));
    }

    [Fact]
    public void A_habitat_tells_who_needs_what_and_which_things_are_missing()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        Assert.Empty(HabitatStatistics.GetAnimals(habitat));
        _park.MoveIn("meerkat.adultMale").FinishRevealingObject();
        Assert.Equal(["food_per_meal", "appeal_per_meal", "experience"], HabitatStatistics.GetAnimals(habitat).Select(statistic => statistic.NameKey));
        // Order counts here too: with one meerkat moved in, the first three things are still
        // locked and the fourth is not.
        Assert.Equal([true, true, true, false], HabitatStatistics.GetObjects(habitat).Select(statistic => statistic.IsLocked));
    }

    [Theory]
    [InlineData(1.0, false)]
    [InlineData(2.5, true)]
    public void Time_that_runs_faster_is_marked(double scale, bool isMarked)
    {
        var view = FastForwardView.Build();
        _park.App.Root.Add(view.Node);
        view.Show(scale);
        Assert.Equal(isMarked, view.Node.Active);
        // Only the digit 2 is looked for, so the rest of the text for 2.5 may be formatted freely.
        if (isMarked) Assert.Contains("2", view.MultiplierText.Text);
    }
}
