/*
 * Shows the foremost offer that Find yields and opens it on a click. OnFrame asks Find in each
 * frame, but changes picture and timer only when the offer is another than _shown. OnClicked goes
 * by _shown and doesn't search again, so it acts on what the player sees. IsAvailable uses the
 * same Find, so button and offer follow one order.
 */
namespace Brambleholt.Ui;

/// <summary>
/// One offer at a time, with the time that is left: a gift for a film, which soon goes again; or else a special deal, a bundle on
/// sale, or the bundles that are always cheaper. Each asks before anything happens.
/// </summary>
public sealed class HUDOfferButton : Component, IHUDButtonView
{
    private const float Size = 76f;

    private readonly OMBButton _button = Kit.SignButton("Face", ButtonStyleType.StoreButton, "discount", Size);
    private readonly RoutineActionView _timer = new() { TimerLabel = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault), TimeSpanType = TimeSpanType.Short };
    private Game? _game;
    /// <summary>
    /// The offers are told apart by their type alone, in OnFrame and again in OnClicked. A new kind
    /// in Find needs a look at both switches.
    /// </summary>
    private object? _shown;

    public static bool IsAvailable(Game game) => Find(game) is not null;

    public static Node Build()
    {
        var view = new HUDOfferButton();
        view._button.Clicked += view.OnClicked;
        return new Node("Offer", view)
        {
            view._button.Node.Filling(),
            new Node("Time", Kit.Panel("pill"), view._timer)
            {
                new Node("Text", view._timer.TimerLabel).Filling(6f, 1f, 6f, 0f),
            }.Sized(70f, 28f).At(TextAnchor.LowerCenter, 0f, -14f),
        };
    }

    public void Initialize(Game game) => _game = game;

    protected override void OnFrame()
    {
        // Compares references, so another offer of the same kind is shown anew too. When nothing
        // is found, the last offer stays on the button.
        if (_game is null || Find(_game) is not { } next || next == _shown) return;
        _shown = next;
        _button.Icons[0].Sprite = Sprites.Get(next is HUDVideoButtonOffer ? "ui/sign/video" : "ui/sign/discount");
        IRoutineAction? process = next switch
        {
            HUDVideoButtonOffer film => film.Process,
            SpecialDeal deal => deal.Process,
            ContentPackEvent sale => sale.EventProcess,
            _ => null,
        };
        // The shelf of cheaper bundles brings no process, so its pill is hidden.
        _timer.Node.SetActive(process is not null);
        _timer.Show(process, updateObject: false);
    }

    /// <summary>
    /// The first that isn't null wins: with a film and a sale at once, the film is shown, and the
    /// sale has its turn when the film is gone.
    /// </summary>
    private static object? Find(Game game) => (object?)game.HUDVideoButtonManager.CurrentOffer
        ?? game.SpecialDealsManager.ActiveSpecialDeal
        ?? FindSale(game)
        ?? (object?)(game.ContentPackShelf.HasPremiumPacks ? game.ContentPackShelf : null);

    /// <summary>Asked in every frame.</summary>
    private static ContentPackEvent? FindSale(Game game)
    {
        if (!game.ContentPackShelf.IsOpen) return null;
        var events = game.EventDirector.Events;
        // Takes the first in the list's order that is active, not yet bought and has a pack.
        for (var i = 0; i < events.Count; i++)
            if (events[i] is ContentPackEvent { State: EventState.Active, IsPurchased: false, Pack: not null } sale) return sale;
        return null;
    }

    private void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        switch (_shown)
        {
            case HUDVideoButtonOffer:
                _game!.HUDVideoButtonManager.WatchVideo();
                break;
            case SpecialDeal:
                _game!.SpecialDealsManager.OpenActiveSpecialDeal();
                break;
            // The pack is read again at the click; should it be null by now, the default case
            // opens the shop instead.
            case ContentPackEvent { Pack: { } pack }:
                _game!.PopupManager.RequestSinglePopup(new ContentPackPopupRequest(pack));
                break;
            // Reached by the shelf, and also by a click before any offer has been shown.
            default:
                _game!.PopupManager.RequestSinglePopup(new CurrencyIAPShopPopupRequest(CurrencyIAPShopPopupTabType.CombiDeals));
                break;
        }
    }
}
