using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Draws faces of animals in a box of 100; everything that there are two of is drawn on both sides of the middle.</summary>
internal sealed class FacePen(SKCanvas canvas)
{
    public const string Edge = "#4A2B1A";
    private const string Eye = "#2A1710";
    private const float EdgeWidth = 2.5f;

    /// <summary>A part of the head, with a line around it.</summary>
    public FacePen Part(float x, float y, float across, float along, string top, string? bottom = null)
    {
        canvas.Ball(x, y, across, along, top, bottom ?? top, Edge, EdgeWidth);
        return this;
    }

    public FacePen Parts(float apart, float y, float across, float along, string top, string? bottom = null) =>
        Part(50f - apart, y, across, along, top, bottom).Part(50f + apart, y, across, along, top, bottom);

    /// <summary>A spot of colour without a line.</summary>
    public FacePen Spot(float x, float y, float across, float along, string color, float turn = 0f)
    {
        canvas.Save();
        canvas.RotateDegrees(turn, x, y);
        canvas.Oval(x, y, across, along, Ink.Fill(color));
        canvas.Restore();
        return this;
    }

    public FacePen Spots(float apart, float y, float across, float along, string color, float turn = 0f) =>
        Spot(50f - apart, y, across, along, color, turn).Spot(50f + apart, y, across, along, color, -turn);

    public FacePen Shape(string svg, string top, string bottom, float edge = 2f * EdgeWidth)
    {
        canvas.Solid(svg, top, bottom, Edge, edge, shines: false);
        return this;
    }

    /// <summary>A shape on the left, and its mirror image.</summary>
    public FacePen Shapes(string svg, string top, string bottom, float edge = 2f * EdgeWidth)
    {
        Shape(svg, top, bottom, edge);
        return Mirrored(() => Shape(svg, top, bottom, edge));
    }

    public FacePen Line(string svg, float width = 3.2f, string color = Edge)
    {
        canvas.Path(svg, Ink.Line(color, width));
        return this;
    }

    public FacePen Lines(string svg, float width = 3.2f, string color = Edge)
    {
        Line(svg, width, color);
        return Mirrored(() => Line(svg, width, color));
    }

    /// <summary>Eyes with a spark of light, and warm cheeks below them.</summary>
    public FacePen Eyes(float apart = 15f, float y = 54f, float size = 5.2f, bool blushes = true)
    {
        foreach (var x in (float[])[50f - apart, 50f + apart])
        {
            canvas.Oval(x, y, size, size * 1.2f, Ink.Fill(Eye));
            canvas.Oval(x - size * 0.3f, y - size * 0.45f, size * 0.38f, size * 0.38f, Ink.Fill("#FFFFFF"));
        }

        return blushes ? Spots(apart * 1.75f, y + 11f, 6f, 4f, "#66FF7A6B") : this;
    }

    public FacePen Nose(float y, float across = 6f, float along = 4.4f, string color = "#3A2018")
    {
        canvas.Oval(50f, y, across, along, Ink.Fill(color));
        canvas.Oval(50f - across * 0.3f, y - along * 0.4f, across * 0.32f, along * 0.26f, Ink.Fill("#90FFFFFF"));
        return this;
    }

    /// <summary>The two bows of a mouth below a nose.</summary>
    public FacePen Smile(float y, float width = 8f) => Line(
        FormattableString.Invariant($"M50 {y - 4f}V{y}M{50f - width} {y + 1f}Q{50f - width / 2f} {y + 6f} 50 {y}Q{50f + width / 2f} {y + 6f} {50f + width} {y + 1f}"));

    private FacePen Mirrored(Action draw)
    {
        canvas.Save();
        canvas.Scale(-1f, 1f, 50f, 0f);
        draw();
        canvas.Restore();
        return this;
    }
}
