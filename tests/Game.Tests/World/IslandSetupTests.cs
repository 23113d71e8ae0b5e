/*
 * Checks the island layouts that are loaded from files: that blocks, roads and buildings fit the
 * grid, that the first building places are usable, and that the parser names the place of a
 * mistake.
 */
namespace Brambleholt.Tests.World;

public sealed class IslandSetupTests
{
    private static readonly IReadOnlyList<IslandSetup> Setups = IslandSetups.Load();

    [Fact]
    public void Every_island_has_a_layout_that_fits_its_grid()
    {
        // Compares the order as well as the ids, so Setups[0] below is surely the first island.
        Assert.Equal(IslandExtensions.AllIslandIds, Setups.Select(setup => setup.IslandId));
        foreach (var setup in Setups)
        {
            // A block is 8 by 8 tiles, and its index counts blocks: index 3 covers tiles 24 to 31
            // and needs a size of at least 32.
            Assert.All(setup.Expansions, block => Assert.True(block.Index.U * 8 + 8 <= setup.Size.U && block.Index.V * 8 + 8 <= setup.Size.V));
            Assert.All(setup.StartingRoads, road => Assert.NotEqual(SurfaceType.Water, setup[road.Index]));
            Assert.Single(setup.SpecialBuildings, building => building.Type == SpecialBuildingType.ZooEntrance);
            Assert.True(setup.IslandBounds.Width > 0f);
        }
    }

    /// <summary>The introduction proposes a habitat and a shop here.</summary>
    [Theory]
    [InlineData(78, 108, 6)]
    [InlineData(85, 107, 3)]
    public void The_first_places_to_build_are_open_flat_free_and_beside_a_path(int u, int v, int size)
    {
        var home = Setups[0];
        var place = new GridArea(u, v, size, size);
        var open = home.Expansions.Where(block => block.InitiallyUnlocked).Select(block => block.Index).ToHashSet();
        var roads = home.StartingRoads.Select(road => road.Index).ToHashSet();

        foreach (var tile in place.Indices)
        {
            Assert.Equal(SurfaceType.Grass, home[tile]);
            // Dividing by 8 turns a tile into its block. The place at U 78 with size 6 runs to 83,
            // so it spans blocks 9 and 10, and both must be open.
            Assert.Contains(new GridIndex(tile.U / 8, tile.V / 8), open);
            Assert.DoesNotContain(tile, roads);
        }

        Assert.Contains(place.Indices, tile => roads.Any(tile.IsNeighbour));
    }

    [Fact]
    public void A_mistake_in_a_file_is_named_with_its_line()
    {
        var error = Assert.Throws<FormatException>(() => IslandSetups.Parse(IslandId.Island01, "happiness 1\n\nroof 2\ntiles\n..\n"));
        Assert.StartsWith("Island01, line 3:", error.Message);
        error = Assert.Throws<FormatException>(() => IslandSetups.Parse(IslandId.Island01, "tiles\n..\n.?\n"));
        Assert.Contains("'?'", error.Message);
    }

    [Fact]
    public void Each_island_has_the_sea_that_suits_its_land() => Assert.Equal(
        [IslandClimate.Mild, IslandClimate.Tropical, IslandClimate.Mild, IslandClimate.Icy, IslandClimate.Stormy],
        IslandSetups.Load().Select(setup => setup.Climate));
}
