/*
 * Builds the nodes of a counting bar, with the icon at the left, the amount between and the plus
 * at the right, and hands out the parts for a view to fill.
 */
namespace Brambleholt.Ui;

/// <summary>The look of all bars that count something: an icon that jumps, the amount, and a plus.</summary>
public sealed class CurrencyPill
{
    public CurrencyPill(string name, string icon, bool hasPlus = true)
    {
        Icon = Kit.Icon(icon);
        var picture = new Node("Icon", Icon).Sized(52f, 52f).At(TextAnchor.MiddleLeft, -10f, 1f);
        // Landing needs the icon's node, and the panel below needs Landing for its target and
        // jump, so this order is fixed.
        Landing = new LandingIcon(picture);
        Node = new Node(name, Kit.Panel("pill"), Landing.Target, Landing.Jump)
        {
            new Node("Amount", Amount).Filling(44f, 2f, 36f, 2f),
            picture,
            Plus.Node.At(TextAnchor.MiddleRight, 8f, 0f),
        }.InReadingOrder().Fixed(190f, 46f);
        // Without a plus the button is only switched off, so Plus can still be used.
        Plus.Node.SetActive(hasPlus);
    }

    public Node Node { get; }

    public Picture Icon { get; }

    public OMBText Amount { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public OMBButton Plus { get; } = Kit.SignButton("Plus", ButtonStyleType.HomeButton, "plus", 42f);

    public LandingIcon Landing { get; }
}
