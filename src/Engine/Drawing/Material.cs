namespace Engine.Drawing;

/// <summary>The ways in which colour and image become a pixel.</summary>
public enum Look
{
    Plain,
    Grey,
    GreyTinted,
    AddColor,
    Lighten,
    Locked,
    Sticker,
    StickerLocked,
    Multiply,
    Glow,
    Caustics,
    CausticsGrey,
    Animal,
    GridOverlay,
}

/// <summary>A look with its settings. Shared by many; whoever changes settings for one thing alone takes a copy.</summary>
public sealed class Material(string name, Look look)
{
    private Dictionary<string, Vector4>? _values;
    private Dictionary<string, ImageSource>? _images;

    public static readonly Material Plain = new("Plain", Look.Plain);

    public string Name => name;

    public Look Look => look;

    public Color Color { get; set; } = Color.White;

    /// <summary>Grows with each change of a named setting.</summary>
    public int Version { get; private set; }

    public Material Copy()
    {
        var copy = new Material(name, look) { Color = Color };
        if (_values is not null) copy._values = new(_values);
        if (_images is not null) copy._images = new(_images);
        return copy;
    }

    public void Set(string property, float value) => Set(property, new Vector4(value, 0f, 0f, 0f));

    public void Set(string property, Color value) => Set(property, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string property, Vector4 value)
    {
        _values ??= [];
        if (_values.TryGetValue(property, out var old) && old == value) return;
        _values[property] = value;
        Version++;
    }

    public void Set(string property, ImageSource image)
    {
        _images ??= [];
        _images[property] = image;
        Version++;
    }

    public Vector4 Get(string property) => _values is not null && _values.TryGetValue(property, out var value) ? value : default;

    public ImageSource? GetImage(string property) => _images?.GetValueOrDefault(property);
}
