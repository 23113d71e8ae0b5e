namespace Brambleholt.Ui;

/// <summary>What an event is about and by how much, at a glance.</summary>
internal sealed class EventGain
{
    private readonly Picture _icon = Kit.Icon();
    private readonly OMBText _amount = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault);

    public EventGain() => Node = Kit.Row("Gain", 10f, new Node("Icon", _icon).Fixed(64f, 64f), new Node("Amount", _amount).Preferring(130f, 60f));

    public Node Node { get; }

    public void Show(string picture, ILocalizedString amount)
    {
        _icon.Sprite = Sprites.Get(picture);
        _amount.LocalizedString = amount;
    }
}
