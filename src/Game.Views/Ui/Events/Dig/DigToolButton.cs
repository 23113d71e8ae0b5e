namespace Brambleholt.Ui;

/// <summary>A tool of the dig. A click takes it in hand; dragged onto a block, it strikes there once.</summary>
internal sealed class DigToolButton : Component, IDrag
{
    public const float Side = 84f;

    private readonly OMBButton _button;
    private readonly OMBText _amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Picture _dragged;
    private readonly OMBButton _more = Kit.SignButton("More", ButtonStyleType.HomeButton, "plus", 38f);
    private readonly Tweener _moreJump;

    /// <param name="dragged">What follows the finger.</param>
    public DigToolButton(DigTool tool, Picture dragged)
    {
        (Tool, _dragged) = (tool, dragged);
        _button = Kit.SignButton(tool.ToString(), ButtonStyleType.EditButton, $"currency/{Currency}", Side);
        Target = new CurrencyAnimationTarget { Destination = _button.Node.RequireBox() };
        _button.Node.Fixed(Side, Side).Add(this);
        _button.Node.Add(Target);
        _button.Node.Add(new Node("Amount", Kit.Panel("pill")) { new Node("Text", _amount).Filling(4f, 1f, 4f, 0f) }.Sized(54f, 34f).At(TextAnchor.LowerRight, 8f, -4f));
        _button.Node.Add(_more.Node.At(TextAnchor.UpperRight, 8f, 6f));
        _more.Node.Add(_moreJump = Kit.Punch(_more.Node));
        _button.Clicked += () => TakenEvent?.Invoke(tool);
        _more.Clicked += () => MoreWantedEvent?.Invoke(Currency);
    }

    public event Action<DigTool>? TakenEvent;

    /// <summary>It was let go above something.</summary>
    public event Action<DigTool, Node>? DroppedEvent;

    public event Action<CurrencyType>? MoreWantedEvent;

    public DigTool Tool { get; }

    public CurrencyType Currency => DigSite.GetCurrency(Tool);

    public CurrencyAnimationTarget Target { get; }

    /// <summary>On the screen, while somebody drags it.</summary>
    public Vector2? Dragged { get; private set; }

    /// <param name="isSold">Not to whom it would bring nothing any more.</param>
    public void Show(long amount, bool isSold)
    {
        _amount.LocalizedString = Localization.Integer(amount);
        _more.Node.SetActive(isSold);
    }

    /// <summary>There is none left, and here is where more can be had.</summary>
    public void PointAtMore() => _moreJump.PlayFromStart();

    public void ShowInHand(bool isInHand) => Node.LocalScale = isInHand ? new Vector3(1.08f, 1.08f, 1f) : new Vector3(0.86f, 0.86f, 1f);

    public void OnBeginDrag(Pointer pointer)
    {
        _dragged.Sprite = Sprites.Get($"currency/{Currency}");
        _dragged.Node.SetActive(true);
        OnDrag(pointer);
    }

    public void OnDrag(Pointer pointer)
    {
        Dragged = pointer.Position;
        if (Node.GetAbove<Canvas>()?.Camera is { } camera) _dragged.Node.Position = new Vector3(camera.ScreenToWorld(pointer.Position), _dragged.Node.Position.Z);
    }

    public void OnEndDrag(Pointer pointer)
    {
        Dragged = null;
        _dragged.Node.SetActive(false);
        if (pointer.Current.Node is { } below) DroppedEvent?.Invoke(Tool, below);
    }
}
