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
    public static readonly Material Plain = new("Plain", Look.Plain);

    public string Name => name;

    public Look Look => look;

    public Color Color { get; set; } = Color.White;

    /// <summary>For looks that mix in a second image, at <see cref="Vertex.Uv2"/>. What it colours isn't masked.</summary>
    public ImageSource? SecondImage { get; init; }

    public Material Copy() => new(name, look) { Color = Color, SecondImage = SecondImage };
}
