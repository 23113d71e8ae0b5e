/*
 * Turns a sprite and a handful of settings into quads, and tells a layout how much room the sprite
 * would like. The setters mark the vertices dirty only when a value really changes, and Fill then
 * gives the pen quads for the present values. Fill draws a whole sprite itself and leaves frames,
 * tiles and partial fills to PictureShapes. Both drawing and measuring go by ShownSprite, so an
 * override counts in either.
 */
namespace Engine.Ui;

public enum PictureType
{
    Simple = 0,
    Sliced = 1,
    Tiled = 2,
    Filled = 3,
}

public enum FillMethod
{
    Horizontal = 0,
    Vertical = 1,
    Radial = 2,
}

/// <summary>Shows a sprite in its box: whole, as a frame whose corners keep their size, repeated, or filled in part.</summary>
public class Picture() : Graphic(usualQuads: 1), ILayoutElement
{
    private Sprite? _sprite;
    private Sprite? _overrideSprite;
    private PictureType _type;
    private bool _preserveAspect;
    private FillMethod _fillMethod;
    private float _fillAmount = 1f;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            SetVerticesDirty();
            SetLayoutDirty();
        }
    }

    /// <summary>Shown instead while it is there.</summary>
    public Sprite? OverrideSprite
    {
        get => _overrideSprite;
        set
        {
            if (_overrideSprite == value) return;
            _overrideSprite = value;
            SetVerticesDirty();
        }
    }

    public PictureType Type
    {
        get => _type;
        set => Set(ref _type, value);
    }

    public bool PreserveAspect
    {
        get => _preserveAspect;
        set => Set(ref _preserveAspect, value);
    }

    public FillMethod FillMethod
    {
        get => _fillMethod;
        set => Set(ref _fillMethod, value);
    }

    /// <summary>From the left, from below, or from the top clockwise.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        // Clamped before it is compared: setting 1.5 stores 1, and setting 2 after that changes
        // nothing.
        set => Set(ref _fillAmount, Maths.Clamp01(value));
    }

    public Sprite? ShownSprite => _overrideSprite ?? _sprite;

    public virtual float GetMinimum(Axis axis) => 0f;

    public virtual float GetPreferred(Axis axis)
    {
        if (ShownSprite is not { } sprite) return 0f;
        // A frame or a tiled surface can take on nearly any size, so it asks only for its borders:
        // with 12 left and 12 right it prefers a width of 24, however wide the sprite is.
        if (_type is PictureType.Sliced or PictureType.Tiled)
            return axis == Axis.Horizontal ? sprite.Border.Horizontal : sprite.Border.Vertical;
        return axis == Axis.Horizontal ? sprite.Size.X : sprite.Size.Y;
    }

    public virtual float GetFlexible(Axis axis) => -1f;

    public virtual int LayoutPriority => 0;

    protected override void Fill(Pen pen)
    {
        var rect = Box.Rect;
        if (ShownSprite is not { } sprite)
        {
            // A plain surface; but who keeps a picture's shape has none to show yet.
            if (!_preserveAspect) pen.Quad(null, rect, Color8.White);
            return;
        }

        // The two types form one pattern after "is", so the aspect flag is needed for both. Frames
        // and tiles keep the whole box.
        if (_preserveAspect && _type is PictureType.Simple or PictureType.Filled) rect = FitAspect(rect, sprite.Size);
        switch (_type)
        {
            case PictureType.Sliced when sprite.Border != default:
                PictureShapes.Sliced(pen, sprite, rect);
                break;
            case PictureType.Tiled:
                PictureShapes.Tiled(pen, sprite, rect);
                break;
            // Must stand before the plain filled case, which would cut the frame off flat. A full
            // frame comes through here too, as Shorten by 1 changes nothing; a radial fill cannot
            // be shortened and goes on to the cases below.
            case PictureType.Filled when sprite.Border != default && _fillMethod != FillMethod.Radial:
                if (_fillAmount > 0f) PictureShapes.Sliced(pen, sprite, Shorten(rect));
                break;
            case PictureType.Filled when _fillAmount < 1f:
                PictureShapes.Filled(pen, sprite, rect, _fillMethod, _fillAmount);
                break;
            default:
                var (place, uv) = sprite.WithBleed(rect);
                pen.Quad(sprite, place, Color8.White, uv);
                break;
        }
    }

    /// <summary>A frame that is filled in part is a shorter frame: both its ends stay round.</summary>
    private Rect Shorten(Rect rect) => _fillMethod == FillMethod.Horizontal
        ? new Rect(rect.X, rect.Y, rect.Width * _fillAmount, rect.Height)
        : new Rect(rect.X, rect.Y, rect.Width, rect.Height * _fillAmount);

    private Rect FitAspect(Rect rect, Vector2 size)
    {
        if (rect.Width <= 0f || rect.Height <= 0f) return rect;
        // The smaller scale makes the whole sprite fit. In a box of 200 by 100 a sprite of 50 by
        // 50 gets min(4, 2) = 2 and becomes 100 by 100; the spare width of 100 is shared out by
        // the pivot, so 0.5 puts 50 on the left.
        var scale = Math.Min(rect.Width / size.X, rect.Height / size.Y);
        var fitted = size * scale;
        var spare = (rect.Size - fitted) * Box.Pivot;
        return new Rect(rect.X + spare.X, rect.Y + spare.Y, fitted.X, fitted.Y);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        SetVerticesDirty();
    }
}
