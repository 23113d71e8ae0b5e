/*
 * Lays a cover over a 24 by 24 map, part water and part closed, and reads its tiles back out of
 * the mesh to see that paving takes one away and unpaving returns it.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class GroundCoverTests
{
    [Fact]
    public void Open_land_is_never_bare_and_makes_room_for_roads()
    {
        using var app = new HeadlessApp();
        var map = new GroundMap(24, 24);
        for (var v = 0; v < 24; v++)
        {
            for (var u = 0; u < 24; u++)
            {
                map[u, v] = v < 4 ? Soil.Water : Soil.Snow;
                map.SetClosed(u, v, u >= 16);
            }
        }

        var cover = new Node("Cover", new GroundCover { Map = map });
        app.Root.Add(cover);
        var before = FindTiles();
        Assert.InRange(before.Count, 10, 200);
        Assert.All(before, tile => Assert.True(tile is { U: > 0 and < 16, V: > 4 }));

        var road = before[0];
        map.SetPaving(road.U, road.V, Paving.Path);
        app.Step();
        Assert.Equal(before.Where(tile => tile != road), FindTiles());

        map.SetPaving(road.U, road.V, Paving.None);
        app.Step();
        Assert.Equal(before, FindTiles());

        List<GridIndex> FindTiles() =>
        [
            .. cover.AllBelow<MeshView>().SelectMany(static piece => piece.Mesh.Vertices.ToArray().Chunk(4)).Select(static quad =>
            {
                // Undoes the tile projection: corners 0 and 2 lie opposite, so their mean is the
                // middle. A middle at (-100, -225) gives U 3.5 and V 5.5, cut down to tile (3, 5).
                var middle = (quad[0].Position + quad[2].Position) * 0.5f;
                return new GridIndex((int)(middle.X / 100f - middle.Y / 50f), (int)(-middle.Y / 50f - middle.X / 100f));
            }),
        ];
    }
}
