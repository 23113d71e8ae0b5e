namespace Engine.Drawing;

/// <summary>Shows a sprite in the world, standing on its pivot.</summary>
public sealed class SpriteView : Drawn
{
    private readonly Pen _pen = new(quads: 1);
    private Sprite? _sprite;
    private bool _flipX;
    private bool _flipY;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            Fill();
        }
    }

    public bool FlipX
    {
        get => _flipX;
        set
        {
            if (_flipX == value) return;
            _flipX = value;
            Fill();
        }
    }

    public bool FlipY
    {
        get => _flipY;
        set
        {
            if (_flipY == value) return;
            _flipY = value;
            Fill();
        }
    }

    protected internal override Pen Shape => _pen;

    private void Fill()
    {
        _pen.Clear();
        if (_sprite is null) return;
        var size = _sprite.Size;
        var (place, uv) = _sprite.WithBleed(new Rect(-_sprite.Pivot.X * size.X, -_sprite.Pivot.Y * size.Y, size.X, size.Y));
        if (_flipX) place = new Rect(-place.X, place.Y, -place.Width, place.Height);
        if (_flipY) place = new Rect(place.X, -place.Y, place.Width, -place.Height);
        _pen.Quad(_sprite, place, Color8.White, uv);
    }
}
