/*
 * Lists the publisher's other games in a scrolling column, with a line of text instead when there
 * are none. Initialize fetches the shared list of games, opening subscribes to its changes and
 * draws it, and Release unsubscribes. Each change throws the cards away and builds them anew from
 * the current offers.
 */
namespace Brambleholt.Ui;

/// <summary>What else the publisher has made: a card for each game.</summary>
public sealed class OtherGamesPopup : Popup<OtherGamesPopupRequest>
{
    private const float Width = 700f;

    private readonly Node _list;
    private OtherGames? _games;

    public OtherGamesPopup() : base(new PopupShell("OtherGamesPopup", Width + 90f, 0f, "our_other_games"))
    {
        (var area, _list) = Kit.ScrollColumn("Games", 12f);
        Shell.FitHeight(12f, area.Fixed(Width + 14f, 430f));
    }

    public override string AnalyticsScreenName => "other_games";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        // Has to run before the popup opens or is released, because both use the field without a
        // null check.
        _games = model.Forever.OtherGames;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _games!.ChangedEvent += Refresh;
        Refresh();
    }

    /// <summary>
    /// Pairs with the subscription made on opening; without it a closed popup would go on
    /// rebuilding its cards, and would do so twice per change after the next opening.
    /// </summary>
    protected override void Release() => _games!.ChangedEvent -= Refresh;

    private void Refresh()
    {
        // Goes through a copy, because destroying a node may change the list being walked.
        foreach (var old in _list.Children.ToArray()) old.Destroy();
        var offers = _games!.GetAll();
        foreach (var offer in offers)
        {
            // Counted on every rebuild and for the whole list, including cards that still have to
            // be scrolled into view.
            offer.See();
            _list.Add(BuildCard(offer));
        }

        if (offers.Count == 0)
        {
            _list.Add(
                new Node("Empty", Kit.Text("no_other_games", FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18))
                    .Fixed(Width, 90f));
        }
    }

    private static Node BuildCard(OfferedGame offer)
    {
        var (name, touch, look) = (
            Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            new Button(),
            Kit.Button("Look", ButtonStyleType.RectangleRoundedGreen, "look_at_game", FontSize.Size22));
        name.LocalizedString = Localization.Literal(offer.Name);
        // The picture and the button open the same offer; the handlers go with the card when it is
        // rebuilt.
        touch.Clicked += offer.Open;
        look.Clicked += offer.Open;
        return new Node("Game", Kit.Panel("card/plain"))
        {
            new Node("Picture", new Picture { Sprite = offer.Picture, PreserveAspect = true }, touch).Sized(250f, 140f).At(TextAnchor.MiddleLeft, 14f),
            new Node("Name", name).Filling(284f, 70f, 20f, 14f),
            look.Node.Sized(200f, 60f).At(TextAnchor.LowerRight, -18f, 16f),
        }.InReadingOrder().Fixed(Width, 168f);
    }
}
