namespace Brambleholt.Ui;

/// <summary>A heart that fills with hope. What it says is exactly what will be drawn.</summary>
public sealed class ChanceDial : Component
{
    private const float Size = 200f;
    private const float Speed = 0.35f;

    private readonly Picture _fill = new()
    {
        Sprite = Sprites.Get("ui/sign/heart"),
        Type = PictureType.Filled,
        FillMethod = FillMethod.Vertical,
        PreserveAspect = true,
        Touchable = false,
    };
    private readonly OMBText _text = Kit.Text(FontSize.Size40, TextStyleType.BrownSh, minSize: FontSize.Size22);
    private float _shown;
    private float _chance;

    public ChanceDial()
    {
        var empty = Kit.Icon("ui/sign/heart");
        empty.Color = new Color(0.45f, 0.3f, 0.32f, 0.35f);
        _ = new Node("Chance", this)
        {
            new Node("Empty", empty).Filling(),
            new Node("Full", _fill).Filling(),
            new Node("Text", _text).Sized(Size - 40f, 60f).At(TextAnchor.MiddleCenter, 0f, 6f),
        }.Fixed(Size, Size);
    }

    /// <param name="from">Where it begins to climb; without it there is nothing to see but the chance.</param>
    public void Show(float chance, float? from = null)
    {
        _chance = chance;
        Set(from ?? chance);
    }

    /// <summary>From where it is.</summary>
    public void ClimbTo(float chance) => _chance = chance;

    protected override void OnFrame()
    {
        if (_shown != _chance) Set(Math.Abs(_chance - _shown) < Clock.UnscaledDelta * Speed ? _chance : _shown + Math.Sign(_chance - _shown) * Clock.UnscaledDelta * Speed);
    }

    private void Set(float shown)
    {
        _shown = shown;
        _fill.FillAmount = shown;
        _text.LocalizedString = Localization.Format(Localization.Key("percentage"), Localization.Integer((int)MathF.Round(shown * 100f)));
    }
}
