namespace Engine.Ui;

/// <summary>Shows a part of what a camera drew, or of a texture.</summary>
public class TargetPicture : Graphic
{
    private ImageSource? _source;
    private Rect _uv = new(0f, 0f, 1f, 1f);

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

    public Rect Uv
    {
        get => _uv;
        set
        {
            if (_uv == value) return;
            _uv = value;
            SetVerticesDirty();
        }
    }

    protected override void Fill(Pen pen)
    {
        if (_source is not null) pen.Quad(_source, Box.Rect, Color8.White, _uv);
    }
}
