/*
 * Checks the layers that make up a road tile: how they are saved, how painting adds or removes
 * them, and how a sprite is chosen for the result. A tile holds one or two kinds of road, and two
 * together read as a crossing type. Saving and painting work on modules without an island; the app
 * is there to collect reported errors.
 */
namespace Brambleholt.Tests.World;

public sealed class RoadLayerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly RoadsGrid _previews = new();

    public void Dispose() => _app.Dispose();

    private static RoadTileModule Load(StorageDictionary storage) => new(storage);

    private static RoadLayer Make(RoadType type)
    {
        Assert.True(type.TryGetBaseRoadTypeData(out var data));
        return new RoadLayer(data, RoadLayer.AllDirections);
    }

    [Fact]
    public void Layers_are_saved_by_kind_and_direction_and_unknown_ones_are_left_out()
    {
        var storage = new StorageDictionary();
        var road = Load(storage);
        road.SetRoadLayers([Make(RoadType.Path), Make(RoadType.Canal)]);
        road.Serialize();
        var layers = storage.GetList<Dictionary<string, object?>>("RoadLayers");
        Assert.Equal([("MoveDirection", 15), ("RoadType", 1)], layers[0].OrderBy(pair => pair.Key).Select(pair => (pair.Key, (int)pair.Value!)));
        Assert.Equal((RoadType.PathOverCanal, true), (Load(storage).RoadType, Load(storage).IsCrossing));

        // Turns the first saved layer into an unknown kind. Loading must skip it and keep the
        // canal, so that a damaged entry does not cost the whole tile.
        layers[0]["RoadType"] = 3;
        storage.SetCollection("RoadLayers", layers);
        Assert.Equal(RoadType.Canal, Load(storage).RoadType);
        Assert.Equal(2, _app.TakeErrors().Length);
    }

    /// <summary>
    /// The value 7 has three bits set, one more than a crossing can have, so it is neither a base
    /// road nor a crossing.
    /// </summary>
    [Theory]
    [InlineData(RoadType.Path, true, false)]
    [InlineData(RoadType.PathOverCanal, false, true)]
    [InlineData((RoadType)7, false, false)]
    public void A_crossing_has_two_kinds(RoadType type, bool isBase, bool isCrossing) =>
        Assert.Equal((isBase, isCrossing), (type.IsBaseRoad(), type.IsCrossing()));

    [Fact]
    public void Painting_adds_a_second_kind_but_no_third_and_takes_away_what_is_there()
    {
        var preview = new PreviewRoadTileModule(null, _previews);
        preview.UpdateLayer(RoadType.Path, canRotate: false, canRemove: false);
        preview.UpdateLayer(RoadType.Canal, canRotate: false, canRemove: false);
        preview.UpdateLayer(RoadType.StonePath, canRotate: false, canRemove: false);
        Assert.Equal(RoadType.PathOverCanal, preview.RoadType);

        // Without canRemove, painting a kind that is present leaves it alone. With it, each call
        // takes one layer away, and a preview without layers counts as a removal.
        preview.UpdateLayer(RoadType.Path, canRotate: true, canRemove: false);
        Assert.Equal(RoadType.PathOverCanal, preview.RoadType);
        preview.UpdateLayer(RoadType.Path, canRotate: true, canRemove: true);
        preview.UpdateLayer(RoadType.Canal, canRotate: true, canRemove: true);
        Assert.True(preview.IsDestroyPreview);
    }

    /// <summary>
    /// Sides are compared one by one, empty ones included. Against a tile with four paths, "end"
    /// shares 1 side while "corner" and "straight" share 2 each, so the earlier "corner" wins.
    /// Against an empty tile "end" shares 3 and wins.
    /// </summary>
    [Fact]
    public void The_sprite_that_shares_most_sides_is_shown_and_the_first_of_equals()
    {
        const RoadType path = RoadType.Path;
        var settings = new RoadTileSettings("icon",
            [new("end", null, new RoadTile(path, 0, 0, 0)), new("corner", null, new RoadTile(path, path, 0, 0)), new("straight", null, new RoadTile(path, 0, 0, path))], []);
        Assert.Equal("straight", settings.GetRoadSprite(new RoadTile(path, 0, 0, path)).Sprite);
        Assert.Equal("corner", settings.GetRoadSprite(new RoadTile(path, path, path, path)).Sprite);
        Assert.Equal("end", settings.GetRoadSprite(RoadTile.Empty).Sprite);
    }
}
