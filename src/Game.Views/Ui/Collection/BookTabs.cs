/*
 * A row of three tabs that leads between the album, the sticker book and the ride parts. The
 * constructor fixes which page the row stands on and makes that tab unpressable; the popup that
 * owns the row then calls Show at each opening to refresh visibility and badges. The first Show
 * also attaches the press handlers, which go through Turn to request the other page and close the
 * current one.
 */
namespace Brambleholt.Ui;

/// <summary>What the book on the display holds.</summary>
public enum BookPage
{
    Album,
    Stickers,

    /// <summary>Of rides.</summary>
    Parts,
}

/// <summary>One book on the display holds the album, the stickers and the parts of rides: each page leads to the others.</summary>
public sealed class BookTabs
{
    private const float Width = 160f;
    private const float Spacing = 8f;

    private readonly OMBButton _album = Build("Album", "animal_album");
    private readonly OMBButton _stickers = Build("Stickers", "stickers");
    private readonly OMBButton _parts = Build("Parts", "parts_title");
    private readonly BadgeView _newStickers = Kit.Badge("New");
    private readonly BadgeView _newParts = Kit.Badge("New");
    /// <summary>
    /// Show may run many times, but the handlers must be attached once: a second set would request
    /// the page twice at one press.
    /// </summary>
    private bool _isWired;

    /// <param name="page">Where they stand.</param>
    public BookTabs(BookPage page)
    {
        (page switch { BookPage.Album => _album, BookPage.Stickers => _stickers, _ => _parts }).Interactable = false;
        // The badges hang on their tabs and so vanish with them when Show hides a tab.
        _stickers.Node.Add(_newStickers.Node.At(TextAnchor.UpperRight, 8f, 8f));
        _parts.Node.Add(_newParts.Node.At(TextAnchor.UpperRight, 8f, 8f));
        Node = Kit.Row("Book", Spacing, _album.Node, _stickers.Node, _parts.Node);
        // Keeps the tabs at the outer end when some are hidden. The reading direction is asked
        // once, at construction.
        Node.Get<CultureHorizontalLayoutGroup>()!.ChildAlignment = Localization.ReadsFromRight ? TextAnchor.MiddleLeft : TextAnchor.MiddleRight;
        // Three tabs and two gaps: 3 × 160 + 2 × 8 = 496 wide.
        Node.Sized(3f * Width + 2f * Spacing, 52f);
    }

    public Node Node { get; }

    public void Show(Game game, Popup page)
    {
        var (hasStickers, hasParts) = (game.StickerBookManager.IsUnlocked, game.PartsManager.Entities.Any(static part => part.IsUnlocked));
        // With neither stickers nor a single unlocked part, the album would be the lone tab and
        // lead nowhere, so the whole row goes.
        Node.SetActive(hasStickers || hasParts);
        _stickers.Node.SetActive(hasStickers);
        _parts.Node.SetActive(hasParts);
        _newStickers.SetAmount(game.StickerBookManager.PagesWithNews);
        _newParts.SetAmount(game.PartsManager.NewAmount);
        if (_isWired) return;
        _isWired = true;
        // The handlers keep the game and page of the first Show; a row must therefore stay with
        // one popup.
        _album.Clicked += () => Turn(game, page, new AnimalCollectionPopupRequest());
        _stickers.Clicked += () => Turn(game, page, new StickerBookPopupRequest());
        _parts.Clicked += () => Turn(game, page, new PartsPopupRequest());
    }

    private static void Turn(Game game, Popup from, PopupRequest to)
    {
        game.PopupManager.RequestInActiveSequence(to);
        from.ClosePopup(instant: true);
    }

    private static OMBButton Build(string name, string textKey)
    {
        var button = Kit.Button(name, ButtonStyleType.RectangleBeige, textKey, FontSize.Size22);
        // The tab of the current page is the uninteractable one, so this style marks where the
        // player is.
        button.SetUninteractableStyle(ButtonStyleType.RectangleRoundedGreen);
        button.Node.Fixed(Width, 48f);
        return button;
    }
}
