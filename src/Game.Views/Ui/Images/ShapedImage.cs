namespace Brambleholt.Ui;

/// <summary>
/// A surface with an outline of points, each from (-1, -1) at the lower left to (1, 1) at the upper right. It is filled from
/// its middle, so every point must be seen from there.
/// </summary>
public sealed class ShapedImage : Graphic
{
    private IReadOnlyList<Vector2> _shapePoints = [];

    public IReadOnlyList<Vector2> ShapePoints
    {
        get => _shapePoints;
        set
        {
            _shapePoints = value;
            SetVerticesDirty();
        }
    }

    protected override void Fill(Pen pen)
    {
        var rect = Box.Rect;
        if (_shapePoints.Count < 2)
        {
            pen.Quad(null, rect, Color8.White);
            return;
        }

        var points = _shapePoints.OrderBy(point => MathF.Atan2(point.Y, point.X)).ToArray();
        var middle = new Vertex(Vector2.Zero, new Vector2(0.5f), Color8.White);
        for (var i = 0; i < points.Length; i++)
        {
            var (from, to) = (Corner(points[i]), Corner(points[(i + 1) % points.Length]));
            pen.Quad(null, middle, from, to, middle);
        }

        Vertex Corner(Vector2 point) => new(point * rect.Size * 0.5f, (point + Vector2.One) * 0.5f, Color8.White);
    }
}
