namespace Engine.Ui;

/// <summary>
/// Where interface is drawn. The outermost canvas either fills its camera's screen, or stands in the world at its own
/// place; a canvas inside another only gives what is below it a place in the order.
/// </summary>
public sealed class Canvas : Component
{
    private Camera? _camera;
    private float _scaleFactor = 1f;
    private int _sortingOrder;
    private bool _isInWorld;

    public Camera? Camera
    {
        get => _camera;
        set
        {
            _camera = value;
            UiScreens.TreeChanged();
            Fit();
        }
    }

    /// <summary>Stands at its node's place in the world and keeps the size it was given.</summary>
    public bool IsInWorld
    {
        get => _isInWorld;
        set
        {
            _isInWorld = value;
            UiScreens.TreeChanged();
        }
    }

    /// <summary>Pixels for each unit of the interface.</summary>
    public float ScaleFactor
    {
        get => _scaleFactor;
        set
        {
            if (_scaleFactor == value || value <= 0f) return;
            _scaleFactor = value;
            Fit();
        }
    }

    /// <summary>Greater orders are drawn later, whatever their place in the tree.</summary>
    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            if (_sortingOrder == value) return;
            _sortingOrder = value;
            UiScreens.TreeChanged();
        }
    }

    /// <summary>For sorting what is not flat between popups.</summary>
    public float PlaneDistance { get; set; }

    /// <summary>Touches are looked for here.</summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>Pixels a unit while nothing moves; 0 in the world, where the camera comes and goes.</summary>
    internal float RestScale => _isInWorld ? 0f : Root._scaleFactor;

    /// <summary>World units for each unit of the interface, where it stands in the world.</summary>
    internal float WorldScale => _isInWorld ? Node.World.M11 : 0f;

    private Canvas Root => Node.Parent?.GetAbove<Canvas>()?.Root ?? this;

    public bool IsRoot => Node.Parent?.GetAbove<Canvas>() is null;

    protected internal override void OnAttached() => Node.RequireBox();

    protected override void OnEnable()
    {
        UiScreens.Add(this);
        Display.Resized += Fit;
        Fit();
    }

    protected override void OnDisable()
    {
        Display.Resized -= Fit;
        UiScreens.Remove(this);
    }

    /// <summary>Fills the camera's view: the box is measured in interface units, the node's scale makes them world units.</summary>
    public void Fit()
    {
        if (_camera is null || _isInWorld || Node is null || !IsRoot) return;
        var box = Node.RequireBox();
        var pixels = _camera.PixelRect;
        box.SizeDelta = pixels.Size / _scaleFactor;
        var scale = _camera.OrthographicSize * 2f / Math.Max(1f, box.SizeDelta.Y);
        Node.LocalScale = new Vector3(scale, scale, 1f);
        var center = _camera.Node.Position;
        Node.Position = new Vector3(center.X, center.Y, 0f);
    }
}
