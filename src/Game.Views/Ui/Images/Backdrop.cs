namespace Brambleholt.Ui;

/// <summary>A picture that fills its box without being bent. What doesn't fit reaches beyond it, upwards and to both sides.</summary>
public sealed class Backdrop : Graphic
{
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            SetVerticesDirty();
        }
    }

    protected override void Fill(Pen pen)
    {
        if (Sprite is not { } sprite) return;
        var (box, size) = (Box.Rect, sprite.Size);
        size *= Math.Max(box.Width / size.X, box.Height / size.Y);
        pen.Quad(sprite, new Rect(box.X + (box.Width - size.X) * 0.5f, box.Y, size.X, size.Y), Color8.White);
    }
}
