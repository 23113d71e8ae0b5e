using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>A stretch of quads that show the same image.</summary>
public readonly record struct PenRun(ImageSource? Image, int FirstVertex, int VertexCount);

/// <summary>
/// The shape of something drawn: quads of four vertices (lower left, upper left, upper right, lower right) in its own
/// coordinates, each run of them filled from one image, or plain where there is none. Cleared and filled again, it
/// allocates nothing.
/// </summary>
/// <param name="quads">As many as are usual here: the room for them is there from the start.</param>
public sealed class Pen(int quads = 0)
{
    private readonly List<Vertex> _vertices = new(quads * 4);
    private readonly List<PenRun> _runs = new(quads);

    /// <summary>Grows with each change, so that whoever keeps prepared vertices knows that they are old.</summary>
    public int Version { get; private set; }

    public int VertexCount => _vertices.Count;

    /// <summary>The vertices, to be read or changed in place.</summary>
    public Span<Vertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    public ReadOnlySpan<PenRun> Runs => CollectionsMarshal.AsSpan(_runs);

    public void Clear()
    {
        _vertices.Clear();
        _runs.Clear();
        Version++;
    }

    /// <summary>An upright rectangle showing all of an image or the part given by <paramref name="uv"/>.</summary>
    public void Quad(ImageSource? image, Rect place, Color8 color, Rect? uv = null)
    {
        var part = uv ?? new Rect(0f, 0f, 1f, 1f);
        Quad(
            image,
            new Vertex(new Vector2(place.Left, place.Bottom), new Vector2(part.Left, part.Bottom), color),
            new Vertex(new Vector2(place.Left, place.Top), new Vector2(part.Left, part.Top), color),
            new Vertex(new Vector2(place.Right, place.Top), new Vector2(part.Right, part.Top), color),
            new Vertex(new Vector2(place.Right, place.Bottom), new Vector2(part.Right, part.Bottom), color));
    }

    /// <summary>Adds a stretch of whole quads once more, on top of all others.</summary>
    public void Repeat(int firstVertex, int count)
    {
        var runs = _runs.Count;
        for (var i = 0; i < runs; i++)
        {
            var run = _runs[i];
            var end = Math.Min(run.FirstVertex + run.VertexCount, firstVertex + count);
            for (var vertex = Math.Max(run.FirstVertex, firstVertex); vertex < end; vertex += 4)
                Quad(run.Image, _vertices[vertex], _vertices[vertex + 1], _vertices[vertex + 2], _vertices[vertex + 3]);
        }
    }

    public void Quad(ImageSource? image, in Vertex lowerLeft, in Vertex upperLeft, in Vertex upperRight, in Vertex lowerRight)
    {
        if (_runs.Count > 0 && ReferenceEquals(_runs[^1].Image, image))
            _runs[^1] = _runs[^1] with { VertexCount = _runs[^1].VertexCount + 4 };
        else
            _runs.Add(new PenRun(image, _vertices.Count, 4));
        _vertices.Add(lowerLeft);
        _vertices.Add(upperLeft);
        _vertices.Add(upperRight);
        _vertices.Add(lowerRight);
        Version++;
    }
}
