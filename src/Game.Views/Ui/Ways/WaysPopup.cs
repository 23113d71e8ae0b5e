/*
 * Lays out an answer and a row of tiles beside an advisor, and leaves the contents to its
 * subclasses. OnPopupOpen reads Question, Answer and Ways afresh each time, so they may depend on
 * the state of the game at that moment.
 */
namespace Brambleholt.Ui;

/// <summary>An advisor answers a question, and each part of his answer leads to where it can be done.</summary>
public abstract class WaysPopup<T> : Popup<T> where T : PopupRequest
{
    private readonly OMBText _answer = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    private readonly Node _ways = Kit.Row("Ways", 16f);

    protected WaysPopup(string name, float width) : base(new PopupShell(name, width, 0f))
    {
        // The answer's preferred width follows the popup's: 820 gives 460, and 1170 gives 810.
        Shell.FitHeight(18f, new Node("Answer", _answer).Preferring(width - 360f, 70f), _ways);
        Shell.ShowSpeaker(Sprites.Get("advisor/wren"));
    }

    protected abstract ILocalizedString Question { get; }

    protected abstract ILocalizedString Answer { get; }

    protected abstract IEnumerable<WayToGet> Ways { get; }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Question;
        _answer.LocalizedString = Answer;
        foreach (var old in _ways.Children.ToArray()) old.Destroy();
        foreach (var way in Ways) _ways.Add(WayTile.Build(way, PopupManager));
    }

    /// <summary>
    /// The request comes as a function and is made only when the tile is tapped, so each tap gets
    /// its own.
    /// </summary>
    protected WayToGet ToShop(string textKey, string picture, Func<ShopPopupRequest> request) =>
        new(Localization.Key(textKey), Sprites.Get(picture), () => PopupManager.RequestInActiveSequence(request()));
}
