/*
 * Checks GroundMap, which holds soil, paving and closed tiles, and GroundLayers, which bakes them
 * into layers of values. Bake makes everything, BakeAround only the surroundings of one tile, and
 * both must give the same result. The layers don't follow the map by themselves in these tests:
 * after a change the test calls BakeAround for the tile.
 */
namespace Brambleholt.Tests;

public sealed class GroundTests
{
    [Fact]
    public void A_changed_tile_ends_up_as_if_all_had_been_made_anew()
    {
        var map = MakeMap();
        var layers = new GroundLayers(map);
        layers.Bake();

        map.SetPaving(10, 11, Paving.WoodPath);
        map.SetClosed(13, 9, true);
        map[11, 12] = Soil.Snow;
        // The tiles lie close together, so their surroundings can overlap. All changes are in the
        // map before the first one is baked.
        foreach (var (u, v) in new[] { (10, 11), (13, 9), (11, 12) }) layers.BakeAround(u, v);

        var anew = new GroundLayers(map);
        anew.Bake();
        Assert.Equal(anew.Shapes, layers.Shapes);
        Assert.Equal(anew.Pavings, layers.Pavings);
        Assert.Equal(anew.Moods, layers.Moods);
        Assert.Equal(anew.Soils, layers.Soils);
    }

    /// <summary>Plain stretches are made by a shorter way than a single changed tile.</summary>
    [Fact]
    public void Plain_land_looks_the_same_whichever_way_it_is_made()
    {
        var map = new GroundMap(30, 30);
        // Columns 0 to 7 stay as the map makes them, followed by grass and, from 20 on, snow. With
        // the closed rows and a single paved tile there are both plain stretches and borders to
        // compare.
        for (var v = 0; v < 30; v++)
            for (var u = 8; u < 30; u++) map[u, v] = u < 20 ? Soil.Grass : Soil.Snow;
        for (var v = 0; v < 12; v++)
            for (var u = 0; u < 30; u++) map.SetClosed(u, v, true);
        map.SetPaving(14, 20, Paving.Path);
        var layers = new GroundLayers(map);
        layers.Bake();
        // Copies, because BakeAround writes into the same layers and the comparison would
        // otherwise be of a layer with itself.
        var (shapes, soils, moods) = (layers.Shapes.ToArray(), layers.Soils.ToArray(), layers.Moods.ToArray());
        for (var v = 0; v < 30; v++)
            for (var u = 0; u < 30; u++) layers.BakeAround(u, v);

        Assert.Equal(shapes, layers.Shapes);
        Assert.Equal(soils, layers.Soils);
        Assert.Equal(moods, layers.Moods);
    }

    [Fact]
    public void Edges_are_where_the_tiles_are()
    {
        var map = MakeMap();
        map.SetPaving(10, 10, Paving.Path);
        var layers = new GroundLayers(map);
        layers.Bake();

        Assert.True(Paved(10.5f, 10.5f) > 200);
        // The paved tile ends at u = 11, so 0.2 beyond it the paving must have fallen below half.
        Assert.True(Paved(11.2f, 10.5f) < 128);
        Assert.True(layers.Shapes[IndexAt(10.5f, 10.5f)] > 200);
        Assert.True(layers.Shapes[IndexAt(1.5f, 1.5f)] < 50);

        // Each point has four values: the third is the paving, the first tells land from what lies
        // around it.
        int Paved(float u, float v) => layers.Shapes[IndexAt(u, v) + 2];
        // The margin shifts the tiles, as the layers begin outside the map. The row is cut to a
        // whole number before it is multiplied by Side, or its fraction would move the column.
        int IndexAt(float u, float v) =>
            ((int)((v + GroundMap.Margin) * GroundLayers.Density) * layers.Side + (int)((u + GroundMap.Margin) * GroundLayers.Density)) * 4;
    }

    [Fact]
    public void Only_real_changes_are_told()
    {
        var map = MakeMap();
        var changes = new List<(int, int)>();
        map.Changed += (u, v) => changes.Add((u, v));

        map.SetPaving(5, 6, Paving.Path);
        map.SetPaving(5, 6, Paving.Path);
        map.SetClosed(5, 6, false);

        // Paving the same way twice is told once, and opening a tile that was open isn't told.
        // Columns run from 0 to 23, so asking for 24 throws.
        Assert.Equal([(5, 6)], changes);
        Assert.Throws<ArgumentOutOfRangeException>(() => map.GetPaving(24, 0));
    }

    /// <summary>Grass with sea on the left.</summary>
    private static GroundMap MakeMap()
    {
        var map = new GroundMap(24, 20);
        for (var v = 0; v < 20; v++)
            for (var u = 5; u < 24; u++) map[u, v] = Soil.Grass;
        return map;
    }
}
