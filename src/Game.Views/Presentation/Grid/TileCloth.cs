namespace Brambleholt.Presentation;

/// <summary>Colours tiles by spreading cloth over them.</summary>
internal static class TileCloth
{
    /// <param name="corner">The lowest one of the tiles.</param>
    /// <param name="margin">How much of a tile stays free at each edge; negative to reach beyond.</param>
    public static void Spread(this Pen pen, Vector3 corner, GridSize size, float margin, Color8 color)
    {
        pen.Quad(
            Sprites.Get("tile/cloth"),
            Corner(margin, margin, Vector2.Zero),
            Corner(margin, size.V - margin, Vector2.UnitY),
            Corner(size.U - margin, size.V - margin, Vector2.One),
            Corner(size.U - margin, margin, Vector2.UnitX));

        Vertex Corner(float u, float v, Vector2 uv)
        {
            var place = corner + GridGeometry.ToOffset(new GridPoint(-u, -v));
            return new Vertex(new Vector2(place.X, place.Y), uv, color);
        }
    }
}
