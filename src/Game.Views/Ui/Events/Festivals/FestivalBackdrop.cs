namespace Brambleholt.Ui;

/// <summary>The colours of a festival's look over the whole page, and its sign faintly upon them.</summary>
internal sealed class FestivalBackdrop
{
    private readonly BannerGradient _colors = new() { Touchable = false };
    private readonly Picture _pattern = new() { Type = PictureType.Tiled, Touchable = false };

    public FestivalBackdrop() => Node = new Node("Backdrop", _colors) { new Node("Pattern", _pattern).Filling() }.Filling();

    public Node Node { get; }

    public void Show(MilestonesEventType look)
    {
        if (Enum.TryParse<BannerGradientType>($"{look}Background", out var colors)) _colors.ApplyStyle(colors);
        _pattern.Sprite = Sprites.Get($"pattern/{look}");
    }
}
