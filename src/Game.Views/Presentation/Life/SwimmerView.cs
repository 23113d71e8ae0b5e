namespace Brambleholt.Presentation;

/// <summary>
/// Shows somebody on the water, from the side that he turns to us. While he turns, the side seen before stays for a moment below
/// the new one.
/// </summary>
public sealed class SwimmerView(Swimmer swimmer, IReadOnlyList<Sprite> sides) : SortingOrderBaseView
{
    private const float FadeSeconds = 0.25f;

    private static readonly GridSize OneTile = new(1, 1);

    private readonly float _phase = Rng.Range(0f, MathF.Tau);
    private int _side = -1;

    /// <summary>Units that the waves lift it.</summary>
    public required float Swell { get; init; }

    public SpriteView Renderer { get; } = new();

    public SpriteView Before { get; } = new();

    protected override void OnCreate() => Show();

    protected override void OnFrame()
    {
        swimmer.Update(Clock.Delta);
        Show();
    }

    protected override void OnSortingOrderChanged(int sortingOrder) => Renderer.SortingOrder = Before.SortingOrder = sortingOrder;

    private void Show()
    {
        UpdatePosition(swimmer.Position, OneTile);
        var wave = MathF.Sin((float)(Clock.Time % 1000.0) * 1.7f + _phase);
        Node.LocalPosition += new Vector3(0f, wave * Swell, 0f);
        Before.Color = Before.Color.WithAlpha(Math.Max(0f, Before.Color.A - Clock.Delta / FadeSeconds));
        var side = (int)MathF.Round(swimmer.Heading / 360f * sides.Count) % sides.Count;
        if (side == _side) return;
        _side = side;
        Before.Sprite = Renderer.Sprite;
        Before.Color = Color.White;
        Renderer.Sprite = sides[side];
    }
}
