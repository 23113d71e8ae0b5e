/*
 * Draws its source as one quad over the whole box, or nothing while there is none; a different
 * source marks the vertices dirty.
 */
namespace Engine.Ui;

/// <summary>Shows what a camera drew, or a texture.</summary>
public class TargetPicture : Graphic
{
    private ImageSource? _source;

    public ImageSource? Source
    {
        get => _source;
        set
        {
            if (_source == value) return;
            _source = value;
            SetVerticesDirty();
        }
    }

    protected override void Fill(Pen pen)
    {
        if (_source is not null) pen.Quad(_source, Box.Rect, Color8.White);
    }
}
