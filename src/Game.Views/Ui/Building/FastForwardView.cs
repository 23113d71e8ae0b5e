namespace Brambleholt.Ui;

/// <summary>Hangs on a bar of time while an event lets that time run faster, and says how much.</summary>
public sealed class FastForwardView : Component
{
    public required OMBText MultiplierText { get; init; }

    public static FastForwardView Build()
    {
        var view = new FastForwardView { MultiplierText = Kit.Text(FontSize.Size22, TextStyleType.GoldSh, minSize: FontSize.Size18) };
        _ = new Node("Faster", Kit.Icon("ui/sign/speed"), view) { new Node("Times", view.MultiplierText).Sized(50f, 30f).At(TextAnchor.LowerCenter, y: -8f) }
            .Sized(50f, 50f).At(TextAnchor.MiddleLeft, -28f);
        return view;
    }

    public void Show(double scale)
    {
        Node.SetActive(scale > 1.0);
        MultiplierText.LocalizedString = Localization.Integer((long)scale, NumberFormatting.XTimes);
    }
}
