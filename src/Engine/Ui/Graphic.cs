namespace Engine.Ui;

/// <summary>Changes a graphic's vertices after it has been filled: shadows, waves, gradients.</summary>
public interface IMeshEffect
{
    void Modify(Pen pen);
}

/// <summary>
/// Something visible in the interface. It fills its quads when it first shows and after a change; effects on the same
/// node then work on them.
/// </summary>
/// <param name="usualQuads">The room for them is there from the start: what waits to be seen appears in the middle of play.</param>
public abstract class Graphic(int usualQuads = 0) : Component
{
    private readonly Pen _pen = new(usualQuads);
    private Color _color = Color.White;
    private bool _isDirty = true;

    /// <summary>It may need more or less room than before.</summary>
    public event Action? LayoutChanged;

    public event Action? VerticesChanged;

    public Box Box => Node.RequireBox();

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            OnColorChanged();
        }
    }

    public Material Material { get; set; } = Material.Plain;

    /// <summary>Takes touches, and keeps them from what lies behind.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>Cut off by the clips above it.</summary>
    public bool Maskable { get; set; } = true;

    /// <summary>The quads as they are drawn, brought up to date.</summary>
    internal Pen UpToDatePen
    {
        get
        {
            if (!_isDirty) return _pen;
            _isDirty = false;
            _pen.Clear();
            try
            {
                Fill(_pen);
                for (var i = 0; i < Node.Components.Count; i++)
                    if (Node.Components[i] is IMeshEffect effect && Node.Components[i].Enabled) effect.Modify(_pen);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }

            return _pen;
        }
    }

    /// <summary>Its quads change their sizes all the time: their pictures aren't painted anew for each.</summary>
    protected internal virtual bool HasMovingQuads => false;

    /// <summary>What the quads' own colours are multiplied with when they are drawn.</summary>
    internal virtual Color Tint => _color * Material.Color;

    public void SetVerticesDirty()
    {
        _isDirty = true;
        VerticesChanged?.Invoke();
    }

    public void SetLayoutDirty()
    {
        if (Node is null) return;
        Node.Box?.ContentChanged();
        LayoutChanged?.Invoke();
    }

    /// <summary>Whether a point of the node's own coordinates touches it; the box has been tested already.</summary>
    public virtual bool IsHit(Vector2 point) => true;

    protected internal override void OnAttached() => Node.RequireBox();

    protected override void OnEnable() => UiScreens.TreeChanged();

    protected override void OnDisable() => UiScreens.TreeChanged();

    protected override void OnBoxChanged() => SetVerticesDirty();

    protected virtual void OnColorChanged()
    {
    }

    /// <summary>Draws itself into an empty pen, in the node's own coordinates: <see cref="Ui.Box.Rect"/> is its place.</summary>
    protected abstract void Fill(Pen pen);
}
