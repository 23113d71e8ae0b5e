/*
 * Checks that a fed habitat turns up a find and that the find pays out a single time. Hungry
 * animals are observed first, then the home is fed again and again until a finder appears.
 */
namespace Brambleholt.Tests.Habitats;

public sealed class AnimalFindsTests : IDisposable
{
    private readonly TestPark _park = new();

    private AnimalFinds Finds => _park.Game.AnimalFinds;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whoever_is_fed_finds_something_and_gives_it_away_once()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Open<ProviderBuilding>("keepersHut");
        _park.Earn(CurrencyType.Vegetable, 1000);
        TestPark.Reveal(_park.MoveIn("meerkat.adultMale"));
        // These three hundred seconds pass without a meal, so the finder seen later is owed to the
        // feeding and not to waiting alone.
        _park.App.Step(seconds: 1f, times: 300);
        Assert.Null(Finds.Finder);

        // A meal may end before the next search begins.
        for (var meal = 0; meal < 10 && Finds.Finder is null; meal++)
        {
            Assert.True(home.Feed());
            while (home.NeedsModule.IsFulfilled && Finds.Finder is null) _park.App.Step(seconds: 1f);
        }

        Assert.Equal(home, Finds.Finder!.AssignedBuilding);
        var before = _park.Balance;
        Finds.Take();
        var after = _park.Balance;
        Assert.NotEqual(before, after);
        // Taking again must leave both the balance and the empty finder as they are.
        Finds.Take();
        Assert.Equal(after, _park.Balance);
        Assert.Null(Finds.Finder);
    }
}
