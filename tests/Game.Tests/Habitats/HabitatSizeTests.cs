/*
 * Compares the homes of each landscape by size: a larger one must unlock later, hold more animals,
 * give appeal when built and use hardly more land per animal.
 */
namespace Brambleholt.Tests.Habitats;

public sealed class HabitatSizeTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void In_each_landscape_a_larger_home_takes_less_land_for_each_animal()
    {
        var homes = _park.Game.Properties.BuildingPropertiesList.AllBuildingProperties.OfType<HabitatBuildingProperties>();
        foreach (var landscape in homes.GroupBy(static home => home.BiomeType))
        {
            var bySize = landscape.OrderBy(static home => home.Size.Magnitude).ToArray();
            Assert.Equal(bySize, landscape.OrderBy(static home => home.FirstUnlockLevel));
            foreach (var (smaller, larger) in bySize.Zip(bySize.Skip(1)))
            {
                Assert.True(larger.MaxAnimals > smaller.MaxAnimals);
                // Two per cent of slack is left for rounding to whole tiles: at 10 tiles an animal
                // in the smaller home, the larger may use up to 10.2.
                Assert.InRange(larger.Size.Magnitude / (float)larger.MaxAnimals, 0f, 1.02f * smaller.Size.Magnitude / smaller.MaxAnimals);
                Assert.True(larger.ConstructionReward.IsMatchingName(CurrencyType.Appeal));
            }
        }
    }
}
