namespace Brambleholt.Ui;

/// <summary>What goes on in a building where something is thought out: a large card for each thing, with what can be done about it below.</summary>
public abstract class WorkshopPopup<T> : Popup<T> where T : PopupRequest
{
    private const float CardWidth = 256f;
    private const float CardHeight = 346f;

    private readonly Node _cards = Kit.Row("Cards", 18f);

    /// <param name="titleKey">The building's name.</param>
    protected WorkshopPopup(string name, string titleKey, string textKey) : base(new PopupShell(name, 920f, 0f, titleKey))
    {
        Shell.FitHeight(12f, new Node("Subtitle", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)), _cards);
        CurrencyBars = Shell.AddPurse();
    }

    public PopupCurrencyBarsView CurrencyBars { get; }

    protected abstract IEnumerable<Node> BuildCards();

    protected void ShowCards()
    {
        foreach (var old in _cards.Children.ToArray()) old.Destroy();
        foreach (var card in BuildCards()) _cards.Add(card);
    }

    /// <param name="action">Along the lower edge.</param>
    /// <param name="actionHeight">A word with a price below it takes more.</param>
    protected static Node BuildCard(string name, string look, ILocalizedString title, Node picture, Node action, float actionHeight = 76f)
    {
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = title;
        return new Node(name, Kit.Panel($"card/{look}"))
        {
            new Node("Title", text).AlongTop(44f, 12f, 12f, 12f),
            new Node("Glow", Kit.Icon("ui/glow")).Sized(230f, 190f).At(TextAnchor.UpperCenter, 0f, -52f),
            picture,
            action.Sized(216f, actionHeight).At(TextAnchor.LowerCenter, 0f, 18f),
        }.Fixed(CardWidth, CardHeight);
    }
}
